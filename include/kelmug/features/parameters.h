// What makes a feature: the records that the operations of `UG_FEATURES` fill.
//
// - Sizes that an expression drives come as the name of that expression: `UG_FEATURES::GetParameterIterator` has the
//   values. A name is null when the size has no expression.
// - Lengths are in the part's unit and angles in degrees. What only says how NX went about it is given as stored.
// - What a record points to belongs to the library. The host releases nothing.
#pragma once

#include <kelmug/features/feature.h>

struct UG_MATRIX4X4;  // geometry.h

/// What a feature did to the body that it changed: the last member of many records.
enum UG_BODY_OPERATION : std::uint32_t {
  UG_BODY_OPERATION_NONE = 0,  ///< it made a body of its own
  UG_BODY_OPERATION_UNITE = 1,
  UG_BODY_OPERATION_SUBTRACT = 2,
  UG_BODY_OPERATION_INTERSECT = 3
};

// --- Where a feature sits ---

/// Which members of a `UG_FEATURE_PLACEMENT_AXIS` tell something.
enum UG_AXIS_KIND : std::uint32_t {
  UG_AXIS_OF_BLOCK = 0,   ///< origin, and the directions of X and Y
  UG_AXIS_DIRECTION = 3,  ///< origin and direction
  UG_AXIS_TWO_DIRECTIONS = 4,
  UG_AXIS_ORIGIN = 5  ///< the origin of a sphere; nothing for all others
};

/// The axis along which a simple shape was made. `UG_FEATURES::GetTransform` moves it to its place; but since NX 6 blocks,
/// cylinders, cones and spheres are there already, whatever that gives. What an array repeats was also moved with its
/// first instance, or else with the array. Mirror images before NX 8 have the place of their origin.
struct UG_FEATURE_PLACEMENT_AXIS {
  double origin[3];            ///< x, y, z
  std::uint32_t kind;          ///< `UG_AXIS_KIND`
  double direction[3];         ///< x, y, z
  double second_direction[3];  ///< x, y, z; mostly zeros
};
static_assert(sizeof(UG_FEATURE_PLACEMENT_AXIS) == 80, "layout shared with hosts");

/// What a positioning dimension measures.
enum UG_POSITIONING_KIND : std::uint32_t {
  UG_POSITIONING_HORIZONTAL = 0,
  UG_POSITIONING_VERTICAL = 1,
  UG_POSITIONING_PERPENDICULAR = 2,
  UG_POSITIONING_PARALLEL = 3,
  UG_POSITIONING_PARALLEL_AT_DISTANCE = 4,
  UG_POSITIONING_ANGULAR = 5
};

/// A dimension that holds a shape in its place on the body.
struct UG_POSITIONING_DIMENSION {
  std::uint32_t kind;          ///< `UG_POSITIONING_KIND`
  const char* name;            ///< of its expression
  UG_ENTITY* first_topology;   ///< edge, face or datum plane at one of its ends; null for none
  UG_ENTITY* first_target;     ///< curve of the same shape, or a line of the feature; null for none
  UG_ENTITY* second_topology;  ///< the same at its other end
  UG_ENTITY* second_target;    ///< the same at its other end
};
static_assert(sizeof(void*) != 8 || sizeof(UG_POSITIONING_DIMENSION) == 48, "layout shared with hosts");

/// How a simple shape is placed on its body. All zeros for one that stands alone.
struct UG_FEATURE_PLACEMENT {
  UG_ENTITY* closing_topology;  ///< face or datum plane on which it sits; null for none
  UG_ENTITY* second_topology;   ///< edge, face or datum plane that gives its X direction; null for none
  UG_ENTITY* third_topology;    ///< another one, as stored
  double first_axis[3];         ///< x, y, z of its own X direction
  double second_axis[3];        ///< of its Y direction
  std::int32_t dimension_count;
  const UG_POSITIONING_DIMENSION* dimensions;
  double third_axis[3];  ///< of its Z direction
  double origin[3];      ///< x, y, z
};
static_assert(sizeof(void*) != 8 || sizeof(UG_FEATURE_PLACEMENT) == 136, "layout shared with hosts");

// --- Bodies of simple shape ---

