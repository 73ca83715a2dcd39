// The file around a part. Newer files are a directory of named streams, older ones a compound file, the oldest just the
// part's data; all three hold the same: a part header, and areas at offsets of the part data.
#pragma once

#include <kelmug/types.h>

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "platform/compound_file.h"
#include "platform/file.h"
#include "platform/stored_stream.h"

namespace kelmug {

constexpr std::size_t part_header_size = 540;

/// Bytes read from a file. Not cleared before, since all of them get written.
struct file_bytes {
  std::unique_ptr<std::uint8_t[]> data;
  std::size_t size = 0;

  std::span<const std::uint8_t> span() const { return {data.get(), size}; }
};

class part_container {
 public:
  enum kind { plain, compound, named_streams };

  /// What stands at the end of newer files: the directory of streams that were added last.
  enum end_of_file { needed, optional };
  /// 0, or why the file can't be a part: 5, 7, 8, 9 or 29.
  KELMUG_ERROR open(wide_view path, path_finder& disk, end_of_file end = needed);
  /// Lets go of the file. A later read opens it for as long as it takes.
  void release() { file_.close(); }
  /// Takes it again for many reads, as opening a file takes its time over a network. False when it is away, or isn't
  /// the same any more: then only `open` helps.
  bool hold();

  kind container_kind() const { return kind_; }
  std::span<const std::uint8_t> part_header() const { return header_; }
  const stored_stream& part_data() const { return part_data_; }
  /// Where in the part data the area directory begins.
  std::uint64_t directory_offset() const { return kind_ == named_streams ? 0 : part_header_size; }

  /// Finds a stream by its path below the root, as in "UG_PART/ExternalReferences".
  bool find_stream(std::string_view path, stored_stream& found) const;
  struct named_stream {
    std::string name;
    stored_stream stream;
  };
  /// All streams right below a folder, as in "Drawing QAF".
  std::vector<named_stream> streams_in(std::string_view folder) const;
  /// Whether a stream has bytes and the file holds the last of them: one that was cut doesn't.
  bool has_all_of(const stored_stream& stream) const;
  /// Reads exactly `size` bytes, or throws 6. Throws `file_unavailable` when the file can't be opened again, or isn't
  /// the same any more.
  file_bytes read(const stored_stream& stream, std::uint64_t offset, std::uint64_t size) const;
  /// The two halves of that: memory for the bytes, and reading them.
  file_bytes room_for(const stored_stream& stream, std::uint64_t offset, std::uint64_t size) const;
  void read_to(std::span<std::uint8_t> room, const stored_stream& stream, std::uint64_t offset) const;

 private:
  struct entry {
    std::string name;
    std::uint64_t offset;
    std::uint64_t size;
  };

  KELMUG_ERROR open_named_streams(end_of_file end);
  KELMUG_ERROR open_compound();
  KELMUG_ERROR open_plain();

  wide_string path_;
  input_file file_;
  file_identity identity_;
  kind kind_ = plain;
  std::array<std::uint8_t, part_header_size> header_ = {};
  stored_stream part_data_;
  std::vector<entry> directory_;  // of named streams
  std::unique_ptr<compound_file> compound_file_;
};

}  // namespace kelmug
