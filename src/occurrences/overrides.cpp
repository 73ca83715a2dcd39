/*
 * Builds two lists for hosts. The first walks an assembly's stored components and then its changed
 * objects, and makes an entry for each that differs. The second takes the entries of each
 * sub-assembly placed directly in an assembly, looks for the same component or object among the
 * outer assembly's entries, and keeps what the outer one doesn't replace. Both lists rest on the
 * same entries, so a rule for when something counts as changed affects both.
 */
#include "occurrences/overrides.h"

#include <algorithm>
#include <string_view>
#include <unordered_map>
#include <unordered_set>
#include <utility>

#include "assembly/arrangement.h"
#include "assembly/component.h"
#include "assembly/entity_occurrence.h"
#include "assembly/part_components.h"
#include "geometry/face.h"
#include "geometry/solid.h"
#include "objects/attributes.h"
#include "objects/find_or_make.h"
#include "objects/guard.h"
#include "objects/layers.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {
namespace {

// Marks colour, layer, line style and translucency as not set, since 0 can be a real value there.
// Status and record flag use 0 for that instead.
constexpr std::uint16_t unchanged = 0xFFFF;

// A stored -1 becomes 0xFFFF, while 0 stays 0 and counts as a change.
std::uint16_t if_changed(std::int32_t value) { return value >= 0 ? static_cast<std::uint16_t>(value) : unchanged; }

// Only pointers are collected, so the attributes must outlive the result.
std::vector<const char*> attribute_titles(const ug_entity_details& object) {
  std::vector<const char*> titles;
  for (const ug_attr& attribute : object.get_attributes()) {
    if (attribute.is_for_host() && attribute.title) titles.push_back(attribute.title);
  }
  return titles;
}

// Views make the set compare titles by their text; a set of plain pointers would compare
// addresses. Null gives an empty set.
std::unordered_set<std::string_view> set_of_titles(const ug_entity_details* object) {
  if (!object) return {};
  const std::vector<const char*> titles = attribute_titles(*object);
  return {titles.begin(), titles.end()};
}

/// Whether it has anything of its own but a status, a mark or a place.
bool changes_look(const UG_OCCURRENCE_OVERRIDE& record, const ug_entity_details& owner) {
  return record.color != unchanged || record.layer != unchanged || record.line_style != unchanged ||
         record.translucency != unchanged || record.name || record.display_material || record.texture ||
         !attribute_titles(owner).empty();
}

/// What is changed: an object in a component, or the component itself.
std::pair<const ug_component*, const UG_ENTITY*> subject_of(const occurrence_overrides::entry& change) {
  // The list is sorted by this pair and searched by it, so both must use this same function. An
  // entry for a component has the component in both places.
  return {change.component, change.record.object};
}

}  // namespace

// The list is made once, under the loading lock, and kept. Components are added before objects,
// and the stable sort keeps that order for equal ids: component 7, object 3, object 7 become
// object 3, component 7, object 7.
const std::vector<occurrence_overrides::entry>& occurrence_overrides::all() {
  const entries* const known = entries_.get(part_.loading_lock(), [&] {
    entries found;
    ug_component* const top = part_.data<part_components>().top();
    if (!top) return found;
    add_below(*top, found);
    for (ug_entity_occurrence* changed : part_.data<part_overrides>().all()) add_object(*changed, found);
    std::ranges::stable_sort(found, {}, &entry::id);
    return found;
  });
  if (!known) throw read_error(KELMUG_READ_FAILED, "changes that can't be read");
  return *known;
}

// A component comes before those below it. A copy is skipped together with all that is below it.
void occurrence_overrides::add_below(ug_component& above, entries& found) {
  for (UG_ENTITY* item : above.children()) {
    ug_component& component = component_in(item);
    if (component.is_copy()) continue;
    add_component(component, found);
    // Only what the assembly stores can be changed: there is no need to make copies of all else.
    const bool has_stored = !part_.data<part_components>().stored_below(component).empty();
    if (has_stored) add_below(component, found);
  }
}

