// What an assembly places, and the part files to which that leads: see `ug_part::data`.
#pragma once

#include <cstdint>
#include <deque>
#include <list>
#include <span>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "assembly/component.h"
#include "format/external_references.h"
#include "part/part_data.h"

namespace kelmug {

/// Used under the loading lock.
class part_components final : public part_data {
 public:
  explicit part_components(ug_part& part);

  /// The part itself, at the top of the tree; null for one that places nothing.
  ug_component* top() const { return top_; }
  /// What the part stores below a component of its own.
  std::span<ug_component* const> stored_below(const ug_component& component) const;
  /// Keeps a component that isn't stored.
  ug_component& copy(ug_component& stored, ug_component& parent) { return copies_.emplace_back(stored, parent); }
  // What components have now, and had before a host loaded other parts.
  ug_iterator& keep(ug_iterator children) { return lists_.emplace_back(std::move(children)); }
  ug_component::place& keep(const ug_component::place& found) { return places_.emplace_back(found); }
  /// The same children as in a list, in another order.
  std::unordered_map<const ug_iterator*, ug_iterator>& ordered_lists() { return ordered_lists_; }
  /// The first of these children that the instance with that persistent id makes; or null.
  ug_component* find_by_instance(const ug_iterator& children, std::uint32_t id);

  // By the locations that reference entities of the assembly store have.
  std::string_view file_name_at(std::uint32_t location) const;
  const ug_wchar* wide_name_at(std::uint32_t location);  // null for none
  ug_part* part_at(std::uint32_t location);

 private:
  void arrange_stored(ug_om_segment& store);

  ug_part& part_;
  ug_component* top_ = nullptr;
  std::vector<ug_component*> stored_;                                 // those below each component follow one another
  std::unordered_map<std::int32_t, std::span<ug_component*>> below_;  // by object index of the one above
  std::deque<ug_component> copies_;
  std::list<ug_iterator> lists_;
  std::list<ug_component::place> places_;
  std::unordered_map<const ug_iterator*, ug_iterator> ordered_lists_;
  std::unordered_map<const ug_iterator*, std::unordered_map<std::uint32_t, ug_component*>> by_instance_;
  std::vector<external_file> files_;
  std::unordered_map<const char*, wide_string> wide_names_;  // by the stored name, which many files can share
  std::vector<ug_part*> parts_;
};

constexpr int deepest_level = 100;  // real products have some 15; each level costs the ones below it more

}  // namespace kelmug
