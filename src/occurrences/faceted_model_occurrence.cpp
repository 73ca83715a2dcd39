/*
 * Tells the colour of a group in a level of detail, either from the assembly or from the part's
 * own mesh.
 */
#include "occurrences/faceted_model_occurrence.h"

#include "part/part.h"

namespace kelmug {

KELMUG_ERROR ug_faceted_model_occurrence::GetLodItem(std::int32_t level, std::uint32_t group, UG_COLOR*& color) {
  color = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    const chosen_color chosen = choose_color();
    // A colour of the whole component doesn't count.
    if (chosen.source != chosen_color::changed_here) return model().GetLodItem(level, group, color);
    if (level < 0 || level >= GetLodCount()) return KELMUG_INVALID_PARAMETER;
    color = component().part().find_color(chosen.index);
    return KELMUG_OK;
  });
}

}  // namespace kelmug
