/*
 * Converts between the 8-bit texts of files and UTF-16, and compares names on top of that.
 * Decoding is strict, because a failure is what tells `to_wide()` to read the whole text as Latin
 * 1 instead. Encoding never fails: a lone surrogate is replaced.
 */
#include "format/text.h"

#include <algorithm>
#include <cstdint>

namespace kelmug {
namespace {

// Code points from 0x10000 on take two units: 0x1F600 becomes D83D DE00.
void append(wide_string& text, std::uint32_t code_point) {
  if (code_point >= 0x10000) {
    text += static_cast<ug_wchar>(0xD800 + ((code_point - 0x10000) >> 10));
    code_point = 0xDC00 + (code_point & 0x3FF);
  }
  text += static_cast<ug_wchar>(code_point);
}

/// False for anything that isn't well-formed: overlong forms, surrogates, sequences cut short.
bool decode_utf8(std::string_view text, wide_string& wide) {
  constexpr std::uint32_t smallest[] = {0, 0x80, 0x800, 0x10000};
  for (std::size_t i = 0; i < text.size();) {
    const auto lead = static_cast<unsigned char>(text[i++]);
    if (lead < 0x80) {
      wide += static_cast<ug_wchar>(lead);
      continue;
    }
    // The number of trail bytes; 0 marks a byte that can't begin a sequence, such as a stray trail
    // byte.
    const std::size_t more = lead >= 0xF8 ? 0 : lead >= 0xF0 ? 3 : lead >= 0xE0 ? 2 : lead >= 0xC0 ? 1 : 0;
    if (more == 0 || more > text.size() - i) return false;
    // Keeps the payload bits of the lead: five, four or three for one, two or three trail bytes.
    std::uint32_t code_point = lead & (0x3Fu >> more);
    for (std::size_t k = 0; k < more; ++k) {
      const auto trail = static_cast<unsigned char>(text[i++]);
      if ((trail & 0xC0) != 0x80) return false;
      code_point = code_point << 6 | (trail & 0x3F);
    }
    const bool surrogate = code_point >= 0xD800 && code_point < 0xE000;
    // C0 80 would decode to 0, which is below 0x80 and so is refused as overlong.
    if (code_point < smallest[more] || code_point > 0x10FFFF || surrogate) return false;
    append(wide, code_point);
  }
  return true;
}

}  // namespace

wide_string to_wide(std::string_view text) {
  wide_string wide;
  wide.reserve(text.size());
  if (decode_utf8(text, wide)) return wide;
  // The failed attempt may have left its first characters here.
  wide.clear();
  // By way of unsigned char, or E9 would become FFE9 where char is signed.
  for (const char c : text) wide += static_cast<ug_wchar>(static_cast<unsigned char>(c));
  return wide;
}

std::string to_utf8(wide_view text) {
  std::string narrow;
  for (std::size_t i = 0; i < text.size(); ++i) {
    std::uint32_t code_point = text[i];
    const bool is_pair = (code_point & 0xFC00) == 0xD800 && i + 1 < text.size() && (text[i + 1] & 0xFC00) == 0xDC00;
    if (is_pair) {
      // Also steps over the second half, so that the loop doesn't meet it alone.
      code_point = 0x10000 + ((code_point & 0x3FF) << 10) + (text[++i] & 0x3FFu);
    } else if ((code_point & 0xF800) == 0xD800) {
      code_point = '?';
    }
    const int more = code_point < 0x80 ? 0 : code_point < 0x800 ? 1 : code_point < 0x10000 ? 2 : 3;
    constexpr std::uint32_t leads[] = {0, 0xC0, 0xE0, 0xF0};
    // 0xE9 needs one trail byte: C0 | 3 gives C3, then 80 | 29 gives A9.
    narrow += static_cast<char>(leads[more] | code_point >> (6 * more));
    for (int left = more; left-- > 0;) narrow += static_cast<char>(0x80 | ((code_point >> (6 * left)) & 0x3F));
  }
  return narrow;
}

bool same_name(std::string_view a, std::string_view b) {
  // Comparing after conversion lets a name in Latin 1 equal the same name in UTF-8.
  return a == b || std::ranges::equal(to_wide(a), to_wide(b), {}, small_letter, small_letter);
}

}  // namespace kelmug
