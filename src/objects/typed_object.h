// Objects of kinds that hosts can list, and that have nothing to tell besides what all objects have.
#pragma once

#include "objects/entity.h"

namespace kelmug {

template <std::int32_t Type>
class ug_typed_object final : public ug_entity_details {
 public:
  std::int32_t GetType() override { return Type; }
  void read_record(record_cursor& in) override { in.head(*this); }
};

}  // namespace kelmug
