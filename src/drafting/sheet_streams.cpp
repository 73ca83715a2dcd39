#include "drafting/sheet_streams.h"

#include <zlib.h>

#include <algorithm>
#include <limits>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "format/record_stream.h"
#include "objects/entity.h"
#include "part/part.h"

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

/// Most data begin with the length of the sheet's name, 4 bytes, and the name. Empty for others.
std::string read_name(const part_container& container, const stored_stream& stream) try {
  constexpr std::size_t longest = 1000, longest_deflated = 2000;
  const file_bytes begin = container.read(stream, 0, std::min<std::uint64_t>(stream.size, longest_deflated));
  inflater in(begin.span());
  std::uint8_t length[4] = {};
  in.read(length);
  std::vector<std::uint8_t> name(length[0] | std::size_t{length[1]} << 8);
  if (length[2] != 0 || length[3] != 0 || name.size() > longest) return {};
  return in.read(name) == name.size() ? std::string(name.begin(), name.end()) : std::string();
} catch (const read_error&) {
  return {};
}

struct stream_of_sheet {
  stored_stream stream;
  std::size_t head = 0;  // bytes in front of the data
};

/// A sheet has the first stream that tells its name, and of sheets with one name the first has it.
class streams_of_sheets final : public part_data {
 public:
  explicit streams_of_sheets(ug_part& part) {
    part.load_category(object_category::drawings);
    std::unordered_map<std::string_view, const ug_entity*> by_name;
    for (ug_entity* sheet : part.objects().of_type(UG_TYPE_DRAWING)) {
      if (const char* name = sheet->GetName()) by_name.try_emplace(name, sheet);
    }
    if (by_name.empty()) return;

    const part_container& container = part.container();
    for (const part_container::named_stream& found : container.streams_in("Drawing QAF")) {
      const auto belongs_to = [&](std::string_view name, std::size_t head) {
        const auto sheet = by_name.find(name);
        if (sheet != by_name.end()) by_sheet_.try_emplace(sheet->second, stream_of_sheet{found.stream, head});
      };
      if (found.stream.size == 0) continue;
      if (container.container_kind() == part_container::compound && !found.name.starts_with("StreamA")) {
        // The name of the stream ends with that of the sheet.
        for (std::size_t i = 0; i < found.name.size(); ++i) belongs_to(std::string_view(found.name).substr(i), 0);
      } else {
        const std::string name = read_name(container, found.stream);
        belongs_to(name, 4 + name.size());
      }
    }
  }

  const stream_of_sheet* find(const ug_entity& sheet) const {
    const auto found = by_sheet_.find(&sheet);
    return found == by_sheet_.end() ? nullptr : &found->second;
  }
  std::size_t count() const { return by_sheet_.size(); }

 private:
  std::unordered_map<const ug_entity*, stream_of_sheet> by_sheet_;
};

/// How much there is when inflated. Reading to the end also shows whether all is sound, before anybody gets a part of it.
std::size_t measure(std::span<const std::uint8_t> deflated, std::size_t always_allowed) {
  const std::size_t allowed = std::max(40 * deflated.size(), always_allowed);  // real data grow tenfold
  std::vector<std::uint8_t> piece(1 << 16);
  inflater in(deflated);
  std::size_t total = 0;
  for (std::size_t count = piece.size(); count == piece.size(); total += count) {
    count = in.read(piece);
    if (total > allowed) fail("data of a sheet that grow beyond measure");
  }
  return total;
}

}  // namespace

KELMUG_ERROR read_sheet_data(const ug_entity& sheet, sheet_data& data) {
  const auto& streams = sheet.part().data<streams_of_sheets>();
  const stream_of_sheet* found = streams.find(sheet);
  if (!found) return KELMUG_SHEET_DATA_NOT_FOUND;
  const file_bytes deflated = sheet.part().container().read(found->stream, 0, found->stream.size);
  constexpr std::size_t allowed_together = 16 << 20;  // of small data, which can grow by far more than others
  data.size = measure(deflated.span(), allowed_together / streams.count()) - found->head;
  if (data.size > std::numeric_limits<std::uint32_t>::max()) fail("too many data of a sheet");
  data.bytes.reset(host_array<std::uint8_t>(data.size));
  inflater in(deflated.span());
  std::vector<std::uint8_t> head(found->head);
  in.read(head);
  in.read({data.bytes.get(), data.size});
  return KELMUG_OK;
}

}  // namespace kelmug
