/*
 * Checks the counts of a point set and its lookups by index, with placeholder objects that are
 * told apart by address.
 */
#include "geometry/point_set.h"

#include <gtest/gtest.h>

#include "objects/entity.h"

namespace kelmug::test {
namespace {

TEST(point_set, gives_its_points_and_what_they_were_made_on) {
  ug_placeholder first, second, curve;
  ug_pointset set({&first, &second}, {&curve});
  EXPECT_EQ(set.GetPointCount(), 2);
  EXPECT_EQ(set.GetInputCount(), 1);

  UG_ENTITY* item = nullptr;
  EXPECT_EQ(set.GetPoint(1, item), KELMUG_OK);
  EXPECT_EQ(item, &second);
  EXPECT_EQ(set.GetInput(0, item), KELMUG_OK);
  EXPECT_EQ(item, &curve);
  // The item held the curve until now, so null afterwards shows that the failed call cleared it.
  EXPECT_EQ(set.GetInput(1, item), KELMUG_INVALID_PARAMETER);
  EXPECT_EQ(item, nullptr);
  // Unlike an input index past the end, a point index of -1 is reported as fine, though it gives
  // null too.
  EXPECT_EQ(set.GetPoint(-1, item), KELMUG_OK);
  EXPECT_EQ(item, nullptr);
}

}  // namespace
}  // namespace kelmug::test
