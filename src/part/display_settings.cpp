/*
 * Builds the display settings of a part from records of its main model. Defaults are set first and
 * the grid of the application settings is copied in; then four readers, one for each kind of
 * record, overwrite what they find. Where a class has several objects they take the last. Other
 * code gets the result through of(), which falls back on shared defaults.
 */
#include "part/display_settings.h"

#include <algorithm>
#include <cstring>
#include <vector>

#include "format/release.h"
#include "objects/layers.h"
#include "objects/segment.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Where a class has several objects, the last one holds.
std::int32_t last_object(const ug_om_segment& segment, const class_name& long_name, const class_name& short_name = {}) {
  const ug_class_descriptor* stored = segment.find_class_by_names(long_name, short_name);
  // The end index is exclusive, so with an end of 43 the last object is 42. No class, or one
  // without objects, gives -1.
  return stored && stored->instance_count() > 0 ? stored->end_index() - 1 : -1;
}

/// A plain background has the first colour of the part's table, whatever is stored with it.
void take_background(UG_COLOR& plain, std::int32_t stored_kind, const double* stored, std::uint32_t& kind,
                     double (&values)[6]) {
  kind = static_cast<std::uint32_t>(stored_kind);
  if (kind == UG_BACKGROUND_PLAIN) {
    // Colours of the table are whole numbers from 0 to 255 already, so they aren't scaled. The
    // three values that a plain background has no use for are -1.
    const double colors[] = {plain.GetRed(), plain.GetGreen(), plain.GetBlue(), -1, -1, -1};
    std::ranges::copy(colors, values);
  } else {
    // Scaled but not rounded: a stored 0.5 becomes 127.5.
    std::transform(stored, stored + 6, values, [](double component) { return component * 255; });
  }
}

}  // namespace

display_settings::display_settings() {
  // Without a stored background every byte is set: hosts take that for "none".
  std::memset(&background, 0xFF, sizeof(background));
}

display_settings::display_settings(ug_part& part) : display_settings() {
  // Must come before read_grid(), which replaces this grid only if the part has a grid record of
  // its own.
  grid = part.data<application_settings>().grid;
  ug_om_segment* main = part.get_segment(main_store);
  if (!main) return;
  read_display(*main, part.find_color(0));
  read_sketch_colors(*main, part.get_version_code());
  read_grid(*main);
  read_line_widths(*main);
}

const display_settings& display_settings::of(ug_part& part) noexcept {
  // One set of defaults for all parts, alive until the program ends, so the reference returned is
  // good even when a part has no settings.
  static const display_settings nothing;
  const display_settings* settings = part.find_data<display_settings>();
  return settings ? *settings : nothing;
}

void display_settings::read_display(ug_om_segment& main, UG_COLOR* first_of_table) {
  const std::int32_t link = last_object(main, "UGS::DISPLAY_root", "DISPLAY_root");
  // Unlike the other readers, this one needs a real object, as it asks for the object's class
  // next.
  if (link < 0) return;
  const std::int32_t layout = main.class_of(link)->version();
  const stored_object display(main, link);

  constexpr std::int32_t has_backgrounds = 15;
  const stored_fields stored = display.object("background");
  std::vector<double> colors = stored.numbers("colors");
  // Without a first colour in the table, or where a newer layout lacks the second kind, the
  // background keeps its bytes of 0xFF and so means "none".
  if (first_of_table && (stored.has("second_kind") || layout < has_backgrounds)) {
    // Each background takes six numbers, at 0 and at 6. Filling up with zeros keeps both reads
    // within the vector when fewer are stored.
    colors.resize(12);
    take_background(*first_of_table, stored.integer("first_kind"), &colors[0], background.kind1, background.values1);
    take_background(*first_of_table, stored.integer("second_kind"), &colors[6], background.kind2, background.values2);
  }

  current_layout = display.link("layout");
  constexpr std::int32_t has_color = 19, color_before = 15;
  // A stored colour, read next, wins over this one. With neither, color stays no_color.
  if (display.has("layout") && layout < has_color) color = color_before;
  if (display.has("color")) color = display.integer("color");
  has_color_pair = display.integer("has_color_pair") == 1;
  // Leaves both colours of the pair at no_color.
  if (!has_color_pair) return;
  color_a = display.integer("color_a");
  color_b = display.integer("color_b");
}

void display_settings::read_sketch_colors(ug_om_segment& main, int version) {
  const stored_object colors(main, version >= nx11
                                       ? last_object(main, "UGS::Sketch::Colors")
                                       : last_object(main, "UGS::RM_sketch_color_prefs", "RM_sketch_color_prefs"));
  sketch_color_a = colors.integer("color_a");
  sketch_color_b = colors.integer("color_b");
}

void display_settings::read_grid(ug_om_segment& main) {
  std::int32_t link = last_object(main, "UGS::SKELETON_grid_modeling", "SKELETON_grid_modeling");
  // The second class is tried only when the first has no object.
  if (link < 0) link = last_object(main, "UGS::SKELETON_PlaneGrid");
  const stored_object stored(main, link);
  // Without this field the grid taken from the application settings stays.
  if (!stored.has("flag_b")) return;
  // The mode is on for kind 0 and off for any other, the reverse of how the two flags are read.
  grid = {stored.integer("kind") == 0, stored.integer("flag_a") != 0, stored.integer("flag_b") != 0};
}

void display_settings::read_line_widths(ug_om_segment& main) {
  const stored_object part(main, last_object(main, "UGS::RM_part", "RM_part"));
  const std::vector<std::int32_t> stored = part.integers("line_widths");
  // Only a list of exactly three counts; any other length leaves the usual widths and
  // has_line_widths false.
  has_line_widths = stored.size() == line_widths.size();
  // Stored 5, 13 and 20 give 0, 8 and 7: the first two lose 5, and the third is out of range and
  // keeps its default.
  for (std::size_t i = 0; has_line_widths && i < stored.size(); ++i) {
    // The widths of a standard are stored from 5 on. Any other value leaves the usual one.
    if (stored[i] >= 5 && stored[i] <= 13) line_widths[i] = static_cast<std::uint32_t>(stored[i] - 5);
  }
}

}  // namespace kelmug
