#include "assembly/part_reference.h"

#include "objects/layers.h"
#include "objects/reference_entity.h"
#include "objects/segment.h"

namespace kelmug {

const ug_reference_entity* find_part_file(ug_om_segment& store, std::int32_t link) {
  if (const auto* direct = as<ug_reference_entity>(store.object_at(link))) return direct;
  return as<ug_reference_entity>(store.object_at(stored_object(store, link).link("part_file")));
}

}  // namespace kelmug
