// Records of an assembly, as far as they are read to tell what a file is.
#pragma once

#include <string>
#include <utility>

#include "support/record_builder.h"

namespace kelmug::test {

/// A component instance up to its link to the part file, and a little more.
inline record instance_record(object_link part_file, object_head head = {}) {
  return [=](record_builder& out) {
    const int version = out.version();
    out.common_header(head);
    out.object_header(68, head);
    for (int i = 0; i < 16; ++i) out.f64(i % 5 == 0);
    if (version < 21) out.link(part_file);
    out.link(-1);
    if (version >= 29) {
      out.link(part_file);
    } else if (version >= 21) {
      const int layout = out.layout("UGS::OCC_instance");
      for (int i = layout == 79 || layout == 80 ? 1 : 3; i > 0; --i) out.link(-1);
      for (const char* text : {" inherited", "part name", "MODEL"}) out.text(text);
      out.link(part_file);
    }
    out.i32(0, 0, 0);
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
