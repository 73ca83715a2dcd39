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
/// status that the failure carries. But when memory ran out meanwhile, a status tells that, whatever came of it.
template <class Answer, class Operation>
Answer guarded(Answer on_failure, Operation operation) noexcept {
  constexpr bool is_status = std::is_same_v<Answer, KELMUG_ERROR>;
  [[maybe_unused]] const unsigned shortages = memory_shortages;
  Answer answer = on_failure;
  try {
    answer = operation();
  } catch (const read_error& error) {
    if constexpr (is_status) answer = error.code();
  } catch (const file_unavailable& error) {
    if constexpr (is_status) answer = error.code();
  } catch (const std::bad_alloc&) {
    ++memory_shortages;
  } catch (...) {
  }
  if constexpr (is_status) {
    if (memory_shortages != shortages) return KELMUG_OUT_OF_MEMORY;
  }
  return answer;
}

}  // namespace kelmug
