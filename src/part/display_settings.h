// How a part is displayed, as its records tell. A load needs nothing of it, so it is read when a host first asks.
#pragma once

#include <kelmug/settings.h>

#include <array>
#include <cstdint>

#include "part/application_settings.h"
#include "part/part_data.h"

namespace kelmug {

class ug_om_segment;
class ug_part;

struct display_settings final : part_data {
  static constexpr std::int32_t no_color = 0xFFFF;  // no table of colours is that long

  /// Those of a part that tells nothing.
  display_settings();
  explicit display_settings(ug_part& part);

  /// What hosts get. Before the part is loaded it tells nothing.
  static const display_settings& of(ug_part& part) noexcept;

  UG_BACKGROUND background;
  std::int32_t current_layout = -1;  // object index in the main model
  std::int32_t color = no_color;
  bool has_color_pair = false;
  std::int32_t color_a = no_color;
  std::int32_t color_b = no_color;
  std::int32_t sketch_color_a = 0;
  std::int32_t sketch_color_b = 0;
  grid_settings grid;
  bool has_line_widths = false;
  std::array<std::uint32_t, 3> line_widths = {3, 5, 7};

 private:
  void read_display(ug_om_segment& main, UG_COLOR* first_of_table);
  void read_sketch_colors(ug_om_segment& main, int version);
  void read_grid(ug_om_segment& main);
  void read_line_widths(ug_om_segment& main);
};

}  // namespace kelmug
