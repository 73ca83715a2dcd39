// Compound files: a small file system inside a file, with storages (folders) and streams.
#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "platform/stored_stream.h"

namespace kelmug {

// The form of all these files, for reader and writer.
inline constexpr std::uint8_t compound_file_signature[] = {0xD0, 0xCF, 0x11, 0xE0, 0xA1, 0xB1, 0x1A, 0xE1};
inline constexpr std::size_t small_sector_size = 64;
inline constexpr std::size_t small_stream_limit = 4096;  // shorter streams lie in small sectors

/// The directory of a compound file. It reads only the tables; a stream is found as the pieces of the file that hold
/// it, so reading one needs the file but not this object. Damaged tables give fewer streams, never an endless walk.
class compound_file {
 public:
  /// True when the file begins like a compound file and its tables could be read.
  bool open(const input_file& file);

  /// Finds a stream by its path, as in u"UG_PART/UG_PART". Names are compared as the format does, without regard to case.
  /// False when there is none. A stream whose sectors are partly lost is found with its full size, and reading it ends
  /// early: read its last byte to know.
  bool find_stream(std::u16string_view path, stored_stream& found) const;
  struct named_stream {
    std::u16string name;
    stored_stream stream;
  };
  /// All streams right below a storage.
  std::vector<named_stream> streams_in(std::u16string_view path) const;

 private:
  // For each sector the next one of its stream. A number beyond the table ends the stream.
  using sector_table = std::vector<std::uint32_t>;

  std::uint64_t sector_offset(std::uint32_t sector) const { return (std::uint64_t{sector} + 1) * sector_size_; }
  stored_stream sectors_from(std::uint32_t first, std::uint64_t size) const;
  stored_stream small_sectors_from(std::uint32_t first, std::uint64_t size) const;
  stored_stream sectors_of_table(const input_file& file, const std::uint8_t* header) const;
  std::uint64_t stream_size(const std::uint8_t* entry) const;
  stored_stream stream_of(const std::uint8_t* entry) const;
  /// The first entry of a storage that a test accepts; null for none.
  template <class Test>
  const std::uint8_t* find_entry(const std::uint8_t* storage, Test test) const;
  /// The storage or stream at the end of a path; null for none.
  const std::uint8_t* find_entry(std::u16string_view path, int kind) const;

  std::uint64_t sector_size_ = 0;
  std::uint64_t sector_count_ = 0;
  sector_table next_sector_;
  sector_table next_small_sector_;
  stored_stream small_sectors_;  // they lie in a stream of their own
  std::vector<std::uint8_t> directory_;
};

}  // namespace kelmug
