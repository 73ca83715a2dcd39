#pragma once

#include <kelmug/assembly.h>

#include <cstdint>
#include <unordered_set>
#include <vector>

#include "objects/entity.h"
#include "objects/lazy.h"

namespace kelmug {

class ug_component;

/// A named selection of an assembly's components. Two names have a meaning of their own: "AllComponents" is the whole
/// assembly, and "CurrentComponents" are those that were loaded when it was saved.
class ug_cset final : public host_object<UG_TYPE_COMPONENT_SET, UG_COMPONENT_GROUP, UG_INTERFACE_COMPONENT_GROUP> {
 public:
  const char* GetName() override { return ug_entity_details::GetName(); }
  std::int64_t GetNumComponents() override;
  KELMUG_ERROR GetComponent(std::int32_t index, UG_ENTITY*& component) override;

  void read_record(record_cursor& in) override;

  bool contains(ug_component& component) const;

 private:
  const std::vector<UG_ENTITY*>& components();
  std::vector<UG_ENTITY*> find_components();

  std::vector<std::uint32_t> ids_;              // persistent ids of all members, as stored
  std::unordered_set<std::uint32_t> members_;   // those that are members alone
  std::unordered_set<std::uint32_t> subtrees_;  // those that are members with all below them
  lazy<std::vector<UG_ENTITY*>> components_;
};

/// False for a component that load options leave out because it wasn't loaded when its assembly was saved.
bool is_wanted(ug_component& component);

}  // namespace kelmug
