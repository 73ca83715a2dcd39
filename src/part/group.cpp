/*
 * Gathers the members of a group from its link areas and hands them out as lists. Members are kept
 * as object indexes and looked up when a host first asks, under the loading lock. Each member is
 * also told of the group, so the relation can be followed both ways.
 */
#include "part/group.h"

#include "objects/layers.h"
#include "objects/part_file.h"

namespace kelmug {

void ug_group::take_area(record_cursor& in, const record_area& area) {
  constexpr auto members = static_cast<std::int32_t>(0x88010601);
  if (area.key != members || (area.kind != record_area::links && area.kind != record_area::one_link)) return;
  for (const std::int32_t link : area.fields.links) {
    ug_entity* object = in.segment().object_at(link);
    // A link without an object or without details is left out on both sides, so members_ and the
    // members' own groups agree.
    if (!object || !object->details()) continue;
    object->details()->add_group(this);
    members_.push_back(link);
  }
}

void ug_group::read_record(record_cursor& in) {
  in.head(*this);
  constexpr std::uint16_t hidden_layer = 253;
  if (GetLayer() == hidden_layer && GetDisplayStatus() == UG_HIDDEN) set(listed, false);
  std::vector<field_value> values;
  read_own_layers(in, values);
  const stored_fields fields(values);
  // A group whose record lacks the field counts as not open.
  is_open_ = fields.has("is_closed") && fields.integer("is_closed") == 0;
}

UG_ITERATOR* ug_group::GetMembers() {
  return list_for_host(file().loading_lock(), member_list_, [&] {
    object_list found;
    for (const std::int32_t link : members_) found.add(segment().object_at(link));
    return ug_iterator(std::move(found));
  });
}

UG_ITERATOR* ug_group::GetSubGroups() {
  return list_for_host(file().loading_lock(), group_list_, [&] {
    object_list found;
    for (const std::int32_t link : members_) {
      ug_group* group = as<ug_group>(segment().object_at(link));
      // Unlisted groups are left out here, though GetMembers doesn't test for that.
      if (group && group->is_listed()) found.add(group);
    }
    return ug_iterator(std::move(found));
  });
}

}  // namespace kelmug
