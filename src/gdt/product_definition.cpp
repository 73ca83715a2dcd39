// What product definitions say of the dimensions that show them, and the geometry for which that holds.
#include <map>
#include <vector>

#include "annotations/associations.h"
#include "annotations/product_definition.h"
#include "annotations/shown_definitions.h"
#include "gdt/dimension.h"
#include "gdt/drawn_dimension.h"
#include "part/part.h"

namespace kelmug {
namespace {

// What the definition names comes first. Only if that yields nothing does the geometry of the
// drawn dimension take its place, and with no content the result is empty.
std::vector<UG_ASSOCIATED_OBJECT> find_shown_geometry(ug_annot_dimension& dimension) {
  std::vector<UG_ASSOCIATED_OBJECT> found;
  for (ug_entity* member : members_of_geometry(dimension.segment(), definition_of(dimension).geometry)) {
    const std::vector<UG_ASSOCIATED_OBJECT> objects = geometry_behind(dimension.segment(), member);
    found.insert(found.end(), objects.begin(), objects.end());
  }
  const drawn_dimension* drawn = dimension.content();
  if (!found.empty() || !drawn) return found;
  // The map drops repeats, keeping the last object with an id, and puts the rest in order of their
  // signed ids.
  std::map<std::int32_t, UG_ASSOCIATED_OBJECT> by_id;
  for (const UG_ASSOCIATED_OBJECT& object : drawn->geometry)
    by_id[static_cast<std::int32_t>(object.persistent_id)] = object;
  for (auto& [id, object] : by_id) {
    // The map holds copies, so the drawn dimension keeps its own values.
    std::ranges::fill(object.values, -1);
    found.push_back(object);
  }
  return found;
}

}  // namespace

const char* ug_annot_dimension::GetProductDefinitionName() { return definition_of(*this).name; }
std::uint32_t ug_annot_dimension::GetProductDefinitionNumber() { return definition_of(*this).number; }

KELMUG_ERROR ug_annot_dimension::GetAssociatedObjects(std::uint32_t& count, UG_ASSOCIATED_OBJECT*& objects) {
  count = 0;
  objects = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    // By now the outputs say that there is nothing, so a host that ignores the error still sees a
    // count of 0.
    if (!definition_of(*this).is_owned) return KELMUG_ENTITY_NOT_APPLICABLE;
    // The search reads from the segment and so runs under the loading lock. A null result means
    // that it failed, while an empty list is a success.
    const std::vector<UG_ASSOCIATED_OBJECT>* found = geometry_.get(file().loading_lock(), [&] {
      const ug_om_segment::copying counted(segment());
      return find_shown_geometry(*this);
    });
    if (!found) return KELMUG_READ_FAILED;
    objects = give_objects(*found);
    count = static_cast<std::uint32_t>(found->size());
    return KELMUG_OK;
  });
}

// Only whether the dimension owns its definition is passed on; give_background_fill sets both
// outputs.
KELMUG_ERROR ug_annot_dimension::GetBackgroundFill(std::uint8_t& is_filled, UG_COLOR*& color) {
  return guarded(KELMUG_READ_FAILED,
                 [&] { return give_background_fill(definition_of(*this).is_owned, is_filled, color); });
}

}  // namespace kelmug
