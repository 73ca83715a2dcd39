// Records of annotations, of the texts that they draw and of the points where they stand.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {

/// What annotations have from the classes above their own.
struct annotation_values {
  object_head head = {};
  object_link point = {};
  std::vector<object_link> leader_references = {};  // before NX 6
  object_link association = {};                     // since then
  object_link suppression = {};                     // since NX 12
  double width = 0.1, height = 0.1;                 // of pictures
  object_link stands_on = {};                       // another annotation
};

/// Adds an object of a class that `parent` is above. The first one decides on the class.
inline int add_object(part_builder& part, std::string_view class_name, std::string_view parent, const record& fields,
                      int version = 1) {
  part.main().set_class(class_name, parent, version);
  return part.main().add(class_name, fields);
}

/// Something that an annotation or a leader is attached to. On a sheet, a view shows it.
inline int add_associativity(part_builder& part, std::string_view class_name, object_link to, object_link view = {}) {
  const bool has_values = part.values().version >= 28;
  std::string_view parent = has_values ? "UGS::Annot::BaseAssociativity" : "UGS::OM::TaggedObject";
  if (view.number >= 0) {
    part.main().set_class("UGS::Annot::ObjectAssociativity", parent);
    parent = "UGS::Annot::ObjectAssociativity";
  }
  return add_object(part, class_name, parent, [=](record_builder& out) {
    if (has_values) out.optional_values();
    if (view.number >= 0) out.link(view);
    out.link(to);
  });
}

/// The classes above all annotations.
inline void add_annotation_classes(part_builder& part) {
  part.main().set_class("UGS::Annot::AnnotationObject", "UGS::ANN_BASE");
}

/// The fields down to "UGS::ANNOT_annotation".
inline void write_annotation(record_builder& out, int type, const annotation_values& values) {
  const int layout = out.layout("UGS::ANNOT_annotation");
  out.common_header(values.head);
  out.object_header(type, values.head);
  out.display_block(values.head);
  if (out.layout("UGS::DRAFT_base") >= 3) out.u16(7777);
  if (layout <= 38) out.list_links(values.leader_references);
  out.link(values.point);
  out.no_class();
  out.no_links(layout <= 25 ? 2 : 3);
  if (layout >= 39) out.link(values.association);
  if (layout >= 61) out.link(-1);
  if (layout >= 72) out.no_class(), out.no_class();
  if (layout >= 89) out.link(values.suppression);
  out.f32(values.width, values.height);
  for (int i = 0; i < (layout >= 51 ? 5 : layout >= 34 ? 4 : 0); ++i) out.f32(0.1);
  if (layout < 39 && layout >= 34) out.no_links(2), out.i32(77777);
  if (layout < 26) out.link(-1), out.i32(77777);
  if ((layout >= 26 && layout < 34) || layout >= 46) out.i32(77777), out.no_links(2);
  if (layout >= 39 && layout < 46) out.link(-1), out.i32(77777), out.link(-1);
  if (layout >= 79) out.i32(77777);
  if (layout >= 90 && layout != 94) out.i32(77777);
  if (layout >= 34) out.u8(0, 0);
  if (layout >= 39) out.u8(0);
  if (layout >= 26) out.u8(0);
  if (layout >= 90 && layout != 94) out.u8(0);
}

/// An annotation of a class below "UGS::Annot::AnnotationObject".
inline record annotation_record(annotation_values values, record own = {}) {
  return [=](record_builder& out) {
    write_annotation(out, 25, values);
    if (out.layout("UGS::ANN_BASE") >= 5) {
      out.f64(0.5, 0.5, 0.5);
      out.link(-1);
    } else {
      out.link(-1);
      out.f32(0.5, 0.5, 0.5);
    }
    out.f32(0.5, 0.5, 0.5, 0.5);
    out.u8(0, 0);
    if (values.stands_on.number < 0) {
      out.no_class();
    } else {
      out.class_index(out.version() < 26 ? "UGS::ANN_DATUM_on_stub" : "UGS::Annot::DatumOnStubParms");
      out.f64(0.5, 0.5);
      out.no_links(3);
      out.link(values.stands_on);
    }
    if (own) own(out);
  };
}

