// Views of the model and of drawings, their layouts on the screen, and what belongs to a view: camera, lights, section.
//
//   for (UG_ENTITY* object : *views) {  // of type UG_TYPE_MODELING_VIEW
//     UG_MODELING_VIEW* view = UG_MODELING_VIEW::cast(object);
//     double axes[9];
//     view->GetAxes(axes);
//   }
//
// A view looks along the negative third axis: its first axis points to the right, its second one upwards.
#pragma once

#include <kelmug/entity.h>

struct UG_CAMERA_DATA;
struct UG_COMPONENT;  // assembly.h
struct UG_DRAFTING_VIEW_STYLE;
struct UG_MATRIX;     // geometry.h
struct UG_MATRIX4X4;  // geometry.h
struct UG_MODELING_VIEW_DISPLAY_SETTINGS;
struct UG_PART;  // part.h
struct UG_SECTION_PLANE;

// --- Records ---

/// A light that shines in a view.
struct UG_LIGHT_DATA {
  const char* name;      ///< null when it has none
  std::int32_t code1;    ///< as stored
  std::int32_t code2;    ///< as stored
  double value;          ///< its strength
  double directions[6];  ///< the point where it stands, and one to which it shines
};
static_assert(sizeof(void*) != 8 || sizeof(UG_LIGHT_DATA) == 72, "layout shared with hosts");

/// The lights of a view.
struct UG_VIEW_LIGHTING {
  std::uint32_t is_lit;   ///< 1 when the view uses its lights
  double value;           ///< of the light from all sides, as stored
  std::uint32_t count;    ///< of `lights`
  UG_LIGHT_DATA* lights;  ///< the view's own; null for none
};
static_assert(sizeof(void*) != 8 || sizeof(UG_VIEW_LIGHTING) == 32, "layout shared with hosts");

/// Settings of a camera that some cameras have, as stored.
struct UG_CAMERA_FOCUS {
  std::uint8_t flag;
  std::int32_t code;
  double value;
};
static_assert(sizeof(UG_CAMERA_FOCUS) == 16, "layout shared with hosts");

/// The lens of a camera, as stored. Cameras with a parallel projection have none.
struct UG_CAMERA_LENS {
  double value1;  ///< how far the target is from the position
  std::int32_t code1;
  std::uint32_t is_on;
  double value2;
  std::uint8_t flag;
  std::int32_t code2;
  double value3;
};
static_assert(sizeof(UG_CAMERA_LENS) == 40, "layout shared with hosts");

/// Where a view is seen from.
struct UG_CAMERA_DATA {
  const char* name;           ///< null when it has none
  std::uint32_t has_lens;     ///< 1 when `lens` is there
  double values[3];           ///< scale on the screen; place of the front and the back clipping plane
  double position[3];         ///< from which it looks; zeros when it isn't stored
  double target[3];           ///< the point that it looks at; the same
  double reversed_matrix[9];  ///< `matrix` with its first and third row reversed
  double matrix[9];           ///< three rows
  std::uint8_t has_focus;     ///< 1 when `focus` is there
  UG_CAMERA_FOCUS* focus;     ///< else null
  UG_CAMERA_LENS* lens;       ///< else null
};
static_assert(sizeof(void*) != 8 || sizeof(UG_CAMERA_DATA) == 256, "layout shared with hosts");

/// One of the planes with which a view cuts the model.
struct UG_SECTION_PLANE_DATA {
  double origin[3];
  double axes[9];  ///< three rows; the last one is perpendicular to the plane
};
static_assert(sizeof(UG_SECTION_PLANE_DATA) == 96, "layout shared with hosts");

/// How a piece of a curve is drawn in one view alone: from `start` to `end`, which run from 0 to 1 along the curve.
struct UG_VIEW_EDIT {
  std::uint32_t kind;    ///< of the colour: 0 for edits by users, else `UG_DRAFTING_CURVE::GetEdits`
  UG_COLOR* color;       ///< null when it isn't changed
  std::int32_t font;     ///< 0 to 6 as `UG_LINE_FONT`; -1 for a piece that isn't drawn, 100 when it isn't changed
  std::int32_t width;    ///< 0 to 8, from the thinnest to the thickest; 100 when it isn't changed
  std::uint32_t source;  ///< 0 for a piece as the view was made, 1 for one that a user changed
  double start;
  double end;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_VIEW_EDIT) == 48, "layout shared with hosts");

