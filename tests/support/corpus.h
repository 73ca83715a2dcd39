// Real part files, and what is known about them from elsewhere. They lie beside a checkout, or in the folder that the
// environment variable KELMUG_CORPUS names; tests skip what needs them when there are none.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace kelmug::test {

class corpus {
 public:
  static const corpus& get();

  const std::filesystem::path& folder() const { return folder_; }
  /// Paths below the folder, with slashes, in alphabetical order. Empty when there is no corpus.
  const std::vector<std::string>& files() const { return files_; }
  std::filesystem::path path_of(std::string_view file) const;

  /// The values of a fact in no special order. None means that nothing is known, not that there is nothing.
  const std::vector<std::string>& facts(std::string_view file, std::string_view key) const;
  /// All facts of a file by their keys.
  const std::map<std::string, std::vector<std::string>, std::less<>>& facts(std::string_view file) const;
  /// A fact that has one value; empty when it isn't known.
  const std::string& fact(std::string_view file, std::string_view key) const;

 private:
  corpus();

  std::filesystem::path folder_;
  std::vector<std::string> files_;
  std::map<std::string, std::map<std::string, std::vector<std::string>, std::less<>>, std::less<>> facts_;
};

}  // namespace kelmug::test
