#include "geometry/topology.h"

#include "geometry/solid.h"
#include "part/part.h"

namespace kelmug {

ug_solid* ug_topology::get_last_body() const { return as<ug_solid>(segment().try_object_at(body_)); }

bool ug_topology::join(std::int32_t body) {
  if (has(listed_by_body) || (body_ >= 0 && body_ != body)) return false;
  set(listed_by_body);
  body_ = body;
  return true;
}

std::int32_t ug_topology::get_identifier() const {
  const ug_solid* body = get_body();
  return body ? identifier_ + body->get_identifier_offset() : identifier_;
}

void ug_topology::add_annotations(record_cursor& in, const record_area& area) {
  for (const std::int32_t link : area.fields.links) {
    ug_entity* linked = in.segment().object_at(link);
    if (linked && linked->GetType() == UG_TYPE_ANNOTATION) add_annotation(linked);
  }
}

ug_solid* ug_topology::body_of_color() {
  return ug_entity_details::GetColorIndex() >= color_of_body ? get_last_body() : nullptr;
}

std::uint16_t ug_topology::GetColorIndex() {
  ug_solid* body = body_of_color();
  return body ? body->GetColorIndex() : ug_entity_details::GetColorIndex();
}

UG_COLOR* ug_topology::GetColor() {
  ug_solid* body = body_of_color();
  return body ? body->GetColor() : ug_entity_details::GetColor();
}

std::uint16_t ug_topology::GetLayer() {
  ug_solid* body = get_last_body();
  return body ? body->GetLayer() : ug_entity_details::GetLayer();
}

}  // namespace kelmug
