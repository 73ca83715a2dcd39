// Leaders in the layouts of all releases: those that kept the whole line in the leader itself, and later ones that go on
// from other geometry or carry a datum.
#include <gtest/gtest.h>

#include <cmath>
#include <map>
#include <numbers>
#include <span>
#include <string>
#include <vector>

#include "annotations/annotation_records.h"
#include "drafting/sheet_records.h"

namespace kelmug::test {
namespace {

// What the tests vary about a leader. The anchor is where it meets its text, the vertex is the
// point between, and the end is where the arrowhead points. The defaults describe a filled
// arrowhead with a stub, so a case names only what differs.
struct leader_values {
  object_link matrix = {}, anchor = {}, vertex = {}, end = {};
  bool is_filled = true;
  bool has_stub_record = true;
  // With a level text, 1 leads the stub towards smaller x and 2 towards larger x. With 3 and 4 it
  // has no length.
  int stub_side = 1;
  int stub_mark = 1;
  int leader_mark = 0;
  int later_form = 0;  // of the arrowhead; 0: none is told
};

// One piece of a line. The caller chooses which of the two links is set: the point between goes
// into the first, the tip of an arrowhead into the second.
void write_segment(record_builder& out, std::string_view class_name, object_link vertex, object_link end) {
  out.class_index(class_name);
  if (out.version() >= 28) out.optional_values();
  out.u16(2);
  out.u8(7, 7);
  out.u16(0);
  out.link(vertex);
  out.link(end);
  // Only these two releases have this number, so it is no simple "from then on" as the other
  // conditions are.
  if (out.version() == 26 || out.version() == 27) out.u16(7777);
  out.i32(77777);
  out.link(-1);
  out.u16(7777);
}

/// A point between, then an arrowhead at the end, and the stub beside the text.
void write_line(record_builder& out, const leader_values& leader) {
  // A mark and a count of two, which has to match the two segments written next.
  out.u8(1);
  out.i32(2);
  write_segment(out, "UGS::LEADER_segment", leader.vertex, {});
  write_segment(out, "UGS::LEADER_arrowhead", {}, leader.end);
  out.f64(0.5);
  out.u8(leader.is_filled);
  // Length and angle of the arrowhead. The tests derive its width from them: 2 * 3 * tan(30°) is
  // about 3.4641.
  out.f64(3, 60);
  out.u8(0);
  if (out.version() >= 25) out.u8(0, 0);
  // A missing stub is told by an empty class, and the record of the line ends there.
  if (!leader.has_stub_record) return out.no_class();
  out.class_index("UGS::LEADER_stub");
  if (out.version() >= 28) out.optional_values();
  // The first number is the length of the stub, which the tests find again as 2.
  out.f64(2, 0.25, 0.1, 0.5);
  if (out.version() >= 29) out.f64(0.1);
  out.u16(leader.stub_side);
  if (out.version() >= 32) out.u16(0);
  out.u8(leader.stub_mark);
  if (out.version() >= 29) out.u8(0);
}

/// What all leaders have; before NX 7.5 that is everything.
void write_leader(record_builder& out, const leader_values& leader, int subtype = 0) {
  object_head head = {.subtype = subtype, .areas = {one_link_area(1, leader.matrix)}};
  if (leader.later_form > 0) {
    // The form is an optional value in the head and not a field of the record. It is captured by
    // value because the writer is kept in the head and called later.
    head.values.push_back({"UGS::OM::OptByteValue", "UGS::LEADER", "m_form",
                           [form = leader.later_form](record_builder& value) { value.u8(form); }});
  }
  out.common_header(head);
  out.object_header(7001, head);
  out.display_block(head);
  // Before version 28 the line stands between the display block and the anchor. Later callers have
  // to write it themselves, behind what this function writes.
  if (out.version() < 28) write_line(out, leader);
  out.link(leader.anchor);
  out.u16(1, 2, 3);
  // The mark ends the older record. From version 28 on it comes after the line, so it is the
  // caller's to write.
  if (out.version() < 28) return out.u8(leader.leader_mark);
  out.u16(7777);
  out.u8(0, 0);
}

/// The classes of leaders and of their pieces.
void add_leader_classes(part_builder& part) {
  const int version = part.values().version;
  // All classes of leaders share one layout in a release: 10 before version 28, 17 in 28, 18 from
  // 29 to 31 and 19 from 32 on.
  const int layout = version >= 32 ? 19 : version >= 29 ? 18 : version == 28 ? 17 : 10;
  const std::string_view element = version >= 28 ? "UGS::Leader::ElementBase" : "UGS::OM::SubObject";
  if (version >= 28) part.main().set_class(element, "UGS::OM::SubObject");
  part.main().set_class("UGS::LEADER_segment", element, layout);
  part.main().set_class("UGS::LEADER_terminated", "UGS::LEADER_segment", layout);
  part.main().set_class("UGS::LEADER_arrowhead", "UGS::LEADER_terminated", layout);
  part.main().set_class("UGS::LEADER_stub", element, layout);
  part.main().set_class("UGS::LEADER", "UGS::RM_displayable_entity", layout);
  // The classes below only exist since leaders have kinds of their own; older parts use
  // UGS::LEADER directly.
  if (version < 28) return;
  part.main().set_class("UGS::Annot::Leader::DatumArrow", "UGS::LEADER_terminated");
  part.main().set_class("UGS::Leader::BaseExtension", "UGS::LEADER");
  part.main().set_class("UGS::Leader::BaseLeaderOnExtension", "UGS::Leader::BaseExtension");
  const bool is_extension = version >= 32;  // then every leader can be one
  part.main().set_class("UGS::Leader::PlainBase", is_extension ? "UGS::Leader::BaseLeaderOnExtension" : "UGS::LEADER",
                        is_extension ? 4 : 3);
  part.main().set_class("UGS::Annot::BaseAssociativity", "UGS::OM::TaggedObject");
}

/// An annotation with these leaders. How they know each other depends on the release.
void add_annotation(part_builder& part, std::string_view class_name, const std::vector<object_link>& leaders,
                    const object_head& head = {}) {
  // Makes one reference object per leader and gives their list to the annotation. From version 26
  // on, the same references are also wrapped in associativities and gathered in an association.
  annotation_values values = {.head = head};
  for (const object_link& leader : leaders) {
    values.leader_references.push_back(
        add_object(part, "UGS::ANNOT_leader_ref", "UGS::OM::TaggedObject", [=](record_builder& out) {
          out.link(leader);
          out.link(-1);
        }));
  }
  if (part.values().version >= 26) {
    std::vector<object_link> members;
    for (const object_link& reference : values.leader_references) {
      members.push_back(add_associativity(part, "UGS::Annot::LeaderAssociativity", reference));
    }
    values.association = add_object(part, "UGS::Annot::Association", "UGS::OM::TaggedObject",
                                    [=](record_builder& out) { out.list_links(members); });
  }
  // Has to come before the annotation itself, whose class derives from one of these.
  add_annotation_classes(part);
  add_object(part, class_name, "UGS::Annot::AnnotationObject", annotation_record(values));
}

/// The only leader of the only annotation.
UG_LEADER_DATA leader_of(const opened_part& part) {
  // Returns a copy, so the array can be freed here. Callers still follow pointers inside the copy,
  // such as extension_line, and rely on the array alone being released. When the count is wrong,
  // the result stays zeroed and the test goes on as failed.
  UG_LEADER_DATA leader = {};
  std::int32_t count = 0;
  UG_LEADER_DATA* leaders = nullptr;
  EXPECT_EQ(annotations_of(part).at(0)->GetLeaders(count, leaders), KELMUG_OK);
  EXPECT_EQ(count, 1);
  if (count == 1) leader = leaders[0];
  KELMUG::DeleteMemory(leaders);
  return leader;
}

// Copies the three numbers so that points can be compared and printed as a whole.
triple at(const double* point) { return {point[0], point[1], point[2]}; }

// Six cases in six releases, asked in two ways: as the placement of a symbol and as the data of a
// leader. Both have to agree on the same stored line, wherever the release keeps it.
TEST(leaders, are_read_in_the_layouts_of_older_releases) {
  const struct {
    leader_values leader;
    int kind;
    // What the terminator of the placement is, and what the leader tells when it is filled. Only a
    // form of 1 or 2 changes them, to 14 and 16 or to 15 and 17.
    int arrow = UG_TERMINATOR_ARROW, filled_arrow = UG_TERMINATOR_FILLED_ARROW;
  } cases[] = {{{}, UG_LEADER_WITH_STUB},
               {{.later_form = 1}, UG_LEADER_WITH_STUB, 14, 16},
               {{.later_form = 2}, UG_LEADER_WITH_STUB, 15, 17},
               {{.is_filled = false, .stub_mark = 0}, UG_LEADER_PLAIN},
               {{.has_stub_record = false}, UG_LEADER_WITHOUT_STUB},
               {{.leader_mark = 1}, UG_LEADER_WITH_MARKED_STUB}};
  for (const int version : {24, 25, 26, 27, 28, 29}) {
    for (const auto& each : cases) {
      // Alternates the format with the release, so that both are covered without doubling the
      // cases.
      part_builder made({.version = version, .format = {.packed = version % 2 == 0}});
      leader_values leader = each.leader;
      leader.matrix = made.main().add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0}));
      leader.anchor = add_annotation_point(made, {10, 0, 0});
      leader.vertex = add_annotation_point(made, {5, 5, 0});
      leader.end = add_annotation_point(made, {1, 9, 0});
      add_leader_classes(made);
      const record fields = [&](record_builder& out) {
        write_leader(out, leader);
        // Up to version 27, write_leader has already written the line and the mark.
        if (version < 28) return;
        write_line(out, leader);
        out.u8(leader.leader_mark);
      };
      const int line = version < 28 ? made.main().add("UGS::LEADER", fields)
                                    : add_object(made, "UGS::Leader::Plain", "UGS::Leader::PlainBase", fields);
      add_annotation(made, "UGS::ANN_USRSYM", {line});

