// How curves are drawn in one view alone. The records of the curves tell it.
#include <algorithm>
#include <memory>
#include <unordered_map>
#include <vector>

#include "annotations/drafted.h"
#include "drafting/view.h"
#include "objects/host_memory.h"
#include "objects/nested_records.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Fonts and widths: 100 stands for what isn't changed.
constexpr std::int32_t unchanged = 100;

// Start and end count from -32000 to 32000 along the curve. The lowest byte of the look is a code
// for font and width together, and its third byte can replace the width.
struct stored_edit {
  std::int32_t start;
  std::int32_t end;
  std::int32_t color;  // -1 for that of the curve
  std::int32_t look;   // font and width
};

// The two lists are kept apart because their codes are read by different rules. Hosts get those of
// the view first, with source 0, then those of the user, with source 1.
struct edits_in_view {
  std::vector<stored_edit> of_view;
  std::vector<stored_edit> of_user;
  bool empty() const { return of_view.empty() && of_user.empty(); }
};

/// What a curve stores of its look in each view, and of what it was made for.
class edits_reader final : public record_reader {
 public:
  // One pass through the record of the curve collects the edits for every view that it names, so
  // one reader serves many views.
  explicit edits_reader(const ug_entity& curve) { read(curve.segment(), curve.get_object_index()); }

  void take_nested(record_cursor& in, const nested_record& record) override {
    const bool is_of_view = record.is("VMODSG");
    if (!is_of_view && !record.is("VMODNW")) return;
    // The first link leads to the view, whose address is the key; in() finds the edits by the same
    // address.
    edits_in_view& edits = by_view_[find_target(in.segment(), record.fields.links[0])];
    const auto& values = record.fields.integers;
    (is_of_view ? edits.of_view : edits.of_user).push_back({values[0], values[1], values[2], values[3]});
  }

  const edits_in_view& in(const ug_entity& view) const {
    // Static, because a reference to it is returned for views without edits.
    static const edits_in_view none;
    const auto found = by_view_.find(&view);
    return found == by_view_.end() ? none : found->second;
  }

  /// -1 for a curve that wasn't made for a view.
  std::int32_t kind() const {
    // The class name of the parameters decides, without its prefix: SL_parms gives 2. A class that
    // isn't in the table gives -1, which is_registered() takes as not made for a view.
    constexpr struct {
      std::string_view parameters;
      std::int32_t kind;
    } kinds[] = {
        {"DROP_parms", 0},        {"DROP_curve_parms", 1}, {"SL_parms", 2},
        {"ANN_THD_sl_parms", 3},  {"SXE_parms", 4},        {"VICURVE_parms", 6},
        {"ANN_THD_sxe_parms", 5}, {"UVHATCH_parms", 7},    {"Drawing::InterferenceCurveParms", 10},
    };
    const std::string_view name = without_prefix(fields().object("parameters").class_name());
    const auto found = std::ranges::find(kinds, name, [](const auto& known) { return known.parameters; });
    return found == std::end(kinds) ? -1 : found->kind;
  }

 private:
  std::unordered_map<const ug_entity*, edits_in_view> by_view_;
};

/// Each of many views can ask for the edits of a curve. Those in a long record are kept.
class kept_edits final : public part_data {
 public:
  explicit kept_edits(ug_part&) {}
  // Call it under the loading lock, as both callers do: the map is changed here and has no lock of
  // its own. A short record is read again at each call, and its reader lives just as long as the
  // caller holds the pointer.
  static std::shared_ptr<const edits_reader> read(const ug_entity& curve) {
    constexpr std::size_t long_record = 1000;
    auto& kept = curve.part().data<kept_edits>().by_curve_;
    if (const auto known = kept.find(&curve); known != kept.end()) return known->second;
    const auto edits = std::make_shared<const edits_reader>(curve);
    const auto record = curve.segment().record_of(curve.stored_class(), curve.get_object_index());
    if (record.size() > long_record) kept.emplace(&curve, edits);
    return edits;
  }

 private:
  std::unordered_map<const ug_entity*, std::shared_ptr<const edits_reader>> by_curve_;
};

