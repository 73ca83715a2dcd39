// The notation in which the table of layers (layer_table.h) tells what stored classes add to the records of their
// objects.
//
// A record is the fields of its root class, then those of each class below it, down to its own. The layout version of
// each class decides its part. Objects that stand inside records are built the same way.
//
//   {"UGS::CYLINDER_PARMS", "L>=4: 6d; 3l origin 3l direction l diameter l height; L>=2: 2l i b"},
//
// A field is a letter, with a count in front of it where it repeats. Readers ask for it by the word behind it; what has
// no name is passed over. Behind optional values stand the names of the members that are wanted.
//   b byte, h 16 bits, i 32 bits, q 64 bits, d double, f float, l link, t text, k id triple, o optional values;
//   @ the index of a class, then an object of that class; c such an index alone;
//   a objects behind a list of their classes; z bytes behind their number, which has 16 bits;
//   *@ an optional list of objects, *(2i h) one of groups; B H I D G are *b *h *i *d *l.
// Up to a semicolon, conditions can stand in front of fields, which are there only when all of them hold:
//   L the class's version, P that of the class above, V the release (release.h),
//   R the release that the part names, which can be another one before NX 6, N its build: 1207 of V17.0.12.7,
//   S 1 for a class with a schema of its own: its versions count from 1 again.
// A text that begins with = tells all fields of an object: the classes above it are unknown.
#pragma once

#include <string_view>

#include "format/class_name.h"

namespace kelmug {

struct stored_layer {
  class_name name;
  const char* fields = "";
  class_name older_name = {};  // before NX 5, where that isn't the same without "UGS::"
};

/// The name of a field, if one begins here. A letter alone is the next field.
constexpr std::string_view field_name_at(const char* text) {
  const char* end = text;
  if (*end >= 'a' && *end <= 'z') ++end;
  const auto goes_on = [](char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '_';
  };
  while (end != text && goes_on(*end)) ++end;
  return end - text > 1 ? std::string_view(text, static_cast<std::size_t>(end - text)) : std::string_view();
}

}  // namespace kelmug
