#include "geometry/part_facets.h"

#include <algorithm>

#include "geometry/faceted_model.h"
#include "objects/reference_entity.h"
#include "part/load_plan.h"
#include "part/part.h"
#include "part/root_object.h"

namespace kelmug {

ug_entity* part_facets::find_model(const ug_entity& owner) {
  part_.load_category(object_category::facets);
  const auto found = models_.find(&owner);
  return found == models_.end() ? nullptr : found->second;
}

/// The facets of each mesh stand in a store of their own, whose only references lead to that mesh. All these stores look
/// alike, down to the ids of their objects.
part_facets::facet_stores part_facets::open_stores() const {
  facet_stores stores;
  for (const auto& store : part_.facet_segments()) {
    try {
      store->read_objects();
      read_root(*store);
    } catch (const read_error& error) {
      if (stores.damage == KELMUG_OK) stores.damage = error.code();
      continue;  // the other meshes can do without
    }
    constexpr std::int32_t most_references = 1000;  // a million meshes that share their facets would never end
    const std::int32_t first = store->class_object_count();
    for (std::int32_t i = first; i < std::min(store->object_count(), first + most_references); ++i) {
      if (const auto* reference = as<ug_reference_entity>(store->object_at(i))) {
        stores.by_model.emplace(reference->get_target_id(), store.get());
      }
    }
  }
  return stores;
}

ug_facet_topologydata* part_facets::find_facets(std::uint32_t model_id, std::uint32_t facets_id) {
  const std::lock_guard lock(part_.loading_lock());
  const facet_stores* stores = stores_.get(part_.loading_lock(), [this] { return open_stores(); });
  if (!stores || !stores->by_model.contains(model_id)) return nullptr;
  return as<ug_facet_topologydata>(stores->by_model.at(model_id)->object_by_id(facets_id));
}

void part_facets::check_stores() {
  const facet_stores* stores = stores_.get(part_.loading_lock(), [this] { return open_stores(); });
  if (stores && stores->damage != KELMUG_OK) throw read_error(stores->damage, "a damaged store of facets");
}

void check_facets(std::vector<UG_ENTITY*>& models, std::uint32_t) {
  if (!models.empty()) static_cast<ug_faceted_model*>(models.front())->part().data<part_facets>().check_stores();
}

}  // namespace kelmug
