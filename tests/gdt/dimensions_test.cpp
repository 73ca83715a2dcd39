// Dimensions in layouts and with settings that few files have.
#include <gtest/gtest.h>

#include "annotations/annotation_records.h"
#include "gdt/tolerance_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

/// The only dimension of a part.
UG_DIMENSION* dimension_of(const opened_part& part) {
  // Gives null for none and also for more than one, so a test that adds a second dimension can't
  // use it.
  UG_ITERATOR* dimensions = part.entities(UG_TYPE_DIMENSION);
  return dimensions && dimensions->GetCount() == 1 ? UG_DIMENSION::cast(dimensions->GetItem(0)) : nullptr;
}

TEST(dimensions, are_put_in_rows) {
  // The same row has to be found in each of these releases, with plain and with packed numbers.
  for (const int version : {18, 20, 21, 22, 24, 25, 26, 27, 28, 29, 30, 31, 32, 33, 34, 36, 48}) {
    for (const bool packed : {false, true}) {
      SCOPED_TRACE("version " + std::to_string(version) + (packed ? ", packed" : ""));
      tolerance_part made({.version = version, .format = {.packed = packed}});
      for (const std::string name : {"first", "second"}) {
        made.add("UGS::DIM_HORIZ", name, [&](record_builder& out) { made.dimension(out, {.subtype = 1}, 2.5); });
      }
      // The class of a row changes with the release: DIM_CHAIN before 28, one under UGS::PMI in 30
      // and another in 31, and the one under UGS::Annot in 28, 29 and from 32 on.
      const char* class_name = version < 28    ? "UGS::DIM_CHAIN"
                               : version == 30 ? "UGS::PMI::ChainDimension"
                               : version == 31 ? "UGS::PMI::BaselineDimension"
                                               : "UGS::Annot::ChainDimension";
      made.add(class_name, "row", [&](record_builder& out) {
        made.annotation_head(out, 148, {.subtype = 21}, {.leaders = names{}});
        out.f64(55555);
        // The members must come back in this stored order, not in that of adding. The middle link
        // leads to neither dimension and must be left out.
        made.links(out, names{"second", "99.5", "first"});
        out.list_f64({1.25, 2.25});
      });
      const opened_part part(made.build());
      ASSERT_TRUE(part);
      UG_ITERATOR* sets = part.entities(UG_TYPE_DIMENSION_SET);
      ASSERT_TRUE(sets && sets->GetCount() == 1);
      UG_DIMENSION_SET* set = UG_DIMENSION_SET::cast(sets->GetItem(0));
      EXPECT_EQ(set->GetKind(), 21u);
      UG_ITERATOR* members = set->GetMembers();
      ASSERT_EQ(members->GetCount(), 2);
      EXPECT_EQ(members->GetItem(0)->GetPersistentId(), made.id("second"));
      EXPECT_EQ(members->GetItem(1)->GetPersistentId(), made.id("first"));
    }
  }
}

