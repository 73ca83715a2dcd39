// What a part answers about its components. Their records aren't read yet: each answer is that of a part without any.
#include "part/part.h"

namespace kelmug {

UG_ITERATOR* ug_part::GetInstances() {
  UG_ITERATOR* instances = nullptr;
  GetEntities(UG_TYPE_INSTANCE, instances, 1);
  return instances;
}

UG_ITERATOR* ug_part::GetComponents() {
  UG_ITERATOR* components = nullptr;
  GetEntities(UG_TYPE_COMPONENT, components, 1);
  return components;
}

std::int32_t ug_part::GetNumOccurrenceOverrides() { return 0; }
void ug_part::GetOccurrenceOverride(std::int32_t, UG_OCCURRENCE_OVERRIDE&) {}
std::int32_t ug_part::GetNumAssemblyOverrides() { return 0; }
KELMUG_ERROR ug_part::GetAssemblyOverride(std::int32_t, UG_ASSEMBLY_OVERRIDE&) { return KELMUG_INVALID_PARAMETER; }
KELMUG_ERROR ug_part::GetDefaultRefSetAndComponentSet(UG_DEFAULT_REF_SET&) { return KELMUG_DATA_NOT_AVAILABLE; }

KELMUG_ERROR ug_part::GetNavigatorOrder(std::uint32_t& kind, std::uint8_t& flag) {
  kind = 0;
  flag = 0;
  return KELMUG_DATA_NOT_AVAILABLE;
}

}  // namespace kelmug
