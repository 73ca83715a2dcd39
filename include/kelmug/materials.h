// What bodies are made of: physical materials with their density, strength and many more properties.
#pragma once

#include <kelmug/entity.h>

/// Stands in place of a number that a material doesn't have.
constexpr double UG_NO_MATERIAL_VALUE = -777777;

/// Which of its sets of properties a material has. There are others, up to 30: only their property table tells more.
enum UG_MATERIAL_TYPE : std::uint32_t {
  UG_MATERIAL_ISOTROPIC = 0,
  UG_MATERIAL_ORTHOTROPIC = 1,
  UG_MATERIAL_ANISOTROPIC = 2,
  UG_MATERIAL_FLUID = 4
};

enum UG_MATERIAL_VALUE_FORM : std::uint32_t {
  UG_MATERIAL_VALUES = 0,  ///< several, as a curve has them
  UG_MATERIAL_NUMBER = 1
};

struct UG_MATERIAL_VALUE_PAIR {
  double x;  ///< what the value depends on, such as a temperature
  double y;
};
struct UG_MATERIAL_VALUE_TABLE {
  std::int32_t count;
  const UG_MATERIAL_VALUE_PAIR* pairs;
};

/// A property, in the unit that it names. One that the material doesn't have is the number -1, or has the measure -2.
struct UG_MATERIAL_VALUE {
  UG_MATERIAL_VALUE_FORM form;  ///< tells the field of `value`
  union {
    double number;
    const UG_MATERIAL_VALUE_TABLE* table;
  } value;
  std::int32_t measure;   ///< `UG_MEASURE`, or one of materials; negative for none
  const char* unit_name;  ///< as "kg/mm^3"; null for none
};

struct UG_FORMING_PROPERTIES {
  UG_MATERIAL_VALUE work_hardening;
  UG_MATERIAL_VALUE forming_limit;
  UG_MATERIAL_VALUE stress_strain_curve;
};
struct UG_STRENGTH_PROPERTIES {
  UG_MATERIAL_VALUE yield;
  UG_MATERIAL_VALUE ultimate_tensile;
};
struct UG_FATIGUE_PROPERTIES {
  UG_MATERIAL_VALUE strength_coefficient;
  UG_MATERIAL_VALUE strength_exponent;
  UG_MATERIAL_VALUE ductility_coefficient;
  UG_MATERIAL_VALUE ductility_exponent;
};

/// Of materials that are alike in all directions.
struct UG_ISOTROPIC_PROPERTIES {
  UG_MATERIAL_VALUE youngs_modulus;
  UG_MATERIAL_VALUE poissons_ratio;
  UG_MATERIAL_VALUE shear_modulus;
  UG_MATERIAL_VALUE density;
  UG_MATERIAL_VALUE thermal_expansion;
  UG_MATERIAL_VALUE reference_temperature;
  UG_MATERIAL_VALUE plastic_strain_ratio;
  UG_MATERIAL_VALUE thermal_conductivity;
  UG_FORMING_PROPERTIES forming;
  UG_STRENGTH_PROPERTIES strength;
  UG_MATERIAL_VALUE specific_heat;
  UG_FATIGUE_PROPERTIES fatigue;
  UG_MATERIAL_VALUE latent_heat;
  UG_MATERIAL_VALUE phase_temperature;
  UG_MATERIAL_VALUE phase_temperature_range;
  UG_MATERIAL_VALUE phase_specific_heat;
  UG_MATERIAL_VALUE infrared_scattering;
  UG_MATERIAL_VALUE solar_scattering;
  UG_MATERIAL_VALUE infrared_extinction;
  UG_MATERIAL_VALUE solar_extinction;
  UG_MATERIAL_VALUE electrical_resistivity;
  UG_MATERIAL_VALUE greatest_tension;
  UG_MATERIAL_VALUE greatest_compression;
  UG_MATERIAL_VALUE greatest_shear_stress;  ///< in the plane
  UG_MATERIAL_VALUE greatest_tension_strain;
  UG_MATERIAL_VALUE greatest_compression_strain;
  UG_MATERIAL_VALUE greatest_shear_strain;  ///< in the plane
  UG_MATERIAL_VALUE tsai_wu_interaction;
  UG_MATERIAL_VALUE structural_damping;
};

/// Of materials with three axes, such as wood: arrays have a value for each.
struct UG_ORTHOTROPIC_PROPERTIES {
  UG_MATERIAL_VALUE youngs_modulus[3];
  UG_MATERIAL_VALUE poissons_ratio[3];
  UG_MATERIAL_VALUE density;
  UG_MATERIAL_VALUE shear_modulus[3];
  UG_MATERIAL_VALUE thermal_expansion[3];
  UG_MATERIAL_VALUE reference_temperature;
  UG_MATERIAL_VALUE thermal_conductivity[3];
  UG_MATERIAL_VALUE specific_heat;
  UG_MATERIAL_VALUE latent_heat;
  UG_MATERIAL_VALUE phase_temperature;
  UG_MATERIAL_VALUE phase_temperature_range;
  UG_MATERIAL_VALUE phase_specific_heat;
  UG_MATERIAL_VALUE infrared_scattering;
  UG_MATERIAL_VALUE solar_scattering;
  UG_MATERIAL_VALUE infrared_extinction;
  UG_MATERIAL_VALUE solar_extinction;
  UG_MATERIAL_VALUE electrical_resistivity;
  UG_MATERIAL_VALUE greatest_tension[3];
  UG_MATERIAL_VALUE greatest_compression[3];
  UG_MATERIAL_VALUE greatest_shear_stress;  ///< in the plane
  UG_MATERIAL_VALUE greatest_tension_strain[3];
  UG_MATERIAL_VALUE greatest_compression_strain[3];
  UG_MATERIAL_VALUE greatest_shear_strain;  ///< in the plane
  UG_MATERIAL_VALUE tsai_wu_interaction;
  UG_MATERIAL_VALUE structural_damping;
};

