/*
 * Maps positions in a stream to places in a file. append gives the extents rising positions
 * without gaps, which lets extent_at search by halves and read_at go from piece to piece.
 */
#include "platform/stored_stream.h"

#include <algorithm>

namespace kelmug {

void stored_stream::append(std::uint64_t offset, std::uint64_t count) {
  if (extents.empty()) {
    extents.push_back({offset, count});
  } else if (extent& last = extents.back(); last.offset + last.size == offset) {
    // Pieces (100, 50) and (150, 20) become one of 70 bytes; a next piece at 300 starts at
    // position 70.
    last.size += count;
  } else {
    extents.push_back({offset, count, last.position + last.size});
  }
}

const stored_stream::extent* stored_stream::extent_at(std::uint64_t position) const {
  const auto after = std::upper_bound(extents.begin(), extents.end(), position,
                                      [](std::uint64_t wanted, const extent& some) { return wanted < some.position; });
  if (after == extents.begin()) return nullptr;
  const extent& found = *(after - 1);
  return position - found.position < found.size ? &found : nullptr;
}

std::size_t stored_stream::read_at(const input_file& file, std::uint64_t position, void* to, std::size_t count) const {
  std::size_t done = 0;
  while (done < count) {
    const extent* piece = extent_at(position + done);
    if (!piece) break;
    const std::uint64_t skipped = position + done - piece->position;
    // Compared by subtraction, since a sum with a huge offset could wrap round and pass.
    if (piece->offset > file.size() || skipped > file.size() - piece->offset) break;
    const auto part = static_cast<std::size_t>(std::min<std::uint64_t>(count - done, piece->size - skipped));
    const std::size_t read = file.read_at(piece->offset + skipped, static_cast<char*>(to) + done, part);
    done += read;
    // A short read ends the loop, so the bytes given have no gap.
    if (read != part) break;
  }
  return done;
}

}  // namespace kelmug
