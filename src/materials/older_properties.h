// Properties of materials before NX 7.5: sets whose members have fixed places, in place of a table with names.
#pragma once

#include <kelmug/materials.h>

#include <cstdint>
#include <span>
#include <vector>

#include "materials/property_sets.h"
#include "materials/property_table.h"

namespace kelmug {

class ug_om_segment;

/// An object with a set of properties. A material can share those of forming, strength and fatigue with others.
struct older_properties {
  enum kind_of_set { none = -1, isotropic, anisotropic, orthotropic, fluid, forming, strength, fatigue };

  kind_of_set kind = none;
  const char* name = nullptr;
  const char* category = nullptr;
  const char* text = nullptr;
  std::vector<UG_MATERIAL_VALUE> values;  // in the order of the records for hosts
};

/// Has no kind for a link that leads to none. Called under the loading lock, as `name_properties`.
const older_properties& find_older_properties(ug_om_segment& segment, std::int32_t link);

/// The set of a type of material; empty for types without one.
std::span<const property_sets::known_property> properties_of(std::uint32_t material_type);

/// The table that a newer release would have: the material's type, then what the release knows of the set.
std::vector<material_property> name_properties(ug_om_segment& segment, std::uint32_t material_type,
                                               std::span<const UG_MATERIAL_VALUE> values);

}  // namespace kelmug
