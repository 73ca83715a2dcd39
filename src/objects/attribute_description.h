// What many attributes share: titles and descriptions.
#pragma once

#include "objects/entity.h"

namespace kelmug {

class ug_attr_stringDescription final : public ug_entity_details {
 public:
  const char* get_title() const { return title_; }
  const char* get_description() const { return description_; }

  void read_record(record_cursor& in) override;

 private:
  const char* title_ = nullptr;
  const char* description_ = nullptr;
};

/// The title of attributes that refer to other objects. It has attributes itself, which could lead in circles: without
/// details it takes none.
class ug_ref_definition final : public ug_entity {
 public:
  std::int32_t GetType() override { return 246; }
  const char* get_title() const { return title_; }  // null when the record is damaged

  void read_record(record_cursor& in) override;

 private:
  const char* title_ = nullptr;
};

/// Follows the link at the cursor, through a reference to the main model where the attribute lies in another segment.
const ug_attr_stringDescription* find_attribute_description(record_cursor& in);

}  // namespace kelmug
