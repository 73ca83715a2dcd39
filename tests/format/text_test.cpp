/*
 * Checks the conversion between stored bytes and UTF-16 in both directions, at the borders where
 * the rules change: the surrogates, the largest character, sequences cut short or longer than
 * needed, and halves of pairs.
 */
#include "format/text.h"

#include <gtest/gtest.h>

#include <string>

namespace kelmug {
namespace {

// Copies unit by unit, so the literals don't depend on the character type of wide_string.
wide_string wide(std::u16string_view text) { return {text.begin(), text.end()}; }

// Bytes that aren't valid UTF-8 become one character each. C1 81 would be the letter A spread over
// two bytes, so it isn't taken as UTF-8 either.
TEST(text, is_utf8_or_of_one_byte_for_each_character) {
  const struct {
    std::string stored;
    std::u16string_view expected;
  } cases[] = {
      {"", u""},
      {"abc", u"abc"},
      {"\xC3\xA9", u"é"},
      {"\xED\x9F\xBF", u"\xD7FF"},  // the last one before the surrogates
      {"\xED\xA0\x80", u"\u00ED\u00A0\u0080"},
      {"\xED\xBF\xBF", u"\u00ED\u00BF\u00BF"},
      {"\xEE\x80\x80", u"\xE000"},
      {"\xF0\x9F\x98\x80", u"\xD83D\xDE00"},
      {"\xF4\x8F\xBF\xBF", u"\xDBFF\xDFFF"},
      {"\xF4\x90\x80\x80", u"\u00F4\u0090\u0080\u0080"},
      {"\xC3(", u"\u00C3("},
      {"\xC1\x81", u"\u00C1\u0081"},  // longer than it has to be
      {"a\xE2\x82", u"a\u00E2\u0082"},
  };
  for (const auto& [stored, expected] : cases) EXPECT_EQ(to_wide(stored), wide(expected)) << stored;
}

TEST(text, becomes_utf8) {
  const struct {
    std::u16string_view text;
    std::string_view expected;
  } cases[] = {
      {u"aé€", "a\xC3\xA9\xE2\x82\xAC"},
      {u"\xD83D\xDE00!", "\xF0\x9F\x98\x80!"},
      {u"\xD800\xDC00", "\xF0\x90\x80\x80"},
      {u"\xDBFF\xDFFF", "\xF4\x8F\xBF\xBF"},
      {u"\xD83D!", "?!"},  // half of a pair
      {u"\xDE00\xD83D", "??"},
  };
  for (const auto& [text, expected] : cases) EXPECT_EQ(to_utf8(wide(text)), expected);
  const wide_string pair = wide(u"\xD83D\xDE00");
  EXPECT_EQ(to_utf8(wide_view(pair).substr(0, 1)), "?");  // what stands behind it isn't the text's
}

}  // namespace
}  // namespace kelmug
