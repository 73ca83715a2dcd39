/*
 * Declares a curve known by its two end points, which read_record() fills in, start first, and
 * which hosts get in arrays of their own. Both are zeros until then.
 */
#pragma once

#include <kelmug/geometry.h>

#include "format/release.h"
#include "geometry/curve.h"

namespace kelmug {

class ug_line final : public host_object<UG_TYPE_LINE, UG_LINE, UG_INTERFACE_LINE, ug_curve> {
 public:
  void GetStartPoint(double* point) override;
  void GetEndPoint(double* point) override;
  KELMUG_ERROR GetEndPointDisplay(UG_END_POINT_DISPLAY*& display) override { return give_end_point_display(display); }

  void read_record(record_cursor& in) override;

 private:
  association_releases associated_since() const override { return {nx8, nx8}; }

  double start_[3] = {};
  double end_[3] = {};
};

}  // namespace kelmug
