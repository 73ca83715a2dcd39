// Parts of every release, container and number form, made by the tests' own builder and read as a host reads them.
#include <gtest/gtest.h>

#include <array>
#include <string>

#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// The number is stored with the point and then used to find that point by its handle.
constexpr int id_of_point = 0x12345678;

part_builder small_part(const part_values& values) {
  part_builder part(values);
  part.main().add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 0, 1}));
  // The coordinates, the colour 3 and the layer 7 are repeated as plain numbers in
  // expect_small_part, so both places must change together.
  part.main().add("UGS::POINT", point_record({1.5, -2, 1e-3}, {.color = 3, .layer = 7}), id_of_point);
  part.main().add("UGS::WireFrame::Line", line_record({0, 0, 0}, {10, 20, 30.25}));
  // This line gets its name from an area, and expect_small_part looks for it as the second line of
  // the part.
  part.main().add("UGS::WireFrame::Line", line_record({1, 1, 1}, {2, 2, 2}, {.areas = {name_area("AXIS")}}));
  return part;
}

// A failed ASSERT leaves only this helper, and the caller goes on. That is why each check prints
// which part it was reading.
void expect_small_part(const opened_part& part, const std::string& which) {
  // The part and its counts are asserted first, since the code below takes items by index without
  // checking for null.
  ASSERT_TRUE(part) << which;
  ASSERT_EQ(part.count(UG_TYPE_MATRIX), 1) << which;
  ASSERT_EQ(part.count(UG_TYPE_POINT), 1) << which;
  ASSERT_EQ(part.count(UG_TYPE_LINE), 2) << which;
  std::array<double, 3> vector;
  UG_MATRIX::cast(part.entities(UG_TYPE_MATRIX)->GetItem(0))->GetZDirection(vector.data());
  // The record holds only the X axis (1, 0, 0) and the Y axis (0, 0, 1). Z is their cross product:
  // (0*1 - 0*0, 0*0 - 1*1, 1*0 - 0*0) = (0, -1, 0).
  EXPECT_EQ(vector, (std::array<double, 3>{0, -1, 0})) << which;
  UG_ENTITY* point = part.entities(UG_TYPE_POINT)->GetItem(0);
  UG_POINT::cast(point)->GetCoordinates(vector.data());
  // The doubles are compared for equality, so they must come back exactly, 1e-3 included, in the
  // packed form too.
  EXPECT_EQ(vector, (std::array<double, 3>{1.5, -2, 1e-3})) << which;
  EXPECT_EQ(point->GetColorIndex(), 3) << which;
  EXPECT_EQ(point->GetLayer(), 7) << which;
  // A cast to the interface of another type gives null instead of a wrong pointer.
  EXPECT_EQ(UG_LINE::cast(point), nullptr) << which;
  const UG_ENTITY_HANDLE handle = {id_of_point, 0};
  UG_ENTITY* found = nullptr;
  EXPECT_EQ(part->GetEntityByHandle(&handle, found), KELMUG_OK) << which;
  // The handle must lead to the very entity that the list gave, not to another object with the
  // same values.
  EXPECT_EQ(found, point) << which;
  UG_LINE::cast(part.entities(UG_TYPE_LINE)->GetItem(0))->GetEndPoint(vector.data());
  EXPECT_EQ(vector, (std::array<double, 3>{10, 20, 30.25})) << which;
  EXPECT_STREQ(part.entities(UG_TYPE_LINE)->GetItem(1)->GetName(), "AXIS") << which;
}

TEST(load, reads_every_release) {
  for (int version = 13; version <= 49; ++version) {
    const opened_part part(small_part({.version = version}).build());
    expect_small_part(part, "version " + std::to_string(version));
    UG_FEATURES* features = nullptr;  // V15 has them when its expressions say so
    // Versions 13 and 14 refuse the call with an error, and from 15 on it succeeds. The part and
    // an entity in it must give the same answer.
    const KELMUG_ERROR expected = version < 15 ? KELMUG_VERSION_TOO_LOW : KELMUG_OK;
    EXPECT_EQ(part->GetFeatures(features), expected) << version;
    EXPECT_EQ(part.entities(UG_TYPE_LINE)->GetItem(0)->GetFeatures(features), expected) << version;
  }
}

TEST(load, reads_every_container_and_number_form) {
  for (const container kind : {container::plain, container::compound, container::named_streams}) {
    for (const bool big_endian : {false, true}) {
      for (const bool packed : {false, true}) {
        // Named streams are tried with version 47 and the other two containers with 30. With both
        // byte orders and both number forms that makes twelve parts, all with the same contents.
        const int version = kind == container::named_streams ? 47 : 30;
        const opened_part part(
            small_part({.version = version, .kind = kind, .format = {.big_endian = big_endian, .packed = packed}})
                .build());
        expect_small_part(part, "container " + std::to_string(static_cast<int>(kind)) +
                                    (big_endian ? " big endian" : "") + (packed ? " packed" : ""));
      }
    }
  }
}

