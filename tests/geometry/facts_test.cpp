// Points, curves and matrices of real parts.
#include <gtest/gtest.h>

#include <string>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

TEST(geometry, agrees_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    for (const std::int32_t type : {UG_TYPE_POINT, UG_TYPE_LINE, UG_TYPE_MATRIX}) {
      part.expect("count." + std::to_string(type), std::to_string(part.count(type)));
    }
  });
}

}  // namespace
}  // namespace kelmug::test
