/*
 * Turns stored codes of how views are drawn into the numbers that hosts get. One class keeps the
 * codes of a model view and works out each answer on request, mostly by style, so some answers
 * don't apply to some styles. The other works out the look of a sheet view in its constructor, and
 * its getters only hand out the results.
 */
#include "drafting/view_style.h"

#include "part/part.h"

namespace kelmug {
namespace {

/// A number of a mode as hosts get it: 0 for those that they don't know.
std::uint32_t known_mode(std::int32_t stored) {
  return stored == 1 || stored == 2 ? static_cast<std::uint32_t>(stored) : 0;
}

// Fonts and widths count from 0. 0 stands for that of the curve, or in a font for no line at all.

std::int32_t font_of(std::int32_t code, std::int32_t for_none) {
  // Codes 1 to 10 become 0 to 9, while from 11 on 4 is taken off, so 11 becomes 7.
  if (code == 0) return for_none;
  return code < 11 ? code - 1 : code - 4;
}

std::int32_t width_of(std::int32_t code) {
  // Codes 1 to 4 stay as they are and higher ones start again at 0: 5 becomes 0 and 7 becomes 2.
  if (code == 0) return 100;
  return code < 5 ? code : code - 5;
}

}  // namespace

// Stored styles: 0 wireframe, 4 another one without shading, 1 to 3 shaded ones. A code of 4 for hidden edges says that
// the mode of shading decides on them.

ug_modeling_view_display_settings::ug_modeling_view_display_settings(ug_part& part, const stored_fields& parameters)
    : part_(part) {
  // Without a style the defaults of the fields stay, which describe a wireframe whose hidden edges
  // follow the shading.
  if (!parameters.has("style")) return;
  shading_ = parameters.integer("shading");
  style_ = parameters.integer("style");
  hidden_ = parameters.integer("hidden");
  const std::vector<std::int32_t> modes = parameters.integers("modes");
  // The three edge values are taken together or not at all; the style read above holds either way.
  if (modes.size() != 3) return;
  edge_color_mode_ = modes[0];
  edge_color_ = modes[1];
  edge_mode_ = modes[2];
}

KELMUG_ERROR ug_modeling_view_display_settings::GetRenderingStyle(std::uint32_t& style) {
  return hand_out(style_ == 0 ? 1 : style_ == 4 ? 2 : 0, style);
}

KELMUG_ERROR ug_modeling_view_display_settings::GetRenderingMode(std::uint32_t& mode) {
  // The mode is set before the style is checked, so a caller gets 0 along with the error. Style 2
  // gives 0 too, but as a valid answer.
  mode = style_ == 1 ? 1 : style_ == 3 ? 2 : 0;
  return style_ == 0 || style_ == 4 ? KELMUG_TYPE_NOT_APPLICABLE : KELMUG_OK;
}

KELMUG_ERROR ug_modeling_view_display_settings::GetShadingMode(std::uint32_t& mode) {
  mode = style_ == 0 && hidden_ == 4;
  return style_ == 0 ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
}

KELMUG_ERROR ug_modeling_view_display_settings::GetColorMode(std::uint32_t& kind, UG_COLOR*& color) {
  kind = 1;
  color = nullptr;
  if (style_ == 0) return KELMUG_TYPE_NOT_APPLICABLE;
  // A stored 1 keeps kind 1, 0 gives kind 0, and others give 2. Only kind 0 comes with a colour.
  if (edge_color_mode_ != 1) kind = edge_color_mode_ == 0 ? 0 : 2;
  return hand_out_read(color, [&] { return edge_color_mode_ == 0 ? part_.find_color(edge_color_) : nullptr; });
}

KELMUG_ERROR ug_modeling_view_display_settings::GetLineMode(std::uint32_t& mode) {
  return hand_out(known_mode(edge_mode_), mode, style_ != 0);
}

KELMUG_ERROR ug_modeling_view_display_settings::GetCombinedMode(std::uint32_t& mode) {
  mode = 0;
  // Only styles 0, 1 and 3 get past this.
  if (style_ == 2 || style_ >= 4 || style_ < 0) return KELMUG_TYPE_NOT_APPLICABLE;
  constexpr std::uint32_t modes_of_shading[] = {0, 1, 0, 2, 3};
  if (hidden_ != 4) {
    mode = known_mode(edge_mode_);
  } else if (shading_ >= 0 && shading_ <= 4) {
    // The table is indexed by the stored shading: 3 gives 2, and 2 gives 0. Values outside 0 to 4
    // leave the mode at 0.
    mode = modes_of_shading[shading_];
  }
  return KELMUG_OK;
}

KELMUG_ERROR ug_modeling_view_display_settings::GetExtraMode(std::uint32_t& mode) {
  mode = 0;
  return style_ != 0 || hidden_ == 4 ? KELMUG_TYPE_NOT_APPLICABLE : KELMUG_OK;
}

ug_drafting_viewstyle::ug_drafting_viewstyle(const stored_fields& view, std::int32_t rendering_style)
    : rendering_mode_(rendering_style == 1   ? 1
                      : rendering_style == 2 ? 0
                                             : 2) {
  const bool extracted = view.integer("extracted") != 0;
  // Records without is_exact count as exact if they merely have the field extracted, even when it
  // is 0.
  if (view.integer("is_exact") != 0 || (!view.has("is_exact") && view.has("extracted"))) {
    block_.kind = extracted ? UG_VIEW_EXACT_EXTRACTED : UG_VIEW_EXACT;
  } else {
    block_.kind = extracted ? UG_VIEW_EXTRACTED : UG_VIEW_PLAIN;
  }
  // Where is_exact is present only 1 sets the flag, otherwise all but 0 do. A stored 2 is thus
  // false in the first case and true in the second.
  block_.first_flag = view.has("is_exact") ? view.integer("first_flag") == 1 : view.integer("first_flag") != 0;
  block_.second_flag = view.integer("second_flag") != 0;
  block_.value = view.number("value");
  const stored_fields parameters = view.object("parameters");
  block_.scale = parameters.has("scale") ? parameters.number("scale") : 1;
  block_.angle = view.number("angle");

  section_color = view.integer("section_color");
  hidden_section_color = view.integer("hidden_section_color");
  thread_color = view.integer("thread_color");
  if (view.has("color")) {
    visible = {view.integer("color"), font_of(view.integer("font"), 100), width_of(view.integer("width"))};
  }
  if (view.has("hidden_color")) {
    // A font code of 0 means no line here, hence -1, while for visible curves above it means the
    // curve's own font, 100.
    hidden = {view.integer("hidden_color"), font_of(view.integer("hidden_font"), -1),
              width_of(view.integer("hidden_width"))};
  }
  flag_a = view.integer("flag_a") == 1;
  flag_b = view.integer("flag_b") != 0;
  flag_c = view.integer("flag_c") != 0;
}

}  // namespace kelmug
