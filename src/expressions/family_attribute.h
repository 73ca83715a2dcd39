#pragma once

#include <kelmug/expressions.h>

#include <cstdint>
#include <optional>
#include <string>

#include "objects/entity.h"

namespace kelmug {

/// What a column of a part family sets: an expression, an attribute of the part, which component is used...
class ug_family_attribute final : public ug_entity_details {
 public:
  std::int32_t GetType() override { return 231; }
  void read_record(record_cursor& in) override;

  /// The feature that the column switches on or off, which knows the column but isn't known by it.
  void set_object(ug_entity* feature) { feature_ = feature; }
  /// The column with the value that the object now has. `part` tells the density of a body without material.
  UG_FAMILY_ATTRIBUTE describe(ug_part& part);

 private:
  ug_entity* find_object();
  std::optional<std::string> find_value(ug_entity* object, ug_part& part);

  std::int32_t link_ = -1;
  ug_entity* feature_ = nullptr;
};

}  // namespace kelmug
