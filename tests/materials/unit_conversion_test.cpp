// Values of parts in the units that people chose for them.
#include <gtest/gtest.h>

#include <cmath>
#include <cstdint>

#include "materials/unit.h"

namespace kelmug::test {
namespace {

// Checks what value_in makes of stored numbers and which names find_unit_name knows. The helper
// fills a part header with a release and a system of units, which can change the result along with
// the unit itself. One test runs a table of measures and codes, the next a unit with its own zero
// and size, and the last looks up names without any part.
double converted(int version, bool inch, const ug_unit& unit, double stored) {
  part_header part;
  part.version = version;
  part.inch = inch;
  return value_in(unit, stored, part);
}

TEST(units, convert_what_parts_store_in_their_base_units) {
  constexpr bool inch = true, metric = false;
  // Here length is 0; newest + 1 and -1 serve as measures that must leave the value unchanged.
  enum measure { length, mass = 3, angle = 7, strain = 15, temperature = 18, force = 10, none = 26, newest = 127 };
  // Rows that differ in release show where the meaning changes: length code 101 turns 1 into 0.01
  // at 36 but keeps it at 35. For 0 Celsius at 35, temperature code 4 gives (0 + 273.15) * 1.8 =
  // 491.67.
  const struct {
    int version;
    bool system;
    std::int32_t measure;
    std::int16_t code;
    double stored, expected;
  } cases[] = {
      {36, metric, length, 3, 1, 0.03937007874015748},
      {36, inch, length, 3, 7, 7},
      {36, inch, length, 2, 1, 25.4},
      {36, metric, length, 101, 1, 0.01},
      {35, metric, length, 101, 1, 1},
      {36, metric, length, 12, 1, 0.01},
      {35, metric, length, 12, 1, 1},
      {36, metric, mass, 6, 1, 2.2046226218487757},
      {36, inch, mass, 6, 1, 386.0885826771645},
      {36, inch, force, 2, 1, 4.4482216152605},
      // Older files store degrees.
      {36, metric, angle, 2, 1, 57.295779513082365},
      {35, metric, angle, 2, 30, 30},
      {36, metric, angle, 1, 2, 2},
      {35, metric, angle, 1, 1, 0.01745329251994328},
      // The base was Celsius and Fahrenheit before it was kelvin and Rankine.
      {39, metric, temperature, 2, 100, 212},
      {40, metric, temperature, 2, 373.15, 212},
      {39, inch, temperature, 1, 212, 100},
      {40, inch, temperature, 1, 671.67, 100},
      {40, inch, temperature, 4, 671.67, 671.67},
      {35, metric, temperature, 4, 0, 491.67},
      // What nobody knows stays.
      {36, metric, length, 0, 5, 5},
      {36, metric, length, -1, 5, 5},
      {36, metric, length, 23, 5, 5},
      {36, metric, strain, 2, 5, 5},
      {36, metric, none, 1, 5, 5},
      {36, metric, newest + 1, 1, 5, 5},
      {36, metric, -1, 1, 5, 5},
      {36, metric, newest, 2, 5, 5e-6},
      {35, metric, newest, 2, 5, 5},
  };
  for (const auto& [version, system, measure, code, stored, expected] : cases) {
    ug_unit unit;
    unit.measure = measure;
    unit.code = code;
    const double value = converted(version, system, unit, stored);
    // The tolerance is relative, about 18 times the double epsilon, so an expected 0 would demand
    // an exact match.
    EXPECT_NEAR(value, expected, 4e-15 * std::abs(expected))
        << "release " << version << ", measure " << measure << ", code " << code << (system ? ", inch" : "");
  }
}

TEST(units, of_users_have_a_zero_and_a_size) {
  ug_unit unit;
  unit.measure = 60;
  unit.code = 100;
  unit.offset = 32;
  unit.size = 1.8;
  // The zero is subtracted before dividing by the size: (212 - 32) / 1.8 = 100. Release and system
  // make no difference, as the next line shows.
  EXPECT_DOUBLE_EQ(converted(36, false, unit, 212), 100);
  EXPECT_DOUBLE_EQ(converted(30, true, unit, 212), 100);
}

TEST(units, have_names_where_files_have_only_their_numbers) {
  EXPECT_STREQ(find_unit_name(3, 2), "g");
  EXPECT_STREQ(find_unit_name(14, 4), "lbf/in^2(psi)");
  EXPECT_STREQ(find_unit_name(21, 12), "mW/mm-K");
  // A pair of measure and code without a name gives null, so callers must check before they use
  // the text.
  EXPECT_EQ(find_unit_name(18, 5), nullptr);
  EXPECT_EQ(find_unit_name(37, 0), nullptr);
  EXPECT_EQ(find_unit_name(0, 1), nullptr);
}

}  // namespace
}  // namespace kelmug::test
