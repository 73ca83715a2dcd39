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

// The rows all make the same type, and only the template argument tells number, string, boolean,
// integer, point and vector apart. Empty braces stand for a class without a short name. The
// constructor of ug_part_expressions repeats these names, so a class added here has to be added
// there to be listed.
constexpr stored_class expression_rows[] = {
    {"UGS::EXP_expression", "EXP_expression", &make<ug_expression, UG_EXPRESSION_NUMBER>},
    {"UGS::EXP_string", {}, &make<ug_expression, UG_EXPRESSION_STRING>},
    {"UGS::ExpKf::ExpBoolean", {}, &make<ug_expression, UG_EXPRESSION_BOOLEAN>},
    {"UGS::ExpKf::ExpInteger", {}, &make<ug_expression, UG_EXPRESSION_INTEGER>},
    {"UGS::ExpKf::ExpPoint", {}, &make<ug_expression, UG_EXPRESSION_POINT>},
    {"UGS::ExpKf::ExpVector", {}, &make<ug_expression, UG_EXPRESSION_VECTOR>},
};

// Apart from the expressions that can drive them, because a class table ties its rows to one
// segment and these objects are in the main model.
constexpr stored_class expressions_model_rows[] = {
    {"UGS::SCALAR", "SCALAR", &make<ug_scalar>},
    {"UGS::PMTEXT", "PMTEXT", &make<ug_pmtext>},
};

// The FAM_attr classes share one type, which goes by the subtype in the record and not by the name
// of the class. Both table classes share a type too, and it reads on only for the subtype of a
// family.
constexpr stored_class family_rows[] = {
    {"UGS::FAM_table", "FAM_table", &make<ug_family_table>},
    {"UGS::TBL_table", "TBL_table", &make<ug_family_table>},
    {"UGS::FAM_attr_text", "FAM_attr_text", &make<ug_family_attribute>},
    {"UGS::FAM_attr_numeric", "FAM_attr_numeric", &make<ug_family_attribute>},
    {"UGS::FAM_attr_integer", "FAM_attr_integer", &make<ug_family_attribute>},
    {"UGS::FAM_attr_double", "FAM_attr_double", &make<ug_family_attribute>},
    {"UGS::FAM_attr_string", "FAM_attr_string", &make<ug_family_attribute>},
    {"UGS::FAM_attr_part", "FAM_attr_part", &make<ug_family_attribute>},
    {"UGS::FAM_attr_name", "FAM_attr_name", &make<ug_family_attribute>},
    {"UGS::FAM_attr_instance", "FAM_attr_instance", &make<ug_family_attribute>},
    {"UGS::FAM_attr_exp", "FAM_attr_exp", &make<ug_family_attribute>},
    {"UGS::FAM_attr_mirror", "FAM_attr_mirror", &make<ug_family_attribute>},
    {"UGS::FAM_attr_density", "FAM_attr_density", &make<ug_family_attribute>},
    {"UGS::FAM_attr_feature", "FAM_attr_feature", &make<ug_family_attribute>},
    {"UGS::XS_spreadsheet", "XS_spreadsheet", &make<ug_spreadsheet>},
    {"UGS::XS_spreadsheet_excel", "XS_spreadsheet_excel", &make<ug_spreadsheet>},
    {"UGS::XS_spreadsheet_xess", "XS_spreadsheet_xess", &make<ug_spreadsheet>},
    {"UGS::PART_family", "PART_family", &make<ug_part_family>},
};

// Two tables name the main model, as they differ in category.
constexpr class_table expressions_tables[] = {
    {object_category::expressions, expressions, expression_rows},
    {object_category::model, main_model, expressions_model_rows},
    {object_category::part_family, main_model, family_rows},
};
// Only points to the array, which in turn refers to the rows above, so all of them need static
// storage.
const std::span<const class_table> expressions_classes = expressions_tables;

}  // namespace kelmug
