/*
 * Holds an arc as centre, radius, two angles and the index of its matrix, which read_record fills
 * and the getters hand out as stored.
 */
#pragma once

#include <kelmug/geometry.h>

#include "format/release.h"
#include "geometry/curve.h"
#include "geometry/matrix.h"

namespace kelmug {

class ug_arc final : public host_object<UG_TYPE_ARC, UG_ARC, UG_INTERFACE_ARC, ug_curve> {
 public:
  void GetCenter(double* point) override;
  double GetRadius() override { return radius_; }
  double GetStartAngle() override { return start_angle_; }
  double GetEndAngle() override { return end_angle_; }
  // Looked up at each call, since the arc keeps only the index. It returns an address in any case,
  // never null.
  UG_MATRIX* GetMatrix() override { return &matrix_at(segment(), matrix_); }
  KELMUG_ERROR GetEndPointDisplay(UG_END_POINT_DISPLAY*& display) override { return give_end_point_display(display); }

  void read_record(record_cursor& in) override;

 private:
  association_releases associated_since() const override { return {nx8, nx75}; }

  double center_[3] = {};
  double radius_ = 0;
  double start_angle_ = 0;
  double end_angle_ = 0;
  std::int32_t matrix_ = -1;  // object index
};

}  // namespace kelmug
