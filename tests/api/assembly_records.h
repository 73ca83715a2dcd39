// Records of an assembly.
#pragma once

#include <string>
#include <utility>

#include "support/record_builder.h"
#include "support/segment_builder.h"

namespace kelmug::test {

/// A component instance: whole from NX 8 on, before that up to its link to the part file and a little more.
inline record instance_record(object_link part_file, object_head head = {}, object_link family = {}) {
  return [=](record_builder& out) {
    const int version = out.version();
    out.common_header(head);
    out.object_header(68, head);
    for (int i = 0; i < 16; ++i) out.f64(i % 5 == 0);
    if (version < 21) out.link(part_file);
    out.link(-1);
    if (version >= 29) {
      for (const object_link& link : {part_file, object_link(), object_link()}) out.link(link);
      for (const char* text : {" inherited", "part name", "MODEL"}) out.text(text);
      out.link(family);
      out.no_text();
      out.tag(-1);
      out.tag(-1);
      out.i32(0);
      out.tag(-1);
      out.u8(0, 0);
      return;
    }
    if (version >= 21) {
      const int layout = out.layout("UGS::OCC_instance");
      out.no_links(layout == 79 || layout == 80 ? 1 : 3);
      for (const char* text : {" inherited", "part name", "MODEL"}) out.text(text);
      out.link(part_file);
    }
    out.i32(0, 0, 0);
  };
}

/// The body is one of the assembly, and the source one of the component.
inline record promotion_record(object_link body, object_link component, object_link source_component,
                               object_link source) {
  return [=](record_builder& out) {
    const object_head head = {.areas = {one_link_area(1, body)}};
    out.common_header(head);
    out.object_header(208, head);
    out.link(component);
    out.link(source_component);
    out.u16(44);
    out.u8(0, 0, 0, 0);
    if (out.version() >= 34) out.u8(1);
    out.link(source);
    const bool is_old = out.version() < 25;
    out.link(is_old ? object_link() : source);
    out.link(is_old ? source : object_link());
    out.i32(55555);
    if (out.version() >= 36) out.u8(1);
  };
}

/// Its subtype tells the sets of the system from those of users.
inline record reference_set_record(const std::string& name, int subtype = 0, record_area other = int_area(1, {1, 2})) {
  object_head head = {.subtype = subtype, .areas = {std::move(other)}};
  if (!name.empty()) head.areas.push_back(name_area(name));
  return [=](record_builder& out) {
    out.common_header(head);
    out.object_header(64, head);
  };
}

}  // namespace kelmug::test
