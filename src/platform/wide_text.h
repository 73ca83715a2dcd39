// UTF-16 texts as the host interface has them.
#pragma once

#include <kelmug/types.h>

#include <map>
#include <string>
#include <string_view>

namespace kelmug {

using wide_string = std::basic_string<ug_wchar>;
using wide_view = std::basic_string_view<ug_wchar>;

/// The parts of a path, whatever system wrote it. A folder has its separator at the end.
wide_view file_name(wide_view path);
wide_view folder_of(wide_view path);
constexpr ug_wchar separators[] = {'\\', '/', 0};

/// The small letter of a Latin, Greek or Cyrillic capital; any other character as it is. Names in folders and compound
/// files are compared by it, whatever the language that the system is set to.
char16_t small_letter(char16_t character);

/// Names and paths that differ only in the case of their letters mean one file.
struct name_order {
  bool operator()(const wide_string& a, const wide_string& b) const;
};
using paths_by_name = std::map<wide_string, wide_string, name_order>;

}  // namespace kelmug
