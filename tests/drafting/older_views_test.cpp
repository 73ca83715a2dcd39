// Views on sheets as releases before NX 7.5 store them.
#include <gtest/gtest.h>

#include "drafting/sheet_records.h"

namespace kelmug::test {
namespace {

// Builds a part for each pair of version and layout, opens it and compares the four views, in the
// order they were added, with one row of `expected` each. What a view doesn't set comes from the
// defaults of `drawn_view`: angle 30, scale 0.5 and value 7.5.
TEST(older_views, tell_how_they_lie_on_their_sheets) {
  // Version 21 stands here twice, with layouts 50 and 55, so the layout can't be derived from the
  // version and has to be given beside it.
  constexpr struct { int version, layout; } releases[] = {{20, 43}, {21, 50}, {21, 55}, {24, 67}, {26, 84}};
  for (const auto& release : releases) {
    SCOPED_TRACE(release.version);
    part_builder made({.version = release.version});
    const int first = made.main().add("UGS::POINT", point_record({1, 2, 3}));
    const int second = made.main().add("UGS::POINT", point_record({4, 5, 6}));
    const object_link component = made.main().refer_to(77);
    add_older_sheet_view(made, release.layout, {.component = component, .boundary_curves = {first, second}});
    add_older_sheet_view(made, release.layout, {.second_flag = false, .is_extracted = true});
    add_older_sheet_view(made, release.layout, {.boundary_objects = {second, first}});
    // Of two boundaries, the one that stands last in the record.
    add_older_sheet_view(made, release.layout,
                         {.boundary_curves = {first, second}, .boundary_objects = {second, first}});
    add_sheet(made, {});

    const opened_part part(made.build());
    ASSERT_EQ(part.count(UG_TYPE_DRAFTING_VIEW), 4);
    UG_ITERATOR* views = part.entities(UG_TYPE_DRAFTING_VIEW);
    // In the last row the layout decides. Below 71 the boundary objects are written ahead of the
    // curves, so the one pair of curves counts and gives 1 piece. Layout 84 writes the objects
    // behind the curves, which gives 2 pieces. The type stays that of curves in both cases.
    const struct {
      std::uint32_t kind, boundary, pieces;
      bool second_flag;
    } expected[] = {{UG_VIEW_EXACT, UG_BOUNDARY_OF_CURVES, 1, true},
                    {UG_VIEW_EXACT_EXTRACTED, UG_BOUNDARY_AUTOMATIC, 0, false},
                    {UG_VIEW_EXACT, UG_BOUNDARY_AUTOMATIC, 2, true},
                    {UG_VIEW_EXACT, UG_BOUNDARY_OF_CURVES, release.layout < 71 ? 1U : 2U, true}};
    for (int i = 0; i < 4; ++i) {
      SCOPED_TRACE(i);
      UG_DRAFTING_VIEW* view = UG_DRAFTING_VIEW::cast(views->GetItem(i));
      UG_DRAFTING_VIEW_STYLE* style = nullptr;
      view->GetViewStyle(style);
      // The style is used right below, so a missing one has to end the test here.
      ASSERT_TRUE(style);
      UG_VIEW_STYLE_BLOCK* block = nullptr;
      style->GetStyleBlock(block);
      EXPECT_EQ(block->kind, expected[i].kind);
      EXPECT_EQ(block->first_flag, 0);
      EXPECT_EQ(block->second_flag, expected[i].second_flag);
      EXPECT_EQ(block->value, 7.5);
      EXPECT_EQ(block->scale, 0.5);
      EXPECT_EQ(block->angle, 30);
      double point[3];
      view->GetViewPoint(point);
      // `write_view_parameters` writes the point as 11, 12, 13, which adds up to 36.
      EXPECT_EQ(point[0] + point[1] + point[2], 36);

      EXPECT_EQ(view->GetBoundaryType(), expected[i].boundary);
      std::uint32_t count = 0;
      UG_BOUNDARY_SEGMENT* pieces = nullptr;
      view->GetBoundarySegments(count, pieces);
      // This has to be an assertion, as the next lines read `pieces[0]`.
      ASSERT_EQ(count, expected[i].pieces);
      // The persistent id that is read back is one more than the number that `add` gave.
      if (i == 0) EXPECT_EQ(pieces[0].curve->GetPersistentId(), static_cast<std::uint32_t>(first + 1));
      if (i == 0) EXPECT_EQ(pieces[0].second->GetPersistentId(), static_cast<std::uint32_t>(second + 1));
      EXPECT_EQ(view->GetPart() == nullptr, i == 0) << "the first one shows a component";
    }
  }
}

TEST(older_views, can_end_at_objects_that_a_load_leaves_unread) {
  part_builder made({.version = 26});
  made.main().class_named("UGS::LIGHT_source").parent = "UGS::Solid::Body";
  // The record has nothing behind its display block. The layer in its head is the value by which
  // the test knows the light again.
  const int light = made.main().add("UGS::LIGHT_source", [](record_builder& out) {
    const object_head head = {.layer = 8};
    out.common_header(head);
    out.object_header(182, head);
    out.display_block(head);
  });
  add_older_sheet_view(made, 84, {.boundary_objects = {light}});
  add_sheet(made, {});
  const opened_part part(made.build());
  std::uint32_t count = 0;
  UG_BOUNDARY_SEGMENT* pieces = nullptr;
  UG_DRAFTING_VIEW::cast(part.entities(UG_TYPE_DRAFTING_VIEW)->GetItem(0))->GetBoundarySegments(count, pieces);
  ASSERT_EQ(count, 1u);
  EXPECT_EQ(pieces[0].curve->GetLayer(), 8);
}

// The record breaks off behind the list of boundary objects, where `add_sheet_view` would go on
// with links, words and flags. The piece from that list must still be found, while the boundary
// type, with the flags gone, comes out as none.
TEST(older_views, keep_what_stands_before_the_end_of_their_records) {
  part_builder made({.version = 31});
  const int point = made.main().add("UGS::POINT", point_record({1, 2, 3}));
  set_view_layout(made, 91);
  made.main().set_class("UGS::Drawing::ViewMember", "UGS::VIEW_parametric_base", 12);
  add_view(made, 91, {}, "UGS::Drawing::ViewMember", [&](record_builder& out) {
    // This stands in the place of the view parameters. It leaves the scale out, so the 0.5 of
    // `drawn_view` never gets into the file.
    out.no_class();
    // Angle and value, in the order in which `add_sheet_view` writes them.
    out.f64(30, 7.5);
    for (int i = 0; i < 24; ++i) out.f64(0.1);
    out.no_list();
    out.no_class();
    out.list_links({point});
  });
  add_sheet(made, {});

  const opened_part part(made.build());
  UG_DRAFTING_VIEW* view = UG_DRAFTING_VIEW::cast(part.entities(UG_TYPE_DRAFTING_VIEW)->GetItem(0));
  UG_DRAFTING_VIEW_STYLE* style = nullptr;
  view->GetViewStyle(style);
  ASSERT_TRUE(style);
  UG_VIEW_STYLE_BLOCK* block = nullptr;
  style->GetStyleBlock(block);
  EXPECT_EQ(block->angle, 30);
  EXPECT_EQ(block->scale, 1) << "as it isn't told";
  std::uint32_t count = 0;
  UG_BOUNDARY_SEGMENT* pieces = nullptr;
  view->GetBoundarySegments(count, pieces);
  EXPECT_EQ(count, 1U);
  EXPECT_EQ(view->GetBoundaryType(), UG_BOUNDARY_NONE);
}

}  // namespace
}  // namespace kelmug::test