/// An object of the model along which the boundary of a view on a sheet runs. Nothing is drawn outside.
struct UG_BOUNDARY_SEGMENT {
  UG_ENTITY* curve;
  UG_ENTITY* second;  ///< that belongs to it; null for most
};
static_assert(sizeof(void*) != 8 || sizeof(UG_BOUNDARY_SEGMENT) == 16, "layout shared with hosts");

/// What a view on a sheet is made from: `UG_VIEW_STYLE_BLOCK::kind`.
enum UG_VIEW_REPRESENTATION : std::uint32_t {
  UG_VIEW_PLAIN = 0,
  UG_VIEW_EXTRACTED = 1,  ///< its curves were copied from the model
  UG_VIEW_EXACT_EXTRACTED = 2,
  UG_VIEW_EXACT = 3  ///< only these have view-dependent edits
};

/// Scale and angle of a view on a sheet.
struct UG_VIEW_STYLE_BLOCK {
  std::uint32_t kind;        ///< `UG_VIEW_REPRESENTATION`
  std::uint8_t first_flag;   ///< as stored
  std::uint8_t second_flag;  ///< as stored
  double value;              ///< as stored
  double scale;              ///< 0.5 for 1:2
  double angle;              ///< in degrees
};
static_assert(sizeof(UG_VIEW_STYLE_BLOCK) == 32, "layout shared with hosts");

/// A body that a view cuts, and what the view shows in its place.
struct UG_VIEW_BODY_ENTRY {
  UG_ENTITY* section_body;   ///< that is shown; cast to `UG_BODY`
  UG_ENTITY* target;         ///< that is cut; a body, or an object of a component
  std::int32_t path_length;  ///< of `path`
  std::int32_t* path;        ///< as `UG_OCCURRENCE_PATH::ids` of the component that has `target`; null for none
};
static_assert(sizeof(void*) != 8 || sizeof(UG_VIEW_BODY_ENTRY) == 32, "layout shared with hosts");

/// The bodies of one view: see `UG_PART::GetViewBodyLists`.
struct UG_VIEW_BODY_LIST {
  std::uint8_t is_work_view;
  std::uint32_t count;  ///< of `entries`
  UG_VIEW_BODY_ENTRY* entries;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_VIEW_BODY_LIST) == 16, "layout shared with hosts");

// --- What belongs to a view ---

/// What `UG_SECTION_PLANE::GetSectionKind` gives.
enum UG_SECTION_KIND : std::uint32_t { UG_SECTION_PLAIN = 0, UG_SECTION_PARALLEL = 1, UG_SECTION_BOX = 2 };

/// The planes with which a view cuts the model.
struct UG_SECTION_PLANE {
  virtual const char* GetName() = 0;           ///< null when it has none
  virtual std::uint32_t GetSectionKind() = 0;  ///< `UG_SECTION_KIND`
  virtual std::uint8_t HasColor() = 0;         ///< 1 when what is cut has a colour of its own
  virtual std::uint8_t HasGridLink() = 0;      ///< 1 when it shows a grid
  virtual UG_COLOR* GetColor() = 0;            ///< null when there is none
  virtual UG_MATRIX4X4* GetMatrix() = 0;       ///< origin and axes of the first plane
  virtual double GetDepth() = 0;               ///< along the third axis
  virtual double GetWidth() = 0;               ///< the greatest number there is for no limit
  virtual double GetHeight() = 0;              ///< the same
  virtual std::uint32_t GetNumPlanes() = 0;    ///< for `GetPlane`
  /// `KELMUG_INVALID_PARAMETER` for an index out of range.
  virtual KELMUG_ERROR GetPlane(std::int32_t index, UG_SECTION_PLANE_DATA& plane) = 0;

 protected:
  ~UG_SECTION_PLANE() = default;
};

/// How a view draws the model. What doesn't apply to its rendering style gives `KELMUG_TYPE_NOT_APPLICABLE`.
struct UG_MODELING_VIEW_DISPLAY_SETTINGS {
  virtual KELMUG_ERROR GetRenderingStyle(
      std::uint32_t& style) = 0;                                   ///< 0 for shaded ones, 1 for wireframe, 2 for others
  virtual KELMUG_ERROR GetRenderingMode(std::uint32_t& mode) = 0;  ///< which of the shaded ones: 0, 1 or 2
  virtual KELMUG_ERROR GetShadingMode(std::uint32_t& mode) = 0;    ///< of wireframe: how hidden edges look; 0 or 1
  /// Of edges: 0 with a colour, 1 for that of their body, 2 for another rule.
  virtual KELMUG_ERROR GetColorMode(std::uint32_t& kind, UG_COLOR*& color) = 0;
  virtual KELMUG_ERROR GetLineMode(std::uint32_t& mode) = 0;      ///< of edges: 0, 1 or 2
  virtual KELMUG_ERROR GetCombinedMode(std::uint32_t& mode) = 0;  ///< of hidden edges: 0 to 3
  virtual KELMUG_ERROR GetExtraMode(std::uint32_t& mode) = 0;     ///< always 0

