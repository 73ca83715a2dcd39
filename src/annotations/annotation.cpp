#include "annotations/annotation.h"

#include "annotations/drawn_annotation.h"
#include "annotations/shown_definitions.h"
#include "format/release.h"
#include "objects/host_memory.h"

namespace kelmug {
namespace {

template <class Record>
KELMUG_ERROR give(const std::vector<Record>& records, std::int32_t& count, Record*& copy) {
  copy = host_records(records, count);
  return KELMUG_OK;
}

}  // namespace

void ug_annotation::read_record(record_cursor& in) {
  constexpr std::int16_t mark_alone = 37;
  const record_head head = read_head(in);
  constexpr std::uint16_t deleted = 2;
  const std::uint16_t layer = head.display.layer;
  if (layer < 1 || layer > 256 || head.object.status == deleted) set(listed, false);
  is_complete_ = head.object.subtype != mark_alone || in.version() < nx75;
}

/// A user symbol that shows a surface finish is told as one.
std::int32_t ug_annotation::GetSubType() {
  if (kind_.code != UG_USER_SYMBOL || !definition_of(*this).is_surface_finish) return kind_.code;
  return definition_of(*this).is_owned ? UG_PMI_SURFACE_FINISH : UG_SURFACE_FINISH;
}

std::uint16_t ug_annotation::GetLayer() {
  const bool is_placed = kind_.code == UG_USER_SYMBOL && definition_of(*this).instance >= 0;
  return is_placed ? definition_of(*this).layer : ug_drafted::GetLayer();
}

std::uint8_t ug_annotation::GetDisplayStatus() {
  const std::uint8_t placed =
      kind_.code == UG_USER_SYMBOL ? definition_of(*this).display_status : std::uint8_t{UG_SHOWN};
  return placed != UG_SHOWN ? placed : ug_drafted::GetDisplayStatus();
}

/// Crosshatches and labels of other annotations belong to what they are on.
bool ug_annotation::is_in_list_of(std::int32_t) const {
  const bool is_shown = is_listed() || (kind_.code == UG_USER_SYMBOL && definition_of(*this).is_symbol);
  return is_shown && is_complete_ && kind_.code != UG_CROSSHATCH && kind_.code != UG_LABEL_ON_PARENT &&
         kind_.code != -1;
}

const drawn_annotation* ug_annotation::content(int row) {
  return guarded(static_cast<const drawn_annotation*>(nullptr), [&] {
    const auto* drawn = drawn_.get(file().loading_lock(), [&]() -> std::shared_ptr<const drawn_annotation> {
      const ug_om_segment::copying counted(segment());
      return std::make_shared<drawn_annotation>(draw_annotation(*this, row));
    });
    return drawn ? drawn->get() : nullptr;
  });
}

namespace {

/// For operations that answer even where nothing can be read.
const drawn_annotation& content_of(ug_annotation& annotation) {
  static const drawn_annotation nothing;
  const drawn_annotation* drawn = annotation.content();
  return drawn ? *drawn : nothing;
}

}  // namespace

UG_MATRIX* ug_annotation::GetMatrix() { return content_of(*this).plane.matrix(); }

void ug_annotation::GetOrigin(double* point) { give_vector(content_of(*this).origin, point); }

void ug_annotation::GetModelOrigin(double* point) {
  const drawn_annotation& drawn = content_of(*this);
  give_vector(drawn.plane.matrix() ? drawn.plane.to_part(drawn.origin) : point3{}, point);
}

std::int32_t ug_annotation::GetTextBlockCount() { return static_cast<std::int32_t>(content_of(*this).texts.size()); }

void ug_annotation::GetTextBlocks(UG_TEXT_BLOCK*& blocks) {
  blocks = guarded<UG_TEXT_BLOCK*>(nullptr, [&] { return host_text_blocks(content_of(*this).texts); });
}

std::int32_t ug_annotation::GetLeaderCount() {
  const bool is_centerline = kind_.is(with_other_lines) && kind_.code != UG_ASSORTED_PARTS;
  return is_centerline ? 0 : content_of(*this).leader_count;
}

KELMUG_ERROR ug_annotation::GetLeaders(std::int32_t& count, UG_LEADER_DATA*& leaders) {
  count = 0;
  leaders = nullptr;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] { return give(content_of(*this).leaders, count, leaders); });
}

UG_LINE_GEOMETRY* ug_annotation::GetLineGeometry() {
  const drawn_annotation* drawn = content();
  return drawn && drawn->has_line_geometry ? const_cast<UG_LINE_GEOMETRY*>(&drawn->line_geometry) : nullptr;
}

KELMUG_ERROR ug_annotation::GetPolylines(std::int32_t& count, UG_POLYLINE*& lines) {
  count = 0;
  lines = nullptr;
  if (!kind_.is(with_other_lines)) return KELMUG_ENTITY_NOT_APPLICABLE;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] { return give(content_of(*this).lines, count, lines); });
}

KELMUG_ERROR ug_annotation::GetArcs(std::int32_t& count, UG_ANNOTATION_ARC*& arcs) {
  count = 0;
  arcs = nullptr;
  if (!kind_.is(with_arcs)) return KELMUG_ENTITY_NOT_APPLICABLE;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] { return give(content_of(*this).arcs, count, arcs); });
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
  count = 0;
  placements = nullptr;
  if (!kind_.is_user_symbol() && kind_.code != UG_GDT_SYMBOL) return KELMUG_INVALID_ANNOTATION;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] { return give(content_of(*this).placements, count, placements); });
}

KELMUG_ERROR ug_annotation::GetGdtKind(std::uint32_t& kind) {
  kind = kind_.of == annotation_kind::datum_target    ? UG_GDT_DATUM_TARGET
         : kind_.of == annotation_kind::control_frame ? UG_GDT_CONTROL_FRAME
                                                      : UG_GDT_OTHER;
  return KELMUG_OK;
}

KELMUG_ERROR ug_annotation::GetLabelPosition(std::uint32_t& position) {
  position = 0;
  if (kind_.code != UG_LABEL && kind_.code != UG_PMI_LABEL) return KELMUG_ENTITY_NOT_APPLICABLE;
  position = content_of(*this).label_position;
  return KELMUG_OK;
}

}  // namespace kelmug
