/*
 * Reads the lines, arcs and texts that drafting objects draw and turns them into the structures
 * that hosts get. A `drafted_primitive` gathers numbers and texts while its base reads the record,
 * through `take_area` and `take_nested`; its getters then work from what was gathered. The free
 * functions decode the nested records that place a text or an arrowhead, whose integers stand in
 * another order from nx8 on. Points and strings for hosts are kept by the segment, so they outlive
 * the reader.
 */
#include "annotations/primitives.h"

#include <algorithm>
#include <iterator>

#include "expressions/pmtext.h"
#include "format/release.h"
#include "objects/nested_records.h"

namespace kelmug {
namespace {

struct named_kind {
  std::string_view class_name;
  std::int32_t kind;
};

// Arcs and lines share this table, but their numbers belong to different enumerations, so a kind
// has a meaning only together with `is_arc` or `is_line`.
constexpr named_kind kinds[] = {
    {"ANN_ARC_dimension_arc1", 0},
    {"ANN_ARC_dimension_arc2", 1},
    {"ANN_ARC_extension_arc1", 2},
    {"ANN_ARC_extension_arc2", 3},
    {"ANN_ARC_centerline", 4},
    {"ANN_ARC_inspection_arc", 5},
    {"ANN_ARC_all_around", 6},
    {"ANN_LINE_stub_line", UG_POLYLINE_STUB},
    {"ANN_LINE_dimension_line1", UG_POLYLINE_LEADER},
    {"ANN_LINE_dimension_line2", UG_POLYLINE_DIMENSION_2},
    {"ANN_LINE_extension_line1", UG_POLYLINE_EXTENSION},
    {"ANN_LINE_extension_line2", UG_POLYLINE_EXTENSION_2},
    {"ANN_LINE_added_line", UG_POLYLINE_ADDED},
    {"ANN_LINE_crosshatch_line", UG_POLYLINE_CROSSHATCH},
    {"ANN_LINE_centerline", UG_POLYLINE_CENTERLINE},
    {"ANN_LINE_tolerance_line", UG_POLYLINE_TOLERANCE},
    {"ANN_LINE_dual_bracket", UG_POLYLINE_DUAL_BRACKET},
    {"ANN_LINE_inspection_line", UG_POLYLINE_INSPECTION},
    {"ANN_LINE_narrow_leader_line", UG_POLYLINE_NARROW_LEADER},
    {"ANN_LINE_jog_line", UG_POLYLINE_JOG},
};

}  // namespace

// A subtype counts only within its type, so both must match: 42 with 1 is a line, with 2 an arc,
// with 3 a text.
bool drafted_primitive::is_of_kind(std::int16_t kind) const {
  constexpr std::int16_t primitive = 42;
  return head().object.type_word == primitive && head().object.subtype == kind;
}

// The whole name must match once its prefix is gone. Classes of texts aren't in the table, so they
// give -1.
std::int32_t drafted_primitive::get_kind() const {
  const std::string_view name = without_prefix(stored_class().name().text);
  const auto known = std::ranges::find(kinds, name, &named_kind::class_name);
  return known == std::end(kinds) ? -1 : known->kind;
}

// Packs font and width into one byte, with four widths to a font: font 2 and width 3 give 4 * 2 +
// 3 - 1 = 10. A width below 1 counts as 1.
std::uint8_t drafted_primitive::get_style() const {
  return static_cast<std::uint8_t>(4 * fields().integer("font") + std::max(fields().integer("width"), 1) - 1);
}

UG_POLYLINE drafted_primitive::make_polyline() const {
  std::vector<double> points;
  // `i + 1 < size` also holds for an empty list, where `size - 1` would wrap round, and leaves out
  // a last x without its y.
  for (std::size_t i = 0; i + 1 < numbers_.size(); i += 2) {
    points.insert(points.end(), {numbers_[i], numbers_[i + 1], 0});
  }
  UG_POLYLINE line = {};
  line.style = get_style();
  line.kind = get_kind();
  // A segment has two points of its own, thus six coordinates: 8 stored numbers make 4 points, 12
  // coordinates and 2 segments.
  line.segment_count = static_cast<std::int32_t>(points.size() / 6);
  line.points = segment().keep(points);
  return line;
}

// The name is returned whole, with its prefix, unlike the one that `get_kind` looks up.
const char* drafted_primitive::get_kind_name() const {
  const std::string_view name = stored_class().name().text;
  return name.find("ANN_TEXT_") == name.npos ? nullptr : segment().keep_text(name);
}

void drafted_primitive::take_area(record_cursor& in, const record_area& area) {
  // A later area of numbers replaces an earlier one, whereas texts add up. Links are followed in
  // areas of each kind, and those that don't lead to a parametric text with content are skipped.
  if (area.kind == record_area::numbers) numbers_.assign(area.fields.numbers.begin(), area.fields.numbers.end());
  for (const std::int32_t link : area.fields.links) {
    const auto* text = as<ug_pmtext>(in.segment().object_at(link));
    if (text && text->get_text()) lines_.push_back({text->get_text(), text});
  }
}

void drafted_primitive::take_nested(record_cursor&, const nested_record& record) {
  if (record.is("EDTEXT")) lines_.push_back({record.fields.texts[0], nullptr});
}

namespace {

/// In the order of old releases, whatever the file has.
enum text_integer { line_width, alignment, color, kind, font };

// From nx8 on the five integers are rotated by two places: `kind` moves from 3 to (3 + 2) % 5 = 0,
// `font` from 4 to 1, `line_width` from 0 to 2. The record must have all five.
std::int32_t integer_of(const record_cursor& in, const nested_record& record, text_integer which) {
  const int first = in.version() >= nx8 ? 2 : 0;
  return record.fields.integers[static_cast<std::size_t>((which + first) % 5)];
}

}  // namespace

UG_TEXT_LINE make_text_line(const record_cursor& in, const drafted_primitive::text_line& line, bool without_end_mark) {
  std::string_view text = line.text ? line.text : "";
  in.segment().count_copy(text.size());  // hosts get one for each line that repeats it
  // `remove_suffix` on an empty view is undefined, hence the check. The length for the host is
  // taken after this cut.
  if (without_end_mark && !text.empty()) text.remove_suffix(1);
  std::vector<UG_TEXT_REFERENCE> references;
  if (line.parametric) references = line.parametric->read_references();
  return {static_cast<std::int32_t>(text.size()), const_cast<char*>(in.segment().keep_text(text)),
          static_cast<std::int32_t>(references.size()), in.segment().keep(references)};
}

// The three integers are rotated as well: the kind is at 1 in old files and at (1 + 2) % 3 = 0
// from nx8 on, the filled flag at 0 and then at 2. At least five numbers must be there. Font and
// line width stay -1.
UG_TERMINATOR read_terminator(const record_cursor& in, const nested_record& record) {
  const std::size_t first = in.version() >= nx8 ? 2 : 0;
  const auto integer = [&](std::size_t i) { return record.fields.integers[(i + first) % 3]; };
  const std::span<const double> numbers = record.fields.numbers;
  UG_TERMINATOR terminator = unknown_terminator();
  terminator.kind = static_cast<std::int8_t>(integer(1));
  terminator.is_filled = integer(0) == 1;
  std::ranges::copy(numbers.first(2), terminator.position);
  terminator.direction = numbers[2];
  terminator.angle = numbers[4];
  return terminator;
}

std::optional<UG_TEXT_BLOCK> read_text_style(ug_om_segment& segment, std::int32_t reference) {
  const stored_object style(segment, stored_object(segment, reference).link("text_data_object"));
  const std::vector<double> sizes = style.numbers("text_sizes");
  const std::vector<std::int32_t> codes = style.integers("text_codes");
  // Both counts must match exactly before anything is indexed below; otherwise the caller learns
  // that there is no style.
  if (sizes.size() != 6 || codes.size() != 3) return std::nullopt;
  UG_TEXT_BLOCK text = unknown_text();
  text.size = sizes[0];
  text.angle = sizes[2];
  // Sizes 3 to 5 go to parameters 1 to 3; parameter 0 keeps the 0 of `unknown_text`.
  std::copy_n(&sizes[3], 3, &text.parameters[1]);
  text.alignment = codes[0];
  text.font = codes[2];
  return text;
}

// Takes ten numbers: two for the origin, four for angle and sizes, four parameters. A shorter
// record would be read past its end. The kind is left at 0 for the caller to set from
// `read_text_kind`.
UG_TEXT_BLOCK read_text_place(const record_cursor& in, const nested_record& record) {
  const std::span<const double> numbers = record.fields.numbers;
  UG_TEXT_BLOCK block = {};
  block.alignment = integer_of(in, record, alignment);
  block.color_index = integer_of(in, record, color);
  block.font = integer_of(in, record, font);
  block.line_width = integer_of(in, record, line_width);
  std::ranges::copy(numbers.first(2), block.origin);
  block.angle = numbers[2];
  block.size = numbers[3];
  block.width = numbers[4];
  block.height = numbers[5];
  std::ranges::copy(numbers.subspan(6, 4), block.parameters);
  return block;
}

std::int32_t read_text_kind(const record_cursor& in, const nested_record& record) {
  return integer_of(in, record, kind);
}

}  // namespace kelmug
