#include "materials/color_file.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstddef>
#include <rapidxml/rapidxml.hpp>
#include <string_view>

namespace kelmug {
namespace {

using xml_node = rapidxml::xml_node<char>;

constexpr const char* blanks = " \t\r\n";

/// The end of a tag that begins an element: its ">", or the "/" in front of that. Names can have any character here.
std::size_t end_of_tag(std::string_view xml, std::size_t at) {
  at = xml.find_first_of(" \t\r\n/>", at);
  at = xml.find_first_not_of(blanks, at);
  while (at != xml.npos && xml[at] != '/' && xml[at] != '>') {
    at = xml.find('=', at);
    if (at != xml.npos) at = xml.find_first_not_of(blanks, at + 1);
    if (at == xml.npos || (xml[at] != '"' && xml[at] != '\'')) return xml.npos;
    at = xml.find(xml[at], at + 1);
    if (at != xml.npos) at = xml.find_first_not_of(blanks, at + 1);
  }
  return at;
}

/// Whether elements nest so little that the parser, which calls itself for each level, can't run out of stack. This
/// follows the rules of the parser, so that nothing can be hidden from it: what it would skip, and no file has, counts
/// as too deep.
bool is_flat(std::string_view xml) {
  constexpr int deepest = 100;  // files have 14
  int depth = 0;
  for (std::size_t at = xml.find('<'); at != xml.npos; at = xml.find('<', at)) {
    const std::string_view rest = xml.substr(at);
    if (rest.starts_with("<?")) {
      at = xml.find("?>", at + 2);
    } else if (rest.starts_with("<!")) {
      const std::string_view tag = rest.substr(0, rest.find('>'));
      if (!tag.starts_with("<!DOCTYPE ") || tag.find('[') != tag.npos) return false;
      at += tag.size();
    } else if (rest.starts_with("</")) {
      --depth;
      at = xml.find('>', at);
    } else {
      at = end_of_tag(xml, at);
      if (at == xml.npos) return false;
      if (xml[at] == '>' && ++depth > deepest) return false;
    }
  }
  return true;
}

/// The number at the beginning of a text; 0 for none.
double number_in(std::string_view text) {
  text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
  double number = 0;
  std::from_chars(text.data(), text.data() + text.size(), number);
  return std::isfinite(number) ? number : 0;
}

const xml_node* find_color(const xml_node& document) {
  const xml_node* node = &document;
  // The material stands alone, or in the envelope of the library that wrote it.
  if (!node->first_node("material")) node = node->first_node();
  for (const char* name : {"material", "base", "Interface", "value", "ColourShader", "Interface", "value"}) {
    node = node ? node->first_node(name) : nullptr;
  }
  return node;
}

/// Takes the parts of the colour up to the first that is missing.
template <class Part, class Next>
void take_parts(const Part* part, Next next, double* color) {
  for (const std::string_view name : {"R", "G", "B"}) {
    if (!part || std::string_view(part->name(), part->name_size()) != name) return;
    *color++ = number_in({part->value(), part->value_size()});
    part = next(*part);
  }
}

}  // namespace

void read_base_color(std::string xml, double* color) try {
  constexpr std::size_t largest = 1 << 20;  // files have 10 kB
  xml.resize(std::min(xml.find('\0'), xml.size()));
  if (xml.size() > largest || !is_flat(xml)) return;
  rapidxml::xml_document<char> document;
  document.parse<rapidxml::parse_non_destructive>(xml.data());
  const xml_node* value = find_color(document);
  if (!value) return;
  // Files have the parts as attributes or as elements. Without either form a material would lose the colour it shows.
  take_parts(
      value->first_attribute(), [](const auto& part) { return part.next_attribute(); }, color);
  take_parts(
      value->first_node(), [](const auto& part) { return part.next_sibling(); }, color);
} catch (const rapidxml::parse_error&) {
  // The colour that the material stores holds.
}

}  // namespace kelmug
