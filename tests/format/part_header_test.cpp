/*
 * Builds part headers of 540 bytes in memory and checks what parse_part_header makes of them: the
 * version, the fields it fills in and the error for what it refuses. The tests start from
 * header_of, which gives a header that is accepted for a fitting raw version, and then overwrite
 * single places. Where two writes overlap, the later one wins.
 */
#include "format/part_header.h"

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "support/byte_builder.h"

namespace kelmug {
namespace {

using test::byte_vector;
using test::put_u16;

byte_vector header_of(int raw_version, bool big_endian = false) {
  byte_vector bytes(540);
  // Written in the chosen byte order, unlike the letters behind it, so it can show the reader
  // which order the file has.
  put_u16(bytes, 0, 0x010D, big_endian);
  const std::string mark = "UGII";
  std::copy(mark.begin(), mark.end(), bytes.begin() + 2);
  put_u16(bytes, 8, raw_version, big_endian);
  put_u16(bytes, 408, 1, big_endian);
  return bytes;
}

TEST(part_header, tells_the_release) {
  struct {
    int raw_version;
    int release_number;  // 0: not stored
    int version;         // or the status, negative
  } const cases[] = {
      {31, 0, -10},   {32, 0, 13},    {33, 0, 14},    {34, 0, 15},    {35, 0, 15},    {36, 0, 16},    {45, 0, 25},
      {69, 0, 49},    {70, 0, -11},   {54, 1800, 34}, {50, 1800, 34}, {54, 1847, 35}, {54, 1899, 37}, {60, 2209, 42},
      {60, 2212, 43}, {60, 2300, 43}, {60, 2306, 44}, {60, 2512, 49}, {69, 2212, 49}, {69, 2406, 46},
  };
  for (const auto& row : cases) {
    byte_vector bytes = header_of(row.raw_version);
    // This place holds twice the release number, so 2212 is stored as 4424.
    put_u16(bytes, 454, 2 * row.release_number);
    part_header header;
    const KELMUG_ERROR error = parse_part_header(bytes, row.release_number != 0, header);
    // Errors are made negative so that one column holds both: status 10 for raw version 31,
    // version 13 for 32.
    EXPECT_EQ(error ? -error : header.version, row.version) << row.raw_version << ", NX " << row.release_number;
  }
}

TEST(part_header, reads_both_byte_orders) {
  for (const bool big_endian : {false, true}) {
    byte_vector bytes = header_of(50, big_endian);
    const std::string name(150, 'n');  // without an end
    // The name covers bytes 304 to 453, and so the unit at 408 and the number at 452, which have
    // to be written after it.
    std::copy(name.begin(), name.end(), bytes.begin() + 304);
    put_u16(bytes, 452, 33200, big_endian);  // above what fits into a signed number
    put_u16(bytes, 454, 2 * 2206, big_endian);
    put_u16(bytes, 408, 2, big_endian);
    put_u16(bytes, 30, 0x0102, big_endian);
    part_header header;
    EXPECT_EQ(parse_part_header(bytes, true, header), KELMUG_OK);
    EXPECT_EQ(header.swapped, big_endian);
    EXPECT_TRUE(header.inch);
    // A quarter of the 33200 stored.
    EXPECT_EQ(header.release_sub_number, 8300);
    EXPECT_EQ(header.value, 0x0102);
    EXPECT_EQ(header.stored_name, std::string(95, 'n'));
  }
}

TEST(part_header, refuses_what_is_none) {
  struct {
    std::size_t position;
    int value;
    KELMUG_ERROR error;
  } const cases[] = {
      {0, 0x1234, KELMUG_NOT_A_PART_FILE}, {2, 'X', KELMUG_NOT_A_PART_FILE}, {4, 'X', KELMUG_NOT_A_PART_FILE},
      {32, 134, KELMUG_READ_FAILED},       {166, 500, KELMUG_READ_FAILED},   {166, 0xFFFF, KELMUG_READ_FAILED},
      {408, 0, KELMUG_READ_FAILED},
  };
  for (const auto& row : cases) {
    byte_vector bytes = header_of(50);
    put_u16(bytes, row.position, row.value);
    part_header header;
    EXPECT_EQ(parse_part_header(bytes, false, header), row.error) << "at " << row.position;
  }
}

}  // namespace
}  // namespace kelmug
