/*
 * Reads the object in which a part describes itself and prepares its contents for hosts. The
 * record methods fill a ug_es_partattrib; the constructor of part_attributes then takes the first
 * one in the main store and points to its mass properties and box instead of copying them. That
 * object must therefore outlive the pointers. Without it they stay null and the lists empty.
 */
#include "attributes/part_attributes.h"

#include <algorithm>
#include <array>

#include "objects/attributes.h"
#include "objects/nested_records.h"
#include "part/part.h"

namespace kelmug {

void ug_es_partattrib::read_record(record_cursor& in) {
  in.head(*this);
  if (in.layout() >= 16) in.skip_fields("2s");
}

void ug_es_partattrib::take_nested(record_cursor&, const nested_record& record) {
  // The first mass properties count, while a later box replaces an earlier one.
  if (record.is("MASSPR") && !mass_properties_) {
    mass_properties_ = std::make_unique<UG_MASS_PROPERTIES>(mass_properties_of(record.fields));
  } else if (record.is("BBOXVL")) {
    std::array<double, 16> values;
    std::ranges::copy(record.fields.numbers, values.begin());
    bounding_box_ = std::make_unique<ug_matrix4X4>(values);
  }
}

/// The box of a part that stores none: at the origin and without size, its axes those of the part.
constexpr std::array<double, 16> no_box = {0, 0, 0, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 1, 0};

part_attributes::part_attributes(ug_part& part) : empty_box(no_box) {
  ug_om_segment& main = *part.get_segment(main_store);
  const ug_class_descriptor* stored = main.find_class_by_names("UGS::ES_part_attribute", "ES_part_attribute");
  if (!stored || stored->instance_count() == 0) return;
  auto* record = as<ug_es_partattrib>(stored->instance(0));
  if (!record) return;
  mass_properties = record->get_mass_properties();
  bounding_box = record->get_bounding_box();
  for (const ug_attr& attribute : record->get_attributes()) {
    // Left out are attributes without a title, references, and those not meant for hosts.
    if (!attribute.title || attribute.kind == ug_attr::reference || !attribute.is_for_host()) continue;
    attributes.add(attribute, main);
    if (attribute.kind == ug_attr::string) stored_texts_.emplace_back(attribute.title, attribute.text);
  }
  // Only now are addresses taken: while stored_texts_ still grew, it could move its elements and
  // leave earlier pointers dangling.
  for (ug_part_attributes& text : stored_texts_) texts.push_back(&text);
}

}  // namespace kelmug
