// Kernel data: the exact geometry of bodies, which a part file stores apart from the objects of its model.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "geometry/transmit_data.h"
#include "objects/lazy.h"
#include "objects/segment.h"

namespace kelmug {

class part_bodies;
class ug_solid;

/// One area of kernel data. Each body has its own, by whose id it is known. Bodies can share their data: then one of
/// the areas holds them, and says which bodies these are.
class ug_ps_partition {
 public:
  ug_ps_partition(ug_part& part, part_bodies& bodies, const area& place)
      : part_(part), bodies_(bodies), place_(place) {}

  ug_part& part() const { return part_; }
  std::int32_t get_id() const { return place_.id; }
  std::int32_t get_kind() const { return place_.kind; }

  /// Tells the partitions what their headers say of each other. The part has this done for the partition of every body,
  /// once all bodies are known; the four answers below rest on it.
  void read_body_map();
  /// What the identifiers of the body's faces and edges lack to be those of the kernel.
  std::int32_t get_identifier_offset() const { return identifier_offset_; }
  /// The kernel's identifier of the body among those that share its data; 0 for a body that has its data for itself.
  std::uint32_t get_kernel_body_id() const;
  /// Id of the partition on which this one depends; 0 for none.
  std::int32_t get_data_partition_id() const { return data_partition_id_; }
  /// Ids of the partitions whose bodies share the data stored here.
  const std::vector<std::int32_t>& get_entries() const { return entries_; }

  bool has_sub_partitions() { return !header().sub_partitions.empty(); }
  /// The partition that holds the data of this one: nearly always itself. Null when the file lacks it.
  ug_ps_partition* find_data_partition();

  // Each hands out what is stored here, or fails with 23 when it is missing or damaged.
  void copy_main_data(transmit_output& to);
  void copy_second_section(transmit_output& to);  // bodies of some kinds have one besides
  /// What files of transmit data begin with. One partition of a part stores it.
  std::string read_header_text();

 private:
  struct shared_body {
    std::int32_t partition;
    std::uint32_t kernel_id;
  };
  struct stored_header {
    bool deflated = false;
    std::uint64_t text_at = 0;
    std::uint64_t text_size = 0;
    std::uint64_t main_size = 0;
    std::uint64_t second_size = 0;
    std::int32_t data_partition = 0;  // 0: here
    std::vector<std::int32_t> sub_partitions;
    std::vector<shared_body> bodies;

    std::uint64_t main_at() const { return text_at + text_size; }
    std::uint64_t main_end() const { return main_at() + main_size; }
  };

  /// The header. One that can't be read is that of a partition without data.
  const stored_header& header();
  stored_header read_header() const;
  static stored_header parse_header(ug_record_stream& in, int version);
  area piece(std::uint64_t offset, std::uint64_t size) const;
  void link();

  ug_part& part_;
  part_bodies& bodies_;
  const area place_;
  lazy<stored_header> header_;
  inflated_size main_inflated_ = 0, second_inflated_ = 0;
  bool linked_ = false;
  bool shares_data_ = false;
  std::int32_t identifier_offset_ = 0;
  std::uint32_t kernel_body_id_ = 0;
  std::int32_t data_partition_id_ = 0;
  std::vector<std::int32_t> entries_;
};

/// The tool of a boolean has no partition of its own any more: this is the one that still holds its shape. Null for other
/// bodies. Reads the part's features if need be. (features/answers.cpp)
ug_ps_partition* find_partition_of_tool(ug_solid& body);

}  // namespace kelmug
