// The order in which NX lists the components of an assembly: see `ug_part::data`.
#pragma once

#include <kelmug/part.h>

#include <cstdint>
#include <span>
#include <unordered_map>
#include <vector>

#include "objects/iterator.h"
#include "part/part_data.h"

namespace kelmug {

class ug_component;
class ug_part;

/// Used under the loading lock.
class part_component_order final : public part_data {
 public:
  explicit part_component_order(ug_part& part);

  UG_NAVIGATOR_ORDER kind() const { return kind_; }
  bool flag() const { return flag_; }

  /// Whether a user has put the components below one into an order.
  static bool has_ordered(ug_component& above);
  /// That order. Those without a place follow the others.
  static ug_iterator arrange(ug_component& above, std::vector<UG_ENTITY*> children);
  /// The place of a component among its siblings, from 1 on; 0 for none.
  static std::int32_t place_of(ug_component& component);

 private:
  void take_user_order(ug_part& part, std::int32_t map);
  void take_ids(const std::vector<std::uint32_t>& ids, std::span<ug_component* const> children);

  UG_NAVIGATOR_ORDER kind_ = UG_ORDER_CHRONOLOGICAL;
  bool flag_ = false;
  bool follows_parts_ = false;                             // below a sub-assembly, the order is that of its part
  std::unordered_map<std::int32_t, std::int32_t> places_;  // by object index; 0 for one that only has an order below it
};

}  // namespace kelmug
