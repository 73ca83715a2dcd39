// A value that is built when it is first asked for, whoever asks.
#pragma once

#include <atomic>
#include <mutex>

#include "format/record_stream.h"

namespace kelmug {

/// Takes 8 bytes in its owner, as most are never asked for.
template <class Value>
class lazy {
 public:
  lazy() = default;
  ~lazy() { delete ready(value_.load(std::memory_order_relaxed)); }

  /// The value if it has been built, or null.
  Value* known() const { return ready(value_.load(std::memory_order_acquire)); }
  /// The value, built once under the lock by `build()`. Null when building it failed, or while it is being built: a
  /// value that needs itself has none. When the file couldn't be read, the next one who asks tries again.
  template <class Build>
  Value* get(std::recursive_mutex& lock, Build build) {
    if (Value* const built = known()) return built;
    const std::lock_guard guard(lock);
    if (!value_.load(std::memory_order_relaxed)) {
      value_.store(&unavailable, std::memory_order_relaxed);
      try {
        value_.store(new Value(build()), std::memory_order_release);
      } catch (const file_unavailable&) {
        value_.store(nullptr, std::memory_order_relaxed);
        throw;
      }
    }
    return ready(value_.load(std::memory_order_relaxed));
  }
  /// The same for those who can't tell anybody of a failure: null then, too.
  template <class Build>
  Value* try_get(std::recursive_mutex& lock, Build build) noexcept try {
    return get(lock, build);
  } catch (...) {
    return nullptr;
  }

 private:
  static Value* ready(void* value) { return value == &unavailable ? nullptr : static_cast<Value*>(value); }

  inline static char unavailable;  // stands in the place of a value
  std::atomic<void*> value_ = nullptr;
};

}  // namespace kelmug
