// Drafts and tapers in all layouts: most of them no real file at hand has.
#include <gtest/gtest.h>

#include "features/feature_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// Writes drafts and tapers in the layouts that the tests name, opens the parts and compares what
// the interface tells about angles, edges, faces and fixed objects. A draft_writer sets up the
// geometry, the references and the classes, and keeps the links in its parts. A test changes these
// parts, turns them into a record with one of the four layout functions and adds it as a feature;
// opened_draft then builds and reads the part. Changes have to come before the record is made,
// because it copies the parts. The layout picks the fields, and the expected values follow the
// same limits.
constexpr int mode = 1, flag = 1, unused = 55555;

void bytes(record_builder& out, int count) {
  for (int i = 0; i < count; ++i) out.u8(7);
}

/// Only those of layout 15 keep the curve that has the edge's shape.
record reference_to_edge(int layout, object_link edge, object_link curve = {}) {
  return [=](record_builder& out) {
    out.u16(1, 1);
    out.no_links(2);
    layout == 15 ? out.link(-1) : out.optional_values();
    out.i32(0);
    out.no_links(2);
    if (layout == 15) {
      out.link(-1);
      out.class_index("UGS::EREF_curve_snapshot");
      out.no_class();
      out.link(-1);
      out.u8(7);
      out.link(curve);
      out.u8(7);
      out.i32(unused, unused);
      out.u16(0);
      out.i32(1, 2);
      return out.link(edge);
    }
    out.i32(1, 2);
    out.link(edge);
    out.i32(unused, unused);
    out.u16(0);
  };
}

/// Chooses what the links of the main model name.
record collector(std::vector<object_link> members) {
  return [=](record_builder& out) {
    out.common_header();
    out.object_header(113);
    out.display_block();
    out.u8(1);
    out.i32(1);
    // The one rule in the list has this class whatever the members are; the tests also pass edges
    // and a point.
    out.class_index("UGS::SC_FACE");
    out.no_list();
    out.link(-1);
    out.u8(7, 7, 7);
    out.list_links(members);
    out.no_class();
  };
}

// An edge can be missing in two ways. With is_there false an empty object is written in its place;
// with a reference to nothing the entry is complete, but its edge can't be found. The test of all
// edge layouts has both.
struct drafted_edge {
  bool is_there = true;
  object_link reference = {};
  std::vector<object_link> angles = {};  // at points along it
};

/// All that drafts can be made of.
struct draft_parts {
  // Angles and collectors belong together by position: the first angle is for what the first
  // collector holds. Links left empty are written as empty, so a test may clear a part without
  // changing the layout.
  std::vector<object_link> angles = {}, second_angles = {}, faces = {}, collectors = {};
  std::vector<drafted_edge> edges = {};
  object_link single_angle = {}, direction = {}, point = {}, fixed = {}, second_fixed = {};
  int option = 0;
};

// The angles along an edge follow a byte that tells whether there are any. Two angles give 1, the
// count 2 and two point objects; none gives a single 0 with no count.
void write_edge(record_builder& out, const drafted_edge& edge, int layout) {
  if (!edge.is_there) return out.no_class();
  out.class_index("UGS::TAPER_edge_def");
  out.link(edge.reference);
  out.u8(!edge.angles.empty());
  if (!edge.angles.empty()) out.i32(edge.angles.size());
  for (const object_link angle : edge.angles) {
    out.class_index("UGS::TAPER_point_def");
    // This value stands beside the link to an expression, so a point without an expression still
    // has an angle.
    out.f64(0.25);
    out.link(angle);
  }
  if (layout >= 14) out.link(-1);
  if (layout >= 13) out.i32(unused);
  out.u8(7);
}

