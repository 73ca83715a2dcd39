// What views on sheets show of bodies, and how they draw it.
#include <gtest/gtest.h>

#include <map>
#include <span>
#include <string>
#include <vector>

#include "drafting/sheet_records.h"
#include "geometry/body_records.h"

namespace kelmug::test {
namespace {

/// A body in a view, in layout `layout` of its classes.
int add_drafting_body(part_builder& part, int layout, const std::string& name, object_link view, const record& own,
                      object_link unfolding = {}) {
  part.main().set_class("UGS::Drawing::DraftingBody", "UGS::RM_displayable_entity", layout);
  const std::string class_name = "UGS::Drawing::" + name;
  return add_object(
      part, class_name, "UGS::Drawing::DraftingBody",
      [&](record_builder& out) {
        out.common_header();
        out.object_header(6201);
        out.display_block();
        // Sixteen numbers, row by row: the rotation (0 1 0), (-1 0 0), (0 0 1) with the place 10,
        // 20, 30 at the ends of the rows. The transforms expected further down are worked out from
        // these.
        out.f64(0, 1, 0, 10, -1, 0, 0, 20, 0, 0, 1, 30, 0, 0, 0, 1);
        out.link(-1);
        out.link(view);
        out.link(unfolding);
        out.u8(7, 7);
        // Layout 13 has two more bytes here, later ones have one and earlier ones none.
        if (layout >= 13) out.u8(7);
        if (layout == 13) out.u8(7);
        // The fields of the derived class stand behind those of DraftingBody, so own has to run
        // last.
        own(out);
      },
      layout);
}

// What a test says of one curve. Both lists hold values made with piece(). Empty pieces are still
// written, as a list that is not there, while empty changes leave their value out of the head
// altogether.
struct made_curve {
  std::string name;  // of its class
  object_link body = {};
  object_link model = {};
  std::vector<int> pieces = {};   // place, and how it is drawn from there on
  std::vector<int> changes = {};  // by users
  int thread_code = 0;
  int status = 3;
};

// Packs a place into the low 16 bits and a code into the high ones. The mask keeps the sign bits
// of a negative place out of the code: piece(-16768, 1) is 0x1BE80. The expected texts show how
// places are read: -768 and -800 as 0.0, -16768 and -16800 as 0.25, 0 as 0.5, 16000 as 0.75 and
// 32000 as 1.0.
int piece(int place, int code) { return (place & 0xFFFF) | code << 16; }

int add_drafting_curve(part_builder& part, const made_curve& curve) {
  // The layout is looked up in the class, so a test has to set the version of DraftingVDCurve
  // before it adds a curve.
  const int layout = part.main().class_named("UGS::Drawing::DraftingVDCurve").version;
  object_head head = {.status = curve.status};
  // Writes an optional list: a byte that tells whether it is there, then the length and the
  // values. Without values it ends after the byte.
  const auto write = [](record_builder& out, const std::vector<int>& values) {
    out.u8(!values.empty());
    if (values.empty()) return;
    out.i32(values.size());
    for (const int value : values) out.i32(value);
  };
  if (!curve.changes.empty()) {
    // What users changed is no field of the record but a named value in the head, in the same form
    // as the pieces.
    head.values = {{"UGS::OM::OptIntValues", "UGS::Drawing::DraftingVDCurve", "m_userEdits",
                    [&](record_builder& out) { write(out, curve.changes); }}};
  }
  const bool is_thread = curve.name == "ThreadSilhouette";
  // Thread silhouettes are a class below silhouettes, so the class between has to be known before
  // it is named as their parent.
  part.main().set_class("UGS::Drawing::DraftingSilhouetteVDCurve", "UGS::Drawing::DraftingVDCurve");
  const std::string above = is_thread ? "UGS::Drawing::DraftingSilhouetteVDCurve" : "UGS::Drawing::DraftingVDCurve";
  return add_object(part, "UGS::Drawing::Drafting" + curve.name + "VDCurve", above, [&](record_builder& out) {
    out.common_header(head);
    out.object_header(6202, head);
    write(out, curve.pieces);
    if (layout == 2) out.no_list(), out.link(-1);
    out.link(curve.model);
    out.link(curve.body);
    if (layout >= 5) out.u8(7);
    if (!is_thread) return;
    out.i32(77777, 77777, 77777, 77777);
    out.f64(0.1);
    out.i32(77777);
    out.u16(7);
    out.u8(7, curve.thread_code);
  });
}

std::string text_of(double number) {
  std::string text = std::to_string(number);
  // std::to_string gives six decimals: 0.250000 is cut to "0.25", while 1.000000 is cut to "1."
  // and gets one zero back.
  text.erase(text.find_last_not_of('0') + 1);
  return text.ends_with('.') ? text + "0" : text;
}

/// "START-END kind KIND color COLOR font FONT width WIDTH", with "user" in front of what a user changed.
std::vector<std::string> describe(std::uint32_t count, UG_VIEW_EDIT* edits) {
  std::vector<std::string> all;
  for (const UG_VIEW_EDIT& edit : std::span(edits, count)) {
    all.push_back((edit.source == 1 ? "user " : "") + text_of(edit.start) + "-" + text_of(edit.end) + " kind " +
                  std::to_string(edit.kind) + " color " + (edit.color ? edit.color->GetName() : "none") + " font " +
                  std::to_string(edit.font) + " width " + std::to_string(edit.width));
  }
  // What GetEdits hands out is released here, so the caller must not use edits after describe.
  KELMUG::DeleteMemory(edits);
  return all;
}

void add_colors(part_builder& part) {
  std::vector<color> colors;
  // Colours are named after their index, so "color 3" in an expected text is the colour that a
  // view stores as 3.
  for (int i = 0; i < 12; ++i) colors.push_back({std::to_string(i), {}});
  part.main().add("UGS::COLOR_table", color_table_record(colors));
}

/// All that views on sheets draw of bodies, by object index.
std::map<int, UG_ENTITY*> curves_in_views(const opened_part& part) {
  // The key is the number that the builder gave the object, one less than the persistent id.
  std::map<int, UG_ENTITY*> curves;
  for (UG_ENTITY* object : *part.entities(UG_TYPE_DRAFTING_VIEW)) {
    UG_DRAFTING_VIEW* view = UG_DRAFTING_VIEW::cast(object);
    for (std::uint32_t i = 0; i < view->GetNumMembers(); ++i) {
      UG_ENTITY* member = nullptr;
      view->GetMember(static_cast<std::int32_t>(i), member);
      UG_DRAFTING_BODY* body = UG_DRAFTING_BODY::cast(member);
      if (!body) continue;
      for (UG_ENTITY* curve : *body->GetCurves()) curves[static_cast<int>(curve->GetPersistentId()) - 1] = curve;
    }
  }
  return curves;
}

// The same ten curves go through four layouts with one list of expected texts, as layouts change
// where fields lie and not what they say. Colours come from the view: the line has color 9, which
// no expected text has.
TEST(drafting_curves, are_drawn_in_pieces) {
  for (const int layout : {1, 2, 4, 5}) {
    SCOPED_TRACE(layout);
    part_builder made({.version = 31});
    made.main().set_class("UGS::Drawing::DraftingVDCurve", "UGS::RM_entity", layout);
    add_colors(made);
    const int line = made.main().add("UGS::WireFrame::Line", line_record({0, 0, 0}, {1, 0, 0}, {.color = 9}));
    // The colours differ so that an expected one points to one field: 3 is color, 4 hidden_color,
    // 5 section_color, 6 hidden_section_color and 7 thread_color.
    const drawn_view looks = {.rendering_style = 0, .color = 3, .font = 2, .width = 7, .hidden_color = 4};
    const int plain = add_sheet_view(made, looks);
    drawn_view shaded = looks;
    shaded.rendering_style = 1;
    shaded.section_color = 5;
    shaded.hidden_section_color = 6;
    shaded.thread_color = 7;
    const int colored = add_sheet_view(made, shaded);
    add_sheet(made, {.views = {plain, colored}});
    const auto no_fields = [](record_builder&) {};
    // The two bodies are added right before the curves, so the first curve has the number
    // other_body + 1.
    const int body = add_drafting_body(made, 11, "InterferenceCurveBody", plain, no_fields);
    const int other_body = add_drafting_body(made, 11, "InterferenceCurveBody", colored, no_fields);

    const std::vector<int> three = {piece(-768, 0), piece(-16768, 1), piece(32000, 2)};
    // The last change gives no text of its own; its place ends the one before it, at 0.75.
    const std::vector<int> changes = {piece(-768, 0x0395), piece(0, 0x00B5), piece(16000, 0)};
    add_drafting_curve(made, {"Edge", body, line, three});
    add_drafting_curve(made, {"Edge", other_body, line, {piece(-800, 0), piece(-16800, 1), piece(0, 40)}});
    add_drafting_curve(made, {"Edge", body, line, {piece(-768, 0)}, changes});
    add_drafting_curve(made, {"Edge", body, -1, {piece(-768, 0)}});
    add_drafting_curve(made, {"Edge", body, line, {}, {changes[0]}});
    // A lone change has no other to end it and gives no edit, here as in the curve above. Yet the
    // piece of this curve ends at 0.5, the place of the change, and not at 1.0.
    add_drafting_curve(made, {"Edge", body, line, {piece(-768, 0)}, {changes[1]}});
    add_drafting_curve(made, {"Edge", body, line, {}, {changes[1], changes[2]}});
    add_drafting_curve(made, {"ThreadSilhouette", other_body, line, {piece(-768, 0), piece(0, 35)}, {}, 1});
    add_drafting_curve(made, {"InternalSectionEdge", body, line});                    // not for hosts
    add_drafting_curve(made, {.name = "Wireframe", .body = body, .status = 0x2002});  // deleted
    // One list per curve in the order of adding, without the last two. In the plain view codes 1
    // and 2 both give kind 1 in the hidden colour; in the shaded one code 1 gives kind 3 with
    // color 6. In the third curve the piece still runs to 1.0, and the changes stand behind it.
    const std::vector<std::vector<std::string>> expected = {
        {"0.0-0.25 kind 0 color 3 font 1 width 2", "0.25-1.0 kind 1 color 4 font -1 width 1",
         "1.0-1.0 kind 1 color 4 font -1 width 1"},
        {"0.0-0.25 kind 2 color 5 font 1 width 2", "0.25-0.5 kind 3 color 6 font -1 width 1",
         "0.5-1.0 kind 0 color 3 font 0 width 0"},
        {"0.0-1.0 kind 0 color 3 font 1 width 2", "user 0.0-0.5 kind 0 color 3 font 100 width 0",
         "user 0.5-0.75 kind 0 color none font 7 width 0"},
        {"0.0-1.0 kind 0 color none font 0 width 0"},
        {},
        {"0.0-0.5 kind 0 color 3 font 1 width 2"},
        {"user 0.5-0.75 kind 0 color none font 7 width 0"},
        {"0.0-0.5 kind 4 color 7 font 0 width 0", "0.5-1.0 kind 2 color 5 font -1 width 1"},
    };

    const opened_part part(made.build());
    const std::map<int, UG_ENTITY*> curves = curves_in_views(part);
    ASSERT_EQ(curves.size(), expected.size());
    // Raised before each use, so the first one looked up is other_body + 1.
    int link = other_body;
    for (std::size_t i = 0; i < expected.size(); ++i) {
      UG_ENTITY* object = curves.at(++link);
      UG_DRAFTING_CURVE* curve = UG_DRAFTING_CURVE::cast(object);
      std::uint32_t count = 77;
      UG_VIEW_EDIT* edits = nullptr;
      EXPECT_EQ(curve->GetEdits(count, edits), KELMUG_OK);
      EXPECT_EQ(describe(count, edits), expected[i]) << i;
      // Only the fourth curve was added without a model; its text has no colour, font or width
      // either.
      EXPECT_EQ(curve->GetModelObject() == nullptr, i == 3);
    }
  }
}

/// Bodies and their curves come by kind, in whatever order the file has their classes.
TEST(drafting_bodies, name_what_they_show) {
  // Fields change with layouts 8, 13, 14 and 15, so the list has a layout on both sides of each of
  // these steps.
  for (const int layout : {7, 8, 13, 14, 16}) {
    SCOPED_TRACE(layout);
    part_builder made({.version = 34});
    const int solid = made.main().add("UGS::Solid::Body", body_record({}));
    const int view = add_sheet_view(made, {});
    add_sheet(made, {.views = {view}});
    const int component = 301;
    const object_link reference = made.main().refer_to(component);
    // The bodies may be added in any order, as the members are expected with rising kinds 0, 1, 2.
    add_drafting_body(made, layout, "InterferenceCurveBody", view, [](record_builder&) {});
    add_drafting_body(made, layout, "WireframeBody", view, [&](record_builder& out) {
      if (layout >= 15) out.no_list();
      out.link(reference);
    });
    const int body_of_model = add_drafting_body(made, layout, "ModelBody", view, [&](record_builder& out) {
      out.f64(0.1, 0.1, 0.1, 0.1);
      out.link(solid);
      // Leads to a solid where a faceted model belongs, so GetFacetedModel has to answer KELMUG_OK
      // and give null.
      if (layout >= 8) out.link(solid);  // no faceted model
    });
    made.main().set_class("UGS::Drawing::DraftingVDCurve", "UGS::RM_entity", 4);
    // Added in another order than the one expected below, which is edge, silhouette, section edge.
    for (const char* name : {"Silhouette", "SectionEdge", "Edge"}) add_drafting_curve(made, {name, body_of_model});

    const opened_part part(made.build());
    UG_DRAFTING_VIEW* found = UG_DRAFTING_VIEW::cast(part.entities(UG_TYPE_DRAFTING_VIEW)->GetItem(0));
    ASSERT_EQ(found->GetNumMembers(), 3U);
    for (std::int32_t i = 0; i < 3; ++i) {
      SCOPED_TRACE(i);
      UG_ENTITY* member = nullptr;
      found->GetMember(i, member);
      UG_DRAFTING_BODY* body = UG_DRAFTING_BODY::cast(member);
      ASSERT_TRUE(body);
      const std::uint32_t kind = body->GetBodyType();
      EXPECT_EQ(kind, static_cast<std::uint32_t>(i));
      std::vector<std::uint32_t> curves;
      for (UG_ENTITY* curve : *body->GetCurves()) curves.push_back(UG_DRAFTING_CURVE::cast(curve)->GetCurveKind());
      const std::vector<std::uint32_t> all = {UG_DRAFTING_EDGE, UG_DRAFTING_SILHOUETTE, UG_DRAFTING_SECTION_EDGE};
      EXPECT_EQ(curves, kind == UG_DRAFTING_BODY_OF_MODEL ? all : std::vector<std::uint32_t>{});
      UG_ENTITY *model = nullptr, *facets = nullptr, *shown = nullptr;
      // The model body and the faceted model belong to one kind of body and the component to
      // another. Asking a body of the wrong kind gives KELMUG_TYPE_NOT_APPLICABLE.
      const auto status = [&](bool is_for_kind) { return is_for_kind ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE; };
      EXPECT_EQ(body->GetModelBody(model), status(kind == UG_DRAFTING_BODY_OF_MODEL));
      EXPECT_EQ(body->GetFacetedModel(facets), status(kind == UG_DRAFTING_BODY_OF_MODEL));
      EXPECT_EQ(body->GetComponent(shown), status(kind == UG_DRAFTING_BODY_OF_CURVES));
      EXPECT_EQ(UG_BODY::cast(model) != nullptr, kind == UG_DRAFTING_BODY_OF_MODEL);
      EXPECT_FALSE(facets);
      UG_MATRIX4X4* transform = nullptr;
      EXPECT_EQ(body->GetTransform(transform), KELMUG_OK);
      ASSERT_TRUE(transform);
      // The end of the first row and the start of the second: a matrix given column by column
      // would have 0 and 1 here.
      EXPECT_EQ(transform->GetValues()[3], 10);
      EXPECT_EQ(transform->GetValues()[4], -1);
    }
  }
}

// The matrix of the body is applied first and the unfolding after it. The place 10, 20, 30 is
// turned to 20, -10, 30 and moved by 100, 200, 300 to 120, 190, 330. Two quarter turns make the
// half turn with -1, -1, 1 on the diagonal.
TEST(drafting_bodies, lie_where_an_unfolded_section_has_them) {
  part_builder made({.version = 34});
  const int unfolding = made.main().add("UGS::XFORM", [](record_builder& out) {
    geometry_head(out, 57, {});
    out.f64(100, 200, 300, 0, 1, 0, -1, 0, 0, 1);
    out.no_class();
  });
  const int view = add_sheet_view(made, {});
  add_sheet(made, {.views = {view}});
  add_drafting_body(
      made, 11, "InterferenceCurveBody", view, [](record_builder&) {}, unfolding);
  const opened_part part(made.build());
  UG_ENTITY* member = nullptr;
  UG_DRAFTING_VIEW::cast(part.entities(UG_TYPE_DRAFTING_VIEW)->GetItem(0))->GetMember(0, member);
  UG_MATRIX4X4* transform = nullptr;
  ASSERT_EQ(UG_DRAFTING_BODY::cast(member)->GetTransform(transform), KELMUG_OK);
  EXPECT_EQ(std::vector(transform->GetValues(), transform->GetValues() + 16),
            (std::vector<double>{-1, 0, 0, 120, 0, -1, 0, 190, 0, 0, 1, 330, 0, 0, 0, 1}));
}

// The numbers are pairs, one for each point in the plane of the view, so six of them make three
// points.
int add_facet_line(part_builder& part, const std::vector<double>& numbers) {
  part.main().set_class("UGS::ANN_LINE", "UGS::ANN_SUBENT");
  const object_head head = {.subtype = 1, .areas = {double_area(1, numbers)}};
  return add_object(part, "UGS::ANN_LINE_facet_line", "UGS::ANN_LINE", [&](record_builder& out) {
    out.common_header(head);
    out.object_header(42, head);
    out.u16(7, 2);
    out.u8(3);
  });
}

// The matrix has the axes (0, 1, 0) and (0, 0, 1), so the normal of the plane is (1, 0, 0). The
// point 7, 8, 9 gives only its distance 7 along that normal: the pair 1, 2 becomes 7, 1, 2, with
// neither 8 nor 9 added.
TEST(faceted_representations, are_lines_in_the_plane_of_their_view) {
  part_builder made({.version = 28});
  const int matrix = made.main().add("UGS::MATRIX", matrix_record({0, 1, 0}, {0, 0, 1}));
  const int solid = made.main().add("UGS::Solid::Body", body_record({}));
  const int point = add_annotation_point(made, {7, 8, 9});
  const int lines[] = {add_facet_line(made, {1, 2, 3, 4, 5, 6}), add_facet_line(made, {10, 20, 30, 40})};
  const auto add_shown = [&](object_link its_matrix, object_link its_point) {
    std::vector<nested_fields> records = {{"UGS::ANASOC", [=](record_builder& out) {
                                             out.link(solid);
                                             out.i32(1, 2, 3, 4);
                                           }}};
    // The solid between the two lines is no facet line and must be passed over, so two polylines
    // remain.
    for (const object_link line : {lines[0], solid, lines[1]}) {
      // line is copied into the function, which runs after the loop has ended; a reference would
      // be left without its object.
      records.push_back({"UGS::LINEBK", [=](record_builder& out) {
                           out.link(line);
                           out.i32(1, 2);
                         }});
    }
    const object_head head = {.areas = {nested_list_area(1, records), one_link_area(2, its_matrix)}};
    return add_object(made, "UGS::Drawing::MemberView::FacetedRep", "UGS::ANNOT_annotation",
                      [&](record_builder& out) { write_annotation(out, 6203, {.head = head, .point = its_point}); });
  };
  const int shown = add_shown(matrix, point);
  // One has a point where the matrix belongs, the other a matrix where the point belongs. Both
  // still name their body but give no polylines.
  const int without_matrix = add_shown(point, point), without_point = add_shown(matrix, matrix);
  add_sheet_view(made, {.areas = {link_area(0x28016381, {shown, without_matrix, without_point})}});
  add_sheet(made, {});

  const opened_part part(made.build());
  UG_DRAFTING_VIEW* view = UG_DRAFTING_VIEW::cast(part.entities(UG_TYPE_DRAFTING_VIEW)->GetItem(0));
  ASSERT_EQ(view->GetNumMembers(), 3U);
  for (std::int32_t i = 0; i < 3; ++i) {
    SCOPED_TRACE(i);
    UG_ENTITY* member = nullptr;
    view->GetMember(i, member);
    UG_DRAFTING_FACETED_REP* rep = UG_DRAFTING_FACETED_REP::cast(member);
    ASSERT_TRUE(rep);
    UG_ENTITY *body = nullptr, *facets = nullptr;
    EXPECT_EQ(rep->GetBody(body), KELMUG_OK);
    EXPECT_EQ(rep->GetFacetedModel(facets), KELMUG_OK);
    EXPECT_TRUE(UG_BODY::cast(body));
    EXPECT_FALSE(facets);
    std::uint32_t count = 77;
    UG_FACETED_REP_POLYLINE* polylines = nullptr;
    EXPECT_EQ(rep->GetPolylines(count, polylines), KELMUG_OK);
    ASSERT_EQ(count, i == 0 ? 2U : 0U);
    if (i != 0) continue;
    EXPECT_EQ(polylines[0].style, 10);
    EXPECT_EQ(polylines[0].subtype, -1);
    EXPECT_EQ(polylines[0].segment_count, 1) << "the third point begins no other one";
    // points is a bare pointer to three numbers per point, so size must not go beyond the
    // polyline: 9 for three points, 6 for two.
    const auto numbers = [&](int line, int size) {
      return std::vector<double>(polylines[line].points, polylines[line].points + size);
    };
    EXPECT_EQ(numbers(0, 9), (std::vector<double>{7, 1, 2, 7, 3, 4, 7, 5, 6}));
    EXPECT_EQ(numbers(1, 6), (std::vector<double>{7, 10, 20, 7, 30, 40}));
  }
}

}  // namespace
}  // namespace kelmug::test
