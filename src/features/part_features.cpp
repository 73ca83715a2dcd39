/*
 * Gathers the features of a part from their store and answers what they tell of its bodies, edges,
 * datums and points. The constructor settles the status and the list of features. The answers rest
 * on tables that are worked out on first demand under the loading lock and then kept: makers()
 * asks the features what they made, references_to_bodies() reads the numbers by which they know
 * bodies, and read_transforms() follows mirror images to their origins. Lists and matrices are
 * handed out by address from these containers, so their entries must stay in place.
 */
#include "features/part_features.h"

#include <algorithm>
#include <set>
#include <unordered_set>

#include "features/links.h"
#include "geometry/edge.h"
#include "geometry/part_bodies.h"
#include "geometry/solid.h"
#include "objects/find_or_make.h"
#include "part/part.h"

namespace kelmug {
namespace {

const ug_class_descriptor* find_records(const ug_om_segment* features) {
  return features ? features->find_class_by_names("UGS::FEATURE_RECORD", "FEATURE_RECORD") : nullptr;
}

/// Those of the records that were read, in file order.
std::vector<ug_feat_base*> collect(const ug_class_descriptor* records) {
  std::vector<ug_feat_base*> features;
  for (std::int32_t i = 0; records && i < records->instance_count(); ++i) {
    // Instances that are no feature record, or whose record has no feature, are passed over.
    const auto* record = as<ug_feature_record>(records->instance(i));
    if (record && record->feature()) features.push_back(record->feature());
  }
  return features;
}

/// Follows chains of objects to their ends, each object once; a damaged chain can run in circles.
class chain_ends {
 public:
  explicit chain_ends(const std::map<std::int32_t, std::int32_t>& next) : next_(next) {}

  // Returns the link itself when nothing follows it. With 5 leading to 3 and 3 to 1, find(5)
  // passes 5 and 3 and notes 1 as the end of both, so a later find(3) gets its answer from the
  // first entry it meets.
  std::int32_t find(std::int32_t link) {
    std::vector<std::int32_t> passed;
    for (auto found = next_.find(link); found != next_.end(); found = next_.find(link)) {
      // A link is entered as its own end before it is followed. A chain that runs in a circle, as
      // 5 to 3 to 5, comes back to that entry and stops at 5; without it the loop would not end.
      const auto [known, is_new] = ends_.try_emplace(link, link);
      if (!is_new) {
        link = known->second;
        break;
      }
      passed.push_back(link);
      link = found->second;
    }
    for (const std::int32_t each : passed) ends_[each] = link;
    return link;
  }

