#pragma once

#include <kelmug/geometry.h>

#include <array>
#include <cstdint>
#include <memory>
#include <span>

namespace kelmug {

class ug_om_segment;

/// Sixteen numbers as hosts get them, mostly a transform. A new one leaves everything in its place.
class ug_matrix4X4 final : public UG_MATRIX4X4 {
 public:
  ug_matrix4X4() = default;
  explicit ug_matrix4X4(const std::array<double, 16>& values) : values_(values) {}

  const double* GetValues() override { return values_.data(); }

 private:
  std::array<double, 16> values_ = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};
};

/// Sixteen numbers as stored. With any other count of them, everything stays in its place.
ug_matrix4X4 matrix_of(std::span<const double> stored);
/// A stored transform, with one axis per row; null when the link names none. Used under the loading lock.
std::unique_ptr<ug_matrix4X4> transform_at(ug_om_segment& segment, std::int32_t link);

}  // namespace kelmug
