// The plane in which an annotation or a dimension lies, and the way from there into the part and back.
#pragma once

#include <kelmug/geometry.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "geometry/vectors.h"

namespace kelmug {

using point3 = std::array<double, 3>;

inline point3 operator+(const point3& a, const point3& b) { return {a[0] + b[0], a[1] + b[1], a[2] + b[2]}; }
inline point3 operator-(const point3& a, const point3& b) { return {a[0] - b[0], a[1] - b[1], a[2] - b[2]}; }
inline point3 operator*(double factor, const point3& a) { return {factor * a[0], factor * a[1], factor * a[2]}; }
inline double dot(const point3& a, const point3& b) { return a[0] * b[0] + a[1] * b[1] + a[2] * b[2]; }

/// From X towards Y, less than a whole turn.
inline double angle_of(const point3& way) {
  const double angle = std::atan2(way[1], way[0]);
  return angle < 0 ? angle + 2 * std::numbers::pi : angle;
}

inline point3 point_at(const double* coordinates) { return {coordinates[0], coordinates[1], coordinates[2]}; }

class view_plane {
 public:
  /// Without a matrix its axes are those of the part.
  explicit view_plane(UG_MATRIX* matrix = nullptr) : matrix_(matrix) {
    if (!matrix) return;
    matrix->GetXDirection(x_.data());
    matrix->GetYDirection(y_.data());
    matrix->GetZDirection(z_.data());
  }

  UG_MATRIX* matrix() const { return matrix_; }
  const point3& x() const { return x_; }
  const point3& y() const { return y_; }
  const point3& z() const { return z_; }
  point3 to_part(const point3& point) const { return point[0] * x_ + point[1] * y_ + point[2] * z_; }
  point3 from_part(const point3& point) const { return {dot(point, x_), dot(point, y_), dot(point, z_)}; }

 private:
  UG_MATRIX* matrix_;
  point3 x_ = {1, 0, 0};
  point3 y_ = {0, 1, 0};
  point3 z_ = {0, 0, 1};
};

}  // namespace kelmug
