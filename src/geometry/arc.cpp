#include "geometry/arc.h"

#include "geometry/vectors.h"

namespace kelmug {

// Plain code, as there are many of them. layouts/geometry.cpp tells the same fields to those who need others.
void ug_arc::read_record(record_cursor& in) {
  constexpr std::uint16_t untargeted[] = {0, 2, 6, 130, 134, 258, 262, 8194, 8195};
  read_prologue(in, untargeted);
  in.point(center_);
  radius_ = in.f64();
  start_angle_ = in.f64();
  end_angle_ = in.f64();
  matrix_ = in.link();
}

void ug_arc::GetCenter(double* point) { give_vector(center_, point); }

}  // namespace kelmug