/// Of `UG_FEATURE_CODE_BLOCK`.
struct UG_BLOCK_PARAMETERS {
  UG_FEATURE_PLACEMENT_AXIS axis;
  const char* first_name;      ///< length along X
  const char* second_name;     ///< along Y
  const char* third_name;      ///< along Z
  std::uint32_t boolean_code;  ///< `UG_BODY_OPERATION`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_BLOCK_PARAMETERS) == 112, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_CYLINDER`.
struct UG_CYLINDER_PARAMETERS {
  UG_FEATURE_PLACEMENT_AXIS axis;
  const char* first_name;      ///< diameter
  const char* second_name;     ///< height
  std::uint32_t boolean_code;  ///< `UG_BODY_OPERATION`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_CYLINDER_PARAMETERS) == 104, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_SPHERE`.
struct UG_SPHERE_PARAMETERS {
  UG_FEATURE_PLACEMENT_AXIS axis;
  const char* first_name;      ///< diameter
  std::uint32_t boolean_code;  ///< `UG_BODY_OPERATION`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_SPHERE_PARAMETERS) == 96, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_CONE`. Which sizes have a name depends on how it was made.
struct UG_CONE_PARAMETERS {
  UG_FEATURE_PLACEMENT_AXIS axis;
  const char* first_name;  ///< base diameter, top diameter, height and half angle: those with a name, in this order
  const char* second_name;
  const char* third_name;
  const char* fourth_name;
  double cone_vector[3];       ///< as stored
  std::uint32_t boolean_code;  ///< `UG_BODY_OPERATION`
  std::int32_t reserved;       ///< 0
};
static_assert(sizeof(void*) != 8 || sizeof(UG_CONE_PARAMETERS) == 144, "layout shared with hosts");

// --- Holes, bosses, pockets and the like ---

/// Of the four kinds of holes.
struct UG_HOLE_PARAMETERS {
  UG_FEATURE_PLACEMENT_AXIS axis;
  std::uint32_t type;              ///< `UG_FEATURE_CODE`
  const char* diameter_name;       ///< of the drill
  const char* head_diameter_name;  ///< of the counterbore or countersink
  const char* depth_name;          ///< null for a hole through the body or up to a face
  double head_value;               ///< depth of the counterbore, or angle of the countersink
  double tip_angle;                ///< 0 for a flat end
  double taper_angle;              ///< of a tapered hole
  std::uint8_t is_depth_by_face;   ///< 1 when it ends at `depth_face`
  UG_ENTITY* depth_face;           ///< face or datum plane; null when it is gone
  std::uint8_t is_face_missing;    ///< 1 when it goes through the body, seldom up to a face that the file doesn't name
  UG_FEATURE_PLACEMENT placement;
  std::uint32_t setting_code;              ///< as stored
  std::uint32_t sub_setting_code;          ///< as stored
  std::uint32_t counterbore_setting_code;  ///< as stored
  UG_ENTITY* counterbore_face;             ///< from which the counterbore is measured; null for none
  double counterbore_value;                ///< its distance from that face
};
static_assert(sizeof(void*) != 8 || sizeof(UG_HOLE_PARAMETERS) == 328, "layout shared with hosts");

/// A hole of a hole package.
struct UG_HOLE_LOCATION {
  double direction[3];  ///< x, y, z; into the body
  double point[3];      ///< x, y, z
};
static_assert(sizeof(UG_HOLE_LOCATION) == 48, "layout shared with hosts");

/// A chamfer at a hole.
struct UG_HOLE_CHAMFER {
  std::uint8_t is_present;  ///< 0 or 1
  const char* offset_name;
  const char* angle_name;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_HOLE_CHAMFER) == 24, "layout shared with hosts");

/// What a hole package makes: `hole_type` of its record, and what `UG_FEATURE_HOLE_PACKAGE::GetHoleType` gives.
enum UG_HOLE_PACKAGE_TYPE : std::uint32_t {
  UG_HOLE_PACKAGE_GENERAL = 0,
  UG_HOLE_PACKAGE_DRILL_SIZE = 1,
  UG_HOLE_PACKAGE_SCREW_CLEARANCE = 2,
  UG_HOLE_PACKAGE_THREADED = 3
};

/// Of `UG_FEATURE_CODE_HOLE_PACKAGE`. The texts are formulas: most are constants in quotes, as "M8".
struct UG_HOLE_PACKAGE_PARAMETERS {
  std::int32_t member_count;     ///< of the next two
  const std::uint32_t* members;  ///< ids of its holes
  const UG_HOLE_LOCATION* locations;
  std::uint32_t hole_type;  ///< `UG_HOLE_PACKAGE_TYPE`
  const char* size;         ///< of the drill, screw or thread
  const char* fit;          ///< of the drill or screw
  const char* screw_type;
  const char* radial_engagement;   ///< of the thread
  std::uint32_t length_option;     ///< how the length of the thread is given, as stored
  const char* thread_length_name;  ///< of its expression
  std::uint32_t is_left_handed;    ///< 1 for a thread that turns left
  std::uint8_t has_relief;         ///< 0 or 1
  const char* relief_names[3];     ///< of the expressions that size it
  UG_HOLE_CHAMFER start_chamfer;
  UG_HOLE_CHAMFER end_chamfer;
  UG_HOLE_CHAMFER neck_chamfer;  ///< below the head of a counterbored hole
  const char* standard;          ///< as "ISO"
  std::uint8_t package_flag;     ///< as stored
};
static_assert(sizeof(void*) != 8 || sizeof(UG_HOLE_PACKAGE_PARAMETERS) == 200, "layout shared with hosts");

/// Of both kinds of threads.
struct UG_THREAD_PARAMETERS {
  UG_ENTITY* cylinder;  ///< that has the thread; cast to `UG_FACE`
  UG_ENTITY* start;     ///< face or datum plane at which it begins
  double direction[3];  ///< x, y, z
  const char* pitch_name;
  const char* angle_name;
  const char* major_diameter_name;
  const char* minor_diameter_name;
  double length;                    ///< 0 for a thread as long as its cylinder
  std::uint32_t is_right_handed;    ///< 0 or 1
  std::uint32_t is_external;        ///< 0 for a hole, 1 for a shaft
  std::uint32_t flag3;              ///< as stored
  std::uint32_t is_full_length;     ///< 0 or 1
  std::uint32_t starts;             ///< 1 for a usual symbolic thread; as stored for a detailed one
  const char* standard;             ///< as "Metric Coarse"
  const char* method;               ///< how it is made, as "Cut"
  const char* callout;              ///< as "M10_x_1.5"
  const char* shaft_diameter_name;  ///< or that of the hole to be drilled
};
static_assert(sizeof(void*) != 8 || sizeof(UG_THREAD_PARAMETERS) == 136, "layout shared with hosts");

/// Of the five kinds of slots.
struct UG_SLOT_PARAMETERS {
  UG_FEATURE_PLACEMENT_AXIS axis;
  std::uint32_t type;                    ///< `UG_FEATURE_CODE`
  const char* names[6];                  ///< of its sizes, see `UG_FEATURE_SLOT`
  std::uint8_t is_location_constrained;  ///< 1 when the next two hold
  UG_ENTITY* location_face;              ///< at which it begins: a face or an edge
  UG_ENTITY* constraint_face;            ///< at which it ends
  UG_FEATURE_PLACEMENT placement;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_SLOT_PARAMETERS) == 296, "layout shared with hosts");

/// Of rectangular and cylindrical pockets.
struct UG_POCKET_PARAMETERS {
  UG_FEATURE_PLACEMENT_AXIS axis;
  std::uint32_t type;          ///< `UG_FEATURE_CODE`
  const char* names[6];        ///< of its sizes, see `UG_FEATURE_POCKET`
  double second_direction[3];  ///< x, y, z along the length of a rectangular one
  UG_FEATURE_PLACEMENT placement;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_POCKET_PARAMETERS) == 296, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_RECTANGULAR_PAD`.
struct UG_RECT_PAD_PARAMETERS {
  UG_FEATURE_PLACEMENT_AXIS axis;
  const char* names[5];        ///< of its sizes, in the order in which they are stored
  double second_direction[3];  ///< x, y, z along its length
  UG_FEATURE_PLACEMENT placement;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_RECT_PAD_PARAMETERS) == 280, "layout shared with hosts");

/// A value along a profile, as stored.
struct UG_PROFILE_ENTRY {
  std::uint32_t code;
  double value;
};
static_assert(sizeof(UG_PROFILE_ENTRY) == 16, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_GENERAL_PAD` and `UG_FEATURE_CODE_GENERAL_POCKET`, which have any outline.
struct UG_GENERAL_FORM_PARAMETERS {
  UG_ITERATOR* first_faces;     ///< on which it is placed: faces and datum planes
  UG_ITERATOR* second_faces;    ///< at which it ends
  UG_ITERATOR* first_profile;   ///< curves
  UG_ITERATOR* second_profile;  ///< curves
  double first_vector[3];       ///< this and the next three as stored
  double second_vector[3];
  double fourth_vector[3];
  double third_vector[3];
  const char* names[4];  ///< of the first four sizes
  const char* sixth_name;
  const char* fifth_name;
  std::int32_t entry_count;  ///< of the next one
  const UG_PROFILE_ENTRY* first_profile_entries;
  const UG_PROFILE_ENTRY* second_profile_entries;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GENERAL_FORM_PARAMETERS) == 200, "layout shared with hosts");

