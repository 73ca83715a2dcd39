/*
 * Reads a material and hands its properties to hosts, from a table with names or from the sets of
 * older releases. The release decides on the source: from nx75 on it is the table, before that an
 * older_material, sometimes with a stored table besides. Most answers go through find_table, which
 * settles on one table and caches it. Values are then gathered by name into a vector in the order
 * of the host's record and copied over as a block. Bodies stay links while reading and become
 * objects when a host asks for them.
 */
#include "materials/material.h"

#include <algorithm>
#include <cstring>
#include <string>
#include <string_view>

#include "format/release.h"
#include "geometry/solid.h"
#include "materials/property_sets.h"
#include "objects/hand_out.h"
#include "objects/layers.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

// Stands in for a property that a table lacks, so that the values after it keep their places in
// the record.
constexpr UG_MATERIAL_VALUE no_value = number_value(UG_NO_MATERIAL_VALUE, -2);

UG_MATERIAL_VALUE value_of(const material_property* property) { return property ? property->in_record : no_value; }

// The record must be a plain row of values in the order of the vector. A shorter vector leaves the
// rest of the record as the host gave it, an empty one all of it. The 0 only gives guarded
// something to return.
template <class Record>
int copy_values(const std::vector<UG_MATERIAL_VALUE>& from, Record& to) {
  if (!from.empty()) std::memcpy(&to, from.data(), std::min(sizeof(to), from.size() * sizeof(from[0])));
  return 0;
}

}  // namespace

// --- Reading ---

void ug_material::take_area(record_cursor&, const record_area& area) {
  constexpr std::int32_t made_of_it = 0x280178A1;
  // Links are added to those of earlier areas and looked up in GetBodies.
  if (area.key == made_of_it) bodies_.insert(bodies_.end(), area.fields.links.begin(), area.fields.links.end());
}

void ug_material::read_record(record_cursor& in) {
  in.head(*this);
  std::vector<field_value> fields;
  read_own_layers(in, fields);  // one that can't be read to its end keeps what came before
  const stored_fields stored(fields);
  if (in.version() >= nx75) return read_table(stored, stored.integer("kind"));
  // This has to come before the table below: read_table keeps a library text that is already
  // there, but replaces the type with the one stored beside the table.
  older_ = std::make_unique<older_material>(segment(), stored);
  type_ = older_->type();
  library_ = older_->text();
  // NX 6 and NX 7 also have the table of later releases. There, two types are counted the other way round.
  const stored_object newer(segment(), stored.link("nx_material"));
  const std::int32_t type = newer.integer("kind");
  // 3 - type turns 1 into 2 and 2 into 1.
  if (newer.has("properties")) read_table(newer, type == 1 || type == 2 ? 3 - type : type);
}

void ug_material::read_table(const stored_fields& stored, std::int32_t type) {
  if (!library_) library_ = stored.text("library");
  table_ = stored.link("properties");
  // Types outside 0 to 30, and 3, leave type_ as it was and clear the listed mark.
  const bool is_known = type >= 0 && type <= 30 && type != 3;
  if (is_known) type_ = static_cast<std::uint32_t>(type);
  if (!is_known) set(listed, false);
}

// Runs under the loading lock and caches its result, so that make_table is called once, as it
// requires. A stored table goes before one made from older sets. Null means that there is none.
property_table* ug_material::find_table() {
  property_table** const table = known_table_.get(file().loading_lock(), [&] {
    if (older_ && !table_) return older_->make_table();
    property_table* const found = find_property_table(segment(), table_.value_or(-1));
    // Hosts go through the table of each material: in a damaged file, thousands can share a huge one.
    const ug_om_segment::copying counted(segment());
    if (found) segment().count_copy(found->GetPropertyCount() * sizeof(material_property));
    return found;
  });
  return table ? *table : nullptr;
}

// --- Answers ---

const char* ug_material::GetName() { return older_ && older_->name() ? older_->name() : ug_entity_details::GetName(); }

const char* ug_material::GetCategory() {
  if (older_ && older_->category()) return older_->category();
  return guarded<const char*>(nullptr, [&] {
    const property_table* table = find_table();
    const material_property* category = table ? table->find("Category") : nullptr;
    const auto* text = category ? std::get_if<const char*>(&category->value) : nullptr;
    return text ? *text : nullptr;
  });
}

UG_ITERATOR* ug_material::GetBodies() {
  return list_for_host(file().loading_lock(), body_list_, [&] {
    object_list bodies;
    for (const std::int32_t link : bodies_) {
      // A link to anything but a solid gives null here and is passed over.
      ug_solid* const body = as<ug_solid>(segment().object_at(link));
      if (body && body->wants_type_index()) bodies.add(body);
    }
    return ug_iterator(std::move(bodies));
  });
}

KELMUG_ERROR ug_material::GetPropertyTable(UG_PROPERTY_TABLE*& table) {
  return hand_out_read(table, [&]() -> UG_PROPERTY_TABLE* {
    try {
      return find_table();
    } catch (const read_error&) {
      return nullptr;  // a damaged one counts as none
    }
  });
}

