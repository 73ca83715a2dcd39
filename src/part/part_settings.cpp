#include "part/part_settings.h"

namespace kelmug {

void color_table::add(double red, double green, double blue, const char* name) {
  const auto index = static_cast<std::uint32_t>(colors_.size());
  all_.push_back(&colors_.emplace_back(red, green, blue, name, index));
}

ug_color* color_table::find(std::int32_t index) {
  return index >= 0 && static_cast<std::size_t>(index) < colors_.size() ? &colors_[static_cast<std::size_t>(index)]
                                                                        : nullptr;
}

ug_default_settings* part_settings::find_default_settings(std::int32_t type) {
  auto found = display_defaults.find(type);
  if (found == display_defaults.end()) found = display_defaults.find(defaults_of_all);
  return found == display_defaults.end() ? nullptr : &found->second;
}

}  // namespace kelmug
