// Numbers that a late load can change while other threads read them: they get the old number or the new one.
#pragma once

#include <atomic>

namespace kelmug {

template <class Number>
Number read_relaxed(const Number& number) {
  return std::atomic_ref<Number>(const_cast<Number&>(number)).load(std::memory_order_relaxed);
}

/// To be used once hosts may have the object. Before, plain writing is faster.
template <class Number>
void write_relaxed(Number& number, Number value) {
  std::atomic_ref<Number>(number).store(value, std::memory_order_relaxed);
}

}  // namespace kelmug