TEST(dimensions, write_their_values_as_their_parameters_say) {
  struct code {
    std::size_t place;
    int value;
  };
  const struct {
    // The kind is the subtype of the dimension, and the codes replace zeros among the 34 whole
    // numbers of its parameters, by place from 0. The rest of the row is what the preferences and
    // the data should tell.
    int kind;
    std::vector<code> codes;
    std::uint32_t tolerance, format, unit, decimals;
    // The second number of the parameters, 1.25, unless the row sets code 9; then the ninth, 8.25.
    double upper;
    int terminators;  // left of two
  } cases[] = {
      {1, {{1, 13}}, 14, 0, 0, 0, 1.25, 2},
      {1, {{1, 14}, {9, 2}}, 12, 2, 0, 0, 8.25, 2},
      {1, {{1, 12}, {7, 16}}, 13, 0, 0, 5, 1.25, 2},
      {1, {{7, 3}, {26, 3}}, 0, 0, 0, 0, 1.25, 1},
      {7, {{9, 1}, {11, 5}, {7, 2}}, 0, 0, 0, 0, 8.25, 2},
      {1, {{11, 5}, {26, 4}}, 0, 0, 5, 0, 1.25, 0},
  };
  // Code 1 selects the tolerance but isn't passed on as stored: 13 becomes 14, 14 becomes 12 and
  // 12 becomes 13. Code 11 is told as the unit for subtype 1 but not for subtype 7, and a 16 at
  // place 7 is told as 5 decimals.
  for (const auto& row : cases) {
    tolerance_part made({.version = 30});
    made.add("UGS::DIM_HORIZ", "dimension", [&](record_builder& out) {
      // The place is the first coordinate of the arrowhead, by which the test tells the two apart.
      const auto arrow = [](double place) {
        return nested_area(1, "UGS::ARWBLK", [place](record_builder& block) {
          block.f64(place, 0, 0, 0, 0.5, 0);
          block.i32(2, 0, 1);
        });
      };
      const record_area parameters = nested_area(1, "UGS::PBDIMR", [&](record_builder& block) {
        for (int i = 0; i < 14; ++i) block.f64(i + 0.25);
        std::vector<int> codes(34);
        // These four places get 103, 105, 116 and 125, so that each value read below shows where
        // it came from. The codes of the row are written later and would win at a shared place,
        // but no row has one.
        for (const std::size_t place : {3, 5, 16, 25}) codes[place] = 100 + static_cast<int>(place);
        for (const code& from : row.codes) codes[from.place] = from.value;
        for (const int value : codes) block.i32(value);
      });
      // What stands last among the areas is read first.
      made.dimension(out, {.subtype = row.kind, .areas = {parameters, arrow(2), arrow(1)}}, 2.5);
    });
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    UG_DIMENSION* dimension = dimension_of(part);
    ASSERT_TRUE(dimension);
    UG_DIMENSION_PREFERENCES* preferences = nullptr;
    EXPECT_EQ(dimension->GetPreferences(preferences), KELMUG_OK);
    UG_DIMENSION_PRIMARY_PREFERENCES* primary = nullptr;
    UG_DIMENSION_SECONDARY_PREFERENCES** secondary = nullptr;
    preferences->GetPrimaryBlock(primary);
    preferences->GetSecondaryBlock(secondary);
    ASSERT_TRUE(primary && secondary);
    EXPECT_EQ(primary->kind, row.tolerance);
    EXPECT_EQ(primary->upper, row.upper);
    EXPECT_EQ(primary->decimal_places, 105);
    EXPECT_EQ(primary->placement, 116);
    EXPECT_EQ(primary->flag, 0);
    EXPECT_EQ(primary->code, -2);
    EXPECT_EQ((*secondary)->values[1], 103);
    EXPECT_EQ((*secondary)->values[2], 125);
    EXPECT_EQ((*secondary)->flags[1], 1);
    EXPECT_EQ((*secondary)->flags[0], 1);
    EXPECT_EQ((*secondary)->values[0], row.format);
    EXPECT_EQ((*secondary)->further_values[0], row.unit);
    EXPECT_EQ((*secondary)->further_values[1], row.decimals);
    std::uint32_t kind = 0;
    UG_DIMENSION_DATA data = {};
    EXPECT_EQ(dimension->GetData(kind, data), KELMUG_OK);
    ASSERT_EQ(data.terminator_count, row.terminators);
    // A 3 at place 26 drops the arrowhead that is read first. Areas are read from the last, so
    // that is the one at 1, and the one at 2 remains.
    if (row.terminators == 1) EXPECT_EQ(data.terminators[0].position[0], 2);
  }
}

TEST(dimensions, tell_only_what_their_release_knows) {
  constexpr KELMUG_ERROR too_old = KELMUG_VERSION_NOT_SUPPORTED;
  // The value can be had from release 19 on and the suppression from 34 on. The flag for a text at
  // zero is refused in 34 too, but with another status, since a horizontal dimension has none.
  const struct {
    int version;
    KELMUG_ERROR value, suppression, text_of_zero;
  } cases[] = {{18, too_old, KELMUG_VERSION_NOT_APPLICABLE, too_old},
               {19, KELMUG_OK, KELMUG_VERSION_NOT_APPLICABLE, too_old},
               {33, KELMUG_OK, KELMUG_VERSION_NOT_APPLICABLE, too_old},
               {34, KELMUG_OK, KELMUG_OK, KELMUG_TYPE_NOT_APPLICABLE}};
  for (const auto& row : cases) {
    SCOPED_TRACE(row.version);
    tolerance_part made({.version = row.version});
    made.add("UGS::Annot::SuppressionStatus", "left out", [](record_builder& out) {
      out.tag(77777);
      out.u8(1);
    });
    made.add("UGS::DIM_HORIZ", "dimension",
             [&](record_builder& out) { made.dimension(out, {.subtype = 1}, 2.5, {.suppression = "left out"}); });
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    UG_DIMENSION* dimension = dimension_of(part);
    ASSERT_TRUE(dimension);
    double value = 7;
    // Starts as neither 0 nor 1, so that the check below proves that even a refused call writes
    // it.
    std::uint8_t is_suppressed = 7;
    // Not null at first, since a refused call has to set it to null.
    std::uint8_t* flag = &is_suppressed;
    UG_DIMENSION_PREFERENCES* preferences = nullptr;
    EXPECT_EQ(dimension->GetValue(value), row.value);
    EXPECT_EQ(dimension->IsSuppressed(is_suppressed), row.suppression);
    EXPECT_EQ(is_suppressed, row.suppression == KELMUG_OK);
    EXPECT_EQ(dimension->GetPreferences(preferences), row.value);
    ASSERT_EQ(preferences != nullptr, row.value == KELMUG_OK);
    // Release 18 gives no preferences, so there is nothing left to ask.
    if (!preferences) continue;
    EXPECT_EQ(preferences->GetKind18Flag(flag), row.text_of_zero);
    EXPECT_EQ(flag, nullptr);
  }
}

