#include "geometry/edge.h"

#include "geometry/solid.h"
#include "part/part.h"

namespace kelmug {

void ug_edge::take_area(record_cursor& in, const record_area& area) {
  if (area.kind == record_area::links || area.kind == record_area::one_link) add_annotations(in, area);
}

// Plain code, as there are many of them. layouts/geometry.cpp tells the same fields to those who need others.
void ug_edge::read_record(record_cursor& in) { set_place(in.head(*this)); }

UG_ENTITY* ug_edge::GetBody() { return for_host(get_body()); }

}  // namespace kelmug
