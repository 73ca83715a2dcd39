/*
 * Reads the property sets of older materials, finds units for their values and gives them the
 * names that newer tables use. A link is looked up in the part's part_property_sets; if it's new
 * there, the class name of its object selects an entry of stored_sets, and a set_reader reads the
 * members in stored order. Outside nx2 an expression brings no unit of its own, so guess_unit
 * compares its stored number with the typed one. name_properties later turns such values into
 * entries of a table, with curves split into columns once and cached beside the sets.
 */
#include "materials/older_properties.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <string_view>
#include <unordered_map>
#include <utility>

#include "expressions/expression.h"
#include "materials/older_units.h"
#include "materials/unit.h"
#include "objects/entity.h"
#include "objects/find_or_make.h"
#include "objects/layers.h"
#include "objects/record_cursor.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {
namespace {

using property_sets::known_property;

// Its index in stored_sets is the kind, so an entry and its enumerator must move together.
struct stored_set {
  const char* class_name;
  std::span<const known_property> properties;
};

/// In the order of `kind_of_set`.
constexpr stored_set stored_sets[] = {
    {"SFMAT_material_iso", property_sets::isotropic},       {"SFMAT_material_aniso", property_sets::anisotropic},
    {"SFMAT_material_ortho", property_sets::orthotropic},   {"SFMAT_material_fluid", property_sets::fluid},
    {"SFMAT_material_formability", property_sets::forming}, {"SFMAT_material_strength", property_sets::strength},
    {"SFMAT_material_fatigue", property_sets::fatigue},
};

/// The places of a set's members in the order in which its object stores them.
std::vector<std::size_t> stored_places(const stored_set& set, int version) {
  std::vector<std::size_t> places;
  for (std::size_t i = 0; i < set.properties.size(); ++i) {
    const known_property& property = set.properties[i];
    // Members that belong to another set, or came with a later release, aren't in the object and
    // would shift all that follows.
    if (property.owner == property_sets::of_material && version >= property.since) places.push_back(i);
  }
  // The thermal conductivity stands before the strain ratio.
  if (set.properties.data() == property_sets::isotropic) std::swap(places[6], places[7]);
  return places;
}

// The last match counts, so with inch set an inch entry goes before a metric one that stands
// earlier. The measure must be in the list, as there is no default.
const typed_units& units_of(std::int32_t measure, bool inch) {
  const typed_units* found = nullptr;
  for (const typed_units& known : property_sets::units_of_old_materials) {
    if (known.measure == measure && (inch || !known.inch)) found = &known;
  }
  return *found;
}

// Finds the unit that turns the stored number into the typed one. With factor 1.8 and zero 32, a
// stored 20 gives 68 and fits a typed 68. An exact match counts even if the tolerance is 0. The
// entry with factor 0 ends the list, and its name is the answer when none fits.
const char* find_typed_unit(const typed_units& units, double stored, double typed) {
  const typed_unit* unit = units.units;
  for (; unit->factor != 0; ++unit) {
    const double distance = std::abs(stored * unit->factor + unit->zero - typed);
    if (distance < unit->tolerance || distance == 0) break;
  }
  return unit->name;
}

// Reads one set from a cursor that is already open on its object. The methods share the cursor, so
// they have to run in the order in which the object stores its parts.
class set_reader {
 public:
  explicit set_reader(record_cursor& in) : in_(in) {
    const std::string_view release = in.segment().release_name();
    inch_ = release.find("Unigraphics NX") != release.npos || release.find("V2.0") != release.npos;
  }

  older_properties read(older_properties::kind_of_set kind);

 private:
  bool read_value(const known_property& property, UG_MATERIAL_VALUE& value);
  void read_table(UG_MATERIAL_VALUE& value);
  const ug_expression* read_expression(UG_MATERIAL_VALUE& value);
  void guess_unit(const known_property& property, const ug_expression* expression, UG_MATERIAL_VALUE& value) const;

