// The notation in which the table of layers tells what stored classes add to the records of their objects.
//
// A record is the fields of its root class, then those of each class below it, down to its own. Objects that stand inside
// records are built the same way. Versions tell what a class adds. They count the changes of a schema, which classes can
// share, and begin again when a class moves to another one: so a class has a row for each schema that it was in.
//
//   UGS::CYLINDER_PARMS in FEATURES: 3l origin 3l direction l diameter l height
//   UGS::CYLINDER_PARMS in PRIMITIVE_FEATURES
//     4..: 6d
//          3l origin 3l direction l diameter l height
//     2..: 2l i b
//
// A field is a letter, with a count in front of it where it repeats. Readers ask for it by the word behind it, which
// field_names.h lists; what has no name is passed over. Behind optional values stand the names of the members that are
// wanted.
//   b byte, h 16 bits, i 32 bits, q 64 bits, d double, f float, l link, t text, k id triple, o optional values;
//   @ the index of a class, then an object of that class; c such an index alone;
//   a objects behind a list of their classes; z bytes behind their number, which has 16 bits;
//   *@ an optional list of objects, *(2i h) one of groups; B H I D G are *b *h *i *d *l.
//
// In front of a colon stands in which versions a line is there: 4.. or ..7 or 4..7 or 4, and !4 for all but that one. All
// conditions of a line must hold. With a letter they are about something else than the version of the class:
//   V the release (release.h), P the version of the class above,
//   R the release that the part names, which can be another one before NX 6, N its build: 1207 of V17.0.12.7.
// A colon alone repeats the conditions of the line above. `from 88:` begins a layout that stands whole, up to the next one.
//
// A row without `in` holds in all schemas; several have commas between them. Schemas go without "UGS::". Before NX 5 the
// names of classes did so, too. Where a release gave a class another name, earlier or later, that follows the first one
// behind a comma. A heading that ends in = tells all fields of an object: the classes above it are unknown. A line that
// begins with # is a comment.
#pragma once

#include <cstddef>
#include <cstdint>
#include <limits>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "format/class_name.h"
#include "layouts/field_names.h"

namespace kelmug {

/// What a class adds to records in one of its schemas, or in several that lay it out alike.
struct layout_row {
  class_name name = {};
  class_name other_name = {};    // in other releases, where that isn't the same without "UGS::"
  std::string_view schema = {};  // or several with commas between them; empty: all
  bool is_whole = false;         // the classes above add nothing
  std::string_view fields = {};  // behind the heading

  bool holds_in(std::string_view wanted) const {
    std::string_view left = schema;
    for (std::size_t end = left.find(", "); end != left.npos; end = left.find(", ")) {
      if (left.substr(0, end) == wanted) return true;
      left.remove_prefix(end + 2);
    }
    return left.empty() || left == wanted;
  }
};

struct layer_field {
  char letter;               // of a single field; '(' for a group
  bool is_list = false;      // behind a presence byte and a count
  std::uint16_t count = 1;   // how often it stands there
  std::uint16_t inside = 0;  // how many of the fields behind it belong to this group
  std::uint32_t name = 0;    // hash; 0 for what is passed over
};

/// Takes the first row off a text, with the comments around it.
constexpr layout_row take_row(std::string_view& text) {
  const auto skip_comments = [&] {
    while (text.starts_with('#')) text.remove_prefix(text.find('\n') + 1);
  };
  skip_comments();
  std::size_t end = text.find('\n');
  const std::string_view line = text.substr(0, end);
  const std::size_t colon = line.find(": ");
  const std::size_t end_of_heading = colon < line.size() ? colon + 1 : line.size();
  while (end + 1 < text.size() && text[end + 1] == ' ') end = text.find('\n', end + 1);

  layout_row row = {.fields = text.substr(end_of_heading, end - end_of_heading)};
  std::string_view heading = line.substr(0, colon);
  row.is_whole = heading.ends_with(" =");
  if (row.is_whole) heading.remove_suffix(2);
  if (const std::size_t schema = heading.find(" in "); schema != heading.npos) {
    row.schema = heading.substr(schema + 4);
    heading = heading.substr(0, schema);
  }
  if (const std::size_t other = heading.find(", "); other != heading.npos) {
    row.other_name = class_name(heading.substr(other + 2));
    heading = heading.substr(0, other);
  }
  row.name = class_name(heading);
  text.remove_prefix(end + 1);
  skip_comments();
  return row;
}

enum class row_fault { none, order, heading, condition, number, letter, field_name, end_of_group, end_of_line };

/// Reads the fields of a row. The compiler has done so with the whole table, see table.h, so what is unsound isn't met.
class layout_parser {
 public:
  constexpr explicit layout_parser(std::string_view fields)
      : next_(fields.data()), end_(fields.data() + fields.size()) {}

  /// Those that are there. `version_of(char)` gives the number for the letter of a condition, L for the class itself.
  template <class VersionOf>
  constexpr std::vector<layer_field> parse(VersionOf version_of) {
    if (!std::is_constant_evaluated()) find_layout(version_of('L'));  // the compiler reads all
    for (bool holds = true;; ++next_) {
      const std::string_view line = rest().substr(0, rest().find('\n'));
      holds = line.find(':') == line.npos || parse_conditions(version_of, holds);
      holds || std::is_constant_evaluated() ? parse_fields() : void(next_ = line.data() + line.size());
      if (next_ == end_) return std::move(fields_);
      if (*next_ != '\n') fail(row_fault::end_of_line);
      if (fault_ != row_fault::none) return {};
    }
  }