/// Drafts from edges and of faces begin alike.
void write_head_of_draft(record_builder& out, const draft_parts& draft, int layout) {
  // Layouts 13 and 14 have the mode before the direction, while 11, 12 and those from 15 on have
  // it after. It must be written in one of the two places, never in both.
  const bool is_13_or_14 = layout == 13 || layout == 14;
  if (layout >= 10) out.f64(0.125, 0.5);
  out.no_links(3);
  out.link(draft.single_angle);
  if (layout >= 13) out.list_links(draft.angles);
  if (layout >= 16) out.no_class();
  if (layout >= 17) out.no_class();
  if (is_13_or_14) out.i32(mode);
  if (layout >= 6) out.link(draft.direction);
  if (layout >= 11 && !is_13_or_14) out.i32(mode);
  if (layout >= 17) out.i32(unused);
  if (layout >= 5) out.u8(7);
  if (layout >= 6) out.u8(flag);
  if (layout >= 15) bytes(out, 2);
}

// Edges are stored from layout 9 on, together with the point that stays fixed. Older layouts end
// after the first empty list, so a reader finds no edge in them.
record draft_from_edges(const draft_parts& draft, int layout) {
  return [=](record_builder& out) {
    write_head_of_draft(out, draft, layout);
    out.no_list();
    if (layout >= 9) {
      out.u8(1);
      out.i32(draft.edges.size());
      for (const drafted_edge& edge : draft.edges) write_edge(out, edge, layout);
    }
    if (layout >= 13) out.list_links(draft.collectors);
    // Layout 13 has an empty link here where later ones have an empty list.
    if (layout == 13) out.link(-1);
    if (layout >= 14) out.no_list();
    if (layout >= 9) out.link(draft.point);
    if (layout >= 13) out.link(draft.fixed);
    // Layout 13 has no such link at its end, though 12 and 14 do. Layout 12 ends with the point
    // and this link, 13 with the point and the fixed object.
    if (layout >= 14 || layout == 12) out.link(-1);
  };
}

// Faces are listed in all layouts, unlike the edges above. Collectors follow from 13 on, and an
// empty link closes the record from 12 on.
record draft_of_faces(const draft_parts& draft, int layout) {
  return [=](record_builder& out) {
    write_head_of_draft(out, draft, layout);
    out.list_links(draft.faces);
    if (layout >= 13) out.list_links(draft.collectors);
    if (layout >= 12) out.link(-1);
  };
}

/// Since NX 3.
record taper(const draft_parts& draft, int layout) {
  return [=](record_builder& out) {
    out.f64(0.125, 0.5);
    // Seven empty links surround the angle in all layouts. Before 13 they all come after it; from
    // 13 on six come before it and one after. Moving the angle without them would make a reader
    // take an empty link for it.
    if (layout >= 13) out.no_links(6);
    out.link(draft.single_angle);
    out.no_links(layout < 13 ? 7 : 1);
    out.list_links(draft.faces);
    // Layout 7 has the faces and one angle, with no lists of angles or collectors.
    if (layout >= 8) {
      out.list_links(draft.angles);
      out.list_links(draft.collectors);
    }
    const auto write = [&](std::initializer_list<object_link> all) {
      for (const object_link link : all) out.link(link);
    };
    // The same links change places from layout to layout. Direction comes before point up to 12
    // and after it from 13 to 17. The fixed object appears with 8. From 18 on there is no point
    // any more, but a second fixed object and a list of second angles.
    if (layout < 8) {
      write({draft.direction, draft.point, -1});
    } else if (layout < 13) {
      write({-1, draft.fixed, draft.direction, draft.point});
    } else if (layout < 18) {
      if (layout >= 16) out.no_class();
      write({draft.point, draft.direction, -1, draft.fixed});
    } else {
      out.no_class();
      write({draft.fixed, draft.second_fixed});
      out.no_class();
      out.no_list();
      out.list_links(draft.second_angles);
      if (layout < 20) out.optional_values();
      write({draft.direction, -1});
      // The option comes first and the mode fourth. Layouts below 18 have neither.
      out.i32(draft.option, unused, unused, mode, unused);
      // Just these two layouts have the link; 20 and those from 23 on go straight to the bytes.
      if (layout == 21 || layout == 22) out.link(-1);
    }
    out.u8(7, flag);
    if (layout >= 15) bytes(out, 2);
    // The test of the options expects a first flag of 1 and a second of 0, and that for option 1
    // alone.
    if (layout >= 18) out.u8(1, 0);
  };
}

