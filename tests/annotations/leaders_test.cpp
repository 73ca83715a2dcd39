// Leaders in the layouts of all releases: those that kept the whole line in the leader itself, and later ones that go on
// from other geometry or carry a datum.
#include <gtest/gtest.h>

#include <vector>

#include "annotations/annotation_records.h"

namespace kelmug::test {
namespace {

struct leader_values {
  object_link matrix = {}, anchor = {}, vertex = {}, end = {};
  bool is_filled = true;
  bool has_stub_record = true;
  int stub_mark = 1;
  int leader_mark = 0;
  int later_form = 0;  // of the arrowhead; 0: none is told
};

void write_segment(record_builder& out, std::string_view class_name, object_link vertex, object_link end) {
  out.class_index(class_name);
  if (out.version() >= 28) out.optional_values();
  out.u16(2);
  out.u8(7, 7);
  out.u16(0);
  out.link(vertex);
  out.link(end);
  if (out.version() == 26 || out.version() == 27) out.u16(7777);
  out.i32(77777);
  out.link(-1);
  out.u16(7777);
}

/// A point between, then an arrowhead at the end, and the stub beside the text.
void write_line(record_builder& out, const leader_values& leader) {
  out.u8(1);
  out.i32(2);
  write_segment(out, "UGS::LEADER_segment", leader.vertex, {});
  write_segment(out, "UGS::LEADER_arrowhead", {}, leader.end);
  out.f64(0.5);
  out.u8(leader.is_filled);
  out.f64(3, 60);
  out.u8(0);
  if (out.version() >= 25) out.u8(0, 0);
  if (!leader.has_stub_record) return out.no_class();
  out.class_index("UGS::LEADER_stub");
  if (out.version() >= 28) out.optional_values();
  out.f64(2, 0.25, 0.1, 0.5);
  if (out.version() >= 29) out.f64(0.1);
  out.u16(1);
  if (out.version() >= 29) out.u16(0);
  if (out.version() < 29 || out.version() >= 32) out.u8(leader.stub_mark);
}

/// What all leaders have; before NX 7.5 that is everything.
void write_leader(record_builder& out, const leader_values& leader, int subtype = 0) {
  object_head head = {.subtype = subtype, .areas = {one_link_area(1, leader.matrix)}};
  if (leader.later_form > 0) {
    head.values.push_back({"UGS::OM::OptByteValue", "UGS::LEADER", "m_form",
                           [form = leader.later_form](record_builder& value) { value.u8(form); }});
  }
  out.common_header(head);
  out.object_header(7001, head);
  out.display_block(head);
  if (out.version() < 28) write_line(out, leader);
  out.link(leader.anchor);
  out.u16(1, 2, 3);
  if (out.version() < 28) return out.u8(leader.leader_mark);
  out.u16(7777);
  out.u8(0, 0);
}

/// The classes of leaders and of their pieces.
void add_leader_classes(part_builder& part) {
  const int version = part.values().version;
  const int layout = version >= 32 ? 19 : version >= 29 ? 18 : version == 28 ? 17 : 10;
  const std::string_view element = version >= 28 ? "UGS::Leader::ElementBase" : "UGS::OM::SubObject";
  if (version >= 28) set_class_above(part, element, "UGS::OM::SubObject");
  set_class_above(part, "UGS::LEADER_segment", element, layout);
  set_class_above(part, "UGS::LEADER_terminated", "UGS::LEADER_segment", layout);
  set_class_above(part, "UGS::LEADER_arrowhead", "UGS::LEADER_terminated", layout);
  set_class_above(part, "UGS::LEADER_stub", element, layout);
  set_class_above(part, "UGS::LEADER", "UGS::RM_displayable_entity", layout);
  if (version < 28) return;
  set_class_above(part, "UGS::Annot::Leader::DatumArrow", "UGS::LEADER_terminated");
  set_class_above(part, "UGS::Leader::BaseExtension", "UGS::LEADER");
  set_class_above(part, "UGS::Leader::BaseLeaderOnExtension", "UGS::Leader::BaseExtension");
  const bool is_extension = version >= 32;  // then every leader can be one
  set_class_above(part, "UGS::Leader::PlainBase", is_extension ? "UGS::Leader::BaseLeaderOnExtension" : "UGS::LEADER",
                  is_extension ? 4 : 3);
  set_class_above(part, "UGS::Annot::BaseAssociativity", "UGS::OM::TaggedObject");
}

/// Something that an annotation or a leader is attached to.
int add_associativity(part_builder& part, std::string_view class_name, object_link to) {
  const bool has_values = part.values().version >= 28;
  return add_object(part, class_name, has_values ? "UGS::Annot::BaseAssociativity" : "UGS::OM::TaggedObject",
                    [=](record_builder& out) {
                      if (has_values) out.optional_values();
                      out.link(to);
                    });
}

/// An annotation with this leader. How they know each other depends on the release.
void add_annotation(part_builder& part, std::string_view class_name, object_link leader) {
  const int reference = add_object(part, "UGS::ANNOT_leader_ref", "UGS::OM::TaggedObject", [=](record_builder& out) {
    out.link(leader);
    out.link(-1);
  });
  annotation_values values = {.leader_references = {reference}};
  if (part.values().version >= 26) {
    const int member = add_associativity(part, "UGS::Annot::LeaderAssociativity", reference);
    values.association = add_object(part, "UGS::Annot::Association", "UGS::OM::TaggedObject",
                                    [=](record_builder& out) { out.list_links({member}); });
  }
  add_annotation_classes(part);
  add_object(part, class_name, "UGS::Annot::AnnotationObject", annotation_record(values));
}

/// The only leader of the only annotation.
UG_LEADER_DATA leader_of(const opened_part& part) {
  UG_LEADER_DATA leader = {};
  std::int32_t count = 0;
  UG_LEADER_DATA* leaders = nullptr;
  EXPECT_EQ(annotations_of(part).at(0)->GetLeaders(count, leaders), KELMUG_OK);
  EXPECT_EQ(count, 1);
  if (count == 1) leader = leaders[0];
  KELMUG::DeleteMemory(leaders);
  return leader;
}

triple at(const double* point) { return {point[0], point[1], point[2]}; }

TEST(leaders, are_read_in_the_layouts_of_older_releases) {
  const struct {
    leader_values leader;
    int kind;
    int arrow = UG_TERMINATOR_ARROW, filled_arrow = UG_TERMINATOR_FILLED_ARROW;
  } cases[] = {{{}, UG_LEADER_WITH_STUB},
               {{.later_form = 1}, UG_LEADER_WITH_STUB, 14, 16},
               {{.later_form = 2}, UG_LEADER_WITH_STUB, 15, 17},
               {{.is_filled = false, .stub_mark = 0}, UG_LEADER_PLAIN},
               {{.has_stub_record = false}, UG_LEADER_WITHOUT_STUB},
               {{.leader_mark = 1}, UG_LEADER_WITH_MARKED_STUB}};
  for (const int version : {24, 25, 26, 27, 28}) {
    for (const auto& each : cases) {
      part_builder made({.version = version, .format = {.packed = version % 2 == 0}});
      leader_values leader = each.leader;
      leader.matrix = made.main().add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0}));
      leader.anchor = add_annotation_point(made, {10, 0, 0});
      leader.vertex = add_annotation_point(made, {5, 5, 0});
      leader.end = add_annotation_point(made, {1, 9, 0});
      add_leader_classes(made);
      const record fields = [&](record_builder& out) {
        write_leader(out, leader);
        if (version < 28) return;
        write_line(out, leader);
        out.u8(leader.leader_mark);
      };
      const int line = version < 28 ? made.main().add("UGS::LEADER", fields)
                                    : add_object(made, "UGS::Leader::Plain", "UGS::Leader::PlainBase", fields);
      add_annotation(made, "UGS::ANN_USRSYM", line);

