// The layers of a class as one file has them: the table's rows, read once for each class that is met.
#pragma once

#include <cstddef>
#include <span>
#include <string_view>
#include <vector>

#include "layouts/notation.h"

namespace kelmug {

class ug_class_descriptor;

struct layer_plan {
  std::vector<layer_field> own;                      // what the class itself adds
  bool has_schema = true;                            // else that is what its newest schema adds
  std::vector<std::span<const layer_field>> layers;  // all with fields, from the root class down
  std::size_t common = 0;                            // how many of them stand at the head of most objects
  std::string_view unknown;  // the first class without a row; taken to add nothing where that fits the record
  std::size_t known = 0;     // how many layers stand above that class
};

/// Used under the loading lock.
const layer_plan& plan_of(const ug_class_descriptor& stored);
/// Lets a class that the table doesn't have add what another one adds. Those between it and the first one above it that
/// the table has are taken to add nothing. False when that can't be done, or isn't needed.
bool take_layout_of(const ug_class_descriptor& stored, const class_name& other);

}  // namespace kelmug
