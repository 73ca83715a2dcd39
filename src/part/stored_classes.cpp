// Settings, groups and other classes that belong to the part itself.
#include "objects/stored_classes.h"
#include "objects/attribute_description.h"
#include "objects/typed_object.h"
#include "part/group.h"
#include "part/rm_part.h"

namespace kelmug {

constexpr stored_class part_rows[] = {
    // read with the segment
    {"UGS::OM::RootObject", "OM_root_object", every_segment},
    // no more than placeholders
    {"UGS::DRAWINGS_root", "DRAWINGS_root", main_model},
    {"UGS::ModlUtils::PatternPseudoObjectMap", {}, features},
    // ug_attr_stringDescription
    {"UGS::Attr::StringDescription", {}, main_model, &make<ug_attr_stringDescription>},
    {"UGS::Attr::IntDescription", {}, main_model, &make<ug_attr_stringDescription>},
    {"UGS::Attr::DoubleDescription", {}, main_model, &make<ug_attr_stringDescription>},
    {"UGS::Attr::NullDescription", {}, main_model, &make<ug_attr_stringDescription>},
    {"UGS::Attr::BoolDescription", {}, main_model, &make<ug_attr_stringDescription>},
    {"UGS::Attr::DateDescription", {}, main_model, &make<ug_attr_stringDescription>},
    // read in place: display_settings.cpp
    {"UGS::DISPLAY_root", "DISPLAY_root", main_model},
    // listed by their type; what they tell is read in place: application_settings.cpp
    {"UGS::ACOM_parameter", "ACOM_parameter", main_model, &make<ug_typed_object<53>>, nx1},
    {"UGS::DWG_member_view_parameter", "DWG_member_view_parameter", main_model, &make<ug_typed_object<53>>, nx1},
    {"UGS::LAYER_parameter", "LAYER_parameter", main_model, &make<ug_typed_object<53>>, nx1},
    {"UGS::UGFONT_table_parameter", "UGFONT_table_parameter", main_model, &make<ug_typed_object<53>>, nx1},
    {"UGS::CALCULATOR_parameter", "CALCULATOR_parameter", main_model, &make<ug_typed_object<53>>, nx1},
    {"UGS::Solid::Parameter", "SOLID_parameter", main_model, &make<ug_typed_object<53>>, nx1},
    {"UGS::ANNOT_retain_parameter", "ANNOT_retain_parameter", main_model, &make<ug_typed_object<53>>, nx1},
    {"UGS::MDL_BND_parameter", "MDL_BND_parameter", main_model, &make<ug_typed_object<53>>, nx1},
    {"UGS::DIM_parameter", "DIM_parameter", main_model, &make<ug_typed_object<53>>, nx1},
    {"UGS::TOLCOM_parameter", "TOLCOM_parameter", main_model, &make<ug_typed_object<53>>, nx1},
    {"UGS::DWG_control_parameter", "DWG_control_parameter", main_model, &make<ug_typed_object<53>>, nx1},
    {"UGS::ES_base_parameter", "ES_base_parameter", main_model, &make<ug_typed_object<53>>},
    {"UGS::Annot::DimensionParameter", {}, main_model, &make<ug_typed_object<53>>},
    // ug_group
    {"UGS::GROUP", "GROUP", main_model, &make<ug_group>},
    // the same: tables.cpp
    {"UGS::COLOR_table", "COLOR_table", main_model, &make<ug_typed_object<UG_TYPE_SETTINGS_RECORD>>, nx1},
    {"UGS::LAYER_category", "LAYER_category", main_model, &make<ug_typed_object<UG_TYPE_SETTINGS_RECORD>>, nx1},
    {"UGS::UGFONT_table", "UGFONT_table", main_model, &make<ug_typed_object<UG_TYPE_SETTINGS_RECORD>>, nx1},
    {"UGS::RM_entity", "RM_entity", main_model, &make<ug_typed_object<UG_TYPE_SETTINGS_RECORD>>},
    // ug_rm_part
    {"UGS::RM_part", "RM_part", main_model, &make<ug_rm_part>},
};
const std::span<const stored_class> part_classes = part_rows;

}  // namespace kelmug
