#include "geometry/line.h"

#include "geometry/vectors.h"

namespace kelmug {

// Plain code, as there are many of them. layouts/geometry.cpp tells the same fields to those who need others.
void ug_line::read_record(record_cursor& in) {
  constexpr std::uint16_t untargeted[] = {0, 2, 6, 130, 134, 258, 262};
  read_prologue(in, untargeted);
  in.point(start_);
  in.point(end_);
}

void ug_line::GetStartPoint(double* point) { give_vector(start_, point); }
void ug_line::GetEndPoint(double* point) { give_vector(end_, point); }

}  // namespace kelmug
