/*
 * Answers a host's questions about the properties of a material. The constructor takes the list
 * and indexes the names; the getters that take a name look it up with find, which goes through
 * index_of and at, and ask for the one type that they can return. They start from a default answer
 * and call give, which replaces it only if both name and type match.
 */
#include "materials/property_table.h"

#include <algorithm>

#include "objects/hand_out.h"
#include "objects/host_memory.h"

namespace kelmug {

property_table::property_table(std::vector<material_property> properties) : properties_(std::move(properties)) {
  for (std::size_t i = 0; i < properties_.size(); ++i) {
    // The keys point to the names themselves, which must outlive the table. A later property of
    // the same name overwrites the place of an earlier one; one without a name can be had by index
    // alone.
    if (properties_[i].name) places_[properties_[i].name] = static_cast<std::int32_t>(i);
  }
}

std::int32_t property_table::index_of(std::string_view name) const {
  const auto known = places_.find(name);
  return known != places_.end() ? known->second : -1;
}

const material_property* property_table::at(std::int32_t index) const { return item_at(properties_, index); }

template <class Value>
const Value* property_table::find_value(const char* name) const {
  const material_property* property = name ? find(name) : nullptr;
  return property ? std::get_if<Value>(&property->value) : nullptr;
}

// The type of value picks the alternative of the variant, so a caller must pass exactly the stored
// type, such as a bool and not the host's uint8_t. On failure value stays as it was.
template <class Value>
KELMUG_ERROR property_table::give(const char* name, Value& value) const {
  const Value* known = find_value<Value>(name);
  if (known) value = *known;
  return known ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
}

KELMUG_ERROR property_table::GetPropertyName(std::int32_t index, char*& name) {
  name = nullptr;
  const material_property* property = at(index);
  if (!property) return KELMUG_INVALID_PARAMETER;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    name = host_text(property->name);
    return KELMUG_OK;
  });
}

KELMUG_ERROR property_table::GetPropertyType(const char* name, std::uint32_t& kind) {
  const material_property* property = name ? find(name) : nullptr;
  // The index in the variant is the kind itself, so moving an alternative would change what hosts
  // are told.
  kind = property ? static_cast<std::uint32_t>(property->value.index()) : std::uint32_t{UG_PROPERTY_OTHER};
  return property ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
}

KELMUG_ERROR property_table::GetTextValue(const char* name, char*& text) {
  text = nullptr;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    const char* known = nullptr;
    const KELMUG_ERROR status = give(name, known);
    text = host_text(known);
    return status;
  });
}

KELMUG_ERROR property_table::GetBoolValue(const char* name, std::uint8_t& value) {
  bool known = false;
  const KELMUG_ERROR status = give(name, known);
  value = known;
  return status;
}

KELMUG_ERROR property_table::GetIntValue(const char* name, std::uint32_t& value) {
  std::int32_t known = 0;
  const KELMUG_ERROR status = give(name, known);
  value = static_cast<std::uint32_t>(known);
  return status;
}

KELMUG_ERROR property_table::GetScalarValue(const char* name, UG_MATERIAL_SCALAR& value) {
  // What hosts get, along with the error, if the property is missing or has another type.
  value = scalar_in(nullptr, -1);
  return give(name, value);
}

KELMUG_ERROR property_table::GetScalarArrayValue(const char* name, std::int32_t& count, double*& values) {
  count = 0;
  values = nullptr;
  std::span<const double> known;
  if (const KELMUG_ERROR status = give(name, known); status != KELMUG_OK) return status;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    values = host_records(known, count);
    return KELMUG_OK;
  });
}

KELMUG_ERROR property_table::GetFieldValue(const char* name, UG_MATERIAL_FIELD& value) {
  value = field_of(scalar_in(nullptr, -1));
  return give(name, value);
}

KELMUG_ERROR property_table::GetMaterialValue(const char* name, UG_ENTITY*& material) {
  material = nullptr;
  return give(name, material);
}

KELMUG_ERROR property_table::GetMatrixValue(const char* name, UG_MATERIAL_MATRIX& value) {
  value = {};
  // -1 stands for no measure, which the zero from {} wouldn't say.
  value.measure = -1;
  return give(name, value);
}

KELMUG_ERROR property_table::GetTableValue(const char* name, UG_MATERIAL_TABLE& value) {
  value = {};
  return give(name, value);
}

}  // namespace kelmug
