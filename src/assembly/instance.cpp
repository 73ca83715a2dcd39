#include "assembly/instance.h"

#include <string_view>

#include "assembly/component.h"
#include "assembly/lettered_fields.h"
#include "assembly/part_components.h"
#include "assembly/part_reference_sets.h"
#include "objects/guard.h"
#include "objects/reference_entity.h"
#include "part/load_options.h"
#include "part/part.h"

namespace kelmug {
namespace {

// Behind the placement: k links of which one leads to the part file and one to what a family gave to the part, n name of
// the file, v id of the part, t reference set, m a mark.

constexpr lettered_layout instance_layouts[] = {
    {86, ".k..nvtks..4.1m"}, {81, ".k..nvtks..4.21m"}, {79, "..nvtksk.4...21m"}, {74, "k...nvtks..4.21m"}};

constexpr lettered_layout older_instance_layouts[] = {{nx75, ".k..nvtks..4.1m"},
                                                      {nx3, ".k..nvtks..4.21m"},
                                                      {nx2, "k....nvtss..4.21m"},
                                                      {v18, "k....nvtss..4..21m"},
                                                      {v16, "k....nvts..4..21m"},
                                                      {v15, "k....nvts..421m"},
                                                      {0, "k....nvt"}};

const char* instance_layout(const record_cursor& in) {
  for (const ug_class_descriptor* stored = &in.stored_class(); stored; stored = stored->parent()) {
    const char* known =
        stored->name() == "UGS::OCC_instance" ? find_layout(instance_layouts, stored->version()) : nullptr;
    if (known) return known;
  }
  return find_layout(older_instance_layouts, in.version());
}

}  // namespace

void ug_instance::read_record(record_cursor& in) {
  in.head(*this);
  transform_ = ug_matrix4X4(read_placement(in));
  read_lettered(in, instance_layout(in), [&](char field) {
    switch (field) {
      case 'k': take_link(in.link()); break;
      case 'n': {
        constexpr std::string_view none = " inherited";  // the file is known by its link
        const char* name = in.typed_text();
        if (name && name != none) set_name(name);
        break;
      }
      case 'v': part_id_ = in.typed_text(); break;
      case 't': reference_set_ = in.typed_text(); break;
      case 'm': is_marked_ = in.u8() != 0; break;
    }
  });
}

void ug_instance::take_link(std::int32_t link) {
  const ug_class_descriptor* stored = segment().class_of(link);
  if (as<ug_reference_entity>(segment().object_at(link))) file_ = link;
  if (stored && stored->name().text.ends_with("PART_family_inst_intent")) family_ = link;
}

void ug_instance::set_component(ug_component& component) {
  component_ = &component;
  display_like(component);
}

const ug_reference_entity* ug_instance::find_file() const {
  return as<ug_reference_entity>(segment().object_at(file_));
}

bool ug_instance::fits(ug_part& found) const {
  const std::string& id = found.header().stored_name;
  return id.empty() || !part_id_ || id == part_id_ || found.is_substitute() ||
         part().owner().options().allow_substitution;
}

const ug_wchar* ug_instance::GetPartFileName() {
  return guarded(static_cast<const ug_wchar*>(nullptr), [&] {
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
    if (!GetPart()) return nullptr;
    const std::lock_guard lock(part().loading_lock());
    return &component_->find_part()->data<part_reference_sets>().find(reference_set_);
  });
}

}  // namespace kelmug
