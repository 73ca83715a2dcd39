#include "gdt/tolerance_dimension.h"

#include <algorithm>
#include <iterator>

#include "format/release.h"
#include "gdt/tolerance_record.h"

namespace kelmug {
namespace {

/// Old releases store angles in degrees, and radii for diameters.
double value_of_old_release(ug_tolerance_dimension::stored_as form, double stored) {
  constexpr double radians = 0.01745328888888889;  // of a degree, as NX has it
  switch (form) {
    case ug_tolerance_dimension::major_angle: return (stored - 180) * radians;
    case ug_tolerance_dimension::minor_angle: return (180 - stored) * radians;
    case ug_tolerance_dimension::radius: return 2 * stored;
    default: return stored;
  }
}

}  // namespace

void ug_tolerance_dimension::read_record(record_cursor& in) {
  const std::uint16_t status = read_head(in).object.status;
  constexpr std::uint16_t outdated[] = {0x2002, 0x2082, 0x2003, 0x0082};  // the last two not for radii
  const auto* end = std::end(outdated) - (form_ == radius ? 2 : 0);
  if (std::find(outdated, end, status) != end) set(listed, false);

  read_drawn_head(in);
  const int version = in.version();
  in.skip_fields(version >= nx75 ? "3d l" : "l");
  in.bytes(version >= nx75 ? 18 : 30);
  if (version >= nx75) in.f64();
  if (version >= nx11) in.skip_fields("3d");
  in.skip_fields("2h");
  in.bytes(version >= nx85 ? 9 : version >= nx5 ? 6 : version > nx3 ? 3 : 2);
  value_ = in.f64();
  if (version >= nx5) return void(in.link());
  if (version == nx1) value_ = in.f64();  // the first one is another number there
  value_ = value_of_old_release(form_, value_);
}

}  // namespace kelmug
