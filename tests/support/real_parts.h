// Compares what hosts get of real part files with what is known of them from elsewhere.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "support/corpus.h"
#include "support/opened_part.h"

namespace kelmug::test {

/// Compares answers with what is known of a file. Each comparison is passed over when nothing is known under its key.
class known_file {
 public:
  explicit known_file(std::string file) : file_(std::move(file)) {}

  const std::string& file() const { return file_; }
  int compared() const { return compared_; }

  void expect(std::string_view key, const std::string& answer);
  /// The same for facts that have several lines, in any order.
  void expect_all(std::string_view key, const std::vector<std::string>& answers);
  /// The same for facts that leave some answers out.
  void expect_among(std::string_view key, const std::vector<std::string>& answers);

 private:
  void compare(std::string_view key, const std::vector<std::string>& answers, bool leaves_some_out);

  std::string file_;
  int compared_ = 0;
};

/// The same file, opened.
class real_part : public opened_part, public known_file {
 public:
  explicit real_part(const std::string& file) : opened_part(corpus::get().path_of(file)), known_file(file) {}
};

/// Calls `check` for every part file that facts are known of; a test of its own. Skips the test when there are none.
void compare_real_parts(const std::function<void(real_part&)>& check);

/// Parts of a fact, joined as facts are: "a | b | c". Numbers get all their digits.
std::string fact_text(double number);
std::string fact_text(const double* numbers, int count);  // "1, 2, 3"
template <class... Parts>
std::string fact_line(const std::string& first, const Parts&... others) {
  return (first + ... + (" | " + others));
}

}  // namespace kelmug::test
