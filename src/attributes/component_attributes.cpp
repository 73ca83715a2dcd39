// Attributes of components: their own, and what the part, the reference set and the record that places them say.
#include "assembly/component.h"
#include "assembly/instance.h"
#include "assembly/part_reference.h"
#include "assembly/part_reference_sets.h"
#include "attributes/attribute_list.h"
#include "attributes/part_attributes.h"
#include "objects/guard.h"
#include "part/part.h"

namespace kelmug {
namespace {

attribute_list attributes_of_part(ug_part& part) {
  return part.load() == KELMUG_OK ? part.data<part_attributes>().attributes : attribute_list();
}

attribute_list attributes_of_set(ug_component& component) {
  attribute_list attributes;
  attributes.add(component.find_part()->data<part_reference_sets>().find(component.GetReferenceSetName()));
  return attributes;
}

/// Each level of a component, or of the instance that makes it.
KELMUG_ERROR hand_out(ug_component& component, const ug_entity_details& own, std::int32_t level, std::int32_t& count,
                      UG_OBJECT_ATTRIBUTE*& attributes) {
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    const std::lock_guard lock(component.part().loading_lock());
    const KELMUG_ERROR status = component.status();
    // An assembly keeps a copy of what the parts say that it places, for the day when they are gone.
    const bool is_missing = status == KELMUG_PART_FILE_NOT_FOUND;
    attribute_list of_part;
    if (is_missing)
      of_part.add(component.part().data<part_reference_heads>().at(component.record().links().part_reference));
    if (status == KELMUG_OK) of_part = attributes_of_part(*component.find_part());
    attribute_list of_set;
    status == KELMUG_OK ? void(of_set = attributes_of_set(component)) : of_set.add_marked(own, ug_attr::copied);
    attribute_list of_instance, joining, replacing;
    if (ug_instance* instance = component.find_instance()) {
      status == KELMUG_OK ? of_instance.add_own(*instance) : of_instance.add(*instance);
      status == KELMUG_OK ? joining.add_for_component(*instance) : joining.add(*instance);
      if (is_missing) replacing.add_marked(*instance, ug_attr::replacing);
    }
    attribute_list of_object;
    of_object.add_own(own);

    switch (level) {
      case UG_LEVEL_PART: return of_part.hand_out(count, attributes);
      case UG_LEVEL_INSTANCE: return of_instance.hand_out(count, attributes);
      case UG_LEVEL_REFERENCE_SET: return of_set.hand_out(count, attributes);
      case UG_LEVEL_OBJECT: return of_object.hand_out(count, attributes);
    }
    if (status != KELMUG_OK && !is_missing) return KELMUG_OK;
    attribute_list all_stored, all;
    all_stored.add(own);
    for (const attribute_list* first : {&all_stored, &replacing}) all.overrule(*first);
    for (const attribute_list* other : {&joining, &of_set, &of_part}) all.merge(*other);
    return all.hand_out(count, attributes);
  });
}

}  // namespace

std::int64_t ug_component::GetAttributes(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) {
  return record().ug_entity_details::GetAttributes(count, attributes);
}

KELMUG_ERROR ug_component::GetAttributesOfLevel(std::int32_t level, std::int32_t& count,
                                                UG_OBJECT_ATTRIBUTE*& attributes) {
  count = 0;
  attributes = nullptr;
  return hand_out(*this, record(), level, count, attributes);
}

KELMUG_ERROR ug_instance::GetAttributesOfLevel(std::int32_t level, std::int32_t& count,
                                               UG_OBJECT_ATTRIBUTE*& attributes) {
  count = 0;
  attributes = nullptr;
  if (level == UG_LEVEL_INSTANCE) return KELMUG_ATTRIBUTE_LEVEL_NOT_APPLICABLE;
  if (component_) return hand_out(*component_, *this, level, count, attributes);
  if (level != UG_LEVEL_OBJECT) return KELMUG_OK;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    attribute_list own;
    own.add_own(*this);
    return own.hand_out(count, attributes);
  });
}

KELMUG_ERROR ug_reference_set::GetAttributesOfLevel(std::int32_t level, std::int32_t& count,
                                                    UG_OBJECT_ATTRIBUTE*& attributes) {
  count = 0;
  attributes = nullptr;
  if (level == UG_LEVEL_INSTANCE || level == UG_LEVEL_REFERENCE_SET) return KELMUG_ATTRIBUTE_LEVEL_NOT_APPLICABLE;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    attribute_list own;
    own.add_own(*this);
    if (level == UG_LEVEL_OBJECT) return own.hand_out(count, attributes);
    const bool shows_part = GetName() && std::string_view(GetName()) != "Empty";
    if (!shows_part) return KELMUG_OK;
    const attribute_list of_part = attributes_of_part(part());
    if (level == UG_LEVEL_PART) return of_part.hand_out(count, attributes);
    attribute_list all;
    all.overrule(own);
    all.merge(of_part);
    return all.hand_out(count, attributes);
  });
}

}  // namespace kelmug
