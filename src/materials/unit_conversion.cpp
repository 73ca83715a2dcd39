/*
 * Converts stored values to a wanted unit, and finds names and codes of units in tables. Codes
 * count from 1, so a unit sits at index code - 1. Most measures need only a ratio of sizes;
 * temperatures and units of users also have a zero point and take their own paths.
 */
#include <kelmug/attributes.h>

#include <algorithm>
#include <cmath>
#include <iterator>
#include <string_view>

#include "format/release.h"
#include "materials/measures.h"
#include "materials/unit.h"

namespace kelmug {
namespace {

/// Scales of temperature don't begin at the same point. By code: Celsius, Fahrenheit, kelvin, Rankine.
constexpr struct {
  double degrees;  // that are one of Celsius
  double zero;     // of Celsius
} temperatures[] = {{1, 0}, {1.8, 32}, {1, 273.15}, {1.8, 491.67}};

double temperature_in(int code, double stored, const part_header& part) {
  // The base is Celsius or Fahrenheit before nx1980, kelvin or Rankine from then on; the second of
  // each pair is for inch parts.
  const int base = (part.version < nx1980 ? 1 : 3) + (part.inch ? 1 : 0);
  if (code == base) return stored;
  const auto& from = temperatures[base - 1];
  const auto& to = temperatures[code - 1];
  // Goes by way of Celsius: 293.15 kelvin to Fahrenheit is (293.15 - 273.15) / 1 * 1.8 + 32 = 68.
  return (stored - from.zero) / from.degrees * to.degrees + to.zero;
}

}  // namespace

bool is_known_measure(std::int32_t measure) { return measure >= 0 && measure < std::ssize(measures); }

double value_in(const ug_unit& unit, double stored, const part_header& part) {
  if (!is_known_measure(unit.measure)) return stored;
  const measure& known = measures[unit.measure];
  const bool is_old = part.version < nx1872;
  if (is_old && known.old_units < 0) return stored;
  // With offset 10 and size 2, a stored 30 becomes 10. This comes before the table is used, as the
  // size is the unit's own.
  if (unit.code == UG_UNIT_OF_USER) return (stored - unit.offset) / unit.size;

  // The decimetre has a second code.
  const int code = unit.measure == UG_MEASURE_LENGTH && unit.code == 101 ? 12 : unit.code;
  const int units = is_old ? known.old_units : static_cast<int>(std::size(known.sizes));
  // A size of 0 marks a code without a known size, and guards the division below.
  if (code < 1 || code > units || known.sizes[code - 1] == 0) return stored;
  if (unit.measure == UG_MEASURE_TEMPERATURE) return temperature_in(code, stored, part);

  // With an inch unit of size 25.4 and a wanted unit of size 10, a stored 2 becomes 2 * (25.4 /
  // 10) = 5.08.
  double base = part.inch ? known.sizes[known.inch_unit - 1] : 1;
  constexpr double degree = 0.017453292519943295;
  // Old parts store angles in degrees, so the factor enters once for each power of an angle in the
  // measure.
  if (is_old) base *= std::pow(degree, known.angles);
  return stored * (base / known.sizes[code - 1]);
}

const char* find_unit_name(std::int32_t measure, std::int32_t code) {
  for (const unit_names& known : names_of_units) {
    if (known.measure == measure) return code >= 1 && code <= std::ssize(known.names) ? known.names[code - 1] : nullptr;
  }
  return nullptr;
}

std::int32_t find_unit_code(std::int32_t measure, const char* name) {
  const std::string_view wanted = name ? name : "";
  const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + ('a' - 'A')) : c; };
  for (const unit_names& known : names_of_units) {
    for (std::int32_t i = 0; known.measure == measure && i < std::ssize(known.names); ++i) {
      const char* const unit = known.names[i];
      if (unit && std::ranges::equal(std::string_view(unit), wanted, {}, lower, lower)) return i + 1;
    }
  }
  return wanted == "lbt/ft^2" ? 6 : 1;  // that is how they write the pound-force per square foot
}

}  // namespace kelmug
