/*
 * Turns the component records of an assembly into a tree and maps file locations to names and
 * opened parts. The constructor reads the list of files and, if the class of components is read,
 * has arrange_stored group the components by parent; stored_below then only looks up a group. Wide
 * names, parts and the maps by instance id are made at the first request and kept, so later
 * requests get the same pointers.
 */
#include "assembly/part_components.h"

#include <algorithm>
#include <tuple>

#include "format/text.h"
#include "objects/find_or_make.h"
#include "part/part.h"

namespace kelmug {

part_components::part_components(ug_part& part) : part_(part) {
  if (!part.IsAssembly()) return;
  ug_om_segment& store = *part.get_segment(assembly_store);
  const ug_class_descriptor* stored = store.find_class_by_names("UGS::OCC_part_occurrence", "OCC_part_occurrence");
  if (!stored) return;
  files_ = store.read_external_files();
  // As long as files_, so a location that file_name_at accepts is also good for parts_.
  parts_.resize(files_.size());
  if (stored->is_read()) arrange_stored(store);
}

/// Links lead from each component to the one above it, to its first child and to its next sibling. The first of them make
/// the tree, and the others only its order: so no damage can lose a component or make a circle.
void part_components::arrange_stored(ug_om_segment& store) {
  const ug_class_descriptor* stored = store.find_class_by_names("UGS::OCC_part_occurrence", "OCC_part_occurrence");
  const auto component_at = [&](std::int32_t index) {
    const bool is_component = index >= stored->first_index() && index < stored->end_index();
    return is_component ? static_cast<ug_component*>(stored->instance(index - stored->first_index())) : nullptr;
  };
  constexpr std::int32_t not_in_chain = 0x7FFFFFFF;
  std::vector<std::int32_t> places(static_cast<std::size_t>(stored->instance_count()), not_in_chain);
  // Walks the chain of children of each component and numbers it from 0. A child that already has
  // a place ends the walk, which stops chains that run in a circle or into another one. A
  // component that no chain reaches keeps the highest value and sorts last among its siblings.
  for (std::int32_t i = 0; i < stored->instance_count(); ++i) {
    std::int32_t place = 0;
    std::int32_t next = component_at(stored->first_index() + i)->links().first_child;
    while (const ug_component* child = component_at(next)) {
      std::int32_t& known = places[static_cast<std::size_t>(next - stored->first_index())];
      if (known != not_in_chain) break;
      known = place++;
      next = child->links().next_sibling;
    }
  }

  // Say component 20 has the first child 22, whose next sibling is 21, while 23 names 20 as its
  // parent but is in no chain. The sorted rows are (20, 0, 22), (20, 1, 21) and (20, 0x7FFFFFFF,
  // 23), so below 20 stand 22, 21, 23.
  std::vector<std::tuple<std::int32_t, std::int32_t, std::int32_t>> order;  // parent, place in its chain, own index
  for (std::int32_t i = 0; i < stored->instance_count(); ++i) {
    const std::int32_t index = stored->first_index() + i;
    const std::int32_t parent = component_at(index)->links().parent;
    if (component_at(parent)) order.emplace_back(parent, places[static_cast<std::size_t>(i)], index);
    if (parent == -1 && !top_) top_ = component_at(index);
  }
  std::ranges::sort(order);
  stored_.reserve(order.size());
  for (const auto& [parent, place, index] : order) stored_.push_back(component_at(index));
  // The spans point into stored_, so it must be full before this loop and must not grow after it.
  for (std::size_t begin = 0; begin < order.size();) {
    const std::int32_t parent = std::get<0>(order[begin]);
    std::size_t end = begin + 1;
    while (end < order.size() && std::get<0>(order[end]) == parent) ++end;
    below_[parent] = std::span(stored_).subspan(begin, end - begin);
    begin = end;
  }

  if (!top_) return;
  std::vector<ug_component*> level = {top_};
  for (int depth = 0; depth < deepest_level && !level.empty(); ++depth) {
    std::vector<ug_component*> next;
    for (ug_component* above : level) {
      for (ug_component* child : stored_below(*above)) {
        child->set_stored_parent(above);
        next.push_back(child);
      }
    }
    level = std::move(next);
  }
}

std::span<ug_component* const> part_components::stored_below(const ug_component& component) const {
  const auto found = below_.find(component.get_object_index());
  return found == below_.end() ? std::span<ug_component* const>() : found->second;
}

ug_component* part_components::find_by_instance(const ug_iterator& children, std::uint32_t id) {
  const auto& known = find_or_make(by_instance_, &children, [&] {
    std::unordered_map<std::uint32_t, ug_component*> made;
    for (UG_ENTITY* item : children.objects()) {
      ug_component& child = component_in(item);
      // When an id comes twice, emplace leaves the first child in place.
      made.emplace(child.get_instance_id(), &child);
    }
    return made;
  });
  const auto found = known.find(id);
  return found == known.end() ? nullptr : found->second;
}

std::string_view part_components::file_name_at(std::uint32_t location) const {
  return location < files_.size() ? files_[location].name : std::string_view();
}

const ug_wchar* part_components::wide_name_at(std::uint32_t location) {
  const std::string_view name = file_name_at(location);
  if (name.empty()) return nullptr;
  // The key is the address of the characters, not the text, so files_ must stay unchanged once
  // names were handed out.
  return find_or_make(wide_names_, name.data(), [&] { return to_wide(name); }).c_str();
}

ug_part* part_components::part_at(std::uint32_t location) {
  if (file_name_at(location).empty()) return nullptr;
  ug_part*& part = parts_[location];
  if (!part) part = &part_.owner().component_part(part_, files_[location]);
  return part;
}

}  // namespace kelmug