      const opened_part part(made.build());
      const std::vector<UG_ANNOTATION*> annotations = annotations_of(part);
      ASSERT_EQ(annotations.size(), 1) << version;
      std::int32_t count = 0;
      UG_SYMBOL_PLACEMENT* placements = nullptr;
      ASSERT_EQ(annotations[0]->GetSymbolPlacements(count, placements), KELMUG_OK);
      ASSERT_EQ(count, 1) << version;
      const UG_SYMBOL_PLACEMENT placement = placements[0];
      KELMUG::DeleteMemory(placements);
      const bool has_stub = each.leader.has_stub_record;
      EXPECT_EQ(placement.kind, each.kind) << version;
      ASSERT_EQ(placement.point_count, 1) << version;
      EXPECT_EQ(at(placement.points), (triple{5, 5, 0}));
      EXPECT_EQ(at(placement.attach_point), (triple{1, 9, 0}));
      EXPECT_EQ(placement.stub_side, has_stub ? 1 : 2);
      EXPECT_EQ(placement.stub_length, has_stub ? 2 : 0);
      EXPECT_EQ(at(placement.origin), (has_stub ? triple{9.5, 0, 0} : triple{10, 0, 0})) << version;
      EXPECT_EQ(at(placement.stub_end), (has_stub ? triple{7.5, 0, 0} : triple{10, 0, 0})) << version;
      EXPECT_EQ(placement.terminator_class, 2);
      EXPECT_EQ(placement.arrow_length, 3);
      EXPECT_EQ(placement.arrow_angle, 60);
      EXPECT_EQ(placement.terminator_font_code, 2) << version;
      ASSERT_EQ(placement.terminator_count, 1);
      EXPECT_EQ(placement.terminator->kind, each.arrow);
      EXPECT_EQ(placement.terminator->is_filled, each.leader.is_filled);
      const int arrow = version == 24 ? 2 : UG_TERMINATOR_ARROW;
      EXPECT_EQ(leader_of(part).terminator, each.leader.is_filled ? each.filled_arrow : arrow) << version;
    }
  }
}

