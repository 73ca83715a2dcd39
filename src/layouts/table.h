// The table of layers: what each stored class adds to records. Its rows stand as text in a source for each subject; look
// for a class in all of them. notation.h tells how to read them.
#pragma once

#include <array>
#include <cstddef>
#include <span>
#include <string_view>

#include "layouts/notation.h"

namespace kelmug {

/// The rows of a subject, in alphabetical order without "UGS::".
struct layout_text {
  std::string_view text;
  int line;  // of the source, where they begin

  template <std::size_t Size>
  consteval layout_text(const char (&rows)[Size], int first_line = __builtin_LINE())
      : text(rows + 1, Size - 2), line(first_line) {}
};

extern const std::span<const layout_row> annotations_layouts, assembly_layouts, drafting_layouts, expressions_layouts,
    features_layouts, geometry_layouts, materials_layouts, part_layouts;
inline constexpr const std::span<const layout_row>* all_layouts[] = {
    &annotations_layouts, &assembly_layouts, &drafting_layouts,  &expressions_layouts,
    &features_layouts,    &geometry_layouts, &materials_layouts, &part_layouts};

/// The compiler takes the rows apart: a load asks for few of them.
template <const layout_text& Text>
constexpr auto rows_of = [] {
  constexpr std::size_t count = [] {
    std::size_t rows = 0;
    for (std::string_view rest = Text.text; !rest.empty(); ++rows) take_row(rest);
    return rows;
  }();
  std::array<layout_row, count> rows;
  std::string_view rest = Text.text;
  for (layout_row& row : rows) row = take_row(rest);
  return rows;
}();

struct layout_fault {
  int line = 0;
  row_fault what = row_fault::none;
};

consteval layout_fault find_fault(const layout_text& rows) {
  std::string_view last;
  const auto fault_at = [&](const char* place, row_fault what) {
    int line = rows.line + 1;
    for (const char* c = rows.text.data(); c != place; ++c) line += *c == '\n';
    return layout_fault{line, what};
  };
  for (std::string_view rest = rows.text; !rest.empty();) {
    const layout_row row = take_row(rest);
    const char* const heading = row.name.text.data();
    const std::string_view name = without_prefix(row.name.text);
    if (name < last) return fault_at(heading, row_fault::order);
    last = name;
    layout_parser parser(row.fields);
    parser.parse([](char) { return 0; });
    if (parser.fault() != row_fault::none) return fault_at(parser.position(), parser.fault());
    // Versions count the changes of a schema, so it has to be named. Objects inside records tell theirs, too.
    if (parser.has_versions() && row.schema.empty()) return fault_at(heading, row_fault::heading);
  }
  return {};
}

template <layout_fault Fault>
struct check_rows {
  static_assert(Fault.line == 0, "this row of the table of layers is unsound");
};
/// Asserted behind the rows of a subject: an unsound one doesn't compile, and the message tells the line.
template <layout_fault Fault>
constexpr bool rows_are_sound = sizeof(check_rows<Fault>) > 0;

struct found_layout {
  const layout_row* row = nullptr;  // none for a class that the table doesn't have
  bool has_schema = true;           // else the row is that of the newest schema
};
/// What a class of a file adds to records. Both names are as the file has them.
found_layout find_layout(const class_name& name, std::string_view schema);

}  // namespace kelmug
