// Finds locks that were forgotten, in builds with sanitizers.
#pragma once

#include <cstdlib>
#include <mutex>

#if defined(__GLIBC__) && defined(__has_feature)
#if __has_feature(address_sanitizer) || __has_feature(thread_sanitizer)
#define KELMUG_CHECKS_LOCKS
#include <sanitizer/common_interface_defs.h>
#include <unistd.h>
#endif
#endif

namespace kelmug {

/// Ends the program when this thread doesn't hold the lock. Otherwise two threads would have to meet to show it.
inline void expect_held([[maybe_unused]] std::recursive_mutex& lock) {
#if defined(KELMUG_CHECKS_LOCKS)
  if (lock.native_handle()->__data.__owner == gettid()) return;
  __sanitizer_print_stack_trace();
  std::abort();
#endif
}

}  // namespace kelmug
