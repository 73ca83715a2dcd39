/*
 * Reads the record of a control frame into zones, modifiers, datum references and texts, answers
 * host queries from them, and lays out what the frame draws. Two layouts exist: read_rows keeps
 * what the rows tell and sets frames_, while read_drawn_rows mostly steps over the fields and
 * leaves frames_ null, which later tells draw to build text blocks. All readers share one
 * sequential cursor, so each must take exactly its own fields, in stored order. The offset and its
 * mode belong to the whole frame, so what the first row sets also bears on the second.
 */
#include "gdt/feature_control_frame.h"

#include <algorithm>
#include <cmath>
#include <cstring>

#include "annotations/leader.h"
#include "annotations/primitives.h"
#include "format/release.h"
#include "gdt/datum.h"
#include "gdt/tolerance_instance.h"
#include "gdt/tolerance_record.h"
#include "gdt/tolerance_text.h"
#include "geometry/matrix.h"
#include "objects/host_memory.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

// Two classes count as planar, but read_modifiers expects different closing fields for each of
// them, so this result can't replace the class itself there.
std::int32_t zone_kind(const ug_class_descriptor* zone_class) {
  if (is_named(zone_class, "TOL_implied_planar_zone") || is_named(zone_class, "TOL_general_offset_zone")) {
    return UG_GDT_ZONE_PLANAR;
  }
  return is_named(zone_class, "TOL_cylindrical_zone") ? UG_GDT_ZONE_CYLINDRICAL : UG_GDT_ZONE_OTHER;
}

/// A text that a user added to a frame.
class added_text final : public record_reader {
 public:
  // A link to an object of another class is no error: exists stays false, both links stay -1 and
  // there are no lines. Both accepted classes are read with the same layout.
  added_text(const ug_om_segment& segment, std::int32_t link) {
    const ug_class_descriptor* stored = segment.class_of(link);
    if (!is_named(stored, "NOTE_appended_text") && !is_named(stored, "AppendedText")) return;
    read_head(segment, link, [this](record_cursor& in) {
      const drawn_head head = read_drawn_head(in);
      point = head.fields().link("point");
      text_data = head.fields().link("text_data");
      // The lines come after the drawn head in the record, so the head has to be consumed first.
      lines = read_added_texts(in);
    });
    exists = true;
  }

  bool exists = false;
  std::int32_t point = -1;
  std::int32_t text_data = -1;
  std::vector<const char*> lines;
};

// A null text becomes a line of length 0 that keeps its null pointer, since strlen can't take
// null. The lines point at the caller's characters, which must outlive the block.
void set_lines(ug_om_segment& segment, std::span<const char* const> texts, UG_TEXT_BLOCK& block) {
  std::vector<UG_TEXT_LINE> lines;
  for (const char* text : texts) {
    const std::size_t length = text ? std::strlen(text) : 0;
    lines.push_back({static_cast<std::int32_t>(length), const_cast<char*>(text), 0, nullptr});
  }
  block.lines = segment.keep(lines, block.line_count);
}

}  // namespace

void ug_tol_fcf::take_area(record_cursor& in, const record_area& area) {
  ug_drafted::take_area(in, area);
  // An area without a matrix leaves an earlier one in place; where several areas have one, the
  // last holds.
  if (const std::int32_t matrix = find_matrix(in, area); matrix >= 0) matrix_ = matrix;
}

void ug_tol_fcf::read_record(record_cursor& in) {
  read_head(in);
  // Must be set before the layout is chosen: read_rows builds the first row's text on it, and
  // read_drawn_rows leaves it as the frame's only text.
  texts_[0] = segment().keep_text(text_of_characteristic(GetSubType()));
  const drawn_head head = read_drawn_head(in);
  const stored_fields fields = head.fields();
  point_ = fields.link("point");
  text_data_ = fields.link("text_data");
  text_width_ = fields.number("drawn_width");

  in.u16();
  const bool is_drawn = in.u16() != 0;
  const auto* owner = as<ug_tolerance_instance>(segment().object_at(head.owner));
  // The flag alone isn't enough. If the owner is no tolerance instance, or is one of another type,
  // the rows are read in full.
  if (is_drawn && owner && owner->is_of_tolerance()) {
    read_drawn_rows(in);
  } else {
    read_rows(in);
  }
}

