/*
 * Follows links from stored records of annotations, dimensions and leaders to the model objects
 * they mean, and describes each as a UG_ASSOCIATED_OBJECT. A link can pass through a point or
 * curve (under), a reference to an object in a component (follow) or another annotation before it
 * ends at geometry. Results found here hold paths in memory kept by the segment; give_objects
 * makes the deep copies that a host may release. attach_leader finds the object of a leader from
 * its end point, while place_leader needs a leader that already has its object.
 */
#include "annotations/associations.h"

#include <algorithm>
#include <iterator>
#include <unordered_map>
#include <unordered_set>

#include "annotations/drawn_annotation.h"
#include "annotations/leader.h"
#include "assembly/component.h"
#include "assembly/referenced_object.h"
#include "expressions/scalar.h"
#include "features/feature.h"
#include "features/feature_record.h"
#include "format/release.h"
#include "geometry/curve.h"
#include "geometry/point.h"
#include "objects/each_object.h"
#include "objects/host_memory.h"
#include "objects/layers.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {
namespace {

// These types end a search. An object of another type can still lead to geometry if it is the
// record of a feature, whose faces then stand for it.
bool is_geometry(std::int32_t type) {
  constexpr std::int32_t types[] = {UG_TYPE_POINT, UG_TYPE_LINE, UG_TYPE_ARC,  UG_TYPE_CONIC,      UG_TYPE_BCURVE,
                                    UG_TYPE_FACE,  UG_TYPE_EDGE, UG_TYPE_BODY, UG_TYPE_DATUM_AXIS, UG_TYPE_DATUM_PLANE};
  return std::ranges::find(types, type) != std::end(types);
}

/// What a point or curve lies on or was taken from; or null.
ug_entity* under(ug_entity* object) {
  if (const auto* point = as<ug_point>(object)) return point->get_associated_object();
  if (const auto* curve = as<ug_curve>(object)) return curve->get_associated_object();
  return nullptr;
}

// An object in the part itself has no component and so no path. Otherwise the path is filled in
// host memory, which keep_path copies to the segment and releases.
UG_OBJECT_PATH* path_of(ug_om_segment& segment, ug_component* component) {
  if (!component) return nullptr;
  UG_OBJECT_PATH* const path = host_record(UG_OBJECT_PATH());
  component->GetOccurrencePath(*path);
  return keep_path(segment, path);
}

/// An object as hosts get it; `component` is the one that shows it, if it is in another part.
UG_ASSOCIATED_OBJECT associated(ug_om_segment& segment, ug_entity& object, ug_component* component = nullptr) {
  // The values start as -1 and stay so unless with_values replaces them.
  return {object.GetPersistentId(), {-1, -1, -1}, for_host(&object), path_of(segment, component)};
}

referenced_object follow(ug_om_segment& segment, ug_entity* object) {
  const auto* reference = as<ug_reference_entity>(object);
  // What isn't a reference stands for itself, without a component. The object found can be null,
  // so callers test it.
  return reference ? find_referenced_object(segment, *reference) : referenced_object{object};
}

/// Which annotation a leader belongs to, by object indexes. Only those of datums and their like can be found so.
class leader_owners final : public part_data {
 public:
  explicit leader_owners(ug_part& part) {
    ug_om_segment* segment = part.get_segment(main_store);
    // The index stays empty for a part without a main store or one older than nx6; find then gives
    // -1 for every leader.
    if (!segment || part.get_version_code() < nx6) return;
    each_object(*segment, "ANNOT_annotation", [&](std::int32_t link) {
      constexpr std::int32_t kinds[] = {UG_EDGE_CONDITION, UG_PMI_DATUM, UG_PMI_DATUM_TARGET, UG_PMI_CONTROL_FRAME,
                                        UG_PMI_EDGE_CONDITION};
      const auto* annotation = as<ug_annotation>(segment->object_at(link));
      if (!annotation || std::ranges::find(kinds, annotation->kind().code) == std::end(kinds)) return;
      // Turns the stored direction round: annotations name their leaders, but under_end starts
      // from a leader. If two annotations name the same leader, the later one in the walk is kept.
      for (const std::int32_t leader : leaders_of(*segment, stored_object(*segment, link))) owners_[leader] = link;
    });
  }
  std::int32_t find(std::int32_t leader) const {
    const auto known = owners_.find(leader);
    return known != owners_.end() ? known->second : -1;
  }

