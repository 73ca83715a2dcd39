/*
 * Fills load_options from a host's struct or from a text file of keywords and words. The text is
 * walked once by a cursor that can't go back, so its sections count only in the order in which
 * read_options asks for them; a search for a missing keyword uses up the rest, and the settings
 * behind it keep their earlier values. Odd text is no error: only a file that can't be opened
 * gives one. Both ways add to the directories and reference sets that are already listed.
 */
#include "api/host_load_options.h"

#include <algorithm>
#include <string>

#include "format/text.h"
#include "platform/file.h"

namespace kelmug {
namespace {

constexpr std::string_view blanks = " \t\r\n\v\f";

/// The words of an options file. Behind its end there are empty ones.
class option_words {
 public:
  explicit option_words(std::string_view text) : text_(text) {}

  std::string_view next() {
    // Without another word the search gives npos, which min turns into the end of the text. From
    // there further calls keep giving empty words.
    begin_ = std::min(text_.find_first_not_of(blanks, end_), text_.size());
    return word_to(end_of_word(begin_));
  }
  /// Goes on to the word behind the next occurrence of a keyword.
  std::string_view next_behind(std::string_view keyword) {
    for (std::string_view word = next(); !word.empty(); word = next()) {
      if (same_name(word, keyword)) return next();
    }
    return {};
  }
  /// The last word up to its closing quotation mark, with the blanks in it; empty when there is none.
  std::string_view rest_of_quotation() {
    const std::size_t mark = text_.find('"', std::max(end_, begin_ + 1));
    // Moves the start to the end as well, or the whole rest of the text would count as the word.
    if (mark == text_.npos) begin_ = text_.size();
    return word_to(end_of_word(mark));
  }

 private:
  std::size_t end_of_word(std::size_t from) const { return std::min(text_.find_first_of(blanks, from), text_.size()); }
  std::string_view word_to(std::size_t end) {
    end_ = end;
    return text_.substr(begin_, end_ - begin_);
  }

  std::string_view text_;
  std::size_t begin_ = 0;
  std::size_t end_ = 0;
};

std::string_view without_quotation_marks(std::string_view text) {
  return text.size() < 2 ? std::string_view() : text.substr(1, text.size() - 2);
}

/// Gives the word that ends the list.
std::string_view read_directories(option_words& words, load_options& to) {
  for (std::string_view word = words.next(); !word.empty(); word = words.next()) {
    // Handed back since the cursor is already past it and read_options needs it next.
    if (same_name(word, "LoadOptions_LoadComponents:")) return word;
    if (word.front() == '"') {
      // A lone mark is both first and last letter, so its size tells that it only opens. `"C:\My
      // Parts"` comes as `"C:\My` first and is then widened to the whole.
      if (word.size() == 1 || word.back() != '"') word = words.rest_of_quotation();
      if (word.empty()) break;
      word = without_quotation_marks(word);
    }
    to.directories.push_back(to_wide(word));
  }
  return {};
}

/// Names stand in quotation marks; a run of blanks in one counts as a single one.
void read_reference_sets(option_words& words, std::string_view word, load_options& to) {
  for (; !word.empty() && !same_name(word, "LoadOptions_ApplyAllLevels:"); word = words.next()) {
    std::string name(word.substr(1));
    // `"MY   SET"` grows from `MY` to `MY SET"`, and the mark goes at the end. When the text ends
    // first, the unfinished name is dropped and those before it stay.
    while (!name.ends_with('"')) {
      const std::string_view more = words.next();
      if (more.empty()) return;
      name.append(name.empty() ? "" : " ").append(more);
    }
    name.pop_back();
    to.reference_sets.push_back(std::move(name));
  }
}

void read_options(std::string_view text, load_options& to) {
  constexpr std::string_view utf8_mark = "\xEF\xBB\xBF";
  // The mark would stick to the first keyword and hide it.
  if (text.starts_with(utf8_mark)) text.remove_prefix(utf8_mark.size());
  option_words words(text);
  std::string_view word = words.next();
  if (same_name(word, "LoadOptions_SearchPaths:")) word = read_directories(words, to);
  const bool has_components = same_name(word, "LoadOptions_LoadComponents:");
  const std::string_view components = has_components ? words.next() : std::string_view();

  if (same_name(words.next_behind("LoadOptions_LoadSubstitution:"), "allow_substitution")) to.allow_substitution = true;

  word = words.next_behind("LoadOptions_LoadOption:");
  if (same_name(word, "load_as_saved")) to.look_in = UG_LOAD_AS_SAVED;
  if (same_name(word, "load_from_dir")) to.look_in = UG_LOAD_FROM_FOLDER;
  if (same_name(word, "load_from_search_dirs")) to.look_in = UG_LOAD_FROM_SEARCH_DIRECTORIES;

  // Has to stand right behind the load option's word: this takes one word and doesn't search.
  if (same_name(words.next(), "LoadOptions_LoadFilters:")) {
    word = words.next();
    // load_no_components gives way when the components section said load_all_components.
    const bool loads_all = same_name(components, "load_all_components");
    if (same_name(word, "load_no_components"))
      to.components = loads_all ? UG_LOAD_ALL_COMPONENTS : UG_LOAD_NO_COMPONENTS;
    if (same_name(word, "use_last_set")) to.components = UG_LOAD_LAST_COMPONENT_SET;
  }
  read_reference_sets(words, words.next_behind("LoadOptions_ReferenceSets:"), to);
}

}  // namespace

void apply_load_options(const UG_LOAD_OPTIONS& from, load_options& to) {
  // A number past the last known source falls back to the folder.
  to.look_in = from.load_option <= UG_LOAD_FROM_SEARCH_DIRECTORIES ? static_cast<UG_LOAD_SOURCE>(from.load_option)
                                                                   : UG_LOAD_FROM_FOLDER;
  to.components = from.load_filter <= UG_LOAD_LAST_COMPONENT_SET ? static_cast<UG_LOAD_FILTER>(from.load_filter)
                                                                 : UG_LOAD_ALL_COMPONENTS;
  to.allow_substitution = from.allow_substitution != 0;
  for (std::int32_t i = 0; i < from.search_directory_count; ++i)
    to.directories.emplace_back(from.search_directories[i]);
  for (std::int32_t i = 0; i < from.reference_set_count; ++i) to.reference_sets.emplace_back(from.reference_sets[i]);
}

KELMUG_ERROR read_load_options_file(wide_view path, load_options& to) {
  input_file file;
  if (const KELMUG_ERROR error = file.open(path_finder().find(path))) return error;
  constexpr std::uint64_t largest = std::uint64_t{1} << 20;  // a real one has some lines
  std::string text(static_cast<std::size_t>(std::min(file.size(), largest)), '\0');
  // Cuts off what wasn't read, whose zero bytes would otherwise count as a word.
  text.resize(file.read_at(0, text.data(), text.size()));
  read_options(text, to);
  return KELMUG_OK;
}

}  // namespace kelmug
