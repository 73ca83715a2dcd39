// The title and description that many attributes share.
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

/// Follows the link at the cursor, through a reference to the main model where the attribute lies in another segment.
const ug_attr_stringDescription* find_attribute_description(record_cursor& in);

}  // namespace kelmug
