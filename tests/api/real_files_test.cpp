// Real part files against facts that were decoded from them elsewhere.
#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <string>
#include <vector>

#include "api/answers.h"
#include "support/corpus.h"
#include "support/sha256.h"

namespace kelmug::test {
namespace {

std::string utc(std::int64_t seconds) {
  const std::chrono::sys_seconds time{std::chrono::seconds(seconds)};
  const std::chrono::sys_days midnight = floor<std::chrono::days>(time);
  const std::chrono::year_month_day day(midnight);
  const std::chrono::hh_mm_ss clock(time - midnight);
  const auto number = [](auto duration) { return static_cast<int>(duration.count()); };
  char text[80];
  std::snprintf(text, sizeof(text), "%04d-%02u-%02u %02d:%02d:%02d", int{day.year()}, unsigned{day.month()},
                unsigned{day.day()}, number(clock.hours()), number(clock.minutes()), number(clock.seconds()));
  return text;
}

std::string sha256_of(const std::string& text) {
  return sha256({reinterpret_cast<const std::uint8_t*>(text.data()), text.size()});
}

std::vector<std::string> sorted(std::vector<std::string> values) {
  std::ranges::sort(values);
  return values;
}

TEST(inspector, agrees_with_what_is_known_of_real_files) {
  const corpus& real = corpus::get();
  if (real.files().empty()) GTEST_SKIP() << "no real part files: set KELMUG_CORPUS to a folder that has some";
  for (const std::string& file : real.files()) {
    SCOPED_TRACE(file);
    const answers found(real.path_of(file));
    EXPECT_EQ(found.validity, KELMUG_OK);
    EXPECT_EQ(std::to_string(found.version.value - 20), real.fact(file, "file.version_code"));
    EXPECT_EQ(found.is_assembly.value ? "1" : "0", real.fact(file, "file.assembly"));

    EXPECT_EQ(found.children.status, KELMUG_OK);
    EXPECT_EQ(std::to_string(found.children.value.size()), real.fact(file, "file.child_count"));
    std::vector<std::string> names, hashes;
    for (const std::string& child : found.children.value) {
      names.push_back(child.substr(child.find_last_of("/\\") + 1));
      hashes.push_back(sha256_of(child));
    }
    EXPECT_EQ(sorted(names), sorted(real.facts(file, "file.child_names")));
    EXPECT_EQ(sorted(hashes), sorted(real.facts(file, "file.child_names_sha256")));

    EXPECT_EQ(found.reference_sets.status, KELMUG_OK);
    EXPECT_EQ(sorted(found.reference_sets.value), sorted(real.facts(file, "file.reference_sets")));
    EXPECT_EQ(utc(found.saved.value), real.fact(file, "file.last_save_utc"));

    EXPECT_EQ(found.preview.status, found.preview.value.empty() ? KELMUG_PREVIEW_NOT_FOUND : KELMUG_OK);
    EXPECT_EQ(std::to_string(found.preview.value.size()), real.fact(file, "file.preview_size"));
    if (!found.preview.value.empty()) EXPECT_EQ(sha256(found.preview.value), real.fact(file, "file.preview_sha256"));
  }
}

}  // namespace
}  // namespace kelmug::test
