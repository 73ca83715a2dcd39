/*
 * Implements the file functions and classes on the Win32 calls. Each path passes through
 * system_path before the system sees it. An input_file holds one handle from open to close, and
 * read_at gives its offset with each call, so readers share no file position. An output_file is
 * created under a temporary name in the target's folder, filled by write and renamed by finish; a
 * device is written directly. The order is create, write, commit.
 */
#if defined(_WIN32)

#define NOMINMAX
#define WIN32_LEAN_AND_MEAN
#include <windows.h>

#include <algorithm>
#include <atomic>

#include "platform/file.h"

namespace kelmug {
namespace {

// read_at and write cut longer transfers into parts of this size, so the cast to DWORD loses
// nothing: 2.5 GiB takes three rounds.
constexpr std::size_t largest_transfer = std::size_t{1} << 30;  // the system counts in 32 bits

/// The full path, with the prefix that lifts the limit of 260 characters; empty when no file can have such a name.
std::wstring system_path(wide_view path) {
  const std::wstring given(path);
  if (given.find(L'\0') != given.npos) return {};
  // Without a buffer the call gives the length with the final null; the second call gives it
  // without, so the resize drops the null. If the call fails, both give 0 and the path ends up
  // empty.
  std::wstring full(::GetFullPathNameW(given.c_str(), 0, nullptr, nullptr), L'\0');
  full.resize(::GetFullPathNameW(given.c_str(), static_cast<DWORD>(full.size()), full.data(), nullptr));
  const auto begins = [&](std::wstring_view text) { return full.compare(0, text.size(), text) == 0; };
  if (full.empty() || begins(L"\\\\?\\") || begins(L"\\\\.\\")) return full;
  // A share \\server\data becomes \\?\UNC\server\data, as substr(1) keeps one of its two leading
  // backslashes; C:\a becomes \\?\C:\a.
  return begins(L"\\\\") ? L"\\\\?\\UNC" + full.substr(1) : L"\\\\?\\" + full;
}

HANDLE system_handle(std::intptr_t handle) { return reinterpret_cast<HANDLE>(handle); }

// Reads the thread's last error, which a later system call can replace. The default also covers
// folders: CreateFileW denies access to them unless it is asked for backup semantics.
KELMUG_ERROR open_error() {
  switch (::GetLastError()) {
    case ERROR_FILE_NOT_FOUND:
    case ERROR_PATH_NOT_FOUND:
    case ERROR_INVALID_NAME:
    case ERROR_BAD_PATHNAME:
    case ERROR_FILENAME_EXCED_RANGE:
    case ERROR_BAD_NETPATH:
    case ERROR_BAD_NET_NAME: return KELMUG_FILE_NOT_FOUND;
    case ERROR_SHARING_VIOLATION:
    case ERROR_LOCK_VIOLATION: return KELMUG_FILE_IN_USE;
    default: return KELMUG_PERMISSION_DENIED;
  }
}

}  // namespace

// Lookups ignore case here by default, so no folder has to be listed and the path comes back as it
// was given.
wide_string path_finder::find(wide_view path) { return path_exists(path) ? wide_string(path) : wide_string(); }

bool path_exists(wide_view path) { return ::GetFileAttributesW(system_path(path).c_str()) != INVALID_FILE_ATTRIBUTES; }

bool folder_exists(wide_view path) {
  const DWORD attributes = ::GetFileAttributesW(system_path(path).c_str());
  return attributes != INVALID_FILE_ATTRIBUTES && (attributes & FILE_ATTRIBUTE_DIRECTORY) != 0;
}

std::vector<folder_entry> list_folder(wide_view path) {
  std::vector<folder_entry> entries;
  std::wstring pattern = system_path(path);
  if (pattern.empty()) return entries;
  pattern += pattern.ends_with(L'\\') ? L"*" : L"\\*";
  WIN32_FIND_DATAW found;
  const HANDLE listing = ::FindFirstFileW(pattern.c_str(), &found);
  for (bool more = listing != INVALID_HANDLE_VALUE; more; more = ::FindNextFileW(listing, &found)) {
    const std::wstring_view name = found.cFileName;
    const bool is_folder = (found.dwFileAttributes & FILE_ATTRIBUTE_DIRECTORY) != 0;
    const bool is_link = (found.dwFileAttributes & FILE_ATTRIBUTE_REPARSE_POINT) != 0;
    if (name != L"." && name != L".." && !(is_folder && is_link)) entries.push_back({wide_string(name), is_folder});
  }
  if (listing != INVALID_HANDLE_VALUE) ::FindClose(listing);
  // The system lists names in an order that depends on the file system.
  std::ranges::sort(entries, {}, &folder_entry::name);
  return entries;
}

KELMUG_ERROR input_file::open(wide_view path) {
  close();
  // Without all three sharing flags the open would fail while another program is writing the file,
  // and later writers would be shut out.
  const HANDLE file =
      ::CreateFileW(system_path(path).c_str(), GENERIC_READ, FILE_SHARE_READ | FILE_SHARE_WRITE | FILE_SHARE_DELETE,
                    nullptr, OPEN_EXISTING, FILE_ATTRIBUTE_NORMAL, nullptr);
  if (file == INVALID_HANDLE_VALUE) return open_error();
  // Stored before the checks, so that close() can release the handle when one of them fails.
  handle_ = reinterpret_cast<std::intptr_t>(file);
  LARGE_INTEGER size;
  if (::GetFileType(file) != FILE_TYPE_DISK || !::GetFileSizeEx(file, &size)) {
    close();
    return KELMUG_PERMISSION_DENIED;
  }
  size_ = static_cast<std::uint64_t>(size.QuadPart);
  return KELMUG_OK;
}

void input_file::close() noexcept {
  if (handle_ != closed) ::CloseHandle(system_handle(handle_));
  handle_ = closed;
  size_ = 0;
}

file_identity input_file::identity() const {
  BY_HANDLE_FILE_INFORMATION found;
  if (!::GetFileInformationByHandle(system_handle(handle_), &found)) return {};
  // The numbers come in 32-bit halves; high 1 and low 5 give 4294967301. The high half is widened
  // first, or the shift would exceed its width.
  const auto joined = [](DWORD high, DWORD low) { return std::uint64_t{high} << 32 | low; };
  return {joined(found.nFileSizeHigh, found.nFileSizeLow),
          static_cast<std::int64_t>(joined(found.ftLastWriteTime.dwHighDateTime, found.ftLastWriteTime.dwLowDateTime)),
          joined(found.nFileIndexHigh, found.nFileIndexLow)};
}

std::size_t input_file::read_at(std::uint64_t offset, void* to, std::size_t size) const {
  std::size_t done = 0;
  while (done < size) {
    // The offset travels in two halves: 5 GiB is OffsetHigh 1 and Offset 0x40000000. At the end of
    // the file ReadFile fails or gives 0 bytes, and either ends the loop.
    OVERLAPPED place = {};
    place.Offset = static_cast<DWORD>(offset + done);
    place.OffsetHigh = static_cast<DWORD>((offset + done) >> 32);
    const auto part = static_cast<DWORD>(std::min(size - done, largest_transfer));
    DWORD count = 0;
    if (!::ReadFile(system_handle(handle_), static_cast<char*>(to) + done, part, &count, &place) || count == 0) break;
    done += count;
  }
  return done;
}

KELMUG_ERROR output_file::create(wide_view path) {
  // Drops a file still open from an earlier create. This comes before the paths change, since
  // finish needs the old ones to delete it.
  finish(false);
  failed_ = false;
  path_ = system_path(path);
  written_path_.clear();
  const auto open = [](const std::wstring& name, DWORD how) {
    const HANDLE file =
        ::CreateFileW(name.c_str(), GENERIC_WRITE, FILE_SHARE_READ, nullptr, how, FILE_ATTRIBUTE_NORMAL, nullptr);
    return file == INVALID_HANDLE_VALUE ? closed : reinterpret_cast<std::intptr_t>(file);
  };
  if (path_.starts_with(L"\\\\.\\")) {
    // written_path_ stays empty here, which tells finish that there is nothing to rename or
    // delete.
    handle_ = open(path_, OPEN_EXISTING);
    return handle_ == closed ? KELMUG_PERMISSION_DENIED : KELMUG_OK;
  }
  const DWORD before = ::GetFileAttributesW(path_.c_str());
  // The rename in finish can't replace a folder or a read-only file. Checking now reports that
  // before anything is written.
  constexpr DWORD protects = FILE_ATTRIBUTE_DIRECTORY | FILE_ATTRIBUTE_READONLY;
  if (path_.empty() || (before != INVALID_FILE_ATTRIBUTES && (before & protects) != 0)) return KELMUG_PERMISSION_DENIED;
  static std::atomic<unsigned> next_number = 0;
  // CREATE_NEW fails on a name that is taken, so a leftover file is passed over and the next
  // number tried. The temporary file shares the target's folder because MoveFileExW, with the
  // flags used in finish, doesn't move between volumes.
  do {
    written_path_ = path_.substr(0, path_.rfind(L'\\') + 1) + L".export-" + std::to_wstring(::GetCurrentProcessId()) +
                    L'-' + std::to_wstring(next_number++);
    handle_ = open(written_path_, CREATE_NEW);
  } while (handle_ == closed && ::GetLastError() == ERROR_FILE_EXISTS);
  return handle_ == closed ? KELMUG_PERMISSION_DENIED : KELMUG_OK;
}

bool output_file::write(const void* bytes, std::size_t size) {
  const char* at = static_cast<const char*>(bytes);
  while (size > 0 && !failed_) {
    const auto part = static_cast<DWORD>(std::min(size, largest_transfer));
    DWORD count = 0;
    // Success with 0 bytes counts as a failure, or the loop would not end. failed_ stays set until
    // the next create, so a later commit discards the file.
    failed_ = !::WriteFile(system_handle(handle_), at, part, &count, nullptr) || count == 0;
    at += count;
    size -= count;
  }
  return !failed_;
}

bool output_file::finish(bool keep) {
  if (handle_ == closed) return false;
  // The handle is marked closed at once, so the destructor's call after a commit returns early and
  // leaves the finished file alone.
  const bool complete = ::CloseHandle(system_handle(std::exchange(handle_, closed))) != 0;
  if (written_path_.empty()) return keep && complete;
  if (keep && complete && ::MoveFileExW(written_path_.c_str(), path_.c_str(), MOVEFILE_REPLACE_EXISTING)) return true;
  ::DeleteFileW(written_path_.c_str());
  return false;
}

}  // namespace kelmug

#endif
