// Dimensions, tolerances and datums.
#include "objects/stored_classes.h"

#include "gdt/datum.h"
#include "gdt/dimension.h"
#include "gdt/dimension_set.h"
#include "gdt/feature_control_frame.h"
#include "gdt/tolerance.h"
#include "gdt/tolerance_dimension.h"
#include "gdt/tolerance_feature.h"
#include "gdt/tolerance_instance.h"
#include "gdt/toleranced_faces.h"

namespace kelmug {

namespace {

template <ug_tolerance_instance::type_code Type>
constexpr object_kind tolerance_instance = make<ug_tolerance_instance, Type>;

}  // namespace

constexpr stored_class gdt_rows[] = {
    // ug_annot_callout_dimobjelementtext
    {"UGS::Annot::CalloutDimObjElementText", {}, main_model},
    // ug_annot_callout_dimobjtext
    {"UGS::Annot::CalloutDimObjText", {}, main_model},
    // ug_annot_dimension
    {"UGS::PMILW_DIM_horizontal", "PMILW_DIM_horizontal", main_model, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_vertical", "PMILW_DIM_vertical", main_model, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_parallel", "PMILW_DIM_parallel", main_model, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_cylindrical", "PMILW_DIM_cylindrical", main_model, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_perpendicular", "PMILW_DIM_perpendicular", main_model, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_angular_minor", "PMILW_DIM_angular_minor", main_model, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_angular_major", "PMILW_DIM_angular_major", main_model, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_arclength", "PMILW_DIM_arclength", main_model, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_radius", "PMILW_DIM_radius", main_model, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_diameter", "PMILW_DIM_diameter", main_model, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_hole", "PMILW_DIM_hole", main_model, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_concir", "PMILW_DIM_concir", main_model, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_ordinate_horiz", "PMILW_DIM_ordinate_horiz", main_model, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_ordinate_vert", "PMILW_DIM_ordinate_vert", main_model, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_folded_radius", "PMILW_DIM_folded_radius", main_model, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_ordinate_origin", "PMILW_DIM_ordinate_origin", main_model, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_chamfer", "PMILW_DIM_chamfer", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_HORIZ", "DIM_HORIZ", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_VERT", "DIM_VERT", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_PARA", "DIM_PARA", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_CYL", "DIM_CYL", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_PERP", "DIM_PERP", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_ANG_minor", "DIM_ANG_minor", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_ANG_major", "DIM_ANG_major", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_ARCLEN", "DIM_ARCLEN", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_RAD", "DIM_RAD", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_DIAM", "DIM_DIAM", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_HOLE", "DIM_HOLE", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_CONCIR", "DIM_CONCIR", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_ORDH", "DIM_ORDH", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_ORDV", "DIM_ORDV", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_FRAD", "DIM_FRAD", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_OORIG", "DIM_OORIG", main_model, &make<ug_annot_dimension>},
    {"UGS::DIM_CHAM", "DIM_CHAM", main_model, &make<ug_annot_dimension>},
    {{}, "ES_base_dimension", main_model, &make<ug_annot_dimension>},
    {{}, "DIM_base", main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::HorizontalDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::VerticalDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::ParallelDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::CylinderDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::PerpendicularDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::MinorAngleDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::MajorAngleDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::ArclengthDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::RadiusDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::DiameterDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::HoleDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::ConcentricCircleDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::OrdinateHorizontalDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::OrdinateVerticalDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::FoldedRadiusDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::OrdinateOriginDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::ChamferDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::AssortedDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::VerticalOrdinateDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::Annot::HorizontalOrdinateDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::HorizontalDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::VerticalDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::ParallelDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::CylinderDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::PerpendicularDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::MinorAngleDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::MajorAngleDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::ArclengthDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::RadiusDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::DiameterDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::HoleDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::ConcentricCircleDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::OrdinateHorizontalDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::OrdinateVerticalDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::FoldedRadiusDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::HorizontalOrdinateDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::VerticalOrdinateDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::OrdinateOriginDimension", {}, main_model, &make<ug_annot_dimension>},
    {"UGS::PMI::ChamferDimension", {}, main_model, &make<ug_annot_dimension>},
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
    {"UGS::PMILW_DIM_chain", "PMILW_DIM_chain", main_model, &make<ug_dimension_set>},
    {"UGS::PMILW_DIM_baseline", "PMILW_DIM_baseline", main_model, &make<ug_dimension_set>},
    {"UGS::DIM_CHAIN", "DIM_CHAIN", main_model, &make<ug_dimension_set>},
    {"UGS::DIM_BASELINE", "DIM_BASELINE", main_model, &make<ug_dimension_set>},
    {"UGS::Annot::ChainDimension", {}, main_model, &make<ug_dimension_set>},
    {"UGS::Annot::BaselineDimension", {}, main_model, &make<ug_dimension_set>},
    {"UGS::PMI::ChainDimension", {}, main_model, &make<ug_dimension_set>},
    {"UGS::PMI::BaselineDimension", {}, main_model, &make<ug_dimension_set>},
    // ug_face_set
    {"UGS::FACE_SET", "FACE_SET", main_model, &make<ug_face_set>},
    // ug_tol_complex_feature
    {"UGS::TOL_FEAT_complex_feature", "TOL_FEAT_complex_feature", main_model,
     &make<ug_tol_feature, ug_tol_feature::complex>},
    // ug_tol_complex_subfeature
    {"UGS::TOL_FEAT_complex_subfeature", "TOL_FEAT_complex_subfeature", main_model,
     &make<ug_tol_feature, ug_tol_feature::part_of_complex>},
    // ug_tol_datum
    {"UGS::TOL_FEAT_datum", "TOL_FEAT_datum", main_model, &make<ug_tol_datum>},
    // ug_tol_datum_target_inst
    {"UGS::TOL_FEAT_point_instance", "TOL_FEAT_point_instance", main_model,
     &tolerance_instance<ug_tolerance_instance::of_target>},
    {"UGS::TOL_FEAT_line_instance", "TOL_FEAT_line_instance", main_model,
     &tolerance_instance<ug_tolerance_instance::of_target>},
    {"UGS::TOL_FEAT_rect_area_instance", "TOL_FEAT_rect_area_instance", main_model,
     &tolerance_instance<ug_tolerance_instance::of_target>},
    {"UGS::TOL_FEAT_circ_area_instance", "TOL_FEAT_circ_area_instance", main_model,
     &tolerance_instance<ug_tolerance_instance::of_target>},
    {"UGS::TOL_FEAT_cyl_area_instance", "TOL_FEAT_cyl_area_instance", main_model,
     &tolerance_instance<ug_tolerance_instance::of_target>},
    {"UGS::TOL_FEAT_udef_area_instance", "TOL_FEAT_udef_area_instance", main_model,
     &tolerance_instance<ug_tolerance_instance::of_target>},
    // ug_tol_fcf
    {"UGS::FCF", "FCF", main_model, &make<ug_tol_fcf>},
    // ug_tol_feat_ang_major
    {"UGS::TOL_FEAT_DIM_ang_major", "TOL_FEAT_DIM_ang_major", main_model,
     &make<ug_tolerance_dimension, ug_tolerance_dimension::major_angle>},
    // ug_tol_feat_ang_minor
    {"UGS::TOL_FEAT_DIM_ang_minor", "TOL_FEAT_DIM_ang_minor", main_model,
     &make<ug_tolerance_dimension, ug_tolerance_dimension::minor_angle>},
    // ug_tol_feat_cyl
    {"UGS::TOL_FEAT_DIM_cyl", "TOL_FEAT_DIM_cyl", main_model, &make<ug_tolerance_dimension>},
    // ug_tol_feat_dia
    {"UGS::TOL_FEAT_DIM_diam", "TOL_FEAT_DIM_diam", main_model, &make<ug_tolerance_dimension>},
    // ug_tol_feat_drf_single
    {"UGS::TOL_FEAT_drf_single", "TOL_FEAT_drf_single", main_model, &make<ug_tol_feat_drf_single>},
    // ug_tol_feat_hole
    {"UGS::TOL_FEAT_DIM_hole", "TOL_FEAT_DIM_hole", main_model, &make<ug_tolerance_dimension>},
    // ug_tol_feat_horiz
    {"UGS::TOL_FEAT_DIM_horiz", "TOL_FEAT_DIM_horiz", main_model, &make<ug_tolerance_dimension>},
    // ug_tol_feat_para
    {"UGS::TOL_FEAT_DIM_para", "TOL_FEAT_DIM_para", main_model, &make<ug_tolerance_dimension>},
    // ug_tol_feat_perp
    {"UGS::TOL_FEAT_DIM_perp", "TOL_FEAT_DIM_perp", main_model, &make<ug_tolerance_dimension>},
    // ug_tol_feat_rad
    {"UGS::TOL_FEAT_DIM_rad", "TOL_FEAT_DIM_rad", main_model,
     &make<ug_tolerance_dimension, ug_tolerance_dimension::radius>},
    // ug_tol_feat_subfeat_tol
    {"UGS::TOL_FEAT_subfeature_tol", "TOL_FEAT_subfeature_tol", main_model},
    // ug_tol_feat_tolerance
    {"UGS::TOL_FEAT_tolerance", "TOL_FEAT_tolerance", main_model, &make<ug_tol_feat_tolerance>},
    // ug_tol_feat_vert
    {"UGS::TOL_FEAT_DIM_vert", "TOL_FEAT_DIM_vert", main_model, &make<ug_tolerance_dimension>},
    // ug_tol_feature
    {"UGS::TOL_FEAT_feature", "TOL_FEAT_feature", main_model, &make<ug_tol_feature, ug_tol_feature::alone>},
    // ug_tol_gdt_view
    {"UGS::TOL_FEAT_gdt_view", "TOL_FEAT_gdt_view", main_model},
    // ug_tol_ident_instance
    {"UGS::TOL_FEAT_ident_instance", "TOL_FEAT_ident_instance", main_model,
     &tolerance_instance<ug_tolerance_instance::of_datum>},
    {"UGS::TOL_FEAT_dir_ident_instance", "TOL_FEAT_dir_ident_instance", main_model,
     &tolerance_instance<ug_tolerance_instance::of_datum>},
    // ug_tol_instance
    {"UGS::TOL_FEAT_tolerance_instance", "TOL_FEAT_tolerance_instance", main_model,
     &tolerance_instance<ug_tolerance_instance::of_tolerance>},
    {"UGS::TOL_FEAT_feature_instance", "TOL_FEAT_feature_instance", main_model,
     &tolerance_instance<ug_tolerance_instance::of_tolerance>},
    // ug_tol_keywords
    {"UGS::TOL_FEAT_feature_keywords", "TOL_FEAT_feature_keywords", main_model},
    // ug_tol_multiple_ref
    {"UGS::TOL_FEAT_multiple_reference", "TOL_FEAT_multiple_reference", main_model},
};
const std::span<const stored_class> gdt_classes = gdt_rows;

}  // namespace kelmug
