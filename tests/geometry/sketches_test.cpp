// Sketches of real parts, and what belongs to them.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

TEST(sketches, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    part.expect("count.134", std::to_string(part.count(UG_TYPE_SKETCH)));
    std::vector<std::string> members;
    for (const std::int32_t type : {UG_TYPE_POINT, UG_TYPE_LINE, UG_TYPE_ARC, UG_TYPE_CONIC, UG_TYPE_BCURVE}) {
      int count = 0;
      for (UG_ENTITY* object : *part.entities(type)) count += object->IsSketchMember();
      if (count > 0) members.push_back(fact_line(std::to_string(type), std::to_string(count)));
    }
    part.expect_all("sketch.members", members);
  });
}

}  // namespace
}  // namespace kelmug::test
