// How parts are displayed, in the layouts of their records: those of real files, and those that none has.
#include <gtest/gtest.h>

#include <algorithm>
#include <iterator>
#include <string>
#include <vector>

#include "part/display_settings.h"
#include "part/part.h"
#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

/// Fields that nobody asks for. Their values take different widths in packed data.
struct filler {
  // Held by reference, so the fillers land in the caller's record at the place where they are
  // called.
  record_builder& out;
  void doubles(int count) const {
    for (; count > 0; --count) out.f64(0.1);
  }
  void integers(int count) const {
    for (; count > 0; --count) out.i32(77777);
  }
  void shorts(int count) const {
    for (; count > 0; --count) out.u16(7777);
  }
  void bytes(int count) const {
    for (; count > 0; --count) out.u8(1);
  }
  void no_objects(int count) const {
    for (; count > 0; --count) out.no_class();
  }
};

// Has to be called exactly where the display record holds this nested object. Its values are
// fillers, but their number counts: one field too many or too few would shift the background, the
// layout and the colours behind it.
void write_face_analysis(record_builder& out, int layout) {
  const filler fill = {out};
  out.class_index("UGS::DISPLAY_face_analysis");
  // 18 doubles below layout 25, 63 from 25 to 45, and 59 from 46 on.
  fill.doubles(layout < 25 ? 18 : layout < 46 ? 63 : 59);
  if (layout >= 20) out.text("analysis");
  // The layout is part of the loop's condition, so below 66 the loop ends before its first step;
  // from 66 on it writes twenty texts.
  for (int i = 0; layout >= 66 && i < 20; ++i) out.text("shown");
  if (layout >= 46) out.optional_values();
  // Layout 24 is an exception: 20 to 23 have 13 integers, 24 has 12 again, and 25 and later have
  // 43. It has to be named before the test for less than 25, which would give it 13.
  fill.integers(layout < 20 || layout == 24 ? 12 : layout < 25 ? 13 : 43);
  if (layout >= 55) fill.bytes(1);
}

/// The first background is plain, the second one isn't.
void write_background(record_builder& out, int layout) {
  out.class_index("UGS::DISPLAY_background");
  // Both backgrounds store the same six numbers, and their kinds follow only after the second set.
  // The test can therefore tell a stored background from a plain one, whose colour has to come
  // from elsewhere.
  for (int i = 0; i < 2; ++i) out.f64(0.5, 0, 1, 0.2, 0.4, 0.6);
  if (layout >= 57) out.text("image");
  out.i32(0, 1);
  if (layout >= 57) out.i32(77777);
}

// The class index that the record links to as its current layout. The test expects the same number
// back from the settings.
constexpr int stored_layout = 1;

