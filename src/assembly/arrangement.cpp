/*
 * Finds out whether a component's place comes from the active arrangement of its part. The
 * constructor follows links in the assembly store from the manager to the active arrangement and
 * gathers the places of its changes, among which a component's override is then looked up. Without
 * a manager or an active arrangement the set stays empty, and the answer is false.
 */
#include "assembly/arrangement.h"

#include <cstdint>
#include <unordered_set>

#include "assembly/component.h"
#include "objects/layers.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// The changed places that belong to the active arrangement of a part.
class active_arrangement final : public part_data {
 public:
  explicit active_arrangement(ug_part& part) {
    ug_om_segment& store = *part.get_segment(assembly_store);
    const ug_class_descriptor* managers = store.find_class("UGS::CONFG_manager");
    if (!managers || managers->instance_count() == 0) return;
    const stored_object manager(store, managers->first_index());
    const stored_object any(store, manager.link("arrangement"));
    const stored_object active(store, any.link("active"));
    if (!any.is("CONFG_configuration") || !active.is("CONFG_configuration")) return;
    const stored_object changes(store, active.link("changes"));
    for (const std::int32_t link : changes.links("values")) {
      const stored_object change(store, link);
      // Changes in a state other than 0 don't count as places of the arrangement.
      if (change.is("CONFG_component_data") && change.integer("state") == 0) places_.insert(change.link("place"));
    }
  }

  bool has(std::int32_t place) const { return places_.contains(place); }

 private:
  std::unordered_set<std::int32_t> places_;  // object indexes
};

}  // namespace

bool is_placed_by_arrangement(ug_component& component) {
  const std::int32_t place = component.record().links().instance_override;
  // A negative index means no override and is answered without asking for the part's data.
  return place >= 0 && component.part().data<active_arrangement>().has(place);
}

}  // namespace kelmug
