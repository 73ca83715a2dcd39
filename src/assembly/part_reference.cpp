/*
 * Finds the reference entity behind a link, either directly or through the part_file field of the
 * object to which it leads, and takes mass properties with their set names from a record's head.
 */
#include "assembly/part_reference.h"

#include "objects/attributes.h"
#include "objects/nested_records.h"
#include "objects/reference_entity.h"
#include "objects/segment.h"
#include "part/part.h"

namespace kelmug {

const ug_reference_entity* find_part_file(ug_om_segment& store, std::int32_t link) {
  if (const auto* direct = as<ug_reference_entity>(store.object_at(link))) return direct;
  return as<ug_reference_entity>(store.object_at(stored_object(store, link).link("part_file")));
}

void stored_head::take_nested(record_cursor&, const nested_record& record) {
  // Only the first MASSPR record counts; later ones change nothing.
  if (!record.is("MASSPR") || mass_properties) return;
  mass_properties = std::make_unique<UG_MASS_PROPERTIES>(mass_properties_of(record.fields));
  reference_set = record.fields.texts[0];
  component_set = record.fields.texts[1];
}

part_reference_heads::part_reference_heads(ug_part& part) : store_(*part.get_segment(assembly_store)) {}

}  // namespace kelmug
