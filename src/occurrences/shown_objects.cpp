#include "occurrences/shown_objects.h"

#include <algorithm>
#include <map>
#include <memory>
#include <string_view>
#include <utility>

#include "assembly/part_reference_sets.h"
#include "assembly/promotion.h"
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
    std::unique_ptr<shown_objects>& found = known[{&component, component.GetReferenceSetName()}];
    if (!found) found = std::make_unique<shown_objects>(component);
    return *found;
  }

 private:
  std::map<std::pair<const ug_component*, std::string_view>, std::unique_ptr<shown_objects>> by_component_;
};

}  // namespace

shown_objects::shown_objects(ug_component& component)
    : component_(component),
      set_(component.find_part()->data<part_reference_sets>().find(component.GetReferenceSetName())) {}

/// Promotions belong to no set: a component has all of its part.
KELMUG_ERROR shown_objects::find_objects(std::int32_t type, std::uint32_t order, UG_ITERATOR*& objects) {
  return type == UG_TYPE_PROMOTION ? component_.find_part()->GetEntities(type, objects, order)
                                   : set_.GetEntities(static_cast<std::uint32_t>(type), objects, order);
}

const shown_objects::occurrences_of_type& shown_objects::of_type(std::int32_t type) {
  const auto [place, is_new] = by_type_.try_emplace(type);
  occurrences_of_type& all = place->second;
  if (!is_new) return all;
  UG_ITERATOR* objects = nullptr;
  find_objects(type, 1, objects);
  const auto add_all = [&](auto& occurrences) {
    for (UG_ENTITY* item : *objects) {
      auto& object = *static_cast<ug_entity*>(item);
      all.by_object.emplace_back(&object, &occurrences.emplace_back(component_, object));
    }
  };
  // They must stay where they are from now on.
  const auto count = static_cast<std::size_t>(objects->GetCount());
  switch (type) {
    case UG_TYPE_BODY: add_all(all.bodies); break;
    case UG_TYPE_FACETED_MODEL: all.models.reserve(count), add_all(all.models); break;
    case UG_TYPE_PROMOTION: all.promotions.reserve(count), add_all(all.promotions); break;
    default: all.others.reserve(count), add_all(all.others);
  }
  std::ranges::sort(all.by_object);
  return all;
}

UG_ENTITY* shown_objects::stand_in(ug_entity& object) {
  const auto& known = of_type(object.GetType()).by_object;
  const auto found = std::ranges::lower_bound(known, &object, {}, &std::pair<ug_entity*, UG_ENTITY*>::first);
  return found != known.end() && found->first == &object ? found->second : nullptr;
}

KELMUG_ERROR shown_objects::list(std::int32_t type, std::uint32_t order, UG_ITERATOR*& entities) {
  UG_ITERATOR* objects = nullptr;
  const KELMUG_ERROR error = find_objects(type, order, objects);
  std::vector<UG_ENTITY*> shown;
  for (UG_ENTITY* object : *objects) {
    if (object->GetType() == UG_TYPE_BODY && part_promotions::replace(component_, object->GetPersistentId())) continue;
    if (UG_ENTITY* occurrence = stand_in(*static_cast<ug_entity*>(object))) shown.push_back(occurrence);
  }
  entities = handed_out_.hand_out(type, order, std::move(shown));
  return error;
}

UG_ENTITY* stand_in(ug_component& component, ug_entity& object) {
  const std::lock_guard lock(component.part().loading_lock());
  return shown_by_components::of(component).stand_in(object);
}

KELMUG_ERROR ug_component::GetEntities(std::uint32_t type, UG_ITERATOR*& entities, std::uint32_t order) {
  entities = empty_list();
  return guarded(KELMUG_READ_FAILED, [&] {
    find_place();
    const std::lock_guard lock(part().loading_lock());
    const auto wanted = static_cast<std::int32_t>(type);
    constexpr std::int32_t only_in_parts[] = {UG_TYPE_DIMENSION_SET, UG_TYPE_ANNOTATION_REGION,
                                              UG_TYPE_PRODUCT_DEFINITION, UG_TYPE_GDT_FEATURE};
    if (std::ranges::find(only_in_parts, wanted) != std::end(only_in_parts)) return KELMUG_OK;
    if (is_top()) {
      constexpr std::int32_t of_assemblies[] = {UG_TYPE_COMPONENT, UG_TYPE_REFERENCE_SET, UG_TYPE_INSTANCE};
      if (std::ranges::find(of_assemblies, wanted) != std::end(of_assemblies)) return KELMUG_INVALID_PARAMETER;
      return part().GetEntities(wanted, entities, UG_BODIES_AS_STORED);
    }
    if (const KELMUG_ERROR error = status()) {
      return error == KELMUG_INVALID_COMPONENT_VERSION ? error : KELMUG_PART_NOT_LOADED;
    }
    if (const KELMUG_ERROR error = find_part()->load()) return error;
    constexpr std::int32_t shown_elsewhere[] = {UG_TYPE_COMPONENT, UG_TYPE_INSTANCE};
    if (std::ranges::find(shown_elsewhere, wanted) != std::end(shown_elsewhere)) return KELMUG_OK;
    return shown_by_components::of(*this).list(wanted, order, entities);
  });
}

}  // namespace kelmug
