// Records whose few fields changed their order with nearly every release: each layout is a row of letters.
#pragma once

#include "objects/record_cursor.h"

namespace kelmug {

/// Passes over '.' a link, '4' 32 bits, '2' 16 bits, '1' a byte and 's' a typed value, and calls `take(letter)` for any
/// other letter, which reads what it stands for.
template <class Take>
void read_lettered(record_cursor& in, const char* fields, Take take) {
  for (; *fields; ++fields) {
    switch (*fields) {
      case '.': in.tag(); break;
      case '4': in.i32(); break;
      case '2': in.u16(); break;
      case '1': in.u8(); break;
      case 's': in.skip_typed_value(); break;
      default: take(*fields);
    }
  }
}

/// A layout that holds from a release or a layout version on. Rows stand with the latest one first.
struct lettered_layout {
  int since;
  const char* fields;
};

/// The layout of a release or version; null when it is older than all rows.
template <class Rows>
const char* find_layout(const Rows& rows, int version) {
  for (const lettered_layout& row : rows) {
    if (version >= row.since) return row.fields;
  }
  return nullptr;
}

}  // namespace kelmug
