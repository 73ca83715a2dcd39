// Everything in a compound file lies in sectors. A table tells for each sector the next one of its stream. Short streams
// share sectors: they lie in small ones, inside a stream of the root that has a table of its own.
#include "platform/compound_file_writer.h"

#include <algorithm>
#include <cstddef>
#include <span>
#include <tuple>
#include <utility>

#include "platform/compound_file.h"

namespace kelmug {
namespace {

constexpr std::size_t sector_size = 512;
constexpr std::size_t numbers_per_sector = sector_size / 4;
// The list begins at byte 76 of the header and fills the rest: (512 - 76) / 4 = 109.
constexpr std::size_t listed_in_header = 109;  // sectors of the table; further ones are listed in sectors of their own

// The last two must agree with sector_size and small_sector_size: 2 to the 9th is 512, 2 to the
// 6th is 64.
constexpr std::size_t version_and_sizes[] = {0x3E, 3, 0xFFFE, 9, 6};  // version, byte order, sizes as powers of 2

// Numbers that name no sector.
constexpr std::uint32_t of_list = 0xFFFFFFFC;
constexpr std::uint32_t of_table = 0xFFFFFFFD;
constexpr std::uint32_t end_of_stream = 0xFFFFFFFE;
// Fills unused places in tables, lists and the tree. Like the marks above it lies beyond any table
// a reader builds, so a walk ends there.
constexpr std::uint32_t nothing = 0xFFFFFFFF;

class byte_writer {
 public:
  void u16(std::size_t value) { put(value, 2); }
  void u32(std::size_t value) { put(value, 4); }
  void u32s(std::size_t count, std::uint32_t value) {
    for (; count > 0; --count) u32(value);
  }
  void zeros(std::size_t count) { bytes_.insert(bytes_.end(), count, 0); }
  void append(std::span<const std::uint8_t> bytes) { bytes_.insert(bytes_.end(), bytes.begin(), bytes.end()); }
  // The outer remainder keeps a full buffer as it is: with a unit of 512, 700 bytes get 324 zeros
  // and 1024 get none.
  void fill_up(std::size_t unit) { zeros((unit - bytes_.size() % unit) % unit); }
  std::size_t size() const { return bytes_.size(); }
  std::vector<std::uint8_t> take() { return std::move(bytes_); }

 private:
  // Writes the lowest byte first, whatever the order of the machine; higher bytes that don't fit
  // in `size` are dropped.
  void put(std::size_t value, int size) {
    for (; size > 0; --size, value >>= 8) bytes_.push_back(static_cast<std::uint8_t>(value));
  }

  std::vector<std::uint8_t> bytes_;
};

std::vector<std::uint8_t> as_bytes(const std::vector<std::uint32_t>& numbers) {
  byte_writer out;
  for (const std::uint32_t number : numbers) out.u32(number);
  while (out.size() % sector_size != 0) out.u32(nothing);
  return out.take();
}

/// Sectors of one size, with their table.
class sector_store {
 public:
  explicit sector_store(std::size_t size) : size_(size) {}

  /// Gives the number of the first sector.
  std::uint32_t add(std::span<const std::uint8_t> stream) {
    // An empty stream takes no sector, and next_.back() below would have no element in a fresh
    // store.
    if (stream.empty()) return end_of_stream;
    const auto first = static_cast<std::uint32_t>(next_.size());
    bytes_.append(stream);
    bytes_.fill_up(size_);
    while (next_.size() < bytes_.size() / size_) next_.push_back(static_cast<std::uint32_t>(next_.size()) + 1);
    // The loop lets each new sector point to the one after it, and the last is then corrected. In
    // a store with 3 sectors of 512, 1000 bytes take sectors 3 and 4: 3 points to 4, 4 ends the
    // stream, and 3 is returned.
    next_.back() = end_of_stream;
    return first;
  }
  // Open to change, because table_places adds numbers for sectors that have no bytes in this
  // store. After that, add would no longer match numbers to bytes.
  std::vector<std::uint32_t>& table() { return next_; }
  std::vector<std::uint8_t> take_bytes() { return bytes_.take(); }

 private:
  std::size_t size_;
  byte_writer bytes_;
  std::vector<std::uint32_t> next_;
};

struct directory_entry {
  enum entry_kind { stream = 2, root = 5 } kind;
  std::u16string name;
  std::uint32_t first_sector = end_of_stream;
  std::size_t size = 0;
  std::uint32_t left = nothing, right = nothing, child = nothing;
};

/// Makes a search tree of the entries from `begin` to `end`, which are in order; gives the number of its top.
std::uint32_t make_tree(std::vector<directory_entry>& entries, std::size_t begin, std::size_t end) {
  if (begin == end) return nothing;
  // For entries 1 to 7 the top is 4, with 2 and 6 below it. The place in the vector is also the
  // entry's number in the file, so entries mustn't be moved afterwards.
  const std::size_t middle = begin + (end - begin) / 2;
  entries[middle].left = make_tree(entries, begin, middle);
  entries[middle].right = make_tree(entries, middle + 1, end);
  return static_cast<std::uint32_t>(middle);
}

std::vector<std::uint8_t> as_bytes(const std::vector<directory_entry>& entries) {
  constexpr std::size_t name_size = 64;
  byte_writer out;
  for (const directory_entry& entry : entries) {
    for (const char16_t character : entry.name) out.u16(character);
    // Needs a name of at most 31 characters: 62 bytes and a closing zero, which the length in the
    // next field includes.
    out.zeros(name_size - 2 * entry.name.size());
    out.u16(2 * entry.name.size() + 2);
    // The kind goes to the low byte and the colour to the high one, so a stream gives 0x0102.
    out.u16(static_cast<std::size_t>(entry.kind) | 1 << 8);  // all black: the tree needn't be balanced
    for (const std::uint32_t other : {entry.left, entry.right, entry.child}) out.u32(other);
    out.zeros(36);  // class, user flags and dates
    out.u32(entry.first_sector);
    out.u32(entry.size);
    out.u32(0);
  }
  while (out.size() % sector_size != 0) {  // free entries
    out.zeros(68);
    out.u32s(3, nothing);
    out.zeros(48);
  }
  return out.take();
}

/// Adds the table's own sectors to the table, and lists them.
struct table_places {
  std::size_t table_size = 0, list_size = 0;  // in sectors
  std::uint32_t first = 0, first_list = end_of_stream;

