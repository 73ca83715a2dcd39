/*
 * Builds an index of the part files on disk and of what is known about them, once, when it is
 * first asked for. The files are found first, because facts and origins are both checked against
 * the paths. After that nothing changes, and lookups give references to stored values or to
 * lasting empty ones. Answers are compared with facts field by field, then word by word, with some
 * room for rounding.
 */
#include "support/corpus.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <fstream>
#include <sstream>

#include "support/sha256.h"

// The build names the source folder.
#if !defined(KELMUG_SOURCE_DIR)
#define KELMUG_SOURCE_DIR "."
#endif

namespace kelmug::test {
namespace {

namespace fs = std::filesystem;

const fs::path own_folder = fs::path(KELMUG_SOURCE_DIR) / "tests" / "real_parts";

std::vector<fs::path> folders() {
  const char* named = std::getenv("KELMUG_CORPUS");
  // An empty variable counts as unset. In a list such as "a;;b" the empty name stays in, and the
  // search passes over it because it is no folder.
  if (!named || !*named) return {own_folder / "files"};
  std::vector<fs::path> found;
  std::istringstream names(named);
  for (std::string name; std::getline(names, name, ';');) found.emplace_back(name);
  return found;
}

bool is_part(const fs::path& path) {
  const fs::path extension = path.extension();
  return extension == ".prt" || extension == ".PRT";
}

std::string utf8(const fs::path& path) {
  const std::u8string text = path.generic_u8string();
  return {text.begin(), text.end()};
}

// A name without a slash comes back whole, so a file at the top counts as a folder of its own and
// can't make its neighbours incomplete.
std::string folder_of(const std::string& file) { return file.substr(0, file.rfind('/')); }

/// Takes what stands up to the next of some characters off a text.
std::string_view next_piece(std::string_view& text, std::string_view separators) {
  // The separator stays at the front of the rest, so that the caller can see which one it was.
  // Without one, the whole text is taken.
  const std::string_view piece = text.substr(0, text.find_first_of(separators));
  text.remove_prefix(piece.size());
  return piece;
}

std::string_view next_word(std::string_view& text) {
  // Blanks and commas separate alike, so "1, 2" and "1 2" have the same words.
  constexpr std::string_view between = " ,";
  text.remove_prefix(std::min(text.find_first_not_of(between), text.size()));
  return next_piece(text, between);
}

bool same_word(std::string_view a, std::string_view b) {
  if (a == b) return true;
  const std::string first(a), second(b);
  char *end_a = nullptr, *end_b = nullptr;
  const double x = std::strtod(first.c_str(), &end_a);
  const double y = std::strtod(second.c_str(), &end_b);
  // Both words must be numbers to their very end. Empty ones are ruled out first, since parsing
  // them also stops at the terminator.
  const bool are_numbers = !a.empty() && !b.empty() && *end_a == 0 && *end_b == 0;
  // The tolerance grows with the first number but never falls below 1e-6: 1000.0005 agrees with
  // 1000, as 0.0005 is less than about 0.001.
  return are_numbers && std::abs(x - y) <= 1e-6 * std::max(1.0, std::abs(x));
}

std::string_view without_blanks(std::string_view text) {
  text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
  return text.substr(0, text.find_last_not_of(' ') + 1);
}

/// "#" and the first digits of the hash of a text.
constexpr std::size_t hash_size = 11;

bool is_hash(std::string_view text) {
  return text.size() == hash_size && text[0] == '#' && text.find_first_not_of("0123456789abcdef", 1) == text.npos;
}

bool same_field(std::string_view answer, std::string_view known) {
  known = without_blanks(known);
  // The fact has just the first ten digits, so they are compared with the beginning of the
  // answer's hash. Only outer blanks are removed before hashing; inner ones count.
  if (is_hash(known)) return sha256(without_blanks(answer)).starts_with(known.substr(1));
  // Goes on until both are used up, so an additional word on either side meets an empty one and
  // fails.
  while (!answer.empty() || !known.empty()) {
    if (!same_word(next_word(answer), next_word(known))) return false;
  }
  return true;
}

}  // namespace

bool agrees(std::string_view answer, std::string_view fact) {
  constexpr std::string_view signs = "|=";
  while (same_field(next_piece(answer, signs), next_piece(fact, signs))) {
    // Both must end together. "a=2.0|b=3" agrees with "a=2|b=3" but not with "a=2", which ends one
    // field earlier.
    if (answer.empty() || fact.empty()) return answer.empty() && fact.empty();
    if (answer[0] != fact[0]) return false;
    answer.remove_prefix(1);
    fact.remove_prefix(1);
  }
  return false;
}

const corpus& corpus::get() {
  static const corpus only;
  return only;
}

corpus::corpus() {
  find_files();
  read_facts();
  read_origins();
}

void corpus::find_files() {
  for (const fs::path& folder : folders()) {
    if (!fs::is_directory(folder)) continue;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
      if (!entry.is_regular_file() || !is_part(entry.path())) continue;
      const bool is_new = paths_.emplace(utf8(fs::relative(entry.path(), folder)), entry.path()).second;
      // The full path serves as the name then, so neither file is lost.
      if (!is_new) paths_.emplace(utf8(entry.path()), entry.path());  // another folder has one of that name
    }
  }
  for (const auto& [file, path] : paths_) files_.push_back(file);
}

