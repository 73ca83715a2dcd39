// The lists are long because the names of classes changed over thirty releases: a class that a file doesn't have is
// passed over, so one list serves many of them.
#include "part/load_plan.h"

#include <kelmug/body.h>

#include "format/release.h"
#include "part/root_object.h"

namespace kelmug {
namespace {

constexpr load_step run(void (*pass)(ug_om_segment&)) {
  load_step step;
  step.pass = pass;
  return step;
}

constexpr load_step unlisted(load_step step) {
  step.listed = false;
  return step;
}

constexpr load_step since(int version, load_step step) {
  step.since = version;
  return step;
}

constexpr load_step with_features(load_step step) {
  step.needs_features = true;
  return step;
}

// Short names in dense rows: the formatter would give most of them a line each.
// clang-format off

constexpr load_step main_model_long[] = {
    run(&read_root), "UGS::MATRIX",
    "UGS::SCALAR",
    "UGS::PMTEXT", "UGS::RM_part", "UGS::Attr::StringDescription",
    "UGS::Attr::IntDescription", "UGS::Attr::DoubleDescription", "UGS::Attr::BoolDescription",
    "UGS::Attr::NullDescription", "UGS::Attr::DateDescription", "UGS::VIEW_base", "UGS::VIEW_set", "UGS::LAYOUT_base",
    "UGS::LAYOUT_canned",
    "UGS::CSYSTEM", "UGS::DAXIS", "UGS::DPLANE", "UGS::PLANE", "UGS::GROUP", "UGS::POINT", "UGS::WireFrame::Line",
    unlisted("UGS::Solid::Face"), unlisted("UGS::Solid::Edge"), "UGS::Solid::Body",
    "UGS::BCURVE", "UGS::ARC", "UGS::ELLIPSE", "UGS::PARABOLA", "UGS::HYPERBOLA", "UGS::ES_base_reference_set",
    "UGS::Assy::ReferenceSet", "UGS::ASSY_reference_design",
    "UGS::ASSY_reference_design_model", "UGS::ASSY_reference_design_lw",
    "UGS::ES_part_attribute", "UGS::CSET",
    run(&link_bodies), run(&hide_curves_of_sheets),
};

constexpr load_step main_model_short[] = {
    run(&read_root), "MATRIX",
    "SCALAR", "PMTEXT", "RM_part",
    "VIEW_base", "VIEW_set", "LAYOUT_base", "LAYOUT_canned",
    "CSYSTEM", "DAXIS", "DPLANE", "PLANE", "GROUP", "POINT",
    unlisted("SOLID_face"), unlisted("SOLID_edge"), "SOLID_body", "LINE", "BCURVE", "ARC",
    "ELLIPSE", "PARABOLA", "HYPERBOLA", "ES_base_reference_set", since(nx1, "ASSY_reference_design"),
    since(nx1, "ASSY_reference_design_model"), since(nx1, "ASSY_reference_design_lw"),
    "ES_part_attribute", "CSET", run(&link_bodies), run(&hide_curves_of_sheets),
};

// Records of features are read when they are asked for.

constexpr load_step features_any[] = {
    run(&read_root),
};

constexpr load_step expressions_long[] = {
    run(&read_root), "UGS::EXP_expression", "UGS::EXP_string", "UGS::ExpKf::ExpBoolean", "UGS::ExpKf::ExpInteger",
    "UGS::ExpKf::ExpPoint", "UGS::ExpKf::ExpVector",
};

constexpr load_step expressions_short[] = {
    run(&read_root), with_features("EXP_expression"),
};

constexpr load_step assembly_long[] = {
    run(&read_root), "UGS::OCC_instance", "UGS::OCC::BasicInstance",
    "UGS::OCC_part_occurrence",
};

constexpr load_step assembly_short[] = {
    run(&read_root), "OCC_instance", "OCC_part_occurrence",
};

constexpr load_step annotations_short[] = {
    "ANN_NOTE", "ANN_LABEL", "ANN_XHATCH", "ANN_WELD", "ANN_IDSYM_circle", "ANN_IDSYM_divided_circle",
    "ANN_IDSYM_quadrant_circle", "ANN_IDSYM_square", "ANN_IDSYM_divided_square", "ANN_IDSYM_hexagon",
    "ANN_IDSYM_divided_hexagon", "ANN_IDSYM_triangle_up", "ANN_IDSYM_triangle_down", "ANN_IDSYM_datum",
    "ANN_IDSYM_rounded_box", "ANN_IDSYM_maximum", "ANN_GDT", "ANN_ASSORT", "ANN_USRSYM", "PMILW_NOTE", "PMILW_LABEL",
    "PMILW_FCF", "PMILW_SYMBOL", "PMILW_WELD", "PMILW_DATUM", "PMILW_TARGET",
};

constexpr load_step annotations_long[] = {
    "UGS::ANN_NOTE", "UGS::ANN_LABEL", "UGS::ANN_XHATCH", "UGS::ANN_WELD", "UGS::ANN_IDSYM_circle",
    "UGS::ANN_IDSYM_divided_circle", "UGS::ANN_IDSYM_quadrant_circle", "UGS::ANN_IDSYM_square",
    "UGS::ANN_IDSYM_divided_square", "UGS::ANN_IDSYM_hexagon", "UGS::ANN_IDSYM_divided_hexagon",
    "UGS::ANN_IDSYM_triangle_up", "UGS::ANN_IDSYM_triangle_down", "UGS::ANN_IDSYM_datum", "UGS::ANN_IDSYM_rounded_box",
    "UGS::ANN_IDSYM_maximum", "UGS::ANN_ASSORT", "UGS::ANN_USRSYM", "UGS::ANN_GDT", "UGS::Annot::BasicNote",
    "UGS::Annot::LabelObject", "UGS::Annot::Weld", "UGS::Annot::CircleIdSymbol", "UGS::Annot::DividedCircleIdSymbol",
    "UGS::Annot::QuadrantCircleIdSymbol", "UGS::Annot::SquareIdSymbol", "UGS::Annot::DividedSquareIdSymbol",
    "UGS::Annot::HexagonIdSymbol", "UGS::Annot::DividedHexagonIdSymbol", "UGS::Annot::TriangleUpIdSymbol",
    "UGS::Annot::TriangleDownIdSymbol", "UGS::Annot::DatumIdSymbol", "UGS::Annot::RoundedBoxIdSymbol",
    "UGS::Annot::MaximumIdSymbol", "UGS::Annot::UnderlineIdSymbol", "UGS::Annot::NoSymbolIdSymbol",
    "UGS::Annot::AssortedPart", "UGS::Annot::UserSymbol", "UGS::Annot::AnnotationContainer", "UGS::Annot::GdtSymbol",
    "UGS::Annot::FCF", "UGS::Annot::DraftDatum", "UGS::Annot::DraftDatumTarget", "UGS::Annot::FullBoltCenterline",
    "UGS::Annot::PartialBoltCenterline", "UGS::Annot::FullCircleCenterline", "UGS::Annot::PartialCircleCenterline",
    "UGS::Annot::LineCenterline", "UGS::Annot::CylinderCenterline", "UGS::Annot::EdgeConditionSymbol",
    "UGS::PMI::Region", "UGS::PMILW_NOTE", "UGS::PMILW_LABEL", "UGS::PMILW_FCF", "UGS::PMILW_DATUM",
    "UGS::PMILW_TARGET", "UGS::PMILW_SYMBOL", "UGS::PMILW_WELD", "UGS::PMI::Note", "UGS::PMI::Label", "UGS::PMI::FCF",
    "UGS::PMI::Datum", "UGS::PMI::Target", "UGS::PMI::UserSymbol", "UGS::PMI::Weld", "UGS::PMI::FullBoltCenterline",
    "UGS::PMI::PartialBoltCenterline", "UGS::PMI::LineCenterline", "UGS::PMI::CylinderCenterline",
    "UGS::PMI::EdgeConditionSymbol", "UGS::PMI::CircleIdSymbol", "UGS::PMI::DividedCircleIdSymbol",
    "UGS::PMI::QuadrantCircleIdSymbol", "UGS::PMI::SquareIdSymbol", "UGS::PMI::DividedSquareIdSymbol",
    "UGS::PMI::HexagonIdSymbol", "UGS::PMI::DividedHexagonIdSymbol", "UGS::PMI::TriangleUpIdSymbol",
    "UGS::PMI::TriangleDownIdSymbol", "UGS::PMI::RoundedBoxIdSymbol", "UGS::PMI::UnderlineIdSymbol",
    "UGS::PMI::NoSymbolIdSymbol", "UGS::PMI::SurfaceFinishSymbol", "UGS::Annot::SurfaceFinishSymbol",
};

constexpr load_step assembly_constraints_long[] = {
    "UGS::COMPOS_standard_constraint", "UGS::COMPOS_inherited_constraint",
};

constexpr load_step promotions_any[] = {
    run(&link_promotions),
};

constexpr load_step dimensions_short[] = {
    "ES_base_dimension", "DIM_base", "DIM_HORIZ", "DIM_VERT", "DIM_PARA", "DIM_PERP", "DIM_CHAM", "DIM_ANG_minor",
    "DIM_ANG_major", "DIM_CYL", "DIM_HOLE", "DIM_DIAM", "DIM_RAD", "DIM_FRAD", "DIM_CONCIR", "DIM_ARCLEN", "DIM_ORDH",
    "DIM_ORDV", "DIM_OORIG", "PMILW_DIM_horizontal", "PMILW_DIM_vertical", "PMILW_DIM_parallel",
    "PMILW_DIM_perpendicular", "PMILW_DIM_chamfer", "PMILW_DIM_angular_minor", "PMILW_DIM_angular_major",
    "PMILW_DIM_cylindrical", "PMILW_DIM_hole", "PMILW_DIM_diameter", "PMILW_DIM_radius", "PMILW_DIM_folded_radius",
    "PMILW_DIM_concir", "PMILW_DIM_arclength", "PMILW_DIM_ordinate_horiz", "PMILW_DIM_ordinate_vert",
    "PMILW_DIM_ordinate_origin", "DIM_CHAIN", "DIM_BASELINE", "PMILW_DIM_chain", "PMILW_DIM_baseline",
};

constexpr load_step dimensions_long[] = {
    "UGS::DIM_HORIZ", "UGS::DIM_VERT", "UGS::DIM_PARA", "UGS::DIM_PERP", "UGS::DIM_CHAM", "UGS::DIM_ANG_minor",
    "UGS::DIM_ANG_major", "UGS::DIM_CYL", "UGS::DIM_HOLE", "UGS::DIM_DIAM", "UGS::DIM_RAD", "UGS::DIM_FRAD",
    "UGS::DIM_CONCIR", "UGS::DIM_ARCLEN", "UGS::DIM_ORDH", "UGS::DIM_ORDV", "UGS::DIM_OORIG",
    "UGS::Annot::HorizontalDimension", "UGS::Annot::VerticalDimension", "UGS::Annot::ParallelDimension",
    "UGS::Annot::PerpendicularDimension", "UGS::Annot::ChamferDimension", "UGS::Annot::MinorAngleDimension",
    "UGS::Annot::MajorAngleDimension", "UGS::Annot::CylinderDimension", "UGS::Annot::HoleDimension",
    "UGS::Annot::DiameterDimension", "UGS::Annot::RadiusDimension", "UGS::Annot::FoldedRadiusDimension",
    "UGS::Annot::ConcentricCircleDimension", "UGS::Annot::ArclengthDimension",
    "UGS::Annot::HorizontalOrdinateDimension", "UGS::Annot::VerticalOrdinateDimension",
    "UGS::Annot::OrdinateOriginDimension", "UGS::Annot::AssortedDimension", "UGS::Annot::OrdinateHorizontalDimension",
    "UGS::Annot::OrdinateVerticalDimension", "UGS::PMILW_DIM_horizontal", "UGS::PMILW_DIM_vertical",
    "UGS::PMILW_DIM_parallel", "UGS::PMILW_DIM_perpendicular", "UGS::PMILW_DIM_chamfer", "UGS::PMILW_DIM_angular_minor",
    "UGS::PMILW_DIM_angular_major", "UGS::PMILW_DIM_cylindrical", "UGS::PMILW_DIM_hole", "UGS::PMILW_DIM_diameter",
    "UGS::PMILW_DIM_radius", "UGS::PMILW_DIM_folded_radius", "UGS::PMILW_DIM_concir", "UGS::PMILW_DIM_arclength",
    "UGS::PMILW_DIM_ordinate_horiz", "UGS::PMILW_DIM_ordinate_vert", "UGS::PMILW_DIM_ordinate_origin",
    "UGS::PMI::HorizontalDimension", "UGS::PMI::VerticalDimension", "UGS::PMI::ParallelDimension",
    "UGS::PMI::PerpendicularDimension", "UGS::PMI::ChamferDimension", "UGS::PMI::MinorAngleDimension",
    "UGS::PMI::MajorAngleDimension", "UGS::PMI::CylinderDimension", "UGS::PMI::HoleDimension",
    "UGS::PMI::DiameterDimension", "UGS::PMI::RadiusDimension", "UGS::PMI::FoldedRadiusDimension",
    "UGS::PMI::ConcentricCircleDimension", "UGS::PMI::ArclengthDimension", "UGS::PMI::HorizontalOrdinateDimension",
    "UGS::PMI::VerticalOrdinateDimension", "UGS::PMI::OrdinateOriginDimension", "UGS::DIM_CHAIN", "UGS::DIM_BASELINE",
    "UGS::Annot::ChainDimension", "UGS::Annot::BaselineDimension", "UGS::PMILW_DIM_chain", "UGS::PMILW_DIM_baseline",
    "UGS::PMI::ChainDimension", "UGS::PMI::BaselineDimension",
};

constexpr load_step display_materials_short[] = {
    "ES_material_type",
};

constexpr load_step display_materials_long[] = {
    "UGS::ES_material_type",
};

constexpr load_step textures_short[] = {
    "ES_texture_type",
};

constexpr load_step textures_long[] = {
    "UGS::ES_texture_type",
};

// What tolerances refer to besides is read when they are.
constexpr load_step gdt_short[] = {
    "TOL_FEAT_DIM_rad", "TOL_FEAT_DIM_hole", "TOL_FEAT_DIM_perp", "TOL_FEAT_DIM_horiz", "TOL_FEAT_DIM_vert",
    "TOL_FEAT_DIM_para", "TOL_FEAT_DIM_ang_minor", "TOL_FEAT_DIM_ang_major", "TOL_FEAT_DIM_cyl",
    "TOL_FEAT_DIM_diam", "TOL_FEAT_dir_ident_instance", "TOL_FEAT_ident_instance", "TOL_FEAT_point_instance",
    "TOL_FEAT_line_instance", "TOL_FEAT_rect_area_instance", "TOL_FEAT_circ_area_instance",
    "TOL_FEAT_cyl_area_instance", "TOL_FEAT_udef_area_instance", "TOL_FEAT_tolerance_instance",
    "TOL_FEAT_feature_instance", "TOL_FEAT_datum", "FCF", "TOL_FEAT_feature", "TOL_FEAT_complex_feature",
    "TOL_FEAT_complex_subfeature", run(&link_tolerances),
};

constexpr load_step gdt_long[] = {
    "UGS::TOL_FEAT_DIM_rad", "UGS::TOL_FEAT_DIM_hole", "UGS::TOL_FEAT_DIM_perp", "UGS::TOL_FEAT_DIM_horiz",
    "UGS::TOL_FEAT_DIM_vert", "UGS::TOL_FEAT_DIM_para", "UGS::TOL_FEAT_DIM_ang_minor",
    "UGS::TOL_FEAT_DIM_ang_major", "UGS::TOL_FEAT_DIM_cyl", "UGS::TOL_FEAT_DIM_diam",
    "UGS::TOL_FEAT_dir_ident_instance", "UGS::TOL_FEAT_ident_instance", "UGS::TOL_FEAT_point_instance",
    "UGS::TOL_FEAT_line_instance", "UGS::TOL_FEAT_rect_area_instance", "UGS::TOL_FEAT_circ_area_instance",
    "UGS::TOL_FEAT_cyl_area_instance", "UGS::TOL_FEAT_udef_area_instance", "UGS::TOL_FEAT_tolerance_instance",
    "UGS::TOL_FEAT_feature_instance", "UGS::TOL_FEAT_datum", "UGS::FCF", "UGS::TOL_FEAT_feature",
    "UGS::TOL_FEAT_complex_feature", "UGS::TOL_FEAT_complex_subfeature", run(&link_tolerances),
};

constexpr load_step part_family_short[] = {
    "FAM_table", "TBL_table", "FAM_attr_text",
    "FAM_attr_numeric", "FAM_attr_integer", "FAM_attr_double", "FAM_attr_string", "FAM_attr_part", "FAM_attr_name",
    "FAM_attr_instance", "FAM_attr_exp", "FAM_attr_mirror", "FAM_attr_density", "FAM_attr_feature", "XS_spreadsheet",
    "XS_spreadsheet_excel", "XS_spreadsheet_xess", "PART_family",
};

constexpr load_step part_family_long[] = {
    "UGS::FAM_table", "UGS::TBL_table",
    "UGS::FAM_attr_text", "UGS::FAM_attr_numeric", "UGS::FAM_attr_integer", "UGS::FAM_attr_double",
    "UGS::FAM_attr_string", "UGS::FAM_attr_part", "UGS::FAM_attr_name", "UGS::FAM_attr_instance", "UGS::FAM_attr_exp",
    "UGS::FAM_attr_mirror", "UGS::FAM_attr_density", "UGS::FAM_attr_feature", "UGS::XS_spreadsheet",
    "UGS::XS_spreadsheet_excel", "UGS::XS_spreadsheet_xess", "UGS::PART_family",
};

constexpr load_step materials_short[] = {
    "PHYS_material",
};

constexpr load_step materials_long[] = {
    "UGS::PHYS_material",
};

constexpr load_step business_objects_short[] = {
    "SMSP_INST_generic_note_sym", "SMSP_INST_specific_note_sym", "SMSP_INST_balloon_sym", "SMSP_INST_design_sym",
    "SMSP_INST_enterprise_sym", "SMSP_INST_process_spec_sym", "SMSP_INST_material_spec_sym", "SMSP_INST_part_spec_sym",
    "SMSP_INST_surfin_sym", "SMSP_INST_coord_note_sym", "SMSP_INST_combined", "SMSP_INST_user_defined", "SMSP_PD",
};

constexpr load_step business_objects_long[] = {
    "UGS::SMSP_INST_generic_note_sym", "UGS::SMSP_INST_specific_note_sym", "UGS::SMSP_INST_balloon_sym",
    "UGS::SMSP_INST_design_sym", "UGS::SMSP_INST_enterprise_sym", "UGS::SMSP_INST_process_spec_sym",
    "UGS::SMSP_INST_material_spec_sym", "UGS::SMSP_INST_part_spec_sym", "UGS::SMSP_INST_surfin_sym",
    "UGS::SMSP_INST_coord_note_sym", "UGS::SMSP_INST_combined", "UGS::SMSP_INST_user_defined",
    "UGS::SMSP::DraftingSurfaceFinishInstance", "UGS::SMSP::DraftingCombinedInstance", "UGS::SMSP_PD",
};

// Rows, columns and cells are read in place.
constexpr load_step tables_short[] = {
    "TABNOT_section", "TABNOT", "PLIST",
};

constexpr load_step tables_long[] = {
    "UGS::TABNOT_section", "UGS::TABNOT", "UGS::PLIST", "UGS::PMI::TableSection", "UGS::PMI::Table",
};

// What features refer to is read in place.
constexpr load_step features_short[] = {
    "FEATURE_RECORD",
};

constexpr load_step features_long[] = {
    "UGS::FEATURE_RECORD",
};

constexpr load_step settings_short[] = {
    "LAYER_parameter", "ES_base_parameter", "COLOR_table", "LAYER_category", "ACOM_parameter", "DWG_control_parameter",
    "UGFONT_table", "RM_entity", "SKELETON_grid_modeling", since(nx2, "SOLID_parameter"), "SKETCH_new_sketch",
    "CS2_permanent_cs",
};

constexpr load_step settings_long[] = {
    "UGS::LAYER_parameter", "UGS::COLOR_table", "UGS::LAYER_category", "UGS::ACOM_parameter",
    "UGS::DWG_control_parameter", "UGS::UGFONT_table", "UGS::SKELETON_PlaneGrid", "UGS::SKELETON_grid_modeling",
    "UGS::Solid::Parameter", "UGS::SKETCH_new_sketch", "UGS::CS2_permanent_cs", "UGS::SC_collector",
};

constexpr load_step facet_bodies_short[] = {
    "FACET_model", "FACET_topology", "FACET_promoted_topology",
};

constexpr load_step facet_bodies_long[] = {
    "UGS::FACET_model", "UGS::FACET_topology", "UGS::FACET_promoted_topology", "UGS::Facet::JT::Body",
    "UGS::Facet::JT::InteropBody", "UGS::Facet::JT::PromotedBody", "UGS::Facet::JT::BodyPartition",
};

// What views show of bodies is read in place.
constexpr load_step drawings_short[] = {
    "DWG",
};

constexpr load_step drawings_long[] = {
    unlisted("UGS::Drawing::ViewBreak"), "UGS::DWG", "UGS::Drawing::DraftingDrawingSheet",
    unlisted("UGS::Drawing::DraftingPoint"),
    unlisted("UGS::Drawing::DraftingLine"), unlisted("UGS::Drawing::DraftingArc"),
    unlisted("UGS::Drawing::DraftingBCurve"), unlisted("UGS::Drawing::DraftingEllipse"),
    unlisted("UGS::Drawing::DraftingHyperbola"), unlisted("UGS::Drawing::DraftingParabola"),
    unlisted("UGS::ANN_LINE_facet_line"), unlisted("UGS::Drawing::MemberView::FacetedRep"),
    unlisted("UGS::Annot::TitleBlock"), unlisted("UGS::Annot::Image"), unlisted("UGS::ANN_IMAGE"),
};

// clang-format on

using enum object_category;

constexpr category_plan plan(std::int32_t segment, std::span<const load_step> short_names,
                             std::span<const load_step> long_names, int since = 0) {
  return {segment, short_names, long_names, since};
}

/// In the order of `object_category`.
const category_plan plans[] = {
    plan(0, annotations_short, annotations_long),
    plan(3, {}, assembly_constraints_long),
    plan(0, dimensions_short, dimensions_long),
    plan(0, display_materials_short, display_materials_long, nx1),
    plan(0, textures_short, textures_long, nx1),
    {0, drawings_short, drawings_long, 0, {annotations, business_objects, dimensions, tables}, "UGS::DWG", "DWG"},
    plan(0, facet_bodies_short, facet_bodies_long),
    plan(1, features_short, features_long),
    plan(0, gdt_short, gdt_long, nx1),
    plan(0, part_family_short, part_family_long),
    plan(0, materials_short, materials_long, nx1),
    {0, business_objects_short, business_objects_long, nx1, {annotations}},
    plan(0, tables_short, tables_long, nx2),
    plan(3, promotions_any, promotions_any),
    plan(0, settings_short, settings_long),
};

const listed_type types[] = {
    {UG_TYPE_ANNOTATION, UG_TYPE_ANNOTATION, {annotations}},
    {UG_TYPE_DIMENSION, UG_TYPE_DIMENSION, {dimensions, gdt}},
    {UG_TYPE_VIEW, UG_TYPE_VIEW, {drawings}},
    {UG_TYPE_DRAWING, UG_TYPE_DRAWING, {drawings}},
    {52, 52, {settings}},
    {53, 53, {settings}},
    {UG_TYPE_BODY, UG_TYPE_BODY, {promotions}, 0, &arrange_bodies},
    {UG_TYPE_COMPONENT, UG_TYPE_COMPONENT, {}, 0, &arrange_components},
    {UG_TYPE_INSTANCE, UG_TYPE_INSTANCE, {}, 0, &arrange_components},
    {113, 113, {settings}},
    {UG_TYPE_SKETCH, UG_TYPE_SKETCH, {settings}},
    {UG_TYPE_PROMOTION, UG_TYPE_PROMOTION, {promotions}},
    {UG_TYPE_MATERIAL, UG_TYPE_MATERIAL, {materials}},
    {UG_TYPE_FACETED_MODEL, UG_TYPE_FACETED_MODEL, {facets, promotions}},
    {UG_TYPE_DIMENSION_SET, UG_TYPE_DIMENSION_SET, {dimensions}},
    {UG_TYPE_ANNOTATION_REGION, UG_TYPE_ANNOTATION_REGION, {annotations}},
    {UG_TYPE_PRODUCT_DEFINITION, UG_TYPE_PRODUCT_DEFINITION, {business_objects}},
    {UG_TYPE_PRODUCT_DEFINITION_INSTANCE, UG_TYPE_PRODUCT_DEFINITION_INSTANCE, {business_objects}},
    {UG_TYPE_CONSTRAINT, UG_TYPE_CONSTRAINT, {assembly_constraints}, nx5},
    {UG_TYPE_TABLE, UG_TYPE_TABLE, {business_objects, tables}},
    {UG_TYPE_DISPLAY_MATERIAL, UG_TYPE_DISPLAY_MATERIAL, {display_materials}},
    {UG_TYPE_TEXTURE, UG_TYPE_TEXTURE, {textures}},
    {230, 230, {part_family}},
    {244, 244, {settings}},
    {248, 248, {gdt}},
    {UG_TYPE_GDT_FEATURE, UG_TYPE_GDT_FEATURE, {gdt}},
    {UG_TYPE_GDT_FCF, UG_TYPE_GDT_FCF, {gdt}},
    {2481, 2481, {gdt}},
    {2482, 2482, {gdt}},
    {UG_TYPE_GDT_DATUM, UG_TYPE_GDT_DATUM, {gdt}},
    {UG_TYPE_SETTINGS_RECORD, UG_TYPE_SETTINGS_RECORD, {settings}},
    {UG_TYPE_MODELING_VIEW, UG_TYPE_VIEW},
    {UG_TYPE_DRAFTING_VIEW, UG_TYPE_VIEW, {drawings}},
    {UG_BODY_SOLID, UG_TYPE_BODY, {promotions}, 0, &arrange_bodies},
    {UG_BODY_SHEET, UG_TYPE_BODY, {promotions}, 0, &arrange_bodies},
    {UG_BODY_SOLID_WITH_MESH, UG_TYPE_BODY, {promotions}, 0, &arrange_bodies},
    {UG_BODY_SHEET_WITH_MESH, UG_TYPE_BODY, {promotions}, 0, &arrange_bodies},
    {16511, 16511, {business_objects, tables}},
};

}  // namespace

std::span<const load_step> eager_steps(std::int32_t segment, int version) {
  const bool long_names = version >= long_class_names;
  switch (segment) {
    case 0: return long_names ? std::span<const load_step>(main_model_long) : main_model_short;
    case 1: return features_any;
    case 2: return long_names ? std::span<const load_step>(expressions_long) : expressions_short;
    default: return long_names ? std::span<const load_step>(assembly_long) : assembly_short;
  }
}

const category_plan& plan_of(object_category category) { return plans[static_cast<std::size_t>(category)]; }

listed_type find_listed_type(std::int32_t type) {
  for (const listed_type& known : types) {
    if (known.type == type) return known;
  }
  return {type, type};
}

}  // namespace kelmug
