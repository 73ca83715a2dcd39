/*
 * Reads the component sets of an assembly and finds the components that they name. The record
 * leaves only persistent ids, which serve two ways: membership tests compare them directly, and
 * hosts get a list of components that is looked up on first use. The membership test also decides
 * which components are loaded when the options ask for the last loaded set.
 */
#include "assembly/cset.h"

#include <algorithm>
#include <string_view>

#include "assembly/component.h"
#include "assembly/part_components.h"
#include "format/text.h"
#include "objects/hand_out.h"
#include "objects/reference_entity.h"
#include "part/load_options.h"
#include "part/part.h"

namespace kelmug {
namespace {

constexpr std::string_view all_components = "AllComponents";
constexpr std::string_view current_components = "CurrentComponents";

/// The components that were loaded when a part was saved, if it tells.
class last_components final : public part_data {
 public:
  explicit last_components(ug_part& part) {
    ug_om_segment& main = *part.get_segment(main_store);
    main.read_objects();
    // Has to come before the sets are read, as their records take member ids from reference
    // entities.
    main.read_reference_entities();
    const ug_class_descriptor* stored = main.find_class_by_names("UGS::CSET", "CSET");
    if (!stored || !stored->is_read()) return;
    for (std::int32_t i = 0; i < stored->instance_count(); ++i) {
      auto* set = as<ug_cset>(stored->instance(i));
      main.read_on_demand(*set);
      // There is no break, so the last set of that name wins.
      if (set->GetName() && same_name(set->GetName(), current_components)) found = set;
    }
  }

  const ug_cset* found = nullptr;
};

}  // namespace

bool is_wanted(ug_component& component) {
  ug_component& stored = component.record();
  if (stored.part().owner().options().components != UG_LOAD_LAST_COMPONENT_SET) return true;
  const ug_cset* last = stored.part().data<last_components>().found;
  // Without a stored set of that name, no component is wanted under this option.
  return last && last->contains(stored);
}

void ug_cset::read_record(record_cursor& in) {
  in.head(*this);
  // The order matters: the record has the single members first and the subtrees after them. ids_
  // gets both, in stored order.
  for (std::unordered_set<std::uint32_t>* known : {&members_, &subtrees_}) {
    for (std::int32_t left = in.list_count(1); left > 0; --left) {
      const auto* component = as<ug_reference_entity>(in.linked_object());
      if (!component) continue;
      ids_.push_back(component->get_target_id());
      known->insert(component->get_target_id());
    }
  }
  in.skip_object();
}

bool ug_cset::contains(ug_component& component) const {
  if (members_.contains(component.GetPersistentId())) return true;
  // Starts at the component itself, so the root of a subtree is in it too. For C below B below A,
  // the ids of C, B and A are tried in turn.
  for (ug_component* above = &component; above; above = above->parent()) {
    if (subtrees_.contains(above->GetPersistentId())) return true;
  }
  return false;
}

std::vector<UG_ENTITY*> ug_cset::find_components() {
  const std::string_view name = GetName() ? GetName() : "";
  ug_component* const top = part().data<part_components>().top();
  if (top && same_name(name, all_components)) return {top};
  std::vector<UG_ENTITY*> found;
  const bool is_last = same_name(name, current_components);
  // Can be true only for the current components, and one member that isn't loaded clears it.
  bool is_whole = is_last;
  for (const std::uint32_t id : ids_) {
    auto* component = as<ug_component>(part().get_segment(assembly_store)->object_by_id(id));
    if (!component) continue;
    if (is_last && component->status() == KELMUG_PART_NOT_LOADED) {
      is_whole = false;
    } else {
      found.push_back(component);
    }
  }
  const bool has_top = std::ranges::find(found, top) != found.end();
  // If the top, A and B are members and all loaded, the result is the top alone. With B not loaded
  // it is the top and A.
  if (is_whole && part().IsRootPart() && has_top) return {top};
  return found;
}

const std::vector<UG_ENTITY*>& ug_cset::components() {
  // Gives the returned reference something that outlives the call when the lookup fails.
  static const std::vector<UG_ENTITY*> none;
  const auto* found = components_.try_get(part().loading_lock(), [&] { return find_components(); });
  return found ? *found : none;
}

std::int64_t ug_cset::GetNumComponents() { return std::ssize(components()); }

KELMUG_ERROR ug_cset::GetComponent(std::int32_t index, UG_ENTITY*& component) {
  component = value_at(components(), index);
  // The list holds no null, so null means a bad index or a list that couldn't be made.
  return component ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
}

}  // namespace kelmug
