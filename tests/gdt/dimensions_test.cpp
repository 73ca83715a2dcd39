// Dimensions in layouts and with settings that few files have.
#include <gtest/gtest.h>

#include "gdt/tolerance_records.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

/// The only dimension of a part.
UG_DIMENSION* dimension_of(const opened_part& part) {
  UG_ITERATOR* dimensions = part.entities(UG_TYPE_DIMENSION);
  return dimensions && dimensions->GetCount() == 1 ? UG_DIMENSION::cast(dimensions->GetItem(0)) : nullptr;
}

TEST(dimensions, are_put_in_rows) {
  for (const int version : {18, 20, 21, 22, 24, 25, 26, 27, 28, 29, 30, 31, 32, 33, 34, 36, 48}) {
    for (const bool packed : {false, true}) {
      SCOPED_TRACE("version " + std::to_string(version) + (packed ? ", packed" : ""));
      tolerance_part made({.version = version, .format = {.packed = packed}});
      for (const std::string name : {"first", "second"}) {
        made.add("UGS::DIM_HORIZ", name, [&](record_builder& out) { made.dimension(out, {.subtype = 1}, 2.5); });
      }
      made.add(version < 28 ? "UGS::DIM_CHAIN" : "UGS::Annot::ChainDimension", "row", [&](record_builder& out) {
        made.annotation_head(out, 148, {.subtype = 21}, {.leaders = names{}});
        out.f64(55555);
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
    int kind;
    std::vector<code> codes;
    std::uint32_t tolerance, format, unit, decimals;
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
  for (const auto& row : cases) {
    tolerance_part made({.version = 30});
    made.add("UGS::DIM_HORIZ", "dimension", [&](record_builder& out) {
      const auto arrow = [](double place) {
        return nested_area(1, "UGS::ARWBLK", [place](record_builder& block) {
          block.f64(place, 0, 0, 0, 0.5, 0);
          block.i32(2, 0, 1);
        });
      };
      const record_area parameters = nested_area(1, "UGS::PBDIMR", [&](record_builder& block) {
        for (int i = 0; i < 14; ++i) block.f64(i + 0.25);
        std::vector<int> codes(34);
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
    EXPECT_EQ(primary->flag, 0);
    EXPECT_EQ(primary->code, -2);
    EXPECT_EQ((*secondary)->flags[0], 1);
    EXPECT_EQ((*secondary)->values[0], row.format);
    EXPECT_EQ((*secondary)->further_values[0], row.unit);
    EXPECT_EQ((*secondary)->further_values[1], row.decimals);
    std::uint32_t kind = 0;
    UG_DIMENSION_DATA data = {};
    EXPECT_EQ(dimension->GetData(kind, data), KELMUG_OK);
    ASSERT_EQ(data.terminator_count, row.terminators);
    if (row.terminators == 1) EXPECT_EQ(data.terminators[0].position[0], 2);
  }
}

TEST(dimensions, of_ordinates_tell_whether_zero_has_a_text) {
  for (const int version : {34, 36, 48}) {
    for (const int mark : {-1, 0, 2}) {  // -1: no object that tells it
      tolerance_part made({.version = version, .format = {.packed = true}});
      made.add("UGS::Annot::OrdinateZeroTextObject", "zero", [&](record_builder& out) {
        out.f64(1.25);
        made.other_links(out, 4);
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
      EXPECT_EQ(*flag, mark > 0) << version;
      double value = 7;
      EXPECT_EQ(dimension->GetValue(value), KELMUG_OK);
      EXPECT_EQ(value, 0);
    }
  }
}

}  // namespace
}  // namespace kelmug::test
