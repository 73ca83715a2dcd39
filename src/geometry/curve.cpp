#include "geometry/curve.h"

#include <algorithm>

#include "format/release.h"
#include "objects/embedded_objects.h"
#include "objects/nested_records.h"
#include "part/part.h"

namespace kelmug {
namespace {

std::int32_t read_parameters(record_cursor& in, bool extracted) {
  in.skip_fields("G g");
  if (in.version() >= nx1847) skip_versioning_service(in);
  if (in.version() >= nx11) in.optional_values();
  in.skip_fields(extracted ? "2i 2h 2i d" : "2i 2h 2i");
  return in.link();
}

}  // namespace

void ug_curve::take_member(record_cursor& in, const member_value& value) {
  if (!value.is("UGS::BCSAPR", "m_endPointDisplayData")) return;
  const std::int32_t kind = value.fields.integers[1];
  end_point_display_ = std::make_unique<UG_END_POINT_DISPLAY>();
  end_point_display_->kind = kind > 10 ? 1 : kind;
  end_point_display_->color = in.part().find_color(value.fields.integers[0]);
}

void ug_curve::take_nested(record_cursor&, const nested_record& record) {
  constexpr std::int32_t ends_are_marked = 32;
  if (record.is("BCSAPR") && record.fields.integers[0] < ends_are_marked) end_point_display_.reset();
}

void ug_curve::read_curve_prologue(record_cursor& in, std::span<const std::uint16_t> untargeted_statuses) {
  read_prologue(in, untargeted_statuses);
  if (const ug_class_descriptor* curve = in.stored_class().find_ancestor("UGS::WireFrame::Curve")) {
    skip_geometry_cache(in, curve->parent());
    if (curve->version() >= 8) in.i32();
  }
}

void ug_curve::read_trailer(record_cursor& in, int since, std::span<const class_name> on_object_classes) {
  const ug_class_descriptor* parameters = in.class_reference();
  if (!parameters || in.version() < since) return;
  const bool extracted = parameters->name() == "UGS::WireFrame::CurveExtractParms";
  if (!extracted && std::ranges::find(on_object_classes, parameters->name()) == on_object_classes.end()) return;
  try {
    associated_object_ = read_parameters(in, extracted);
  } catch (const read_error&) {
    // The curve is complete without it.
  }
}

KELMUG_ERROR ug_curve::give_end_point_display(UG_END_POINT_DISPLAY*& display) {
  display = end_point_display_.get();
  return display ? KELMUG_OK : KELMUG_DATA_NOT_AVAILABLE;
}

}  // namespace kelmug
