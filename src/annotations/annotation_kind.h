// What an annotation is, and what follows from that for the way it is drawn.
#pragma once

#include <kelmug/annotations.h>

#include <cstdint>

namespace kelmug {

/// How annotations of a kind are drawn. Several can hold.
enum annotation_trait : std::uint8_t {
  with_leaders = 1,         // from which its lines follow
  with_arrowheads = 2,      // each leader brings its own, and one line or two
  with_stored_leaders = 4,  // of which old releases store only the lines
  with_own_side = 8,        // of the stub, told apart from that of labels
  with_main_text = 16,      // so is a text that is marked for nothing else
  with_other_lines = 32,    // which belong to no leader
  with_arcs = 64
};

constexpr int traits_of(std::int32_t code) {
  switch (code) {
    case UG_LABEL: return with_leaders | with_stored_leaders;
    case UG_ID_SYMBOL: return with_leaders | with_stored_leaders | with_own_side;
    case UG_GDT_SYMBOL: return with_leaders | with_stored_leaders | with_own_side | with_main_text;
    case UG_WELD: return with_stored_leaders;
    case UG_PMI_NOTE: return with_main_text;
    case UG_PMI_LABEL: return with_leaders | with_stored_leaders | with_main_text;
    case UG_PMI_WELD: return with_stored_leaders | with_main_text;
    case UG_PMI_DATUM_TARGET: return with_leaders | with_stored_leaders | with_own_side | with_main_text;
    case UG_PMI_DATUM:
    case UG_PMI_CONTROL_FRAME:
      return with_leaders | with_arrowheads | with_stored_leaders | with_own_side | with_main_text;
    case UG_USER_SYMBOL:
    case UG_PMI_USER_SYMBOL: return with_arrowheads;
    case UG_ASSORTED_PARTS:
    case UG_CENTERLINE_OF_LINE:
    case UG_PMI_CENTERLINE_OF_LINE: return with_other_lines;
    case UG_CENTERLINE_OF_CIRCLE: return with_arcs;
    case UG_CENTERLINE_OF_BOLT_CIRCLE:
    case UG_PMI_CENTERLINE_OF_BOLT_CIRCLE: return with_other_lines | with_arcs;
    case UG_EDGE_CONDITION:
    case UG_SURFACE_FINISH:
    case UG_PMI_EDGE_CONDITION:
    case UG_PMI_ID_SYMBOL:
    case UG_PMI_SURFACE_FINISH: return with_leaders;
    default: return 0;
  }
}

/// What follows from the stored class.
struct annotation_kind {
  std::int32_t code;  // `UG_ANNOTATION_KIND`; -1 for one that isn't known
  enum variety : std::uint8_t { none, whole_circle, datum_target, control_frame } of = none;
  std::int32_t id_symbol = UG_ID_SYMBOL_NONE;

  constexpr bool is(annotation_trait trait) const { return (traits_of(code) & trait) != 0; }
  constexpr bool is_user_symbol() const { return code == UG_USER_SYMBOL || code == UG_PMI_USER_SYMBOL; }
  constexpr bool is_id_symbol() const { return code == UG_ID_SYMBOL || code == UG_PMI_ID_SYMBOL; }
  constexpr bool is_datum_target() const { return code == UG_PMI_DATUM_TARGET || of == datum_target; }
};

}  // namespace kelmug
