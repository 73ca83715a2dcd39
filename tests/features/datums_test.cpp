// Features that make datums and points.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "features/feature_records.h"
#include "support/opened_part.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// Checks that features lead to the points and datum planes that they made, and which of these a
// user gets to see. Each test adds the geometry to the main segment, adds features that refer to
// it, opens the built part and asks the features for their results. The link to the result stands
// either among the fields of the parameters or in the feature's own made member. An id is the
// index of the record plus one, both in links and in handles.
TEST(datum_features, keep_what_a_user_sees_and_name_all_that_they_made) {
  // The layers lie on both sides of the limits: 256 is kept, 0 and 257 are not. The last two cases
  // set no layer, so there the status alone decides.
  const struct {
    object_head head;
    bool is_kept;
  } cases[] = {{{.status = 3}, true},
               {{.status = 1, .layer = 256}, true},
               {{.status = 3, .layer = 0}, false},
               {{.status = 3, .layer = 257}, false},
               {{.status = 130}, false},
               {{.status = 258}, false}};
  for (const int version : {24, 28, 29}) {
    SCOPED_TRACE(version);
    part_builder part({.version = version});
    // Keeps the order of the cases, so that case, point and feature with the same position belong
    // together.
    std::vector<int> points;
    for (const auto& tested : cases)
      points.push_back(part.main().add("UGS::POINT", point_record({1, 2, 3}, tested.head)));
    expression_names{part}("width");  // has the same id as the first point, in its own store
    add_feature_classes(part, {});
    set_class(part, "UGS::FEATURE_CURVE_PARMS", "UGS::FEATURE_PARMS", 57);
    set_class(part, "UGS::ABC_feature_parms", "UGS::FEATURE_CURVE_PARMS");
    for (const int point : points) {
      const object_link made = part.features().refer_to(point + 1);
      feature_values feature = {.type = "POINT", .parameters = "UGS::ABC_feature_parms"};
      // The byte after the link exists from version 29 on, so 28 and 29 cover both lengths.
      feature.fields = [=](record_builder& out) {
        out.link(made);
        if (out.version() > 28) out.u8(7);
      };
      // Differs from point to point, so the feature id read back below shows that a point got its
      // own feature and not a neighbour's.
      feature.timestamp = 70000 + point;
      feature.name = "Corner";
      part.features().add("UGS::FEATURE_RECORD", feature_record(feature));
    }

    const opened_part opened(part.build());
    UG_FEATURES* features = nullptr;
    ASSERT_EQ(opened->GetFeatures(features), KELMUG_OK);
    for (int i = 0; i < std::ssize(points); ++i) {
      SCOPED_TRACE(i);
      const std::uint32_t id = features->GetIterator()->GetItem(i);
      UG_ENTITY* kept = nullptr;
      // The call reports success for a hidden point too; just the pointer stays null.
      ASSERT_EQ(features->GetDatumPoint(id, kept), 1);
      EXPECT_EQ(kept != nullptr, cases[i].is_kept);
      UG_ENTITY_HANDLE handle = {};
      handle.persistent_id = static_cast<std::uint32_t>(points[i] + 1);
      UG_ENTITY* found = nullptr;
      // A hidden point can still be found by its handle, and it has the name and id of its
      // feature. What it lacks is the way back through GetFeatures.
      ASSERT_EQ(opened->GetEntityByHandle(&handle, found), KELMUG_OK);
      UG_POINT* point = UG_POINT::cast(found);
      ASSERT_TRUE(point);
      EXPECT_STREQ(point->GetFeatureName(), "Corner");
      EXPECT_EQ(point->GetFeatureId(), 70000 + points[i]);
      UG_FEATURES* makers = nullptr;
      EXPECT_EQ(found->GetFeatures(makers), KELMUG_OK);
      EXPECT_EQ(makers != nullptr, cases[i].is_kept);
      if (makers) EXPECT_EQ(makers->GetParameterIterator()->GetCount(), 0);
    }
  }
}

TEST(datum_features, of_the_oldest_files_have_no_points) {
  for (const int version : {20, 21}) {
    SCOPED_TRACE(version);
    part_builder part({.version = version});
    const int point = part.main().add("UGS::POINT", point_record({1, 2, 3}));
    add_feature_classes(part, {"UGS::OF_A_POINT"});
    const object_link made = part.features().refer_to(point + 1);
    // Writes no fields at all, so the point can be reached through the made member alone.
    feature_values feature = {.type = "POINT", .parameters = "UGS::OF_A_POINT", .fields = [](record_builder&) {}};
    feature.made = made;
    part.features().add("UGS::FEATURE_RECORD", feature_record(feature));
    const opened_part opened(part.build());
    UG_FEATURES* features = nullptr;
    ASSERT_EQ(opened->GetFeatures(features), KELMUG_OK);
    UG_ENTITY* found = nullptr;
    EXPECT_EQ(features->GetDatumPoint(features->GetIterator()->GetItem(0), found), 1);
    // The same record gives a point at version 21 and none at 20, though the call succeeds in
    // both.
    EXPECT_EQ(found != nullptr, version >= 21);
  }
}

/// Nobody knows how the parameters of these are stored: what they made stands behind them.
TEST(datum_features, have_their_planes_whatever_defines_them) {
  part_builder part({.version = 28});
  const int plane = part.main().add("UGS::DPLANE", [](record_builder& out) { geometry_head(out, 197, {}); });
  add_feature_classes(part, {"UGS::EE_DPLANE_FTR_PARMS", "UGS::FRENET_DPLANE_PARMS"});
  const object_link made = part.features().refer_to(plane + 1);
  // Both features name the same plane, so each has to lead to it on its own.
  for (const bool is_frenet : {false, true}) {
    feature_values feature = {.type = is_frenet ? "FRENET_DATUM_PLANE" : "EDGE_EDGE_DATUM_PLANE"};
    feature.parameters = is_frenet ? "UGS::FRENET_DPLANE_PARMS" : "UGS::EE_DPLANE_FTR_PARMS";
    // One function writes both layouts, and the conditions keep the order of each. For two edges
    // that is a byte, a 16-bit number, a byte, a 32-bit number, two bytes and three links. The
    // Frenet kind has its 16-bit number after the 32-bit one and goes on after the links.
    feature.fields = [=](record_builder& out) {
      out.u8(7);
      if (!is_frenet) out.u16(44);
      if (!is_frenet) out.u8(7);
      out.i32(55555);
      if (is_frenet) out.u16(44);
      out.u8(7, 7);
      if (is_frenet) out.u8(7);
      if (!is_frenet) return out.no_links(3);
      out.no_links(2);
      out.i32(55555);
      out.no_links(2);
      out.u16(44, 44);
    };
    feature.made = made;
    part.features().add("UGS::FEATURE_RECORD", feature_record(feature));
  }
  const opened_part opened(part.build());
  UG_FEATURES* features = nullptr;
  ASSERT_EQ(opened->GetFeatures(features), KELMUG_OK);
  for (const std::uint32_t id : *features->GetIterator()) {
    UG_ENTITY* found = nullptr;
    ASSERT_EQ(features->GetDatumPlane(id, found), 1);
    // Stops here on null, so that the cast below tests the type of a real object.
    ASSERT_TRUE(found);
    EXPECT_TRUE(UG_DATUM_PLANE::cast(found));
  }
}

}  // namespace
}  // namespace kelmug::test
