// Units of measure: what a part stores of them, and values in them.
#pragma once

#include <cstdint>

#include "format/part_header.h"

namespace kelmug {

class ug_om_segment;

/// A unit. Texts are null for none, and live as long as the part.
struct ug_unit {
  std::int32_t measure = -1;  // the quantity, as in measures.h; `UG_MEASURE` names the usual ones
  std::int16_t code = 0;      // counts the units of the measure from 1; `UG_UNIT_OF_USER` for one that a user defined
  const char* name = nullptr;
  // Only of those that users defined.
  const char* display_name = nullptr;
  const char* description = nullptr;
  double offset = 0;  // its zero, in the part's base unit
  double size = 0;    // in the part's base unit
};

/// The unit to which an object of that segment links, or null. It is read when it is first asked for.
const ug_unit* find_unit(ug_om_segment& segment, std::int32_t link);
bool is_known_measure(std::int32_t measure);
/// What a part stores in its base unit, in the given one. Unchanged when nobody knows the unit.
double value_in(const ug_unit& unit, double stored, const part_header& part);
/// The name of a unit that has none in the file; or null.
const char* find_unit_name(std::int32_t measure, std::int32_t code);
/// The code of a unit that old releases know by its name, in whatever capital letters; 1 for an unknown one.
std::int32_t find_unit_code(std::int32_t measure, const char* name);

}  // namespace kelmug
