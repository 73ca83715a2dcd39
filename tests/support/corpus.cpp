#include "support/corpus.h"

#include <algorithm>
#include <cstdlib>
#include <fstream>

// The build names the source folder; beside a checkout lies the corpus.
#if !defined(KELMUG_SOURCE_DIR)
#define KELMUG_SOURCE_DIR "."
#endif

namespace kelmug::test {
namespace {

namespace fs = std::filesystem;

fs::path corpus_folder() {
  if (const char* named = std::getenv("KELMUG_CORPUS")) return named;
  return fs::path(KELMUG_SOURCE_DIR) / ".." / "shared" / "corpus";
}

bool is_part(const fs::path& path) {
  const std::string extension = path.extension().string();
  return extension == ".prt" || extension == ".PRT";
}

std::string utf8(const fs::path& path) {
  const std::u8string text = path.generic_u8string();
  return {text.begin(), text.end()};
}

}  // namespace

const corpus& corpus::get() {
  static const corpus only;
  return only;
}

corpus::corpus() : folder_(corpus_folder()) {
  if (!fs::is_directory(folder_)) return;
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder_)) {
    if (entry.is_regular_file() && is_part(entry.path())) files_.push_back(utf8(fs::relative(entry.path(), folder_)));
  }
  std::sort(files_.begin(), files_.end());

  std::ifstream lines(folder_ / "facts.tsv", std::ios::binary);
  for (std::string line; std::getline(lines, line);) {
    const std::size_t key = line.find('\t');
    const std::size_t value = line.find('\t', key + 1);
    if (value == std::string::npos) continue;
    facts_[line.substr(0, key)][line.substr(key + 1, value - key - 1)].push_back(line.substr(value + 1));
  }
}

fs::path corpus::path_of(std::string_view file) const {
  return folder_ / fs::path(std::u8string(file.begin(), file.end()));
}

const std::map<std::string, std::vector<std::string>, std::less<>>& corpus::facts(std::string_view file) const {
  static const std::map<std::string, std::vector<std::string>, std::less<>> none;
  const auto known = facts_.find(file);
  return known != facts_.end() ? known->second : none;
}

const std::vector<std::string>& corpus::facts(std::string_view file, std::string_view key) const {
  static const std::vector<std::string> none;
  const auto& known = facts(file);
  const auto values = known.find(key);
  return values != known.end() ? values->second : none;
}

const std::string& corpus::fact(std::string_view file, std::string_view key) const {
  static const std::string none;
  const std::vector<std::string>& values = facts(file, key);
  return values.empty() ? none : values.front();
}

}  // namespace kelmug::test
