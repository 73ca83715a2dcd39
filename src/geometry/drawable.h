// What points and curves have in common: how they are shown, and on which views and sheets.
#pragma once

#include <cstdint>
#include <span>

#include "objects/entity.h"

namespace kelmug {

/// What the display data of geometry tell besides; `in.views()` are those that show the object.
void set_geometry_display(record_cursor& in, const display_data& data, ug_entity_details& object);

class ug_drawable : public ug_entity_details {
 public:
  void take_area(record_cursor& in, const record_area& area) override;
  void nested_record_failed() override { set(listed, false); }

  /// Object index of the matrix of the drawing sheet that the object is drawn on, or -1.
  std::int32_t get_area_matrix_tag() const { return area_matrix_; }

 protected:
  /// Reads what stands in front of the object's own fields. Annotations can't refer to it in one of the given statuses.
  void read_prologue(record_cursor& in, std::span<const std::uint16_t> untargeted_statuses);

 private:
  std::int32_t area_matrix_ = -1;
};

}  // namespace kelmug
