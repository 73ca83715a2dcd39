#include "platform/written_file.h"

#include "platform/file.h"

namespace kelmug {

bool has_folder(wide_view path) {
  constexpr ug_wchar separators[] = {'\\', '/', 0};
  const std::size_t separator = path.find_last_of(separators);
  return separator == path.npos || folder_exists(path.substr(0, separator + 1));
}

KELMUG_ERROR write_file(wide_view path, std::span<const std::uint8_t> bytes) {
  output_file file;
  const bool written = file.create(path) == KELMUG_OK && file.write(bytes.data(), bytes.size()) && file.commit();
  return written ? KELMUG_OK : KELMUG_INVALID_OUTPUT_PATH;
}

}  // namespace kelmug