TEST(load, lists_objects_that_have_no_interface) {
  // Each row has a class, the type number its objects are listed under, and the first version in
  // which they are listed. The default of 18 is the lowest version tried, so such a row is
  // expected in all four parts.
  constexpr struct {
    const char* class_name;
    int type;
    int since = 18;
    bool in_assembly = false;
  } rows[] = {{"UGS::AXIS", 241},
              {"UGS::DIRR", 217},
              {"UGS::LIGHT_source", 182},
              {"UGS::ANN_LINE_stub_line", 42},
              {"UGS::ANN_TEXT_other_text", 42},
              {"UGS::UNIT_type", 1362, 19},
              {"UGS::Part::Field::Table", 192, 25},
              {"UGS::Display::Camera", 59, 25},
              {"UGS::PMI::DynamicSection", 6001, 25},
              {"UGS::Display::SectionOwner", 6002, 25},
              {"UGS::Display::PlaneSection", 6003, 25},
              {"UGS::Display::ParallelSection", 6004, 25},
              {"UGS::Display::BoxSection", 6005, 25},
              {"UGS::Assy::Core::ChronologicalComponentOrder", 900, 25, true},
              {"UGS::OCC_instance_override", 901, 25, true}};
  for (const auto& row : rows) {
    // 24 and 25 lie on either side of the step that most rows with a later start have. UNIT_type
    // starts at 19, so it is missing at 18 and listed at 24.
    for (const int version : {18, 24, 25, 49}) {
      part_builder made({.version = version});
      (row.in_assembly ? made.assembly() : made.main()).add(row.class_name, [&](record_builder& out) {
        // The record ends after its two headers, so the type number in the second one is all the
        // object has to offer.
        out.common_header();
        out.object_header(row.type);
      });
      const opened_part part(made.build());
      ASSERT_TRUE(part);
      // The comparison gives 0 or 1, which is the expected count. For a start of 25 that is 0 in
      // versions 18 and 24, and 1 in 25 and 49.
      EXPECT_EQ(part.count(row.type), version >= row.since) << row.class_name << ", version " << version;
    }
  }
}

TEST(load, does_without_a_trail_of_saves) {
  // Each record stands in for the root of the part and breaks off or goes wrong at a different
  // depth. None of them may keep the objects of the part from being read.
  const record records[] = {
      [](record_builder& out) {  // no release, and an end mark in place of the saves
        out.i32(1);
        out.u8(0);
        out.no_class();
        out.no_class();
      },
      [](record_builder& out) {  // a release of negative length
        out.i32(1);
        out.u8(0);
        out.u16(1);
        // A text is a mark byte, a length and then its characters. Here the length is -5 and no
        // characters follow, so a reader must not use it as a size.
        out.u8(1);
        out.i32(-5);
      },
      [](record_builder& out) {  // a user of negative length
        out.i32(1);
        out.u8(0);
        out.u16(1);
        // The release is a proper text this time, so reading gets beyond it and meets the negative
        // length only in the save that follows.
        out.text("NX");
        out.no_class();
        out.u16(1);
        out.u8(1);
        out.i32(-5);
      },
      [](record_builder& out) { out.i32(1); },  // no more than its first bytes
      [](record_builder& out) {                 // another class than that of releases
        out.i32(1);
        out.u8(0);
        out.class_index("UGS::OM::SaveAuditTrailEntry");
      },
  };
  for (const record& root : records) {
    for (const int version : {16, 30, 47}) {
      const opened_part part(small_part({.version = version, .root_record = root}).build());
      // The same objects are expected as from a part with a sound root, so a bad trail may cost
      // the saves but not the model.
      expect_small_part(part, "version " + std::to_string(version));
    }
  }
}

TEST(load, passes_over_members_that_are_lists) {
  // The list holds two attributes, and the second one holds a list of two values of different
  // classes. To get past it, a reader must know the layout at each level.
  const record attributes = [](record_builder& out) {
    out.u8(1);
    out.i32(2);
    out.class_index("UGS::ModlFeature::CustomAttributeTagValueVla");
    out.text("two");
    out.i32(0);
    out.u8(1);
    out.i32(2);
    out.class_index("UGS::ModlFeature::CustomAttributeIntValue");
    out.no_text();
    out.i32(1, 1000);
    out.no_class();
    out.class_index("UGS::ModlFeature::CustomAttributeDoubleValueVla");
    out.no_text();
    out.i32(1);
    out.list_f64({0.3, 1});
  };
  // One byte of 0xFF is the whole value here, with no count and no elements after it.
  const record absent = [](record_builder& out) { out.u8(0xFF); };
  // One value has a full list and two have none, so both ways of passing over a list are taken
  // within a single object.
  const std::vector<optional_value> values = {
      {"UGS::OM::OptPointerValues", "UGS::ModlCurve::TrimCurveParms", "m_provisionalAttribute", attributes},
      {"UGS::OM::OptDoubleValues", "UGS::POINT", "m_numbers", absent},
      {"UGS::OM::OptTagValues", "UGS::POINT", "m_objects", absent},
  };
  for (const int version : {25, 47}) {
    part_builder made({.version = version});
    made.main().add("UGS::POINT",
                    point_record({1, 2, 3}, {.areas = {{"UGS::RM_link_record_area", 1, absent}}, .values = values}));
    const opened_part part(made.build());
    ASSERT_TRUE(part) << version;
    ASSERT_EQ(part.count(UG_TYPE_POINT), 1) << version;
    std::array<double, 3> place;
    UG_POINT::cast(part.entities(UG_TYPE_POINT)->GetItem(0))->GetCoordinates(place.data());
    // The coordinates show that the point survived the lists attached to it, in a version with the
    // short class names as well as in a later one.
    EXPECT_EQ(place, (std::array<double, 3>{1, 2, 3})) << version;
  }
}

TEST(load, takes_the_release_from_the_names_of_classes) {
  // Between NX 4 and NX 5 the header says the one, while classes have the names of the other.
  part_builder made = small_part({.version = 25, .header_words = {{8, 24 + 20}}});
  // Word 8 of the header holds the version plus 20, so the 44 above claims version 24 for a part
  // that is built as 25. With this layout number the display settings can't settle the matter
  // either.
  made.main().class_named("UGS::DISPLAY_root").version = 32;  // a layout of no release
  expect_small_part(opened_part(made.build()), "between releases");
}

}  // namespace
}  // namespace kelmug::test
