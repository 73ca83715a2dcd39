// ID symbols, datum targets and welds.
#include <gtest/gtest.h>

#include <numbers>
#include <string>
#include <vector>

#include "annotations/annotation_records.h"
#include "features/feature_records.h"

namespace kelmug::test {
namespace {

constexpr std::string_view any_annotation = "UGS::Annot::AnnotationObject";

/// How an ID symbol is drawn, with the code of the point of its text that the text is placed by.
nested_fields id_symbol_parameters(int anchor, int width_code) {
  // Two of the 23 codes vary: the first is the anchor and the second the width code. The others
  // stay fixed, so a wrong place in the reader shows up as a wrong centre or width.
  return {"UGS::PBIDS", [=](record_builder& out) {
            out.f64(0.5, 0.5, 0.5, 0.5, 0.5);
            for (int i = 0; i < 23; ++i) {
              out.i32(i == 0 ? anchor : i == 1 ? width_code : i == 21 ? 2 : i == 22 ? 3 : 0);
            }
          }};
}

TEST(id_symbols, have_their_middle_where_the_middle_of_their_text_is) {
  // The text is 10 wide and 4 high and placed at (10, 20, 30). Anchor 1 is its upper left corner,
  // so the middle lies 5 to the right and 2 below, at (15, 18, 30); anchor 5 is the middle itself
  // and 9 the lower right corner. In the last case the offset (5, -2) turned by a quarter becomes
  // (2, 5), which gives (12, 25, 30).
  const struct {
    int anchor;
    double angle;
    triple center;
    // Width codes 1 and 2 stand for themselves. Codes from 6 to 14 count from 6, so 9 gives 3 and
    // 14 gives 8. Codes 3 and 15 lie outside both ranges and give 0.
    int width_code, line_width;
  } cases[] = {{1, 0, {15, 18, 30}, 1, 1}, {2, 0, {10, 18, 30}, 2, 2},
               {3, 0, {5, 18, 30}, 3, 0},  {4, 0, {15, 20, 30}, 6, 0},
               {5, 0, {10, 20, 30}, 7, 1}, {6, 0, {5, 20, 30}, 8, 2},
               {7, 0, {15, 22, 30}, 9, 3}, {8, 0, {10, 22, 30}, 14, 8},
               {9, 0, {5, 22, 30}, 15, 0}, {1, std::numbers::pi / 2, {12, 25, 30}, 13, 7}};
  part_builder made({.version = 34});
  const std::vector<color> colors = {{"white", {1, 1, 1}}, {"red", {1, 0, 0}}, {"blue", {0, 0, 1}}};
  made.main().add("UGS::COLOR_table", color_table_record(colors));
  const int matrix = made.main().add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0}));
  const int point = add_annotation_point(made, {10, 20, 30});
  const int text = add_text(made, {"17"});
  add_annotation_classes(made);
  for (const auto& each : cases) {
    // The middle needs both entries: the text block has the size and the angle, the parameters
    // have the anchor.
    const std::vector<nested_fields> drawn = {text_block({text, each.angle, 10, 4}),
                                              id_symbol_parameters(each.anchor, each.width_code)};
    const object_head head = {
        .areas = {one_link_area(1, matrix), nested_list_area(2, drawn), double_area(3, {9, 2.5})}};
    // The class name is what makes the symbol a hexagon; nothing in the record says so.
    add_object(made, "UGS::Annot::HexagonIdSymbol", any_annotation, annotation_record({.head = head, .point = point}));
  }

  const opened_part part(made.build());
  const std::vector<UG_ANNOTATION*> annotations = annotations_of(part);
  ASSERT_EQ(annotations.size(), std::size(cases));
  for (std::size_t i = 0; i < std::size(cases); ++i) {
    UG_ID_SYMBOL_DATA symbol;
    ASSERT_EQ(annotations[i]->GetIdSymbolData(symbol), KELMUG_OK);
    for (std::size_t k = 0; k < 3; ++k) EXPECT_NEAR(symbol.center[k], cases[i].center[k], 1e-12) << cases[i].anchor;
    EXPECT_EQ(symbol.shape, UG_ID_SYMBOL_HEXAGON);
    // The second number of the double area; the 9 in front of it must not be taken for the size.
    EXPECT_EQ(symbol.size, 2.5);
    EXPECT_EQ(symbol.style.font, 2);
    EXPECT_EQ(symbol.style.line_width, cases[i].line_width) << cases[i].width_code;
    EXPECT_EQ(annotations[i]->GetIdSymbolValue(), 2.5);
    // An ID symbol is not a datum target, and has to say so instead of filling in the data.
    UG_DATUM_TARGET_DATA target;
    EXPECT_EQ(annotations[i]->GetDatumTargetData(target), KELMUG_ENTITY_NOT_APPLICABLE);
  }
}

