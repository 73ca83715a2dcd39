#pragma once

#include <cstdint>

#include "objects/entity.h"

namespace kelmug {

class ug_expression;

/// A number that other objects share: a distance, an angle, a tolerance. An expression can drive it.
class ug_scalar final : public ug_entity_details {
 public:
  std::int32_t GetType() override { return 215; }
  void read_record(record_cursor& in) override;

  double get_value() const { return value_; }
  ug_expression* get_expression() const;  // null for none

 private:
  std::int32_t expression_ = -1;
  double value_ = 0;
};

}  // namespace kelmug