/// "UGS::DISPLAY_root" with the colour 3 and the pair 1 and 2.
record display_record(int pair_flag) {
  // Captures the flag by copy, because the builder runs this function after display_record has
  // returned.
  return [=](record_builder& out) {
    const int layout = out.layout("UGS::DISPLAY_root");
    const filler fill = {out};
    out.common_header();
    out.object_header(60);
    // Below layout 14 the record ends behind its headers, so the test expects neither a colour nor
    // a current layout for 13.
    if (layout < 14) return;
    // The number of doubles goes up and down: 10 for the layouts 14 to 23, 4 up to 37, 5 up to 45,
    // 2 up to 56, then 10 again.
    fill.doubles(layout < 24 ? 10 : layout < 38 ? 4 : layout < 46 ? 5 : layout < 57 ? 2 : 10);
    write_face_analysis(out, layout);
    out.class_index("UGS::DISPLAY_view_expstat");
    fill.bytes(1);
    // Layout 14 has a single integer in place of the background, so the backgrounds expected for
    // it can't come from this record.
    layout == 14 ? fill.integers(1) : write_background(out, layout);
    if (layout >= 23) {
      out.class_index("UGS::DISPLAY_random_color");
      fill.integers(3);
    }
    // The layouts up to 30 return inside this block. They have no pair of colours, and the flag at
    // the end isn't written for them.
    if (layout <= 30) {
      if (layout >= 23) fill.integers(layout >= 27 ? 4 : 3);
      out.link(stored_layout);
      // The layouts 14 to 18 end behind the link, without a colour of their own. The test expects
      // 15 for them, a number that this record never writes.
      if (layout < 19) return;
      if (layout < 23) fill.integers(3), fill.shorts(2);
      if (layout >= 23 && layout <= 26) fill.shorts(1);
      // Only layout 28 has this link and the nine shorts. Without them the colour would be read
      // from the wrong place in that layout alone.
      if (layout == 28) out.link(-1), fill.shorts(9);
      return out.u16(3);
    }
    if (layout < 34) {
      fill.integers(1);
    } else {
      // Each comparison adds one when it holds. Layout 45 gets 1 + 2 + 1 + 1 + 1 + 3 = 9 absent
      // objects, while 46 gets 7, because the two of the layouts 39 to 45 are gone again.
      fill.no_objects(1 + (layout >= 39 && layout < 46 ? 2 : 0) + (layout >= 40) + (layout >= 41) + (layout >= 42) +
                      (layout >= 44 ? 3 : 0));
    }
    if (layout >= 46) out.link(-1), fill.no_objects(1);
    if (layout >= 49) out.list_i32({77777, 1});
    if (layout >= 51) fill.no_objects(2);
    if (layout >= 57)
      fill.no_objects(1 + (layout >= 59) + (layout >= 60) + (layout >= 62) + (layout >= 67) + (layout >= 69));
    // From layout 31 on the link stands behind the optional objects, so a wrong count above would
    // spoil the current layout as well as the colours.
    out.link(stored_layout);
    if (layout < 37) {
      fill.integers(3);
      layout < 34 ? fill.shorts(1) : fill.integers(1);
      fill.shorts(1);
      // In the layouts 31 to 36 the pair 1 and 2 comes first and the colour 3 last, with a filler
      // between them.
      out.u16(1, 2, 7777, 3);
      fill.shorts(layout < 34 ? 2 : layout == 34 ? 3 : layout == 35 ? 5 : 6);
      fill.bytes(layout < 34 ? 2 : layout == 34 ? 1 : layout == 35 ? 5 : 4);
    } else {
      // The last term holds only for the layouts 57 to 64: these have 9 + 1 + 1 + 1 = 12 integers,
      // and 65 and later have 11.
      fill.integers(9 + (layout >= 48) + (layout >= 56) + (layout >= 57 && layout <= 64));
      // From layout 37 on the order is turned round: the colour is the third short, and the pair
      // stands at the end.
      out.u16(7777, 7777, 3, 7777, 7777, 1, 2);
      fill.shorts(layout < 42 ? 4 : 2);
      fill.bytes(1);
    }
    // The flag decides whether the pair counts. The tests write 1 for a pair that is in use and 2
    // for one that has to be ignored although its colours are stored.
    out.u8(pair_flag);
  };
}

byte_vector part_with_display(int layout, int pair_flag, bool is_packed, bool has_colors = true) {
  // Before NX 12 the layout would tell the release.
  part_builder made({.version = 40, .format = {.packed = is_packed}});
  segment_builder& main = made.main();
  // The layout is set before the record is added, since display_record asks the builder for it to
  // choose its fields.
  main.class_named("UGS::DISPLAY_root").version = layout;
  // These classes occur only nested in the display record. They get the same layout as the root,
  // so one number describes the whole record.
  for (const char* name : {"UGS::DISPLAY_face_analysis", "UGS::DISPLAY_view_expstat", "UGS::DISPLAY_background",
                           "UGS::DISPLAY_random_color"}) {
    main.class_named(name) = {name, "UGS::DISPLAY", layout, "UGS::OM::SubObject"};
  }
  main.add("UGS::DISPLAY_root", display_record(pair_flag));
  if (has_colors) {
    // Only colour 0 has values of its own, because the plain background is expected to show it.
    // The others have to exist so that the indices 1 to 3 can be found.
    main.add("UGS::COLOR_table", color_table_record({{"0", {0.2, 0.4, 0}}, {"1", {}}, {"2", {}}, {"3", {}}}));
  }
  return made.build();
}

/// The index of a colour, or the code of the failure.
template <class Get>
int color_or_error(Get get) {
  UG_COLOR* color = nullptr;
  const KELMUG_ERROR error = get(color);
  EXPECT_EQ(color == nullptr, error != KELMUG_OK);
  return color ? static_cast<int>(color->GetIndex()) : -error;
}

