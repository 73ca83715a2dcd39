/*
 * Joins up to four sets of properties into what a newer release would store as one material. The
 * basic set decides the type, and for isotropic materials the forming, strength and fatigue sets
 * fill fixed places among its values. The sets belong to the part and are only pointed to, while
 * the table made from them belongs to this object.
 */
#include "materials/older_material.h"

#include <algorithm>
#include <cstddef>
#include <utility>

#include "format/release.h"
#include "objects/layers.h"
#include "objects/part_file.h"
#include "objects/segment.h"

namespace kelmug {

older_material::older_material(ug_om_segment& segment, const stored_fields& stored) : segment_(segment) {
  // A link to a set of another kind counts as missing. The pointers are never null, so the other
  // methods look at the kind and not at the pointer.
  const auto find_set = [&](field_name link, older_properties::kind_of_set kind) {
    const older_properties& found = find_older_properties(segment, stored.link(link));
    return found.kind == kind ? &found : &find_older_properties(segment, -1);
  };
  basic_ = &find_older_properties(segment, stored.link("basic"));
  forming_ = find_set("forming", older_properties::forming);
  strength_ = find_set("strength", older_properties::strength);
  fatigue_ = find_set("fatigue", older_properties::fatigue);
}

// Isotropic is also the answer for a missing basic set, which is why make_table looks at the kind
// as well.
std::uint32_t older_material::type() const {
  switch (basic_->kind) {
    case older_properties::anisotropic: return UG_MATERIAL_ANISOTROPIC;
    case older_properties::orthotropic: return UG_MATERIAL_ORTHOTROPIC;
    case older_properties::fluid: return UG_MATERIAL_FLUID;
    default: return UG_MATERIAL_ISOTROPIC;
  }
}

const older_properties* older_material::find_shared(older_properties::kind_of_set kind) const {
  for (const older_properties* set : {forming_, strength_, fatigue_}) {
    if (set->kind == kind) return set;
  }
  return nullptr;
}

std::vector<UG_MATERIAL_VALUE> older_material::values(std::uint32_t type) const {
  if (basic_->kind == older_properties::none) return {};
  // All places have a value from the start, and the basic set replaces them only if it has the
  // size of the type's record.
  std::vector<UG_MATERIAL_VALUE> all(properties_of(type).size(), number_value(0, -2));
  if (basic_->values.size() == all.size()) all = basic_->values;
  if (type != UG_MATERIAL_ISOTROPIC) return all;
  const auto place = [&](const older_properties& shared, std::ptrdiff_t first) {
    std::ranges::copy(shared.values, all.begin() + first);
  };
  // Forming takes places 8 to 10, strength 11 to 13 and fatigue those from 14 on. A missing set
  // has no values and changes nothing.
  place(*forming_, 8);
  place(*strength_, 11);
  place(*fatigue_, 14);
  return all;
}

property_table* older_material::make_table() {
  const int version = segment_.file().get_version_code();
  const bool is_isotropic = basic_->kind == older_properties::isotropic;
  const bool has_set = is_isotropic || type() != UG_MATERIAL_ISOTROPIC;
  // From nx7 on, isotropic and fluid materials have only the table that their file stores.
  const bool needs_stored_one = version >= nx7 && (is_isotropic || type() == UG_MATERIAL_FLUID);
  if (!has_set || needs_stored_one) return nullptr;
  const bool is_whole = find_shared(older_properties::forming) && find_shared(older_properties::strength) &&
                        (find_shared(older_properties::fatigue) || version < nx2);
  std::vector<material_property> properties;
  // An isotropic material that lacks one of its sets gets a table without entries, not null.
  if (is_whole || !is_isotropic) properties = name_properties(segment_, type(), values(type()));
  const ug_om_segment::copying counted(segment_);                          // all materials can share a few sets
  segment_.count_copy(2 * properties.size() * sizeof(material_property));  // the table can find them by name
  // The pointer given out is valid as long as this object; a second call would destroy the table
  // that a host may hold.
  table_ = std::make_unique<property_table>(std::move(properties));
  return table_.get();
}

}  // namespace kelmug
