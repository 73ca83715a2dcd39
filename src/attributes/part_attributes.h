// What a part says of itself: attributes, mass properties, and a box around its bodies.
#pragma once

#include <kelmug/body.h>

#include <memory>
#include <vector>

#include "attributes/attribute_list.h"
#include "geometry/matrix4x4.h"
#include "objects/entity.h"
#include "part/part_data.h"

namespace kelmug {

/// The object that has all of it. A part has one.
class ug_es_partattrib final : public ug_entity_details {
 public:
  std::int32_t GetType() override { return 0; }

  // Null when the part doesn't store them.
  const UG_MASS_PROPERTIES* get_mass_properties() const { return mass_properties_.get(); }
  ug_matrix4X4* get_bounding_box() const { return bounding_box_.get(); }

  void read_record(record_cursor& in) override;
  void take_nested(record_cursor& in, const nested_record& record) override;

 private:
  std::unique_ptr<UG_MASS_PROPERTIES> mass_properties_;
  std::unique_ptr<ug_matrix4X4> bounding_box_;
};

class ug_part_attributes final : public UG_PART_ATTRIBUTES {
 public:
  ug_part_attributes(const char* title, const char* value) : title_(title), value_(value) {}

  const char* GetTitle() override { return title_; }
  const char* GetValue() override { return value_; }

 private:
  const char* title_;
  const char* value_;
};

/// The same as hosts ask for it, also of a part without that object.
class part_attributes final : public part_data {
 public:
  explicit part_attributes(ug_part& part);

  attribute_list attributes;  // those with a title
  std::vector<UG_PART_ATTRIBUTES*> texts;
  const UG_MASS_PROPERTIES* mass_properties = nullptr;
  ug_matrix4X4* bounding_box = nullptr;
  ug_matrix4X4 empty_box;

 private:
  std::vector<ug_part_attributes> stored_texts_;
};

}  // namespace kelmug
