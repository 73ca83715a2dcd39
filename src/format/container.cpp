/*
 * `open` finds out which of three wrappings a file has and reduces each to the same things: the
 * part header, and a stream for the part data. From then on readers ask for offsets in streams,
 * whatever the wrapping. The identity taken at opening ties later reads to the same file, as it
 * may be released and opened again in between. Failures of `open` come back as codes, those of
 * reads are thrown.
 */
#include "format/container.h"

#define XXH_INLINE_ALL
#include <xxhash.h>

#include <algorithm>
#include <cstring>
#include <utility>

#include "format/record_stream.h"
#include "format/text.h"

namespace kelmug {
namespace {

constexpr std::string_view named_streams_mark = "SPLMSSTR";
constexpr std::string_view footer_mark = "FOOTER";
constexpr std::uint64_t no_footer = ~std::uint64_t{0};
constexpr std::size_t footer_offset_at = 17;
// Right behind the eight bytes of the footer's offset (17 + 8), which the hash therefore doesn't
// cover.
constexpr std::size_t hashed_from = 25;
constexpr std::size_t directory_at = 31;
constexpr std::string_view root = "/Root/";

/// Whoever opens a file needs only the code, so the reason is for tools.
KELMUG_ERROR failure(KELMUG_ERROR code, const char* why) { return read_error(code, why).code(); }

/// The head of a file, read in growing pieces because nothing tells its length before it was parsed.
class file_head {
 public:
  file_head(const input_file& file, std::uint64_t offset) : file_(file), offset_(offset) { grow(8 * 1024); }

  /// False when the file ends before.
  bool has(std::size_t size) { return size <= bytes_.size() || (grow(size + bytes_.size()), size <= bytes_.size()); }
  // Doesn't check bounds: `has` must have confirmed the last byte that is read.
  template <class Value>
  Value value(std::size_t at) const {  // always least significant byte first
    Value result = 0;
    for (std::size_t i = sizeof(Value); i-- > 0;) result = static_cast<Value>(result << 8 | bytes_[at + i]);
    return result;
  }
  // Valid only until `has` makes the buffer grow, which can move it. The same goes for `text`.
  const std::uint8_t* at(std::size_t position) const { return bytes_.data() + position; }
  std::string_view text(std::size_t at, std::size_t size) const {
    return {reinterpret_cast<const char*>(bytes_.data() + at), size};
  }

 private:
  // Takes the new total size, cuts it to what the file has, and reads only the bytes that aren't
  // known yet. As `has` adds the known size to the wanted one, the buffer at least doubles unless
  // the file ends: 9000 wanted with 8192 known asks for 17192.
  void grow(std::size_t size) {
    const std::uint64_t left = file_.size() > offset_ ? file_.size() - offset_ : 0;
    const std::size_t known = bytes_.size();
    bytes_.resize(static_cast<std::size_t>(std::min<std::uint64_t>(size, left)));
    if (bytes_.size() > known) {
      // A short read shrinks the buffer again, so that `has` says no instead of offering bytes
      // that were never read.
      bytes_.resize(known + file_.read_at(offset_ + known, bytes_.data() + known, bytes_.size() - known));
    }
  }

