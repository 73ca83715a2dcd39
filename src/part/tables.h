// The tables of a part: colours, fonts and layer categories. Each is read when somebody first asks for an entry.
#pragma once

#include <cstdint>
#include <deque>
#include <vector>

#include "part/color.h"
#include "part/layer_settings.h"
#include "part/part_data.h"

namespace kelmug {

class ug_part;

class color_table final : public part_data {
 public:
  static constexpr bool needs_load = false;
  explicit color_table(ug_part& part);
  ug_color* find(std::int32_t index);  // null outside the table
  const std::vector<UG_COLOR*>& all() const { return all_; }

 private:
  std::deque<ug_color> colors_;
  std::vector<UG_COLOR*> all_;
};

struct line_font {
  const char* name;  // null when the file has none
  std::int32_t kind;
};

struct font_table final : part_data {
  explicit font_table(ug_part& part);
  std::vector<line_font> fonts;
};

struct layer_categories final : part_data {
  explicit layer_categories(ug_part& part);
  std::deque<ug_layer_category> categories;
};

}  // namespace kelmug
