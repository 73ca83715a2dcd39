// Notes, labels, symbols and control frames, on drawings and in the model, and the product definitions behind them.
//
//   for (UG_ENTITY* object : *annotations) {
//     UG_TEXT_BLOCK* blocks = nullptr;
//     UG_ANNOTATION* annotation = UG_ANNOTATION::cast(object);
//     annotation->GetTextBlocks(blocks);  // then release it, as its operation says
//   }
//
// What stands in the model (PMI) belongs to a product definition, what stands on a drawing sheet doesn't.
// `UG_ENTITY::GetViews` tells which views show it.
//
// An annotation lies in a plane. Points "in its plane" are x, y and height along the axes X, Y and Z of its matrix:
// x X + y Y + height Z is the same point in the part. All others are in the part's own axes.
#pragma once

#include <kelmug/entity.h>

struct UG_EXPRESSION_INFO;  // expressions.h
struct UG_MATRIX;           // geometry.h
struct UG_OCCURRENCE_PATH;  // assembly.h
struct UG_POINT;            // geometry.h
struct UG_TEXT_REFERENCE;   // expressions.h

/// What an annotation is: its `UG_ENTITY::GetSubType`. Those of the model have codes of their own.
enum UG_ANNOTATION_KIND : std::int32_t {
  UG_NOTE = 1,
  UG_LABEL = 2,       ///< a note with leaders
  UG_ID_SYMBOL = 3,   ///< a text in a circle or the like: `UG_ID_SYMBOL_SHAPE`
  UG_GDT_SYMBOL = 4,  ///< `UG_ANNOTATION::GetGdtKind` tells more
  UG_CROSSHATCH = 6,  ///< in a view of a sheet; it lies in the model that the view shows
  UG_ASSORTED_PARTS = 7,
  UG_USER_SYMBOL = 10,
  UG_CENTERLINE_OF_LINE = 13,
  UG_CENTERLINE_OF_CIRCLE = 14,
  UG_CENTERLINE_OF_BOLT_CIRCLE = 16,
  UG_CENTERLINE_OF_CYLINDER = 19,  ///< its line is `UG_ANNOTATION_CENTERLINE::GetCurve`, or else `GetLineGeometry`
  UG_LABEL_ON_PARENT = 22,
  UG_EDGE_CONDITION = 47,
  UG_SURFACE_FINISH = 48,
  UG_PMI_NOTE = 2511,
  UG_WELD = 2521,
  UG_PMI_LABEL = 2522,
  UG_PMI_WELD = 2523,
  UG_PMI_DATUM = 2524,
  UG_PMI_DATUM_TARGET = 2525,
  UG_PMI_CONTROL_FRAME = 2526,
  UG_PMI_CENTERLINE_OF_LINE = 2527,
  UG_PMI_CENTERLINE_OF_BOLT_CIRCLE = 2528,
  UG_PMI_CENTERLINE_OF_CYLINDER = 2529,
  UG_PMI_EDGE_CONDITION = 2530,
  UG_PMI_ID_SYMBOL = 2531,
  UG_PMI_SURFACE_FINISH = 2532,
  UG_PMI_USER_SYMBOL = 25101
};

/// What an ID symbol draws around its text: `UG_ANNOTATION::GetIdSymbolShape`.
enum UG_ID_SYMBOL_SHAPE : std::int32_t {
  UG_ID_SYMBOL_NONE = -1,  ///< or the annotation is no ID symbol
  UG_ID_SYMBOL_CIRCLE = 0,
  UG_ID_SYMBOL_DIVIDED_CIRCLE = 1,
  UG_ID_SYMBOL_QUADRANT_CIRCLE = 2,
  UG_ID_SYMBOL_SQUARE = 3,
  UG_ID_SYMBOL_DIVIDED_SQUARE = 4,
  UG_ID_SYMBOL_HEXAGON = 5,
  UG_ID_SYMBOL_DIVIDED_HEXAGON = 6,
  UG_ID_SYMBOL_TRIANGLE_UP = 7,
  UG_ID_SYMBOL_TRIANGLE_DOWN = 8,
  UG_ID_SYMBOL_DATUM = 9,
  UG_ID_SYMBOL_ROUNDED_BOX = 10,
  UG_ID_SYMBOL_MAXIMUM = 11,
  UG_ID_SYMBOL_UNDERLINE = 12,
  UG_ID_SYMBOL_WITHOUT_SYMBOL = 13
};

/// What a GD&T symbol is: `UG_ANNOTATION::GetGdtKind`.
enum UG_GDT_KIND : std::uint32_t { UG_GDT_DATUM_TARGET = 0, UG_GDT_OTHER = 1, UG_GDT_CONTROL_FRAME = 2 };

// --- Records that annotations, dimensions and tolerances share ---

/// One line of a text. Control marks such as "<O>" for a diameter sign stand in it as NX writes them.
struct UG_TEXT_LINE {
  std::int32_t length;           ///< of the text, in bytes
  char* text;                    ///< null for some empty lines of product definitions
  std::int32_t reference_count;  ///< of the next member
  /// What stands in place of marks such as "<W&ID74*0@VWLETTER_DISP>", in their order; never release them.
  UG_TEXT_REFERENCE* references;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_TEXT_LINE) == 32, "layout shared with hosts");

/// Lines of text at one place. In the model, NX turns a text that a view would show mirrored or upside down. The meaning
/// of what is "as stored" is known to NX alone.
struct UG_TEXT_BLOCK {
  std::int32_t kind;         ///< what the text is for, 0 to 7, as stored; 100 and 101 in a `UG_DIMENSION_TEXT`
  std::int32_t anchor;       ///< 1 to 9, row by row: its point that `UG_ANNOTATION::GetOrigin` gives; 1 is top left
  std::int32_t alignment;    ///< of its lines: 1 left, 2 in the middle
  std::int32_t color_index;  ///< for `UG_PART::GetColor`
  std::int32_t font;         ///< number of its letters' font, as stored
  std::int32_t line_width;   ///< code, as stored
  double origin[3];          ///< where its first line begins, at the foot of the letters; in the plane
  double model_origin[3];    ///< the same place in the part; zeros without a plane
  double size;               ///< height of its letters
  double angle;              ///< between X and the line of text
  double width;              ///< of the block
  double height;             ///< of the block
  double parameters[4];      ///< as stored; the second stretches the letters
  std::int32_t line_count;   ///< of the next member
  UG_TEXT_LINE* lines;       ///< null for none
  const char* kind_name;     ///< what the file calls the text, as "UGS::ANN_TEXT_tolerance_text"; null for none
  double line_space;         ///< as stored; lines are (`height` - `size`) / (`line_count` - 1) apart
};
static_assert(sizeof(void*) != 8 || sizeof(UG_TEXT_BLOCK) == 168, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_TEXT_BLOCK, model_origin) == 48, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_TEXT_BLOCK, lines) == 144, "layout shared with hosts");

