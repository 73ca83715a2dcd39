// The lines of annotations. Old releases store them as lines and arrowheads that only their record names; later ones have
// leaders, from which the lines follow. Hosts get the same of both.
#pragma once

#include <cstdint>
#include <vector>

#include "annotations/drawn_annotation.h"
#include "annotations/leader.h"

namespace kelmug {

class ug_point;

/// What an annotation's record says of its lines.
struct drawn_parts {
  std::vector<UG_POLYLINE> lines;  // in the plane, without a height
  std::vector<leader> leaders;
  std::int32_t style_codes[9] = {};  // colour, font and width of extension lines, of leaders and of arrowheads
  std::int32_t attachment = 0;       // `UG_LEADER_KIND`; 0 when it isn't told
  std::int32_t stub_side_of_symbols = 1;
  double arc_diameter = 0;
  ug_point* anchor = nullptr;  // of a user symbol
  ug_point* end = nullptr;     // through which the record names the first object that it refers to
};

/// Adds lines, leaders and arrowheads to what an annotation draws otherwise.
void draw_lines(ug_annotation& annotation, const drawn_parts& parts, drawn_annotation& drawn);

}  // namespace kelmug
