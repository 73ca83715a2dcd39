// Members of part families: where their family is, and what it gave to them.
#include <algorithm>
#include <span>
#include <vector>

#include "assembly/component.h"
#include "assembly/instance.h"
#include "expressions/family_attribute.h"
#include "expressions/part_family.h"
#include "format/external_references.h"
#include "objects/guard.h"
#include "objects/host_memory.h"
#include "objects/layers.h"
#include "objects/reference_entity.h"
#include "objects/segment.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// The part with the family, among those to which a member refers. Both have the id of the part that was copied. Most
/// members place nothing, and so have no components.
ug_part* find_family_template(ug_part& member) {
  int left = 10'000;  // each gets a part, also where there is no file. Real members refer to a few.
  for (const external_file& file : member.get_segment(assembly_store)->read_external_files()) {
    if (file.name.empty()) continue;
    if (--left < 0) break;
    ug_part& part = member.owner().component_part(member, file);
    if (part.header().stored_name == member.header().stored_name && part.IsFamilyTemplate()) return &part;
  }
  return nullptr;
}

/// Looked for once, as each instance of the member asks.
class family_of_member final : public part_data {
 public:
  explicit family_of_member(ug_part& member)
      : found_(guarded(static_cast<ug_part*>(nullptr), [&] { return find_family_template(member); })) {}

  static ug_part* find(ug_part& member) {
    return member.IsFamilyInstance() ? member.data<family_of_member>().found_ : nullptr;
  }

 private:
  ug_part* const found_;
};

/// The object of the template to which a link of an assembly store leads; or null.
template <class Object>
Object* find_in(ug_part& family, const ug_om_segment& assembly, std::int32_t link) {
  const auto* reference = as<ug_reference_entity>(assembly.object_at(link));
  return reference ? for_host(as<Object>(family.get_segment(main_store)->object_by_id(reference->get_target_id())))
                   : nullptr;
}

}  // namespace

const ug_wchar* ug_part::GetFamilyTemplatePath() {
  return guarded(static_cast<const ug_wchar*>(nullptr), [&] {
    const std::lock_guard lock(loading_lock());
    ug_part* found = family_of_member::find(*this);
    return found ? found->GetFilePath() : nullptr;
  });
}

void ug_instance::GetFamilyInstanceData(UG_FAMILY_INSTANCE_DATA& data) {
  data = {};
  guarded(0, [&] {
    if (!GetPart()) return 0;
    const std::lock_guard lock(file().loading_lock());
    ug_part& member = *component_->find_part();
    ug_part* family = family_of_member::find(member);
    const stored_object given(segment(), family_);
    if (!family || !given || family->load() != KELMUG_OK) return 0;

    std::vector<const char*> values;
    std::vector<UG_FAMILY_ATTRIBUTE> attributes;
    text_count copied;
    for (const stored_fields& value : given.objects("values")) {
      values.push_back(value.text("text"));
      auto* attribute = find_in<ug_family_attribute>(*family, segment(), value.link("attribute"));
      attributes.push_back(attribute ? attribute->describe(member) : UG_FAMILY_ATTRIBUTE());
      if (copied.add({attributes.back().name, attributes.back().value})) continue;
      file().note_failure();
      break;
    }
    data.family = find_in<ug_part_family>(*family, segment(), given.link("family"));
    data.values = segment().keep(values);
    data.attributes = host_records(attributes, data.count);
    return 0;
  });
}

}  // namespace kelmug
