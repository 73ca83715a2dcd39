#include "layouts/table.h"

#include <algorithm>
#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace kelmug {
namespace {

/// The rows of all subjects, and where those of a name stand.
struct row_index {
  using entry = std::pair<std::uint32_t, std::uint32_t>;  // hash of a name, place of the row

  row_index() {
    for (const layout_text* subject : all_layouts) {
      for (std::string_view rest = subject->text; !rest.empty();) {
        const layout_row& row = rows.emplace_back(take_row(rest));
        const auto place = static_cast<std::uint32_t>(rows.size() - 1);
        names.emplace_back(row.name.hash, place);
        if (!row.older_name.empty()) names.emplace_back(row.older_name.hash, place);
      }
    }
    std::ranges::sort(names);
  }

  std::vector<layout_row> rows;  // those of a class in the order in which it had their schemas
  std::vector<entry> names;
};

}  // namespace

found_layout find_layout(const class_name& name, std::string_view schema) {
  static const row_index index;
  found_layout found;
  auto known = std::ranges::lower_bound(index.names, name.hash, {}, &row_index::entry::first);
  for (; known != index.names.end() && known->first == name.hash; ++known) {
    const layout_row& row = index.rows[known->second];
    if (!(row.name == name || row.older_name == name)) continue;
    if (row.schema.empty() || row.schema == without_prefix(schema)) return {&row};
    found = {&row, false};
  }
  if (found.row || name.text.starts_with("UGS::")) return found;
  const std::string long_name = "UGS::" + std::string(name.text);
  return find_layout(class_name(long_name), schema);
}

}  // namespace kelmug