void corpus::read_facts() {
  // Lines that begin with a tab belong to the file above them.
  std::ifstream lines(own_folder / "facts.tsv", std::ios::binary);
  // Stays null until the first file line, so facts above it are ignored. Map elements don't move,
  // so the pointer survives later insertions.
  std::map<std::string, std::vector<std::string>, std::less<>>* of_file = nullptr;
  for (std::string line; std::getline(lines, line);) {
    // The search starts behind the leading tab and finds the one between key and value; further
    // tabs belong to the value. A repeated key gathers several values.
    const std::size_t value = line.find('\t', 1);
    if (!line.starts_with('\t')) {
      of_file = &facts_[line];
    } else if (of_file && value != std::string::npos) {
      (*of_file)[line.substr(1, value - 1)].push_back(line.substr(value + 1));
    }
  }

  // All incomplete folders must be known before anything is erased: one absent file takes away the
  // facts of every file directly in its folder.
  for (const auto& [file, facts] : facts_) {
    if (!paths_.contains(file)) incomplete_.insert(folder_of(file));
  }
  std::erase_if(facts_, [&](const auto& known) { return incomplete_.contains(folder_of(known.first)); });
  for (const auto& [file, facts] : facts_) known_files_.push_back(file);
}

void corpus::read_origins() {
  std::ifstream lines(own_folder / "origins.tsv", std::ios::binary);
  std::string line;
  std::getline(lines, line);  // the names of the columns
  // A file that is absent or empty fails here already, and the corpus is then not complete.
  is_complete_ = !!lines;
  while (std::getline(lines, line)) {
    const std::string file = line.substr(0, line.find('\t'));
    paths_.contains(file) ? void(of_origins_.insert(file)) : void(is_complete_ = false);
  }
}

bool corpus::has(const std::string& file) const {
  return of_origins_.contains(file) && !incomplete_.contains(folder_of(file));
}

const fs::path& corpus::path_of(std::string_view file) const {
  // Static, because a reference to it is returned; the lookups below do the same.
  static const fs::path none;
  const auto known = paths_.find(file);
  return known != paths_.end() ? known->second : none;
}

const std::map<std::string, std::vector<std::string>, std::less<>>& corpus::facts(std::string_view file) const {
  static const std::map<std::string, std::vector<std::string>, std::less<>> none;
  const auto known = facts_.find(file);
  return known != facts_.end() ? known->second : none;
}

const std::vector<std::string>& corpus::facts(std::string_view file, std::string_view key) const {
  static const std::vector<std::string> none;
  // An unknown file gives an empty map here, so it ends in the same empty list as an unknown key.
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
