// Lines, arcs and texts that annotations and dimensions draw. The file has an object for each; they are read in place.
#pragma once

#include <kelmug/annotations.h>

#include <cstdint>
#include <optional>
#include <vector>

#include "annotations/drafted.h"

namespace kelmug {

class ug_pmtext;
struct nested_record;

/// An end of a line of which nothing is known.
inline UG_TERMINATOR unknown_terminator() {
  UG_TERMINATOR terminator = {};
  terminator.kind = terminator.font = terminator.line_width = -1;
  return terminator;
}

/// A text of which nothing is known.
inline UG_TEXT_BLOCK unknown_text() {
  UG_TEXT_BLOCK text = {};
  text.kind = text.anchor = text.alignment = text.color_index = text.font = text.line_width = -1;
  text.parameters[1] = 1;
  text.line_space = 2;
  return text;
}
/// How a text is written, where the record of its owner names an object for that; none when there is no such object.
std::optional<UG_TEXT_BLOCK> read_text_style(ug_om_segment& segment, std::int32_t reference);

class drafted_primitive final : public record_reader {
 public:
  drafted_primitive(const ug_om_segment& segment, std::int32_t link) { read(segment, link); }

  bool is_line() const { return is_of_kind(1); }
  bool is_arc() const { return is_of_kind(2); }
  bool is_text() const { return is_of_kind(3); }

  /// `UG_POLYLINE_KIND` or `UG_ANNOTATION_ARC::kind`; -1 when the file doesn't tell.
  std::int32_t get_kind() const;
  std::uint8_t get_style() const;
  /// Of a line x and y of each point, of arcs start and end of each.
  const std::vector<double>& get_numbers() const { return numbers_; }
  /// The line, with points that live as long as the part.
  UG_POLYLINE make_polyline() const;

  struct text_line {
    const char* text;             // null for none
    const ug_pmtext* parametric;  // where the text comes from, if it shows something of the model
  };
  const std::vector<text_line>& get_lines() const { return lines_; }
  /// What the file calls the text; null for none.
  const char* get_kind_name() const;

  void take_area(record_cursor& in, const record_area& area) override;
  void take_nested(record_cursor& in, const nested_record& record) override;

 private:
  bool is_of_kind(std::int16_t kind) const;

  std::vector<double> numbers_;
  std::vector<text_line> lines_;
};

/// A line of a text, with all that it points to. The last character marks the end of the line; annotations drop it.
UG_TEXT_LINE make_text_line(const record_cursor& in, const drafted_primitive::text_line& line,
                            bool without_end_mark = false);
/// Where a text stands and how it is written, from the record that names it: all but its lines.
UG_TEXT_BLOCK read_text_place(const record_cursor& in, const nested_record& record);
/// What the text is for, before annotations and dimensions make a `UG_TEXT_BLOCK::kind` of it.
std::int32_t read_text_kind(const record_cursor& in, const nested_record& record);

/// An end of a line, without a size.
UG_TERMINATOR read_terminator(const record_cursor& in, const nested_record& record);

}  // namespace kelmug
