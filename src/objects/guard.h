// No exception leaves an operation that a host calls.
#pragma once

#include <kelmug/types.h>

#include <type_traits>
#include <utility>

#include "format/record_stream.h"

namespace kelmug {

/// Runs an operation of the interface. When it fails in a way that nobody foresaw, the answer is the given one, or the
/// status that the failure carries.
template <class Answer, class Operation>
Answer guarded(Answer on_failure, Operation operation) noexcept {
  try {
    return operation();
  } catch (const read_error& error) {
    if constexpr (std::is_same_v<Answer, KELMUG_ERROR>) return error.code();
  } catch (const file_unavailable& error) {
    if constexpr (std::is_same_v<Answer, KELMUG_ERROR>) return error.code();
  } catch (...) {
  }
  return on_failure;
}

}  // namespace kelmug
