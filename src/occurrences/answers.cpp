// What a component shows of its part.
#include "assembly/component.h"
#include "part/part.h"

namespace kelmug {

KELMUG_ERROR ug_component::GetEntities(std::uint32_t, UG_ITERATOR*& entities, std::uint32_t) {
  entities = empty_list();
  return KELMUG_OK;
}

}  // namespace kelmug
