// Files that hosts want written at a path of theirs.
#pragma once

#include <kelmug/types.h>

#include <cstdint>
#include <span>

#include "platform/wide_text.h"

namespace kelmug {

/// Whether the folder of a path exists. One without a folder lies in the current one.
bool has_folder(wide_view path);
/// The same for a path that must name its folder: no image goes to the one in which a host happens to run.
bool is_in_folder(const ug_wchar* path);
/// Writes the file whole or not at all. 0, or 12 when it can't be written.
KELMUG_ERROR write_file(wide_view path, std::span<const std::uint8_t> bytes);

}  // namespace kelmug
