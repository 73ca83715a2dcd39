// How operations give hosts what they ask for: the short forms that most of them share.
#pragma once

#include <kelmug/types.h>

#include <cstddef>
#include <cstdint>
#include <iterator>
#include <type_traits>

#include "objects/guard.h"
#include "objects/host_memory.h"

namespace kelmug {

/// The item of a list at an index that a host or a file names; null for an index out of range.
template <class List>
auto* item_at(List& list, std::int64_t index) {
  return index >= 0 && index < std::ssize(list) ? &list[static_cast<std::size_t>(index)] : nullptr;
}

/// The same for lists of pointers and numbers: null or 0 for an index out of range.
template <class List>
auto value_at(const List& list, std::int64_t index) {
  const auto* const item = item_at(list, index);
  return item ? *item : std::remove_cvref_t<decltype(*item)>();
}

/// Gives what only some objects of a kind have.
template <class Value>
KELMUG_ERROR hand_out(const std::type_identity_t<Value>& value, Value& out, bool applies = true,
                      KELMUG_ERROR otherwise = KELMUG_TYPE_NOT_APPLICABLE) {
  out = applies ? value : Value();
  return applies ? KELMUG_OK : otherwise;
}

/// Gives what `read()` tells, and nothing when that fails.
template <class Value, class Read>
KELMUG_ERROR hand_out_read(Value& out, Read read) {
  out = Value();
  return guarded(KELMUG_READ_FAILED, [&] {
    out = read();
    return KELMUG_OK;
  });
}

/// Gives what has to be read, and only some objects of a kind have.
template <class Value, class Read>
KELMUG_ERROR hand_out_read(Value& out, bool applies, Read read) {
  return applies ? hand_out_read(out, read) : hand_out(Value(), out, false);
}

/// Gives copies of the plain records that `read()` lists. The host releases them.
template <class Count, class Record, class Read>
KELMUG_ERROR hand_out_copies(Count& count, Record*& copies, Read read) {
  count = 0;
  copies = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    copies = host_records(read(), count);
    return KELMUG_OK;
  });
}

/// Gives an object of a list that has it, or a pointer that owns it.
template <class List, class Interface>
KELMUG_ERROR hand_out_item(List& list, std::int64_t index, Interface*& out) {
  auto* const item = item_at(list, index);
  if constexpr (requires { item->get(); }) {
    out = item ? item->get() : nullptr;
  } else {
    out = item;
  }
  return item ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
}

/// Gives an object or a text that can be missing in the file.
template <class Value>
KELMUG_ERROR hand_out_known(const std::type_identity_t<Value>& value, Value& out) {
  out = value;
  return out ? KELMUG_OK : KELMUG_DATA_NOT_AVAILABLE;
}

}  // namespace kelmug
