/*
 * Reads planes, coordinate systems, datum axes and datum planes, and copies their vectors out to
 * callers. Each read_record takes the head of the record, while take_area passes runs of numbers
 * to the take_numbers of the class and remembers the matrix that an area names. A coordinate
 * system without a matrix looks for a transform at the end of its record instead.
 */
#include "geometry/datums.h"

#include <algorithm>
#include <cmath>
#include <initializer_list>
#include <vector>

#include "format/release.h"
#include "geometry/drawable.h"
#include "geometry/matrix.h"
#include "geometry/vectors.h"
#include "objects/layers.h"

namespace kelmug {
namespace {

constexpr std::uint16_t untargeted[] = {0, 2, 6, 130, 258};

/// Deals numbers out in threes, as far as they go.
void deal(std::span<const double> numbers, std::initializer_list<double*> vectors) {
  for (double* vector : vectors) {
    // Vectors for which fewer than three numbers are left keep what they had. Seven numbers fill
    // two vectors, and the seventh is dropped.
    if (numbers.size() < 3) return;
    std::copy_n(numbers.begin(), 3, vector);
    numbers = numbers.subspan(3);
  }
}

}  // namespace

void ug_datum::take_area(record_cursor& in, const record_area& area) {
  if (area.kind == record_area::numbers) take_numbers(area.fields.numbers);
  // A negative result leaves the earlier matrix in place, so of several areas that name one the
  // last holds.
  if (const std::int32_t matrix = find_matrix(in, area); matrix >= 0) matrix_ = matrix;
}

// --- planes ---

void ug_plane::read_record(record_cursor& in) { read_geometry_head(in, *this, untargeted); }
void ug_plane::take_numbers(std::span<const double> numbers) { deal(numbers, {origin_, normal_}); }
void ug_plane::GetOrigin(double* point) { give_vector(origin_, point); }
void ug_plane::GetNormal(double* direction) { give_vector(normal_, direction); }
KELMUG_ERROR ug_plane::GetMatrix(UG_MATRIX*& matrix) { return give_matrix(segment(), matrix_, matrix); }

// --- coordinate systems ---

void ug_csystem::read_record(record_cursor& in) {
  constexpr std::uint16_t untargeted_csys[] = {0, 2, 6, 130, 134, 258, 262};
  set_geometry_display(in, read_geometry_head(in, *this, untargeted_csys).display, *this);
  // The areas must have been taken before this test, as a matrix from one of them makes the
  // transform needless.
  if (matrix_ < 0 && in.version() > v13) read_transform(in);
}

// A read_error ends only this step and not the loading of the object. transform_ then stays null,
// and without a matrix the axis getters write nothing.
void ug_csystem::read_transform(record_cursor& in) try {
  if (in.layout() >= 8) in.f64();
  std::vector<field_value> values;
  const stored_fields parameters = read_inner_object(in, values);
  // What the link means isn't known, but coordinate systems that have it were never listed.
  if (parameters.link("first_link") >= 0) set(listed, false);
  transform_ = transform_at(in.segment(), parameters.link("transform"));
} catch (const read_error&) {
  // It has its origin without them.
}

void ug_csystem::take_numbers(std::span<const double> numbers) {
  // More than three numbers are ignored as a whole, so that nothing is written past the origin.
  // Fewer fill only its leading coordinates.
  if (numbers.size() <= std::size(origin_)) std::ranges::copy(numbers, origin_);
}

void ug_csystem::GetXDirection(double* direction) {
  // The matrix goes before the transform. With neither, the caller's array keeps its old contents,
  // so it should be set beforehand.
  if (matrix_ >= 0) return matrix_at(segment(), matrix_).GetXDirection(direction);
  if (transform_ && direction) std::copy_n(transform_->GetValues(), 3, direction);
}

void ug_csystem::GetYDirection(double* direction) {
  if (matrix_ >= 0) return matrix_at(segment(), matrix_).GetYDirection(direction);
  // The values stand in fours: the second axis begins at index 4, and the number at index 3 is
  // passed over.
  if (transform_ && direction) std::copy_n(transform_->GetValues() + 4, 3, direction);
}

void ug_csystem::GetOrigin(double* point) { give_vector(origin_, point); }

// --- datum axes ---

void ug_daxis::read_record(record_cursor& in) {
  // The colour counts as its own when it isn't that of new datum planes.
  set_geometry_display(in, read_geometry_head(in, *this, untargeted).display, *this, UG_TYPE_DATUM_PLANE);
}

void ug_daxis::take_numbers(std::span<const double> numbers) {
  if (numbers.empty()) return;
  if (numbers.size() >= 6) deal(numbers, {start_, end_});
  // An axis without length has no direction and isn't listed. Fewer than six numbers lead here
  // too, unless an earlier area filled the points, as both are still zero.
  if (std::ranges::equal(start_, end_)) set(listed, false);
}

void ug_daxis::GetStartPoint(double* point) { give_vector(start_, point); }
void ug_daxis::GetEndPoint(double* point) { give_vector(end_, point); }

void ug_daxis::GetDirection(double* direction) {
  const double way[] = {end_[0] - start_[0], end_[1] - start_[1], end_[2] - start_[2]};
  // From (1, 2, 3) to (1, 5, 7) the way is (0, 3, 4), its length 5 and the direction (0, 0.6,
  // 0.8). Equal points give a zero vector instead of a division by zero.
  const double length = std::hypot(way[0], way[1], way[2]);
  if (length == 0) return give_vector({0, 0, 0}, direction);
  give_vector({way[0] / length, way[1] / length, way[2] / length}, direction);
}

// --- datum planes ---

void ug_dplane::read_record(record_cursor& in) {
  set_geometry_display(in, read_geometry_head(in, *this, untargeted).display, *this);
}

void ug_dplane::take_numbers(std::span<const double> numbers) {
  // The record has the corners in another order than GetCornerPoints: numbers 6 to 8 are its third
  // corner, 9 to 11 the fourth, 12 to 14 the second and 15 to 17 the first.
  deal(numbers, {origin_, normal_, corners_[2], corners_[3], corners_[1], corners_[0]});
}

void ug_dplane::GetOrigin(double* point) { give_vector(origin_, point); }
void ug_dplane::GetNormal(double* direction) { give_vector(normal_, direction); }

void ug_dplane::GetCornerPoints(double* corner1, double* corner2, double* corner3, double* corner4) {
  give_vector(corners_[0], corner1);
  give_vector(corners_[1], corner2);
  give_vector(corners_[2], corner3);
  give_vector(corners_[3], corner4);
}

KELMUG_ERROR ug_dplane::GetMatrix(UG_MATRIX*& matrix) { return give_matrix(segment(), matrix_, matrix); }

}  // namespace kelmug
