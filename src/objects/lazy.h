// A value that is built when it is first asked for, whoever asks.
#pragma once

#include <atomic>
#include <mutex>
#include <optional>

namespace kelmug {

template <class Value>
class lazy {
 public:
  /// The value, built once under the lock by `build()`. Null when building it failed, or while it is being built: a
  /// value that needs itself has none.
  template <class Build>
  Value* get(std::recursive_mutex& lock, Build build) {
    if (state_.load(std::memory_order_acquire) != ready) {
      const std::lock_guard guard(lock);
      if (state_.load(std::memory_order_relaxed) == empty) {
        state_.store(unavailable, std::memory_order_relaxed);
        value_.emplace(build());
        state_.store(ready, std::memory_order_release);
      }
    }
    return state_.load(std::memory_order_acquire) == ready ? &*value_ : nullptr;
  }

 private:
  enum state { empty, unavailable, ready };
  std::atomic<state> state_ = empty;
  std::optional<Value> value_;
};

}  // namespace kelmug
