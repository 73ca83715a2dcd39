#include "layouts/table.h"

#include <algorithm>
#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace kelmug {
namespace {

/// The rows of all subjects by the hashes of their names, those of a class in the order in which it had their schemas.
std::vector<std::pair<std::uint32_t, const layout_row*>> index_of_rows() {
  std::vector<std::pair<std::uint32_t, const layout_row*>> index;
  for (const auto* subject : all_layouts) {
    for (const layout_row& row : *subject) {
      index.emplace_back(row.name.hash, &row);
      if (!row.other_name.empty()) index.emplace_back(row.other_name.hash, &row);
    }
  }
  std::ranges::sort(index);
  return index;
}

}  // namespace

found_layout find_layout(const class_name& name, std::string_view schema) {
  static const auto index = index_of_rows();
  found_layout found;
  auto known = std::ranges::lower_bound(index, name.hash, {}, [](const auto& entry) { return entry.first; });
  for (; known != index.end() && known->first == name.hash; ++known) {
    const layout_row& row = *known->second;
    if (!(row.name == name || row.other_name == name)) continue;
    if (row.holds_in(without_prefix(schema))) return {&row};
    found = {&row, false};
  }
  if (found.row || name.text.starts_with("UGS::")) return found;
  const std::string long_name = "UGS::" + std::string(name.text);
  return find_layout(class_name(long_name), schema);
}

}  // namespace kelmug