/// How a line ends.
enum UG_TERMINATOR_KIND : std::int32_t {
  UG_TERMINATOR_UNKNOWN = -1,
  UG_TERMINATOR_ARROW = 1,  ///< 2, 8 to 11, 14 and 15 are further forms of it
  UG_TERMINATOR_CROSS = 3,
  UG_TERMINATOR_DOT = 4,
  UG_TERMINATOR_ORIGIN = 5,
  UG_TERMINATOR_NONE = 6,
  UG_TERMINATOR_DATUM = 7,
  UG_TERMINATOR_INTEGRAL = 12,
  UG_TERMINATOR_BOX = 13,
  // Leaders have codes of their own for filled ones.
  UG_TERMINATOR_FILLED_BOX = 18,
  UG_TERMINATOR_FILLED_DOT = 19,
  UG_TERMINATOR_FILLED_ARROW = 20,  ///< 16, 17 and 21 are further forms of it
  UG_TERMINATOR_FILLED_DATUM = 22
};

/// An arrowhead, or another end of a line.
struct UG_TERMINATOR {
  std::int32_t kind;          ///< `UG_TERMINATOR_KIND`
  std::int32_t is_filled;     ///< 1 when it is
  double position[3];         ///< in the plane of its annotation; in the part, where a `UG_SYMBOL_PLACEMENT` has it
  double direction;           ///< from its tip back along the line: angle from X towards Y
  double angle;               ///< between the sides of an arrowhead
  double length;              ///< of an arrowhead
  double width;               ///< of an arrowhead
  std::int32_t font;          ///< 0 to 6: see `UG_LINE_FONT`; -1 for none
  std::int32_t line_width;    ///< 0 to 8, from the thinnest to the thickest; -1 for none
  std::uint16_t color_index;  ///< for `UG_PART::GetColor`; 0 in a dimension, see `UG_DIMENSION_DATA::color_indexes`
  double size;                ///< of dots and boxes; else 0
};
static_assert(sizeof(void*) != 8 || sizeof(UG_TERMINATOR) == 88, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_TERMINATOR, size) == 80, "layout shared with hosts");

/// The component through which an object was found; the same record under another name.
typedef UG_OCCURRENCE_PATH UG_OBJECT_PATH;

/// An object of the model to which an annotation or a dimension refers.
struct UG_ASSOCIATED_OBJECT {
  std::uint32_t persistent_id;  ///< `UG_ENTITY::GetPersistentId`
  std::int32_t values[3];       ///< as stored, or -1
  UG_ENTITY* object;            ///< null when it can't be found
  UG_OBJECT_PATH* path;         ///< of the component whose part has the object; null for the part's own
};
static_assert(sizeof(void*) != 8 || sizeof(UG_ASSOCIATED_OBJECT) == 32, "layout shared with hosts");

/// An arc that an annotation or a dimension draws.
struct UG_ANNOTATION_ARC {
  std::uint8_t style;             ///< font and width in one byte, as `UG_ENTITY::GetLineStyle`; 255 for none
  std::int32_t kind;              ///< 0, 1 of a dimension; 2, 3 extension; 4 centerline; 5 inspection; 6 all around; -1
  double center[3];               ///< where its operation says
  double start_angle;             ///< from X towards Y
  double end_angle;               ///< from X towards Y
  double radius;                  ///< of the arc
  std::int32_t object_count;      ///< of the next member
  UG_ASSOCIATED_OBJECT* objects;  ///< what it measures: only in `UG_GDT_FEATURE::GetDimensionData`; null for none
};
static_assert(sizeof(void*) != 8 || sizeof(UG_ANNOTATION_ARC) == 72, "layout shared with hosts");

/// What a line of an annotation or dimension is: `UG_POLYLINE::kind`.
enum UG_POLYLINE_KIND : std::int32_t {
  UG_POLYLINE_UNKNOWN = -1,
  UG_POLYLINE_STUB = 0,    ///< the piece of a leader beside the text
  UG_POLYLINE_LEADER = 1,  ///< or the first line of a dimension
  UG_POLYLINE_DIMENSION_2 = 2,
  UG_POLYLINE_EXTENSION = 3,
  UG_POLYLINE_EXTENSION_2 = 4,
  UG_POLYLINE_ADDED = 5,
  UG_POLYLINE_CROSSHATCH = 6,
  UG_POLYLINE_CENTERLINE = 7,
  UG_POLYLINE_TOLERANCE = 8,
  UG_POLYLINE_DUAL_BRACKET = 9,
  UG_POLYLINE_INSPECTION = 10,
  UG_POLYLINE_NARROW_LEADER = 11,
  UG_POLYLINE_SECOND_EXTENSION = 12,  ///< a further extension line of a dimension
  UG_POLYLINE_JOG = 13
};

/// Straight pieces. The ends of each piece follow one another: a piece has six numbers.
struct UG_POLYLINE {
  std::uint8_t style;          ///< font and width in one byte, as `UG_ENTITY::GetLineStyle`
  std::int32_t kind;           ///< `UG_POLYLINE_KIND`
  std::int32_t segment_count;  ///< number of pieces
  double* points;              ///< x, y, z of each end; never release them
};
static_assert(sizeof(void*) != 8 || sizeof(UG_POLYLINE) == 24, "layout shared with hosts");

/// How the text of an annotation hangs on its leaders: `UG_LINE_GEOMETRY::attachment` and `UG_LEADER_DATA::kind`.
enum UG_LEADER_KIND : std::int32_t {
  UG_LEADER_UNKNOWN = -1,
  UG_LEADER_PLAIN = 0,
  UG_LEADER_WITH_STUB = 1,
  UG_LEADER_WITHOUT_STUB = 2,
  UG_LEADER_EXTENSION = 3,  ///< it goes on from the end of a line
  UG_LEADER_DATUM_ON_EXTENSION = 4,
  UG_LEADER_DATUM_ON_PLAIN = 5,
  UG_LEADER_ID_SYMBOL_ON_EXTENSION = 6,  ///< only of `UG_LINE_GEOMETRY`
  UG_LEADER_WITH_MARKED_STUB = 7
};

