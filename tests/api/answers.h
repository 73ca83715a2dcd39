// All that can be asked of a part file without opening it: each answer with its status.
#pragma once

#include <kelmug/kelmug.h>

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace kelmug::test {

/// The names that a question handed out, which are released here.
inline std::vector<std::string> take_names(int count, char** names) {
  // Each name is copied before its memory is released, and the array goes last because it holds
  // the pointers to them.
  std::vector<std::string> taken;
  for (int i = 0; i < count; ++i) {
    taken.emplace_back(names[i]);
    KELMUG::DeleteMemory(names[i]);
  }
  KELMUG::DeleteMemory(names);
  return taken;
}

template <class Value>
struct answer {
  // Takes part in the comparison: equal values with different statuses are different answers.
  KELMUG_ERROR status = KELMUG_OK;
  Value value = {};
  bool operator==(const answer&) const = default;
};

struct answers {
  explicit answers(const std::filesystem::path& file) {
    // Has to stay alive through the constructor, since `path` points into it.
    const std::basic_string<ug_wchar> name = file.string<ug_wchar>();
    const ug_wchar* path = name.c_str();
    validity = KELMUG::ValidateUgFile(path);
    version.status = KELMUG::GetFileVersion(path, version.value);
    is_assembly.status = KELMUG::IsAssemblyFile(path, is_assembly.value);

    int count = 0;
    char** names = nullptr;
    children.status = KELMUG::GetChildDocuments(path, count, names);
    children.value = take_names(count, names);
    // `count` and `names` can be used again, because take_names has already copied and released
    // the first list.
    reference_sets.status = KELMUG::GetRefSetNames(path, count, names);
    reference_sets.value = take_names(count, names);

    unsigned low = 0, high = 0;
    saved.status = KELMUG::GetLastModifiedTime(path, low, high);
    // Joins the halves of a count of 100-nanosecond ticks since 1601, makes seconds of it and
    // moves the start to 1970: 116444736000000000 ticks give 0. `high` is widened first, as a
    // 32-bit value can't be shifted by 32.
    saved.value = static_cast<std::int64_t>((std::uint64_t{high} << 32 | low) / 10'000'000) - 11'644'473'600;

    unsigned size = 0;
    char* bytes = nullptr;
    preview.status = KELMUG::GetPreviewBuffer(path, size, bytes);
    preview.value.assign(bytes, bytes + size);
    KELMUG::DeleteMemory(bytes);
  }
  bool operator==(const answers&) const = default;

  KELMUG_ERROR validity;
  answer<int> version;
  answer<bool> is_assembly;
  answer<std::vector<std::string>> children;
  answer<std::vector<std::string>> reference_sets;
  answer<std::int64_t> saved;  // seconds since 1970
  answer<std::vector<std::uint8_t>> preview;
};

}  // namespace kelmug::test
