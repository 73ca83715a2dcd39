/*
 * Answers for bodies and faces as a component shows them: what the component changes comes first,
 * and what it leaves alone comes from the object in the part. A face also looks at the change of
 * its body before it falls back on its own object. Lists of faces, edges and partition bodies and
 * the mesh are built through lazy members under the loading lock of the part that owns the object,
 * and then belong to the body occurrence.
 */
#include "occurrences/body_occurrence.h"

#include "assembly/promotion.h"
#include "geometry/solid.h"
#include "geometry/topology.h"
#include "objects/guard.h"
#include "objects/iterator.h"
#include "occurrences/shown_objects.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Faces store their translucency in a byte; below 0 it is that of their body.
std::int32_t face_translucency(ug_entity_occurrence* change) {
  // Only the low byte counts: 40 gives 40, while -1 becomes 0xFF and so -1 again. A missing change
  // is treated as 0xFF, and 0xFE too means that the face has no value of its own.
  const std::int32_t low = change ? change->translucency() & 0xFF : 0xFF;
  return low < 0xFE ? low : -1;
}

template <class Occurrence, class Build>
UG_ITERATOR* list_of(document_lock& lock, lazy<occurrence_list<Occurrence>>& list, Build build) {
  // A list that can't be built becomes an empty one, so callers needn't test for null.
  UG_ITERATOR* const built = list.try_get(lock, build);
  return built ? built : empty_list();
}

}  // namespace

/// A colour that its body has here holds for a face, unless that has one of its own.
ug_occurrence::chosen_color ug_face_occurrence::choose_color() {
  ug_entity_occurrence* const change = find_change();
  // Colours of 0 and below count as no change and go in as -1.
  const chosen_color chosen = color_from_above(change && change->color() > 0 ? change->color() : -1);
  // The body is asked only when the choice fell to the object and the face in the part has no
  // colour of its own. A colour from anywhere else stands.
  if (chosen.source != chosen_color::of_object || object().HasOwnColor()) return chosen;
  ug_entity_occurrence* const change_of_body = find_change_of_body();
  const std::int32_t of_body = change_of_body ? change_of_body->color() : -1;
  // The colour of the body must be one that the component's part can find; otherwise the first
  // choice stays. With a body changed to 186 and a plain, unchanged face the result is 186, marked
  // as of the object.
  return of_body > 0 && component().part().find_color(of_body) ? chosen_color{of_body, chosen_color::of_object}
                                                               : chosen;
}

ug_entity_occurrence* ug_face_occurrence::find_change_of_body() const {
  // A face can be without a body, and then there is no change to look for.
  ug_solid* const body = static_cast<ug_topology&>(object()).get_last_body();
  return body ? find_change(*body) : nullptr;
}

// The first that has a value wins: the component when its flag is set, the change of the face, the
// change of the body, the face in the part. A change of 0 is a value, so the tests are for 0 and
// above. With 0xFF at the face and 30 at its body the answer is 30.
std::int32_t ug_face_occurrence::GetTranslucency() {
  if (component().has_flag(ug_component::translucent)) return component().GetTranslucency();
  if (const std::int32_t changed = face_translucency(find_change()); changed >= 0) return changed;
  ug_entity_occurrence* const change_of_body = find_change_of_body();
  return change_of_body && change_of_body->translucency() >= 0 ? change_of_body->translucency()
                                                               : object().GetTranslucency();
}

// Succeeds with an empty list without asking the face in the part.
KELMUG_ERROR ug_face_occurrence::GetToleranceFeatures(UG_ITERATOR*& features) {
  features = empty_list();
  return KELMUG_OK;
}

UG_ITERATOR* ug_body_occurrence::GetFaces() {
  // The lock is that of the part that holds the body, which needn't be the one that holds the
  // component.
  return list_of(object().part().loading_lock(), faces_,
                 [&] { return occurrence_list<ug_face_occurrence>(component(), *body().GetFaces()); });
}

UG_ITERATOR* ug_body_occurrence::GetEdges() {
  return list_of(object().part().loading_lock(), edges_,
                 [&] { return occurrence_list<ug_edge_occurrence>(component(), *body().GetEdges()); });
}

UG_ENTITY* ug_body_occurrence::GetFacetedModel() {
  UG_ENTITY* const model = body().GetFacetedModel();
  if (!model) return nullptr;
  // If the occurrence can't be made, the host gets the mesh of the part instead of null.
  return guarded(model, [&]() -> UG_ENTITY* {
    auto& object = *static_cast<ug_entity*>(model);
    // An occurrence that the component already lists is preferred, so that hosts meet the same
    // object here and in the listing. Only without one is model_ used.
    if (UG_ENTITY* const listed = stand_in(component(), object)) return listed;
    // Most meshes are shown with their bodies, and so aren't listed.
    return model_.get(object.part().loading_lock(), [&] { return ug_faceted_model_occurrence(component(), object); });
  });
}

UG_ENTITY* ug_body_occurrence::GetDisplayMaterial() {
  ug_entity_occurrence* const change = find_change();
  // An appearance that the component gives the body replaces the body's own. A change that holds
  // no display material, one of colour alone for example, leads to the same fallback as no change.
  UG_ENTITY* const changed = change ? change->find_appearance(UG_TYPE_DISPLAY_MATERIAL) : nullptr;
  return changed ? changed : body().GetDisplayMaterial();
}

UG_ENTITY* ug_body_occurrence::GetTexture() {
  ug_entity_occurrence* const change = find_change();
  UG_ENTITY* const changed = change ? change->find_appearance(UG_TYPE_TEXTURE) : nullptr;
  return changed ? changed : body().GetTexture();
}

// Collects what the component shows of the body's partition. The result can be shorter than the
// partition: of three entries whose second is replaced by a promotion two remain, and index 1 is
// then the third entry.
const std::vector<UG_ENTITY*>& ug_body_occurrence::partition_bodies() {
  // Something to refer to when the list can't be built, since the method returns a reference.
  static const std::vector<UG_ENTITY*> none;
  const auto* bodies = partition_bodies_.try_get(object().part().loading_lock(), [&] {
    std::vector<UG_ENTITY*> shown;
    for (std::int32_t i = 0; i < body().GetPartitionEntryCount(); ++i) {
      UG_ENTITY* const other = body().GetPartitionBody(i);
      if (other && part_promotions::replace(component(), other->GetPersistentId())) continue;
      UG_ENTITY* const occurrence = other ? stand_in(component(), *static_cast<ug_entity*>(other)) : nullptr;
      if (occurrence) shown.push_back(occurrence);
    }
    return shown;
  });
  return bodies ? *bodies : none;
}

std::int32_t ug_body_occurrence::GetPartitionEntryCount() {
  // Counts the filtered list and not the body's entries, because GetPartitionBody takes its
  // indexes from the same list.
  return static_cast<std::int32_t>(partition_bodies().size());
}

UG_ENTITY* ug_body_occurrence::GetPartitionBody(std::int32_t index) { return value_at(partition_bodies(), index); }

}  // namespace kelmug
