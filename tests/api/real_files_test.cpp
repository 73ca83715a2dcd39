// Real part files against facts that were decoded from them elsewhere.
#include <gtest/gtest.h>

#include <chrono>
#include <cstdio>
#include <string>
#include <vector>

#include "api/answers.h"
#include "support/real_parts.h"
#include "support/sha256.h"

namespace kelmug::test {
namespace {

// Splits the seconds since 1970 into a day and the time within it: 86461 is one day and 61
// seconds, so "1970-01-02 00:01:01".
std::string utc(std::int64_t seconds) {
  const std::chrono::sys_seconds time{std::chrono::seconds(seconds)};
  // floor goes to the earlier midnight for negative times as well: -1 gives 1969-12-31 23:59:59.
  const std::chrono::sys_days midnight = floor<std::chrono::days>(time);
  const std::chrono::year_month_day day(midnight);
  const std::chrono::hh_mm_ss clock(time - midnight);
  // snprintf can't convert its arguments, so each count must be an int to match %d.
  const auto number = [](auto duration) { return static_cast<int>(duration.count()); };
  char text[80];
  std::snprintf(text, sizeof(text), "%04d-%02u-%02u %02d:%02d:%02d", int{day.year()}, unsigned{day.month()},
                unsigned{day.day()}, number(clock.hours()), number(clock.minutes()), number(clock.seconds()));
  return text;
}

TEST(inspector, agrees_with_what_is_known_of_real_files) {
  const corpus& real = corpus::get();
  if (real.known_files().empty()) GTEST_SKIP() << no_real_parts;
  for (const std::string& file : real.known_files()) {
    known_file known(file);
    // Asks everything about the file once; the checks below only read what was kept.
    const answers found(real.path_of(file));
    EXPECT_EQ(found.validity, KELMUG_OK) << file;
    // The known code is 20 lower than the library's number: 47 is compared as "27".
    known.expect("file.version_code", std::to_string(found.version.value - 20));
    known.expect("file.assembly", found.is_assembly.value ? "1" : "0");

    EXPECT_EQ(found.children.status, KELMUG_OK) << file;
    known.expect("file.child_count", std::to_string(found.children.value.size()));
    std::vector<std::string> names, hashes;
    for (const std::string& child : found.children.value) {
      // Cuts off the folder, whichever slash was stored. Without a slash find_last_of gives npos,
      // and npos + 1 is 0, so the whole name stays.
      names.push_back(child.substr(child.find_last_of("/\\") + 1));
      // The hash is of the whole stored text, so a wrong folder shows here though the short name
      // agrees.
      hashes.push_back(sha256(child));
    }
    known.expect_all("file.child_names", names);
    known.expect_all("file.child_names_sha256", hashes);

    EXPECT_EQ(found.reference_sets.status, KELMUG_OK) << file;
    known.expect("file.reference_set_count", std::to_string(found.reference_sets.value.size()));
    known.expect_all("file.reference_sets", found.reference_sets.value);
    known.expect("file.last_save_utc", utc(found.saved.value));

    // Status and content must agree: an empty preview has to come with KELMUG_PREVIEW_NOT_FOUND.
    // Its size is still compared, as "0", but no hash.
    const bool has_preview = !found.preview.value.empty();
    EXPECT_EQ(found.preview.status, has_preview ? KELMUG_OK : KELMUG_PREVIEW_NOT_FOUND) << file;
    known.expect("file.preview_size", std::to_string(found.preview.value.size()));
    if (has_preview) known.expect("file.preview_sha256", sha256(found.preview.value));
  }
}

}  // namespace
}  // namespace kelmug::test
