// A folder for the files of one test. It is removed with the object.
#pragma once

#include <filesystem>
#include <string_view>

#include "support/byte_builder.h"

namespace kelmug::test {

void write_file(const std::filesystem::path& path, const byte_vector& bytes);
byte_vector read_file(const std::filesystem::path& path);

class temp_folder {
 public:
  temp_folder();
  ~temp_folder();
  temp_folder(const temp_folder&) = delete;
  temp_folder& operator=(const temp_folder&) = delete;

  const std::filesystem::path& path() const { return path_; }
  /// Writes a file, in folders made as needed, and gives its path. `path.string<ug_wchar>()` is what the library takes.
  std::filesystem::path write(std::string_view name, const byte_vector& bytes) const;

 private:
  std::filesystem::path path_;
};

}  // namespace kelmug::test
