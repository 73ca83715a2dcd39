// How files of older releases tell which one wrote them, besides the version code in their header. Since NX 1953 the
// header has the number of the release, which part_header.cpp knows.
#pragma once

#include <cstdint>
#include <span>
#include <string_view>

#include "format/release.h"

namespace kelmug {

struct known_release {
  int version;
  std::string_view name;       // of a part that doesn't say it itself
  std::string_view mark = {};  // by which the release is found in texts of the file; since NX 12 they are its name
  // Layouts of the class of display settings: those of the release, and those that were written on the way to it.
  std::int32_t layouts[3] = {};
  std::int32_t early_layouts[3] = {};
};

/// In the order of their version codes.
std::span<const known_release> known_releases();
const known_release* find_release(int version);  // null for an unknown one

/// The release to which a layout of display settings belongs, or 0.
int release_by_layout(std::int32_t layout);
int release_by_early_layout(std::int32_t layout);

}  // namespace kelmug
