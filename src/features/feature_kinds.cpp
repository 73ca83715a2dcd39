/*
 * Finds out what kind of feature a stored record is, and by which class name its parameters can be
 * looked up when they are of a rare kind. Constant tables give each known name its codes and, for
 * most, the function that makes the feature. `find_feature_kind` searches one table by the name of
 * the type, or another by the class of the parameters when the record has no type;
 * `find_parameters_of` searches a third by both. Nothing here changes after the program starts,
 * and what the functions return points to these constants, so it outlives the record that was
 * asked about.
 */
#include "features/feature_kinds.h"

#include <algorithm>

#include "features/feature.h"
#include "objects/layers.h"

namespace kelmug {

// Each defined beside its class.
feature_maker make_block, make_boolean, make_brep, make_chamfer, make_cone, make_cylinder, make_datum, make_hole,
    make_other, make_sphere, make_sweep;
// `feature_maker` is a function type, so these lines declare functions and define none: a maker
// that stands in a row but has no definition is found missing only by the linker.
// `make_general_form` and `make_scale` are reached only by way of `nameless_kinds`, `make_draft`
// and `make_curve` by way of both tables.
feature_maker make_curve, make_draft, make_general_form, make_groove, make_group, make_linked_body, make_mirror_body,
    make_mirror_set, make_pad, make_pocket, make_point_set, make_promotion, make_scale, make_slot, make_thread,
    make_udf;
// Most makers here serve a single row. `make_hole_package` serves two, the plain and the linked
// package, which also share their codes, so only the stored name of the kind tells them apart.
feature_maker make_boss, make_edge_blend, make_face_blend, make_hole_package, make_hollow, make_offset, make_sew,
    make_thicken_sheet, make_trim_sheet;
// `make_pattern` serves both "Pattern Feature" and "Mirror Feature". Not every repeating kind has
// a maker: the rows of "TRANSFORM_ISET" and "Geometry Instance" hold null in its place, so whoever
// takes a maker from a kind has to test it before the call.
feature_maker make_circular_array, make_identical_instance_output, make_instance, make_multi_instance_output,
    make_pattern, make_pattern_geometry, make_pattern_instance, make_rectangular_array;

namespace {

// The answer for each record that neither table knows. Its empty name is never searched for: it
// must stay out of `nameless_kinds`, where names are sought as parts and an empty one would fit
// every class.
constexpr feature_kind other = {"", UG_FEATURE_CODE_OTHER, UG_FEATURE_TYPE_NONE, &make_other};
// Only its name is used, to recognise such records. `find_feature_kind` answers them with null and
// never with this kind, so it needs no maker.
constexpr feature_kind deleted = {"DELETE", UG_FEATURE_CODE_OTHER};
/// Sketches are objects of the main model.
constexpr feature_kind sketch = {"SKETCH", UG_FEATURE_CODE_OTHER, UG_FEATURE_TYPE_NONE, nullptr, nullptr, false};

/// By the name of their type.
constexpr feature_kind named_kinds[] = {
    // Bodies of simple shape
    {"BLOCK", UG_FEATURE_CODE_BLOCK, UG_FEATURE_TYPE_NONE, &make_block},
    {"CYLINDER", UG_FEATURE_CODE_CYLINDER, UG_FEATURE_TYPE_NONE, &make_cylinder},
    {"SPHERE", UG_FEATURE_CODE_SPHERE, UG_FEATURE_TYPE_NONE, &make_sphere},
    {"CONE", UG_FEATURE_CODE_CONE, UG_FEATURE_TYPE_NONE, &make_cone},
    // Holes, bosses, pockets and the like
    {"SIMPLE HOLE", UG_FEATURE_CODE_SIMPLE_HOLE, UG_FEATURE_TYPE_HOLE, &make_hole},
    {"CBORE_HOLE", UG_FEATURE_CODE_COUNTERBORE_HOLE, UG_FEATURE_TYPE_HOLE, &make_hole},
    {"CSUNK_HOLE", UG_FEATURE_CODE_COUNTERSINK_HOLE, UG_FEATURE_TYPE_HOLE, &make_hole},
    {"TAPER_HOLE", UG_FEATURE_CODE_TAPERED_HOLE, UG_FEATURE_TYPE_HOLE, &make_hole},
    {"HOLE PACKAGE", UG_FEATURE_CODE_HOLE_PACKAGE, UG_FEATURE_TYPE_HOLE_PACKAGE, &make_hole_package},
    {"LINKED HOLE PACKAGE", UG_FEATURE_CODE_HOLE_PACKAGE, UG_FEATURE_TYPE_HOLE_PACKAGE, &make_hole_package},
    {"THREADS", UG_FEATURE_CODE_DETAILED_THREAD, UG_FEATURE_TYPE_THREAD, &make_thread},
    {"DETAILED_THREAD", UG_FEATURE_CODE_DETAILED_THREAD, UG_FEATURE_TYPE_THREAD, &make_thread},
    {"SYMBOLIC_THREAD", UG_FEATURE_CODE_SYMBOLIC_THREAD, UG_FEATURE_TYPE_THREAD, &make_thread},
    {"BOSS", UG_FEATURE_CODE_BOSS, UG_FEATURE_TYPE_NONE, &make_boss},
    {"RECT_PAD", UG_FEATURE_CODE_RECTANGULAR_PAD, UG_FEATURE_TYPE_NONE, &make_pad},
    {"RECT_POCKET", UG_FEATURE_CODE_RECTANGULAR_POCKET, UG_FEATURE_TYPE_POCKET, &make_pocket},
    {"CYL_POCKET", UG_FEATURE_CODE_CYLINDRICAL_POCKET, UG_FEATURE_TYPE_POCKET, &make_pocket},
    {"RECT_SLOT", UG_FEATURE_CODE_RECTANGULAR_SLOT, UG_FEATURE_TYPE_SLOT, &make_slot},
    {"T_SLOT", UG_FEATURE_CODE_T_SLOT, UG_FEATURE_TYPE_SLOT, &make_slot},
    {"U_SLOT", UG_FEATURE_CODE_U_SLOT, UG_FEATURE_TYPE_SLOT, &make_slot},
    {"BALL_END_SLOT", UG_FEATURE_CODE_BALL_END_SLOT, UG_FEATURE_TYPE_SLOT, &make_slot},
    {"DOVE_TAIL_SLOT", UG_FEATURE_CODE_DOVE_TAIL_SLOT, UG_FEATURE_TYPE_SLOT, &make_slot},
    {"RECT_GROOVE", UG_FEATURE_CODE_RECTANGULAR_GROOVE, UG_FEATURE_TYPE_NONE, &make_groove},
    {"BALL_END_GROOVE", UG_FEATURE_CODE_BALL_END_GROOVE, UG_FEATURE_TYPE_NONE, &make_groove},
    {"U_GROOVE", UG_FEATURE_CODE_U_GROOVE, UG_FEATURE_TYPE_NONE, &make_groove},
    // Sweeps
    {"EXTRUDE", UG_FEATURE_CODE_SWEEP, UG_FEATURE_TYPE_NONE, &make_sweep},
    {"SWP104", UG_FEATURE_CODE_SWEEP, UG_FEATURE_TYPE_NONE, &make_sweep},
    // Changes of edges, faces and bodies
    {"CHAMFER", UG_FEATURE_CODE_CHAMFER, UG_FEATURE_TYPE_CHAMFER, &make_chamfer},
    {"BLEND", UG_FEATURE_CODE_EDGE_BLEND, UG_FEATURE_TYPE_EDGE_BLEND, &make_edge_blend},
    {"FACE_BLEND", UG_FEATURE_CODE_FACE_BLEND, UG_FEATURE_TYPE_NONE, &make_face_blend},
    {"TAPER", UG_FEATURE_CODE_DRAFT, UG_FEATURE_TYPE_DRAFT, &make_draft},
    {"DRAFT", UG_FEATURE_CODE_DRAFT, UG_FEATURE_TYPE_DRAFT, &make_draft},
    {"HOLLOW", UG_FEATURE_CODE_HOLLOW, UG_FEATURE_TYPE_NONE, &make_hollow},
    {"OFFSET", UG_FEATURE_CODE_OFFSET, UG_FEATURE_TYPE_NONE, &make_offset},
    {"THICKEN_SHEET", UG_FEATURE_CODE_THICKEN_SHEET, UG_FEATURE_TYPE_NONE, &make_thicken_sheet},
    {"TRIM_SHT", UG_FEATURE_CODE_TRIM_SHEET, UG_FEATURE_TYPE_NONE, &make_trim_sheet},
    {"SEW", UG_FEATURE_CODE_SEW, UG_FEATURE_TYPE_NONE, &make_sew},
    {"META", UG_FEATURE_CODE_BOOLEAN, UG_FEATURE_TYPE_NONE, &make_boolean, "BOOLEAN"},
    {"UNITE", UG_FEATURE_CODE_BOOLEAN, UG_FEATURE_TYPE_NONE, &make_boolean, "BOOLEAN"},
    {"SUBTRACT", UG_FEATURE_CODE_BOOLEAN, UG_FEATURE_TYPE_NONE, &make_boolean, "BOOLEAN"},
    {"INTERSECT", UG_FEATURE_CODE_BOOLEAN, UG_FEATURE_TYPE_NONE, &make_boolean, "BOOLEAN"},
    // Bodies from elsewhere
    {"BREP", UG_FEATURE_CODE_BREP, UG_FEATURE_TYPE_NONE, &make_brep},
    {"PROMOTION", UG_FEATURE_CODE_PROMOTION, UG_FEATURE_TYPE_NONE, &make_promotion},
    {"LINKED_BODY", UG_FEATURE_CODE_LINKED_BODY, UG_FEATURE_TYPE_NONE, &make_linked_body, "LINKED BODY"},
    // Features that repeat, mirror or gather others
    {"LINEAR_ISET", UG_FEATURE_CODE_RECTANGULAR_ARRAY, UG_FEATURE_TYPE_RECTANGULAR_ARRAY, &make_rectangular_array},
    {"CIRCULAR_ISET", UG_FEATURE_CODE_CIRCULAR_ARRAY, UG_FEATURE_TYPE_CIRCULAR_ARRAY, &make_circular_array},
    {"INSTANCE", UG_FEATURE_CODE_INSTANCE, UG_FEATURE_TYPE_INSTANCE, &make_instance},
    {"TRANSFORM_ISET", feature_code_transform_set, UG_FEATURE_TYPE_NONE, nullptr, nullptr, false},
    {"MIRROR_SET", UG_FEATURE_CODE_MIRROR_SET, UG_FEATURE_TYPE_MIRROR, &make_mirror_set},
    {"MIRROR", UG_FEATURE_CODE_MIRROR_BODY, UG_FEATURE_TYPE_NONE, &make_mirror_body},
    {"Pattern Feature", UG_FEATURE_CODE_PATTERN, UG_FEATURE_TYPE_PATTERN, &make_pattern},
    {"Mirror Feature", UG_FEATURE_CODE_PATTERN, UG_FEATURE_TYPE_PATTERN, &make_pattern},
    {"Instance Feature", UG_FEATURE_CODE_PATTERN_INSTANCE, UG_FEATURE_TYPE_PATTERN_INSTANCE, &make_pattern_instance},
    {"IDENTICAL INSTANCE OUTPUT", UG_FEATURE_CODE_IDENTICAL_INSTANCE_OUTPUT, UG_FEATURE_TYPE_IDENTICAL_INSTANCE_OUTPUT,
     &make_identical_instance_output},
    {"Multi Instance Output", UG_FEATURE_CODE_MULTI_INSTANCE_OUTPUT, UG_FEATURE_TYPE_MULTI_INSTANCE_OUTPUT,
     &make_multi_instance_output},
    {"Pattern Geometry", UG_FEATURE_CODE_PATTERN_GEOMETRY, UG_FEATURE_TYPE_NONE, &make_pattern_geometry},
    {"Geometry Instance", UG_FEATURE_CODE_MIRROR_GEOMETRY, UG_FEATURE_TYPE_NONE, nullptr, "Mirror Geometry"},
    {"FSET", UG_FEATURE_CODE_GROUP, UG_FEATURE_TYPE_GROUP, &make_group, "Feature Group"},
    {"UDF_DEF", UG_FEATURE_CODE_UDF_DEFINITION, UG_FEATURE_TYPE_NONE, &make_udf},
    {"UDF_INS", UG_FEATURE_CODE_UDF_INSTANCE, UG_FEATURE_TYPE_NONE, &make_udf},
    // Datums and points
    {"DATUM_PLANE", UG_FEATURE_CODE_DATUM_PLANE, UG_FEATURE_TYPE_NONE, &make_datum},
    {"ABSOLUTE_DATUM_PLANE", UG_FEATURE_CODE_DATUM_PLANE, UG_FEATURE_TYPE_NONE, &make_datum, "DATUM_PLANE"},
    {"EDGE_EDGE_DATUM_PLANE", UG_FEATURE_CODE_DATUM_PLANE, UG_FEATURE_TYPE_NONE, &make_datum, "DATUM_PLANE"},
    {"EXTRACT_DATUM_PLANE", UG_FEATURE_CODE_DATUM_PLANE, UG_FEATURE_TYPE_NONE, &make_datum, "DATUM_PLANE"},
    {"FRENET_DATUM_PLANE", UG_FEATURE_CODE_DATUM_PLANE, UG_FEATURE_TYPE_NONE, &make_datum, "DATUM_PLANE"},
    {"DATUM_AXIS", UG_FEATURE_CODE_DATUM_AXIS, UG_FEATURE_TYPE_NONE, &make_datum},
    {"ABSOLUTE_DATUM_AXIS", UG_FEATURE_CODE_DATUM_AXIS, UG_FEATURE_TYPE_NONE, &make_datum, "DATUM_AXIS"},
    {"EXTRACT_DATUM_AXIS", UG_FEATURE_CODE_DATUM_AXIS, UG_FEATURE_TYPE_NONE, &make_datum, "DATUM_AXIS"},
    {"DATUM_CSYS", UG_FEATURE_CODE_DATUM_CSYS, UG_FEATURE_TYPE_NONE, &make_datum, "DATUM_COORDINATE_SYSTEM"},
    {"EXTRACT_DATUM_CSYS", UG_FEATURE_CODE_DATUM_CSYS, UG_FEATURE_TYPE_NONE, &make_datum, "DATUM_COORDINATE_SYSTEM"},
    {"POINT", UG_FEATURE_CODE_POINT, UG_FEATURE_TYPE_NONE, &make_datum},
    {"PointSet", UG_FEATURE_CODE_POINT_SET, UG_FEATURE_TYPE_NONE, &make_point_set},
    // Curves
    {"LINE", UG_FEATURE_CODE_LINE, UG_FEATURE_TYPE_NONE, &make_curve},
    {"ARC", UG_FEATURE_CODE_ARC, UG_FEATURE_TYPE_NONE, &make_curve},
    {"SPLINE", UG_FEATURE_CODE_SPLINE, UG_FEATURE_TYPE_NONE, &make_curve},
    {"HELIX", UG_FEATURE_CODE_HELIX, UG_FEATURE_TYPE_NONE, &make_curve},
    {"JOIN_CURVE", UG_FEATURE_CODE_JOINED_CURVE, UG_FEATURE_TYPE_NONE, &make_curve},
    {"CPROJ", UG_FEATURE_CODE_PROJECTED_CURVE, UG_FEATURE_TYPE_NONE, &make_curve, "PROJECTED_CURVE"},
    {"ISOCLINE_CURVE", UG_FEATURE_CODE_ISOCLINE_CURVE, UG_FEATURE_TYPE_NONE, &make_curve},
    {"OFFSET_IN_FACE", UG_FEATURE_CODE_OFFSET_IN_FACE, UG_FEATURE_TYPE_NONE, &make_curve},
    {"TRIM_CURVE", UG_FEATURE_CODE_TRIMMED_CURVE, UG_FEATURE_TYPE_NONE, &make_curve},
    {"CURVE_LENGTH", UG_FEATURE_CODE_CURVE_LENGTH, UG_FEATURE_TYPE_NONE, &make_curve},
    {"MIRROR_CURVE", UG_FEATURE_CODE_MIRRORED_CURVE, UG_FEATURE_TYPE_NONE, &make_curve},
    {"WRAP", UG_FEATURE_CODE_WRAPPED_CURVE, UG_FEATURE_TYPE_NONE, &make_curve},
    {"UNWRAP", UG_FEATURE_CODE_UNWRAPPED_CURVE, UG_FEATURE_TYPE_NONE, &make_curve},
    {"CIRCULAR_BLEND_CURVE", UG_FEATURE_CODE_CIRCULAR_BLEND_CURVE, UG_FEATURE_TYPE_NONE, &make_curve},
    {"BRIDGE_CURVE", UG_FEATURE_CODE_BRIDGE_CURVE, UG_FEATURE_TYPE_NONE, &make_curve},
    {"OFFSET_CURVE", UG_FEATURE_CODE_OFFSET_CURVE, UG_FEATURE_TYPE_NONE, &make_curve},
};

/// Features without a type, by a part of the name of their parameters' class.
constexpr feature_kind nameless_kinds[] = {
    {"DD_taper_edges_body_parms", UG_FEATURE_CODE_DRAFT, UG_FEATURE_TYPE_DRAFT, &make_draft, "TAPER"},
    {"DD_taper_faces_body_parms", UG_FEATURE_CODE_DRAFT, UG_FEATURE_TYPE_DRAFT, &make_draft, "TAPER"},
    {"GEN_PKT_PARMS", UG_FEATURE_CODE_GENERAL_POCKET, UG_FEATURE_TYPE_NONE, &make_general_form, "GENERAL_POCKET"},
    {"GEN_PAD_PARMS", UG_FEATURE_CODE_GENERAL_PAD, UG_FEATURE_TYPE_NONE, &make_general_form, "GENERAL_PAD"},
    {"BOOLEAN_COPY_BODIES_parms", UG_FEATURE_CODE_BOOLEAN, UG_FEATURE_TYPE_NONE, &make_boolean, "BOOLEAN"},
    {"DD_uniform_scale_body_parms", UG_FEATURE_CODE_SCALE, UG_FEATURE_TYPE_NONE, &make_scale, "SCALE"},
    {"DD_non_uni_scale_body_parms", UG_FEATURE_CODE_SCALE, UG_FEATURE_TYPE_NONE, &make_scale, "SCALE"},
    {"DD_axis_scale_body_parms", UG_FEATURE_CODE_SCALE, UG_FEATURE_TYPE_NONE, &make_scale, "SCALE"},
    {"ICURVES_parms", UG_FEATURE_CODE_INTERSECTION_CURVE, UG_FEATURE_TYPE_NONE, &make_curve, "INTERSECTION_CURVES"},
    {"UGS::ModlCurve::ExtractCurvesParms", UG_FEATURE_CODE_COMPOSITE_CURVE, UG_FEATURE_TYPE_NONE, &make_curve,
     "COMPOSITE_CURVE"},
};

/// No real file has any of these. Their classes have names in the table of layers that only serve to find them there.
constexpr struct {
  // Compared as a whole, so that "T_SLOT" doesn't take what belongs to another type whose name
  // merely contains it.
  std::string_view type;
  // May stand anywhere in the class name, so a namespace in front of it does no harm. The rows of
  // one type are tried from the top: a part that contains another one has to stand above it, or
  // the shorter would win.
  std::string_view part_of_name;  // of their parameters' class; empty for any
  // What the caller gets, which needn't resemble the name that was matched. Several rows can lead
  // to one class: "PointSetProjectionPoints" and "PointSetPercentage" both give
  // "UGS::ModlFeature::PointSetPercentage".
  class_name parameters;
} rare_parameters[] = {
    {"BALL_END_SLOT", "", "UGS::BALL_END_SLOT_PARMS"},
    {"DOVE_TAIL_SLOT", "", "UGS::DOVE_TAIL_SLOT_PARMS"},
    {"T_SLOT", "", "UGS::T_SLOT_PARMS"},
    {"U_SLOT", "", "UGS::U_SLOT_PARMS"},
    {"U_GROOVE", "", "UGS::U_GROOVE_PARMS"},
    {"CIRCULAR_BLEND_CURVE", "", "UGS::CIRCULAR_BLEND_CURVE_parms"},
    {"ISOCLINE_CURVE", "", "UGS::ISOCLINE_CURVE_parms"},
    {"PointSet", "PointSetEqualArcLength", "UGS::ModlFeature::PointSetEqualArcLength"},
    {"PointSet", "PointSetEqualParameters", "UGS::ModlFeature::PointSetEqualArcLength"},
    {"PointSet", "PointSetGeometricProgression", "UGS::ModlFeature::PointSetGeometricProgression"},
    {"PointSet", "PointSetChordalTolerance", "UGS::ModlFeature::PointSetChordalTolerance"},
    {"PointSet", "PointSetIncrementalArcLength", "UGS::ModlFeature::PointSetChordalTolerance"},
    {"PointSet", "PointSetProjectionPoints", "UGS::ModlFeature::PointSetPercentage"},
    {"PointSet", "PointSetPercentage", "UGS::ModlFeature::PointSetPercentage"},
    {"PointSet", "PointSetSpline", "UGS::ModlFeature::PointSetSpline"},
    {"PointSet", "PointSetSetOfPointsOnCurve", "UGS::ModlFeature::PointSetSetOfPointsOnCurve"},
    {"PointSet", "PointSetPatternPercentages", "UGS::ModlFeature::PointSetPatternPercentages"},
    {"PointSet", "PointSetPatternDiagonalPoints", "UGS::ModlFeature::PointSetPatternDiagonalPoints"},
    {"PointSet", "PointSetFacePercentage", "UGS::ModlFeature::PointSetFacePercentage"},
    {"PointSet", "PointSetBSurfacePoles", "UGS::ModlFeature::PointSetBSurfacePoles"},
    {"PointSet", "PointSetIntersectionPoints", "UGS::ModlFeature::PointSetIntersectionPoints"},
};

}  // namespace

// Null means that the type isn't a rare one, or that it is but no row fits the class of its
// parameters. For example, "PointSet" with a class name that contains "PointSetEqualParameters"
// passes the rows of the slots, the groove and the curves because their type differs, then
// "PointSetEqualArcLength" because that part isn't found, and stops at the next row, which gives
// "UGS::ModlFeature::PointSetEqualArcLength".
const class_name* find_parameters_of(std::string_view type, std::string_view class_name_of_parameters) {
  // Has to be a reference: the function returns the address of a member, and that of a copy would
  // dangle once the loop moves on.
  for (const auto& known : rare_parameters) {
    // An empty part is found at position 0 of any text, even of an empty one, so rows without a
    // part fit whatever the class is and need no case of their own.
    const bool fits = class_name_of_parameters.find(known.part_of_name) != class_name_of_parameters.npos;
    // Both must hold. The part alone says nothing for the rows that leave it empty, since these
    // fit every record.
    if (known.type == type && fits) return &known.parameters;
  }
  // An ordinary result rather than a failure: most types have no row here.
  return nullptr;
}

// Null is only for deleted features; an unknown one gets `other`, so callers can tell "leave it
// out" from "not known". The order of the tests matters: deleted features and sketches have no row
// in `named_kinds` and would end as `other` if that table were searched first.
const feature_kind* find_feature_kind(const stored_fields& record) {
  // Can be null, when the record gives no name of a type.
  const char* stored_type = record.text("type_name");
  // A `string_view` must not be made from a null pointer. With "" in its place, a missing name and
  // an empty one take the same path below, to the class of the parameters.
  const std::string_view type = stored_type ? stored_type : "";
  // Compares the text, not the pointers, as both sides meet in a `string_view`.
  if (type == deleted.stored_name) return nullptr;
  // Returned as a kind of its own, without a maker, and not as null: the caller still learns that
  // there is a sketch.
  if (type == sketch.stored_name) return &sketch;
  // A name that is there decides alone. If it is unknown, the result is `other`, even when the
  // class of the parameters would fit a row of `nameless_kinds`.
  if (!type.empty()) {
    // The whole name must match, with case, spaces and underscores as stored: "SIMPLE HOLE" is
    // found, "SIMPLE_HOLE" is not. Should a name stand in two rows, the first one counts.
    const auto* known = std::ranges::find(named_kinds, type, &feature_kind::stored_name);
    // When nothing is found, `known` points behind the last row and must not be read or returned.
    return known != std::end(named_kinds) ? known : &other;
  }
  // From here on the record has no type, and only the class of its parameters can tell its kind.
  const std::string_view parameters = record.object("parameters").class_name();
  // In this table `stored_name` is a part of a class name, not the name of a type, so it is looked
  // for anywhere in the text. A class name with "GEN_PAD_PARMS" in it gives the general pad,
  // whatever stands before or after.
  const auto is_of = [&](const feature_kind& kind) { return parameters.find(kind.stored_name) != parameters.npos; };
  // The first row that fits wins, so a new row whose name contains that of another belongs above
  // it.
  const auto* known = std::ranges::find_if(nameless_kinds, is_of);
  // An empty class name contains none of the names in the table, so such a record ends as `other`
  // too.
  return known != std::end(nameless_kinds) ? known : &other;
}

}  // namespace kelmug
