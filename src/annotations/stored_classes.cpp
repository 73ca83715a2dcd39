// Annotations, PMI and product definitions.
#include "objects/stored_classes.h"

#include "annotations/annotation.h"
#include "annotations/product_definition.h"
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
    // ug_ann_arc
    {"UGS::ANN_ARC_dimension_arc1", "ANN_ARC_dimension_arc1", main_model, &primitive},
    {"UGS::ANN_ARC_dimension_arc2", "ANN_ARC_dimension_arc2", main_model, &primitive},
    {"UGS::ANN_ARC_extension_arc1", "ANN_ARC_extension_arc1", main_model, &primitive},
    {"UGS::ANN_ARC_extension_arc2", "ANN_ARC_extension_arc2", main_model, &primitive},
    {"UGS::ANN_ARC_centerline", "ANN_ARC_centerline", main_model, &primitive},
    {"UGS::ANN_ARC_inspection_arc", "ANN_ARC_inspection_arc", main_model, &primitive},
    {"UGS::ANN_ARC_all_around", "ANN_ARC_all_around", main_model, &primitive},
    // ug_ann_line
    {"UGS::ANN_LINE_stub_line", "ANN_LINE_stub_line", main_model, &primitive},
    {"UGS::ANN_LINE_dimension_line1", "ANN_LINE_dimension_line1", main_model, &primitive},
    {"UGS::ANN_LINE_dimension_line2", "ANN_LINE_dimension_line2", main_model, &primitive},
    {"UGS::ANN_LINE_extension_line1", "ANN_LINE_extension_line1", main_model, &primitive},
    {"UGS::ANN_LINE_extension_line2", "ANN_LINE_extension_line2", main_model, &primitive},
    {"UGS::ANN_LINE_added_line", "ANN_LINE_added_line", main_model, &primitive},
    {"UGS::ANN_LINE_crosshatch_line", "ANN_LINE_crosshatch_line", main_model, &primitive},
    {"UGS::ANN_LINE_centerline", "ANN_LINE_centerline", main_model, &primitive},
    {"UGS::ANN_LINE_tolerance_line", "ANN_LINE_tolerance_line", main_model, &primitive},
    {"UGS::ANN_LINE_dual_bracket", "ANN_LINE_dual_bracket", main_model, &primitive},
    {"UGS::ANN_LINE_inspection_line", "ANN_LINE_inspection_line", main_model, &primitive},
    {"UGS::ANN_LINE_narrow_leader_line", "ANN_LINE_narrow_leader_line", main_model, &primitive},
    {"UGS::ANN_LINE_jog_line", {}, main_model, &primitive},
    {"UGS::ANN_LINE_facet_line", "ANN_LINE_facet_line", main_model, &primitive},
    // ug_ann_point
    {"UGS::ASSOC_annotation_point", "ASSOC_annotation_point", main_model},
    {"UGS::ASSOC_view_mapped_point", "ASSOC_view_mapped_point", main_model},
    // ug_ann_point_assoc
    {"UGS::Annot::PointAssociativity", {}, main_model},
    {"UGS::Annot::LineAssociativity", {}, main_model},
    {"UGS::Annot::DraftPointAssociativity", {}, main_model},
    {"UGS::Annot::LineWithParmAssociativity", {}, main_model},
    {"UGS::Annot::ArcAssociativity", {}, main_model},
    {"UGS::Annot::CurveAssociativity", {}, main_model},
    {"UGS::Annot::CurveWithParmAssociativity", {}, main_model},
    // ug_ann_point_pos
    {"UGS::Annot::AnnotationPoint", {}, main_model},
    // ug_ann_pos_assoc
    {"UGS::Annot::ScreenPositionAssociativity", {}, main_model},
    // ug_ann_symbol
    {"UGS::ANN_SYMBOL", "ANN_SYMBOL", main_model},
    // ug_ann_symbol_anchor
    {"UGS::ANN_SYMBOL_anchor", "ANN_SYMBOL_anchor", main_model},
    // ug_ann_symbol_text
    {"UGS::ANN_SYMBOL_arbitrary_text", "ANN_SYMBOL_arbitrary_text", main_model},
    {"UGS::ANN_SYMBOL_main_text", "ANN_SYMBOL_main_text", main_model},
    {"UGS::ANN_SYMBOL_partially_text", "ANN_SYMBOL_partially_text", main_model},
    {"UGS::ANN_SYMBOL_real_text", "ANN_SYMBOL_real_text", main_model},
    {"UGS::ANN_SYMBOL_integer_text", "ANN_SYMBOL_integer_text", main_model},
    {"UGS::ANN_SYMBOL_full_text", "ANN_SYMBOL_full_text", main_model},
    // ug_ann_text
    {"UGS::ANN_TEXT_dim_or_main_text", "ANN_TEXT_dim_or_main_text", main_model, &primitive},
    {"UGS::ANN_TEXT_other_text", "ANN_TEXT_other_text", main_model, &primitive},
    {"UGS::ANN_TEXT_dim_dual_text", "ANN_TEXT_dim_dual_text", main_model, &primitive},
    {"UGS::ANN_TEXT_chamfer_sym", "ANN_TEXT_chamfer_sym", main_model, &primitive},
    {"UGS::ANN_TEXT_chamfer_scnd_size", "ANN_TEXT_chamfer_scnd_size", main_model, &primitive},
    {"UGS::ANN_TEXT_chamfer_x_sym", "ANN_TEXT_chamfer_x_sym", main_model, &primitive},
    {"UGS::ANN_TEXT_tolerance_text", "ANN_TEXT_tolerance_text", main_model, &primitive},
    {"UGS::ANN_TEXT_dia_rad_text", "ANN_TEXT_dia_rad_text", main_model, &primitive},
    {"UGS::ANN_TEXT_app_text_below", "ANN_TEXT_app_text_below", main_model, &primitive},
    {"UGS::ANN_TEXT_app_text_before", "ANN_TEXT_app_text_before", main_model, &primitive},
    {"UGS::ANN_TEXT_app_text_after", "ANN_TEXT_app_text_after", main_model, &primitive},
    {"UGS::ANN_TEXT_app_text_above", "ANN_TEXT_app_text_above", main_model, &primitive},
    {"UGS::ANN_TEXT_app_other_text", "ANN_TEXT_app_other_text", main_model, &primitive},
    {"UGS::ANN_TEXT_reference_text1", "ANN_TEXT_reference_text1", main_model, &primitive},
    {"UGS::ANN_TEXT_reference_text2", "ANN_TEXT_reference_text2", main_model, &primitive},
    {{}, "ANN_TEXT_app_text1", main_model, &primitive},
    // ug_annot_annular_boundary
    {"UGS::Annot::AnnularBoundary", {}, main_model},
    // ug_annot_annular_shape
    {"UGS::Annot::AnnularShape", {}, main_model},
    // ug_annot_arbitrary_boundary
    {"UGS::Annot::ArbitraryBoundary", {}, main_model},
    // ug_annot_arbitrary_shape
    {"UGS::Annot::ArbitraryShape", {}, main_model},
    // ug_annot_association
    {"UGS::Annot::Association", {}, main_model},
    // ug_annot_circular_boundary
    {"UGS::Annot::CircularBoundary", {}, main_model},
    // ug_annot_circular_shape
    {"UGS::Annot::CircularShape", {}, main_model},
    // ug_annot_cylindrical_boundary
    {"UGS::Annot::CylindricalBoundary", {}, main_model},
    // ug_annot_cylindrical_shape
    {"UGS::Annot::CylindricalShape", {}, main_model},
    // ug_annot_datum_ref_frame
    {"UGS::Annot::DatumRefFrame", {}, main_model},
    // ug_annot_datum_reference
    {"UGS::Annot::DatumReference", {}, main_model},
    // ug_annot_fcf_indicator
    {"UGS::Annot::IntersectionPlaneIndicator", {}, main_model},
    {"UGS::Annot::OrientationPlaneIndicator", {}, main_model},
    {"UGS::Annot::CollectionPlaneIndicator", {}, main_model},
    {"UGS::Annot::DirectionFeatureIndicator", {}, main_model},
    // ug_annot_hatch
    {"UGS::Annot::Hatch", {}, main_model},
    // ug_annot_label
    {"UGS::ANNOT_label", "ANNOT_label", main_model},
    // ug_annot_ord_zero_text_obj
    {"UGS::Annot::OrdinateZeroTextObject", {}, main_model},
    // ug_annot_rect_shape
    {"UGS::Annot::RectangularShape", {}, main_model},
    // ug_annot_rectangular_boundary
    {"UGS::Annot::RectangularBoundary", {}, main_model},
    // ug_annot_single_datum_ref
    {"UGS::Annot::SingleDatumReference", {}, main_model},
    // ug_annot_spherical_shape
    {"UGS::Annot::SphericalShape", {}, main_model},
    // ug_annot_text_data
    {"UGS::ANNOT_text_data", "ANNOT_text_data", main_model},
    // ug_annot_text_data_ref
    {"UGS::ANNOT_text_data_reference", "ANNOT_text_data_reference", main_model},
    // ug_annot_toleranceValue
    {"UGS::Annot::ToleranceValue", {}, main_model},
    // ug_annot_unit_basis
    {"UGS::Annot::UnitBasis", {}, main_model},
    // ug_annot_value
    {"UGS::Annot::Value", {}, main_model},
    // ug_annotation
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
    // ug_annotation_fcf_frame
    {"UGS::Annot::FcfFrame", {}, main_model},
    // ug_face_set
    {"UGS::FACE_SET", "FACE_SET", main_model},
    // ug_leader
    {"UGS::LEADER", "LEADER", main_model},
    {"UGS::Leader::Plain", {}, main_model},
    {"UGS::Leader::Extension", {}, main_model},
    {"UGS::Leader::DatumOnExtension", {}, main_model},
    {"UGS::Leader::DatumOnPlain", {}, main_model},
    // ug_leader_associativity
    {"UGS::Annot::LeaderAssociativity", {}, main_model},
    // ug_leader_extension_data
    {"UGS::Leader::ExtensionData", {}, main_model},
    // ug_leader_plain_component
    {"UGS::Leader::PlainComponent", {}, main_model},
    {"UGS::Leader::DatumComponent", {}, main_model},
    // ug_leader_ref
    {"UGS::ANNOT_leader_ref", "ANNOT_leader_ref", main_model},
    // ug_note_app_text
    {"UGS::NOTE_appended_text", "NOTE_appended_text", main_model},
    {"UGS::Annot::AppendedText", {}, main_model},
    // ug_pmi_area
    {"UGS::PMI::Area", {}, main_model},
    // ug_pmi_region
    {"UGS::PMI::Region", {}, main_model},
    // ug_product_definition
    {"UGS::SMSP_PD", "SMSP_PD", main_model, &make<ug_product_definition>},
    // ug_product_definition_attribute
    {"UGS::SMSP_ATT_user_defined", "SMSP_ATT_user_defined", main_model},
    {"UGS::SMSP_ATT_generic_note", "SMSP_ATT_generic_note", main_model},
    {"UGS::SMSP_ATT_specific_note", "SMSP_ATT_specific_note", main_model},
    {"UGS::SMSP_ATT_enterprise", "SMSP_ATT_enterprise", main_model},
    {"UGS::SMSP_ATT_process_spec", "SMSP_ATT_process_spec", main_model},
    {"UGS::SMSP_ATT_part_spec", "SMSP_ATT_part_spec", main_model},
    {"UGS::SMSP_ATT_surface_finish", "SMSP_ATT_surface_finish", main_model},
    {"UGS::SMSP_ATT_material_spec", "SMSP_ATT_material_spec", main_model},
    {"UGS::SMSP_ATT_balloon_note", "SMSP_ATT_balloon_note", main_model},
    {"UGS::SMSP_ATT_loc_designator", "SMSP_ATT_loc_designator", main_model},
    {"UGS::SMSP_ATT_export_control", "SMSP_ATT_export_control", main_model},
    {"UGS::SMSP_ATT_proprietary_info", "SMSP_ATT_proprietary_info", main_model},
    {"UGS::SMSP_ATT_gov_security_info", "SMSP_ATT_gov_security_info", main_model},
    {"UGS::SMSP_ATT_str_spline", "SMSP_ATT_str_spline", main_model},
    {"UGS::SMSP_ATT_involute_spline", "SMSP_ATT_involute_spline", main_model},
    {"UGS::SMSP_ATT_helical_gear", "SMSP_ATT_helical_gear", main_model},
    {"UGS::SMSP_ATT_spur_gear", "SMSP_ATT_spur_gear", main_model},
    {"UGS::SMSP_ATT_coord_note", "SMSP_ATT_coord_note", main_model},
    {"UGS::SMSP_ATT_lw", "SMSP_ATT_lw", main_model},
    {"UGS::SMSP::DraftingSurfaceFinishAttribute", {}, main_model},
    // ug_product_definition_attribute_bus_modfr
    {"UGS::BUS_MODFR_url", "BUS_MODFR_url", main_model},
    {"UGS::BUS_MODFR_revision", "BUS_MODFR_revision", main_model},
    {"UGS::BUS_MODFR_safety_class", "BUS_MODFR_safety_class", main_model},
    {"UGS::BUS_MODFR_customer_value", "BUS_MODFR_customer_value", main_model},
    // ug_product_definition_attribute_value
    {"UGS::SMSP_VAL_integer", "SMSP_VAL_integer", main_model},
    {"UGS::SMSP_VAL_number", "SMSP_VAL_number", main_model},
    {"UGS::SMSP_VAL_string", "SMSP_VAL_string", main_model},
    {"UGS::SMSP_VAL_list", "SMSP_VAL_list", main_model},
    {"UGS::SMSP_VAL_url", "SMSP_VAL_url", main_model},
    // ug_product_definition_geom
    {"UGS::SMSP_GEOM", "SMSP_GEOM", main_model},
    // ug_product_definition_instance
    {"UGS::SMSP_INST_combined", "SMSP_INST_combined", main_model, &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_user_defined", "SMSP_INST_user_defined", main_model, &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_generic_note_sym", "SMSP_INST_generic_note_sym", main_model,
     &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_specific_note_sym", "SMSP_INST_specific_note_sym", main_model,
     &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_balloon_sym", "SMSP_INST_balloon_sym", main_model, &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_design_sym", "SMSP_INST_design_sym", main_model, &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_enterprise_sym", "SMSP_INST_enterprise_sym", main_model, &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_process_spec_sym", "SMSP_INST_process_spec_sym", main_model,
     &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_material_spec_sym", "SMSP_INST_material_spec_sym", main_model,
     &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_part_spec_sym", "SMSP_INST_part_spec_sym", main_model, &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_surfin_sym", "SMSP_INST_surfin_sym", main_model, &make<ug_product_definition_instance>},
    {"UGS::SMSP_INST_coord_note_sym", "SMSP_INST_coord_note_sym", main_model, &make<ug_product_definition_instance>},
    {"UGS::SMSP::DraftingCombinedInstance", {}, main_model, &make<ug_product_definition_instance>},
    {"UGS::SMSP::DraftingSurfaceFinishInstance", {}, main_model, &make<ug_product_definition_instance>},
    // ug_symbol_master
    {"UGS::SYMBOL_master", "SYMBOL_master", main_model},
};
const std::span<const stored_class> annotations_classes = annotations_rows;

}  // namespace kelmug