// Reads one or two rows, each announced by a class reference. A second row makes the frame
// composite: the first text gets a leading "C", and the second starts with four spaces instead of
// the characteristic, so "POS|" at the start of the first becomes "CPOS|".
void ug_tol_fcf::read_rows(record_cursor& in) {
  for (std::int32_t& text : added_texts_) text = in.link();
  in.u8();
  std::string first(texts_[0]), second;
  if (is_named(in.class_reference(), "FCF_frame_refs")) first += read_row(in, 0);
  if (is_named(in.class_reference(), "FCF_frame_refs")) {
    is_composite_ = true;
    second = "    " + read_row(in, 1);
    first.insert(0, "C");
  }
  texts_ = {segment().keep_text(first), segment().keep_text(second)};
  // Done last because frames_ gets a copy: later changes to rows_ wouldn't show in it. Once it is
  // set, draw gives the point without texts.
  frames_ = segment().keep(std::span(rows_).first(is_composite_ ? 2 : 1));
}

// Takes the fields in stored order and builds the text along the way, though in an order of its
// own: the free state comes before the statistical mark, so a value of 0.05 with both, and no
// shape or condition, ends as "0.05(F)<ST>".
std::string ug_tol_fcf::read_row(record_cursor& in, std::size_t index) {
  const ug_class_descriptor* zone_class = in.class_reference();
  in.u16();
  const UG_GDT_VALUE value = read_value(in).get(segment());
  UG_GDT_ZONE zone = {zone_kind(zone_class), 0, value.value, static_cast<std::int16_t>(value.decimals), -1};
  // These are in stored order, because the loop below fills the places one after another.
  enum symbol { shape, condition, statistical, free_state, second_condition, symbol_count };
  std::string_view symbols[symbol_count];
  for (std::string_view& symbol : symbols) symbol = read_symbol(in);
  const bool is_statistical = symbols[statistical] == "Statistical", is_free = symbols[free_state] == "Free State";
  if (is_statistical) modifier_kinds_.push_back(UG_GDT_STATISTICAL);
  if (is_free) modifier_kinds_.push_back(UG_GDT_FREE_STATE);

  std::string text(text_of_shape(symbols[shape]));
  text += text_of_value(value.value);
  const material_condition* const first = find_condition(symbols[condition]);
  const material_condition* const second = find_condition(symbols[second_condition]);
  const auto says_nothing = [](const material_condition* known) { return !known || known->symbol.empty(); };
  // The zone has room for one condition, and the first is preferred. The second holds only if it
  // has a symbol and the first is unknown or has an empty one. With neither known, the code stays
  // 0. The text still takes both.
  if (const material_condition* holds = says_nothing(first) && !says_nothing(second) ? second : first) {
    zone.condition = static_cast<std::int32_t>(holds->code);
  }
  if (first) text += first->text;
  if (is_free) text += "(F)";
  if (is_statistical) text += "<ST>";
  if (second) text += second->text;

  const UG_GDT_ZONE_MODIFIERS modifiers = read_modifiers(in, zone_class);
  if (modifiers.projected) text += "<P>" + text_of_value(modifiers.projected->length.value);
  // Has to follow read_modifiers, which reads the offset mode and any offset that the file itself
  // gives.
  set_default_offset(zone);
  rows_[index].zone = segment().keep_one(zone);
  rows_[index].modifiers = segment().keep_one(modifiers);

  // Where the link leads to no datum frame, the row keeps empty references and its text gets no
  // closing bar.
  if (auto* datums = read_as<ug_tol_feat_drf_single>(segment(), in.link())) {
    datum_frames_.push_back(datums);
    text += datums->get_text() + "|";
    const auto& [primary, secondary, tertiary] = datums->get_references();
    rows_[index].primary = primary;
    rows_[index].secondary = secondary;
    rows_[index].tertiary = tertiary;
  }
  return text;
}

