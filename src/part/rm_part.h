#pragma once

#include "objects/entity.h"

namespace kelmug {

/// The part's own record: how objects are displayed by default. The rest is read in place by those who want it.
class ug_rm_part final : public ug_entity {
 public:
  void read_record(record_cursor& in) override;
};

}  // namespace kelmug
