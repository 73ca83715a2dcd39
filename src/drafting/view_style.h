// How views are drawn.
#pragma once

#include <kelmug/views.h>

#include <cstdint>

#include "objects/hand_out.h"
#include "objects/layers.h"

namespace kelmug {

class ug_part;

/// Those of a view of the model.
class ug_modeling_view_display_settings final : public UG_MODELING_VIEW_DISPLAY_SETTINGS {
 public:
  ug_modeling_view_display_settings(ug_part& part, const stored_fields& parameters);

  KELMUG_ERROR GetRenderingStyle(std::uint32_t& style) override;
  KELMUG_ERROR GetRenderingMode(std::uint32_t& mode) override;
  KELMUG_ERROR GetShadingMode(std::uint32_t& mode) override;
  KELMUG_ERROR GetColorMode(std::uint32_t& kind, UG_COLOR*& color) override;
  KELMUG_ERROR GetLineMode(std::uint32_t& mode) override;
  KELMUG_ERROR GetCombinedMode(std::uint32_t& mode) override;
  KELMUG_ERROR GetExtraMode(std::uint32_t& mode) override;

 private:
  ug_part& part_;
  // As stored. Old releases don't have them.
  std::int32_t shading_ = 1;
  std::int32_t style_ = 0;
  std::int32_t hidden_ = 4;
  std::int32_t edge_color_mode_ = 0;
  std::int32_t edge_color_ = 173;
  std::int32_t edge_mode_ = 0;
};

/// How the curves of a view on a sheet are drawn unless they say otherwise. Fonts and widths: 100 for those of the curve.
struct curve_look {
  std::int32_t color = 0;
  std::int32_t font = 100;
  std::int32_t width = 100;
};

/// That of a view on a sheet.
class ug_drafting_viewstyle final : public UG_DRAFTING_VIEW_STYLE {
 public:
  ug_drafting_viewstyle(const stored_fields& view, std::int32_t rendering_style);

  KELMUG_ERROR GetStyleBlock(UG_VIEW_STYLE_BLOCK*& block) override { return hand_out(&block_, block); }
  KELMUG_ERROR GetRenderingMode(std::uint32_t*& mode) override { return hand_out(&rendering_mode_, mode); }

  bool has_edits() const { return block_.kind == UG_VIEW_EXACT; }
  bool lists_own_members_only() const { return has_edits() && block_.first_flag == 1; }
  bool draws_lines_only() const { return rendering_mode_ == 2; }

  // Colours are indexes; 0 for none.
  std::int32_t section_color = 0;
  std::int32_t hidden_section_color = 0;
  std::int32_t thread_color = 0;
  curve_look visible;
  curve_look hidden;
  // Switches of how some curves look, as stored.
  bool flag_a = false;
  bool flag_b = false;
  bool flag_c = false;

 private:
  UG_VIEW_STYLE_BLOCK block_ = {};
  std::uint32_t rendering_mode_;
};

}  // namespace kelmug
