// What objects and parts answer about their attributes. These are read, but not given yet: numbers need the units that
// they are stored with.
#include "objects/entity.h"
#include "part/part.h"

namespace kelmug {

KELMUG_ERROR ug_entity_details::GetAttributesOfLevel(std::int32_t, std::int32_t& count,
                                                     UG_OBJECT_ATTRIBUTE*& attributes) {
  count = 0;
  attributes = nullptr;
  return KELMUG_OK;
}

std::int64_t ug_entity_details::GetAttributes(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) {
  count = 0;
  attributes = nullptr;
  return 0;
}

UG_PART_ATTRIBUTES* const* ug_part::GetPartAttributes(std::uint32_t& count) {
  count = 0;
  return nullptr;
}
std::int64_t ug_part::GetNumAttributes() { return 0; }
KELMUG_ERROR ug_part::GetAttribute(std::int32_t, UG_OBJECT_ATTRIBUTE&) { return KELMUG_INVALID_PARAMETER; }
KELMUG_ERROR ug_part::GetEsPartAttribute(UG_ES_PART_ATTRIBUTE&) { return KELMUG_DATA_NOT_AVAILABLE; }

void ug_part::GetMassPropertyValue(double& value, std::uint8_t& present) {
  value = 0;
  present = 0;
}
KELMUG_ERROR ug_part::GetBoundingBox(UG_MATRIX4X4*& box) {
  box = nullptr;
  return KELMUG_DATA_NOT_AVAILABLE;
}
UG_MATRIX4X4* ug_part::GetBoundingBoxData() { return nullptr; }

}  // namespace kelmug
