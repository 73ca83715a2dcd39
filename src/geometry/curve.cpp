#include "geometry/curve.h"

#include <vector>

#include "objects/layers.h"
#include "objects/nested_records.h"
#include "part/part.h"

namespace kelmug {
void ug_curve::take_member(record_cursor& in, const member_value& value) {
  if (!value.is("UGS::BCSAPR", "m_endPointDisplayData")) return;
  const std::int32_t kind = value.object->integer("kind");
  end_point_display_ = std::make_unique<UG_END_POINT_DISPLAY>();
  end_point_display_->kind = kind > 10 ? 1 : kind;
  end_point_display_->color = in.part().find_color(value.object->integer("color"));
}

void ug_curve::take_nested(record_cursor&, const nested_record& record) {
  constexpr std::int32_t ends_are_marked = 32;
  if (record.is("BCSAPR") && record.fields.integers[0] < ends_are_marked) end_point_display_.reset();
}

void ug_curve::read_parameters(record_cursor& in, int since, int extracted_since) try {
  std::vector<field_value> values;
  const stored_fields parameters = read_object(in, values);
  const bool is_extracted = parameters.is("WireFrame::CurveExtractParms");
  if (in.version() >= (is_extracted ? extracted_since : since)) associated_object_ = parameters.link("object");
} catch (const read_error&) {
  // The curve is complete without them.
}

KELMUG_ERROR ug_curve::give_end_point_display(UG_END_POINT_DISPLAY*& display) {
  display = end_point_display_.get();
  return display ? KELMUG_OK : KELMUG_DATA_NOT_AVAILABLE;
}

}  // namespace kelmug
