// Textures: which of their stored values hosts get, and where, follows from the kind of each block.
#include <gtest/gtest.h>

#include <algorithm>
#include <cstring>
#include <sstream>
#include <string>
#include <vector>

#include "support/opened_part.h"
#include "support/part_builder.h"

namespace kelmug::test {
namespace {

/// Values 100, 101, ... and codes 900, 901, ... in each of four blocks.
struct stored_texture {
  // In the order transparency, displacement, texturespace, pattern, which blocks and the block
  // numbers in rows follow too.
  int kinds[4] = {};
  // Version of the shader classes; it also decides which extra fields follow the texturespace
  // block.
  int layout = 9;
  // When false, each block is just the mark for no class, and its text and codes are left out as
  // well.
  bool has_blocks = true;
  int flag = 903;  // of the displacement
};

// The numbers 55555 and 77777 fill fields that no test looks for. They lie far from the values,
// 100 to 138, and the codes, 900 to 904, so a field read from the wrong place shows up as a
// mismatch.
record texture_record(const stored_texture& texture) {
  const object_head head = {.areas = {name_area("Wood")}};
  return [=](record_builder& out) {
    const auto block = [&](const char* name, int kind, int values) {
      if (!texture.has_blocks) return out.no_class();
      out.class_index("UGS::MATTEX_" + std::string(name) + "_shader");
      out.i32(77777, kind, 77777);
      for (int i = 0; i < values; ++i) out.f64(100 + i);
    };
    // The fourth code can be replaced: five codes with a fourth of 1 are 900, 901, 902, 1, 904.
    const auto text_and_codes = [&](const char* text, int codes, int fourth = 903) {
      if (!texture.has_blocks) return;
      out.text(text);
      for (int i = 0; i < codes; ++i) out.i32(i == 3 ? fourth : 900 + i);
    };
    out.common_header(head);
    out.object_header(181, head);
    out.class_index("UGS::MATTEX_texture");
    out.text("55555");
    out.text("55555");
    block("transparency", texture.kinds[0], 14);
    text_and_codes("transparency", 2);
    block("displacement", texture.kinds[1], 14);
    text_and_codes("displacement", 5, texture.flag);
    block("texturespace", texture.kinds[2], 15);
    // Layout 5 adds six doubles and one integer, later layouts seven doubles and two integers,
    // older ones nothing. The pattern block follows directly, so a reader that skips the wrong
    // amount here gets a wrong pattern.
    if (texture.has_blocks && texture.layout >= 5) {
      for (int i = 0; i < (texture.layout == 5 ? 6 : 7); ++i) out.f64(55555);
      out.i32(77777);
      if (texture.layout > 5) out.i32(77777);
    }
    block("pattern", texture.kinds[3], 39);
    text_and_codes("pattern", 4);
  };
}

byte_vector part_with(const stored_texture& texture, bool packed = false) {
  part_builder made({.version = 40, .format = {.packed = packed}});
  const std::string prefix = "UGS::MATTEX_";
  made.main().class_named(prefix + "texture").parent = "UGS::OM::SubObject";
  made.main().class_named(prefix + "lwks_shader").parent = "UGS::OM::SubObject";
  // These names must match the ones that texture_record puts together for class_index.
  for (const char* name : {"transparency", "displacement", "texturespace", "pattern"}) {
    made.main().set_class(prefix + name + "_shader", prefix + "lwks_shader", texture.layout);
  }
  made.main().add("UGS::ES_texture_type", texture_record(texture));
  return made.build();
}

// Returns zeroed properties when there is no texture. ASSERT works only in functions that return
// void, so this one uses EXPECT and then leaves by itself.
UG_DISP_TEXTURE_PROPERTIES properties_of(const opened_part& part) {
  UG_DISP_TEXTURE_PROPERTIES properties = {};
  UG_ITERATOR* textures = part.entities(UG_TYPE_TEXTURE);
  UG_DISP_TEXTURE* texture = textures ? UG_DISP_TEXTURE::cast(textures->GetItem(0)) : nullptr;
  EXPECT_TRUE(texture);
  if (!texture) return properties;
  EXPECT_STREQ(texture->GetName(), "Wood");
  texture->GetProperties(properties);
  return properties;
}

// Copies bytes, since a cast pointer would have to obey alignment and aliasing rules. Value must
// be trivially copyable, and offset plus its size must stay within the properties.
template <class Value>
Value value_at(const UG_DISP_TEXTURE_PROPERTIES& properties, std::size_t offset) {
  Value value;
  std::memcpy(&value, reinterpret_cast<const char*>(&properties) + offset, sizeof value);
  return value;
}

// Where one block lies in the properties, and what its places hold when a kind does not fill them:
// no_value for each double, and the matching entry of no_codes for each code.
struct block_of_record {
  std::size_t values, value_count;  // where they begin in the record
  double no_value;
  std::size_t codes;
  std::vector<int> no_codes;
};

// In the second block, 19 doubles from byte 128 end at 280, and five codes start at 288. Its
// unfilled places hold -2, where the other blocks have -1, except that the first five codes of the
// pattern are 0.
const block_of_record blocks[] = {{8, 12, -1, 112, {-1}},
                                  {128, 19, -2, 288, {-2, -2, -2, -2, -2}},
                                  {320, 15, -1, 0, {}},
                                  {448, 66, -1, 984, {0, 0, 0, 0, 0, -1, -1}}};

// All kinds in one row fill the same places from the same stored values.
struct given_values {
  int block;
  std::vector<int> kinds;
  const char* places;  // "8 0, 112 i0": value 0 at 8 bytes, code 0 at 112
};

// For block 0 and kind 5, "64 4" says that the double at byte 64 is stored value 4, which is 104,
// and "112 i0" that the integer at byte 112 is code 0, which is 900.
const given_values rows[] = {
    {0, {0, 3, 4, 6}, ""},
    {0, {1}, "8 0, 16 4, 24 5"},
    {0, {2}, "8 0, 24 5, 32 6, 40 7, 48 8, 56 9"},
    {0, {5}, "8 0, 64 4, 72 5, 80 6, 88 7, 96 8, 112 i0"},
    {1, {0}, ""},
    {1, {1}, "128 0, 144 2, 136 1, 152 3, 160 4, 292 i0"},
    {1, {2, 4}, "128 0, 144 2, 292 i0, 288 i1"},
    {1, {3}, "128 0, 176 8, 192 6, 168 5, 184 7"},
    {1, {5}, "144 2, 200 6"},
    {1, {6}, "128 0, 144 2, 192 6"},
    {1, {7}, "128 0, 144 2, 176 8, 192 6"},
    {1, {8, 9}, "128 0, 144 2, 208 4, 216 7, 224 8, 232 5, 240 1, 248 3, 256 9, 264 11, 272 6, 296 i0, 300 i1, 304 i2"},
    {1, {10}, "128 0, 144 2"},
    {2, {0}, "320 0, 328 2, 344 3, 352 4, 360 5, 368 6, 376 7, 384 8, 392 9, 400 10, 408 11"},
    {2, {1, 2}, "320 0, 328 1, 344 3, 352 4, 360 5, 368 6, 376 7, 384 8, 416 12, 424 13, 432 14"},
    {2, {9, 10}, "320 0"},
    {2, {11}, "320 0, 328 1"},
    {3, {0, 11, 18}, ""},
    {3, {19}, "656 5"},
    {3, {1}, "448 4, 984 i2"},
    {3, {5}, "488 1, 496 2, 504 3, 448 4, 984 i2"},
    {3, {2}, "456 27, 464 28, 472 29, 480 7"},
    {3, {3}, "488 1, 496 2, 504 3, 448 0"},
    {3, {4}, "488 1, 496 2, 504 3, 448 4, 632 7"},
    {3, {6, 12}, "488 1, 496 2, 504 3, 448 4, 640 5, 648 6, 656 7"},
    {3, {7}, "488 1, 496 2, 504 3, 448 4, 664 8, 672 9, 688 0, 696 10"},
    {3, {8}, "488 1, 496 2, 504 3, 448 4"},
    {3, {9, 13, 14}, "488 1, 496 2, 504 3, 448 4, 664 8, 696 10"},
    {3, {10}, "488 1, 496 2, 504 3, 448 4, 664 8, 672 9, 704 11"},
    {3, {15}, "488 1, 496 2, 504 3, 448 4, 984 i2, 712 7, 720 5, 728 10"},
    {3, {16}, "488 1, 496 2, 504 3, 448 4, 664 8, 672 9, 688 0, 512 12, 520 13, 528 14, 736 10, 744 5"},
    {3,
     {20, 21, 23, 24, 25, 26},
     "488 1, 496 2, 504 3, 448 18, 752 15, 760 16, 768 17, 776 19, 784 20, 792 21, 800 5, 808 6, 816 7, 824 8, 720 0, "
     "512 12, 520 13, 528 14, 832 11, 728 10"},
    {3,
     {22},
     "488 1, 496 2, 504 3, 448 4, 996 i0, 536 24, 544 25, 552 26, 512 12, 520 13, 528 14, 928 7, 936 8, 944 6, 912 11, "
     "952 9, 960 10, 968 5, 1008 i2"},
    {3,
     {27, 29, 30, 31, 32, 33},
     "488 1, 496 2, 504 3, 448 4, 988 i2, 840 10, 848 7, 1004 i0, 856 8, 864 9, 872 0, 880 18, 536 24, 544 25, 552 26, "
     "800 5, 808 6, 816 16, 824 17, 720 23, 512 12, 520 13, 528 14, 832 11, 728 22"},
    {3,
     {28},
     "488 1, 496 2, 504 3, 448 4, 664 8, 672 9, 680 6, 688 0, 536 24, 544 25, 552 26, 512 12, 520 13, 528 14, 560 33, "
     "568 34, 576 35, 736 11, 744 5, 696 10, 1000 i2"},
    {3, {34}, "488 1, 496 2, 504 3, 448 8, 992 i2, 888 9, 896 8, 904 6, 512 12, 520 13, 528 14, 696 10, 912 11, 920 5"},
    {3, {17, 35}, "488 1, 496 2, 504 3"},
};

TEST(textures, give_the_values_of_their_kinds) {
  for (const given_values& row : rows) {
    for (const int kind : row.kinds) {
      SCOPED_TRACE("block " + std::to_string(row.block) + ", kind " + std::to_string(kind));
      stored_texture texture;
      // The other three blocks keep kind 0, and only the block under test is compared.
      texture.kinds[row.block] = kind;
      const opened_part part(part_with(texture));
      const UG_DISP_TEXTURE_PROPERTIES properties = properties_of(part);
      const block_of_record& block = blocks[row.block];
      // Start from a block with nothing filled and overwrite the places of the row. Comparing
      // whole vectors then also finds values that turn up where the row names none.
      std::vector<double> values(block.value_count, block.no_value), found_values;
      std::vector<int> codes = block.no_codes, found_codes;
      std::istringstream places(row.places);
      std::size_t offset = 0;
      // A place keeps its comma, as in "4,", and std::stoi stops there. The loop ends when no
      // further pair can be read.
      for (std::string place; places >> offset >> place;) {
        if (place[0] == 'i') {
          codes.at((offset - block.codes) / 4) = 900 + std::stoi(place.substr(1));
        } else {
          // Byte 64 of block 0 becomes index (64 - 8) / 8 = 7. An offset before the block wraps to
          // a huge unsigned index, so at() throws for it just as for one past the end.
          values.at((offset - block.values) / 8) = 100 + std::stoi(place);
        }
      }
      for (std::size_t i = 0; i < values.size(); ++i) {
        found_values.push_back(value_at<double>(properties, block.values + 8 * i));
      }
      for (std::size_t i = 0; i < codes.size(); ++i) {
        found_codes.push_back(value_at<std::int32_t>(properties, block.codes + 4 * i));
      }
      EXPECT_EQ(found_values, values);
      EXPECT_EQ(found_codes, codes);
    }
  }
}

TEST(textures, of_every_layout) {
  // Layouts 2 and 3 lack the extra fields after texturespace, 5 has the short form, 6 and 9 the
  // long one.
  for (const int layout : {2, 3, 5, 6, 9}) {
    for (const bool packed : {false, true}) {
      SCOPED_TRACE(layout);
      // The flag takes the value of packed, so both 0 and 1 are stored and read back.
      const opened_part part(part_with({.kinds = {4, 5, 11, 19}, .layout = layout, .flag = packed}, packed));
      const UG_DISP_TEXTURE_PROPERTIES properties = properties_of(part);
      EXPECT_EQ(properties.transparency.kind, 4u);
      EXPECT_STREQ(properties.transparency.text, "transparency");
      EXPECT_EQ(properties.displacement.kind, 5u);
      EXPECT_STREQ(properties.displacement.text, "displacement");
      EXPECT_EQ(properties.displacement.flag, packed);
      // Stored kind 11 comes out as 4 here, while the other three blocks give their kinds as
      // stored.
      EXPECT_EQ(properties.placement.kind, 4u);
      EXPECT_EQ(properties.pattern.kind, 19u);
      EXPECT_STREQ(properties.pattern.text, "pattern");
      EXPECT_EQ(properties.pattern.last_code, 903u);
    }
  }
  const opened_part part(part_with({.kinds = {4, 5, 11, 19}, .has_blocks = false}));
  const UG_DISP_TEXTURE_PROPERTIES properties = properties_of(part);
  EXPECT_EQ(properties.transparency.kind, 0u);
  EXPECT_FALSE(properties.transparency.text);
  EXPECT_EQ(properties.placement.kind, 0u);
  // Without a block the place is 0, not the -1 of a block whose kind leaves it unfilled.
  EXPECT_EQ(properties.placement.values[0], 0);
  EXPECT_EQ(properties.pattern.kind, 0u);
}

/// NX 1 has kinds and values in areas, and in records inside the texture's own.
TEST(textures, of_nx_1_have_values_in_areas) {
  const auto nested = [](const char* name, int values, const char* text, int codes) {
    return nested_area(5, name, [=](record_builder& out) {
      for (int i = 0; i < values; ++i) out.f64(100 + i);
      if (text) out.text(text);
      for (int i = 0; i < codes; ++i) out.i32(900 + i);
    });
  };
  std::vector<double> placement;
  for (int i = 0; i < 15; ++i) placement.push_back(200 + i);
  // Entries 1 to 4 are the kinds of transparency, displacement, placement and pattern; the 77 at
  // each end must not show up as any of them.
  for (const std::vector<int>& kinds : {std::vector{77, 5, 1, 9, 16, 77}, {77, 3, 5, 10, 17, 77}}) {
    const bool is_first = kinds[1] == 5;
    // The text "displacement" is stored with UGS::PATSHD, not with UGS::DSPSHD, yet the second run
    // expects it in the displacement.
    std::vector<record_area> areas = {name_area("Wood"),
                                      int_area(1, kinds),
                                      double_area(2, placement),
                                      nested("UGS::TRNSHD", 10, "transparency", 0),
                                      nested("UGS::DSPSHD", 9, nullptr, 2),
                                      nested("UGS::PATSHD", 12, "displacement", 1)};
    // The second run stores the areas backwards, so the nested records come before the kinds that
    // say how to use them.
    if (!is_first) std::ranges::reverse(areas);
    part_builder made({.version = 19});
    made.main().add("UGS::ES_texture_type", [=](record_builder& out) {
      const object_head head = {.areas = areas};
      out.common_header(head);
      out.object_header(181, head);
    });
    const opened_part part(made.build());
    const UG_DISP_TEXTURE_PROPERTIES properties = properties_of(part);
    EXPECT_EQ(properties.transparency.kind, is_first ? 5u : 3u);
    EXPECT_EQ(properties.transparency.values[7], is_first ? 104 : -1);
    // The record has no codes, so even kind 5, which gives 900 in the rows above, leaves -1.
    EXPECT_EQ(properties.transparency.code, -1);
    EXPECT_STREQ(properties.transparency.text, is_first ? nullptr : "transparency");
    EXPECT_EQ(properties.displacement.kind, is_first ? 1u : 5u);
    EXPECT_EQ(properties.displacement.values[2], 102);
    // Kind 1 puts code 0 at byte 292, index (292 - 288) / 4 = 1; kind 5 fills no code and leaves
    // -2.
    EXPECT_EQ(properties.displacement.codes[1], is_first ? 900 : -2);
    EXPECT_STREQ(properties.displacement.text, is_first ? nullptr : "displacement");
    EXPECT_EQ(properties.placement.kind, is_first ? 3u : 0u);  // 10 is unknown there
    // Placement values come from the double area and are given even when the kind is unknown.
    EXPECT_EQ(properties.placement.values[0], 200);
    EXPECT_EQ(properties.pattern.kind, is_first ? 16u : 17u);
    // Index 8 is byte 448 + 8 * 8 = 512, which the rows fill from value 12 for kind 16. This
    // record ends at value 11, and value 0 is expected there.
    EXPECT_EQ(properties.pattern.values[8], is_first ? 100 : -1);
    EXPECT_EQ(properties.pattern.last_code, 900u);
  }
}

}  // namespace
}  // namespace kelmug::test
