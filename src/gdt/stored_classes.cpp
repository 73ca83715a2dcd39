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

// One class serves all instances of tolerance features, and only the type code tells them apart.
// Each code used in gdt_rows yields one constant with static storage, which is why a constexpr row
// can hold its address. It is a copy of what make gives for the same arguments, so its address is
// another one: two kinds can't be told apart by comparing pointers alone.
template <ug_tolerance_instance::type_code Type>
constexpr object_kind tolerance_instance = make<ug_tolerance_instance, Type>;

}  // namespace

// Each row ties one or two stored names to the kind of object made for them. Where both are there,
// the second is the first without "UGS::"; an empty place means that the class has no name of that
// form here. All rows make ug_annot_dimension with no type code, except the last eight, which make
// ug_dimension_set for chains and baselines. So these rows don't pass on whether a dimension is,
// say, a radius or an angle. The "UGS::Annot::" ordinates are listed in both word orders, as in
// HorizontalOrdinateDimension and OrdinateHorizontalDimension.
constexpr stored_class dimension_rows[] = {
    {{}, "ES_base_dimension", &make<ug_annot_dimension>},
    {{}, "DIM_base", &make<ug_annot_dimension>},
    {"UGS::DIM_HORIZ", "DIM_HORIZ", &make<ug_annot_dimension>},
    {"UGS::DIM_VERT", "DIM_VERT", &make<ug_annot_dimension>},
    {"UGS::DIM_PARA", "DIM_PARA", &make<ug_annot_dimension>},
    {"UGS::DIM_PERP", "DIM_PERP", &make<ug_annot_dimension>},
    {"UGS::DIM_CHAM", "DIM_CHAM", &make<ug_annot_dimension>},
    {"UGS::DIM_ANG_minor", "DIM_ANG_minor", &make<ug_annot_dimension>},
    {"UGS::DIM_ANG_major", "DIM_ANG_major", &make<ug_annot_dimension>},
    {"UGS::DIM_CYL", "DIM_CYL", &make<ug_annot_dimension>},
    {"UGS::DIM_HOLE", "DIM_HOLE", &make<ug_annot_dimension>},
    {"UGS::DIM_DIAM", "DIM_DIAM", &make<ug_annot_dimension>},
    {"UGS::DIM_RAD", "DIM_RAD", &make<ug_annot_dimension>},
    {"UGS::DIM_FRAD", "DIM_FRAD", &make<ug_annot_dimension>},
    {"UGS::DIM_CONCIR", "DIM_CONCIR", &make<ug_annot_dimension>},
    {"UGS::DIM_ARCLEN", "DIM_ARCLEN", &make<ug_annot_dimension>},
    {"UGS::DIM_ORDH", "DIM_ORDH", &make<ug_annot_dimension>},
    {"UGS::DIM_ORDV", "DIM_ORDV", &make<ug_annot_dimension>},
    {"UGS::DIM_OORIG", "DIM_OORIG", &make<ug_annot_dimension>},
    {"UGS::Annot::HorizontalDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::VerticalDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::ParallelDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::PerpendicularDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::ChamferDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::MinorAngleDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::MajorAngleDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::CylinderDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::HoleDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::DiameterDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::RadiusDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::FoldedRadiusDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::ConcentricCircleDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::ArclengthDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::HorizontalOrdinateDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::VerticalOrdinateDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::OrdinateOriginDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::AssortedDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::OrdinateHorizontalDimension", {}, &make<ug_annot_dimension>},
    {"UGS::Annot::OrdinateVerticalDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_horizontal", "PMILW_DIM_horizontal", &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_vertical", "PMILW_DIM_vertical", &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_parallel", "PMILW_DIM_parallel", &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_perpendicular", "PMILW_DIM_perpendicular", &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_chamfer", "PMILW_DIM_chamfer", &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_angular_minor", "PMILW_DIM_angular_minor", &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_angular_major", "PMILW_DIM_angular_major", &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_cylindrical", "PMILW_DIM_cylindrical", &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_hole", "PMILW_DIM_hole", &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_diameter", "PMILW_DIM_diameter", &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_radius", "PMILW_DIM_radius", &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_folded_radius", "PMILW_DIM_folded_radius", &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_concir", "PMILW_DIM_concir", &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_arclength", "PMILW_DIM_arclength", &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_ordinate_horiz", "PMILW_DIM_ordinate_horiz", &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_ordinate_vert", "PMILW_DIM_ordinate_vert", &make<ug_annot_dimension>},
    {"UGS::PMILW_DIM_ordinate_origin", "PMILW_DIM_ordinate_origin", &make<ug_annot_dimension>},
    {"UGS::PMI::HorizontalDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::VerticalDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::ParallelDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::PerpendicularDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::ChamferDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::MinorAngleDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::MajorAngleDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::CylinderDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::HoleDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::DiameterDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::RadiusDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::FoldedRadiusDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::ConcentricCircleDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::ArclengthDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::HorizontalOrdinateDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::VerticalOrdinateDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::OrdinateOriginDimension", {}, &make<ug_annot_dimension>},
    {"UGS::DIM_CHAIN", "DIM_CHAIN", &make<ug_dimension_set>},
    {"UGS::DIM_BASELINE", "DIM_BASELINE", &make<ug_dimension_set>},
    {"UGS::Annot::ChainDimension", {}, &make<ug_dimension_set>},
    {"UGS::Annot::BaselineDimension", {}, &make<ug_dimension_set>},
    {"UGS::PMILW_DIM_chain", "PMILW_DIM_chain", &make<ug_dimension_set>},
    {"UGS::PMILW_DIM_baseline", "PMILW_DIM_baseline", &make<ug_dimension_set>},
    {"UGS::PMI::ChainDimension", {}, &make<ug_dimension_set>},
    {"UGS::PMI::BaselineDimension", {}, &make<ug_dimension_set>},
};

// Unlike the rows above, many of these hand a type code to the class they make. Among the
// tolerance dimensions only the radius and the two angles have one, and the others, the diameter
// included, take the default. The codes of instances matter beyond this table: ug_tol_fcf asks its
// owner whether it is of a tolerance before it chooses a record layout, so a wrong code here would
// make it read the wrong fields. Points, lines and the four kinds of area are all targets, while
// both forms of ident instance belong to datums.
constexpr stored_class gdt_rows[] = {
    {"UGS::TOL_FEAT_DIM_rad", "TOL_FEAT_DIM_rad", &make<ug_tolerance_dimension, ug_tolerance_dimension::radius>},
    {"UGS::TOL_FEAT_DIM_hole", "TOL_FEAT_DIM_hole", &make<ug_tolerance_dimension>},
    {"UGS::TOL_FEAT_DIM_perp", "TOL_FEAT_DIM_perp", &make<ug_tolerance_dimension>},
    {"UGS::TOL_FEAT_DIM_horiz", "TOL_FEAT_DIM_horiz", &make<ug_tolerance_dimension>},
    {"UGS::TOL_FEAT_DIM_vert", "TOL_FEAT_DIM_vert", &make<ug_tolerance_dimension>},
    {"UGS::TOL_FEAT_DIM_para", "TOL_FEAT_DIM_para", &make<ug_tolerance_dimension>},
    {"UGS::TOL_FEAT_DIM_ang_minor", "TOL_FEAT_DIM_ang_minor",
     &make<ug_tolerance_dimension, ug_tolerance_dimension::minor_angle>},
    {"UGS::TOL_FEAT_DIM_ang_major", "TOL_FEAT_DIM_ang_major",
     &make<ug_tolerance_dimension, ug_tolerance_dimension::major_angle>},
    {"UGS::TOL_FEAT_DIM_cyl", "TOL_FEAT_DIM_cyl", &make<ug_tolerance_dimension>},
    {"UGS::TOL_FEAT_DIM_diam", "TOL_FEAT_DIM_diam", &make<ug_tolerance_dimension>},
    {"UGS::TOL_FEAT_dir_ident_instance", "TOL_FEAT_dir_ident_instance",
     &tolerance_instance<ug_tolerance_instance::of_datum>},
    {"UGS::TOL_FEAT_ident_instance", "TOL_FEAT_ident_instance", &tolerance_instance<ug_tolerance_instance::of_datum>},
    {"UGS::TOL_FEAT_point_instance", "TOL_FEAT_point_instance", &tolerance_instance<ug_tolerance_instance::of_target>},
    {"UGS::TOL_FEAT_line_instance", "TOL_FEAT_line_instance", &tolerance_instance<ug_tolerance_instance::of_target>},
    {"UGS::TOL_FEAT_rect_area_instance", "TOL_FEAT_rect_area_instance",
     &tolerance_instance<ug_tolerance_instance::of_target>},
    {"UGS::TOL_FEAT_circ_area_instance", "TOL_FEAT_circ_area_instance",
     &tolerance_instance<ug_tolerance_instance::of_target>},
    {"UGS::TOL_FEAT_cyl_area_instance", "TOL_FEAT_cyl_area_instance",
     &tolerance_instance<ug_tolerance_instance::of_target>},
    {"UGS::TOL_FEAT_udef_area_instance", "TOL_FEAT_udef_area_instance",
     &tolerance_instance<ug_tolerance_instance::of_target>},
    {"UGS::TOL_FEAT_tolerance_instance", "TOL_FEAT_tolerance_instance",
     &tolerance_instance<ug_tolerance_instance::of_tolerance>},
    {"UGS::TOL_FEAT_feature_instance", "TOL_FEAT_feature_instance",
     &tolerance_instance<ug_tolerance_instance::of_tolerance>},
    {"UGS::TOL_FEAT_datum", "TOL_FEAT_datum", &make<ug_tol_datum>},
    {"UGS::FCF", "FCF", &make<ug_tol_fcf>},
    {"UGS::TOL_FEAT_feature", "TOL_FEAT_feature", &make<ug_tol_feature, ug_tol_feature::alone>},
    {"UGS::TOL_FEAT_complex_feature", "TOL_FEAT_complex_feature", &make<ug_tol_feature, ug_tol_feature::complex>},
    {"UGS::TOL_FEAT_complex_subfeature", "TOL_FEAT_complex_subfeature",
     &make<ug_tol_feature, ug_tol_feature::part_of_complex>},
};

// These rows are filed under by_link instead of a category of their own. Datum frames show how
// such an object is reached: ug_tol_fcf::read_row takes a link from its record and reads what lies
// there as ug_tol_feat_drf_single. The two ordinate dimensions have the word order that
// dimension_rows lacks for "UGS::PMI::" names, and they make the same class as their counterparts
// there. Moving a row between the arrays changes the category it is found under, but not what it
// makes.
constexpr stored_class gdt_linked_rows[] = {
    {"UGS::PMI::OrdinateHorizontalDimension", {}, &make<ug_annot_dimension>},
    {"UGS::PMI::OrdinateVerticalDimension", {}, &make<ug_annot_dimension>},
    {"UGS::FACE_SET", "FACE_SET", &make<ug_face_set>},
    {"UGS::TOL_FEAT_drf_single", "TOL_FEAT_drf_single", &make<ug_tol_feat_drf_single>},
    {"UGS::TOL_FEAT_tolerance", "TOL_FEAT_tolerance", &make<ug_tol_feat_tolerance>},
};

// Puts each array under its category, all three for the main model. One class may be made from
// several tables, as ug_annot_dimension is from the first and the third, so the category follows
// from the stored name and not from the class. A new row in one of the arrays needs no change
// here, since their lengths are taken from them, but a new array has no effect until it gets a
// line of its own.
constexpr class_table gdt_tables[] = {
    {object_category::dimensions, main_model, dimension_rows},
    {object_category::gdt, main_model, gdt_rows},
    {object_category::by_link, main_model, gdt_linked_rows},
};
// The span only points at the tables, which is fine because they have static storage and last as
// long as the program. Its length comes from the array, so a further table needs no count to be
// changed. A const at namespace scope is private to its source file unless an earlier declaration
// says extern, so other files can use this name only through such a declaration.
const std::span<const class_table> gdt_classes = gdt_tables;

}  // namespace kelmug
