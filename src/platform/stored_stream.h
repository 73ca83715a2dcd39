// A named run of bytes inside a file, possibly in several pieces.
#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

#include "platform/file.h"

namespace kelmug {

struct stored_stream {
  struct extent {
    std::uint64_t offset;  // in the file
    std::uint64_t size;
    std::uint64_t position = 0;  // in the stream
  };
  std::vector<extent> extents;  // in stream order, neighbours joined
  std::uint64_t size = 0;       // as the file states it; where the file is damaged, the extents hold less

  /// Adds a piece of the file at the end of the extents. `size` stays as it is.
  void append(std::uint64_t offset, std::uint64_t count);
  /// The extent that holds a byte of the stream; null when none does.
  const extent* extent_at(std::uint64_t position) const;
  /// Reads up to `count` bytes at `position` of the stream; gives the number read, less at its end or where the file
  /// is damaged.
  std::size_t read_at(const input_file& file, std::uint64_t position, void* to, std::size_t count) const;
};

}  // namespace kelmug
