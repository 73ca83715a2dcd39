// The other part files that a part refers to: components of an assembly, and files to whose objects its own are linked.
#pragma once

#include <cstdint>
#include <map>
#include <string_view>
#include <vector>

#include "format/container.h"
#include "format/record_stream.h"

namespace kelmug {

/// A stored path, or nothing: no file has a longer one, but a damaged part could share it among a million entries.
inline std::string_view path_in(std::string_view stored) {
  constexpr std::size_t longest_path = 1000;
  return stored.size() > longest_path ? std::string_view() : stored;
}

/// Texts as stored, which live as long as the part.
struct external_file {
  std::string_view name;    // without the folder; empty for an entry that isn't used any more
  std::string_view folder;  // where the file was when the part was saved; can be empty
  char store = 0;  // of the file in which the objects meant are: R main model, C features, E expressions, O assembly
};

/// The stream beside the part data that names those files, for every object store.
class external_references {
 public:
  /// Reads the stream; false when the file has none. Throws 29 for one that isn't what it should be.
  bool open(const part_container& container);

  /// Reads which files an object store refers to. Throws what is wrong with the list.
  void read_files_of(std::int32_t area_id);
  /// These files, by the locations that reference entities have.
  const std::vector<external_file>& files_of(std::int32_t area_id) const;

 private:
  ug_record_stream stream_at(std::size_t position) const;
  /// Where the list of an object store begins; 0 for none.
  std::size_t find_list(std::int32_t area_id) const;

  file_bytes bytes_;
  std::vector<std::string_view> names_;                      // of all files and folders
  std::map<std::int32_t, std::size_t> lists_;                // where that of each store begins
  std::map<std::size_t, std::vector<external_file>> files_;  // by these places, as stores can share one
};

}  // namespace kelmug
