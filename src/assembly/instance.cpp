/*
 * Reads the record with which an assembly places a part and answers a host's questions about it.
 * read_record keeps links and shared text as they are; the name of the part file and the reference
 * set are looked up when asked for. What depends on the placed part goes through the component
 * that set_component gives: until then GetPart answers null and GetLoadStatus says that the part
 * isn't loaded.
 */
#include "assembly/instance.h"

#include <string_view>

#include "assembly/component.h"
#include "assembly/part_components.h"
#include "assembly/part_reference_sets.h"
#include "objects/guard.h"
#include "objects/layers.h"
#include "objects/reference_entity.h"
#include "part/load_options.h"
#include "part/part.h"

namespace kelmug {
stored_instance read_instance(record_cursor& in) {
  stored_instance stored;
  // What leads to the part file and what a family gave to the part changed places with the releases.
  std::int32_t links[] = {-1, -1, -1};
  read_own_fields(in, {{"transform", stored.transform},
                       {"part_file", links[0]},
                       {"name", stored.name},
                       {"part_id", stored.part_id},
                       {"reference_set", stored.reference_set},
                       {"part_file_or_family", links[1]},
                       {"family", links[2]},
                       {"mark", stored.mark}});
  // Each link is told by what it leads to and not by its field, so the value of
  // part_file_or_family ends up in the right place whichever of the two it is.
  for (const std::int32_t link : links) {
    if (in.segment().reference_at(link)) stored.part_file = link;
    const ug_class_descriptor* linked = in.segment().class_of(link);
    if (linked && linked->name().text.ends_with("PART_family_inst_intent")) stored.family = link;
  }
  return stored;
}

void ug_instance::read_record(record_cursor& in) {
  in.head(*this);
  const stored_instance stored = read_instance(in);
  transform_ = ug_matrix4X4(in_own_unit(stored.transform));
  file_ = stored.part_file;
  family_ = stored.family;
  constexpr std::string_view none = " inherited";  // the file is known by its link
  if (stored.name && stored.name != none) set_name(stored.name);
  part_id_ = in.segment().shared_text(stored.part_id);
  reference_set_ = stored.reference_set;
  is_marked_ = stored.mark != 0;
}

void ug_instance::set_component(ug_component& component) {
  component_ = &component;
  display_like(component);
}

const ug_reference_entity* ug_instance::find_file() const {
  return as<ug_reference_entity>(segment().object_at(file_));
}

// An unknown name on either side counts as a fit. Only two known and different names can turn a
// part away, and then only if it is no substitute and the options don't allow one.
bool ug_instance::fits(ug_part& found) const {
  const std::string& id = found.header().stored_name;
  return id.empty() || !part_id_ || id == part_id_ || found.is_substitute() ||
         part().owner().options().allow_substitution;
}

const ug_wchar* ug_instance::GetPartFileName() {
  return guarded(static_cast<const ug_wchar*>(nullptr), [&] {
    // Under the lock because wide_name_at can add to its map.
    const std::lock_guard lock(part().loading_lock());
    const ug_reference_entity* file = find_file();
    return file ? part().data<part_components>().wide_name_at(file->get_location()) : nullptr;
  });
}

UG_PART* ug_instance::GetPart() { return component_ ? component_->GetPart() : nullptr; }
UG_PART* ug_instance::GetParentPart() { return &part(); }
UG_COMPONENT* ug_instance::GetComponent() { return component_; }
KELMUG_ERROR ug_instance::GetLoadStatus() { return component_ ? component_->GetLoadStatus() : KELMUG_PART_NOT_LOADED; }

UG_REFERENCE_SET* ug_instance::GetReferenceSet() {
  return guarded(static_cast<UG_REFERENCE_SET*>(nullptr), [&]() -> UG_REFERENCE_SET* {
    // A part that isn't null proves that component_ is set, so the use below needs no check of its
    // own.
    if (!GetPart()) return nullptr;
    const std::lock_guard lock(part().loading_lock());
    return &component_->find_part()->data<part_reference_sets>().find(reference_set_);
  });
}

}  // namespace kelmug
