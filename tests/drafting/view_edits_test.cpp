// Curves that look otherwise in one view on a sheet.
#include <gtest/gtest.h>

#include <ctime>
#include <string>
#include <vector>

#include "drafting/view_records.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

// One stored edit and what must be read back from it: is_of_user and look go into the record,
// while font and width are the values that GetViewDependentEdits has to return.
struct edit {
  bool is_of_user;
  int look;
  int font;
  int width;
};

// The curve has the font 4 and the width 3. 100 stands for what isn't changed.
constexpr int display_of_curve = 0x441400;
// Rows stand in the order in which their records are stored and read back. The same look can give
// another result for each kind of record: 0x98 gives the curve's own font 4 when is_of_user is
// false, but 100 when it is true.
constexpr edit edits[] = {
    {false, 0x08, 4, 0},     {false, 0x88, 4, 0},    {false, 0x98, 4, 2},    {false, 0xA8, 4, 0},
    {false, 0xB8, 4, 3},     {false, 0x00, -1, 0},   {false, 0x0A, 0, 0},    {false, 0x80, -1, 1},
    {false, 0x87, 6, 1},     {false, 0x92, 1, 2},    {false, 0xA3, 2, 0},    {false, 0xB4, 3, 3},
    {false, 0x0B, 7, 0},     {false, 0x0E, 10, 0},   {false, 0x05, 4, 0},    {false, 0x0F, -1, 3},
    {false, 0x89, -1, 3},    {false, 0x50081, 0, 0}, {false, 0x30082, 1, 3}, {false, 0xD0082, 1, 8},
    {false, 0x40082, 1, 1},  {true, 0x08, 100, 0},   {true, 0x00, -1, 0},    {true, 0x0A, 0, 0},
    {true, 0x80, -1, 1},     {true, 0x81, -1, 100},  {true, 0x83, 2, 1},     {true, 0x88, 100, 1},
    {true, 0x8A, 0, 1},      {true, 0x90, -1, 2},    {true, 0x98, 100, 2},   {true, 0x9A, 0, 2},
    {true, 0xA0, -1, 0},     {true, 0xA1, 100, 0},   {true, 0xA8, 100, 0},   {true, 0xB2, 1, 100},
    {true, 0xB8, 100, 100},  {true, 0xBA, 0, 100},   {true, 0xC0, -1, 100},  {true, 0xC2, 1, 1},
    {true, 0xC8, 100, 1},    {true, 0xCA, 0, 1},     {true, 0x0C, 8, 0},     {true, 0x0F, -1, 100},
    {true, 0x30082, 1, 100}, {true, 0x60082, 1, 1},
};

// The lambda takes its values by copy, because it outlives this call.
nested_fields edit_record(bool is_of_user, object_link view, int color, int look) {
  return {is_of_user ? "UGS::VMODNW" : "UGS::VMODSG", [=](record_builder& out) {
            out.link(view);
            out.i32(-32000, 16000, color, look);
          }};
}