 protected:
  ~UG_MODELING_VIEW_DISPLAY_SETTINGS() = default;
};

/// How a view on a sheet is made.
struct UG_DRAFTING_VIEW_STYLE {
  virtual KELMUG_ERROR GetStyleBlock(UG_VIEW_STYLE_BLOCK*& block) = 0;  ///< scale, angle and more; the view's own
  virtual KELMUG_ERROR GetRenderingMode(
      std::uint32_t*& mode) = 0;  ///< 0 or 1 for shaded ones, 2 for lines; the view's own

 protected:
  ~UG_DRAFTING_VIEW_STYLE() = default;
};

// --- Views ---

/// Which objects `UG_MODELING_VIEW::GetEntities` gives.
enum UG_VIEW_FILTER : std::uint32_t {
  UG_VIEW_ALL = 0,
  UG_VIEW_PMI = 1,       ///< annotations, dimensions and tables of the model
  UG_VIEW_DRAFTING = 2,  ///< those that belong to drawings
  UG_VIEW_GDT = 3,       ///< features with geometric tolerances; cast to `UG_GDT_FEATURE`
  UG_VIEW_GEOMETRY = 4   ///< points and curves
};

/// What `UG_MODELING_VIEW::GetViewType` gives.
enum UG_MODELING_VIEW_KIND : std::uint32_t {
  UG_MODELING_VIEW_STANDARD = 0,  ///< every part has it, as "Top"
  UG_MODELING_VIEW_SECTION = 1,   ///< it shows bodies that are cut: `UG_PART::GetViewBodyLists`
  UG_MODELING_VIEW_OF_USER = 2
};

/// A view of the model: "Top", "Trimetric" and those that users made.
struct UG_MODELING_VIEW {
  virtual const char* GetName() = 0;                ///< null when it has none
  virtual UG_SECTION_PLANE* GetSectionPlane() = 0;  ///< null when it cuts nothing
  virtual UG_MATRIX* GetMatrix() = 0;               ///< its axes; null when it has none
  /// Writes the preview image to a file, whose folder must exist: `KELMUG_INVALID_OUTPUT_PATH`.
  virtual KELMUG_ERROR SavePreviewImage(const ug_wchar* path) = 0;
  /// The bytes of an image file; release them. `KELMUG_PREVIEW_NOT_FOUND` for none.
  virtual KELMUG_ERROR GetPreviewImage(std::uint32_t& size, char*& bytes) = 0;
  virtual void GetLights(UG_VIEW_LIGHTING& lighting) = 0;
  virtual UG_CAMERA_DATA* GetCameraData() = 0;                      ///< null when it has no camera
  virtual KELMUG_ERROR GetNumPmiObjects(std::uint32_t& count) = 0;  ///< for `GetPmiObject`
  /// An annotation, dimension, table, product definition or tolerance that it shows; null for an index out of range.
  /// Centerlines aren't among them: `GetEntities` gives those too.
  virtual UG_ENTITY* GetPmiObject(std::int32_t index) = 0;
  /// Objects that were made for this view; `filter` is a `UG_VIEW_FILTER`.
  virtual KELMUG_ERROR GetEntities(std::uint32_t filter, UG_ITERATOR*& entities) = 0;
  virtual std::uint8_t IsWorkView() = 0;                              ///< 1 for the view that was worked in
  virtual KELMUG_ERROR GetDistance2(double& distance) = 0;            ///< of the front clipping plane from the centre
  virtual KELMUG_ERROR GetDistance1(double& distance) = 0;            ///< of the back one
  virtual KELMUG_ERROR GetReversedAxes(double* axes) = 0;             ///< `GetAxes` with the first and third reversed
  virtual KELMUG_ERROR GetEyePoint(double* point) = 0;                ///< from which it looks at the centre
  virtual KELMUG_ERROR GetAxes(double* axes) = 0;                     ///< three rows of x, y, z
  virtual KELMUG_ERROR GetCenter(double* point) = 0;                  ///< that it looks at
  virtual KELMUG_ERROR IsPerspective(std::uint32_t& value) = 0;       ///< 1, or 0 for a parallel projection
  virtual KELMUG_ERROR GetPerspectiveDistance(double& distance) = 0;  ///< of the eye from the centre
  virtual KELMUG_ERROR GetBounds(double* bounds) = 0;                 ///< left, right, bottom and top, from the centre
  virtual KELMUG_ERROR GetViewType(std::uint32_t& kind) = 0;          ///< `UG_MODELING_VIEW_KIND`
  /// Components that it treats in its own way; null for none. Cast to `UG_COMPONENT`.
  virtual KELMUG_ERROR GetReferencedComponents(UG_ITERATOR*& components) = 0;
  virtual KELMUG_ERROR GetReferencedObjects(UG_ITERATOR*& objects) = 0;  ///< the same for other objects
  /// `KELMUG_DATA_NOT_AVAILABLE` when it has none.
  virtual KELMUG_ERROR GetDisplaySettings(UG_MODELING_VIEW_DISPLAY_SETTINGS*& settings) = 0;