/// The third byte of a look can tell the width better than the first.
void set_width_from_third_byte(std::int32_t look, std::int32_t own_width, UG_VIEW_EDIT& edit) {
  // The cast makes bytes from 0x80 on negative, so they change nothing. A look of 0x070000 has
  // code 7 and gives width 2; code 3 gives the curve's own width, or 100 for edits of the user.
  const auto code = static_cast<std::int8_t>(look >> 16);
  if (code == 3) edit.width = own_width;
  if (code >= 5 && code <= 13) edit.width = code - 5;
}

constexpr std::int32_t widths_of_groups[] = {1, 2, 0};  // from 0x80, 0x90 and 0xA0 on

/// For codes that tell a font alone.
void set_font(int code, std::int32_t own_font, std::int32_t own_width, UG_VIEW_EDIT& edit) {
  // Must come before the range below, which would make font 7 of it.
  if (code == 0x08) {
    edit.font = own_font;
  } else if (code >= 1 && code <= 0x09) {
    edit.font = code - 1;
  } else if (code >= 0x0B && code <= 0x0E) {
    // Codes 0x0B to 0x0E go on at fonts 7 to 10. Code 0x0A sets nothing, so the font stays at the
    // 0 that edit_of() gave it.
    edit.font = code - 4;
  } else if (code != 0x0A) {
    edit.font = -1;
    if (code != 0) edit.width = own_width;
  }
}

void set_look_of_view(std::int32_t look, std::int32_t own_font, std::int32_t own_width, UG_VIEW_EDIT& edit) {
  const int code = look & 0xFF;
  const int low = code & 0xF;
  // The high half tells the width and the low half the font: 0x93 is in group 1 and gives width 2
  // and font 2. Group 3, from 0xB0 on, takes the curve's own width.
  if (code >= 0x80 && code <= 0xB8 && low <= 8) {
    const int group = (code - 0x80) / 16;
    edit.font = low == 8 ? own_font : low - 1;
    edit.width = code == 0x88 ? 0 : group < 3 ? widths_of_groups[group] : own_width;
  } else {
    set_font(code, own_font, own_width, edit);
  }
  // Comes last, so that the third byte wins over the width from the first.
  set_width_from_third_byte(look, own_width, edit);
}

void set_look_of_user(std::int32_t look, UG_VIEW_EDIT& edit) {
  const int code = look & 0xFF;
  const int low = code & 0xF;
  const int group = (code - 0x80) / 16;
  // Codes that end in 1, and 0xC0, go to set_font(), which gives them font -1 and width 100. 0xA1
  // is the exception, taken out before.
  const bool is_in_group = code >= 0x80 && code <= 0xCA && (low <= 8 || low == 0xA) && low != 1;
  if (code == 0xA1) {
    edit.font = unchanged;
  } else if (is_in_group && code != 0xC0) {
    // 0x9A gives font 0 and width 2. 0xB8 leaves both font and width unchanged, and 0xC4 gives
    // font 3 and width 1.
    edit.font = low == 8 ? unchanged : low == 0xA ? 0 : low - 1;
    edit.width = group < 3 ? widths_of_groups[group] : group == 3 ? unchanged : 1;
  } else {
    set_font(code, unchanged, unchanged, edit);
  }
  set_width_from_third_byte(look, unchanged, edit);
}

UG_VIEW_EDIT edit_of(const stored_edit& stored, std::uint32_t source) {
  // Turns -32000 into 0, 0 into 0.5 and 32000 into 1. Stored values beyond these bounds aren't cut
  // off.
  constexpr auto place = [](std::int32_t value) { return (value + 32000.0) / 64000.0; };
  UG_VIEW_EDIT edit = {};
  edit.source = source;
  edit.start = place(stored.start);
  edit.end = place(stored.end);
  return edit;
}

/// The curve as an object that this part stores; null for others.
ug_entity* stored_in(ug_part& part, UG_ENTITY* entity) {
  ug_entity* stored = dynamic_cast<ug_entity*>(entity);
  if (!stored || as<ug_reference_entity>(stored)) return nullptr;
  return &stored->part() == &part ? stored : nullptr;
}