  const input_file& file_;
  std::uint64_t offset_;
  std::vector<std::uint8_t> bytes_;
};

/// As compound files have it. On Windows the texts of hosts are of another type.
std::u16string to_utf16(std::string_view path) {
  const wide_string wide = to_wide(path);
  return {wide.begin(), wide.end()};
}

}  // namespace

KELMUG_ERROR part_container::open(wide_view path, path_finder& disk, end_of_file end) {
  // The object can be opened again, and streams of the file before must not be found in the next.
  part_data_ = {};
  directory_.clear();
  compound_file_.reset();
  path_ = disk.find(path);
  if (path_.empty()) path_ = path;  // the system tells why it can't be opened
  if (const KELMUG_ERROR error = file_.open(path_)) return failure(error, "the file can't be opened");
  identity_ = file_.identity();
  // Cleared, so that a file shorter than the mark compares as different.
  char mark[named_streams_mark.size()] = {};
  file_.read_at(0, mark, sizeof(mark));
  if (std::string_view(mark, sizeof(mark)) == named_streams_mark) return open_named_streams(end);
  compound_file_ = std::make_unique<compound_file>();
  if (compound_file_->open(file_)) return open_compound();
  // `find_stream` and `streams_in` take a pointer that is set for an open compound file.
  compound_file_.reset();
  return open_plain();
}

KELMUG_ERROR part_container::open_named_streams(end_of_file end) {
  kind_ = named_streams;
  file_head head(file_, 0);
  // Appends the entries to `directory_` and leaves `at` behind the last. Each has a length, a
  // name, an offset and a size: a name of 10 characters makes 4 + 10 + 16 = 30 bytes.
  const auto read_directory = [&](file_head& in, std::size_t& at) {
    if (!in.has(at + 4)) return false;
    const auto count = static_cast<std::int32_t>(in.value<std::uint32_t>(at));
    at += 4;
    for (std::int32_t i = 0; i < count; ++i) {
      if (!in.has(at + 4)) return false;
      const std::uint64_t length = in.value<std::uint32_t>(at);
      // The length is compared with the file first, so a senseless one never makes the head grow.
      if (length >= file_.size() || !in.has(at + 4 + length + 16)) return false;
      const std::size_t after = at + 4 + length;
      directory_.push_back(
          {std::string(in.text(at + 4, length)), in.value<std::uint64_t>(after), in.value<std::uint64_t>(after + 8)});
      at = after + 16;
    }
    return true;
  };

  constexpr const char* short_head = "the head of the file ends too early";
  if (!head.has(directory_at)) return failure(KELMUG_FILE_CORRUPTED, short_head);
  const auto footer_offset = head.value<std::uint64_t>(footer_offset_at);
  // Gives plain codes without reporting a failure, because a missing end is no error when the
  // caller takes it as optional.
  const auto read_footer = [&] {
    if (footer_offset == no_footer) return KELMUG_OK;
    // The mark and a count need 6 + 4 bytes. Testing the file's size first keeps the subtraction
    // from wrapping.
    if (file_.size() < 10 || footer_offset > file_.size() - 10) return KELMUG_NOT_A_PART_FILE;
    file_head footer(file_, footer_offset);
    std::size_t footer_at = footer_mark.size();
    if (!footer.has(footer_at) || footer.text(0, footer_at) != footer_mark) return KELMUG_NOT_A_PART_FILE;
    return read_directory(footer, footer_at) ? KELMUG_OK : KELMUG_FILE_CORRUPTED;
  };
  std::size_t at = directory_at;
  if (!read_directory(head, at)) return failure(KELMUG_FILE_CORRUPTED, "unsound directory of streams");
  const std::size_t header_at = at + 2;  // the header's length stands before it, always the same
  const KELMUG_ERROR footer_error = read_footer();
  // With `optional` the streams of the head are enough, along with entries that the footer gave
  // before it broke off.
  if (footer_error != KELMUG_OK && end == needed) return failure(footer_error, "the file was cut: its end is missing");

  const std::size_t header_end = header_at + part_header_size;
  if (!head.has(header_end + 4)) return failure(KELMUG_FILE_CORRUPTED, short_head);
  // Covers the directory and the part header in one, and stands in the four bytes behind them.
  const XXH32_hash_t hash = XXH32(head.at(hashed_from), header_end - hashed_from, 0);
  if (hash != head.value<std::uint32_t>(header_end)) {
    return failure(KELMUG_FILE_CORRUPTED, "the head of the file has another hash");
  }
  std::memcpy(header_.data(), head.at(header_at), part_header_size);
  // If it isn't found, `part_data_` stays without extents, and `read_area_directory` refuses it.
  find_stream("UG_PART/UG_PART", part_data_);  // even without it the header tells whether the release is too new
  return KELMUG_OK;
}

KELMUG_ERROR part_container::open_compound() {
  kind_ = compound;
  if (!find_stream("UG_PART/UG_PART", part_data_)) {
    return failure(KELMUG_NOT_A_PART_FILE, "a compound file without a part");
  }
  // Here the header is the start of the part data itself, which is why `directory_offset` skips it
  // for this kind and for plain files.
  const std::size_t read = part_data_.read_at(file_, 0, header_.data(), part_header_size);
  if (read == part_header_size && has_all_of(part_data_)) return KELMUG_OK;
  return failure(KELMUG_FILE_CORRUPTED, "the stream of the part was cut, or its blocks can't be found");
}

KELMUG_ERROR part_container::open_plain() {
  kind_ = plain;
  part_data_ = {{{0, file_.size()}}, file_.size()};
  const std::size_t read = file_.read_at(0, header_.data(), part_header_size);
  // The letters stand in bytes 2 to 5, so six must have been read. A file that has them but ends
  // inside the header is a failed read, not a foreign file.
  if (read < 6 || std::memcmp(header_.data() + 2, "UGII", 4) != 0) {
    return failure(KELMUG_NOT_A_PART_FILE, "neither a container nor a part");
  }
  return read == part_header_size ? KELMUG_OK : KELMUG_READ_FAILED;
}

bool part_container::find_stream(std::string_view path, stored_stream& found) const {
  // The first match wins, and entries of the head stand before those of the footer.
  for (const entry& stream : directory_) {
    const std::string_view name = stream.name;
    if (name.starts_with(root) && name.substr(root.size()) == path) {
      found = {{{stream.offset, stream.size}}, stream.size};
      return true;
    }
  }
  return compound_file_ && compound_file_->find_stream(to_utf16(path), found);
}

std::vector<part_container::named_stream> part_container::streams_in(std::string_view folder) const {
  std::vector<named_stream> streams;
  const std::string start = std::string(root) + std::string(folder) + "/";
  for (const entry& stream : directory_) {
    const std::string_view name = stream.name;
    // Another slash behind the folder means a deeper stream: for "Drawing QAF", "/Root/Drawing
    // QAF/a" is given as "a", while "/Root/Drawing QAF/a/b" is left out.
    if (!name.starts_with(start) || name.find('/', start.size()) != name.npos) continue;
    streams.push_back({std::string(name.substr(start.size())), {{{stream.offset, stream.size}}, stream.size}});
  }
  if (!compound_file_) return streams;
  for (compound_file::named_stream& found : compound_file_->streams_in(to_utf16(folder))) {
    streams.push_back({to_utf8(wide_string(found.name.begin(), found.name.end())), std::move(found.stream)});
  }
  return streams;
}

bool part_container::has_all_of(const stored_stream& stream) const {
  char last;
  // Reading one byte is enough to notice a cut, whatever the size. Empty streams are sorted out
  // first, as `size - 1` would wrap.
  return stream.size > 0 && stream.read_at(file_, stream.size - 1, &last, 1) == 1;
}

file_bytes part_container::read(const stored_stream& stream, std::uint64_t offset, std::uint64_t size) const {
  file_bytes bytes = room_for(stream, offset, size);
  read_to({bytes.data.get(), bytes.size}, stream, offset);
  return bytes;
}

file_bytes part_container::room_for(const stored_stream& stream, std::uint64_t offset, std::uint64_t size) const {
  // Subtracting instead of adding can't overflow: of 100 bytes, offset 60 leaves 40, so a size of
  // 50 throws.
  if (offset > stream.size || size > stream.size - offset) throw read_error(KELMUG_READ_FAILED, "area beyond the data");
  // A directory may promise more than the file has: nothing is allocated for that.
  if (size > identity_.size) throw read_error(KELMUG_READ_FAILED, "area larger than the file");
  const auto count = static_cast<std::size_t>(size);
  return {std::make_unique_for_overwrite<std::uint8_t[]>(count), count};
}

void part_container::read_to(std::span<std::uint8_t> room, const stored_stream& stream, std::uint64_t offset) const {
  // Used only when the file was released, and gone with this call; `file_` stays closed.
  input_file reopened;
  if (!file_.is_open() && reopened.open(path_) != KELMUG_OK) throw file_unavailable(KELMUG_PERMISSION_DENIED);
  const input_file& file = file_.is_open() ? file_ : reopened;
  const std::size_t count = stream.read_at(file, offset, room.data(), room.size());
  // Asked behind the reading, it also tells of what somebody wrote meanwhile. Who holds the file asks once for all reads.
  if (!file_.is_open() && file.identity() != identity_) throw file_unavailable(KELMUG_READ_FAILED);
  if (count != room.size()) throw read_error(KELMUG_READ_FAILED, "the file ends inside an area");
}

// While the file is held `read_to` doesn't compare identities, so this one comparison stands for
// all reads until `release`.
bool part_container::hold() {
  return (file_.is_open() || file_.open(path_) == KELMUG_OK) && file_.identity() == identity_;
}

}  // namespace kelmug
