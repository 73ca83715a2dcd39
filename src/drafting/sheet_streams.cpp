#include "drafting/sheet_streams.h"

#include <zlib.h>

#include <algorithm>
#include <limits>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "format/record_stream.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

[[noreturn]] void fail(const char* why) { throw read_error(KELMUG_READ_FAILED, why); }

/// Inflates bytes bit by bit. Damaged ones fail.
class inflater {
 public:
  explicit inflater(std::span<const std::uint8_t> deflated) {
    if (deflated.size() > std::numeric_limits<uInt>::max()) fail("too many data of a sheet");
    if (inflateInit(&zlib_) != Z_OK) throw std::bad_alloc();
    zlib_.next_in = const_cast<Bytef*>(deflated.data());
    zlib_.avail_in = static_cast<uInt>(deflated.size());
  }
  inflater(const inflater&) = delete;
  ~inflater() { inflateEnd(&zlib_); }

  /// Fills the room, or less of it at the end of the data. Gives what was filled.
  std::size_t read(std::span<std::uint8_t> room) {
    zlib_.next_out = room.data();
    zlib_.avail_out = static_cast<uInt>(room.size());
    while (zlib_.avail_out > 0 && !is_at_end_) {
      const int result = inflate(&zlib_, Z_SYNC_FLUSH);
      if (result != Z_OK && result != Z_STREAM_END) fail("damaged data of a sheet");
      is_at_end_ = result == Z_STREAM_END;
    }
    return room.size() - zlib_.avail_out;
  }

 private:
  z_stream zlib_ = {};
  bool is_at_end_ = false;
};

/// The data begin with the length of the sheet's name, 4 bytes, and the name.
std::vector<std::uint8_t> make_head(std::string_view sheet) {
  std::vector<std::uint8_t> head;
  for (int shift = 0; shift < 32; shift += 8) head.push_back(static_cast<std::uint8_t>(sheet.size() >> shift));
  head.insert(head.end(), sheet.begin(), sheet.end());
  return head;
}

bool begins_with(std::span<const std::uint8_t> deflated, const std::vector<std::uint8_t>& head) try {
  std::vector<std::uint8_t> begin(head.size());
  return inflater(deflated).read(begin) == head.size() && begin == head;
} catch (const read_error&) {
  return false;
}

/// How much there is when inflated. Reading to the end also shows whether all is sound, before anybody gets a part of it.
std::size_t measure(std::span<const std::uint8_t> deflated) {
  const std::size_t allowed = std::max<std::size_t>(100 * deflated.size(), 16 << 20);  // real data grow tenfold
  std::vector<std::uint8_t> piece(1 << 16);
  inflater in(deflated);
  std::size_t total = 0;
  for (std::size_t count = piece.size(); count == piece.size(); total += count) {
    count = in.read(piece);
    if (total > allowed) fail("data of a sheet that grow beyond measure");
  }
  return total;
}

/// False for a stream that is empty or cut off.
bool read_whole(const part_container& container, const stored_stream& stream, file_bytes& bytes) try {
  if (stream.size == 0) return false;
  bytes = container.read(stream, 0, stream.size);
  return true;
} catch (const read_error&) {
  return false;
}

sheet_data inflate_behind(std::span<const std::uint8_t> deflated, std::vector<std::uint8_t> head) {
  sheet_data data;
  data.size = measure(deflated) - head.size();
  if (data.size > std::numeric_limits<std::uint32_t>::max()) fail("too many data of a sheet");
  data.bytes.reset(host_array<std::uint8_t>(data.size));
  inflater in(deflated);
  in.read(head);
  in.read({data.bytes.get(), data.size});
  return data;
}

}  // namespace

KELMUG_ERROR read_sheet_data(const part_file& part, const char* sheet, sheet_data& data) {
  if (!sheet) return KELMUG_SHEET_DATA_NOT_FOUND;
  const part_container& container = part.container();
  const std::vector<std::uint8_t> head = make_head(sheet);
  for (const part_container::named_stream& found : container.streams_in("Drawing QAF")) {
    const bool is_named_after_sheet =
        container.container_kind() == part_container::compound && !found.name.starts_with("StreamA");
    if (is_named_after_sheet && !found.name.ends_with(sheet)) continue;
    file_bytes stored;
    if (!read_whole(container, found.stream, stored)) continue;
    if (is_named_after_sheet) {
      data = inflate_behind(stored.span(), {});
      return KELMUG_OK;
    }
    if (!begins_with(stored.span(), head)) continue;
    data = inflate_behind(stored.span(), head);
    return KELMUG_OK;
  }
  return KELMUG_SHEET_DATA_NOT_FOUND;
}

}  // namespace kelmug