/// All lines of an annotation or a dimension, and what they lead to. Belongs to it.
struct UG_LINE_GEOMETRY {
  std::int32_t line_count;        ///< of the next member
  UG_POLYLINE* lines;             ///< in the plane of the annotation or dimension
  std::int32_t object_count;      ///< of the next member
  UG_ASSOCIATED_OBJECT* objects;  ///< faces, edges and the like; null for none
  std::int32_t stub_side;         ///< 1 before the text, 2 behind it; 3, 4 none: it leaves above or below; -1 not told
  double stub_length;             ///< of the piece beside the text
  double gap;                     ///< between text and stub
  std::int32_t font;              ///< 0 to 6: see `UG_LINE_FONT`; -1 for none
  std::int32_t line_width;        ///< 0 to 8, from the thinnest to the thickest
  std::uint32_t color_index;      ///< for `UG_PART::GetColor`; 0 in a dimension, as that of a `UG_TERMINATOR`
  std::int32_t attachment;        ///< `UG_LEADER_KIND`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_LINE_GEOMETRY) == 72, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_LINE_GEOMETRY, attachment) == 68, "layout shared with hosts");

/// Where a leader runs, in the part, and how it is drawn, as stored.
struct UG_SYMBOL_PLACEMENT {
  UG_MATRIX* matrix;              ///< whose X and Y the leader lies along; null for none
  double anchor[3];               ///< of a user symbol; of a tolerance, along the axes of the matrix; else zeros
  double attach_point[3];         ///< where the leader ends
  double origin[3];               ///< where it begins
  double stub_end[3];             ///< where its stub ends
  std::int32_t point_count;       ///< of the next member
  double* points;                 ///< x, y, z of each point between stub and end; never release them
  std::int32_t terminator_class;  ///< -1 none, 0 plain, 1 datum, 2 arrow, 3 dot, 4 origin, 5 cross, 6 integral, 7 box
  std::uint8_t reserved_1;        ///< 0
  std::uint8_t is_filled;         ///< the terminator is
  std::uint8_t has_stub;          ///< it is marked to have one
  std::uint8_t reserved_2;        ///< 0
  double stub_value;              ///< a second value of the stub, as stored
  double terminator_size;         ///< of dots and boxes
  double arrow_length;            ///< of arrowheads
  double arrow_angle;             ///< between its sides, in degrees
  double stub_length;             ///< 0 for none
  double reserved_3[4];           ///< 0
  std::int32_t color_index;       ///< of the line
  std::int32_t font_code;         ///< of the line, 1 to 7
  std::int32_t width_code;        ///< of the line, as stored
  std::int32_t terminator_color_index;
  std::int32_t terminator_font_code;
  std::int32_t terminator_width_code;
  std::int32_t stub_side;         ///< see `UG_LINE_GEOMETRY::stub_side`
  std::int32_t terminator_count;  ///< 0 or 1
  UG_TERMINATOR* terminator;      ///< null for none; its length and width are exchanged; never release it
  std::int32_t kind;              ///< `UG_LEADER_KIND`
  std::int32_t font;              ///< of the line, 0 to 6: see `UG_LINE_FONT`
  std::int32_t line_width;        ///< of the line, 0 to 8, from the thinnest to the thickest
  std::int32_t reserved_4;        ///< 0
};
static_assert(sizeof(void*) != 8 || sizeof(UG_SYMBOL_PLACEMENT) == 256, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_SYMBOL_PLACEMENT, terminator_class) == 120, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_SYMBOL_PLACEMENT, color_index) == 200, "layout shared with hosts");

/// How something is drawn.
struct UG_DRAWN_STYLE {
  double color[3];          ///< red, green, blue: 0 to 255
  std::int32_t font;        ///< 0 to 6: see `UG_LINE_FONT`
  std::int32_t line_width;  ///< 0 to 8, from the thinnest to the thickest
};

/// The symbol of a datum that hangs on a leader.
struct UG_DATUM_ANCHOR {
  double anchor[3];         ///< where the annotation is anchored
  double attach_point[3];   ///< where the symbol touches the line
  std::int32_t terminator;  ///< `UG_TERMINATOR_KIND`
  std::int32_t reserved;    ///< 0
};
static_assert(sizeof(UG_DATUM_ANCHOR) == 56, "layout shared with hosts");

/// A line that goes on from the geometry that a leader meets.
struct UG_EXTENSION_LINE {
  double start[3];
  double end[3];
};

/// What a leader can be attached to: `UG_LEADER_DATA::place_kind`.
enum UG_LEADER_PLACE : std::int32_t {
  UG_PLACE_UNKNOWN = 0,
  UG_PLACE_ON_CURVE = 1,
  UG_PLACE_ON_SURFACE = 2,
  UG_PLACE_AT_CENTER = 3
};

/// A leader. Points are in the part.
struct UG_LEADER_DATA {
  std::int32_t kind;         ///< `UG_LEADER_KIND`
  UG_MATRIX* matrix;         ///< whose X and Y it lies along; null for none
  double end[3];             ///< where its terminator is, or the point of the model that a view of a sheet shows there
  std::int32_t place_kind;   ///< `UG_LEADER_PLACE`
  double place[2];           ///< parameters of the end on its curve or surface
  double origin[3];          ///< where it begins, beside the text
  std::int32_t stub_side;    ///< see `UG_LINE_GEOMETRY::stub_side`
  double stub_length;        ///< 0 for none
  std::int32_t point_count;  ///< of the next member
  double* points;            ///< x, y, z of each point between stub and end, in either direction; never release them
  std::int32_t terminator;   ///< `UG_TERMINATOR_KIND`
  double arrow_angle;        ///< between the sides of an arrowhead
  double arrow_length;       ///< of an arrowhead
  double terminator_size;    ///< of dots and boxes
  UG_DRAWN_STYLE terminator_style;
  UG_DRAWN_STYLE line_style;
  UG_DRAWN_STYLE extension_style;     ///< of the extension line
  double stub_value;                  ///< a second value of the stub, as stored
  std::int32_t object_count;          ///< of the next member: 0 or 1
  UG_ASSOCIATED_OBJECT* objects;      ///< what it points at; never release it
  UG_DATUM_ANCHOR* datum_anchor;      ///< null for none; never release it
  UG_EXTENSION_LINE* extension_line;  ///< null for none; never release it
};
static_assert(sizeof(void*) != 8 || sizeof(UG_LEADER_DATA) == 288, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_LEADER_DATA, terminator) == 120, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_LEADER_DATA, stub_value) == 248, "layout shared with hosts");

/// What a dimension says of its tolerance: `UG_TOLERANCE_VALUE::kind`. Further codes are rare.
enum UG_TOLERANCE_KIND : std::uint32_t {
  UG_TOLERANCE_NONE = 1,
  UG_TOLERANCE_LIMITS = 2,       ///< the least and the greatest size in place of the value, as ".245 - .255"
  UG_TOLERANCE_PLUS_MINUS = 4,   ///< the upper one both ways; the lower one doesn't count
  UG_TOLERANCE_UPPER_LOWER = 5,  ///< both
  UG_TOLERANCE_UPPER = 6,        ///< the upper one and 0
  UG_TOLERANCE_LOWER = 7,        ///< 0 and the lower one
  UG_TOLERANCE_BASIC = 8,        ///< none: a theoretically exact value, in a frame
  UG_TOLERANCE_REFERENCE = 9,    ///< none: a value for information, in parentheses
  UG_TOLERANCE_FIT = 12          ///< limits and fits, as H7
};

/// A tolerance, as dimensions and surface finishes have it. Both values are there even when the kind has no use for them.
struct UG_TOLERANCE_VALUE {
  std::uint32_t kind;            ///< `UG_TOLERANCE_KIND`; of surface finishes, as stored
  double upper;                  ///< upper tolerance
  double lower;                  ///< lower tolerance, with its sign: -0.1
  std::uint32_t decimal_places;  ///< of the tolerance, as stored
  std::uint32_t placement;       ///< as stored
  std::uint8_t flag;             ///< as stored
  std::int32_t code;             ///< as stored
};
static_assert(sizeof(UG_TOLERANCE_VALUE) == 40, "layout shared with hosts");

