/*
 * Lays out a compound file in memory, from stream paths to finished sectors. The paths become
 * directory entries that refer to each other by index, and the children of each entry are linked
 * as a search tree. Stream data, directory and sector tables are then appended in that order,
 * since each step records positions that a later one writes. The header needs all of them, so it
 * is written last, into the sector kept free at the start. Throughout, the sector table grows in
 * step with the output.
 */
#include "support/compound_file_builder.h"

#include <algorithm>
#include <bit>
#include <cctype>
#include <map>
#include <stdexcept>

namespace kelmug::test {
namespace {

constexpr std::size_t small_sector_size = 64;
constexpr std::size_t smallest_large_stream = 4096;
constexpr std::size_t directory_entry_size = 128;
constexpr std::size_t tables_in_header = 109;

constexpr std::uint32_t end_of_chain = 0xFFFFFFFE;
constexpr std::uint32_t free_sector = 0xFFFFFFFF;
constexpr std::uint32_t table_sector = 0xFFFFFFFD;
constexpr std::uint32_t table_list_sector = 0xFFFFFFFC;
constexpr std::uint32_t no_entry = 0xFFFFFFFF;

// Rounds up: with sectors of 512 bytes, 512 bytes take one, 513 take two and none take none.
std::size_t sectors_for(std::size_t size, std::size_t sector_size) { return (size + sector_size - 1) / sector_size; }

// An entry of the directory while it is being made. The links are indexes into the writer's
// entries, and the bytes stay the caller's, so they must live until the file is built.
struct node {
  // These values go into the directory as they are.
  enum kind : std::uint8_t { storage = 1, stream = 2, root = 5 };
  std::string name;
  kind type = storage;
  std::span<const std::uint8_t> bytes = {};
  std::vector<std::uint32_t> children = {};
  std::uint32_t left = no_entry, right = no_entry, child = no_entry;
  bool is_red = false;
  std::uint32_t first_sector = 0;
  std::size_t size = 0;
};

/// Shorter names come first, equal lengths are compared without regard to case.
bool precedes(const std::string& a, const std::string& b) {
  // The cast matters because toupper is undefined for negative values other than EOF, which a
  // plain char can hold.
  const auto upper = [](char letter) { return std::toupper(static_cast<unsigned char>(letter)); };
  if (a.size() != b.size()) return a.size() < b.size();
  return std::lexicographical_compare(a.begin(), a.end(), b.begin(), b.end(),
                                      [&](char x, char y) { return upper(x) < upper(y); });
}

class writer {
 public:
  explicit writer(std::size_t sector_size) : sector_size_(sector_size) {}

  byte_vector build(const std::vector<file_stream>& streams) {
    // The root must be entry 0: paths are resolved from there, and it later receives the stream of
    // small sectors.
    entries_.push_back({"Root Entry", node::root});
    for (const file_stream& stream : streams) add(stream);
    for (node& entry : entries_) {
      std::sort(entry.children.begin(), entry.children.end(),
                [&](std::uint32_t a, std::uint32_t b) { return precedes(entries_[a].name, entries_[b].name); });
      // The number of levels that are full. Five children give bit_width(6) - 1 = 2, so the top
      // two levels are black and the two entries on the third are red. Three children fill both of
      // their levels, and none is red.
      const int black_levels = static_cast<int>(std::bit_width(entry.children.size() + 1)) - 1;
      entry.child = make_tree(entry.children, black_levels);
    }
    // Keeps the first sector for the header, so sector n begins at (n + 1) * sector_size_.
    out_.resize(sector_size_);
    place_streams();
    write_directory();
    write_tables();
    return out_.take();
  }

 private:
  void add(const file_stream& stream) {
    std::uint32_t at = 0;
    for (std::size_t begin = 0; begin <= stream.path.size();) {
      // Without another slash the end is the end of the path, and begin then moves past it, which
      // stops the loop. "UG_PART/UG_PART" gives a storage below the root and a stream of the same
      // name inside it.
      const std::size_t end = std::min(stream.path.find('/', begin), stream.path.size());
      const bool is_last = end == stream.path.size();
      at = child(at, stream.path.substr(begin, end - begin), is_last ? node::stream : node::storage);
      begin = end + 1;
    }
    entries_[at].bytes = stream.bytes;
  }