/// Up to NX 2.
record old_taper(const draft_parts& draft, int layout) {
  return [=](record_builder& out) {
    layout < 62 ? out.no_links(6) : out.f64(0.125, 0.5);
    out.link(draft.single_angle);
    out.no_links(layout < 62 ? 1 : 7);
    // Point and direction are there from 57 on, and at 63 they change places and the faces come
    // before them. At 62 the order is point, direction; at 63 it is faces, direction, point.
    if (layout >= 57 && layout < 63) {
      out.link(draft.point);
      out.link(draft.direction);
    }
    if (layout >= 63) {
      out.list_links(draft.faces);
      out.link(draft.direction);
      out.link(draft.point);
    }
    if (layout > 74) out.link(-1);
    if (layout >= 47) out.u8(7);
    if (layout >= 57) out.u8(flag);
  };
}

/// A part with two faces, two edges (the second is gone), a point and a direction, and what features know of them.
class draft_writer {
 public:
  // Geometry comes first because the references need its indices, and the references come before
  // the draft because its record links to them. The class version applies to the draft's classes,
  // the layout of references to the references alone; most tests leave that at 18.
  draft_writer(int version, const char* schema, int class_version, int layout_of_references = 18)
      : part({.version = version}) {
    segment_builder& main = part.main();
    const int faces[] = {main.add("UGS::Solid::Face", face_record({.id = 1})),
                         main.add("UGS::Solid::Face", face_record({.id = 2}))};
    const int edge = main.add("UGS::Solid::Edge", edge_record(20, 3));
    const int line = main.add("UGS::WireFrame::Line", line_record({0, 0, 0}, {9, 0, 0}));
    point_index = main.add("UGS::POINT", point_record({1, 2, 3}));
    main.class_named("UGS::DIRR").parent = "UGS::SO";
    const int direction = main.add("UGS::DIRR", [](record_builder& out) {
      geometry_head(out, 217, {});
      // The first three numbers are read back as the direction, the last three as its point: the
      // tests look for 0.8 and 7.
      out.f64(0, 0.6, 0.8, 7, 8, 9);
      out.no_class();
    });

    for (const char* name : {"UGS::CM_reference", "UGS::FACE_REFERENCE", "UGS::EDGE_REFERENCE"}) {
      const bool is_base = std::string_view(name) == "UGS::CM_reference";
      set_class(part, name, is_base ? "UGS::CM_object" : "UGS::CM_reference", layout_of_references);
    }
    set_class(part, "UGS::EREF_snapshot", "UGS::OM::SubObject");
    set_class(part, "UGS::EREF_curve_snapshot", "UGS::EREF_snapshot");
    segment_builder& features = part.features();
    // References to faces are made for newer layouts alone. With layout 15 the list of faces stays
    // empty, so such a writer suits drafts from edges.
    if (layout_of_references > 15) {
      for (const int face : faces) {
        parts.faces.push_back(features.add("UGS::FACE_REFERENCE", face_reference(features.refer_to(face + 1))));
      }
    }
    // The second reference has no edge. Both get the line as their curve, but it is stored in
    // layout 15 only.
    for (const object_link target : {features.refer_to(edge + 1), object_link()}) {
      const record reference = reference_to_edge(layout_of_references, target, features.refer_to(line + 1));
      parts.edges.push_back({.reference = features.add("UGS::EDGE_REFERENCE", reference)});
    }
    parts.point = features.refer_to(point_index + 1);
    parts.direction = features.refer_to(direction + 1);
    parts.single_angle = named("angle", 5);

    add_feature_classes(part, {});
    // Set after add_feature_classes, so that the version asked for holds whatever that call put
    // there.
    for (const char* name : {"UGS::CM_reference", "UGS::FACE_REFERENCE", "UGS::EDGE_REFERENCE"}) {
      features.class_named(name).version = layout_of_references;
    }
    for (const char* name : {"UGS::DD_taper_edges_body_parms", "UGS::DD_taper_faces_body_parms", "UGS::TAPER_PARMS",
                             "UGS::TAPER_edge_def", "UGS::TAPER_point_def"}) {
      // Classes ending in _def lie inside the parameters and have no record of their own, so they
      // get another parent than the parameters.
      const bool is_inside = std::string_view(name).ends_with("_def");
      set_class(part, name, is_inside ? "UGS::OM::SubObject" : "UGS::FEATURE_PARMS", class_version);
      features.class_named(name).schema = schema;
    }
  }