/// Of materials that differ in every direction.
struct UG_ANISOTROPIC_PROPERTIES {
  UG_MATERIAL_VALUE stiffness[6][6];  ///< by row
  UG_MATERIAL_VALUE density;
  UG_MATERIAL_VALUE thermal_expansion[6];
  UG_MATERIAL_VALUE reference_temperature;
  UG_MATERIAL_VALUE thermal_conductivity[3][3];  ///< by row
  UG_MATERIAL_VALUE specific_heat;
  UG_MATERIAL_VALUE structural_damping;
};

struct UG_FLUID_PROPERTIES {
  UG_MATERIAL_VALUE density;
  UG_MATERIAL_VALUE thermal_conductivity;
  UG_MATERIAL_VALUE thermal_expansion;
  UG_MATERIAL_VALUE dynamic_viscosity;
  UG_MATERIAL_VALUE specific_heat;
  UG_MATERIAL_VALUE gas_constant;
  UG_MATERIAL_VALUE bulk_modulus;
  UG_MATERIAL_VALUE speed_of_sound;
  UG_MATERIAL_VALUE structural_damping;
  UG_MATERIAL_VALUE molar_mass;
};

/// The set of a material. Its `UG_MATERIAL_TYPE` tells which.
union UG_MATERIAL_PROPERTIES {
  UG_ISOTROPIC_PROPERTIES isotropic;
  UG_ORTHOTROPIC_PROPERTIES orthotropic;
  UG_ANISOTROPIC_PROPERTIES anisotropic;
  UG_FLUID_PROPERTIES fluid;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_MATERIAL_VALUE) == 32, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || sizeof(UG_MATERIAL_VALUE_TABLE) == 16, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || sizeof(UG_ISOTROPIC_PROPERTIES) == 1120, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || sizeof(UG_ORTHOTROPIC_PROPERTIES) == 1376, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || sizeof(UG_ANISOTROPIC_PROPERTIES) == 1760, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || sizeof(UG_FLUID_PROPERTIES) == 320, "layout shared with hosts");

/// Kind of a property, and with it the operation of `UG_PROPERTY_TABLE` that gives its value.
enum UG_PROPERTY_KIND : std::uint32_t {
  UG_PROPERTY_OTHER = 0,  ///< has no operation
  UG_PROPERTY_TEXT = 1,
  UG_PROPERTY_BOOL = 2,
  UG_PROPERTY_INTEGER = 3,
  UG_PROPERTY_SCALAR = 4,
  UG_PROPERTY_SCALAR_ARRAY = 5,
  UG_PROPERTY_FIELD = 6,     ///< a number, or how it depends on others: the kind of nearly all that analysis uses
  UG_PROPERTY_MATERIAL = 7,  ///< another material
  UG_PROPERTY_MATRIX = 8,
  UG_PROPERTY_TABLE_OF_ROWS = 9
};

/// A number in the unit that it names. `UG_NO_MATERIAL_VALUE` for none.
struct UG_MATERIAL_SCALAR {
  double value;
  std::int32_t measure;           ///< -1 for a number without unit
  const char* unit_name;          ///< null for none, like the next ones
  const char* unit_display_name;  ///< only of units that a user defined, like the next one
  const char* unit_description;
  std::uint32_t unit_index;  ///< which unit of the measure, from 1
};

/// What a field depends on, or what it gives.
struct UG_MATERIAL_FIELD_ENTRY {
  const char* name;  ///< as "temperature"; null for none
  std::int32_t count;
  const double* values;
  std::int32_t measure;  ///< this and the next ones as in `UG_MATERIAL_SCALAR`
  const char* unit_name;
  const char* unit_display_name;
  const char* unit_description;
  std::uint32_t unit_index;
};

enum UG_MATERIAL_FIELD_FORM : std::int32_t {
  UG_MATERIAL_FIELD_NUMBER = 0,
  UG_MATERIAL_FIELD_COLUMNS = 1  ///< what it depends on comes first
};

struct UG_MATERIAL_FIELD_COLUMN_LIST {
  std::int32_t count;
  const UG_MATERIAL_FIELD_ENTRY* entries;
};