  static UG_MODELING_VIEW* cast(UG_ENTITY* entity) {
    return static_cast<UG_MODELING_VIEW*>(kelmug_cast(entity, UG_INTERFACE_MODELING_VIEW));
  }

 protected:
  ~UG_MODELING_VIEW() = default;
};

/// What `UG_DRAFTING_VIEW::GetViewType` gives.
enum UG_DRAFTING_VIEW_KIND : std::uint32_t {
  UG_DRAFTING_VIEW_IMPORTED = 0,   ///< a view of the model, put on a sheet
  UG_DRAFTING_VIEW_PROJECTED = 1,  ///< from another view
  UG_DRAFTING_VIEW_CODE_2 = 2,     ///< as stored, like the other one with a number
  UG_DRAFTING_VIEW_SECTION = 3,
  UG_DRAFTING_VIEW_DETAIL = 4,
  UG_DRAFTING_VIEW_CODE_5 = 5,
  UG_DRAFTING_VIEW_OF_SHEET = 6,  ///< what is drawn on the sheet itself
  UG_DRAFTING_VIEW_OTHER = 0xFFFFFFFF
};

/// What `UG_DRAFTING_VIEW::GetBoundaryType` gives.
enum UG_BOUNDARY_KIND : std::uint32_t {
  UG_BOUNDARY_NONE = 0,
  UG_BOUNDARY_AUTOMATIC = 1,
  UG_BOUNDARY_OF_CURVES = 2,
  UG_BOUNDARY_OF_OBJECTS = 3
};

/// A view on a drawing sheet. A point p of the model lies at its drawing position + scale * axes * (p - view point).
struct UG_DRAFTING_VIEW {
  virtual const char* GetName() = 0;                           ///< as "Top@1"; null when it has none
  virtual KELMUG_ERROR GetViewType(std::uint32_t& kind) = 0;   ///< `UG_DRAFTING_VIEW_KIND`
  virtual KELMUG_ERROR GetDrawingPosition(double* point) = 0;  ///< x and y on its sheet
  virtual KELMUG_ERROR GetViewPoint(double* point) = 0;        ///< of the model, that lies at that position
  virtual KELMUG_ERROR GetAxes(double* axes) = 0;              ///< three rows of x, y, z
  virtual KELMUG_ERROR GetScale(double& scale) = 0;            ///< on the screen: for the sheet, see `GetViewStyle`
  virtual KELMUG_ERROR GetCenter(double* point) = 0;           ///< of the model, in the middle of the view
  virtual KELMUG_ERROR GetBounds(double* bounds) = 0;          ///< left, right, bottom and top, from the centre
  virtual std::uint32_t GetNumMembers() = 0;                   ///< for `GetMember`
  /// An annotation, dimension, table, curve, edge or the like in the view; tables of a title block are in that.
  /// `KELMUG_INVALID_PARAMETER` for an index out of range.
  virtual KELMUG_ERROR GetMember(std::int32_t index, UG_ENTITY*& member) = 0;
  /// How a curve is drawn in this view alone; release the array. `KELMUG_DATA_NOT_AVAILABLE` for one without edits,
  /// `KELMUG_TYPE_NOT_APPLICABLE` for a view that isn't `UG_VIEW_EXACT`.
  virtual KELMUG_ERROR GetViewDependentEdits(UG_ENTITY* entity, std::uint32_t& count, UG_VIEW_EDIT*& edits) = 0;
  /// What a curve of the view stands for: `UG_DRAFTING_CURVE_KIND`. `KELMUG_ENTITY_NOT_APPLICABLE` for other objects.
  virtual KELMUG_ERROR GetCurveKind(UG_ENTITY* entity, std::uint32_t& kind) = 0;
  virtual KELMUG_ERROR GetViewStyle(UG_DRAFTING_VIEW_STYLE*& style) = 0;  ///< scale and more; null when it has none
  virtual UG_COMPONENT* GetComponent() = 0;     ///< the one that it shows; null when it shows the whole part
  virtual UG_PART* GetPart() = 0;               ///< the part that it shows; null when it shows a component
  virtual UG_ITERATOR* GetViewBreaks() = 0;     ///< cast to `UG_DRAFTING_VIEW_BREAK`; null for none
  virtual std::uint32_t GetBoundaryType() = 0;  ///< `UG_BOUNDARY_KIND`
  /// The array is the view's own.
  virtual KELMUG_ERROR GetBoundarySegments(std::uint32_t& count, UG_BOUNDARY_SEGMENT*& segments) = 0;

