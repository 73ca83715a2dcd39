#include "support/release_data.h"

#include <algorithm>
#include <cctype>
#include <iterator>

namespace kelmug::test {
namespace {

struct release {
  int version;
  int number;
  std::string_view text;
};

constexpr release releases[] = {
    {13, 0, "Unigraphics V13.0.3"},      {14, 0, "Unigraphics V14.0.3"},      {15, 0, "Unigraphics V15.0.3.2"},
    {16, 0, "Unigraphics V16.0.3.3"},    {17, 0, "Unigraphics V17.0.1.1"},    {18, 0, "Unigraphics V18.0.4.1"},
    {19, 0, "Unigraphics NX 1.0.3.2"},   {20, 0, "Unigraphics NX 2.0.3.1"},   {21, 0, "NX 3.0.4.2"},
    {22, 0, "NX 4.0.0.25"},              {23, 0, "NX 4.0.0.25"},              {24, 0, "NX 4.0.2.2"},
    {25, 0, "NX 5.0.4.1"},               {26, 0, "NX 6.0.1.5"},               {27, 0, "NX 7.0.0.10"},
    {28, 0, "NX 7.5.0.32"},              {29, 0, "NX 8.0.0.25"},              {30, 0, "NX 8.5.0.23"},
    {31, 0, "NX 9.0.0.19"},              {32, 0, "NX 10.0.0.24"},             {33, 0, "NX 11.0.0.33"},
    {34, 0, "NX 12.0.0.27"},             {35, 1847, "NX 1847.1700"},          {36, 1872, "NX 1872.1700"},
    {37, 1899, "NX 1899.1700"},          {38, 1926, "NX 1926.1700"},          {39, 1953, "NX 1953.1700"},
    {40, 1980, "NX 1980.1700"},          {41, 2007, "NX 2007.1700"},          {42, 2206, "NX 2206.1700"},
    {43, 2212, "NX 2212.1700"},          {44, 2306, "NX 2306.1700"},          {45, 2312, "NX 2312.1700"},
    {46, 2406, "NX 2406.1700"},          {47, 2412, "NX 2412.1700"},          {48, 2506, "NX 2506.1700"},
    {49, 2512, "NX 2512.1700"},
};

const release& release_of(int version) {
  return *std::find_if(std::begin(releases), std::end(releases) - 1, [&](const release& r) { return r.version >= version; });
}

struct class_row {
  std::string_view name;
  std::string_view schema;
  int code;
  std::string_view parent;
};

constexpr class_row classes[] = {
    {"UGS::OM::MethodicObject", "UGS::OM::Meta", 255, ""},
    {"UGS::OM::SubObject", "UGS::OM::Meta", 253, "UGS::OM::MethodicObject"},
    {"UGS::OM::StorableObject", "UGS::OM::Meta", 3, "UGS::OM::MethodicObject"},
    {"UGS::OM::TaggedObject", "UGS::OM::Meta", 5, "UGS::OM::StorableObject"},
    {"UGS::OM::VersionedObject", "UGS::OM::Meta", 196, "UGS::OM::TaggedObject"},
    {"UGS::OM::RootObject", "UGS::OM::Meta", 55, "UGS::OM::TaggedObject"},
    {"UGS::OM::SaveAuditTrail", "UGS::OM::Meta", 201, "UGS::OM::SubObject"},
    {"UGS::OM::SaveAuditTrailEntry", "UGS::OM::Meta", 200, "UGS::OM::SubObject"},
    {"UGS::RM_entity", "UGS::RM", 200, "UGS::OM::VersionedObject"},
    {"UGS::RM_displayable_entity", "UGS::RM", 300, "UGS::RM_entity"},
    {"UGS::DISPLAY_root", "UGS::DISPLAY", 1000, "UGS::RM_entity"},
    {"UGS::MATRIX", "UGS::MATRIX", 101, "UGS::RM_entity"},
    {"UGS::LAYER_category", "UGS::LAYER", 1000, "UGS::RM_entity"},
    {"UGS::COLOR_table", "UGS::COLOR", 1000, "UGS::RM_entity"},
    {"UGS::SO", "UGS::SO", 200, "UGS::RM_displayable_entity"},
    {"UGS::POINT", "UGS::POINT", 900, "UGS::SO"},
    {"UGS::WireFrame::Curve", "UGS::WireFrame::Curve", 300, "UGS::SO"},
    {"UGS::WireFrame::Line", "UGS::WireFrame::Line", 300, "UGS::WireFrame::Curve"},
};

struct layout_step {
  int version;  // from this release on
  int layout;
};

struct schema_row {
  std::string_view schema;
  layout_step steps[28];  // those not given are no steps
};

// No file of version codes 19, 22, 23, 35 and 49 or below 18 is known: those take the layout of the release before.
// "UGS::DISPLAY" is complete, because readers tell the release by it.
constexpr schema_row schemas[] = {
    {"UGS::RM", {{13, 17}, {20, 23}, {21, 26}, {24, 30}, {26, 32}, {28, 33}, {29, 34}, {30, 37}, {31, 38}, {32, 40},
                 {34, 44}, {36, 45}, {37, 46}, {38, 47}}},
    {"UGS::SO", {{13, 7}, {21, 8}, {25, 9}, {26, 10}, {27, 11}, {28, 12}, {30, 13}, {31, 14}, {33, 16}, {36, 18}}},
    {"UGS::WireFrame::Curve", {{13, 6}, {25, 8}, {29, 9}, {34, 10}}},
    {"UGS::WireFrame::Line", {{13, 4}, {20, 5}, {24, 7}, {25, 8}, {28, 9}, {30, 11}, {31, 13}, {34, 14}}},
    {"UGS::POINT", {{13, 28}, {21, 34}, {24, 35}, {25, 39}, {26, 42}, {28, 45}, {29, 49}, {30, 51}, {31, 55}, {32, 56},
                    {33, 60}, {36, 61}, {38, 63}, {43, 64}}},
    {"UGS::MATRIX", {{13, 6}}},
    {"UGS::LAYER", {{13, 1}, {39, 2}}},
    {"UGS::DISPLAY", {{13, 5}, {14, 6}, {15, 10}, {16, 11}, {17, 14}, {18, 19}, {19, 25}, {20, 27}, {21, 29}, {23, 31},
                      {25, 33}, {26, 35}, {27, 36}, {28, 37}, {29, 41}, {30, 43}, {31, 47}, {32, 51}, {33, 53},
                      {34, 55}, {36, 56}, {37, 57}, {38, 58}, {39, 61}, {40, 63}, {41, 64}, {45, 67}, {46, 69}}},
};

int layout_of(std::string_view schema, int version) {
  int layout = 1;
  for (const schema_row& row : schemas) {
    if (row.schema != schema) continue;
    for (const layout_step& step : row.steps) {
      if (step.layout != 0 && step.version <= version) layout = step.layout;
    }
  }
  return layout;
}

struct short_name {
  std::string_view name;
  std::string_view before_nx5;
};

constexpr short_name irregular_names[] = {
    {"UGS::OM::Meta", "OM"},
    {"UGS::OM::SubObject", "OM_subobject"},
    {"UGS::OM::OldHashSet", "OM_2hash_set"},
    {"UGS::WireFrame::Curve", "CURVE"},
    {"UGS::WireFrame::Line", "LINE"},
    {"UGS::Solid::Body", "SOLID_body"},
    {"UGS::Solid::Face", "SOLID_face"},
    {"UGS::Solid::Edge", "SOLID_edge"},
};

}  // namespace

std::string_view release_text(int version) { return release_of(version).text; }
int release_number(int version) { return release_of(version).number; }

std::string stored_name(std::string_view name, int version) {
  constexpr std::string_view prefix = "UGS::";
  constexpr std::string_view manager = "UGS::OM::";
  if (version >= 25 || !name.starts_with(prefix)) return std::string(name);
  for (const short_name& row : irregular_names) {
    if (row.name == name) return std::string(row.before_nx5);
  }
  if (!name.starts_with(manager)) return std::string(name.substr(prefix.size()));
  std::string words = "OM";  // "UGS::OM::RootObject" is "OM_root_object"
  for (const char letter : name.substr(manager.size())) {
    if (std::isupper(letter)) words += '_';
    words += static_cast<char>(std::tolower(letter));
  }
  return words;
}

stored_class known_class(std::string_view name, int version, std::string_view default_parent) {
  const auto* known = std::find_if(std::begin(classes), std::end(classes), [&](const class_row& row) {
    return row.name == name || stored_name(row.name, version) == name;
  });
  if (known == std::end(classes)) {
    return {stored_name(name, version), stored_name(name, version), 1, stored_name(default_parent, version), 0};
  }
  return {stored_name(name, version), stored_name(known->schema, version), layout_of(known->schema, version),
          stored_name(known->parent, version), known->code};
}

}  // namespace kelmug::test