TEST(dimensions, of_ordinates_tell_whether_zero_has_a_text) {
  for (const int version : {34, 36, 48}) {
    for (const int mark : {-1, 0, 2}) {  // -1: no object that tells it
      tolerance_part made({.version = version, .format = {.packed = true}});
      made.add("UGS::Annot::OrdinateZeroTextObject", "zero", [&](record_builder& out) {
        out.f64(1.25);
        made.other_links(out, 4);
        // With a mark of -1 this object is in the part, but the dimension doesn't lead to it.
        out.u8(mark);
      });
      made.add("UGS::Annot::VerticalOrdinateDimension", "dimension", [&](record_builder& out) {
        made.dimension_head(out, {.subtype = 18}, {});
        made.other_links(out, 1);
        out.no_class();
        made.link(out, mark < 0 ? "" : "zero");
        out.u8(7, 8, 9, 10);
      });
      const opened_part part(made.build());
      ASSERT_TRUE(part);
      UG_DIMENSION* dimension = dimension_of(part);
      ASSERT_TRUE(dimension);
      UG_DIMENSION_PREFERENCES* preferences = nullptr;
      EXPECT_EQ(dimension->GetPreferences(preferences), KELMUG_OK);
      std::uint8_t* flag = nullptr;
      EXPECT_EQ(preferences->GetKind18Flag(flag), KELMUG_OK);
      ASSERT_TRUE(flag) << version;
      // A stored 2 is told as 1. A dimension without the object still has a flag, of 0, and not an
      // error.
      EXPECT_EQ(*flag, mark > 0) << version;
      // The call must succeed for this kind of dimension and still replace the 7 by 0.
      double value = 7;
      EXPECT_EQ(dimension->GetValue(value), KELMUG_OK);
      EXPECT_EQ(value, 0);
    }
  }
}

TEST(dimensions, are_anchored_where_their_record_says) {
  // Release 17 occurs with two versions of ANN_BASE, so there the class and not the release tells
  // how the point is stored. The same anchor has to come out of all rows.
  const struct {
    int version;
    int layout_of_point;  // 0: that of the release
  } cases[] = {{16, 2}, {17, 2}, {17, 3}, {18, 0}, {19, 0}, {22, 0},
               {23, 0}, {25, 0}, {27, 0}, {28, 0}, {35, 0}, {49, 0}};
  for (const auto& [version, layout] : cases) {
    SCOPED_TRACE(version);
    tolerance_part made({.version = version});
    // Rows with 0 keep the version that the builder gives this class by itself.
    if (layout > 0) made.builder().main().class_named("UGS::ANN_BASE").version = layout;
    made.add("UGS::DIM_HORIZ", "dimension", [&](record_builder& out) { made.dimension(out, {.subtype = 1}, 2.5); });
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    UG_DIMENSION* dimension = dimension_of(part);
    ASSERT_TRUE(dimension);
    std::uint32_t kind = 0;
    UG_DIMENSION_DATA data = {};
    EXPECT_EQ(dimension->GetData(kind, data), KELMUG_OK);
    EXPECT_EQ((triple{data.point[0], data.point[1], data.point[2]}), (triple{1.25, 2.25, 3.25}));
    double value = 7;
    EXPECT_EQ(dimension->GetValue(value), version < 19 ? KELMUG_VERSION_NOT_SUPPORTED : KELMUG_OK);
    // Before release 19 the value is refused and set to 0, though the point can be read.
    EXPECT_EQ(value, version < 19 ? 0 : 2.5);
  }
}

/// Places a text, with ten numbers from 0.25 on.
record_area text_area_of(const tolerance_part& made, const std::string& text, int kind) {
  return nested_area(1, "UGS::TXTBL", [&made, text, kind](record_builder& block) {
    // The first five come back as origin 0.25 and 1.25, angle 2.25, size 3.25 and width 4.25.
    for (int i = 0; i < 10; ++i) block.f64(i + 0.25);
    made.link(block, text);
    // The kind comes first from release 29 on and fourth before that, when the font stood last.
    // Both orders must give font 12, line width 13, alignment 14 and color 15.
    block.version() >= 29 ? block.i32(kind, 12, 13, 14, 15) : block.i32(13, 14, 15, kind, 12);
  });
}

