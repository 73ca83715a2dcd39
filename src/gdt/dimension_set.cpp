/*
 * Lists the dimensions that a set's record links to as "members", in stored order, passing over
 * links that lead to no object or to another type.
 */
#include "gdt/dimension_set.h"

#include "objects/part_file.h"

namespace kelmug {

UG_ITERATOR* ug_dimension_set::GetMembers() {
  return list_for_host(file().loading_lock(), members_, [&] {
    object_list members;
    for (const std::int32_t link : stored_object(segment(), get_object_index()).links("members")) {
      ug_entity* member = segment().object_at(link);
      if (member && member->GetType() == UG_TYPE_DIMENSION) members.add(member);
    }
    return ug_iterator(std::move(members));
  });
}

}  // namespace kelmug
