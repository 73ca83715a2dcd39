#include "features/topology_history.h"

#include <algorithm>
#include <set>
#include <span>
#include <tuple>
#include <utility>

#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"
#include "geometry/edge.h"
#include "geometry/face.h"
#include "objects/record_cursor.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Those of the sorted items for which `get` gives the value.
template <class List, class Value, class Get>
auto items_with(const List& sorted, Value value, Get get) {
  const auto first = std::ranges::lower_bound(sorted, value, {}, get);
  return std::span(first, std::ranges::upper_bound(first, sorted.end(), value, {}, get));
}

/// A feature knows its faces by keys. Edges tell both numbers of those beside them; as one, they are compared faster.
std::uint64_t name_of(std::int32_t feature, std::int32_t key) {
  return std::uint64_t{static_cast<std::uint32_t>(feature)} << 32 | static_cast<std::uint32_t>(key);
}

struct named_face {
  std::uint64_t name;   // pieces of a face that was cut share it
  std::int32_t body;    // object index
  std::int32_t number;  // of the piece; mostly also that of the edges beside it
  std::int32_t face;    // object index

  auto place() const { return std::tie(name, body); }
};

/// Finds the faces beside edges.
class named_faces {
 public:
  void add(const named_face& face) { faces_.push_back(face); }
  /// To be called when all are there. Of the pieces in a body, the last one stays behind those sorted by number.
  void sort() {
    std::ranges::stable_sort(faces_, {}, &named_face::place);
    for (auto first = faces_.begin(); first != faces_.end();) {
      auto last = first;
      while (last + 1 != faces_.end() && last[1].place() == first->place()) ++last;
      std::ranges::sort(first, last, {}, &named_face::number);
      first = last + 1;
    }
  }
  /// An object index, or -1. Of the pieces in the edge's own body the one with its number is meant, or else the last.
  std::int32_t find(const ug_edge& edge, std::uint64_t name, std::int32_t number) const {
    const auto known = items_with(faces_, name, &named_face::name);
    const auto pieces = items_with(known, edge.get_last_body_index(), &named_face::body);
    if (!pieces.empty()) {
      const auto last = pieces.end() - 1;
      const auto found = std::ranges::lower_bound(pieces.begin(), last, number, {}, &named_face::number);
      return found->number == number ? found->face : last->face;
    }
    // What was beside an edge that is gone can have become part of another body.
    return edge.is_removed() && !known.empty() ? known.back().face : -1;
  }

 private:
  std::vector<named_face> faces_;
};

/// Stands for a reference while that is read.
class reference_in_place final : public ug_entity {
 public:
  void take_member(record_cursor&, const member_value& value) override {
    is_split_ = is_split_ || value.member.name == "m_splitTrackingData";
  }
  bool is_split() const { return is_split_; }

 private:
  bool is_split_ = false;
};

/// Reads all references of a class. A damaged one costs itself alone.
template <class Take>
void read_each(ug_om_segment& store, const class_name& long_name, const class_name& short_name, Take take) {
  const ug_class_descriptor* stored = store.find_class_by_names(long_name, short_name);
  if (!stored) return;
  record_cursor in(*stored);
  for (std::int32_t i = 0; i < stored->instance_count(); ++i) {
    reference_in_place reference;
    reference.attach(*stored, stored->first_index() + i, 0);
    try {
      in.open(reference);
      in.skip_u16s(2);  // the saves that made and changed it
      in.skip_tags(2);
      in.layout() >= 16 ? in.optional_values() : in.skip_tags(1);
      take(in, reference);
    } catch (const read_error&) {
    }
  }
}

/// What the geometry looked like, in files before NX 8.
void skip_snapshots(record_cursor& in) {
  in.skip_tags(in.layout() < 15 ? 5 : 1);
  in.skip_listed_objects();
}

/// What tells whether a feature still knows the face or edge.
std::int32_t read_mark(record_cursor& in) {
  in.i32();
  const std::int32_t mark = in.i32();
  in.u16();
  return mark;
}

