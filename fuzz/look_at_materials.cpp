// Walks physical materials and their properties.
#include "walk.h"

namespace kelmug::fuzz {
namespace {

/// Reads first and last, so that a wrong count shows.
void look_at(const double* values, std::int32_t count) {
  // With a count of 4 this reads values[0] and values[3]. With zero or less it reads nothing, so
  // values may then be null.
  if (count > 0) seen = seen + (values[0] + values[count - 1] > 0);
}

// Asks for the same property in one form after another, without a look at the type that
// GetPropertyType reports. The text and the numbers are blocks that this function has to free.
void look_at(UG_PROPERTY_TABLE& table, const char* name) {
  std::uint32_t code = 0;
  std::uint8_t flag = 0;
  char* text = nullptr;
  UG_MATERIAL_SCALAR scalar;
  UG_ENTITY* material = nullptr;
  table.GetPropertyType(name, code);
  table.GetTextValue(name, text);
  KELMUG::DeleteMemory(text);
  table.GetBoolValue(name, flag);
  table.GetIntValue(name, code);
  table.GetScalarValue(name, scalar);
  table.GetMaterialValue(name, material);
  std::int32_t count = 0;
  double* numbers = nullptr;
  table.GetScalarArrayValue(name, count, numbers);
  look_at(numbers, count);
  KELMUG::DeleteMemory(numbers);
  UG_MATERIAL_FIELD field;
  table.GetFieldValue(name, field);
  // The columns are read only if form says that the field holds them, so the form is tested before
  // the count.
  for (std::int32_t i = 0; field.form == UG_MATERIAL_FIELD_COLUMNS && i < field.columns.count; ++i) {
    look_at(field.columns.entries[i].values, field.columns.entries[i].count);
  }
  UG_MATERIAL_MATRIX matrix;
  table.GetMatrixValue(name, matrix);
  for (std::int32_t i = 0; i < matrix.rows; ++i) look_at(matrix.values[i], matrix.columns);
  UG_MATERIAL_TABLE columns;
  table.GetTableValue(name, columns);
  // A table is stored by column and the matrix above by row, so here the inner length is rows and
  // there it is columns.
  for (std::int32_t i = 0; i < columns.columns; ++i) look_at(columns.values[i], columns.rows);
}

void look_at(UG_MATERIAL& material) {
  std::uint32_t type = 0;
  UG_MATERIAL_PROPERTIES properties = {};
  UG_FATIGUE_PROPERTIES fatigue = {};
  UG_FORMING_PROPERTIES forming = {};
  UG_STRENGTH_PROPERTIES strength = {};
  material.GetName();
  material.GetCategory();
  material.GetBodies();
  material.GetProperties(type, properties);
  material.GetFatigueProperties(fatigue);
  material.GetFormingProperties(forming);
  material.GetStrengthProperties(strength);
  UG_PROPERTY_TABLE* table = nullptr;
  material.GetPropertyTable(table);
  // table can still be null after the call, which the loop condition catches.
  for (std::uint32_t i = 0; table && i < table->GetPropertyCount(); ++i) {
    char* name = nullptr;
    table->GetPropertyName(static_cast<std::int32_t>(i), name);
    look_at(*table, name);
    // The name is the key for each question in look_at, so it is freed only afterwards.
    KELMUG::DeleteMemory(name);
  }
}

}  // namespace

void look_at_material(UG_ENTITY& entity) {
  if (UG_MATERIAL* material = UG_MATERIAL::cast(&entity)) look_at(*material);
}

}  // namespace kelmug::fuzz