TEST(dimensions, lie_in_their_plane) {
  for (const int version : {28, 30, 34}) {
    SCOPED_TRACE(version);
    tolerance_part made({.version = version});
    // The axes of this plane are y and x of the model, so its normal is their cross product, (0,
    // 0, -1). Going from the model to the plane or back therefore swaps the first two coordinates
    // and turns the sign of the third.
    made.add("UGS::MATRIX", "plane", matrix_record({0, 1, 0}, {1, 0, 0}));
    made.add_point("anchor");
    made.add("UGS::ANN_TEXT_dim_or_main_text", "text", text_of_dimension("12.5\x03"));
    made.add("UGS::ANN_TEXT_dim_dual_text", "second text", text_of_dimension("0.5\x03"));
    made.add("UGS::ANN_LINE_extension_line2", "line", [](record_builder& out) {
      // Four numbers are two points in the plane, (1, 2) and (3, 4), which have no depth of their
      // own.
      const object_head head = {.subtype = 1, .areas = {double_area(1, {1, 2, 3, 4})}};
      out.common_header(head);
      out.object_header(42, head);
    });
    made.add("UGS::DIM_HORIZ", "dimension", [&](record_builder& out) {
      const record_area parameters = nested_area(1, "UGS::PBDIMR", [](record_builder& block) {
        for (int i = 0; i < 14; ++i) block.f64(i + 0.25);
        std::vector<int> codes(34);
        codes[2] = 4, codes[8] = 32, codes[10] = 1;
        for (const int value : codes) block.i32(value);
      });
      std::vector<int> styles(18);
      // Counted from 1 so that each number tells its place: the color of 16 below is the
      // sixteenth.
      for (int i = 0; i < 18; ++i) styles[static_cast<std::size_t>(i)] = i + 1;
      // Builds a named optional value, a list of numbers that equal their places. A segment takes
      // six of them, two points of three coordinates, so 12 give two segments and 6 give one.
      const auto extension = [](const char* name, int count) {
        return optional_value{"UGS::OM::OptDoubleValues", "UGS::Annot::BaseDimension", name,
                              [count](record_builder& value) {
                                value.u8(1);
                                value.i32(count);
                                for (int i = 0; i < count; ++i) value.f64(i);
                              }};
      };
      object_head head = {.subtype = 1, .areas = made.in_plane("plane")};
      head.values = {extension("secondary_extline1", 12), extension("secondary_extline2", 6)};
      head.areas.push_back(int_area(2, styles));
      // What stands last is read first.
      head.areas.push_back(parameters);
      // Added before the main text and therefore read after it, so it has to come out as texts[1].
      // Its kind of 62 is told as 6.
      head.areas.push_back(text_area_of(made, "second text", 62));
      head.areas.push_back(text_area_of(made, "text", 5));
      head.areas.push_back(nested_area(1, "UGS::LINEBK", [&](record_builder& block) {
        made.link(block, "line");
        block.i32(7, 8);
      }));
      made.dimension(out, head, 2.5, {.point = "anchor"});
    });
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    UG_DIMENSION* dimension = dimension_of(part);
    ASSERT_TRUE(dimension);
    std::uint32_t kind = 0;
    UG_DIMENSION_DATA stored = {}, placed = {};
    EXPECT_EQ(dimension->GetData(kind, stored), KELMUG_OK);
    // The copy tells the anchor in the coordinates of the plane: (1, 2, 3) measured along (0, 1,
    // 0), (1, 0, 0) and (0, 0, -1) is (2, 1, -3).
    EXPECT_EQ(dimension->GetDataCopy(kind, placed), KELMUG_OK);
    EXPECT_EQ((triple{stored.point[0], stored.point[1], stored.point[2]}), (triple{1, 2, 3}));
    EXPECT_EQ((triple{placed.point[0], placed.point[1], placed.point[2]}), (triple{2, 1, -3}));
    EXPECT_EQ(stored.color_indexes[5], 16);
    EXPECT_EQ(stored.font_codes[1], 5);
    EXPECT_EQ(stored.width_codes[0], 2);
    ASSERT_EQ(stored.text_count, 2);
    ASSERT_EQ(placed.text_count, 2);
    for (int i = 0; i < 2; ++i) {
      const UG_TEXT_BLOCK& text = placed.texts[i];
      EXPECT_EQ(text.kind, i == 0 ? 5 : 6);
      EXPECT_EQ(text.anchor, 7);
      EXPECT_EQ((std::vector{text.font, text.line_width, text.alignment, text.color_index}),
                (std::vector{12, 13, 14, 15}));
      EXPECT_EQ((triple{text.size, text.angle, text.width}), (triple{3.25, 2.25, 4.25}));
      // The two stored coordinates get the depth of the anchor, -3. In the model that is 0.25
      // along y, 1.25 along x and -3 along the normal (0, 0, -1), which gives (1.25, 0.25, 3).
      EXPECT_EQ((triple{text.origin[0], text.origin[1], text.origin[2]}), (triple{0.25, 1.25, -3}));
      EXPECT_EQ((triple{text.model_origin[0], text.model_origin[1], text.model_origin[2]}), (triple{1.25, 0.25, 3}));
      ASSERT_EQ(text.line_count, 1);
      EXPECT_STREQ(text.lines[0].text, i == 0 ? "12.5\x03" : "0.5\x03");
      // Only the copy gets the depth; the text from GetData stays at 0.
      EXPECT_EQ(stored.texts[i].origin[2], 0);
    }
    ASSERT_TRUE(stored.lines && placed.lines);
    // GetData has just the line of the LINEBK area. The copy adds one for each of the two optional
    // values.
    EXPECT_EQ(stored.lines->line_count, 1);
    ASSERT_EQ(placed.lines->line_count, 3);
    const UG_POLYLINE* lines = placed.lines->lines;
    EXPECT_EQ(lines[0].kind, UG_POLYLINE_EXTENSION_2);
    // The depth of -3 is put behind each pair of the stored coordinates.
    EXPECT_EQ((std::vector<double>(lines[0].points, lines[0].points + 6)), (std::vector<double>{1, 2, -3, 3, 4, -3}));
    EXPECT_EQ(lines[1].kind, UG_POLYLINE_SECOND_EXTENSION);
    EXPECT_EQ(lines[1].segment_count, 2);
    // Optional values already have three coordinates for each point and are taken over as they
    // are, so the twelfth number is 11 and not the depth.
    EXPECT_EQ(lines[1].points[11], 11);
    EXPECT_EQ(lines[2].kind, UG_POLYLINE_SECOND_EXTENSION);
    EXPECT_EQ(lines[2].segment_count, 1);
    UG_DIMENSION_PREFERENCES* preferences = nullptr;
    EXPECT_EQ(dimension->GetPreferences(preferences), KELMUG_OK);
    UG_DIMENSION_OPTIONAL_PREFERENCES* second_unit = nullptr;
    preferences->GetOptionalBlock(second_unit);
    ASSERT_TRUE(second_unit);
    EXPECT_EQ(second_unit->values[0], 1);
    EXPECT_EQ(second_unit->values[3], 6);
    EXPECT_EQ(second_unit->values[4], 2);
    EXPECT_EQ(second_unit->upper, 8.25);
  }
}

