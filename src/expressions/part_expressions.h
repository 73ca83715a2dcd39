// The list of a part's expressions: see `ug_part::data`.
#pragma once

#include <kelmug/expressions.h>

#include <cstdint>
#include <vector>

#include "objects/hand_out.h"
#include "part/part_data.h"

namespace kelmug {

class ug_part;

class ug_part_expressions final : public part_data, public UG_EXPRESSIONS {
 public:
  // Gives a list with no expressions, for which GetCount() is 0.
  ug_part_expressions() = default;
  explicit ug_part_expressions(ug_part& part);

  std::int32_t GetCount() override { return static_cast<std::int32_t>(expressions_.size()); }
  const UG_EXPRESSION_INFO* GetItem(std::int32_t index) override { return item_at(expressions_, index); }

 private:
  // Filled by the constructor and not changed by the class afterwards, so an index keeps its
  // meaning between GetCount() and GetItem().
  std::vector<UG_EXPRESSION_INFO> expressions_;
};

}  // namespace kelmug
