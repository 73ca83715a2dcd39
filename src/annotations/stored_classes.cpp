// Annotations, PMI and product definitions.
#include "objects/stored_classes.h"

namespace kelmug {

constexpr stored_class annotations_rows[] = {
    // ug_ann_arc
    {"UGS::ANN_ARC_dimension_arc1", "ANN_ARC_dimension_arc1", main_model},
    {"UGS::ANN_ARC_dimension_arc2", "ANN_ARC_dimension_arc2", main_model},
    {"UGS::ANN_ARC_extension_arc1", "ANN_ARC_extension_arc1", main_model},
    {"UGS::ANN_ARC_extension_arc2", "ANN_ARC_extension_arc2", main_model},
    {"UGS::ANN_ARC_centerline", "ANN_ARC_centerline", main_model},
    {"UGS::ANN_ARC_inspection_arc", "ANN_ARC_inspection_arc", main_model},
    {"UGS::ANN_ARC_all_around", "ANN_ARC_all_around", main_model},
    // ug_ann_line
    {"UGS::ANN_LINE_stub_line", "ANN_LINE_stub_line", main_model},
    {"UGS::ANN_LINE_dimension_line1", "ANN_LINE_dimension_line1", main_model},
    {"UGS::ANN_LINE_dimension_line2", "ANN_LINE_dimension_line2", main_model},
    {"UGS::ANN_LINE_extension_line1", "ANN_LINE_extension_line1", main_model},
    {"UGS::ANN_LINE_extension_line2", "ANN_LINE_extension_line2", main_model},
    {"UGS::ANN_LINE_added_line", "ANN_LINE_added_line", main_model},
    {"UGS::ANN_LINE_crosshatch_line", "ANN_LINE_crosshatch_line", main_model},
    {"UGS::ANN_LINE_centerline", "ANN_LINE_centerline", main_model},
    {"UGS::ANN_LINE_tolerance_line", "ANN_LINE_tolerance_line", main_model},
    {"UGS::ANN_LINE_dual_bracket", "ANN_LINE_dual_bracket", main_model},
    {"UGS::ANN_LINE_inspection_line", "ANN_LINE_inspection_line", main_model},
    {"UGS::ANN_LINE_narrow_leader_line", "ANN_LINE_narrow_leader_line", main_model},
    {"UGS::ANN_LINE_jog_line", {}, main_model},
    {"UGS::ANN_LINE_facet_line", "ANN_LINE_facet_line", main_model},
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
    {"UGS::ANN_TEXT_dim_or_main_text", "ANN_TEXT_dim_or_main_text", main_model},
    {"UGS::ANN_TEXT_other_text", "ANN_TEXT_other_text", main_model},
    {"UGS::ANN_TEXT_dim_dual_text", "ANN_TEXT_dim_dual_text", main_model},
    {"UGS::ANN_TEXT_chamfer_sym", "ANN_TEXT_chamfer_sym", main_model},
    {"UGS::ANN_TEXT_chamfer_scnd_size", "ANN_TEXT_chamfer_scnd_size", main_model},
    {"UGS::ANN_TEXT_chamfer_x_sym", "ANN_TEXT_chamfer_x_sym", main_model},
    {"UGS::ANN_TEXT_tolerance_text", "ANN_TEXT_tolerance_text", main_model},
    {"UGS::ANN_TEXT_dia_rad_text", "ANN_TEXT_dia_rad_text", main_model},
    {"UGS::ANN_TEXT_app_text_below", "ANN_TEXT_app_text_below", main_model},
    {"UGS::ANN_TEXT_app_text_before", "ANN_TEXT_app_text_before", main_model},
    {"UGS::ANN_TEXT_app_text_after", "ANN_TEXT_app_text_after", main_model},
    {"UGS::ANN_TEXT_app_text_above", "ANN_TEXT_app_text_above", main_model},
    {"UGS::ANN_TEXT_app_other_text", "ANN_TEXT_app_other_text", main_model},
    {"UGS::ANN_TEXT_reference_text1", "ANN_TEXT_reference_text1", main_model},
    {"UGS::ANN_TEXT_reference_text2", "ANN_TEXT_reference_text2", main_model},
    {{}, "ANN_TEXT_app_text1", main_model},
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
    {"UGS::PMILW_NOTE", "PMILW_NOTE", main_model},
    {"UGS::PMILW_LABEL", "PMILW_LABEL", main_model},
    {"UGS::PMILW_WELD", "PMILW_WELD", main_model},
    {"UGS::PMILW_SYMBOL", "PMILW_SYMBOL", main_model},
    {"UGS::PMILW_DATUM", "PMILW_DATUM", main_model},
    {"UGS::PMILW_TARGET", "PMILW_TARGET", main_model},
    {"UGS::PMILW_FCF", "PMILW_FCF", main_model},
    {"UGS::ANN_NOTE", "ANN_NOTE", main_model},
    {"UGS::ANN_LABEL", "ANN_LABEL", main_model},
    {"UGS::ANN_IDSYM*", "ANN_IDSYM*", main_model},
    {"UGS::ANN_GDT", "ANN_GDT", main_model},
    {"UGS::ANN_WELD", "ANN_WELD", main_model},
    {"UGS::ANN_USRSYM", "ANN_USRSYM", main_model},
    {"UGS::ANN_XHATCH", "ANN_XHATCH", main_model},
    {"UGS::ANN_LABEL_ON_PARENT", "ANN_LABEL_ON_PARENT", main_model},
    {"UGS::ANN_ASSORT", "ANN_ASSORT", main_model},
    {"UGS::Annot::Weld", {}, main_model},
    {"UGS::Annot::UserSymbol", {}, main_model},
    {"UGS::Annot::BasicNote", {}, main_model},
    {"UGS::Annot::LabelObject", {}, main_model},
    {"UGS::Annot::GdtSymbol", {}, main_model},
    {"UGS::Annot::AssortedPart", {}, main_model},
    {"UGS::Annot::CircleIdSymbol", {}, main_model},
    {"UGS::Annot::DividedCircleIdSymbol", {}, main_model},
    {"UGS::Annot::QuadrantCircleIdSymbol", {}, main_model},
    {"UGS::Annot::SquareIdSymbol", {}, main_model},
    {"UGS::Annot::DividedSquareIdSymbol", {}, main_model},
    {"UGS::Annot::HexagonIdSymbol", {}, main_model},
    {"UGS::Annot::DividedHexagonIdSymbol", {}, main_model},
    {"UGS::Annot::TriangleUpIdSymbol", {}, main_model},
    {"UGS::Annot::TriangleDownIdSymbol", {}, main_model},
    {"UGS::Annot::DatumIdSymbol", {}, main_model},
    {"UGS::Annot::RoundedBoxIdSymbol", {}, main_model},
    {"UGS::Annot::MaximumIdSymbol", {}, main_model},
    {"UGS::Annot::FCF", {}, main_model},
    {"UGS::Annot::DraftDatum", {}, main_model},
    {"UGS::Annot::DraftDatumTarget", {}, main_model},
    {"UGS::Annot::DraftPoint", {}, main_model},
    {"UGS::Annot::FullBoltCenterline", {}, main_model},
    {"UGS::Annot::PartialBoltCenterline", {}, main_model},
    {"UGS::Annot::FullCircleCenterline", {}, main_model},
    {"UGS::Annot::PartialCircleCenterline", {}, main_model},
    {"UGS::Annot::LineCenterline", {}, main_model},
    {"UGS::Annot::CylinderCenterline", {}, main_model},
    {"UGS::Annot::AnnotationContainer", {}, main_model},
    {"UGS::Annot::EdgeConditionSymbol", {}, main_model},
    {"UGS::Annot::UnderlineIdSymbol", {}, main_model},
    {"UGS::Annot::NoSymbolIdSymbol", {}, main_model},
    {"UGS::Annot::SurfaceFinishSymbol", {}, main_model},
    {"UGS::PMI::Weld", {}, main_model},
    {"UGS::PMI::UserSymbol", {}, main_model},
    {"UGS::PMI::Note", {}, main_model},
    {"UGS::PMI::Label", {}, main_model},
    {"UGS::PMI::Datum", {}, main_model},
    {"UGS::PMI::Target", {}, main_model},
    {"UGS::PMI::FCF", {}, main_model},
    {"UGS::PMI::FullBoltCenterline", {}, main_model},
    {"UGS::PMI::PartialBoltCenterline", {}, main_model},
    {"UGS::PMI::LineCenterline", {}, main_model},
    {"UGS::PMI::CylinderCenterline", {}, main_model},
    {"UGS::PMI::EdgeConditionSymbol", {}, main_model},
    {"UGS::PMI::CircleIdSymbol", {}, main_model},
    {"UGS::PMI::DividedCircleIdSymbol", {}, main_model},
    {"UGS::PMI::QuadrantCircleIdSymbol", {}, main_model},
    {"UGS::PMI::SquareIdSymbol", {}, main_model},
    {"UGS::PMI::DividedSquareIdSymbol", {}, main_model},
    {"UGS::PMI::HexagonIdSymbol", {}, main_model},
    {"UGS::PMI::DividedHexagonIdSymbol", {}, main_model},
    {"UGS::PMI::TriangleUpIdSymbol", {}, main_model},
    {"UGS::PMI::TriangleDownIdSymbol", {}, main_model},
    {"UGS::PMI::RoundedBoxIdSymbol", {}, main_model},
    {"UGS::PMI::UnderlineIdSymbol", {}, main_model},
    {"UGS::PMI::NoSymbolIdSymbol", {}, main_model},
    {"UGS::PMI::SurfaceFinishSymbol", {}, main_model},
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
    {"UGS::SMSP_PD", "SMSP_PD", main_model},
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
    {"UGS::SMSP_INST_combined", "SMSP_INST_combined", main_model},
    {"UGS::SMSP_INST_user_defined", "SMSP_INST_user_defined", main_model},
    {"UGS::SMSP_INST_generic_note_sym", "SMSP_INST_generic_note_sym", main_model},
    {"UGS::SMSP_INST_specific_note_sym", "SMSP_INST_specific_note_sym", main_model},
    {"UGS::SMSP_INST_balloon_sym", "SMSP_INST_balloon_sym", main_model},
    {"UGS::SMSP_INST_design_sym", "SMSP_INST_design_sym", main_model},
    {"UGS::SMSP_INST_enterprise_sym", "SMSP_INST_enterprise_sym", main_model},
    {"UGS::SMSP_INST_process_spec_sym", "SMSP_INST_process_spec_sym", main_model},
    {"UGS::SMSP_INST_material_spec_sym", "SMSP_INST_material_spec_sym", main_model},
    {"UGS::SMSP_INST_part_spec_sym", "SMSP_INST_part_spec_sym", main_model},
    {"UGS::SMSP_INST_surfin_sym", "SMSP_INST_surfin_sym", main_model},
    {"UGS::SMSP_INST_coord_note_sym", "SMSP_INST_coord_note_sym", main_model},
    {"UGS::SMSP::DraftingCombinedInstance", {}, main_model},
    {"UGS::SMSP::DraftingSurfaceFinishInstance", {}, main_model},
    // ug_symbol_master
    {"UGS::SYMBOL_master", "SYMBOL_master", main_model},
};
const std::span<const stored_class> annotations_classes = annotations_rows;

}  // namespace kelmug