      const opened_part part(made.build());
      const std::vector<UG_ANNOTATION*> annotations = annotations_of(part);
      ASSERT_EQ(annotations.size(), 1) << version;
      std::int32_t count = 0;
      UG_SYMBOL_PLACEMENT* placements = nullptr;
      ASSERT_EQ(annotations[0]->GetSymbolPlacements(count, placements), KELMUG_OK);
      ASSERT_EQ(count, 1) << version;
      // The copy outlives the array, and the checks below still use its points and its terminator.
      const UG_SYMBOL_PLACEMENT placement = placements[0];
      KELMUG::DeleteMemory(placements);
      const bool has_stub = each.leader.has_stub_record;
      EXPECT_EQ(placement.kind, each.kind) << version;
      ASSERT_EQ(placement.point_count, 1) << version;
      EXPECT_EQ(at(placement.points), (triple{5, 5, 0}));
      EXPECT_EQ(at(placement.attach_point), (triple{1, 9, 0}));
      // Without a record of a stub, the side is told as 2 and the length as 0.
      EXPECT_EQ(placement.stub_side, has_stub ? 1 : 2);
      EXPECT_EQ(placement.stub_length, has_stub ? 2 : 0);
      // The stub starts 0.5 before the anchor at 10 and is 2 long, so it runs from 9.5 to 7.5.
      // Without one, both points are the anchor.
      EXPECT_EQ(at(placement.origin), (has_stub ? triple{9.5, 0, 0} : triple{10, 0, 0})) << version;
      EXPECT_EQ(at(placement.stub_end), (has_stub ? triple{7.5, 0, 0} : triple{10, 0, 0})) << version;
      EXPECT_EQ(placement.terminator_class, 2);
      EXPECT_EQ(placement.arrow_length, 3);
      EXPECT_EQ(placement.arrow_angle, 60);
      EXPECT_EQ(placement.terminator_font_code, 2) << version;
      ASSERT_EQ(placement.terminator_count, 1);
      EXPECT_EQ(placement.terminator->kind, each.arrow);
      EXPECT_EQ(placement.terminator->is_filled, each.leader.is_filled);
      // From the tip at 1 9 back to the point between at 5 5 is the way 4 -4, which is 315
      // degrees.
      EXPECT_NEAR(placement.terminator->direction, 7 * std::numbers::pi / 4, 1e-12);
      EXPECT_NEAR(placement.terminator->length, 3.4641016151377546, 1e-12);  // in placements the width stands first
      EXPECT_EQ(placement.terminator->width, 3);
      // Only unfilled arrowheads of version 24 are told with another number by the leader.
      const int arrow = version == 24 ? 2 : UG_TERMINATOR_ARROW;
      EXPECT_EQ(leader_of(part).terminator, each.leader.is_filled ? each.filled_arrow : arrow) << version;
    }
  }
}

