// Surface finishes that stand in records of their own, in all their layouts.
#include <gtest/gtest.h>

#include <numbers>
#include <string>
#include <vector>

#include "annotations/annotation_records.h"

namespace kelmug::test {
namespace {

// What differs from one finish to the next in the tests. Cases name just the fields they need, so
// a field left out is written as zero, and the order of the fields here is the order in which
// cases have to name them.
struct finish_values {
  int kind = 0;
  int code = 0;
  int variant = 0;
  double angle = 0;
  annotation_values annotation = {};
};

void write_piece_head(record_builder& out, std::string_view class_name) {
  out.class_index(class_name);
  out.i32(77777);
  // The layout asked for is that of the shared parent, since add_finish_classes gives the pieces
  // no layout of their own. The test of the layouts sets it to layout % 2 + 1, so a symbol of
  // layout 7 gets this field and one of 4, 6 or 8 does not.
  if (out.layout("UGS::Annot::SurfaceFinishGeometry") >= 2) out.u16(7777);
}

/// A line from (1, 0, 0) to (2, 0, 0), an arc around (3, 0, 0), and a text that the symbol draws.
void write_symbol(record_builder& out) {
  out.class_index("UGS::Annot::SurfaceFinishDisplayData");
  out.u8(1);
  // Has to agree with the two pieces written below. It is the number expected from
  // GetGeometryCount; the text at the end has a count of its own and is not a piece.
  out.i32(2);
  write_piece_head(out, "UGS::Annot::SurfaceFinishLine");
  out.f64(1, 0, 0, 2, 0, 0);
  write_piece_head(out, "UGS::Annot::SurfaceFinishArc");
  // Start angle, end angle, centre and radius, in the order in which the drawing test finds them
  // again.
  out.f64(0.5, 1.5, 3, 0, 0, 0.25);
  out.u8(1);
  out.i32(1);
  out.class_index("UGS::Annot::SurfaceFinishText");
  out.f64(0.1, 0.1, 0.1);
  out.text("drawn");
}

record finish_record(const finish_values& values) {
  // Copies the values into the lambda, because callers pass temporaries that would be gone if the
  // record were written later.
  return annotation_record(values.annotation, [=](record_builder& out) {
    const int layout = out.layout("UGS::Annot::BaseSurfaceFinishSymbol");
    // The layout decides which fields exist, and their order is fixed. Layout 3 has the link,
    // eight texts and the kind; 4 adds these numbers with the angle, the symbol and the code; 6
    // adds T9 and the variant; 7 adds T10 and 8 adds T11.
    if (layout >= 4) out.f64(0.1, 0.2, values.angle);
    out.link(-1);
    // A text carries its own place in the record, so an expected "7 T3" shows that the third
    // stored text came out at place 7.
    for (int i = 1; i <= 8; ++i) out.text("T" + std::to_string(i));
    if (layout >= 4) write_symbol(out);
    if (layout >= 6) out.text("T9");
    if (layout >= 7) out.text("T10");
    if (layout >= 8) out.text("T11");
    out.i32(values.kind);
    if (layout >= 4) out.i32(values.code);
    if (layout >= 6) out.i32(values.variant);
    out.u8(0xFE);
  });
}

void add_finish_classes(part_builder& part, int layout, int layout_of_pieces = 2) {
  add_annotation_classes(part);
  // finish_record asks for the layout under this same name, so the layout belongs to the base
  // class and not to the symbol classes that add_finish derives from it.
  part.main().set_class("UGS::Annot::BaseSurfaceFinishSymbol", "UGS::Annot::AnnotationObject", layout);
  part.main().set_class("UGS::Annot::SurfaceFinishGeometry", "UGS::OM::SubObject", layout_of_pieces);
  for (const char* piece : {"UGS::Annot::SurfaceFinishLine", "UGS::Annot::SurfaceFinishArc"}) {
    part.main().set_class(piece, "UGS::Annot::SurfaceFinishGeometry");
  }
}

void add_finish(part_builder& part, const finish_values& values, bool is_of_model = false) {
  // Drawing and model symbols share the parent and the record; the class name alone tells them
  // apart.
  add_object(part, is_of_model ? "UGS::PMI::SurfaceFinishSymbol" : "UGS::Annot::SurfaceFinishSymbol",
             "UGS::Annot::BaseSurfaceFinishSymbol", finish_record(values));
}

UG_ANNOTATION_SURFACE_FINISH* finish_of(UG_ANNOTATION* annotation) {
  UG_ANNOTATION_SURFACE_FINISH* finish = nullptr;
  // An ASSERT cannot stand in a function that returns a value. A failure is noted here and the
  // test goes on, so callers have to check the pointer before they rely on it.
  EXPECT_EQ(annotation->GetSurfaceFinish(finish), KELMUG_OK);
  return finish;
}

/// Place and text of each.
std::string texts_of(UG_ANNOTATION_SURFACE_FINISH* finish) {
  std::string all;
  std::uint32_t count = 0, place = 0;
  finish->GetTextCount(count);
  const char* text = nullptr;
  // Counts down while it walks, so that the count told beforehand is checked against the texts
  // found. Too few leave a rest, and too many wrap the unsigned count around; both fail the check
  // for 0.
  for (std::int32_t i = 0; finish->GetText(i, place, text) == KELMUG_OK; ++i, --count) {
    all += (i == 0 ? "" : ", ") + std::to_string(place) + " " + text;
  }
  EXPECT_EQ(count, 0u);
  // The call that ended the loop must have reset both results, even when there was no text at all
  // and place still had its initial 0.
  EXPECT_EQ(place, 0xFFFFFFFF);
  EXPECT_EQ(text, nullptr);
  return all;
}

TEST(surface_finishes, have_texts_at_the_places_of_their_kind) {
  const std::string international = "1 T1, 2 T2, 7 T3, 8 T8, 4 T5, 3 T4, 5 T6, 6 T7";
  // Kinds 1, 3 and 6 share one string, and kind 2 differs from it in that T4 and T7 swap places 3
  // and 6. The variant matters for kind 8, where 4 brings in T9 at place 10 and 3 does not; kind 5
  // with variant 4 stays without it. Kind 10 is told as it is stored but has no texts.
  const struct {
    int kind, variant;
    std::string texts;
  } cases[] = {
      {0, 0, "0 T1, 7 T3, 6 T4, 4 T5, 5 T6, 8 T7"},
      {1, 0, international},
      {2, 0, "1 T1, 2 T2, 7 T3, 8 T8, 4 T5, 6 T4, 5 T6, 3 T7"},
      {3, 0, international},
      {4, 0, "0 T1, 8 T3, 7 T4, 4 T5, 5 T6"},
      {5, 4, "0 T1, 8 T3, 7 T4, 4 T5, 5 T6"},
      {6, 0, international},
      {7, 0, "0 T1, 8 T3, 7 T4, 4 T5, 9 T7"},
      {8, 3, "0 T1, 8 T3, 7 T4, 4 T5"},
      {8, 4, "0 T1, 8 T3, 7 T4, 4 T5, 10 T9"},
      {9, 0, "0 T1, 8 T3, 7 T5, 4 T6, 5 T10"},
      {10, 0, ""},
  };
  part_builder made({.version = 34});
  // Layout 8 stores the most texts, which kind 8 needs for T9 and kind 9 for T10.
  add_finish_classes(made, 8);
  for (const auto& each : cases) add_finish(made, {.kind = each.kind, .variant = each.variant});
  const opened_part part(made.build());
  const std::vector<UG_ANNOTATION*> annotations = annotations_of(part);
  ASSERT_EQ(annotations.size(), std::size(cases));
  for (std::size_t i = 0; i < std::size(cases); ++i) {
    UG_ANNOTATION_SURFACE_FINISH* finish = finish_of(annotations[i]);
    ASSERT_TRUE(finish);
    EXPECT_EQ(finish->GetKind(), cases[i].kind);
    EXPECT_EQ(texts_of(finish), cases[i].texts) << "kind " << cases[i].kind;
    // Starts with a value that no case expects, to show that the getter writes 0 even when it
    // refuses. Kind 5 has a 4 stored and still has to tell 0.
    std::uint32_t variant = 77;
    EXPECT_EQ(finish->GetVariant(variant), cases[i].kind == 8 ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE);
    EXPECT_EQ(variant, cases[i].kind == 8 ? cases[i].variant : 0);
  }
}

TEST(surface_finishes, are_read_in_every_layout) {
  // The place in this table is the stored code and the entry is the code told: a stored 1 becomes
  // 6, a stored 3 becomes 1, and 9 has no meaning and becomes -1.
  constexpr int codes[] = {0, 6, 3, 1, 7, 4, 2, 8, 5, -1};
  for (const int layout : {3, 4, 6, 7, 8}) {
    part_builder made({.version = 31, .format = {.packed = layout % 2 == 0}});
    // Layouts 3 and 7 get pieces of layout 2, the others pieces of layout 1, so both forms of the
    // piece head are read.
    add_finish_classes(made, layout, layout % 2 + 1);
    for (int i = 0; i < std::ssize(codes); ++i) add_finish(made, {.kind = 7, .code = i, .angle = 45});
    const opened_part part(made.build());
    const std::vector<UG_ANNOTATION*> annotations = annotations_of(part);
    ASSERT_EQ(annotations.size(), std::size(codes));
    for (std::size_t i = 0; i < std::size(codes); ++i) {
      UG_ANNOTATION_SURFACE_FINISH* finish = finish_of(annotations[i]);
      EXPECT_EQ(finish->GetKind(), 7) << layout;
      EXPECT_EQ(finish->GetCode(), layout < 4 ? -1 : codes[i]) << layout;
      EXPECT_EQ(finish->GetLastCode(), -2) << layout;
      EXPECT_EQ(finish->GetAngle(), layout < 4 ? 0 : 45) << layout;
      // Kind 7 takes its texts from T1 to T7, which exist in every layout tested, so the same
      // string holds throughout.
      EXPECT_EQ(texts_of(finish), "0 T1, 8 T3, 7 T4, 4 T5, 9 T7") << layout;
      std::uint32_t pieces = 77;
      finish->GetGeometryCount(pieces);
      EXPECT_EQ(pieces, layout < 4 ? 0 : 2) << layout;
    }
  }
}

void expect_near(const triple& point, const triple& expected) {
  // The points went through a turn by 90 degrees, whose cosine is not exactly zero in floating
  // point.
  for (std::size_t i = 0; i < 3; ++i) EXPECT_NEAR(point[i], expected[i], 1e-12);
}

TEST(surface_finishes, draw_their_symbol_in_the_part) {
  part_builder made({.version = 34});
  // The x axis of this plane is (0, 1, 0) and its y axis (0, 0, 1).
  const int matrix = made.main().add("UGS::MATRIX", matrix_record({0, 1, 0}, {0, 0, 1}));
  const int point = add_annotation_point(made, {10, 20, 30});
  add_finish_classes(made, 8);
  const object_head in_plane = {.areas = {one_link_area(1, matrix)}};
  add_finish(made, {.angle = 90, .annotation = {.point = point}}, true);
  add_finish(made, {.angle = 90, .annotation = {.head = in_plane, .point = point}}, true);
  // The start (1, 0, 0) turned by 90 degrees is (0, 1, 0). Without a matrix, adding the origin
  // (10, 20, 30) gives (10, 21, 30). In the plane of the matrix the turned point lies along its y
  // axis, which is z of the part, and so gives (10, 20, 31).
  const struct {
    triple start, end, center;
  } cases[] = {{{10, 21, 30}, {10, 22, 30}, {10, 23, 30}}, {{10, 20, 31}, {10, 20, 32}, {10, 20, 33}}};

  const opened_part part(made.build());
  const std::vector<UG_ANNOTATION*> annotations = annotations_of(part);
  ASSERT_EQ(annotations.size(), std::size(cases));
  for (std::size_t i = 0; i < std::size(cases); ++i) {
    UG_ANNOTATION_SURFACE_FINISH* finish = finish_of(annotations[i]);
    UG_ANNOTATION_SURFACE_FINISH_GEOMETRY* piece = nullptr;
    std::uint32_t kind = 77;
    triple at;
    ASSERT_EQ(finish->GetGeometry(0, piece), KELMUG_OK);
    piece->GetKind(kind);
    // Must hold before the cast below, which does not check the type of the piece.
    ASSERT_EQ(kind, UG_SURFACE_FINISH_PIECE_LINE);
    auto* line = static_cast<UG_ANNOTATION_SURFACE_FINISH_LINE*>(piece);
    line->GetStartPoint(at.data());
    expect_near(at, cases[i].start);
    line->GetEndPoint(at.data());
    expect_near(at, cases[i].end);

    ASSERT_EQ(finish->GetGeometry(1, piece), KELMUG_OK);
    piece->GetKind(kind);
    ASSERT_EQ(kind, UG_SURFACE_FINISH_PIECE_ARC);
    auto* arc = static_cast<UG_ANNOTATION_SURFACE_FINISH_ARC*>(piece);
    arc->GetCenter(at.data());
    expect_near(at, cases[i].center);
    double start = 0, end = 0, radius = 0;
    arc->GetStartAngle(start);
    arc->GetEndAngle(end);
    arc->GetRadius(radius);
    // Angles and radius come back as stored; the turn of the symbol is not added to them. The
    // extra parentheses keep the commas in the braces from splitting the macro's arguments.
    EXPECT_EQ((triple{start, end, radius}), (triple{0.5, 1.5, 0.25}));

    // One before the first and one behind the last of the two pieces. The pointer still holds the
    // arc at first, so null shows that it was reset.
    for (const int wrong : {-1, 2}) {
      EXPECT_EQ(finish->GetGeometry(wrong, piece), KELMUG_INVALID_PARAMETER);
      EXPECT_EQ(piece, nullptr);
    }
    UG_TOLERANCE_VALUE* tolerance = nullptr;
    EXPECT_EQ(finish->GetTolerance(tolerance), KELMUG_TYPE_NOT_APPLICABLE);
  }
}

/// A surface finish as the attribute of a product definition.
struct defined_finish {
  // A negative kind makes attribute_record stop before it writes kind and code.
  int kind = 0;
  int code = 0;
  std::string standard = {};
};

record attribute_record(const defined_finish& finish, object_link tolerance) {
  return [=](record_builder& out) {
    // Eight links, which stand in front of the texts before version 28 and at the end of the
    // record from then on.
    const auto titles = [&] { out.no_links(8); };
    const bool is_newer = out.version() >= 28;
    out.common_header();
    out.object_header(1554);
    out.no_list();
    out.text("text");
    out.text("text");
    out.no_list();
    out.u8(0);
    out.text(finish.standard);
    out.i32(77777);
    if (!is_newer) titles();
    for (int i = 1; i <= 8; ++i) out.text("T" + std::to_string(i));
    // Missing before version 28, which is why the case of version 27 expects no tolerance.
    if (is_newer) out.link(tolerance);
    // The link to the tolerance is already written at this point, and still the test expects
    // neither texts nor a tolerance from such a record.
    if (finish.kind < 0) return;  // the record is cut
    out.i32(finish.kind, finish.code);
    if (out.version() >= 29) out.u8(0);
    if (is_newer) titles();
  };
}

/// A user symbol, and the instance that says which attribute it shows.
int add_shown_finish(part_builder& part, int attribute, int subtype) {
  part.main().set_class("UGS::Annot::BaseUserSymbol", "UGS::Annot::AnnotationObject");
  const int symbol = add_object(part, "UGS::Annot::UserSymbol", "UGS::Annot::BaseUserSymbol",
                                annotation_record({}, [](record_builder& out) {
                                  out.f64(1, 30);  // its scale, and by how much it is turned
                                  for (int i = 0; i < 6; ++i) out.f64(0.5);
                                }));
  part.main().set_class("UGS::SMSP_INST", "UGS::ANNOT_annotation");
  part.main().set_class("UGS::SMSP_INST_instanced_attr", "UGS::SMSP_INST");
  part.main().set_class("UGS::SMSP_INST_symbolic_attr", "UGS::SMSP_INST_instanced_attr");
  part.main().set_class("UGS::SMSP_INST_surfin_sym_base", "UGS::SMSP_INST_symbolic_attr", 8);
  return add_object(part, "UGS::SMSP_INST_surfin_sym", "UGS::SMSP_INST_surfin_sym_base", [=](record_builder& out) {
    write_annotation(out, 158, {.head = {.subtype = subtype}});
    out.link(-1);
    out.link(-1);
    // The way to the finish: the instance names the attribute for the kind and the texts, and the
    // user symbol further down for the angle.
    out.link(attribute);
    if (out.version() >= 33) out.f64(0.5);
    out.link(symbol);
    out.text("text");
    out.text("text");
    out.u8(0xFE, 0, 0, 0, 0);
  });
}

TEST(surface_finishes, of_product_definitions_are_shown_by_user_symbols) {
  const std::string asme = "smart_model:asme";
  // The tolerance is written from version 28 on, but the cases expect it just for kinds 0, 2 and
  // 6. Version 27 also goes without T6, which version 28 shows at place 5. Kind 8 has no texts
  // here, although a finish with a record of its own has some.
  const struct {
    int version;
    defined_finish finish;
    std::string texts;
    bool has_tolerance;
  } cases[] = {{27, {2, 2}, "1 T1, 2 T2, 7 T3, 8 T8, 4 T5, 6 T4, 3 T7", false},
               {28, {2, 2}, "1 T1, 2 T2, 7 T3, 8 T8, 4 T5, 6 T4, 5 T6, 3 T7", true},
               {31, {0, 5, asme}, "0 T1, 7 T3, 6 T4, 4 T5, 5 T6, 8 T7", true},
               {34, {6, 8}, "1 T1, 2 T2, 7 T3, 8 T8, 4 T5, 3 T4, 5 T6, 6 T7", true},
               {34, {5, 1}, "0 T1, 8 T3, 7 T4, 4 T5, 5 T6", false},
               {34, {7, 8}, "0 T1, 8 T3, 7 T4, 4 T5, 9 T7", false},
               {34, {8, 0}, "", false},
               {34, {-1}, "", false}};
  for (const auto& each : cases) {
    // A version holds for a whole part, so each case builds its own.
    part_builder made({.version = each.version});
    const int value = add_value(made, {});
    made.main().set_class("UGS::Annot::FormattedValue", "UGS::OM::VersionedObject");
    const int tolerance =
        add_object(made, "UGS::Annot::ToleranceValue", "UGS::Annot::FormattedValue", [=](record_builder& out) {
          out.u16(1, 1);
          out.u8(4, 1, 0);
          out.link(value);
          out.link(-1);
          // These two come back as the kind and the code of the tolerance.
          out.u8(5, 6);
        });
    made.main().set_class("UGS::SMSP_ATT", "UGS::RM_entity");
    made.main().set_class("UGS::SMSP_ATT_surface_finish_base", "UGS::SMSP_ATT");
    const int attribute = add_object(made, "UGS::SMSP_ATT_surface_finish", "UGS::SMSP_ATT_surface_finish_base",
                                     attribute_record(each.finish, tolerance));
    add_annotation_classes(made);
    add_shown_finish(made, attribute, 1);

    const opened_part part(made.build());
    UG_ANNOTATION_SURFACE_FINISH* finish = finish_of(annotations_of(part).at(0));
    ASSERT_TRUE(finish) << each.version;
    EXPECT_EQ(part.entities(UG_TYPE_ANNOTATION)->GetItem(0)->GetSubType(), UG_PMI_SURFACE_FINISH);
    EXPECT_EQ(finish->GetKind(), each.finish.kind);
    EXPECT_EQ(finish->GetLastCode(), -2);
    // Comes from the user symbol, as the attribute stores no angle.
    EXPECT_EQ(finish->GetAngle(), 30);
    EXPECT_EQ(texts_of(finish), each.texts) << each.version;
    UG_TOLERANCE_VALUE* found = nullptr;
    EXPECT_EQ(finish->GetTolerance(found), each.has_tolerance ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE);
    ASSERT_EQ(found != nullptr, each.has_tolerance) << each.version;
    if (!found) continue;
    EXPECT_EQ(found->kind, 5);
    EXPECT_EQ(found->code, 6);
    EXPECT_EQ(found->upper, 0.1);
    EXPECT_EQ(found->decimal_places, 3);
  }
}

}  // namespace
}  // namespace kelmug::test
