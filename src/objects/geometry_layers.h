// Layers of points and curves whose fields readers ask for by name. In alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

inline constexpr stored_layer geometry_layers[] = {
    {"UGS::ARC", "6d l matrix @ parameters"},
    {"UGS::Annot::CurveOnObject", "l object l; L>=2: l"},
    {"UGS::Annot::LineOnAnnotation", "l object; L=2: b"},
    {"UGS::Annot::LineOnLeaderExtension", "l object"},
    {"UGS::Annot::LineOnLeaderStub", "l object"},
    {"UGS::Annot::LineOnLeaderTerminated", "l object"},
    {"UGS::Annot::LineOnObject", "l object l; L>1: l b"},
    {"UGS::Annot::PointOnObject", "l object l"},
    {"UGS::BCURVE", "@ parameters; L=14: b i b; L>=16 L<=17: i b; L>=21: 2b i b"},
    {"UGS::CSYSTEM_xform_parms", "l transform"},
    {"UGS::ELLIPSE", "@ parameters"},
    {"UGS::HYPERBOLA", "@ parameters"},
    {"UGS::ModlCurve::EndPointDisplayData", "h color b kind b"},
    {"UGS::PARABOLA", "@ parameters"},
    {"UGS::POINT", "3d coordinates @ parameters; L>=61: i b"},
    {"UGS::POINT_center_of_conic_parms", "l object"},
    {"UGS::POINT_extract_parms", "l object l"},
    {"UGS::POINT_on_annotation_parms", "l object l 2i"},
    {"UGS::POINT_on_curve_parms",
     "L=28: d; L>28 L<62: 4d; L>=62: 5d; L>=49 L<=58: o; l object l second_object; L>28 L<45: 2b; L=45: l i 2b; "
     "L>45 L<60: i 2b; L>=60: 2i l 2b"},
    {"UGS::POINT_on_leader_parms", "l object"},
    {"UGS::POINT_on_surface_parms",
     "6d; L<44: l third_object; L>=60: t; l object l second_object; L>=44: l third_object; 3b"},
    {"UGS::PointTangentToCurveParms", "d l object 3l; L>=55: l; L>=55 L<60: o"},
    {"UGS::SO_parms",
     "G; L<11 L>=7: l first_link; L<11 L>=2: i; L<11: 2h; L<11 L>=5: b; L>=11: l first_link; L>=18: @; L>=15: o; "
     "L>=11: 2i 2h"},
    {"UGS::WireFrame::CurveExtractParms", "d l object l b", "CURVE_extract_parms"},
    {"UGS::WireFrame::Line", "6d ends @ parameters", "LINE"},
    {"UGS::WireFrame::LineTwoPointsParms", "l object l"},
    {"UGS::XFORM", "3d origin 3d x_axis 3d y_axis d scale @; L>22: b"},
};

}  // namespace kelmug
