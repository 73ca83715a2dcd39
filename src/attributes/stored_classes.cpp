// What attributes refer to, and those of the part.
#include "objects/stored_classes.h"
#include "attributes/part_attributes.h"
#include "objects/attribute_description.h"

namespace kelmug {

constexpr stored_class attributes_rows[] = {
    {"UGS::ES_part_attribute", "ES_part_attribute", main_model, &make<ug_es_partattrib>},
    {"UGS::ATTR_reference_definition", "ATTR_reference_definition", main_model, &make<ug_ref_definition>},
};
const std::span<const stored_class> attributes_classes = attributes_rows;

}  // namespace kelmug
