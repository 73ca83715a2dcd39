// Dimensions, tolerances and datums.
#include "objects/stored_classes.h"

namespace kelmug {

constexpr stored_class gdt_rows[] = {
    // ug_annot_callout_dimobjelementtext
    {"UGS::Annot::CalloutDimObjElementText", {}, main_model},
    // ug_annot_callout_dimobjtext
    {"UGS::Annot::CalloutDimObjText", {}, main_model},
    // ug_annot_dimension
    {"UGS::PMILW_DIM_horizontal", "PMILW_DIM_horizontal", main_model},
    {"UGS::PMILW_DIM_vertical", "PMILW_DIM_vertical", main_model},
    {"UGS::PMILW_DIM_parallel", "PMILW_DIM_parallel", main_model},
    {"UGS::PMILW_DIM_cylindrical", "PMILW_DIM_cylindrical", main_model},
    {"UGS::PMILW_DIM_perpendicular", "PMILW_DIM_perpendicular", main_model},
    {"UGS::PMILW_DIM_angular_minor", "PMILW_DIM_angular_minor", main_model},
    {"UGS::PMILW_DIM_angular_major", "PMILW_DIM_angular_major", main_model},
    {"UGS::PMILW_DIM_arclength", "PMILW_DIM_arclength", main_model},
    {"UGS::PMILW_DIM_radius", "PMILW_DIM_radius", main_model},
    {"UGS::PMILW_DIM_diameter", "PMILW_DIM_diameter", main_model},
    {"UGS::PMILW_DIM_hole", "PMILW_DIM_hole", main_model},
    {"UGS::PMILW_DIM_concir", "PMILW_DIM_concir", main_model},
    {"UGS::PMILW_DIM_ordinate_horiz", "PMILW_DIM_ordinate_horiz", main_model},
    {"UGS::PMILW_DIM_ordinate_vert", "PMILW_DIM_ordinate_vert", main_model},
    {"UGS::PMILW_DIM_folded_radius", "PMILW_DIM_folded_radius", main_model},
    {"UGS::PMILW_DIM_ordinate_origin", "PMILW_DIM_ordinate_origin", main_model},
    {"UGS::PMILW_DIM_chamfer", "PMILW_DIM_chamfer", main_model},
    {"UGS::DIM_HORIZ", "DIM_HORIZ", main_model},
    {"UGS::DIM_VERT", "DIM_VERT", main_model},
    {"UGS::DIM_PARA", "DIM_PARA", main_model},
    {"UGS::DIM_CYL", "DIM_CYL", main_model},
    {"UGS::DIM_PERP", "DIM_PERP", main_model},
    {"UGS::DIM_ANG_minor", "DIM_ANG_minor", main_model},
    {"UGS::DIM_ANG_major", "DIM_ANG_major", main_model},
    {"UGS::DIM_ARCLEN", "DIM_ARCLEN", main_model},
    {"UGS::DIM_RAD", "DIM_RAD", main_model},
    {"UGS::DIM_DIAM", "DIM_DIAM", main_model},
    {"UGS::DIM_HOLE", "DIM_HOLE", main_model},
    {"UGS::DIM_CONCIR", "DIM_CONCIR", main_model},
    {"UGS::DIM_ORDH", "DIM_ORDH", main_model},
    {"UGS::DIM_ORDV", "DIM_ORDV", main_model},
    {"UGS::DIM_FRAD", "DIM_FRAD", main_model},
    {"UGS::DIM_OORIG", "DIM_OORIG", main_model},
    {"UGS::DIM_CHAM", "DIM_CHAM", main_model},
    {"UGS::Annot::HorizontalDimension", "ES_base_dimension", main_model},
    {"UGS::Annot::VerticalDimension", "DIM_base", main_model},
    {"UGS::Annot::ParallelDimension", {}, main_model},
    {"UGS::Annot::CylinderDimension", {}, main_model},
    {"UGS::Annot::PerpendicularDimension", {}, main_model},
    {"UGS::Annot::MinorAngleDimension", {}, main_model},
    {"UGS::Annot::MajorAngleDimension", {}, main_model},
    {"UGS::Annot::ArclengthDimension", {}, main_model},
    {"UGS::Annot::RadiusDimension", {}, main_model},
    {"UGS::Annot::DiameterDimension", {}, main_model},
    {"UGS::Annot::HoleDimension", {}, main_model},
    {"UGS::Annot::ConcentricCircleDimension", {}, main_model},
    {"UGS::Annot::OrdinateHorizontalDimension", {}, main_model},
    {"UGS::Annot::OrdinateVerticalDimension", {}, main_model},
    {"UGS::Annot::FoldedRadiusDimension", {}, main_model},
    {"UGS::Annot::OrdinateOriginDimension", {}, main_model},
    {"UGS::Annot::ChamferDimension", {}, main_model},
    {"UGS::Annot::AssortedDimension", {}, main_model},
    {"UGS::Annot::VerticalOrdinateDimension", {}, main_model},
    {"UGS::Annot::HorizontalOrdinateDimension", {}, main_model},
    {"UGS::PMI::HorizontalDimension", {}, main_model},
    {"UGS::PMI::VerticalDimension", {}, main_model},
    {"UGS::PMI::ParallelDimension", {}, main_model},
    {"UGS::PMI::CylinderDimension", {}, main_model},
    {"UGS::PMI::PerpendicularDimension", {}, main_model},
    {"UGS::PMI::MinorAngleDimension", {}, main_model},
    {"UGS::PMI::MajorAngleDimension", {}, main_model},
    {"UGS::PMI::ArclengthDimension", {}, main_model},
    {"UGS::PMI::RadiusDimension", {}, main_model},
    {"UGS::PMI::DiameterDimension", {}, main_model},
    {"UGS::PMI::HoleDimension", {}, main_model},
    {"UGS::PMI::ConcentricCircleDimension", {}, main_model},
    {"UGS::PMI::OrdinateHorizontalDimension", {}, main_model},
    {"UGS::PMI::OrdinateVerticalDimension", {}, main_model},
    {"UGS::PMI::FoldedRadiusDimension", {}, main_model},
    {"UGS::PMI::HorizontalOrdinateDimension", {}, main_model},
    {"UGS::PMI::VerticalOrdinateDimension", {}, main_model},
    {"UGS::PMI::OrdinateOriginDimension", {}, main_model},
    {"UGS::PMI::ChamferDimension", {}, main_model},
    // ug_annot_dimobjtext
    {"UGS::Annot::DimensionObjectText", {}, main_model},
    // ug_annot_simpletext
    {"UGS::Annot::SimpleText", {}, main_model},
    // ug_annot_suppression_status
    {"UGS::Annot::SuppressionStatus", {}, main_model},
    // ug_annot_text_line
    {"UGS::Annot::TextLine", {}, main_model},
    // ug_annot_text_paragraph
    {"UGS::Annot::TextParagraph", {}, main_model},
    // ug_annot_textelement
    {"UGS::Annot::TextElement", {}, main_model},
    // ug_dimension_set
    {"UGS::PMILW_DIM_chain", "PMILW_DIM_chain", main_model},
    {"UGS::PMILW_DIM_baseline", "PMILW_DIM_baseline", main_model},
    {"UGS::DIM_CHAIN", "DIM_CHAIN", main_model},
    {"UGS::DIM_BASELINE", "DIM_BASELINE", main_model},
    {"UGS::Annot::ChainDimension", {}, main_model},
    {"UGS::Annot::BaselineDimension", {}, main_model},
    {"UGS::PMI::ChainDimension", {}, main_model},
    {"UGS::PMI::BaselineDimension", {}, main_model},
    // ug_tol_complex_feature
    {"UGS::TOL_FEAT_complex_feature", "TOL_FEAT_complex_feature", main_model},
    // ug_tol_complex_subfeature
    {"UGS::TOL_FEAT_complex_subfeature", "TOL_FEAT_complex_subfeature", main_model},
    // ug_tol_datum
    {"UGS::TOL_FEAT_datum", "TOL_FEAT_datum", main_model},
    // ug_tol_datum_target_inst
    {"UGS::TOL_FEAT_point_instance", "TOL_FEAT_point_instance", main_model},
    {"UGS::TOL_FEAT_line_instance", "TOL_FEAT_line_instance", main_model},
    {"UGS::TOL_FEAT_rect_area_instance", "TOL_FEAT_rect_area_instance", main_model},
    {"UGS::TOL_FEAT_circ_area_instance", "TOL_FEAT_circ_area_instance", main_model},
    {"UGS::TOL_FEAT_cyl_area_instance", "TOL_FEAT_cyl_area_instance", main_model},
    {"UGS::TOL_FEAT_udef_area_instance", "TOL_FEAT_udef_area_instance", main_model},
    // ug_tol_fcf
    {"UGS::FCF", "FCF", main_model},
    // ug_tol_feat_ang_major
    {"UGS::TOL_FEAT_DIM_ang_major", "TOL_FEAT_DIM_ang_major", main_model},
    // ug_tol_feat_ang_minor
    {"UGS::TOL_FEAT_DIM_ang_minor", "TOL_FEAT_DIM_ang_minor", main_model},
    // ug_tol_feat_cyl
    {"UGS::TOL_FEAT_DIM_cyl", "TOL_FEAT_DIM_cyl", main_model},
    // ug_tol_feat_dia
    {"UGS::TOL_FEAT_DIM_diam", "TOL_FEAT_DIM_diam", main_model},
    // ug_tol_feat_drf_single
    {"UGS::TOL_FEAT_drf_single", "TOL_FEAT_drf_single", main_model},
    // ug_tol_feat_hole
    {"UGS::TOL_FEAT_DIM_hole", "TOL_FEAT_DIM_hole", main_model},
    // ug_tol_feat_horiz
    {"UGS::TOL_FEAT_DIM_horiz", "TOL_FEAT_DIM_horiz", main_model},
    // ug_tol_feat_para
    {"UGS::TOL_FEAT_DIM_para", "TOL_FEAT_DIM_para", main_model},
    // ug_tol_feat_perp
    {"UGS::TOL_FEAT_DIM_perp", "TOL_FEAT_DIM_perp", main_model},
    // ug_tol_feat_rad
    {"UGS::TOL_FEAT_DIM_rad", "TOL_FEAT_DIM_rad", main_model},
    // ug_tol_feat_subfeat_tol
    {"UGS::TOL_FEAT_subfeature_tol", "TOL_FEAT_subfeature_tol", main_model},
    // ug_tol_feat_tolerance
    {"UGS::TOL_FEAT_tolerance", "TOL_FEAT_tolerance", main_model},
    // ug_tol_feat_vert
    {"UGS::TOL_FEAT_DIM_vert", "TOL_FEAT_DIM_vert", main_model},
    // ug_tol_feature
    {"UGS::TOL_FEAT_feature", "TOL_FEAT_feature", main_model},
    // ug_tol_gdt_view
    {"UGS::TOL_FEAT_gdt_view", "TOL_FEAT_gdt_view", main_model},
    // ug_tol_ident_instance
    {"UGS::TOL_FEAT_ident_instance", "TOL_FEAT_ident_instance", main_model},
    {"UGS::TOL_FEAT_dir_ident_instance", "TOL_FEAT_dir_ident_instance", main_model},
    // ug_tol_instance
    {"UGS::TOL_FEAT_tolerance_instance", "TOL_FEAT_tolerance_instance", main_model},
    {"UGS::TOL_FEAT_feature_instance", "TOL_FEAT_feature_instance", main_model},
    // ug_tol_keywords
    {"UGS::TOL_FEAT_feature_keywords", "TOL_FEAT_feature_keywords", main_model},
    // ug_tol_multiple_ref
    {"UGS::TOL_FEAT_multiple_reference", "TOL_FEAT_multiple_reference", main_model},
};
const std::span<const stored_class> gdt_classes = gdt_rows;

}  // namespace kelmug
