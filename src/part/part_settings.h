// What a part says of itself, besides its objects: layers, colours, fonts, defaults, and facts about its file.
#pragma once

#include <cstdint>
#include <deque>
#include <vector>

#include "part/color.h"
#include "part/default_settings.h"
#include "part/display_properties.h"
#include "part/file_properties.h"
#include "part/layers.h"

namespace kelmug {

struct line_font {
  const char* name;  // null when the file has none
  std::int32_t kind;
};

class color_table {
 public:
  void add(double red, double green, double blue, const char* name);
  ug_color* find(std::int32_t index);  // null outside the table
  const std::vector<UG_COLOR*>& all() const { return all_; }

 private:
  std::deque<ug_color> colors_;
  std::vector<UG_COLOR*> all_;
};

struct part_settings {
  explicit part_settings(ug_part& part) : display_properties(part) {}

  /// How objects of a type are displayed unless they say otherwise; or null.
  ug_default_settings* find_default_settings(std::int32_t type);

  part_layers layers;
  color_table colors;
  std::vector<line_font> fonts;
  default_settings display_defaults;
  modeling_settings modeling;
  bool acom_flag = false;
  ug_part_displayproperties display_properties;
  ug_file_properties file_properties;
  ug_save_history save_history;
  bool is_complete = false;  // hosts have the tables by now: they don't change any more
};

}  // namespace kelmug
