#include "layouts/table.h"

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

namespace kelmug {
namespace {

/// By the hash of a name; those of a class in the order in which it had their schemas.
using named_row = std::pair<std::uint32_t, layout_row>;

std::vector<named_row> read_rows() {
  std::vector<named_row> rows;
  for (const layout_text* subject : all_layouts) {
    for (std::string_view rest = subject->text; !rest.empty();) {
      const layout_row row = take_row(rest);
      rows.emplace_back(row.name.hash, row);
      if (!row.older_name.empty()) rows.emplace_back(row.older_name.hash, row);
    }
  }
  std::ranges::stable_sort(rows, {}, &named_row::first);
  return rows;
}

}  // namespace

found_layout find_layout(const class_name& name, std::string_view schema) {
  static const std::vector<named_row> rows = read_rows();
  found_layout found;
  for (const auto& [hash, row] : std::ranges::equal_range(rows, name.hash, {}, &named_row::first)) {
    if (!(row.name == name || row.older_name == name)) continue;
    if (row.schema.empty() || row.schema == without_prefix(schema)) return {&row};
    found = {&row, false};
  }
  if (found.row || name.text.starts_with("UGS::")) return found;
  const std::string long_name = "UGS::" + std::string(name.text);
  return find_layout(class_name(long_name), schema);
}

}  // namespace kelmug
