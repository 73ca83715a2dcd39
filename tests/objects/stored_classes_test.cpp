// The tables of stored classes.
#include "objects/stored_classes.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace kelmug {
namespace {

/// The second of two rows for one class would do nothing.
TEST(stored_classes, have_one_row_each) {
  for (const auto* tables : classes_by_subject) {
    for (const class_table& table : *tables) {
      for (const stored_class& row : table.classes) {
        const auto expect_found = [&](const class_name& name, int version) {
          if (name.empty()) return;
          const known_class* found = find_known_class(name, table.segment, version);
          ASSERT_TRUE(found) << name.text;
          EXPECT_TRUE(found->creates == row.creates && found->category == table.category) << name.text;
        };
        expect_found(row.long_name, newest_release);
        expect_found(row.short_name, std::max<int>(row.short_name_since, oldest_release));
      }
    }
  }
}

}  // namespace
}  // namespace kelmug
