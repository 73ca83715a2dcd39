// Reads the text of a layer, in the notation of stored_layer.h.
#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <span>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "objects/stored_layer.h"

namespace kelmug {

struct layer_field {
  char letter;               // of a single field; '(' for a group
  bool is_list = false;      // behind a presence byte and a count
  std::uint16_t count = 1;   // how often it stands there
  std::uint16_t inside = 0;  // how many of the fields behind it belong to this group
  std::uint32_t name = 0;    // hash; 0 for what is passed over
};

/// Reads the text of a layer. The compiler does so with the whole table: an unsound text throws, and doesn't compile.
class layer_parser {
 public:
  constexpr explicit layer_parser(const char* text) : next_(text) {}

  /// The fields that are there. `version_of(char)` gives the number for the letter of a condition.
  template <class VersionOf>
  constexpr std::vector<layer_field> parse(VersionOf version_of) {
    if (*next_ == '=') ++next_;
    while (skip_blanks() != '\0') {
      if (parse_conditions(version_of) || std::is_constant_evaluated()) {  // the compiler checks all
        parse_fields();
      } else {
        while (*next_ != '\0' && *next_ != ';') ++next_;
      }
      if (*next_ != '\0') expect(';');
    }
    return std::move(fields_);
  }

 private:
  static constexpr bool is_one_of(char wanted, std::string_view letters) {
    for (const char letter : letters) {
      if (letter == wanted) return true;
    }
    return false;
  }
  static constexpr bool is_digit(char c) { return c >= '0' && c <= '9'; }

  constexpr char skip_blanks() {
    while (*next_ == ' ') ++next_;
    return *next_;
  }
  constexpr void expect(char wanted) {
    if (*next_++ != wanted) throw "the text of a layer is unsound";
  }
  constexpr std::int32_t parse_number() {
    if (!is_digit(*next_)) throw "a layer lacks a number";
    std::int32_t number = 0;
    for (; is_digit(*next_); ++next_) number = number * 10 + (*next_ - '0');
    return number;
  }

  template <class VersionOf>
  constexpr bool parse_conditions(VersionOf version_of) {
    bool all = true, any = false;
    for (; is_one_of(skip_blanks(), "LPVSRN"); any = true) {
      const char subject = *next_++;
      const char* relation = next_;
      while (is_one_of(*next_, "<=>!")) ++next_;
      const std::string_view wanted(relation, static_cast<std::size_t>(next_ - relation));
      const std::int32_t number = parse_number();
      all = is_met(version_of(subject), wanted, number) && all;
    }
    if (any) expect(':');
    return all;
  }
  static constexpr bool is_met(std::int32_t value, std::string_view relation, std::int32_t number) {
    if (relation == "=") return value == number;
    if (relation == "!=") return value != number;
    if (relation == "<") return value < number;
    if (relation == "<=") return value <= number;
    if (relation == ">") return value > number;
    if (relation == ">=") return value >= number;
    throw "a layer has a condition that nobody knows";
  }

  constexpr void parse_fields() {
    while (!is_one_of(skip_blanks(), std::string_view(";)\0", 3))) {
      layer_field field = {};
      if (is_digit(*next_)) field.count = static_cast<std::uint16_t>(parse_number());
      field.is_list = is_one_of(*next_, "*BHIDG");
      if (*next_ == '*') ++next_;
      constexpr std::string_view lists = "BHIDG", elements = "bhidl";
      field.letter = *next_++;
      if (is_one_of(field.letter, lists)) field.letter = elements[lists.find(field.letter)];
      if (!is_one_of(field.letter, "bhiqdfltko@caz(")) throw "a layer has a letter that nobody knows";
      const std::size_t at = fields_.size();
      fields_.push_back(field);
      if (field.letter == '(') {
        parse_fields();
        expect(')');
        fields_[at].inside = static_cast<std::uint16_t>(fields_.size() - at - 1);
      }
      fields_[at].name = parse_name();
      while (field.letter == 'o' && parse_name() != 0) continue;  // all members are kept when one is wanted
      if (fields_[at].name != 0 && is_one_of(field.letter, "qkcz")) throw "a layer names a field that isn't kept";
    }
  }
  constexpr std::uint32_t parse_name() {
    skip_blanks();
    const std::string_view name = field_name_at(next_);
    next_ += name.size();
    return name.empty() ? 0 : hash_text(name);
  }

  const char* next_;
  std::vector<layer_field> fields_;
};

/// Whether a table is in alphabetical order. An unsound text in it doesn't compile.
constexpr bool is_sound(std::span<const stored_layer> layers) {
  for (const stored_layer& layer : layers) layer_parser(layer.fields).parse([](char) { return 0; });
  return std::ranges::is_sorted(layers, {}, [](const stored_layer& layer) { return layer.name.text; });
}

}  // namespace kelmug
