// A tolerance that isn't in a control frame: of a size, a distance, a depth, a thread...
#pragma once

#include <kelmug/gdt.h>

#include <array>
#include <cstdint>
#include <vector>

#include "objects/entity.h"

namespace kelmug {

/// What a record tells of it. Nothing in it is released.
struct tolerance {
  std::uint32_t item = UG_GDT_ITEM_POINT_TARGET;  // `UG_GDT_ITEM`; 0 for a kind that isn't known
  bool is_complete = false;                       // the record could be read to its end
  bool is_angular = false;
  const char* text = "";                                // both limits
  std::array<std::vector<const char*>, 4> added_texts;  // of a user; on each side
  UG_GDT_TOLERANCE value = {-1, 0, {}, {}, -1, 0, 0};
  UG_GDT_FIT fit = {};
  UG_GDT_THREAD_DATA thread = {};
};

/// Reads a tolerance behind the index of its class; false when there is none.
bool read_tolerance(record_cursor& in, tolerance& read);

/// One that has a record of its own, to which features link.
class ug_tol_feat_tolerance final : public ug_entity_details {
 public:
  void read_record(record_cursor& in) override;
  const tolerance& get() const { return tolerance_; }

 private:
  tolerance tolerance_;
};

}  // namespace kelmug
