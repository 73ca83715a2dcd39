// Zones of a part, in all their shapes.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "annotations/annotation_records.h"
#include "features/feature_records.h"

namespace kelmug::test {
namespace {

// Builds parts whose regions link to chosen areas, boundaries and shapes, opens them again and
// checks what the regions answer. A test adds the linked objects first, then the classes, then the
// regions. region_values carries what differs between regions, and region_record writes it in the
// extent that the layout of the class asks for. The opened regions are expected in the order in
// which they were added, so results are matched by index. One test compares a region's answers as
// a single string, the other repeats one record across releases and layouts.
struct region_values {
  annotation_values annotation = {};
  std::vector<object_link> areas = {};
  int anchor = 5;
};

record region_record(const region_values& region) {
  // The values are copied, because callers pass temporaries that are gone once the record has been
  // returned.
  return [=](record_builder& out) {
    const int layout = out.layout("UGS::Annot::BaseRegion");
    write_annotation(out, 151, region.annotation);
    out.f64(0.5, 0.5);
    out.list_links(region.areas);
    // Later layouts add fields in the middle too: 2 brings the first text and the closing byte, 3
    // the second text, 4 the two numbers. A field written under the wrong layout would shift all
    // that follows it.
    if (layout >= 2) out.text("text");
    if (layout >= 3) out.text("text");
    if (layout >= 4) out.i32(66666, 77777);
    out.u8(7, region.anchor);
    // Comes back from GetRegionFlag; under layout 1 the byte is absent and the flag is expected to
    // be 0.
    if (layout >= 2) out.u8(1);
  };
}

void add_region(part_builder& part, const region_values& region) {
  add_object(part, "UGS::PMI::Region", "UGS::Annot::BaseRegion", region_record(region));
}

void add_region_classes(part_builder& part, int layout = 4) {
  add_annotation_classes(part);
  // The layout set here is the one that region_record asks for, so it decides which optional
  // fields are written.
  part.main().set_class("UGS::Annot::BaseRegion", "UGS::ANNOT_annotation", layout);
}

/// An object with a list of others, as boundaries and hatches are.
int add_list(part_builder& part, std::string_view class_name, const std::vector<object_link>& objects,
             const record& behind = {}) {
  // Captures by reference, which relies on add_object running the record before it returns.
  return add_object(part, class_name, "UGS::OM::VersionedObject", [&](record_builder& out) {
    out.u16(1, 1);
    out.list_links(objects);
    if (behind) behind(out);
  });
}

/// All that a region answers, in the order of its operations. "-": not for its kind.
std::string describe(UG_ANNOTATION_REGION* region) {
  using is = UG_ANNOTATION_REGION;
  std::string all;
  // The value is shown only on success, so a failing call appears as "-" or, for example, "error
  // 39", whatever it left in its output.
  const auto add = [&](KELMUG_ERROR status, const std::string& value) {
    const std::string error = status == KELMUG_TYPE_NOT_APPLICABLE ? "-" : "error " + std::to_string(status);
    all += (all.empty() ? "" : " ") + (status == KELMUG_OK ? value : error);
  };
  const auto add_count = [&](KELMUG_ERROR (is::*get)(UG_ITERATOR*&)) {
    UG_ITERATOR* objects = nullptr;
    const KELMUG_ERROR status = (region->*get)(objects);
    add(status, objects ? std::to_string(objects->GetCount()) : "null");
  };
  // The outputs start at 77, a value found in no expected string, so a getter that reports success
  // without writing is noticed.
  std::uint32_t number = 77;
  KELMUG_ERROR status = region->GetBoundaryType(number);
  add(status, std::to_string(number));
  add_count(&is::GetAreaObjects);
  std::uint8_t flag = 77;
  status = region->GetAreaFlag(flag);
  add(status, std::to_string(flag));
  for (const auto get : {&is::GetRectangleSize1, &is::GetRectangleSize2, &is::GetCircleSize, &is::GetAnnulusSize1,
                         &is::GetAnnulusSize2}) {
    double size = 77;
    status = (region->*get)(size);
    add(status, std::to_string(static_cast<int>(size)));
  }
  for (const auto get : {&is::GetCylinderPoint1, &is::GetCylinderPoint2}) {
    double point[3] = {77, 77, 77};
    status = (region->*get)(point);
    // Packs three coordinates into one number: (1, 2, 3) gives 1 + 20 + 300 = 321, so exchanged
    // coordinates would show.
    add(status, std::to_string(static_cast<int>(point[0] + 10 * point[1] + 100 * point[2])));
  }
  add_count(&is::GetBoundaryObjects);
  add_count(&is::GetAnnulusBoundaryObject);
  add_count(&is::GetCylinderBoundaryObject);
  // The variable still holds the boundary type, 4 for an arbitrary boundary, which differs from
  // the expected count of 1.
  status = region->GetArbitraryBoundaryCount(number);
  add(status, std::to_string(number));
  add_count(&is::GetHatch);
  return all;
}

// The pointers are not owned by the vector; both tests keep the opened part alive while they use
// them.
std::vector<UG_ANNOTATION_REGION*> regions_of(const opened_part& part) {
  std::vector<UG_ANNOTATION_REGION*> regions;
  for (UG_ENTITY* object : *part.entities(UG_TYPE_ANNOTATION_REGION)) {
    regions.push_back(UG_ANNOTATION_REGION::cast(object));
  }
  return regions;
}

TEST(regions, answer_what_is_for_their_shape) {
  part_builder made({.version = 34});
  std::vector<object_link> points;
  for (int i = 0; i < 3; ++i) points.push_back(made.main().add("UGS::POINT", point_record({1, 2, 3})));
  const std::vector<object_link> one = {points[0]}, two = {points[0], points[1]};
  expression_names name(made, made.main());
  // The two values differ so that their order can be seen: the rectangle answers 10 then 20, the
  // annulus 20 then 10 from the same links.
  const int first = add_value(made, name("first", 10)), second = add_value(made, name("second", 20));
  const auto links = [](std::vector<object_link> all) {
    return [=](record_builder& out) {
      for (const object_link to : all) out.link(to);
    };
  };
  const object_link shapes[] = {
      add_shape(made, "RectangularShape", links({first, second})), add_shape(made, "CircularShape", links({first})),
      add_shape(made, "AnnularShape", links({first, second})),
      add_shape(made, "CylindricalShape", links({points[0], first}))};  // the second end is no point
  // Adds a second list of three points behind the shape, which is the 3 expected for the annular
  // and cylindrical boundary objects.
  const auto second_boundary = [&](object_link shape) {
    return [=](record_builder& out) {
      out.link(shape);
      out.optional_values();
      out.list_links(points);
    };
  };
  // The order yields kinds 0 to 4. Each region stands one place later in the expected strings,
  // since the region without areas comes first.
  const object_link boundaries[] = {add_list(made, "UGS::Annot::RectangularBoundary", one, links({shapes[0]})),
                                    add_list(made, "UGS::Annot::CircularBoundary", one, links({shapes[1]})),
                                    add_list(made, "UGS::Annot::AnnularBoundary", one, second_boundary(shapes[2])),
                                    add_list(made, "UGS::Annot::CylindricalBoundary", one, second_boundary(shapes[3])),
                                    add_list(made, "UGS::Annot::ArbitraryBoundary", one, [&](record_builder& out) {
                                      out.link(-1);
                                      out.list_links(points);
                                      out.link(points[2]);
                                    })};
  const int hatch = add_list(made, "UGS::Annot::Hatch", two);
  std::vector<object_link> areas;
  for (const object_link boundary : boundaries) {
    areas.push_back(add_object(made, "UGS::PMI::Area", "UGS::OM::VersionedObject", [&](record_builder& out) {
      out.u16(1, 1);
      out.link(boundary);
      // The circular boundary alone gets no hatch, and its region then answers GetHatch with an
      // error, whereas a region without areas succeeds with null.
      out.link(boundary.number == boundaries[1].number ? -1 : hatch);
      out.list_links(two);
      out.u8(1);
    }));
  }
  add_region_classes(made);
  add_region(made, {});
  // The area is linked twice on purpose: the region still reports 2 area objects, not 4, and one
  // arbitrary boundary.
  for (const object_link area : areas) add_region(made, {.areas = {area, area}});

  const opened_part part(made.build());
  const std::vector<UG_ANNOTATION_REGION*> regions = regions_of(part);
  const std::string expected[] = {"0 null 0 0 0 - - - - - null - - - null", "0 2 1 10 20 - - - - - 1 - - - 2",
                                  "1 2 1 - - 10 - - - - 1 - - - error 39",  "2 2 1 - - - 20 10 - - 1 3 - - 2",
                                  "3 2 - - - - - - 321 0 1 - 3 - 2",        "4 - - - - - - - - - - - - 1 -"};
  // Stops the test on a wrong number of regions, before the loop and the fixed indices below reach
  // past the end.
  ASSERT_EQ(regions.size(), std::size(expected));
  for (std::size_t i = 0; i < std::size(expected); ++i) EXPECT_EQ(describe(regions[i]), expected[i]);

  UG_ARBITRARY_REGION_AREA area;
  EXPECT_EQ(regions[1]->GetArbitraryBoundary(0, area), KELMUG_TYPE_NOT_APPLICABLE);
  // With a count of 1, only index 0 is valid; -1 and 1 test both sides of that range.
  EXPECT_EQ(regions[5]->GetArbitraryBoundary(-1, area), KELMUG_INVALID_PARAMETER);
  EXPECT_EQ(regions[5]->GetArbitraryBoundary(1, area), KELMUG_INVALID_PARAMETER);
  ASSERT_EQ(regions[5]->GetArbitraryBoundary(0, area), KELMUG_OK);
  EXPECT_EQ((triple{area.point[0], area.point[1], area.point[2]}), (triple{1, 2, 3}));
  EXPECT_EQ(area.objects->GetCount(), 2);
  EXPECT_EQ(area.boundary_objects->GetCount(), 1);
  EXPECT_EQ(area.second_objects->GetCount(), 3);
  EXPECT_EQ(area.hatch_objects->GetCount(), 2);
}

TEST(regions, are_read_in_every_layout) {
  const struct {
    int release, annotation_layout, layout;
  } cases[] = {{26, 34, 1}, {28, 47, 1}, {31, 68, 2}, {32, 78, 3}, {33, 87, 4}, {34, 90, 4}, {34, 94, 4}};
  // 1 and 9 come back as stored, while 0 and 10 fall back to 1.
  constexpr int anchors[][2] = {{0, 1}, {1, 1}, {9, 9}, {10, 1}};  // stored, given
  for (const auto& each : cases) {
    // Even releases are written packed and odd ones not, so the cases cover both formats.
    part_builder made({.version = each.release, .format = {.packed = each.release % 2 == 0}});
    const int point = add_annotation_point(made, {4, 5, 6});
    const int suppression =
        add_object(made, "UGS::Annot::SuppressionStatus", "UGS::OM::VersionedObject", [](record_builder& out) {
          out.u16(1, 1);
          out.link(-1);
          out.u8(1);
        });
    add_region_classes(made, each.layout);
    // Replaces the layout that add_annotation_classes gave the base class, so that both layouts
    // vary from case to case.
    made.main().class_named("UGS::ANNOT_annotation").version = each.annotation_layout;
    for (const auto& anchor : anchors) {
      add_region(made, {.annotation = {.point = point, .suppression = suppression}, .anchor = anchor[0]});
    }
    const opened_part part(made.build());
    const std::vector<UG_ANNOTATION_REGION*> regions = regions_of(part);
    ASSERT_EQ(regions.size(), std::size(anchors));
    for (std::size_t i = 0; i < std::size(anchors); ++i) {
      triple origin;
      std::uint32_t anchor = 77;
      std::uint8_t flag = 77, is_suppressed = 77;
      EXPECT_EQ(regions[i]->GetOrigin(origin.data()), KELMUG_OK);
      EXPECT_EQ(origin, (triple{4, 5, 6}));
      EXPECT_EQ(regions[i]->GetOriginAnchor(anchor), KELMUG_OK);
      // The annotation layout is printed because it differs in each case, while release 34 occurs
      // twice.
      EXPECT_EQ(anchor, anchors[i][1]) << each.annotation_layout;
      regions[i]->GetRegionFlag(flag);
      EXPECT_EQ(flag, each.layout >= 2) << each.annotation_layout;
      const bool has_status = each.release >= 34;
      EXPECT_EQ(regions[i]->IsSuppressed(is_suppressed), has_status ? KELMUG_OK : KELMUG_VERSION_NOT_APPLICABLE);
      // Before release 34 the call fails but must still replace the initial 77 with 0.
      EXPECT_EQ(is_suppressed, has_status);
    }
  }
}

}  // namespace
}  // namespace kelmug::test
