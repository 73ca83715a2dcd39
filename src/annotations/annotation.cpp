/*
 * Answers the host's questions about one annotation. read_record takes from the stored head no
 * more than whether the annotation is listed and whether it is complete; texts, leaders, lines and
 * symbols come from one drawn_annotation that content() has built and keeps in drawn_. Most
 * getters reach it through content_of, so an annotation without content gives default values or
 * empty lists. Getters that return a status clear or set their results by the kind of annotation,
 * while layer, status and subtype of a user symbol depend on its definition as well.
 */
#include "annotations/annotation.h"

#include "annotations/drawn_annotation.h"
#include "annotations/shown_definitions.h"
#include "format/release.h"

namespace kelmug {
namespace {

/// For operations that answer even where nothing can be read.
const drawn_annotation& content_of(ug_annotation& annotation) {
  // One shared empty object, static because callers get a reference that has to outlive this call.
  static const drawn_annotation nothing;
  const drawn_annotation* drawn = annotation.content();
  return drawn ? *drawn : nothing;
}

/// Gives copies of what an annotation draws, or an empty list to one that can't draw it.
template <class Record>
KELMUG_ERROR give(ug_annotation& annotation, std::vector<Record> drawn_annotation::*list, std::int32_t& count,
                  Record*& copies, KELMUG_ERROR status = KELMUG_OK) {
  // Cleared before the status is looked at, so a host that gets an error still finds an empty list
  // and no stale pointer. The content is asked for after that check, so a kind that can't draw
  // such records isn't drawn for this.
  count = 0;
  copies = nullptr;
  if (status != KELMUG_OK) return status;
  return hand_out_copies(count, copies, [&] { return std::span(content_of(annotation).*list); });
}

}  // namespace

void ug_annotation::read_record(record_cursor& in) {
  constexpr std::int16_t mark_alone = 37;
  const record_head head = read_head(in);
  constexpr std::uint16_t deleted = 2;
  const std::uint16_t layer = head.display.layer;
  // Layers 1 to 256 are valid; with 0 or 257 the annotation leaves the list just as a deleted one
  // does.
  if (layer < 1 || layer > 256 || head.object.status == deleted) set(listed, false);
  // Subtype 37 means a mere mark from nx75 on. The same subtype in an older file still counts as
  // complete.
  is_complete_ = head.object.subtype != mark_alone || in.version() < nx75;
}

/// A user symbol that shows a surface finish is told as one.
std::int32_t ug_annotation::GetSubType() {
  // The code is tested first, so definition_of is asked for user symbols alone.
  if (kind_.code != UG_USER_SYMBOL || !definition_of(*this).is_surface_finish) return kind_.code;
  return definition_of(*this).is_owned ? UG_PMI_SURFACE_FINISH : UG_SURFACE_FINISH;
}

std::uint16_t ug_annotation::GetLayer() {
  // A negative instance means that the definition doesn't place the symbol; then its own layer
  // holds.
  const bool is_placed = kind_.code == UG_USER_SYMBOL && definition_of(*this).instance >= 0;
  return is_placed ? definition_of(*this).layer : ug_drafted::GetLayer();
}

std::uint8_t ug_annotation::GetDisplayStatus() {
  // Other kinds start as shown, which lets the base class decide. For a user symbol any other
  // status of the definition wins over its own.
  const std::uint8_t placed =
      kind_.code == UG_USER_SYMBOL ? definition_of(*this).display_status : std::uint8_t{UG_SHOWN};
  return placed != UG_SHOWN ? placed : ug_drafted::GetDisplayStatus();
}

/// Crosshatches and labels of other annotations belong to what they are on.
bool ug_annotation::is_in_list_of(std::int32_t) const {
  // A user symbol whose definition says is_symbol counts as shown even if read_record took it off
  // the list, but it must still be complete.
  const bool is_shown = is_listed() || (kind_.code == UG_USER_SYMBOL && definition_of(*this).is_symbol);
  return is_shown && is_complete_ && kind_.code != UG_CROSSHATCH && kind_.code != UG_LABEL_ON_PARENT &&
         kind_.code != -1;
}

const drawn_annotation* ug_annotation::content(int row) {
  // The row is handed to draw_annotation, so it matters just to the call that builds the content.
  return put_together(*this, drawn_, [&] { return std::make_shared<drawn_annotation>(draw_annotation(*this, row)); });
}

UG_MATRIX* ug_annotation::GetMatrix() { return content_of(*this).plane.matrix(); }

void ug_annotation::GetOrigin(double* point) { give_vector(content_of(*this).origin, point); }

void ug_annotation::GetModelOrigin(double* point) {
  const drawn_annotation& drawn = content_of(*this);
  // Without a matrix there is nothing to convert with, so a default point is given, although
  // GetOrigin still gives the origin as drawn.
  give_vector(drawn.plane.matrix() ? drawn.plane.to_part(drawn.origin) : point3{}, point);
}

std::int32_t ug_annotation::GetTextBlockCount() { return static_cast<std::int32_t>(content_of(*this).texts.size()); }

void ug_annotation::GetTextBlocks(UG_TEXT_BLOCK*& blocks) {
  blocks = guarded<UG_TEXT_BLOCK*>(nullptr, [&] { return host_text_blocks(content_of(*this).texts); });
}

std::int32_t ug_annotation::GetLeaderCount() {
  // Of the kinds with other lines, assorted parts alone keep their leader count. A centerline of a
  // circle has arcs but no such lines, so it gets the drawn count too.
  const bool is_centerline = kind_.is(with_other_lines) && kind_.code != UG_ASSORTED_PARTS;
  return is_centerline ? 0 : content_of(*this).leader_count;
}

KELMUG_ERROR ug_annotation::GetLeaders(std::int32_t& count, UG_LEADER_DATA*& leaders) {
  return give(*this, &drawn_annotation::leaders, count, leaders);
}

UG_LINE_GEOMETRY* ug_annotation::GetLineGeometry() {
  // Asks content() directly, since null is the answer here for missing content. The pointer leads
  // into the content itself and isn't a copy, so it is valid no longer than that content.
  const drawn_annotation* drawn = content();
  return drawn && drawn->has_line_geometry ? const_cast<UG_LINE_GEOMETRY*>(&drawn->line_geometry) : nullptr;
}

KELMUG_ERROR ug_annotation::GetPolylines(std::int32_t& count, UG_POLYLINE*& lines) {
  const bool can_draw = kind_.is(with_other_lines);
  return give(*this, &drawn_annotation::lines, count, lines, can_draw ? KELMUG_OK : KELMUG_ENTITY_NOT_APPLICABLE);
}

KELMUG_ERROR ug_annotation::GetArcs(std::int32_t& count, UG_ANNOTATION_ARC*& arcs) {
  const bool can_draw = kind_.is(with_arcs);
  return give(*this, &drawn_annotation::arcs, count, arcs, can_draw ? KELMUG_OK : KELMUG_ENTITY_NOT_APPLICABLE);
}

std::int32_t ug_annotation::GetTerminatorCount() {
  return static_cast<std::int32_t>(content_of(*this).terminators.size());
}

void ug_annotation::GetTerminators(UG_TERMINATOR*& terminators) {
  terminators =
      guarded(static_cast<UG_TERMINATOR*>(nullptr), [&] { return host_records(content_of(*this).terminators); });
}

std::int32_t ug_annotation::GetIdSymbolShape() { return content_of(*this).id_symbol_shape; }
double ug_annotation::GetIdSymbolValue() { return content_of(*this).id_symbol_size; }

KELMUG_ERROR ug_annotation::GetSymbolPlacements(std::int32_t& count, UG_SYMBOL_PLACEMENT*& placements) {
  // Unlike lines and arcs, a kind without placements is answered with KELMUG_INVALID_ANNOTATION.
  const bool can_draw = kind_.is_user_symbol() || kind_.code == UG_GDT_SYMBOL;
  return give(*this, &drawn_annotation::placements, count, placements,
              can_draw ? KELMUG_OK : KELMUG_INVALID_ANNOTATION);
}

KELMUG_ERROR ug_annotation::GetGdtKind(std::uint32_t& kind) {
  // Goes by the variety in kind_.of and not by the code, so it needs no content and works for
  // annotations that can't be read.
  return hand_out(kind_.of == annotation_kind::datum_target    ? UG_GDT_DATUM_TARGET
                  : kind_.of == annotation_kind::control_frame ? UG_GDT_CONTROL_FRAME
                                                               : UG_GDT_OTHER,
                  kind);
}

KELMUG_ERROR ug_annotation::GetLabelPosition(std::uint32_t& position) {
  position = 0;
  if (kind_.code != UG_LABEL && kind_.code != UG_PMI_LABEL) return KELMUG_ENTITY_NOT_APPLICABLE;
  return hand_out_read(position, [&] { return content_of(*this).label_position; });
}

}  // namespace kelmug