 private:
  const std::map<std::int32_t, std::int32_t>& next_;
  std::map<std::int32_t, std::int32_t> ends_;
};

}  // namespace

void maker_list::add(const ug_entity* object, ug_feat_base& feature) {
  if (!object) return;
  std::vector<ug_feat_base*>& makers = first_[object];
  // Features speak one after the other, so one that is in the list already stands at its end.
  if (makers.empty() || makers.back() != &feature) makers.push_back(&feature);
}

void maker_list::add_behind(const ug_entity* object, ug_feat_base& feature) {
  if (object) behind_[object].push_back(&feature);
}

const ug_feat_base* maker_list::find_origin(const ug_entity& object) const {
  const auto known = origins_.find(&object);
  return known != origins_.end() ? known->second : nullptr;
}

bool maker_list::has_mark(const ug_entity& object, mark wanted) const {
  const auto known = marks_.find(&object);
  return known != marks_.end() && (known->second & wanted) != 0;
}

std::vector<ug_feat_base*> maker_list::find(const ug_entity& object) const {
  std::vector<ug_feat_base*> found;
  std::unordered_set<const ug_feat_base*> known_features;
  // The wrappers keep the two maps from being copied for the loop. A feature that is in both is
  // told once, at its place among the first.
  for (const list& makers : {std::cref(first_), std::cref(behind_)}) {
    const auto known = makers.find(&object);
    if (known == makers.end()) continue;
    for (ug_feat_base* feature : known->second) {
      if (known_features.insert(feature).second) found.push_back(feature);
    }
  }
  return found;
}

part_features::part_features(ug_part& part) : part_(part) {
  status_ = part.can_read_features() ? KELMUG_OK : KELMUG_VERSION_TOO_LOW;
  if (status_ == KELMUG_OK) {
    // The category has to be loaded before the store is fetched, as a load of the part leaves it
    // closed.
    part.load_category(object_category::features);
    const ug_om_segment* store = part.get_segment(feature_store);
    if (!store || !store->has_objects()) status_ = KELMUG_READ_FAILED;
  }
  // With a bad status this stays empty, and all_ is still made from it, so all() has a list to
  // return in any case.
  const std::vector<ug_feat_base*> features =
      status_ == KELMUG_OK ? collect(find_records(part.get_segment(feature_store))) : std::vector<ug_feat_base*>();
  for (ug_feat_base* feature : features) feature->link();
  all_ = std::make_unique<ug_features>(part, features, true);
}

part_features::~part_features() = default;

const maker_list& part_features::makers() {
  return makers_.need(part_.loading_lock(), [&] {
    maker_list makers;
    // Each feature finishes before the next one speaks. maker_list::add relies on this, as it
    // looks only at the last entry to avoid repetitions.
    for (ug_feat_base* feature : all_->features()) feature->tell_makers(makers);
    return makers;
  });
}

making_feature part_features::find_maker(const ug_entity& object) {
  const std::lock_guard lock(part_.loading_lock());
  making_feature found;
  if (const ug_feat_base* feature = makers().find_origin(object)) {
    found.name = feature->record().GetName();
    found.id = feature->get_timestamp();
  }
  found.is_datum_csys = makers().has_mark(object, maker_list::csys_member);
  found.is_weld = makers().has_mark(object, maker_list::weld_point);
  return found;
}

bool part_features::is_cut_by_assembly(const ug_entity& body) {
  const std::lock_guard lock(part_.loading_lock());
  return makers().has_mark(body, maker_list::cut_by_assembly);
}

// Would replace a list that is already there, and so destroy one that may have been handed out.
// Callers must look into made_by_ first.
ug_features& part_features::keep(const ug_entity& object, const std::vector<ug_feat_base*>& features) {
  return *(made_by_[&object] = std::make_unique<ug_features>(part_, features, false));
}

ug_features* part_features::features_of(const ug_entity& object) {
  const std::lock_guard lock(part_.loading_lock());
  if (const auto known = made_by_.find(&object); known != made_by_.end()) return known->second.get();
  const std::vector<ug_feat_base*> found = makers().find(object);
  return found.empty() ? nullptr : &keep(object, found);
}

ug_features& part_features::features_of_body(const ug_solid& body) {
  // features_of takes the same lock again, so the loading lock must be one that a thread can take
  // repeatedly.
  const std::lock_guard lock(part_.loading_lock());
  ug_features* const known = features_of(body);
  return known ? *known : keep(body, {});
}

ug_features& part_features::features_named_by(const ug_solid& body) {
  const std::lock_guard lock(part_.loading_lock());
  // A body without a reference has the set -1, and all such bodies share one empty list under that
  // key.
  const std::int32_t set = references_to_bodies().find(body).features;
  return *find_or_make(named_by_, set, [&] {
    std::vector<std::int32_t> ids;
    if (set >= 0) ids = stored_object(*part_.get_segment(feature_store), set).links("set_members");
    // The set sorts the ids and drops repetitions: 9, 4, 9 becomes 4, 9.
    const std::set<std::int32_t> in_file_order(ids.begin(), ids.end());
    std::vector<ug_feat_base*> features;
    for (const std::int32_t id : in_file_order) {
      if (ug_feat_base* feature = all_->find(static_cast<std::uint32_t>(id))) features.push_back(feature);
    }
    return std::make_unique<ug_features>(part_, features, false);
  });
}

void part_features::tell_divisions() {
  const std::lock_guard lock(part_.loading_lock());
  // Later calls return here, so no edge is told to its body a second time.
  if (has_told_divisions_) return;
  for (const auto& [link, is_certain] : history().divisions()) {
    const auto* edge = as<ug_edge>(part_.get_segment(main_store)->object_at(link));
    if (ug_solid* body = edge ? edge->get_body() : nullptr) body->add_referenced_edge(*edge, is_certain);
  }
  has_told_divisions_ = true;
}

const std::vector<std::unique_ptr<ug_pointset>>& part_features::point_sets() {
  return point_sets_.need(part_.loading_lock(), [&] { return make_point_sets(); });
}

std::vector<std::unique_ptr<ug_pointset>> part_features::make_point_sets() const {
  std::vector<std::unique_ptr<ug_pointset>> sets;
  for (ug_feat_base* feature : all_->features()) {
    auto* known = dynamic_cast<gives<UG_POINT_SET_PARAMETERS>*>(feature);
    // One whose parameters nobody can read has no points to tell.
    if (!known || !feature->record().fields().object("parameters").has("outputs")) continue;
    const UG_POINT_SET_PARAMETERS& made = known->parameters();
    std::vector<UG_ENTITY*> points, inputs;
    for (UG_ENTITY* point : *made.points) points.push_back(point);
    for (UG_ENTITY* input : *made.inputs) inputs.push_back(input);
    sets.push_back(std::make_unique<ug_pointset>(std::move(points), std::move(inputs)));
  }
  return sets;
}

// Bodies are known to features by a number: that of their partition, or one that a reference gives them.

part_features::body_reference part_features::body_references::find(const ug_solid& body) const {
  const auto known = references.find(&body);
  return known != references.end() ? known->second : body_reference();
}

part_features::body_references part_features::read_body_references() const {
  body_references references;
  ug_om_segment& store = *part_.get_segment(feature_store);
  const ug_class_descriptor* stored = store.find_class_by_names("UGS::BREF", "BREF");
  for (std::int32_t link = stored ? stored->first_index() : 0; stored && link < stored->end_index(); ++link) {
    const stored_object reference(store, link);
    const std::int32_t tag = reference.integer("body");
    // The number is first looked up among the partitions, and the stored link serves when no body
    // is found there. A reference that leads to no body is dropped.
    ug_solid* body = part_.data<part_bodies>().find_solid(tag);
    if (!body) body = as<ug_solid>(model_object_at(store, reference.link("target")));
    if (!body) continue;
    // Of several bodies with one number the first stays, as emplace doesn't overwrite; of several
    // references to one body the last stays.
    references.bodies.emplace(tag, body);
    references.references[body] = {tag, reference.number("value"), reference.link("features")};
  }
  return references;
}

const part_features::body_references& part_features::references_to_bodies() {
  return body_references_.need(part_.loading_lock(), [&] { return read_body_references(); });
}

double part_features::value_of(const ug_solid& body) {
  const std::lock_guard lock(part_.loading_lock());
  return references_to_bodies().find(body).value;
}

ug_ps_partition* part_features::partition_of_tool(const ug_solid& body) {
  const std::lock_guard lock(part_.loading_lock());
  // Other bodies can have a number too, so the mark is asked first.
  if (!makers().has_mark(body, maker_list::boolean_tool)) return nullptr;
  return part_.data<part_bodies>().find_partition(references_to_bodies().find(body).number);
}

ug_solid* part_features::find_body(std::int32_t tag) {
  if (tag == 0) return nullptr;
  // Comes before the references because it does not need them: they are read from the store only
  // when this finds nothing.
  if (ug_solid* known = part_.data<part_bodies>().find_solid(tag)) return known;
  const auto& bodies = references_to_bodies().bodies;
  const auto known = bodies.find(tag);
  return known != bodies.end() ? known->second : nullptr;
}

std::map<std::int32_t, ug_matrix4X4> part_features::read_transforms() const {
  ug_om_segment& store = *part_.get_segment(feature_store);
  std::map<std::int32_t, ug_matrix4X4> transforms;
  for (const ug_feat_base* feature : all_->features()) {
    const std::vector<double> values = read_matrix(store, feature->record().fields().link("transform"));
    std::array<double, 16> matrix;
    // Anything but sixteen numbers, such as the empty result for a link that leads to none, gives
    // the feature no transform of its own.
    if (values.size() != matrix.size()) continue;
    std::ranges::copy(values, matrix.begin());
    transforms.emplace(feature->get_id(), matrix);
  }
  // Mirror images were moved with their origins.
  std::map<std::int32_t, std::int32_t> origins;
  const ug_class_descriptor* maps = store.find_class_by_names("UGS::OM_object_map", "OM_object_map");
  // Goes backwards because emplace keeps the first entry: when two maps name an origin for the
  // same image, the later map in the store wins.
  for (std::int32_t i = maps ? maps->end_index() - 1 : -1; maps && i >= maps->first_index(); --i) {
    for (const auto& [image, origin] : read_object_map(store, i)) origins.emplace(image, origin);
  }
  chain_ends ends(origins);
  for (const auto& [id, origin] : origins) {
    if (!all_->find(static_cast<std::uint32_t>(id))) continue;
    // With 7 an image of 5 and 5 one of 2, feature 7 takes the matrix of 2, in place of any of its
    // own. If 2 has none, feature 7 keeps what it had.
    const auto known = transforms.find(ends.find(origin));
    if (known != transforms.end()) transforms.insert_or_assign(id, known->second);
  }
  return transforms;
}

UG_MATRIX4X4* part_features::transform_of(const ug_feat_base& feature) {
  auto& transforms = transforms_.need(part_.loading_lock(), [&] { return read_transforms(); });
  const auto found = transforms.find(feature.get_id());
  // The address leads into the kept std::map, which does not move its elements, so it holds as
  // long as this object lives.
  return found != transforms.end() ? &found->second : nullptr;
}

UG_ITERATOR* part_features::edges_beside(const ug_face& face) {
  const std::lock_guard lock(part_.loading_lock());
  return &find_or_make(edges_, &face, [&] { return history().edges_beside(face); });
}

topology_history& part_features::history() {
  return history_.need(part_.loading_lock(), [this] { return topology_history(part_); });
}

}  // namespace kelmug
