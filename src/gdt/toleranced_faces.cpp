/*
 * Finds the tolerance features of a face, and the features that share a face with another one.
 * Face sets are read from their records first; toleranced_faces then flattens them into one sorted
 * table of places, which both searches use. That table stays as it is after construction, while
 * the lists for single faces are made on demand under the loading lock and kept.
 */
#include "gdt/toleranced_faces.h"

#include <algorithm>
#include <functional>
#include <iterator>

#include "format/release.h"
#include "gdt/tolerance_feature.h"
#include "geometry/face.h"
#include "objects/find_or_make.h"
#include "part/part.h"

namespace kelmug {
namespace {

// Only neighbours are compared when repeats are removed, so the order has to bring equal values
// side by side.
template <class Value, class Order = std::identity>
void sort_and_unite(std::vector<Value>& values, Order order = {}) {
  std::ranges::sort(values, {}, order);
  values.erase(std::unique(values.begin(), values.end()), values.end());
}

/// In file order, each once.
void arrange(std::vector<ug_tol_feature*>& features) { sort_and_unite(features, &ug_entity::get_object_index); }

}  // namespace

void ug_face_set::read_record(record_cursor& in) {
  in.head(*this);
  in.skip_list_of_i32s();
  std::vector<std::int32_t> own, others;
  // This release stores the selector behind the two marks, the others in front of them.
  const bool selector_is_last = in.version() == nx1;
  for (std::int32_t left = in.list_count(6); left > 0; --left) {
    in.u16();
    const std::int32_t face = in.link();
    // An entry whose link leads to a reference ends here: neither selector nor marks are read for
    // it.
    if (segment().reference_at(face)) continue;
    std::uint16_t selector = selector_is_last ? 0 : in.u16();
    const std::int32_t marks[] = {in.i32(), in.i32()};
    if (selector_is_last) selector = in.u16();
    // Comes after the whole entry is read, so that the cursor stands at the next one. A single
    // mark of 0 or more is enough to keep the face.
    if (marks[0] < 0 && marks[1] < 0) continue;
    (selector == 0 ? own : others).push_back(face);
  }
  const std::size_t own_count = own.size();
  // Own faces go in front and own_count marks the border: own 4, 9 and other 2 become 4, 9, 2 with
  // a count of 2.
  own.insert(own.end(), others.begin(), others.end());
  std::vector<std::uint32_t> ids;
  for (const std::int32_t face : own) {
    ug_entity* object = segment().object_at(face);
    // Every face gets an entry, even without a usable object, because ids and faces are matched by
    // position.
    ids.push_back(object && object->GetType() == UG_TYPE_FACE ? object->GetPersistentId() : 0xFFFFFFFF);
  }
  ids_ = segment().keep(ids);
  faces_ = std::move(own);  // all or nothing: others read them when there are too many copies
  own_count_ = own_count;
}

toleranced_faces::toleranced_faces(ug_part& part) {
  // Has to come before the search through the objects, which relies on the features being loaded.
  part.load_category(object_category::gdt);
  std::vector<const ug_face_set*> sets;
  for (ug_entity* object : part.objects().of_type(UG_TYPE_GDT_FEATURE)) {
    const auto* feature = as<ug_tol_feature>(object);
    if (feature && feature->get_face_set()) sets.push_back(feature->get_face_set());
  }
  // Features can share a set, whose faces need to be entered once.
  sort_and_unite(sets);
  for (const ug_face_set* set : sets) {
    for (const std::int32_t face : set->get_faces()) places_.push_back({face, set, true});
    for (const std::int32_t face : set->get_other_faces()) places_.push_back({face, set, false});
  }
  // A damaged set can repeat a face, and many features can share it.
  sort_and_unite(places_);
}

std::span<const toleranced_faces::place> toleranced_faces::places_of(std::int32_t face) const {
  // Compares faces alone, so the set and the flag of the probe don't matter. This works because
  // face is the first member by which places are sorted.
  const auto [begin, end] = std::equal_range(places_.begin(), places_.end(), place{face, nullptr, false},
                                             [](const place& a, const place& b) { return a.face < b.face; });
  return {begin, end};
}

ug_iterator* toleranced_faces::find(const ug_entity& face) {
  const std::span<const place> places = places_of(face.get_object_index());
  // Returns before the map is touched, so faces without places take no room in it. A face with
  // places can still get an empty list, when no feature passes the tests.
  if (places.empty()) return nullptr;
  const std::lock_guard lock(face.file().loading_lock());
  return &find_or_make(lists_, face.get_object_index(), [&] { return list_features(face, places); });
}

ug_iterator toleranced_faces::list_features(const ug_entity& face, std::span<const place> places) {
  const ug_om_segment::copying counted(face.segment());
  std::vector<ug_tol_feature*> found;
  for (const place& at : places) {
    for (ug_tol_feature* feature : at.set->features) {
      // Counted before the copying, at the most that this step can add: a feature with 3 children
      // counts as 4 pointers on an own face, and as 1 on the other side.
      face.segment().count_copy(sizeof(UG_ENTITY*) * (1 + (at.is_own ? feature->get_children().size() : 0)));
      if (feature->lies_on(at.is_own)) found.push_back(feature);
      if (!at.is_own) continue;
      // Children that use the faces of their parent are found through the parent, and only on its
      // own side.
      std::ranges::copy_if(feature->get_children(), std::back_inserter(found), [](const ug_tol_feature* child) {
        return child->has_faces_of_parent() && child->lies_on(true);
      });
    }
  }
  // The same feature can turn up through several places.
  arrange(found);
  return ug_iterator({found.begin(), found.end()});
}

// Goes from the own faces of the feature to the sets that have one of them as their own, then to
// the features of those sets. Its own set is among them, so the feature itself has to be filtered
// out.
std::vector<ug_tol_feature*> toleranced_faces::find_related(const ug_tol_feature& feature) const {
  std::vector<ug_tol_feature*> found;
  if (!feature.get_face_set()) return found;
  // A thousand features on one face would each have a list of all the others.
  const ug_om_segment::copying counted(feature.segment());
  const auto count = [&](std::size_t objects) { feature.segment().count_copy(objects * sizeof(UG_ENTITY*)); };
  const std::span<const std::int32_t> own = feature.get_face_set()->get_faces();
  std::vector<std::int32_t> faces(own.begin(), own.end());
  sort_and_unite(faces);
  std::vector<const ug_face_set*> sets;
  for (const std::int32_t face : faces) {
    count(places_of(face).size());
    for (const place& at : places_of(face)) {
      if (at.is_own) sets.push_back(at.set);
    }
  }
  // Sets that share several faces with the feature are searched once.
  sort_and_unite(sets);
  for (const ug_face_set* set : sets) {
    count(set->features.size());
    std::ranges::copy_if(set->features, std::back_inserter(found), [&](const ug_tol_feature* other) {
      // Classes are compared by the address of their descriptor.
      return other != &feature && &other->stored_class() == &feature.stored_class() && other->is_from_master_model();
    });
  }
  arrange(found);
  return found;
}

KELMUG_ERROR ug_face::GetToleranceFeatures(UG_ITERATOR*& features) {
  // Set first, so that the caller has a list even when reading fails or nothing is found.
  features = empty_list();
  return guarded(KELMUG_READ_FAILED, [&] {
    auto* const known = part().find_data<toleranced_faces>();
    if (ug_iterator* found = known ? known->find(*this) : nullptr) features = found;
    return KELMUG_OK;
  });
}

}  // namespace kelmug
