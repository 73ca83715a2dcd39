/*
 * Decodes the fixed places of a part header into a `part_header` and turns failed reads into
 * status codes. The byte order is settled first, since the numbers after it depend on it; then
 * come the signature, the version code and the other fields. A header that is refused keeps
 * whatever fields were set before the failure.
 */
#include "format/part_header.h"

#include <algorithm>
#include <string_view>

#include "format/record_stream.h"
#include "format/release.h"

namespace kelmug {
namespace {

/// The version code of a release that counts as "NX 1847" and up, or the given one for an older release.
int version_of_release(int number, int version) {
  // Newest first, because the first row that fits is taken: with >=, an older row placed higher
  // would hide the newer ones.
  constexpr struct {
    int first_number;
    release version;
  } releases[] = {{2512, nx2512}, {2506, nx2506}, {2412, nx2412}, {2406, nx2406}, {2312, nx2312},
                  {2306, nx2306}, {2212, nx2212}, {2206, nx2206}, {2007, nx2007}, {1980, nx1980},
                  {1953, nx1953}, {1926, nx1926}, {1899, nx1899}, {1872, nx1872}, {1847, nx1847}};
  static_assert(releases[0].version == newest_release, "The newest release needs its number here.");
  for (const auto& known : releases) {
    // From NX 2306 on only the numbers of real releases count; others are read like the last one before.
    if (known.version >= nx2306 ? number == known.first_number : number >= known.first_number) {
      // Number 2400 equals none of the rows from 2306 on, so the 2212 row applies; a version that
      // is already nx2512 stays as it is there.
      return known.version >= nx2306 || version < nx2512 ? known.version : version;
    }
  }
  return version;
}

}  // namespace

KELMUG_ERROR parse_part_header(std::span<const std::uint8_t> bytes, bool has_release_number, part_header& header) try {
  number_form form;
  // Holds `form` by reference, so streams made after the byte order is known decode by it.
  const auto at = [&](std::size_t offset) {
    ug_record_stream in(bytes, form, "part header");
    in.seek(offset);
    return in;
  };

  const std::uint16_t byte_order = at(0).u16();
  if (byte_order != 0x010D && byte_order != 0x0D01) return KELMUG_NOT_A_PART_FILE;
  header.swapped = form.swapped = byte_order == 0x0D01;
  if (at(2).text(4) != "UGII") return KELMUG_NOT_A_PART_FILE;

  const int raw_version = at(8).u16();
  header.version = static_cast<std::int16_t>(raw_version - 20);
  if (header.version > newest_release) return KELMUG_VERSION_TOO_HIGH;
  // Raw 35 gives 15 and stays; raw 34 gives 14 at first and becomes 15, and raw 33 becomes 14.
  if (header.version < v15) header.version = static_cast<std::int16_t>(raw_version - 19);
  if (header.version < oldest_release) return KELMUG_VERSION_TOO_LOW;

  header.length_b = at(166).i16();
  header.text_b = at(168).text(header.length_b);
  header.value = at(30).i16();
  const std::int16_t length_a = at(32).i16();
  if (length_a > 133) return KELMUG_READ_FAILED;
  header.text_a = at(34).text(length_a);
  header.stored_name = at(304).text(95);
  header.day_number = at(300).u16();
  header.day_ticks = at(302).i16();
  header.code_a = at(410).u16();
  // The upper half of the number, so the byte order decides which of the two stored bytes it is.
  const int flag_byte = at(424).u16() >> 8;
  header.flag = flag_byte >= 32 && flag_byte <= 56;
  header.code_b = at(430).u16();
  const std::uint16_t units = at(408).u16();
  if (units != 1 && units != 2) return KELMUG_READ_FAILED;
  header.inch = units == 2;

  if (has_release_number) {
    // NX 2412.3001 is stored as 4824 and 12004.
    header.release_sub_number = at(452).u16() / 4;
    header.release_number = at(454).i16() / 2;
    header.version = version_of_release(header.release_number, std::max<int>(header.version, nx12));
  }
  return KELMUG_OK;
} catch (const read_error& error) {
  return error.code();
}

}  // namespace kelmug
