// Bodies of simple shape, scales and thickened sheets, as files have them of which no real one is at hand.
#include <gtest/gtest.h>

#include "features/feature_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// Writes the links in the order of the list, which is the order of the fields in the record. Plain
// numbers can stand among them: the calls here pass -1 where a field leads to no object.
void write_links(record_builder& out, std::initializer_list<object_link> links) {
  for (const object_link link : links) out.link(link);
}

/// Sizes have names, places don't.
struct primitive_links {
  // Place i gets the value i + 1, so a coordinate read back tells which link it came from: an
  // origin with 3 as its third value was read from places[2]. Sizes are told apart by name, size1
  // being sizes[0].
  explicit primitive_links(part_builder& part) : named(part) {
    for (int i = 0; i < 9; ++i) places[i] = named("", i + 1);
    for (int i = 0; i < 4; ++i) sizes[i] = named("size" + std::to_string(i + 1));
  }
  expression_names named;
  object_link places[9], sizes[4];
};

// Opens what the builder made and fetches the features once, so the builder has to be complete
// before it is passed here.
struct opened_shapes : opened_part {
  explicit opened_shapes(part_builder& part) : opened_part(part.build()) { (*this)->GetFeatures(features); }
  std::uint32_t id(int index) const {
    const std::uint32_t found = features->GetIterator()->GetItem(index);
    std::uint32_t timestamp = 0;
    // EXPECT and not ASSERT, because a fatal check returns without a value and can't stand in a
    // function that returns the id. A wrong timestamp is reported, and the test goes on.
    EXPECT_EQ(features->GetTimestamp(found, timestamp), 1);
    EXPECT_EQ(timestamp, 77u);
    return found;
  }
  UG_FEATURES* features = nullptr;
};

TEST(primitives, of_all_releases_have_place_and_sizes) {
  // The layout is written into the classes and decides the fields: from 2 on the shapes have
  // further links and a number, from 3 on a byte leads, and from 4 on six doubles follow that
  // byte.
  const struct {
    int version;
    const char* schema;
    int layout;
  } cases[] = {{20, "FEATURES", 78},
               {24, "PRIMITIVE_FEATURES", 1},
               {28, "UGS::PRIMITIVE_FEATURES", 2},
               {30, "UGS::PRIMITIVE_FEATURES", 4}};
  for (const auto& tested : cases) {
    SCOPED_TRACE(tested.version);
    // The schema of NX 2 counted the changes of all features, and says nothing of these.
    const int layout = tested.version == 20 ? 1 : tested.layout;
    part_builder part({.version = tested.version});
    add_feature_classes(part, {"UGS::PRIMITIVE_PARMS"});
    // The base hangs under UGS::FEATURE_PARMS and the three shapes under the base. They share
    // schema and layout, because the leading fields of the base and the fields of the shape change
    // together.
    for (const char* name : {"UGS::PRIMITIVE_PARMS", "UGS::SPHERE_PARMS", "UGS::CONE_PARMS", "UGS::CYLINDER_PARMS"}) {
      const bool is_base = std::string_view(name) == "UGS::PRIMITIVE_PARMS";
      set_class(part, name, is_base ? "UGS::FEATURE_PARMS" : "UGS::PRIMITIVE_PARMS", tested.layout);
      part.features().class_named(name).schema = tested.schema;
    }
    const primitive_links links(part);
    const auto& p = links.places;
    const auto& s = links.sizes;
    // Puts the leading fields of the layout ahead of the shape's own and adds the feature. The
    // inner lambda holds a copy of write, since the parameter refers to a temporary that ends with
    // this call.
    const auto add = [&](const char* type, const char* parameters, const record& write) {
      const record fields = [=](record_builder& out) {
        if (layout >= 3) out.u8(7);
        for (int i = 0; i < 6 && layout >= 4; ++i) out.f64(0.5);
        write(out);
      };
      const feature_values feature = {type, parameters, fields, 77};
      part.features().add("UGS::FEATURE_RECORD", feature_record(feature));
    };
    add("SPHERE", "UGS::SPHERE_PARMS", [&, layout](record_builder& out) {
      write_links(out, {p[0], p[1], p[2], s[0]});
      if (layout >= 2) write_links(out, {-1, -1}), out.i32(55555);
    });
    add("CONE", "UGS::CONE_PARMS", [&, layout](record_builder& out) {
      // The four fields for sizes hold size1, nothing, size3 and nothing. The second name must
      // therefore come out as size3, not as null. Between them stand the cone vector (4, 5, 6) and
      // the direction (7, 8, 9).
      write_links(out, {p[0], p[1], p[2], s[0], p[3], p[4], p[5], -1, p[6], p[7], p[8], s[2], -1});
      if (layout >= 2) out.i32(55555), write_links(out, {-1, -1, -1});
      for (int i = 0; i < 13; ++i) out.u16(0);
    });
    add("CYLINDER", "UGS::CYLINDER_PARMS", [&, layout](record_builder& out) {
      // Here the direction follows the origin at once and both sizes come last, so direction[0]
      // has to be 7.
      write_links(out, {p[0], p[1], p[2], p[6], p[7], p[8], s[0], s[1]});
      if (layout >= 2) write_links(out, {-1, -1}), out.i32(55555), out.u8(7);
    });

    const opened_shapes opened(part);
    UG_SPHERE_PARAMETERS sphere;
    ASSERT_EQ(opened.features->GetSphereParameters(opened.id(0), sphere), 1);
    EXPECT_EQ(sphere.axis.kind, 5u);
    EXPECT_EQ(sphere.axis.origin[2], 3);
    EXPECT_STREQ(sphere.first_name, "size1");
    UG_CONE_PARAMETERS cone;
    ASSERT_EQ(opened.features->GetConeParameters(opened.id(1), cone), 1);
    EXPECT_EQ(cone.axis.kind, 3u);
    EXPECT_EQ(cone.cone_vector[0], 4);
    EXPECT_EQ(cone.axis.direction[2], 9);
    EXPECT_STREQ(cone.first_name, "size1");
    EXPECT_STREQ(cone.second_name, "size3");  // those that it has, one after the other
    EXPECT_EQ(cone.third_name, nullptr);
    UG_CYLINDER_PARAMETERS cylinder;
    ASSERT_EQ(opened.features->GetCylinderParameters(opened.id(2), cylinder), 1);
    EXPECT_EQ(cylinder.axis.direction[0], 7);
    EXPECT_STREQ(cylinder.second_name, "size2");
  }
}

