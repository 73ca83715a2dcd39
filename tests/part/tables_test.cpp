// Layers, colours and fonts of a part, which moved from record areas to records of their own over the releases.
#include <gtest/gtest.h>

#include <numeric>
#include <string>
#include <utility>
#include <vector>

#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// The lambda owns copies of the head and the fields, so the record can be written after this call
// has returned. Without fields it ends after the object header.
record settings_record(int type, int subtype, std::vector<record_area> areas, const record& fields = {}) {
  return [=, head = object_head{.subtype = subtype, .areas = std::move(areas)}](record_builder& out) {
    out.common_header(head);
    out.object_header(type, head);
    if (fields) fields(out);
  };
}

TEST(part_layers, have_a_status_in_every_layout) {
  // Both masks have 17 words. Layer n is bit n mod 32 of word n / 32.
  std::vector<int> masks(51);
  // Word 0 has bits 0 and 7, and bit 0 of word 8 is layer 8 * 32 = 256. Bit 0 of word 0 would be
  // layer 0 and must have no effect.
  masks[0] = 1 | 1 << 7;  // selectable: 7 and 256; there is no layer 0
  masks[8] = 1;
  // The second mask starts at word 17, so word 18 begins with layer 32 and word 25 with layer 256.
  // Bit 1 of word 25 would be layer 257, which is out of range.
  masks[17] = 1 | 1 << 6 | 1 << 7;  // visible: 6, 7, 32 and 256
  masks[18] = 1;
  masks[25] = 1 | 2;  // nor a layer 257
  const auto with_work_layer = [](int layer) {
    std::vector<int> values(90);
    // The work layer is entry 50 of a list of 90 numbers.
    values[50] = layer;
    return settings_record(53, 20, {int_area(1, values)});
  };
  const struct {
    int version;
    const char* class_name;
    int layout;
  } rows[] = {{18, "UGS::ES_base_parameter", 1},
              {30, "UGS::LAYER_parameter", 1},
              {30, "UGS::LAYER_parameter", 2},
              {47, "UGS::LAYER_parameter", 2}};
  for (const auto& [version, class_name, layout] : rows) {
    SCOPED_TRACE(std::to_string(version) + class_name);
    part_builder made({.version = version});
    made.main().class_named(class_name).version = layout;
    for (const int work_layer : {9, 10}) {  // the first one holds
      if (layout >= 2) {
        made.main().add(class_name, settings_record(53, 22, {}, [&](record_builder& out) {
                          for (std::size_t i = 0; i < 34; ++i) out.i32(masks[i]);
                          // These words follow the two masks and have all bits set. Were they
                          // taken for a mask, layers that are expected to be hidden would turn up.
                          for (int i = 0; i < 34; ++i) out.i32(-1);
                          out.i32(work_layer, 0);
                        }));
      } else {
        made.main().add(class_name, settings_record(53, 22, {int_area(1, masks)}));
      }
    }
    // The older layout has no place for the work layer beside the masks, so it comes from display
    // settings in records of their own. In version 18 these have the same class as the masks, and
    // in 30 another one.
    if (layout < 2) {
      for (const int work_layer : {9, 10}) {
        made.main().add(version == 18 ? class_name : "UGS::ACOM_parameter", with_work_layer(work_layer));
      }
    }
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    // Layer 7 is in both masks and has status 1, 6 is only visible and has 2, and 8 is in neither
    // and has 3. The work layer 9 has 0. Layer 10 has 3, as the second work layer is ignored,
    // while 0 and 257 are outside 1 to 256 and have 4.
    const struct {
      std::uint32_t layer, status;
    } expected[] = {{0, 4},  {6, 2},  {7, 1},  {8, 3},   {9, 0},   {10, 3},
                    {31, 3}, {32, 2}, {33, 3}, {255, 3}, {256, 1}, {257, 4}};
    for (const auto& [layer, status] : expected) {
      EXPECT_EQ(part->GetLayerStatus(layer), status) << layer;
      // Visibility follows from the mask alone. The work layer 9 has no bit there, so it counts as
      // not visible.
      EXPECT_EQ(part->IsLayerVisible(layer), status == 1 || status == 2) << layer;
    }
    EXPECT_EQ(part->GetDisplayProperties()->GetWorkLayer(), 9u);
  }
}

TEST(part_layers, come_in_the_order_that_hosts_know) {
  std::vector<int> all(256);
  std::iota(all.begin(), all.end(), 1);
  for (const int version : {18, 19, 26, 47}) {
    part_builder made({.version = version});
    const char* class_name = version < 19 ? "UGS::RM_entity" : "UGS::LAYER_category";
    made.main().add(class_name, layer_category_record("ALL", all, "every layer"));
    // This category names only layer 0, and the next one has an area of -1 and no name. Both are
    // counted, but their list of layers is a null pointer.
    made.main().add(class_name, layer_category_record("NONE", {0}));
    made.main().add(class_name, settings_record(12, 0, {int_area(1, {-1, -1, -1, -1, -1, -1, -1, -1})}));
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    ASSERT_EQ(part->GetNumLayerCategories(), 3) << version;
    UG_LAYER_CATEGORY& category = *part->GetLayerCategory(0);
    EXPECT_STREQ(category.GetName(), "ALL");
    EXPECT_STREQ(category.GetDescription(), "every layer");
    ASSERT_EQ(category.GetNumLayers(), 256);
    // The layers go in groups of eight, each from high to low: 7 to 1, then 15 to 8, and so on up
    // to 255 to 248, with 256 last. The first group has only seven, as there is no layer 0, so
    // index 7 is layer 15 and index 14 is layer 8.
    const std::pair<int, std::uint32_t> expected[] = {{0, 7},     {6, 1},     {7, 15},   {14, 8},
                                                      {247, 255}, {254, 248}, {255, 256}};
    for (const auto& [index, layer] : expected) EXPECT_EQ(category.GetLayers()[index], layer) << index;
    for (const int i : {1, 2}) EXPECT_EQ(part->GetLayerCategory(i)->GetLayers(), nullptr) << i;
    EXPECT_EQ(part->GetLayerCategory(3), nullptr);
    EXPECT_EQ(part->GetLayerCategory(-1), nullptr);
  }
}

