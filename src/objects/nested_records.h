// Records inside records: names, attributes, colours, and whatever older releases attached to an object.
#pragma once

#include "objects/record_cursor.h"

namespace kelmug {

/// A nested record as its owner gets it: what it is called, and its fields in file order.
struct nested_record {
  const class_name& name;  // the text by which its kind is known, as in "CLRDEF"
  const ug_class_descriptor& record_class;
  record_fields fields;

  bool is(const class_name& wanted) const { return name == wanted; }
};

}  // namespace kelmug