  std::uint32_t child(std::uint32_t parent, const std::string& name, node::kind type) {
    // Streams with a common beginning share its storages. A path that is given twice leads to the
    // same entry, which keeps the bytes given last.
    for (const std::uint32_t known : entries_[parent].children) {
      if (entries_[known].name == name) return known;
    }
    // With its terminator, a name of 31 characters fills the 64 bytes that an entry has for it.
    if (name.size() > 31) throw std::invalid_argument("a name of a compound file has 31 characters at most: " + name);
    const auto made = static_cast<std::uint32_t>(entries_.size());
    // This may move all entries, so parents are named by index and no reference to an entry is
    // held across it.
    entries_.push_back({name, type});
    entries_[parent].children.push_back(made);
    return made;
  }

  /// Links the sorted entries as a balanced tree. Its levels are black but for the last one if that isn't full.
  std::uint32_t make_tree(std::span<const std::uint32_t> sorted, int black_levels) {
    if (sorted.empty()) return no_entry;
    const std::size_t middle = sorted.size() / 2;
    // The reference stays valid through the recursion, because no entries are added once linking
    // has begun.
    node& top = entries_[sorted[middle]];
    top.is_red = black_levels <= 0;
    top.left = make_tree(sorted.first(middle), black_levels - 1);
    top.right = make_tree(sorted.subspan(middle + 1), black_levels - 1);
    return sorted[middle];
  }

  // The table has one element for each sector after the header, so its size is the number of the
  // next one.
  std::uint32_t next_sector() const { return static_cast<std::uint32_t>(table_.size()); }

  /// Appends bytes as a chain of sectors and gives the first one.
  std::uint32_t append(std::span<const std::uint8_t> bytes) {
    if (bytes.empty()) return end_of_chain;
    const std::uint32_t first = next_sector();
    const std::size_t count = sectors_for(bytes.size(), sector_size_);
    // Each element names the sector after its own. 1200 bytes placed at sector 4 take three
    // sectors of 512 bytes, with the elements 5, 6 and the end mark.
    for (std::size_t i = 1; i < count; ++i) table_.push_back(next_sector() + 1);
    table_.push_back(end_of_chain);
    out_.raw(bytes);
    // Fills the last sector with zeros; the added 1 stands for the header.
    out_.resize((1 + table_.size()) * sector_size_);
    return first;
  }

  // Must run before the directory is written, which stores the sizes and first sectors found here.
  // Short streams are gathered and appended together at the end.
  void place_streams() {
    byte_vector small_sectors;
    for (node& entry : entries_) {
      if (entry.type != node::stream) continue;
      entry.size = entry.bytes.size();
      // 4096 bytes get sectors of their own and 4095 go to the small ones. An empty stream has no
      // sector, just the end mark as its first.
      if (entry.size >= smallest_large_stream || entry.size == 0) {
        entry.first_sector = append(entry.bytes);
        continue;
      }
      // Counted in small sectors, not in sectors of the file.
      entry.first_sector = static_cast<std::uint32_t>(small_table_.size());
      for (std::size_t left = sectors_for(entry.size, small_sector_size); left > 0; --left) {
        small_table_.push_back(left > 1 ? static_cast<std::uint32_t>(small_table_.size()) + 1 : end_of_chain);
      }
      small_sectors.insert(small_sectors.end(), entry.bytes.begin(), entry.bytes.end());
      // Padding to whole small sectors keeps small sector n at n * 64, as the small table expects.
      small_sectors.resize(small_table_.size() * small_sector_size);
    }
    entries_[0].size = small_sectors.size();
    entries_[0].first_sector = append(small_sectors);
  }

