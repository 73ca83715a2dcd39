/*
 * Turns values read from a part into display strings, mostly through overloads of text(). Strings
 * that come from a file pass through text(const char*), which replaces control characters; title,
 * file_name, unit_of and the path, colour and attribute overloads all build on it. The attribute
 * overload picks the format by kind and leaves dates to the date overload. The one shared state is
 * the colour switch, so show_swatches has to run before the colours that should get one are
 * formatted.
 */
#include "texts.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <iterator>
#include <map>

namespace {

bool has_swatches = false;

/// The unit of a number, with a blank in front; empty for one that has none, or a rare one.
std::string unit_of(const UG_OBJECT_ATTRIBUTE& number) {
  // The stored index counts from 1 and picks by position, so the order of each list matters:
  // UG_MEASURE_LENGTH with index 2 gives " mm". A name put in the middle would shift those behind
  // it.
  static const std::map<std::int32_t, std::vector<const char*>> units = {
      {UG_MEASURE_LENGTH, {"m", "mm", "in", "ft", "cm", "km", "mi"}},
      {UG_MEASURE_AREA, {"m2", "mm2", "in2", "ft2", "cm2"}},
      {UG_MEASURE_VOLUME, {"m3", "mm3", "in3", "ft3", "cm3"}},
      {UG_MEASURE_MASS, {"kg", "g", "t", "slug", "lbf s2/in", "lbm"}},
      {UG_MEASURE_DENSITY, {"kg/m3", "kg/mm3", "t/m3", "t/mm3", "lbf s2/in4", "slug/ft3", "lbm/in3"}},
      {UG_MEASURE_PRESSURE, {"kPa", "MPa", "Pa", "psi"}},
      {UG_MEASURE_TIME, {"s", "min", "h", "ms"}},
      {UG_MEASURE_ANGLE, {"rad", "degrees", "revolutions"}},
      {UG_MEASURE_VELOCITY, {"m/s", "mm/s", "in/s", "ft/s", "km/h"}},
      {UG_MEASURE_FORCE, {"mN", "N", "lbf", "poundal", "kgf"}},
      {UG_MEASURE_TEMPERATURE, {"C", "F", "K", "R"}}};
  // A name that comes with the number wins over the table, and is cleaned since it isn't one of
  // the constants above.
  if (number.unit_name) return " " + text(number.unit_name);
  const auto known = units.find(number.unit_code);
  // The map is tested first, as known can't be followed at the end. Index 0 is refused here
  // because the subtraction below would wrap around.
  const bool has_name = known != units.end() && number.unit_index >= 1 && number.unit_index <= known->second.size();
  return has_name ? std::string(" ") + known->second[number.unit_index - 1] : "";
}

}  // namespace

// A const at namespace scope is private to its file by default; the extern declaration in the
// header is what lets others link to this list.
const std::vector<std::pair<UG_TYPE, const char*>> kinds = {
    {UG_TYPE_BODY, "Bodies"},
    {UG_TYPE_FACETED_MODEL, "Faceted bodies"},
    {UG_TYPE_PROMOTION, "Promoted bodies"},
    {UG_TYPE_POINT, "Points"},
    {UG_TYPE_LINE, "Lines"},
    {UG_TYPE_ARC, "Arcs"},
    {UG_TYPE_CONIC, "Conics"},
    {UG_TYPE_BCURVE, "Splines"},
    {UG_TYPE_PLANE, "Planes"},
    {UG_TYPE_DATUM_PLANE, "Datum planes"},
    {UG_TYPE_DATUM_AXIS, "Datum axes"},
    {UG_TYPE_CSYS, "Coordinate systems"},
    {UG_TYPE_FEATURE_RECORD, "Features"},
    {UG_TYPE_EXPRESSION, "Expressions"},
    {UG_TYPE_MATERIAL, "Materials"},
    {UG_TYPE_GROUP, "Groups"},
    {UG_TYPE_REFERENCE_SET, "Reference sets"},
    {UG_TYPE_CONSTRAINT, "Constraints"},
    {UG_TYPE_ANNOTATION, "Annotations"},
    {UG_TYPE_DIMENSION, "Dimensions"},
    {UG_TYPE_TABLE, "Tables"},
    {UG_TYPE_PARTS_LIST, "Parts lists"},
    {UG_TYPE_LAYOUT, "Layouts"},
    {UG_TYPE_MODELING_VIEW, "Modeling views"},
    {UG_TYPE_DRAFTING_VIEW, "Drafting views"},
    {UG_TYPE_DRAWING, "Drawing sheets"},
};

void show_swatches() { has_swatches = true; }

std::string text(const char* stored) {
  // A std::string can't be made from null, so null becomes an empty string.
  std::string shown = stored ? stored : "";
  for (std::size_t i = 0; i < shown.size(); ++i) {
    const auto code = static_cast<unsigned char>(shown[i]);
    // Works on unsigned bytes, as with a signed char every UTF-8 byte above 0x7F would count as
    // below 0x20. Line breaks and tabs become '?' too. The last test finds the controls U+0080 to
    // U+009F, coded as C2 80 to C2 9F; C2 A9 stays.
    if (code < 0x20 || code == 0x7F || (i > 0 && shown[i - 1] == '\xC2' && code < 0xA0)) shown[i] = '?';
  }
  return shown;
}

