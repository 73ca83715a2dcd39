#pragma once

#include <kelmug/materials.h>

#include <cstdint>
#include <optional>
#include <span>
#include <string_view>
#include <unordered_map>
#include <variant>
#include <vector>

namespace kelmug {

class ug_expression;
class ug_om_segment;
struct ug_unit;

constexpr UG_MATERIAL_VALUE number_value(double number, std::int32_t measure, const char* unit_name = nullptr) {
  return {UG_MATERIAL_NUMBER, {number}, measure, unit_name};
}

/// A named property. What it points to lives as long as the part.
struct material_property {
  /// In the order of `UG_PROPERTY_KIND`.
  using typed_value =
      std::variant<std::monostate, const char*, bool, std::int32_t, UG_MATERIAL_SCALAR, std::span<const double>,
                   UG_MATERIAL_FIELD, UG_ENTITY*, UG_MATERIAL_MATRIX, UG_MATERIAL_TABLE>;

  const char* name = nullptr;
  typed_value value;
  bool has_value = true;                               // fields can lack theirs
  UG_MATERIAL_VALUE in_record = number_value(-1, -1);  // as in the records of the material's type
};

/// What a user typed, if that is a number: it has the unit of the property. The value of an expression has the part's.
std::optional<double> typed_number(const ug_expression& expression);
UG_MATERIAL_SCALAR scalar_in(const ug_unit* unit, double number);
constexpr UG_MATERIAL_FIELD field_of(const UG_MATERIAL_SCALAR& number) { return {UG_MATERIAL_FIELD_NUMBER, {number}}; }
UG_MATERIAL_FIELD field_of(ug_om_segment& segment, std::span<const UG_MATERIAL_FIELD_ENTRY> columns);

class property_table final : public UG_PROPERTY_TABLE {
 public:
  explicit property_table(std::vector<material_property> properties);

  std::uint32_t GetPropertyCount() override { return static_cast<std::uint32_t>(properties_.size()); }
  KELMUG_ERROR GetPropertyName(std::int32_t index, char*& name) override;
  KELMUG_ERROR GetPropertyType(const char* name, std::uint32_t& kind) override;
  KELMUG_ERROR GetTextValue(const char* name, char*& text) override;
  KELMUG_ERROR GetBoolValue(const char* name, std::uint8_t& value) override;
  KELMUG_ERROR GetIntValue(const char* name, std::uint32_t& value) override;
  KELMUG_ERROR GetScalarValue(const char* name, UG_MATERIAL_SCALAR& value) override;
  KELMUG_ERROR GetScalarArrayValue(const char* name, std::int32_t& count, double*& values) override;
  KELMUG_ERROR GetFieldValue(const char* name, UG_MATERIAL_FIELD& value) override;
  KELMUG_ERROR GetMaterialValue(const char* name, UG_ENTITY*& material) override;
  KELMUG_ERROR GetMatrixValue(const char* name, UG_MATERIAL_MATRIX& value) override;
  KELMUG_ERROR GetTableValue(const char* name, UG_MATERIAL_TABLE& value) override;

  /// Of several with the same name the last one; -1 for none.
  std::int32_t index_of(std::string_view name) const;
  /// Null for an index out of range.
  const material_property* at(std::int32_t index) const;
  const material_property* find(std::string_view name) const { return at(index_of(name)); }

 private:
  template <class Value>
  const Value* find_value(const char* name) const;
  template <class Value>
  KELMUG_ERROR give(const char* name, Value& value) const;

  std::vector<material_property> properties_;
  std::unordered_map<std::string_view, std::int32_t> places_;
};

/// The table to which a material links, or null. Called under the loading lock.
property_table* find_property_table(ug_om_segment& segment, std::int32_t link);

}  // namespace kelmug
