// Records of bodies, faces and edges, and a part that has them.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "geometry/kernel_data.h"
#include "support/part_builder.h"

namespace kelmug::test {

// Writes the records of faces, edges, bodies and the part itself, field by field, for tests to add
// to a part. Each record function returns a callable that keeps a copy of its values and puts them
// out when it is given a builder. It asks the builder for the layout of a class and adds or
// reorders fields to match, so the layouts must be set before it runs.
struct face_values {
  int partition = 20;  // of its body
  int id = 1;
  int translucency = 0;
  object_head head = {};
  object_link body = {};
};

inline record face_record(const face_values& face) {
  // Captured by value because callers pass temporaries that can be gone when the record is
  // written.
  return [=](record_builder& out) {
    out.common_header(face.head);
    out.object_header(70, face.head);
    out.display_block(face.head);
    out.i32(face.partition, face.id);
    out.u16(1, 1);
    if (out.layout("UGS::Solid::Topol") >= 26) out.u16(1);
    out.link(face.body);
    // From layout 15 on a tag stands between the link to the body and the translucency, and
    // leaving it out would shift the latter.
    if (out.layout("UGS::Solid::Face") >= 15) out.tag(-1);
    out.u16(face.translucency);
  };
}

// Begins like the record of a face but ends with the link to the body.
inline record edge_record(int partition, int id, const object_head& head = {}, object_link body = {}) {
  return [=](record_builder& out) {
    out.common_header(head);
    out.object_header(70, head);
    out.display_block(head);
    out.i32(partition, id);
    out.u16(1, 1);
    if (out.layout("UGS::Solid::Topol") >= 26) out.u16(1);
    out.link(body);
  };
}

struct body_values {
  int partition = 20;
  int code = 1;
  std::vector<object_link> members = {};
  std::vector<object_link> others = {};
  object_head head = {};
};

inline record body_record(const body_values& body) {
  return [=](record_builder& out) {
    // An empty list is a mark for no class, with nothing after it; others have their class, links
    // and two zeros.
    const auto list = [&](const std::vector<object_link>& links) {
      if (links.empty()) return out.no_class();
      out.class_index("UGS::OM::Oset");
      out.list_links(links);
      out.i32(0, 0);
    };
    out.common_header(body.head);
    out.object_header(70, body.head);
    out.display_block(body.head);
    out.i32(body.partition, 0);
    out.u16(0, body.code);
    if (out.layout("UGS::Solid::Topol") >= 26) out.u16(1);
    list(body.members);
    list(body.others);
    list({});
    out.i32(7);
    if (out.layout("UGS::Solid::Body") >= 21) out.u8(1);
  };
}

struct default_entry {
  int color, font, width, type, subtype, flag;
};

inline record rm_part_record(object_link first_of_chain, const std::vector<default_entry>& defaults) {
  return [=](record_builder& out) {
    const int layout = out.layout("UGS::RM_part");
    out.u16(1, 1);
    // Before layout 38 there is a start of chain for each of 256 types, and the one for bodies is
    // at 70. Later layouts have a list with that one link.
    if (layout < 38) {
      for (int type = 0; type < 256; ++type) out.link(type == 70 ? first_of_chain : object_link());
    }
    if (out.version() == 26 || out.version() == 27) {
      out.link(-1);
      out.link(-1);
    }
    if (layout >= 38) out.list_links({first_of_chain});
    out.u8(1);
    out.i32(defaults.size());
    for (const default_entry& entry : defaults) {
      out.class_index("UGS::RM_creation_display_data");
      out.i32(entry.color, entry.font, entry.width);
      // The two numbers change places at layout 33: type 3 with subtype 1 is written as 3, 1 from
      // there on and as 1, 3 before.
      layout >= 33 ? out.u16(entry.type, entry.subtype) : out.u16(entry.subtype, entry.type);
      out.u8(entry.flag);
    }
  };
}

/// All these classes share one schema, and so the layout version.
inline void set_solid_layout(part_builder& part, int version) {
  // The records ask for the layouts of several of these classes, so they have to be set together.
  for (const char* name :
       {"UGS::Solid::Topol", "UGS::Solid::SubBody", "UGS::Solid::Face", "UGS::Solid::Edge", "UGS::Solid::Body"}) {
    part.main().class_named(name).version = version;
  }
}

}  // namespace kelmug::test
