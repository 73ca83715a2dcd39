/*
 * Answers which occurrences a component shows for the objects of its part. A request comes in
 * through ug_component::GetEntities or the free stand_in() and goes to a shown_objects that is
 * kept with the part storing the component. That one asks the part or a reference set for objects
 * and exchanges them for occurrences. Occurrences are kept by type and only added to, so pointers
 * handed out earlier stay good while later loads bring more. Both entries take the loading lock
 * first, as the caches have none of their own.
 */
#include "occurrences/shown_objects.h"

#include <algorithm>
#include <map>
#include <memory>
#include <string_view>
#include <utility>

#include "assembly/part_reference_sets.h"
#include "assembly/promotion.h"
#include "objects/find_or_make.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// What the components that a part stores show, and the copies of them.
class shown_by_components final : public part_data {
 public:
  explicit shown_by_components(ug_part&) {}

  /// With its reference set, as a component can have another one once the part above is loaded.
  static shown_objects& of(ug_component& component) {
    auto& known = component.part().data<shown_by_components>().by_component_;
    // The key holds a view of the name, so its characters must outlive the entry. When a component
    // gets another name, a further entry is made and the earlier one stays, along with the
    // occurrences hosts may hold from it.
    return *find_or_make(known, {&component, component.GetReferenceSetName()},
                         [&] { return std::make_unique<shown_objects>(component); });
  }

 private:
  std::map<std::pair<const ug_component*, std::string_view>, std::unique_ptr<shown_objects>> by_component_;
};

}  // namespace

// Needs a component whose find_part() gives a part. The set is bound here once, by the name of the
// moment, which is why the cache above has the name in its key.
shown_objects::shown_objects(ug_component& component)
    : component_(component),
      set_(component.find_part()->data<part_reference_sets>().find(component.GetReferenceSetName())) {}

/// Promotions belong to no set: a component has all of its part.
KELMUG_ERROR shown_objects::find_objects(std::int32_t type, std::uint32_t order, UG_ITERATOR*& objects) {
  return type == UG_TYPE_PROMOTION ? component_.find_part()->GetEntities(type, objects, order)
                                   : set_.GetEntities(static_cast<std::uint32_t>(type), objects, order);
}

const shown_objects::occurrences_by_object& shown_objects::of_type(std::int32_t type) {
  occurrences_of_type& all = by_type_[type];
  // The added 1 keeps this apart from the initial 0 of checked: with no loads yet it is 1, so the
  // first request still reads. When add_new() can't vouch for the whole, checked stays as it was
  // and the next request tries again.
  const unsigned now = component_.part().loading_lock().loads() + 1;
  if (all.checked != now && add_new(type, all)) all.checked = now;
  return all.by_object;
}

/// False when some may be missing.
bool shown_objects::add_new(std::int32_t type, occurrences_of_type& all) {
  // The list is walked whatever the error, so objects that could be read are shown even if others
  // failed. Its order has no bearing on by_object, which is sorted below.
  UG_ITERATOR* objects = nullptr;
  const KELMUG_ERROR error = find_objects(type, 1, objects);
  std::vector<ug_entity*> added;
  for (UG_ENTITY* item : *objects) {
    auto* const object = static_cast<ug_entity*>(item);
    if (!find(all.by_object, *object)) added.push_back(object);
  }
  if (added.empty()) return error == KELMUG_OK;
  // New occurrences and a copy of the index are built aside. If an allocation throws, the members
  // are untouched; the splice and the move at the end allocate nothing.
  std::list<occurrences> made(1);
  occurrences_by_object by_object = all.by_object;
  const auto add_to = [&](auto& list) {
    for (ug_entity* object : added) by_object.emplace_back(object, &list.emplace_back(component_, *object));
  };
  occurrences& now = made.front();
  // by_object gets the addresses of the new elements, so a vector needs its full capacity before
  // the first emplace_back: a reallocation would leave those addresses dangling. The list of
  // bodies needs none, as its nodes don't move.
  switch (type) {
    case UG_TYPE_BODY: add_to(now.bodies); break;
    case UG_TYPE_FACETED_MODEL: now.models.reserve(added.size()), add_to(now.models); break;
    case UG_TYPE_PROMOTION: now.promotions.reserve(added.size()), add_to(now.promotions); break;
    default: now.others.reserve(added.size()), add_to(now.others);
  }
  // Sorted by object address, which the binary search in find() relies on.
  std::ranges::sort(by_object);
  all.made.splice(all.made.end(), made);
  all.by_object = std::move(by_object);
  return error == KELMUG_OK;
}