/// Where an annotation stands, in the part.
inline int add_annotation_point(part_builder& part, triple at) {
  return add_object(part, "UGS::ASSOC_annotation_point", "UGS::RM_entity", [=](record_builder& out) {
    out.common_header();
    out.object_header(2537);
    out.link(-1);
    out.link(-1);
    out.f64(at[0], at[1], at[2]);
    out.link(-1);
  });
}

/// What begins the parameters that tell where a point or a curve lies, since NX 7.
inline void write_place_head(record_builder& out, std::string_view class_name) {
  out.class_index(class_name);
  out.no_list();
  out.link(-1);
  if (out.layout("UGS::SO") >= 18) out.no_class();
  if (out.layout("UGS::SO") >= 15) out.optional_values();
  out.i32(0, 0);
  out.u16(0, 0);
  out.i32(0);
}

/// A point that lies on an object. One that only helps to place something has status 2.
inline int add_point_on(part_builder& part, object_link object, int status = 3) {
  part.main().set_class("UGS::Annot::PointOnObject", "UGS::POINT_parms");
  return part.main().add("UGS::POINT", [=](record_builder& out) {
    geometry_head(out, 2, {.status = status});
    out.f64(1, 2, 3);
    write_place_head(out, "UGS::Annot::PointOnObject");
    out.link(object);
    out.link(-1);
    out.i32(0);
    out.u8(0);
  });
}

/// A line that lies on an object.
inline int add_line_on(part_builder& part, object_link object) {
  part.main().set_class("UGS::Annot::LineOnLeaderStub", "UGS::WireFrame::CurveParms");
  return part.main().add("UGS::WireFrame::Line", [=](record_builder& out) {
    curve_head(out, 3, {});
    out.f64(1, 2, 3, 4, 5, 6);
    write_place_head(out, "UGS::Annot::LineOnLeaderStub");
    out.i32(0);
    out.link(object);
  });
}

/// The lines of a text. All annotations that show it come behind all texts.
inline int add_text(part_builder& part, const std::vector<std::string>& lines) {
  std::vector<nested_fields> stored;
  for (const std::string& line : lines) {
    const char* last_character = stored.size() + 1 == lines.size() ? "\x03" : "\r";
    stored.push_back({"UGS::EDTEXT", [=](record_builder& out) {
                        out.text(line + last_character);
                        out.i32(0);
                      }});
  }
  const object_head head = {.subtype = 3, .areas = {nested_list_area(1, stored)}};
  return add_object(part, "UGS::ANN_TEXT_dim_or_main_text", "UGS::RM_entity", [=](record_builder& out) {
    out.common_header(head);
    out.object_header(42, head);
  });
}

/// Places a text in an annotation.
struct placed_text {
  object_link text;
  double angle = 0, width = 0, height = 0;
};
inline nested_fields text_block(const placed_text& placed) {
  return {"UGS::TXTBL", [=](record_builder& out) {
            out.f64(0, 0, placed.angle, 3.5, placed.width, placed.height, 1, 1, 1, 1);
            out.link(placed.text);
            out.i32(1, 1, 1, 1, 1);
          }};
}

/// A number that stands in an expression.
inline int add_value(part_builder& part, object_link expression) {
  return add_object(part, "UGS::Annot::Value", "UGS::OM::VersionedObject", [=](record_builder& out) {
    out.u16(1, 1);
    out.link(expression);
    out.class_index("UGS::Annot::Double");
    out.f64(0.1);
    out.u16(3);
  });
}

/// The shape of a zone, as "RectangularShape". The classes above it aren't known.
inline int add_shape(part_builder& part, std::string_view name, const record& sizes) {
  part.main().class_named("UGS::Annot::UnknownShape").parent = "UGS::OM::VersionedObject";
  return add_object(part, "UGS::Annot::" + std::string(name), "UGS::Annot::UnknownShape", [=](record_builder& out) {
    out.u16(1, 1);
    sizes(out);
  });
}

/// Those of a part, in the order of their records.
inline std::vector<UG_ANNOTATION*> annotations_of(const opened_part& part) {
  std::vector<UG_ANNOTATION*> annotations;
  for (UG_ENTITY* object : *part.entities(UG_TYPE_ANNOTATION)) annotations.push_back(UG_ANNOTATION::cast(object));
  return annotations;
}

}  // namespace kelmug::test
