/*
 * Declares the group object that hosts see, which fills its member indexes while records are read
 * and makes its two lists on request.
 */
#pragma once

#include <kelmug/part.h>

#include <cstdint>
#include <vector>

#include "objects/entity.h"
#include "objects/iterator.h"
#include "objects/lazy.h"

namespace kelmug {

class ug_group final : public host_object<UG_TYPE_GROUP, UG_GROUP, UG_INTERFACE_GROUP> {
 public:
  const char* GetName() override { return ug_entity_details::GetName(); }
  UG_ITERATOR* GetMembers() override;
  UG_ITERATOR* GetSubGroups() override;
  std::uint8_t GetFlag() override { return is_open_; }
  // Asks for the groups that this one lies in, not for its members.
  bool IsTopLevel() override { return GetGroups()->GetCount() == 0; }

  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;

 private:
  bool is_open_ = false;
  std::vector<std::int32_t> members_;  // object indexes
  // Both lists stay empty until their getter is called.
  lazy<ug_iterator> member_list_;
  lazy<ug_iterator> group_list_;
};

}  // namespace kelmug