TEST(dimensions, are_drawn_with_arcs_and_arrowheads) {
  const struct {
    // The first goes to place 22 of the codes and the second to place 26, where 2 leaves only the
    // arrowhead that is read first.
    int arrows, kept;  // codes of its parameters
    // Four angles are two arcs, told as one: 1 to 2 and 3 to 4 give 1 to 4. If the second ends
    // where the first begins, as 3 to 1 and 1 to 2 do, the whole runs from 3 to 2. An end of 0
    // after a start of 0.5 becomes a full turn, 6.283.
    std::vector<double> angles;
    int placement;
    double start, end;
  } cases[] = {
      {257, 2, {1, 2, 3, 4}, 1, 1, 4},
      {258, 1, {1, 2, 3, 1}, 2, 3, 2},  // it begins behind the text
      {3, 0, {0.5, 0}, 3, 0.5, 6.283185307179586},
      {5, 0, {0.5, 1.5}, 0, 0.5, 1.5},
  };
  for (const auto& row : cases) {
    SCOPED_TRACE(row.arrows);
    tolerance_part made({.version = 30});
    made.add("UGS::ANN_TEXT_dim_or_main_text", "text", text_of_dimension("12.5\x03"));
    made.add("UGS::ANN_ARC_extension_arc1", "arc", [&](record_builder& out) {
      const object_head head = {.subtype = 2, .areas = {double_area(1, row.angles)}};
      out.common_header(head);
      out.object_header(42, head);
    });
    made.add("UGS::DIM_HORIZ", "dimension", [&](record_builder& out) {
      const auto end = [](int kind) {
        return nested_area(1, "UGS::ARWBLK", [kind](record_builder& block) {
          // Both ends have the same numbers, so the different sizes expected below come from the
          // kind alone.
          block.f64(1, 2, 0.25, 0, 0.5, 0.75);
          block.i32(kind, 0, 1);
        });
      };
      const record_area spacing = nested_area(1, "UGS::PBFMDP", [](record_builder& block) {
        // The first number comes back as the line space of the text.
        block.f64(1.5, 2.5);
        block.i32(7, 8, 9);
      });
      const record_area parameters = nested_area(1, "UGS::PBDIMR", [&](record_builder& block) {
        // The first number of the parameters is the length of the arrowhead, here 10 instead of
        // 0.25.
        block.f64(10);
        for (int i = 1; i < 14; ++i) block.f64(i + 0.25);
        for (int i = 0; i < 34; ++i) block.i32(i == 22 ? row.arrows : i == 26 ? row.kept : 0);
      });
      const record_area arc = nested_area(1, "UGS::ARCBK", [&](record_builder& block) {
        // The third number is the radius. The angles aren't here but in the object linked next.
        block.f64(5, 6, 7);
        made.link(block, "arc");
        block.i32(7, 8);
      });
      // What stands last is read first.
      made.dimension(out,
                     {.subtype = 1,
                      .layer = 33,
                      .areas = {spacing, parameters, arc, end(UG_TERMINATOR_DOT), end(UG_TERMINATOR_ARROW),
                                text_area_of(made, "text", 9)}},
                     2.5);
    });
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    UG_DIMENSION* dimension = dimension_of(part);
    ASSERT_TRUE(dimension);
    std::uint32_t kind = 0;
    UG_DIMENSION_DATA data = {};
    EXPECT_EQ(dimension->GetDataCopy(kind, data), KELMUG_OK);
    EXPECT_EQ(data.layer, 33);
    EXPECT_EQ(data.arrow_placement, row.placement);
    ASSERT_EQ(data.text_count, 1);
    // The stored kind of 9 is told as 7.
    EXPECT_EQ(data.texts[0].kind, 7);
    EXPECT_EQ(data.texts[0].line_space, 1.5);
    ASSERT_EQ(data.terminator_count, row.kept == 2 ? 1 : 2);
    const UG_TERMINATOR& arrow = data.terminators[0];
    EXPECT_EQ(arrow.kind, UG_TERMINATOR_ARROW);
    EXPECT_EQ((triple{arrow.length, arrow.direction, arrow.size}), (triple{10, 0.25, 0}));
    // The width isn't stored. It is 2 * 10 * tan(0.25), with the 10 being the length.
    EXPECT_NEAR(arrow.width, 5.106838, 1e-6);
    if (row.kept != 2) {
      const UG_TERMINATOR& dot = data.terminators[1];
      // A dot takes the last number of its area, 0.75, for all three sizes and not the 10 of the
      // arrowhead.
      EXPECT_EQ((triple{dot.length, dot.width, dot.size}), (triple{0.75, 0.75, 0.75}));
    }
    ASSERT_EQ(data.arc_count, 1);
    EXPECT_EQ(data.arcs[0].kind, 2);
    EXPECT_EQ(data.arcs[0].radius, 7);
    EXPECT_EQ(data.arcs[0].start_angle, row.start);
    EXPECT_EQ(data.arcs[0].end_angle, row.end);
  }
}

