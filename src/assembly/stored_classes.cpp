// Components, instances, reference sets and constraints.
#include "objects/stored_classes.h"
#include "assembly/component.h"
#include "assembly/constraint.h"
#include "assembly/cset.h"
#include "assembly/entity_occurrence.h"
#include "assembly/instance.h"
#include "assembly/promotion.h"
#include "assembly/reference_set.h"

namespace kelmug {

constexpr stored_class assembly_rows[] = {
    // ug_component
    {"UGS::OCC_part_occurrence", "OCC_part_occurrence", assembly, &make<ug_component>},
    // ug_compos_std_constraint
    {"UGS::COMPOS_standard_constraint", {}, assembly, &make<ug_compos_std_constraint>},
    {"UGS::COMPOS_inherited_constraint", {}, assembly, &make<ug_compos_std_constraint>},
    // ug_cset
    {"UGS::CSET", "CSET", main_model, &make<ug_cset>},
    // ug_entity_occurence
    {"UGS::OCC_entity_occurrence", "OCC_entity_occurrence", assembly, &make<ug_entity_occurence>},
    // ug_instance
    {"UGS::OCC_instance", "OCC_instance", assembly, &make<ug_instance>},
    {"UGS::OCC::BasicInstance", {}, assembly, &make<ug_instance>},
    // ug_promotion
    {"UGS::OCC_flex_promotion", "OCC_flex_promotion", assembly, &make<ug_promotion>},
    {"UGS::OCC_promotion", "OCC_promotion", assembly, &make<ug_promotion>},
    // ug_reference_set
    {"UGS::ASSY_reference_design", "ASSY_reference_design", main_model, &make<ug_reference_set>, nx1},
    {"UGS::ASSY_reference_design_model", "ASSY_reference_design_model", main_model, &make<ug_reference_set>, nx1},
    {"UGS::ASSY_reference_design_lw", "ASSY_reference_design_lw", main_model, &make<ug_reference_set>, nx1},
    {"UGS::Assy::ReferenceSet", {}, main_model, &make<ug_reference_set>},
    {"UGS::ES_base_reference_set", "ES_base_reference_set", main_model, &make<ug_reference_set>},
};
const std::span<const stored_class> assembly_classes = assembly_rows;

}  // namespace kelmug
