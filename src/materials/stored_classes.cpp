// Physical materials and display materials. Properties and units are read where they stand.
#include "objects/stored_classes.h"

#include "materials/display_material.h"
#include "materials/material.h"
#include "materials/texture.h"
#include "objects/typed_object.h"

namespace kelmug {

constexpr stored_class display_material_rows[] = {
    {"UGS::ES_material_type", "ES_material_type", &make<ug_disp_material>},
};

constexpr stored_class texture_rows[] = {
    {"UGS::ES_texture_type", "ES_texture_type", &make<ug_disp_texture>},
};

constexpr stored_class material_rows[] = {
    {"UGS::PHYS_material", "PHYS_material", &make<ug_material>},
};

// Nine stored names share two C++ types: the four of units become ug_typed_object<1362>, the five
// of fields ug_typed_object<192>. Only the first row has a second name and a release.
constexpr stored_class listed_unit_rows[] = {
    {"UGS::UNIT_type", "UNIT_type", &make<ug_typed_object<1362>>, nx1},
    {"UGS::Part::Unit::Type", {}, &make<ug_typed_object<1362>>},
    {"UGS::Part::Unit::OldType", {}, &make<ug_typed_object<1362>>},
    {"UGS::Part::Unit::SystemType", {}, &make<ug_typed_object<1362>>},
    {"UGS::Part::Field::DepVariable", {}, &make<ug_typed_object<192>>},
    {"UGS::Part::Field::Variable", {}, &make<ug_typed_object<192>>},
    {"UGS::Part::Field::Expression", {}, &make<ug_typed_object<192>>},
    {"UGS::Part::Field::Formula", {}, &make<ug_typed_object<192>>},
    {"UGS::Part::Field::Table", {}, &make<ug_typed_object<192>>},
};

// Each entry ties the rows above to a category and a model. Rows that no entry names are not
// reachable through materials_classes.
constexpr class_table materials_tables[] = {
    {object_category::display_materials, main_model, display_material_rows},
    {object_category::textures, main_model, texture_rows},
    {object_category::materials, main_model, material_rows},
    {object_category::only_listed, main_model, listed_unit_rows},
};
// A span holds only a pointer and a count, so the tables and their rows must stay at namespace
// scope, where they live as long as the program.
const std::span<const class_table> materials_classes = materials_tables;

}  // namespace kelmug