/// A leader that goes on 1.5 beyond its end, from a line that it extends.
int add_extension(part_builder& part, const leader_values& leader, object_link extended, bool is_datum) {
  // The length beyond the end is an object of its own, to which the leader links.
  const int sizes = add_object(part, "UGS::Leader::ExtensionData", "UGS::OM::TaggedObject", [](record_builder& out) {
    out.f64(1.5);
    out.u8(0, 0);
  });
  // The subtype goes into the header and also decides whether the record ends with one more link,
  // so both have to come from the same value.
  const int subtype = is_datum ? 5 : 3;
  return add_object(part, is_datum ? "UGS::Leader::DatumOnExtension" : "UGS::Leader::Extension",
                    "UGS::Leader::BaseLeaderOnExtension", [&](record_builder& out) {
                      write_leader(out, leader, subtype);
                      out.f64(0.1, 0.1, 0.1);
                      out.link(extended);
                      out.link(sizes);
                      if (subtype == 5) out.link(-1);
                    });
}

// The line runs from 0 to 10 and the leader is anchored at 14. A plain extension begins at the
// anchor and ends at the start of the line; with a datum, the two are exchanged.
TEST(leaders, go_on_from_the_end_of_a_line) {
  const struct {
    int version;
    bool is_datum;
    const char* class_name = "UGS::Annot::LabelObject";
  } cases[] = {{28, false}, {31, false}, {31, true}, {34, false}, {34, true}, {34, false, "UGS::PMI::Datum"}};
  for (const auto& [version, is_datum, class_name] : cases) {
    part_builder made({.version = version});
    const int line = made.main().add("UGS::WireFrame::Line", line_record({0, 0, 0}, {10, 0, 0}));
    const leader_values leader = {.matrix = made.main().add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0})),
                                  .anchor = add_annotation_point(made, {14, 0, 0})};
    add_leader_classes(made);
    const int extended = add_associativity(made, "UGS::Annot::LineAssociativity", line);
    add_annotation(made, class_name, {add_extension(made, leader, extended, is_datum)});

    const opened_part part(made.build());
    const UG_LEADER_DATA found = leader_of(part);
    EXPECT_EQ(found.kind, is_datum ? UG_LEADER_DATUM_ON_EXTENSION : UG_LEADER_EXTENSION) << version;
    EXPECT_EQ(at(found.origin), (is_datum ? triple{0, 0, 0} : triple{14, 0, 0})) << version;
    EXPECT_EQ(at(found.end), (is_datum ? triple{14, 0, 0} : triple{0, 0, 0})) << version;
    EXPECT_EQ(found.terminator, UG_TERMINATOR_ARROW);
    EXPECT_EQ(annotations_of(part).at(0)->GetLeaderCount(), 1);
    // Only an end beyond the line needs one that leads there.
    ASSERT_EQ(found.extension_line != nullptr, is_datum) << version;
    if (!is_datum) continue;
    EXPECT_EQ(at(found.extension_line->start), (triple{10, 0, 0}));
    // The anchor at 14 and the 1.5 that the leader goes on beyond it.
    EXPECT_EQ(at(found.extension_line->end), (triple{15.5, 0, 0}));
  }
}

