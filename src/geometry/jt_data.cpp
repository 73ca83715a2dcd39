/*
 * Finds the JT data of meshes within one stream of the part file. The constructor looks the stream
 * up and reads its directory once; find() then searches the sorted pieces, and read() copies bytes
 * from an offset in the stream.
 */
#include "geometry/jt_data.h"

#include <algorithm>

#include "part/part.h"

namespace kelmug {

jt_data::jt_data(ug_part& part) : part_(part) {
  const bool named_streams = part.container().container_kind() == part_container::named_streams;
  if (!part.container().find_stream(named_streams ? "FastLoad/JT" : "UG_PART/JT", stream_)) return;
  try {
    read_directory();
  } catch (const read_error&) {
    // A directory that breaks off leaves pieces without sizes and out of order, which find() can't
    // search. So none are kept.
    pieces_.clear();
  }
}

void jt_data::read_directory() {
  const auto read_head = [&](std::uint64_t size) { return part_.container().read(stream_, 0, size); };
  const number_form form = {part_.is_byte_swapped(), false};
  constexpr std::uint64_t head_size = 8;
  const file_bytes head = read_head(head_size);
  ug_record_stream in(head.span(), form, "JT directory");
  const std::int32_t version = in.i32();
  const auto count = static_cast<std::uint32_t>(in.i32());

  const bool is_long = version >= 9;
  const std::uint64_t begin = version >= 8 ? head_size + 4 : head_size;
  // Starts at 0 again, now with the entries: version 9 with 3 of them takes 12 + 3 * 16 = 60
  // bytes.
  const file_bytes directory = read_head(begin + std::uint64_t{count} * (is_long ? 16 : 8));
  in = ug_record_stream(directory.span(), form, "JT directory");
  in.seek(begin);
  const auto number = [&] {
    return is_long ? static_cast<std::uint64_t>(in.i64()) : static_cast<std::uint32_t>(in.i32());
  };
  std::vector<std::uint64_t> ends = {stream_.size};
  for (std::uint32_t i = 0; i < count; ++i) {
    const auto id = static_cast<std::uint32_t>(number());
    const std::uint64_t offset = number();
    if (offset >= stream_.size) continue;  // a mesh without data
    pieces_.push_back({id, offset, 0});
    ends.push_back(offset);
  }
  // Several meshes can share a piece, which ends where the next one begins.
  std::ranges::sort(ends);
  // With offsets 10, 40 and 40 in a stream of 100 bytes, the sizes are 30, 60 and 60. The stream's
  // own size among the ends makes sure that there is always a greater one.
  for (piece& each : pieces_) each.size = *std::ranges::upper_bound(ends, each.offset) - each.offset;
  std::ranges::stable_sort(pieces_, {}, &piece::id);
}

const jt_data::piece& jt_data::find(std::uint32_t id) const {
  const auto found = std::ranges::lower_bound(pieces_, id, {}, &piece::id);
  if (found == pieces_.end() || found->id != id) throw read_error(KELMUG_JT_FAILED, "no JT data");
  return *found;
}

void jt_data::read(std::uint64_t offset, std::span<std::uint8_t> to) const {
  part_.container().read_to(to, stream_, offset);
}

}  // namespace kelmug
