// Makes compound files (the storages and streams in which older releases keep a part).
#pragma once

#include <span>
#include <string>
#include <vector>

#include "support/byte_builder.h"

namespace kelmug::test {

/// A stream of a container; the bytes are the caller's.
struct file_stream {
  std::string path;  // "UG_PART/UG_PART"
  std::span<const std::uint8_t> bytes;
};

/// `sector_size` is 512 or 4096. Streams shorter than 4096 bytes share the small sectors of the root's own stream.
byte_vector build_compound_file(const std::vector<file_stream>& streams, std::size_t sector_size = 512);

}  // namespace kelmug::test