/// An annotation with leaders. Their lines are objects of their own since NX 10.
void add_with_leaders(part_builder& part, std::string_view class_name, const std::vector<leader_values>& leaders,
                      const object_head& head = {}) {
  add_leader_classes(part);
  part.main().set_class("UGS::Leader::BaseLeaderComponent", "UGS::OM::TaggedObject");
  // Both lists run parallel to the leaders, so lines[i] has to belong to leaders[i]. The lines are
  // made first because the leaders link to them.
  std::vector<object_link> lines, stored;
  for (const leader_values& leader : leaders) {
    lines.push_back(
        add_object(part, "UGS::Leader::PlainComponent", "UGS::Leader::BaseLeaderComponent", [&](record_builder& out) {
          write_line(out, leader);
          out.i32(77777);
          out.u16(1, 1, 1);
        }));
  }
  for (std::size_t i = 0; i < leaders.size(); ++i) {
    stored.push_back(add_object(part, "UGS::Leader::Plain", "UGS::Leader::PlainBase", [&](record_builder& out) {
      write_leader(out, leaders[i]);
      // From version 32 on the leader links to the line, while earlier ones hold it at this place.
      // The line objects are added in both cases, but nothing links to them in an older part.
      if (out.version() >= 32) {
        out.f64(0.1, 0.1, 0.1);
        out.link(-1);
        out.link(-1);
        out.link(lines[i]);
      } else {
        write_line(out, leaders[i]);
      }
      out.u8(0);
    }));
  }
  add_annotation(part, class_name, stored, head);
}