/// How a value is written, as stored.
struct UG_TOLERANCE_FORMAT {
  std::uint32_t values[3];
  std::uint8_t flags[2];
  std::uint32_t further_values[2];
};
static_assert(sizeof(UG_TOLERANCE_FORMAT) == 24, "layout shared with hosts");

// --- What single kinds of annotations have ---

/// A symbol that users draw themselves.
struct UG_USER_SYMBOL_DATA {
  UG_ITERATOR* members;  ///< curves and points of the symbol; null when the file has no symbol
  UG_ITERATOR* texts;    ///< its notes; cast to `UG_ANNOTATION`; null when the file has no symbol
  UG_POINT* anchor;      ///< the point of the symbol that is placed; null for none
  double size2;          ///< as stored
  double size1;          ///< as stored
};
static_assert(sizeof(void*) != 8 || sizeof(UG_USER_SYMBOL_DATA) == 40, "layout shared with hosts");

/// What is drawn around the text of an ID symbol.
struct UG_ID_SYMBOL_DATA {
  std::int32_t shape;    ///< `UG_ID_SYMBOL_SHAPE`
  double size;           ///< of the symbol
  double center[3];      ///< in the part; zeros without text or plane
  UG_DRAWN_STYLE style;  ///< of its lines
};
static_assert(sizeof(void*) != 8 || sizeof(UG_ID_SYMBOL_DATA) == 72, "layout shared with hosts");

/// The zone that a datum target stands for. Release its texts, and the sizes with their texts.
struct UG_DATUM_TARGET_DATA {
  std::uint32_t area_kind;    ///< 0 to 2, as stored
  std::uint32_t code;         ///< as stored
  std::uint32_t has_angle;    ///< 1 when the next member holds
  double angle;               ///< 0 for none
  std::uint32_t shape;        ///< 2 rectangle, 3 circle, 4 ring, 5 sphere, 6 cylinder, 7 any other; 0 and 1 as stored
  char* label;                ///< null for none
  std::uint32_t value;        ///< as stored
  UG_EXPRESSION_INFO* size3;  ///< of rings, circles and spheres; null for none, as the others
  UG_EXPRESSION_INFO* size4;  ///< of rings
  UG_EXPRESSION_INFO* size1;  ///< of rectangles
  UG_EXPRESSION_INFO* size2;  ///< of rectangles
  char* text;                 ///< a second text, or that of any other shape; null for none
  UG_ENTITY* region;          ///< cast to `UG_ANNOTATION_REGION`; null for none
};
static_assert(sizeof(void*) != 8 || sizeof(UG_DATUM_TARGET_DATA) == 96, "layout shared with hosts");

/// One side of a weld symbol. Codes are those of the drafting standard, 0 for none; texts are null for none.
struct UG_WELD_SIDE {
  std::uint32_t finish;    ///< 1 C, 2 G, 3 H, 4 M, 5 R, 6 P
  std::uint32_t contour;   ///< 1 convex, 2 flush, 3 concave, 4 blended toes, 5 permanent and 6 removable backing strip
  std::uint32_t symbol;    ///< 1 to 23: bevel groove 5, V groove 3, fillet 11, plug 12, spot 14, seam 15...
  std::int32_t size_code;  ///< letter in front of the size: 0 a, 1 c, 2 d, 3 s, 4 z, 5 p; -1 for none
  const char* angle;
  const char* number_of_welds;
  const char* size;
  const char* pitch;
};

/// A weld symbol. Its texts belong to the annotation.
struct UG_WELD_DATA {
  UG_WELD_SIDE top;
  UG_WELD_SIDE bottom;
  std::uint32_t extension;            ///< 0 none, 1 and 2 as stored
  std::uint32_t identification_line;  ///< 1 none, 2 at the top, 3 at the bottom
  std::uint32_t is_all_around;        ///< 1 when it is, as the next three
  std::uint32_t is_field_weld;
  std::uint32_t is_staggered;
  std::uint32_t is_centered;
  std::int32_t reference_line_count;   ///< of the member after the next
  const char* standard;                ///< the drafting standard, null for none
  const char* const* reference_lines;  ///< lines of the reference text
  double size_ratio;                   ///< of two stored sizes; 0 for none
};
static_assert(sizeof(void*) != 8 || sizeof(UG_WELD_DATA) == 152, "layout shared with hosts");

/// The line in the middle of something. Belongs to its annotation.
struct UG_ANNOTATION_CENTERLINE {
  /// Geometry that it was made for. Release the paths with their ids, then the array.
  virtual KELMUG_ERROR GetAssociatedObjects(std::int32_t& count, UG_ASSOCIATED_OBJECT*& objects) = 0;
  virtual KELMUG_ERROR GetColor(UG_COLOR*& color) = 0;          ///< null for none
  virtual KELMUG_ERROR GetLineWidth(std::uint32_t& width) = 0;  ///< 0 to 8
  virtual KELMUG_ERROR GetParameter2(double& value) = 0;        ///< gap between its dashes
  virtual KELMUG_ERROR GetParameter3(double& value) = 0;        ///< length of the short dash in its middle
  /// How far its ends run beyond the geometry, or beyond `GetCurve`. The array belongs to it.
  virtual KELMUG_ERROR GetValues(std::uint32_t& count, double*& values) = 0;
  virtual KELMUG_ERROR GetFlag(std::uint8_t& flag) = 0;    ///< as stored, since NX 7.5
  virtual KELMUG_ERROR IsFull(std::uint8_t& is_full) = 0;  ///< 1 for a whole circle
  virtual KELMUG_ERROR GetCurve(UG_ENTITY*& curve) = 0;    ///< of a cylinder, its line: cast to `UG_BCURVE`; else null

 protected:
  ~UG_ANNOTATION_CENTERLINE() = default;
};

/// What the edges of a part shall be like. Its texts belong to it. An operation that isn't for its kind gives
/// `KELMUG_ENTITY_NOT_APPLICABLE`.
struct UG_ANNOTATION_EDGE_CONDITION {
  virtual std::uint32_t GetKind() = 0;                                  ///< 1 to 4; 0 when the file has none
  virtual std::uint32_t GetCode() = 0;                                  ///< as stored
  virtual KELMUG_ERROR GetSign(std::uint32_t& sign) = 0;                ///< kind 1: 0 for plus, 1 for minus
  virtual KELMUG_ERROR GetText(const char*& text) = 0;                  ///< kind 3: its value
  virtual KELMUG_ERROR GetLastLine(const char*& text) = 0;              ///< kind 2: lower limit
  virtual KELMUG_ERROR GetFirstLine(const char*& text) = 0;             ///< kind 2: upper limit
  virtual KELMUG_ERROR GetFirstBlockLastLine(const char*& text) = 0;    ///< kind 4: limits of two directions
  virtual KELMUG_ERROR GetFirstBlockFirstLine(const char*& text) = 0;   ///< kind 4
  virtual KELMUG_ERROR GetSecondBlockLastLine(const char*& text) = 0;   ///< kind 4
  virtual KELMUG_ERROR GetSecondBlockFirstLine(const char*& text) = 0;  ///< kind 4
  virtual KELMUG_ERROR GetColor(UG_COLOR*& color) = 0;                  ///< of its lines
  virtual KELMUG_ERROR GetLineWidth(std::uint32_t& width) = 0;          ///< 0 to 8
  virtual std::uint8_t GetFlag() = 0;                                   ///< as stored

