/*
 * Makes matrices of sixteen numbers, either copied as stored or put together from the axes, origin
 * and scale of a transform.
 */
#include "geometry/matrix4x4.h"

#include <algorithm>
#include <vector>

#include "objects/layers.h"

namespace kelmug {

ug_matrix4X4 matrix_of(std::span<const double> stored) {
  std::array<double, 16> values;
  if (stored.size() != values.size()) return {};
  std::ranges::copy(stored, values.begin());
  return ug_matrix4X4(values);
}

std::unique_ptr<ug_matrix4X4> transform_at(ug_om_segment& segment, std::int32_t link) {
  const stored_object stored(segment, link);
  if (!stored.is("XFORM") || !stored.has("scale")) return nullptr;
  const std::vector<double> o = stored.numbers("origin"), x = stored.numbers("x_axis"), y = stored.numbers("y_axis");
  const double z[] = {x[1] * y[2] - x[2] * y[1], x[2] * y[0] - x[0] * y[2], x[0] * y[1] - x[1] * y[0]};
  // The origin fills the last column and the scale the last corner: an origin of (5, 6, 7) goes to
  // indexes 3, 7 and 11, the scale to 15.
  return std::make_unique<ug_matrix4X4>(std::array{x[0], x[1], x[2], o[0], y[0], y[1], y[2], o[1],  //
                                                   z[0], z[1], z[2], o[2], 0.0, 0.0, 0.0, stored.number("scale")});
}

}  // namespace kelmug
