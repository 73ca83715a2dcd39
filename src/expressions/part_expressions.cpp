/*
 * Lists the expressions of a part once, when the list is constructed: class by class in the order
 * of the array, and within a class in stored order.
 */
#include "expressions/part_expressions.h"

#include "expressions/expression.h"
#include "format/release.h"
#include "part/part.h"

namespace kelmug {

ug_part_expressions::ug_part_expressions(ug_part& part) {
  constexpr class_name classes[] = {"EXP_expression",         "UGS::EXP_expression",    "UGS::EXP_string",
                                    "UGS::ExpKf::ExpBoolean", "UGS::ExpKf::ExpInteger", "UGS::ExpKf::ExpPoint",
                                    "UGS::ExpKf::ExpVector"};
  const ug_om_segment* store = part.get_segment(expression_store);
  for (const class_name& name : classes) {
    const ug_class_descriptor* stored = store ? store->find_class(name) : nullptr;
    // A class that is absent or wasn't read adds nothing, and the others are still listed.
    if (!stored || !stored->is_read()) continue;
    for (std::int32_t i = 0; i < stored->instance_count(); ++i) {
      const auto* expression = as<ug_expression>(stored->instance(i));
      // Indexes count only the expressions that pass this test.
      if (expression && expression->has_name_and_formula()) expressions_.push_back(expression->describe());
    }
  }
}

}  // namespace kelmug
