/*
 * Reads the transparency, displacement, placement and pattern of a texture into four blocks and
 * hands them to hosts in another arrangement. Newer files fill the blocks in read_record, from the
 * texture's own layers; older ones do it piece by piece in take_area and take_nested.
 * GetProperties clears the answer and calls one give for each block. These first write the number
 * that means "not there", then copy what the block's kind has, mostly through fill and the layout
 * tables.
 */
#include "materials/texture.h"

#include <algorithm>
#include <initializer_list>
#include <span>
#include <utility>
#include <vector>

#include "format/release.h"
#include "objects/nested_records.h"

namespace kelmug {
namespace {

// The host's index comes first, the stored one second: {1, 4} copies stored value 4 to the host's
// value 1.
struct place {
  std::uint8_t to, from;
};

/// Which values and codes hosts get of some kinds of a block, and where.
struct block_layout {
  // A kind that no row lists gets nothing from the table and keeps the defaults that give has set.
  std::initializer_list<std::int32_t> kinds;
  std::initializer_list<place> values;
  std::initializer_list<place> codes = {};
};

// Dense rows: the formatter would spread them over pages.
// clang-format off

constexpr block_layout transparencies[] = {
    {{1}, {{0, 0}, {1, 4}, {2, 5}}},
    {{2}, {{0, 0}, {2, 5}, {3, 6}, {4, 7}, {5, 8}, {6, 9}}},
    {{5}, {{0, 0}, {7, 4}, {8, 5}, {9, 6}, {10, 7}, {11, 8}}, {{0, 0}}},
};

// Kind 5, for example, gets stored value 2 at 2 and stored value 6 at 9; all its other values stay
// -2.
constexpr block_layout displacements[] = {
    {{1}, {{0, 0}, {2, 2}, {1, 1}, {3, 3}, {4, 4}}, {{1, 0}}},
    {{2, 4}, {{0, 0}, {2, 2}}, {{1, 0}, {0, 1}}},
    {{3}, {{0, 0}, {6, 8}, {8, 6}, {5, 5}, {7, 7}}},
    {{5}, {{2, 2}, {9, 6}}},
    {{6}, {{0, 0}, {2, 2}, {8, 6}}},
    {{7}, {{0, 0}, {2, 2}, {6, 8}, {8, 6}}},
    {{8, 9}, {{0, 0}, {2, 2}, {10, 4}, {11, 7}, {12, 8}, {13, 5}, {14, 1}, {15, 3}, {16, 9}, {17, 11}, {18, 6}}, {{2, 0}, {3, 1}, {4, 2}}},
};

// Host values 5 to 7 are in no row, because give copies them itself. Code targets 5 and 6 end up
// in second_codes.
constexpr block_layout patterns[] = {
    {{19}, {{26, 5}}},
    {{1, 5}, {{0, 4}}, {{0, 2}}},
    {{2}, {{1, 27}, {2, 28}, {3, 29}, {4, 7}}},
    {{3}, {{0, 0}}},
    {{4}, {{0, 4}, {23, 7}}},
    {{6, 12}, {{0, 4}, {24, 5}, {25, 6}, {26, 7}}},
    {{7}, {{0, 4}, {27, 8}, {28, 9}, {30, 0}, {31, 10}}},
    {{8}, {{0, 4}}},
    {{9, 13, 14}, {{0, 4}, {27, 8}, {31, 10}}},
    {{10}, {{0, 4}, {27, 8}, {28, 9}, {32, 11}}},
    {{15}, {{0, 4}, {33, 7}, {34, 5}, {35, 10}}, {{0, 2}}},
    {{16}, {{0, 4}, {27, 8}, {28, 9}, {30, 0}, {8, 12}, {9, 13}, {10, 14}, {36, 10}, {37, 5}}},
    {{20, 21, 23, 24, 25, 26}, {{0, 18}, {38, 15}, {39, 16}, {40, 17}, {41, 19}, {42, 20}, {43, 21}, {44, 5}, {45, 6}, {46, 7}, {47, 8}, {34, 0}, {8, 12}, {9, 13}, {10, 14}, {48, 11}, {35, 10}}},
    {{22}, {{0, 4}, {11, 24}, {12, 25}, {13, 26}, {8, 12}, {9, 13}, {10, 14}, {60, 7}, {61, 8}, {62, 6}, {58, 11}, {63, 9}, {64, 10}, {65, 5}}, {{3, 0}, {6, 2}}},
    {{27, 29, 30, 31, 32, 33}, {{0, 4}, {49, 10}, {50, 7}, {51, 8}, {52, 9}, {53, 0}, {54, 18}, {11, 24}, {12, 25}, {13, 26}, {44, 5}, {45, 6}, {46, 16}, {47, 17}, {34, 23}, {8, 12}, {9, 13}, {10, 14}, {48, 11}, {35, 22}}, {{1, 2}, {5, 0}}},
    {{28}, {{0, 4}, {27, 8}, {28, 9}, {29, 6}, {30, 0}, {11, 24}, {12, 25}, {13, 26}, {8, 12}, {9, 13}, {10, 14}, {14, 33}, {15, 34}, {16, 35}, {36, 11}, {37, 5}, {31, 10}}, {{4, 2}}},
    {{34}, {{0, 8}, {55, 9}, {56, 8}, {57, 6}, {8, 12}, {9, 13}, {10, 14}, {31, 10}, {58, 11}, {59, 5}}, {{2, 2}}},
};

// clang-format on

template <class Block>
void fill(std::span<const block_layout> layouts, const Block& from, double* values, std::int32_t* codes) {
  // Writes only the places that a row names, so the caller must set defaults first. There is no
  // check of the indexes: the arrays must be large enough for the table used. For transparency the
  // codes are a single number, so its rows may name only code target 0.
  for (const block_layout& layout : layouts) {
    if (std::ranges::find(layout.kinds, from.kind) == layout.kinds.end()) continue;
    for (const auto& [to, place] : layout.values) values[to] = from.values[place];
    for (const auto& [to, place] : layout.codes) codes[to] = from.codes[place];
  }
}

bool is_one_of(std::uint32_t kind, std::initializer_list<std::uint32_t> kinds) {
  return std::ranges::find(kinds, kind) != kinds.end();
}

}  // namespace

// --- Reading ---

void ug_disp_texture::block::take(const stored_fields& stored) {
  // A missing block leaves everything as it was, including the kind.
  if (!stored) return;
  kind = stored.integer("kind");
  std::ranges::copy(stored.numbers("values"), values);
  std::ranges::copy(stored.integers("codes"), codes);
  text = stored.text("data");
}

// Codes 0 to 2 are the kinds themselves, 9 becomes 3 and 11 becomes 4. Any other code leaves the
// kind unchanged.
void ug_disp_texture::set_placement_kind(std::int32_t code) {
  if (code >= 0 && code <= 2) placement_.kind = code;
  if (code == 9) placement_.kind = 3;
  if (code == 11) placement_.kind = 4;
}

void ug_disp_texture::read_record(record_cursor& in) {
  in.head(*this);
  // Before nx2 only the head is read here; areas and nested records bring the rest.
  if (in.version() < nx2) return;
  std::vector<field_value> values;
  read_own_layers(in, values);
  const stored_fields stored = stored_fields(values).object("texture");
  transparency_.take(stored.object("transparency"));
  displacement_.take(stored.object("displacement"));
  pattern_.take(stored.object("pattern"));
  const std::int32_t known_kind = placement_.kind;
  placement_.take(stored.object("space"));
  // take has put the file's code where the kind belongs. The earlier kind goes back first, so that
  // it survives a code that set_placement_kind does not know. Code 10 counts as 9 and gives kind
  // 3; code 7 changes nothing.
  const std::int32_t code = std::exchange(placement_.kind, known_kind);
  set_placement_kind(code == 10 ? 9 : code);
}

/// Older files keep kinds and values in areas and in records inside the texture's own.
void ug_disp_texture::take_area(record_cursor&, const record_area& area) {
  shown_on_.take_area(area);
  const std::span<const std::int32_t> kinds = area.fields.integers;
  // An area has no name, so its type and length identify it: six integers are the kinds, fifteen
  // numbers the placement's values. The placement's entry is a code and has to be translated.
  if (area.kind == record_area::integers && kinds.size() == 6) {
    transparency_.kind = kinds[1];
    displacement_.kind = kinds[2];
    set_placement_kind(kinds[3]);
    pattern_.kind = kinds[4];
  }
  if (area.kind == record_area::numbers && area.fields.numbers.size() == 15) {
    std::ranges::copy(area.fields.numbers, placement_.values);
  }
}

void ug_disp_texture::take_nested(record_cursor& in, const nested_record& record) {
  const auto& [numbers, integers, links, texts] = record.fields;
  if (record.is("TRNSHD")) {
    std::ranges::copy(numbers, transparency_.values);
    if (texts[0]) transparency_.text = texts[0];
    // These records bring no code, so hosts get -1 for kind 5, the one kind whose row copies it.
    transparency_.codes[0] = -1;
  } else if (record.is("DSPSHD")) {
    std::ranges::copy(numbers, displacement_.values);
    std::ranges::copy(integers, displacement_.codes);
  } else if (record.is("PATSHD")) {
    // The numbers of this record begin at stored value 12, where the pattern rows look for them.
    std::ranges::copy(numbers, pattern_.values + 12);
    if (texts[0]) displacement_.text = texts[0];
    // give passes this one on as last_code, whatever the kind.
    pattern_.codes[3] = integers[0];
  } else {
    ug_entity_details::take_nested(in, record);
  }
}

// --- Answers ---

void ug_disp_texture::GetProperties(UG_DISP_TEXTURE_PROPERTIES& properties) {
  // Clearing first matters: texts are set only for some kinds and would otherwise keep what the
  // host had there.
  properties = {};
  give(properties.transparency);
  give(properties.displacement);
  give(properties.placement);
  give(properties.pattern);
}

void ug_disp_texture::give(UG_TEXTURE_TRANSPARENCY& to) const {
  std::ranges::fill(to.values, -1);
  to.kind = static_cast<std::uint32_t>(transparency_.kind);
  to.code = -1;
  fill(transparencies, transparency_, to.values, &to.code);
  // Kinds 3 and 4 have no row in the table; the text is all they add to the defaults.
  if (is_one_of(to.kind, {3, 4})) to.text = transparency_.text;
}

void ug_disp_texture::give(UG_TEXTURE_DISPLACEMENT& to) const {
  std::ranges::fill(to.values, -2);
  std::ranges::fill(to.codes, -2);
  to.kind = static_cast<std::uint32_t>(displacement_.kind);
  // The kind is unsigned here, so a negative stored kind is also above 9 and gets these two
  // values.
  if (to.kind > 9) {
    to.values[0] = displacement_.values[0];
    to.values[2] = displacement_.values[2];
  }
  fill(displacements, displacement_, to.values, to.codes);
  if (to.kind == 5) to.text = displacement_.text;
  to.flag = displacement_.codes[3] == 1;
}

void ug_disp_texture::give(UG_TEXTURE_PLACEMENT& to) const {
  std::ranges::fill(to.values, -1);
  to.kind = static_cast<std::uint32_t>(placement_.kind);
  const auto take = [&](int first, int count) { std::copy_n(placement_.values + first, count, to.values + first); };
  take(0, 1);
  // Kind 0 has its second value at stored place 2, the others at 1. Kind 3 has none and keeps -1.
  if (to.kind != 3) to.values[1] = placement_.values[to.kind == 0 ? 2 : 1];
  if (to.kind <= 2) take(3, 6);
  if (to.kind == 0) take(9, 3);
  // Kind 1 thus gets values 0, 1, 3 to 8 and 12 to 14, while 2 and 9 to 11 stay -1.
  if (to.kind == 1 || to.kind == 2) take(12, 3);
}

void ug_disp_texture::give(UG_TEXTURE_PATTERN& to) const {
  std::ranges::fill(to.values, -1);
  to.kind = static_cast<std::uint32_t>(pattern_.kind);
  // Stored values 1 to 3 go to 5 to 7 for all kinds but these, which saves repeating them in
  // nearly every row.
  if (!is_one_of(to.kind, {0, 1, 2, 11, 18, 19})) std::copy_n(pattern_.values + 1, 3, to.values + 5);
  // One array for both lists of codes, so that a row can address either: the first five default to
  // 0, the last two to -1. For kind 22 stored code 2 goes to place 6, which is second_codes[1].
  std::int32_t codes[] = {0, 0, 0, 0, 0, -1, -1};
  fill(patterns, pattern_, to.values, codes);
  std::copy_n(codes, 5, to.codes);
  std::copy_n(codes + 5, 2, to.second_codes);
  if (is_one_of(to.kind, {11, 18, 19})) to.text = pattern_.text;
  to.last_code = static_cast<std::uint32_t>(pattern_.codes[3]);
}

}  // namespace kelmug