  // Expects links to references among the features. The collector lies in the main segment, so
  // each link is turned into one that is valid from there, and the result is a link back from the
  // features to the collector. Calling it again sets the same classes to the same values.
  object_link add_collector(const std::vector<object_link>& chosen, bool has_point = false) {
    segment_builder& main = part.main();
    for (const char* name : {"UGS::SC_collector", "UGS::SC", "UGS::SC_FACE"}) {
      main.class_named(name).schema = "UGS::SC";
      main.class_named(name).version = 28;
    }
    main.class_named("UGS::SC_collector").parent = "UGS::RM_displayable_entity";
    main.class_named("UGS::SC").parent = "UGS::OM::SubObject";
    main.class_named("UGS::SC_FACE").parent = "UGS::SC";
    std::vector<object_link> members;
    for (const object_link link : chosen) members.push_back(main.refer_to(link.number + 1));
    // The point lies in the same segment as the collector, so its plain index will do and no
    // reference to another segment is needed.
    if (has_point) members.emplace_back(point_index);
    return part.features().refer_to(main.add("UGS::SC_collector", collector(members)) + 1);
  }
  void add(const char* type, const char* parameters, const record& fields) {
    // The last value is the timestamp that opened_draft expects to read back.
    const feature_values feature = {type, parameters, fields, 77};
    part.features().add("UGS::FEATURE_RECORD", feature_record(feature));
  }

  part_builder part;
  // Has to stay below part: members are initialized in the order of their declaration, and this
  // one takes the part. The constructor's body then uses it to name the angle.
  expression_names named{part};
  draft_parts parts;
  int point_index = 0;
};

struct opened_draft : opened_part {
  // Reads the first feature in two ways, as a plain set of parameters and as a draft object, so
  // that tests can compare both. The draft must therefore be the first feature of the part. The
  // checks use EXPECT because gtest's ASSERT macros can't be used in a constructor.
  explicit opened_draft(draft_writer& writer) : opened_part(writer.part.build()) {
    UG_FEATURES* features = nullptr;
    (*this)->GetFeatures(features);
    EXPECT_EQ(features->GetDraftParameters(features->GetIterator()->GetItem(0), parameters), 1);
    UG_FEATURE_ITERATOR* list = nullptr;
    (*this)->GetFeatureIterator(list);
    draft = UG_FEATURE_DRAFT::cast(list->GetItem(0));
    EXPECT_TRUE(draft);
    std::uint32_t timestamp = 0;
    EXPECT_EQ(list->GetItem(0)->GetTimestamp(timestamp), KELMUG_OK);
    EXPECT_EQ(timestamp, 77u);
  }

