// Groups in every layout of their records.
#include <gtest/gtest.h>

#include <string>
#include <utility>
#include <vector>

#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// The head goes into all three common blocks. What follows depends on the layout, and the last
// byte always stands at the end.
record group_record(object_head head, int last_byte) {
  return [=](record_builder& out) {
    const int layout = out.layout("UGS::GROUP");
    out.common_header(head);
    out.object_header(15, head);
    out.display_block(head);
    // Layout 1 has no last byte, so its groups have the flag 0 whatever was asked for.
    if (layout < 2) return;
    if (layout >= 3) out.u16(7777);
    // Fields weren't added in the order of their places: the short of layout 8 stands in front of
    // the integer of layout 6.
    if (layout >= 8) out.u16(7777);
    if (layout >= 6) out.i32(77777);
    // The 9 is neither of the values used for the last byte, so a reader that stops one byte early
    // can be noticed.
    if (layout >= 7) out.u8(9);
    out.u8(last_byte);
  };
}

using objects = std::vector<UG_ENTITY*>;
// Copies the list so that it can be compared as a whole, including its order.
objects all_of(UG_ITERATOR* list) {
  objects all;
  for (UG_ENTITY* object : *list) all.push_back(object);
  return all;
}

TEST(groups, tell_what_is_in_them_in_every_layout) {
  // The key of the area that links to members. It is larger than the largest int, so the cast
  // makes it negative.
  constexpr auto members = static_cast<int>(0x88010601);
  for (const int layout : {1, 2, 3, 5, 6, 7, 8}) {
    for (const bool is_packed : {false, true}) {
      SCOPED_TRACE("layout " + std::to_string(layout) + (is_packed ? " packed" : ""));
      part_builder made({.version = layout < 6 ? 20 : 40, .format = {.packed = is_packed}});
      segment_builder& main = made.main();
      const int point = main.add("UGS::POINT", point_record({}));
      main.set_class("UGS::GROUP", "UGS::RM_displayable_entity", layout);
      // Layer 253 hides a group only together with that display status.
      const int hidden = main.add("UGS::GROUP", group_record({.layer = 253, .display = 0x400404}, 0));
      // Has the same layer as the hidden group but the usual status, so it has to remain visible.
      const int shown = main.add(
          "UGS::GROUP", group_record({.layer = 253, .areas = {name_area("shown"), one_link_area(members, point)}}, 1));
      // The point is linked twice and one link is empty, so five links make three members. The
      // area with the key 5 has to be ignored.
      main.add("UGS::GROUP",
               group_record({.areas = {link_area(members, {point, shown, point, -1, hidden}), link_area(5, {0})}}, 0));

      const opened_part part(made.build());
      ASSERT_TRUE(part);
      const objects groups = all_of(part.entities(UG_TYPE_GROUP));
      // The hidden group is missing from the part's list, though it still counts as a member
      // further down.
      ASSERT_EQ(groups.size(), 2u);
      UG_GROUP* inner = UG_GROUP::cast(groups[0]);
      UG_GROUP* outer = UG_GROUP::cast(groups[1]);
      EXPECT_STREQ(inner->GetName(), "shown");
      EXPECT_EQ(outer->GetName(), nullptr);
      EXPECT_FALSE(inner->IsTopLevel());
      EXPECT_TRUE(outer->IsTopLevel());
      EXPECT_EQ(inner->GetFlag(), 0);
      // The flag is the reverse of the last byte: the outer group stores 0 and returns 1, the
      // inner one stores 1 and returns 0.
      EXPECT_EQ(outer->GetFlag(), layout >= 2);

      UG_ENTITY* only_point = part.entities(UG_TYPE_POINT)->GetItem(0);
      EXPECT_EQ(all_of(inner->GetMembers()), objects{only_point});
      const objects found = all_of(outer->GetMembers());
      ASSERT_EQ(found.size(), 3u);
      EXPECT_EQ(found[0], only_point);
      EXPECT_EQ(found[1], groups[0]);
      // The third member is the hidden group. It knows that it lies in another one, yet it isn't
      // listed among the subgroups.
      EXPECT_FALSE(UG_GROUP::cast(found[2])->IsTopLevel());
      EXPECT_EQ(all_of(outer->GetSubGroups()), objects{groups[0]});
      EXPECT_EQ(all_of(groups[0]->GetGroups()), objects{groups[1]});
      // The point lies in both groups and is named by each only once, despite the double link.
      EXPECT_EQ(all_of(only_point->GetGroups()), groups);
      EXPECT_EQ(UG_GROUP::cast(only_point), nullptr);
    }
  }
}

TEST(groups, are_shown_unless_their_status_says_otherwise) {
  // Pairs of the stored low bits and the expected status. A status either comes back unchanged, as
  // 0x12 does, or becomes 0, as 0x11 does.
  constexpr std::pair<int, int> cases[] = {{0, 0},    {1, 0},       {2, 0},    {3, 3},    {4, 4},       {0x10, 0},
                                           {0x11, 0}, {0x12, 0x12}, {0x21, 0}, {0x90, 0}, {0x81, 0x81}, {0x91, 0x91}};
  part_builder made({.version = 40});
  made.main().class_named("UGS::GROUP").parent = "UGS::RM_displayable_entity";
  for (const auto& [stored, status] : cases) {
    // The bits 0x400400 are common to all cases and mustn't show in the result: 0x400403 gives 3.
    made.main().add("UGS::GROUP", group_record({.display = 0x400400 | stored}, 0));
  }
  const opened_part part(made.build());
  // None of these statuses may hide a group from the list, or the positions used below would no
  // longer match the cases.
  ASSERT_EQ(part.count(UG_TYPE_GROUP), static_cast<int>(std::size(cases)));
  for (int i = 0; const auto& [stored, status] : cases) {
    EXPECT_EQ(part.entities(UG_TYPE_GROUP)->GetItem(i++)->GetDisplayStatus(), status) << stored;
  }
}

}  // namespace
}  // namespace kelmug::test
