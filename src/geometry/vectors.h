#pragma once

#include <algorithm>
#include <array>

namespace kelmug {

/// Hosts may pass null for a vector that they don't want.
inline void give_vector(const double (&vector)[3], double* to) {
  if (to) std::ranges::copy(vector, to);
}
inline void give_vector(const std::array<double, 3>& vector, double* to) {
  if (to) std::ranges::copy(vector, to);
}

}  // namespace kelmug
