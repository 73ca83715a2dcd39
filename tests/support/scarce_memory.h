// Makes memory run out, to see what the library answers then.
#pragma once

#include <cstddef>

namespace kelmug::test {

/// While it lives, one of so many allocations of this thread fails: each one for 1. Not on Windows, where the library has
/// an allocator of its own, nor under the thread sanitizer.
class scarce_memory {
 public:
  static const bool is_possible;

  enum times { again_and_again, once };
  explicit scarce_memory(std::size_t period, times failing = again_and_again);
  scarce_memory(const scarce_memory&) = delete;
  scarce_memory& operator=(const scarce_memory&) = delete;
  ~scarce_memory();

  bool has_failed() const;  // of one that fails once
};

}  // namespace kelmug::test