  void write_directory() {
    byte_builder directory;
    for (const node& entry : entries_) {
      const std::size_t begin = directory.size();
      for (const char letter : entry.name) directory.u16(letter);
      // The zeros up to byte 64 also supply the name's terminator, which the length below counts:
      // "Root Entry" gives 22 bytes.
      directory.resize(begin + 64);
      directory.u16(2 * (entry.name.size() + 1));
      directory.u8(entry.type, entry.is_red ? 0 : 1);
      directory.i32(entry.left, entry.right, entry.child);
      directory.resize(begin + 116);
      directory.i32(entry.first_sector);
      directory.i64(entry.size);
    }
    const std::size_t used = directory.size();
    directory.resize(sectors_for(used, sector_size_) * sector_size_);
    // Entries that only fill up the last sector are zero but for their three links, which must say
    // that there is no entry; 0 would name the root.
    for (std::size_t unused = used; unused < directory.size(); unused += directory_entry_size) {
      for (std::size_t link = 68; link < 80; link += 4) directory.set_i32(unused + link, -1);
    }
    first_directory_sector_ = append(directory.bytes());
    directory_sectors_ = directory.size() / sector_size_;
  }

  byte_vector table_bytes(const std::vector<std::uint32_t>& table) const {
    byte_builder bytes;
    for (const std::uint32_t sector : table) bytes.i32(sector);
    while (bytes.size() % sector_size_ != 0) bytes.i32(free_sector);
    return bytes.take();
  }

  /// The table of sectors covers its own sectors too, and those of the list that finds them in a big file.
  void write_tables() {
    const byte_vector small_table = table_bytes(small_table_);
    const std::uint32_t first_small = append(small_table);
    const std::size_t per_sector = sector_size_ / 4;
    std::size_t tables = 0, lists = 0;
    // Each added table sector needs an element itself, so the count is raised until it fits. With
    // 128 elements per sector, 127 used sectors need one table (127 + 1 = 128), but 128 need two.
    while (tables * per_sector < table_.size() + tables + lists) {
      ++tables;
      // The header names the first 109 tables. A list sector names one fewer than it has room for,
      // as its last element leads to the next list sector.
      lists = tables > tables_in_header ? sectors_for(tables - tables_in_header, per_sector - 1) : 0;
    }
    const std::uint32_t first_table = next_sector();
    const std::uint32_t first_list = first_table + static_cast<std::uint32_t>(tables);
    table_.insert(table_.end(), tables, table_sector);
    table_.insert(table_.end(), lists, table_list_sector);
    // Written directly, not with append(), because the table already counts these sectors.
    out_.raw(table_bytes(table_));

    const auto table_or_free = [&](std::size_t i) {
      return i < tables ? first_table + static_cast<std::uint32_t>(i) : free_sector;
    };
    std::size_t listed = tables_in_header;
    for (std::size_t list = 1; list <= lists; ++list) {
      for (std::size_t i = 1; i < per_sector; ++i) out_.i32(table_or_free(listed++));
      out_.i32(list < lists ? first_list + static_cast<std::uint32_t>(list) : end_of_chain);
    }

    const bool has_big_sectors = sector_size_ > 512;
    byte_builder header;
    header.raw(std::initializer_list<std::uint8_t>{0xD0, 0xCF, 0x11, 0xE0, 0xA1, 0xB1, 0x1A, 0xE1});
    header.resize(24);
    header.u16(0x3E, has_big_sectors ? 4 : 3, 0xFFFE, std::countr_zero(sector_size_), 6);
    header.resize(40);
    // The number of directory sectors is given for big sectors only and is 0 otherwise.
    header.i32(has_big_sectors ? directory_sectors_ : 0, tables, first_directory_sector_, 0, smallest_large_stream);
    header.i32(first_small, small_table.size() / sector_size_);
    header.i32(lists > 0 ? first_list : end_of_chain, lists);
    // These 109 numbers start at byte 76 and end the header at 512; places without a table hold
    // the free mark.
    for (std::size_t i = 0; i < tables_in_header; ++i) header.i32(table_or_free(i));
    out_.overwrite(0, header.bytes());
  }

  std::size_t sector_size_;
  byte_builder out_;
  std::vector<node> entries_;
  std::vector<std::uint32_t> table_;  // the sector that follows each sector
  std::vector<std::uint32_t> small_table_;
  std::uint32_t first_directory_sector_ = 0;
  std::size_t directory_sectors_ = 0;
};

}  // namespace

byte_vector build_compound_file(const std::vector<file_stream>& streams, std::size_t sector_size) {
  return writer(sector_size).build(streams);
}

}  // namespace kelmug::test
