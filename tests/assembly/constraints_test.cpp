// What ties components together, and the order in which they are listed.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

TEST(constraints, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    std::vector<std::string> items;
    UG_ITERATOR* constraints = nullptr;
    part->GetEntities(UG_TYPE_CONSTRAINT, constraints);  // old parts have none, and say so
    for (UG_ENTITY* item : *constraints) {
      UG_CONSTRAINT& constraint = *UG_CONSTRAINT::cast(item);
      std::uint32_t count = 0;
      constraint.GetNumReferences(count);
      const UG_EXPRESSION_INFO* expression = nullptr;
      constraint.GetExpression(expression);
      const std::string value =
          expression ? " " + std::string(expression->name) + " = " + fact_text(expression->value.number) : "";
      items.push_back(std::to_string(constraint.GetType()) + " " + std::to_string(constraint.GetCode1()) + " " +
                      std::to_string(constraint.GetCode2()) + " | " + std::to_string(count) + " |" + value);
      // Each of them is found, and ties something.
      for (std::uint32_t i = 0; i < count; ++i) {
        UG_CONSTRAINT_REFERENCE* reference = nullptr;
        ASSERT_EQ(constraint.GetReference(static_cast<std::int32_t>(i), reference), KELMUG_OK);
        EXPECT_TRUE(reference->GetMovableComponent() || reference->GetComponent() || reference->GetGeometry());
      }
    }
    part.expect_all("constraint.item", items);
  });
}

}  // namespace
}  // namespace kelmug::test
