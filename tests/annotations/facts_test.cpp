// Annotations of real parts.
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <limits>
#include <map>
#include <span>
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
      // The separator depends on the whole text so far, so it also stands between blocks, and
      // empty lines at the start leave no trace. The copy has to be made before the line is freed
      // below.
      joined += (joined.empty() ? "" : " / ") + std::string(blocks[i].lines[k].text);
      KELMUG::DeleteMemory(blocks[i].lines[k].text);
    }
    KELMUG::DeleteMemory(blocks[i].lines);
  }
  KELMUG::DeleteMemory(blocks);
  return joined;
}

/// The ends of its lines point back along them. Some lines stop at the foot of their arrowhead.
void expect_ends_along_lines(UG_ANNOTATION& annotation, const std::string& file) {
  const UG_LINE_GEOMETRY* geometry = annotation.GetLineGeometry();
  UG_TERMINATOR* ends = nullptr;
  annotation.GetTerminators(ends);
  // An annotation without line geometry is passed over, as there is nothing to compare with.
  for (std::int32_t i = 0; geometry && i < annotation.GetTerminatorCount(); ++i) {
    const double* tip = ends[i].position;
    double nearest = std::numeric_limits<double>::max(), way[2] = {};
    for (const UG_POLYLINE& line : std::span(geometry->lines, static_cast<std::size_t>(geometry->line_count))) {
      for (std::int32_t k = 0; k < 2 * line.segment_count; ++k) {
        const double* point = line.points + 3 * k;
        // Points come in pairs, so flipping the lowest bit finds the partner: 0 and 1, 2 and 3.
        const double* other = line.points + 3 * (k ^ 1);  // of the same piece
        const double distance = std::hypot(point[0] - tip[0], point[1] - tip[1]);
        // Pieces without length have no direction and would win with a useless one.
        if (distance >= nearest || std::equal(point, point + 3, other)) continue;
        nearest = distance;
        // Measured from the tip and not from the nearest point, so a line that stops at the foot
        // of the arrowhead still gives the right direction.
        way[0] = other[0] - tip[0], way[1] = other[1] - tip[1];
      }
    }
    const double length = std::hypot(way[0], way[1]);
    // Comparing cosine and sine avoids false differences between angles a full turn apart.
    EXPECT_NEAR(std::cos(ends[i].direction), way[0] / length, 1e-6) << file;
    EXPECT_NEAR(std::sin(ends[i].direction), way[1] / length, 1e-6) << file;
  }
  KELMUG::DeleteMemory(ends);
}

TEST(annotations, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    std::map<std::int32_t, int> counts;
    std::vector<std::string> texts;
    for (UG_ENTITY* object : *part.entities(UG_TYPE_ANNOTATION)) {
      UG_ANNOTATION* annotation = UG_ANNOTATION::cast(object);
      ++counts[object->GetSubType()];
      expect_ends_along_lines(*annotation, part.file());
      const std::string text = texts_of(annotation);
      if (!text.empty()) texts.push_back(fact_line(std::to_string(object->GetSubType()), text));
    }
    for (const int kind : {UG_NOTE, UG_LABEL, UG_ID_SYMBOL, UG_GDT_SYMBOL, UG_USER_SYMBOL, UG_CENTERLINE_OF_LINE,
                           UG_CENTERLINE_OF_CYLINDER}) {
      // Kinds that do not occur are looked up as 0, so their absence is compared too.
      part.expect("annotation.count." + std::to_string(kind), std::to_string(counts[kind]));
    }
    part.expect_among("annotation.text", texts);  // texts of several annotations are told elsewhere
  });
}

}  // namespace
}  // namespace kelmug::test