TEST(dimensions, have_texts_that_users_put_together) {
  for (const int version : {34, 48}) {
    SCOPED_TRACE(version);
    tolerance_part made({.version = version, .format = {.packed = true}});
    // Adds a text object: a head of two short numbers and five doubles that the classes added this
    // way share, then the fields of its own.
    const auto add_text = [&](const std::string& kind, const std::string& name, const record& fields) {
      made.add("UGS::Annot::" + kind, name, [=](record_builder& out) {
        out.u16(5, 6);
        for (int i = 0; i < 5; ++i) out.f64(i + 0.5);
        fields(out);
      });
    };
    // Lines and paragraphs have one form, a list of links: the paragraph leads to its lines, and a
    // line to its elements.
    const auto add_list = [&](const std::string& kind, const std::string& name, const names& members) {
      add_text(kind, name, [&made, members](record_builder& out) {
        out.f64(5.5, 6.5);
        made.links(out, members);
        out.u8(7);
      });
    };
    made.add("UGS::ANN_TEXT_dim_or_main_text", "text", text_of_dimension("12.5\x03"));
    made.add("UGS::Annot::TextElement", "element", [&](record_builder& out) {
      out.u16(5, 6);
      // Each number is its place plus 0.25, by which the checks can name its role: the origin is
      // the fifteenth to seventeenth, the size the fourth and the height the nineteenth.
      for (int i = 0; i < 20; ++i) out.f64(i + 0.25);
      out.f64(55555);
      out.class_index("UGS::Annot::SimpleTextContent");
      out.u8(1);
      out.i32(1);
      out.text("TYP");
      out.no_list();
      out.u16(1, 2, 3, 4);
      out.u8(7);
    });
    for (const std::string name : {"element", ""}) {
      add_text("SimpleText", "simple " + name, [&made, name](record_builder& out) { made.link(out, name); });
    }
    // The order of the parts matters: the first element has the text of the other dimension and
    // then simple texts, the second has a simple text in front of it.
    const std::pair<const char*, names> elements[] = {{"behind", {"other", "simple element", "simple "}},
                                                      {"before", {"simple ", "other", ""}}};
    for (const auto& [name, parts] : elements) {
      add_text("DimensionObjectText", std::string("parts ") + name, [&made, parts = parts](record_builder& out) {
        for (const std::string& part : parts) made.link(out, part);
      });
      add_text("CalloutDimObjElementText", name, [&made, name = std::string(name)](record_builder& out) {
        made.link(out, "parts " + name);
        // The last byte comes back as the flag of the text: 0 for the first element and 1 for the
        // second.
        out.u8(7, name == "before");
      });
    }
    add_list("TextLine", "first line", {"behind"});
    add_list("TextLine", "second line", {"99.5", "before"});  // not only texts
    // The link between the lines leads to no line and must not count, so two texts are found and
    // not three.
    add_list("TextParagraph", "paragraph", {"first line", "99.5", "second line"});
    add_text("CalloutDimObjText", "callout", [&](record_builder& out) { made.link(out, "paragraph"); });
    made.add("UGS::DIM_HORIZ", "other", [&](record_builder& out) {
      // Read from the last, these areas give the kinds 5 and 3, in the order in which they start
      // the first composed text.
      made.dimension(out, {.subtype = 1, .areas = {text_area_of(made, "text", 3), text_area_of(made, "text", 5)}}, 2.5);
    });
    made.add("UGS::DIM_HORIZ", "dimension", [&](record_builder& out) {
      made.dimension(out, {.subtype = 1, .areas = {text_area_of(made, "text", 3)}}, 2.5, {.callout = "callout"});
    });
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    UG_ITERATOR* dimensions = part.entities(UG_TYPE_DIMENSION);
    ASSERT_EQ(dimensions->GetCount(), 2);
    // The dimension with the callout was added second. The first only lends its text.
    UG_DIMENSION* dimension = UG_DIMENSION::cast(dimensions->GetItem(1));
    std::uint32_t count = 0;
    EXPECT_EQ(dimension->GetTextCount(count), KELMUG_OK);
    ASSERT_EQ(count, 2);
    UG_DIMENSION_TEXT* text = nullptr;
    // Texts are counted from 0, so 2 is already past the end.
    EXPECT_EQ(dimension->GetText(2, text), KELMUG_INVALID_PARAMETER);

    ASSERT_EQ(dimension->GetText(0, text), KELMUG_OK);
    EXPECT_EQ(text->kind, 21);
    EXPECT_EQ(text->flag, 0);
    ASSERT_EQ(text->block_count, 4);
    // The blocks of the other dimension keep their kinds, and the simple texts behind it get 100
    // and 101. The last one counts as a block although it has no lines.
    const int kinds[] = {5, 3, 100, 101};
    for (int i = 0; i < 4; ++i) EXPECT_EQ(text->blocks[i].kind, kinds[i]) << i;
    const UG_TEXT_BLOCK& written = text->blocks[2];
    ASSERT_EQ(written.line_count, 1);
    EXPECT_STREQ(written.lines[0].text, "TYP");
    EXPECT_EQ((triple{written.origin[0], written.origin[1], written.origin[2]}), (triple{14.25, 15.25, 16.25}));
    EXPECT_EQ((triple{written.size, written.angle, written.width}), (triple{3.25, 4.25, 0}));
    EXPECT_EQ((triple{written.height, written.parameters[0], written.parameters[1]}), (triple{18.25, 19.25, 7.25}));
    const UG_TEXT_BLOCK& empty = text->blocks[3];
    EXPECT_EQ(empty.line_count, 0);
    EXPECT_EQ((triple{empty.size, empty.angle, empty.height}), (triple{3.25, 0, 0}));

    ASSERT_EQ(dimension->GetText(1, text), KELMUG_OK);
    EXPECT_EQ(text->flag, 1);
    // One simple text and the two blocks of the other dimension. Since it stands in front of them,
    // the simple text has the kind -1 and not 100.
    ASSERT_EQ(text->block_count, 3);
    EXPECT_EQ(text->blocks[0].kind, -1);
  }
}

