/*
 * Opens a compound file and turns the path of a stream into the pieces of the file that hold it.
 * Opening goes in a fixed order, as each step uses the one before: header, table of next sectors,
 * directory, table of small sectors, and last the root's stream, in which the small sectors lie.
 * Later lookups walk the directory in memory and pass an entry's first sector and size to follow,
 * which both sector sizes share. Numbers from the file are checked against the size of their
 * table, and visited places are marked, so that rings end.
 */
#include "platform/compound_file.h"

#include <algorithm>
#include <iterator>

namespace kelmug {
namespace {

// As a size it lets follow run until the chain itself ends, for the directory and the small-sector
// table, whose lengths open doesn't take from the header.
constexpr std::uint64_t unlimited = ~std::uint64_t{0};
// Stands in for the offset of a small sector that the root's stream doesn't cover. The piece still
// takes its room in the stream, so later pieces keep their positions.
constexpr std::uint64_t beyond_every_file = ~std::uint64_t{0};

// Places in the header.
constexpr std::size_t sector_shift_at = 30;
constexpr std::size_t directory_at = 48;
constexpr std::size_t small_sector_table_at = 60;
constexpr std::size_t next_list_at = 68;
constexpr std::size_t list_at = 76;
constexpr std::size_t header_size = 512;

// Places in an entry of the directory, which begins with its name. The entries of a storage form a tree.
constexpr std::size_t name_length = 32;
// The name fills bytes 0 to 63, and its length follows at 64. That length isn't used here: a name
// ends at its first zero.
constexpr std::size_t kind_at = 66;
constexpr std::size_t left_at = 68;
constexpr std::size_t right_at = 72;
constexpr std::size_t child_at = 76;
constexpr std::size_t first_sector_at = 116;
constexpr std::size_t size_at = 120;
constexpr std::size_t entry_size = 128;
constexpr int storage_kind = 1;
constexpr int stream_kind = 2;

std::uint32_t u16(const std::uint8_t* at) { return at[0] | std::uint32_t{at[1]} << 8; }
std::uint32_t u32(const std::uint8_t* at) { return u16(at) | u16(at + 2) << 16; }

std::vector<std::uint8_t> read_all(const input_file& file, const stored_stream& stream) {
  // The size comes from the last extent and not from stream.size, which can be `unlimited`.
  const std::uint64_t size = stream.extents.empty() ? 0 : stream.extents.back().position + stream.extents.back().size;
  std::vector<std::uint8_t> bytes(static_cast<std::size_t>(size));
  // Cuts off what the file couldn't give, so callers see only bytes that were read.
  bytes.resize(stream.read_at(file, 0, bytes.data(), bytes.size()));
  return bytes;
}

std::vector<std::uint32_t> numbers(const std::vector<std::uint8_t>& bytes) {
  std::vector<std::uint32_t> result(bytes.size() / 4);
  for (std::size_t i = 0; i < result.size(); ++i) result[i] = u32(&bytes[4 * i]);
  return result;
}

/// Follows a stream from its first sector until it has `size` bytes, or ends early, or comes back to itself.
template <class Offset>
stored_stream follow(const std::vector<std::uint32_t>& next, std::uint32_t first, std::uint64_t size,
                     std::uint64_t sector_size, Offset offset_of) {
  stored_stream found;
  found.size = size;
  std::vector<bool> seen(next.size());
  // End marks such as 0xFFFFFFFE lie beyond the table and end the chain like any bad number. The
  // range must be tested before seen is indexed. A stream of 1000 bytes in sectors of 512 gives
  // parts of 512 and 488.
  for (std::uint32_t sector = first; size > 0 && sector < next.size() && !seen[sector]; sector = next[sector]) {
    const std::uint64_t part = std::min(size, sector_size);
    found.append(offset_of(sector), part);
    size -= part;
    seen[sector] = true;
  }
  return found;
}

bool has_name(const std::uint8_t* entry, std::u16string_view name) {
  // A name needs room for its closing zero, so it has at most 31 characters; this also keeps the
  // reads below inside the name field.
  if (name.size() >= name_length) return false;
  for (std::size_t i = 0; i < name.size(); ++i) {
    if (small_letter(static_cast<char16_t>(u16(entry + 2 * i))) != small_letter(name[i])) return false;
  }
  // Without this test "UG" would match an entry named "UG_PART".
  return u16(entry + 2 * name.size()) == 0;
}

std::u16string name_of(const std::uint8_t* entry) {
  std::u16string name;
  while (name.size() < name_length && u16(entry + 2 * name.size()) != 0) {
    name += static_cast<char16_t>(u16(entry + 2 * name.size()));
  }
  return name;
}

}  // namespace

bool compound_file::open(const input_file& file) {
  *this = {};
  std::uint8_t header[header_size];
  if (file.read_at(0, header, header_size) != header_size) return false;
  if (!std::equal(std::begin(compound_file_signature), std::end(compound_file_signature), header)) return false;
  const std::uint32_t sector_shift = u16(header + sector_shift_at);
  if (sector_shift != 9 && sector_shift != 12) return false;
  sector_size_ = std::uint64_t{1} << sector_shift;
  // The header was read, so the size is at least 512 and the subtraction can't wrap. With sectors
  // of 512, a file of 1536 bytes has 2 besides the header, and one of 1537 has 3.
  sector_count_ = (file.size() - 1) / sector_size_;  // the header fills one, and the last can be cut short

  next_sector_ = numbers(read_all(file, sectors_of_table(file, header)));
  // The table is stored in whole sectors and can have numbers left over at its end. Cutting them
  // off makes follow stop at a sector the file doesn't have.
  if (next_sector_.size() > sector_count_) next_sector_.resize(static_cast<std::size_t>(sector_count_));
  directory_ = read_all(file, sectors_from(u32(header + directory_at), unlimited));
  if (directory_.size() < entry_size) return false;
  next_small_sector_ = numbers(read_all(file, sectors_from(u32(header + small_sector_table_at), unlimited)));
  const std::uint8_t* root = directory_.data();
  // The root's stream lies in normal sectors even when it is shorter than small_stream_limit, so
  // stream_of would look for it in the wrong place.
  small_sectors_ = sectors_from(u32(root + first_sector_at), stream_size(root));
  return true;
}

bool compound_file::find_stream(std::u16string_view path, stored_stream& found) const {
  const std::uint8_t* const entry = find_entry(path, stream_kind);
  if (entry) found = stream_of(entry);
  return entry != nullptr;
}

std::vector<compound_file::named_stream> compound_file::streams_in(std::u16string_view path) const {
  const std::uint8_t* const storage = find_entry(path, storage_kind);
  std::vector<named_stream> streams;
  if (!storage) return streams;
  find_entry(storage, [&](const std::uint8_t* entry) {
    if (entry[kind_at] == stream_kind) streams.push_back({name_of(entry), stream_of(entry)});
    // Refusing each entry keeps the walk going through the whole storage.
    return false;
  });
  return streams;
}

stored_stream compound_file::stream_of(const std::uint8_t* entry) const {
  const std::uint32_t first = u32(entry + first_sector_at);
  const std::uint64_t size = stream_size(entry);
  return size < small_stream_limit ? small_sectors_from(first, size) : sectors_from(first, size);
}

/// The table's own sectors are listed: first in the header, then in sectors that each end with the next one's number.
stored_stream compound_file::sectors_of_table(const input_file& file, const std::uint8_t* header) const {
  stored_stream table;
  // The header has room for (512 - 76) / 4 = 109 numbers; a further list sector of 512 bytes has
  // 127 and the number of the next list.
  std::vector<std::uint8_t> list(header + list_at, header + header_size);
  std::uint32_t next_list = u32(header + next_list_at);
  for (std::uint64_t described = 0;;) {
    for (std::size_t at = 0; at < list.size(); at += 4) {
      const std::uint32_t sector = u32(&list[at]);
      // An unused place holds a number beyond the file and ends the list. The second test ends a
      // ring of list sectors, since each number taken raises `described`, by 128 with sectors of
      // 512.
      if (sector >= sector_count_ || described >= sector_count_) return table;
      table.append(sector_offset(sector), sector_size_);
      described += sector_size_ / 4;
    }
    list.resize(static_cast<std::size_t>(sector_size_));
    // After the last list the number is an end mark, whose offset is near 2 TB with sectors of
    // 512, so the read falls short and the table is complete.
    if (file.read_at(sector_offset(next_list), list.data(), list.size()) != list.size()) return table;
    next_list = u32(&list[list.size() - 4]);
    list.resize(list.size() - 4);
  }
}

stored_stream compound_file::sectors_from(std::uint32_t first, std::uint64_t size) const {
  return follow(next_sector_, first, size, sector_size_,
                [this](std::uint32_t sector) { return sector_offset(sector); });
}

stored_stream compound_file::small_sectors_from(std::uint32_t first, std::uint64_t size) const {
  return follow(next_small_sector_, first, size, small_sector_size, [this](std::uint32_t sector) {
    // Small sector 9 begins at 576 in the root's stream, which is byte 64 of that stream's second
    // sector of 512. As 64 divides both sector sizes, a small sector never spans two normal ones,
    // and one lookup is enough.
    const std::uint64_t position = std::uint64_t{sector} * small_sector_size;
    const stored_stream::extent* place = small_sectors_.extent_at(position);
    return place ? place->offset + (position - place->position) : beyond_every_file;
  });
}

std::uint64_t compound_file::stream_size(const std::uint8_t* entry) const {
  // With small sectors only the lower half counts; the other can hold anything.
  const std::uint64_t upper = sector_size_ == 512 ? 0 : u32(entry + size_at + 4);
  return upper << 32 | u32(entry + size_at);
}

/// Looks through all entries of a storage: their order in the tree needn't be right, and a tree with a ring ends too.
template <class Test>
const std::uint8_t* compound_file::find_entry(const std::uint8_t* storage, Test test) const {
  std::vector<bool> seen(directory_.size() / entry_size);
  // A list of waiting numbers replaces recursion, so a tree that is one long chain can't use up
  // the call stack. The child of a found entry isn't followed: what lies in inner storages stays
  // out.
  std::vector<std::uint32_t> waiting = {u32(storage + child_at)};
  while (!waiting.empty()) {
    const std::uint32_t number = waiting.back();
    waiting.pop_back();
    // Only whole entries are counted in seen, so a number that passes has all its 128 bytes in the
    // directory. The mark for "no entry" fails here too.
    if (number >= seen.size() || seen[number]) continue;
    seen[number] = true;
    const std::uint8_t* entry = &directory_[number * entry_size];
    if (test(entry)) return entry;
    waiting.push_back(u32(entry + left_at));
    waiting.push_back(u32(entry + right_at));
  }
  return nullptr;
}

const std::uint8_t* compound_file::find_entry(std::u16string_view path, int kind) const {
  // The path starts at the first entry, the root. For u"UG_PART/UG_PART" the first turn wants a
  // storage of that name below it, the second an entry of the wanted kind inside that storage.
  const std::uint8_t* storage = directory_.empty() ? nullptr : directory_.data();
  while (storage) {
    const std::size_t end = path.find(u'/');
    const bool is_last = end == path.npos;
    const int wanted = is_last ? kind : storage_kind;
    const std::uint8_t* const found = find_entry(storage, [&](const std::uint8_t* entry) {
      return entry[kind_at] == wanted && has_name(entry, path.substr(0, end));
    });
    // This must come before remove_prefix: for the last name `end` is npos, and npos + 1 wraps to
    // 0, which would leave the path as it was.
    if (is_last) return found;
    storage = found;
    path.remove_prefix(end + 1);
  }
  return nullptr;
}

}  // namespace kelmug
