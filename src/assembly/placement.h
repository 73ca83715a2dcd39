// Where components stand. Axes are the columns of a placement: x' = m0 x + m1 y + m2 z + m3.
#pragma once

#include <array>

#include "geometry/matrix4x4.h"

namespace kelmug {

class part_file;

/// Row by row.
using placement = std::array<double, 16>;
constexpr placement in_place = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};

placement values_of(ug_matrix4X4& matrix);

/// The placement that a component or an instance stores, in the unit of the part that has the record.
placement in_own_unit(placement stored);
/// The place in the outermost part of something that stands in another one. `scale` makes the unit of the outermost part
/// of that in which the inner placement is told.
placement placed(const placement& outer, const placement& inner, double scale);
/// The inverse: what `placed(outer, ..., 1)` makes `inner` of.
placement seen_from(const placement& outer, const placement& inner);
double unit_scale(const part_file& outermost, const part_file& inner);

}  // namespace kelmug