TEST(leaders, go_on_from_the_end_of_a_line) {
  const struct {
    int version;
    bool is_datum;
  } cases[] = {{28, false}, {31, false}, {31, true}, {34, false}, {34, true}};
  for (const auto& [version, is_datum] : cases) {
    part_builder made({.version = version});
    const int line = made.main().add("UGS::WireFrame::Line", line_record({0, 0, 0}, {10, 0, 0}));
    const leader_values leader = {.matrix = made.main().add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0})),
                                  .anchor = add_annotation_point(made, {14, 0, 0})};
    add_leader_classes(made);
    const int extended = add_associativity(made, "UGS::Annot::LineAssociativity", line);
    const int sizes = add_object(made, "UGS::Leader::ExtensionData", "UGS::OM::TaggedObject", [](record_builder& out) {
      out.f64(1.5);
      out.u8(0, 0);
    });
    const int subtype = is_datum ? 5 : 3;
    const int extension = add_object(made, is_datum ? "UGS::Leader::DatumOnExtension" : "UGS::Leader::Extension",
                                     "UGS::Leader::BaseLeaderOnExtension", [&](record_builder& out) {
                                       write_leader(out, leader, subtype);
                                       out.f64(0.1, 0.1, 0.1);
                                       out.link(extended);
                                       out.link(sizes);
                                       if (subtype == 5) out.link(-1);
                                     });
    add_annotation(made, "UGS::Annot::LabelObject", extension);

    const opened_part part(made.build());
    const UG_LEADER_DATA found = leader_of(part);
    EXPECT_EQ(found.kind, is_datum ? UG_LEADER_DATUM_ON_EXTENSION : UG_LEADER_EXTENSION) << version;
    EXPECT_EQ(at(found.origin), (is_datum ? triple{0, 0, 0} : triple{14, 0, 0})) << version;
    EXPECT_EQ(at(found.end), (is_datum ? triple{14, 0, 0} : triple{0, 0, 0})) << version;
    EXPECT_EQ(found.terminator, UG_TERMINATOR_ARROW);
    // Only an end beyond the line needs one that leads there.
    ASSERT_EQ(found.extension_line != nullptr, is_datum) << version;
    if (!is_datum) continue;
    EXPECT_EQ(at(found.extension_line->start), (triple{10, 0, 0}));
    EXPECT_EQ(at(found.extension_line->end), (triple{15.5, 0, 0}));
  }
}

TEST(leaders, carry_datums) {
  for (const int version : {31, 32, 34}) {
    part_builder made({.version = version});
    const leader_values leader = {.matrix = made.main().add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0})),
                                  .anchor = add_annotation_point(made, {10, 0, 0}),
                                  .vertex = add_annotation_point(made, {5, 5, 0}),
                                  .end = add_annotation_point(made, {1, 9, 0})};
    const int attached = add_annotation_point(made, {20, 3, 0});
    add_leader_classes(made);
    set_class_above(made, "UGS::Leader::BaseLeaderComponent", "UGS::OM::TaggedObject");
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
          out.u8(1);
          out.i32(1);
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
      if (version == 31) out.u8(7);
      out.link(datum);
    });
    add_annotation(made, "UGS::Annot::LabelObject", plain);

    const opened_part part(made.build());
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