  /// "angle: 2 of 3" for a set of three edges or faces of which two are still there.
  std::vector<std::string> sets() const {
    std::vector<std::string> found;
    std::uint32_t count = 0;
    EXPECT_EQ(draft->GetEntitySetCount(count), KELMUG_OK);
    for (std::uint32_t i = 0; i < count; ++i) {
      UG_FEATURE_DRAFT_ENTITY_SET* set = nullptr;
      EXPECT_EQ(draft->GetEntitySet(static_cast<std::int32_t>(i), set), KELMUG_OK);
      UG_PART_EXPRESSION* angle = nullptr;
      EXPECT_EQ(set->GetAngleExpression(angle), KELMUG_OK);
      std::uint32_t entities = 0, present = 0;
      EXPECT_EQ(set->GetRefEntityCount(entities), KELMUG_OK);
      for (std::uint32_t k = 0; k < entities; ++k) {
        UG_FEATURE_DRAFT_REF_ENTITY* entity = nullptr;
        EXPECT_EQ(set->GetRefEntity(static_cast<std::int32_t>(k), entity), KELMUG_OK);
        UG_ENTITY* object = nullptr;
        // An entity that is gone still counts among the entities, but its object can't be had. One
        // edge there and one gone give "1 of 2".
        present += entity->GetEntity(object) == KELMUG_OK;
      }
      found.push_back(name_of(angle) + ": " + std::to_string(present) + " of " + std::to_string(entities));
    }
    // The indices end at count - 1, so asking with count itself must be refused.
    UG_FEATURE_DRAFT_ENTITY_SET* none = nullptr;
    EXPECT_EQ(draft->GetEntitySet(static_cast<std::int32_t>(count), none), KELMUG_INVALID_PARAMETER);
    return found;
  }
  static std::string name_of(UG_PART_EXPRESSION* expression) {
    const char* name = nullptr;
    // An angle without an expression gives an empty name here, which lets the texts above be built
    // in all cases.
    if (expression) expression->GetName(name);
    return name ? name : "";
  }
  /// The types of what stays in its place.
  std::vector<std::int32_t> fixed(KELMUG_ERROR (UG_FEATURE_DRAFT::*get)(UG_ITERATOR*&)) const {
    UG_ITERATOR* objects = nullptr;
    EXPECT_EQ((draft->*get)(objects), KELMUG_OK);
    std::vector<std::int32_t> types;
    // A null iterator gives an empty list, so a test can expect no fixed objects without a case of
    // its own.
    for (std::int32_t i = 0; objects && i < objects->GetCount(); ++i) types.push_back(objects->GetItem(i)->GetType());
    return types;
  }

  UG_DRAFT_PARAMETERS parameters = {};
  UG_FEATURE_DRAFT* draft = nullptr;
};

using texts = std::vector<std::string>;
using types = std::vector<std::int32_t>;

// The class version goes into the file, while the layout tells the functions above what to write.
// They often agree, but FEATURES 78 has layout 0, and UGS::DD_TAPER has 18 for both of its
// versions here.
struct draft_case {
  int version;
  const char* schema;
  int class_version;
  int layout;
};
constexpr draft_case draft_cases[] = {
    {20, "FEATURES", 78, 0},       {24, "DD_SCALE", 4, 4},        {24, "DD_SCALE", 5, 5},
    {24, "DD_SCALE", 6, 6},        {24, "DD_SCALE", 9, 9},        {25, "UGS::DD_SCALE", 10, 10},
    {25, "UGS::DD_SCALE", 11, 11}, {26, "UGS::DD_SCALE", 12, 12}, {28, "UGS::DD_SCALE", 13, 13},
    {28, "UGS::DD_SCALE", 14, 14}, {30, "UGS::DD_SCALE", 15, 15}, {32, "UGS::DD_SCALE", 16, 16},
    {33, "UGS::DD_SCALE", 17, 17}, {36, "UGS::DD_TAPER", 1, 18},  {49, "UGS::DD_TAPER", 14, 18}};

// These limits repeat those of write_head_of_draft and have to change with them. Fields that a
// layout lacks read as zero; the mode counts as clear below 11, where none is written, and not
// above, where it is 1.
void expect_common_parts(const opened_draft& opened, const draft_case& tested) {
  EXPECT_EQ(opened.parameters.leading_values[1], tested.layout >= 10 ? 0.5 : 0);
  EXPECT_EQ(opened.parameters.direction[2], tested.layout >= 6 ? 0.8 : 0);
  EXPECT_EQ(opened.parameters.direction_point[0], tested.layout >= 6 ? 7 : 0);
  EXPECT_EQ(opened.parameters.third_option_flag, tested.layout >= 6);
  EXPECT_EQ(opened.parameters.mode_clear, tested.layout < 11);
}

