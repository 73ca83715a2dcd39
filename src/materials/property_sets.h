// The properties of each type of material: a row for each place in the records that hosts get. Releases before NX 7.5 store
// exactly these, one after the other; newer ones have a table that names them.
#pragma once

#include <cstdint>

#include "format/release.h"

namespace kelmug::property_sets {

/// Which object of old releases has a property: that of the material itself, or one that it shares with others.
enum owner : std::uint8_t { of_material, of_forming, of_strength, of_fatigue };

/// Newer releases can store a property three times: as a constant, by temperature and by frequency.
enum variants : std::uint8_t { one, by_temperature, by_frequency_too };

// Rows are written by position, so the order of these members is built into the tables below, and
// a row that needs a late member must spell out those before it. {"FormingLimit"} alone is a field
// without a measure, known since the oldest release, stored once and in the material's own object.
struct known_property {
  const char* name;
  bool is_field = true;      // else a plain number
  // -1 stands for no measure, as for ratios, strains and exponents.
  std::int8_t measure = -1;  // as in measures.h
  // The first release that knows the property, so that one table serves several. For nx2 the
  // isotropic set ends after FatigueDuctExp, since LatentHeat and the rows below it came later.
  int since = oldest_release;
  // The type needs its namespace in front because the member has the same name within the struct,
  // as with the owner.
  property_sets::variants variants = one;
  property_sets::owner owner = of_material;
};

// Just the measures that these sets need, hence the gaps. The enum has no scope of its own, so a
// row can take a name as its measure without a cast, and the lists of older_units.h use the same
// names.
enum : std::int8_t {
  mass = 3,
  density = 4,
  velocity = 8,
  stress = 14,
  temperature = 18,
  conductivity = 21,
  expansion = 22,
  specific_heat = 23,
  viscosity = 30,
  per_length = 39,
  resistivity = 53,
  specific_energy = 58,
  // The square of area over force: 1 mm^4/mN^2 is 1000000 mm^4/N^2, since a millinewton is 0.001 N
  // and counts twice.
  per_stress_squared = 64,
};

// The isotropic set repeats these rows with of_forming as their owner, with the same names in the
// same order. Their places differ: WorkHardening is first here, but at 8 among the isotropic
// records.
constexpr known_property forming[] = {
    {"WorkHardening", false},
    {"FormingLimit"},
    {"StressStrainCurve"},
};

constexpr known_property strength[] = {
    {"Yield", true, stress},
    {"UltTensile", true, stress},
};

// These count from the oldest release, while the isotropic set has the same four from nx2 on.
constexpr known_property fatigue[] = {
    {"FatigueStrengthCoeff", true, stress},
    {"FatigueStrengthExp"},
    {"FatigueDuctCoeff"},
    {"FatigueDuctExp"},
};

// The one set with rows for other owners and for variants. A place counts the rows of all owners:
// SpecificHeat is at 13, although just eight rows of the material itself come before it. A row put
// in the middle would shift the places of those after it.
constexpr known_property isotropic[] = {
    {"YoungsModulus", true, stress, oldest_release, by_frequency_too},
    {"PoissonsRatio", true, -1, oldest_release, by_frequency_too},
    {"ShearModulus", true, stress, oldest_release, by_frequency_too},
    {"MassDensity", true, density, oldest_release, by_frequency_too},
    {"ThermalExpansion", true, expansion, oldest_release, by_temperature},
    {"RefTemp", false, temperature},
    {"PlasticStrainRatio", false},
    {"ThermalConductivity", true, conductivity},
    {"WorkHardening", false, -1, oldest_release, one, of_forming},
    {"FormingLimit", true, -1, oldest_release, one, of_forming},
    {"StressStrainCurve", true, -1, oldest_release, one, of_forming},
    {"Yield", true, stress, oldest_release, one, of_strength},
    {"UltTensile", true, stress, oldest_release, one, of_strength},
    {"SpecificHeat", true, specific_heat, nx2},
    {"FatigueStrengthCoeff", true, stress, nx2, one, of_fatigue},
    {"FatigueStrengthExp", true, -1, nx2, one, of_fatigue},
    {"FatigueDuctCoeff", true, -1, nx2, one, of_fatigue},
    {"FatigueDuctExp", true, -1, nx2, one, of_fatigue},
    {"LatentHeat", true, specific_energy, nx5},
    {"PhaseTemp", false, temperature, nx5},
    {"PhaseTempRange", false, temperature, nx5},
    {"PhaseSpecificHeat", true, specific_heat, nx5},
    {"IrScatterCoeff", false, per_length, nx5},
    {"SolarScatterCoeff", false, per_length, nx5},
    {"IrExtinctCoeff", false, per_length, nx5},
    {"SolarExtinctCoeff", false, per_length, nx5},
    {"ElecResist", true, resistivity, nx5},
    {"MaxStressTension", true, stress, nx5, by_temperature},
    {"MaxStressCompression", true, stress, nx5, by_temperature},
    {"MaxInPlaneShearStress", true, stress, nx5, by_temperature},
    {"MaxStrainTension", true, -1, nx5},
    {"MaxStrainCompression", true, -1, nx5},
    {"MaxInPlaneShearStrain", true, -1, nx5},
    {"TsaiWuInteraction", false, per_stress_squared, nx5},
    {"StructuralDamping", true, -1, nx6, by_frequency_too},
};

// Values for three directions lie side by side, the first without a number: ShearModulus,
// ShearModulus2 and ShearModulus3 are at 7, 8 and 9. The spelling isn't regular:
// MaxStressCompress2 goes with MaxStressCompression, but MaxStrainCompression2 is written in full.
constexpr known_property orthotropic[] = {
    {"YoungsModulus", true, stress},
    {"YoungsModulus2", true, stress},
    {"YoungsModulus3", true, stress},
    {"PoissonsRatio"},
    {"PoissonsRatio2"},
    {"PoissonsRatio3"},
    {"MassDensity", true, density},
    {"ShearModulus", true, stress},
    {"ShearModulus2", true, stress},
    {"ShearModulus3", true, stress},
    {"ThermalExpansion", true, expansion},
    {"ThermalExpansion2", true, expansion},
    {"ThermalExpansion3", true, expansion},
    {"RefTemp", false, temperature},
    {"ThermalConductivity", true, conductivity},
    {"ThermalConductivity2", true, conductivity},
    {"ThermalConductivity3", true, conductivity},
    {"SpecificHeat", true, specific_heat, nx2},
    {"LatentHeat", true, specific_energy, nx5},
    {"PhaseTemp", false, temperature, nx5},
    {"PhaseTempRange", false, temperature, nx5},
    {"PhaseSpecificHeat", true, specific_heat, nx5},
    {"IrScatterCoeff", false, per_length, nx5},
    {"SolarScatterCoeff", false, per_length, nx5},
    {"IrExtinctCoeff", false, per_length, nx5},
    {"SolarExtinctCoeff", false, per_length, nx5},
    {"ElecResist", true, resistivity, nx5},
    {"MaxStressTension", true, stress, nx5},
    {"MaxStressTension2", true, stress, nx5},
    {"MaxStressTension3", true, stress, nx5},
    {"MaxStressCompression", true, stress, nx5},
    {"MaxStressCompress2", true, stress, nx5},
    {"MaxStressCompress3", true, stress, nx5},
    {"MaxInPlaneShearStress", true, stress, nx5},
    {"MaxStrainTension", true, -1, nx5},
    {"MaxStrainTension2", true, -1, nx5},
    {"MaxStrainTension3", true, -1, nx5},
    {"MaxStrainCompression", true, -1, nx5},
    {"MaxStrainCompression2", true, -1, nx5},
    {"MaxStrainCompression3", true, -1, nx5},
    {"MaxInPlaneShearStrain", true, -1, nx5},
    {"TsaiWuInteraction", false, per_stress_squared, nx5},
    {"StructuralDamping", true, -1, nx6},
};

// The first 36 rows are a six by six matrix, row after row, whose first column is ShearModulus to
// ShearModulus6. Row r and column c are at 6 * (r - 1) + c - 1, so G34 is at 15. From 44 on the
// conductivities form a three by three matrix in the same way, with its first row named
// ThermalConductivity to ThermalConductivity3.
constexpr known_property anisotropic[] = {
    {"ShearModulus", true, stress},
    {"G12", true, stress},
    {"G13", true, stress},
    {"G14", true, stress},
    {"G15", true, stress},
    {"G16", true, stress},
    {"ShearModulus2", true, stress},
    {"G22", true, stress},
    {"G23", true, stress},
    {"G24", true, stress},
    {"G25", true, stress},
    {"G26", true, stress},
    {"ShearModulus3", true, stress},
    {"G32", true, stress},
    {"G33", true, stress},
    {"G34", true, stress},
    {"G35", true, stress},
    {"G36", true, stress},
    {"ShearModulus4", true, stress},
    {"G42", true, stress},
    {"G43", true, stress},
    {"G44", true, stress},
    {"G45", true, stress},
    {"G46", true, stress},
    {"ShearModulus5", true, stress},
    {"G52", true, stress},
    {"G53", true, stress},
    {"G54", true, stress},
    {"G55", true, stress},
    {"G56", true, stress},
    {"ShearModulus6", true, stress},
    {"G62", true, stress},
    {"G63", true, stress},
    {"G64", true, stress},
    {"G65", true, stress},
    {"G66", true, stress},
    {"MassDensity", true, density},
    {"ThermalExpansion", true, expansion},
    {"ThermalExpansion2", true, expansion},
    {"ThermalExpansion3", true, expansion},
    {"ThermalExpansion4", true, expansion},
    {"ThermalExpansion5", true, expansion},
    {"ThermalExpansion6", true, expansion},
    {"RefTemp", false, temperature},
    {"ThermalConductivity", true, conductivity},
    {"ThermalConductivity2", true, conductivity},
    {"ThermalConductivity3", true, conductivity},
    {"ThermalConductivity21", true, conductivity},
    {"ThermalConductivity22", true, conductivity},
    {"ThermalConductivity23", true, conductivity},
    {"ThermalConductivity31", true, conductivity},
    {"ThermalConductivity32", true, conductivity},
    {"ThermalConductivity33", true, conductivity},
    {"SpecificHeat", true, specific_heat, nx2},
    {"StructuralDamping", true, -1, nx6},
};

// Two rows share a line, read from left to right: ThermalConductivity is at 1, ThermalExpansion at
// 2. GasConstant has the measure of specific heat, as both are energy by mass and temperature.
constexpr known_property fluid[] = {
    {"MassDensity", true, density},        {"ThermalConductivity", true, conductivity},
    {"ThermalExpansion", true, expansion}, {"DynamicVisc", true, viscosity},
    {"SpecificHeat", true, specific_heat}, {"GasConstant", false, specific_heat},
    {"BulkModulus", true, stress, nx5},    {"SoundSpeed", false, velocity, nx5},
    {"StructuralDamping", true, -1, nx5},  {"MolarMass", false, mass, nx5},
};

}  // namespace kelmug::property_sets
