// Centerlines and edge conditions: what single kinds of annotations have besides lines and texts.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "annotations/annotation_records.h"

namespace kelmug::test {
namespace {

/// Sizes of the dashes: 2.5 for the ends, a gap of 3.5 and 4.5 in the middle.
nested_fields dashes(int width_code) {
  // The doubles all differ, so an answer shows which position it was read from. The second, third
  // and fourth are the sizes named above, and the width code is the second of the six integers
  // that follow.
  return {"UGS::PBCLN4", [=](record_builder& out) {
            out.f64(1.5, 2.5, 3.5, 4.5, 5.5, 6.5, 7.5, 8.5, 9.5);
            out.i32(1, width_code, 2, 1, 4, 5);
          }};
}

// Ties an annotation to another object. The four integers differ so that a caller can tell which
// ones come back and in what order; the test below gets 14, 11 and 12.
nested_fields association(object_link to) {
  return {"UGS::ANASOC", [=](record_builder& out) {
            out.link(to);
            out.i32(11, 12, 13, 14);
          }};
}

// Builds one part per row and compares what its single centerline answers. The rows show how a
// width code becomes a width: 14, 9 and 8 give 8, 3 and 2, which is six less, while 1 stays 1 and
// both 4 and 6 give 0.
TEST(centerlines, have_the_values_of_their_kind) {
  const struct {
    const char* class_name;
    const char* parent;
    // Lengths written into the record itself. Where they are empty, the expected ends are the 2.5
    // of the dashes, repeated four or two times depending on the class.
    std::vector<double> stored_ends;
    int width_code;
    std::vector<double> ends;
    bool is_full, has_flag;
    std::uint32_t width;
  } cases[] = {
      {"UGS::Annot::LineCenterline", "UGS::Annot::Centerline", {}, 14, {2.5, 2.5, 2.5, 2.5}, false, true, 8},
      {"UGS::Annot::FullCircleCenterline", "UGS::Annot::Centerline", {}, 8, {2.5, 2.5}, true, false, 2},
      {"UGS::Annot::PartialCircleCenterline", "UGS::Annot::Centerline", {1, 2, 3}, 6, {1, 2, 3}, false, false, 0},
      {"UGS::Annot::FullBoltCenterline", "UGS::Annot::Centerline", {}, 4, {2.5, 2.5, 2.5, 2.5}, true, false, 0},
      {"UGS::PMI::PartialBoltCenterline", "UGS::Annot::Centerline", {7}, 9, {7}, false, false, 3},
      {"UGS::PMI::CylinderCenterline", "UGS::Annot::BaseCylinderCenterline", {}, 1, {2.5, 2.5}, false, true, 1},
  };
  for (const auto& each : cases) {
    part_builder made({.version = 34});
    const int curve = made.main().add("UGS::BCURVE", [](record_builder& out) { curve_head(out, 9, {}); });
    add_annotation_classes(made);
    made.main().set_class("UGS::Annot::Centerline", "UGS::Annot::AnnotationObject");
    made.main().set_class("UGS::Annot::BaseCylinderCenterline", "UGS::Annot::Centerline");
    const object_head head = {.areas = {nested_list_area(1, {dashes(each.width_code)})}};
    // Wrapped in a string_view so that the characters are compared and not the addresses of two
    // literals.
    const bool is_cylinder = std::string_view(each.parent) != "UGS::Annot::Centerline";
    // Holds references to locals of this pass, so the record has to be written before the pass
    // ends.
    const record own = [&](record_builder& out) {
      // A list is a mark of 1, a count and its values: {1, 2, 3} becomes the byte 1, the integer 3
      // and three doubles. Without values, only the sign for a missing list is written, and the
      // two steps below add nothing.
      each.stored_ends.empty() ? out.no_list() : out.u8(1);
      if (!each.stored_ends.empty()) out.i32(each.stored_ends.size());
      for (const double end : each.stored_ends) out.f64(end);
      // These bytes are the same in all rows, so the differing answers of IsFull and GetFlag
      // cannot come from them.
      out.u8(1, 0);
      // The comma keeps both writes under the one condition. Only the class derived from
      // BaseCylinderCenterline has this link and byte.
      if (is_cylinder) out.link(curve), out.u8(0);
    };
    add_object(made, each.class_name, each.parent, annotation_record({.head = head}, own));

    const opened_part part(made.build());
    const std::vector<UG_ANNOTATION*> annotations = annotations_of(part);
    // Has to stop the test on failure, because the next steps index the first annotation.
    ASSERT_EQ(annotations.size(), 1) << each.class_name;
    UG_ANNOTATION_CENTERLINE* centerline = nullptr;
    ASSERT_EQ(annotations[0]->GetCenterline(centerline), KELMUG_OK);
    // 77 is none of the expected answers, so a getter that leaves its argument untouched is
    // noticed.
    std::uint32_t count = 77, width = 77;
    double* ends = nullptr;
    centerline->GetValues(count, ends);
    // Copying the range checks the count and the values in one comparison.
    EXPECT_EQ(std::vector<double>(ends, ends + count), each.ends) << each.class_name;
    std::uint8_t is_full = 77, flag = 77;
    centerline->IsFull(is_full);
    EXPECT_EQ(is_full, each.is_full) << each.class_name;
    centerline->GetFlag(flag);
    EXPECT_EQ(flag, each.has_flag) << each.class_name;
    centerline->GetLineWidth(width);
    EXPECT_EQ(width, each.width) << each.class_name;
    double second = 0, third = 0;
    centerline->GetParameter2(second);
    centerline->GetParameter3(third);
    // The middle sizes come from the dashes even in the rows whose ends are stored in the record.
    // Halves are exact in binary, so plain equality is enough.
    EXPECT_EQ(second, 3.5);
    EXPECT_EQ(third, 4.5);
    UG_ENTITY* found = nullptr;
    centerline->GetCurve(found);
    // Starts as null and may only be set for the cylinder, although the curve exists in the part
    // of every row.
    EXPECT_EQ(found != nullptr, is_cylinder);
  }
}

// Builds the chain from the leader up to the datum: reference, associativity, association,
// annotation. Each object links to the one made before it, so the order of the calls is fixed by
// the indices they return.
void add_datum(part_builder& part, object_link leader) {
  const int reference = add_object(part, "UGS::ANNOT_leader_ref", "UGS::OM::TaggedObject", [=](record_builder& out) {
    out.link(leader);
    out.link(-1);
  });
  part.main().set_class("UGS::Annot::BaseAssociativity", "UGS::OM::TaggedObject");
  const int member =
      add_object(part, "UGS::Annot::LeaderAssociativity", "UGS::Annot::BaseAssociativity", [=](record_builder& out) {
        out.optional_values();
        out.link(reference);
      });
  const int leaders = add_object(part, "UGS::Annot::Association", "UGS::OM::TaggedObject",
                                 [=](record_builder& out) { out.list_links({member}); });
  add_object(part, "UGS::PMILW_DATUM", "UGS::Annot::AnnotationObject", annotation_record({.association = leaders}));
}

// One centerline carries the associations and a second one refers only to the first. The second
// has to answer with the objects of the first, without repeats, and with the datum in place of the
// leader that the datum owns.
TEST(centerlines, know_the_geometry_of_annotations_that_they_belong_to) {
  part_builder made({.version = 34});
  std::vector<nested_fields> of_other;
  // Needs no fields, since it only serves as the target of links.
  const int leader = add_object(made, "UGS::LEADER", "UGS::RM_displayable_entity", [](record_builder&) {});
  // Three separate objects at the same place. They all have to be listed, so equal coordinates do
  // not make a repeat.
  for (int i = 0; i < 3; ++i) of_other.push_back(association(made.main().add("UGS::POINT", point_record({1, 2, 3}))));
  // The same point a second time. It must not raise the count, which stays at three points and one
  // datum.
  of_other.push_back(of_other[0]);
  // Leads to the leader only indirectly, over a line on a point on it.
  of_other.push_back(association(add_line_on(made, add_point_on(made, leader))));
  add_annotation_classes(made);
  made.main().set_class("UGS::Annot::Centerline", "UGS::Annot::AnnotationObject");
  // The first zero stands where a list of ends would have its mark, so the ends are not stored
  // here.
  const record own = [](record_builder& out) { out.u8(0, 0, 0); };
  const auto add = [&](const std::vector<nested_fields>& nested) {
    const object_head head = {.areas = {nested_list_area(1, nested)}};
    return add_object(made, "UGS::Annot::LineCenterline", "UGS::Annot::Centerline",
                      annotation_record({.head = head}, own));
  };
  // Must come before the second centerline, which needs its index. The order of these three calls
  // also decides the positions 0, 1 and 2 used below.
  const int other = add(of_other);
  add({dashes(1), association(other)});
  add_datum(made, leader);

  const opened_part part(made.build());
  const std::vector<UG_ANNOTATION*> annotations = annotations_of(part);
  ASSERT_EQ(annotations.size(), 3);
  UG_ANNOTATION_CENTERLINE* centerline = nullptr;
  ASSERT_EQ(annotations[1]->GetCenterline(centerline), KELMUG_OK);
  std::uint32_t ends = 77;
  double* lengths = nullptr;
  centerline->GetValues(ends, lengths);
  // The same class has four ends in the table above, where its only nested block is the dashes.
  EXPECT_EQ(ends, 10);
  std::int32_t count = 77;
  UG_ASSOCIATED_OBJECT* objects = nullptr;
  ASSERT_EQ(centerline->GetAssociatedObjects(count, objects), KELMUG_OK);
  ASSERT_EQ(count, 4);
  EXPECT_EQ(UG_ANNOTATION::cast(objects[3].object), annotations[2]);  // whose leader it is
  for (std::int32_t i = 0; i < count; ++i) {
    EXPECT_EQ(UG_POINT::cast(objects[i].object) != nullptr, i < 3);
    // The fourth, first and second integer of association(), in that order. The extra parentheses
    // keep the commas in the braces from splitting the macro's arguments.
    EXPECT_EQ((std::vector<int>(objects[i].values, objects[i].values + 3)), (std::vector<int>{14, 11, 12}));
  }
  // Frees the array alone; the objects it points to belong to the part.
  KELMUG::DeleteMemory(objects);
}

// The pieces of an arc come from three places: angles from the linked arc object, the radius from
// the nested block and the center from the centerline's own record.
TEST(centerlines, of_bolt_circles_give_their_center_to_all_arcs) {
  part_builder made({.version = 34});
  // Pairs of start and end angles, so six numbers make three arcs.
  const object_head arcs_head = {.subtype = 2, .areas = {double_area(1, {0, 1, 2, 3, 4, 5})}};
  const int arcs = add_object(made, "UGS::ANN_ARC_centerline", "UGS::RM_entity", [&](record_builder& out) {
    out.common_header(arcs_head);
    out.object_header(42, arcs_head);
  });
  add_annotation_classes(made);
  made.main().set_class("UGS::Annot::Centerline", "UGS::Annot::AnnotationObject");
  const nested_fields block = {"UGS::ARCBK", [=](record_builder& out) {
                                 // The third number is the radius that is expected of all three
                                 // arcs.
                                 out.f64(1, 1, 25);
                                 out.link(arcs);
                                 out.i32(0, 0);
                               }};
  const object_head head = {.areas = {nested_list_area(1, {block})}};
  add_object(made, "UGS::PMI::FullBoltCenterline", "UGS::Annot::Centerline",
             annotation_record({.head = head}, [](record_builder& out) {
               out.u8(0, 0, 0);
               // The center follows the three bytes and is stored once for all arcs.
               out.f64(7, 8, 9);
             }));
  const opened_part part(made.build());
  std::int32_t count = 0;
  UG_ANNOTATION_ARC* given = nullptr;
  ASSERT_EQ(annotations_of(part).at(0)->GetArcs(count, given), KELMUG_OK);
  ASSERT_EQ(count, 3);
  for (int i = 0; i < count; ++i) {
    EXPECT_EQ((triple{given[i].center[0], given[i].center[1], given[i].center[2]}), (triple{7, 8, 9}));
    // Arc i takes the numbers 2i and 2i + 1, so the last one runs from 4 to 5. Multiplying by 2.
    // gives doubles, as an int variable in the braces would be a narrowing conversion.
    EXPECT_EQ((triple{given[i].start_angle, given[i].end_angle, given[i].radius}), (triple{2. * i, 2. * i + 1, 25}));
  }
  KELMUG::DeleteMemory(given);
}

/// What an edge condition answers, in the order of its operations. "-": not for its kind.
std::string describe(UG_ANNOTATION_EDGE_CONDITION* condition) {
  using is = UG_ANNOTATION_EDGE_CONDITION;
  // The result has ten columns: kind, code, sign, seven texts and the flag at the end make eleven
  // when the kind is counted, and the expected strings of the table rely on this order.
  std::string all = std::to_string(condition->GetKind()) + " " + std::to_string(condition->GetCode());
  std::uint32_t sign = 77;
  all += condition->GetSign(sign) == KELMUG_OK ? " " + std::to_string(sign) : " -";
  // All seven getters have one signature, so a list of member pointers can hold them. Its order is
  // the order of the columns.
  for (const auto get : {&is::GetText, &is::GetLastLine, &is::GetFirstLine, &is::GetFirstBlockLastLine,
                         &is::GetFirstBlockFirstLine, &is::GetSecondBlockLastLine, &is::GetSecondBlockFirstLine}) {
    const char* text = nullptr;
    const KELMUG_ERROR status = (condition->*get)(text);
    // Keeps three outcomes apart: a getter that does not apply gives a dash, one that succeeds
    // without a text gives null, and an empty text gives two quotes with nothing between.
    all += status == KELMUG_ENTITY_NOT_APPLICABLE ? " -" : text ? " '" + std::string(text) + "'" : " null";
  }
  return all + " " + std::to_string(condition->GetFlag());
}

// The rows show how the drawn texts become limits. A sign of 1 needs a lone "-"; a second block or
// a trailing space makes it 0. Of two lines the last is told first, a single line counts as the
// last one, and three lines give null for both. Markup such as <$t> is removed, and a third block
// behind the first is ignored.
TEST(edge_conditions, tell_their_limits) {
  using lines = std::vector<std::string>;
  const struct {
    int layout, kind;
    std::vector<lines> texts;  // behind the first one, which is no limit
    std::string expected;
  } cases[] = {
      {2, 1, {{"-"}}, "0 0 - - - - - - - - 0"},
      {3, 1, {{"-"}}, "1 0 1 - - - - - - - 0"},
      {4, 1, {{"-"}, {"+"}}, "1 0 0 - - - - - - - 1"},
      {5, 1, {{"- "}}, "1 9 0 - - - - - - - 1"},
      {5, 2, {{"+0.2", "+0.1"}}, "2 9 - - '+0.1' '+0.2' - - - - 1"},
      {5, 2, {{"+0.2"}}, "2 9 - - '+0.2' '' - - - - 1"},
      {5, 2, {{"1", "2", "3"}}, "2 9 - - null null - - - - 1"},
      {5, 3, {{"<$t>0.3"}}, "3 9 - '0.3' - - - - - - 1"},
      {5, 3, {{"<$t>"}}, "3 9 - '' - - - - - - 1"},
      {5, 4, {{"1", "2"}, {"3"}, {"4"}}, "4 9 - - - - '2' '1' '3' '' 1"},
  };
  for (const auto& each : cases) {
    part_builder made({.version = 34});
    // Comes first in each row and is the block that is no limit, so the texts of the table start
    // at the second block.
    std::vector<nested_fields> drawn = {text_block({add_text(made, {"+"})})};
    for (const lines& text : each.texts) drawn.push_back(text_block({add_text(made, text)}));
    add_annotation_classes(made);
    // The layout tells the reader which fields to expect, so it has to match what the record below
    // writes.
    made.main().set_class("UGS::Annot::BaseEdgeConditionSymbol", "UGS::Annot::AnnotationObject", each.layout);
    const object_head head = {.areas = {nested_list_area(1, drawn)}};
    // Layout 3 writes one double and the kind, layout 4 two doubles, the kind and two bytes, and
    // layout 5 puts the code 9 behind the kind.
    const record own = [&](record_builder& out) {
      // Nothing is stored in layout 2, so the kind is expected as 0 although the row says 1.
      if (each.layout < 3) return;
      out.f64(0.5);
      if (each.layout >= 4) out.f64(0.5);
      out.u8(each.kind);
      if (each.layout >= 5) out.u8(9);
      if (each.layout >= 4) out.u8(7, 0);
    };
    add_object(made, "UGS::PMI::EdgeConditionSymbol", "UGS::Annot::BaseEdgeConditionSymbol",
               annotation_record({.head = head}, own));
    const opened_part part(made.build());
    UG_ANNOTATION_EDGE_CONDITION* condition = nullptr;
    ASSERT_EQ(annotations_of(part).at(0)->GetEdgeCondition(condition), KELMUG_OK);
    EXPECT_EQ(describe(condition), each.expected);
  }
}

}  // namespace
}  // namespace kelmug::test
