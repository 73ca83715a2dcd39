/*
 * Runs checks over part files and compares the answers with facts recorded in the corpus.
 * `compare_real_parts` opens each file as a `real_part` and hands it to the check, whose `expect`
 * calls end in `tell_failure`. Wrong facts are tallied per kind in `failures`, which all files of
 * a run share, so repeated mistakes shorten the log but still show in the totals printed at the
 * end.
 */
#include "support/real_parts.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdio>
#include <map>

namespace kelmug::test {
namespace {

/// How many facts of a kind were found wrong. One mistake can show in every file, and three lines tell it as well.
std::map<std::string, int> failures;
constexpr int most_told = 3;

/// Names and numbers stand in the middle of keys, as in "feature.12.name".
std::string kind_of(std::string_view key) {
  // "feature.12.name" gives "feature.name", and "a.b" stays as it is. A key without a dot is
  // returned whole.
  const std::size_t first = key.find('.'), last = key.rfind('.');
  return std::string(key.substr(0, first)) + (first == key.npos ? "" : std::string(key.substr(last)));
}

void tell_failure(const std::string& file, std::string_view key, const std::string& what) {
  // The count outlives a test, so a kind may already be past its limit when another test starts.
  // `HasFailure` makes sure that such a test still fails.
  const bool is_told = ++failures[kind_of(key)] <= most_told || !testing::Test::HasFailure();
  if (is_told) ADD_FAILURE() << file << " " << key << ": " << what;
}

}  // namespace

void known_file::expect(std::string_view key, const std::string& answer) {
  const std::string& known = corpus::get().fact(file_, key);
  if (known.empty()) return;
  ++compared_;
  if (!agrees(answer, known)) tell_failure(file_, key, answer + ", known is " + known);
}

void known_file::expect_all(std::string_view key, const std::vector<std::string>& answers) {
  // With exactly 40 known lines, surplus answers are accepted, but each known line must still be
  // found.
  constexpr std::size_t most_lines = 40;  // many facts are cut there
  compare(key, answers, corpus::get().facts(file_, key).size() == most_lines);
}

void known_file::expect_among(std::string_view key, const std::vector<std::string>& answers) {
  compare(key, answers, true);
}

void known_file::compare(std::string_view key, const std::vector<std::string>& answers, bool leaves_some_out) {
  std::vector<std::string> known = corpus::get().facts(file_, key);
  if (known.empty()) return;
  ++compared_;
  for (const std::string& answer : answers) {
    const auto found = std::ranges::find_if(known, [&](const std::string& fact) { return agrees(answer, fact); });
    if (found != known.end()) {
      // A known line answers for one match, so duplicates must occur equally often.
      known.erase(found);
    } else if (!leaves_some_out) {
      tell_failure(file_, key, "not known is " + answer);
    }
  }
  for (const std::string& missing : known) tell_failure(file_, key, "missing is " + missing);
}

void compare_real_parts(const std::function<void(real_part&)>& check) {
  const std::vector<std::string>& files = corpus::get().known_files();
  if (files.empty()) GTEST_SKIP() << no_real_parts;
  int compared = 0;
  failures.clear();
  for (const std::string& file : files) {
    real_part part(file);
    ASSERT_TRUE(part) << file;
    check(part);
    compared += part.compared();
  }
  // Without this, a check whose keys match no facts would pass.
  EXPECT_GT(compared, 0);
  for (const auto& [kind, count] : failures) std::printf("%s: %d facts differ\n", kind.c_str(), count);
  std::printf("real part files read: %d\n", static_cast<int>(files.size()));
}

std::string fact_text(double number) {
  char text[40];
  // 17 significant digits bring back the same double: 0.1 is written as 0.10000000000000001.
  std::snprintf(text, sizeof(text), "%.17g", number);
  return text;
}

std::string fact_text(const double* numbers, int count) {
  std::string text;
  for (int i = 0; i < count; ++i) text += (i > 0 ? ", " : "") + fact_text(numbers[i]);
  return text;
}

}  // namespace kelmug::test