/// Of the three kinds of grooves.
struct UG_GROOVE_PARAMETERS {
  UG_FEATURE_PLACEMENT_AXIS axis;
  std::uint32_t type;    ///< `UG_FEATURE_CODE`
  const char* names[3];  ///< of its sizes, in the order in which they are stored; the third is that of a U groove
  UG_FEATURE_PLACEMENT placement;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GROOVE_PARAMETERS) == 248, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_BOSS`.
struct UG_BOSS_PARAMETERS {
  UG_FEATURE_PLACEMENT_AXIS axis;
  const char* names[3];  ///< of its sizes, in the order in which they are stored
  UG_FEATURE_PLACEMENT placement;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_BOSS_PARAMETERS) == 240, "layout shared with hosts");

// --- Sweeps: all of `UG_FEATURE_CODE_SWEEP` ---

/// What `UG_FEATURES::GetSweepType` gives. Each has a record of its own.
enum UG_SWEEP_TYPE : std::int32_t {
  UG_SWEEP_UNKNOWN = -1,
  UG_SWEEP_EXTRUDED = 0,
  UG_SWEEP_REVOLVED = 1,
  UG_SWEEP_CABLE = 2,
  UG_SWEEP_SWEPT = 3  ///< along a guide
};

/// What a section is made of.
enum UG_SECTION_TYPE : std::int32_t {
  UG_SECTION_OF_FACES = 1,
  UG_SECTION_BY_OPTION = 2,
  UG_SECTION_OF_OTHERS = 3,
  UG_SECTION_OF_CURVES = 4
};

/// Of `UG_SWEEP_EXTRUDED`.
///
/// - Both limits have the same name when it goes as far both ways. Up to NX 12 the value is how far it goes each way, since
///   NX 1926 how long it is from end to end. `KELMUG::GetFileVersion` tells the release.
/// - A limit has no name when it is at a face or the like, or behind the whole body. `limit_faces` and `limit_kind` tell of
///   that only for a feature that is called "SWP104".
struct UG_EXTRUDED_PARAMETERS {
  std::int32_t section_type;     ///< `UG_SECTION_TYPE`
  UG_ITERATOR* sections;         ///< curves that were extruded
  UG_ITERATOR* second_sections;  ///< further ones; mostly empty
  const char* start_limit_name;  ///< distance of the start from the section
  const char* end_limit_name;    ///< distance of the end
  const char* taper_angle_name;
  const char* start_offset_name;  ///< of the wall, when the section is thickened
  const char* end_offset_name;    ///< alone, it tells how much larger the section is all around
  double direction[3];            ///< x, y, z
  std::int32_t taper_from_edge;   ///< 1 when the taper is measured from the edge, 0 from the profile
  double direction_point[3];      ///< x, y, z of a point on it; in metres for one that has no object of its own
  std::int32_t option_low_zero;   ///< as stored
  UG_ITERATOR* limit_faces;       ///< at which it ends; cast to `UG_FACE`
  std::int32_t limit_kind;        ///< 0 without limit faces, 1 with one, 2 between two; 3 and 4 as stored
  std::int32_t reserved;          ///< 0
  std::int32_t limit_detail;      ///< as stored
  std::uint32_t boolean_code;     ///< `UG_BODY_OPERATION`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_EXTRUDED_PARAMETERS) == 152, "layout shared with hosts");

/// Of `UG_SWEEP_REVOLVED`.
struct UG_REVOLVED_PARAMETERS {
  std::int32_t section_type;     ///< `UG_SECTION_TYPE`
  UG_ITERATOR* sections;         ///< curves that were revolved
  UG_ITERATOR* second_sections;  ///< further ones; mostly empty
  const char* value_names[4];    ///< start angle, end angle, first and second offset
  double axis_direction[3];      ///< x, y, z
  double axis_point[3];          ///< x, y, z; in metres where the file has no axis, as for a mere direction
  double extra_values[3];        ///< as stored
  std::int32_t option_low_zero;  ///< as stored
  UG_ITERATOR* limit_faces;      ///< at which it ends; cast to `UG_FACE`
  std::int32_t limit_kind;       ///< 0 without limit faces, 1 with one, 2 between two
  std::int32_t reserved;         ///< 0
  std::uint32_t boolean_code;    ///< `UG_BODY_OPERATION`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_REVOLVED_PARAMETERS) == 160, "layout shared with hosts");

/// Of `UG_SWEEP_CABLE`.
struct UG_CABLE_PARAMETERS {
  std::int32_t section_type;   ///< `UG_SECTION_TYPE`
  UG_ITERATOR* sections;       ///< curves along which it runs
  const char* value_names[2];  ///< outer and inner diameter
  std::int32_t option_flag;    ///< as stored
  std::uint32_t boolean_code;  ///< `UG_BODY_OPERATION`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_CABLE_PARAMETERS) == 40, "layout shared with hosts");

/// Of `UG_SWEEP_SWEPT`.
struct UG_SWEPT_PARAMETERS {
  std::int32_t section_type;     ///< `UG_SECTION_TYPE`
  UG_ITERATOR* sections;         ///< curves that were swept
  UG_ITERATOR* second_sections;  ///< the guide
  const char* value_names[2];    ///< first and second offset
  double vector[3];              ///< as stored
  std::int32_t option_flag;      ///< as stored
  std::uint32_t boolean_code;    ///< `UG_BODY_OPERATION`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_SWEPT_PARAMETERS) == 72, "layout shared with hosts");

// --- Changes of edges and faces ---

/// Which sizes a chamfer has.
enum UG_CHAMFER_KIND : std::uint32_t {
  UG_CHAMFER_SYMMETRIC = 0,  ///< one offset
  UG_CHAMFER_TWO_OFFSETS = 1,
  UG_CHAMFER_OFFSET_ANGLE = 2
};

/// Of `UG_FEATURE_CODE_CHAMFER`. A size without an expression stands here as text, like "0.000000".
struct UG_CHAMFER_PARAMETERS {
  std::uint32_t kind;  ///< `UG_CHAMFER_KIND`; of several sets that of the last one, with the names that stand first
  const char* first_offset;
  const char* second_offset;
  const char* angle;
  UG_ITERATOR* edges;  ///< that were chamfered; cast to `UG_EDGE`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_CHAMFER_PARAMETERS) == 40, "layout shared with hosts");

/// A point at which a blend has a radius of its own.
struct UG_EDGE_BLEND_POINT_DATA {
  const char* radius_name;
  double position;  ///< along the edge, as stored
};
static_assert(sizeof(void*) != 8 || sizeof(UG_EDGE_BLEND_POINT_DATA) == 16, "layout shared with hosts");

/// An edge of a blend.
struct UG_EDGE_BLEND_EDGE_DATA {
  std::uint32_t kind;              ///< 1 when the blend is held by a cliff edge
  UG_ENTITY* edge;                 ///< that was blended, see features/edges.h; cast to `UG_EDGE`
  UG_ENTITY* edge_snapshot;        ///< a curve in place of that edge, in files before NX 8
  UG_ENTITY* cliff_edge;           ///< cast to `UG_EDGE`
  UG_ENTITY* cliff_edge_snapshot;  ///< a curve in its place
  const char* first_name;          ///< expressions at its ends; mostly null
  const char* second_name;
  std::uint32_t has_points;  ///< 0 or 1
  std::int32_t point_count;  ///< of the next one
  const UG_EDGE_BLEND_POINT_DATA* points;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_EDGE_BLEND_EDGE_DATA) == 72, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_EDGE_BLEND`. Its options are switches as NX stores them.
