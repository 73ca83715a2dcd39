#if !defined(_WIN32)

#include <dirent.h>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <filesystem>
#include <memory>

#include "platform/file.h"

namespace kelmug {
namespace {

/// The path with slashes, in UTF-8; empty when no file can have such a name.
std::string system_path(wide_view path) {
  std::string name;
  try {
    name = std::filesystem::path(path).string();
  } catch (const std::filesystem::filesystem_error&) {  // half a surrogate pair
    return {};
  }
  std::replace(name.begin(), name.end(), '\\', '/');
  return name.find('\0') == name.npos ? name : std::string();
}

bool status(const std::string& path, struct stat& found) { return ::stat(path.c_str(), &found) == 0; }

bool is_missing(const std::string& path) {
  struct stat found;
  return !status(path, found) && errno == ENOENT;
}

/// UTF-8 text with small letters. No letter takes another number of bytes than its capital.
std::string small_letters(std::string_view text) {
  std::string small(text);
  for (std::size_t i = 0; i < small.size(); ++i) {
    const auto lead = static_cast<unsigned char>(small[i]);
    if (lead < 0x80) {
      small[i] = static_cast<char>(small_letter(lead));
    } else if ((lead & 0xE0) == 0xC0 && i + 1 < small.size()) {  // longer sequences have no capitals that we know
      const char16_t letter = small_letter(static_cast<char16_t>((lead & 0x1F) << 6 | (small[i + 1] & 0x3F)));
      small[i] = static_cast<char>(0xC0 | letter >> 6);
      small[++i] = static_cast<char>(0x80 | (letter & 0x3F));
    }
  }
  return small;
}

const path_finder::names_without_case& names_in(const std::string& folder, path_finder::listed_folders& folders) {
  if (const auto known = folders.find(folder); known != folders.end()) return known->second;
  path_finder::names_without_case names;
  const std::unique_ptr<DIR, int (*)(DIR*)> listing(::opendir(folder.empty() ? "." : folder.c_str()), &::closedir);
  while (const dirent* entry = listing ? ::readdir(listing.get()) : nullptr) {
    const std::string_view found = entry->d_name;
    std::string& name = names.try_emplace(small_letters(found), found).first->second;
    if (found < name) name = found;  // of several the first by its bytes, whatever their order
  }
  return folders.emplace(folder, std::move(names)).first->second;  // whole, or not at all when memory runs out
}

/// The path as the disk has it: each name exactly, or else without regard to case. A path that leads nowhere stays as
/// it is, so that using it gives the system's own error.
std::string path_on_disk(const std::string& path, path_finder::listed_folders& folders) {
  if (!is_missing(path)) return path;
  std::string found;
  for (std::size_t at = 0; at < path.size();) {
    const std::size_t end = std::min(path.find('/', at), path.size());
    std::string name = path.substr(at, end - at);
    if (!name.empty() && is_missing(found + name)) {
      const path_finder::names_without_case& names = names_in(found, folders);
      const auto other = names.find(small_letters(name));
      if (other == names.end()) return path;
      name = other->second;
    }
    found += name;
    if (end < path.size()) found += '/';
    at = end + 1;
  }
  return found;
}

std::string path_on_disk(const std::string& path) {
  path_finder::listed_folders folders;
  return path_on_disk(path, folders);
}

int descriptor(std::intptr_t handle) { return static_cast<int>(handle); }

}  // namespace

wide_string path_finder::find(wide_view path) {
  const std::string given = system_path(path);
  struct stat any;
  if (status(given, any)) return wide_string(path);
  const std::string found = path_on_disk(given, folders_);
  return status(found, any) ? std::filesystem::path(found).string<ug_wchar>() : wide_string();
}

bool path_exists(wide_view path) { return !path_finder().find(path).empty(); }

bool folder_exists(wide_view path) {
  struct stat found;
  return status(path_on_disk(system_path(path)), found) && S_ISDIR(found.st_mode);
}

std::vector<folder_entry> list_folder(wide_view path) {
  std::vector<folder_entry> entries;
  const std::string folder = path_on_disk(system_path(path));
  const std::unique_ptr<DIR, int (*)(DIR*)> listing(::opendir(folder.c_str()), &::closedir);
  while (const dirent* entry = listing ? ::readdir(listing.get()) : nullptr) {
    const std::string name = entry->d_name;
    struct stat found;
    if (name == "." || name == ".." ||
        ::fstatat(::dirfd(listing.get()), name.c_str(), &found, AT_SYMLINK_NOFOLLOW) != 0)
      continue;
    const bool is_link = S_ISLNK(found.st_mode);
    if (is_link && (::fstatat(::dirfd(listing.get()), name.c_str(), &found, 0) != 0 || S_ISDIR(found.st_mode)))
      continue;
    try {
      entries.push_back({std::filesystem::path(name).string<ug_wchar>(), S_ISDIR(found.st_mode)});
    } catch (const std::filesystem::filesystem_error&) {
      // No part file has a name that is no text.
    }
  }
  std::ranges::sort(entries, {}, &folder_entry::name);
  return entries;
}

KELMUG_ERROR input_file::open(wide_view path) {
  close();
  const std::string name = system_path(path);
  // Opening a pipe would wait for somebody to write into it. Only a regular file can be busy: another program holds a
  // lease on it, and the system is already asking for it back.
  constexpr int flags = O_RDONLY | O_CLOEXEC | O_NOCTTY;
  int file = ::open(name.c_str(), flags | O_NONBLOCK);
  if (file < 0 && errno == EWOULDBLOCK) file = ::open(name.c_str(), flags);
  if (file < 0) {
    const bool missing = errno == ENOENT || errno == ENOTDIR || errno == ENAMETOOLONG;
    const bool in_use = errno == EBUSY || errno == ETXTBSY;  // on a network drive
    return missing ? KELMUG_FILE_NOT_FOUND : in_use ? KELMUG_FILE_IN_USE : KELMUG_PERMISSION_DENIED;
  }
  handle_ = file;
  struct stat found;
  if (::fstat(file, &found) != 0 || !S_ISREG(found.st_mode)) {
    close();
    return KELMUG_PERMISSION_DENIED;
  }
  size_ = static_cast<std::uint64_t>(found.st_size);
  return KELMUG_OK;
}

void input_file::close() noexcept {
  if (handle_ != closed) ::close(descriptor(handle_));
  handle_ = closed;
  size_ = 0;
}

file_identity input_file::identity() const {
  struct stat found;
  if (::fstat(descriptor(handle_), &found) != 0) return {};
  constexpr std::int64_t nanoseconds = 1'000'000'000;
  return {static_cast<std::uint64_t>(found.st_size), found.st_mtim.tv_sec * nanoseconds + found.st_mtim.tv_nsec,
          found.st_ino};
}

std::size_t input_file::read_at(std::uint64_t offset, void* to, std::size_t size) const {
  std::size_t done = 0;
  while (done < size) {
    const ssize_t count =
        ::pread(descriptor(handle_), static_cast<char*>(to) + done, size - done, static_cast<off_t>(offset + done));
    if (count < 0 && errno == EINTR) continue;
    if (count <= 0) break;
    done += static_cast<std::size_t>(count);
  }
  return done;
}

KELMUG_ERROR output_file::create(wide_view path) {
  finish(false);
  failed_ = false;
  // Only the folder is looked up without regard to case: a file of another name is not to be overwritten.
  const std::string name = system_path(path);
  const std::size_t name_at = name.rfind('/') + 1;
  path_ = path_on_disk(name.substr(0, name_at)) + name.substr(name_at);
  written_path_.clear();
  constexpr int flags = O_WRONLY | O_CLOEXEC | O_NOCTTY;
  struct stat before;
  const bool exists = status(path_, before);
  if (path_.empty() || (exists && ::access(path_.c_str(), W_OK) != 0)) return KELMUG_PERMISSION_DENIED;
  if (exists && !S_ISREG(before.st_mode)) {
    handle_ = ::open(path_.c_str(), flags);
    return handle_ == closed ? KELMUG_PERMISSION_DENIED : KELMUG_OK;
  }
  if (exists) path_ = std::filesystem::canonical(path_).string();  // a link stays one
  static std::atomic<unsigned> next_number = 0;
  do {
    written_path_ = path_.substr(0, path_.rfind('/') + 1) + ".export-" + std::to_string(::getpid()) + '-' +
                    std::to_string(next_number++);
    handle_ = ::open(written_path_.c_str(), flags | O_CREAT | O_EXCL, 0666);
  } while (handle_ == closed && errno == EEXIST);
  if (handle_ == closed) return KELMUG_PERMISSION_DENIED;
  if (exists) ::fchmod(descriptor(handle_), before.st_mode & 0777);
  return KELMUG_OK;
}

bool output_file::write(const void* bytes, std::size_t size) {
  const char* at = static_cast<const char*>(bytes);
  while (size > 0 && !failed_) {
    const ssize_t count = ::write(descriptor(handle_), at, size);
    if (count < 0 && errno == EINTR) continue;
    failed_ = count <= 0;
    if (failed_) break;
    at += count;
    size -= static_cast<std::size_t>(count);
  }
  return !failed_;
}

bool output_file::finish(bool keep) {
  if (handle_ == closed) return false;
  // Some file systems report a full disk only here.
  const bool complete = ::close(descriptor(std::exchange(handle_, closed))) == 0;
  if (written_path_.empty()) return keep && complete;
  if (keep && complete && ::rename(written_path_.c_str(), path_.c_str()) == 0) return true;
  ::unlink(written_path_.c_str());
  return false;
}

}  // namespace kelmug

#endif
