/*
 * Feeds short byte sequences to ug_record_stream and checks the values it reads, how far it moves
 * and when it throws read_error. A stream is made with two switches, the first for swapped byte
 * order and the second for packed numbers, and with a name that turns up in its error messages.
 */
#include "format/record_stream.h"

#include <gtest/gtest.h>

#include <functional>
#include <limits>
#include <vector>

namespace kelmug {
namespace {

using bytes = std::vector<std::uint8_t>;

struct packed_case {
  bytes stored;
  double expected;
  double (*read)(ug_record_stream& in);
};

double u16(ug_record_stream& in) { return in.u16(); }
double i32(ug_record_stream& in) { return in.i32(); }
double i64(ug_record_stream& in) { return static_cast<double>(in.i64()); }
double f64(ug_record_stream& in) { return in.f64(); }
double tag(ug_record_stream& in) {
  const stored_tag read = in.tag();
  // Puts the kind into the millions: a value of 4 of kind 1 becomes 1000004, so one comparison
  // checks both.
  return read.value + static_cast<int>(read.kind) * 1e6;
}

// The first byte tells how many follow and may hold high bits of the value. As u16, 85 10 is
// 0x510. As i32, a lone 7F is 126, one less than the byte, and 90 00 is -4096, the lowest number
// of 13 signed bits.
const packed_case packed_cases[] = {
    {{0x00}, 0xFFFF, u16},
    {{0x01}, 0, u16},
    {{0xC0, 0x12, 0x34}, 0x1234, u16},
    {{0xBF, 0xFF}, 0xFFFF, u16},
    {{0x85, 0x10}, 0x510, u16},
    {{0x00}, -1, i32},
    {{0x7F}, 126, i32},
    {{0x80, 0x05}, 5, i32},
    {{0x9F, 0xFF}, -1, i32},
    {{0x90, 0x00}, -4096, i32},
    {{0xA0, 0x01, 0x00}, 256, i32},
    {{0xC0, 0x01, 0x00, 0x00}, 65536, i32},
    {{0xDF, 0xFF, 0xFF, 0xFE}, -2, i32},
    {{0xE0, 0x80, 0x00, 0x00, 0x00}, -2147483648.0, i32},
    {{0x05}, 4 + 1e6, tag},
    {{0xFF}, -1, tag},
    {{0xFE}, -2, tag},
    {{0x81, 0x02}, 0x102, tag},
    {{0x91, 0x02, 0x03}, 0x10203, tag},
    {{0xB0, 0x00, 0x01, 0x00}, 256, tag},
    {{0xD0, 0x00, 0x01, 0x00, 0x00}, 65536, tag},
    {{0xF0, 0x09}, 9 + 255e6, tag},
    {{0xF1, 0x01, 0x02}, 258 + 255e6, tag},
    {{0xF7, 0x00, 0x00, 0x01, 0x02}, 258 + 255e6, tag},
    {{0x05}, 4, i64},
    {{0x81, 0x00}, 128, i64},
    {{0xFF, 0x7F}, -1, i64},
    {{0x00}, 0.0, f64},
    {{0x84}, -0.25, f64},
    {{0x30, 0x10, 0, 0, 0, 0, 0, 0}, 1.0, f64},
    {{0x50, 0x10, 0x00, 0x00}, 1.0, f64},
    {{0x50, 0x0A, 0x99, 0x9A}, 0.83125, f64},
    {{0xE0, 0xC0, 0x08, 0, 0, 0, 0, 0, 0}, -3.0, f64},
};

TEST(record_stream, reads_packed_numbers_and_nothing_behind_them) {
  for (const packed_case& row : packed_cases) {
    ug_record_stream in(row.stored, {false, true}, "test");
    EXPECT_NEAR(row.read(in), row.expected, 1e-12) << "first byte " << int{row.stored[0]};
    EXPECT_EQ(in.left(), 0u) << "first byte " << int{row.stored[0]};
    // Each shorter piece, the empty one included, must fail instead of giving a value made of too
    // few bytes.
    for (std::size_t size = 0; size < row.stored.size(); ++size) {
      ug_record_stream cut(std::span(row.stored).first(size), {false, true}, "test");
      EXPECT_THROW(row.read(cut), read_error);
    }
  }
}

TEST(record_stream, reads_fixed_numbers_in_both_byte_orders) {
  const bytes little = {0x01, 0x02, 0x03, 0x04, 0x05, 0x06, 0x07, 0x08};
  ug_record_stream in(little, {}, "test");
  EXPECT_EQ(in.i32(), 0x04030201);
  in.seek(0);
  EXPECT_EQ(in.i64(), 0x0807060504030201);
  ug_record_stream swapped(little, {true, false}, "test");
  EXPECT_EQ(swapped.u16(), 0x0102);
  EXPECT_EQ(swapped.i32(), 0x03040506);
}

TEST(record_stream, keeps_the_full_width_of_raw_numbers_in_packed_data) {
  const bytes stored = {0x05, 0x00, 0x00, 0x00, 0x05};
  ug_record_stream in(stored, {false, true}, "test");
  // This takes all four bytes even in packed data. The 05 left over is then read as packed, which
  // gives 4.
  EXPECT_EQ(in.raw_i32(), 5);
  EXPECT_EQ(in.i32(), 4);
}

TEST(record_stream, allocates_nothing_for_counts_that_the_data_cant_back) {
  struct {
    bytes stored;
    bool packed;
    int count;  // -1: fails
  } const cases[] = {
      {{0}, false, 0},                     // absent
      {{1, 2, 0, 0, 0, 9, 9}, false, -1},  // two values of 4 bytes in 2 bytes
      {{1, 3, 9, 9}, true, 2},             // packed values take a byte at least
      {{1, 4, 9, 9}, true, -1},
      {{1, 0x9F, 0xFF, 9}, true, 0},  // a negative count: nothing
      {{1, 0xFF, 0xFF, 0xFF, 0xFF, 9, 9}, false, 0},
      {{2, 1, 0, 0, 0, 9, 9, 9, 9}, false, -1}  // neither absent nor present
  };
  for (const auto& row : cases) {
    // list_count reads a byte for presence, then the count, and compares it with what is left. In
    // packed data 3 stands for 2, which two bytes can back; 4 stands for 3 and fails.
    ug_record_stream in(row.stored, {false, row.packed}, "test");
    if (row.count < 0) {
      EXPECT_THROW(in.list_count(4), read_error);
    } else {
      EXPECT_EQ(in.list_count(4), row.count);
    }
  }
}

TEST(record_stream, a_skip_may_pass_the_end_but_the_next_read_fails) {
  const bytes stored(10);
  ug_record_stream in(stored, {}, "UGS::ARC");
  // So many values of 8 bytes are more than 32 bits can count, yet the position must stop at the
  // end, byte 10.
  in.skip_f64s(std::numeric_limits<std::int32_t>::max());
  EXPECT_EQ(in.left(), 0u);
  try {
    in.f64();
    FAIL();
  } catch (const read_error& error) {
    EXPECT_EQ(error.code(), KELMUG_READ_FAILED);
    EXPECT_STREQ(error.what(), "UGS::ARC at byte 10: 8 bytes wanted, 0 left");
  }
}

TEST(record_stream, cuts_texts_at_their_first_nul) {
  const bytes stored = {'M', 'O', 'D', 0, 0, 0, 'x'};
  ug_record_stream in(stored, {}, "test");
  // All six bytes are used up though only three are given back, which is why the x comes next.
  EXPECT_EQ(in.text(6), "MOD");
  EXPECT_EQ(in.u8(), 'x');
  in.seek(0);
  EXPECT_THROW(in.text(-1), read_error);
  EXPECT_THROW(in.text(8), read_error);
}

}  // namespace
}  // namespace kelmug
