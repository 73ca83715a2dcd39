/*
 * Turns the stored links of an appearance into an iterator over the objects that it shows on:
 * for_host passes each linked object through find_object and leaves out those for which that gives
 * null.
 */
#include "materials/shown_on.h"

#include "assembly/component.h"
#include "assembly/entity_occurrence.h"
#include "assembly/referenced_object.h"
#include "geometry/solid.h"
#include "part/part.h"

namespace kelmug {
namespace {

UG_ENTITY* find_object(ug_part& part, ug_entity* linked) {
  // A solid counts as it stands, without a search in the assembly.
  if (as<ug_solid>(linked)) return linked;
  auto* const changed = as<ug_entity_occurrence>(find_in_assembly(part, linked));
  if (!changed) return nullptr;
  ug_component* const component = changed->find_component();
  if (!component || component->status() != KELMUG_OK) return nullptr;
  if (!component->is_top()) return changed;
  // For the top component the host gets the part's own solid, found by the prototype's persistent
  // id, and not the occurrence.
  return as<ug_solid>(part.get_segment(main_store)->object_by_id(changed->GetPrototypeHandle()->persistent_id));
}

}  // namespace

UG_ITERATOR* shown_on::for_host(const ug_entity& appearance) {
  return list_for_host(appearance.file().loading_lock(), objects_, [&] {
    object_list found;
    for (const std::int32_t link : links_) {
      if (UG_ENTITY* object = find_object(appearance.part(), appearance.segment().object_at(link))) found.add(object);
    }
    return ug_iterator(std::move(found));
  });
}

}  // namespace kelmug
