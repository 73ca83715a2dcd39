// Damaged files end in a status or in fewer objects.
#include <gtest/gtest.h>

#include <random>
#include <string>

#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

byte_vector part_with_objects(const part_values& values) {
  part_builder part(values);
  part.main().add("UGS::POINT", point_record({1, 2, 3}, {.areas = {name_area("ORIGIN")}}));
  part.main().add("UGS::WireFrame::Line", line_record({1, 2, 3}, {4, 5, 6}));
  part.main().add("UGS::LAYER_category", layer_category_record("SKETCHES", {21, 22, 23}));
  return part.build();
}

/// Looks at all that such a part has. What it finds doesn't matter here.
void walk(const opened_part& part) {
  // A part that was refused is a valid outcome, and there is nothing to walk through.
  if (!part) return;
  for (const std::int32_t type : {UG_TYPE_POINT, UG_TYPE_LINE, UG_TYPE_SETTINGS_RECORD, UG_TYPE_VIEW, UG_TYPE_BODY}) {
    UG_ITERATOR* found = nullptr;
    part->GetEntities(type, found);
    for (std::int32_t i = 0; i < found->GetCount(); ++i) {
      // The results are dropped: the calls just have to return, even for objects made from damaged
      // records.
      found->GetItem(i)->GetName();
      found->GetItem(i)->GetColor();
    }
  }
}

const part_values damaged_parts[] = {
    {.version = 30}, {.version = 32, .kind = container::compound}, {.version = 47, .format = {.packed = true}}};

TEST(damage, a_file_cut_at_any_length_ends_in_a_status) {
  for (const part_values& values : damaged_parts) {
    const byte_vector whole = part_with_objects(values);
    // Tries each length up to 64 and then takes steps of about a 64th, so that big files don't
    // take too long. After 64 comes 66, after 6400 comes 6501.
    for (std::size_t size = 0; size < whole.size(); size += 1 + size / 64) {
      walk(opened_part(byte_vector(whole.begin(), whole.begin() + static_cast<std::ptrdiff_t>(size))));
    }
  }
}

TEST(damage, changed_bytes_end_in_a_status) {
  // A fixed seed gives the same damage in each run, so a failure can be repeated.
  std::mt19937 random(1);
  for (const part_values& values : damaged_parts) {
    for (int round = 0; round < 150; ++round) {
      // Built anew in each round, so that there are never more than three changed bytes.
      part_builder part(values);
      part.main().add("UGS::POINT", point_record({1, 2, 3}, {.areas = {name_area("ORIGIN")}}));
      part.main().add("UGS::WireFrame::Line", line_record({1, 2, 3}, {4, 5, 6}));
      // Before the data go into their container, so that its hash fits them.
      walk(opened_part(part.build([&](byte_vector& data) {
        // The value is drawn before the position, since C++17 evaluates the right side of an
        // assignment first. Swapping the draws would change all later damage.
        for (int change = 0; change < 3; ++change) data[random() % data.size()] = static_cast<std::uint8_t>(random());
      })));
    }
  }
}

TEST(damage, one_record_that_ends_too_early_keeps_the_others) {
  part_builder part({.version = 40});
  part.main().add("UGS::POINT", point_record({1, 2, 3}));
  part.main().add("UGS::POINT", cut_short(point_record({4, 5, 6}), 20));
  part.main().add("UGS::POINT", point_record({7, 8, 9}));
  const opened_part opened(part.build());
  ASSERT_TRUE(opened);
  // The cut record still counts as a point, so the third one stays at index 2.
  ASSERT_EQ(opened.count(UG_TYPE_POINT), 3);
  double place[3];
  UG_POINT::cast(opened.entities(UG_TYPE_POINT)->GetItem(2))->GetCoordinates(place);
  // The last coordinate of the third point shows that reading found its way past the cut record.
  EXPECT_EQ(place[2], 9);
}

}  // namespace
}  // namespace kelmug::test
