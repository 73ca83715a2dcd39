/*
 * Keeps the partitions with a part's kernel data, and the bodies known by their ids. The
 * constructor makes the partitions from the part's directory; bodies are registered afterwards,
 * and link_bodies() has to wait for them, since linking asks which bodies exist. The header text
 * and the order of the bodies are worked out when first asked for, and arrange_bodies() applies
 * that order to a list for hosts.
 */
#include "geometry/part_bodies.h"

#include <algorithm>
#include <string_view>
#include <unordered_set>

#include "geometry/solid.h"
#include "geometry/topology.h"
#include "objects/layers.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Bodies, faces and edges stand in one chain.
bool is_in_chain(ug_entity* object) { return as<ug_solid>(object) || as<ug_topology>(object); }

/// The links of the chain are read once more, because few hosts ask for its order and it has very many members.
std::int32_t next_in_chain(ug_entity& object) try {
  record_cursor in(object.stored_class());
  in.open(object);
  // The link to the next member stands behind two 16-bit values.
  in.skip_u16s(2);
  return in.link();
} catch (const read_error&) {
  return -1;
}

std::vector<ug_entity*> follow_chain(ug_om_segment& main, const stored_object& part) {
  ug_entity* first = nullptr;
  for (const std::int32_t link : part.links("chains")) {
    // When several chains begin with a body, face or edge, the last of them counts.
    if (ug_entity* object = main.object_at(link); is_in_chain(object)) first = object;
  }
  std::vector<ug_entity*> bodies;
  ug_entity* object = first;
  // A damaged chain can run in circles that don't lead back to its beginning.
  for (std::int32_t most = main.object_count(); most > 0 && is_in_chain(object); --most) {
    if (as<ug_solid>(object)) bodies.push_back(object);
    object = main.object_at(next_in_chain(*object));
    if (object == first) break;
  }
  return bodies;
}

}  // namespace

part_bodies::part_bodies(ug_part& part) : part_(part) {
  for (const area& place : part.directory().areas) {
    // Goes by the order of the kinds: a new one behind facets would be taken for kernel data
    // unless it is excluded here.
    const bool is_kernel_data =
        place.kind > area::facets && place.kind != area::also_unused && place.kind != area::extra_store;
    if (is_kernel_data) partitions_.push_back(std::make_unique<ug_ps_partition>(part, *this, place));
  }
  // find_partition() searches by halves and needs this order. Of several with the same id, it
  // gives the one that the directory names first.
  std::ranges::stable_sort(partitions_, {}, &ug_ps_partition::get_id);
}

part_bodies::~part_bodies() = default;

ug_ps_partition* part_bodies::find_partition(std::int32_t id) const {
  if (id == 0) return nullptr;  // what bodies without kernel data store
  const auto found = std::ranges::lower_bound(partitions_, id, {}, &ug_ps_partition::get_id);
  return found != partitions_.end() && (*found)->get_id() == id ? found->get() : nullptr;
}

ug_solid* part_bodies::find_solid(std::int32_t partition_id) const {
  const auto found = solids_.find(partition_id);
  return found == solids_.end() ? nullptr : found->second;
}

void part_bodies::link_solids_to_partitions() const {
  // Every registered id must have a partition, as the result is used unchecked.
  for (const auto& [id, solid] : solids_) find_partition(id)->read_body_map();
}

const std::string& part_bodies::header_text() {
  constexpr std::string_view mark = "**ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";
  const std::string* text = header_text_.get(part_.loading_lock(), [&] {
    for (const auto& partition : partitions_) {
      const std::string stored = partition->read_header_text();
      // Drops what follows the last line break. Without any, rfind gives npos, npos + 1 wraps to
      // 0, and the text is empty.
      if (stored.starts_with(mark)) return stored.substr(0, stored.rfind('\n') + 1);
    }
    return std::string();
  });
  if (!text) throw read_error(KELMUG_PARASOLID_FAILED, "the header of transmit files can't be read");
  return *text;
}

const std::vector<ug_entity*>* part_bodies::in_order() {
  return in_order_.get(part_.loading_lock(), [&] {
    ug_om_segment& main = *part_.get_segment(main_store);
    const ug_class_descriptor* stored = main.find_class_by_names("UGS::RM_part", "RM_part");
    const bool has_record = stored && stored->instance_count() > 0;
    // Without a record the order is empty rather than null, and arrange_bodies() then changes
    // nothing.
    return has_record ? follow_chain(main, stored_object(main, stored->first_index())) : std::vector<ug_entity*>();
  });
}

void link_bodies(ug_om_segment& main) { main.part().data<part_bodies>().link_solids_to_partitions(); }

void arrange_bodies(std::vector<UG_ENTITY*>& bodies, std::uint32_t flag) {
  if (flag != 0 || bodies.empty()) return;
  // The list may hold bodies only, because its first member is cast without a check.
  const auto* in_order = static_cast<ug_solid*>(bodies.front())->part().data<part_bodies>().in_order();
  if (!in_order) return;
  std::unordered_set<UG_ENTITY*> left(bodies.begin(), bodies.end());
  std::vector<UG_ENTITY*> arranged;
  for (ug_entity* body : *in_order) {
    // Takes each body once, and passes over those in the chain that weren't asked for.
    if (left.erase(body)) arranged.push_back(body);
  }
  // All or nothing: for A, B and C, a chain of C, A, B gives that order, but a chain of C, A
  // misses B and leaves the list as it was.
  if (left.empty()) bodies = std::move(arranged);
}

}  // namespace kelmug
