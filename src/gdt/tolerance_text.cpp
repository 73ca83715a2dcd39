/*
 * Builds the short texts of tolerances from numbers, codes and symbol names. The functions keep no
 * state, and callers join the pieces. Limits are put together from a text that already has its
 * decimals, as text_of_value makes it.
 */
#include "gdt/tolerance_text.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstring>
#include <iterator>

namespace kelmug {

// Works on the absolute value and puts the sign back last. With 2 decimals, 0.125 gives the digits
// 125, then 130 / 10 = 13, then 0.13; -0.125 gives -0.13.
double round_to(double value, int decimals) {
  const double scale = std::pow(10.0, decimals);
  // The next digit decides. Taken from one product, it can't contradict the digits in front of it.
  const double digits = std::floor(std::abs(value) * scale * 10);
  constexpr double exact = 9e15;  // above, numbers have no digits left to round
  // Written as a negation so that NaN, and the infinity that a huge count of decimals leads to,
  // also return the value unchanged.
  if (!(digits < exact)) return value;
  return std::copysign(std::floor((digits + 5) / 10) / scale, value);
}

std::string text_of_value(double value) {
  char digits[400];  // the greatest number has 309 in front of the point
  char* const end = std::to_chars(digits, std::end(digits), value, std::chars_format::fixed, 6).ptr;
  std::string text(digits, end);
  // The point stops the trimming, so 100 keeps its zeros: "100.000000" becomes "100." and then
  // "100.0".
  text.resize(text.find_last_not_of('0') + 1);
  if (text.ends_with('.')) text += '0';
  return text;
}

std::string text_of_limits(const std::string& value, std::int32_t code) {
  enum : std::int32_t { only_above = 2, only_below = 7 };
  // The zero gets as many characters as the value, at least two: "0.05" leads to "0.00". Code 2
  // then gives "0.05  0.00", code 7 "0.00  -0.05", others "0.05  -0.05".
  const std::string zero = "0." + std::string(value.size() - std::min<std::size_t>(value.size(), 2), '0');
  if (code == only_above) return value + "  " + zero;
  return (code == only_below ? zero : value) + "  -" + value;
}

const material_condition* find_condition(std::string_view symbol) {
  // Static, as callers get a pointer to a row.
  static constexpr material_condition known[] = {
      {"MMC", UG_GDT_MMC, "(M)"},    {"LMC", UG_GDT_LMC, "(L)"},
      {"RFS", UG_GDT_RFS, ""},       {"Tangential", UG_GDT_TANGENTIAL, "(T)"},
      {"", UG_GDT_NO_CONDITION, ""},
  };
  const auto* found = std::ranges::find(known, symbol, &material_condition::symbol);
  return found == std::end(known) ? nullptr : found;
}

std::string_view text_of_shape(std::string_view symbol) {
  if (symbol == "Diametral") return "DIA";
  if (symbol == "Spherical Diameter") return "SDIA";
  return "";
}

std::string_view text_of_characteristic(std::int32_t characteristic) {
  constexpr std::string_view texts[] = {"STR|", "FLT|", "CIR|", "CYL|", "LPF|", "SPF|", "ANG|",
                                        "PER|", "PRL|", "POS|", "CON|", "SYM|", "CRO|", "TRO|"};
  // 9 gives "POS|"; -1 and 14 are outside the table.
  const bool is_known = characteristic >= 0 && characteristic < std::ssize(texts);
  return is_known ? texts[characteristic] : std::string_view();
}

void append_label(std::string& text, std::string_view separator, const char* label) {
  constexpr std::size_t longest = 1000;
  // Checked before anything is added, so a label that doesn't fit leaves no lone separator behind.
  // strnlen stops early on an endless label, which must not be null.
  if (text.size() + separator.size() + strnlen(label, longest + 1) > longest) return;
  text += separator;
  text += label;
}

}  // namespace kelmug
