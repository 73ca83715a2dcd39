#include "support/real_parts.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <utility>

namespace kelmug::test {
namespace {

constexpr std::string_view separators = " ,";

/// Takes the next word off a line.
std::string next_word(std::string_view& line) {
  const std::size_t begin = std::min(line.find_first_not_of(separators), line.size());
  const std::size_t end = std::min(line.find_first_of(separators, begin), line.size());
  const std::string word(line.substr(begin, end - begin));
  line.remove_prefix(end);
  return word;
}

bool same_word(const std::string& a, const std::string& b) {
  if (a == b) return true;
  char *end_a = nullptr, *end_b = nullptr;
  const double x = std::strtod(a.c_str(), &end_a);
  const double y = std::strtod(b.c_str(), &end_b);
  const bool are_numbers = !a.empty() && !b.empty() && *end_a == 0 && *end_b == 0;
  return are_numbers && std::abs(x - y) <= 1e-6 * std::max(1.0, std::abs(x));
}

bool same_fact(std::string_view a, std::string_view b) {
  while (!a.empty() || !b.empty()) {
    if (!same_word(next_word(a), next_word(b))) return false;
  }
  return true;
}

/// How many facts of a kind were found wrong. One mistake can show in every file, and three lines tell it as well.
std::map<std::string, int> failures;
constexpr int most_told = 3;

/// Names and numbers stand in the middle of keys, as in "feature.12.name".
std::string kind_of(std::string_view key) {
  const std::size_t first = key.find('.'), last = key.rfind('.');
  return std::string(key.substr(0, first)) + (first == key.npos ? "" : std::string(key.substr(last)));
}

void tell_failure(const std::string& file, std::string_view key, const std::string& what) {
  const bool is_told = ++failures[kind_of(key)] <= most_told || !testing::Test::HasFailure();
  if (is_told) ADD_FAILURE() << file << " " << key << ": " << what;
}

}  // namespace

real_part::real_part(std::string file) : opened_part(corpus::get().path_of(file)), file_(std::move(file)) {}

void real_part::expect(std::string_view key, const std::string& answer) {
  const std::string& known = corpus::get().fact(file_, key);
  if (known.empty()) return;
  ++compared_;
  if (!same_fact(answer, known)) tell_failure(file_, key, answer + ", known is " + known);
}

void real_part::expect_all(std::string_view key, const std::vector<std::string>& answers) {
  constexpr std::size_t most_lines = 40;  // many facts are cut there
  compare(key, answers, corpus::get().facts(file_, key).size() == most_lines);
}

void real_part::expect_among(std::string_view key, const std::vector<std::string>& answers) {
  compare(key, answers, true);
}

void real_part::compare(std::string_view key, const std::vector<std::string>& answers, bool leaves_some_out) {
  std::vector<std::string> known = corpus::get().facts(file_, key);
  if (known.empty()) return;
  ++compared_;
  for (const std::string& answer : answers) {
    const auto found = std::ranges::find_if(known, [&](const std::string& fact) { return same_fact(answer, fact); });
    if (found != known.end()) {
      known.erase(found);
    } else if (!leaves_some_out) {
      tell_failure(file_, key, "not known is " + answer);
    }
  }
  for (const std::string& missing : known) tell_failure(file_, key, "missing is " + missing);
}

void compare_real_parts(const std::function<void(real_part&)>& check) {
  const std::vector<std::string>& files = corpus::get().files();
  if (files.empty()) GTEST_SKIP() << "no real part files: set KELMUG_CORPUS to a folder that has some";
  int compared = 0;
  failures.clear();
  for (const std::string& file : files) {
    real_part part(file);
    ASSERT_TRUE(part) << file;
    check(part);
    compared += part.compared();
  }
  EXPECT_GT(compared, 0);
  for (const auto& [kind, count] : failures) std::printf("%s: %d facts differ\n", kind.c_str(), count);
  std::printf("real part files read: %d\n", static_cast<int>(files.size()));
}

std::string fact_text(double number) {
  char text[40];
  std::snprintf(text, sizeof(text), "%.17g", number);
  return text;
}

std::string fact_text(const double* numbers, int count) {
  std::string text;
  for (int i = 0; i < count; ++i) text += (i > 0 ? ", " : "") + fact_text(numbers[i]);
  return text;
}

}  // namespace kelmug::test
