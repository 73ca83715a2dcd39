// What materials had before NX 7.5: up to four sets of properties in place of a table with names.
#pragma once

#include <kelmug/materials.h>

#include <cstdint>
#include <memory>
#include <vector>

#include "materials/older_properties.h"
#include "materials/property_table.h"

namespace kelmug {

class stored_fields;

/// Made, and asked for its table, under the loading lock.
class older_material {
 public:
  older_material(ug_om_segment& segment, const stored_fields& stored);

  const char* name() const { return basic_->name; }
  const char* category() const { return basic_->category; }
  const char* text() const { return basic_->text; }
  std::uint32_t type() const;
  /// All properties of a material of that type, in the order of the record for hosts. Nothing when it has no set.
  std::vector<UG_MATERIAL_VALUE> values(std::uint32_t type) const;
  /// The set of forming, strength or fatigue; or null.
  const older_properties* find_shared(older_properties::kind_of_set kind) const;
  /// The table that a newer release would have, or null. Call it once.
  property_table* make_table();

 private:
  ug_om_segment& segment_;
  // Other materials can have the same ones. What is missing has no kind.
  const older_properties *basic_, *forming_, *strength_, *fatigue_;
  std::unique_ptr<property_table> table_;
};

}  // namespace kelmug
