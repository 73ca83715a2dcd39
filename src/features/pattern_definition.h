// How patterns are laid out, as their features store it.
#pragma once

#include <kelmug/features/patterns.h>

#include <memory>

#include "objects/layers.h"

namespace kelmug {

class ug_om_segment;

/// What hosts can ask a pattern for. Null for what it doesn't have.
struct pattern_definition {
  std::shared_ptr<UG_FEATURE_LINEAR_PATTERN> linear;
  std::shared_ptr<UG_FEATURE_CIRCULAR_PATTERN> circular;
  std::shared_ptr<UG_FEATURE_POLYGON_PATTERN> polygon;
  std::shared_ptr<UG_FEATURE_PATTERN_BOUNDARY> boundary;
  std::shared_ptr<UG_FEATURE_PATTERN_ORIENTATION> orientation;
  std::shared_ptr<UG_FEATURE_PATTERN_INCREMENT> increments;  // always there
};

// Each takes the fields of a "PatternDefinition" and is used under the loading lock.

pattern_definition read_pattern(ug_om_segment& features, const stored_fields& definition);
/// `UG_PATTERN_KIND`
std::int32_t kind_of_pattern(const stored_fields& definition);
/// Tells the expressions in it how the pattern uses them.
void tell_roles_of_pattern(ug_om_segment& features, const stored_fields& definition, UG_FEATURE& pattern);

}  // namespace kelmug
