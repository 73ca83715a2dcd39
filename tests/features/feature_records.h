// Records of features, of their parameters and of what these refer to.
#pragma once

#include <string>
#include <utility>

#include "support/part_builder.h"

namespace kelmug::test {

struct feature_values {
  std::string type;        // as "HOLLOW"
  std::string parameters;  // class of the next one
  record fields = {};      // without what all parameters begin with
  int timestamp = 1;
  int body = 0;  // partition of the body that it changed; 0 for none
  int role = 0;  // how: unites 1, subtracts 2, intersects 3
  bool is_tool = true;
  object_link transform = {};
};

/// In the layout of NX 4, or in that of NX 7.5.
inline record feature_record(const feature_values& feature) {
  return [=](record_builder& out) {
    const bool is_nx4 = out.version() == 24;
    const auto links = [&](int count) {
      for (int i = 0; i < count; ++i) out.link(-1);
    };
    const auto no_lists = [&](int count) {
      for (int i = 0; i < count; ++i) out.u8(0);
    };
    out.common_header();
    out.object_header(205);
    out.f64(0.5);
    links(is_nx4 ? 3 : 5);
    out.link(feature.transform);
    out.text(feature.type);
    out.class_index(feature.parameters);
    out.u8(0);
    feature.fields(out);

    links(is_nx4 ? 10 : 9);
    no_lists(4);
    out.u8(feature.body != 0);
    if (feature.body != 0) {
      out.i32(1, feature.body, 0);
      out.u16(6005);
    }
    no_lists(is_nx4 ? 2 : 4);
    if (is_nx4) {
      links(1);
      out.i32(feature.timestamp, 55555, 55555);
      links(1);
      out.i32(55555, 55555);
    } else {
      links(1);
      out.i32(feature.timestamp, 55555, 55555, 55555, 55555, 55555, 55555);
    }
    out.u16(0, 0, feature.role);
    is_nx4 ? out.u8(7, 7) : out.u8(feature.is_tool, 7, 7, 7, 7);
  };
}

/// A body as features know it: by the number of its partition, or by a link.
inline record body_reference(int partition, object_link body = {}) {
  return [=](record_builder& out) {
    out.u16(1, 1);
    out.link(-1);
    out.link(-1);
    out.f64(0.5);
    out.link(-1);
    out.link(-1);
    out.link(body);
    out.i32(partition, 0);
    out.u16(0);
  };
}

/// A face as features know it.
inline record face_reference(object_link face) {
  return [=](record_builder& out) {
    out.u16(1, 1);
    out.link(-1);
    out.link(-1);
    out.optional_values();
    out.i32(0);
    out.link(-1);
    out.i32(1);
    out.link(face);
    out.i32(55555, 1);
    out.u16(0);
  };
}

inline record length_record(const std::string& name, double value) {
  return [=](record_builder& out) {
    out.u16(5, 6);
    out.text(name);
    out.text("2*" + name);
    out.tag(-1);
    out.u8(1);
    out.i32(2);
    out.tag(-1);
    out.tag(-1);
    out.no_class();
    out.i32(55555);
    out.u8(1, 2);
    out.f64(value);
  };
}

/// Adds expressions of that name; records of features, or of another segment, link to them through references.
class expression_names {
 public:
  explicit expression_names(part_builder& part) : expression_names(part, part.features()) {}
  expression_names(part_builder& part, segment_builder& user) : part_(part), user_(user) {
    for (const auto& [name, parent] : {std::pair{"UGS::EXP_generic", "UGS::OM::VersionedObject"},
                                       std::pair{"UGS::EXP_expression", "UGS::EXP_generic"}}) {
      part.expressions().class_named(name).version = 25;
      part.expressions().class_named(name).parent = parent;
    }
  }
  object_link operator()(const std::string& name, double value = 12.5) {
    return user_.refer_to(part_.expressions().add("UGS::EXP_expression", length_record(name, value)) + 1);
  }

 private:
  part_builder& part_;
  segment_builder& user_;
};

/// Classes of the features' store share layouts with others, which decide on their records.
inline void set_class(part_builder& part, std::string_view name, std::string_view parent, int version = 20) {
  stored_class& stored = part.features().class_named(name);
  stored.schema = "UGS::CM";
  stored.version = version;
  stored.parent = parent;
}

/// The classes that nearly all features need, and those of their parameters.
inline void add_feature_classes(part_builder& part, std::initializer_list<std::string_view> parameters) {
  set_class(part, "UGS::CM_object", "UGS::OM::VersionedObject");
  set_class(part, "UGS::BREF", "UGS::CM_object");
  set_class(part, "UGS::CM_reference", "UGS::CM_object", 18);
  set_class(part, "UGS::FACE_REFERENCE", "UGS::CM_reference", 18);
  set_class(part, "UGS::FEATURE_RECORD", "UGS::RM_entity", 24);
  set_class(part, "UGS::FEATURE_PARMS", "UGS::OM::SubObject", 28);
  for (const std::string_view name : parameters) set_class(part, name, "UGS::FEATURE_PARMS");
}

}  // namespace kelmug::test
