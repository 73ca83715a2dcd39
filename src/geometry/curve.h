// What lines, arcs, conics and b-curves have in common.
#pragma once

#include <kelmug/geometry.h>

#include <cstdint>
#include <memory>

#include "geometry/drawable.h"

namespace kelmug {

class ug_curve : public ug_drawable {
 public:
  void take_member(record_cursor& in, const member_value& value) override;
  void take_nested(record_cursor& in, const nested_record& record) override;

  /// The object that the curve lies on or was taken from, or null.
  ug_entity* get_associated_object() const { return segment().object_at(associated_object_); }

 protected:
  /// Reads what the curve was made from, which stands behind its own fields. It counts since a release, and for curves
  /// that were taken from others since one of their own.
  void read_parameters(record_cursor& in, int since, int extracted_since);

  KELMUG_ERROR give_end_point_display(UG_END_POINT_DISPLAY*& display);

 private:
  std::int32_t associated_object_ = -1;
  std::unique_ptr<UG_END_POINT_DISPLAY> end_point_display_;
};

}  // namespace kelmug