/// The set of the material's type by the names that its table has. What that lacks stays without a value.
ug_material::values ug_material::find_values(const property_table& table) const {
  const std::span<const property_sets::known_property> set = properties_of(type_);
  const bool has_variants = file().get_version_code() >= nx2007;
  const material_property* control = table.find("ElasticDependencyControl");
  const auto* choice = control ? std::get_if<std::int32_t>(&control->value) : nullptr;
  enum { by_temperature = 4, by_frequency = 5 };

  // From nx2007 on, some names carry a suffix. For an isotropic property that can vary by
  // frequency, choice 5 tries the name with "Frequency" and falls back to the one with "Constant"
  // if that has no value. StructuralDamping of an anisotropic material doesn't vary, so it is
  // looked up as StructuralDampingConstant at once.
  const auto find = [&](const property_sets::known_property& known) {
    const std::string name = known.name;
    const bool is_damping = type_ == UG_MATERIAL_ANISOTROPIC && name == "StructuralDamping";
    const bool varies = type_ == UG_MATERIAL_ISOTROPIC && known.variants != property_sets::one;
    if (!has_variants || !(varies || is_damping)) return table.find(name);
    const material_property* variant = nullptr;
    if (varies && choice && *choice == by_temperature) variant = table.find(name + "Temperature");
    if (known.variants == property_sets::by_frequency_too && varies && choice && *choice == by_frequency) {
      variant = table.find(name + "Frequency");
    }
    return variant && variant->has_value ? variant : table.find(name + "Constant");
  };
  values found;
  // Each known property adds exactly one value, found or not; the fixed places used below depend
  // on that.
  for (const property_sets::known_property& known : set) found.push_back(value_of(find(known)));

  // Matrices follow their first element, whatever the names of the others.
  const auto take_matrix = [&](const char* first, std::size_t place, std::int32_t size) {
    // If ShearModulus is entry 20, entries 20 to 55 fill places 0 to 35. Without a first element,
    // what was found by name stays.
    const std::int32_t begin = table.index_of(first);
    for (std::int32_t i = 0; begin >= 0 && i < size; ++i) found[place++] = value_of(table.at(begin + i));
  };
  if (type_ == UG_MATERIAL_ANISOTROPIC) {
    take_matrix("ShearModulus", 0, 36);
    take_matrix("ThermalConductivity", 44, 9);
  }
  // The last of the places 8 to 10, where older_material::values puts the forming set.
  constexpr std::size_t stress_strain_curve = 10;
  if (type_ == UG_MATERIAL_ISOTROPIC && has_variants && !table.find("StressStrainCurve")) {
    found[stress_strain_curve] = value_of(table.find("WorkHardeningSlopeH"));
  }
  return found;
}

void ug_material::GetProperties(std::uint32_t& type, UG_MATERIAL_PROPERTIES& properties) {
  // Set outside of guarded, so that hosts get the type even if the properties fail.
  type = type_;
  guarded(0, [&] {
    if (properties_of(type_).empty()) return 0;
    // Isotropic and fluid materials use a table from nx7 on, others from nx75 on. Earlier files,
    // and those whose table has no first entry, answer from the older sets if they have them.
    const bool is_alike = type_ == UG_MATERIAL_ISOTROPIC || type_ == UG_MATERIAL_FLUID;
    const property_table* table = file().get_version_code() >= (is_alike ? nx7 : nx75) ? find_table() : nullptr;
    if (table && table->at(0)) return copy_values(find_values(*table), properties);
    return older_ ? copy_values(older_->values(type_), properties) : 0;
  });
}

/// Forming, strength or fatigue. Nothing for a material that can't have them.
ug_material::values ug_material::find_shared(older_properties::kind_of_set kind,
                                             std::span<const property_sets::known_property> set) {
  if (type_ != UG_MATERIAL_ISOTROPIC) return {};
  if (const older_properties* older = older_ ? older_->find_shared(kind) : nullptr) return older->values;
  const property_table* table = find_table();
  values found;
  for (const property_sets::known_property& known : set) {
    if (table) found.push_back(value_of(table->find(known.name)));
  }
  // The curve is the last member of the forming set, and its lookup by one fixed name is replaced
  // here.
  if (table && kind == older_properties::forming) found.back() = value_of(find_curve(*table));
  return found;
}

/// Stress over strain, which has several names.
const material_property* ug_material::find_curve(const property_table& table) const {
  // An absent name has a negative index, so before nx2212 the greater index is one that exists: 12
  // and -1 give entry 12. From nx2212 on the slope's entry has to be a single number, and if that
  // is UG_NO_MATERIAL_VALUE, the curve is looked up in its own table entry.
  const std::int32_t slope = table.index_of("WorkHardeningSlopeH");
  if (file().get_version_code() < nx2212) return table.at(std::max(slope, table.index_of("StressStrainCurve")));
  const material_property* found = table.at(slope);
  const auto* number = found ? std::get_if<UG_MATERIAL_SCALAR>(&found->value) : nullptr;
  if (!number) return nullptr;
  return number->value == UG_NO_MATERIAL_VALUE ? table.find("StressStrainCurveTable") : found;
}

// The values are complete before the copy begins, so a failure in find_shared leaves the record
// untouched.
void ug_material::GetFatigueProperties(UG_FATIGUE_PROPERTIES& properties) {
  guarded(0, [&] { return copy_values(find_shared(older_properties::fatigue, property_sets::fatigue), properties); });
}

void ug_material::GetFormingProperties(UG_FORMING_PROPERTIES& properties) {
  guarded(0, [&] { return copy_values(find_shared(older_properties::forming, property_sets::forming), properties); });
}

void ug_material::GetStrengthProperties(UG_STRENGTH_PROPERTIES& properties) {
  guarded(0, [&] { return copy_values(find_shared(older_properties::strength, property_sets::strength), properties); });
}

}  // namespace kelmug
