#pragma once

#include <kelmug/assembly.h>

#include <cstddef>
#include <cstdint>
#include <unordered_map>
#include <vector>

#include "objects/entity.h"
#include "objects/iterator.h"
#include "objects/lazy.h"
#include "objects/listed_objects.h"

namespace kelmug {

/// A named selection of a part's objects.
class ug_reference_set final : public host_object<UG_TYPE_REFERENCE_SET, UG_REFERENCE_SET, UG_INTERFACE_REFERENCE_SET> {
 public:
  KELMUG_ERROR GetEntities(std::uint32_t type, UG_ITERATOR*& entities, std::uint32_t order) override;
  const char* GetName() override { return is_entire_part_ ? "Entire Part" : ug_entity_details::GetName(); }
  UG_ITERATOR* GetInstances() override;
  UG_ITERATOR* GetComponents() override;
  KELMUG_ERROR GetAttributesOfLevel(std::int32_t level, std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) override;

  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;
  void take_nested(record_cursor& in, const nested_record& record) override;

  /// Makes it the set that every part has without storing it.
  void set_entire_part() { is_entire_part_ = true; }
  bool is_entire_part() const { return is_entire_part_; }

  /// Whether it has an object, be that listed or not.
  bool names(ug_entity& object);

  struct placed_instance {
    const char* reference_set;  // that the component shows here; null for its own
    std::size_t place;          // in the order of the set
  };
  /// A component below, by the persistent id of its instance; null when the set leaves it out.
  const placed_instance* find_instance(std::uint32_t id) const;

 private:
  std::vector<UG_ENTITY*> select(const UG_ITERATOR& listed_by_part);
  class instances_by_id;
  struct instances_of_part;
  std::vector<UG_ENTITY*> select_instances(const instances_by_id& of_part) const;
  std::vector<UG_ENTITY*> list_instances();
  const std::vector<std::int32_t>& members();

  std::vector<std::int32_t> links_;          // to members
  std::vector<std::int32_t> contents_;       // to lists of them
  lazy<std::vector<std::int32_t>> members_;  // object indexes, sorted
  std::unordered_map<std::uint32_t, placed_instance> instances_;
  listed_objects handed_out_;
  bool is_entire_part_ = false;
};

}  // namespace kelmug
