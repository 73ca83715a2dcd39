// How the bodies of real parts look.
#include <gtest/gtest.h>

#include <cmath>
#include <string>
#include <vector>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

TEST(appearance, agrees_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    part.expect("count.180", std::to_string(part.count(UG_TYPE_DISPLAY_MATERIAL)));
    part.expect("count.181", std::to_string(part.count(UG_TYPE_TEXTURE)));
    std::vector<std::string> names;
    for (UG_ENTITY* object : *part.entities(UG_TYPE_DISPLAY_MATERIAL)) {
      names.push_back(UG_DISP_MATERIAL::cast(object)->GetName());
    }
    part.expect_all("material.display", names);
  });
}

}  // namespace
}  // namespace kelmug::test
