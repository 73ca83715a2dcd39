// Records of features, of their parameters and of what these refer to.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "support/part_builder.h"

namespace kelmug::test {

struct feature_values {
  std::string type;             // as "HOLLOW"; a short one is none
  std::string parameters = {};  // class of the next one
  record fields = {};           // without what all parameters begin with
  int timestamp = 1;
  int body = 0;  // partition of the body that it changed; 0 for none
  int role = 0;  // how: unites 1, subtracts 2, intersects 3
  bool is_tool = true;
  object_link transform = {};
  int status = 0;
  int body_value = 0;
  object_link made = {};                  // the datum or curve
  object_link transforms = {};            // where it sits; a list of its own before V17
  object_link first = {};                 // what an array begins with, or repeats
  std::vector<object_link> members = {};  // that a pattern or an instance has
  std::string release = {};               // that the part names, where that isn't the usual one
  std::string name = {};                  // that a user gave it
  std::vector<record_area> areas = {};
  bool lacks_type = false;  // unlike an empty one, which has its end
};

/// What stands behind the parameters of features.
inline void write_shared_fields(record_builder& out, const feature_values& feature) {
  const int version = out.version();
  const std::string release(feature.release.empty() ? release_text(version) : feature.release);
  const bool is_v15 = release.starts_with("Unigraphics V15"), is_v16 = release.starts_with("Unigraphics V16");
  const auto no_lists = [&](int count) {
    for (int i = 0; i < count; ++i) out.u8(0);
  };
  const auto transforms = [&] { feature.transforms.number < 0 ? out.u8(0) : out.list_links({feature.transforms}); };
  const auto pairs = [&] {
    for (int i = 0; i < 2; ++i) {
      out.i32(55555, 55555);
      out.u16(44);
    }
  };
  const auto body = [&] {
    out.i32(feature.body, feature.body_value);
    out.u16(feature.body != 0 ? 6005 : 0);
  };

  if (version >= 23) {
    out.no_links(2);
    out.link(feature.first);
    out.no_links(version >= 28 ? 6 : 7);
    transforms();
    no_lists(2);
    out.u8(1);
    out.i32(feature.members.size());
    for (const object_link& member : feature.members) {
      out.class_index("UGS::SLAVE_FEATURE");
      out.link(member);
      out.u8(7, 7, 7, 7);
    }
    out.u8(feature.body != 0);
    if (feature.body != 0) {
      out.i32(1);
      body();
    }
    no_lists(version >= 28 ? 4 : 2);
    if (version >= 25 && version < 28) {
      out.link(-1);
      no_lists(1);
      out.link(-1);
      version >= 26 ? out.u8(7) : out.i32(55555);
      out.no_links(version >= 26 ? 1 : 0);
      out.link(version == 25 ? feature.made : -1);
      out.link(-1);
    }
    if (version < 26) out.link(-1);
    if (version >= 28) out.link(feature.made);
    out.i32(feature.timestamp);
    if (version >= 28) out.i32(55555, 55555, 55555, 55555, 55555, 55555);
    if (version == 26 || version == 27) out.i32(55555);
    if (version >= 25 && version < 28) out.i32(55555, 55555, 55555);
    if (version < 25) out.i32(55555, 55555);
    if (version < 25 || version == 26 || version == 27) out.link(feature.made);
    if (version == 26 || version == 27) out.link(-1);
    if (version == 24) out.i32(55555, 55555);
    version == 23 ? out.u16(44, feature.role, feature.status) : out.u16(feature.status, 44, feature.role);
    if (version >= 28) out.u8(feature.is_tool);
    return no_lists(version >= 26 ? 4 : version == 25 ? 3 : 2);
  }

  if (is_v15 || is_v16) {
    if (version != 17) out.link(-1);
    out.link(feature.transforms);
    if (version == 17) out.link(-1);
    out.link(-1);
    if (version != 17) out.link(-1);
    out.link(-1);  // the second list of transforms
    out.no_links(4);
  } else {
    out.no_links(2);
    out.link(feature.first);
    out.no_links(5);
  }
  out.u16(44);
  out.no_links(2);
  if (version >= 17) transforms();
  if (version < 18) pairs();
  if (version >= 18 && version < 21) out.u8(7);
  if (version >= 21) {
    out.u8(7, 7, 7);
    out.i32(55555);
    body();
    out.u16(44);
    out.i32(55555, 55555, 55555, 55555, 55555);
    out.u16(44);
  }
  out.link(feature.made);
  out.i32(feature.timestamp);
  if (version >= 21) {
    out.u16(feature.status, 44, feature.role);
    return out.u8(7, 7);
  }
  if (version >= 17) out.i32(55555);
  body();
  if (is_v15) {
    out.u16(feature.role, 44, 44, feature.status);
  } else if (is_v16 && version != 17) {
    out.i32(55555);
    out.u16(44, feature.status, feature.role);
  } else if (is_v16) {
    out.u16(feature.status, 44, feature.role);
  } else if (version == 17) {
    release == "Unigraphics V17.0.1.1" ? out.u16(feature.status, 44, feature.role, 44)
                                       : out.u16(44, 44, feature.role, feature.status);
  } else {
    if (version > 18) out.i32(55555);
    pairs();
    if (version > 18) out.u16(44);
    out.u16(feature.role, feature.status);
  }
  out.u8(7, 7);
  if (version == 18) out.u8(7, 7, 7);
}

inline record feature_record(const feature_values& feature) {
  return [=](record_builder& out) {
    const int version = out.version();
    const int unused = version >= 28 ? 5 : version >= 26 ? 0 : version == 25 ? 2 : version >= 23 ? 3 : 4;
    object_head head = {.areas = feature.areas};
    if (!feature.name.empty()) head.areas.push_back(name_area(feature.name));
    out.common_header(head);
    out.object_header(205);
    out.f64(0.5);
    out.no_links(unused);
    out.link(feature.transform);
    if (feature.lacks_type) {
      out.u8(3);
      out.i32(0);
    } else {
      out.text(feature.type);
    }
    out.class_index(feature.parameters);
    if (version > 18) out.u8(0);
    if (version >= 36) {
      out.optional_values();
      out.i32(55555);
      out.u8(7);
    }
    feature.fields(out);
    write_shared_fields(out, feature);
  };
}

/// A body as features know it: by the number of its partition, or by a link.
inline record body_reference(int partition, object_link body = {}, object_link features = {}) {
  return [=](record_builder& out) {
    out.u16(1, 1);
    out.link(-1);
    out.link(-1);
    out.f64(0.5);
    out.link(features);
    out.link(-1);
    out.link(body);
    out.i32(partition, 0);
    out.u16(0);
  };
}

/// A face as features know it: the one that made it has a key for it, as long as it is in use.
inline record face_reference(object_link face, object_link feature = {}, int key = 1, int is_used = 1, int number = 0) {
  return [=](record_builder& out) {
    out.u16(1, 1);
    out.link(-1);
    out.link(-1);
    out.optional_values();
    out.i32(number);
    out.link(feature);
    out.i32(key);
    out.link(face);
    out.i32(55555, is_used);
    out.u16(0);
  };
}

/// An edge, with the features and keys of the faces beside it.
struct edge_reference_values {
  object_link edge;
  object_link features[2];
  int keys[2];
  int is_used = 1;
  std::vector<optional_value> values = {};
  int number = 0;
};
inline record edge_reference(const edge_reference_values& edge) {
  return [=](record_builder& out) {
    out.u16(1, 1);
    out.link(-1);
    out.link(-1);
    out.optional_values(edge.values);
    out.i32(edge.number);
    for (const object_link& feature : edge.features) out.link(feature);
    out.i32(edge.keys[0], edge.keys[1]);
    out.link(edge.edge);
    out.i32(55555, edge.is_used);
    out.u16(0);
  };
}

inline record length_record(const std::string& name, double value) {
  return [=](record_builder& out) {
    out.u16(5, 6);
    name.empty() ? out.no_text() : out.text(name);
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
  expression_names(part_builder& part, segment_builder& user)
      : part_(part), user_(user), location_(user.external_file(part.values().file_name, "", 'E')) {
    for (const auto& [name, parent] : {std::pair{"UGS::EXP_generic", "UGS::OM::VersionedObject"},
                                       std::pair{"UGS::EXP_expression", "UGS::EXP_generic"}}) {
      part.expressions().set_class(name, parent, 25);
    }
  }
  object_link operator()(const std::string& name, double value = 12.5) {
    const int expression = part_.expressions().add("UGS::EXP_expression", length_record(name, value));
    return user_.refer_to(expression + 1, location_);
  }

 private:
  part_builder& part_;
  segment_builder& user_;
  const int location_;
};

/// Classes of the features' store, in the schemas of their release.
inline void set_class(part_builder& part, std::string_view name, std::string_view parent, int version = 20) {
  part.features().set_class(name, parent, version);
}

/// The classes that nearly all features need, and those of their parameters.
inline void add_feature_classes(part_builder& part, std::initializer_list<std::string_view> parameters) {
  set_class(part, "UGS::CM_object", "UGS::OM::VersionedObject");
  set_class(part, "UGS::BREF", "UGS::CM_object");
  set_class(part, "UGS::CM_reference", "UGS::CM_object", 18);
  set_class(part, "UGS::FACE_REFERENCE", "UGS::CM_reference", 18);
  set_class(part, "UGS::EDGE_REFERENCE", "UGS::CM_reference", 18);
  const int version = part.values().version;
  const int layout = version >= 28 ? 24 : version >= 26 ? 21 : version == 25 ? 14 : version >= 21 ? 8 : 70;
  set_class(part, "UGS::FEATURE_RECORD", "UGS::RM_entity", layout);
  const int layout_of_parameters = version <= 18 ? 70 : version <= 20 ? 78 : 28;
  set_class(part, "UGS::FEATURE_PARMS", "UGS::OM::SubObject", layout_of_parameters);
  set_class(part, "UGS::SLAVE_FEATURE", "UGS::OM::SubObject", 20);
  for (const std::string_view name : parameters) set_class(part, name, "UGS::FEATURE_PARMS");
}

}  // namespace kelmug::test