 protected:
  ~UG_ANNOTATION_EDGE_CONDITION() = default;
};

/// A datum in a control frame.
struct UG_FCF_DATUM_REFERENCE {
  const char* label;         ///< its letter, as "A"; null for none
  std::int32_t modifier;     ///< of its material condition, as stored; 0 for none
  std::uint8_t first_flag;   ///< as stored
  std::uint8_t second_flag;  ///< as stored
};
static_assert(sizeof(void*) != 8 || sizeof(UG_FCF_DATUM_REFERENCE) == 16, "layout shared with hosts");

/// A plane or direction beside a control frame.
struct UG_FCF_INDICATOR {
  std::uint32_t kind;              ///< 0 intersection plane, 1 orientation plane, 2 collection plane, 3 direction
  std::int32_t code;               ///< as stored
  UG_FCF_DATUM_REFERENCE* datum;   ///< null for none
  std::uint32_t is_in_first_list;  ///< 1 when it is
};
static_assert(sizeof(void*) != 8 || sizeof(UG_FCF_INDICATOR) == 24, "layout shared with hosts");

/// A modifier of a tolerance.
struct UG_FCF_MODIFIER {
  std::uint32_t code;  ///< as stored
  const char* text;    ///< value that goes with it; null for none
};
static_assert(sizeof(void*) != 8 || sizeof(UG_FCF_MODIFIER) == 16, "layout shared with hosts");

/// What a control frame tolerates: `UG_ANNOTATION_FCF::GetCode`.
enum UG_FCF_CHARACTERISTIC : std::int32_t {
  UG_FCF_UNKNOWN = -1,
  UG_FCF_STRAIGHTNESS = 0,
  UG_FCF_FLATNESS = 1,
  UG_FCF_CIRCULARITY = 2,
  UG_FCF_CYLINDRICITY = 3,
  UG_FCF_PROFILE_OF_LINE = 4,
  UG_FCF_PROFILE_OF_SURFACE = 5,
  UG_FCF_ANGULARITY = 6,
  UG_FCF_PERPENDICULARITY = 7,
  UG_FCF_PARALLELISM = 8,
  UG_FCF_POSITION = 9,
  UG_FCF_CONCENTRICITY = 10,
  UG_FCF_SYMMETRY = 11,
  UG_FCF_CIRCULAR_RUNOUT = 12,
  UG_FCF_TOTAL_RUNOUT = 13
};

/// The tolerance of a control frame. Texts are null for none.
struct UG_FCF_TOLERANCE {
  std::uint8_t has_unit_basis;
  std::int32_t unit_basis_code;  ///< as stored, or -1
  const char* unit_length;       ///< of the area on which the tolerance holds
  const char* unit_width;
  std::int32_t zone;       ///< as stored: 1 for a diameter, 0 for none
  const char* value;       ///< the tolerance itself
  std::int32_t condition;  ///< of the material, as stored: 1 E, 2 M; 0 for none
  std::uint8_t flag;       ///< as stored
  std::uint8_t has_value_3;
  std::uint8_t modifier_7;
  std::uint8_t modifier_4;
  std::uint8_t has_value_4;
  std::uint8_t has_value_2;
  std::uint8_t modifier_5;
  std::uint8_t modifier_6;
  const char* value_3;
  const char* value_4;
  const char* value_2;
  std::int32_t modifier_count;  ///< of the next member
  UG_FCF_MODIFIER* modifiers;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_FCF_TOLERANCE) == 96, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_FCF_TOLERANCE, value_3) == 56, "layout shared with hosts");

/// One frame of a control frame. All that it gives belongs to it.
struct UG_ANNOTATION_FCF_FRAME {
  virtual KELMUG_ERROR GetTolerance(UG_FCF_TOLERANCE*& tolerance) = 0;
  /// Its first datum, or several as one, with their letters. The next two give the second and the third.
  virtual KELMUG_ERROR GetPrimaryDatumReferences(std::uint32_t& count, UG_FCF_DATUM_REFERENCE*& references) = 0;
  virtual KELMUG_ERROR GetSecondaryDatumReferences(std::uint32_t& count, UG_FCF_DATUM_REFERENCE*& references) = 0;
  virtual KELMUG_ERROR GetTertiaryDatumReferences(std::uint32_t& count, UG_FCF_DATUM_REFERENCE*& references) = 0;
  /// A text in place of the letters of `GetPrimaryDatumReferences`. Hardly any file has one: then null or empty.
  virtual KELMUG_ERROR GetPrimaryDatumLabel(const char*& label) = 0;
  virtual KELMUG_ERROR GetSecondaryDatumLabel(const char*& label) = 0;
  virtual KELMUG_ERROR GetTertiaryDatumLabel(const char*& label) = 0;
  virtual KELMUG_ERROR GetIndicators(std::uint32_t& count, UG_FCF_INDICATOR*& indicators) = 0;

 protected:
  ~UG_ANNOTATION_FCF_FRAME() = default;
};

/// A feature control frame. Belongs to its annotation.
struct UG_ANNOTATION_FCF {
  virtual std::int32_t GetCode() = 0;      ///< `UG_FCF_CHARACTERISTIC`; 14 is possible, as stored
  virtual std::int32_t IsComposite() = 0;  ///< 1 unless it has one frame
  virtual KELMUG_ERROR GetFrameCount(std::uint32_t& count) = 0;
  /// `KELMUG_INVALID_PARAMETER` for an index out of range.
  virtual KELMUG_ERROR GetFrame(std::int32_t index, UG_ANNOTATION_FCF_FRAME*& frame) = 0;
  /// Texts around the frames: 0 to 3. Release each, then the array.
  virtual KELMUG_ERROR GetStrings(std::uint32_t which, std::int32_t& count, char**& texts) = 0;

 protected:
  ~UG_ANNOTATION_FCF() = default;
};

/// What `UG_ANNOTATION_SURFACE_FINISH_GEOMETRY` is.
enum UG_SURFACE_FINISH_PIECE : std::uint32_t { UG_SURFACE_FINISH_PIECE_LINE = 0, UG_SURFACE_FINISH_PIECE_ARC = 1 };

/// A piece of the drawn symbol of a surface finish. Its kind tells which of the next two it is: convert it with
/// `static_cast`.
struct UG_ANNOTATION_SURFACE_FINISH_GEOMETRY {
  virtual KELMUG_ERROR GetKind(std::uint32_t& kind) = 0;  ///< `UG_SURFACE_FINISH_PIECE`

 protected:
  ~UG_ANNOTATION_SURFACE_FINISH_GEOMETRY() = default;
};

