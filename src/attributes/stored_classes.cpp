// What attributes refer to, and those of the part.
#include "objects/stored_classes.h"
#include "attributes/part_attributes.h"

namespace kelmug {

constexpr stored_class attributes_rows[] = {
    {"UGS::ES_part_attribute", "ES_part_attribute", main_model, &make<ug_es_partattrib>},
    // ug_ref_definition
    {"UGS::ATTR_reference_definition", "ATTR_reference_definition", main_model},
};
const std::span<const stored_class> attributes_classes = attributes_rows;

}  // namespace kelmug
