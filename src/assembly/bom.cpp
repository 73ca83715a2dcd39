#include "assembly/bom.h"

#include <algorithm>
#include <map>
#include <string_view>
#include <unordered_map>
#include <utility>

#include "assembly/component.h"
#include "assembly/part_components.h"
#include "format/text.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Goes through the components below one. Those with the same below them are a group, of which one is enough.
class component_groups {
 public:
  struct group {
    std::string_view reference_set;
    bool has_children = false;
    bool ends_in_circle = false;  // what is left out there depends on what stands above
    std::vector<std::pair<ug_part*, group*>> children;
    std::uint64_t quantity = 0;
  };

  explicit component_groups(ug_component& top) {
    end_of_circle_.ends_in_circle = true;
    find(top).quantity = 1;
  }

  /// Each group after those to which its children belong.
  std::deque<group>& all() { return groups_; }

 private:
  group& find(ug_component& component) {
    ug_component* const pattern = component.pattern();
    if (!pattern) return component.closes_circle() ? end_of_circle_ : without_children_;
    std::vector<group*>& alike = by_pattern_[pattern];
    const std::string_view reference_set = component.reference_set();
    for (group* known : alike) {
      if (known->reference_set == reference_set && !known->ends_in_circle) return *known;
    }
    // Parts that place each other can do so in more ways than anybody could go. Then the last one has to do for all.
    constexpr std::size_t enough = 20'000;
    if (!alike.empty() && seen_again_ > enough) return *alike.back();

    const std::vector<UG_ENTITY*>& children = component.children();
    if (!alike.empty()) seen_again_ += children.size();
    group made;
    made.reference_set = reference_set;
    made.has_children = !children.empty();
    for (UG_ENTITY* item : children) {
      ug_component& child = component_in(item);
      ug_part* const part = child.find_part();
      if (!part) continue;
      group& below = find(child);
      made.children.emplace_back(part, &below);
      made.ends_in_circle |= below.ends_in_circle;
    }
    return *alike.emplace_back(&groups_.emplace_back(std::move(made)));
  }

  std::size_t seen_again_ = 0;  // components below others with the same pattern
  std::deque<group> groups_;
  group without_children_, end_of_circle_;
  std::map<const ug_component*, std::vector<group*>> by_pattern_;
};

std::uint64_t limited(std::uint64_t number) { return std::min<std::uint64_t>(number, ~std::uint32_t{0}); }

}  // namespace

std::vector<used_part> find_used_parts(ug_part& root) {
  std::vector<used_part> used = {{&root}};
  auto* const components = root.IsAssembly() ? root.find_data<part_components>() : nullptr;
  if (!components || !components->top()) return used;
  std::unordered_map<ug_part*, std::size_t> places = {{&root, 0}};
  component_groups groups(*components->top());
  for (auto group = groups.all().rbegin(); group != groups.all().rend(); ++group) {
    for (const auto& [part, below] : group->children) {
      const auto [place, is_new] = places.try_emplace(part, used.size());
      if (is_new) used.push_back({part});
      used_part& found = used[place->second];
      found.quantity = static_cast<std::uint32_t>(limited(found.quantity + group->quantity));
      found.is_sub_assembly |= below->has_children;
      below->quantity = limited(below->quantity + group->quantity);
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
  std::erase_if(parts, [](const used_part& used) { return used.quantity == 0; });  // the root, unless it places itself
  std::ranges::sort(parts, {}, [](const used_part& used) { return wide_view(used.part->GetFilePath()); });
  for (const used_part& used : parts) {
    ug_bom_item& item = items_.emplace_back(used);
    if (items_.size() > 1) items_[items_.size() - 2].set_next(&item);
  }
}

}  // namespace kelmug
