#include "part/rm_part.h"

#include <algorithm>
#include <array>
#include <utility>

#include "format/release.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// The type for which an entry of the record holds, or 0.
std::int32_t type_of_settings(int type, int subtype, bool flag) {
  constexpr int others[] = {UG_TYPE_POINT, UG_TYPE_ARC,   UG_TYPE_CONIC,      UG_TYPE_BCURVE,
                            UG_TYPE_CSYS,  UG_TYPE_PLANE, UG_TYPE_DATUM_AXIS, UG_TYPE_DATUM_PLANE};
  if (type == UG_TYPE_LINE) return subtype == 2 ? 0 : UG_TYPE_LINE;
  if (type == UG_TYPE_BODY) return flag ? type : defaults_of_sheets;
  return std::ranges::find(others, type) != std::end(others) ? type : 0;
}

/// Normal, thick and thin: 0 to 2, and since NX 10 also 10, 12 and 8, as most files have them.
bool is_line_width(std::uint32_t stored, int version) {
  return stored <= 2 || (version >= nx10 && (stored == 8 || stored == 10 || stored == 12));
}

}  // namespace

// Plain code, as every load reads it. layouts/part.cpp tells the same fields to those who need others. A test over real
// files holds the two together.
void ug_rm_part::read_record(record_cursor& in) {
  in.skip_u16s(2);
  if (in.layout() < 38) in.skip_tags(256);
  if (in.version() == nx6 || in.version() == nx7) in.skip_tags(2);
  if (in.layout() >= 38) in.skip_list_of_tags();
  in.u8();

  default_settings& settings = in.part().settings().display_defaults;
  std::array<std::uint32_t, 3> general = {};
  for (std::int32_t count = in.count(19); count > 0; --count) {
    in.u16();
    const auto color = static_cast<std::uint32_t>(in.i32());
    const std::uint32_t font_code = 4 * static_cast<std::uint32_t>(in.i32());
    const auto width = static_cast<std::uint32_t>(in.i32());
    int type = in.i16(), subtype = in.i16();
    if (in.layout() < 33) std::swap(type, subtype);
    const bool flag = in.u8() == 1;
    if (type == 0) {
      general = {color, font_code, width};
      settings[defaults_of_all] = {color, font_code, width};
    } else if (const std::int32_t set_type = type_of_settings(type, subtype, flag)) {
      settings[set_type] = {color >= 1 && color <= 216 ? color : general[0],
                            font_code >= 4 && font_code <= 28 ? font_code : general[1],
                            is_line_width(width, in.version()) ? width : general[2]};
    }
  }
}

}  // namespace kelmug
