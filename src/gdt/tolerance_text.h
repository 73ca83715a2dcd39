// Tolerances as short texts, such as "0.05  -0.05", and the vocabulary in which files tell their conditions.
#pragma once

#include <kelmug/gdt.h>

#include <cstdint>
#include <string>
#include <string_view>

namespace kelmug {

/// The number to that many decimal places; halves go away from zero.
double round_to(double value, int decimals);
/// With at most six decimal places, and at least one: "0.05", "2.0".
std::string text_of_value(double value);
/// Both limits, where the file has one value. The code tells on which sides it lies.
std::string text_of_limits(const std::string& value, std::int32_t code);

/// What a symbol stands for when it is beside a tolerance or a datum.
struct material_condition {
  std::string_view symbol;
  UG_GDT_CONDITION code;
  std::string_view text;
};
/// Null for a symbol that is no condition. No symbol is one too.
const material_condition* find_condition(std::string_view symbol);

/// "DIA" and the like: what a zone shape puts in front of the value.
std::string_view text_of_shape(std::string_view symbol);
/// "POS|" and the like; empty for what isn't known.
std::string_view text_of_characteristic(std::int32_t characteristic);

/// Adds the name of a datum, unless the text gets longer than any drawing could show: damaged files can repeat a long name
/// without end.
void append_label(std::string& text, std::string_view separator, const char* label);

}  // namespace kelmug