TEST(scales, of_all_kinds_tell_their_factors_and_what_stays_in_place) {
  // 32 and 33 lie on both sides of a change: the record of 33 has one link more, behind the two
  // doubles.
  for (const int version : {20, 28, 32, 33}) {
    SCOPED_TRACE(version);
    part_builder part({.version = version});
    segment_builder& main = part.main();
    const int point = main.add("UGS::POINT", point_record({1, 2, 3}));
    const int csys = main.add("UGS::CSYSTEM", [](record_builder& out) {
      geometry_head(out, 45, {});
      out.no_class();
    });
    main.class_named("UGS::DIRR").parent = "UGS::SO";
    const int direction = main.add("UGS::DIRR", [](record_builder& out) {
      geometry_head(out, 217, {});
      // The direction comes first, then its point. The scale along an axis has to give back 0.8
      // and 9, the last value of each.
      out.f64(0, 0.6, 0.8, 7, 8, 9);
      out.no_class();
    });
    add_feature_classes(part, {"UGS::DD_scale_body_parms"});
    const char* const kinds[] = {"UGS::DD_uniform_scale_body_parms", "UGS::DD_non_uni_scale_body_parms",
                                 "UGS::DD_axis_scale_body_parms"};
    for (const char* name : kinds) set_class(part, name, "UGS::DD_scale_body_parms");
    for (const char* name : {"UGS::DD_scale_body_parms", kinds[0], kinds[1], kinds[2]}) {
      part.features().class_named(name).version = version == 33 ? 18 : version == 32 ? 17 : version == 28 ? 13 : 78;
      if (version == 20) part.features().class_named(name).schema = "FEATURES";  // which counts other changes, too
    }
    for (const char* name : {"UGS::HYBRID_origin_of_csys", "UGS::HYBRID_csys"}) {
      set_class(part, name, "UGS::OM::SubObject");
    }
    const primitive_links links(part);
    // These objects lie in the main segment and the features in another, so the link goes through
    // refer_to, which takes the place from add plus one.
    const auto refer = [&](int object) { return part.features().refer_to(object + 1); };
    const object_link fixed[] = {refer(point), refer(csys), refer(direction)};
    for (int kind = 0; kind < 3; ++kind) {
      // The record has its own copies of kind and fixed but refers to links, which has to live
      // until the record is written.
      const record fields = [=, &links](record_builder& out) {
        out.f64(0.5, 0.5);
        if (version >= 33) out.link(-1);
        out.i32(55555);
        out.u8(7);
        // Kinds 0 and 1 hold a subobject here, kind 2 has none. Kind 0 has one short number more,
        // ahead of the four groups that both share.
        if (kind < 2) {
          out.class_index(kind == 0 ? "UGS::HYBRID_origin_of_csys" : "UGS::HYBRID_csys");
          if (kind == 0) out.u16(0);
          for (int i = 0; i < 4; ++i) out.u16(0), out.f64(0.5, 0.5, 0.5);
        }
        // One factor, three or two, and then the link to what stays in place. Kind 2 links the
        // direction and the point behind it, which is why a point is expected of kinds 0 and 2.
        const int factors = kind == 0 ? 1 : kind == 1 ? 3 : 2;
        for (int i = 0; i < factors; ++i) out.link(links.sizes[i]);
        out.link(fixed[kind]);
        if (kind == 2) out.link(fixed[0]);
      };
      part.features().add("UGS::FEATURE_RECORD", feature_record({"", kinds[kind], fields, 77}));
    }
    const opened_shapes opened(part);
    for (int kind = 0; kind < 3; ++kind) {
      SCOPED_TRACE(kinds[kind]);
      UG_SCALE_PARAMETERS scale;
      ASSERT_EQ(opened.features->GetScaleParameters(opened.id(kind), scale), 1);
      EXPECT_EQ(scale.scale_type, kind);
      EXPECT_STREQ(scale.first_factor_name, "size1");
      // A single factor counts for all three directions, so size1 is expected three times. The
      // axis scale has two, and its third name is null; EXPECT_STREQ takes null as equal to null
      // alone.
      EXPECT_STREQ(scale.second_factor_name, kind == 0 ? "size1" : "size2");
      EXPECT_STREQ(scale.third_factor_name, kind == 0 ? "size1" : kind == 1 ? "size3" : nullptr);
      EXPECT_EQ(scale.csys != nullptr, kind == 1);
      EXPECT_EQ(scale.point != nullptr, kind != 1);
      EXPECT_EQ(scale.axis_direction[2], kind == 2 ? 0.8 : 0);
      EXPECT_EQ(scale.axis_point[2], kind == 2 ? 9 : 0);
    }
  }
}

