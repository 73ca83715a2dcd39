// How materials before NX 7.5 keep units: not at all. A property has the number that a user typed, and the same in the
// part's base unit, so the unit is the first one whose factor leads from one to the other.
#pragma once

#include <cstdint>

#include "materials/property_sets.h"

namespace kelmug {

struct typed_unit {
  const char* name;
  double factor = 0;  // typed = stored * factor + zero
  double zero = 0;
  double tolerance = 1e-6;
};

struct typed_units {
  std::int32_t measure;
  bool inch;             // of releases that kept these values in inch units
  typed_unit units[12];  // the last one stands for all others
};

namespace property_sets {

// clang-format off
constexpr typed_units units_of_old_materials[] = {
    {stress, false, {
        {"mN/mm^2(KPa)", 1}, {"N/mm^2(MPa)", 0.001}, {"Pa(N/m^2)", 1000}, {"N/cm^2", 0.1},
        {"atomospheres", 0.00986923266716013}, {"bars", 0.01}, {"mm-H20", 101.971621297793},
        {"mm-Hg", 7.50061561302644}, {"in-H20", 4.0146307866231}, {"in-Hg", 0.295299830714421},
        {"lbt/ft^2", 20.88541}, {"lbf/in^2(psi)"}}},
    {stress, true, {
        {"lbf/in^2(psi)", 1}, {"mN/mm^2(KPa)", 6.89476}, {"N/mm^2(MPa)", 0.00689476}, {"Pa(N/m^2)"}}},
    {density, false, {
        {"Kg/mm^3", 1}, {"Kg/m^3", 1000000000}, {"t/m^3", 1000000}, {"t/mm^3", 0.001},
        {"lbf-sec^2/in^4", 93.57269546231176}, {"Slugs/ft^3", 1940323.4131064967}, {"lbm/in^3"}}},
    {density, true, {
        {"lbf-sec^2/in^4", 1}, {"Kg/m^3", 10686878.208}, {"Kg/mm^3", 0.010686878208}, {"Slugs/ft^3", 20736},
        {"lbm/in^3", 386.087766, 0, 1e-5}, {"t/mm^3", 0.010686878208 / 1000}, {"t/m^3"}}},
    {expansion, false, {{"1/C", 1}, {"1/F"}}},
    {expansion, true, {{"1/F", 1}, {"1/C"}}},
    {temperature, false, {{"C", 1, 0, 0}, {"F", 1.8, 32, 0}, {"K", 1, 273.15, 0}, {"R"}}},
    {temperature, true, {{"F", 1, 0, 0}, {"C", 1 / 1.8, -32 / 1.8}, {"K", 1 / 1.8, 273.15 - 32 / 1.8}, {"R"}}},
    {conductivity, false, {
        {"microW/mm-c", 1}, {"W/mm-c", 0.000001}, {"W/m-k", 0.001}, {"Btu/hr-ft-F", 0.00057787536},
        {"Btu/sec-in-F"}}},
    {conductivity, true, {
        {"Btu/sec-in-F", 1}, {"microW/mm-c", 74768031.5}, {"W/mm-c", 74.7680315}, {"W/m-k", 74768.0315},
        {"Btu/hr-ft-F"}}},
    {specific_heat, false, {
        {"microJ/Kg-k", 1}, {"J/Kg-k", 0.000001}, {"KJ/Kg-k", 0.000000001}, {"Btu/lbm-F", 2.39005736137667e-10},
        {"Btu-in/lbf-sec^2-F"}}},
    {specific_heat, true, {
        {"Btu/lbm-F", 1}, {"microJ/Kg-k", 4184000000}, {"J/Kg-k", 4184}, {"KJ/Kg-k", 4.184},
        {"Btu-in/lbf-sec^2-F"}}},
    {resistivity, false, {
        {"ohm-mm", 1}, {"ohm-m", 0.001}, {"ohm-in", 0.039370078740157}, {"Mohm-m", 0.000000001}, {"kohm-m", 0.000001},
        {"ohm-cm", 0.1}, {"kohm-ft", 3.28083989501312e-6}, {"Mohm-ft", 3.28083989501312e-9}, {"ohm-ft"}}},
    {per_stress_squared, false, {
        {"mm^4/mN^2", 1}, {"mm^4/N^2", 1000000}, {"m^4/N^2", 0.000001}, {"in^4/lbf^2"}}},
    {viscosity, false, {
        {"kg/mm-sec", 1}, {"kg/m-sec(pa-sec)", 1000}, {"g/cm-sec(Poise)", 10000}, {"lbf-sec/in^2", 0.145038},
        {"lbf-sec/ft^2", 20.8855}, {"lbm/in-sec", 55.9976}, {"N-sec/mm^2", 0.001}, {"N-sec/cm^2", 0.1},
        {"lbm/ft-sec"}}},
    {velocity, false, {
        {"mm/sec", 1}, {"m/sec", 0.001}, {"ft/sec", 0.00328084}, {"km/hr", 0.0036}, {"cm/sec", 0.1},
        {"mi/hr", 0.00223694}, {"in/sec"}}},
    {mass, false, {
        {"kg", 1}, {"g", 1000}, {"t", 0.001}, {"Slug(lbf-sec^2/ft)", 0.0685218}, {"lbf-sec^2/in", 0.00571015},
        {"lbm"}}},
    {specific_energy, false, {
        {"microJ/kg", 1}, {"J/kg", 0.000001}, {"KJ/Kg", 0.000000001}, {"Btu/lbm", 4.299226139493e-10},
        {"cal/g", 2.38845896627496e-10}, {nullptr}}},
    {per_length, false, {{"1/mm", 1}, {"1/m", 0.001}, {"1/in", 0.039370078740157}, {"1/ft"}}},
};
// clang-format on

}  // namespace property_sets
}  // namespace kelmug
