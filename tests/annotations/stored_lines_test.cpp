// Annotations whose record names their lines one by one, as before NX 7.5. Hosts get them as leaders too.
#include <gtest/gtest.h>

#include <cstdio>
#include <string>
#include <vector>

#include "annotations/annotation_records.h"

namespace kelmug::test {
namespace {

// Writes annotations together with their separately stored lines, opens the part and checks how
// these come back as leaders, polylines or line geometry. A drawn_line holds flat x y pairs in the
// plane of the annotation; line_blocks stores each as an object and returns blocks that link to
// it. A test puts those blocks, with others for attachment, stub or association, into a nested
// list in the annotation's head. The matrix and point of the annotation then place the pairs in
// space. Arrays returned by GetLeaders and GetPolylines are released with KELMUG::DeleteMemory
// after use.
struct drawn_line {
  std::string name;  // of its class, without "ANN_LINE_"
  std::vector<double> points;
};

std::vector<nested_fields> line_blocks(part_builder& part, const std::vector<drawn_line>& lines) {
  part.main().set_class("UGS::ANN_SUBENT", "UGS::RM_entity");
  // Sized up front and filled by index, so the blocks keep the order of the given lines although
  // the objects are added grouped by class. A name outside the list below would leave its block
  // empty.
  std::vector<nested_fields> blocks(lines.size());
  for (const char* name : {"stub_line", "dimension_line1", "extension_line1", "centerline"}) {  // class by class
    for (std::size_t i = 0; i < lines.size(); ++i) {
      if (lines[i].name != name) continue;
      const object_head head = {.subtype = 1, .areas = {double_area(1, lines[i].points)}};
      const int stored =
          add_object(part, "UGS::ANN_LINE_" + lines[i].name, "UGS::ANN_SUBENT", [&](record_builder& out) {
            out.common_header(head);
            out.object_header(42, head);
            out.u16(5, 2);
            out.u8(3);
          });
      // Copies the object number, since this record outlives the loop and the function, unlike the
      // one above that captures by reference.
      blocks[i] = {"UGS::LINEBK", [=](record_builder& out) {
                     out.link(stored);
                     out.i32(0, 0);
                   }};
    }
  }
  return blocks;
}

nested_fields attachment_block(int code) {
  return {"UGS::PBFMDP", [=](record_builder& out) {
            out.f64(1.5, 0.5);
            // The middle number is the attachment code, from which the tests expect the kind of
            // the annotation.
            out.i32(0, code, 0);
          }};
}

/// How long the piece beside the text is, and that it stands before the text.
nested_fields stub_block() {
  return {"UGS::PBLBL", [](record_builder& out) {
            // The six values all differ, so a misplaced read shows: the second returns as
            // stub_length 0.75 and the third as gap 0.5.
            out.f64(2, 0.75, 0.5, 1, 0.25, 0.125);
            for (int i = 0; i < 23; ++i) out.i32(i == 4 ? 1 : 0);
          }};
}

std::string text_of(const double* point) {
  char text[100];
  // %g drops trailing zeros, so 7.0 prints as 7 and the expected strings stay short.
  std::snprintf(text, sizeof(text), "(%g %g %g)", point[0], point[1], point[2]);
  return text;
}

/// Kind, beginning, points between and end of each leader, and where its datum hangs.
std::string leaders_of(UG_ANNOTATION* annotation) {
  std::int32_t count = 0;
  UG_LEADER_DATA* leaders = nullptr;
  // EXPECT rather than ASSERT, because gtest's fatal assertions need a function that returns void.
  EXPECT_EQ(annotation->GetLeaders(count, leaders), KELMUG_OK);
  std::string all;
  for (std::int32_t i = 0; i < count; ++i) {
    const UG_LEADER_DATA& leader = leaders[i];
    all += (i == 0 ? "" : ", ") + std::to_string(leader.kind) + " " + text_of(leader.origin);
    // Points lie flat, three doubles each, so point k starts at 3 * k.
    for (std::int32_t k = 0; k < leader.point_count; ++k) all += text_of(leader.points + 3 * k);
    all += text_of(leader.end);
    if (leader.stub_length > 0) all += " stub";
    if (leader.datum_anchor) all += " datum " + text_of(leader.datum_anchor->anchor);
  }
  // The text holds copies of all that was read, so the array can be released before returning.
  KELMUG::DeleteMemory(leaders);
  return all;
}

TEST(stored_lines, are_told_as_leaders) {
  const drawn_line stub = {"stub_line", {1, 0, 2, 0}}, empty_stub = {"stub_line", {1, 0, 1, 0}};
  // Six pairs make three pieces: 9 9 to 8 8, 7 7 to 6 6, 5 5 to 4 4. The leader ends at 9 9 and
  // bends at 7 7 and 5 5, the start of each later piece. Its origin is the stub's 1 0 or, without
  // a stub, the last pair, 4 4.
  const drawn_line bent = {"dimension_line1", {9, 9, 8, 8, 7, 7, 6, 6, 5, 5, 4, 4}};
  // Same points, opposite direction: alone, the dimension line gives a leader from 5 6 to 3 4, the
  // extension line one from 3 4 to 5 6.
  const drawn_line straight = {"dimension_line1", {3, 4, 5, 6}}, extension = {"extension_line1", {3, 4, 5, 6}};
  const struct {
    const char* what;
    int attachment;
    std::vector<drawn_line> lines;
    std::string leaders;
    // Differs from the attachment code where a dimension line comes without a stub: code 1 then
    // gives kind 2. Under code 5, a dimension line before the stub belongs to the datum and makes
    // no leader.
    int kind;  // of the whole annotation
  } cases[] = {
      {"a bent line", 1, {stub, bent}, "1 (1 0 7)(7 7 7)(5 5 7)(9 9 7) stub", 1},
      {"no code", 0, {stub, straight}, "0 (1 0 7)(3 4 7) stub", 0},
      {"an empty stub", 4, {empty_stub, straight}, "4 (1 0 7)(3 4 7)", 4},
      {"only a leader", 1, {straight}, "2 (5 6 7)(3 4 7)", 2},
      {"only a bent leader", 1, {bent}, "2 (4 4 7)(7 7 7)(5 5 7)(9 9 7)", 2},
      {"only an extension", 3, {extension}, "3 (3 4 7)(5 6 7)", 3},
      {"only the line of a datum", 5, {straight, stub}, "", 5},
      {"a datum", 5, {straight, stub, bent}, "5 (1 0 7)(7 7 7)(5 5 7)(9 9 7) stub datum (3 4 7)", 5},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.what);
    part_builder made({.version = 25});
    const int matrix = made.main().add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0}));
    // The point lies 7 above the origin and the matrix keeps x and y, so each expected point is a
    // stored pair followed by 7.
    const int point = add_annotation_point(made, {0, 0, 7});
    std::vector<nested_fields> drawn = {attachment_block(each.attachment), stub_block()};
    for (const nested_fields& line : line_blocks(made, each.lines)) drawn.push_back(line);
    add_annotation_classes(made);
    const object_head head = {.areas = {one_link_area(1, matrix), nested_list_area(2, drawn)}};
    add_object(made, "UGS::ANN_LABEL", "UGS::Annot::AnnotationObject",
               annotation_record({.head = head, .point = point}));

    const opened_part part(made.build());
    UG_ANNOTATION* label = annotations_of(part).at(0);
    EXPECT_EQ(leaders_of(label), each.leaders);
    // Stays 1 in every case, even where GetLeaders returns none.
    EXPECT_EQ(label->GetLeaderCount(), 1);
    EXPECT_EQ(label->GetTerminatorCount(), 0);
    std::int32_t count = 7;
    UG_POLYLINE* lines = nullptr;
    EXPECT_EQ(label->GetPolylines(count, lines), KELMUG_ENTITY_NOT_APPLICABLE);
    // The refused call must also reset the count from 7 to 0.
    EXPECT_EQ(count, 0);
    const UG_LINE_GEOMETRY* geometry = label->GetLineGeometry();
    ASSERT_TRUE(geometry);
    EXPECT_EQ(geometry->attachment, each.kind);
    EXPECT_EQ(geometry->stub_length, 0.75);
    EXPECT_EQ(geometry->gap, 0.5);
    // Counts all stored lines, including those that belong to a datum or form no leader.
    EXPECT_EQ(geometry->line_count, std::ssize(each.lines));
    EXPECT_EQ(geometry->lines[0].style, 10);
  }
}

