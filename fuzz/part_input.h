// A fuzzer's bytes as a part file that the library can open.
#pragma once

#include <kelmug/types.h>

#include <cstddef>
#include <cstdint>
#include <span>
#include <string>

namespace kelmug::fuzz {

/// Writes the bytes to a file in memory and gives its path, always the same for one process. The hash over the head of a
/// file of named streams is made right first, or nearly every change would end there.
std::basic_string<ug_wchar> write_part_file(std::span<const std::uint8_t> bytes);

}  // namespace kelmug::fuzz
