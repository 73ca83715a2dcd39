// Ellipses, parabolas and hyperbolas. They are stored alike, and differ in what their numbers mean.
#pragma once

#include <kelmug/geometry.h>

#include "format/release.h"
#include "geometry/curve.h"
#include "geometry/matrix.h"

namespace kelmug {

class ug_conic : public ug_curve {
 public:
  std::int32_t GetType() override { return UG_TYPE_CONIC; }

  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;

 protected:
  void take_matrix(std::int32_t link) override { matrix_ = link; }
  association_releases associated_since() const override { return {newest_release + 1, nx8}; }

  /// Numbers of a conic by their places. The first two and the next after the centre mean something else for each kind.
  enum value : std::uint8_t { v0, v1, z, start_x, start_y, end_x, end_y, center_x, center_y, v9, v10, sine, cosine };
  double get(value wanted) const { return values_[wanted]; }
  /// The three points share their last coordinate.
  void give_point(value x, value y, double* point) const;
  double get_rotation_angle() const;
  UG_MATRIX* get_matrix() const { return &matrix_at(segment(), matrix_); }

 private:
  static constexpr std::int32_t no_link_yet = -2;  // -1 is one that leads nowhere

  double values_[cosine + 1] = {};
  std::int32_t matrix_ = -1;  // object indexes
  std::int32_t first_link_ = no_link_yet;
};

/// What all interfaces of conics have.
template <class Interface, UG_INTERFACE Code>
class conic_of_kind : public host_object<UG_TYPE_CONIC, Interface, Code, ug_conic> {
 public:
  void GetCenter(double* point) final { this->give_point(ug_conic::center_x, ug_conic::center_y, point); }
  void GetStartPoint(double* point) final { this->give_point(ug_conic::start_x, ug_conic::start_y, point); }
  void GetEndPoint(double* point) final { this->give_point(ug_conic::end_x, ug_conic::end_y, point); }
  double GetRotationAngle() final { return this->get_rotation_angle(); }
  UG_MATRIX* GetMatrix() final { return this->get_matrix(); }
  KELMUG_ERROR GetEndPointDisplay(UG_END_POINT_DISPLAY*& display) final {
    return this->give_end_point_display(display);
  }
};

class ug_ellipse final : public conic_of_kind<UG_ELLIPSE, UG_INTERFACE_ELLIPSE> {
 public:
  double GetStartAngle() override { return get(v0); }
  double GetEndAngle() override { return get(v1); }
  double GetMajorRadius() override { return get(v9); }
  double GetMinorRadius() override { return get(v10); }
};

class ug_parabola final : public conic_of_kind<UG_PARABOLA, UG_INTERFACE_PARABOLA> {
 public:
  double GetStartParameter() override { return get(v0); }
  double GetEndParameter() override { return get(v1); }
  double GetFocalLength() override { return get(v9) * 0.25; }
};

class ug_hyperbola final : public conic_of_kind<UG_HYPERBOLA, UG_INTERFACE_HYPERBOLA> {
 public:
  double GetSemiAxisA() override { return get(v0); }
  double GetSemiAxisB() override { return get(v1); }
  double GetStartParameter() override { return get(v9); }
  double GetEndParameter() override { return get(v10); }
};

}  // namespace kelmug
