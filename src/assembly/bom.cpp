#include "assembly/bom.h"

#include <algorithm>
#include <unordered_map>
#include <unordered_set>

#include "assembly/component.h"
#include "assembly/part_components.h"
#include "format/text.h"
#include "part/part.h"

namespace kelmug {
namespace {

struct placed_part {
  ug_part* part;
  std::uint32_t count;
};

/// What a part places itself, and what it stores below sub-assemblies that can't be asked.
std::vector<placed_part> find_placed_parts(ug_part& part) {
  std::vector<placed_part> placed;
  std::unordered_map<ug_part*, std::size_t> known;
  ug_component* const top = part.data<part_components>().top();
  std::vector<ug_component*> to_visit;
  if (top) to_visit.push_back(top);
  while (!to_visit.empty()) {
    ug_component& above = *to_visit.back();
    to_visit.pop_back();
    for (UG_ENTITY* item : above.children()) {
      ug_component& component = component_in(item);
      ug_part* const shown = component.find_part();
      if (!shown) continue;
      const auto [place, is_new] = known.try_emplace(shown, placed.size());
      if (is_new) placed.push_back({shown, 0});
      ++placed[place->second].count;
      if (shown->is_waiting() || shown->GetLoadStatus() != KELMUG_OK) to_visit.push_back(&component);
    }
  }
  return placed;
}

std::uint32_t limited(std::uint64_t number) { return static_cast<std::uint32_t>(std::min<std::uint64_t>(number, ~0u)); }

}  // namespace

std::vector<used_part> find_used_parts(ug_part& root) {
  struct visited_part {
    std::vector<placed_part> placed;
    std::size_t next = 0;
    bool is_open = true;  // something below it is still to be visited
    std::uint64_t quantity = 0;
  };
  std::unordered_map<ug_part*, visited_part> visited;
  std::vector<ug_part*> order;  // each part before those that place it
  std::vector<ug_part*> path = {&root};
  visited[&root] = {find_placed_parts(root)};
  while (!path.empty()) {
    visited_part& current = visited[path.back()];
    if (current.next == current.placed.size()) {
      current.is_open = false;
      order.push_back(path.back());
      path.pop_back();
      continue;
    }
    placed_part& below = current.placed[current.next++];
    const auto found = visited.find(below.part);
    if (found == visited.end()) {
      visited[below.part] = {find_placed_parts(*below.part)};
      path.push_back(below.part);
    } else if (found->second.is_open) {
      below.count = 0;  // files that place each other
    }
  }

  std::ranges::reverse(order);
  std::vector<used_part> used;
  visited[&root].quantity = 1;
  for (ug_part* part : order) {
    const visited_part& current = visited[part];
    used.push_back({part, limited(current.quantity), !current.placed.empty()});
    for (const placed_part& below : current.placed) {
      std::uint64_t& quantity = visited[below.part].quantity;
      quantity = limited(quantity + std::uint64_t{limited(current.quantity)} * below.count);
    }
  }
  return used;
}

ug_bom_item::ug_bom_item(const used_part& used) {
  const wide_view path = used.part->GetFilePath();
  const wide_view folder = folder_of(path);
  file_name_ = to_utf8(file_name(path));
  folder_ = to_utf8(folder.substr(0, folder.empty() ? 0 : folder.size() - 1));
  data_ = {file_name_.data(), folder_.data(), used.quantity, used.is_sub_assembly};
}

ug_bom::ug_bom(ug_part& root) {
  std::vector<used_part> parts = find_used_parts(root);
  parts.erase(parts.begin());
  std::ranges::sort(parts, {}, [](const used_part& used) { return wide_view(used.part->GetFilePath()); });
  for (const used_part& used : parts) {
    ug_bom_item& item = items_.emplace_back(used);
    if (items_.size() > 1) items_[items_.size() - 2].set_next(&item);
  }
}

}  // namespace kelmug
