// Settings of a part, which moved from record areas to fields of their own over the releases.
#include <gtest/gtest.h>

#include <string>

#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

record parameter_record(int subtype, std::vector<record_area> areas, const record& fields = {}) {
  // The lambda keeps copies of the header data and the fields, as it may be run after the
  // arguments of this call are gone. The areas belong to the head, which both header calls need.
  return [=, head = object_head{.subtype = subtype, .areas = std::move(areas)}](record_builder& out) {
    out.common_header(head);
    out.object_header(53, head);
    if (fields) fields(out);
  };
}

TEST(settings, tell_how_bodies_are_modeled) {
  // Old layouts keep the numbers in two areas. The unit is the second integer, and the doubles are
  // density, then parameter B, then parameter C. The 9 is expected nowhere, so it shows up if the
  // wrong place is read.
  const std::vector<record_area> areas = {int_area(1, {9, 1}), double_area(2, {0.2829, 0.001, 0.5})};
  const record fields = [](record_builder& out) {
    const int layout = out.layout("UGS::Solid::Parameter");
    // Here the density comes last, after B and C, and the unit follows at the end. Layout 14 has 5
    // doubles before the unit, layout 18 has 8 and layout 25 has 9. A reader with the wrong count
    // would take a 9 or part of a double for the unit.
    out.f64(9, 9, 0.001, 0.5, 0.2829);
    if (layout >= 18) out.f64(9, 9, 9);
    if (layout >= 19) out.f64(9);
    out.i32(1);
  };
  const struct {
    int version;
    const char* class_name;
    int layout;
  } releases[] = {{18, "UGS::ES_base_parameter", 1},
                  {30, "UGS::Solid::Parameter", 13},
                  {32, "UGS::Solid::Parameter", 14},
                  {33, "UGS::Solid::Parameter", 18},
                  {47, "UGS::Solid::Parameter", 25}};
  for (const auto& [version, class_name, layout] : releases) {
    part_builder made({.version = version});
    // The layout number belongs to the class, not to the record. The lambda above asks for it to
    // decide how many doubles to write.
    made.main().class_named(class_name).version = layout;
    // Layouts below 14 get the areas and no fields, and later ones get the fields and no areas, so
    // neither can make up for the other.
    made.main().add(class_name, layout < 14 ? parameter_record(13, areas) : parameter_record(13, {}, fields));
    const opened_part part(made.build());
    ASSERT_TRUE(part) << version;
    double density = 0;
    std::uint32_t unit = 0;
    part->GetSolidParameterA(density, unit);
    EXPECT_EQ(density, 0.2829) << version;
    EXPECT_EQ(unit, 1u) << version;
    EXPECT_EQ(part->GetSolidParameterB(), 0.001) << version;
    EXPECT_EQ(part->GetSolidParameterC(), 0.5) << version;
  }
}

TEST(settings, of_the_display_come_with_a_grid_in_old_files) {
  // All entries are zero except those set below. Entry 47 is the flag that GetAcomFlag returns,
  // and 92 is the last one of the longer list.
  std::vector<int> values(93);
  values[47] = 1;
  values[50] = 12;  // work layer
  values[92] = 1;
  for (const int version : {18, 19}) {
    part_builder made({.version = version});
    const char* class_name = version == 18 ? "UGS::ES_base_parameter" : "UGS::ACOM_parameter";
    made.main().add(class_name, parameter_record(20, {int_area(1, values)}));
    const opened_part part(made.build());
    ASSERT_TRUE(part) << version;
    std::uint8_t flag = 0;
    EXPECT_EQ(part->GetAcomFlag(flag), KELMUG_OK) << version;
    EXPECT_EQ(flag, 1) << version;
    EXPECT_EQ(part->GetLayerStatus(12), 0u) << version;
    // The lists are the same, but the grid is not: version 18 gives mode 0 with flag A set, and
    // version 19 gives mode 1 with flag A clear.
    EXPECT_EQ(part->GetDisplayProperties()->GetGridMode(), version == 18 ? 0u : 1u);
    EXPECT_EQ(part->GetDisplayProperties()->IsGridFlagA(), version == 18) << version;
    EXPECT_EQ(part->GetDisplayProperties()->IsGridFlagB(), 0) << version;
  }
}

TEST(settings, of_the_display_are_in_lists_of_two_lengths) {
  // Only lists of exactly 90 or 93 numbers under subtype 20 are taken. Lengths one off are
  // refused, and so is a good length under subtype 21.
  const struct {
    int subtype;
    std::size_t length;
    bool is_taken;
  } rows[] = {{20, 89, false}, {20, 90, true}, {20, 91, false}, {20, 93, true}, {20, 94, false}, {21, 90, false}};
  for (const auto& [subtype, length, is_taken] : rows) {
    std::vector<int> values(length);
    values[47] = 1;
    values[50] = 12;  // work layer
    part_builder made({.version = 18});
    made.main().add("UGS::ES_base_parameter", parameter_record(subtype, {int_area(1, values)}));
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    // The flag starts as 9, so a list that is not taken must still lead to a written 0 and a
    // successful call.
    std::uint8_t flag = 9;
    EXPECT_EQ(part->GetAcomFlag(flag), KELMUG_OK);
    EXPECT_EQ(flag, is_taken) << subtype << " " << length;
    EXPECT_EQ(part->GetLayerStatus(12) == UG_LAYER_WORK, is_taken) << subtype << " " << length;
  }
}

TEST(settings, have_fonts_with_names_of_every_mark) {
  part_builder made({.version = 47});
  // The name is put into the data of the class, and the record only refers to it by the number
  // returned here. The lambda copies that number, so it has to be made first.
  const int shared = made.main().class_text("UGS::UGFONT_table", 5, "kanji");
  made.main().add("UGS::UGFONT_table", [=](record_builder& out) {
    out.common_header();
    out.object_header(27);
    out.u8(1);
    // The count must equal the number of entries that the loop writes.
    out.i32(5);
    for (int i = 0; i < 5; ++i) {
      out.class_index("UGS::FTE");
      if (i < 2) {  // marks that only these names have
        // These names are written by hand as mark 1 or 2, length and characters. The length must
        // be 4, like the names.
        out.u8(i + 1);
        out.i32(4);
        out.characters(i == 0 ? "lero" : "roma");
      } else {
        i == 2 ? out.text("blockfont") : i == 3 ? out.shared_text(5, shared) : out.no_text();
      }
      // The kinds are 0, 1, 2, 0, 1 in turn, so a shift by one entry would be noticed.
      out.i32(i % 3);
    }
  });
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  ASSERT_EQ(part->GetNumFonts(), 5u);
  const char* const expected[] = {"lero", "roma", "blockfont", "kanji", nullptr};
  for (std::uint32_t i = 0; i < 5; ++i) {
    char* name = nullptr;
    std::uint32_t kind = 9;
    // Fonts are counted from 1, so entry i of the record is font i + 1.
    ASSERT_EQ(part->GetFont(static_cast<std::int32_t>(i) + 1, name, kind), KELMUG_OK);
    EXPECT_STREQ(name, expected[i]);
    EXPECT_EQ(kind, i % 3);
    // The fifth font has no name, so this is called with a null pointer as well.
    KELMUG::DeleteMemory(name);
  }
}

}  // namespace
}  // namespace kelmug::test
