#include "assembly/bom.h"

#include <algorithm>
#include <map>
#include <unordered_map>

#include "assembly/component.h"
#include "assembly/part_components.h"
#include "format/text.h"
#include "part/part.h"

namespace kelmug {
namespace {

struct listed_part {
  ug_part* part;
  bool is_read;  // what it places counts; otherwise its assembly tells what stands below the component
  auto operator<=>(const listed_part&) const = default;
};

struct placed_parts {
  listed_part what;
  std::uint32_t count = 0;
};

/// What a part places itself, and what it stores below sub-assemblies that can't be read.
std::vector<placed_parts> find_placed_parts(const listed_part& assembly) {
  std::vector<placed_parts> placed;
  std::map<listed_part, std::size_t> known;
  const bool places_parts = assembly.is_read && assembly.part->IsAssembly();
  auto* const components = places_parts ? assembly.part->find_data<part_components>() : nullptr;
  ug_component* const top = components ? components->top() : nullptr;
  std::vector<ug_component*> to_visit;
  if (top) to_visit.push_back(top);
  while (!to_visit.empty()) {
    ug_component& above = *to_visit.back();
    to_visit.pop_back();
    for (UG_ENTITY* item : above.children()) {
      ug_component& component = component_in(item);
      ug_part* const shown = component.find_part();
      if (!shown) continue;
      const listed_part what = {shown, component.can_read_part()};
      const auto [place, is_new] = known.try_emplace(what, placed.size());
      if (is_new) placed.push_back({what});
      ++placed[place->second].count;
      if (!what.is_read) to_visit.push_back(&component);
    }
  }
  return placed;
}

std::uint32_t limited(std::uint64_t number) { return static_cast<std::uint32_t>(std::min<std::uint64_t>(number, ~0u)); }

}  // namespace

std::vector<used_part> find_used_parts(ug_part& root) {
  struct visited_part {
    std::vector<placed_parts> placed;
    std::size_t next = 0;
    bool is_open = true;  // something below it is still to be visited
    std::uint64_t quantity = 0;
  };
  const listed_part top = {&root, true};
  std::map<listed_part, visited_part> visited;
  std::vector<listed_part> order;  // each part before those that place it
  std::vector<listed_part> path = {top};
  visited[top] = {find_placed_parts(top)};
  while (!path.empty()) {
    visited_part& current = visited[path.back()];
    if (current.next == current.placed.size()) {
      current.is_open = false;
      order.push_back(path.back());
      path.pop_back();
      continue;
    }
    placed_parts& below = current.placed[current.next++];
    const auto [found, is_new] = visited.try_emplace(below.what);
    if (is_new) {
      found->second.placed = find_placed_parts(below.what);
      path.push_back(below.what);
    } else if (found->second.is_open) {
      below.count = 0;  // files that place each other
    }
  }

  std::ranges::reverse(order);
  std::vector<used_part> used;
  std::unordered_map<ug_part*, std::size_t> places;
  visited[top].quantity = 1;
  for (const listed_part& what : order) {
    const visited_part& current = visited[what];
    const auto [place, is_new] = places.try_emplace(what.part, used.size());
    if (is_new) used.push_back({what.part});
    used_part& same = used[place->second];
    same.quantity = limited(same.quantity + current.quantity);
    same.is_sub_assembly |= !current.placed.empty();
    for (const placed_parts& below : current.placed) {
      std::uint64_t& quantity = visited[below.what].quantity;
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