UG_ENTITY* shown_objects::find(const occurrences_by_object& known, const ug_entity& object) {
  // The search gives the first entry whose address isn't lower, which may belong to another object
  // or be the end, hence both checks.
  const auto found = std::ranges::lower_bound(known, &object, {}, &occurrences_by_object::value_type::first);
  return found != known.end() && found->first == &object ? found->second : nullptr;
}

UG_ENTITY* shown_objects::stand_in(ug_entity& object) { return find(of_type(object.GetType()), object); }

KELMUG_ERROR shown_objects::list(std::int32_t type, std::uint32_t order, UG_ITERATOR*& entities) {
  UG_ITERATOR* objects = nullptr;
  const KELMUG_ERROR error = find_objects(type, order, objects);
  std::vector<UG_ENTITY*> shown;
  for (UG_ENTITY* object : *objects) {
    // A body that a promotion replaces is left out of the list only; stand_in() still gives its
    // occurrence to those who ask for it directly.
    if (object->GetType() == UG_TYPE_BODY && part_promotions::replace(component_, object->GetPersistentId())) continue;
    if (UG_ENTITY* occurrence = stand_in(*static_cast<ug_entity*>(object))) shown.push_back(occurrence);
  }
  // Handed out along with an error too, so a host can get a partial list and the code that says
  // so.
  entities = handed_out_.hand_out(type, order, std::move(shown));
  return error;
}

UG_ENTITY* stand_in(ug_component& component, ug_entity& object) {
  const std::lock_guard lock(component.part().loading_lock());
  return shown_by_components::of(component).stand_in(object);
}

KELMUG_ERROR ug_component::GetEntities(std::uint32_t type, UG_ITERATOR*& entities, std::uint32_t order) {
  // Set before anything can fail, so early returns leave the host an empty list.
  entities = empty_list();
  return guarded(KELMUG_READ_FAILED, [&] {
    find_place();
    const std::lock_guard lock(part().loading_lock());
    const auto wanted = static_cast<std::int32_t>(type);
    constexpr std::int32_t only_in_parts[] = {UG_TYPE_DIMENSION_SET, UG_TYPE_ANNOTATION_REGION,
                                              UG_TYPE_PRODUCT_DEFINITION, UG_TYPE_GDT_FEATURE};
    // Answered before the status is looked at: for these types the result is KELMUG_OK and an
    // empty list even when the component's part isn't loaded.
    if (std::ranges::find(only_in_parts, wanted) != std::end(only_in_parts)) return KELMUG_OK;
    if (is_top()) {
      constexpr std::int32_t of_assemblies[] = {UG_TYPE_COMPONENT, UG_TYPE_REFERENCE_SET, UG_TYPE_INSTANCE};
      // The top component refuses types that are no more than empty further down: a component or
      // an instance asked of a lower one gives KELMUG_OK.
      if (std::ranges::find(of_assemblies, wanted) != std::end(of_assemblies)) return KELMUG_INVALID_PARAMETER;
      return part().GetEntities(wanted, entities, UG_BODIES_AS_STORED);
    }
    if (const KELMUG_ERROR error = status()) {
      // Only the version error gets through by its own code; other states become
      // KELMUG_PART_NOT_LOADED. An error of the load below is passed on unchanged.
      return error == KELMUG_INVALID_COMPONENT_VERSION ? error : KELMUG_PART_NOT_LOADED;
    }
    if (const KELMUG_ERROR error = find_part()->load()) return error;
    constexpr std::int32_t shown_elsewhere[] = {UG_TYPE_COMPONENT, UG_TYPE_INSTANCE};
    if (std::ranges::find(shown_elsewhere, wanted) != std::end(shown_elsewhere)) return KELMUG_OK;
    return shown_by_components::of(*this).list(wanted, order, entities);
  });
}

}  // namespace kelmug
