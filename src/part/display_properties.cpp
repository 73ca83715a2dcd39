/*
 * Answers hosts about the work layer, preferred colours and line widths from what the part has
 * stored. The colour getters pass through give(), which turns a stored index into an entry of the
 * colour table.
 */
#include "part/display_properties.h"

#include <algorithm>

#include "objects/hand_out.h"
#include "part/part.h"

namespace kelmug {

std::uint32_t ug_part_displayproperties::GetWorkLayer() {
  const auto* settings = part_.find_data<application_settings>();
  return settings ? static_cast<std::uint32_t>(settings->layers.work_layer) : 0;
}

KELMUG_ERROR ug_part_preferences::give(std::int32_t display_settings::*which, UG_COLOR*& color) const {
  const KELMUG_ERROR error = hand_out_read(color, [&] {
    const std::int32_t index = stored().*which;
    return index == display_settings::no_color ? nullptr : part_.find_color(index);
  });
  // No error and no colour means that no index was stored or that the table lacks it; both are
  // reported as KELMUG_DATA_NOT_AVAILABLE.
  return error || color ? error : KELMUG_DATA_NOT_AVAILABLE;
}

KELMUG_ERROR ug_part_preferences::GetPairColorA(UG_COLOR*& color) {
  // Needed for a part without a pair, where give() is never reached and the host would keep its
  // old pointer.
  color = nullptr;
  return stored().has_color_pair ? give(&display_settings::color_a, color) : KELMUG_TYPE_NOT_APPLICABLE;
}

KELMUG_ERROR ug_part_preferences::GetPairColorB(UG_COLOR*& color) {
  color = nullptr;
  return stored().has_color_pair ? give(&display_settings::color_b, color) : KELMUG_TYPE_NOT_APPLICABLE;
}

KELMUG_ERROR ug_part_preferences::GetLineWidths(std::uint32_t* widths) {
  return guarded(KELMUG_READ_FAILED, [&] {
    const display_settings& settings = stored();
    // Copied even when KELMUG_VERSION_NOT_APPLICABLE follows, so the host then has the usual 3, 5
    // and 7.
    if (widths) std::ranges::copy(settings.line_widths, widths);
    return settings.has_line_widths ? KELMUG_OK : KELMUG_VERSION_NOT_APPLICABLE;
  });
}

KELMUG_ERROR ug_part_preferences::GetColor(UG_COLOR*& color) { return give(&display_settings::color, color); }

}  // namespace kelmug