TEST(thickened_sheets, name_the_sheet_only_in_old_files) {
  for (const int version : {24, 28, 29, 30}) {
    SCOPED_TRACE(version);
    part_builder part({.version = version});
    // The area, the body's partition and the reference below share the number 20, which is how the
    // feature's sheet leads to this body.
    part.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
    part.main().add("UGS::Solid::Body", body_record({.partition = 20}));
    add_feature_classes(part, {"UGS::THICKEN_SHEET_feature_parms"});
    set_class(part, "UGS::THICKEN_SHEET_new_parms", "UGS::THICKEN_SHEET_feature_parms");
    const primitive_links links(part);
    // Added before the feature, because the fields need its place for their link. It lies in the
    // same store, and yet id(0) is the feature.
    const int sheet = part.features().add("UGS::BREF", body_reference(20));
    const record fields = [=, &links](record_builder& out) {
      // Each of the four releases gets a different record: 24 begins with the sheet, 28 has a
      // short number, a link and a byte instead, 29 adds a double in front and a byte, and 30
      // drops the short number.
      if (version >= 29) out.f64(0.5);
      if (version < 25) out.link(sheet);
      write_links(out, {links.sizes[0], links.sizes[1]});
      if (version >= 25 && version < 30) out.u16(7);
      if (version >= 25) out.link(-1), out.u8(7);
      if (version >= 29) out.u8(7);
      out.f64(2.5);
      out.i32(55555);
    };
    part.features().add("UGS::FEATURE_RECORD",
                        feature_record({"THICKEN_SHEET", "UGS::THICKEN_SHEET_new_parms", fields, 77}));
    const opened_shapes opened(part);
    UG_THICKEN_SHEET_PARAMETERS thickened;
    ASSERT_EQ(opened.features->GetThickenSheetParameters(opened.id(0), thickened), 1);
    EXPECT_EQ(thickened.sheet_body != nullptr, version < 25);
    EXPECT_STREQ(thickened.first_thickness_name, "size1");
    EXPECT_STREQ(thickened.second_thickness_name, "size2");
    EXPECT_EQ(thickened.thickness_value, 2.5);
  }
}

}  // namespace
}  // namespace kelmug::test
