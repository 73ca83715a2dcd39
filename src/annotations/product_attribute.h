#pragma once

#include <kelmug/annotations.h>

#include <cstdint>

namespace kelmug {

class ug_om_segment;

/// What a product definition says, with what hosts don't get. All that it points to lives as long as the part.
struct product_attribute {
  UG_PRODUCT_DEFINITION_ATTRIBUTE_DATA data;
  std::int32_t finish_code = -1;  // of a surface finish
  std::int32_t tolerance = -1;    // object indexes; -1 for none
  std::int32_t shown = -1;        // the annotation or dimension that says all
};

bool is_product_attribute(const ug_om_segment& segment, std::int32_t link);
/// Used under the loading lock.
product_attribute read_product_attribute(ug_om_segment& segment, std::int32_t link);

/// Codes of surface finishes, as hosts get them.
std::int32_t finish_code_of(std::int32_t stored);

}  // namespace kelmug