  static UG_DRAFTING_VIEW* cast(UG_ENTITY* entity) {
    return static_cast<UG_DRAFTING_VIEW*>(kelmug_cast(entity, UG_INTERFACE_DRAFTING_VIEW));
  }

 protected:
  ~UG_DRAFTING_VIEW() = default;
};

/// Views that belong together.
struct UG_VIEW_SET {
  virtual UG_MODELING_VIEW* GetView() = 0;  ///< the one that shares its axes with another view; null for none
  virtual UG_ITERATOR* GetViews() = 0;      ///< all of them; cast to `UG_MODELING_VIEW`

  static UG_VIEW_SET* cast(UG_ENTITY* entity) {
    return static_cast<UG_VIEW_SET*>(kelmug_cast(entity, UG_INTERFACE_VIEW_SET));
  }

 protected:
  ~UG_VIEW_SET() = default;
};

/// How a layout divides the screen: what `UG_LAYOUT::GetArrangement` gives.
enum UG_LAYOUT_ARRANGEMENT : std::uint32_t {
  UG_LAYOUT_OF_ONE = 0,
  UG_LAYOUT_SIDE_BY_SIDE = 1,
  UG_LAYOUT_STACKED = 2,
  UG_LAYOUT_OF_FOUR = 3,
  UG_LAYOUT_OF_SIX = 4,
  UG_LAYOUT_OF_NINE = 5,
  UG_LAYOUT_OTHER = 0xFFFFFFFF
};

/// Views that are on the screen together.
struct UG_LAYOUT {
  virtual const char* GetName() = 0;                        ///< null when it has none
  virtual std::uint32_t GetArrangement() = 0;               ///< `UG_LAYOUT_ARRANGEMENT`
  virtual std::uint8_t IsCurrent() = 0;                     ///< 1 for the one that was on the screen
  virtual std::uint8_t GetWorkViewFlag() = 0;               ///< 1 for the one that shows sheets, "!DRAWING"
  virtual std::uint32_t GetNumViews() = 0;                  ///< for the operations with an index
  virtual const char* GetViewName(std::int32_t index) = 0;  ///< null for an index out of range
  /// Cast it to `UG_MODELING_VIEW`. This and the next one change nothing for an index out of range.
  virtual KELMUG_ERROR GetView(std::int32_t index, UG_ENTITY*& view) = 0;
  /// Where it is on the screen: two numbers from 0 to 1 across, then two upwards.
  virtual KELMUG_ERROR GetViewBounds(std::int32_t index, double* bounds) = 0;
  virtual KELMUG_ERROR GetWorkView(UG_ENTITY*& view) = 0;        ///< null when there is none
  virtual KELMUG_ERROR GetWorkViewEntity(UG_ENTITY*& view) = 0;  ///< the same
  virtual const char* GetWorkViewName() = 0;                     ///< null when there is none
  virtual const char* GetName2() = 0;                            ///< the same as `GetName`

  static UG_LAYOUT* cast(UG_ENTITY* entity) {
    return static_cast<UG_LAYOUT*>(kelmug_cast(entity, UG_INTERFACE_LAYOUT));
  }

 protected:
  ~UG_LAYOUT() = default;
};