  record_cursor& in_;
  bool inch_;
};

// A unit without a name counts as no unit: the measure is -1, which read_value and guess_unit also
// use for that.
void take_unit(const ug_unit* unit, UG_MATERIAL_VALUE& value) {
  value.measure = unit && unit->name ? unit->measure : -1;
  value.unit_name = unit ? unit->name : nullptr;
}

/// A curve: its abscissas, then its ordinates.
void set_reader::read_table(UG_MATERIAL_VALUE& value) {
  std::vector<UG_MATERIAL_VALUE_PAIR> pairs(static_cast<std::size_t>(in_.list_count(8)));
  for (UG_MATERIAL_VALUE_PAIR& pair : pairs) pair.x = in_.f64();
  const auto ordinates = static_cast<std::size_t>(in_.list_count(8));
  // Surplus ordinates are read as well, or the cursor would stop short of the unit. With 3
  // abscissas and 5 ordinates, the last two are dropped.
  for (std::size_t i = 0; i < ordinates; ++i) {
    const double y = in_.f64();
    if (i < pairs.size()) pairs[i].y = y;
  }
  // The segment keeps the pairs and the table, since the vector ends with this method. The address
  // of the table also serves as the key in curve_of.
  const UG_MATERIAL_VALUE_TABLE table = {static_cast<std::int32_t>(pairs.size()), in_.segment().keep(pairs)};
  value.form = UG_MATERIAL_VALUES;
  value.value.table = in_.segment().keep_one(table);
  if (in_.version() >= nx2) take_unit(find_unit(in_.segment(), in_.link()), value);
}

// Sets number and unit itself only for an expression with a typed number in nx2. Otherwise the
// caller goes on to guess_unit with the expression returned.
const ug_expression* set_reader::read_expression(UG_MATERIAL_VALUE& value) {
  const std::int32_t link = in_.link();
  if (!as<ug_reference_entity>(in_.segment().object_at(link))) value.value.number = -1;
  const ug_expression* expression = find_expression(in_.segment(), link);
  const std::optional<double> typed = expression ? typed_number(*expression) : std::nullopt;
  if (!typed || in_.version() != nx2) return expression;
  value.value.number = *typed;
  const stored_object stored(expression->segment(), expression->get_object_index());
  take_unit(find_unit(expression->segment(), stored.link("unit")), value);
  return expression;
}

void set_reader::guess_unit(const known_property& property, const ug_expression* expression,
                            UG_MATERIAL_VALUE& value) const {
  // A measure per length has no unit in files before nx6.
  const bool has_unit =
      property.measure >= 0 && (property.measure != property_sets::per_length || in_.version() >= nx6);
  value.measure = has_unit ? property.measure : -1;
  value.unit_name = nullptr;
  if (!has_unit) {
    if (expression) value.value.number = expression->get_number();
    return;
  }
  const typed_units& units = units_of(property.measure, inch_);
  value.unit_name = units.units[0].name;
  // Curves come with a null expression and leave here with the first unit of the list, before the
  // lines below write a number over their value.
  if (!expression) return;
  value.value.number = -1;
  // Without a stored formula the number stays -1 and the unit is the first of the list.
  if (!expression->get_stored_formula()) return;
  const double stored = expression->get_number();
  value.value.number = typed_number(*expression).value_or(stored);
  value.unit_name = find_typed_unit(units, stored, value.value.number);
}

/// False when no value stands there.
bool set_reader::read_value(const known_property& property, UG_MATERIAL_VALUE& value) {
  const ug_class_descriptor* stored = in_.class_reference();
  if (!stored) return false;
  if (stored->name().text.find("SFMAT_property_table") != std::string_view::npos) {
    read_table(value);
    // In nx2 the unit may be missing from the curve, from there up to nx5 it's taken as read, even
    // if there is none, and in other releases it comes from the property.
    const bool has_unit = in_.version() == nx2 ? value.measure != -1 : in_.version() > nx2 && in_.version() <= nx5;
    if (!has_unit) guess_unit(property, nullptr, value);
  } else {
    const ug_expression* expression = read_expression(value);
    const bool has_unit = in_.version() == nx2 && value.value.number != -1 && value.measure >= 0;
    if (!has_unit) guess_unit(property, expression, value);
  }
  return true;
}

older_properties set_reader::read(older_properties::kind_of_set kind) {
  const stored_set& set = stored_sets[kind];
  older_properties read;
  read.kind = kind;
  // Kind and size are set before anything is read, so a set that breaks off still counts as its
  // kind and has all its places.
  read.values.assign(set.properties.size(), number_value(0, -2));
  try {
    read.name = in_.typed_text();
    read.category = in_.typed_text();
    in_.u8();
    read.text = in_.typed_text();
    in_.u8();
    const std::vector<std::size_t> places = stored_places(set, in_.version());
    std::size_t known = 0;  // a missing value doesn't count: what follows has the unit of the place before its own
    for (const std::size_t place : places) {
      UG_MATERIAL_VALUE& value = read.values[place];
      // If places are 0, 1, 2 and the second value is missing, the third goes to place 2 but is
      // read with the property of place 1.
      if (read_value(set.properties[places[known]], value)) ++known;
      // Strength values that end up without a unit name count as stresses in psi.
      if (kind != older_properties::strength || value.unit_name) continue;
      value.measure = property_sets::stress;
      value.unit_name = "lbf/in^2(psi)";
    }
  } catch (const read_error&) {
    // What was read before stays.
  }
  return read;
}

/// The unit of that name, which old releases write with other capital letters.
std::uint32_t index_of_unit(const UG_MATERIAL_VALUE& value) {
  return is_known_measure(value.measure) ? static_cast<std::uint32_t>(find_unit_code(value.measure, value.unit_name))
                                         : 0;
}

UG_MATERIAL_SCALAR scalar_of(const UG_MATERIAL_VALUE& value) {
  return {value.value.number, value.measure, value.unit_name, nullptr, nullptr, index_of_unit(value)};
}

/// Each set is read once: in a damaged file, a million materials could share one with large curves.
class part_property_sets final : public part_data {
 public:
  explicit part_property_sets(ug_part& part) : segment_(*part.get_segment(main_store)) {}

