// Every include in `src` runs down this list, so that anyone can say what a change may touch.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <string>
#include <string_view>

namespace {

// A folder may include from itself and from those before it, never from those behind: format may
// use platform, but not layouts.
constexpr std::string_view folders[] = {"platform", "format",   "layouts",     "objects",    "part",     "expressions",
                                        "geometry", "assembly", "materials",   "attributes", "features", "annotations",
                                        "gdt",      "drafting", "occurrences", "api"};

// A folder that isn't listed gets 16, one past the last, which is larger than all real places.
auto place_of(const std::string& folder) { return std::ranges::find(folders, folder) - std::begin(folders); }

TEST(folders, include_only_what_stands_above_them) {
  const std::filesystem::path source = std::filesystem::path(KELMUG_SOURCE_DIR) / "src";
  int files = 0;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(source)) {
    if (!entry.is_regular_file()) continue;
    const std::filesystem::path file = std::filesystem::relative(entry.path(), source);
    const auto own = place_of(file.begin()->string());
    ASSERT_LT(own, std::ssize(folders)) << file << ": a new folder needs its place in the list";
    std::ifstream lines(entry.path());
    for (std::string line; std::getline(lines, line);) {
      constexpr std::string_view start = "#include \"";
      if (!line.starts_with(start)) continue;
      // An include without a slash takes the rest of the line as its folder, which isn't in the
      // list, and so fails too.
      const std::string folder = line.substr(start.size(), line.find('/') - start.size());
      EXPECT_LE(place_of(folder), own) << file << ": " << line;
    }
    ++files;
  }
  // Without this an empty src would pass.
  EXPECT_GT(files, 0);
}

}  // namespace
