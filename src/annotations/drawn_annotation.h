// What an annotation draws, put together from its record and from those that this one names.
#pragma once

#include <kelmug/annotations.h>

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "annotations/annotation.h"
#include "annotations/leader.h"
#include "annotations/view_plane.h"

namespace kelmug {

/// The arrowheads, arcs, lines and texts of an annotation. All that its records point to lives as long as the part.
struct drawn_annotation {
  view_plane plane;
  point3 origin = {};  // in the plane
  std::vector<UG_TEXT_BLOCK> texts;
  std::vector<UG_TERMINATOR> terminators;  // in the plane
  std::vector<UG_LEADER_DATA> leaders;     // in the part
  std::int32_t leader_count = 0;
  std::vector<UG_SYMBOL_PLACEMENT> placements;
  std::vector<UG_POLYLINE> lines;       // in the part
  std::vector<UG_ANNOTATION_ARC> arcs;  // in the part
  UG_LINE_GEOMETRY line_geometry = {};  // in the plane
  bool has_line_geometry = true;
  std::vector<UG_ASSOCIATED_OBJECT> associated;  // objects that the record itself names

  std::shared_ptr<UG_ANNOTATION_SURFACE_FINISH> surface_finish;

  std::optional<double> symbol_text_angle;  // of a user symbol, whose texts are annotations of their own

  double id_symbol_size = 1;
  std::int32_t id_symbol_shape = UG_ID_SYMBOL_NONE;
  std::int32_t id_symbol_color = 0, id_symbol_font = 0, id_symbol_width = 0;  // codes as stored
  std::uint32_t label_position = 0;
  bool refers_by_leaders = false;  // and not through its product definition
  std::int32_t association = -1;   // object indexes; -1 for none
  std::int32_t stands_on = -1;     // the annotation below a datum

  /// A point of the plane, at the height of the annotation.
  point3 at_height(const double* point) const { return {point[0], point[1], origin[2]}; }
  void place(UG_TEXT_BLOCK& text) const {
    give_vector(at_height(text.origin), text.origin);
    give_vector(plane.matrix() ? plane.to_part(point_at(text.origin)) : point3{}, text.model_origin);
  }
};

/// Copies of texts for a host, who gets all or none.
UG_TEXT_BLOCK* host_text_blocks(std::span<const UG_TEXT_BLOCK> texts);

/// Used under the loading lock. `row` as for `ug_annotation::content`.
drawn_annotation draw_annotation(ug_annotation& annotation, int row);

}  // namespace kelmug
