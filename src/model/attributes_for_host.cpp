// Attributes as hosts get them. They are read, but not given yet: numbers need the units that they are stored with.
#include "model/entity.h"

namespace kelmug {

KELMUG_ERROR ug_entity_details::GetAttributesOfLevel(std::int32_t, std::int32_t& count,
                                                     UG_OBJECT_ATTRIBUTE*& attributes) {
  count = 0;
  attributes = nullptr;
  return KELMUG_OK;
}

std::int64_t ug_entity_details::GetAttributes(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) {
  count = 0;
  attributes = nullptr;
  return 0;
}

}  // namespace kelmug
