#include "geometry/conics.h"

#include <algorithm>
#include <cmath>

namespace kelmug {

void ug_conic::read_record(record_cursor& in) {
  constexpr std::uint16_t untargeted[] = {0, 2, 6, 130, 258};
  read_prologue(in, untargeted);
}

void ug_conic::take_area(record_cursor& in, const record_area& area) {
  ug_curve::take_area(in, area);
  if (area.kind == record_area::numbers) {
    std::copy_n(area.fields.numbers.begin(), std::min(area.fields.numbers.size(), std::size(values_)), values_);
  } else if (area.kind == record_area::one_link) {
    // Unlike other curves a conic names its own matrix here: only the first of several links can be that of a sheet.
    ug_curve::take_matrix(first_link_);
    if (first_link_ == no_link_yet) first_link_ = area.fields.links[0];
  }
}

void ug_conic::give_point(value x, value y, double* point) const {
  if (!point) return;
  point[0] = get(x);
  point[1] = get(y);
  point[2] = get(z);
}

double ug_conic::get_rotation_angle() const {
  constexpr double half_turn = 3.1415926535;  // with these digits, and no more, the angle has always been handed out
  constexpr double full_turn = 6.283185307;
  const double s = get(sine), c = get(cosine);
  const double angle = std::asin(std::abs(s));
  if (s >= 0 && c >= 0) return angle;
  if (s >= 0 && c < 0) return half_turn - angle;
  if (s <= 0 && c <= 0) return half_turn + angle;
  if (s <= 0 && c > 0) return full_turn - angle;
  return 0;  // one of them is no number
}

}  // namespace kelmug