TEST(display_settings, are_found_in_every_layout) {
  // The rows stand for the layouts around which the record changes, such as 18 and 19, where the
  // colour appears, or 30 and 31, where the pair does. The colour -39 marks the layout whose
  // settings have none.
  const struct {
    int layout;
    int color;
  } rows[] = {{13, -39}, {14, 15}, {15, 15}, {18, 15}, {19, 3}, {20, 3}, {22, 3}, {23, 3}, {24, 3}, {25, 3}, {26, 3},
              {27, 3},   {28, 3},  {29, 3},  {30, 3},  {31, 3}, {33, 3}, {34, 3}, {35, 3}, {36, 3}, {37, 3}, {38, 3},
              {41, 3},   {42, 3},  {45, 3},  {46, 3},  {48, 3}, {51, 3}, {57, 3}, {64, 3}, {69, 3}};
  for (const auto& [layout, color] : rows) {
    for (const bool is_packed : {false, true}) {
      SCOPED_TRACE("layout " + std::to_string(layout) + (is_packed ? " packed" : ""));
      const opened_part part(part_with_display(layout, 1, is_packed));
      ASSERT_TRUE(part);
      // The settings belong to the part's implementation, so the public pointer has to be cast
      // down to reach them.
      const auto& settings = display_settings::of(*static_cast<ug_part*>(part.operator->()));
      EXPECT_EQ(settings.color, color == -39 ? display_settings::no_color : color);
      EXPECT_EQ(settings.current_layout, layout < 14 ? -1 : stored_layout);

      UG_PART_PREFERENCES* preferences = nullptr;
      ASSERT_EQ(part->GetPartPreferences(preferences), KELMUG_OK);
      EXPECT_EQ(preferences->HasColorPair(), layout >= 31);
      // The pair is stored from layout 31 on. Before that both getters have to refuse with the
      // error 37 instead of handing out a colour.
      EXPECT_EQ(color_or_error([&](UG_COLOR*& out) { return preferences->GetPairColorA(out); }),
                layout >= 31 ? 1 : -37);
      EXPECT_EQ(color_or_error([&](UG_COLOR*& out) { return preferences->GetPairColorB(out); }),
                layout >= 31 ? 2 : -37);

      UG_BACKGROUND background;
      part->GetDisplayProperties()->GetBackground(background);
      // Components are stored from 0 to 1 and returned times 255: 0.5 becomes 127.5, and 0.2
      // becomes 51. The plain values are colour 0 of the table, 0.2, 0.4 and 0, followed by -1 for
      // the three components that a plain background doesn't use.
      const double plain[] = {51, 102, 0, -1, -1, -1}, stored[] = {127.5, 0, 255, 51, 102, 153};
      EXPECT_EQ(background.kind1, UG_BACKGROUND_PLAIN);
      // The first background has the kind 0, so colour 0 is expected even where the record stores
      // other numbers for it.
      EXPECT_TRUE(std::ranges::equal(background.values1, plain));
      // Layout 14 has no background in its record, and 13 has nothing behind its headers. Both
      // backgrounds then have to be plain and alike.
      EXPECT_EQ(background.kind2, layout < 15 ? 0u : 1u);
      for (int i = 0; i < 6; ++i) EXPECT_DOUBLE_EQ(background.values2[i], layout < 15 ? plain[i] : stored[i]);
    }
  }
}

TEST(display_settings, may_lack_backgrounds_and_a_color_pair) {
  // Layout 46 could hold a pair, but the flag 2 turns it off, and the table of colours is left
  // out.
  const opened_part part(part_with_display(46, 2, true, false));
  ASSERT_TRUE(part);
  UG_PART_PREFERENCES* preferences = nullptr;
  ASSERT_EQ(part->GetPartPreferences(preferences), KELMUG_OK);
  EXPECT_EQ(color_or_error([&](UG_COLOR*& out) { return preferences->GetPairColorA(out); }), -37);
  EXPECT_EQ(color_or_error([&](UG_COLOR*& out) { return preferences->GetColor(out); }), -39);  // no table of colours
  UG_BACKGROUND background;
  part->GetDisplayProperties()->GetBackground(background);
  EXPECT_EQ(background.kind1, UG_BACKGROUND_NONE);
  EXPECT_NE(background.values2[5], background.values2[5]);  // every byte is set, which is no number
}

// The record breaks off within the background. Opening the part still has to succeed, while the
// background and the colour have to be reported as missing.
TEST(display_settings, keep_what_stands_in_front_of_a_damage) {
  for (const int layout : {18, 30}) {
    part_builder made({.version = 40});
    made.main().class_named("UGS::DISPLAY_root").version = layout;
    made.main().add("UGS::DISPLAY_root", [&](record_builder& out) {
      out.common_header();
      out.object_header(60);
      filler{out}.doubles(layout < 24 ? 10 : 4);
      // Takes the places of the face analysis and the "expstat" object, which may be absent. The
      // reader thus comes to the background with little in front of it.
      filler{out}.no_objects(2);
      out.class_index("UGS::DISPLAY_background");
      filler{out}.doubles(12);  // without their kinds
    });
    // Sixteen colours include the index 15, which an undamaged record of layout 18 yields. The
    // error -39 therefore can't come from a table that is too short.
    made.main().add("UGS::COLOR_table", color_table_record(std::vector<color>(16)));
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    UG_BACKGROUND background;
    part->GetDisplayProperties()->GetBackground(background);
    EXPECT_EQ(background.kind1, UG_BACKGROUND_NONE) << layout;
    UG_PART_PREFERENCES* preferences = nullptr;
    ASSERT_EQ(part->GetPartPreferences(preferences), KELMUG_OK);
    EXPECT_EQ(color_or_error([&](UG_COLOR*& out) { return preferences->GetColor(out); }), -39) << layout;
  }
}

