/*
 * Builds binary data by appending numbers, tags and texts to one byte vector. Each number and tag
 * that has a packed form checks `format_.packed`: if it is off, the raw writer takes over, else
 * the shortest fitting form is chosen, whose first bits tell the reader its length. Packed forms
 * are stored with the high byte first. Texts and arrays are put together from these smaller
 * writes, while set_i32 and overwrite change bytes that are already there.
 */
#include "support/byte_builder.h"

#include <algorithm>
#include <bit>

namespace kelmug::test {
namespace {

// Takes the lowest byte first and places it at either end: 0x1234 in two bytes becomes 12 34 if
// big_endian, else 34 12. Bits above the width are dropped, and the width can be 8 at most.
void store(std::uint8_t* to, std::uint64_t value, std::size_t width, bool big_endian) {
  for (std::size_t i = 0; i < width; ++i) {
    to[big_endian ? width - 1 - i : i] = static_cast<std::uint8_t>(value >> (8 * i));
  }
}

// The range of a signed number with this many bits: 14 bits hold -8192 to 8191.
constexpr bool fits(std::int64_t value, int bits) { return value >= -(1LL << (bits - 1)) && value < 1LL << (bits - 1); }

/// Numbers from -1 to 126 take one byte in packed data.
constexpr bool is_small(std::int64_t value) { return value >= -1 && value <= 126; }

}  // namespace

void put_u16(byte_vector& bytes, std::size_t position, int value, bool big_endian) {
  // at() checks the last byte to be written, so a number that would reach past the end throws
  // before anything changes.
  store(&bytes.at(position + 1) - 1, static_cast<std::uint64_t>(value), 2, big_endian);
}

void put_i32(byte_vector& bytes, std::size_t position, std::int64_t value, bool big_endian) {
  store(&bytes.at(position + 3) - 3, static_cast<std::uint64_t>(value), 4, big_endian);
}

void byte_builder::set_i32(std::size_t position, std::int64_t value, bool big_endian) {
  // The namespace is needed because the member put_i32 hides the free function of that name.
  test::put_i32(bytes_, position, value, big_endian);
}

void byte_builder::raw(std::span<const std::uint8_t> bytes) { bytes_.insert(bytes_.end(), bytes.begin(), bytes.end()); }

void byte_builder::characters(std::string_view text) { bytes_.insert(bytes_.end(), text.begin(), text.end()); }

// The bytes must fit into what is already written: the copy neither checks this nor makes the
// vector grow.
void byte_builder::overwrite(std::size_t position, std::span<const std::uint8_t> bytes) {
  std::copy(bytes.begin(), bytes.end(), bytes_.begin() + static_cast<std::ptrdiff_t>(position));
}

void byte_builder::put(std::uint64_t value, std::size_t width, bool big_endian) {
  bytes_.resize(bytes_.size() + width);
  store(bytes_.data() + bytes_.size() - width, value, width, big_endian);
}

void byte_builder::put_u16(std::uint16_t value) {
  if (!format_.packed) return raw_u16(value);
  // Packing treats the value as signed, so 65535 is -1 and takes the single byte 0.
  const auto number = static_cast<std::int16_t>(value);
  if (is_small(number)) return u8(number + 1);
  // 200 becomes 80 C8. What needs more than 14 bits follows whole after a lead byte that depends
  // on the sign.
  if (fits(number, 14)) return put(0x8000u | (value & 0x3FFFu), 2, true);
  u8(number < 0 ? 0xFF : 0xC0);
  put(value, 2, true);
}

void byte_builder::put_i32(std::int32_t value) {
  if (!format_.packed) return raw_i32(value);
  if (is_small(value)) return u8(value + 1);
  // Tries 13, 21 and 29 bits, behind the leads 0x80, 0xA0 and 0xC0. 5000 is too big for 13 bits
  // and becomes A0 13 88.
  for (unsigned more = 1; more <= 3; ++more) {
    const unsigned bits = 5 + 8 * more;
    if (!fits(value, static_cast<int>(bits))) continue;
    const std::uint64_t lead = 0x80 | (more - 1) << 5;
    return put(lead << (8 * more) | (static_cast<std::uint32_t>(value) & ((1u << bits) - 1)), more + 1, true);
  }
  u8(value < 0 ? 0xFF : 0xE0);
  put(static_cast<std::uint32_t>(value), 4, true);
}

void byte_builder::put_i64(std::int64_t value) {
  if (!format_.packed) return raw_i64(value);
  if (is_small(value)) return u8(value + 1);
  int groups = 2;  // of seven bits; a single one would be a small number
  while (groups < 10 && !fits(value, 7 * groups)) ++groups;
  // The highest group goes first, and all but the last carry the bit 0x80: 200 becomes 81 48.
  for (int group = groups - 1; group >= 0; --group) {
    const std::int64_t bits = group == 9 ? value >> 63 : value >> (7 * group);
    u8((bits & 0x7F) | (group > 0 ? 0x80 : 0));
  }
}

void byte_builder::put_f32(float value) { raw_i32(std::bit_cast<std::uint32_t>(value)); }

void byte_builder::put_f64(double value) {
  const auto bits = std::bit_cast<std::uint64_t>(value);
  if (!format_.packed) return raw_i64(bits);
  // The sign bit is looked at as well because -0.0 isn't less than 0.
  const std::uint8_t sign = value < 0 || bits >> 63 ? 0x80 : 0;
  constexpr double one_byte[] = {0.0, 1.0, 2.0, 0.5, 0.25};
  for (std::uint8_t code = 0; code < 5; ++code) {
    // 0.5 becomes 03 and -0.5 becomes 83.
    if (value == (sign ? -one_byte[code] : one_byte[code])) return u8(sign | code);
  }
  // Usual sizes store their sign, exponent and first four bits in two bytes.
  constexpr std::uint64_t first = 0x2FE0;
  const std::uint64_t top = bits >> 48 & 0x7FFF;
  // Within the range, top - first needs 13 bits, which leaves 0x2000 and 0x4000 free to mark the
  // form and 0x8000 for the sign. Outside of it all eight bytes follow a lead byte.
  if (top < first || top >= first + 0x2000) {
    u8(sign | 0x60);
    return put(bits, 8, true);
  }
  const std::uint64_t lead = (top - first) | static_cast<std::uint64_t>(sign) << 8;
  const std::uint64_t repeated = bits >> 40 & 0xFF;
  // Five equal bytes are stored once, then the last byte: 0.1 is 3F B9 99 99 99 99 99 9A and
  // becomes 4F D9 99 9A.
  if ((bits >> 8 & 0xFFFFFFFFFF) == repeated * 0x0101010101) {  // as in 0.1, or nothing but zeros
    return put((lead | 0x4000) << 16 | repeated << 8 | (bits & 0xFF), 4, true);
  }
  put((lead | 0x2000) << 48 | (bits & 0xFFFFFFFFFFFF), 8, true);
}

void byte_builder::tag(std::int32_t value) {
  if (!format_.packed) return raw_i32(value);
  const auto number = static_cast<std::uint32_t>(value);
  // These become FF and FE. Other negative values are huge as unsigned numbers and end in the
  // longest form below.
  if (value == -1 || value == -2) return u8(0x100 + value);
  if (number < 1u << 12) return put(0x8000u | number, 2, true);
  // 5000 is 0x1388, too big for 12 bits, and becomes 90 13 88.
  if (number < 1u << 20) return put(0x900000u | number, 3, true);
  if (number < 1u << 28) return put(0xA0000000u | number, 4, true);
  u8(0xD0);
  put(number, 4, true);
}

void byte_builder::relative_tag(int value) { u8(value + 1); }

void byte_builder::reference_tag(std::uint32_t value) {
  // The lead byte F0 to F3 stands for one to four bytes: 300 becomes F1 01 2C.
  const std::size_t width = value < 1u << 8 ? 1 : value < 1u << 16 ? 2 : value < 1u << 24 ? 3 : 4;
  u8(0xEF + width);
  put(value, width, true);
}

void byte_builder::text(std::string_view value) {
  u8(3);
  // The length includes the closing zero, so "ab" counts as 3 and an empty text as 1.
  i32(value.size() + 1);
  characters(value);
  u8(0);
}

void byte_builder::shared_text(int list, int index) {
  u8(list);
  i32(index);
}

void byte_builder::text_array(std::initializer_list<std::string_view> values) {
  u8(1);
  i32(values.size());
  // Each text brings its own lead byte and length, so the count above is the number of texts, not
  // of bytes.
  for (const std::string_view value : values) text(value);
}

}  // namespace kelmug::test
