#include "support/scarce_memory.h"

#include <cstdlib>
#include <new>

// A copy of many pieces that a host can't get whole may lose some of them: the leak sanitizer needn't tell.
#ifdef __has_feature
#if __has_feature(address_sanitizer)
#include <sanitizer/lsan_interface.h>
#define HAS_LEAK_SANITIZER
#endif
#if __has_feature(thread_sanitizer)  // it brings its own allocation functions, which can't be replaced
#define MEMORY_IS_PLENTY
#endif
#endif

namespace {

thread_local std::size_t period = 0;  // 0: nothing fails
thread_local bool fails_once = false;
thread_local std::size_t allocations = 0;

}  // namespace

#ifndef MEMORY_IS_PLENTY

// Both, so that what one of them gives can always go to the same `delete`. Who asks for the first one can do without.
void* operator new(std::size_t size, const std::nothrow_t&) noexcept { return std::malloc(size > 0 ? size : 1); }
void* operator new(std::size_t size) {
  const bool fails = period > 0 && ++allocations % period == 0;
  if (fails && fails_once) period = 0;
  if (void* memory = fails ? nullptr : operator new(size, std::nothrow)) return memory;
  throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

#endif

namespace kelmug::test {

#if defined(MEMORY_IS_PLENTY) || defined(_WIN32)
const bool scarce_memory::is_possible = false;
#else
const bool scarce_memory::is_possible = true;
#endif

scarce_memory::scarce_memory(std::size_t every, times failing) {
#ifdef HAS_LEAK_SANITIZER
  __lsan_disable();
#endif
  allocations = 0;
  period = every;
  fails_once = failing == once;
}
scarce_memory::~scarce_memory() {
  period = 0;
#ifdef HAS_LEAK_SANITIZER
  __lsan_enable();
#endif
}

bool scarce_memory::has_failed() const { return period == 0; }

}  // namespace kelmug::test
