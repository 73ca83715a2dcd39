#include "gdt/toleranced_faces.h"

#include <algorithm>
#include <iterator>

#include "format/release.h"
#include "gdt/tolerance_feature.h"
#include "geometry/face.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// In file order, each once.
void arrange(std::vector<ug_tol_feature*>& features) {
  std::ranges::sort(features, {}, &ug_entity::get_object_index);
  features.erase(std::unique(features.begin(), features.end()), features.end());
}

}  // namespace

void ug_face_set::read_record(record_cursor& in) {
  in.head(*this);
  in.skip_list_of_i32s();
  std::vector<std::int32_t> own, others;
  const bool selector_is_last = in.version() == nx1;
  for (std::int32_t left = in.list_count(6); left > 0; --left) {
    in.u16();
    const std::int32_t face = in.link();
    if (segment().reference_at(face)) continue;
    std::uint16_t selector = selector_is_last ? 0 : in.u16();
    const std::int32_t marks[] = {in.i32(), in.i32()};
    if (selector_is_last) selector = in.u16();
    if (marks[0] < 0 && marks[1] < 0) continue;
    (selector == 0 ? own : others).push_back(face);
  }
  own_count_ = own.size();
  own.insert(own.end(), others.begin(), others.end());
  std::vector<std::uint32_t> ids;
  for (const std::int32_t face : own) {
    ug_entity* object = segment().object_at(face);
    ids.push_back(object && object->GetType() == UG_TYPE_FACE ? object->GetPersistentId() : 0xFFFFFFFF);
  }
  ids_ = segment().keep(std::span<const std::uint32_t>(ids));
  faces_ = std::move(own);
}

toleranced_faces::toleranced_faces(ug_part& part) {
  part.load_category(object_category::gdt);
  const listed_objects::type_list* features = part.objects().find(UG_TYPE_GDT_FEATURE);
  if (!features) return;
  std::vector<const ug_face_set*> sets;
  for (ug_entity* object : *features) {
    const auto* feature = as<ug_tol_feature>(object);
    if (feature && feature->get_face_set()) sets.push_back(feature->get_face_set());
  }
  std::ranges::sort(sets);
  sets.erase(std::unique(sets.begin(), sets.end()), sets.end());
  for (const ug_face_set* set : sets) {
    for (const std::int32_t face : set->get_faces()) places_.push_back({face, set, true});
    for (const std::int32_t face : set->get_other_faces()) places_.push_back({face, set, false});
  }
  std::ranges::stable_sort(places_, {}, &place::face);
}

std::span<const toleranced_faces::place> toleranced_faces::places_of(std::int32_t face) const {
  const auto [begin, end] = std::equal_range(places_.begin(), places_.end(), place{face, nullptr, false},
                                             [](const place& a, const place& b) { return a.face < b.face; });
  return {begin, end};
}

ug_iterator* toleranced_faces::find(const ug_entity& face) {
  const std::span<const place> places = places_of(face.get_object_index());
  if (places.empty()) return nullptr;
  const std::lock_guard lock(face.file().loading_lock());
  const auto [list, is_new] = lists_.try_emplace(face.get_object_index());
  if (!is_new) return &list->second;
  std::vector<ug_tol_feature*> found;
  for (const place& at : places) {
    for (ug_tol_feature* feature : at.set->features) {
      if (feature->lies_on(at.is_own)) found.push_back(feature);
      if (!at.is_own) continue;
      std::ranges::copy_if(feature->get_children(), std::back_inserter(found), [](const ug_tol_feature* child) {
        return child->has_faces_of_parent() && child->lies_on(true);
      });
    }
  }
  arrange(found);
  return &(list->second = ug_iterator({found.begin(), found.end()}));
}

std::vector<ug_tol_feature*> toleranced_faces::find_related(const ug_tol_feature& feature) const {
  std::vector<ug_tol_feature*> found;
  if (!feature.get_face_set()) return found;
  for (const std::int32_t face : feature.get_face_set()->get_faces()) {
    for (const place& at : places_of(face)) {
      if (!at.is_own) continue;
      for (ug_tol_feature* other : at.set->features) {
        const bool is_of_class = &other->stored_class() == &feature.stored_class();
        if (other != &feature && is_of_class && other->is_from_master_model()) found.push_back(other);
      }
    }
  }
  arrange(found);
  return found;
}

KELMUG_ERROR ug_face::GetToleranceFeatures(UG_ITERATOR*& features) {
  features = guarded(empty_list(), [&] {
    ug_iterator* found = part().data<toleranced_faces>().find(*this);
    return found ? found : empty_list();
  });
  return KELMUG_OK;
}

}  // namespace kelmug
