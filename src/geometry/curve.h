// What lines, arcs, conics and b-curves have in common.
#pragma once

#include <kelmug/geometry.h>

#include <cstdint>
#include <memory>
#include <span>

#include "format/class_name.h"
#include "geometry/drawable.h"

namespace kelmug {

class ug_curve : public ug_drawable {
 public:
  void take_member(record_cursor& in, const member_value& value) override;
  void take_nested(record_cursor& in, const nested_record& record) override;

  /// The object that the curve lies on or was taken from, or null.
  ug_entity* get_associated_object() const { return segment().object_at(associated_object_); }

 protected:
  void read_curve_prologue(record_cursor& in, std::span<const std::uint16_t> untargeted_statuses);
  /// Reads what stands behind the curve's own fields. A curve that lies on an object has parameters of a known class.
  void read_trailer(record_cursor& in, int since, std::span<const class_name> on_object_classes);

  KELMUG_ERROR give_end_point_display(UG_END_POINT_DISPLAY*& display);

 private:
  std::int32_t associated_object_ = -1;
  std::unique_ptr<UG_END_POINT_DISPLAY> end_point_display_;
};

}  // namespace kelmug