  explicit table_places(std::vector<std::uint32_t>& table) : first(static_cast<std::uint32_t>(table.size())) {
    const auto needed = [](std::size_t count, std::size_t per_sector) { return (count + per_sector - 1) / per_sector; };
    // The table must also describe its own sectors, which can make it longer, so the count is
    // repeated until it holds. With 128 numbers, one sector is needed; its own number makes 129,
    // which needs two; those make 130, and two are still enough.
    while (needed(table.size(), numbers_per_sector) > table_size) {
      table_size = needed(table.size(), numbers_per_sector);
      // A list sector holds 127 numbers, as its last place names the next list.
      list_size = table_size > listed_in_header ? needed(table_size - listed_in_header, numbers_per_sector - 1) : 0;
      // Drops the marks of the round before, so that they aren't counted twice.
      table.resize(first);
      table.insert(table.end(), table_size, of_table);
      table.insert(table.end(), list_size, of_list);
    }
    if (list_size > 0) first_list = static_cast<std::uint32_t>(first + table_size);
  }
  std::uint32_t sector(std::size_t i) const { return i < table_size ? static_cast<std::uint32_t>(first + i) : nothing; }
};

}  // namespace

std::vector<std::uint8_t> make_compound_file(std::vector<new_stream> streams) {
  const auto place_in_order = [](const new_stream& stream) {
    std::u16string name = stream.name;
    for (char16_t& c : name) c = c >= u'a' && c <= u'z' ? static_cast<char16_t>(c - u'a' + u'A') : c;
    // The format orders names by length first and then by capital letters, so "B" comes before
    // "AA". Readers that search the tree go by this order.
    return std::tuple(name.size(), name);
  };
  std::ranges::sort(streams, {}, place_in_order);

  sector_store sectors(sector_size), small_sectors(small_sector_size);
  std::vector<directory_entry> entries = {{directory_entry::root, u"Root Entry"}};
  for (const new_stream& stream : streams) {
    // The limit must be the one that compound_file::stream_of uses, since nothing in the entry
    // tells which kind of sector holds the stream.
    sector_store& store = stream.bytes.size() < small_stream_limit ? small_sectors : sectors;
    entries.push_back({directory_entry::stream, stream.name, store.add(stream.bytes), stream.bytes.size()});
  }
  // The root, entry 0, stays out of its own tree. Without streams the range is empty and the child
  // is `nothing`.
  entries[0].child = make_tree(entries, 1, entries.size());
  const std::size_t small_table_size = (small_sectors.table().size() + numbers_per_sector - 1) / numbers_per_sector;
  const std::uint32_t small_table = sectors.add(as_bytes(small_sectors.table()));
  const std::vector<std::uint8_t> small_bytes = small_sectors.take_bytes();
  // The small sectors go in as one stream of normal sectors, however short they are. Entry 0 must
  // have its sector and size before the directory is turned into bytes below.
  entries[0].first_sector = sectors.add(small_bytes);
  entries[0].size = small_bytes.size();
  const std::uint32_t directory = sectors.add(as_bytes(entries));
  // Comes after the last add, because the table's own sectors are numbered from the end of all
  // others.
  const table_places places(sectors.table());

  byte_writer out;
  out.append(compound_file_signature);
  out.zeros(16);
  for (const std::size_t number : version_and_sizes) out.u16(number);
  out.zeros(10);
  // The fields before this take 8 + 16 + 10 + 10 = 44 bytes, which puts the directory's sector at
  // 48 and the list at 76, where compound_file::open looks for them.
  out.u32(places.table_size);
  out.u32(directory);
  out.u32(0);
  out.u32(small_stream_limit);
  out.u32(small_table);
  out.u32(small_table_size);
  out.u32(places.first_list);
  out.u32(places.list_size);
  for (std::size_t i = 0; i < listed_in_header; ++i) out.u32(places.sector(i));
  // Data, table and lists must follow in the order in which they were numbered, as sector n is
  // looked for at (n + 1) * 512.
  out.append(sectors.take_bytes());
  out.append(as_bytes(sectors.table()));
  // `i` runs on through all list sectors: the first takes up table sector 109, the second 236.
  // Places past the table's end are filled with `nothing`.
  for (std::size_t list = 0, i = listed_in_header; list < places.list_size; ++list) {
    for (std::size_t end = i + numbers_per_sector - 1; i < end; ++i) out.u32(places.sector(i));
    out.u32(list + 1 < places.list_size ? places.first_list + list + 1 : end_of_stream);
  }
  return out.take();
}

}  // namespace kelmug