// Two leaders from one anchor get one stub and two lines. With anchors apart, each has its own,
// and the stubs stand before the lines.
TEST(leaders, share_a_stub_where_they_begin_at_one_point) {
  for (const bool is_shared : {true, false}) {
    part_builder made({.version = 34});
    const int matrix = made.main().add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0}));
    const int here = add_annotation_point(made, {10, 0, 0}), there = add_annotation_point(made, {10, 5, 0});
    const int vertex = add_annotation_point(made, {5, 5, 0}), end = add_annotation_point(made, {1, 9, 0});
    const object_head head = {.areas = {nested_list_area(1, {text_block({add_text(made, {"A"})})})}};
    add_with_leaders(made, "UGS::Annot::LabelObject",
                     {{.matrix = matrix, .anchor = here, .vertex = vertex, .end = end},
                      {.matrix = matrix, .anchor = is_shared ? here : there, .vertex = vertex, .end = end}},
                     head);
    const opened_part part(made.build());
    UG_ANNOTATION* label = annotations_of(part).at(0);
    EXPECT_EQ(label->GetLeaderCount(), 2);
    EXPECT_EQ(label->GetTerminatorCount(), 2);
    const UG_LINE_GEOMETRY* geometry = label->GetLineGeometry();
    ASSERT_TRUE(geometry);
    std::vector<int> kinds;
    for (const UG_POLYLINE& line : std::span(geometry->lines, static_cast<std::size_t>(geometry->line_count))) {
      kinds.push_back(line.kind);
    }
    EXPECT_EQ(kinds, is_shared ? (std::vector<int>{0, 1, 1}) : (std::vector<int>{0, 0, 1, 1}));
    const UG_POLYLINE& last = geometry->lines[geometry->line_count - 1];
    // Each segment has both of its points, so the point between is stored twice. Two segments make
    // four points, and the numbers at 6 and 9 are the third and the fourth.
    ASSERT_EQ(last.segment_count, 2);
    // From the end of the stub, which is 2 long and keeps 0.5 from the text, over the point between.
    EXPECT_EQ(at(last.points), (triple{7.5, is_shared ? 0. : 5., 0}));
    EXPECT_EQ(at(last.points + 6), (triple{5, 5, 0}));
    EXPECT_EQ(at(last.points + 9), (triple{1, 9, 0}));
  }
}

// The third leader asks for the other side, but begins where the first two do. It has to start
// from their stub at 7.5 and not from one at 12.5, and its arrowhead has to point accordingly.
TEST(leaders, point_along_their_lines_from_a_stub_that_they_share) {
  part_builder made({.version = 34});
  const int matrix = made.main().add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0}));
  const int here = add_annotation_point(made, {10, 0, 0}), end = add_annotation_point(made, {7.5, 4, 0});
  const leader_values left = {.matrix = matrix, .anchor = here, .end = end};
  leader_values right = left;  // two begin at one point, and the third has to follow them
  right.stub_side = 2;
  add_with_leaders(made, "UGS::Annot::LabelObject", {left, left, right},
                   {.areas = {nested_list_area(1, {text_block({add_text(made, {"A"})})})}});
  const opened_part part(made.build());
  UG_ANNOTATION* label = annotations_of(part).at(0);
  const UG_LINE_GEOMETRY* geometry = label->GetLineGeometry();
  // One stub and three lines. A null geometry ends the condition before it is used.
  ASSERT_TRUE(geometry && geometry->line_count == 4 && label->GetTerminatorCount() == 3);
  UG_TERMINATOR* ends = nullptr;
  label->GetTerminators(ends);
  for (int i = 0; i < 3; ++i) {
    EXPECT_EQ(at(geometry->lines[1 + i].points), (triple{7.5, 0, 0}));
    // From the tip at 7.5 4 straight down to the stub at 7.5 0, which is three quarters of a turn.
    EXPECT_NEAR(ends[i].direction, 1.5 * std::numbers::pi, 1e-9);
  }
  KELMUG::DeleteMemory(ends);
}

