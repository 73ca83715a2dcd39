// Settings, attributes, groups, expressions and other classes that belong to the part itself.
#include "reader/stored_classes.h"
#include "model/attribute_description.h"
#include "model/rm_entity.h"
#include "model/rm_part.h"

namespace kelmug {

// Lists stored classes that belong to the part itself, so that a class name found in a file can be
// matched with what is known about it. A row gives the class name, a second name or {} where there
// is none, the segment it belongs to and, for some, a function that makes the object. Rows without
// that function name a class but offer no way to make an object for it. Several rows share one
// maker, so the object has to tell them apart itself: ug_rm_entity goes by its type word,
// ug_es_base_parameter by class name, subtype and size.
constexpr stored_class model_rows[] = {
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
    // ug_body_partition
    {"UGS::Facet::JT::BodyPartition", {}, main_model},
    // ug_display_root
    {"UGS::DISPLAY_root", "DISPLAY_root", main_model},
    // ug_entity_occurence
    {"UGS::OCC_entity_occurrence", "OCC_entity_occurrence", assembly},
    // ug_es_base_parameter
    {"UGS::ACOM_parameter", "ACOM_parameter", main_model, &make<ug_es_base_parameter>, nx1},
    {"UGS::DWG_member_view_parameter", "DWG_member_view_parameter", main_model, &make<ug_es_base_parameter>, nx1},
    {"UGS::LAYER_parameter", "LAYER_parameter", main_model, &make<ug_es_base_parameter>, nx1},
    {"UGS::UGFONT_table_parameter", "UGFONT_table_parameter", main_model, &make<ug_es_base_parameter>, nx1},
    {"UGS::CALCULATOR_parameter", "CALCULATOR_parameter", main_model, &make<ug_es_base_parameter>, nx1},
    {"UGS::Solid::Parameter", "SOLID_parameter", main_model, &make<ug_es_base_parameter>, nx1},
    {"UGS::ANNOT_retain_parameter", "ANNOT_retain_parameter", main_model, &make<ug_es_base_parameter>, nx1},
    {"UGS::MDL_BND_parameter", "MDL_BND_parameter", main_model, &make<ug_es_base_parameter>, nx1},
    {"UGS::DIM_parameter", "DIM_parameter", main_model, &make<ug_es_base_parameter>, nx1},
    {"UGS::TOLCOM_parameter", "TOLCOM_parameter", main_model, &make<ug_es_base_parameter>, nx1},
    {"UGS::DWG_control_parameter", "DWG_control_parameter", main_model, &make<ug_es_base_parameter>, nx1},
    {"UGS::ES_base_parameter", "ES_base_parameter", main_model, &make<ug_es_base_parameter>},
    {"UGS::Annot::DimensionParameter", {}, main_model, &make<ug_es_base_parameter>},
    // ug_es_partattrib
    {"UGS::ES_part_attribute", "ES_part_attribute", main_model},
    // ug_expression
    {"UGS::EXP_expression", "EXP_expression", expressions},
    {"UGS::EXP_string", {}, expressions},
    {"UGS::ExpKf::ExpBoolean", {}, expressions},
    {"UGS::ExpKf::ExpInteger", {}, expressions},
    {"UGS::ExpKf::ExpPoint", {}, expressions},
    {"UGS::ExpKf::ExpVector", {}, expressions},
    // ug_family_attribute
    {"UGS::FAM_attr_exp", "FAM_attr_exp", main_model},
    {"UGS::FAM_attr_name", "FAM_attr_name", main_model},
    {"UGS::FAM_attr_feature", "FAM_attr_feature", main_model},
    {"UGS::FAM_attr_part", "FAM_attr_part", main_model},
    {"UGS::FAM_attr_instance", "FAM_attr_instance", main_model},
    {"UGS::FAM_attr_numeric", "FAM_attr_numeric", main_model},
    {"UGS::FAM_attr_double", "FAM_attr_double", main_model},
    {"UGS::FAM_attr_string", "FAM_attr_string", main_model},
    {"UGS::FAM_attr_text", "FAM_attr_text", main_model},
    {"UGS::FAM_attr_integer", "FAM_attr_integer", main_model},
    {"UGS::FAM_attr_mirror", "FAM_attr_mirror", main_model},
    {"UGS::FAM_attr_density", "FAM_attr_density", main_model},
    // ug_family_table
    {"UGS::FAM_table", "FAM_table", main_model},
    {"UGS::TBL_table", "TBL_table", main_model},
    // ug_group
    {"UGS::GROUP", "GROUP", main_model},
    // ug_part_family
    {"UGS::PART_family", "PART_family", main_model},
    // ug_part_family_instance_intent
    {"UGS::PART_family_inst_intent", "PART_family_inst_intent", assembly},
    // ug_pattern
    {"UGS::PAT", "PAT", main_model},
    {"UGS::PAT_point", "PAT_point", main_model},
    // ug_pmtext
    {"UGS::PMTEXT", "PMTEXT", main_model},
    // ug_ref_definition
    {"UGS::ATTR_reference_definition", "ATTR_reference_definition", main_model},
    // ug_rm_entity
    {"UGS::COLOR_table", "COLOR_table", main_model, &make<ug_rm_entity>, nx1},
    {"UGS::LAYER_category", "LAYER_category", main_model, &make<ug_rm_entity>, nx1},
    {"UGS::UGFONT_table", "UGFONT_table", main_model, &make<ug_rm_entity>, nx1},
    {"UGS::RM_entity", "RM_entity", main_model, &make<ug_rm_entity>},
    // ug_rm_part
    {"UGS::RM_part", "RM_part", main_model, &make<ug_rm_part>},
    // ug_sc_collector
    {"UGS::SC_collector", {}, main_model},
    // ug_sc_section
    {"UGS::SC_section", "SC_section", main_model},
    // ug_scalar
    {"UGS::SCALAR", "SCALAR", main_model},
    // ug_section_line
    {"UGS::SX_simple_line", "SX_simple_line", main_model},
    {"UGS::SX_stepped_line", "SX_stepped_line", main_model},
    {"UGS::SX_aligned_line", "SX_aligned_line", main_model},
    {"UGS::SX_half_line", "SX_half_line", main_model},
    {"UGS::SX_unfolded_line", "SX_unfolded_line", main_model},
    {"UGS::SX_folded_line", "SX_folded_line", main_model},
    // ug_section_segment
    {"UGS::SX_arrow_segment", "SX_arrow_segment", main_model},
    {"UGS::SX_cut_segment", "SX_cut_segment", main_model},
    {"UGS::SX_bend_segment", "SX_bend_segment", main_model},
    // ug_skeleton_grid
    {"UGS::SKELETON_grid_modeling", "SKELETON_grid_modeling", main_model},
    {"UGS::SKELETON_grid_drawing", "SKELETON_grid_drawing", main_model},
    {"UGS::SKELETON_grid_sketcher", "SKELETON_grid_sketcher", main_model},
    {"UGS::SKELETON_PlaneGrid", {}, main_model},
    // ug_sketch
    {"UGS::SKETCH_new_sketch", "SKETCH_new_sketch", main_model},
    // ug_sketch_color_prefs
    {"UGS::Sketch::Colors", {}, main_model},
    {"UGS::RM_sketch_color_prefs", "RM_sketch_color_prefs", main_model},
    // ug_spreadsheet
    {"UGS::XS_spreadsheet", "XS_spreadsheet", main_model},
    {"UGS::XS_spreadsheet_excel", "XS_spreadsheet_excel", main_model},
    {"UGS::XS_spreadsheet_xess", "XS_spreadsheet_xess", main_model},
    // ug_table_list
    {"UGS::TBL_list", "TBL_list", main_model},
    // ug_table_record
    {"UGS::TBL_record", "TBL_record", main_model},
    // ug_table_record_list
    {"UGS::TBL_rec_list", "TBL_rec_list", main_model},
    // ug_table_string
    {"UGS::TBL_string", "TBL_string", main_model},
};
// Offers the table as a span, which takes its length from the array, so a new row needs no count
// changed elsewhere. The span only points at model_rows, which lives as long as the program. Both
// are constant expressions, so the span is ready before any dynamic initialisation runs. A const
// at namespace scope stays local to its file unless an extern declaration is in view, so the
// header that declares it has to stay included.
const std::span<const stored_class> model_classes = model_rows;

}  // namespace kelmug