/// Ids of the features that divide faces.
std::set<std::int32_t> find_dividing_features(const ug_om_segment& store) {
  std::set<std::int32_t> ids;
  const ug_class_descriptor* records = store.find_class("UGS::FEATURE_RECORD");
  for (std::int32_t i = records ? records->first_index() : 0; records && i < records->end_index(); ++i) {
    const ug_feat_base* feature = feature_at(store, i);
    if (feature && feature->record().fields().object("parameters").is("DIVIDEFACE_PARMS")) ids.insert(i);
  }
  return ids;
}

/// Sorts numbers by what `get` gives for each, and leaves out those for which it gives none. Equal ones stay in order.
template <class Get>
std::vector<std::int32_t> sort_numbers(std::vector<std::int32_t> numbers, std::int32_t none, Get get) {
  std::erase_if(numbers, [&](std::int32_t number) { return get(number) == none; });
  std::ranges::stable_sort(numbers, {}, get);
  return numbers;
}

/// In a damaged file two classes can have the name of faces or edges. Nothing is known of objects of the second one.
template <class Entry>
std::size_t place_in(const std::vector<Entry>& entries, std::int32_t place) {
  if (place < 0 || std::cmp_greater_equal(place, entries.size())) throw read_error(KELMUG_READ_FAILED);
  return static_cast<std::size_t>(place);
}

}  // namespace

topology_history::topology_history(ug_part& part) : main_(*part.get_segment(main_store)) {
  const ug_class_descriptor* faces = main_.find_class_by_names("UGS::Solid::Face", "SOLID_face");
  const ug_class_descriptor* edges = main_.find_class_by_names("UGS::Solid::Edge", "SOLID_edge");
  if (faces) first_face_ = faces->first_index();
  if (edges) first_edge_ = edges->first_index();
  faces_.resize(faces ? static_cast<std::size_t>(faces->instance_count()) : 0);
  edges_.resize(edges ? static_cast<std::size_t>(edges->instance_count()) : 0, {{0, 0}, {-1, -1}});
  if (ug_om_segment* store = part.get_segment(feature_store)) read_references(*store);
}

void topology_history::read_references(ug_om_segment& store) {
  named_faces faces;
  // Faces and edges outlive features that were deleted, whose records stay.
  const ug_class_descriptor* records = store.find_class_by_names("UGS::FEATURE_RECORD", "FEATURE_RECORD");
  const auto is_feature = [&](std::int32_t link) {
    return records && link >= records->first_index() && link < records->end_index();
  };
  const std::set<std::int32_t> dividing = find_dividing_features(store);
  std::set<std::uint64_t> divided;  // names of faces
  read_each(store, "UGS::FACE_REFERENCE", "FACE_REFERENCE", [&](record_cursor& in, const reference_in_place&) {
    const std::int32_t number = in.i32(), feature = in.link();
    std::int32_t mark = 0;
    if (in.layout() < 16) {
      skip_snapshots(in);
      mark = read_mark(in);
    }
    const std::int32_t key = in.i32(), face = in.link();
    const std::uint64_t name = name_of(feature, key);
    if (in.layout() >= 16) mark = read_mark(in);
    if (mark != 0 && key >= 0 && dividing.contains(feature)) divided.insert(name);
    const auto* object = as<ug_face>(model_object_at(store, face));
    if (!object || !is_feature(feature)) return;
    std::int32_t& maker = faces_[index_of(*object)];
    const bool is_new = maker == 0;
    maker = feature;
    if (object->is_removed()) return;
    if (is_new) face_order_.push_back(static_cast<std::int32_t>(index_of(*object)));
    if (mark > 0) faces.add({name, object->get_last_body_index(), number, object->get_object_index()});
  });
  faces.sort();

  read_each(store, "UGS::EDGE_REFERENCE", "EDGE_REFERENCE",
            [&](record_cursor& in, const reference_in_place& reference) {
              const std::int32_t number = in.i32();
              const std::int32_t features[] = {in.link(), in.link()};
              if (in.layout() < 16) skip_snapshots(in);
              std::int32_t mark = in.layout() == 15 ? read_mark(in) : 0;
              const std::uint64_t names[] = {name_of(features[0], in.i32()), name_of(features[1], in.i32())};
              const auto* object = as<ug_edge>(model_object_at(store, in.link()));
              if (!object) return;
              if (!divided.empty()) {
                if (in.layout() != 15) mark = read_mark(in);
                const bool divides = mark != 0 && divided.contains(names[0]) && divided.contains(names[1]);
                if (divides) divisions_.push_back({object->get_object_index(), reference.is_split()});
              }
              edge_entry& entry = edges_[index_of(*object)];
              for (int i = 0; i < 2; ++i) {
                if (!is_feature(features[i])) continue;
                const bool is_new = entry.features[0] == 0 && entry.features[1] == 0 && !object->is_removed();
                if (is_new) edge_order_.push_back(static_cast<std::int32_t>(index_of(*object)));
                entry.features[i] = features[i];
                const std::int32_t face = faces.find(*object, names[i], number);
                if (face >= 0) entry.faces[i] = face;
              }
            });
}

