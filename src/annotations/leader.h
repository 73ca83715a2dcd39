// Leaders: the lines that tie an annotation to what it points at.
#pragma once

#include <kelmug/annotations.h>

#include <cstdint>
#include <optional>
#include <vector>

#include "annotations/view_plane.h"

namespace kelmug {

class part_file;
class stored_fields;
class ug_om_segment;

/// A leader as hosts get it, in two forms. What both point to lives as long as the part.
struct leader {
  UG_SYMBOL_PLACEMENT placement;
  UG_LEADER_DATA data;
  point3 end = {};                          // where its line ends; `data` has the place on the model
  std::optional<UG_TERMINATOR> terminator;  // there
  double gap = 0;                           // between the text and the stub
  std::int32_t layout = 0;                  // as stored: 3 for a line that only extends geometry
  std::uint8_t style = 0;                   // font and width of its line
};

/// Along X from the end of a stub to its text. Leaders that leave the text above or below have no stub.
constexpr double way_to_text(std::int32_t stub_side) {
  return stub_side == 1 ? 1 : stub_side == 3 || stub_side == 4 ? 0 : -1;
}

/// Reads a leader; none for a link that leads to none. Used under the loading lock.
std::optional<leader> read_leader(ug_om_segment& segment, std::int32_t link);
/// Object indexes of the leaders that the record of an annotation names.
std::vector<std::int32_t> leaders_of(ug_om_segment& segment, const stored_fields& record);

/// Where an annotation point is, or another place that annotations refer to. What a view of a sheet shows is there on the
/// sheet.
std::optional<point3> position_of(ug_om_segment& segment, std::int32_t link);

UG_DRAWN_STYLE drawn_style(part_file& file, std::int32_t color_index, std::int32_t font, std::int32_t line_width);

}  // namespace kelmug
