// Planes with which views cut the model. Real files have single planes only, since NX 7.5.
#include <gtest/gtest.h>

#include <limits>
#include <string>
#include <vector>

#include "drafting/view_records.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

constexpr triple x_axis = {1, 0, 0}, y_axis = {0, 1, 0}, z_axis = {0, 0, 1};
// An index into the table of `colors`, counted from 0, which is why that table needs three
// entries.
constexpr int red = 2;

record colors() { return color_table_record({{"0", {}}, {"1", {}}, {"2", {1, 0, 0}}}); }

std::string text_of(double value) {
  // The largest double gets a word of its own, as it would otherwise print with more than 300
  // digits.
  if (value == std::numeric_limits<double>::max()) return "all";
  std::string text = std::to_string(value);
  // `std::to_string` gives six decimals. 7 becomes "7.000000", then "7." here, and the next line
  // drops the point. The point also keeps the zeros of whole numbers: 10 becomes "10." and not
  // "1".
  text.erase(text.find_last_not_of('0') + 1);
  return text.ends_with('.') ? text.substr(0, text.size() - 1) : text;
}

std::string text_of(const double* values, int count) {
  std::string text;
  for (int i = 0; i < count; ++i) text += (i > 0 ? " " : "") + text_of(values[i]);
  return text;
}

/// Kind, depth, width, height, colour, and the origin of each plane.
std::string text_of(UG_SECTION_PLANE* section) {
  if (!section) return "none";
  std::string text = std::to_string(section->GetSectionKind()) + ": " + text_of(section->GetDepth()) + " " +
                     text_of(section->GetWidth()) + " " + text_of(section->GetHeight());
  // The checks in this function count for the test that calls it, beside the comparison of the
  // text.
  EXPECT_EQ(section->HasColor(), section->GetColor() != nullptr);
  if (section->GetColor()) text += ", colour " + std::to_string(section->GetColor()->GetIndex());
  UG_SECTION_PLANE_DATA plane;
  const auto count = static_cast<std::int32_t>(section->GetNumPlanes());
  for (std::int32_t i = 0; i < count; ++i) {
    EXPECT_EQ(section->GetPlane(i, plane), KELMUG_OK);
    text += "; " + text_of(plane.origin, 3);
  }
  // The indexes right before the first plane and right behind the last one must be refused. The
  // origin is set to 1 before each call, so that the 0 afterwards shows that the call cleared the
  // plane.
  for (const std::int32_t index : {-1, count}) {
    plane.origin[0] = 1;
    EXPECT_EQ(section->GetPlane(index, plane), KELMUG_INVALID_PARAMETER);
    EXPECT_EQ(plane.origin[0], 0);
  }
  return text;
}

UG_SECTION_PLANE* section_of(const opened_part& part) {
  UG_ITERATOR* views = part.entities(UG_TYPE_MODELING_VIEW);
  // Without exactly one view there is no section to tell of. `text_of` turns the null pointer into
  // "none", which no case expects.
  if (!views || views->GetCount() != 1) return nullptr;
  return UG_MODELING_VIEW::cast(views->GetItem(0))->GetSectionPlane();
}

/// A plane through 1 2 3 that looks along x, from 5 to 12 deep, 3 wide and 4 high, if `mode` says so.
record old_section(double mode, bool has_color) {
  // Captures by value, since the record is written after this function has returned.
  return [=](record_builder& out) {
    out.f64(1, 2, 3);
    // Two ranges, from which the width and height follow: 13 - 10 = 3 and 24 - 20 = 4. Versions 18
    // and 19 have no such fields, and their cases expect "all" for both.
    if (out.version() >= 20) out.f64(10, 13, 20, 24);
    // The depth is the difference of the two, 12 - 5 = 7.
    out.f64(5, 12);
    // Three axes one after the other, the last of them the direction of the view, along x.
    out.f64(0, 1, 0, 0, 0, 1, 1, 0, 0);
    // The third number tells whether the colour counts. The index of the colour is written below
    // in either case.
    if (out.version() >= 20) out.list_f64({mode, 0.1, has_color ? 1.0 : 0.0});
    out.i32(red);
    out.u8(7, 7, 7, 7, 7);
  };
}

TEST(sections, of_old_releases_stand_in_the_view) {
  // From version 21 on, mode 0 gives kind 0 without a depth, mode 2 gives kind 1, and mode 6 gives
  // kind 2 with width and height. The two cases of version 20 differ in the layout alone: mode 6
  // gives kind 2 only with layout 55.
  constexpr struct {
    int version;
    double mode;
    bool has_color;
    const char* expected;
    int layout = 0;  // of views
  } cases[] = {
      {18, 0, false, "1: 7 all all; 1 2 3"},
      {19, 0, false, "1: 7 all all; 1 2 3"},
      {20, 6, true, "1: 7 all all, colour 2; 1 2 3"},
      {20, 6, true, "2: 7 3 4, colour 2; 1 2 3", 55},  // the first parts of NX 3
      {21, 0, false, "0: 0 all all; 1 2 3"},
      {21, 2, true, "1: 7 all all, colour 2; 1 2 3"},
      {21, 6, false, "2: 7 3 4; 1 2 3"},
      {22, 6, false, "2: 7 3 4; 1 2 3"},
      {23, 6, false, "2: 7 3 4; 1 2 3"},
      {24, 6, true, "2: 7 3 4, colour 2; 1 2 3"},
      {25, 6, false, "2: 7 3 4; 1 2 3"},
  };
  for (const auto& expected : cases) {
    part_builder made({.version = expected.version});
    made.main().add("UGS::COLOR_table", colors());
    add_view_classes(made, expected.layout);
    made.main().add("UGS::VIEW_base", view_record({.old_section = old_section(expected.mode, expected.has_color)}));
    const opened_part part(made.build());
    ASSERT_TRUE(part) << expected.version;
    UG_SECTION_PLANE* section = section_of(part);
    EXPECT_EQ(text_of(section), expected.expected) << expected.version << " " << expected.mode;
    // The comparison above has already failed for a null section. Going on would read through it.
    if (!section) continue;
    EXPECT_EQ(section->GetName(), nullptr);
    // Four rows of four: each axis from `old_section` is followed by one coordinate of the origin
    // 1 2 3, and the last row is 0 0 0 1.
    EXPECT_EQ(text_of(section->GetMatrix()->GetValues(), 16), "0 1 0 1 0 0 1 2 1 0 0 3 0 0 0 1") << expected.version;
  }
}