TEST(display_settings, have_the_grid_of_every_layout) {
  for (const int layout : {1, 2, 3, 6, 7, 13, 14}) {
    for (const int kind : {0, 5}) {
      // The format is tied to the kind, so both formats are tried in every layout without a third
      // loop.
      part_builder made({.version = 40, .format = {.packed = kind == 0}});
      // The layout belongs to the base class of both grids. The concrete class below names this
      // one as its base and gets the same layout.
      made.main().class_named("UGS::SKELETON_grid") = {"UGS::SKELETON_grid", "UGS::SKELETON", layout,
                                                       "UGS::RM_displayable_entity"};
      const char* class_name = kind == 0 ? "UGS::SKELETON_grid_modeling" : "UGS::SKELETON_PlaneGrid";
      made.main().class_named(class_name) = {class_name, "UGS::SKELETON", layout, "UGS::SKELETON_grid"};
      made.main().add(class_name, [&](record_builder& out) {
        const filler fill = {out};
        out.common_header();
        out.object_header(52);
        out.display_block();
        // The first two layouts have 16 single bytes where later ones have four doubles.
        layout < 3 ? fill.bytes(16) : fill.doubles(4);
        fill.integers(layout >= 14 ? 1 : 7);
        out.i32(kind);
        // Of the fields behind the kind, layout 14 has 14 integers, 7 to 13 have 8, and earlier
        // ones have 2. Layout 1 adds one more integer, and 2 to 13 add one or two bytes instead.
        fill.integers(layout >= 14 ? 14 : layout >= 7 ? 8 : 2);
        if (layout < 2) fill.integers(1);
        if (layout >= 2 && layout < 14) fill.bytes(layout >= 7 ? 2 : 1);
        // The two flags always differ, so reading them in the wrong order or one byte off is
        // noticed.
        out.u8(kind == 0, kind != 0);
      });
      const opened_part part(made.build());
      ASSERT_TRUE(part) << layout;
      UG_PART_DISPLAYPROPERTIES& display = *part->GetDisplayProperties();
      EXPECT_EQ(display.GetGridMode(), kind == 0 ? 1u : 0u) << layout;
      EXPECT_EQ(display.IsGridFlagA(), kind == 0) << layout;
      EXPECT_EQ(display.IsGridFlagB(), kind != 0) << layout;
    }
  }
}

TEST(display_settings, have_colors_of_sketches_since_nx1) {
  // The limits are the versions 19 and 33. Before 19 both getters fail; from 33 on only the newer
  // class name counts, and the old one leads to colour 0.
  const struct {
    int version;
    const char* class_name;
    int color_a, color_b;
  } rows[] = {{18, "UGS::RM_sketch_color_prefs", -27, -27}, {19, "UGS::RM_sketch_color_prefs", 2, 3},
              {24, "UGS::RM_sketch_color_prefs", 2, 3},     {25, "UGS::RM_sketch_color_prefs", 2, 3},
              {32, "UGS::RM_sketch_color_prefs", 2, 3},     {33, "UGS::Sketch::Colors", 2, 3},
              {33, "UGS::RM_sketch_color_prefs", 0, 0},     {47, "UGS::Sketch::Colors", 2, 3}};
  for (const auto& [version, class_name, color_a, color_b] : rows) {
    SCOPED_TRACE(std::to_string(version) + class_name);
    part_builder made({.version = version});
    // Before version 19 the table is stored under another class, so no object of the class for
    // tables exists in that part.
    made.main().add(version < 19 ? "UGS::RM_entity" : "UGS::COLOR_table",
                    color_table_record({{"0", {}}, {"1", {}}, {"2", {}}, {"3", {}}}));
    made.main().class_named(class_name).parent = "UGS::OM::TaggedObject";
    // The first object holds 0 and the second 3 as their sixth number, which is colour B. A reader
    // that stopped at the first object would return 0.
    for (const int first : {0, 3}) {  // the last object holds
      made.main().add(class_name, [=](record_builder& out) {
        out.i32(1, 1, 1, 1, 1, first, 1, 1);
        // Colour A is the ninth number, and version 18 doesn't have it.
        if (out.version() >= 19) out.i32(2);
      });
    }
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    EXPECT_EQ(color_or_error([&](UG_COLOR*& out) { return part->GetSketchColorA(out); }), color_a);
    EXPECT_EQ(color_or_error([&](UG_COLOR*& out) { return part->GetSketchColorB(out); }), color_b);
  }
}

