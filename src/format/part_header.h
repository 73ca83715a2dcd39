// The 540 bytes that begin the part data: byte order, release, unit, stored name.
#pragma once

#include <kelmug/types.h>

#include <cstdint>
#include <span>
#include <string>

namespace kelmug {

struct part_header {
  bool swapped = false;  // numbers are stored most significant byte first
  int version = 0;       // version code, see release.h
  bool inch = false;
  std::string stored_name;
  std::string text_a;
  std::string text_b;
  int length_b = 0;  // of text B, as stored
  std::int32_t value = 0;
  std::uint16_t day_number = 0;  // of the header date
  std::int16_t day_ticks = 0;
  std::uint16_t code_a = 0xFFFF;
  std::uint16_t code_b = 0xFFFF;
  bool flag = false;
  int release_number = 0;  // as in NX 2412.3001; 0 in files that don't store it
  int release_sub_number = 0;
};

/// Reads a header; 0, 5, 6, 10 or 11. Files of named streams also store the number of their release.
KELMUG_ERROR parse_part_header(std::span<const std::uint8_t> bytes, bool has_release_number, part_header& header);

/// Seconds since 1970 of a stored day number and its 6-second ticks.
constexpr std::int64_t seconds_of_day_number(std::int32_t day_number, std::int32_t ticks) {
  return ((std::int64_t{day_number} - 3) * 14400 + ticks) * 6;
}

}  // namespace kelmug
