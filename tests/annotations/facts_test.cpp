// Annotations of real parts.
#include <gtest/gtest.h>

#include <map>
#include <string>
#include <vector>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

/// All lines of all blocks, as they stand in a fact.
std::string texts_of(UG_ANNOTATION* annotation) {
  std::string joined;
  UG_TEXT_BLOCK* blocks = nullptr;
  annotation->GetTextBlocks(blocks);
  for (std::int32_t i = 0; i < annotation->GetTextBlockCount(); ++i) {
    for (std::int32_t k = 0; k < blocks[i].line_count; ++k) {
      joined += (joined.empty() ? "" : " / ") + std::string(blocks[i].lines[k].text);
      KELMUG::DeleteMemory(blocks[i].lines[k].text);
    }
    KELMUG::DeleteMemory(blocks[i].lines);
  }
  KELMUG::DeleteMemory(blocks);
  return joined;
}

TEST(annotations, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    std::map<std::int32_t, int> counts;
    std::vector<std::string> texts;
    for (UG_ENTITY* object : *part.entities(UG_TYPE_ANNOTATION)) {
      UG_ANNOTATION* annotation = UG_ANNOTATION::cast(object);
      ++counts[object->GetSubType()];
      const std::string text = texts_of(annotation);
      if (!text.empty()) texts.push_back(fact_line(std::to_string(object->GetSubType()), text));
    }
    for (const int kind : {UG_NOTE, UG_LABEL, UG_ID_SYMBOL, UG_GDT_SYMBOL, UG_USER_SYMBOL, UG_CENTERLINE_OF_LINE,
                           UG_CENTERLINE_OF_CYLINDER}) {
      part.expect("annotation.count." + std::to_string(kind), std::to_string(counts[kind]));
    }
    part.expect_among("annotation.text", texts);  // texts of several annotations are told elsewhere
  });
}

}  // namespace
}  // namespace kelmug::test
