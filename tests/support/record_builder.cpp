/*
 * Writes the parts that records share: headers, links, optional values and keyed areas. The area
 * functions write nothing themselves; they return closures that hold copies of their arguments and
 * run once a `record_builder` reaches them, so one area can serve several segments. The builder
 * appends bytes and at the same time changes the segment, which gains classes, embedded counts and
 * links to fill in later. `begin` has to set the object's index before its record is written,
 * because packed links are relative to it.
 */
#include "support/record_builder.h"

#include "support/segment_builder.h"

namespace kelmug::test {
namespace {

record_area list_area(std::string class_name, int key, const auto& values, const auto& write) {
  // Captured by copy, since the record is written after the arguments are gone. The layout is a
  // byte 1, the count, then the values.
  return {std::move(class_name), key, [=](record_builder& out) {
            out.u8(1);
            out.i32(values.size());
            for (const auto& value : values) write(out, value);
          }};
}

}  // namespace

record_area link_area(int key, std::vector<object_link> links) {
  return {"UGS::RM_link_record_area", key, [=](record_builder& out) { out.list_links(links); }};
}

record_area one_link_area(int key, object_link link) {
  return {"UGS::RM_one_link_record_area", key, [=](record_builder& out) { out.link(link); }};
}

record_area int_area(int key, std::vector<int> values) {
  return list_area("UGS::RM_int_record_area", key, values, [](record_builder& out, int value) { out.i32(value); });
}

record_area one_int_area(int key, int value) {
  return {"UGS::RM_one_int_record_area", key, [=](record_builder& out) { out.i32(value); }};
}

record_area double_area(int key, std::vector<double> values) {
  return list_area("UGS::RM_double_record_area", key, values,
                   [](record_builder& out, double value) { out.f64(value); });
}

record_area text_area(int key, std::string text) {
  return list_area("UGS::RM_string_record_area", key, std::vector{text},
                   [](record_builder& out, const std::string& value) { out.text(value); });
}

record_area nested_area(int key, std::string class_name, record fields) {
  return {"UGS::RM_one_complex_record_area", key, [=](record_builder& out) {
            // The index is looked up while writing, as it depends on the segment that the record
            // goes to.
            out.class_index(class_name);
            fields(out);
          }};
}

record_area nested_list_area(int key, std::vector<nested_fields> objects) {
  const auto write = [](record_builder& out, const nested_fields& object) {
    out.class_index(object.class_name);
    object.fields(out);
  };
  return list_area("UGS::RM_complex_record_area", key, objects, write);
}

record_area name_area(std::string name) {
  return nested_area(0x70166, "UGS::NAMREC", [=](record_builder& out) {
    out.text(name);
    out.i32(1);
  });
}

record cut_short(record whole, std::size_t size) {
  return [=](record_builder& out) {
    // The size counts from the start of this record, not of the buffer: with 200 bytes already
    // written and a size of 30, the buffer ends at 230. Shorter records stay whole.
    const std::size_t begin = out.size();
    whole(out);
    if (out.size() > begin + size) out.resize(begin + size);
  };
}

int record_builder::layout(std::string_view class_name) const { return segment_.class_named(class_name).version; }

void record_builder::resize(std::size_t size) {
  byte_builder::resize(size);
  // A link takes four bytes. After a cut to 100, one at 96 stays and one at 97 is dropped, or its
  // number would later be filled in past the end.
  std::erase_if(segment_.links_to_references_, [&](const auto& link) { return link.position + 4 > size; });
}

void record_builder::class_index(std::string_view class_name) {
  const int index = segment_.index_of(class_name, "UGS::OM::SubObject");
  // Counts one embedded object per call, so call this once for each object written.
  ++segment_.classes_[static_cast<std::size_t>(index)].embedded_count;
  u16(index);
}

void record_builder::link(object_link to) {
  if (to.is_reference) {
    if (format().packed) return reference_tag(static_cast<std::uint32_t>(to.number));
    // The references are numbered behind the objects, and more of those may follow.
    segment_.links_to_references_.push_back({size(), to.number});
    return raw_i32(0);
  }
  // Near links reach from 64 objects back to 63 ahead. Object 100 linking to 103 gives 66, and to
  // 36 gives -1.
  const int distance = to.number - object_index_ + 63;
  // -1 means no object and must not count as near: from object 10 it would give a distance of 52.
  const bool is_near = format().packed && to.number >= 0 && distance >= -1 && distance <= 126;
  is_near ? relative_tag(distance) : tag(to.number);
}

void record_builder::no_links(int count) {
  for (; count > 0; --count) link(-1);
}

void record_builder::list_links(const std::vector<object_link>& links) {
  u8(1);
  i32(links.size());
  for (const object_link& to : links) link(to);
}

void record_builder::common_header(const object_head& head) {
  u16(1, 1);
  link(head.next);
  // Older records hold the areas directly, and `head.values` is not written for them. From version
  // 21 on the areas are themselves an optional value.
  if (version_ < 21) return record_areas(head.areas);
  std::vector<optional_value> values = head.values;
  if (!head.areas.empty()) {
    values.insert(values.begin(), {"UGS::OM::OptPointerValue", "UGS::RM_entity", "first_record_area",
                                   [&](record_builder& out) { out.record_areas(head.areas); }});
  }
  optional_values(values);
}

void record_builder::object_header(int type, const object_head& head) {
  constexpr int uses = 0;
  const int entity_layout = layout("UGS::RM_entity");
  // By the table in release_data.cpp these are versions 21 to 27. There the type comes last
  // instead of first.
  if (entity_layout >= 24 && entity_layout <= 32) {
    u16(head.subtype, head.status, uses, type);
  } else {
    u16(type, head.subtype, head.status, uses);
  }
}

void record_builder::display_block(const object_head& head) {
  // True from version 30 on, where the layout goes from 34 to 37. The display value then takes
  // four bytes and moves in front of the color.
  const bool is_long = layout("UGS::RM_entity") >= 35;
  if (is_long) i32(head.display);
  u16(head.color, head.layer);
  if (!is_long) u16(head.display);
}

void record_builder::optional_values(const std::vector<optional_value>& values) {
  for (const optional_value& value : values) class_index(value.class_name);
  no_class();
  // Classes are listed forwards and values backwards: A and B give class A, class B, the end mark,
  // value B, value A. An empty list is just the end mark.
  for (auto value = values.rbegin(); value != values.rend(); ++value) {
    const int member = segment_.member_index(value->owner, value->member);
    format().packed ? reference_tag(static_cast<std::uint32_t>(member)) : raw_i32(member);
    value->value(*this);
  }
}

void record_builder::record_areas(const std::vector<record_area>& areas) {
  for (const record_area& area : areas) class_index(area.class_name);
  no_class();
  // The same reversed order as in `optional_values`, with the key in place of the member number.
  for (auto area = areas.rbegin(); area != areas.rend(); ++area) {
    i32(area->key);
    area->value(*this);
  }
}

}  // namespace kelmug::test
