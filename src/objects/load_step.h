// One step of a load: objects of a class are read, or a pass runs over those read before.
#pragma once

#include <cstddef>

#include "format/class_name.h"
#include "format/release.h"

namespace kelmug {

class ug_om_segment;

struct load_step {
  class_name name;
  void (*pass)(ug_om_segment&) = nullptr;
  bool listed = true;               // its objects are found by their type
  int since = 0;                    // release from which on it is read
  int before = newest_release + 1;  // and the first one in which it no longer is
  bool needs_features = false;      // only where features can be read, see `part_file::can_read_features`

  constexpr load_step() = default;
  template <std::size_t Size>
  constexpr load_step(const char (&class_to_read)[Size]) : name(class_to_read) {}
};

}  // namespace kelmug