/// A straight piece, in the part.
struct UG_ANNOTATION_SURFACE_FINISH_LINE : UG_ANNOTATION_SURFACE_FINISH_GEOMETRY {
  virtual KELMUG_ERROR GetStartPoint(double* point) = 0;  ///< x, y, z
  virtual KELMUG_ERROR GetEndPoint(double* point) = 0;    ///< x, y, z

 protected:
  ~UG_ANNOTATION_SURFACE_FINISH_LINE() = default;
};

/// A round piece, in the part.
struct UG_ANNOTATION_SURFACE_FINISH_ARC : UG_ANNOTATION_SURFACE_FINISH_GEOMETRY {
  virtual KELMUG_ERROR GetCenter(double* point) = 0;  ///< x, y, z
  virtual KELMUG_ERROR GetRadius(double& radius) = 0;
  virtual KELMUG_ERROR GetStartAngle(double& angle) = 0;
  virtual KELMUG_ERROR GetEndAngle(double& angle) = 0;

 protected:
  ~UG_ANNOTATION_SURFACE_FINISH_ARC() = default;
};

/// How smooth a surface shall be. Belongs to its annotation, with all that it gives.
struct UG_ANNOTATION_SURFACE_FINISH {
  virtual std::int32_t GetKind() = 0;  ///< 0 to 9, as stored; -1 for none
  virtual std::int32_t GetCode() = 0;  ///< 0 to 8; -1 for none
  virtual KELMUG_ERROR GetTextCount(std::uint32_t& count) = 0;
  /// A text, and its place around the symbol; `KELMUG_INVALID_PARAMETER` for an index out of range.
  virtual KELMUG_ERROR GetText(std::int32_t index, std::uint32_t& place, const char*& text) = 0;
  /// `KELMUG_TYPE_NOT_APPLICABLE` when it has none, as the next one.
  virtual KELMUG_ERROR GetTolerance(UG_TOLERANCE_VALUE*& tolerance) = 0;
  virtual KELMUG_ERROR GetToleranceFormat(UG_TOLERANCE_FORMAT*& format) = 0;
  virtual double GetAngle() = 0;           ///< of the symbol in its plane, in degrees
  virtual std::int32_t GetLastCode() = 0;  ///< as stored; -1 for none
  virtual KELMUG_ERROR GetColor(UG_COLOR*& color) = 0;
  virtual KELMUG_ERROR GetLineFont(std::uint32_t& font) = 0;    ///< `UG_LINE_FONT`
  virtual KELMUG_ERROR GetLineWidth(std::uint32_t& width) = 0;  ///< 0 to 8
  virtual KELMUG_ERROR GetVariant(std::uint32_t& variant) = 0;  ///< kind 8; else `KELMUG_TYPE_NOT_APPLICABLE`
  virtual KELMUG_ERROR GetGeometryCount(std::uint32_t& count) = 0;
  /// `KELMUG_INVALID_PARAMETER` for an index out of range.
  virtual KELMUG_ERROR GetGeometry(std::int32_t index, UG_ANNOTATION_SURFACE_FINISH_GEOMETRY*& piece) = 0;

 protected:
  ~UG_ANNOTATION_SURFACE_FINISH() = default;
};

/// A note, label, symbol, centerline or control frame. Its `UG_ENTITY::GetSubType` is a `UG_ANNOTATION_KIND`.
struct UG_ANNOTATION {
  virtual UG_MATRIX* GetMatrix() = 0;              ///< of its plane; null for none
  virtual void GetOrigin(double* point) = 0;       ///< in its plane
  virtual void GetModelOrigin(double* point) = 0;  ///< in the part; zeros without a plane
  virtual std::int32_t GetTextBlockCount() = 0;    ///< of the next operation
  /// Its texts; null for none. Release each text of a line, the lines, then the array.
  virtual void GetTextBlocks(UG_TEXT_BLOCK*& blocks) = 0;
  /// As NX counts them: datums, symbols and annotations of old files have one for each end of a line. 0 for centerlines
  /// along lines and bolt circles.
  virtual std::int32_t GetLeaderCount() = 0;
  /// The leaders themselves, with their own count. Release the array.
  virtual KELMUG_ERROR GetLeaders(std::int32_t& count, UG_LEADER_DATA*& leaders) = 0;
  virtual UG_LINE_GEOMETRY* GetLineGeometry() = 0;  ///< null for most kinds without leaders that have an association
  /// Lines in the part, of assorted parts and of centerlines along lines and bolt circles; else
  /// `KELMUG_ENTITY_NOT_APPLICABLE`. Release the array.
  virtual KELMUG_ERROR GetPolylines(std::int32_t& count, UG_POLYLINE*& lines) = 0;
  /// Arcs, with centres in the part, of centerlines of circles; else `KELMUG_ENTITY_NOT_APPLICABLE`. Release the array.
  virtual KELMUG_ERROR GetArcs(std::int32_t& count, UG_ANNOTATION_ARC*& arcs) = 0;
  virtual std::int32_t GetTerminatorCount() = 0;                 ///< of the next operation
  virtual void GetTerminators(UG_TERMINATOR*& terminators) = 0;  ///< in its plane; null for none; release the array
  virtual std::int32_t GetIdSymbolShape() = 0;                   ///< `UG_ID_SYMBOL_SHAPE`; only ask ID symbols
  virtual double GetIdSymbolValue() = 0;                         ///< size of the symbol; 1 when it has none
  /// Of ID symbols and datum targets; else `KELMUG_ENTITY_NOT_APPLICABLE`.
  virtual KELMUG_ERROR GetIdSymbolData(UG_ID_SYMBOL_DATA& symbol) = 0;
  virtual KELMUG_ERROR GetWeldData(UG_WELD_DATA& weld) = 0;  ///< of welds; else `KELMUG_INVALID_ANNOTATION`
  /// Leaders of user and GD&T symbols; else `KELMUG_INVALID_ANNOTATION`. Release the array.
  virtual KELMUG_ERROR GetSymbolPlacements(std::int32_t& count, UG_SYMBOL_PLACEMENT*& placements) = 0;
  /// Of user symbols; else `KELMUG_INVALID_ANNOTATION`. Some surface finishes have one too, but draw what
  /// `GetSurfaceFinish` tells.
  virtual KELMUG_ERROR GetUserSymbolData(UG_USER_SYMBOL_DATA& symbol) = 0;
  virtual const char* GetProductDefinitionName() = 0;        ///< of what it shows; null for none
  virtual std::uint32_t GetProductDefinitionNumber() = 0;    ///< 0xFFFFFFFF for none
  virtual KELMUG_ERROR GetGdtKind(std::uint32_t& kind) = 0;  ///< `UG_GDT_KIND`; only ask a `UG_GDT_SYMBOL`
  /// Of datum targets; else `KELMUG_ENTITY_NOT_APPLICABLE`.
  virtual KELMUG_ERROR GetDatumTargetData(UG_DATUM_TARGET_DATA& target) = 0;
  /// Geometry to which an annotation of a product definition refers; else `KELMUG_ENTITY_NOT_APPLICABLE`. Release the
  /// paths with their ids, then the array.
  virtual KELMUG_ERROR GetAssociatedObjects(std::int32_t& count, UG_ASSOCIATED_OBJECT*& objects) = 0;
  /// 1 when it is left out for now. `KELMUG_VERSION_NOT_APPLICABLE` before NX 12.
  virtual KELMUG_ERROR IsSuppressed(std::uint8_t& is_suppressed) = 0;
  /// Of control frames, else `KELMUG_ENTITY_NOT_APPLICABLE`; null for none. `KELMUG_VERSION_NOT_SUPPORTED` before NX 6.
  virtual KELMUG_ERROR GetFcf(UG_ANNOTATION_FCF*& frame) = 0;
  // `KELMUG_ENTITY_NOT_APPLICABLE` when it has none.
  virtual KELMUG_ERROR GetSurfaceFinish(UG_ANNOTATION_SURFACE_FINISH*& finish) = 0;
  virtual KELMUG_ERROR GetEdgeCondition(UG_ANNOTATION_EDGE_CONDITION*& condition) = 0;
  virtual KELMUG_ERROR GetCenterline(UG_ANNOTATION_CENTERLINE*& centerline) = 0;
  /// Whether it covers what is behind it, and with which colour. Only of annotations of a product definition, else
  /// `KELMUG_ENTITY_NOT_APPLICABLE`. `KELMUG_VERSION_NOT_APPLICABLE` before NX 1872.
  virtual KELMUG_ERROR GetBackgroundFill(std::uint8_t& is_filled, UG_COLOR*& color) = 0;
  /// Where the leader of a label meets its text, as stored; else `KELMUG_ENTITY_NOT_APPLICABLE`.
  virtual KELMUG_ERROR GetLabelPosition(std::uint32_t& position) = 0;