/// A stub follows the line of the text. Leaders that leave their text above or below have none.
TEST(leaders, begin_with_a_stub_beside_their_text) {
  // The gap to the text stays on the x axis, while the stub itself turns with the text: side 1 at
  // a quarter turn begins at 9.5 0 and goes down to 9.5 -2. On sides 3 and 4 both points are the
  // anchor.
  constexpr double quarter = std::numbers::pi / 2;
  const struct {
    int side;
    double text_angle;
    triple begin, end;
  } cases[] = {{1, 0, {9.5, 0, 0}, {7.5, 0, 0}},        {2, 0, {10.5, 0, 0}, {12.5, 0, 0}},
               {1, quarter, {9.5, 0, 0}, {9.5, -2, 0}}, {2, quarter, {10.5, 0, 0}, {10.5, 2, 0}},
               {3, quarter, {10, 0, 0}, {10, 0, 0}},    {4, 0, {10, 0, 0}, {10, 0, 0}}};
  for (const auto& [side, text_angle, begin, end] : cases) {
    for (const char* class_name : {"UGS::Annot::LabelObject", "UGS::PMI::Datum"}) {
      SCOPED_TRACE(class_name + std::string(" ") + std::to_string(side));
      part_builder made({.version = 34});
      const placed_text text = {.text = add_text(made, {"A"}), .angle = text_angle};
      add_with_leaders(made, class_name,
                       {{.matrix = made.main().add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0})),
                         .anchor = add_annotation_point(made, {10, 0, 0}),
                         .end = add_annotation_point(made, {1, 9, 0}),
                         .stub_side = side}},
                       {.areas = {nested_list_area(1, {text_block(text)})}});
      const opened_part part(made.build());
      UG_ANNOTATION* annotation = annotations_of(part).at(0);
      const UG_LINE_GEOMETRY* geometry = annotation->GetLineGeometry();
      // Counts two lines for sides 3 and 4 as well, where the stub has no length. The stored
      // length of 2 is still told.
      ASSERT_TRUE(geometry && geometry->line_count == 2);
      EXPECT_EQ(geometry->stub_length, 2);
      EXPECT_EQ(geometry->lines[0].kind, UG_POLYLINE_STUB);
      for (std::size_t i = 0; i < 3; ++i) {
        EXPECT_NEAR(geometry->lines[0].points[i], begin[i], 1e-12);
        EXPECT_NEAR(geometry->lines[0].points[3 + i], end[i], 1e-12);
        EXPECT_NEAR(geometry->lines[1].points[i], end[i], 1e-12);
      }
      ASSERT_EQ(annotation->GetTerminatorCount(), 1);
      UG_TERMINATOR* ends = nullptr;
      annotation->GetTerminators(ends);
      // The tip lies above the end of the stub in all cases, so atan2 is negative, and the full
      // turn added brings it between 0 and two pi.
      EXPECT_NEAR(ends[0].direction, std::atan2(end[1] - 9, end[0] - 1) + 4 * quarter, 1e-12);
      KELMUG::DeleteMemory(ends);
    }
  }
}

TEST(leaders, point_at_what_lies_under_helping_points_and_lines) {
  // The order matters, as a range of these values is compared below to choose the ways that add a
  // point.
  enum way { straight, by_point, by_two_points, by_real_point, by_line, by_line_on_note };
  const struct {
    int version;
    way goes;
    // A key of the objects made below. A line drawn on another line is passed through in version
    // 34, but is itself the answer in version 31.
    const char* expected;
  } cases[] = {{34, straight, "line"},      {34, by_point, "line"},
               {34, by_two_points, "line"}, {34, by_real_point, "point"},
               {34, by_line, "line"},       {34, by_line_on_note, "note"},
               {31, by_point, "line"},      {31, by_line, "line on the line"}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.expected + std::string(" ") + std::to_string(each.version));
    part_builder made({.version = each.version});
    add_annotation_classes(made);
    std::map<std::string, int> objects;
    objects["note"] = add_object(made, "UGS::Annot::BasicNote", "UGS::Annot::AnnotationObject", annotation_record({}));
    objects["line"] = made.main().add("UGS::WireFrame::Line", line_record({0, 0, 0}, {10, 0, 0}));
    // Marks a point as a helping one. Without it, the point is an object that the leader may stop
    // at.
    constexpr int helping = 2;
    // What the next object is laid on. The chain is built from the bottom up: for two points it is
    // the line, a helping point, another one and then the end of the leader.
    int under = objects["line"];
    if (each.goes == by_two_points) under = add_point_on(made, under, helping);
    if (each.goes == by_real_point) under = objects["point"] = add_point_on(made, under);
    if (each.goes >= by_point && each.goes <= by_real_point) under = add_point_on(made, under, helping);
    if (each.goes == by_line) under = objects["line on the line"] = add_line_on(made, under);
    if (each.goes == by_line_on_note) under = add_line_on(made, objects["note"]);
    const int end = add_point_on(made, under, helping);
    made.main().set_class("UGS::Annot::BaseAssociativity", "UGS::OM::TaggedObject");
    add_with_leaders(made, "UGS::Annot::LabelObject",
                     {{.end = add_associativity(made, "UGS::Annot::PointAssociativity", end)}});

    const opened_part part(made.build());
    std::int32_t count = 0;
    UG_LEADER_DATA* leaders = nullptr;
    // The note was added first, so the label is the second annotation.
    EXPECT_EQ(annotations_of(part).at(1)->GetLeaders(count, leaders), KELMUG_OK);
    ASSERT_EQ(count, 1);
    ASSERT_EQ(leaders[0].object_count, 1);
    // The identifier is the index of the object in the part plus one.
    EXPECT_EQ(leaders[0].objects[0].persistent_id, static_cast<std::uint32_t>(objects[each.expected]) + 1);
    KELMUG::DeleteMemory(leaders);
  }
}

