// Components, instances, reference sets and constraints.
#include "objects/stored_classes.h"
#include "assembly/component.h"
#include "assembly/constraint.h"
#include "assembly/cset.h"
#include "assembly/entity_occurrence.h"
#include "assembly/instance.h"
#include "assembly/promotion.h"
#include "assembly/reference_set.h"
#include "objects/typed_object.h"

namespace kelmug {

// Several stored names can lead to one type. Both overrides become typed object 901 and the four
// component orders 900, so the type of the finished object doesn't tell which name it was stored
// under.
constexpr stored_class component_rows[] = {
    {"UGS::OCC_instance_override", {}, &make<ug_typed_object<901>>},
    {"UGS::Assy::Core::BasicInstanceOverride", {}, &make<ug_typed_object<901>>},
    {"UGS::OCC_instance", "OCC_instance", &make<ug_instance>},
    {"UGS::OCC::BasicInstance", {}, &make<ug_instance>},
    {"UGS::OCC_part_occurrence", "OCC_part_occurrence", &make<ug_component>},
    {"UGS::Assy::Core::UserDefinedComponentOrder", {}, &make<ug_typed_object<900>>},
    {"UGS::Assy::Core::ChronologicalComponentOrder", {}, &make<ug_typed_object<900>>},
    {"UGS::Assy::Core::AlphanumericComponentOrder", {}, &make<ug_typed_object<900>>},
    {"UGS::Assy::Core::AlphabeticComponentOrder", {}, &make<ug_typed_object<900>>},
};

// The first five rows all make a ug_reference_set, so its reading code has to cope with the
// records of each. Three of them carry nx1 as a further value; the others keep the default.
constexpr stored_class assembly_model_rows[] = {
    {"UGS::ES_base_reference_set", "ES_base_reference_set", &make<ug_reference_set>},
    {"UGS::Assy::ReferenceSet", {}, &make<ug_reference_set>},
    {"UGS::ASSY_reference_design", "ASSY_reference_design", &make<ug_reference_set>, nx1},
    {"UGS::ASSY_reference_design_model", "ASSY_reference_design_model", &make<ug_reference_set>, nx1},
    {"UGS::ASSY_reference_design_lw", "ASSY_reference_design_lw", &make<ug_reference_set>, nx1},
    {"UGS::CSET", "CSET", &make<ug_cset>},
};

// Inherited constraints become the same type as standard ones.
constexpr stored_class constraint_rows[] = {
    {"UGS::COMPOS_standard_constraint", {}, &make<ug_compos_std_constraint>},
    {"UGS::COMPOS_inherited_constraint", {}, &make<ug_compos_std_constraint>},
};

// Both kinds share ug_promotion and so its read_record() and take_area().
constexpr stored_class promotion_rows[] = {
    {"UGS::OCC_promotion", "OCC_promotion", &make<ug_promotion>},
    {"UGS::OCC_flex_promotion", "OCC_flex_promotion", &make<ug_promotion>},
};

// Kept apart from component_rows because occurrences belong to the category by_link; the code that
// follows references calls read_on_demand() for them.
constexpr stored_class assembly_linked_rows[] = {
    {"UGS::OCC_entity_occurrence", "OCC_entity_occurrence", &make<ug_entity_occurrence>},
};

// Joins each group of rows to its category and store. Reference sets are looked for in the main
// model, the other groups in the assembly store. A new group of rows takes effect only once it is
// listed here.
constexpr class_table assembly_tables[] = {
    {object_category::components, assembly, component_rows},
    {object_category::model, main_model, assembly_model_rows},
    {object_category::assembly_constraints, assembly, constraint_rows},
    {object_category::promotions, assembly, promotion_rows},
    {object_category::by_link, assembly, assembly_linked_rows},
};
const std::span<const class_table> assembly_classes = assembly_tables;

}  // namespace kelmug
