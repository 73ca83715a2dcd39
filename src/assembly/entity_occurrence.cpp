/*
 * Reads what an assembly has changed of the objects that its components show, and finds such a
 * change by component and object. Each occurrence takes its links from its record and extra values
 * from areas, and keeps ids for what lies in a model. A table for each part sorts the occurrences
 * by component index and persistent id, so that a lookup is a binary search.
 */
#include "assembly/entity_occurrence.h"

#include <algorithm>
#include <tuple>

#include "assembly/component.h"
#include "geometry/faceted_model.h"
#include "objects/guard.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {

void ug_entity_occurrence::read_record(record_cursor& in) {
  type_ = in.head(*this).object.type_word;
  component_ = in.link();
  inner_component_ = in.link();
  // If the link leads to anything else, the prototype keeps the id ~0.
  if (const auto* object = as<ug_reference_entity>(in.linked_object())) {
    prototype_.persistent_id = object->get_target_id();
  }
}

// Links are appended from areas of every kind, while only an area with one integer sets the
// translucency.
void ug_entity_occurrence::take_area(record_cursor& in, const record_area& area) {
  if (area.kind == record_area::one_integer) translucency_ = static_cast<std::uint16_t>(area.fields.integers[0]);
  for (const std::int32_t link : area.fields.links) {
    const auto* linked = as<ug_reference_entity>(in.segment().object_at(link));
    if (linked) appearance_.push_back(linked->get_target_id());
  }
}

std::int32_t ug_entity_occurrence::GetEntityType() {
  if (type_ != UG_TYPE_BODY) return -1;
  // Faces and edges are stored with the type of a body, and only the subtype tells them apart: 2
  // is a face, 3 an edge, and anything else the body.
  return GetSubType() == 2 ? UG_TYPE_FACE : GetSubType() == 3 ? UG_TYPE_EDGE : UG_TYPE_BODY;
}

UG_ENTITY* ug_entity_occurrence::GetComponent() {
  ug_entity* const inner = segment().try_object_at(inner_component_);
  // Prefers the inner component, unlike find_component, which gives the outer one.
  return inner ? inner : segment().try_object_at(component_);
}

ug_component* ug_entity_occurrence::find_component() const {
  return as<ug_component>(segment().try_object_at(component_));
}

const double* find_place_of_occurrence(ug_entity& shown) {
  const auto* occurrence = as<ug_entity_occurrence>(&shown);
  ug_component* const component = occurrence ? occurrence->find_component() : nullptr;
  return component ? component->GetTransform()->GetValues() : nullptr;
}

bool ug_entity_occurrence::is_told_to_hosts() {
  constexpr std::int32_t told[] = {UG_TYPE_POINT,      UG_TYPE_LINE,       UG_TYPE_ARC,  UG_TYPE_CONIC,
                                   UG_TYPE_BCURVE,     UG_TYPE_CSYS,       UG_TYPE_BODY, UG_TYPE_FACETED_MODEL,
                                   UG_TYPE_DATUM_AXIS, UG_TYPE_DATUM_PLANE};
  // The list alone would let edges through, as their stored type is that of a body.
  const bool is_told = std::ranges::find(told, type_) != std::end(told) && GetEntityType() != UG_TYPE_EDGE;
  return is_told && inner_component_ == -1;
}

std::int32_t ug_entity_occurrence::display_status() {
  const std::uint8_t stored = GetDisplayStatus();
  if (stored < 128) return stored;
  // From 128 on, only these three values mean hidden. Others, such as 130, count as unchanged.
  return stored == 132 || stored == 134 || stored == 142 ? std::int32_t{UG_HIDDEN} : -1;
}

ug_entity* ug_entity_occurrence::find_appearance(std::int32_t type) {
  return guarded<ug_entity*>(nullptr, [&]() -> ug_entity* {
    const std::lock_guard lock(part().loading_lock());
    for (const std::uint32_t id : appearance_) {
      ug_entity* const found = part().get_segment(main_store)->object_by_id(id);
      // The ids are of mixed types, so the first object of the wanted type is taken.
      if (found && found->GetType() == type) return for_host(found);
    }
    return nullptr;
  });
}

part_overrides::part_overrides(ug_part& part) {
  ug_om_segment& store = *part.get_segment(assembly_store);
  const ug_class_descriptor* stored = store.find_class_by_names("UGS::OCC_entity_occurrence", "OCC_entity_occurrence");
  if (!stored || !stored->is_read()) return;
  for (std::int32_t i = 0; i < stored->instance_count(); ++i) {
    auto* changed = static_cast<ug_entity_occurrence*>(stored->instance(i));
    // Must precede the next line: until the record is read, the component link is -1 and the
    // prototype id is ~0.
    store.read_on_demand(*changed);
    entries_.push_back({changed->component_link(), changed->GetPrototypeHandle()->persistent_id, changed});
  }
  // Stable, so that changes of the same object stay in stored order and find can take the last.
  std::ranges::stable_sort(entries_, {}, [](const entry& one) { return std::tie(one.component, one.object); });
}

std::vector<ug_entity_occurrence*> part_overrides::all() const {
  std::vector<ug_entity_occurrence*> changed;
  for (const entry& one : entries_) changed.push_back(one.changed);
  // Undoes the order by key that the search needs.
  std::ranges::sort(changed, {}, &ug_entity_occurrence::get_object_index);
  return changed;
}

ug_entity_occurrence* part_overrides::find(ug_component& component, std::uint32_t object) {
  if (component.is_copy()) return nullptr;  // nobody has changed anything in it
  const auto* known = component.part().find_data<part_overrides>();
  if (!known) return nullptr;
  const auto wanted = std::make_tuple(component.get_object_index(), object);
  // With keys (5, 7), (5, 7) and (5, 9), a search for (5, 7) stops at (5, 9), and the entry before
  // it is the later of the two equal ones.
  const auto after = std::ranges::upper_bound(
      known->entries_, wanted, {}, [](const entry& one) { return std::make_tuple(one.component, one.object); });
  // Either the table is empty or all its keys are greater, so there is no entry before this one.
  if (after == known->entries_.begin()) return nullptr;
  const entry& last = *std::prev(after);
  // The entry before may have a smaller key: a search for (5, 8) would end at (5, 7).
  return last.component == component.get_object_index() && last.object == object ? last.changed : nullptr;
}

}  // namespace kelmug