struct target_values {
  // Left empty, the target has no zone, and its shape has to come from the form.
  object_link zone = {};
  int form = 0;
  // Counts before version 26, when the record has no link to a zone; later versions store it too,
  // but the expected shape no longer depends on it.
  int older_form = 1;
  int area_kind = 1;
  // Written from version 32 on, as is has_angle.
  int code = 6;
  bool has_angle = true;
};

record target_record(const target_values& target) {
  // The target is copied into the lambda, so callers may pass a temporary.
  return annotation_record({}, [=](record_builder& out) {
    const int version = out.version();
    if (version >= 30) out.f64(0.5);
    if (version >= 33) out.f64(0.5);
    if (version >= 28) out.u8(0);
    if (version >= 32) {
      out.u8(0);
      // An angle in degrees, told as pi. It is written whether or not has_angle is set, and the
      // reader must ignore it when the flag is off.
      out.f64(180);
    }
    // The first text is the label. The fourth is the one that targets before version 26 tell as
    // their text; the others have to stay out of the result.
    for (const char* text : {"A1", "second", "third", "fourth", "fifth"}) out.text(text);
    if (version >= 26) out.link(target.zone);
    // A further field of layout 5, which add_target gives to the class from version 34 on.
    if (out.layout("UGS::Annot::DraftDatumTarget") >= 5) out.no_class();
    out.i32(66666);
    out.u16(target.form, target.older_form);
    out.u8(target.area_kind);
    // Version 32 replaces the single byte of versions 26 to 31 by three, and version 25 ends with
    // the area kind. Exactly one of these endings is written, since the next target is read
    // wrongly if a byte is missing or left over.
    if (version >= 32) out.u8(target.code, 0, target.has_angle);
    if (version >= 26 && version < 32) out.u8(0);
  });
}

/// Adds datum targets of drawings, which end in front of the region.
void add_target_classes(part_builder& part) {
  add_annotation_classes(part);
  const int version = part.values().version;
  // The parent has a layout of its own that follows the version: 13 from 33 on, 10 from 30, 8 from
  // 28 and 1 before that. It has to fit what target_record writes for the same version.
  part.main().set_class("UGS::Annot::AnnotationObjectWithText", any_annotation,
                        version >= 33   ? 13
                        : version >= 30 ? 10
                        : version >= 28 ? 8
                                        : 1);
}
void add_target(part_builder& part, const target_values& target) {
  add_object(part, "UGS::Annot::DraftDatumTarget", "UGS::Annot::AnnotationObjectWithText", target_record(target),
             part.values().version >= 34 ? 5 : 4);
}