TEST(drafts, from_edges_are_read_in_all_layouts) {
  for (const draft_case& tested : draft_cases) {
    SCOPED_TRACE(std::string(tested.schema) + " " + std::to_string(tested.class_version));
    draft_writer writer(tested.version, tested.schema, tested.class_version);
    // The second angle has no expression, so its value has to come from the record itself.
    writer.parts.edges[0].angles = {writer.named("variable"), {}};
    // Placed between the two others, so the entries are an edge, an empty one and one that is
    // gone. A reader that misses the end of the empty one would get the third wrong.
    writer.parts.edges.insert(writer.parts.edges.begin() + 1, drafted_edge{.is_there = false});
    writer.add("", "UGS::DD_taper_edges_body_parms", draft_from_edges(writer.parts, tested.layout));
    const opened_draft opened(writer);
    expect_common_parts(opened, tested);
    const bool has_edges = tested.layout >= 9;
    std::int32_t type = 99, option = 99;
    EXPECT_EQ(opened.draft->GetDraftType(type), KELMUG_OK);
    // A point that stays fixed makes this a draft from fixed objects. Before layout 9 there is
    // neither a point nor an edge, and the type falls back to that of edges.
    EXPECT_EQ(type, has_edges ? UG_DRAFT_FROM_FIXED : UG_DRAFT_FROM_EDGES);
    EXPECT_EQ(opened.parameters.draft_kind, has_edges ? 3 : 0);
    EXPECT_EQ(opened.draft->GetTaperOption(option), KELMUG_TYPE_NOT_APPLICABLE);
    // Three entries, but two entities: the empty entry belongs to no set, while the edge that is
    // gone still counts.
    EXPECT_EQ(opened.sets(), texts{has_edges ? "angle: 1 of 2" : "angle: 0 of 0"});
    EXPECT_STREQ(opened.parameters.angle_name, "angle");
    ASSERT_EQ(opened.parameters.edge_entry_count, has_edges ? 3 : 0);
    if (!has_edges) continue;
    EXPECT_EQ(opened.fixed(&UG_FEATURE_DRAFT::GetReferenceObjects), types{UG_TYPE_POINT});
    const UG_DRAFT_EDGE_ENTRY* entries = opened.parameters.edge_entries;
    EXPECT_TRUE(UG_EDGE::cast(entries[0].edge));
    ASSERT_EQ(entries[0].variable_angle_count, 2);
    EXPECT_STREQ(entries[0].variable_angles[0].name, "variable");
    EXPECT_EQ(entries[0].variable_angles[1].name, nullptr);
    EXPECT_EQ(entries[0].variable_angles[1].value, 0.25);
    EXPECT_EQ(entries[1].edge, nullptr);  // an empty one
    EXPECT_EQ(entries[2].edge, nullptr);  // an edge that is gone
  }
}

TEST(drafts, of_faces_are_read_in_all_layouts) {
  for (const draft_case& tested : draft_cases) {
    SCOPED_TRACE(std::string(tested.schema) + " " + std::to_string(tested.class_version));
    draft_writer writer(tested.version, tested.schema, tested.class_version);
    // With both a list of angles and a single angle, the list must win. The single one gets a name
    // that would show up in the set if it were taken.
    if (tested.layout >= 18) {
      writer.parts.angles = {writer.parts.single_angle};
      writer.parts.single_angle = writer.named("not meant");
    }
    writer.add("", "UGS::DD_taper_faces_body_parms", draft_of_faces(writer.parts, tested.layout));
    const opened_draft opened(writer);
    expect_common_parts(opened, tested);
    EXPECT_EQ(opened.parameters.draft_kind, 2);
    EXPECT_EQ(opened.sets(), texts{"angle: 2 of 2"});
    // Faces come through the same entries as edges do, so the member called edge holds a face
    // here.
    ASSERT_EQ(opened.parameters.edge_entry_count, 2);
    EXPECT_TRUE(UG_FACE::cast(opened.parameters.edge_entries[1].edge));
    std::uint8_t third = 0;
    EXPECT_EQ(opened.draft->GetThirdOptionFlag(third), KELMUG_OK);
    EXPECT_EQ(third, tested.layout >= 6);
  }
}