/// A frame that belongs to what shows it has its rows in another place, and tells little of them.
void ug_tol_fcf::read_drawn_rows(record_cursor& in) {
  for (std::int32_t& text : added_texts_) text = in.link();
  in.u8();
  for (std::size_t i = 0; i < rows_.size(); ++i) {
    // A missing row still takes up its class reference, so the loop goes on to the second place
    // instead of ending.
    if (!is_named(in.class_reference(), "FCF_frame_refs")) continue;
    const ug_class_descriptor* zone_class = in.class_reference();
    in.u16();
    // Read only to move the cursor. The five fields skipped next stand where read_row finds its
    // symbols.
    read_value(in);
    in.skip_fields("5l");
    rows_[i].modifiers = segment().keep_one(read_modifiers(in, zone_class));
    // The datum link is passed over, so GetDatumReferences has nothing to give for such a frame.
    in.link();
    has_second_row_ = i == 1;
  }
  in.skip_fields("l h l");
  if (GetSubType() == UG_GDT_SURFACE_PROFILE) in.link();
}

// Serves both layouts. Each optional part is announced by a class reference, and fields are read
// for it only if the name is one of those tested here.
UG_GDT_ZONE_MODIFIERS ug_tol_fcf::read_modifiers(record_cursor& in, const ug_class_descriptor* zone_class) {
  UG_GDT_ZONE_MODIFIERS modifiers = {};
  const ug_class_descriptor* basis = in.class_reference();
  if (is_named(basis, "TOL_unit_basis_area")) {
    modifier_kinds_.push_back(UG_GDT_UNIT_AREA);
    modifiers.unit_area = segment().keep_one(read_unit_basis(in, 3));
  } else if (is_named(basis, "TOL_unit_basis_length")) {
    modifier_kinds_.push_back(UG_GDT_UNIT_LENGTH);
    modifiers.unit_length = segment().keep_one(read_unit_basis(in, 2));
  }
  stored_value value;
  if (is_named(in.class_reference(), "TOL_maximum")) {
    modifier_kinds_.push_back(UG_GDT_MAXIMUM);
    in.link();
    if (read_optional_value(in, value)) modifiers.maximum = segment().keep_one(value.get(segment()));
  }
  // An offset and a projected zone share this place, so a row can have only one of them. An offset
  // found here keeps set_default_offset from working one out.
  const ug_class_descriptor* offset = in.class_reference();
  if (is_named(offset, "TOL_cache")) {
    offset_ = read_value(in).get(segment());
  } else if (is_named(offset, "TOL_projected_zone")) {
    modifier_kinds_.push_back(UG_GDT_PROJECTED);
    modifiers.projected = segment().keep_one(read_projected_zone(in));
  }
  // This field is read once in a frame. For a second row the test on the mode also keeps the
  // cursor where it is, and reading again would shift all that follows.
  if (GetSubType() == UG_GDT_SURFACE_PROFILE && !offset_mode_) offset_mode_ = static_cast<std::uint32_t>(in.i16());
  if (in.version() >= nx2 && is_named(zone_class, "TOL_general_offset_zone")) in.u8();
  in.skip_fields("2h");
  if (is_named(zone_class, "TOL_implied_planar_zone")) in.u16();
  // By now the list also has the kinds that read_row found among the symbols, which is why it adds
  // them before calling this.
  modifiers.kinds = segment().keep(modifier_kinds_, modifiers.count);
  return modifiers;
}

// The first value has its own decimals, while the others share one field in which the last one
// present wins: values with 2, 1 and 3 decimals give 2 and 3. An absent value leaves 0 in its
// place.
UG_GDT_UNIT_BASIS ug_tol_fcf::read_unit_basis(record_cursor& in, int count) {
  UG_GDT_UNIT_BASIS basis = {};
  for (int i = 0; i < count; ++i) {
    stored_value stored;
    if (!read_optional_value(in, stored)) continue;
    const UG_GDT_VALUE value = stored.get(segment());
    basis.values[i] = value.value;
    (i == 0 ? basis.first_decimals : basis.other_decimals) = value.decimals;
  }
  return basis;
}

