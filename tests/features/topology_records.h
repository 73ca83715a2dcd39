// What features refer to besides expressions: edges, and what chooses faces, edges or curves for them.
#pragma once

#include <vector>

#include "features/feature_records.h"
#include "support/part_builder.h"

namespace kelmug::test {

/// An edge as features know it.
inline record edge_reference(object_link edge) {
  return edge_reference({.edge = edge, .features = {}, .keys = {1, 1}});
}

/// What chooses faces or edges for features; an object of the main model. Its members lead to references of the features'
/// store, or are objects beside it.
inline record collector_record(const std::vector<object_link>& members) {
  return [=](record_builder& out) {
    out.u16(1, 1);
    out.u8(1);
    out.i32(1);
    out.class_index("UGS::SC");
    out.list_links(members);
    out.no_class();
    out.i32(55555);
  };
}

/// Curves and points in a row; an object of the main model.
inline record section_record(const std::vector<object_link>& members) {
  return [=](record_builder& out) {
    out.u16(1, 1);
    out.f64(0.5, 0.5, 0.5);
    out.u8(1);
    out.i32(1);
    out.class_index("UGS::SC_loop");
    out.u8(1);
    out.i32(members.size());
    for (const object_link& member : members) {
      out.class_index("UGS::SC_loop_member");
      out.link(member);
      out.u8(0);
    }
    out.u8(7, 7);
    out.u8(0);
    out.i32(55555);
  };
}

inline void add_collector_classes(part_builder& part) {
  for (const char* name : {"UGS::SC_collector", "UGS::SC_section"}) {
    part.main().set_class(name, "UGS::OM::VersionedObject", 14);
  }
  for (const char* name : {"UGS::SC", "UGS::SC_loop", "UGS::SC_loop_member"}) {
    part.main().set_class(name, "UGS::OM::SubObject", 14);
  }
}

}  // namespace kelmug::test
