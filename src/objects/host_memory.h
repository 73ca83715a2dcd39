// Memory that the host releases with `KELMUG::DeleteMemory`.
#pragma once

#include <cstddef>
#include <cstdlib>
#include <cstring>
#include <memory>
#include <new>
#include <string_view>

namespace kelmug {

/// Uninitialised room for `count` plain records.
template <class Record>
Record* host_array(std::size_t count) {
  void* memory = std::malloc(count ? count * sizeof(Record) : 1);
  if (!memory) throw std::bad_alloc();
  return static_cast<Record*>(memory);
}

inline char* host_text(std::string_view text) {
  char* copy = host_array<char>(text.size() + 1);
  std::memcpy(copy, text.data(), text.size());
  copy[text.size()] = '\0';
  return copy;
}

/// A copy of a text that may be missing.
inline char* host_text(const char* text) { return text ? host_text(std::string_view(text)) : nullptr; }

inline void release_host_memory(void* memory) { std::free(memory); }

struct host_memory_release {
  void operator()(void* memory) const { release_host_memory(memory); }
};
/// Memory that is released unless the host gets it.
template <class Record>
using host_owned = std::unique_ptr<Record[], host_memory_release>;

}  // namespace kelmug
