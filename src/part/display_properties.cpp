#include "part/display_properties.h"

#include "part/part.h"

namespace kelmug {

ug_part_displayproperties::ug_part_displayproperties(ug_part& part) : part_(part) {
  // Without a stored background every byte is set: hosts take that for "none".
  std::memset(&background_, 0xFF, sizeof(background_));
}

KELMUG_ERROR ug_part_displayproperties::GetWorkView(UG_ENTITY*& view) {
  view = nullptr;
  return KELMUG_VERSION_NOT_SUPPORTED;
}

std::uint32_t ug_part_displayproperties::GetWorkLayer() {
  return static_cast<std::uint32_t>(part_.settings().layers.work_layer);
}

}  // namespace kelmug
