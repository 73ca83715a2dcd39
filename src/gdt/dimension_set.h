#pragma once

#include <kelmug/dimensions.h>

#include "annotations/drafted.h"
#include "objects/iterator.h"
#include "objects/lazy.h"

namespace kelmug {

/// Dimensions in a row, or from one line on.
class ug_dimension_set final
    : public host_object<UG_TYPE_DIMENSION_SET, UG_DIMENSION_SET, UG_INTERFACE_DIMENSION_SET, ug_drafted> {
 public:
  void read_record(record_cursor& in) override { read_head(in); }
  std::uint32_t GetKind() override { return static_cast<std::uint32_t>(GetSubType()); }
  UG_ITERATOR* GetMembers() override;

 private:
  lazy<ug_iterator> members_;
};

}  // namespace kelmug
