// Files by UTF-16 path. Paths are written as part files store them, with backslashes; slashes work too.
#pragma once

#include <kelmug/types.h>

#include <cstddef>
#include <cstdint>
#include <map>
#include <string>
#include <utility>
#include <vector>

#include "platform/wide_text.h"

namespace kelmug {

/// True for an existing file or folder, whatever the case of its letters.
bool path_exists(wide_view path);
bool folder_exists(wide_view path);

struct folder_entry {
  wide_string name;
  bool is_folder;
};
/// What is in a folder, by name; nothing for one that can't be read. Links to folders are left out: they can lead back.
std::vector<folder_entry> list_folder(wide_view path);

/// Finds files as the format's home system does: where the exact name is missing, one that differs only in the case of
/// its letters is taken. A folder is listed once for that, however large it is and however many names are missing there.
class path_finder {
 public:
  /// The path as the disk has it; empty when it leads nowhere.
  wide_string find(wide_view path);

#if !defined(_WIN32)
  using names_without_case = std::map<std::string, std::string>;  // with small letters, and as they are
  using listed_folders = std::map<std::string, names_without_case>;

 private:
  listed_folders folders_;
#endif
};

/// Tells a file from another one that took its name, and from itself before somebody wrote to it.
struct file_identity {
  std::uint64_t size = 0;
  std::int64_t time = 0;  // of the last change, as the system counts
  std::uint64_t number = 0;

  bool operator==(const file_identity&) const = default;
};

/// A file opened for reading. Other programs may go on writing, renaming and deleting it. Reads are positional, so
/// several threads may read one file at the same time.
class input_file {
 public:
  input_file() = default;
  input_file(input_file&& other) noexcept
      : handle_(std::exchange(other.handle_, closed)), size_(std::exchange(other.size_, 0)) {}
  input_file& operator=(input_file&& other) noexcept {
    std::swap(handle_, other.handle_);
    std::swap(size_, other.size_);
    return *this;
  }
  ~input_file() { close(); }

  /// 0; 7 when there is no file of exactly that name, 9 when another program has locked it, 8 when it can't be opened
  /// for another reason. A folder is no file (8), nor is a device or a pipe.
  KELMUG_ERROR open(wide_view path);
  void close() noexcept;
  bool is_open() const { return handle_ != closed; }

  std::uint64_t size() const { return size_; }  ///< when it was opened
  file_identity identity() const;               ///< now
  /// Reads up to `size` bytes; gives the number read, less at the end of the file or after an error.
  std::size_t read_at(std::uint64_t offset, void* to, std::size_t size) const;

 private:
  static constexpr std::intptr_t closed = -1;
  std::intptr_t handle_ = closed;  // a file descriptor or a system handle
  std::uint64_t size_ = 0;
};

/// A file being written. It stands beside the one that has its name until `commit` puts it in that place, so a failure
/// leaves everything as it was.
class output_file {
 public:
  output_file() = default;
  output_file(const output_file&) = delete;
  output_file& operator=(const output_file&) = delete;
  ~output_file() { finish(false); }

  /// 0, or 8 when it can't be created.
  KELMUG_ERROR create(wide_view path);
  bool write(const void* bytes, std::size_t size);
  /// True when every byte has been written and the file has its name.
  bool commit() { return finish(!failed_); }

 private:
#if defined(_WIN32)
  using native_path = std::wstring;
#else
  using native_path = std::string;
#endif
  static constexpr std::intptr_t closed = -1;

  bool finish(bool keep);  // closes the file, and removes it unless it is to be kept and complete

  std::intptr_t handle_ = closed;
  native_path path_;
  native_path written_path_;  // where it stands until then; empty for a device or a pipe, which has no such place
  bool failed_ = false;
};

}  // namespace kelmug