struct UG_EDGE_BLEND_PARAMETERS {
  std::int32_t edge_count;  ///< of the next one
  const UG_EDGE_BLEND_EDGE_DATA* edges;
  std::uint32_t option1;
  std::uint32_t option2;
  const char* radius_name;  ///< of the whole blend; mostly null, then `UG_FEATURE_EDGE_BLEND_SET` has the radii
  std::uint32_t option3;
  std::uint32_t option4;
  std::uint32_t option5;
  std::uint32_t option6;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_EDGE_BLEND_PARAMETERS) == 48, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_FACE_BLEND`.
struct UG_FACE_BLEND_PARAMETERS {
  UG_ITERATOR* first_faces;        ///< on one side; cast to `UG_FACE`
  UG_ITERATOR* second_faces;       ///< on the other
  std::uint32_t is_first_flipped;  ///< the blend lies on the other side of these faces
  std::uint32_t is_second_flipped;
  UG_ITERATOR* edges;         ///< at which it ends; cast to `UG_EDGE`
  UG_ITERATOR* curves;        ///< that it touches
  std::uint32_t flag_a;       ///< as stored
  std::uint32_t flag_b;       ///< as stored
  const char* first_name;     ///< tolerance
  const char* second_name;    ///< radius; null when a law rules it
  std::uint32_t law_code;     ///< 0 to 5: how the radius changes, as stored
  std::uint32_t method_code;  ///< 0 to 7, as stored
};
static_assert(sizeof(void*) != 8 || sizeof(UG_FACE_BLEND_PARAMETERS) == 72, "layout shared with hosts");

/// A point at which a draft has an angle of its own.
struct UG_DRAFT_ANGLE_ITEM {
  const char* name;  ///< of the angle
  double value;      ///< stored beside it
};
static_assert(sizeof(void*) != 8 || sizeof(UG_DRAFT_ANGLE_ITEM) == 16, "layout shared with hosts");

/// An edge or face of a draft.
struct UG_DRAFT_EDGE_ENTRY {
  UG_ENTITY* edge;
  UG_ENTITY* edge_target;            ///< a curve in place of that edge, in files before NX 8
  std::int32_t has_variable_angles;  ///< 0 or 1
  std::int32_t variable_angle_count;
  const UG_DRAFT_ANGLE_ITEM* variable_angles;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_DRAFT_EDGE_ENTRY) == 32, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_DRAFT`.
