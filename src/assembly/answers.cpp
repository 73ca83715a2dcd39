// What a part answers about its components.
#include <algorithm>
#include <string_view>

#include "assembly/component.h"
#include "assembly/component_order.h"
#include "assembly/instance.h"
#include "assembly/part_reference.h"
#include "assembly/part_reference_sets.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// In the order that a user gave them, or else in that in which they were placed.
UG_ITERATOR* list_in_order(ug_part& part, std::int32_t type, std::uint32_t (*id_of)(UG_ENTITY*)) {
  return guarded(empty_list(), [&] {
    const std::lock_guard lock(part.loading_lock());
    UG_ITERATOR* stored = nullptr;
    part.GetEntities(type, stored, 1);
    std::vector<UG_ENTITY*> ordered;
    for (UG_ENTITY* item : *stored) {
      if (id_of(item) != 0) ordered.push_back(item);
    }
    const bool is_in_order = part.data<part_component_order>().kind() == UG_ORDER_OF_USER;
    // When there is a user's order, the objects already come in it. Ids 7, 0 and 3 then give 7, 3,
    // and otherwise 3, 7; the object with id 0 was left out above.
    if (!is_in_order) std::ranges::stable_sort(ordered, {}, id_of);
    constexpr std::uint32_t in_order = 2;
    return part.objects().hand_out(type, in_order, std::move(ordered));
  });
}

}  // namespace

UG_ITERATOR* ug_part::GetInstances() {
  return list_in_order(*this, UG_TYPE_INSTANCE, [](UG_ENTITY* item) { return item->GetPersistentId(); });
}

/// Only those that the part places itself.
UG_ITERATOR* ug_part::GetComponents() {
  return list_in_order(*this, UG_TYPE_COMPONENT, [](UG_ENTITY* item) {
    ug_component& component = component_in(item);
    // The 0 is what makes list_in_order leave a component out.
    return component.is_placed_here() ? component.get_instance_id() : 0;
  });
}

KELMUG_ERROR ug_part::GetDefaultRefSetAndComponentSet(UG_DEFAULT_REF_SET& sets) {
  // Cleared before anything can fail, so a caller doesn't find old pointers next to an error.
  sets = {};
  if (const KELMUG_ERROR error = load()) return error;
  return guarded(KELMUG_READ_FAILED, [&] {
    const std::lock_guard lock(loading_lock());
    ug_om_segment& main = *get_segment(main_store);
    const ug_class_descriptor* stored = main.find_class_by_names("UGS::ES_part_attribute", "ES_part_attribute");
    // Without such an attribute both sets stay null, and that counts as success.
    if (!stored || stored->instance_count() == 0) return KELMUG_OK;
    const stored_head head(main, stored->first_index());
    // An assembly goes on without mass properties; for any other part the answer ends here.
    if (!head.mass_properties && !IsAssembly()) return KELMUG_NO_WEIGHT_PROPERTIES;
    const std::string_view wanted = head.component_set ? head.component_set : "AllComponents";
    const unsigned missed_before = misses_;
    UG_ITERATOR* component_sets = nullptr;
    const KELMUG_ERROR error = GetEntities(UG_TYPE_COMPONENT_SET, component_sets, 1);
    // The misses are compared as well, since their count can have grown although GetEntities
    // returned OK. A list with gaps could lack the wanted set.
    if (error != KELMUG_OK || misses_ != missed_before) return KELMUG_READ_FAILED;
    for (UG_ENTITY* set : *component_sets) {
      // The first set with the wanted name is taken and later namesakes are passed over. If none
      // has it, the pointer stays null and the result is still OK.
      if (!sets.component_set && set->GetName() && wanted == set->GetName()) sets.component_set = set;
    }
    if (head.reference_set) sets.reference_set = data<part_reference_sets>().find_by_name(head.reference_set);
    return KELMUG_OK;
  });
}

}  // namespace kelmug
