// Dimensions of real parts.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

/// All lines without the marks that end them, as they stand in a fact.
std::string texts_of(const UG_DIMENSION_DATA& data) {
  std::string joined;
  for (std::int32_t i = 0; i < data.text_count; ++i) {
    for (std::int32_t k = 0; k < data.texts[i].line_count; ++k) {
      // Trimming works on a copy, so the data stays as it was read. The cast matters where char is
      // signed: a byte above 127, as in UTF-8 text, would be negative there and get cut off like a
      // space.
      std::string line = data.texts[i].lines[k].text;
      while (!line.empty() && static_cast<unsigned char>(line.back()) <= ' ') line.pop_back();
      // Lines "A" and "B" give "A / B". An empty line at the start adds nothing, while a later one
      // still leaves its separator.
      joined += (joined.empty() ? "" : " / ") + line;
    }
  }
  return joined;
}

/// The kind of tolerance that a reader of the drawing sees.
std::uint32_t drawn_tolerance(const UG_DIMENSION_DATA& data) {
  // A tolerance polyline decides before any text is looked at, and data.lines may be null when
  // there are none.
  for (std::int32_t i = 0; data.lines && i < data.lines->line_count; ++i) {
    if (data.lines->lines[i].kind == UG_POLYLINE_TOLERANCE) return UG_TOLERANCE_BASIC;
  }
  for (std::int32_t i = 0; i < data.text_count; ++i) {
    const std::string kind = data.texts[i].kind_name ? data.texts[i].kind_name : "";
    const std::string text = data.texts[i].lines[0].text;
    if (kind.ends_with("tolerance_text") && text.starts_with("<$t>")) return UG_TOLERANCE_PLUS_MINUS;
    // The spaces around the dash keep a minus sign apart from a range: "12.1 - 12.3" counts as
    // limits, "-5" does not.
    if (kind.ends_with("main_text") && text.find(" - ") != text.npos) return UG_TOLERANCE_LIMITS;
    if (kind.ends_with("main_text") && text.starts_with("<(>")) return UG_TOLERANCE_REFERENCE;
  }
  return UG_TOLERANCE_NONE;
}

TEST(dimensions, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    part.expect("count.26", std::to_string(part.count(UG_TYPE_DIMENSION)));
    std::vector<std::string> items, tolerances;
    for (UG_ENTITY* object : *part.entities(UG_TYPE_DIMENSION)) {
      UG_DIMENSION* dimension = UG_DIMENSION::cast(object);
      std::uint32_t kind = 0;
      UG_DIMENSION_DATA data;
      double value = 0;
      EXPECT_EQ(dimension->GetData(kind, data), KELMUG_OK);
      EXPECT_EQ(dimension->GetValue(value), KELMUG_OK);
      // Added before the tolerance is looked up, so a dimension without a primary block is still
      // compared as an item.
      items.push_back(fact_line(std::to_string(kind), fact_text(value), texts_of(data)));

      UG_DIMENSION_PREFERENCES* preferences = nullptr;
      UG_DIMENSION_PRIMARY_PREFERENCES* tolerance = nullptr;
      EXPECT_EQ(dimension->GetPreferences(preferences), KELMUG_OK);
      preferences->GetPrimaryBlock(tolerance);
      if (!tolerance) continue;
      // Checks the stored kind against the drawn one for each dimension with a primary block,
      // apart from the list of known facts.
      EXPECT_EQ(tolerance->kind, drawn_tolerance(data)) << texts_of(data);
      tolerances.push_back(fact_line(std::to_string(kind), fact_text(value), std::to_string(tolerance->kind),
                                     fact_text(tolerance->upper) + " " + fact_text(tolerance->lower)));
    }
    part.expect_all("dimension.item", items);
    part.expect_all("dimension.tolerance", tolerances);
  });
}

}  // namespace
}  // namespace kelmug::test
