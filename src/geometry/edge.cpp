#include "geometry/edge.h"

#include "geometry/solid.h"
#include "part/part.h"

namespace kelmug {

void ug_edge::take_area(record_cursor& in, const record_area& area) {
  if (area.kind == record_area::links || area.kind == record_area::one_link) add_annotations(in, area);
}

void ug_edge::read_record(record_cursor& in) { set_place(in.head(*this)); }

UG_ENTITY* ug_edge::GetBody() { return get_body(); }

KELMUG_ERROR ug_edge::IsMarked(std::uint8_t& marked) {
  marked = 0;
  const PS_COMPONENT* kernel = part().owner().kernel();
  for (const PS_ENTRY needed : {PS_LIST_EDGES, PS_LIST_FACES_OF_EDGE, PS_GET_VALUE_OF_FACE}) {
    if (!kernel || !kernel->entries[needed]) return KELMUG_NO_KERNEL;
  }
  ug_solid* body = get_body();
  return body ? body->find_mark(*this, marked) : KELMUG_OK;
}

}  // namespace kelmug
