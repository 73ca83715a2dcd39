// What a part says of itself that a load needs or tells. All else is read when a host first asks: tables.h,
// application_settings.h, display_settings.h.
#pragma once

#include <atomic>
#include <cstdint>

#include "part/default_settings.h"
#include "part/display_properties.h"
#include "part/file_properties.h"

namespace kelmug {

struct part_settings {
  explicit part_settings(ug_part& part) : display_properties(part), preferences(part) {}

  /// How objects of a type are displayed unless they say otherwise; or null.
  ug_default_settings* find_default_settings(std::int32_t type);

  default_settings display_defaults;
  ug_part_displayproperties display_properties;
  ug_part_preferences preferences;
  ug_file_properties file_properties;
  ug_save_history save_history;
};

}  // namespace kelmug