bool is_curve(std::int32_t type) {
  return type == UG_TYPE_LINE || type == UG_TYPE_ARC || type == UG_TYPE_CONIC || type == UG_TYPE_BCURVE;
}

}  // namespace

// Edits count for views on a sheet whose style has some; other views get
// KELMUG_TYPE_NOT_APPLICABLE. An entity that this part doesn't store gives
// KELMUG_DATA_NOT_AVAILABLE.
KELMUG_ERROR ug_view_base::GetViewDependentEdits(UG_ENTITY* entity, std::uint32_t& count, UG_VIEW_EDIT*& edits) {
  count = 0;
  edits = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    const std::lock_guard lock(file().loading_lock());
    const ug_drafting_viewstyle* style = get_view_style();
    if (!style || !style->has_edits()) return KELMUG_TYPE_NOT_APPLICABLE;
    ug_entity* curve = stored_in(part(), entity);
    if (!curve) return KELMUG_DATA_NOT_AVAILABLE;
    // Hold this pointer to the end: the edits below are a reference into the reader, and for a
    // short record nothing else keeps it alive.
    const auto all_edits = kept_edits::read(*curve);
    const edits_in_view& stored = all_edits->in(*this);
    if (stored.empty()) {
      // A curve that was made for this view is a success even without edits: the count stays 0 and
      // the pointer null.
      return is_registered(*curve, all_edits->kind()) ? KELMUG_OK : KELMUG_DATA_NOT_AVAILABLE;
    }

    std::vector<UG_VIEW_EDIT> found;
    for (const stored_edit& piece : stored.of_view) {
      UG_VIEW_EDIT& edit = found.emplace_back(edit_of(piece, 0));
      const std::int32_t color_of_curve = static_cast<std::int16_t>(curve->GetColorIndex());
      edit.color = part().find_color(piece.color == -1 ? color_of_curve : piece.color);
      // The curve's own font and width go in because some codes refer to them, such as low half 8
      // for the font.
      set_look_of_view(piece.look, static_cast<std::int32_t>(curve->GetLineFont()), drawn_width(curve->GetLineWidth()),
                       edit);
    }
    for (const stored_edit& piece : stored.of_user) {
      UG_VIEW_EDIT& edit = found.emplace_back(edit_of(piece, 1));
      // Without a colour of its own, the piece keeps the 0 from edit_of(), not the colour of the
      // curve.
      if (piece.color != -1) edit.color = part().find_color(piece.color);
      set_look_of_user(piece.look, edit);
    }
    edits = host_records(found, count);
    return KELMUG_OK;
  });
}

/// Whether a curve was made for this view.
bool ug_view_base::is_registered(ug_entity& curve, std::int32_t curve_kind) const {
  UG_ITERATOR* views = nullptr;
  // A negative kind ends it before the curve is asked for its views.
  if (curve_kind < 0 || curve.GetViews(views) != KELMUG_OK) return false;
  for (UG_ENTITY* view : *views) {
    if (view == this) return true;
  }
  return false;
}

KELMUG_ERROR ug_view_base::GetCurveKind(UG_ENTITY* entity, std::uint32_t& kind) {
  // Stays so for a curve that has edits in this view but wasn't made for it, although the result
  // is then KELMUG_OK.
  kind = 0xFFFFFFFF;
  return guarded(KELMUG_READ_FAILED, [&] {
    const std::lock_guard lock(file().loading_lock());
    const ug_drafting_viewstyle* style = get_view_style();
    ug_entity* curve = stored_in(part(), entity);
    // Unlike GetViewDependentEdits(), this takes lines, arcs, conics and b-curves alone, and gives
    // one code for whatever doesn't fit.
    if (!style || !style->has_edits() || !curve || !is_curve(curve->GetType())) return KELMUG_ENTITY_NOT_APPLICABLE;
    const auto edits = kept_edits::read(*curve);
    const bool is_made_for_view = is_registered(*curve, edits->kind());
    if (is_made_for_view) kind = static_cast<std::uint32_t>(edits->kind());
    const bool is_known = is_made_for_view || !edits->in(*this).empty();
    return is_known ? KELMUG_OK : KELMUG_ENTITY_NOT_APPLICABLE;
  });
}

}  // namespace kelmug
