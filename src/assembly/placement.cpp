/*
 * Combines placements as 4 by 4 matrices in which the offsets at 3, 7 and 11 are what carries a
 * length, so a change of unit touches these alone.
 */
#include "assembly/placement.h"

#include <algorithm>

#include "objects/part_file.h"

namespace kelmug {
namespace {

constexpr std::size_t translation[] = {3, 7, 11};

}  // namespace

placement values_of(ug_matrix4X4& matrix) {
  placement values;
  std::copy_n(matrix.GetValues(), values.size(), values.begin());
  return values;
}

placement in_own_unit(placement stored) {
  // Where a component has another unit than the assembly, this is the factor between them.
  double& factor = stored[15];
  // An offset of 50.8 with the factor 25.4 becomes 2; a factor of 0 leaves the offsets as they
  // are. Either way the element ends as 1, since placed multiplies with it and would stretch the
  // outer offset otherwise.
  if (factor != 0) {
    for (const std::size_t i : translation) stored[i] /= factor;
  }
  factor = 1;
  return stored;
}

placement placed(const placement& outer, const placement& inner, double scale) {
  placement scaled = inner;
  for (const std::size_t i : translation) scaled[i] *= scale;
  placement product;
  for (std::size_t row = 0; row < 4; ++row) {
    for (std::size_t column = 0; column < 4; ++column) {
      double sum = 0;
      for (std::size_t i = 0; i < 4; ++i) sum += outer[4 * row + i] * scaled[4 * i + column];
      product[4 * row + column] = sum;
    }
  }
  return product;
}

// The way back has minus the turned offset: with unturned axes, an outer offset of 5 and an inner
// one of 8 give 3.
placement seen_from(const placement& outer, const placement& inner) {
  placement back = in_place;  // axes are orthogonal unit vectors, so their transpose turns back
  for (std::size_t row = 0; row < 3; ++row) {
    double moved = 0;
    for (std::size_t i = 0; i < 3; ++i) {
      back[4 * row + i] = outer[4 * i + row];
      moved += outer[4 * i + row] * outer[4 * i + 3];
    }
    back[4 * row + 3] = -moved;
  }
  return placed(back, inner, 1);
}

double unit_scale(const part_file& outermost, const part_file& inner) {
  constexpr double inches_per_millimetre = 0.0393700787401575;
  if (outermost.header().inch == inner.header().inch) return 1;
  return outermost.header().inch ? inches_per_millimetre : 25.4;
}

}  // namespace kelmug
