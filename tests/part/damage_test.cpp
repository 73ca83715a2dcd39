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
  if (!part) return;
  for (const std::int32_t type : {UG_TYPE_POINT, UG_TYPE_LINE, UG_TYPE_SETTINGS_RECORD, UG_TYPE_VIEW, UG_TYPE_BODY}) {
    UG_ITERATOR* found = nullptr;
    part->GetEntities(type, found);
    for (std::int32_t i = 0; i < found->GetCount(); ++i) {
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
    for (std::size_t size = 0; size < whole.size(); size += 1 + size / 64) {
      walk(opened_part(byte_vector(whole.begin(), whole.begin() + static_cast<std::ptrdiff_t>(size))));
    }
  }
}

TEST(damage, changed_bytes_end_in_a_status) {
  std::mt19937 random(1);
  for (const part_values& values : damaged_parts) {
    for (int round = 0; round < 150; ++round) {
      part_builder part(values);
      part.main().add("UGS::POINT", point_record({1, 2, 3}, {.areas = {name_area("ORIGIN")}}));
      part.main().add("UGS::WireFrame::Line", line_record({1, 2, 3}, {4, 5, 6}));
      // Before the data go into their container, so that its hash fits them.
      walk(opened_part(part.build([&](byte_vector& data) {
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
  ASSERT_EQ(opened.count(UG_TYPE_POINT), 3);
  double place[3];
  UG_POINT::cast(opened.entities(UG_TYPE_POINT)->GetItem(2))->GetCoordinates(place);
  EXPECT_EQ(place[2], 9);
}

TEST(damage, a_record_beyond_its_store_is_dropped_and_the_one_before_is_kept) {
  for (const part_values& values : damaged_parts) {
    part_builder part(values);
    std::size_t last = 0;
    for (const double x : {1., 2., 3.}) {
      last = static_cast<std::size_t>(part.main().add("UGS::POINT", point_record({x, 0, 0})));
    }
    const byte_vector bytes = part.build([&](byte_vector& data) {
      const segment_places& places = part.main().places();
      std::fill(data.begin() + static_cast<std::ptrdiff_t>(places.record_offsets + 4 * last),
                data.begin() + static_cast<std::ptrdiff_t>(places.persistent_ids - 4), std::uint8_t{0x7F});
    });
    const opened_part opened(bytes);
    ASSERT_TRUE(opened);
    ASSERT_EQ(opened.count(UG_TYPE_POINT), 2);
    double place[3];
    UG_POINT::cast(opened.entities(UG_TYPE_POINT)->GetItem(1))->GetCoordinates(place);
    EXPECT_EQ(place[0], 2);
  }
}

}  // namespace
}  // namespace kelmug::test