 private:
  std::unordered_map<std::int32_t, std::int32_t> owners_;
};

/// What lies under the point at the end of a line. For a leader that is its annotation.
ug_entity* under_end(const ug_point& end) {
  const std::optional<ug_point::on_object> place = end.get_on_object_parms();
  ug_om_segment& segment = end.segment();
  // A leader is replaced by its owner's index. Both an unknown owner and a point that lies on
  // nothing end as -1.
  const bool is_leader = place && segment.is(place->object, "LEADER");
  return segment.object_at(is_leader ? segment.part().data<leader_owners>().find(place->object)
                           : place   ? place->object
                                     : -1);
}

}  // namespace

ug_entity* target_of(ug_om_segment& segment, std::int32_t place) {
  return segment.object_at(stored_object(segment, place).link("target"));
}

std::vector<UG_ASSOCIATED_OBJECT> geometry_behind(ug_om_segment& segment, ug_entity* object) {
  // Three outcomes: geometry comes back alone with its component, the record of a feature gives
  // the feature's faces, and anything else gives an empty list.
  const referenced_object found = follow(segment, object);
  if (!found.object) return {};
  if (is_geometry(found.object->GetType())) return {associated(segment, *found.object, found.component)};
  std::vector<UG_ASSOCIATED_OBJECT> faces;
  const auto* record = as<ug_feature_record>(found.object);
  if (!record || !record->feature()) return faces;
  UG_ITERATOR& all = *record->feature()->list_faces();
  segment.count_copy(static_cast<std::size_t>(all.GetCount()) * sizeof(UG_ASSOCIATED_OBJECT));
  for (UG_ENTITY* face : all) {
    faces.push_back(associated(segment, *static_cast<ug_entity*>(face)));
  }
  return faces;
}

namespace {

/// Annotations can lead to each other, in circles too. Each is followed once.
struct followed_annotations {
  bool can_follow(const ug_entity* annotation) {
    // The order matters: an annotation refused for depth isn't marked as known, so a shorter way
    // can still reach it. The depth falls again on the way back, but known keeps growing over the
    // whole search.
    return depth < deepest && known.size() < most && known.insert(annotation).second;
  }

  static constexpr int deepest = 20;
  static constexpr std::size_t most = 1000;
  int depth = 0;
  std::unordered_set<const ug_entity*> known;
};

// The search starts from an association, so the annotation that owns it isn't known yet. If A
// leads to B and B back to A, then B and A are each entered once, and the second way to B is
// refused.
annotated_geometry find_geometry(ug_om_segment& segment, std::int32_t association, followed_annotations& followed) {
  associated_objects all, direct;
  const std::vector<std::int32_t> members = stored_object(segment, association).links("members");
  segment.count_copy(members.size() * sizeof(UG_ASSOCIATED_OBJECT));
  for (const std::int32_t member : members) {
    ug_entity* place = target_of(segment, member);
    if (!place) continue;
    if (place->GetType() != UG_TYPE_ANNOTATION) {
      // Faces that a feature made come once, anything else as often as it is named.
      ug_entity* const object = under(place);
      // What counts is the thing under the target, not the target itself; a target that is neither
      // point nor curve adds nothing.
      const std::vector<UG_ASSOCIATED_OBJECT> objects = geometry_behind(segment, object);
      // Followed a second time because the list from geometry_behind doesn't tell whether its
      // faces came from a feature.
      const bool is_feature = as<ug_feature_record>(follow(segment, object).object) != nullptr;
      for (associated_objects* to : {&all, &direct}) is_feature ? to->add_new(objects) : to->add(objects);
    } else if (followed.can_follow(place)) {
      const stored_object annotation(segment, place->get_object_index());
      ++followed.depth;
      const auto objects = find_geometry(segment, annotation.link("association"), followed).all;
      --followed.depth;
      // An annotation that leads to three faces adds three objects to all but one to direct. The
      // length 0 is needed for an empty list, as first(1) would reach past its end.
      direct.add(std::span(objects).first(objects.empty() ? 0 : 1));
      all.add(objects);
    }
  }
  return {all.take(), direct.take()};
}

/// The values that stand beside an object in the record that names it.
UG_ASSOCIATED_OBJECT with_values(UG_ASSOCIATED_OBJECT object, std::span<const std::int32_t> values) {
  // Changes the order and leaves out the third value: 7, 8, 9, 10 become 10, 7, 8. The caller must
  // pass at least four values.
  object.values[0] = values[3];
  object.values[1] = values[0];
  object.values[2] = values[1];
  return object;
}

}  // namespace