// Without a length the axis link isn't read either, and the zone stays all zeros. A direction is
// taken only from an axis with exactly three numbers, as the copy writes as many as it gets.
UG_GDT_PROJECTED_ZONE ug_tol_fcf::read_projected_zone(record_cursor& in) {
  UG_GDT_PROJECTED_ZONE zone = {};
  in.link();
  stored_value length;
  if (!read_optional_value(in, length)) return zone;
  zone.length = length.get(segment());
  const stored_object axis(segment(), in.link());
  const std::vector<double> direction = axis.numbers("direction");
  if (axis.is("AXIS") && direction.size() == 3) std::ranges::copy(direction, zone.direction);
  return zone;
}

/// How far the zone of a surface profile lies outside the part, unless the file tells it.
void ug_tol_fcf::set_default_offset(const UG_GDT_ZONE& zone) {
  // An offset that is already there stays, whether it came from the file or was worked out for the
  // first row.
  if (!offset_mode_ || offset_) return;
  enum : std::uint32_t { half, all, none };
  const auto decimals = static_cast<std::uint16_t>(zone.decimals);
  // This stays for a mode other than the three below: zero, shown with two decimals.
  offset_ = {0, 2};
  if (*offset_mode_ == half) {
    // Half of an odd last digit needs one more decimal: 0.05 with 2 decimals counts as 5, giving
    // 0.025 with 3, while 0.04 counts as 4, giving 0.02 with 2. Rounding comes first because the
    // product may narrowly miss a whole number.
    const bool is_odd = std::fmod(std::round(zone.value * std::pow(10.0, decimals)), 2) != 0;
    offset_ = {zone.value / 2, static_cast<std::uint16_t>(decimals + is_odd)};
  } else if (*offset_mode_ == all) {
    offset_ = {zone.value, decimals};
  } else if (*offset_mode_ == none) {
    offset_ = {0, 0};
  }
}

KELMUG_ERROR ug_tol_fcf::GetInfo(UG_GDT_FCF_INFO& info) {
  info = {GetSubType(), is_composite_ ? 2 : 1, frames_};
  return KELMUG_OK;
}

