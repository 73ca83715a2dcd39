// The "Drawing QAF" data of a sheet, which part files keep beside the part's data.
#pragma once

#include <kelmug/types.h>

#include <cstddef>

#include "objects/host_memory.h"

namespace kelmug {

class part_file;

struct sheet_data {
  host_owned<std::uint8_t> bytes;
  std::size_t size = 0;
};
/// Finds them by the sheet's name: 0, 40 when it has none, or 6 when they are damaged.
KELMUG_ERROR read_sheet_data(const part_file& part, const char* sheet, sheet_data& data);

}  // namespace kelmug