/// Everything that has a value, and releases it.
std::string describe(UG_DATUM_TARGET_DATA& target) {
  // The shape comes first and then whatever is not null, in the fixed order of the calls below,
  // which the expected strings rely on. The strings and sizes are released on the way, so a target
  // can be described once, and other checks on it belong before that.
  std::string all = std::to_string(target.shape);
  const auto take_text = [&](char*& text) {
    if (text) all += " " + std::string(text);
    KELMUG::DeleteMemory(text);
  };
  take_text(target.label);
  const auto take_size = [&](const char* name, UG_EXPRESSION_INFO* size) {
    if (!size) return;
    all += std::string(" ") + name + "=" + size->name;
    // The three strings are reached through the size, so they have to be released before it. The
    // cast is needed because the fields point to const text.
    for (const char* text : {size->name, size->formula, size->comment}) KELMUG::DeleteMemory(const_cast<char*>(text));
    KELMUG::DeleteMemory(size);
  };
  take_size("size1", target.size1);
  take_size("size2", target.size2);
  take_size("size3", target.size3);
  take_size("size4", target.size4);
  take_text(target.text);
  return all;
}

TEST(datum_targets, tell_the_zone_they_stand_for) {
  part_builder made({.version = 34});
  expression_names name(made, made.main());
  const int first = add_value(made, name("first")), second = add_value(made, name("second"));
  const record two_sizes = [=](record_builder& out) {
    out.link(first);
    // The order of these links matters: the zones tell the second one first, so a rectangle has
    // size1=second and size2=first.
    out.link(second);
  };
  const record one_size = [=](record_builder& out) { out.link(first); };
  // Filling this table also adds the shapes to the part, so they stand in front of the targets
  // that link to them. Rectangles use size1 and size2, rings size3 and size4, circles and spheres
  // just size3. A cylinder stores two sizes and tells none, and a free shape tells its text.
  // Without a zone, form 2 gives shape 1.
  const struct {
    object_link zone;
    int form;
    std::string expected;
  } cases[] = {
      {add_shape(made, "RectangularShape", two_sizes), 0, "2 A1 size1=second size2=first"},
      {add_shape(made, "AnnularShape", two_sizes), 0, "4 A1 size3=second size4=first"},
      {add_shape(made, "CircularShape", one_size), 0, "3 A1 size3=first"},
      {add_shape(made, "SphericalShape", one_size), 1, "5 A1 size3=first"},
      {add_shape(made, "CylindricalShape", two_sizes), 0, "6 A1"},
      {add_shape(made, "ArbitraryShape", [](record_builder& out) { out.text("outline"); }), 0, "7 A1 outline"},
      {{}, 2, "1 A1"},
  };
  // Comes after the shapes, and the targets follow in the order of the cases, so annotation i
  // belongs to case i.
  add_target_classes(made);
  for (const auto& each : cases) add_target(made, {.zone = each.zone, .form = each.form});

  const opened_part part(made.build());
  const std::vector<UG_ANNOTATION*> annotations = annotations_of(part);
  ASSERT_EQ(annotations.size(), std::size(cases));
  for (std::size_t i = 0; i < std::size(cases); ++i) {
    UG_DATUM_TARGET_DATA target;
    ASSERT_EQ(annotations[i]->GetDatumTargetData(target), KELMUG_OK);
    EXPECT_EQ(describe(target), cases[i].expected);
  }
}

TEST(datum_targets, are_read_in_every_layout) {
  // Covers both sides of the versions at which target_record changes: 26, 28, 30, 32, 33 and 34.
  // Even versions are packed.
  for (const int version : {25, 26, 28, 29, 30, 31, 32, 33, 34}) {
    part_builder made({.version = version, .format = {.packed = version % 2 == 0}});
    add_target_classes(made);
    add_target(made, {.older_form = 0});
    // Differs from the first target in each field that is checked by turn: area kind 3 and code 5
    // both have to come back as 0.
    add_target(made, {.older_form = 2, .area_kind = 3, .code = 5, .has_angle = false});
    const opened_part part(made.build());
    const std::vector<UG_ANNOTATION*> annotations = annotations_of(part);
    ASSERT_EQ(annotations.size(), 2) << version;
    for (const bool is_first : {true, false}) {
      UG_DATUM_TARGET_DATA target;
      ASSERT_EQ(annotations[is_first ? 0 : 1]->GetDatumTargetData(target), KELMUG_OK);
      EXPECT_EQ(target.value, 66666) << version;
      EXPECT_EQ(target.area_kind, is_first ? 1 : 0) << version;
      EXPECT_EQ(target.code, is_first && version >= 32 ? 6 : 0) << version;
      EXPECT_EQ(target.has_angle, is_first && version >= 32) << version;
      // The 180 degrees are stored for both targets from version 32 on, but just the first one has
      // the flag that makes them count.
      EXPECT_EQ(target.angle, target.has_angle ? std::numbers::pi : 0) << version;
      // With version 26 or later, form 0 without a zone gives shape 0 and no text. Before that,
      // the older form decides: 0 becomes shape 3 and 2 becomes shape 2, and the fourth text is
      // told as well.
      const std::string expected = version >= 26 ? "0 A1" : is_first ? "3 A1 fourth" : "2 A1 fourth";
      // Comes last, because describe releases what the target holds.
      EXPECT_EQ(describe(target), expected) << version;
    }
  }
}

