// Components, instances, reference sets and constraints.
#include "objects/stored_classes.h"
#include "assembly/component.h"
#include "assembly/cset.h"
#include "assembly/instance.h"
#include "assembly/reference_set.h"

namespace kelmug {

constexpr stored_class assembly_rows[] = {
    // ug_assembly_navigator_order
    {"UGS::Assy::Core::ChronologicalComponentOrder", {}, assembly},
    {"UGS::Assy::Core::AlphanumericComponentOrder", {}, assembly},
    {"UGS::Assy::Core::AlphabeticComponentOrder", {}, assembly},
    {"UGS::Assy::Core::UserDefinedComponentOrder", {}, assembly},
    // ug_component
    {"UGS::OCC_part_occurrence", "OCC_part_occurrence", assembly, &make<ug_component>},
    // ug_compos_basic_movable_comp
    {"UGS::Assy::Compos::BasicMovableComponent", {}, assembly},
    {"UGS::COMPOS_movable_component", {}, assembly},
    // ug_compos_basic_refdata_path
    {"UGS::Assy::Compos::BasicRefDataPath", {}, assembly},
    // ug_compos_constraint_ref_data
    {"UGS::COMPOS_constraint_ref_data", {}, assembly},
    {"UGS::COMPOS_constraint_port_ref_data", {}, assembly},
    // ug_compos_displayed_constraint
    {"UGS::COMPOS_displayed_constraint", {}, main_model},
    // ug_compos_std_constraint
    {"UGS::COMPOS_standard_constraint", {}, assembly},
    {"UGS::COMPOS_inherited_constraint", {}, assembly},
    // ug_compos_std_constraint_data
    {"UGS::COMPOS_standard_constraint_data", {}, assembly},
    {"UGS::COMPOS_ih_constraint_data", {}, assembly},
    // ug_config_component_data
    {"UGS::CONFG_component_data", {}, assembly},
    // ug_config_configuration
    {"UGS::CONFG_configuration", {}, assembly},
    // ug_config_manager
    {"UGS::CONFG_manager", {}, assembly},
    // ug_cset
    {"UGS::CSET", "CSET", main_model, &make<ug_cset>},
    // ug_entity_occurence
    {"UGS::OCC_entity_occurrence", "OCC_entity_occurrence", assembly},
    // ug_genpos_referenced_geometry
    {"UGS::GENPOS_referenced_geometry", {}, assembly},
    // ug_instance
    {"UGS::OCC_instance", "OCC_instance", assembly, &make<ug_instance>},
    {"UGS::OCC::BasicInstance", {}, assembly, &make<ug_instance>},
    // ug_om_tag_object_map
    {"UGS::OM_tag_object_map", {}, assembly},
    // ug_order_holder
    {"UGS::Assy::Core::OrderHolder", {}, assembly},
    // ug_order_manager
    {"UGS::Assy::Core::OrderManager", {}, assembly},
    // ug_order_object_map
    {"UGS::Assy::Core::OrderObjectMap", {}, assembly},
    // ug_promotion
    {"UGS::OCC_flex_promotion", "OCC_flex_promotion", assembly},
    {"UGS::OCC_promotion", "OCC_promotion", assembly},
    // ug_reference_set
    {"UGS::ASSY_reference_design", "ASSY_reference_design", main_model, &make<ug_reference_set>, nx1},
    {"UGS::ASSY_reference_design_model", "ASSY_reference_design_model", main_model, &make<ug_reference_set>, nx1},
    {"UGS::ASSY_reference_design_lw", "ASSY_reference_design_lw", main_model, &make<ug_reference_set>, nx1},
    {"UGS::Assy::ReferenceSet", {}, main_model, &make<ug_reference_set>},
    {"UGS::ES_base_reference_set", "ES_base_reference_set", main_model, &make<ug_reference_set>},
};
const std::span<const stored_class> assembly_classes = assembly_rows;

}  // namespace kelmug