std::string text(const std::filesystem::path& path) {
  // In C++20 u8string holds char8_t, hence the cast. The temporary lives until the call has
  // returned.
  return text(reinterpret_cast<const char*>(path.u8string().c_str()));
}

std::string text(double number, int places) {
  char shown[40];
  // With 3 places 12.34567 becomes 12346 and then 12.346; %.9g drops trailing zeros, so 2.0001
  // shows as "2".
  const double steps = std::pow(10, places);
  std::snprintf(shown, sizeof(shown), "%.9g", std::round(number * steps) / steps + 0.0);  // + 0.0: never "-0"
  return shown;
}

std::string text(const double* point) {
  return "(" + text(point[0]) + ", " + text(point[1]) + ", " + text(point[2]) + ")";
}

std::string text(const UG_DATE& date) {
  char shown[40];
  std::snprintf(shown, sizeof(shown), "%04d-%02d-%02d %02d:%02d", date.year, date.month, date.day, date.hour,
                date.minute);
  return shown;
}

std::string text(UG_COLOR* color) {
  if (!has_swatches) return text(color->GetName());
  char swatch[40];
  // Sets the background to the colour, prints two blanks and resets. It is joined after the name
  // is cleaned, since text() would turn its escape characters into '?'.
  std::snprintf(swatch, sizeof(swatch), "\x1b[48;2;%.0f;%.0f;%.0fm  \x1b[0m ", color->GetRed(), color->GetGreen(),
                color->GetBlue());
  return swatch + text(color->GetName());
}

std::string text(const UG_OBJECT_ATTRIBUTE& attribute) {
  char number[40];
  switch (attribute.kind) {
    case UG_ATTRIBUTE_INTEGER: return std::to_string(attribute.value.integer);
    case UG_ATTRIBUTE_REAL:
      std::snprintf(number, sizeof(number), "%.6g", attribute.value.real);
      return number + unit_of(attribute);
    case UG_ATTRIBUTE_DATE:
    case UG_ATTRIBUTE_CALENDAR_DATE: {
      UG_DATE date = {};
      KELMUG::GetLocalTime(attribute, date);
      return text(date);
    }
    case UG_ATTRIBUTE_BOOLEAN: return attribute.value.boolean ? "yes" : "no";
    case UG_ATTRIBUTE_STRING:
    case UG_ATTRIBUTE_REFERENCE: return text(attribute.value.text);
    case UG_ATTRIBUTE_NULL: break;
  }
  return "";
}

std::string title(const char* stored) {
  std::string shown = text(stored);
  // Names with a lowercase ASCII letter are taken as already readable and stay as they are,
  // underscores included.
  const bool is_loud = std::none_of(shown.begin(), shown.end(), [](char c) { return c >= 'a' && c <= 'z'; });
  for (std::size_t i = 0; is_loud && i < shown.size(); ++i) {
    // The underscore must be replaced before the next letter looks back at it, or that letter
    // would be lowered. A digit doesn't start a word: "M6X1" becomes "M6x1".
    if (shown[i] == '_') shown[i] = ' ';
    if (i > 0 && shown[i - 1] != ' ' && shown[i] >= 'A' && shown[i] <= 'Z') shown[i] += 'a' - 'A';
  }
  return shown;
}

std::string file_name(const char* stored) {
  const std::string name = text(stored);
  // Without a separator find_last_of gives npos, and npos + 1 wraps to 0, so the whole name is
  // kept.
  return name.substr(name.find_last_of("/\\") + 1);
}

std::string ranges(std::vector<std::uint32_t> numbers) {
  std::sort(numbers.begin(), numbers.end());
  std::string shown;
  // A run lasts while values grow as fast as positions: 3, 1, 2, 7 gives "1-3, 7". A duplicate
  // ends the run, so 5, 5 gives "5, 5".
  for (std::size_t first = 0, next = 0; first < numbers.size(); first = next) {
    while (next < numbers.size() && numbers[next] - numbers[first] == next - first) ++next;
    shown += (shown.empty() ? "" : ", ") + std::to_string(numbers[first]);
    if (next - first > 1) shown += "-" + std::to_string(numbers[next - 1]);
  }
  return shown;
}

std::string counted(int count, const char* one, const char* many) {
  return std::to_string(count) + " " + (count == 1 ? one : many);
}

std::string release_series(int file_version) {
  constexpr int first = UG_FILE_V13;
  // Indexed by the distance from UG_FILE_V13, so repeated names hold places: versions 8, 9 and 10
  // above it are all "NX 3".
  static const char* const names[] = {
      "V13",     "V14",     "V15",     "V16",     "V17",     "V18",     "NX 1",    "NX 2",    "NX 3",    "NX 3",
      "NX 3",    "NX 4",    "NX 5",    "NX 6",    "NX 7",    "NX 7.5",  "NX 8",    "NX 8.5",  "NX 9",    "NX 10",
      "NX 11",   "NX 12",   "NX 1847", "NX 1872", "NX 1899", "NX 1926", "NX 1953", "NX 1980", "NX 2007", "NX 2206",
      "NX 2212", "NX 2306", "NX 2312", "NX 2406", "NX 2412", "NX 2506", "NX 2512"};
  const bool is_known = file_version >= first && file_version < first + static_cast<int>(std::size(names));
  return is_known ? names[file_version - first] : "unknown";
}