void occurrence_overrides::add_component(ug_component& component, entries& found) {
  if (component.status() != KELMUG_OK) return;
  const auto if_flagged = [&](ug_component::stored_flag flag, std::int32_t value) {
    return component.has_flag(flag) ? static_cast<std::uint16_t>(value) : unchanged;
  };
  UG_OCCURRENCE_OVERRIDE record = {};
  // The record's component stays null here; compare() tells by this that the entry is for a
  // component and not for an object in one.
  record.object = &component;
  // The qualified name makes this a call to the base's own function, whatever ug_component
  // overrides.
  record.name = component.ug_entity_details::GetName();
  record.color = if_flagged(ug_component::colored, component.GetColorIndex());
  record.layer = if_flagged(ug_component::layered, component.GetLayer());
  record.translucency = if_flagged(ug_component::translucent, component.GetTranslucency());
  ug_default_settings* const defaults = part_.settings().find_default_settings(UG_TYPE_COMPONENT);
  const std::uint32_t usual_line = defaults ? defaults->GetLineFont() : 0;
  record.line_style = component.GetLineStyle() != usual_line ? component.GetLineStyle() : unchanged;
  record.display_status = component.GetDisplayStatus();
  record.record_flag = component.GetRecordFlag();
  // The transform is given only together with an override of the instance, and neither when an
  // arrangement places the component.
  if (!is_placed_by_arrangement(component)) record.instance_override = read_instance_override(component);
  record.transform = record.instance_override ? component.GetTransform() : nullptr;
  // A status or a mark is enough to be listed, though changes_look() leaves both out.
  const bool has_change = changes_look(record, component) || record.display_status != 0 || record.record_flag != 0 ||
                          record.instance_override;
  if (has_change) found.push_back({component.GetPersistentId(), &component, &component, record});
}

// The record belongs to moved_, and components with the same link get the same one. A null result
// means that the component has no override that can be read.
UG_INSTANCE_OVERRIDE* occurrence_overrides::read_instance_override(ug_component& component) {
  const std::int32_t changed = component.links().instance_override;
  const std::unique_ptr<moved_instance>& moved =
      find_or_make(moved_, changed, [&] { return read_moved_instance(component.segment(), changed); });
  return moved ? &moved->record : nullptr;
}

auto occurrence_overrides::read_moved_instance(ug_om_segment& segment, std::int32_t link)
    -> std::unique_ptr<moved_instance> {
  const stored_object stored(segment, link);
  const std::vector<double> values = stored.numbers("transform");
  // A transform with another count of numbers than a placement has is dropped as a whole.
  if (values.size() != placement().size()) return nullptr;
  auto moved = std::make_unique<moved_instance>();
  for (const std::int32_t each : stored.links("instances")) {
    ug_entity* const instance = segment.object_at(each);
    // An instance reached through a reference entity is told by the id of its target, not by that
    // of the reference. Links that lead to no object are left out.
    const auto* elsewhere = as<ug_reference_entity>(instance);
    if (instance) moved->ids.push_back(elsewhere ? elsewhere->get_target_id() : instance->GetPersistentId());
  }
  placement own;
  std::ranges::copy(values, own.begin());
  moved->transform = ug_matrix4X4(own);
  // The record points into its own moved_instance, so the ids must be complete by now and the
  // struct must stay where it is on the heap. Handing on the unique_ptr doesn't move it.
  moved->record = {static_cast<std::int32_t>(moved->ids.size()), moved->ids.data(), &moved->transform};
  return moved;
}

