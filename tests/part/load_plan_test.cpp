// The lists of classes that are read.
#include <gtest/gtest.h>

#include "objects/stored_class.h"
#include "part/load_plan.h"

namespace kelmug {
namespace {

/// A misspelt class would be passed over in silence.
void expect_objects(std::int32_t segment, std::span<const load_step> steps, int version) {
  // The segment number is the index here, so 0 is main_model, 1 features, 2 expressions and 3
  // assembly. A segment outside 0 to 3 would read beyond the array.
  constexpr segment_role roles[] = {main_model, features, expressions, assembly};
  for (const load_step& step : steps) {
    if (step.pass) continue;
    const stored_class* stored = find_stored_class(step.name, roles[segment], version);
    // The check doesn't stop the loop, so one run reports each name that is not found.
    EXPECT_TRUE(stored && stored->creates) << step.name.text << " in segment " << segment;
  }
}

TEST(load_plan, names_classes_that_have_objects) {
  constexpr int last_with_short_names = 24, newest = 49;
  for (const int version : {last_with_short_names, newest}) {
    for (std::int32_t segment = 0; segment < 4; ++segment) {
      expect_objects(segment, eager_steps(segment, version), version);
    }
  }
  // The loop ends at settings, which must stay the last enumerator, or later categories go
  // unchecked.
  for (int category = 0; category <= static_cast<int>(object_category::settings); ++category) {
    const category_plan& plan = plan_of(static_cast<object_category>(category));
    expect_objects(plan.segment, plan.short_names, last_with_short_names);
    expect_objects(plan.segment, plan.long_names, newest);
  }
}

}  // namespace
}  // namespace kelmug