/// The view shows the point 11 12 13 at 10 5 of its sheet, half as large, with y to the right and z upwards.
int add_view_on_sheet(part_builder& part) {
  // The rows are the directions to the right and upwards, so x of the sheet is 10 + (y - 12) / 2
  // and y of the sheet is 5 + (z - 13) / 2.
  const int axes = part.main().add("UGS::MATRIX", matrix_record({0, 1, 0}, {0, 0, 1}));
  const int view = add_sheet_view(part, {.areas = {one_link_area(1, axes)}});
  add_sheet(part, {.views = {view}});
  return view;
}

TEST(leaders, of_sheets_end_where_a_view_shows_what_they_lead_to) {
  for (const char* class_name : {"UGS::Annot::LabelObject", "UGS::Annot::UserSymbol"}) {
    SCOPED_TRACE(class_name);
    part_builder made({.version = 31});
    const int view = add_view_on_sheet(made);
    const int point = made.main().add("UGS::POINT", point_record({31, 42, 63}));
    // Naming the view with the point is what lets the end be found on the sheet. The anchor and
    // the vertex are given in the sheet's own coordinates.
    const leader_values leader = {.anchor = add_annotation_point(made, {10, 0, 0}),
                                  .vertex = add_annotation_point(made, {5, 5, 0}),
                                  .end = add_associativity(made, "UGS::Annot::PointAssociativity", point, view)};
    add_with_leaders(made, class_name, {leader});

    const opened_part part(made.build());
    UG_ANNOTATION* annotation = annotations_of(part).at(0);
    const UG_LINE_GEOMETRY* geometry = annotation->GetLineGeometry();
    ASSERT_TRUE(geometry && geometry->line_count == 2 && geometry->lines[1].segment_count == 2);
    // 10 + (42 - 12) / 2 is 25 and 5 + (63 - 13) / 2 is 30.
    EXPECT_EQ(at(geometry->lines[1].points + 9), (triple{25, 30, 0}));
    ASSERT_EQ(annotation->GetTerminatorCount(), 1);
    UG_TERMINATOR* ends = nullptr;
    annotation->GetTerminators(ends);
    EXPECT_EQ(at(ends[0].position), (triple{25, 30, 0}));
    EXPECT_NEAR(ends[0].direction, std::numbers::pi + std::atan(25. / 20), 1e-12);
    KELMUG::DeleteMemory(ends);
    // The data of the leader keeps the point of the model, unlike the lines that are drawn.
    EXPECT_EQ(at(leader_of(part).end), (triple{31, 42, 63}));
  }
}

// The line of the model is shown from 10 5 to 20 5. The extension goes from its end to the anchor
// at 24 and 1.5 further, so to 25.5.
TEST(leaders, of_sheets_go_on_from_lines_as_a_view_shows_them) {
  part_builder made({.version = 31});
  const int view = add_view_on_sheet(made);
  const int line = made.main().add("UGS::WireFrame::Line", line_record({11, 12, 13}, {11, 32, 13}));
  const leader_values leader = {.anchor = add_annotation_point(made, {24, 5, 0})};
  add_leader_classes(made);
  const int extended = add_associativity(made, "UGS::Annot::LineAssociativity", line, view);
  add_annotation(made, "UGS::Annot::LabelObject", {add_extension(made, leader, extended, true)});

  const opened_part part(made.build());
  const UG_LEADER_DATA found = leader_of(part);
  EXPECT_EQ(at(found.origin), (triple{10, 5, 0}));
  ASSERT_TRUE(found.extension_line);
  EXPECT_EQ(at(found.extension_line->start), (triple{20, 5, 0}));
  EXPECT_EQ(at(found.extension_line->end), (triple{25.5, 5, 0}));
}

