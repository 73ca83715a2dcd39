// Layers of expressions, scalars, parametric texts and part families whose fields readers ask for by name. In alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

// Describes the records of expressions, scalars, text references and family tables as data, a
// class name with its string of field codes per row. Related classes complement each other:
// UGS::EXP_expression has name and formula for L from 7 to 18, UGS::EXP_generic has them from 19
// on, so a reader must be ready for both. Within one row a name can move: unit follows formula
// when L is 18, but when L is 30 it directly follows number. Whoever edits a condition has to
// check that its neighbours still neither overlap nor leave a gap.
inline constexpr stored_layer expression_layers[] = {
    {"UGS::Annot::ParametricText::AttributeRef", "t text; L>=2: o; l"},
    {"UGS::Annot::ParametricText::ExpressionRef", "L>=2: o; l object; L>=2: b"},
    {"UGS::Annot::ParametricText::ImageRef", "l image"},
    {"UGS::Annot::ParametricText::PrimarySheetCount", "=t text l"},
    {"UGS::Annot::ParametricText::RotationAngle", "=t text l"},
    {"UGS::Annot::ParametricText::SheetCount", "=t text l"},
    {"UGS::Annot::ParametricText::SheetName", "=t text l"},
    {"UGS::Annot::ParametricText::SheetNumber", "=t text l"},
    {"UGS::Annot::ParametricText::SheetRevision", "=t text l"},
    {"UGS::Annot::ParametricText::SheetZone", "=t text l"},
    {"UGS::Annot::ParametricText::SymbolRef", "l object"},
    {"UGS::Annot::ParametricText::ViewPrefix", "=t text l"},
    {"UGS::EXP_expression",
     "L>=7: d number; L>=7 L<=8: b; L>=7 L<19: t name t formula; L>=17 L<19: l unit; L>8 L<19: l; L=18: G; L>8 L<19: i "
     "b; L=18: b; L>=41: 2d; L>=19 L<=24: l; L>=19: l unit"},
    {"UGS::EXP_generic",
     "L>=19: t name t formula; L>=25: l; L>=19: G; L>=21: @; L>=19: i; L>=29 L<35: i; L>=19 L<35: 2b; L>=35: 3i; "
     "L>=37: i; L>=38: i; L>=41: i; L>=30 L<=37: b"},
    {"UGS::EXP_string", "t string"},
    {"UGS::ExpKf::ExpBoolean", "b boolean"},
    {"UGS::ExpKf::ExpInteger", "i integer"},
    {"UGS::ExpKf::ExpPoint", "3d vector"},
    {"UGS::ExpKf::ExpVector", "3d vector"},
    {"UGS::PART_family_inst_intent", "2i l family l *@ values t"},
    {"UGS::PART_family_inst_value", "t text l attribute"},
    {"UGS::PMTEXT", "t text; L>=5: *@ references; L>=7: t; 2i"},
    {"UGS::PMTEXT_tag_ref", "l object"},
    {"UGS::SCALAR", "L<33: d value @ parameters; L>10 L<33: l t; L<33: i; L>=33: d value l i"},
    {"UGS::SCALAR_exp_parms", "l expression; L>=41: i"},
    {"UGS::SCALAR_generic", "@ parameters t"},
    // The table of a part family: lists of rows, and of cells, whose members name the next one.
    {"UGS::TBL_list", "=l first l i"},
    {"UGS::TBL_rec_list", "=l first l i count"},
    {"UGS::TBL_record", "=2h l next l l cells i h b"},
    {"UGS::TBL_string", "=l next l t text"},
};

}  // namespace kelmug
