// Which layout was on the screen when the part was saved, and in which views users worked.
#pragma once

#include <cstdint>
#include <unordered_set>

#include "part/part_data.h"

namespace kelmug {

class ug_layout_base;
class ug_part;
class ug_view_base;

/// Read when a host first asks.
struct current_views final : part_data {
  explicit current_views(ug_part& part);

  bool is_work_view(const ug_view_base& view) const;

  ug_layout_base* layout = nullptr;
  ug_view_base* work_view = nullptr;  // that of the layout

 private:
  void mark(ug_view_base* view) {
    if (view) marked_.insert(view);
  }
  std::unordered_set<const ug_view_base*> marked_;
};

}  // namespace kelmug
