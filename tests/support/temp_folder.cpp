/*
 * Gives a test a folder of its own under the system's temporary one, writes files into it and
 * removes it all at the end.
 */
#include "support/temp_folder.h"

#include <cstdlib>
#include <fstream>
#include <functional>
#include <random>
#include <stdexcept>
#include <string>
#include <string_view>
#include <system_error>

namespace kelmug::test {

void write_file(const std::filesystem::path& path, const byte_vector& bytes) {
  std::ofstream file(path, std::ios::binary);
  file.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
  // Closing writes out what is still buffered, so the check has to come after it to notice a full
  // disk.
  file.close();
  if (!file) throw std::runtime_error("cannot write " + path.string());
}

byte_vector read_file(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  if (!file) throw std::runtime_error("cannot read " + path.string());
  byte_vector bytes(static_cast<std::size_t>(std::filesystem::file_size(path)));
  file.read(reinterpret_cast<char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
  return bytes;
}

temp_folder::temp_folder() {
  std::random_device random;
  do {
    path_ = std::filesystem::temp_directory_path() / ("kelmug-test-" + std::to_string(random()));
  } while (!std::filesystem::create_directory(path_));
}

temp_folder::~temp_folder() {
  // Takes the error in place of an exception, which must not leave a destructor.
  std::error_code ignored;
  std::filesystem::remove_all(path_, ignored);
}

std::filesystem::path temp_folder::write(std::string_view name, const byte_vector& bytes) const {
  const std::filesystem::path path = path_ / name;
  std::filesystem::create_directories(path.parent_path());
  write_file(path, bytes);
  if (const char* kept = std::getenv("KELMUG_KEEP_PARTS")) {  // as seeds for the fuzz targets
    const std::string_view text(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    // Named by a hash of the content, so equal parts are kept once. The folder must exist:
    // `write_file` doesn't make it, and throws.
    write_file(std::filesystem::path(kept) / std::to_string(std::hash<std::string_view>()(text)), bytes);
  }
  return path;
}

}  // namespace kelmug::test
