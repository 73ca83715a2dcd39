// Curves, points, datums, bodies and facets.
#include "objects/stored_classes.h"
#include "geometry/arc.h"
#include "geometry/bcurve.h"
#include "geometry/conics.h"
#include "geometry/datums.h"
#include "geometry/edge.h"
#include "geometry/face.h"
#include "geometry/facet_modeldata.h"
#include "geometry/faceted_model.h"
#include "geometry/line.h"
#include "geometry/matrix.h"
#include "geometry/point.h"
#include "geometry/solid.h"
#include "objects/typed_object.h"

namespace kelmug {

constexpr stored_class faces_and_edges_rows[] = {
    {"UGS::Solid::Face", "SOLID_face", &make<ug_face>},
    {"UGS::Solid::Edge", "SOLID_edge", &make<ug_edge>},
};

constexpr stored_class geometry_model_rows[] = {
    {"UGS::MATRIX", "MATRIX", &make<ug_matrix>},
    {"UGS::CSYSTEM", "CSYSTEM", &make<ug_csystem>},
    {"UGS::DAXIS", "DAXIS", &make<ug_daxis>},
    {"UGS::DPLANE", "DPLANE", &make<ug_dplane>},
    {"UGS::PLANE", "PLANE", &make<ug_plane>},
    {"UGS::POINT", "POINT", &make<ug_point>},
    {"UGS::WireFrame::Line", "LINE", &make<ug_line>},
    {"UGS::Solid::Body", "SOLID_body", &make<ug_solid>},
    {"UGS::BCURVE", "BCURVE", &make<ug_bcurve>},
    {"UGS::ARC", "ARC", &make<ug_arc>},
    {"UGS::ELLIPSE", "ELLIPSE", &make<ug_ellipse>},
    {"UGS::PARABOLA", "PARABOLA", &make<ug_parabola>},
    {"UGS::HYPERBOLA", "HYPERBOLA", &make<ug_hyperbola>},
};

constexpr stored_class sheet_curve_rows[] = {
    {"UGS::Drawing::DraftingPoint", {}, &make<ug_point>},
    {"UGS::Drawing::DraftingLine", {}, &make<ug_line>},
    {"UGS::Drawing::DraftingArc", {}, &make<ug_arc>},
    {"UGS::Drawing::DraftingBCurve", {}, &make<ug_bcurve>},
    {"UGS::Drawing::DraftingEllipse", {}, &make<ug_ellipse>},
    {"UGS::Drawing::DraftingHyperbola", {}, &make<ug_hyperbola>},
    {"UGS::Drawing::DraftingParabola", {}, &make<ug_parabola>},
};

constexpr stored_class facet_rows[] = {
    {"UGS::FACET_topology", "FACET_topology", &make<ug_faceted_model>},
    {"UGS::FACET_promoted_topology", "FACET_promoted_topology", &make<ug_faceted_model>},
    {"UGS::Facet::JT::Body", {}, &make<ug_faceted_model>},
    {"UGS::Facet::JT::InteropBody", {}, &make<ug_faceted_model>},
    {"UGS::Facet::JT::PromotedBody", {}, &make<ug_faceted_model>},
    {"UGS::Facet::JT::BodyPartition", {}, &make<ug_body_partition>},
};

constexpr stored_class listed_geometry_rows[] = {
    {"UGS::SKELETON_PlaneGrid", {}, &make<ug_typed_object<52>>},
    {"UGS::SKELETON_grid_modeling", "SKELETON_grid_modeling", &make<ug_typed_object<52>>},
    {"UGS::SKETCH_new_sketch", "SKETCH_new_sketch", &make<ug_typed_object<UG_TYPE_SKETCH>>},
    {"UGS::CS2_permanent_cs", "CS2_permanent_cs", &make<ug_typed_object<244>>},
    {"UGS::SC_collector", {}, &make<ug_typed_object<113>>},
};

constexpr stored_class geometry_linked_rows[] = {
    {"UGS::FACET_model", "FACET_model", &make<ug_typed_object<138>>},
    {"UGS::PAT", "PAT", &make<ug_typed_object<101>>},
    {"UGS::PAT_point", "PAT_point", &make<ug_typed_object<101>>},
    {"UGS::SKELETON_grid_drawing", "SKELETON_grid_drawing", &make<ug_typed_object<52>>},
    {"UGS::SKELETON_grid_sketcher", "SKELETON_grid_sketcher", &make<ug_typed_object<52>>},
};

constexpr stored_class mesh_rows[] = {
    {"UGS::FACET_float_model_data", "FACET_float_model_data", &make<ug_facet_modeldata, ug_facet_modeldata::floats>},
    {"UGS::FACET_double_model_data", "FACET_double_model_data", &make<ug_facet_modeldata, ug_facet_modeldata::doubles>},
    {"UGS::FACET_short_topology_data", "FACET_short_topology_data",
     &make<ug_facet_topologydata, ug_facet_topologydata::short_indexes>},
    {"UGS::FACET_int_topology_data", "FACET_int_topology_data",
     &make<ug_facet_topologydata, ug_facet_topologydata::long_indexes>},
    {"UGS::FACET_topology_data", "FACET_topology_data",
     &make<ug_facet_topologydata, ug_facet_topologydata::long_indexes>},
};

constexpr class_table geometry_tables[] = {
    {object_category::model, main_model, faces_and_edges_rows, unlisted},
    {object_category::model, main_model, geometry_model_rows},
    {object_category::drawings, main_model, sheet_curve_rows, unlisted},
    {object_category::facets, main_model, facet_rows},
    {object_category::only_listed, main_model, listed_geometry_rows},
    {object_category::by_link, main_model, geometry_linked_rows},
    {object_category::by_link, facets, mesh_rows},
};
const std::span<const class_table> geometry_classes = geometry_tables;

}  // namespace kelmug
