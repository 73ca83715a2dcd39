// Points that were made on a curve at once.
#include <gtest/gtest.h>

#include "features/feature_records.h"
#include "support/opened_part.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

TEST(point_sets, have_the_points_that_are_still_there) {
  part_builder part({.version = 28});
  const object_head heads[] = {{}, {.status = 66}, {.layer = 0}, {}};  // the second was removed, the third is internal
  std::vector<object_link> points;
  for (const object_head& head : heads) {
    points.push_back(part.features().refer_to(part.main().add("UGS::POINT", point_record({1, 2, 3}, head)) + 1));
  }
  const object_link line =
      part.features().refer_to(part.main().add("UGS::WireFrame::Line", line_record({0, 0, 0}, {9, 0, 0})) + 1);
  add_feature_classes(part, {"UGS::ModlFeature::PointSetEqualArcLength"});
  set_class(part, "UGS::ModlFeature::PointSetOutput", "UGS::OM::SubObject");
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

  const opened_part opened(part.build());
  ASSERT_EQ(opened->GetNumPointSets(), 1);
  UG_POINT_SET* set = nullptr;
  EXPECT_EQ(opened->GetPointSet(-1, set), KELMUG_INVALID_PARAMETER);
  ASSERT_EQ(opened->GetPointSet(0, set), KELMUG_OK);
  EXPECT_EQ(set->GetPointCount(), 2);
  ASSERT_EQ(set->GetInputCount(), 1);
  UG_ENTITY* input = nullptr;
  EXPECT_EQ(set->GetInput(0, input), KELMUG_OK);
  EXPECT_TRUE(UG_LINE::cast(input));
}

}  // namespace
}  // namespace kelmug::test