annotated_geometry find_geometry(ug_om_segment& segment, std::int32_t association) {
  // Each search from outside begins with its own depth and set, so earlier searches don't limit
  // it.
  followed_annotations followed;
  return find_geometry(segment, association, followed);
}

std::optional<UG_ASSOCIATED_OBJECT> find_annotated(ug_om_segment& segment, std::int32_t link,
                                                   std::span<const std::int32_t> values) {
  ug_entity* object = segment.object_at(link);
  if (!object || object->GetType() == UG_TYPE_ANNOTATION) return std::nullopt;
  // Remembered now because object may change in the next step, while the step after it must know
  // that the record named a line.
  const bool is_line = object->GetType() == UG_TYPE_LINE;
  if (is_line || as<ug_point>(object)) {
    // A point or line that lies on nothing stays the object itself.
    if (ug_entity* below = under(object)) object = below;
  }
  // A line can end at a point that lies on something.
  if (const auto* end = is_line ? as<ug_point>(object) : nullptr) object = under_end(*end);
  // The object may be null by now, if the end of a line lies on nothing that can be found.
  const referenced_object found = follow(segment, object);
  if (!found.object || found.object->GetType() == -1 || !found.object->is_valid_target()) return std::nullopt;
  // An object in a component counts as geometry or not at all; in the part itself other valid
  // targets are accepted too.
  if (found.component && !is_geometry(found.object->GetType())) return std::nullopt;
  return with_values(associated(segment, *found.object, found.component), values);
}

UG_ASSOCIATED_OBJECT find_measured(ug_om_segment& segment, std::int32_t link, std::span<const std::int32_t> values) {
  if (auto* annotation = as<ug_annotation>(segment.object_at(link))) {
    const drawn_annotation* drawn = annotation->content();
    // The first object of the annotation comes with the values it has there, not with those passed
    // in. An annotation that names none is treated below like any other object.
    if (drawn && !drawn->associated.empty()) return drawn->associated.front();
  }
  const referenced_object found = follow(segment, segment.object_at(link));
  if (!found.object || found.object->GetType() == -1 || !found.object->is_valid_target()) {
    // Even an object that can't be found gives an entry with its values, so a dimension has one
    // for each link asked about.
    return with_values({0xFFFFFFFF, {}, nullptr, nullptr}, values);
  }
  return with_values(associated(segment, *found.object, found.component), values);
}

namespace {

/// What a point lies on, and where there.
struct place_on_object {
  ug_point::on_object place;
  referenced_object on;
};

place_on_object place_of(const ug_point& point, ug_component* component = nullptr) {
  // A point that lies on nothing gets a default place, so callers test on.object before they use
  // the rest.
  const ug_point::on_object place = point.get_on_object_parms().value_or(ug_point::on_object());
  return {place, {point.segment().object_at(place.object), component}};
}

/// Goes from a helping point or curve to what it lies on. Objects elsewhere count only as geometry.
place_on_object follow_helper(ug_om_segment& segment, place_on_object place) {
  const auto* helper = as<ug_point>(place.on.object);
  // A helping point brings its own place on the object below. A curve changes the object but keeps
  // the place that was passed in.
  const place_on_object below = helper ? place_of(*helper) : place_on_object{place.place, {under(place.on.object)}};
  if (below.on.object) {
    const referenced_object found = follow(segment, below.on.object);
    // Elsewhere means that following a reference led to a different object. If that is no
    // geometry, the place stays as it was; if the reference leads nowhere, the reference itself is
    // used.
    const bool is_elsewhere = found.object && found.object != below.on.object;
    if (!is_elsewhere || is_geometry(found.object->GetType())) place = {below.place, found.object ? found : below.on};
  }
  const auto* point = as<ug_point>(place.on.object);
  if (!point || point->is_valid_target()) return place;
  // One more step, for a point that is no valid target in its turn. It stays in the same
  // component, and the point is kept if nothing lies under it.
  const place_on_object next = place_of(*point, place.on.component);
  return next.on.object ? next : place;
}

void set_place(const ug_om_segment& segment, const ug_point::on_object& place, UG_LEADER_DATA& leader) {
  const auto value_of = [&](std::int32_t link) {
    const auto* scalar = as<ug_scalar>(segment.object_at(link));
    // A parameter without a scalar counts as 0.
    return scalar ? scalar->get_value() : 0;
  };
  leader.place_kind = place.kind;
  leader.place[0] = value_of(place.second_object);
  leader.place[1] = value_of(place.third_object);
}

}  // namespace