nested_fields text_attribute(const std::string& title, const std::string& text) {
  return {"UGS::ATTRBT", [=](record_builder& out) {
            out.text(title);
            out.text(text);
            out.i32(0);
          }};
}

/// Welds with these attributes, each in a list of its own.
opened_part open_welds(const std::vector<std::vector<nested_fields>>& welds) {
  part_builder made({.version = 31});
  add_annotation_classes(made);
  for (const std::vector<nested_fields>& attributes : welds) {
    // The order of the attributes in the list is kept as given. The test of whole symbols depends
    // on it, since there a later attribute can change what an earlier one said.
    const object_head head = {.areas = {nested_list_area(1, attributes)}};
    add_object(made, "UGS::PMI::Weld", any_annotation, annotation_record({.head = head}));
  }
  return opened_part(made.build());
}

UG_WELD_DATA weld_of(UG_ANNOTATION* annotation) {
  // Starts out zeroed, so that the returned data has defined values even if the call fails. A
  // failure is noted without ending the test, as the function returns a value.
  UG_WELD_DATA weld = {};
  EXPECT_EQ(annotation->GetWeldData(weld), KELMUG_OK);
  return weld;
}

TEST(welds, tell_what_holds_for_their_two_sides) {
  // These lambdas capture nothing and so convert to the plain function pointers in the table. The
  // casts to int let fields of different types share one column.
  const auto finish = [](const UG_WELD_SIDE& side) { return static_cast<int>(side.finish); };
  const auto contour = [](const UG_WELD_SIDE& side) { return static_cast<int>(side.contour); };
  const auto symbol = [](const UG_WELD_SIDE& side) { return static_cast<int>(side.symbol); };
  const auto size_code = [](const UG_WELD_SIDE& side) { return side.size_code; };
  // Similar names sit side by side on purpose: "Spots" is not "Spot" and gives 0, "Backing Strip"
  // and "Backing Strip Permanent" differ, and the size code "A" is unknown while "a" is 0.
  // "Fillet, double" is the one text that differs by side: 23 at the top and a plain fillet, 11,
  // at the bottom.
  const struct {
    std::string title, text;
    int (*value)(const UG_WELD_SIDE&);
    int top, bottom;
  } cases[] = {
      {"FINISH TYPE", "Chipping", finish, 1, 1},
      {"FINISH TYPE", "Peening", finish, 6, 6},
      {"FINISH TYPE", "Rolling", finish, 5, 5},
      {"SIZE CODE", "a", size_code, 0, 0},
      {"SIZE CODE", "p", size_code, 5, 5},
      {"SIZE CODE", "A", size_code, -1, -1},
      {"CONTOUR TYPE", "Blended Toes", contour, 4, 4},
      {"CONTOUR TYPE", "Backing Strip Permanent", contour, 5, 5},
      {"CONTOUR TYPE", "Backing Strip", contour, 6, 6},
      {"CONTOUR TYPE", "Convex", contour, 1, 1},
      {"CONTOUR TYPE", "Concave", contour, 3, 3},
      {"CONTOUR TYPE", "Flush", contour, 2, 2},
      {"WELD SYMBOL TYPE", "Bevel Groove", symbol, 5, 5},
      {"WELD SYMBOL TYPE", "Bevel Groove with Broad Root Face", symbol, 6, 6},
      {"WELD SYMBOL TYPE", "Bead with Backing", symbol, 18, 18},
      {"WELD SYMBOL TYPE", "Butt", symbol, 1, 1},
      {"WELD SYMBOL TYPE", "Edge", symbol, 13, 13},
      {"WELD SYMBOL TYPE", "Flared V-Groove", symbol, 9, 9},
      {"WELD SYMBOL TYPE", "Flared Bevel Groove", symbol, 10, 10},
      {"WELD SYMBOL TYPE", "Fillet", symbol, 11, 11},
      {"WELD SYMBOL TYPE", "Fillet, double", symbol, 23, 11},
      {"WELD SYMBOL TYPE", "Fold Joint", symbol, 23, 23},
      {"WELD SYMBOL TYPE", "Inclined Joint", symbol, 22, 22},
      {"WELD SYMBOL TYPE", "J-Groove", symbol, 8, 8},
      {"WELD SYMBOL TYPE", "Plug", symbol, 12, 12},
      {"WELD SYMBOL TYPE", "Spot", symbol, 14, 14},
      {"WELD SYMBOL TYPE", "Seam", symbol, 15, 15},
      {"WELD SYMBOL TYPE", "Stud", symbol, 19, 19},
      {"WELD SYMBOL TYPE", "Surfacing", symbol, 20, 20},
      {"WELD SYMBOL TYPE", "Surface Joint", symbol, 21, 21},
      {"WELD SYMBOL TYPE", "Square Butt", symbol, 2, 2},
      {"WELD SYMBOL TYPE", "Steep Flanked V-Groove", symbol, 16, 16},
      {"WELD SYMBOL TYPE", "Steep Flanked Bevel Groove", symbol, 17, 17},
      {"WELD SYMBOL TYPE", "Spots", symbol, 0, 0},
      {"WELD SYMBOL TYPE", "U-Groove", symbol, 7, 7},
      {"WELD SYMBOL TYPE", "V-Groove", symbol, 3, 3},
      {"WELD SYMBOL TYPE", "V-Groove with Broad Root Face", symbol, 4, 4},
  };
  std::vector<std::vector<nested_fields>> welds;
  for (const auto& each : cases) {
    // Both sides get the same text under titles that differ in their ending, and each case is a
    // weld of its own, so no attribute can cover up another.
    welds.push_back(
        {text_attribute(each.title + " FOR TOP", each.text), text_attribute(each.title + " FOR BOTTOM", each.text)});
  }
  const opened_part part = open_welds(welds);
  const std::vector<UG_ANNOTATION*> annotations = annotations_of(part);
  ASSERT_EQ(annotations.size(), std::size(cases));
  for (std::size_t i = 0; i < std::size(cases); ++i) {
    const UG_WELD_DATA weld = weld_of(annotations[i]);
    EXPECT_EQ(cases[i].value(weld.top), cases[i].top) << cases[i].text;
    EXPECT_EQ(cases[i].value(weld.bottom), cases[i].bottom) << cases[i].text;
  }
}

