/*
 * Compares small_letter with a table of Latin, Greek and Cyrillic pairs.
 */
#include "platform/wide_text.h"

#include <gtest/gtest.h>

namespace kelmug {
namespace {

TEST(WideText, FindsSmallLetters) {
  constexpr std::u16string_view capitals = u"AZÄÞĬĶŁŐŽȘΆΏΩЁЖЯҐ";
  constexpr std::u16string_view small = u"azäþĭķłőžșάώωёжяґ";
  constexpr std::u16string_view others = u"@[`{09_×÷ßıĸ漢\xD83D\xFFFF";
  for (std::size_t i = 0; i < capitals.size(); ++i) {
    EXPECT_EQ(small_letter(capitals[i]), small[i]) << i;
    EXPECT_EQ(small_letter(small[i]), small[i]) << i;
  }
  // Signs next to the letter ranges, letters without a simple counterpart and half a surrogate
  // pair must come back unchanged.
  for (const char16_t other : others) EXPECT_EQ(small_letter(other), other) << std::hex << int{other};
}

}  // namespace
}  // namespace kelmug
