#pragma once

#include <cstdint>

#include "objects/entity.h"
#include "objects/lazy.h"

namespace kelmug {

class ug_expression;

/// A number that other objects share: a distance, an angle, a tolerance. An expression can drive it.
class ug_scalar final : public ug_entity_details {
 public:
  std::int32_t GetType() override { return 215; }
  void read_record(record_cursor& in) override;

  double get_value() const { return stored().value; }
  ug_expression* get_expression() const;  // null for none

 private:
  struct content {
    double value = 0;
    std::int32_t expression = -1;
  };
  content stored() const;

  mutable lazy<content> content_;
};

}  // namespace kelmug
