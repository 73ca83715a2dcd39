// Where components stand. Axes are the columns of a placement: x' = m0 x + m1 y + m2 z + m3.
#pragma once

#include <array>
#include <vector>

#include "geometry/matrix4x4.h"

namespace kelmug {

class part_file;
class record_cursor;
struct field_value;

/// Row by row.
using placement = std::array<double, 16>;
constexpr placement in_place = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};

placement values_of(ug_matrix4X4& matrix);

/// Reads the record of a component or of an instance behind its head: first its placement, in the unit of the part that
/// stores it. A record that ends early has the fields up to there.
placement read_placed(record_cursor& in, std::vector<field_value>& fields);
/// The place in the outermost part of something that stands in another one. `scale` makes the unit of the outermost part
/// of that in which the inner placement is told.
placement placed(const placement& outer, const placement& inner, double scale);
/// The inverse: what `placed(outer, ..., 1)` makes `inner` of.
placement seen_from(const placement& outer, const placement& inner);
double unit_scale(const part_file& outermost, const part_file& inner);

}  // namespace kelmug
