// What attributes refer to, and those of the part.
#include "objects/stored_classes.h"
#include "attributes/part_attributes.h"
#include "objects/attribute_description.h"

namespace kelmug {

// Each row pairs a prefixed name with the plain one, as a lookup by two names needs.
constexpr stored_class attributes_model_rows[] = {
    {"UGS::ES_part_attribute", "ES_part_attribute", &make<ug_es_partattrib>},
};

constexpr stored_class attributes_linked_rows[] = {
    {"UGS::ATTR_reference_definition", "ATTR_reference_definition", &make<ug_ref_definition>},
};

// Links get a table of their own because the category belongs to a whole table, not to a row.
constexpr class_table attributes_tables[] = {
    {object_category::model, main_model, attributes_model_rows},
    {object_category::by_link, main_model, attributes_linked_rows},
};
const std::span<const class_table> attributes_classes = attributes_tables;

}  // namespace kelmug
