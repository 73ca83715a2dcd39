// What a part answers about its features. Their records aren't read yet: each answer is that of a part without any.
#include "geometry/making_feature.h"
#include "part/part.h"

namespace kelmug {

KELMUG_ERROR ug_part::GetFeatures(UG_FEATURES*& features) {
  features = nullptr;
  if (const KELMUG_ERROR error = ensure_loaded()) return error;
  return can_read_features() ? KELMUG_OK : KELMUG_VERSION_TOO_LOW;
}

KELMUG_ERROR ug_part::GetFeatureIterator(UG_FEATURE_ITERATOR*& features) {
  features = nullptr;
  if (const KELMUG_ERROR error = ensure_loaded()) return error;
  return can_read_features() ? KELMUG_OK : KELMUG_VERSION_TOO_LOW;
}

bool ug_part::HasSbsmObjects() { return false; }
std::int64_t ug_part::GetNumPointSets() { return 0; }
KELMUG_ERROR ug_part::GetPointSet(std::int32_t, UG_POINT_SET*&) { return KELMUG_INVALID_PARAMETER; }

making_feature find_making_feature(ug_entity&) { return {}; }

}  // namespace kelmug
