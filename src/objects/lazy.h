// A value that is built when it is first asked for, whoever asks.
#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <new>

#include "format/record_stream.h"
#include "objects/document_lock.h"

namespace kelmug {

/// Takes 8 bytes in its owner, as most are never asked for.
template <class Value>
class lazy {
 public:
  lazy() = default;
  ~lazy() { delete known(); }

  /// The value if it has been built and holds for good, or null.
  Value* known() const {
    const std::intptr_t state = state_.load(std::memory_order_acquire);
    return state > 0 ? reinterpret_cast<Value*>(state) : nullptr;
  }
  /// The value, built under the lock by `build()`: once, unless it lacks a part that a host loads later. Null when building
  /// it failed, or while it is being built: a value that needs itself has none. When the file couldn't be read or memory
  /// ran out, the next one who asks tries again.
  template <class Build>
  Value* get(document_lock& lock, Build build) {
    Value* const built = known();
    return built ? built : get_new(lock, build);
  }
  /// The same for those who can't do without: throws why there is none.
  template <class Build>
  Value& need(document_lock& lock, Build build) {
    if (Value* const built = get(lock, build)) return *built;
    throw read_error(KELMUG_READ_FAILED, "a value that can't be built");
  }
  /// The same for those who can't tell anybody of a failure: null then, too.
  template <class Build>
  Value* try_get(document_lock& lock, Build build) noexcept {
    return guarded(static_cast<Value*>(nullptr), [&] { return get(lock, build); });
  }

 private:
  template <class Build>
  [[gnu::noinline]] Value* get_new(document_lock& lock, Build& build);
  void keep(document_lock& lock, std::shared_ptr<Value> value) {
    state_.store(-reinterpret_cast<std::intptr_t>(&lock.keep(std::move(value))), std::memory_order_release);
  }

  // 0, the address of a value that this owns, or below 0: that of one that the lock keeps, and -1 for none.
  static constexpr std::intptr_t unavailable = -1;
  std::atomic<std::intptr_t> state_ = 0;
};

template <class Value>
template <class Build>
Value* lazy<Value>::get_new(document_lock& lock, Build& build) {
  const std::lock_guard guard(lock);
  if (Value* const built_meanwhile = known()) return built_meanwhile;
  const std::intptr_t state = state_.load(std::memory_order_relaxed);
  if (state == unavailable) return nullptr;
  if (state != 0) {
    const auto& last = *reinterpret_cast<const document_lock::passing*>(-state);
    if (lock.holds(last)) return static_cast<Value*>(last.value.get());
  }
  state_.store(unavailable, std::memory_order_relaxed);
  const document_lock::making making(lock);
  try {
    std::unique_ptr<Value> built(new Value(build()));
    making.expect_memory();
    if (making.lacked_parts()) {
      Value* const value = built.get();
      keep(lock, std::move(built));
      return value;
    }
    state_.store(reinterpret_cast<std::intptr_t>(built.get()), std::memory_order_release);
    return built.release();
  } catch (...) {
    const bool is_passing = making.failed_in_passing();
    if (is_passing || making.lacked_parts()) state_.store(0, std::memory_order_relaxed);
    if (!is_passing && making.lacked_parts()) keep(lock, nullptr);
    throw;
  }
}

}  // namespace kelmug
