// References to objects elsewhere, as all stores of real parts hold them.
#include <gtest/gtest.h>

#include <mutex>
#include <string>

#include "api/document.h"
#include "assembly/component.h"
#include "assembly/referenced_object.h"
#include "objects/reference_entity.h"
#include "part/part.h"
#include "support/corpus.h"

namespace kelmug::test {
namespace {

// Opens each known real part with its components, goes through its four stores and follows each
// reference entity to its object. It counts what was found, what was lost and what lay inside a
// component. The totals are compared only where the collection is complete; elsewhere the run
// still shows that the walk gets through.
TEST(references, lead_to_objects_of_real_parts) {
  const corpus& real = corpus::get();
  if (real.known_files().empty()) GTEST_SKIP() << no_real_parts;
  int found = 0, found_in_components = 0, lost = 0;
  for (const std::string& file : real.known_files()) {
    ug_document document(1);
    document.prepare_open(real.path_of(file).string<ug_wchar>(), KELMUG_LOAD_COMPONENTS);
    ug_part* part = document.get_root_part();
    ASSERT_TRUE(part) << file;
    // Held for the whole walk, and released before the document goes, as it is declared after it.
    const std::lock_guard lock(document.loading_lock());
    for (std::int32_t index = 0; index < 4; ++index) {
      ug_om_segment* store = part->get_segment(index);
      for (std::int32_t i = store->class_object_count(); i < store->object_count(); ++i) {
        const auto* reference = as<ug_reference_entity>(store->object_at(i));
        if (!reference) continue;
        const referenced_object target = find_referenced_object(*store, *reference);
        target.object ? ++found : ++lost;
        // A reference to a component itself counts as found, but not as found in one.
        found_in_components += target.component && target.object != target.component;
      }
    }
  }
  if (!real.is_complete()) return;
  // Some parts aren't there, and some objects were deleted.
  EXPECT_GT(found, 18'000);
  EXPECT_LT(lost, 200);
  EXPECT_GT(found_in_components, 10);
}

}  // namespace
}  // namespace kelmug::test