TEST(drafts, with_several_angles_have_a_set_for_each) {
  draft_writer edges(36, "UGS::DD_TAPER", 1);
  edges.parts.angles = {edges.named("first"), edges.named("second")};
  // The first collector holds just the edge that is gone and the second holds both, which gives 0
  // of 1 and 1 of 2. Different contents show that angles and collectors are paired in order.
  edges.parts.collectors = {edges.add_collector({edges.parts.edges[1].reference}),
                            edges.add_collector({edges.parts.edges[0].reference, edges.parts.edges[1].reference})};
  // Without the point the draft is one from edges, kind 0 instead of 3.
  edges.parts.point = {};
  edges.add("", "UGS::DD_taper_edges_body_parms", draft_from_edges(edges.parts, 18));
  {
    const opened_draft opened(edges);
    EXPECT_EQ(opened.sets(), (texts{"first: 0 of 1", "second: 1 of 2"}));
    EXPECT_EQ(opened.parameters.draft_kind, 0);
    // The entries come from the draft's own two edges; the collectors, with three members in all,
    // don't add to them.
    EXPECT_EQ(opened.parameters.edge_entry_count, 2);
  }
  // Tapers and drafts of faces must give the same sets from the same angles and collectors, though
  // their records differ.
  for (const bool is_taper : {false, true}) {
    draft_writer faces(43, is_taper ? "UGS::DESIGN_FEATURES" : "UGS::DD_TAPER", 1);
    faces.parts.single_angle = {};
    faces.parts.angles = {faces.named("first"), faces.named("second")};
    faces.parts.collectors = {faces.add_collector({faces.parts.faces[1]}), faces.add_collector(faces.parts.faces)};
    is_taper ? faces.add("TAPER", "UGS::TAPER_PARMS", taper(faces.parts, 28))
             : faces.add("", "UGS::DD_taper_faces_body_parms", draft_of_faces(faces.parts, 18));
    const opened_draft opened(faces);
    EXPECT_EQ(opened.sets(), (texts{"first: 1 of 1", "second: 2 of 2"}));
  }
}

TEST(drafts, of_old_files_keep_the_shape_of_their_edges) {
  // References of layout 15 are asked for here, because they alone keep the curve. Draft layout 9
  // is the first that stores edges.
  draft_writer writer(24, "DD_SCALE", 9, 15);
  writer.add("", "UGS::DD_taper_edges_body_parms", draft_from_edges(writer.parts, 9));
  const opened_draft opened(writer);
  ASSERT_EQ(opened.parameters.edge_entry_count, 2);
  EXPECT_TRUE(UG_EDGE::cast(opened.parameters.edge_entries[0].edge));
  EXPECT_EQ(opened.parameters.edge_entries[1].edge, nullptr);
  // The edge is gone, but its reference still has the line that keeps its shape.
  EXPECT_TRUE(UG_LINE::cast(opened.parameters.edge_entries[1].edge_target));
}