  // The reference stays valid while sets are added, as an unordered_map doesn't move its elements.
  // older_material relies on this when it keeps the addresses.
  const older_properties& find(std::int32_t link) {
    return find_or_make(sets_, link, [&] { return read(link); });
  }
  // For curves only: the key is the address of the value's table, not its contents.
  UG_MATERIAL_FIELD curve_of(const UG_MATERIAL_VALUE& value) {
    return find_or_make(curves_, value.value.table, [&] { return split(value); });
  }

 private:
  older_properties read(std::int32_t link) const;
  UG_MATERIAL_FIELD split(const UG_MATERIAL_VALUE& value) const;

  ug_om_segment& segment_;
  std::unordered_map<std::int32_t, older_properties> sets_;
  std::unordered_map<const UG_MATERIAL_VALUE_TABLE*, UG_MATERIAL_FIELD> curves_;
};

/// A curve over the temperature.
UG_MATERIAL_FIELD part_property_sets::split(const UG_MATERIAL_VALUE& value) const {
  const UG_MATERIAL_VALUE_TABLE& table = *value.value.table;
  std::vector<double> x, y;
  for (std::int32_t i = 0; i < table.count; ++i) {
    x.push_back(table.pairs[i].x);
    y.push_back(table.pairs[i].y);
  }
  // Both columns have the same count, and their numbers are kept by the segment because x and y
  // end here. A curve without a unit name gets index 0 and skips the lookup by name.
  const UG_MATERIAL_FIELD_ENTRY columns[] = {
      {nullptr, table.count, segment_.keep(x), property_sets::temperature, "C", nullptr, nullptr, 1},
      {nullptr, table.count, segment_.keep(y), value.measure, value.unit_name, nullptr, nullptr,
       value.unit_name ? index_of_unit(value) : 0}};
  return field_of(segment_, columns);
}

// An object without a class, or with one that isn't in stored_sets, gives an empty set, which find
// caches like any other.
older_properties part_property_sets::read(std::int32_t link) const {
  const ug_class_descriptor* stored = segment_.class_of(link);
  if (!stored) return {};
  const auto is_stored = [&](const stored_set& set) { return stored->name().text.ends_with(set.class_name); };
  const auto known = std::ranges::find_if(stored_sets, is_stored);
  if (known == std::end(stored_sets)) return {};
  // The cursor has to be opened on an entity; this one serves only for the reading and is dropped
  // afterwards.
  ug_entity nobody;
  nobody.attach(*stored, link, 0);
  record_cursor in(*stored);
  in.open(nobody);
  return set_reader(in).read(static_cast<older_properties::kind_of_set>(known - stored_sets));
}

}  // namespace

const older_properties& find_older_properties(ug_om_segment& segment, std::int32_t link) {
  return segment.part().data<part_property_sets>().find(link);
}

// Types without a set get an empty span, which callers use as the sign that there is nothing to
// fill.
std::span<const known_property> properties_of(std::uint32_t material_type) {
  switch (material_type) {
    case UG_MATERIAL_ISOTROPIC: return property_sets::isotropic;
    case UG_MATERIAL_ORTHOTROPIC: return property_sets::orthotropic;
    case UG_MATERIAL_ANISOTROPIC: return property_sets::anisotropic;
    case UG_MATERIAL_FLUID: return property_sets::fluid;
    default: return {};
  }
}

// Entry 0 is the type. Properties newer than the file are left out, so places in the table can
// differ from those in the set: if set[2] is too new, set[3] becomes entry 3 and not 4.
std::vector<material_property> name_properties(ug_om_segment& segment, std::uint32_t material_type,
                                               std::span<const UG_MATERIAL_VALUE> values) {
  auto& sets = segment.part().data<part_property_sets>();
  std::vector<material_property> named(1);
  named[0].name = "MaterialType";
  named[0].value = static_cast<std::int32_t>(material_type);
  const std::span<const known_property> set = properties_of(material_type);
  for (std::size_t i = 0; i < std::min(set.size(), values.size()); ++i) {
    if (segment.file().get_version_code() < set[i].since) continue;
    const UG_MATERIAL_VALUE& value = values[i];
    const bool is_number = value.form == UG_MATERIAL_NUMBER;
    material_property& property = named.emplace_back();
    property.name = set[i].name;
    // Fields take a single number or a curve. A property that isn't a field can't have a curve and
    // gets a scalar made without a value.
    if (set[i].is_field) {
      property.value = is_number ? field_of(scalar_of(value)) : sets.curve_of(value);
    } else {
      property.value = is_number ? scalar_of(value) : scalar_in(nullptr, -1);
    }
  }
  return named;
}

}  // namespace kelmug
