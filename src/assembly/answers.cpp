// What a part answers about its components.
#include <algorithm>

#include "assembly/component.h"
#include "assembly/instance.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// In the order in which they were placed.
UG_ITERATOR* list_by_age(ug_part& part, std::int32_t type, std::uint32_t (*id_of)(UG_ENTITY*)) {
  return guarded(empty_list(), [&] {
    const std::lock_guard lock(part.loading_lock());
    UG_ITERATOR* stored = nullptr;
    part.GetEntities(type, stored, 1);
    std::vector<UG_ENTITY*> ordered;
    for (UG_ENTITY* item : *stored) {
      if (id_of(item) != 0) ordered.push_back(item);
    }
    std::ranges::stable_sort(ordered, {}, id_of);
    constexpr std::uint32_t in_order = 2;
    return part.objects().hand_out(type, in_order, std::move(ordered));
  });
}

}  // namespace

UG_ITERATOR* ug_part::GetInstances() {
  return list_by_age(*this, UG_TYPE_INSTANCE, [](UG_ENTITY* item) { return item->GetPersistentId(); });
}

/// Only those that the part places itself.
UG_ITERATOR* ug_part::GetComponents() {
  return list_by_age(*this, UG_TYPE_COMPONENT, [](UG_ENTITY* item) {
    ug_component& component = component_in(item);
    return component.is_placed_here() ? component.get_instance_id() : 0;
  });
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
