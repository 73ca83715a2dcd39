// Expressions of real parts.
#include <gtest/gtest.h>

#include <set>
#include <string>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

std::string value_of(const UG_EXPRESSION_INFO& expression) {
  switch (expression.kind) {
    case UG_EXPRESSION_NUMBER: return fact_text(expression.value.number);
    case UG_EXPRESSION_STRING: return expression.value.string ? expression.value.string : "";
    case UG_EXPRESSION_INTEGER: return std::to_string(expression.value.integer);
    case UG_EXPRESSION_VECTOR:
    case UG_EXPRESSION_POINT: return fact_text(expression.value.vector, 3);
    case UG_EXPRESSION_BOOLEAN: return std::to_string(expression.value.boolean);
  }
  return {};
}

/// The beginnings of their keys, up to the dot behind the name.
std::set<std::string> known_expressions(const std::string& file) {
  std::set<std::string> known;
  for (const auto& [key, values] : corpus::get().facts(file)) {
    if (key.starts_with("expression.")) known.insert(key.substr(0, key.rfind('.') + 1));
  }
  return known;
}

TEST(expressions, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    UG_ITERATOR* objects = nullptr;
    ASSERT_EQ(part->GetEntities(UG_TYPE_EXPRESSION, objects), KELMUG_OK);
    part.expect("count.500", std::to_string(objects->GetCount()));
    UG_EXPRESSIONS* expressions = part->GetExpressions();
    ASSERT_TRUE(expressions);
    std::set<std::string> unseen = known_expressions(part.file());
    for (const UG_EXPRESSION_INFO* expression : *expressions) {
      const std::string key = "expression." + std::string(expression->name) + ".";
      unseen.erase(key);
      part.expect(key + "kind", std::to_string(expression->kind));
      part.expect(key + "formula", expression->formula);
      part.expect(key + "value", value_of(*expression));
      part.expect(key + "comment", expression->comment ? expression->comment : "");
    }
    EXPECT_TRUE(unseen.empty()) << part.file() << " lacks " << *unseen.begin();
  });
}

}  // namespace
}  // namespace kelmug::test