/// Where a section is built from planes with these normals, and the offsets 10, 20, 30.
struct built_section {
  const char* class_name;
  std::vector<triple> normals;
  bool has_reference = false;  // a plane with the axes x, y, z, which tells the sides of a box
  section_attributes attributes = section_attributes::as_object;
};

/// Adds the section of a view and gives what the view links to.
object_link add_section(part_builder& made, const built_section& section) {
  segment_builder& main = made.main();
  add_section_classes(made);
  const int version = made.values().version;
  const auto add_plane = [&](double offset, const triple& normal) {
    // The two other axes must differ from the normal. A normal along x gets y and z, one along y
    // gets x and z, and one along z gets x and y. The origin starts with the offset, so the
    // expected texts show which plane came out where.
    const triple& first = normal == x_axis ? y_axis : x_axis;
    return main.add("UGS::Display::ClipPlane",
                    clip_plane_record({offset, {offset, 2, 3}, {first, normal == z_axis ? y_axis : z_axis, normal}}));
  };
  // Classes are numbered in the order of their first objects.
  const object_link reference = section.has_reference ? add_plane(99, z_axis) : -1;
  std::vector<object_link> planes;
  for (const triple& normal : section.normals) {
    // The size is taken before the plane is added, so the offsets run 10, 20, 30.
    planes.emplace_back(add_plane(10 * static_cast<double>(planes.size() + 1), normal));
  }
  std::vector<object_link> all;
  if (section.has_reference)
    all.emplace_back(main.add("UGS::Display::PlaneSection", display_section_record({reference})));
  // Stays at its default when there are no normals. The owner is written even so, and the view
  // then has a section of kind 0 without planes.
  object_link cut;
  if (!section.normals.empty())
    all.push_back(cut = main.add(section.class_name, display_section_record(planes, red, section.attributes)));
  const int owner = main.add("UGS::Display::SectionOwner", section_owner_record(cut, all));
  // From version 26 on the view links to an object around the owner, which also has the name
  // "cut". Before that it links to the owner itself.
  return version < 26 ? owner : main.add("UGS::Display::DynamicSection", dynamic_section_record("cut", owner));
}

TEST(sections, are_objects_of_their_own_since_nx5) {
  constexpr triple other = {0.6, 0.8, 0};
  // The planes of a box come out in the order z, x, y of the reference, not in the order of the
  // file. With normals x, y, z at 10, 20, 30 this gives depth 30, width 10 and height 20. Without
  // a reference the last plane, at 30, fills all three places.
  const struct {
    built_section section;
    const char* expected;
  } cases[] = {
      {{"UGS::Display::PlaneSection", {x_axis}}, "0: 10 all all, colour 2; 10 2 3"},
      {{"UGS::Display::ParallelSection", {z_axis}}, "1: 10 all all, colour 2; 10 2 3"},
      {{"UGS::Display::BoxSection", {x_axis, y_axis, z_axis}, true}, "2: 30 10 20, colour 2; 30 2 3; 10 2 3; 20 2 3"},
      {{"UGS::Display::BoxSection", {z_axis, x_axis, y_axis}, true}, "2: 10 20 30, colour 2; 10 2 3; 20 2 3; 30 2 3"},
      // One that is turned a little takes the side that is left.
      {{"UGS::Display::BoxSection", {x_axis, other, z_axis}, true}, "2: 30 10 20, colour 2; 30 2 3; 10 2 3; 20 2 3"},
      {{"UGS::Display::BoxSection", {x_axis, y_axis, z_axis}}, "2: 30 30 30, colour 2; 30 2 3; 30 2 3; 30 2 3"},
      {{"UGS::Display::ParallelSection", {x_axis}, false, section_attributes::alone},
       "1: 10 all all, colour 2; 10 2 3"},
      {{"UGS::Display::BoxSection", {x_axis, y_axis, z_axis}, true, section_attributes::behind_class},
       "2: 30 10 20, colour 2; 30 2 3; 10 2 3; 20 2 3"},
      {{nullptr, {}}, "0: 0 0 0"},
  };
  // Version 25 is the last one whose views link to the owner directly, so 25 and 26 test both
  // sides of that change.
  for (const int version : {25, 26, 27, 28, 30, 34, 40, 48}) {
    for (const auto& expected : cases) {
      part_builder made({.version = version});
      made.main().add("UGS::COLOR_table", colors());
      // The section has to be added before the view, as the view's record needs the link to it.
      const object_link section = add_section(made, expected.section);
      add_view_classes(made);
      made.main().add("UGS::VIEW_base", view_record({.section = section}));
      const opened_part part(made.build());
      ASSERT_TRUE(part) << version;
      UG_SECTION_PLANE* found = section_of(part);
      EXPECT_EQ(text_of(found), expected.expected) << version;
      if (found && version >= 26) EXPECT_STREQ(found->GetName(), "cut") << version;
    }
  }
}

}  // namespace
}  // namespace kelmug::test