struct UG_MATERIAL_FIELD {
  UG_MATERIAL_FIELD_FORM form;  ///< tells which of the next ones it has
  union {
    UG_MATERIAL_SCALAR number;  ///< -1 without a unit for none; only "RRatio" can really be -1
    UG_MATERIAL_FIELD_COLUMN_LIST columns;
  };
};

struct UG_MATERIAL_MATRIX {
  std::int32_t rows;
  std::int32_t columns;
  const double* const* values;  ///< by row
  std::int32_t measure;         ///< this and the next ones as in `UG_MATERIAL_SCALAR`
  const char* unit_name;
  const char* unit_display_name;
  const char* unit_description;
  std::uint32_t unit_index;
};

struct UG_MATERIAL_TABLE_UNIT {
  const char* name;
  const char* display_name;
  const char* description;
  std::uint32_t index;
};
struct UG_MATERIAL_TABLE {
  std::int32_t columns;
  std::int32_t rows;
  const double* const* values;          ///< by column, as the next ones
  const std::int32_t* measures;         ///< -1 for numbers without unit
  const UG_MATERIAL_TABLE_UNIT* units;  ///< as in `UG_MATERIAL_SCALAR`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_MATERIAL_SCALAR) == 48, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || sizeof(UG_MATERIAL_FIELD_ENTRY) == 64, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || sizeof(UG_MATERIAL_FIELD) == 56, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || sizeof(UG_MATERIAL_MATRIX) == 56, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || sizeof(UG_MATERIAL_TABLE) == 32, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || sizeof(UG_MATERIAL_TABLE_UNIT) == 32, "layout shared with hosts");

/// All properties of a material, by their names: "MassDensity", "YoungsModulus", "Category"... Newer releases say
/// "MassDensityConstant" and so on where a value can also depend on others. A name counts with its capital letters. All
/// operations give `KELMUG_INVALID_PARAMETER` for an unknown name, and for a property of another kind.
struct UG_PROPERTY_TABLE {
  virtual std::uint32_t GetPropertyCount() = 0;
  virtual KELMUG_ERROR GetPropertyName(std::int32_t index, char*& name) = 0;        ///< null for none; release it
  virtual KELMUG_ERROR GetPropertyType(const char* name, std::uint32_t& kind) = 0;  ///< `UG_PROPERTY_KIND`
  virtual KELMUG_ERROR GetTextValue(const char* name, char*& text) = 0;             ///< null for none; release it
  virtual KELMUG_ERROR GetBoolValue(const char* name, std::uint8_t& value) = 0;
  virtual KELMUG_ERROR GetIntValue(const char* name, std::uint32_t& value) = 0;
  virtual KELMUG_ERROR GetScalarValue(const char* name, UG_MATERIAL_SCALAR& value) = 0;
  virtual KELMUG_ERROR GetScalarArrayValue(const char* name, std::int32_t& count, double*& values) = 0;  ///< release it
  virtual KELMUG_ERROR GetFieldValue(const char* name, UG_MATERIAL_FIELD& value) = 0;
  virtual KELMUG_ERROR GetMaterialValue(const char* name, UG_ENTITY*& material) = 0;  ///< cast to `UG_MATERIAL`
  virtual KELMUG_ERROR GetMatrixValue(const char* name, UG_MATERIAL_MATRIX& value) = 0;
  virtual KELMUG_ERROR GetTableValue(const char* name, UG_MATERIAL_TABLE& value) = 0;

 protected:
  ~UG_PROPERTY_TABLE() = default;
};

/// A physical material: `UG_BODY::GetMaterial`, or the part's objects of `UG_TYPE_MATERIAL`.
struct UG_MATERIAL {
  virtual const char* GetName() = 0;            ///< as "Steel"; null when it has none
  virtual const char* GetCategory() = 0;        ///< as "METAL"; null for none
  virtual const char* GetAdditionalText() = 0;  ///< the library that it was taken from; null for none
  virtual UG_ITERATOR* GetBodies() = 0;         ///< made of it; cast to `UG_BODY`
  /// The set of properties that its type has. Materials of other types leave `properties` as they were. Some of NX 1926
  /// to 1980 have density 0 and no Young's modulus here, and both in `GetPropertyTable`.
  virtual void GetProperties(std::uint32_t& type, UG_MATERIAL_PROPERTIES& properties) = 0;
  /// Only of isotropic materials, like the next two. Others leave `properties` as they were.
  virtual void GetFatigueProperties(UG_FATIGUE_PROPERTIES& properties) = 0;
  virtual void GetFormingProperties(UG_FORMING_PROPERTIES& properties) = 0;
  virtual void GetStrengthProperties(UG_STRENGTH_PROPERTIES& properties) = 0;
  virtual void GetMaterialType(std::uint32_t& type) = 0;                 ///< `UG_MATERIAL_TYPE`
  virtual KELMUG_ERROR GetPropertyTable(UG_PROPERTY_TABLE*& table) = 0;  ///< null when it has none

  static UG_MATERIAL* cast(UG_ENTITY* entity) {
    return static_cast<UG_MATERIAL*>(kelmug_cast(entity, UG_INTERFACE_MATERIAL));
  }

 protected:
  ~UG_MATERIAL() = default;
};
