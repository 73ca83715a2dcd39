// What assemblies have changed of their components and of the objects in them, as lists for hosts.
#pragma once

#include <kelmug/assembly.h>

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "geometry/matrix4x4.h"
#include "objects/lazy.h"
#include "part/part_data.h"

namespace kelmug {

class ug_component;
class ug_entity_details;
class ug_entity_occurrence;
class ug_om_segment;
class ug_part;

/// What one assembly has changed. Used under the loading lock.
class occurrence_overrides final : public part_data {
 public:
  explicit occurrence_overrides(ug_part& part) : part_(part) {}

  struct entry {
    std::uint32_t id;          // of the component or object
    ug_component* component;   // that has the change
    ug_entity_details* owner;  // of its attributes
    UG_OCCURRENCE_OVERRIDE record;
  };
  /// Changes in parts that aren't loaded are left out.
  const std::vector<entry>& all();

 private:
  using entries = std::vector<entry>;
  void add_below(ug_component& above, entries& found);
  void add_component(ug_component& component, entries& found);
  void add_object(ug_entity_occurrence& changed, entries& found);
  UG_INSTANCE_OVERRIDE* read_instance_override(ug_component& component);

  ug_part& part_;
  lazy<entries> entries_;
  struct moved_instance {
    std::vector<std::uint32_t> ids;
    ug_matrix4X4 transform;
    UG_INSTANCE_OVERRIDE record = {};
  };
  static std::unique_ptr<moved_instance> read_moved_instance(ug_om_segment& segment, std::int32_t link);
  std::unordered_map<std::int32_t, std::unique_ptr<moved_instance>>
      moved_;  // by object index: components can share one
};

/// What the sub-assemblies of an assembly have changed, and it leaves so.
class assembly_overrides final : public part_data {
 public:
  explicit assembly_overrides(ug_part& part);

  const std::vector<UG_ASSEMBLY_OVERRIDE>& all() const { return records_; }

 private:
  void compare(ug_component& sub_assembly, const occurrence_overrides::entry& inner,
               const std::vector<occurrence_overrides::entry>& outer);

  std::vector<UG_ASSEMBLY_OVERRIDE> records_;
};

}  // namespace kelmug