/// The symbol hangs on a line of its own, and has an end besides that of the leader.
void expect_lines_of_datum(UG_ANNOTATION* datum) {
  // The stub and the line of the leader come first, then the line that carries the symbol.
  const UG_LINE_GEOMETRY* geometry = datum->GetLineGeometry();
  ASSERT_TRUE(geometry && geometry->line_count == 3);
  EXPECT_EQ(at(geometry->lines[2].points), (triple{10, 0, 0}));
  EXPECT_EQ(at(geometry->lines[2].points + 3), (triple{20, 6, 0}));  // as much further as the arrowhead is long
  ASSERT_EQ(datum->GetTerminatorCount(), 2);
  UG_TERMINATOR* ends = nullptr;
  datum->GetTerminators(ends);
  EXPECT_EQ(ends[0].kind, UG_TERMINATOR_ARROW);
  EXPECT_EQ(at(ends[0].position), (triple{1, 9, 0}));
  EXPECT_EQ(ends[0].length, 3);
  EXPECT_EQ(ends[1].kind, UG_TERMINATOR_DATUM);
  EXPECT_EQ(at(ends[1].position), (triple{20, 3, 0}));
  EXPECT_NEAR(ends[1].direction, std::numbers::pi + std::atan(3. / 10), 1e-12);  // along that line
  // The last factor is the tangent of 30 degrees, half the angle of the arrowhead. The length is
  // the 3 of the leader's arrowhead and not the 4 stored with the datum.
  EXPECT_NEAR(ends[1].width, 2 * 3 * 0.57735026918962573, 1e-12);
  KELMUG::DeleteMemory(ends);
}

// A leader with an ordinary line that also links to a datum component. The datum has its own line
// and its own attached point, and the data of the leader has to keep the two apart.
TEST(leaders, carry_datums) {
  const struct {
    int version;
    const char* class_name = "UGS::Annot::LabelObject";
  } cases[] = {{31}, {32}, {34}, {34, "UGS::PMI::Datum"}};
  for (const auto& each : cases) {
    const int version = each.version;
    part_builder made({.version = version});
    const leader_values leader = {.matrix = made.main().add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0})),
                                  .anchor = add_annotation_point(made, {10, 0, 0}),
                                  .vertex = add_annotation_point(made, {5, 5, 0}),
                                  .end = add_annotation_point(made, {1, 9, 0})};
    const int attached = add_annotation_point(made, {20, 3, 0});
    add_leader_classes(made);
    made.main().set_class("UGS::Leader::BaseLeaderComponent", "UGS::OM::TaggedObject");
    // Both components end with the same fields, whatever stands before.
    const auto end_component = [](record_builder& out) {
      out.i32(77777);
      out.u16(1, 1, 1);
    };
    const int line =
        add_object(made, "UGS::Leader::PlainComponent", "UGS::Leader::BaseLeaderComponent", [&](record_builder& out) {
          write_line(out, leader);
          end_component(out);
        });
    const int datum =
        add_object(made, "UGS::Leader::DatumComponent", "UGS::Leader::BaseLeaderComponent", [&](record_builder& out) {
          // The same order of fields as in write_line, but with a single segment and no stub.
          out.u8(1);
          out.i32(1);
          // The attached point takes the second link, as the end of an arrowhead does.
          write_segment(out, "UGS::Annot::Leader::DatumArrow", {}, attached);
          out.f64(0.5);
          out.u8(1);
          out.f64(4, 60, 0.5, 0.5);
          out.u8(0);
          out.no_class();
          end_component(out);
          out.u8(0);
        });
    const int plain = add_object(made, "UGS::Leader::DatumOnPlain", "UGS::Leader::PlainBase", [&](record_builder& out) {
      write_leader(out, leader);
      if (version >= 32) {
        out.f64(0.1, 0.1, 0.1);
        out.link(-1);
        out.link(-1);
        out.link(line);
      } else {
        write_line(out, leader);
      }
      out.u8(0);
      // Only version 31 has this byte. Without it, the link to the datum would be read from the
      // wrong place.
      if (version == 31) out.u8(7);
      out.link(datum);
    });
    add_annotation(made, each.class_name, {plain});

    const opened_part part(made.build());
    // One side is made a std::string so that the characters are compared and not two addresses.
    if (each.class_name == std::string("UGS::PMI::Datum")) expect_lines_of_datum(annotations_of(part).at(0));
    const UG_LEADER_DATA found = leader_of(part);
    EXPECT_EQ(found.kind, UG_LEADER_DATUM_ON_PLAIN) << version;
    EXPECT_EQ(at(found.end), (triple{1, 9, 0})) << version;
    EXPECT_EQ(at(found.origin), (triple{21, 3, 0})) << version;
    ASSERT_TRUE(found.datum_anchor) << version;
    EXPECT_EQ(at(found.datum_anchor->anchor), (triple{10, 0, 0}));
    EXPECT_EQ(at(found.datum_anchor->attach_point), (triple{20, 3, 0}));
    EXPECT_EQ(found.datum_anchor->terminator, UG_TERMINATOR_FILLED_DATUM);
  }
}

}  // namespace
}  // namespace kelmug::test
