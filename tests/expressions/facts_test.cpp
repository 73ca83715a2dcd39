// Expressions of real parts.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

// Compares the expressions of real parts with recorded facts. The test counts the expression
// objects, then walks the list of expressions and writes one line for each, with name, kind,
// formula and value. The kind decides which member of the value is read, and a kind without a case
// gives an empty text.
std::string value_of(const UG_EXPRESSION_INFO& expression) {
  switch (expression.kind) {
    case UG_EXPRESSION_NUMBER: return fact_text(expression.value.number);
    case UG_EXPRESSION_STRING: return expression.value.string ? expression.value.string : "";
    case UG_EXPRESSION_INTEGER: return std::to_string(expression.value.integer);
    case UG_EXPRESSION_VECTOR:
    // Vectors and points share one array of three numbers.
    case UG_EXPRESSION_POINT: return fact_text(expression.value.vector, 3);
    case UG_EXPRESSION_BOOLEAN: return std::to_string(expression.value.boolean);
  }
  return {};
}

TEST(expressions, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    UG_ITERATOR* objects = nullptr;
    // A fatal assertion returns from the lambda alone, not from the whole test.
    ASSERT_EQ(part->GetEntities(UG_TYPE_EXPRESSION, objects), KELMUG_OK);
    part.expect("count.500", std::to_string(objects->GetCount()));
    UG_EXPRESSIONS* expressions = part->GetExpressions();
    ASSERT_TRUE(expressions);
    std::vector<std::string> found, comments;
    for (const UG_EXPRESSION_INFO* expression : *expressions) {
      const std::string name = expression->name;
      found.push_back(
          fact_line(name, std::to_string(expression->kind), std::string(expression->formula), value_of(*expression)));
      // Expressions without a comment add no line here, so this list can be shorter than the
      // other.
      if (expression->comment) comments.push_back(fact_line(name, std::string(expression->comment)));
    }
    part.expect_all("expression", found);
    part.expect_among("expression.comment", comments);
  });
}

}  // namespace
}  // namespace kelmug::test
