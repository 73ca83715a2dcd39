// What a component tells. How it finds its place is in component_tree.cpp.
#include "assembly/component.h"

#include "assembly/instance.h"
#include "assembly/part_components.h"
#include "assembly/part_reference.h"
#include "objects/hand_out.h"
#include "objects/host_memory.h"
#include "objects/layers.h"
#include "objects/nested_records.h"
#include "part/part.h"

namespace kelmug {
// The links stay object indexes here, as what they lead to is looked up when the tree is asked
// for. Only the instance is told of its component at once.
void ug_component::read_record(record_cursor& in) {
  modification_code_ = in.head(*this).modification_code;
  placement transform = in_place;
  const char* reference_set = nullptr;
  std::int32_t flags = 0, mark = 0;
  read_own_fields(in, {{"transform", transform},
                       {"first_child", links_.first_child},
                       {"next_sibling", links_.next_sibling},
                       {"parent", links_.parent},
                       {"reference_set", reference_set},
                       {"instance", links_.instance},
                       {"part_reference", links_.part_reference},
                       {"instance_override", links_.instance_override},
                       {"flags", flags},
                       {"mark", mark}});
  first_place_.transform = ug_matrix4X4(in_own_unit(transform));
  // A missing or empty name leaves "None", so there is a text to compare when the tree asks
  // whether the component shows nothing.
  if (reference_set && *reference_set) stored_reference_set_ = in.segment().shared_text(reference_set);
  take_flags(flags);
  if (mark != 0) flags_ |= marked;
  set(own_color, flags_ & colored);
  // The link can also lead to a reference to an instance of a sub-assembly. The cast then gives
  // null and nobody is told.
  if (auto* instance = as<ug_instance>(in.segment().object_at(links_.instance))) instance->set_component(*this);
}

// The low byte counts as signed and its remainder by 8 chooses: 1 is colour, 2 layer, 3 both. So
// 259 (0x103) sets all three flags: 259 - 256 = 3, and 259 >> 8 = 1. A low byte of 0xF9 is -7,
// whose remainder stays -7 and sets neither of the first two.
void ug_component::take_flags(std::int32_t stored) {
  const int own = static_cast<std::int8_t>(stored) % 8;
  if (own == 1 || own == 3) flags_ |= colored;
  if (own == 2 || own == 3) flags_ |= layered;
  if (stored >> 8 == 1) flags_ |= translucent;
}

void ug_component::take_area(record_cursor&, const record_area& area) {
  if (area.kind == record_area::one_integer) translucency_ = static_cast<std::uint8_t>(area.fields.integers[0]);
}

void ug_component::take_nested(record_cursor&, const nested_record& record) {
  // The kind is set together with the count, as GetOverrideData hands out the count only for that
  // kind.
  if (record.is("OCC_component_count")) {
    quantity_kind_ = UG_QUANTITY_COUNT;
    count_ = record.fields.integers[0];
  } else if (record.is("OCC_as_required_quantity")) {
    quantity_kind_ = UG_QUANTITY_AS_REQUIRED;
  }
}

void ug_component::take_member(record_cursor&, const member_value& value) {
  if (value.member.name == "m_optionalComponentFlags") {
    if (value.integer() != 0) flags_ |= optional;
  } else if (value.member.name == "m_quantity" && value.object) {
    count_ = value.object.integer("count");
    // A count goes before a measure, and an object with neither is taken as required. Of a measure
    // only the kind is kept.
    quantity_kind_ = value.object.has("count")     ? UG_QUANTITY_COUNT
                     : value.object.has("measure") ? UG_QUANTITY_MEASURE
                                                   : UG_QUANTITY_AS_REQUIRED;
  }
}

const char* ug_component::GetName() {
  if (is_copy_) return record().GetName();
  if (const char* name = ug_entity_details::GetName()) return name;
  return guarded<const char*>(nullptr, [&] {
    // find_instance follows the prototypes, which are known only once the component has its place.
    find_place();
    ug_instance* const instance = find_instance();
    return instance ? instance->GetName() : nullptr;
  });
}

void ug_component::GetOverrideData(UG_COMPONENT_OVERRIDE_DATA& data) {
  ug_component& own = record();
  // Cleared first, so that a kind without a count or text leaves the quantity empty.
  data = {};
  data.has_color = has_flag(colored);
  data.has_layer = has_flag(layered);
  data.has_translucency = has_flag(translucent);
  data.is_optional = has_flag(optional);
  data.quantity_kind = own.quantity_kind_;
  if (own.quantity_kind_ == UG_QUANTITY_COUNT) data.quantity.count = static_cast<std::uint32_t>(own.count_);
  if (own.quantity_kind_ == UG_QUANTITY_AS_REQUIRED) data.quantity.text = "A/R";
}

UG_INSTANCE* ug_component::GetInstance() {
  return guarded(static_cast<UG_INSTANCE*>(nullptr), [&]() -> UG_INSTANCE* {
    find_place();
    return find_instance();
  });
}

ug_instance* ug_component::find_instance() {
  ug_component& stored = origin();
  return as<ug_instance>(stored.segment().try_object_at(stored.links_.instance));
}

KELMUG_ERROR ug_component::GetMassProperties(UG_MASS_PROPERTIES& properties) {
  return hand_out_read(properties, [&] {
    const std::lock_guard lock(part().loading_lock());
    ug_component& own = record();
    const stored_head own_head(own.segment(), own.get_object_index());
    // The index of the part reference holds only in the file of the record, so a copy looks in the
    // part of its prototype and not in the one at the top.
    const stored_head& head =
        own_head.mass_properties ? own_head : own.part().data<part_reference_heads>().at(own.links_.part_reference);
    return head.mass_properties ? *head.mass_properties : UG_MASS_PROPERTIES();
  });
}

KELMUG_ERROR ug_component::GetOccurrencePath(UG_OCCURRENCE_PATH& path) {
  path = {};
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    find_place();
    std::vector<std::int32_t> ids;
    // The path runs from the component upwards and leaves out the top: instance 7 below instance 3
    // gives {7, 3}, and the top itself gives an empty path.
    for (ug_component* at = this; at->parent_; at = at->parent_) {
      ids.push_back(static_cast<std::int32_t>(at->get_instance_id()));
    }
    path.ids = host_records(ids, path.count);
    return KELMUG_OK;
  });
}

}  // namespace kelmug
