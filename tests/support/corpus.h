// Real part files, and what is known about them from elsewhere: tests/real_parts/README.md tells of both. Tests take all
// part files below the folders that the environment variable KELMUG_CORPUS names, separated by semicolons; without it,
// those that tests/real_parts/download has fetched.
#pragma once

#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace kelmug::test {

/// Why a test is skipped that needs files which aren't there. `check` counts them by these words.
inline constexpr std::string_view no_real_parts = "waits for real part files";

class corpus {
 public:
  static const corpus& get();

  /// The names of all files in alphabetical order: paths below their folder, with slashes. Some may be damaged.
  const std::vector<std::string>& files() const { return files_; }
  /// Those that facts are known of. An assembly needs all its parts for that.
  const std::vector<std::string>& known_files() const { return known_files_; }
  /// Whether a file of origins.tsv is there. An assembly that facts are known of needs all its parts for that, too.
  bool has(const std::string& file) const;
  /// Whether all files of origins.tsv are there, so that tests can say how much they must find in them.
  bool is_complete() const { return is_complete_; }
  const std::filesystem::path& path_of(std::string_view file) const;

  /// The values of a fact in no special order. None means that nothing is known, not that there is nothing.
  const std::vector<std::string>& facts(std::string_view file, std::string_view key) const;
  /// All facts of a file by their keys.
  const std::map<std::string, std::vector<std::string>, std::less<>>& facts(std::string_view file) const;
  /// A fact that has one value; empty when it isn't known.
  const std::string& fact(std::string_view file, std::string_view key) const;

 private:
  corpus();
  void find_files();
  void read_facts();
  void read_origins();

  std::map<std::string, std::filesystem::path, std::less<>> paths_;
  std::vector<std::string> files_, known_files_;
  std::set<std::string> of_origins_;  // those that origins.tsv names
  std::set<std::string> incomplete_;  // folders that lack a file which facts are known of
  std::map<std::string, std::map<std::string, std::vector<std::string>, std::less<>>, std::less<>> facts_;
  bool is_complete_ = false;
};

/// Whether an answer is what a fact says. Numbers may differ in their last digits, and a text may stand in the fact as
/// its hash.
bool agrees(std::string_view answer, std::string_view fact);

}  // namespace kelmug::test
