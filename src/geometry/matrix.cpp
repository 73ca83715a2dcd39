/*
 * Reads orientations of two stored axes and works out the third. The functions at the end look a
 * matrix up by its number, and differ in what they give when there is none.
 */
#include "geometry/matrix.h"

#include "geometry/vectors.h"
#include "objects/hand_out.h"

namespace kelmug {

// Plain code, as there are many of them. layouts/geometry.cpp tells the same fields to those who need others.
void ug_matrix::read_record(record_cursor& in) {
  in.head(*this);
  in.point(x_);
  in.point(y_);
}

void ug_matrix::GetXDirection(double* direction) { give_vector(x_, direction); }
void ug_matrix::GetYDirection(double* direction) { give_vector(y_, direction); }

// The cross product of the stored axes: (1, 0, 0) and (0, 1, 0) give (0, 0, 1). It has unit length
// only if they do and are perpendicular.
void ug_matrix::GetZDirection(double* direction) {
  give_vector({x_[1] * y_[2] - x_[2] * y_[1], x_[2] * y_[0] - x_[0] * y_[2], x_[0] * y_[1] - x_[1] * y_[0]}, direction);
}

std::int32_t find_matrix(const record_cursor& in, const record_area& area) {
  if (area.kind != record_area::one_link) return -1;
  const std::int32_t link = area.fields.links[0];
  return as<ug_matrix>(in.segment().object_at(link)) ? link : -1;
}

ug_matrix& matrix_at(const ug_om_segment& segment, std::int32_t link) {
  // One object for all callers, so nobody may change it.
  static ug_matrix none;
  ug_matrix* found = as<ug_matrix>(segment.try_object_at(link));
  return found ? *found : none;
}

KELMUG_ERROR give_matrix(const ug_om_segment& segment, std::int32_t link, UG_MATRIX*& matrix) {
  return hand_out_known(as<ug_matrix>(segment.try_object_at(link)), matrix);
}

}  // namespace kelmug
