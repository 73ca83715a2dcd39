/*
 * Reads the directory in two steps: a first piece that is enough for most counts, and all of it
 * again when the count asks for more. Entries hold offsets but no sizes, so these are worked out
 * at the end from the offsets that follow.
 */
#include "format/area_directory.h"

#include <algorithm>

#include "format/record_stream.h"

namespace kelmug {
namespace {

/// An area goes up to the next one that is in use: the old offsets of unused ones can lie inside it.
void find_sizes(std::vector<area>& areas, std::uint64_t end) {
  // Goes backwards, with `end` as the start of the area behind. With offsets 100, 300 (unused) and
  // 500 in 900 bytes, the last gets 400 and the first 400 too; the unused one keeps 0.
  for (auto place = areas.rbegin(); place != areas.rend(); ++place) {
    if (place->kind == area::unused) continue;
    place->size = end > place->offset ? end - place->offset : 0;
    end = std::min(end, place->offset);  // in a damaged file they aren't in order, and must not overlap for that
  }
}

}  // namespace

area_directory read_area_directory(const part_container& container, bool swapped) {
  const stored_stream& data = container.part_data();
  if (data.extents.empty()) throw read_error(KELMUG_NOT_A_PART_FILE, "no part data");
  const std::uint64_t start = container.directory_offset();
  const std::uint64_t available = data.size > start ? data.size - start : 0;
  const auto read_first = [&](std::uint64_t size) { return container.read(data, start, std::min(size, available)); };
  constexpr std::uint64_t usual_size = 4096;
  file_bytes bytes = read_first(usual_size);
  const number_form form = {swapped, false};
  ug_record_stream in(bytes.span(), form, "area directory");
  area_directory directory;
  directory.form = in.i32();
  const std::int32_t count = in.i32();
  const std::uint64_t entry_size = directory.has_long_offsets() ? 20 : 16;
  // Dividing keeps a huge count from overflowing a product, and the sign is tested before the cast
  // would hide it.
  if (count < 0 || static_cast<std::uint64_t>(count) > available / entry_size) {
    in.fail(KELMUG_READ_FAILED, "more areas than the data can hold");
  }
  // Three numbers stand before the entries. 300 short entries make 12 + 4800 = 4812 bytes, more
  // than the first piece.
  const std::uint64_t size = 12 + static_cast<std::uint64_t>(count) * entry_size;
  if (size > bytes.size) {
    bytes = read_first(size);
    in = ug_record_stream(bytes.span(), form, "area directory");
  }
  in.seek(8);
  const std::int32_t end_of_ids = in.i32();

  directory.areas.resize(static_cast<std::size_t>(count));
  for (area& place : directory.areas) {
    place.id = in.i32();
    place.kind = in.i32();
    // Short offsets are taken as unsigned, or else those from 2 GB on would turn into huge ones.
    place.offset =
        directory.has_long_offsets() ? static_cast<std::uint64_t>(in.i64()) : static_cast<std::uint32_t>(in.i32());
    in.i32();
  }
  // Only noted here, never thrown: the caller decides what an unsound directory means.
  directory.is_sound = (directory.form == 1 || directory.form == 2) && count <= end_of_ids &&
                       std::ranges::all_of(directory.areas, [&](const area& place) { return place.id < end_of_ids; });
  find_sizes(directory.areas, data.size);
  return directory;
}

}  // namespace kelmug