TEST(stored_lines, tell_what_the_first_leader_points_at) {
  for (const bool is_by_point : {true, false}) {
    part_builder made({.version = 34});
    const int line = made.main().add("UGS::WireFrame::Line", line_record({0, 0, 0}, {10, 0, 0}));
    // Whether the association names the line itself or a point on it, the leader must report the
    // line and the same place on it.
    const int named = is_by_point ? add_point_on(made, line) : line;
    const nested_fields association = {"UGS::ANASOC", [=](record_builder& out) {
                                         out.link(named);
                                         out.i32(11, 25, 13, 14);
                                       }};
    std::vector<nested_fields> drawn =
        line_blocks(made, {{"stub_line", {1, 0, 2, 0}}, {"dimension_line1", {3, 4, 5, 6}}});
    drawn.push_back(association);
    add_annotation_classes(made);
    const object_head head = {.areas = {nested_list_area(1, drawn)}};
    add_object(made, "UGS::PMI::Datum", "UGS::Annot::AnnotationObject", annotation_record({.head = head}));

    const opened_part part(made.build());
    std::int32_t count = 0;
    UG_LEADER_DATA* leaders = nullptr;
    EXPECT_EQ(annotations_of(part).at(0)->GetLeaders(count, leaders), KELMUG_OK);
    ASSERT_EQ(count, 1);
    ASSERT_EQ(leaders[0].object_count, 1);
    // The expected persistent id is the object's number in the part plus one.
    EXPECT_EQ(leaders[0].objects[0].persistent_id, static_cast<std::uint32_t>(line) + 1);
    EXPECT_EQ(leaders[0].place_kind, UG_PLACE_ON_CURVE);
    EXPECT_EQ(leaders[0].place[0], 0.25);
    KELMUG::DeleteMemory(leaders);
  }
}

