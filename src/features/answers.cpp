// What a part and its objects answer about features.
#include <algorithm>

#include "features/feature_kinds.h"
#include "features/part_features.h"
#include "geometry/edge.h"
#include "geometry/face.h"
#include "geometry/making_feature.h"
#include "geometry/partition.h"
#include "geometry/solid.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Runs an operation with the features of a part, which are read now if they weren't before.
template <class Operation>
KELMUG_ERROR with_features(ug_part& part, Operation operation) {
  // The operation runs only when the part is loaded and its features could be read. Otherwise it
  // is skipped and the error returned, so callers set their result to a fitting default first, and
  // those without an error code to return rely on that default alone.
  return guarded(KELMUG_READ_FAILED, [&] {
    if (const KELMUG_ERROR error = part.load()) return error;
    auto& features = part.data<part_features>();
    if (features.status() == KELMUG_OK) operation(features);
    return features.status();
  });
}

}  // namespace

// --- The part ---

KELMUG_ERROR ug_part::GetFeatures(UG_FEATURES*& features) {
  features = nullptr;
  return with_features(*this, [&](part_features& known) { features = &known.all(); });
}

KELMUG_ERROR ug_part::GetFeatureIterator(UG_FEATURE_ITERATOR*& features) {
  features = nullptr;
  return with_features(*this, [&](part_features& known) { features = known.all().for_host(); });
}

bool ug_part::HasSbsmObjects() {
  bool has = false;
  with_features(*this, [&](part_features&) {
    // The segment is used without a check for null, which rests on the features having been read
    // before this runs.
    has = get_segment(feature_store)->find_class_by_names("UGS::SBSM_BASE_CLASS", "SBSM_BASE_CLASS") != nullptr;
  });
  return has;
}

std::int64_t ug_part::GetNumPointSets() {
  std::size_t count = 0;
  with_features(*this, [&](part_features& known) { count = known.point_sets().size(); });
  return static_cast<std::int64_t>(count);
}

KELMUG_ERROR ug_part::GetPointSet(std::int32_t index, UG_POINT_SET*& point_set) {
  point_set = nullptr;
  // Loaded separately because the result of with_features is dropped below: a part that can't be
  // loaded tells its own error and not that of a wrong index.
  if (const KELMUG_ERROR error = guarded(KELMUG_READ_FAILED, [this] { return load(); })) return error;
  KELMUG_ERROR status = KELMUG_INVALID_PARAMETER;  // also of a part without features that can be read
  with_features(*this, [&](part_features& known) { status = hand_out_item(known.point_sets(), index, point_set); });
  return status;
}

// --- Objects ---

// A body as an object tells all features that it names; as a body only those that it was made by.

KELMUG_ERROR ug_entity_details::GetFeatures(UG_FEATURES*& features) {
  features = nullptr;
  return with_features(part(), [&](part_features& known) {
    const auto* body = as<ug_solid>(this);
    // An object that isn't a body can get KELMUG_OK with a null list, when no features are known
    // for it.
    features = body ? &known.features_named_by(*body) : known.features_of(*this);
  });
}

KELMUG_ERROR ug_entity_details::GetFeatureIterator(UG_FEATURE_ITERATOR*& features) {
  features = nullptr;
  return with_features(part(), [&](part_features& known) {
    const auto* body = as<ug_solid>(this);
    ug_features* named = body ? &known.features_named_by(*body) : nullptr;
    // A body that names no features falls through to those that made it. If there are none of
    // these either, the iterator stays null instead of being an empty one.
    if (named && !named->features().empty()) {
      features = named->history_for_host();
      return;
    }
    ug_features* makers = known.features_of(*this);
    if (makers && !makers->features().empty()) features = makers->for_host();
  });
}

KELMUG_ERROR ug_solid::get_making_features(UG_FEATURES*& features) {
  features = nullptr;
  return with_features(part(), [&](part_features& known) { features = &known.features_of_body(*this); });
}

std::int32_t ug_solid::IsPromotion() {
  // Stays -1 when the features can't be read. They are read first even though the flag is asked of
  // the body itself.
  std::int32_t is_promotion = -1;
  with_features(part(), [&](part_features&) { is_promotion = HasPromotionFlag(); });
  return is_promotion;
}

