#pragma once

#include <cstdint>

#include "annotations/drafted.h"

namespace kelmug {

/// A dimension that sizes a tolerance feature. Hosts get its value and what it draws through the feature alone.
class ug_tolerance_dimension final : public ug_drafted {
 public:
  /// How old releases store the value.
  enum stored_as : std::uint8_t { itself, major_angle, minor_angle, radius };

  explicit ug_tolerance_dimension(stored_as form = itself) : form_(form) {}

  std::int32_t GetType() override { return UG_TYPE_DIMENSION; }
  void read_record(record_cursor& in) override;
  /// Angles and radii are shown by their feature alone.
  bool is_in_every_view() override { return form_ == itself && ug_drafted::is_in_every_view(); }
  double get_value() const { return value_; }

 private:
  const stored_as form_;
  double value_ = 0;
};

}  // namespace kelmug
