/*
 * Fills a curve in two steps: read_record takes the prologue, and take_area later brings knots,
 * poles and form, told apart by kind and key. Until an area arrives, its part of the curve is
 * empty or zero.
 */
#include "geometry/bcurve.h"

#include <algorithm>
#include <cmath>

namespace kelmug {
namespace {

constexpr std::size_t numbers_of_pole = 4;

KELMUG_ERROR check_numbers(std::span<const double> numbers) {
  // Infinite numbers pass; a single NaN is enough to refuse.
  const bool are_numbers = std::ranges::none_of(numbers, [](double number) { return std::isnan(number); });
  return are_numbers ? KELMUG_OK : KELMUG_NOTHING_TO_WRITE;
}

}  // namespace

void ug_bcurve::read_record(record_cursor& in) {
  constexpr std::uint16_t untargeted[] = {0, 2, 6, 130, 134, 258, 262};
  read_prologue(in, untargeted);
}

void ug_bcurve::take_area(record_cursor& in, const record_area& area) {
  constexpr std::int32_t knots = 0xC043580, poles = 0xC1035C0, form = 210272;
  ug_curve::take_area(in, area);
  // The spans refer to what the segment keeps, as the fields belong to the area.
  const auto keep = [&] { return std::span(in.segment().keep(area.fields.numbers), area.fields.numbers.size()); };
  if (area.kind == record_area::numbers) {
    if (area.key == knots) knots_ = keep();
    if (area.key == poles) poles_ = keep();
  } else if (area.kind == record_area::integers && area.key == form) {
    const std::span<const std::int32_t> values = area.fields.integers;
    // Each size is checked by itself, so a short area sets what it has: 0, 4, 7 gives order 4 and
    // a set flag.
    if (values.size() > 1) order_ = static_cast<std::uint16_t>(values[1]);
    if (values.size() > 2) form_flag_ = values[2] == 7;
  }
}

KELMUG_ERROR ug_bcurve::GetPoles(const double*& poles, std::uint32_t& count) {
  poles = poles_.data();
  // An incomplete last pole is dropped: 10 numbers give 2 poles, and the last two aren't checked.
  count = static_cast<std::uint32_t>(poles_.size() / numbers_of_pole);
  return check_numbers(poles_.first(count * numbers_of_pole));
}

KELMUG_ERROR ug_bcurve::GetKnots(const double*& knots, std::uint32_t& count) {
  knots = knots_.data();
  count = static_cast<std::uint32_t>(knots_.size());
  return check_numbers(knots_);
}

bool ug_bcurve::IsRational() {
  // Weights are at 3, 7, 11 and so on. Without poles the answer is false.
  for (std::size_t weight = numbers_of_pole - 1; weight < poles_.size(); weight += numbers_of_pole) {
    if (poles_[weight] != 1) return true;  // a weight that is no number, too
  }
  return false;
}

}  // namespace kelmug
