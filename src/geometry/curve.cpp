/*
 * Fills in what curves share while a record is being read, and answers for it later. A member
 * value sets up the end point display, and a nested record can drop it again. The associated
 * object isn't kept: its link is looked up in the stored record at each call.
 */
#include "geometry/curve.h"

#include "objects/hand_out.h"
#include "objects/layers.h"
#include "objects/nested_records.h"
#include "part/part.h"

namespace kelmug {
void ug_curve::take_member(record_cursor& in, const member_value& value) {
  if (!value.is("UGS::BCSAPR", "m_endPointDisplayData") || !value.object) return;
  const std::int32_t kind = value.object.integer("kind");
  end_point_display_ = std::make_unique<UG_END_POINT_DISPLAY>();
  // Kinds above 10 become 1: 10 stays 10, but 11 gives 1.
  end_point_display_->kind = kind > 10 ? 1 : kind;
  end_point_display_->color = in.part().find_color(value.object.integer("color"));
}

void ug_curve::take_nested(record_cursor&, const nested_record& record) {
  constexpr std::int32_t ends_are_marked = 32;
  if (record.is("BCSAPR") && record.fields.integers[0] < ends_are_marked) end_point_display_.reset();
}

ug_entity* ug_curve::get_associated_object() const {
  const stored_object record(segment(), get_object_index());
  const stored_fields parameters = record.object("parameters");
  const auto [lies_on, taken_from] = associated_since();
  // The two cases count from different releases. A conic asks for nx8 when it was extracted, and
  // otherwise for one past the newest release, which no release up to that one reaches.
  const int since = parameters.is("WireFrame::CurveExtractParms") ? taken_from : lies_on;
  return file().get_version_code() >= since ? segment().object_at(parameters.link("object")) : nullptr;
}

KELMUG_ERROR ug_curve::give_end_point_display(UG_END_POINT_DISPLAY*& display) {
  return hand_out_known(end_point_display_.get(), display);
}

}  // namespace kelmug