  static UG_ANNOTATION* cast(UG_ENTITY* entity) {
    return static_cast<UG_ANNOTATION*>(kelmug_cast(entity, UG_INTERFACE_ANNOTATION));
  }

 protected:
  ~UG_ANNOTATION() = default;
};

// --- Regions ---

/// What a region looks like: `UG_ANNOTATION_REGION::GetBoundaryType`.
enum UG_REGION_KIND : std::uint32_t {
  UG_REGION_RECTANGLE = 0,
  UG_REGION_CIRCLE = 1,
  UG_REGION_ANNULUS = 2,
  UG_REGION_CYLINDER = 3,
  UG_REGION_ARBITRARY = 4
};

/// One area of an arbitrary region. Lists are null for none, and belong to the library.
struct UG_ARBITRARY_REGION_AREA {
  double point[3];                ///< in the part
  UG_ITERATOR* objects;           ///< of the area
  UG_ITERATOR* second_objects;    ///< of its boundary
  UG_ITERATOR* boundary_objects;  ///< of its boundary
  UG_ITERATOR* hatch_objects;     ///< of its crosshatch
};
static_assert(sizeof(void*) != 8 || sizeof(UG_ARBITRARY_REGION_AREA) == 56, "layout shared with hosts");

/// A zone of the part for which something holds. What isn't for its kind gives `KELMUG_TYPE_NOT_APPLICABLE`. Lists belong
/// to the region.
struct UG_ANNOTATION_REGION {
  virtual KELMUG_ERROR GetBoundaryType(std::uint32_t& kind) = 0;              ///< `UG_REGION_KIND`
  virtual KELMUG_ERROR GetOrigin(double* point) = 0;                          ///< in the part
  virtual KELMUG_ERROR GetOriginAnchor(std::uint32_t& anchor) = 0;            ///< 1 to 9, see `UG_TEXT_BLOCK::anchor`
  virtual KELMUG_ERROR GetMatrix(UG_MATRIX*& matrix) = 0;                     ///< of its plane; null for none
  virtual KELMUG_ERROR GetAreaObjects(UG_ITERATOR*& objects) = 0;             ///< geometry in it; not of arbitrary ones
  virtual KELMUG_ERROR GetAreaFlag(std::uint8_t& flag) = 0;                   ///< as stored; of flat ones
  virtual KELMUG_ERROR GetRectangleSize1(double& size) = 0;                   ///< of rectangles
  virtual KELMUG_ERROR GetRectangleSize2(double& size) = 0;                   ///< of rectangles
  virtual KELMUG_ERROR GetCircleSize(double& size) = 0;                       ///< of circles
  virtual KELMUG_ERROR GetAnnulusSize1(double& size) = 0;                     ///< of rings
  virtual KELMUG_ERROR GetAnnulusSize2(double& size) = 0;                     ///< of rings
  virtual KELMUG_ERROR GetCylinderPoint1(double* point) = 0;                  ///< of cylinders, in the part
  virtual KELMUG_ERROR GetCylinderPoint2(double* point) = 0;                  ///< of cylinders, in the part
  virtual KELMUG_ERROR GetBoundaryObjects(UG_ITERATOR*& objects) = 0;         ///< not of arbitrary ones
  virtual KELMUG_ERROR GetAnnulusBoundaryObject(UG_ITERATOR*& objects) = 0;   ///< second boundary of rings
  virtual KELMUG_ERROR GetCylinderBoundaryObject(UG_ITERATOR*& objects) = 0;  ///< second boundary of cylinders
  virtual KELMUG_ERROR GetArbitraryBoundaryCount(std::uint32_t& count) = 0;   ///< areas of arbitrary ones
  /// `KELMUG_INVALID_PARAMETER` for an index out of range.
  virtual KELMUG_ERROR GetArbitraryBoundary(std::int32_t index, UG_ARBITRARY_REGION_AREA& area) = 0;
  virtual KELMUG_ERROR GetRegionFlag(std::uint8_t& flag) = 0;                  ///< as stored
  virtual KELMUG_ERROR GetHatch(UG_ITERATOR*& objects) = 0;                    ///< `KELMUG_DATA_NOT_AVAILABLE` for none
  virtual KELMUG_ERROR GetProductDefinitionName(const char*& name) = 0;        ///< null for none
  virtual KELMUG_ERROR GetProductDefinitionNumber(std::uint32_t& number) = 0;  ///< 0xFFFFFFFF for none
  /// `KELMUG_VERSION_NOT_APPLICABLE` before NX 12.
  virtual KELMUG_ERROR IsSuppressed(std::uint8_t& is_suppressed) = 0;

  static UG_ANNOTATION_REGION* cast(UG_ENTITY* entity) {
    return static_cast<UG_ANNOTATION_REGION*>(kelmug_cast(entity, UG_INTERFACE_ANNOTATION_REGION));
  }

 protected:
  ~UG_ANNOTATION_REGION() = default;
};

// --- Product definitions ---

