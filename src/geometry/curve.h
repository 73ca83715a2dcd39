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

  /// The object that the curve lies on or was taken from, or null. Read from the record at each call, under the loading
  /// lock.
  ug_entity* get_associated_object() const;

 protected:
  /// The releases since which such an object counts.
  struct association_releases {
    int lies_on;
    int taken_from;
  };
  virtual association_releases associated_since() const = 0;

  KELMUG_ERROR give_end_point_display(UG_END_POINT_DISPLAY*& display);

 private:
  std::unique_ptr<UG_END_POINT_DISPLAY> end_point_display_;
};

}  // namespace kelmug
