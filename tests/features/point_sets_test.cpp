// Points that were made on a curve or face at once.
#include <gtest/gtest.h>

#include "features/feature_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// Writes two features with identical fields into one part, one of a point set class and one of an
// unknown class, and expects a single set. What the set reports is then checked against what was
// written: points that are removed or internal drop out, and empty links do not count as inputs.
TEST(point_sets, have_the_points_that_are_still_there) {
  part_builder part({.version = 28});
  const object_head heads[] = {{}, {.status = 66}, {.layer = 0}, {}};  // the second was removed, the third is internal
  std::vector<object_link> points;
  for (const object_head& head : heads) {
    // refer_to takes the index that add returned plus one. The link is made through the features
    // section because the record that uses it is written there.
    points.push_back(part.features().refer_to(part.main().add("UGS::POINT", point_record({1, 2, 3}, head)) + 1));
  }
  const object_link line =
      part.features().refer_to(part.main().add("UGS::WireFrame::Line", line_record({0, 0, 0}, {9, 0, 0})) + 1);
  add_feature_classes(part, {"UGS::ModlFeature::PointSetEqualArcLength"});
  set_class(part, "UGS::ModlFeature::PointSetOutput", "UGS::OM::SubObject");
  // Captures by copy, so both features below write exactly the same bytes and differ only in their
  // class.
  const record fields = [=](record_builder& out) {
    out.f64(0.5, 0.5);
    out.u8(1);
    out.i32(1);
    out.class_index("UGS::ModlFeature::PointSetOutput");
    out.u8(0, 0);
    out.list_links(points);
    out.link(line);
    out.link(-1);
    out.link(-1);
    out.link(-1);
    out.link(-1);
    out.u16(0);
    out.link(-1);
    out.link(-1);
  };
  part.features().add("UGS::FEATURE_RECORD",
                      feature_record({"PointSet", "UGS::ModlFeature::PointSetEqualArcLength", fields}));
  // Nobody knows what this one made.
  set_class(part, "UGS::ModlFeature::PointsOfTomorrow", "UGS::FEATURE_PARMS");
  // Has the same fields as the first feature but derives directly from UGS::FEATURE_PARMS, so only
  // its class can keep it from being counted as a set.
  part.features().add("UGS::FEATURE_RECORD",
                      feature_record({"PointSet", "UGS::ModlFeature::PointsOfTomorrow", fields}));

  const opened_part opened(part.build());
  ASSERT_EQ(opened->GetNumPointSets(), 1);
  UG_POINT_SET* set = nullptr;
  EXPECT_EQ(opened->GetPointSet(-1, set), KELMUG_INVALID_PARAMETER);
  ASSERT_EQ(opened->GetPointSet(0, set), KELMUG_OK);
  // Four points were linked; taking away the one with status 66 and the one on layer 0 leaves 2.
  EXPECT_EQ(set->GetPointCount(), 2);
  // Of the seven single links written after the points only the line is filled, so the six empty
  // ones must not show up as inputs.
  ASSERT_EQ(set->GetInputCount(), 1);
  UG_ENTITY* input = nullptr;
  EXPECT_EQ(set->GetInput(0, input), KELMUG_OK);
  EXPECT_TRUE(UG_LINE::cast(input));
}

// The one link in the list is empty, so a list adds neither a point nor an input to what the tests
// count.
void write_list(record_builder& out) {
  out.u8(1);
  out.i32(1);
  out.link(-1);
}

/// What a set has behind its points, by the way in which it was made.
using tail_writer = void(record_builder& out, object_link input);

// The layout depends on the version. After the input, 27 has two empty links, a 32-bit number and
// two more links; 28 has three links, a 16-bit number and two links; 29 and 30 have five links and
// no number.
void by_spacing(record_builder& out, object_link input) {
  out.link(input);
  out.link(-1);
  out.link(-1);
  if (out.version() >= 28) out.link(-1);
  if (out.version() == 28) out.u16(7);
  if (out.version() < 28) out.i32(55555);
  out.link(-1);
  out.link(-1);
}
// Extends the spacing tail by one link, so a change to by_spacing, including its version branches,
// changes this one too.
void by_progression(record_builder& out, object_link input) {
  by_spacing(out, input);
  out.link(-1);
}
void by_distance(record_builder& out, object_link input) {
  out.link(input);
  out.link(-1);
}
// Ignores the input it is given, so it only suits ways whose input stands in the common fields.
void by_percentage(record_builder& out, object_link) {
  out.link(-1);
  write_list(out);
}
void by_spline(record_builder& out, object_link) {
  out.link(-1);
  out.i32(2);
}
void by_diagonal(record_builder& out, object_link input) {
  out.link(input);
  out.no_links(4);
}
// Continues the diagonal tail: the input is followed by 4 + 2 = 6 empty links.
void by_pattern(record_builder& out, object_link input) {
  by_diagonal(out, input);
  out.link(-1);
  out.link(-1);
}
void by_face(record_builder& out, object_link) {
  out.link(-1);
  write_list(out);
  write_list(out);
}
void by_poles(record_builder& out, object_link) { out.link(-1); }
void by_curve(record_builder& out, object_link) {
  out.link(-1);
  out.f64(0.5);
  out.u8(1);
  out.i32(1);
  // The class named here must be registered with set_class in the part; the test does so before it
  // adds any feature.
  out.class_index("UGS::ModlFeature::SetOfPointsOnCurveParameters");
  out.no_links(3);
  out.i32(55555);
}
// The only tail that starts with a list instead of a link.
void by_intersection(record_builder& out, object_link) {
  write_list(out);
  out.no_links(3);
}