/// Names and values of what lines or an arc belong to.
std::string measured_by(const tolerance_part& made, std::int32_t count, const UG_ASSOCIATED_OBJECT* objects) {
  // An object with the id of the face is told as face and each other one as point, followed by its
  // values, as in "point 14 11 12". Without objects the text is empty.
  std::string all;
  for (std::int32_t i = 0; i < count; ++i) {
    all += objects[i].persistent_id == made.id("face") ? "face" : "point";
    for (const std::int32_t value : objects[i].values) all += " " + std::to_string(value);
  }
  return all;
}

TEST(dimensions, tell_what_they_measure) {
  const struct {
    names pieces;
    bool has_association;
    // A lone "-" means that there are no lines or no arc. An empty text, or one that starts with
    // the side, means that they exist but name no object.
    std::string lines, lines_in_feature, arc_in_feature;  // of its tolerance feature
  } cases[] = {
      {{"LINEBK"}, true, "face 0 0 0 side 23", " side 23", "-"},
      {{"ARCBK"}, true, "face -1 -1 -1 side -1", "-", ""},
      {{"ARCBK"}, false, "-", "-", ""},
      {{"ANASOC", "ARCBK"}, true, "point 14 11 12 side 23", "point 14 11 12 side 23", "point 14 11 12"},
  };
  // The dimension doesn't link the face itself. It is found from the association through the way
  // and the point on the face, so the third row, which has no association, tells nothing. In the
  // last row ANASOC names a point directly, and that one is told instead of the face.
  for (const auto& row : cases) {
    SCOPED_TRACE(row.lines);
    tolerance_part made({.version = 34});
    made.add("UGS::Solid::Face", "face", face_record({.id = 1}));
    made.add("UGS::POINT", "point", point_record({1, 2, 3}));
    made.builder().main().set_class("UGS::Annot::PointOnObject", "UGS::POINT_parms");
    // This point is stored with its place on an object, and that link is the only one that leads
    // to the face.
    made.add("UGS::POINT", "on face", [&](record_builder& out) {
      geometry_head(out, 2, {});
      out.f64(1, 2, 3);
      write_place_head(out, "UGS::Annot::PointOnObject");
      made.link(out, "face");
      out.link(-1);
      out.i32(0);
      out.u8(0);
    });
    made.add("UGS::Annot::DraftPointAssociativity", "way", [&](record_builder& out) {
      out.no_class();
      out.u8(7);
      made.link(out, "on face");
    });
    made.add("UGS::Annot::Association", "association", [&](record_builder& out) { made.links(out, names{"way"}); });
    // The same record is stored under two classes, as a dimension of its own and as the size of a
    // tolerance feature. The feature tells less: the face is never expected there.
    for (const char* class_name : {"UGS::DIM_HORIZ", "UGS::TOL_FEAT_DIM_horiz"}) {
      made.add(class_name, class_name, [&](record_builder& out) {
        object_head head = {.subtype = 1};
        head.areas.push_back(nested_area(1, "UGS::PBDIMR", [](record_builder& block) {
          for (int i = 0; i < 14; ++i) block.f64(i + 0.25);
          // Each code equals its place, so a side of 23 shows that it was read from place 23.
          for (int i = 0; i < 34; ++i) block.i32(i);
        }));
        for (const std::string& piece : row.pieces) {
          head.areas.push_back(nested_area(1, "UGS::" + piece, [&](record_builder& block) {
            if (piece == "ARCBK") block.f64(1, 2, 3);
            piece == "ANASOC" ? made.link(block, "point") : block.link(-1);
            // Of 11 to 14 the answer has the fourth, the first and the second, hence "14 11 12".
            // The 7 and 8 of the other areas don't turn up in it.
            piece == "ANASOC" ? block.i32(11, 12, 13, 14) : block.i32(7, 8);
          }));
        }
        made.dimension(out, head, 2.5, {.association = row.has_association ? "association" : ""});
      });
    }
    // The feature reaches its dimension only through this instance.
    made.add_instance("shows size", {"UGS::TOL_FEAT_DIM_horiz"});
    made.add_feature("feature", {.instances = names{"shows size"}});
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    const auto lines_of = [&](const UG_DIMENSION_DATA& data) {
      EXPECT_EQ(data.has_lines, data.lines != nullptr);
      if (!data.lines) return std::string("-");
      return measured_by(made, data.lines->object_count, data.lines->objects) + " side " +
             std::to_string(data.lines->stub_side);
    };
    std::uint32_t kind = 0;
    UG_DIMENSION_DATA data = {};
    UG_DIMENSION* dimension = UG_DIMENSION::cast(part.entities(UG_TYPE_DIMENSION)->GetItem(0));
    ASSERT_TRUE(dimension);
    EXPECT_EQ(dimension->GetDataCopy(kind, data), KELMUG_OK);
    EXPECT_EQ(lines_of(data), row.lines);
    // What the association leads to is told with the lines, even where only an arc is stored, so
    // the arcs of the dimension itself name nothing.
    for (std::int32_t i = 0; i < data.arc_count; ++i) EXPECT_EQ(data.arcs[i].object_count, 0);

    std::int32_t count = 0;
    UG_DIMENSION_DATA* shown = nullptr;
    UG_GDT_FEATURE* feature = UG_GDT_FEATURE::cast(part.entities(UG_TYPE_GDT_FEATURE)->GetItem(0));
    EXPECT_EQ(feature->GetDimensionData(count, shown), KELMUG_OK);
    ASSERT_EQ(count, 1);
    EXPECT_EQ(lines_of(*shown), row.lines_in_feature);
    EXPECT_EQ(shown->arc_count ? measured_by(made, shown->arcs->object_count, shown->arcs->objects) : "-",
              row.arc_in_feature);
    // The result of GetDimensionData is handed over to the caller, who has to free it.
    KELMUG::DeleteMemory(shown);
  }
}