TEST(colors, are_rounded_and_known_to_objects) {
  std::vector<color> colors(231);
  // Parts of 1 become bytes by rounding: 0.5 * 255 = 127.5 gives 128, 0.998 * 255 = 254.49 gives
  // 254, and 1 gives 255.
  colors[2] = {"half", {0.5, 0.998, 1}};
  colors[229].name = "last of objects";
  for (const int version : {18, 19, 47}) {
    part_builder made({.version = version});
    made.main().add(version < 19 ? "UGS::RM_entity" : "UGS::COLOR_table", color_table_record(colors));
    // The four colours are the first and last ones that objects can have, and their neighbours
    // outside that range.
    for (const int color : {0, 1, 229, 230}) made.main().add("UGS::POINT", point_record({}, {.color = color}));
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    std::uint32_t count = 0;
    UG_COLOR* const* all = part->GetColors(count);
    ASSERT_EQ(count, 231u) << version;
    EXPECT_STREQ(all[2]->GetName(), "half");
    EXPECT_EQ(all[2]->GetRed(), 128);
    EXPECT_EQ(all[2]->GetGreen(), 254);
    EXPECT_EQ(all[2]->GetBlue(), 255);
    // The part itself knows colour 230, although objects can't use it. 231 is beyond the table and
    // gives null.
    EXPECT_EQ(part->GetColor(230), all[230]);
    EXPECT_EQ(part->GetColor(231), nullptr);

    UG_ITERATOR* points = part.entities(UG_TYPE_POINT);
    ASSERT_TRUE(points && points->GetCount() == 4);
    // A point with a colour outside 1 to 229 is shown in colour 2, so the first and last points
    // get the same pointer.
    const std::uint32_t shown[] = {2, 1, 229, 2};  // 0 and 230 are no colours of objects
    for (int i = 0; i < 4; ++i) EXPECT_EQ(points->GetItem(i)->GetColor(), all[shown[i]]) << i;
  }
}

TEST(fonts, are_300_at_most_before_nx75) {
  const record fonts = [](record_builder& out) {
    out.u8(1);
    out.i32(400);
    for (int i = 0; i < 400; ++i) {
      out.class_index("UGS::FTE");
      out.text("font " + std::to_string(i + 1));
      // The stored kind is 3 for each font, which is never returned as such: it is expected as 0
      // before version 28 and as 2 from then on.
      out.i32(3);
    }
  };
  const struct {
    int version;
    bool is_known_late;  // some files of NX 7.5 look like those of NX 7 until their saves are read
  } parts[] = {{27, false}, {28, false}, {28, true}};
  for (const auto& [version, is_known_late] : parts) {
    part_builder made({.version = version});
    // The layout of this class sets the third part apart from the second, and both must give all
    // 400 fonts.
    if (is_known_late) made.main().class_named("UGS::DISPLAY_root").version = 36;
    record table = settings_record(27, 0, {}, fonts);
    // Before version 28 the table sits in a record area, and later in the fields of the record
    // itself. The bytes of the table are the same.
    if (version < 28) table = settings_record(27, 0, {{"UGS::RM_complex_record_area", 1, fonts}});
    made.main().add("UGS::UGFONT_table", table);
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    ASSERT_EQ(part->GetNumFonts(), version < 28 ? 300u : 400u);
    // Fonts are counted from 1, so 0 is refused and 400 is the last one. Number 301 exists only
    // where the table is not cut at 300.
    const struct {
      int index;
      KELMUG_ERROR error;
    } rows[] = {{0, KELMUG_INVALID_PARAMETER},
                {300, KELMUG_OK},
                {301, version < 28 ? KELMUG_INVALID_PARAMETER : KELMUG_OK},
                {401, KELMUG_INVALID_PARAMETER}};
    for (const auto& [index, error] : rows) {
      char* name = nullptr;
      std::uint32_t kind = 9;
      EXPECT_EQ(part->GetFont(index, name, kind), error) << version << " " << index;
      if (error == KELMUG_OK) {
        EXPECT_EQ(name, "font " + std::to_string(index));
        EXPECT_EQ(kind, version < 28 ? 0u : 2u);
      } else {
        // A refused call must leave the kind as it was.
        EXPECT_EQ(kind, 9u);
      }
      KELMUG::DeleteMemory(name);
    }
  }
}

}  // namespace
}  // namespace kelmug::test