struct UG_DRAFT_PARAMETERS {
  std::int32_t draft_kind;  ///< 0 from edges, 1 the usual draft, 2 of faces, 3 from edges with a fixed point
  const char* angle_name;   ///< of the first set of edges or faces
  double angle_value;
  double direction[3];             ///< x, y, z: in which the part leaves its mould
  double direction_point[3];       ///< x, y, z
  double point_coordinates[3];     ///< x, y, z of a fixed point
  std::int32_t third_option_flag;  ///< as stored
  std::int32_t edge_entry_count;   ///< of the next one
  const UG_DRAFT_EDGE_ENTRY* edge_entries;
  double leading_values[2];  ///< as stored
  std::int32_t mode_clear;   ///< as stored
  std::int32_t reserved;     ///< 0
};
static_assert(sizeof(void*) != 8 || sizeof(UG_DRAFT_PARAMETERS) == 136, "layout shared with hosts");

/// A face of a hollow body whose wall has a thickness of its own.
struct UG_HOLLOW_FACE {
  const char* thickness_name;
  UG_ENTITY* face;  ///< cast to `UG_FACE`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_HOLLOW_FACE) == 16, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_HOLLOW`, which no known file has.
struct UG_HOLLOW_PARAMETERS {
  std::uint32_t kind;  ///< 0 with pierced faces, 1 closed, 2 as stored
  const char* thickness_name;
  UG_ITERATOR* pierced_faces;  ///< that were removed; cast to `UG_FACE`; null for none
  UG_ITERATOR* other_faces;    ///< cast to `UG_FACE`; null for none
  std::int32_t face_count;     ///< of the next one
  const UG_HOLLOW_FACE* faces;
  double tolerance;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_HOLLOW_PARAMETERS) == 56, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_OFFSET`.
struct UG_OFFSET_PARAMETERS {
  const char* distance_name;
  UG_ITERATOR* faces;  ///< that were offset; cast to `UG_FACE`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_OFFSET_PARAMETERS) == 16, "layout shared with hosts");

// --- Changes of whole bodies ---

/// Of `UG_FEATURE_CODE_BOOLEAN`.
struct UG_BOOLEAN_PARAMETERS {
  std::uint32_t kind;         ///< `UG_BODY_OPERATION`
  UG_ENTITY* target;          ///< that was changed; cast to `UG_BODY`
  UG_ENTITY* tool;            ///< the last one, when there were several; cast to `UG_BODY`, which still has its shape
  std::uint32_t first_flag;   ///< as stored
  std::uint32_t second_flag;  ///< as stored
};
static_assert(sizeof(void*) != 8 || sizeof(UG_BOOLEAN_PARAMETERS) == 32, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_SEW`.
struct UG_SEW_PARAMETERS {
  std::uint32_t kind;         ///< 0 for sheets, 1 for faces of solids
  UG_ENTITY* target;          ///< cast to `UG_BODY`
  UG_ITERATOR* tools;         ///< cast to `UG_BODY`
  UG_ITERATOR* target_faces;  ///< cast to `UG_FACE`
  UG_ITERATOR* tool_faces;    ///< cast to `UG_FACE`
  double tolerance;           ///< as stored
  std::uint32_t flag;         ///< as stored
};
static_assert(sizeof(void*) != 8 || sizeof(UG_SEW_PARAMETERS) == 56, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_TRIM_SHEET`.
struct UG_TRIM_SHEET_PARAMETERS {
  std::uint32_t has_no_targets;  ///< 0 or 1
  double values[3];              ///< as stored
  UG_ENTITY* tool;
  UG_ITERATOR* targets;  ///< null for none
  std::uint32_t flag;    ///< as stored
};
static_assert(sizeof(void*) != 8 || sizeof(UG_TRIM_SHEET_PARAMETERS) == 56, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_THICKEN_SHEET`.
struct UG_THICKEN_SHEET_PARAMETERS {
  UG_ENTITY* sheet_body;             ///< cast to `UG_BODY`; only in files before NX 5
  const char* first_thickness_name;  ///< on one side of the sheet
  const char* second_thickness_name;
  double thickness_value;  ///< as stored
};
static_assert(sizeof(void*) != 8 || sizeof(UG_THICKEN_SHEET_PARAMETERS) == 32, "layout shared with hosts");

/// How a body was scaled.
enum UG_SCALE_TYPE : std::int32_t {
  UG_SCALE_UNIFORM = 0,
  UG_SCALE_GENERAL = 1,  ///< with a factor for each direction of a coordinate system
  UG_SCALE_AXIS = 2      ///< with a factor along an axis and one across
};

/// Of `UG_FEATURE_CODE_SCALE`.
struct UG_SCALE_PARAMETERS {
  std::int32_t scale_type;  ///< `UG_SCALE_TYPE`
  const char* first_factor_name;
  const char* second_factor_name;
  const char* third_factor_name;
  UG_ENTITY* csys;           ///< whose directions hold; cast to `UG_CSYS`
  UG_ENTITY* point;          ///< that stayed in its place; cast to `UG_POINT`
  double axis_direction[3];  ///< x, y, z
  double axis_point[3];      ///< x, y, z
};
static_assert(sizeof(void*) != 8 || sizeof(UG_SCALE_PARAMETERS) == 96, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_PROMOTION`.
struct UG_PROMOTION_PARAMETERS {
  UG_ITERATOR* instances;  ///< that lead to the body, from the assembly down; cast to `UG_INSTANCE`
  UG_ENTITY* source_body;  ///< in the part where it was made; cast to `UG_BODY`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_PROMOTION_PARAMETERS) == 16, "layout shared with hosts");

struct UG_PART;  // part.h

/// Of `UG_FEATURE_CODE_LINKED_BODY`.
struct UG_LINKED_BODY_PARAMETERS {
  UG_PART* source_part;    ///< that has the body; null unless it is loaded
  UG_ENTITY* source_body;  ///< cast to `UG_BODY`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_LINKED_BODY_PARAMETERS) == 16, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_POINT_SET`.
struct UG_POINT_SET_PARAMETERS {
  UG_ITERATOR* points;  ///< that it made; cast to `UG_POINT`
  UG_ITERATOR* inputs;  ///< curves and faces on which they lie
};
static_assert(sizeof(void*) != 8 || sizeof(UG_POINT_SET_PARAMETERS) == 16, "layout shared with hosts");

/// Never filled: no file stores such a feature.
struct UG_RESIZE_FACE_PARAMETERS;

// --- Features that repeat or gather others ---

/// How the instances of an array are made, as stored.
enum UG_ARRAY_KIND : std::uint32_t { UG_ARRAY_GENERAL = 0, UG_ARRAY_SIMPLE = 1, UG_ARRAY_IDENTICAL = 2 };

/// Of `UG_FEATURE_CODE_RECTANGULAR_ARRAY`. Round the values of counts: some are stored as 4.999999999999999.
struct UG_RECTANGULAR_ARRAY_PARAMETERS {
  std::uint32_t master;  ///< id of the feature that is repeated
  std::uint32_t kind;    ///< `UG_ARRAY_KIND`
  const char* first_count_name;
  const char* first_pitch_name;
  const char* second_count_name;
  const char* second_pitch_name;
  double first_direction[3];   ///< x, y, z
  double second_direction[3];  ///< x, y, z
  UG_MATRIX4X4* transform;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_RECTANGULAR_ARRAY_PARAMETERS) == 96, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_CIRCULAR_ARRAY`.
struct UG_CIRCULAR_ARRAY_PARAMETERS {
  std::uint32_t master;  ///< id of the feature that is repeated
  std::uint32_t kind;    ///< `UG_ARRAY_KIND`
  const char* radius_name;
  const char* count_name;    ///< round its value
  const char* angle_name;    ///< between two instances
  double axis_direction[3];  ///< x, y, z
  double axis_point[3];      ///< x, y, z
  double values[3];          ///< as stored
  UG_MATRIX4X4* transform;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_CIRCULAR_ARRAY_PARAMETERS) == 112, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_INSTANCE`: one feature of an array.
struct UG_FEATURE_INSTANCE_PARAMETERS {
  std::uint32_t set;     ///< id of the array
  std::uint32_t first;   ///< its number along the first direction
  std::uint32_t second;  ///< along the second one
  UG_MATRIX4X4* transform;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_FEATURE_INSTANCE_PARAMETERS) == 24, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_MIRROR_SET`.
struct UG_MIRROR_SET_PARAMETERS {
  std::int32_t count;             ///< of both lists
  const std::uint32_t* features;  ///< ids of those that were mirrored
  UG_ENTITY* face;                ///< face or datum plane at which they were mirrored
  UG_MATRIX4X4* transform;
  const std::uint32_t* mirrored;  ///< ids of what became of them
};
static_assert(sizeof(void*) != 8 || sizeof(UG_MIRROR_SET_PARAMETERS) == 40, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_MIRROR_BODY`.
struct UG_MIRROR_PARAMETERS {
  UG_ENTITY* source_body;  ///< cast to `UG_BODY`
  UG_ENTITY* datum_plane;  ///< cast to `UG_DATUM_PLANE`
  UG_ENTITY* result_body;  ///< cast to `UG_BODY`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_MIRROR_PARAMETERS) == 24, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_GROUP`.
struct UG_FEATURE_GROUP_PARAMETERS {
  std::uint32_t flag;  ///< as stored
  std::int32_t member_count;
  const std::uint32_t* members;  ///< ids of features
};
static_assert(sizeof(void*) != 8 || sizeof(UG_FEATURE_GROUP_PARAMETERS) == 16, "layout shared with hosts");

/// How a pattern is laid out: `pattern_kind` of its record, and what `UG_FEATURE_PATTERN::GetPatternKind` gives.
enum UG_PATTERN_KIND : std::int32_t {
  UG_PATTERN_UNKNOWN = -1,
  UG_PATTERN_LINEAR = 0,
  UG_PATTERN_CIRCULAR = 1,
  UG_PATTERN_POLYGON = 2,
  UG_PATTERN_SPIRAL = 3,
  UG_PATTERN_ALONG_PATH = 4,
  UG_PATTERN_GENERAL = 5,
  UG_PATTERN_REFERENCE = 6,
  UG_PATTERN_MIRROR = 7,
  UG_PATTERN_HELIX = 8
};

/// Of `UG_FEATURE_CODE_PATTERN`.
struct UG_PATTERN_FEATURE_PARAMETERS {
  std::uint32_t feature_count;
  const std::uint32_t* features;  ///< ids of what is repeated, also of sketches, which `UG_FEATURES` doesn't know
  double definition_values[3];    ///< as stored
  std::int32_t pattern_kind;      ///< `UG_PATTERN_KIND`
  std::uint32_t instance_count;
  const std::uint32_t* instances;  ///< ids of features of `UG_FEATURE_CODE_PATTERN_INSTANCE`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_PATTERN_FEATURE_PARAMETERS) == 56, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_PATTERN_INSTANCE`.
struct UG_PATTERN_INSTANCE_PARAMETERS {
  std::int32_t pattern;  ///< id of the pattern
  std::uint32_t member_count;
  const std::uint32_t* members;  ///< ids of the features that it made
  std::uint32_t first_index;     ///< its number along the first direction
  std::uint32_t second_index;    ///< along the second one
  UG_MATRIX4X4* transform;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_PATTERN_INSTANCE_PARAMETERS) == 32, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_PATTERN_GEOMETRY`.
struct UG_PATTERN_GEOMETRY_PARAMETERS {
  UG_ITERATOR* geometry;        ///< that is repeated; null for none
  double definition_values[3];  ///< as stored
  std::int32_t pattern_kind;    ///< `UG_PATTERN_KIND`
  std::int32_t feature_count;
  const std::int32_t* features;  ///< ids of those that it made
};
static_assert(sizeof(void*) != 8 || sizeof(UG_PATTERN_GEOMETRY_PARAMETERS) == 48, "layout shared with hosts");

/// What an expression of a user-defined feature accepts.
enum UG_UDF_EXPRESSION_KIND : std::uint32_t {
  UG_UDF_EXPRESSION_ANY = 0,
  UG_UDF_EXPRESSION_OPTIONS = 1,  ///< a value from a list
  UG_UDF_EXPRESSION_RANGE = 2     ///< a value between two others
};

/// An expression that a user-defined feature asks for.
struct UG_UDF_EXPRESSION {
  std::uint32_t kind;  ///< `UG_UDF_EXPRESSION_KIND`
  const char* prompt;  ///< null for none
  const char* name;    ///< of the expression
  double value;
  std::uint32_t option_count;
  const char* const* options;  ///< to choose from
  const char* lowest;          ///< of a range, as text
  const char* highest;
  std::int32_t range_value;  ///< as stored
};
static_assert(sizeof(void*) != 8 || sizeof(UG_UDF_EXPRESSION) == 72, "layout shared with hosts");

/// Of `UG_FEATURE_CODE_UDF_DEFINITION` and `UG_FEATURE_CODE_UDF_INSTANCE`.
struct UG_UDF_PARAMETERS {
  std::uint32_t member_count;
  const std::uint32_t* members;  ///< ids of features
  std::uint32_t expression_count;
  const UG_UDF_EXPRESSION* expressions;
  std::uint32_t reference_count;       ///< of the next two
  UG_ENTITY* const* references;        ///< geometry on which it is placed; null where it is missing
  const char* const* reference_texts;  ///< prompts for these; null for none
  const char* name;                    ///< that the user gave it
  std::uint8_t flag;                   ///< as stored
};
static_assert(sizeof(void*) != 8 || sizeof(UG_UDF_PARAMETERS) == 72, "layout shared with hosts");