void attach_leader(const ug_point& end, bool is_in_component, UG_LEADER_DATA& leader) {
  ug_om_segment& segment = end.segment();
  place_on_object place = place_of(end);
  // The leader is left untouched when its end lies on nothing.
  if (!place.on.object) return;
  if (is_in_component) {
    place = follow_helper(segment, place);
  } else if (const auto* helper = as<ug_point>(place.on.object); helper && !helper->is_valid_target()) {
    const place_on_object below = place_of(*helper);
    // Starts one step lower, at what the helper lies on. A helper that lies on nothing remains the
    // object.
    if (below.on.object) place = follow_helper(segment, below);
  } else if (const referenced_object found = follow(segment, place.on.object); found.object) {
    // Replaces the object alone; the parameters still come from the end point.
    place.on = found;
  }
  set_place(segment, place.place, leader);
  // Must come after set_place, which sets the kind from the stored place. For an end that still
  // rests on a point, that kind is not kept.
  if (as<ug_point>(place.on.object)) leader.place_kind = UG_PLACE_UNKNOWN;
  const UG_ASSOCIATED_OBJECT attached = associated(segment, *place.on.object, place.on.component);
  leader.objects = segment.keep_one(attached);
  leader.object_count = 1;
}

void place_leader(const ug_point* end, UG_LEADER_DATA& leader) {
  // There is no object to place the end on yet, and objects[0] below would not be valid.
  if (leader.object_count == 0) return;
  const UG_ASSOCIATED_OBJECT& object = leader.objects[0];
  const bool is_face = object.object->GetType() == UG_TYPE_FACE, is_edge = object.object->GetType() == UG_TYPE_EDGE;
  if (!is_face && !is_edge && !as<ug_curve>(static_cast<ug_entity*>(object.object))) return;
  // The end point is asked for faces and edges alone; other curves go by the value from the
  // record. A null end is allowed.
  const auto place = end && (is_face || is_edge) ? end->get_on_object_parms() : std::nullopt;
  if (place) {
    set_place(end->segment(), *place, leader);
  } else if (!is_face) {
    // The value is in hundredths, so 25 becomes 0.25. A face would need two parameters, so without
    // a place it keeps those it has.
    leader.place[0] = object.values[2] / 100.0;
  }
  // The kind follows the type of the object, except that a center found by set_place or set
  // earlier is kept.
  if (leader.place_kind != UG_PLACE_AT_CENTER) leader.place_kind = is_face ? UG_PLACE_ON_SURFACE : UG_PLACE_ON_CURVE;
}

void associated_objects::add_new(std::span<const UG_ASSOCIATED_OBJECT> objects) {
  // add() doesn't record ids, so those it appended are caught up on first. After add() of two
  // objects to a new list, with_ids_ is still 0, and both ids are entered here before anything is
  // compared. take() empties the list but not the ids, so a list isn't meant for use after it.
  for (; with_ids_ < all_.size(); ++with_ids_) ids_.insert(all_[with_ids_].persistent_id);
  for (const UG_ASSOCIATED_OBJECT& object : objects) {
    if (ids_.insert(object.persistent_id).second) all_.push_back(object);
  }
  with_ids_ = all_.size();
}

UG_OBJECT_PATH* keep_path(ug_om_segment& segment, UG_OBJECT_PATH* path) {
  if (!path) return nullptr;
  // Both owners are set up before the first return that follows, so the path and its ids are
  // released even when the path is empty.
  const host_owned<UG_OBJECT_PATH> owned(path);
  const host_owned<std::int32_t> ids(path->ids);
  if (path->count == 0) return nullptr;
  // The path must point to the segment's ids before it is copied itself; the host's array is still
  // held by its owner and released at the end.
  path->ids = segment.keep(std::span(ids.get(), static_cast<std::size_t>(path->count)));
  return segment.keep_one(*path);
}

UG_ASSOCIATED_OBJECT* give_objects(std::span<const UG_ASSOCIATED_OBJECT> objects) {
  UG_ASSOCIATED_OBJECT* const copies = host_records(objects);
  for (std::size_t i = 0; i < objects.size(); ++i) {
    if (!copies[i].path) continue;
    // The flat copy still shares its path with the original. The path is copied first and then its
    // ids, which until then are the original's, so the host can release each level by itself.
    UG_OBJECT_PATH* const path = copies[i].path = host_record(*copies[i].path);
    path->ids = host_records(std::span(path->ids, static_cast<std::size_t>(path->count)));
  }
  return copies;
}

}  // namespace kelmug