TEST(view_edits, change_how_pieces_of_a_curve_look) {
  part_builder made({.version = 48});
  made.assembly().add(
      "UGS::OCC_entity_occurrence",
      [&](record_builder& out) {
        // This object lies in the assembly segment and refers to the view by 701, the number that
        // the view gets below. Its single edit is what the check through the reference must find.
        const object_head head = {
            .areas = {nested_list_area(1, {edit_record(true, made.assembly().refer_to(701), 1, 0)})}};
        out.common_header(head);
        out.object_header(71, head);
      },
      502);
  segment_builder& main = made.main();
  // The indexes 1 and 2 must both exist: 1 is the colour that edits store, 2 that of the curve,
  // and the loop below tells them apart.
  main.add("UGS::COLOR_table", color_table_record({{"0", {}}, {"1", {}}, {"2", {}}}));
  add_view_classes(made);
  const int view = main.add("UGS::VIEW_base", sheet_view_record({.name = "exact"}), 701);
  const int plain = main.add("UGS::VIEW_base", sheet_view_record({.name = "plain", .is_exact = false}));
  const int of_model =
      main.add("UGS::VIEW_base", view_record({.areas = {link_area(0x280131E1, {main.refer_to(502)}),
                                                        link_area(0x28016381, {main.refer_to(502)})}}));
  std::vector<nested_fields> stored;
  // Two edits of other views stand before those of the tested view, so the result matches the
  // table only if they are skipped.
  for (const object_link other : {plain, of_model}) stored.push_back(edit_record(false, other, 1, 0));
  // Rows with the look 0x08 store the colour -1, so that the loop below can check what stands in
  // for a colour that the edit doesn't have.
  for (const edit& row : edits)
    stored.push_back(edit_record(row.is_of_user, view, row.look == 0x08 ? -1 : 1, row.look));
  main.add("UGS::POINT", point_record({}));
  main.add(
      "UGS::WireFrame::Line",
      line_record({}, {1, 0, 0}, {.color = 2, .display = display_of_curve, .areas = {nested_list_area(1, stored)}}));
  main.add("UGS::WireFrame::Line", line_record({}, {1, 0, 0}));

  const opened_part part(made.build());
  UG_ITERATOR* views = part.entities(UG_TYPE_DRAFTING_VIEW);
  ASSERT_EQ(views->GetCount(), 2);
  UG_DRAFTING_VIEW* exact = UG_DRAFTING_VIEW::cast(views->GetItem(0));
  UG_ENTITY* line = part.entities(UG_TYPE_LINE)->GetItem(0);
  std::uint32_t count = 7, kind = 7;
  UG_VIEW_EDIT* found = nullptr;
  ASSERT_EQ(exact->GetViewDependentEdits(line, count, found), KELMUG_OK);
  // The loop reads found by the index of the table, so a differing count has to end the test here.
  ASSERT_EQ(count, std::size(edits));
  for (std::uint32_t i = 0; i < count; ++i) {
    const edit& expected = edits[i];
    EXPECT_EQ(found[i].source, expected.is_of_user ? 1u : 0u) << i;
    EXPECT_EQ(found[i].font, expected.font) << i << " " << expected.look;
    EXPECT_EQ(found[i].width, expected.width) << i << " " << expected.look;
    EXPECT_EQ(found[i].start, 0);
    // The record holds -32000 and 16000 for the ends. With -32000 as 0 and 32000 as 1, they give 0
    // and (16000 + 32000) / 64000 = 0.75.
    EXPECT_EQ(found[i].end, 0.75);
    const bool has_no_color = expected.look == 0x08;
    // Without a colour in the edit, a user's edit returns null, while one of the other kind
    // returns the curve's own colour, index 2.
    ASSERT_EQ(found[i].color == nullptr, has_no_color && expected.is_of_user) << i;
    if (found[i].color) EXPECT_EQ(found[i].color->GetIndex(), has_no_color ? 2u : 1u) << i;
  }
  KELMUG::DeleteMemory(found);
  EXPECT_EQ(exact->GetCurveKind(line, kind), KELMUG_OK);
  EXPECT_EQ(kind, 0xFFFFFFFF);

  UG_ENTITY* other_line = part.entities(UG_TYPE_LINE)->GetItem(1);
  EXPECT_EQ(exact->GetViewDependentEdits(other_line, count, found), KELMUG_DATA_NOT_AVAILABLE);
  EXPECT_EQ(count, 0u);
  EXPECT_EQ(exact->GetCurveKind(other_line, kind), KELMUG_ENTITY_NOT_APPLICABLE);
  EXPECT_EQ(exact->GetCurveKind(part.entities(UG_TYPE_POINT)->GetItem(0), kind), KELMUG_ENTITY_NOT_APPLICABLE);
  UG_DRAFTING_VIEW* without_edits = UG_DRAFTING_VIEW::cast(views->GetItem(1));
  // An edit in the line's record names this view too, but the view isn't exact, so the call must
  // fail instead of returning that edit.
  EXPECT_EQ(without_edits->GetViewDependentEdits(line, count, found), KELMUG_TYPE_NOT_APPLICABLE);
  EXPECT_EQ(without_edits->GetCurveKind(line, kind), KELMUG_ENTITY_NOT_APPLICABLE);

  // An object of a component names the view through a reference.
  UG_ITERATOR* objects = nullptr;
  UG_MODELING_VIEW::cast(part.entities(UG_TYPE_MODELING_VIEW)->GetItem(0))->GetReferencedObjects(objects);
  ASSERT_TRUE(objects);
  ASSERT_EQ(exact->GetViewDependentEdits(objects->GetItem(0), count, found), KELMUG_OK);
  EXPECT_EQ(count, 1u);
  KELMUG::DeleteMemory(found);
  // The reference itself has nothing.
  UG_MODELING_VIEW::cast(part.entities(UG_TYPE_MODELING_VIEW)->GetItem(0))->GetEntities(UG_VIEW_ALL, objects);
  ASSERT_EQ(objects->GetCount(), 1);
  EXPECT_EQ(exact->GetViewDependentEdits(objects->GetItem(0), count, found), KELMUG_DATA_NOT_AVAILABLE);
}

// All edits name the last of 4000 views, and each view is asked in turn. Going through the list
// anew for each would take 4000 * 50,000 = 200 million steps, which the limit of one second of
// processor time is there to catch.
TEST(view_edits, in_a_long_record_are_read_once_for_all_views) {
  part_builder made({.version = 48});
  add_view_classes(made);
  int view = -1;
  for (int i = 0; i < 4000; ++i) view = made.main().add("UGS::VIEW_base", sheet_view_record({}));
  const std::vector<nested_fields> stored(50'000, edit_record(true, view, 1, 0));
  made.main().add("UGS::WireFrame::Line", line_record({}, {1, 0, 0}, {.areas = {nested_list_area(1, stored)}}));
  const opened_part part(made.build());
  UG_ENTITY* line = part.entities(UG_TYPE_LINE)->GetItem(0);
  const std::clock_t start = std::clock();  // of the processor, so that a busy machine doesn't count
  std::uint32_t all = 0;
  for (UG_ENTITY* item : *part.entities(UG_TYPE_DRAFTING_VIEW)) {
    std::uint32_t count = 0;
    UG_VIEW_EDIT* found = nullptr;
    UG_DRAFTING_VIEW::cast(item)->GetViewDependentEdits(line, count, found);
    KELMUG::DeleteMemory(found);
    all += count;
  }
  // Views that no edit names must add 0, so the sum is the 50,000 of the last view.
  EXPECT_EQ(all, stored.size());
  EXPECT_LT(std::clock() - start, CLOCKS_PER_SEC);
}

}  // namespace
}  // namespace kelmug::test
