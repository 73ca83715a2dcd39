// What a dimension draws and measures, put together from its record and from those that this one names.
#pragma once

#include <kelmug/dimensions.h>

#include <cstdint>
#include <memory>
#include <vector>

#include "annotations/view_plane.h"
#include "gdt/dimension.h"
#include "gdt/dimension_preferences.h"

namespace kelmug {

/// All that its records point to lives as long as the part.
struct drawn_dimension {
  view_plane plane;
  UG_DIMENSION_DATA stored = {};  // with a height for its point alone
  UG_DIMENSION_DATA placed = {};  // in the plane
  std::vector<UG_ASSOCIATED_OBJECT> geometry;
  std::unique_ptr<dimension_preferences> preferences;
  double value = 0;
  mutable lazy<std::vector<UG_DIMENSION_TEXT>> composed_texts;
};

/// Used under the loading lock.
void draw_dimension(ug_drafted& dimension, drawn_dimension& drawn);

}  // namespace kelmug