TEST(welds, tell_what_holds_for_the_whole_symbol) {
  // Here the value stands in front of the title, while the whole number below has its title first.
  // The three sizes share one title, so it cannot tell them apart.
  const auto size = [](double value) {
    return nested_fields{"UGS::ATTRBF", [=](record_builder& out) {
                           out.f64(value);
                           out.text("any title");
                           out.i32(0);
                         }};
  };
  const auto line_count = [](int count) {
    return nested_fields{"UGS::ATTRBI", [=](record_builder& out) {
                           out.text("NUMBER OF LINES OF REFERENCE TEXT");
                           out.i32(count, 0);
                         }};
  };
  const nested_fields reference = text_attribute("REFERENCE TEXT", "one\ntwo\nthree");
  // The first weld says some things twice. "maybe" does not take back the "Yes" before it, but "N"
  // does take back the "Y" for the centre. The other four combine one text with different line
  // counts, the last with the count in front of the text.
  const opened_part part = open_welds({
      {text_attribute("ALL AROUND", "Yes"), text_attribute("ALL AROUND", "maybe"), text_attribute("FIELD FLAG", "Y"),
       text_attribute("CENTER", "Y"), text_attribute("CENTER", "N"), text_attribute("IDENTIFICATION LINE", "Bottom"),
       text_attribute("EXTENSION TYPE", "Double"), text_attribute("WELD STANDARD", "ISO"),
       text_attribute("PITCH FOR BOTTOM", "25"), size(0), size(4), size(2)},
      {reference, line_count(1)},
      {reference, line_count(2)},
      {reference, line_count(3)},
      {line_count(3), reference},
  });
  const std::vector<UG_ANNOTATION*> annotations = annotations_of(part);
  ASSERT_EQ(annotations.size(), 5);
  const UG_WELD_DATA weld = weld_of(annotations[0]);
  EXPECT_EQ(weld.is_all_around, 1);
  EXPECT_EQ(weld.is_field_weld, 1);
  EXPECT_EQ(weld.is_centered, 0);
  EXPECT_EQ(weld.is_staggered, 0);
  EXPECT_EQ(weld.identification_line, 3);
  EXPECT_EQ(weld_of(annotations[1]).identification_line, 1);  // says nothing of it
  EXPECT_EQ(weld.extension, 1);
  EXPECT_STREQ(weld.standard, "ISO");
  EXPECT_STREQ(weld.bottom.pitch, "25");
  // Compared with a null pointer this passes only for null, not for an empty text: a pitch of the
  // bottom must not appear at the top.
  EXPECT_STREQ(weld.top.pitch, nullptr);
  EXPECT_EQ(weld.size_ratio, 2);

  // The count says into how many lines the text is split, and the last line keeps the rest: 1
  // leaves the breaks inside one line, 2 gives "one" and "two\nthree". A count that comes before
  // its text yields no lines.
  const std::vector<std::string> expected[] = {{"one\ntwo\nthree"}, {"one", "two\nthree"}, {"one", "two", "three"}, {}};
  for (std::size_t i = 0; i < std::size(expected); ++i) {
    // The first weld has no reference text, so expected entry i belongs to weld i + 1.
    const UG_WELD_DATA with_text = weld_of(annotations[i + 1]);
    const std::vector<std::string> lines(with_text.reference_lines,
                                         with_text.reference_lines + with_text.reference_line_count);
    EXPECT_EQ(lines, expected[i]);
  }
}

