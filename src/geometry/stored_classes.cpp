// Curves, points, datums, bodies and facets.
#include "objects/stored_classes.h"
#include "geometry/arc.h"
#include "geometry/bcurve.h"
#include "geometry/conics.h"
#include "geometry/datums.h"
#include "geometry/edge.h"
#include "geometry/face.h"
#include "geometry/facet_modeldata.h"
#include "geometry/facet_topology1.h"
#include "geometry/line.h"
#include "geometry/matrix.h"
#include "geometry/point.h"
#include "geometry/solid.h"
#include "objects/typed_object.h"

namespace kelmug {

constexpr stored_class geometry_rows[] = {
    // ug_arc
    {"UGS::ARC", "ARC", main_model, &make<ug_arc>},
    {"UGS::Drawing::DraftingArc", {}, main_model, &make<ug_arc>},
    // ug_bcurve
    {"UGS::BCURVE", "BCURVE", main_model, &make<ug_bcurve>},
    {"UGS::Drawing::DraftingBCurve", {}, main_model, &make<ug_bcurve>},
    // ug_body_partition
    {"UGS::Facet::JT::BodyPartition", {}, main_model, &make<ug_body_partition>},
    // ug_cs2permanentcs
    {"UGS::CS2_permanent_cs", "CS2_permanent_cs", main_model, &make<ug_typed_object<244>>},
    // ug_csystem
    {"UGS::CSYSTEM", "CSYSTEM", main_model, &make<ug_csystem>},
    // ug_daxis
    {"UGS::DAXIS", "DAXIS", main_model, &make<ug_daxis>},
    // ug_dplane
    {"UGS::DPLANE", "DPLANE", main_model, &make<ug_dplane>},
    // ug_edge
    {"UGS::Solid::Edge", "SOLID_edge", main_model, &make<ug_edge>},
    // ug_ellipse
    {"UGS::ELLIPSE", "ELLIPSE", main_model, &make<ug_ellipse>},
    {"UGS::Drawing::DraftingEllipse", {}, main_model, &make<ug_ellipse>},
    // ug_face
    {"UGS::Solid::Face", "SOLID_face", main_model, &make<ug_face>},
    // ug_facet_model1
    {"UGS::FACET_model", "FACET_model", main_model, &make<ug_facet_model1>},
    // ug_facet_modeldata
    {"UGS::FACET_float_model_data", "FACET_float_model_data", facets,
     &make<ug_facet_modeldata, ug_facet_modeldata::floats>},
    {"UGS::FACET_double_model_data", "FACET_double_model_data", facets,
     &make<ug_facet_modeldata, ug_facet_modeldata::doubles>},
    // ug_facet_topology1
    {"UGS::FACET_topology", "FACET_topology", main_model, &make<ug_facet_topology1>},
    {"UGS::FACET_promoted_topology", "FACET_promoted_topology", main_model, &make<ug_facet_topology1>},
    {"UGS::Facet::JT::Body", {}, main_model, &make<ug_facet_topology1>},
    {"UGS::Facet::JT::PromotedBody", {}, main_model, &make<ug_facet_topology1>},
    {"UGS::Facet::JT::InteropBody", {}, main_model, &make<ug_facet_topology1>},
    // ug_facet_topologydata
    {"UGS::FACET_short_topology_data", "FACET_short_topology_data", facets,
     &make<ug_facet_topologydata, ug_facet_topologydata::short_indexes>},
    {"UGS::FACET_int_topology_data", "FACET_int_topology_data", facets,
     &make<ug_facet_topologydata, ug_facet_topologydata::long_indexes>},
    {"UGS::FACET_topology_data", "FACET_topology_data", facets,
     &make<ug_facet_topologydata, ug_facet_topologydata::long_indexes>},
    // ug_hyperbola
    {"UGS::HYPERBOLA", "HYPERBOLA", main_model, &make<ug_hyperbola>},
    {"UGS::Drawing::DraftingHyperbola", {}, main_model, &make<ug_hyperbola>},
    // ug_line
    {"UGS::WireFrame::Line", "LINE", main_model, &make<ug_line>},
    {"UGS::Drawing::DraftingLine", {}, main_model, &make<ug_line>},
    // ug_matrix
    {"UGS::MATRIX", "MATRIX", main_model, &make<ug_matrix>},
    // ug_parabola
    {"UGS::PARABOLA", "PARABOLA", main_model, &make<ug_parabola>},
    {"UGS::Drawing::DraftingParabola", {}, main_model, &make<ug_parabola>},
    // ug_pattern
    {"UGS::PAT", "PAT", main_model, &make<ug_typed_object<101>>},
    {"UGS::PAT_point", "PAT_point", main_model, &make<ug_typed_object<101>>},
    // ug_plane
    {"UGS::PLANE", "PLANE", main_model, &make<ug_plane>},
    // ug_point
    {"UGS::POINT", "POINT", main_model, &make<ug_point>},
    {"UGS::Drawing::DraftingPoint", {}, main_model, &make<ug_point>},
    // ug_sc_collector
    {"UGS::SC_collector", {}, main_model, &make<ug_typed_object<113>>},
    // ug_sc_section
    {"UGS::SC_section", "SC_section", main_model},
    // ug_skeleton_grid
    {"UGS::SKELETON_grid_modeling", "SKELETON_grid_modeling", main_model, &make<ug_typed_object<52>>},
    {"UGS::SKELETON_grid_drawing", "SKELETON_grid_drawing", main_model, &make<ug_typed_object<52>>},
    {"UGS::SKELETON_grid_sketcher", "SKELETON_grid_sketcher", main_model, &make<ug_typed_object<52>>},
    {"UGS::SKELETON_PlaneGrid", {}, main_model, &make<ug_typed_object<52>>},
    // ug_sketch
    {"UGS::SKETCH_new_sketch", "SKETCH_new_sketch", main_model, &make<ug_typed_object<UG_TYPE_SKETCH>>},
    // read in place: part/display_settings.cpp
    {"UGS::Sketch::Colors", {}, main_model},
    {"UGS::RM_sketch_color_prefs", "RM_sketch_color_prefs", main_model},
    // ug_solid
    {"UGS::Solid::Body", "SOLID_body", main_model, &make<ug_solid>},
    // ug_xform
    {"UGS::XFORM", "XFORM", main_model},
};
const std::span<const stored_class> geometry_classes = geometry_rows;

}  // namespace kelmug