TEST(stored_lines, of_old_datums_lead_to_the_annotation_below) {
  // Versions 28 and 29 stand on either side of the change: up to 28 the geometry names the note
  // below the datum, from 29 it names nothing.
  for (const int version : {24, 25, 26, 28, 29}) {
    SCOPED_TRACE(version);
    part_builder made({.version = version});
    add_annotation_classes(made);
    const int note = add_object(made, "UGS::PMILW_NOTE", "UGS::Annot::AnnotationObject", annotation_record({}));
    add_object(made, "UGS::PMILW_DATUM", "UGS::Annot::AnnotationObject", annotation_record({.stands_on = note}));
    const opened_part part(made.build());
    const UG_LINE_GEOMETRY* geometry = annotations_of(part).at(1)->GetLineGeometry();
    ASSERT_TRUE(geometry);
    // Fatal on a mismatch, so that objects[0] is read only when there is one.
    ASSERT_EQ(geometry->object_count, version < 29 ? 1 : 0);
    if (version < 29) EXPECT_EQ(geometry->objects[0].persistent_id, static_cast<std::uint32_t>(note) + 1);
  }
}

TEST(stored_lines, are_given_in_the_part) {
  part_builder made({.version = 34});
  // Stored x runs along the part's y and stored y along its z, while the point adds 7 in x: the
  // pair 1 2 becomes (7 1 2).
  const int matrix = made.main().add("UGS::MATRIX", matrix_record({0, 1, 0}, {0, 0, 1}));
  const int point = add_annotation_point(made, {7, 0, 0});
  // Five pairs give two segments of two points each; the fifth pair, 9 10, is left over.
  const std::vector<nested_fields> line = line_blocks(made, {{"centerline", {1, 2, 3, 4, 5, 6, 7, 8, 9, 10}}});
  add_annotation_classes(made);
  const object_head head = {.areas = {one_link_area(1, matrix), nested_list_area(2, line)}};
  add_object(made, "UGS::Annot::AssortedPart", "UGS::Annot::AnnotationObject",
             annotation_record({.head = head, .point = point}));
  const opened_part part(made.build());
  // The first result is released before the second call, so that call must deliver its own array,
  // with the points placed only once.
  for (int i = 0; i < 2; ++i) {  // the second call gives the same
    std::int32_t count = 0;
    UG_POLYLINE* lines = nullptr;
    ASSERT_EQ(annotations_of(part).at(0)->GetPolylines(count, lines), KELMUG_OK);
    ASSERT_EQ(count, 1);
    EXPECT_EQ(lines[0].kind, UG_POLYLINE_CENTERLINE);
    ASSERT_EQ(lines[0].segment_count, 2);
    // Offset 9 is the fourth point, the end of the second segment, which comes from the pair 7 8.
    EXPECT_EQ(text_of(lines[0].points) + text_of(lines[0].points + 9), "(7 1 2)(7 7 8)");
    KELMUG::DeleteMemory(lines);
  }
}

}  // namespace
}  // namespace kelmug::test