void occurrence_overrides::add_object(ug_entity_occurrence& changed, entries& found) {
  ug_component* const component = changed.find_component();
  // The status has to be checked before find_part() is dereferenced below.
  if (!component || !changed.is_told_to_hosts() || component->status() != KELMUG_OK) return;
  ug_part& shown = *component->find_part();
  if (shown.load() != KELMUG_OK) return;
  // The change knows its object only by persistent id, so the part must be loaded before the
  // object can be found in its main store.
  ug_entity* const object =
      for_host(shown.get_segment(main_store)->object_by_id(changed.GetPrototypeHandle()->persistent_id));
  if (!object || object->GetType() == -1) return;

  UG_OCCURRENCE_OVERRIDE record = {};
  record.object = object;
  // A component that isn't null marks this as an entry for an object.
  record.component = component;
  record.name = changed.GetName();
  // An index outside 1 to 229, such as 0 or 230, counts as no change. A layer above 256 is treated
  // the same way below.
  record.color =
      changed.color() >= 1 && changed.color() <= 229 ? static_cast<std::uint16_t>(changed.color()) : unchanged;
  record.layer = changed.layer() <= 256 ? if_changed(changed.layer()) : unchanged;
  // No change, which is negative, becomes 0 here, as this field has no mark of its own for it.
  record.display_status = static_cast<std::uint8_t>(std::max(changed.display_status(), 0));
  constexpr std::uint8_t usual_line = 3;
  // The line style is told only for parts with a version code below nx85, and only if it isn't the
  // usual 3.
  const bool tells_line = part_.get_version_code() < nx85 && changed.GetLineStyle() != usual_line;
  record.line_style = tells_line ? changed.GetLineStyle() : unchanged;
  record.translucency = if_changed(changed.translucency());
  record.display_material = changed.find_appearance(UG_TYPE_DISPLAY_MATERIAL);
  record.texture = changed.find_appearance(UG_TYPE_TEXTURE);
  if (const auto* face = as<ug_face>(object)) {
    // A layer or a status alone doesn't get a face listed. The lambda reads the record by
    // reference, so the second call sees the translucency as settled in between.
    const auto has_change = [&] {
      return record.color != unchanged || record.translucency != unchanged || record.name ||
             !attribute_titles(changed).empty();
    };
    if (!has_change()) return;  // that its body is translucent is a change of the body
    ug_solid* const body = face->get_body();
    record.body = body;
    record.line_style = unchanged;
    constexpr std::uint8_t that_of_body = 254;
    // Only the low byte counts: 0x0132 gives 50. An unchanged 0xFFFF gives 255 and so takes the
    // other branch, like 254, where the body's change decides: 60 there gives 60, and no change
    // leaves the face unchanged.
    if (const int low = record.translucency & 0xFF; low < that_of_body) {
      record.translucency = static_cast<std::uint16_t>(low);
    } else {
      ug_entity_occurrence* of_body = body ? part_overrides::find(*component, body->GetPersistentId()) : nullptr;
      record.translucency = of_body ? if_changed(of_body->translucency()) : unchanged;
    }
    // A face whose only change was a translucency taken from the body drops out here if the body
    // has none.
    if (!has_change()) return;
  }
  // Objects other than faces are listed even if no field differs.
  found.push_back({object->GetPersistentId(), component, &changed, record});
}

// A sub-assembly looks the same wherever an assembly places it, so it is enough to compare each assembly with those that
// it places itself.

assembly_overrides::assembly_overrides(ug_part& part) {
  ug_component* const top = part.data<part_components>().top();
  if (!top) return;
  // This is a copy, because the shared list must stay sorted by id while compare() needs it by
  // subject.
  std::vector<occurrence_overrides::entry> outer = part.data<occurrence_overrides>().all();
  std::ranges::stable_sort(outer, {}, subject_of);
  std::unordered_map<ug_part*, const std::vector<occurrence_overrides::entry>*> known;  // many can be placed often
  // Only repeated visits to a part use this up; the first is free. A change with 3 attributes
  // costs 4, so 50,000 such comparisons fit and the next one ends the work, with the records made
  // so far kept.
  std::int64_t most_repeated = 200'000;  // a damaged assembly can place thousands of changes thousands of times
  for (UG_ENTITY* item : top->children()) {
    ug_component& component = component_in(item);
    if (component.status() != KELMUG_OK || !component.find_part()->IsAssembly()) continue;
    if (component.find_part() == &part) continue;  // nothing is shown below an assembly that places itself
    const auto [changes, is_new] = known.try_emplace(component.find_part());
    if (is_new) changes->second = &changes->first->data<occurrence_overrides>().all();
    for (const occurrence_overrides::entry& inner : *changes->second) {
      if (!is_new) most_repeated -= 1 + std::ssize(inner.owner->get_attributes());
      if (most_repeated < 0) {
        part.note_failure();
        return;
      }
      compare(component, inner, outer);
    }
  }
}

