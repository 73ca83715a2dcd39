// Annotations, PMI and product definitions.
#include "objects/stored_classes.h"

#include "annotations/annotation.h"
#include "annotations/product_definition.h"
#include "annotations/region.h"
#include "objects/typed_object.h"

namespace kelmug {
namespace {

using enum annotation_kind::trait;

template <std::int32_t Code, annotation_kind::trait Of = none>
constexpr object_kind annotation = make<ug_annotation, annotation_kind{Code, Of}>;
template <std::int32_t Code, UG_ID_SYMBOL_SHAPE Shape>
constexpr object_kind id_symbol = make<ug_annotation, annotation_kind{Code, none, Shape}>;

/// Lines, arcs and texts that annotations and dimensions draw. These read them in place.
constexpr object_kind primitive = make<ug_typed_object<42>>;

}  // namespace

constexpr stored_class annotations_rows[] = {
    {"UGS::ANN_ARC*", "ANN_ARC*", main_model, &primitive},
    {"UGS::ANN_LINE*", "ANN_LINE*", main_model, &primitive},
    {"UGS::ANN_TEXT*", "ANN_TEXT*", main_model, &primitive},
    {"UGS::PMILW_NOTE", "PMILW_NOTE", main_model, &annotation<UG_PMI_NOTE>},
    {"UGS::PMILW_LABEL", "PMILW_LABEL", main_model, &annotation<UG_PMI_LABEL>},
    {"UGS::PMILW_WELD", "PMILW_WELD", main_model, &annotation<UG_PMI_WELD>},
    {"UGS::PMILW_SYMBOL", "PMILW_SYMBOL", main_model, &annotation<UG_PMI_USER_SYMBOL>},
    {"UGS::PMILW_DATUM", "PMILW_DATUM", main_model, &annotation<UG_PMI_DATUM>},
    {"UGS::PMILW_TARGET", "PMILW_TARGET", main_model, &annotation<UG_PMI_DATUM_TARGET>},
    {"UGS::PMILW_FCF", "PMILW_FCF", main_model, &annotation<UG_PMI_CONTROL_FRAME>},
    {"UGS::ANN_NOTE", "ANN_NOTE", main_model, &annotation<UG_NOTE>},
    {"UGS::ANN_LABEL", "ANN_LABEL", main_model, &annotation<UG_LABEL>},
    {"UGS::ANN_IDSYM_circle", "ANN_IDSYM_circle", main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_CIRCLE>},
    {"UGS::ANN_IDSYM_divided_circle", "ANN_IDSYM_divided_circle", main_model,
     &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_CIRCLE>},
    {"UGS::ANN_IDSYM_quadrant_circle", "ANN_IDSYM_quadrant_circle", main_model,
     &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_QUADRANT_CIRCLE>},
    {"UGS::ANN_IDSYM_square", "ANN_IDSYM_square", main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_SQUARE>},
    {"UGS::ANN_IDSYM_divided_square", "ANN_IDSYM_divided_square", main_model,
     &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_SQUARE>},
    {"UGS::ANN_IDSYM_hexagon", "ANN_IDSYM_hexagon", main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_HEXAGON>},
    {"UGS::ANN_IDSYM_divided_hexagon", "ANN_IDSYM_divided_hexagon", main_model,
     &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_HEXAGON>},
    {"UGS::ANN_IDSYM_triangle_up", "ANN_IDSYM_triangle_up", main_model,
     &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_TRIANGLE_UP>},
    {"UGS::ANN_IDSYM_triangle_down", "ANN_IDSYM_triangle_down", main_model,
     &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_TRIANGLE_DOWN>},
    {"UGS::ANN_IDSYM_datum", "ANN_IDSYM_datum", main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_DATUM>},
    {"UGS::ANN_IDSYM_rounded_box", "ANN_IDSYM_rounded_box", main_model,
     &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_ROUNDED_BOX>},
    {"UGS::ANN_IDSYM_maximum", "ANN_IDSYM_maximum", main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_MAXIMUM>},
    {"UGS::ANN_IDSYM*", "ANN_IDSYM*", main_model, &annotation<UG_ID_SYMBOL>},
    {"UGS::ANN_GDT", {}, main_model, &annotation<UG_GDT_SYMBOL, annotation_kind::control_frame>},
    {{}, "ANN_GDT", main_model, &annotation<UG_GDT_SYMBOL>},
    {"UGS::ANN_WELD", "ANN_WELD", main_model, &annotation<UG_WELD>},
    {"UGS::ANN_USRSYM", "ANN_USRSYM", main_model, &annotation<UG_USER_SYMBOL>},
    {"UGS::ANN_XHATCH", "ANN_XHATCH", main_model, &annotation<UG_CROSSHATCH>},
    {"UGS::ANN_LABEL_ON_PARENT", "ANN_LABEL_ON_PARENT", main_model, &annotation<UG_LABEL_ON_PARENT>},
    {"UGS::ANN_ASSORT", "ANN_ASSORT", main_model, &annotation<UG_ASSORTED_PARTS>},
    {"UGS::Annot::Weld", {}, main_model, &annotation<UG_WELD>},
    {"UGS::Annot::UserSymbol", {}, main_model, &annotation<UG_USER_SYMBOL>},
    {"UGS::Annot::BasicNote", {}, main_model, &annotation<UG_NOTE>},
    {"UGS::Annot::LabelObject", {}, main_model, &annotation<UG_LABEL>},
    {"UGS::Annot::GdtSymbol", {}, main_model, &annotation<UG_GDT_SYMBOL>},
    {"UGS::Annot::AssortedPart", {}, main_model, &annotation<UG_ASSORTED_PARTS>},
    {"UGS::Annot::CircleIdSymbol", {}, main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_CIRCLE>},
    {"UGS::Annot::DividedCircleIdSymbol", {}, main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_CIRCLE>},
    {"UGS::Annot::QuadrantCircleIdSymbol", {}, main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_QUADRANT_CIRCLE>},
    {"UGS::Annot::SquareIdSymbol", {}, main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_SQUARE>},
    {"UGS::Annot::DividedSquareIdSymbol", {}, main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_SQUARE>},
    {"UGS::Annot::HexagonIdSymbol", {}, main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_HEXAGON>},
    {"UGS::Annot::DividedHexagonIdSymbol", {}, main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_HEXAGON>},
    {"UGS::Annot::TriangleUpIdSymbol", {}, main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_TRIANGLE_UP>},
    {"UGS::Annot::TriangleDownIdSymbol", {}, main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_TRIANGLE_DOWN>},
    {"UGS::Annot::DatumIdSymbol", {}, main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_DATUM>},
    {"UGS::Annot::RoundedBoxIdSymbol", {}, main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_ROUNDED_BOX>},
    {"UGS::Annot::MaximumIdSymbol", {}, main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_MAXIMUM>},
    {"UGS::Annot::FCF", {}, main_model, &annotation<UG_GDT_SYMBOL, annotation_kind::control_frame>},
    {"UGS::Annot::DraftDatum", {}, main_model, &annotation<UG_GDT_SYMBOL>},
    {"UGS::Annot::DraftDatumTarget", {}, main_model, &annotation<UG_GDT_SYMBOL, annotation_kind::datum_target>},
    {"UGS::Annot::DraftPoint", {}, main_model, &annotation<-1>},
    {"UGS::Annot::FullBoltCenterline",
     {},
     main_model,
     &annotation<UG_CENTERLINE_OF_BOLT_CIRCLE, annotation_kind::whole_circle>},
    {"UGS::Annot::PartialBoltCenterline", {}, main_model, &annotation<UG_CENTERLINE_OF_BOLT_CIRCLE>},
    {"UGS::Annot::FullCircleCenterline",
     {},
     main_model,
     &annotation<UG_CENTERLINE_OF_CIRCLE, annotation_kind::whole_circle>},
    {"UGS::Annot::PartialCircleCenterline", {}, main_model, &annotation<UG_CENTERLINE_OF_CIRCLE>},
    {"UGS::Annot::LineCenterline", {}, main_model, &annotation<UG_CENTERLINE_OF_LINE>},
    {"UGS::Annot::CylinderCenterline", {}, main_model, &annotation<UG_CENTERLINE_OF_CYLINDER>},
    {"UGS::Annot::AnnotationContainer", {}, main_model, &annotation<UG_USER_SYMBOL>},
    {"UGS::Annot::EdgeConditionSymbol", {}, main_model, &annotation<UG_EDGE_CONDITION>},
    {"UGS::Annot::UnderlineIdSymbol", {}, main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_UNDERLINE>},
    {"UGS::Annot::NoSymbolIdSymbol", {}, main_model, &id_symbol<UG_ID_SYMBOL, UG_ID_SYMBOL_WITHOUT_SYMBOL>},
    {"UGS::Annot::SurfaceFinishSymbol", {}, main_model, &annotation<UG_SURFACE_FINISH>},
    {"UGS::PMI::Weld", {}, main_model, &annotation<UG_PMI_WELD>},
    {"UGS::PMI::UserSymbol", {}, main_model, &annotation<UG_PMI_USER_SYMBOL>},
    {"UGS::PMI::Note", {}, main_model, &annotation<UG_PMI_NOTE>},
    {"UGS::PMI::Label", {}, main_model, &annotation<UG_PMI_LABEL>},
    {"UGS::PMI::Datum", {}, main_model, &annotation<UG_PMI_DATUM>},
    {"UGS::PMI::Target", {}, main_model, &annotation<UG_PMI_DATUM_TARGET>},
    {"UGS::PMI::FCF", {}, main_model, &annotation<UG_PMI_CONTROL_FRAME>},
    {"UGS::PMI::FullBoltCenterline",
     {},
     main_model,
     &annotation<UG_PMI_CENTERLINE_OF_BOLT_CIRCLE, annotation_kind::whole_circle>},
    {"UGS::PMI::PartialBoltCenterline", {}, main_model, &annotation<UG_PMI_CENTERLINE_OF_BOLT_CIRCLE>},
    {"UGS::PMI::LineCenterline", {}, main_model, &annotation<UG_PMI_CENTERLINE_OF_LINE>},
    {"UGS::PMI::CylinderCenterline", {}, main_model, &annotation<UG_PMI_CENTERLINE_OF_CYLINDER>},
    {"UGS::PMI::EdgeConditionSymbol", {}, main_model, &annotation<UG_PMI_EDGE_CONDITION>},
    {"UGS::PMI::CircleIdSymbol", {}, main_model, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_CIRCLE>},
    {"UGS::PMI::DividedCircleIdSymbol", {}, main_model, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_CIRCLE>},
    {"UGS::PMI::QuadrantCircleIdSymbol", {}, main_model, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_QUADRANT_CIRCLE>},
    {"UGS::PMI::SquareIdSymbol", {}, main_model, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_SQUARE>},
    {"UGS::PMI::DividedSquareIdSymbol", {}, main_model, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_SQUARE>},
    {"UGS::PMI::HexagonIdSymbol", {}, main_model, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_HEXAGON>},
    {"UGS::PMI::DividedHexagonIdSymbol", {}, main_model, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_DIVIDED_HEXAGON>},
    {"UGS::PMI::TriangleUpIdSymbol", {}, main_model, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_TRIANGLE_UP>},
    {"UGS::PMI::TriangleDownIdSymbol", {}, main_model, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_TRIANGLE_DOWN>},
    {"UGS::PMI::RoundedBoxIdSymbol", {}, main_model, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_ROUNDED_BOX>},
    {"UGS::PMI::UnderlineIdSymbol", {}, main_model, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_UNDERLINE>},
    {"UGS::PMI::NoSymbolIdSymbol", {}, main_model, &id_symbol<UG_PMI_ID_SYMBOL, UG_ID_SYMBOL_WITHOUT_SYMBOL>},
    {"UGS::PMI::SurfaceFinishSymbol", {}, main_model, &annotation<UG_PMI_SURFACE_FINISH>},
    {"UGS::PMI::Region", {}, main_model, &make<ug_pmi_region>},
    {"UGS::SMSP_PD", "SMSP_PD", main_model, &make<ug_product_definition>},
    {"UGS::SMSP_INST*", "SMSP_INST*", main_model, &make<ug_product_definition_instance>},
    {"UGS::SMSP::DraftingCombinedInstance", {}, main_model, &make<ug_product_definition_instance>},
    {"UGS::SMSP::DraftingSurfaceFinishInstance", {}, main_model, &make<ug_product_definition_instance>},
};
const std::span<const stored_class> annotations_classes = annotations_rows;

}  // namespace kelmug