/// What a product definition says: `UG_PRODUCT_DEFINITION_ATTRIBUTE_DATA::kind`.
enum UG_PRODUCT_DEFINITION_KIND : std::int32_t {
  UG_PRODUCT_UNKNOWN = -1,
  UG_PRODUCT_USER_DEFINED = 1,
  UG_PRODUCT_ENTERPRISE = 5,
  UG_PRODUCT_PART_SPECIFICATION = 6,
  UG_PRODUCT_MATERIAL_SPECIFICATION = 7,
  UG_PRODUCT_PROCESS_SPECIFICATION = 8,
  UG_PRODUCT_SURFACE_FINISH = 9,
  UG_PRODUCT_GENERIC_NOTE = 10,
  UG_PRODUCT_SPECIFIC_NOTE = 11,
  UG_PRODUCT_BALLOON_NOTE = 12,
  UG_PRODUCT_LOCATION_DESIGNATOR = 13,
  UG_PRODUCT_EXPORT_CONTROL = 14,
  UG_PRODUCT_GOVERNMENT_SECURITY = 15,
  UG_PRODUCT_PROPRIETARY = 16,
  UG_PRODUCT_SPUR_GEAR = 18,
  UG_PRODUCT_HELICAL_GEAR = 19,
  UG_PRODUCT_STRAIGHT_SPLINE = 20,
  UG_PRODUCT_INVOLUTE_SPLINE = 21,
  UG_PRODUCT_ANNOTATION = 22,  ///< only what its annotation shows
  UG_PRODUCT_COORDINATE_NOTE = 23
};

/// Texts under a title.
struct UG_PRODUCT_DEFINITION_FIELD {
  const char* title;          ///< null for none
  std::int32_t value_count;   ///< of the next member
  const char* const* values;  ///< null for none; single ones can be null too
};
static_assert(sizeof(void*) != 8 || sizeof(UG_PRODUCT_DEFINITION_FIELD) == 24, "layout shared with hosts");

/// A value that users gave to a product definition.
struct UG_PRODUCT_DEFINITION_VALUE {
  std::int32_t kind;     ///< 0 integer, 1 number, 2 text, 3 one of a list, 4 address of a page; -1 none
  const char* name;      ///< null for none
  std::int32_t integer;  ///< of kind 0
  double number;         ///< of kind 1
  const char* text;      ///< of the others
};
static_assert(sizeof(void*) != 8 || sizeof(UG_PRODUCT_DEFINITION_VALUE) == 40, "layout shared with hosts");

/// Something that restricts a product definition.
struct UG_PRODUCT_DEFINITION_MODIFIER {
  const char* second_text;  ///< null for none
  const char* first_text;   ///< null for none
  std::uint32_t kind;       ///< 2 address of a page, 3 revision, 4 safety class, 5 customer value; 0xFFFFFFFF none
};
static_assert(sizeof(void*) != 8 || sizeof(UG_PRODUCT_DEFINITION_MODIFIER) == 24, "layout shared with hosts");

/// What a product definition says.
struct UG_PRODUCT_DEFINITION_ATTRIBUTE_DATA {
  std::int32_t kind;        ///< `UG_PRODUCT_DEFINITION_KIND`
  const char* second_text;  ///< as stored, like the others; null for none
  const char* first_text;
  const char* name;
  const char* third_text;
  std::int32_t modifier_count;  ///< of the next member
  UG_PRODUCT_DEFINITION_MODIFIER* modifiers;
  std::int32_t value_count;  ///< of the next member
  UG_PRODUCT_DEFINITION_VALUE* values;
  std::int32_t field_count;  ///< of the next member
  UG_PRODUCT_DEFINITION_FIELD* fields;
  std::int32_t surface_finish;    ///< kind of a surface finish; else -1
  UG_ENTITY* point;               ///< of a coordinate note; cast to `UG_POINT`; null for none
  UG_ENTITY* csys;                ///< of a coordinate note; cast to `UG_CSYS`; null for none
  std::int32_t coordinate_value;  ///< of a coordinate note, as stored; else 3
};
static_assert(sizeof(void*) != 8 || sizeof(UG_PRODUCT_DEFINITION_ATTRIBUTE_DATA) == 120, "layout shared with hosts");

/// Where the symbol of a product definition stands.
struct UG_PRODUCT_DEFINITION_INSTANCE_DATA {
  std::int32_t kind;                ///< 0 combined, 1 defined by the user, -1 other
  std::int32_t placement_count;     ///< of the next member
  UG_SYMBOL_PLACEMENT* placements;  ///< its leaders
  double origin[3];                 ///< in the part
};
static_assert(sizeof(void*) != 8 || sizeof(UG_PRODUCT_DEFINITION_INSTANCE_DATA) == 40, "layout shared with hosts");

/// What is to be known about the product, and the geometry for which it holds.
struct UG_PRODUCT_DEFINITION {
  virtual const char* GetName() = 0;    ///< null for none
  virtual std::uint8_t IsLoaded() = 0;  ///< a mark of the file
  /// Release the array. What its records point to belongs to the library.
  virtual KELMUG_ERROR GetAttributes(std::int32_t& count, UG_PRODUCT_DEFINITION_ATTRIBUTE_DATA*& attributes) = 0;
  virtual UG_ITERATOR* GetInstances() = 0;  ///< cast to `UG_PRODUCT_DEFINITION_INSTANCE`
  virtual UG_ITERATOR* GetGeometry() = 0;   ///< bodies, faces, edges, curves and points

  static UG_PRODUCT_DEFINITION* cast(UG_ENTITY* entity) {
    return static_cast<UG_PRODUCT_DEFINITION*>(kelmug_cast(entity, UG_INTERFACE_PRODUCT_DEFINITION));
  }

 protected:
  ~UG_PRODUCT_DEFINITION() = default;
};

/// A place at which a product definition is shown.
struct UG_PRODUCT_DEFINITION_INSTANCE {
  virtual UG_PRODUCT_DEFINITION_INSTANCE_DATA* GetInstanceData() = 0;  ///< belongs to it; null for none
  virtual UG_ANNOTATION* GetAnnotation() = 0;                          ///< that shows it; null for none
  virtual std::uint8_t IsValid() = 0;                                  ///< 1
  /// A text made of what the definition says. Release each text of a line, the lines, then the block.
  virtual void GetTextBlock(UG_TEXT_BLOCK*& block) = 0;
  virtual UG_MATRIX* GetLinkedEntity() = 0;  ///< of its plane; null for none
  /// `KELMUG_VERSION_NOT_APPLICABLE` before NX 12.
  virtual KELMUG_ERROR IsSuppressed(std::uint8_t& is_suppressed) = 0;
  /// `KELMUG_VERSION_NOT_APPLICABLE` before NX 1872.
  virtual KELMUG_ERROR GetBackgroundFill(std::uint8_t& is_filled, UG_COLOR*& color) = 0;

  static UG_PRODUCT_DEFINITION_INSTANCE* cast(UG_ENTITY* entity) {
    return static_cast<UG_PRODUCT_DEFINITION_INSTANCE*>(kelmug_cast(entity, UG_INTERFACE_PRODUCT_DEFINITION_INSTANCE));
  }

 protected:
  ~UG_PRODUCT_DEFINITION_INSTANCE() = default;
};
