#pragma once

#include <string_view>

#include "objects/segment.h"

namespace kelmug {

/// Calls `read(index)` for all objects of the class and those below it.
template <class Read>
void each_object(const ug_om_segment& segment, std::string_view class_name, Read read) {
  for (std::int32_t i = 0; i < segment.class_count(); ++i) {
    const ug_class_descriptor& stored = *segment.class_at(i);
    if (stored.instance_count() == 0 || !stored.is(class_name)) continue;
    for (std::int32_t k = 0; k < stored.instance_count(); ++k) read(stored.first_index() + k);
  }
}

}  // namespace kelmug
