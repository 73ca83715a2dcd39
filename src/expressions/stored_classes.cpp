// Expressions, scalars, parametric texts, and families of parts with their tables.
#include "objects/stored_classes.h"
#include "expressions/expression.h"
#include "expressions/family_attribute.h"
#include "expressions/family_table.h"
#include "expressions/part_family.h"
#include "expressions/pmtext.h"
#include "expressions/scalar.h"
#include "expressions/spreadsheet.h"

namespace kelmug {

constexpr stored_class expressions_rows[] = {
    // ug_expression
    {"UGS::EXP_expression", "EXP_expression", expressions, &make<ug_expression, UG_EXPRESSION_NUMBER>},
    {"UGS::EXP_string", {}, expressions, &make<ug_expression, UG_EXPRESSION_STRING>},
    {"UGS::ExpKf::ExpBoolean", {}, expressions, &make<ug_expression, UG_EXPRESSION_BOOLEAN>},
    {"UGS::ExpKf::ExpInteger", {}, expressions, &make<ug_expression, UG_EXPRESSION_INTEGER>},
    {"UGS::ExpKf::ExpPoint", {}, expressions, &make<ug_expression, UG_EXPRESSION_POINT>},
    {"UGS::ExpKf::ExpVector", {}, expressions, &make<ug_expression, UG_EXPRESSION_VECTOR>},
    // ug_family_attribute
    {"UGS::FAM_attr_exp", "FAM_attr_exp", main_model, &make<ug_family_attribute>},
    {"UGS::FAM_attr_name", "FAM_attr_name", main_model, &make<ug_family_attribute>},
    {"UGS::FAM_attr_feature", "FAM_attr_feature", main_model, &make<ug_family_attribute>},
    {"UGS::FAM_attr_part", "FAM_attr_part", main_model, &make<ug_family_attribute>},
    {"UGS::FAM_attr_instance", "FAM_attr_instance", main_model, &make<ug_family_attribute>},
    {"UGS::FAM_attr_numeric", "FAM_attr_numeric", main_model, &make<ug_family_attribute>},
    {"UGS::FAM_attr_double", "FAM_attr_double", main_model, &make<ug_family_attribute>},
    {"UGS::FAM_attr_string", "FAM_attr_string", main_model, &make<ug_family_attribute>},
    {"UGS::FAM_attr_text", "FAM_attr_text", main_model, &make<ug_family_attribute>},
    {"UGS::FAM_attr_integer", "FAM_attr_integer", main_model, &make<ug_family_attribute>},
    {"UGS::FAM_attr_mirror", "FAM_attr_mirror", main_model, &make<ug_family_attribute>},
    {"UGS::FAM_attr_density", "FAM_attr_density", main_model, &make<ug_family_attribute>},
    // ug_family_table
    {"UGS::FAM_table", "FAM_table", main_model, &make<ug_family_table>},
    {"UGS::TBL_table", "TBL_table", main_model, &make<ug_family_table>},
    // ug_part_family
    {"UGS::PART_family", "PART_family", main_model, &make<ug_part_family>},
    // ug_part_family_instance_intent
    {"UGS::PART_family_inst_intent", "PART_family_inst_intent", assembly},
    // ug_pmtext
    {"UGS::PMTEXT", "PMTEXT", main_model, &make<ug_pmtext>},
    // ug_scalar
    {"UGS::SCALAR", "SCALAR", main_model, &make<ug_scalar>},
    // ug_spreadsheet
    {"UGS::XS_spreadsheet", "XS_spreadsheet", main_model, &make<ug_spreadsheet>},
    {"UGS::XS_spreadsheet_excel", "XS_spreadsheet_excel", main_model, &make<ug_spreadsheet>},
    {"UGS::XS_spreadsheet_xess", "XS_spreadsheet_xess", main_model, &make<ug_spreadsheet>},
    // ug_table_list
    {"UGS::TBL_list", "TBL_list", main_model},
    // ug_table_record
    {"UGS::TBL_record", "TBL_record", main_model},
    // ug_table_record_list
    {"UGS::TBL_rec_list", "TBL_rec_list", main_model},
    // ug_table_string
    {"UGS::TBL_string", "TBL_string", main_model},
};
const std::span<const stored_class> expressions_classes = expressions_rows;

}  // namespace kelmug