KELMUG_ERROR ug_tol_fcf::GetFrameZones(std::int32_t& count, UG_GDT_ZONE*& zones, UG_GDT_ZONE_MODIFIERS*& modifiers) {
  count = 0;
  zones = nullptr;
  modifiers = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    const std::size_t rows = is_composite_ ? 2 : 1;
    // The first array has an owner until both are filled, so it is freed if the second allocation
    // fails. A row without a zone, as in a drawn frame, gives one of zeros.
    host_owned<UG_GDT_ZONE> first(host_array<UG_GDT_ZONE>(rows));
    modifiers = host_array<UG_GDT_ZONE_MODIFIERS>(rows);
    for (std::size_t i = 0; i < rows; ++i) {
      first[i] = rows_[i].zone ? *rows_[i].zone : UG_GDT_ZONE{};
      modifiers[i] = rows_[i].modifiers ? *rows_[i].modifiers : UG_GDT_ZONE_MODIFIERS{};
    }
    zones = first.release();
    count = static_cast<std::int32_t>(rows);
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_tol_fcf::GetDatumReferences(std::int32_t& count, UG_GDT_DATUM_FRAME*& frames) {
  count = 0;
  frames = nullptr;
  // Having no datums is a success. Otherwise there is one entry for each row with datums, so an
  // entry's position needn't be that of its row.
  if (datum_frames_.empty()) return KELMUG_OK;
  return guarded(KELMUG_READ_FAILED, [&] {
    frames = host_array<UG_GDT_DATUM_FRAME>(datum_frames_.size());
    for (ug_tol_feat_drf_single* datums : datum_frames_) {
      const auto& [primary, secondary, tertiary] = datums->get_references();
      frames[count++] = {datums->GetName(), nullptr, primary, secondary, tertiary};
    }
    return KELMUG_OK;
  });
}

// Only a surface profile gets a mode while it is read; for other frames this fails with both
// outputs set to zero.
KELMUG_ERROR ug_tol_fcf::GetZoneData(std::uint32_t& mode, UG_GDT_VALUE& outside) {
  mode = offset_mode_.value_or(0);
  outside = offset_mode_ ? offset_.value_or(UG_GDT_VALUE{}) : UG_GDT_VALUE{};
  return offset_mode_ ? KELMUG_OK : KELMUG_INVALID_ANNOTATION;
}

KELMUG_ERROR ug_tol_fcf::GetStrings(std::uint32_t which, std::int32_t& count, char**& texts) {
  count = 0;
  texts = nullptr;
  if (which >= added_texts_.size()) return KELMUG_OK;
  return guarded(KELMUG_READ_FAILED, [&] {
    // The added texts are read from the segment at each call, as read_record keeps only their
    // links. That needs the loading lock.
    const std::lock_guard lock(file().loading_lock());
    const added_text text(segment(), added_texts_[which]);
    texts = host_texts(text.lines);
    count = static_cast<std::int32_t>(text.lines.size());
    return KELMUG_OK;
  });
}

UG_DIMENSION_DATA ug_tol_fcf::draw(std::span<const char* const> lines) {
  UG_DIMENSION_DATA data = {};
  const bool is_drawn = !frames_;  // rows that are told aren't
  const view_plane plane(is_drawn && matrix_ >= 0 ? &matrix_at(segment(), matrix_) : nullptr);
  data.matrix = plane.matrix();
  data.layer = GetLayer();
  data.display_status = GetDisplayStatus();
  const point3 origin = plane.from_part(position_of(segment(), point_).value_or(point3{}));
  give_vector(origin, data.point);
  if (!is_drawn) return data;

  // Only remainders 1 and 2 count as a side, and only before nx85: style 5 gives 1 and so a line
  // width of 2. The signed cast turns 255 into -1, which is no side.
  const int side = static_cast<std::int8_t>(GetLineStyle()) % 4;
  const bool has_side = file().get_version_code() < nx85 && (side == 1 || side == 2);
  std::vector<UG_TEXT_BLOCK> texts;
  const auto add = [&](UG_TEXT_BLOCK text, std::int32_t kind, const point3& place) {
    text.kind = kind;
    text.anchor = 1;
    text.color_index = GetColorIndex();
    text.line_width = has_side ? side + 1 : 1;
    give_vector(place, text.origin);
    // The origin moves down by the first parameter, so callers must set that before they call
    // this: with a size of 2, the frame's own text has 3 here and goes from 10 to 7.
    text.origin[1] -= text.parameters[0];
    texts.push_back(text);
  };
  if (std::optional<UG_TEXT_BLOCK> style = read_text_style(segment(), text_data_)) {
    style->width = text_width_;
    style->height = 2 * style->size;
    style->parameters[0] = 1.5 * style->size;
    add(*style, 1, origin);
  }
  for (const std::int32_t link : added_texts_) {
    const added_text stored(segment(), link);
    if (!stored.exists) continue;
    const std::optional<point3> place = position_of(segment(), stored.point);
    point3 in_plane = place ? plane.from_part(*place) : point3{};
    if (std::optional<UG_TEXT_BLOCK> style = read_text_style(segment(), stored.text_data)) {
      // Three lines of size 2 with a fourth parameter of 1 give a height of 9.
      style->height = static_cast<double>(stored.lines.size()) * (style->parameters[3] + style->size);
      style->parameters[0] = style->size;
      add(*style, 7, in_plane);
    } else {
      texts.push_back(unknown_text());
      give_vector(in_plane, texts.back().origin);
    }
    // Either branch has added exactly one block, so the last one is this text's.
    set_lines(segment(), stored.lines, texts.back());
  }
  // Two rows need twice the height: a size of 3 gives 6 for one row and 12 for both.
  if (!texts.empty() && has_second_row_) texts.front().height *= 2;
  if (!texts.empty() && !lines.empty()) set_lines(segment(), lines, texts.front());
  if (plane.matrix()) {
    // Added texts have points of their own that may lie at another depth, so all are brought to
    // that of the frame's point.
    for (UG_TEXT_BLOCK& text : texts) text.origin[2] = origin[2];
  }
  data.texts = segment().keep(texts, data.text_count);
  return data;
}

}  // namespace kelmug
