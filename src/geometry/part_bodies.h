// The bodies of a part with their kernel data: see `ug_part::data`.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "geometry/partition.h"
#include "objects/lazy.h"
#include "part/part_data.h"

namespace kelmug {

class ug_entity;
class ug_part;
class ug_solid;

class part_bodies final : public part_data {
 public:
  static constexpr bool needs_load = false;
  explicit part_bodies(ug_part& part);
  ~part_bodies();

  /// Kernel data by the number that bodies know them by; or null.
  ug_ps_partition* find_partition(std::int32_t id) const;
  /// The body that is known by the id of a partition; or null.
  ug_solid* find_solid(std::int32_t partition_id) const;
  /// False when another body has that id.
  bool register_solid(std::int32_t partition_id, ug_solid& solid) {
    return solids_.emplace(partition_id, &solid).second;
  }
  void link_solids_to_partitions() const;
  /// What a file of transmit data begins with. Empty when the part stores none.
  const std::string& header_text();
  /// The bodies in the order in which the part chains them. Null when that can't be read.
  const std::vector<ug_entity*>* in_order();

 private:
  ug_part& part_;
  std::vector<std::unique_ptr<ug_ps_partition>> partitions_;  // by id
  std::map<std::int32_t, ug_solid*> solids_;                  // by id of their partitions
  lazy<std::string> header_text_;
  lazy<std::vector<ug_entity*>> in_order_;
};

}  // namespace kelmug