TEST(drafts, of_taper_records_are_read_in_all_layouts) {
  constexpr draft_case cases[] = {{20, "FEATURES", 46, 46},
                                  {20, "FEATURES", 47, 47},
                                  {20, "FEATURES", 57, 57},
                                  {20, "FEATURES", 62, 62},
                                  {20, "FEATURES", 63, 63},
                                  {20, "FEATURES", 75, 75},
                                  {24, "OPERATION_FEATURES", 7, 7},
                                  {24, "OPERATION_FEATURES", 8, 8},
                                  {25, "UGS::OPERATION_FEATURES", 12, 12},
                                  {26, "UGS::OPERATION_FEATURES", 13, 13},
                                  {28, "UGS::OPERATION_FEATURES", 15, 15},
                                  {28, "UGS::OPERATION_FEATURES", 16, 16},
                                  {29, "UGS::OPERATION_FEATURES", 18, 18},
                                  {30, "UGS::OPERATION_FEATURES", 20, 20},
                                  {31, "UGS::OPERATION_FEATURES", 21, 21},
                                  {33, "UGS::OPERATION_FEATURES", 27, 27},
                                  {43, "UGS::DESIGN_FEATURES", 1, 28},
                                  {49, "UGS::DESIGN_FEATURES", 13, 28}};
  for (const draft_case& tested : cases) {
    SCOPED_TRACE(std::string(tested.schema) + " " + std::to_string(tested.class_version));
    draft_writer writer(tested.version, tested.schema, tested.class_version);
    // The number 40 lies between the two families: the newer layouts end at 28, the old ones start
    // at 46. Options come with layout 18 of the newer family.
    const bool is_old = tested.layout > 40, has_options = tested.layout >= 18 && !is_old;
    writer.parts.fixed = writer.parts.faces[0];
    // Holds a face, an edge and a point, to see which of them are given back as fixed objects.
    writer.parts.second_fixed = writer.add_collector({writer.parts.faces[1], writer.parts.edges[0].reference}, true);
    writer.parts.option = 2;
    writer.add("TAPER", "UGS::TAPER_PARMS",
               is_old ? old_taper(writer.parts, tested.layout) : taper(writer.parts, tested.layout));
    const opened_draft opened(writer);
    const bool has_direction = !is_old || tested.layout >= 57, has_faces = !is_old || tested.layout >= 63;
    EXPECT_EQ(opened.parameters.draft_kind, 1);
    EXPECT_EQ(opened.parameters.leading_values[1], !is_old || tested.layout >= 62 ? 0.5 : 0);
    EXPECT_EQ(opened.parameters.direction[2], has_direction ? 0.8 : 0);
    EXPECT_EQ(opened.parameters.third_option_flag, has_direction);
    EXPECT_EQ(opened.parameters.mode_clear, !has_options);
    // From layout 18 on a taper has no place for the point, so its coordinates stay zero there
    // although the writer has one.
    EXPECT_EQ(opened.parameters.point_coordinates[2], has_direction && !has_options ? 3 : 0);
    EXPECT_EQ(opened.sets(), texts{has_faces ? "angle: 2 of 2" : "angle: 0 of 0"});
    types fixed;
    // The point comes before the face where a layout has both, as in 8 to 17. Layout 7 and the old
    // ones from 57 on have just the point, those from 18 on just the face.
    if (has_direction && !has_options) fixed.push_back(UG_TYPE_POINT);
    if (!is_old && tested.layout >= 8) fixed.push_back(UG_TYPE_FACE);
    EXPECT_EQ(opened.fixed(&UG_FEATURE_DRAFT::GetReferenceObjects), fixed);
    if (!has_options) continue;
    // The edge in the collector is not among the objects given back, only its face and its point.
    EXPECT_EQ(opened.fixed(&UG_FEATURE_DRAFT::GetSecondReferenceObjects), (types{UG_TYPE_FACE, UG_TYPE_POINT}));
  }
}

TEST(drafts, of_tapers_have_options_of_their_own) {
  // Option 1 is the one that allows a second side. Both others must give the same refusals.
  for (const int option : {0, 1, 3}) {
    draft_writer writer(33, "UGS::OPERATION_FEATURES", 27);
    writer.parts.option = option;
    writer.parts.second_angles = {writer.named("other side")};
    writer.add("DRAFT", "UGS::TAPER_PARMS", taper(writer.parts, 27));
    const opened_draft opened(writer);
    const KELMUG_ERROR status = option == 1 ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
    std::int32_t known = 99;
    EXPECT_EQ(opened.draft->GetTaperOption(known), KELMUG_OK);
    // Options 0 and 3 both read as 0 here, and the call succeeds for them too.
    EXPECT_EQ(known, option == 1);
    // Starting at 99 shows that the flags are set to zero even when the call refuses.
    std::uint8_t first = 99, second = 99;
    EXPECT_EQ(opened.draft->GetFirstOptionFlag(first), status);
    EXPECT_EQ(opened.draft->GetSecondOptionFlag(second), status);
    EXPECT_EQ(first, option == 1);
    EXPECT_EQ(second, 0);
    UG_ITERATOR* second_fixed = nullptr;
    EXPECT_EQ(opened.draft->GetSecondReferenceObjects(second_fixed), status);
    // Null for option 1 as well, since no second fixed object was given; there the status alone
    // tells the difference.
    EXPECT_EQ(second_fixed, nullptr);
    UG_FEATURE_DRAFT_ENTITY_SET* set = nullptr;
    ASSERT_EQ(opened.draft->GetEntitySet(0, set), KELMUG_OK);
    UG_PART_EXPRESSION* angle = nullptr;
    EXPECT_EQ(set->GetSecondAngleExpression(angle), status);
    // The second angle is in the record for all three options, but its expression is given out for
    // option 1 alone.
    EXPECT_EQ(opened_draft::name_of(angle), option == 1 ? "other side" : "");
  }
}

}  // namespace
}  // namespace kelmug::test