// Writes one feature for each way into a part of each version, 14 * 4 = 56 in all, and expects
// each to give one point and one input, whatever its tail looks like.
TEST(point_sets, are_read_however_they_were_made) {
  constexpr struct {
    std::string_view name;
    tail_writer* write;
    // Tells where the input goes: into the tail as a face when true, into the common fields as a
    // line when false.
    bool has_face;
  } ways[] = {{"EqualArcLength", &by_spacing, false},
              {"EqualParameters", &by_spacing, false},
              {"GeometricProgression", &by_progression, false},
              {"ChordalTolerance", &by_distance, false},
              {"IncrementalArcLength", &by_distance, false},
              {"ProjectionPoints", &by_percentage, false},
              {"Percentage", &by_percentage, false},
              {"Spline", &by_spline, false},
              {"SetOfPointsOnCurve", &by_curve, false},
              {"PatternPercentages", &by_pattern, true},
              {"FacePercentage", &by_face, false},
              {"BSurfacePoles", &by_poles, false},
              {"IntersectionPoints", &by_intersection, false},
              {"PatternDiagonalPoints", &by_diagonal, true}};
  // 27, 28 and 29 take the different branches of by_spacing, and 30 adds a byte ahead of every
  // tail.
  for (const int version : {27, 28, 29, 30}) {
    part_builder part({.version = version});
    const int face = part.main().add("UGS::Solid::Face", face_record({.id = 1}));
    const int line = part.main().add("UGS::WireFrame::Line", line_record({0, 0, 0}, {9, 0, 0}));
    const int point = part.main().add("UGS::POINT", point_record({1, 2, 3}));
    add_feature_classes(part, {});
    set_class(part, "UGS::FEATURE_CURVE_PARMS", "UGS::FEATURE_PARMS", 60);
    set_class(part, "UGS::ModlFeature::PointSetOutput", "UGS::OM::SubObject");
    set_class(part, "UGS::ModlFeature::SetOfPointsOnCurveParameters", "UGS::OM::SubObject", 4);
    const auto refer = [&](int object) { return part.features().refer_to(object + 1); };
    // The face is reached through a record of its own in the features section, while the line and
    // the point are linked directly.
    const object_link on_face = part.features().add("UGS::FACE_REFERENCE", face_reference(refer(face)));
    const object_link on_line = refer(line), made = refer(point);
    for (const auto& way : ways) {
      const std::string name = "UGS::ModlFeature::PointSet" + std::string(way.name);
      set_class(part, name, "UGS::FEATURE_CURVE_PARMS");
      const record fields = [=](record_builder& out) {
        out.no_class();
        out.f64(0.5, 0.5);
        out.u8(1);
        out.i32(1);
        out.class_index("UGS::ModlFeature::PointSetOutput");
        write_list(out);
        write_list(out);
        out.list_links({made});
        // Exactly one of this link and the tail's input is filled. Finding one input therefore
        // shows that it was read from the right place.
        out.link(way.has_face ? object_link() : on_line);
        // Stands between the common fields and the tail, so a reader that misses it takes
        // everything after it one byte off.
        if (version >= 30) out.u8(7);
        way.write(out, way.has_face ? on_face : object_link());
      };
      part.features().add("UGS::FEATURE_RECORD", feature_record({"PointSet", name, fields, 77}));
    }
    const opened_part opened(part.build());
    UG_FEATURES* features = nullptr;
    ASSERT_EQ(opened->GetFeatures(features), KELMUG_OK);
    // Must hold before the loop, which pairs item i with ways[i] and so relies on features being
    // listed in the order they were added.
    ASSERT_EQ(features->GetIterator()->GetCount(), std::ssize(ways));
    for (std::int32_t i = 0; i < std::ssize(ways); ++i) {
      SCOPED_TRACE(std::string(ways[i].name) + " in " + std::to_string(version));
      const std::uint32_t id = features->GetIterator()->GetItem(i);
      UG_POINT_SET_PARAMETERS set;
      ASSERT_EQ(features->GetPointSetParameters(id, set), 1);
      EXPECT_EQ(set.points->GetCount(), 1);
      ASSERT_EQ(set.inputs->GetCount(), 1);
      // For a face the input must be the face itself, not the reference record that the tail links
      // to.
      EXPECT_EQ(set.inputs->GetItem(0)->GetType(), ways[i].has_face ? UG_TYPE_FACE : UG_TYPE_LINE);
      std::uint32_t timestamp = 0;
      EXPECT_EQ(features->GetTimestamp(id, timestamp), 1);
      EXPECT_EQ(timestamp, 77u);
    }
  }
}

}  // namespace
}  // namespace kelmug::test
