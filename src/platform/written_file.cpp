/*
 * Tests whether output paths have a folder to go to, and writes whole files.
 */
#include "platform/written_file.h"

#include "platform/file.h"

namespace kelmug {

bool has_folder(wide_view path) {
  const wide_view folder = folder_of(path);
  return folder.empty() || folder_exists(folder);
}

bool is_in_folder(const ug_wchar* path) { return path && !folder_of(path).empty() && has_folder(path); }

KELMUG_ERROR write_file(wide_view path, std::span<const std::uint8_t> bytes) {
  output_file file;
  // `&&` stops at the first failure, so `commit` is reached only after all bytes were accepted.
  const bool written = file.create(path) == KELMUG_OK && file.write(bytes.data(), bytes.size()) && file.commit();
  return written ? KELMUG_OK : KELMUG_INVALID_OUTPUT_PATH;
}

}  // namespace kelmug