TEST(dimensions, tell_when_memory_ran_out) {
  if (!scarce_memory::is_possible) GTEST_SKIP() << "memory can't be made to run out here";
  tolerance_part made({.version = 34});
  made.add("UGS::DIM_HORIZ", "dimension", [&](record_builder& out) { made.dimension(out, {.subtype = 1}, 2.5); });
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  UG_DIMENSION* const dimension = dimension_of(part);
  ASSERT_TRUE(dimension);
  // Scarce first and then not, on the same dimension: a failed call mustn't leave anything behind
  // that spoils the next one.
  for (const bool is_scarce : {true, false}) {
    const KELMUG_ERROR expected = is_scarce ? KELMUG_OUT_OF_MEMORY : KELMUG_OK;
    double value = 7;
    UG_DIMENSION_PREFERENCES* preferences = nullptr;
    std::uint32_t texts = 7;
    KELMUG_ERROR found[3];
    {
      // Memory is scarce only within these braces, since the checks behind them may need some
      // themselves.
      const scarce_memory all_used(is_scarce ? 1 : 0);
      found[0] = dimension->GetValue(value);
      found[1] = dimension->GetPreferences(preferences);
      found[2] = dimension->GetTextCount(texts);
    }
    for (const KELMUG_ERROR status : found) EXPECT_EQ(status, expected);
    EXPECT_EQ(value, is_scarce ? 0 : 2.5);
    EXPECT_EQ(preferences != nullptr, !is_scarce);
    // This dimension has no callout, so 0 is the right count after success too. After a failure it
    // shows that the 7 was overwritten.
    EXPECT_EQ(texts, 0u);
  }
}

TEST(dimensions, are_read_whatever_their_annotations_lead_to) {
  tolerance_part made({.version = 34});
  // The 41 notes form a ring: the association of each leads eight times to its way, the way to the
  // next note, and the last way back to the first note. Following each link anew would never end,
  // and even without the ring the paths would multiply by eight at each note.
  constexpr int last = 40;
  for (int i = 0; i <= last; ++i) {
    const std::string own = std::to_string(i), next = std::to_string(i == last ? 0 : i + 1);
    made.add("UGS::ANN_NOTE", "note " + own, [&made, own](record_builder& out) {
      made.annotation_head(out, 25, {}, {.association = "association " + own});
    });
    made.add("UGS::Annot::DraftPointAssociativity", "way " + own, [&made, next](record_builder& out) {
      out.no_class();
      out.u8(7);
      made.link(out, "note " + next);
    });
    made.add("UGS::Annot::Association", "association " + own,
             [&made, own](record_builder& out) { made.links(out, names(8, "way " + own)); });
  }
  // Enters the ring at its first association. The value has to be read as if the ring weren't
  // there.
  made.add("UGS::DIM_HORIZ", "dimension",
           [&](record_builder& out) { made.dimension(out, {.subtype = 1}, 2.5, {.association = "association 0"}); });
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  double value = 0;
  EXPECT_EQ(dimension_of(part)->GetValue(value), KELMUG_OK);
  EXPECT_EQ(value, 2.5);
}

}  // namespace
}  // namespace kelmug::test
