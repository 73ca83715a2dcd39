// Physical and display materials and their properties. Units are read where they stand, see unit.h.
#include "objects/stored_classes.h"

#include "materials/display_material.h"
#include "materials/texture.h"

namespace kelmug {

constexpr stored_class materials_rows[] = {
    {"UGS::ES_material_type", "ES_material_type", main_model, &make<ug_disp_material>},
    {"UGS::ES_texture_type", "ES_texture_type", main_model, &make<ug_disp_texture>},
    // ug_material
    {"UGS::PHYS_material", "PHYS_material", main_model},
    // ug_material_generalbridge
    {"UGS::Part::Field::GeneralBridge", {}, main_model},
    // ug_material_part_field
    {"UGS::Part::Field::DepVariable", {}, main_model},
    {"UGS::Part::Field::Expression", {}, main_model},
    {"UGS::Part::Field::Formula", {}, main_model},
    {"UGS::Part::Field::Table", {}, main_model},
    // ug_material_part_field_name_variable
    {"UGS::Part::Field::NameVariable", {}, main_model},
    // ug_material_part_field_variable
    {"UGS::Part::Field::Variable", {}, main_model},
    // ug_material_property
    {"UGS::SFMAT_material_iso", "SFMAT_material_iso", main_model},
    {"UGS::SFMAT_material_formability", "SFMAT_material_formability", main_model},
    {"UGS::SFMAT_material_strength", "SFMAT_material_strength", main_model},
    {"UGS::SFMAT_material_fatigue", "SFMAT_material_fatigue", main_model},
    {"UGS::SFMAT_material_aniso", "SFMAT_material_aniso", main_model},
    {"UGS::SFMAT_material_ortho", "SFMAT_material_ortho", main_model},
    {"UGS::SFMAT_material_fluid", "SFMAT_material_fluid", main_model},
    // ug_material_property1
    {"UGS::Part::PhysMat::NXMaterial", {}, main_model},
    // ug_material_proptable
    {"UGS::Part::PropTable::PropTable", {}, main_model},
    {"UGS::Part::PhysMat::PropTable", {}, main_model},
    {"UGS::Part::PropTableEntity::PropTable", {}, main_model},
    // ug_material_proptable_property
    {"UGS::Part::PropTable::Property", {}, main_model},
    {"UGS::Part::PhysMat::Property", {}, main_model},
    {"UGS::Part::PropTableEntity::Property", {}, main_model},
    // ug_material_scalarbridge
    {"UGS::Part::Field::ScalarBridge", {}, main_model},
    // ug_material_scalarvalue
    {"UGS::Part::ScalarValue", {}, main_model},
    {"UGS::Part::Field::ScalarValue", {}, main_model},
    // ug_part_column_value
    {"UGS::Part::ColumnValue", {}, main_model},
    {"UGS::Part::PropTable::ColumnValue", {}, main_model},
};
const std::span<const stored_class> materials_classes = materials_rows;

}  // namespace kelmug
