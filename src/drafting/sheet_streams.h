// What the part file keeps for each drawing sheet beside the part's data, found by the sheet's name.
#pragma once

#include <kelmug/types.h>

#include <cstddef>

#include "format/container.h"
#include "objects/host_memory.h"

namespace kelmug {

class part_file;

/// 0, or 16 when the sheet has no preview image.
KELMUG_ERROR read_sheet_preview(const part_file& part, const char* sheet, file_bytes& image);

struct sheet_data {
  host_owned<std::uint8_t> bytes;
  std::size_t size = 0;
};
/// The sheet's "Drawing QAF" data: 0, 40 when it has none, or 6 when they are damaged.
KELMUG_ERROR read_sheet_data(const part_file& part, const char* sheet, sheet_data& data);

}  // namespace kelmug
