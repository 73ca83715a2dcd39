// Annotations, PMI and product definitions.
#include "objects/stored_classes.h"

#include "annotations/annotation.h"
#include "annotations/product_definition.h"
#include "annotations/region.h"
#include "objects/typed_object.h"

namespace kelmug {
namespace {

using enum annotation_kind::variety;

// Each combination of arguments is one constant with a fixed address, and the rows point at it.
// UGS::ANN_NOTE and UGS::Annot::BasicNote both use annotation<UG_NOTE>, so an annotation has the
// same kind under either name. The variety separates classes that share a code:
// UGS::Annot::GdtSymbol and UGS::Annot::FCF are both UG_GDT_SYMBOL, but only the second is a
// control_frame. ANN_GDT needs a row for each of its names because the kinds differ, and
// PMILW_DATUM because its place in the order differs. Another name for a known kind takes just a
// row.
template <std::int32_t Code, annotation_kind::variety Of = none>
constexpr object_kind annotation = make<ug_annotation, annotation_kind{Code, Of}>;
// The shape is the third member of the kind, after the variety, which is none for these. Drafting
// and PMI symbols use the same shapes under different codes, so the code must be looked at
// together with the shape: UG_ID_SYMBOL_CIRCLE occurs with UG_ID_SYMBOL and with UG_PMI_ID_SYMBOL.
// The datum and maximum shapes occur in the rows with UG_ID_SYMBOL only.
template <std::int32_t Code, UG_ID_SYMBOL_SHAPE Shape>
constexpr object_kind id_symbol = make<ug_annotation, annotation_kind{Code, none, Shape}>;

// Lines, arcs and texts share this one kind, so the kind alone does not tell them apart. It is a
// plain constant and not a template, as nothing in it changes from row to row.
constexpr object_kind primitive = make<ug_typed_object<42>>;

}  // namespace

// Hosts get annotations in this order, which changed with the names of the classes.
constexpr stored_class annotation_rows[] = {
    {"UGS::ANN_NOTE", "ANN_NOTE", &annotation<UG_NOTE>},
    {"UGS::ANN_LABEL", "ANN_LABEL", &annotation<UG_LABEL>},
    {"UGS::ANN_XHATCH", "ANN_XHATCH", &annotation<UG_CROSSHATCH>},
    {"UGS::ANN_WELD", "ANN_WELD", &annotation<UG_WELD>},
    {"UGS::ANN_IDSYM_circle", "ANN_IDSYM_circle", &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_CIRCLE>},
    {"UGS::ANN_IDSYM_divided_circle", "ANN_IDSYM_divided_circle",
     &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_CIRCLE>},
    {"UGS::ANN_IDSYM_quadrant_circle", "ANN_IDSYM_quadrant_circle",
     &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_QUADRANT_CIRCLE>},
    {"UGS::ANN_IDSYM_square", "ANN_IDSYM_square", &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_SQUARE>},
    {"UGS::ANN_IDSYM_divided_square", "ANN_IDSYM_divided_square",
     &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_SQUARE>},
    {"UGS::ANN_IDSYM_hexagon", "ANN_IDSYM_hexagon", &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_HEXAGON>},
    {"UGS::ANN_IDSYM_divided_hexagon", "ANN_IDSYM_divided_hexagon",
     &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_HEXAGON>},
    {"UGS::ANN_IDSYM_triangle_up", "ANN_IDSYM_triangle_up", &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_TRIANGLE_UP>},
    {"UGS::ANN_IDSYM_triangle_down", "ANN_IDSYM_triangle_down", &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_TRIANGLE_DOWN>},
    {"UGS::ANN_IDSYM_datum", "ANN_IDSYM_datum", &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_DATUM>},
    {"UGS::ANN_IDSYM_rounded_box", "ANN_IDSYM_rounded_box", &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_ROUNDED_BOX>},
    {"UGS::ANN_IDSYM_maximum", "ANN_IDSYM_maximum", &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_MAXIMUM>},
    {{}, "ANN_GDT", &annotation<UG_GDT_SYMBOL>},
    {"UGS::ANN_ASSORT", "ANN_ASSORT", &annotation<UG_ASSORTED_PARTS>},
    {"UGS::ANN_USRSYM", "ANN_USRSYM", &annotation<UG_USER_SYMBOL>},
    {"UGS::ANN_GDT", {}, &annotation<UG_GDT_SYMBOL, annotation_kind::control_frame>},
    {"UGS::Annot::BasicNote", {}, &annotation<UG_NOTE>},
    {"UGS::Annot::LabelObject", {}, &annotation<UG_LABEL>},
    {"UGS::Annot::Weld", {}, &annotation<UG_WELD>},
    {"UGS::Annot::CircleIdSymbol", {}, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_CIRCLE>},
    {"UGS::Annot::DividedCircleIdSymbol", {}, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_CIRCLE>},
    {"UGS::Annot::QuadrantCircleIdSymbol", {}, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_QUADRANT_CIRCLE>},
    {"UGS::Annot::SquareIdSymbol", {}, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_SQUARE>},
    {"UGS::Annot::DividedSquareIdSymbol", {}, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_SQUARE>},
    {"UGS::Annot::HexagonIdSymbol", {}, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_HEXAGON>},
    {"UGS::Annot::DividedHexagonIdSymbol", {}, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_HEXAGON>},
    {"UGS::Annot::TriangleUpIdSymbol", {}, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_TRIANGLE_UP>},
    {"UGS::Annot::TriangleDownIdSymbol", {}, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_TRIANGLE_DOWN>},
    {"UGS::Annot::DatumIdSymbol", {}, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_DATUM>},
    {"UGS::Annot::RoundedBoxIdSymbol", {}, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_ROUNDED_BOX>},
    {"UGS::Annot::MaximumIdSymbol", {}, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_MAXIMUM>},
    {"UGS::Annot::UnderlineIdSymbol", {}, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_UNDERLINE>},
    {"UGS::Annot::NoSymbolIdSymbol", {}, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_WITHOUT_SYMBOL>},
    {"UGS::Annot::AssortedPart", {}, &annotation<UG_ASSORTED_PARTS>},
    {"UGS::Annot::UserSymbol", {}, &annotation<UG_USER_SYMBOL>},
    {"UGS::Annot::AnnotationContainer", {}, &annotation<UG_USER_SYMBOL>},
    {"UGS::Annot::GdtSymbol", {}, &annotation<UG_GDT_SYMBOL>},
    {"UGS::Annot::FCF", {}, &annotation<UG_GDT_SYMBOL, annotation_kind::control_frame>},
    {"UGS::Annot::DraftDatum", {}, &annotation<UG_GDT_SYMBOL>},
    {"UGS::Annot::DraftDatumTarget", {}, &annotation<UG_GDT_SYMBOL, annotation_kind::datum_target>},
    {"UGS::Annot::FullBoltCenterline", {}, &annotation<UG_CENTERLINE_OF_BOLT_CIRCLE, annotation_kind::whole_circle>},
    {"UGS::Annot::PartialBoltCenterline", {}, &annotation<UG_CENTERLINE_OF_BOLT_CIRCLE>},
    {"UGS::Annot::FullCircleCenterline", {}, &annotation<UG_CENTERLINE_OF_CIRCLE, annotation_kind::whole_circle>},
    {"UGS::Annot::PartialCircleCenterline", {}, &annotation<UG_CENTERLINE_OF_CIRCLE>},
    {"UGS::Annot::LineCenterline", {}, &annotation<UG_CENTERLINE_OF_LINE>},
    {"UGS::Annot::CylinderCenterline", {}, &annotation<UG_CENTERLINE_OF_CYLINDER>},
    {"UGS::Annot::EdgeConditionSymbol", {}, &annotation<UG_EDGE_CONDITION>},
    {"UGS::PMI::Region", {}, &make<ug_pmi_region>},
    {"UGS::PMILW_NOTE", "PMILW_NOTE", &annotation<UG_PMI_NOTE>},
    {"UGS::PMILW_LABEL", "PMILW_LABEL", &annotation<UG_PMI_LABEL>},
    {"UGS::PMILW_FCF", "PMILW_FCF", &annotation<UG_PMI_CONTROL_FRAME>},
    {"UGS::PMILW_DATUM", {}, &annotation<UG_PMI_DATUM>},
    {"UGS::PMILW_TARGET", {}, &annotation<UG_PMI_DATUM_TARGET>},
    {"UGS::PMILW_SYMBOL", "PMILW_SYMBOL", &annotation<UG_PMI_USER_SYMBOL>},
    {"UGS::PMILW_WELD", "PMILW_WELD", &annotation<UG_PMI_WELD>},
    {{}, "PMILW_DATUM", &annotation<UG_PMI_DATUM>},
    {{}, "PMILW_TARGET", &annotation<UG_PMI_DATUM_TARGET>},
    {"UGS::PMI::Note", {}, &annotation<UG_PMI_NOTE>},
    {"UGS::PMI::Label", {}, &annotation<UG_PMI_LABEL>},
    {"UGS::PMI::FCF", {}, &annotation<UG_PMI_CONTROL_FRAME>},
    {"UGS::PMI::Datum", {}, &annotation<UG_PMI_DATUM>},
    {"UGS::PMI::Target", {}, &annotation<UG_PMI_DATUM_TARGET>},
    {"UGS::PMI::UserSymbol", {}, &annotation<UG_PMI_USER_SYMBOL>},
    {"UGS::PMI::Weld", {}, &annotation<UG_PMI_WELD>},
    {"UGS::PMI::FullBoltCenterline", {}, &annotation<UG_PMI_CENTERLINE_OF_BOLT_CIRCLE, annotation_kind::whole_circle>},
    {"UGS::PMI::PartialBoltCenterline", {}, &annotation<UG_PMI_CENTERLINE_OF_BOLT_CIRCLE>},
    {"UGS::PMI::LineCenterline", {}, &annotation<UG_PMI_CENTERLINE_OF_LINE>},
    {"UGS::PMI::CylinderCenterline", {}, &annotation<UG_PMI_CENTERLINE_OF_CYLINDER>},
    {"UGS::PMI::EdgeConditionSymbol", {}, &annotation<UG_PMI_EDGE_CONDITION>},
    {"UGS::PMI::CircleIdSymbol", {}, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_CIRCLE>},
    {"UGS::PMI::DividedCircleIdSymbol", {}, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_CIRCLE>},
    {"UGS::PMI::QuadrantCircleIdSymbol", {}, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_QUADRANT_CIRCLE>},
    {"UGS::PMI::SquareIdSymbol", {}, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_SQUARE>},
    {"UGS::PMI::DividedSquareIdSymbol", {}, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_SQUARE>},
    {"UGS::PMI::HexagonIdSymbol", {}, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_HEXAGON>},
    {"UGS::PMI::DividedHexagonIdSymbol", {}, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_HEXAGON>},
    {"UGS::PMI::TriangleUpIdSymbol", {}, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_TRIANGLE_UP>},
    {"UGS::PMI::TriangleDownIdSymbol", {}, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_TRIANGLE_DOWN>},
    {"UGS::PMI::RoundedBoxIdSymbol", {}, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_ROUNDED_BOX>},
    {"UGS::PMI::UnderlineIdSymbol", {}, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_UNDERLINE>},
    {"UGS::PMI::NoSymbolIdSymbol", {}, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_WITHOUT_SYMBOL>},
    {"UGS::PMI::SurfaceFinishSymbol", {}, &annotation<UG_PMI_SURFACE_FINISH>},
    {"UGS::Annot::SurfaceFinishSymbol", {}, &annotation<UG_SURFACE_FINISH>},
};

// A row has the name with UGS:: first, then the name without it, then the kind; empty braces stand
// where a class has no name of that form here. This name also fits the pattern UGS::ANN_LINE* of
// the annotation pieces and gets the same kind, but it needs a table of its own: its table is
// entered under drawings and marked unlisted, and both hold for a whole table, not for a row.
constexpr stored_class sheet_line_rows[] = {
    {"UGS::ANN_LINE_facet_line", {}, &primitive},
};

// All instances get the same kind, whatever they show. Code that needs the difference has to ask
// for the stored class, as the reading of shown definitions does before it takes the last code of
// a surface finish. The two names with UGS::SMSP::Drafting do not begin with UGS::SMSP_INST, so
// the pattern for linked instances would not cover them and they must be listed here. The last row
// is the definition itself, which has a kind of its own; putting it among the instances would make
// read_definition take it for something that leads to an annotation.
constexpr stored_class product_definition_rows[] = {
    {"UGS::SMSP_INST_generic_note_sym", "SMSP_INST_generic_note_sym", &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_specific_note_sym", "SMSP_INST_specific_note_sym", &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_balloon_sym", "SMSP_INST_balloon_sym", &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_design_sym", "SMSP_INST_design_sym", &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_enterprise_sym", "SMSP_INST_enterprise_sym", &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_process_spec_sym", "SMSP_INST_process_spec_sym", &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_material_spec_sym", "SMSP_INST_material_spec_sym", &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_part_spec_sym", "SMSP_INST_part_spec_sym", &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_surfin_sym", "SMSP_INST_surfin_sym", &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_coord_note_sym", "SMSP_INST_coord_note_sym", &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_combined", "SMSP_INST_combined", &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_user_defined", "SMSP_INST_user_defined", &make<ug_product_definition_instance>},
    {"UGS::SMSP::DraftingSurfaceFinishInstance", {}, &make<ug_product_definition_instance>},
    {"UGS::SMSP::DraftingCombinedInstance", {}, &make<ug_product_definition_instance>},
    {"UGS::SMSP_PD", "SMSP_PD", &make<ug_product_definition>},
};

// These names end in a star, so a row covers a family of classes and not a single one:
// UGS::ANN_LINE* takes in the names that begin with UGS::ANN_LINE. Both forms of the name need the
// star. A class that must be treated otherwise than its family needs a row with its full name, as
// the facet line has in the table for drawings.
constexpr stored_class annotation_piece_rows[] = {
    {"UGS::ANN_LINE*", "ANN_LINE*", &primitive},
    {"UGS::ANN_ARC*", "ANN_ARC*", &primitive},
    {"UGS::ANN_TEXT*", "ANN_TEXT*", &primitive},
};

// Objects that matter when something links to them. The star rows are wider than the full names in
// the tables above: an ID symbol such as ANN_IDSYM_circle has a row there that gives its shape,
// while ANN_IDSYM* gives the code UG_ID_SYMBOL and names no shape. In the same way SMSP_INST*
// covers instances whose class has no row of its own. DraftPoint is made as an annotation so that
// links to it find an object, but with -1 in place of one of the UG_ codes, so comparisons with
// those codes do not take it for a note or a label.
constexpr stored_class annotations_linked_rows[] = {
    {"UGS::ANN_IDSYM*", "ANN_IDSYM*", &annotation<UG_ID_SYMBOL>},
    {"UGS::ANN_LABEL_ON_PARENT", "ANN_LABEL_ON_PARENT", &annotation<UG_LABEL_ON_PARENT>},
    {"UGS::Annot::DraftPoint", {}, &annotation<-1>},
    {"UGS::SMSP_INST*", "SMSP_INST*", &make<ug_product_definition_instance>},
};

// Ties each array of rows to a category and to the store main_model. A new class goes into one of
// the arrays above, but a new array has no effect until it has an entry here. The category is
// chosen by how the objects are reached and not by their kind: ug_product_definition_instance is
// made from rows under business_objects and from a row under by_link. The mark unlisted belongs to
// the drawings entry alone, so rows added to sheet_line_rows get it too.
constexpr class_table annotations_tables[] = {
    {object_category::annotations, main_model, annotation_rows},
    {object_category::annotation_pieces, main_model, annotation_piece_rows},
    {object_category::drawings, main_model, sheet_line_rows, unlisted},
    {object_category::business_objects, main_model, product_definition_rows},
    {object_category::by_link, main_model, annotations_linked_rows},
};
// The span only views the array, which lasts as long as the program, and takes its length from it,
// so an added table needs no count to be changed. Both are constants, so the tables are ready
// before any initialization that runs code. A const at namespace scope is local to its source file
// unless an extern declaration comes before it, so other files can use this name only if such a
// declaration is seen first.
const std::span<const class_table> annotations_classes = annotations_tables;

}  // namespace kelmug
