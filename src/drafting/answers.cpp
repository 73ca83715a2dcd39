// What a part answers about its views and layouts. Their records aren't read yet.
#include "part/part.h"

namespace kelmug {

UG_LAYOUT* ug_part::GetCurrentLayout() { return nullptr; }
UG_VISIBLE_LAYERS_IN_VIEW* ug_part::GetVisibleLayersInView(const char*) { return nullptr; }

KELMUG_ERROR ug_part::GetViewBodyLists(std::uint32_t& count, UG_VIEW_BODY_LIST*& lists) {
  count = 0;
  lists = nullptr;
  return ensure_loaded();
}

const char* ug_part_displayproperties::GetWorkViewMode() { return "Model"; }
const char* ug_part_displayproperties::GetViewDependentViewName() { return "Not Available"; }
const char* ug_part_displayproperties::GetCurrentLayoutName() { return nullptr; }
const char* ug_part_displayproperties::GetWorkViewName() { return nullptr; }
std::uint32_t ug_part_displayproperties::GetWorkViewCode() { return 0; }

KELMUG_ERROR ug_part_displayproperties::GetWorkView(UG_ENTITY*& view) {
  view = nullptr;
  return KELMUG_VERSION_NOT_SUPPORTED;
}

}  // namespace kelmug