/// "UGS::RM_part" with defaults for all objects, arcs, sheet bodies and some kinds of lines.
void write_part_settings(record_builder& out) {
  const int layout = out.layout("UGS::RM_part");
  const filler fill = {out};
  out.u16(1, 1);
  if (layout < 38) out.no_links(256);
  // Depends on the version and not on the layout: only 26 and 27 have these two links.
  if (out.version() == 26 || out.version() == 27) out.link(-1), out.link(-1);
  if (layout >= 38) out.list_links({-1, -1});
  // Colour, font and width come first, then what the row applies to. Several rows are traps: type
  // 6 has the colour 0, type 70 occurs twice, type 3 has two subtypes, and type 45 has a width of
  // 14.
  const struct {
    int color, font, width, type, subtype, flag;
  } defaults[] = {{7, 1, 1, 0, 0, 0},  {0, 8, 3, 6, 0, 0},  {216, 7, 0, 5, 3, 0}, {217, 1, 0, 70, 0, 0},
                  {9, 2, 2, 70, 0, 1}, {5, 1, 1, 3, 1, 0},  {6, 1, 2, 3, 2, 0},   {8, 1, 2, 198, 0, 0},
                  {4, 1, 8, 46, 0, 0}, {4, 1, 14, 45, 0, 0}};
  out.u8(1);
  out.i32(std::size(defaults));
  for (const auto& row : defaults) {
    out.class_index("UGS::RM_creation_display_data");
    out.i32(row.color, row.font, row.width);
    // Layout 33 swapped the type and the subtype. With the wrong order, the row for type 5 and
    // subtype 3 would be taken for type 3.
    layout >= 33 ? out.u16(row.type, row.subtype) : out.u16(row.subtype, row.type);
    out.u8(row.flag);
  }
  if (layout < 39) return;
  out.no_links(3);
  out.list_i32({77777});
  if (layout >= 44) out.text("part");
  out.optional_values();
  fill.shorts(1);
  fill.bytes(3);
  // The widths of lines. The test expects 0, 5 and 8: the 5 and the 13 come back five lower, while
  // 14 gives way to 5, the usual value in its place.
  out.u8(5, 14, 13);
}

TEST(display_settings, have_defaults_by_type_and_widths_of_lines) {
  for (const int version : {18, 26, 28, 30, 31, 32, 33, 34, 47}) {
    SCOPED_TRACE(version);
    part_builder made({.version = version, .format = {.packed = version % 2 == 0}});
    made.main().add("UGS::RM_part", write_part_settings);
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    // Fonts come back times four, so 7 becomes 28. Type 6 falls back to the general row because
    // its own has no colour, type 70 takes the flagged row, and type 3 takes the one with subtype
    // 1.
    const struct {
      int type;
      std::uint32_t color, font, width;
    } expected[] = {{-1, 7, 4, 1}, {6, 7, 4, 1}, {5, 216, 28, 0}, {1002, 7, 4, 0},
                    {70, 9, 8, 2}, {3, 5, 4, 1}, {198, 7, 4, 1},  {46, 4, 4, version >= 32 ? 8u : 1u},
                    {45, 4, 4, 1}};
    for (const auto& [type, color, font, width] : expected) {
      UG_DEFAULT_SETTINGS* found = part->GetDefaultSettings(type);
      ASSERT_TRUE(found) << type;
      EXPECT_EQ(found->GetColor(), color) << type;
      EXPECT_EQ(found->GetLineFont(), font) << type;
      EXPECT_EQ(found->GetLineWidth(), width) << type;
    }
    UG_PART_PREFERENCES* preferences = nullptr;
    ASSERT_EQ(part->GetPartPreferences(preferences), KELMUG_OK);
    std::uint32_t widths[3] = {};
    const bool is_stored = version >= 32;
    // Older parts return an error but still fill in the usual widths, which is why the array is
    // compared in both cases.
    EXPECT_EQ(preferences->GetLineWidths(widths), is_stored ? KELMUG_OK : KELMUG_VERSION_NOT_APPLICABLE);
    const std::uint32_t usual[] = {3, 5, 7}, given[] = {0, 5, 8};
    EXPECT_TRUE(std::ranges::equal(widths, is_stored ? given : usual));
  }
}

}  // namespace
}  // namespace kelmug::test
