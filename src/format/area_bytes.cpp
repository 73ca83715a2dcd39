/*
 * Memory for the whole area is taken at once, and blocks of it are filled from the file when
 * somebody first wants bytes in them. One flag for each block tells what is there, until
 * `fetch_all` makes the flags needless.
 */
#include "format/area_bytes.h"

#include <algorithm>

#include "platform/large_pages.h"

namespace kelmug {
namespace {

constexpr std::size_t block_size = 16 * 1024;  // holds the tables of most stores

}  // namespace

// The last block may be a partial one, so the count rounds up: 40000 bytes need 3 blocks.
area_bytes::area_bytes(const part_container& container, std::uint64_t offset, std::uint64_t size)
    : container_(&container),
      offset_(offset),
      room_(container.room_for(container.part_data(), offset, size)),
      fetched_((room_.size + block_size - 1) / block_size) {}

const std::uint8_t* area_bytes::fetch_missing(std::span<const std::uint8_t> wanted) {
  const auto begin = static_cast<std::size_t>(wanted.data() - room_.data.get());
  const std::size_t end_block = (begin + wanted.size() + block_size - 1) / block_size;
  // Neighbouring blocks that are missing are read in one go, and those already there are stepped
  // over.
  for (std::size_t block = begin / block_size; block < end_block; ++block) {
    std::size_t next = block;
    while (next < end_block && !fetched_[next]) ++next;
    if (next == block) continue;
    const std::size_t at = block * block_size;
    const std::size_t count = std::min(next * block_size, room_.size) - at;
    container_->read_to({room_.data.get() + at, count}, container_->part_data(), offset_ + at);
    for (; block < next; ++block) fetched_[block] = true;
  }
  // Whole blocks were read, so this can lie beyond the wanted bytes.
  return room_.data.get() + std::min(end_block * block_size, room_.size);
}

void area_bytes::fetch_all() {
  if (is_complete_) return;
  prefer_large_pages(room_.data.get(), room_.size);
  fetch_missing(span());
  // Set last, so that a read that throws leaves the area incomplete.
  is_complete_ = true;
}

}  // namespace kelmug
