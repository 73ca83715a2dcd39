/*
 * Collects the named reference sets of a part and decides which one a component shows. The
 * constructor fills one table by name from the classes that can hold sets. find weighs the stored
 * name against the load options and falls back on the whole part, so it has an answer for every
 * name. The static functions ask is_all_as_stored first and go to the part's data, which reads the
 * main store, only when that doesn't hold.
 */
#include "assembly/part_reference_sets.h"

#include "objects/guard.h"
#include "part/load_options.h"
#include "part/part.h"

namespace kelmug {
namespace {

bool means_all(std::string_view name) { return name == "None" || name == "Entire Part"; }

/// Then there is no need to open the model for its sets.
bool is_all_as_stored(const ug_part& part, std::string_view stored_name) {
  return means_all(stored_name) && part.owner().options().reference_sets.empty();
}

}  // namespace

part_reference_sets::part_reference_sets(ug_part& part) : part_(part) {
  ug_om_segment& main = *part.get_segment(main_store);
  main.read_reference_entities();
  entire_part_.attach(*main.class_at(0), -1, 0);
  entire_part_.set_entire_part();
  nothing_.attach(*main.class_at(0), -1, 0);
  nothing_.set_name("Empty");
  constexpr struct class_names {
    class_name name, short_name;
  } made_by_nx = {"UGS::ASSY_reference_design_lw", "ASSY_reference_design_lw"};
  constexpr class_names classes[] = {{"UGS::ES_base_reference_set", "ES_base_reference_set"},
                                     {"UGS::Assy::ReferenceSet", {}},
                                     {"UGS::ASSY_reference_design_model", "ASSY_reference_design_model"},
                                     made_by_nx,
                                     {"UGS::ASSY_reference_design", "ASSY_reference_design"}};
  const ug_class_descriptor* const light = main.find_class_by_names(made_by_nx.name, made_by_nx.short_name);
  for (const auto& known : classes) {
    const ug_class_descriptor* stored = main.find_class_by_names(known.name, known.short_name);
    for (std::int32_t i = 0; stored && i < stored->instance_count(); ++i) {
      auto* set = as<ug_reference_set>(stored->instance(i));
      if (!set) break;  // of a release that had another use for the class
      main.read_on_demand(*set);
      if (!set->GetName()) continue;
      // The first set of a name stays as_stored. With MODEL in both ASSY_reference_design_lw and
      // ASSY_reference_design, that is the former, while by_options moves on to the latter. Once
      // it has left the light class it doesn't move again, so the order of the classes matters.
      named_sets& alike = sets_.try_emplace(set->GetName(), named_sets{set, set}).first->second;
      if (stored != light && &alike.by_options->stored_class() == light) alike.by_options = set;
    }
  }
}

ug_reference_set* part_reference_sets::find_by_name(std::string_view name) const {
  const auto found = sets_.find(name);
  return found == sets_.end() ? nullptr : found->second.as_stored;
}

ug_reference_set& part_reference_sets::find(const char* stored_name) {
  const std::string_view stored = stored_name ? stored_name : "None";
  if (stored == "Empty") return nothing_;
  // Preferences count in their order, and one that matches nothing is passed over. With MODEL
  // stored and the preferences "As Saved" and "Entire Part", a part that has MODEL shows it, and
  // one without any sets shows the whole.
  for (const std::string& preferred : part_.owner().options().reference_sets) {
    const bool is_as_saved = preferred == "As Saved";
    const auto known = sets_.find(is_as_saved ? stored : std::string_view(preferred));
    if (known != sets_.end()) return *known->second.by_options;
    if (preferred == "Entire Part" || (is_as_saved && means_all(stored))) return entire_part_;
  }
  ug_reference_set* const set = find_by_name(stored);
  return set ? *set : entire_part_;
}

const char* part_reference_sets::name_of_shown(ug_part& part, const char* stored_name) {
  if (is_all_as_stored(part, stored_name)) return stored_name;
  ug_reference_set& set = part.data<part_reference_sets>().find(stored_name);
  // "None" and "Entire Part" both mean the whole, so the stored spelling is kept. Another name
  // that fell back on the whole is answered with that set's own name.
  const bool has_two_names = set.is_entire_part() && means_all(stored_name);
  return has_two_names ? stored_name : set.GetName();
}

const ug_reference_set* part_reference_sets::selection_of(ug_part& part, const char* stored_name) {
  if (is_all_as_stored(part, stored_name)) return nullptr;
  // A part whose model is damaged still has its components.
  return guarded(static_cast<const ug_reference_set*>(nullptr), [&] {
    const ug_reference_set& set = part.data<part_reference_sets>().find(stored_name);
    // Null stands for no restriction. The set for "Empty" comes back as a pointer, so callers must
    // not take null for nothing.
    return set.is_entire_part() ? nullptr : &set;
  });
}

}  // namespace kelmug
