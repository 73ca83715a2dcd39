/*
 * Translates the numbered codes and sizes of a dimension's parameters into the preference blocks
 * that hosts ask for. Until fill() has run, the primary and secondary blocks are handed out from a
 * null pointer; the optional one exists only with a second unit. set_marks() and set_kind18_flag()
 * add single fields and don't make those blocks available by themselves.
 */
#include "gdt/dimension_preferences.h"

#include <bit>

#include "format/release.h"
#include "objects/hand_out.h"

namespace kelmug {
namespace {

/// Which of the lowest seven bits stands alone, from 1 on; else `otherwise`.
std::uint32_t number_of_bit(std::int32_t value, std::uint32_t otherwise) {
  // 8 gives 4 and 64 gives 7, while 0, 6, 128 and negative values give `otherwise`.
  const auto bits = static_cast<std::uint32_t>(value);
  return std::has_single_bit(bits) && bits <= 64 ? static_cast<std::uint32_t>(std::countr_zero(bits)) + 1 : otherwise;
}

// Three codes trade places: 12 becomes 13, 13 becomes 14 and 14 becomes 12. Others pass unchanged.
std::uint32_t tolerance_kind(std::int32_t code) {
  return static_cast<std::uint32_t>(code == 12 ? 13 : code == 13 ? 14 : code == 14 ? 12 : code);
}

}  // namespace

// Needs at least 32 codes, and sizes up to index 9 where a tolerance is taken from there.
void dimension_preferences::fill(std::span<const std::int32_t> codes, std::span<const double> sizes,
                                 bool has_second_unit) {
  const auto code = [&](std::size_t i) { return static_cast<std::uint32_t>(codes[i]); };
  const auto has_own_tolerance = [](std::int32_t which) { return which == 1 || which == 2; };
  is_filled_ = true;

  // With codes[9] at 1 or 2 the pair is sizes[8] and sizes[9], otherwise sizes[1] and sizes[2].
  // The second unit chooses in the same way by codes[10].
  const std::size_t tolerance = has_own_tolerance(codes[9]) ? 8 : 1;
  primary_ = {tolerance_kind(codes[1]), sizes[tolerance], sizes[tolerance + 1], code(5), code(16), 0, 0};
  secondary_ = {.values = {code(9), code(3), code(25)},
                .flags = {0, codes[31] == 0 || codes[31] == 256},
                .further_values = {code(11), number_of_bit(codes[7], 0)}};
  if (has_angle()) secondary_.values[0] = secondary_.further_values[0] = secondary_.further_values[1] = 0;

  if (!has_second_unit) return;
  // Indexed by codes[2], so 2 gives 3 and 4 gives 2. Codes from 5 on give 1, and so do negative
  // ones, which the cast makes large.
  constexpr std::uint32_t places[] = {1, 1, 3, 0, 2};
  const std::size_t second_tolerance = has_own_tolerance(codes[10]) ? 8 : 1;
  optional_ = {{code(10), code(4), code(12), number_of_bit(codes[8], 0), code(2) < 5 ? places[code(2)] : 1, code(6)},
               sizes[second_tolerance],
               sizes[second_tolerance + 1]};
}

void dimension_preferences::set_marks(std::int8_t code, bool secondary_flag, bool primary_flag) {
  secondary_.flags[0] = secondary_flag;
  primary_.flag = primary_flag;
  primary_.code = code;
}

KELMUG_ERROR dimension_preferences::GetPrimaryBlock(UG_DIMENSION_PRIMARY_PREFERENCES*& block) {
  return hand_out(is_filled_ ? &primary_ : nullptr, block);
}

KELMUG_ERROR dimension_preferences::GetSecondaryBlock(UG_DIMENSION_SECONDARY_PREFERENCES**& block) {
  return hand_out(is_filled_ ? &secondary_place_ : nullptr, block);
}

KELMUG_ERROR dimension_preferences::GetOptionalBlock(UG_DIMENSION_OPTIONAL_PREFERENCES*& block) {
  return hand_out(optional_ ? &*optional_ : nullptr, block);
}

KELMUG_ERROR dimension_preferences::GetKind18Flag(std::uint8_t*& flag) {
  flag = nullptr;
  if (version_ < nx12) return KELMUG_VERSION_NOT_SUPPORTED;
  if (kind_ != UG_DIMENSION_ORDINATE) return KELMUG_TYPE_NOT_APPLICABLE;
  // A flag that was never set leaves null together with KELMUG_OK.
  if (kind18_flag_) flag = &*kind18_flag_;
  return KELMUG_OK;
}

}  // namespace kelmug
