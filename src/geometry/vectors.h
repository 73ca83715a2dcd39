#pragma once

#include <algorithm>

namespace kelmug {

/// Hosts may pass null for a vector that they don't want.
inline void give_vector(const double (&vector)[3], double* to) {
  if (to) std::copy_n(vector, 3, to);
}

}  // namespace kelmug