  // For the compiler: what is wrong, and where.
  constexpr row_fault fault() const { return fault_; }
  constexpr const char* position() const { return next_; }
  constexpr bool has_versions() const { return has_versions_; }

 private:
  static constexpr bool is_one_of(char wanted, std::string_view letters) {
    for (const char letter : letters) {
      if (letter == wanted) return true;
    }
    return false;
  }
  static constexpr bool is_digit(char c) { return c >= '0' && c <= '9'; }

  constexpr void fail(row_fault fault) {
    if (fault_ == row_fault::none) fault_ = fault;
  }
  constexpr std::string_view rest() const { return {next_, static_cast<std::size_t>(end_ - next_)}; }
  /// The next letter that tells something; 0 at the end of a line, and where reading can't go on.
  constexpr char skip_blanks() {
    while (next_ != end_ && *next_ == ' ') ++next_;
    return next_ == end_ || *next_ == '\n' || fault_ != row_fault::none ? '\0' : *next_;
  }
  constexpr std::int32_t parse_number() {
    if (next_ == end_ || !is_digit(*next_)) fail(row_fault::number);
    std::int32_t number = 0;
    for (; next_ != end_ && is_digit(*next_); ++next_) number = number * 10 + (*next_ - '0');
    return number;
  }

  /// Where layouts stand whole, only the last one that has begun is read.
  constexpr void find_layout(std::int32_t version) {
    constexpr std::string_view start = "\n  from ";
    const std::string_view all = rest();
    const char* layout = next_;
    for (std::size_t at = all.find(start); at != all.npos; at = all.find(start, at + 1)) {
      next_ = all.data() + at + start.size();
      if (parse_number() > version) {
        end_ = all.data() + at;
        break;
      }
      layout = all.data() + at;
    }
    next_ = layout;
  }

  template <class VersionOf>
  constexpr bool parse_conditions(VersionOf version_of, bool hold_above) {
    constexpr std::string_view start = "from ";
    bool all = skip_blanks() != ':' || hold_above;
    if (rest().starts_with(start)) {
      next_ += start.size();
      parse_number();
      has_versions_ = true;
    }
    for (char next = skip_blanks(); next != ':' && next != '\0'; next = skip_blanks()) {
      all = parse_condition(version_of) && all;
    }
    if (fault_ == row_fault::none) ++next_;
    return all;
  }
  template <class VersionOf>
  constexpr bool parse_condition(VersionOf version_of) {
    const char subject = is_one_of(*next_, "VPRN") ? *next_++ : 'L';
    if (subject == 'L') has_versions_ = true;
    const bool is_wanted = *next_ != '!';
    if (!is_wanted) ++next_;
    const bool has_first = is_digit(*next_);
    const std::int32_t first = has_first ? parse_number() : std::numeric_limits<std::int32_t>::min();
    std::int32_t last = first;
    if (rest().starts_with("..")) {
      next_ += 2;
      last = is_digit(*next_) ? parse_number() : std::numeric_limits<std::int32_t>::max();
    } else if (!has_first) {
      fail(row_fault::condition);
    }
    const std::int32_t value = version_of(subject);
    return (first <= value && value <= last) == is_wanted;
  }

  constexpr void parse_fields() {
    for (char next = skip_blanks(); next != '\0' && next != ')'; next = skip_blanks()) {
      layer_field field = {};
      if (is_digit(next)) field.count = static_cast<std::uint16_t>(parse_number());
      field.is_list = is_one_of(*next_, "*BHIDG");
      if (*next_ == '*') ++next_;
      constexpr std::string_view lists = "BHIDG", elements = "bhidl";
      field.letter = is_one_of(*next_, lists) ? elements[lists.find(*next_)] : *next_;
      if (std::is_constant_evaluated() && !is_one_of(field.letter, "bhiqdfltko@caz(")) return fail(row_fault::letter);
      ++next_;
      const std::size_t at = fields_.size();
      fields_.push_back(field);
      if (field.letter == '(') {
        parse_fields();
        if (skip_blanks() != ')') return fail(row_fault::end_of_group);
        ++next_;
        fields_[at].inside = static_cast<std::uint16_t>(fields_.size() - at - 1);
      }
      fields_[at].name = parse_name();
      while (field.letter == 'o' && parse_name() != 0) continue;  // all members are kept when one is wanted
      if (fields_[at].name != 0 && is_one_of(field.letter, "qkcz")) fail(row_fault::field_name);  // it isn't kept
    }
  }
  /// The name of a field, if one begins here. A letter alone is the next field.
  constexpr std::uint32_t parse_name() {
    skip_blanks();
    const char* end = next_;
    const auto goes_on = [](char c) {
      return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || is_digit(c) || c == '_';
    };
    if (end != end_ && *end >= 'a' && *end <= 'z') ++end;
    while (end != next_ && end != end_ && goes_on(*end)) ++end;
    const std::string_view name(next_, static_cast<std::size_t>(end - next_));
    if (name.size() < 2) return 0;
    if (std::is_constant_evaluated() && !is_field_name(name)) fail(row_fault::field_name);
    next_ = end;
    return hash_text(name);
  }

  const char* next_;
  const char* end_;
  std::vector<layer_field> fields_;
  row_fault fault_ = row_fault::none;
  bool has_versions_ = false;
};

}  // namespace kelmug
