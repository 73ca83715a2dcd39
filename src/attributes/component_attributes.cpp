// Attributes of components: their own, and what the part, the reference set and the record that places them say.
#include "assembly/component.h"
#include "assembly/instance.h"
#include "assembly/part_reference.h"
#include "assembly/part_reference_sets.h"
#include "attributes/attribute_list.h"
#include "attributes/part_attributes.h"
#include "part/part.h"

namespace kelmug {
namespace {

// A part that can't be loaded gives an empty list instead of an error, so a merged list just lacks
// what the part would have said.
attribute_list attributes_of_part(ug_part& part) {
  return part.load() == KELMUG_OK ? part.data<part_attributes>().attributes : attribute_list();
}

// The component's part must be there, as the result of find_part() is used unchecked.
// attributes_of() therefore calls this only when the status is KELMUG_OK.
attribute_list attributes_of_set(ug_component& component) {
  attribute_list attributes;
  attributes.add(component.find_part()->data<part_reference_sets>().find(component.GetReferenceSetName()));
  return attributes;
}

/// Each level of a component, or of the instance that makes it.
attribute_list attributes_of(ug_component& component, const ug_entity_details& own, std::int32_t level) {
  const std::lock_guard lock(component.part().loading_lock());
  const KELMUG_ERROR status = component.status();
  const bool is_missing = status == KELMUG_PART_FILE_NOT_FOUND;
  ug_instance* const instance = component.find_instance();
  // The first three answer for single levels. The last two count only in the merged list:
  // `replacing` beats what the object stores, `joining` fills in titles that it lacks.
  attribute_list of_part, of_set, of_instance, joining, replacing;
  if (status == KELMUG_OK) {
    of_part = attributes_of_part(*component.find_part());
    of_set = attributes_of_set(component);
    if (instance) {
      of_instance.add_own(*instance);
      joining.add_for_component(*instance);
    }
  } else {
    // An assembly keeps a copy of what the parts say that it places, for the day when they are gone.
    if (is_missing) {
      // Only a missing file is answered from the reference record. After any other failure this
      // level stays empty.
      of_part.add(component.part().data<part_reference_heads>().at(component.record().links().part_reference));
    }
    of_set.add_marked(own, ug_attr::copied);
    if (instance) {
      of_instance.add(*instance);
      replacing.add_marked(*instance, ug_attr::replacing);
    }
    // With the part loaded, only those meant for the component join. Here all of the instance's
    // do.
    joining = of_instance;
  }
  attribute_list of_object;
  of_object.add_own(own);

  // A level without a case here falls through to the merged list.
  switch (level) {
    case UG_LEVEL_PART: return of_part;
    case UG_LEVEL_INSTANCE: return of_instance;
    case UG_LEVEL_REFERENCE_SET: return of_set;
    case UG_LEVEL_OBJECT: return of_object;
  }
  attribute_list all_stored, all;
  // After other failures the merged list is empty, though the single levels above still answer.
  if (status != KELMUG_OK && !is_missing) return all;
  all_stored.add(own);
  // Order decides who wins: overrule() lets the later list win, merge() the earlier. If a title is
  // 1 in the object, 2 in `replacing` and 3 in the part, the first pass sets 1, the second makes
  // it 2, and the merge leaves it so.
  for (const attribute_list* first : {&all_stored, &replacing}) all.overrule(*first);
  for (const attribute_list* other : {&joining, &of_set, &of_part}) all.merge(*other);
  return all;
}

}  // namespace

std::int64_t ug_component::GetAttributes(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) {
  // The qualified name calls the base class's method directly, past any override in the record's
  // own class.
  return record().ug_entity_details::GetAttributes(count, attributes);
}

KELMUG_ERROR ug_component::GetAttributesOfLevel(std::int32_t level, std::int32_t& count,
                                                UG_OBJECT_ATTRIBUTE*& attributes) {
  return hand_out_attributes(count, attributes, [&] { return attributes_of(*this, record(), level); });
}

KELMUG_ERROR ug_instance::GetAttributesOfLevel(std::int32_t level, std::int32_t& count,
                                               UG_OBJECT_ATTRIBUTE*& attributes) {
  return hand_out_attributes(count, attributes, [&]() -> std::optional<attribute_list> {
    if (level == UG_LEVEL_INSTANCE) return std::nullopt;
    // The instance passes itself as the owner, so the object level shows its attributes and not
    // those of the component's record.
    if (component_) return attributes_of(*component_, *this, level);
    attribute_list own;
    // Without a component, the other levels succeed with an empty list.
    if (level == UG_LEVEL_OBJECT) own.add_own(*this);
    return own;
  });
}

KELMUG_ERROR ug_reference_set::GetAttributesOfLevel(std::int32_t level, std::int32_t& count,
                                                    UG_OBJECT_ATTRIBUTE*& attributes) {
  return hand_out_attributes(count, attributes, [&]() -> std::optional<attribute_list> {
    if (level == UG_LEVEL_INSTANCE || level == UG_LEVEL_REFERENCE_SET) return std::nullopt;
    attribute_list own, all;
    own.add_own(*this);
    if (level == UG_LEVEL_OBJECT) return own;
    const bool shows_part = GetName() && std::string_view(GetName()) != "Empty";
    // Without a name, or as "Empty", it shows nothing of the part. The merged list then leaves out
    // even its own attributes, which the object level above still gives.
    if (!shows_part) return all;
    const attribute_list of_part = attributes_of_part(part());
    if (level == UG_LEVEL_PART) return of_part;
    // Overruling an empty list leaves one attribute for each title, the last of equals; the part
    // then adds only titles that are still free.
    all.overrule(own);
    all.merge(of_part);
    return all;
  });
}

}  // namespace kelmug
