/*
 * Splits paths into folder and name, and compares names without regard to case through a fixed
 * table of capitals. It needs no locale, so results are the same on every system.
 */
#include "platform/wide_text.h"

#include <algorithm>

namespace kelmug {
namespace {

struct capitals {  // in ascending order
  char16_t first, last;
  char16_t step;      // 2 where capitals and small letters take turns
  char16_t to_small;  // distance to the small letter
};

// small_letter stops at the first range beyond its character, so the order matters. Ranges with
// step 2 are split where capitals change between even and odd numbers, as from 0x0136 to 0x0139.
constexpr capitals alphabets[] = {
    // Latin
    {0x0041, 0x005A, 1, 32},
    {0x00C0, 0x00D6, 1, 32},
    {0x00D8, 0x00DE, 1, 32},
    {0x0100, 0x012E, 2, 1},
    {0x0132, 0x0136, 2, 1},
    {0x0139, 0x0147, 2, 1},
    {0x014A, 0x0176, 2, 1},
    {0x0179, 0x017D, 2, 1},
    {0x01F8, 0x021E, 2, 1},
    // Greek
    {0x0386, 0x0386, 1, 38},
    {0x0388, 0x038A, 1, 37},
    {0x038C, 0x038C, 1, 64},
    {0x038E, 0x038F, 1, 63},
    {0x0391, 0x03A1, 1, 32},
    {0x03A3, 0x03AB, 1, 32},
    // Cyrillic
    {0x0400, 0x040F, 1, 80},
    {0x0410, 0x042F, 1, 32},
    {0x0460, 0x0480, 2, 1},
    {0x048A, 0x04BE, 2, 1},
    {0x04D0, 0x052E, 2, 1},
};

}  // namespace

wide_view file_name(wide_view path) { return path.substr(folder_of(path).size()); }
// Keeps the last separator. Without one, npos + 1 wraps to 0 and the folder is empty.
wide_view folder_of(wide_view path) { return path.substr(0, path.find_last_of(separators) + 1); }

char16_t small_letter(char16_t character) {
  for (const capitals& some : alphabets) {
    if (character < some.first) break;
    if (character > some.last) continue;
    // 0x0100 becomes 0x0101, which itself lies at an odd distance and stays.
    return (character - some.first) % some.step == 0 ? static_cast<char16_t>(character + some.to_small) : character;
  }
  return character;
}

// Names that differ only in case or kind of slash are equivalent, so a map ordered by this treats
// them as one key.
bool name_order::operator()(const wide_string& a, const wide_string& b) const {
  const auto letter = [](char16_t character) { return character == '\\' ? char16_t{'/'} : small_letter(character); };
  return std::ranges::lexicographical_compare(a, b, {}, letter, letter);
}

}  // namespace kelmug
