/*
 * Looks up a type's display defaults, falling back to the entry for all types, then to null.
 */
#include "part/part_settings.h"

namespace kelmug {

ug_default_settings* part_settings::find_default_settings(std::int32_t type) {
  auto found = display_defaults.find(type);
  if (found == display_defaults.end()) found = display_defaults.find(defaults_of_all);
  return found == display_defaults.end() ? nullptr : &found->second;
}

}  // namespace kelmug