void assembly_overrides::compare(ug_component& sub_assembly, const occurrence_overrides::entry& inner,
                                 const std::vector<occurrence_overrides::entry>& outer) {
  // The entry's component belongs to the sub-assembly's own tree; this is its counterpart below
  // the place where the outer assembly puts it. Without one, nothing above can be found and all
  // changes stay.
  auto* const here = static_cast<ug_component*>(inner.component->FindOccurrence(&sub_assembly));
  const auto find_above = [&](UG_ENTITY* object) -> const occurrence_overrides::entry* {
    if (!here || !object) return nullptr;
    const std::pair<const ug_component*, const UG_ENTITY*> wanted(here, object);
    const auto found = std::ranges::lower_bound(outer, wanted, {}, subject_of);
    return found != outer.end() && subject_of(*found) == wanted ? &*found : nullptr;
  };
  const UG_OCCURRENCE_OVERRIDE& from = inner.record;
  const bool is_object = from.component != nullptr;
  // For an object the pair is the counterpart and the object, for a component the counterpart
  // twice, just as subject_of() makes them.
  const occurrence_overrides::entry* const known = find_above(is_object ? from.object : here);
  // What only hides or marks it there leaves all else as it is.
  const bool is_changed_above = known && changes_look(known->record, *known->owner);
  const UG_OCCURRENCE_OVERRIDE* const above = is_changed_above ? &known->record : nullptr;
  const occurrence_overrides::entry* const body = known ? nullptr : find_above(from.body);

  std::vector<std::uint32_t> path, kinds;
  std::vector<UG_OVERRIDDEN_ATTRIBUTE> attributes;
  const auto add = [&](UG_OVERRIDE_KIND kind, bool is_changed, bool is_replaced) {
    if (is_changed && !is_replaced) kinds.push_back(kind);
  };
  // A colour 5 from the sub-assembly is listed if the outer one leaves the colour unchanged, and
  // left out if it sets 7.
  const auto add_number = [&](UG_OVERRIDE_KIND kind, std::uint16_t UG_OCCURRENCE_OVERRIDE::*field) {
    add(kind, from.*field != unchanged, above && above->*field != unchanged);
  };
  // This asks for known and not above, since an outer entry that only hides something still
  // decides the status.
  if (!known) add(UG_OVERRIDDEN_DISPLAY_STATUS, from.display_status != 0, false);
  add_number(UG_OVERRIDDEN_COLOR, &UG_OCCURRENCE_OVERRIDE::color);
  add_number(UG_OVERRIDDEN_LAYER, &UG_OCCURRENCE_OVERRIDE::layer);
  add_number(UG_OVERRIDDEN_LINE_STYLE, &UG_OCCURRENCE_OVERRIDE::line_style);
  // A face has that of its body.
  if (!body || body->record.translucency != from.translucency) {
    add_number(UG_OVERRIDDEN_TRANSLUCENCY, &UG_OCCURRENCE_OVERRIDE::translucency);
  }
  add(UG_OVERRIDDEN_NAME, from.name, above && above->name);
  add(UG_OVERRIDDEN_DISPLAY_MATERIAL, from.display_material, above && above->display_material);
  add(UG_OVERRIDDEN_TEXTURE, from.texture, above && above->texture);

  // With A, B and C from the sub-assembly, B also set above and A on the part's object, A is
  // listed as not new and C as new. For a component nothing is looked up, so all its titles count
  // as new.
  const auto replaced = set_of_titles(above ? known->owner : nullptr);
  const auto own = set_of_titles(is_object ? static_cast<ug_entity*>(from.object)->details() : nullptr);
  for (const char* title : attribute_titles(*inner.owner)) {
    if (!replaced.contains(title)) attributes.push_back({title, !own.contains(title)});
  }
  if (!attributes.empty()) kinds.push_back(UG_OVERRIDDEN_ATTRIBUTES);
  // A mark is listed only for a component whose counterpart doesn't bear it already.
  if (!above && !is_object && from.record_flag && here && !here->GetRecordFlag()) {
    kinds.push_back(UG_OVERRIDDEN_RECORD_FLAG);
  }
  if (kinds.empty()) return;

  // The path runs from the inside out and leaves out the sub-assembly's top, which has no parent:
  // component 12 in 7, in a sub-assembly placed as 3, gives 12, 7, 3.
  for (ug_component* at = inner.component; at->parent(); at = at->parent()) path.push_back(at->get_instance_id());
  path.push_back(sub_assembly.get_instance_id());
  UG_ENTITY* const entity = is_object || !here ? from.object : here;
  ug_om_segment& store = sub_assembly.segment();
  UG_ASSEMBLY_OVERRIDE record = {};
  record.object = entity;
  // The vectors end with this call, so the record must point to what the store keeps; each call
  // also fills in the count.
  record.path = store.keep(path, record.path_count);
  record.kinds = store.keep(kinds, record.kind_count);
  record.attributes = store.keep(attributes, record.attribute_count);
  records_.push_back(record);
}

}  // namespace kelmug