TEST(user_symbols, have_what_users_drew) {
  // Layouts of the drawn symbol. Of these, 4 and 5 are the ones without a text at the start, so 3
  // and 9 check both sides of that gap.
  for (const int layout : {3, 4, 5, 9}) {
    SCOPED_TRACE(layout);
    part_builder made({.version = 30});
    const int point = made.main().add("UGS::POINT", point_record({1, 2, 3}));
    const int line = made.main().add("UGS::WireFrame::Line", line_record({0, 0, 0}, {1, 0, 0}));
    const int matrix = made.main().add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0}));
    // Of a sketch only the curves that its constraints name as drawn, and once.
    std::vector<object_link> arcs;
    for (int i = 0; i < 3; ++i) {
      arcs.push_back(made.main().add("UGS::BCURVE", [](record_builder& out) { curve_head(out, 9, {}); }));
    }
    const auto add_linking = [&](const char* class_name, int type, const std::vector<record_area>& areas) {
      // Copies the class name and the areas, so the record does not depend on the arguments of the
      // call.
      return made.main().add(class_name, [=](record_builder& out) {
        const object_head head = {.areas = areas};
        out.common_header(head);
        out.object_header(type, head);
      });
    };
    made.main().set_class("UGS::CS2_permanent_cs", "UGS::RM_entity");
    made.main().set_class("UGS::SKETCH_new_sketch", "UGS::RM_entity");
    constexpr int key_of_drawn = 0x1C0116A1;
    // Arcs 0 and 1 stand under the key that marks drawn curves, arcs 1 and 2 under another one. So
    // arc 2 must stay out, and arc 1 must not come twice.
    const int constraints = add_linking(
        "UGS::CS2_permanent_cs", 244, {link_area(key_of_drawn, {arcs[0], arcs[1]}), link_area(5, {arcs[1], arcs[2]})});
    const int sketch = add_linking("UGS::SKETCH_new_sketch", 134, {one_link_area(6, constraints)});
    add_annotation_classes(made);
    // Serves twice: as the text of the symbol, and as annotation 0, which is no user symbol and no
    // weld.
    const int note = add_object(made, "UGS::ANN_NOTE", "UGS::Annot::AnnotationObject", annotation_record({}));
    made.main().set_class("UGS::ANN_SYMBOL_connect", "UGS::OM::VersionedObject");
    made.main().set_class("UGS::ANN_SYMBOL_text", "UGS::OM::VersionedObject");
    const int anchor = add_object(made, "UGS::ANN_SYMBOL_anchor", "UGS::ANN_SYMBOL_connect", [=](record_builder& out) {
      out.u16(1, 1);
      out.link(point);
    });
    const int text = add_object(made, "UGS::ANN_SYMBOL_main_text", "UGS::ANN_SYMBOL_text", [=](record_builder& out) {
      out.u16(1, 1);
      out.text("text");
      out.link(note);
    });
    const record drawn = [=](record_builder& out) {
      out.u16(1, 1);
      if (layout != 4 && layout != 5) out.text("text");
      // Holds a line, a matrix, a point and a sketch. Matrix and point are not told as members,
      // and the sketch is replaced by its drawn curves.
      out.list_links({line, matrix, point, sketch});
      out.list_links({anchor});
      out.list_links({text});
    };
    const int symbol = add_object(made, "UGS::ANN_SYMBOL", "UGS::OM::VersionedObject", drawn, layout);
    made.main().set_class("UGS::Annot::BaseUserSymbol", "UGS::Annot::AnnotationObject");
    add_object(made, "UGS::Annot::UserSymbol", "UGS::Annot::BaseUserSymbol",
               annotation_record({}, [=](record_builder& out) {
                 out.f64(1.5, 2.5);
                 for (int i = 0; i < 6; ++i) out.f64(0.5);
                 out.link(symbol);
                 out.link(-1);
                 out.u8(7);
               }));
    const opened_part part(made.build());
    UG_USER_SYMBOL_DATA data = {};
    EXPECT_EQ(annotations_of(part).at(0)->GetUserSymbolData(data), KELMUG_INVALID_ANNOTATION);
    UG_WELD_DATA weld = {};
    // Shows that a refused call still clears the data, so that nobody walks 77 lines that do not
    // exist.
    weld.reference_line_count = 77;
    EXPECT_EQ(annotations_of(part).at(0)->GetWeldData(weld), KELMUG_INVALID_ANNOTATION);
    EXPECT_EQ(weld.reference_line_count, 0);
    ASSERT_EQ(annotations_of(part).at(1)->GetUserSymbolData(data), KELMUG_OK);
    EXPECT_EQ(data.size1, 1.5);
    EXPECT_EQ(data.size2, 2.5);
    // The line and arcs 0 and 1.
    ASSERT_EQ(data.members->GetCount(), 3);
    EXPECT_EQ(data.members->GetItem(0)->GetType(), UG_TYPE_LINE);
    // The arcs were added in a row, so one more than the number of arc 0 is the number of arc 1.
    EXPECT_EQ(data.members->GetItem(2)->GetPersistentId(), static_cast<std::uint32_t>(arcs[0].number) + 1);
    EXPECT_EQ(data.texts->GetCount(), 1);
    EXPECT_TRUE(data.anchor);
  }
}

}  // namespace
}  // namespace kelmug::test
