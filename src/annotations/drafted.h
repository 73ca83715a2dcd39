// What annotations and dimensions have in common.
//
// A load reads only which views show them, and how. What they draw stands in their records in many pieces, some of them
// objects of their own: lines, arcs, texts, leaders. Hosts ask for few of all that, so it is put together when they do,
// and none of the pieces becomes an object.
#pragma once

#include <cstdint>
#include <vector>

#include "objects/entity.h"
#include "objects/layers.h"
#include "objects/record_reader.h"

namespace kelmug {

class ug_drafted : public ug_entity_details {
 public:
  void take_area(record_cursor& in, const record_area& area) override;
  void nested_record_failed() override { set(listed, false); }

  /// An object that names no view is shown in all modeling views.
  virtual bool is_in_every_view();

 protected:
  record_head read_head(record_cursor& in);

  /// Whether it is left out for now, which the record of `object` tells. For hosts, as the next one.
  KELMUG_ERROR give_suppression(std::int32_t object, std::uint8_t& is_suppressed) const;
  /// Whether it covers what is behind it, and with which colour. Only what shows a product definition tells that.
  KELMUG_ERROR give_background_fill(bool shows_definition, std::uint8_t& is_filled, UG_COLOR*& color) const;
};

/// The drawing sheet on which a view lies; null for a view of the model.
ug_entity* find_sheet(const ug_entity& view);

/// Widths of lines as annotations tell them: 0 to 8, from the thinnest to the thickest. There are two kinds of codes: those
/// of displayed objects, and those that annotations store themselves. The second ones leave `width` as it is when they
/// aren't known.
std::int32_t drawn_width(std::uint32_t line_width);
void set_drawn_width(std::int32_t code, std::int32_t& width);
void set_drawn_font(std::int32_t code, std::int32_t& font);  // 0 to 6, as `UG_LINE_FONT`

}  // namespace kelmug