std::int32_t ug_solid::IsLinkedBody() {
  std::int32_t is_linked = -1;
  with_features(part(), [&](part_features& known) {
    const ug_features* makers = known.features_of(*this);
    // A body without known makers gives 0, which differs from the -1 for features that can't be
    // read.
    is_linked = makers && std::ranges::any_of(makers->features(), [](const ug_feat_base* feature) {
                  return feature->kind().code == UG_FEATURE_CODE_LINKED_BODY;
                });
  });
  return is_linked;
}

bool ug_solid::IsAssemblyCutBody() {
  bool is_cut = false;
  with_features(part(), [&](part_features& known) { is_cut = known.is_cut_by_assembly(*this); });
  return is_cut;
}

double ug_solid::GetBrefValue() {
  double value = 0;
  with_features(part(), [&](part_features& known) { value = known.value_of(*this); });
  return value;
}

std::uint32_t ug_face::GetFeatureId() {
  std::int32_t id = 0;
  with_features(part(), [&](part_features& known) { id = known.history().feature_of(*this); });
  return static_cast<std::uint32_t>(id);
}

UG_ITERATOR* ug_face::GetEdges() {
  // A host can go through the result even when the features can't be read.
  UG_ITERATOR* edges = empty_list();
  with_features(part(), [&](part_features& known) { edges = known.edges_beside(*this); });
  return edges;
}

KELMUG_ERROR ug_edge::IsMarked(std::uint8_t& marked) {
  marked = 0;
  const PS_COMPONENT* kernel = part().owner().kernel();
  // All three functions of the kernel must be there before any work starts; one missing is treated
  // like no kernel.
  for (const PS_ENTRY needed : {PS_LIST_EDGES, PS_LIST_FACES_OF_EDGE, PS_GET_VALUE_OF_FACE}) {
    if (!kernel || !kernel->entries[needed]) return KELMUG_NO_KERNEL;
  }
  // The divisions have to be told before find_mark asks for the mark. A part whose version is too
  // low for its features goes on without them, while other errors end here.
  const KELMUG_ERROR error = with_features(part(), [](part_features& known) { known.tell_divisions(); });
  if (error != KELMUG_OK && error != KELMUG_VERSION_TOO_LOW) return error;
  ug_solid* body = get_body();
  // An edge without a body counts as unmarked and not as an error.
  return body ? body->find_mark(*this, marked) : KELMUG_OK;
}

void ug_edge::GetFeatureIds(std::uint32_t& first, std::uint32_t& second) {
  std::int32_t ids[2] = {};
  with_features(part(), [&](part_features& known) { known.history().get_features_of(*this, ids); });
  first = static_cast<std::uint32_t>(ids[0]);
  second = static_cast<std::uint32_t>(ids[1]);
}

void ug_edge::GetFaces(UG_ENTITY*& first, UG_ENTITY*& second) {
  ug_entity* faces[2] = {};
  with_features(part(), [&](part_features& known) { known.history().get_faces_beside(*this, faces); });
  first = faces[0];
  // An edge can have the same face on both sides, like the seam of a cylinder; the host then gets
  // that face once and null for the second.
  second = faces[1] != faces[0] ? faces[1] : nullptr;
}

ug_ps_partition* find_partition_of_tool(ug_solid& body) {
  ug_ps_partition* found = nullptr;
  with_features(body.part(), [&](part_features& known) { found = known.partition_of_tool(body); });
  return found;
}

making_feature find_making_feature(ug_entity& made) {
  making_feature found;
  // Without features the lambda doesn't run, and `found` keeps its defaults. A version that is too
  // low leaves them so, and any other error changes the id to 0, so callers can tell the two cases
  // apart.
  const auto find = [&](part_features& known) { found = known.find_maker(made); };
  const KELMUG_ERROR error = with_features(made.part(), find);
  if (error != KELMUG_OK && error != KELMUG_VERSION_TOO_LOW) found.id = 0;  // unlike -1: nobody knows
  return found;
}

}  // namespace kelmug
