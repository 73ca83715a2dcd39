// Memory that the host releases with `KELMUG::DeleteMemory`.
#pragma once

#include <cstddef>
#include <cstdint>
#include <cstring>
#include <initializer_list>
#include <memory>
#include <new>
#include <span>
#include <string_view>
#include <type_traits>

#include "format/record_stream.h"

namespace kelmug {

/// Uninitialised room for `count` plain records.
template <class Record>
Record* host_array(std::size_t count) {
  return static_cast<Record*>(::operator new(count * sizeof(Record)));
}

/// Copies of plain records; null for none.
template <class Records>
auto* host_records(const Records& records) {
  using record = typename Records::value_type;
  static_assert(std::is_trivially_copyable_v<record>);
  if (records.empty()) return static_cast<record*>(nullptr);
  auto* const copies = host_array<record>(records.size());
  std::memcpy(copies, records.data(), records.size() * sizeof(record));
  return copies;
}

/// The same, with their number.
template <class Records, class Count>
auto* host_records(const Records& records, Count& count) {
  auto* const copies = host_records(records);
  count = static_cast<Count>(records.size());
  return copies;
}
/// A copy of one plain record.
template <class Record>
Record* host_record(const Record& record) {
  return host_records(std::span(&record, 1));
}

inline char* host_text(std::string_view text) {
  char* copy = host_array<char>(text.size() + 1);
  std::memcpy(copy, text.data(), text.size());
  copy[text.size()] = '\0';
  return copy;
}

/// A copy of a text that may be missing.
inline char* host_text(const char* text) { return text ? host_text(std::string_view(text)) : nullptr; }

/// Adds up the texts of one answer. In a damaged file a million of them can be the same long one.
class text_count {
 public:
  static constexpr std::size_t most = 64 << 20;

  /// False once they are more than anybody can want.
  bool add(std::initializer_list<const char*> texts) {
    for (const char* text : texts) size_ += text ? std::strlen(text) : 0;
    return size_ <= most;
  }

 private:
  std::size_t size_ = 0;
};

/// Copies of several texts, with an empty one for each that is missing; null for none at all.
inline char** host_texts(std::span<const char* const> texts) {
  if (texts.empty()) return nullptr;
  text_count all;
  for (const char* text : texts) {
    if (!all.add({text})) throw read_error(KELMUG_OUT_OF_MEMORY, "more text than anybody can want");
  }
  char** const copies = host_array<char*>(texts.size());
  for (std::size_t i = 0; i < texts.size(); ++i) copies[i] = host_text(std::string_view(texts[i] ? texts[i] : ""));
  return copies;
}

inline void release_host_memory(void* memory) { ::operator delete(memory); }

struct host_memory_release {
  void operator()(void* memory) const { release_host_memory(memory); }
};
/// Memory that is released unless the host gets it.
template <class Record>
using host_owned = std::unique_ptr<Record[], host_memory_release>;

}  // namespace kelmug
