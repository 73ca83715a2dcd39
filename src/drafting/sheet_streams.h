// The "Drawing QAF" data of a sheet, which part files keep beside the part's data.
#pragma once

#include <kelmug/types.h>

#include <cstddef>

#include "objects/host_memory.h"

namespace kelmug {

class ug_entity;

struct sheet_data {
  host_owned<std::uint8_t> bytes;
  std::size_t size = 0;
};
/// 0, 40 when the sheet has none, or 6 when they are damaged.
KELMUG_ERROR read_sheet_data(const ug_entity& sheet, sheet_data& data);

}  // namespace kelmug