std::size_t topology_history::index_of(const ug_face& face) const {
  return place_in(faces_, face.get_object_index() - first_face_);
}
std::size_t topology_history::index_of(const ug_edge& edge) const {
  return place_in(edges_, edge.get_object_index() - first_edge_);
}

std::int32_t topology_history::feature_of(const ug_face& face) const { return faces_[index_of(face)]; }

void topology_history::get_features_of(const ug_edge& edge, std::int32_t (&ids)[2]) const {
  std::ranges::copy(edges_[index_of(edge)].features, ids);
}

void topology_history::get_faces_beside(const ug_edge& edge, ug_entity* (&faces)[2]) const {
  const edge_entry& entry = edges_[index_of(edge)];
  for (int i = 0; i < 2; ++i) faces[i] = main_.object_at(entry.faces[i]);
}

std::vector<std::int32_t> topology_history::sides_of_edges() const {
  std::vector<std::int32_t> places;
  places.reserve(2 * edge_order_.size());
  for (const std::int32_t edge : edge_order_) places.insert(places.end(), {2 * edge, 2 * edge + 1});
  return places;
}

std::vector<UG_ENTITY*> topology_history::faces_of(const ug_feat_base& feature) {
  std::vector<UG_ENTITY*> found;
  if (feature.kind().code == UG_FEATURE_CODE_OTHER) return found;
  const auto feature_of = [this](std::int32_t face) { return faces_[static_cast<std::size_t>(face)]; };
  if (!faces_by_feature_) faces_by_feature_ = sort_numbers(face_order_, 0, feature_of);
  for (const std::int32_t number : items_with(*faces_by_feature_, feature.get_id(), feature_of)) {
    found.push_back(main_.object_at(first_face_ + number));
  }
  return found;
}

std::vector<UG_ENTITY*> topology_history::edges_of(const ug_feat_base& feature) {
  std::vector<UG_ENTITY*> found;
  if (feature.kind().code == UG_FEATURE_CODE_OTHER) return found;
  // An edge stands there twice, for each of its features.
  const auto feature_of = [this](std::int32_t place) {
    const edge_entry& entry = edges_[static_cast<std::size_t>(place / 2)];
    return place % 2 == 0 ? entry.features[0] : entry.features[1] != entry.features[0] ? entry.features[1] : 0;
  };
  if (!edges_by_feature_) edges_by_feature_ = sort_numbers(sides_of_edges(), 0, feature_of);
  for (const std::int32_t place : items_with(*edges_by_feature_, feature.get_id(), feature_of)) {
    found.push_back(main_.object_at(first_edge_ + place / 2));
  }
  return found;
}

std::vector<UG_ENTITY*> topology_history::edges_beside(const ug_face& face) {
  const auto face_of = [this](std::int32_t place) {
    const edge_entry& entry = edges_[static_cast<std::size_t>(place / 2)];
    return place % 2 == 0 ? entry.faces[0] : entry.faces[1] != entry.faces[0] ? entry.faces[1] : -1;
  };
  if (!edges_by_face_) edges_by_face_ = sort_numbers(sides_of_edges(), -1, face_of);
  std::vector<UG_ENTITY*> found;
  for (const std::int32_t place : items_with(*edges_by_face_, face.get_object_index(), face_of)) {
    found.push_back(main_.object_at(first_edge_ + place / 2));
  }
  return found;
}

}  // namespace kelmug
