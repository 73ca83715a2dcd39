// The ways in which hosts give load options.
#pragma once

#include <kelmug/types.h>

#include <string_view>

#include "part/load_options.h"

namespace kelmug {

/// Adds what a host's structure says. Values that don't exist count as their defaults.
void apply_load_options(const UG_LOAD_OPTIONS& from, load_options& to);
/// Adds what a text file says, as NX saves it: `KELMUG_FILE_NOT_FOUND` when it isn't there. A file that ends early has
/// given what stands in it.
KELMUG_ERROR read_load_options_file(wide_view path, load_options& to);

}  // namespace kelmug
