// Sketches, and what belongs to them.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/real_parts.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

TEST(sketches, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    part.expect("count.134", std::to_string(part.count(UG_TYPE_SKETCH)));
    std::vector<std::string> members;
    for (const std::int32_t type : {UG_TYPE_POINT, UG_TYPE_LINE, UG_TYPE_ARC, UG_TYPE_CONIC, UG_TYPE_BCURVE}) {
      int count = 0;
      // The answer is a bool and adds 0 or 1. A type without sketch members gets no line at all,
      // rather than a line with 0.
      for (UG_ENTITY* object : *part.entities(type)) count += object->IsSketchMember();
      if (count > 0) members.push_back(fact_line(std::to_string(type), std::to_string(count)));
    }
    part.expect_all("sketch.members", members);
  });
}

/// "UGS::SKETCH_new_sketch" with its two marks.
record sketch_record(int subtype, int first_mark, int second_mark) {
  // The arguments are captured by value because the returned function runs later, when the part is
  // built up.
  return [=, head = object_head{.subtype = subtype}](record_builder& out) {
    const int layout = out.layout("UGS::SKETCH_new_sketch");
    // The fillers 77777, 7777 and 9 differ from the marks in the test, so a reader that is off by
    // a field doesn't find a plausible mark by chance.
    const auto integers = [&](int count) {
      for (; count > 0; --count) out.i32(77777);
    };
    const auto lists = [&](int count) {
      for (; count > 0; --count) out.list_links({-1});
    };
    out.common_header(head);
    out.object_header(134, head);
    out.display_block(head);
    out.no_class();  // what geometry has in front of its own fields
    out.i32(0);
    if (layout != 12) out.f64(0.1);
    if (layout >= 27) out.f64(0.1);
    if (layout == 10) out.link(-1);
    out.no_class();
    // The comparisons add up as 0 or 1: layout 16 has no list here, 17 has one and 21 has two.
    lists((layout >= 17) + (layout >= 21));
    if (layout >= 21 && layout < 28) out.link(-1);
    if (layout >= 27) {
      out.no_class();  // closed profiles
      out.link(-1);
      lists(1 + (layout >= 30) + (layout >= 31));
    }
    // Layouts 12 to 16 have one integer here, the others two.
    integers(layout >= 31 ? 2 : layout < 12 || layout >= 17 ? 2 : 1);
    if (layout >= 29) integers(1);
    if (layout >= 32) out.u16(7777);
    // Below layout 10 the record ends with a zero byte and has no marks. Layouts 10 to 22 end
    // after the first mark.
    if (layout < 10) return out.u8(0);
    out.u8(9, 9, first_mark);
    if (layout < 23) return;
    layout < 28 ? out.u8(9, 9, 9, 9) : out.u8(9, 9, 9);
    out.u8(second_mark);
  };
}

TEST(sketches, give_their_marks_to_their_curves_in_every_layout) {
  // The last column is the sketch state expected from layout 10 on. It is false for subtype 3 with
  // a first mark of 0.
  const struct {
    int subtype, first, second;
    bool state;
  } marks[] = {{2, 0, 0, true}, {3, 0, 1, false}, {3, 5, 0, true}};
  // Many of these numbers are pairs around a change in the record, such as 16 and 17 or 26 and 27.
  // A new condition in sketch_record needs its neighbours here.
  for (const int layout : {9, 10, 11, 12, 13, 16, 17, 20, 21, 23, 26, 27, 28, 29, 30, 31, 32}) {
    for (const auto& [subtype, first, second, state] : marks) {
      // One version on either side of 33, from which the second mark counts.
      for (const int version : {32, 40}) {
        SCOPED_TRACE("layout " + std::to_string(layout) + ", version " + std::to_string(version));
        part_builder made({.version = version, .format = {.packed = first == 5}});
        segment_builder& main = made.main();
        main.class_named("UGS::SO").version = 17;
        const int point = main.add("UGS::POINT", point_record({}, {.areas = {one_int_area(96704, 2)}}));
        main.add("UGS::POINT", point_record({}));
        main.set_class("UGS::SKETCH_new_sketch", "UGS::SO", layout);
        const int sketch = main.add("UGS::SKETCH_new_sketch", sketch_record(subtype, first, second));
        // The point and the sketch don't name each other. This object links both, the point in
        // area 5 and the sketch in area 6, and so makes the point a member. The second point is
        // left out for contrast.
        main.add("UGS::CS2_permanent_cs", [&](record_builder& out) {
          const object_head head = {.areas = {link_area(5, {point}), one_link_area(6, sketch)}};
          out.common_header(head);
          out.object_header(244, head);
        });
        const opened_part part(made.build());
        ASSERT_TRUE(part);
        UG_ITERATOR* points = part.entities(UG_TYPE_POINT);
        ASSERT_TRUE(points && points->GetCount() == 2);
        EXPECT_TRUE(points->GetItem(0)->IsSketchMember());
        EXPECT_EQ(points->GetItem(0)->GetSketchState(), layout < 10 || state);
        std::uint8_t curve_flag = 9, second_flag = 9;
        EXPECT_EQ(points->GetItem(0)->GetSketchInfo(curve_flag, second_flag), KELMUG_OK);
        EXPECT_EQ(curve_flag, 1);
        // An older version or layout gives 1 whatever was written. With version 40 and layout 23
        // the flag is the second mark itself.
        EXPECT_EQ(second_flag, version < 33 || layout < 23 || second);

        EXPECT_FALSE(points->GetItem(1)->IsSketchMember());
        EXPECT_TRUE(points->GetItem(1)->GetSketchState());
        // The call fails for a point outside a sketch, yet it still sets both flags, to 0 and 1.
        EXPECT_EQ(points->GetItem(1)->GetSketchInfo(curve_flag, second_flag), KELMUG_ENTITY_NOT_APPLICABLE);
        EXPECT_EQ(curve_flag, 0);
        EXPECT_EQ(second_flag, 1);
      }
    }
  }
}

}  // namespace
}  // namespace kelmug::test
