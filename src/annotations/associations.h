// What annotations and dimensions refer to in the model.
#pragma once

#include <kelmug/annotations.h>

#include <cstdint>
#include <optional>
#include <span>
#include <unordered_set>
#include <utility>
#include <vector>

#include "objects/segment.h"

namespace kelmug {

class ug_entity;
class ug_point;

/// The curve or point on which a place of an annotation lies, or null.
ug_entity* target_of(ug_om_segment& segment, std::int32_t place);

/// Tells a leader what it points at, and where its end lies on that. `is_in_component`: the line of the leader is an object
/// of its own, as since NX 10. Then points and curves that help to place the end stand for what they lie on.
void attach_leader(const ug_point& end, bool is_in_component, UG_LEADER_DATA& leader);
/// The same for a leader that has its object from the record of its annotation, where it may be named by a point on it.
void place_leader(const ug_point* end, UG_LEADER_DATA& leader);

/// A list of objects that knows which ones it has.
class associated_objects {
 public:
  void add(std::span<const UG_ASSOCIATED_OBJECT> objects) { all_.insert(all_.end(), objects.begin(), objects.end()); }
  /// Adds those that aren't there yet.
  void add_new(std::span<const UG_ASSOCIATED_OBJECT> objects);
  std::vector<UG_ASSOCIATED_OBJECT> take() { return std::move(all_); }

 private:
  std::vector<UG_ASSOCIATED_OBJECT> all_;
  std::unordered_set<std::uint32_t> ids_;
  std::size_t with_ids_ = 0;  // how many of the list have theirs there
};

// The record of an annotation or dimension can name objects, with values beside each. An annotation means what lies under
// a point or a line. A dimension means the object itself, or what an annotation names first; one that can't be found has
// the id 0xFFFFFFFF.
std::optional<UG_ASSOCIATED_OBJECT> find_annotated(ug_om_segment& segment, std::int32_t link,
                                                   std::span<const std::int32_t> values);
UG_ASSOCIATED_OBJECT find_measured(ug_om_segment& segment, std::int32_t link, std::span<const std::int32_t> values);

/// Geometry that an object is or leads to, also in a component; faces for a feature, and none for what is no geometry.
std::vector<UG_ASSOCIATED_OBJECT> geometry_behind(ug_om_segment& segment, ug_entity* object);

/// Geometry to which an association object leads, also that of other annotations.
struct annotated_geometry {
  std::vector<UG_ASSOCIATED_OBJECT> all;
  std::vector<UG_ASSOCIATED_OBJECT> direct;  // with only the first object of each annotation
};
annotated_geometry find_geometry(ug_om_segment& segment, std::int32_t association);

/// Takes over a path that the host would release.
UG_OBJECT_PATH* keep_path(ug_om_segment& segment, UG_OBJECT_PATH* path);
/// Copies for the host, who releases them; null for nothing.
UG_ASSOCIATED_OBJECT* give_objects(std::span<const UG_ASSOCIATED_OBJECT> objects);

}  // namespace kelmug
