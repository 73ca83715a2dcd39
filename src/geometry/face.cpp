/*
 * Reads faces and finds their body, facets and translucency. A face without a translucency of its
 * own asks its body, and the faceted model comes from data kept for the whole part.
 */
#include "geometry/face.h"

#include "geometry/drawable.h"
#include "geometry/part_facets.h"
#include "geometry/solid.h"
#include "objects/iterator.h"
#include "part/part.h"

namespace kelmug {

void ug_face::take_area(record_cursor& in, const record_area& area) {
  if (area.kind == record_area::links) add_annotations(in, area);
}

void ug_face::take_member(record_cursor&, const member_value& value) {
  if (value.is("UGS::Solid::Topol", "m_attributeSource")) attribute_source_ = value.link();
}

// Plain code, as there are many of them. layouts/geometry.cpp tells the same fields to those who need others.
void ug_face::read_record(record_cursor& in) {
  const record_head head = in.head(*this);
  set_geometry_display(in, head.display, *this);
  set(own_color, ug_entity_details::GetColorIndex() >= 1 && ug_entity_details::GetColorIndex() <= 229);
  set_place(head);
  // Must be passed over from layout 15 on, or the translucency would be read from the wrong place.
  if (in.layout() >= 15) in.tag();
  // Keeps the low byte with its sign: 50 stays 50, while 0xFFFF becomes -1 and so refers to the
  // body.
  translucency_ = static_cast<std::int8_t>(in.u16());
}

std::int32_t ug_face::GetTranslucency() {
  // Read once, so that a set_translucency at the same time can't come between the test and the
  // use.
  const std::int8_t own = read_relaxed(translucency_);
  ug_solid* body = own < 0 ? get_last_body() : nullptr;
  // With no body to ask, the negative value goes out as 16 bits without a sign: -2 gives 65534.
  return body ? body->GetTranslucency() : static_cast<std::uint16_t>(own);
}

UG_ENTITY* ug_face::GetBody() { return for_host(get_body()); }
UG_ENTITY* ug_face::GetFacetedModel() {
  auto* facets = part().find_data<part_facets>();
  return facets ? for_host(facets->find_model(*this)) : nullptr;
}

}  // namespace kelmug
