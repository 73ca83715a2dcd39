// No exception leaves an operation that a host calls.
#pragma once

#include <kelmug/types.h>

#include <atomic>
#include <new>
#include <type_traits>
#include <utility>

#include "format/record_stream.h"

namespace kelmug {

/// How often somebody did without something since memory had run out, anywhere in the process.
inline std::atomic<unsigned> memory_shortages = 0;

/// Of the exception that is being handled: whether all can be well for the next who asks, as the file was away or memory
/// had run out. Nobody may keep what follows from that. Counts a shortage, as whoever handles it does without something.
inline bool note_passing_failure() {
  try {
    throw;
  } catch (const file_unavailable&) {
    return true;
  } catch (const std::bad_alloc&) {
    ++memory_shortages;
    return true;
  } catch (...) {
    return false;
  }
}

/// Runs an operation of the interface. When it fails in a way that nobody foresaw, the answer is the given one, or the
/// status that the failure carries. A status also tells when somebody did without something meanwhile, as memory ran out.
template <class Answer, class Operation>
Answer guarded(Answer on_failure, Operation operation) noexcept {
  [[maybe_unused]] const unsigned shortages = memory_shortages;
  try {
    const Answer answer = operation();
    if constexpr (std::is_same_v<Answer, KELMUG_ERROR>) {
      if (memory_shortages != shortages) return KELMUG_OUT_OF_MEMORY;
    }
    return answer;
  } catch (const read_error& error) {
    if constexpr (std::is_same_v<Answer, KELMUG_ERROR>) return error.code();
  } catch (const file_unavailable& error) {
    if constexpr (std::is_same_v<Answer, KELMUG_ERROR>) return error.code();
  } catch (const std::bad_alloc&) {
    ++memory_shortages;
  } catch (...) {
  }
  return on_failure;
}

}  // namespace kelmug
