// Settings, groups and other classes that belong to the part itself.
#include "objects/stored_classes.h"
#include "objects/attribute_description.h"
#include "objects/typed_object.h"
#include "part/group.h"
#include "part/rm_part.h"

namespace kelmug {

// Objects compare their colour with the part's defaults.
constexpr stored_class part_defaults_rows[] = {
    {"UGS::RM_part", "RM_part", &make<ug_rm_part>},
};

// The description classes differ in name alone: each is built as ug_attr_stringDescription,
// whatever kind of value its name speaks of, so the kind can't be learnt from the C++ type. Their
// second name is left empty, while UGS::GROUP has one.
constexpr stored_class part_model_rows[] = {
    {"UGS::Attr::StringDescription", {}, &make<ug_attr_stringDescription>},
    {"UGS::Attr::IntDescription", {}, &make<ug_attr_stringDescription>},
    {"UGS::Attr::DoubleDescription", {}, &make<ug_attr_stringDescription>},
    {"UGS::Attr::BoolDescription", {}, &make<ug_attr_stringDescription>},
    {"UGS::Attr::NullDescription", {}, &make<ug_attr_stringDescription>},
    {"UGS::Attr::DateDescription", {}, &make<ug_attr_stringDescription>},
    {"UGS::GROUP", "GROUP", &make<ug_group>},
};

// Hosts get them listed; what they tell is read in place: application_settings.cpp, tables.cpp.
constexpr stored_class listed_settings_rows[] = {
    {"UGS::LAYER_parameter", "LAYER_parameter", &make<ug_typed_object<53>>, nx1},
    {"UGS::ES_base_parameter", "ES_base_parameter", &make<ug_typed_object<53>>},
    {"UGS::COLOR_table", "COLOR_table", &make<ug_typed_object<UG_TYPE_SETTINGS_RECORD>>, nx1},
    {"UGS::LAYER_category", "LAYER_category", &make<ug_typed_object<UG_TYPE_SETTINGS_RECORD>>, nx1},
    {"UGS::ACOM_parameter", "ACOM_parameter", &make<ug_typed_object<53>>, nx1},
    {"UGS::DWG_control_parameter", "DWG_control_parameter", &make<ug_typed_object<53>>, nx1},
    {"UGS::UGFONT_table", "UGFONT_table", &make<ug_typed_object<UG_TYPE_SETTINGS_RECORD>>, nx1},
    {"UGS::RM_entity", "RM_entity", &make<ug_typed_object<UG_TYPE_SETTINGS_RECORD>>},
    {"UGS::Solid::Parameter", "SOLID_parameter", &make<ug_typed_object<53>>, nx2},
};

// These rows make the same ug_typed_object<53> as some settings above; what sets them apart is
// by_link, the category their array gets in part_tables. Moving a row between the two arrays
// changes its category and not its C++ type.
constexpr stored_class part_linked_rows[] = {
    {"UGS::DWG_member_view_parameter", "DWG_member_view_parameter", &make<ug_typed_object<53>>, nx1},
    {"UGS::UGFONT_table_parameter", "UGFONT_table_parameter", &make<ug_typed_object<53>>, nx1},
    {"UGS::CALCULATOR_parameter", "CALCULATOR_parameter", &make<ug_typed_object<53>>, nx1},
    {"UGS::ANNOT_retain_parameter", "ANNOT_retain_parameter", &make<ug_typed_object<53>>, nx1},
    {"UGS::MDL_BND_parameter", "MDL_BND_parameter", &make<ug_typed_object<53>>, nx1},
    {"UGS::DIM_parameter", "DIM_parameter", &make<ug_typed_object<53>>, nx1},
    {"UGS::TOLCOM_parameter", "TOLCOM_parameter", &make<ug_typed_object<53>>, nx1},
    {"UGS::Annot::DimensionParameter", {}, &make<ug_typed_object<53>>},
};

// A class gets its category from the array it stands in: UGS::GROUP is in part_model_rows and so
// counts as model. An array without a line here isn't reached through part_classes.
constexpr class_table part_tables[] = {
    {object_category::model_first, main_model, part_defaults_rows},
    {object_category::model, main_model, part_model_rows},
    {object_category::only_listed, main_model, listed_settings_rows},
    {object_category::by_link, main_model, part_linked_rows},
};
// The span holds just a pointer and a count, so part_tables must live as long as the program,
// which its namespace scope ensures. Both are initialised with constants and so are ready before
// any code that runs at program start.
const std::span<const class_table> part_classes = part_tables;

}  // namespace kelmug
