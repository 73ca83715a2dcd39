// What every object of a part answers, the list type in which objects are handed out, and the kinds that there are.
#pragma once

#include <kelmug/attributes.h>
#include <kelmug/types.h>

struct UG_COLOR;             // settings.h
struct UG_FEATURES;          // features.h
struct UG_FEATURE_ITERATOR;  // features.h
struct UG_ITERATOR;

/// Kinds of objects: what `UG_ENTITY::GetType` gives and `UG_PART::GetEntities` takes. Cast an object of `UG_TYPE_LINE`
/// to `UG_LINE`, and so on. Where the interface has another name, or there is none, the line tells it.
enum UG_TYPE : std::int32_t {
  UG_TYPE_POINT = 2,
  UG_TYPE_LINE = 3,
  UG_TYPE_ARC = 5,
  UG_TYPE_CONIC = 6,   ///< `UG_ELLIPSE`, `UG_PARABOLA`, `UG_HYPERBOLA`
  UG_TYPE_BCURVE = 9,  ///< a spline
  UG_TYPE_GROUP = 15,
  UG_TYPE_ANNOTATION = 25,  ///< notes, labels, symbols, control frames
  UG_TYPE_DIMENSION = 26,
  UG_TYPE_VIEW_SET = 40,
  UG_TYPE_CSYS = 45,  ///< a coordinate system
  UG_TYPE_PLANE = 46,
  UG_TYPE_MATRIX = 55,
  UG_TYPE_VIEW = 60,  ///< `UG_MODELING_VIEW`, `UG_DRAFTING_VIEW`
  UG_TYPE_LAYOUT = 61,
  UG_TYPE_DRAWING = 62,  ///< a drawing sheet
  UG_TYPE_COMPONENT = 63,
  UG_TYPE_REFERENCE_SET = 64,
  UG_TYPE_INSTANCE = 68,
  UG_TYPE_BODY = 70,
  UG_TYPE_SKETCH = 134,  ///< none
  UG_TYPE_MATERIAL = 136,
  UG_TYPE_FACETED_MODEL = 139,
  UG_TYPE_DIMENSION_SET = 148,
  UG_TYPE_ANNOTATION_REGION = 151,
  UG_TYPE_PRODUCT_DEFINITION = 155,
  UG_TYPE_PRODUCT_DEFINITION_INSTANCE = 158,
  UG_TYPE_CONSTRAINT = 160,
  UG_TYPE_TABLE = 165,             ///< `UG_TABNOT`
  UG_TYPE_DISPLAY_MATERIAL = 180,  ///< `UG_DISP_MATERIAL`
  UG_TYPE_TEXTURE = 181,           ///< `UG_DISP_TEXTURE`
  UG_TYPE_DATUM_AXIS = 196,
  UG_TYPE_DATUM_PLANE = 197,
  UG_TYPE_COMPONENT_SET = 204,   ///< `UG_COMPONENT_GROUP`
  UG_TYPE_FEATURE_RECORD = 205,  ///< none; `UG_PART::GetFeatures` gives the features
  UG_TYPE_PROMOTION = 208,
  UG_TYPE_PART_FAMILY = 230,
  UG_TYPE_GDT_FEATURE = 251,
  UG_TYPE_GDT_FCF = 254,          ///< a feature control frame
  UG_TYPE_SETTINGS_RECORD = 420,  ///< none; layer categories, tables of colours and fonts
  UG_TYPE_EXPRESSION = 500,       ///< none; `UG_PART::GetExpressions` gives the expressions
  UG_TYPE_GDT_DATUM = 2514,
  UG_TYPE_PARTS_LIST = 16511,  ///< `UG_PLIST`

  // `GetEntities` lists none of these: `UG_DRAFTING_VIEW::GetMember` gives them. Images and title blocks are in the view
  // of the sheet itself, `UG_DRAWING::GetSheetView`.
  UG_TYPE_DRAFTING_IMAGE = 177,
  UG_TYPE_RASTER_IMAGE = 4,  ///< in a drafting image
  UG_TYPE_DRAFTING_BODY = 6201,
  UG_TYPE_DRAFTING_CURVE = 6202,  ///< in a drafting body
  UG_TYPE_DRAFTING_FACETED_REP = 6203,
  UG_TYPE_DRAFTING_TITLE_BLOCK = 6204,
  UG_TYPE_DRAFTING_VIEW_BREAK = 6205,       ///< `UG_DRAFTING_VIEW::GetViewBreaks`
  UG_TYPE_DRAFTING_VIEW_BREAK_LINE = 6206,  ///< in a view break

  // `GetEntities` refuses these: they are reached through other objects.
  UG_TYPE_FACE = 10,
  UG_TYPE_PART_REFERENCE = 11,  ///< none
  UG_TYPE_EDGE = 12,
  UG_TYPE_ENTITY_OCCURRENCE = 71,
  UG_TYPE_REFERENCE_ENTITY = 72,  ///< none

  // Only `GetEntities` knows these: selections of the kinds above.
  UG_TYPE_ANY_CURVE = 23,  ///< lines, arcs, conics and splines
  UG_TYPE_MODELING_VIEW = 601,
  UG_TYPE_DRAFTING_VIEW = 602
};

/// Interfaces that an object can be cast to, by the header that declares them. Each interface's `cast` passes its own.
enum UG_INTERFACE : std::int32_t {
  // geometry.h
  UG_INTERFACE_MATRIX = 1,
  UG_INTERFACE_POINT = 2,
  UG_INTERFACE_LINE = 3,
  UG_INTERFACE_ARC = 7,
  UG_INTERFACE_ELLIPSE = 8,
  UG_INTERFACE_PARABOLA = 9,
  UG_INTERFACE_HYPERBOLA = 10,
  UG_INTERFACE_BCURVE = 11,
  UG_INTERFACE_PLANE = 12,
  UG_INTERFACE_CSYS = 13,
  UG_INTERFACE_DATUM_AXIS = 14,
  UG_INTERFACE_DATUM_PLANE = 15,

  // body.h
  UG_INTERFACE_BODY = 4,
  UG_INTERFACE_FACE = 5,
  UG_INTERFACE_EDGE = 6,

  // facets.h
  UG_INTERFACE_FACETED_MODEL = 16,

  // part.h
  UG_INTERFACE_GROUP = 17,

  // expressions.h
  UG_INTERFACE_PART_FAMILY = 18,

  // assembly.h
  UG_INTERFACE_COMPONENT = 19,
  UG_INTERFACE_INSTANCE = 20,
  UG_INTERFACE_REFERENCE_SET = 21,
  UG_INTERFACE_COMPONENT_GROUP = 22,
  UG_INTERFACE_CONSTRAINT = 23,
  UG_INTERFACE_PROMOTION = 24,
  UG_INTERFACE_ENTITY_OCCURRENCE = 25,

  // annotations.h
  UG_INTERFACE_ANNOTATION = 26,
  UG_INTERFACE_ANNOTATION_REGION = 27,
  UG_INTERFACE_PRODUCT_DEFINITION = 28,
  UG_INTERFACE_PRODUCT_DEFINITION_INSTANCE = 29,

  // dimensions.h
  UG_INTERFACE_DIMENSION = 30,
  UG_INTERFACE_DIMENSION_SET = 31,

  // gdt.h
  UG_INTERFACE_GDT_FEATURE = 32,
  UG_INTERFACE_GDT_FCF = 33,
  UG_INTERFACE_GDT_DATUM = 34,

  // views.h
  UG_INTERFACE_MODELING_VIEW = 35,
  UG_INTERFACE_DRAFTING_VIEW = 36,
  UG_INTERFACE_VIEW_SET = 37,
  UG_INTERFACE_LAYOUT = 38,

  // drawings.h
  UG_INTERFACE_DRAWING = 39,
  UG_INTERFACE_DRAFTING_VIEW_BREAK = 40,
  UG_INTERFACE_DRAFTING_VIEW_BREAK_LINE = 41,
  UG_INTERFACE_DRAFTING_BODY = 42,
  UG_INTERFACE_DRAFTING_CURVE = 43,
  UG_INTERFACE_DRAFTING_FACETED_REP = 44,
  UG_INTERFACE_DRAFTING_TITLE_BLOCK = 45,
  UG_INTERFACE_DRAFTING_IMAGE = 46,
  UG_INTERFACE_RASTER_IMAGE = 47,
  UG_INTERFACE_TABNOT = 48,
  UG_INTERFACE_PLIST = 49,

  // materials.h
  UG_INTERFACE_MATERIAL = 50,

  // appearance.h
  UG_INTERFACE_DISP_MATERIAL = 51,
  UG_INTERFACE_DISP_TEXTURE = 52,

  // features.h: these are cast from a `UG_FEATURE`, which is no `UG_ENTITY`.
  UG_INTERFACE_FEATURE_HOLE = 53,
  UG_INTERFACE_FEATURE_HOLE_PACKAGE = 54,
  UG_INTERFACE_FEATURE_THREAD = 55,
  UG_INTERFACE_FEATURE_POCKET = 56,
  UG_INTERFACE_FEATURE_SLOT = 57,
  UG_INTERFACE_FEATURE_CHAMFER = 58,
  UG_INTERFACE_FEATURE_EDGE_BLEND = 59,
  UG_INTERFACE_FEATURE_DRAFT = 60,
  UG_INTERFACE_FEATURE_GROUP = 61,
  UG_INTERFACE_FEATURE_MIRROR = 62,
  UG_INTERFACE_FEATURE_INSTANCE = 63,
  UG_INTERFACE_FEATURE_RECTANGULAR_ARRAY = 64,
  UG_INTERFACE_FEATURE_CIRCULAR_ARRAY = 65,
  UG_INTERFACE_FEATURE_PATTERN = 66,
  UG_INTERFACE_FEATURE_PATTERN_INSTANCE = 67,
  UG_INTERFACE_FEATURE_IDENTICAL_INSTANCE_OUTPUT = 68,
  UG_INTERFACE_FEATURE_MULTI_INSTANCE_OUTPUT = 69
};

/// Whether an object is drawn: what `UG_ENTITY::GetDisplayStatus` gives. Its layer can hide it besides.
enum UG_DISPLAY_STATUS : std::uint8_t {
  UG_SHOWN = 0,
  UG_HIDDEN = 4  ///< further codes hide it too
};

/// How a line is drawn: what `UG_ENTITY::GetLineFont` gives. Further codes stand for patterns of drawing standards.
enum UG_LINE_FONT : std::uint32_t {
  UG_LINE_SOLID = 0,
  UG_LINE_DASHED = 1,
  UG_LINE_PHANTOM = 2,
  UG_LINE_CENTERLINE = 3,
  UG_LINE_DOTTED = 4,
  UG_LINE_LONG_DASHED = 5,
  UG_LINE_DOTTED_DASHED = 6
};

/// How thick a line is drawn: what `UG_ENTITY::GetLineWidth` gives. The codes below the first are nine widths, from the
/// thinnest to the thickest.
enum UG_LINE_WIDTH : std::uint32_t { UG_LINE_NORMAL = 9, UG_LINE_THICK = 10, UG_LINE_THIN = 11 };

/// Where a part keeps an object: `UG_ENTITY_HANDLE::kind`.
enum UG_HANDLE_KIND : std::uint32_t {
  UG_HANDLE_OF_MODEL = 0,
  UG_HANDLE_OF_ASSEMBLY = 1,  ///< components, instances, promotions, constraints
  UG_HANDLE_OF_EXPRESSION = 2
};

/// Names an object of a part across sessions: see `UG_ENTITY::GetHandle` and `UG_PART::GetEntityByHandle`.
struct UG_ENTITY_HANDLE {
  std::uint32_t persistent_id;  ///< `UG_ENTITY::GetPersistentId`
  std::uint32_t kind;           ///< `UG_HANDLE_KIND`
};
static_assert(sizeof(UG_ENTITY_HANDLE) == 8, "layout shared with hosts");

/// An object of a part.
struct UG_ENTITY {
  virtual std::int32_t GetType() = 0;                             ///< `UG_TYPE`; -1 for a kind that isn't known
  virtual std::int32_t GetSubType() = 0;                          ///< its kind within the type, as `UG_BODY_KIND`
  virtual std::uint16_t IsViewDependent() = 0;                    ///< 1 when it is drawn on a sheet, not in the model
  virtual std::uint16_t GetColorIndex() = 0;                      ///< for `UG_PART::GetColor`, but not in a component
  virtual std::uint16_t GetLayer() = 0;                           ///< 1 to 256; some objects are above; 0 for none
  virtual std::uint8_t GetDisplayStatus() = 0;                    ///< `UG_DISPLAY_STATUS`
  virtual std::uint8_t GetLineStyle() = 0;                        ///< font and width in one byte, as stored
  virtual std::uint32_t GetLineFont() = 0;                        ///< `UG_LINE_FONT`
  virtual std::uint32_t GetLineWidth() = 0;                       ///< `UG_LINE_WIDTH`
  virtual std::int32_t GetTranslucency() = 0;                     ///< from 0 (opaque) to 100 (invisible)
  virtual UG_COLOR* GetColor() = 0;                               ///< null for an object that is never drawn
  virtual bool HasOwnColor() = 0;                                 ///< its colour differs from the default of its kind
  virtual bool IsSketchMember() = 0;                              ///< it belongs to a sketch
  virtual KELMUG_ERROR GetHandle(UG_ENTITY_HANDLE*& handle) = 0;  ///< finds it again in another session; release it
  virtual std::uint32_t GetPersistentId() = 0;                    ///< the same after every save; part of the handle
  virtual const char* GetName() = 0;                              ///< null when it has none
  virtual void GetNamePosition(double* position) = 0;             ///< x, y, z; zeros when it has no name
  /// Attributes of one `UG_ATTRIBUTE_LEVEL`; release them. Some levels are only for components: elsewhere they give
  /// `KELMUG_ATTRIBUTE_LEVEL_NOT_APPLICABLE`.
  virtual KELMUG_ERROR GetAttributesOfLevel(std::int32_t level, std::int32_t& count,
                                            UG_OBJECT_ATTRIBUTE*& attributes) = 0;
  /// The object's own attributes; release them. Gives the number of all that are stored, which can be greater.
  virtual std::int64_t GetAttributes(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) = 0;
  /// Attached to it, dimensions aside; cast to `UG_ANNOTATION`. Nearly all are of subtype -1, and draw nothing.
  virtual KELMUG_ERROR GetAnnotations(UG_ITERATOR*& annotations) = 0;
  virtual UG_ITERATOR* GetGroups() = 0;  ///< that it is in; cast to `UG_GROUP`
  /// Views that it is bound to, as most notes and dimensions are; cast to `UG_MODELING_VIEW` or `UG_DRAFTING_VIEW`. What
  /// stands on a sheet has `UG_DRAWING::GetSheetView`. `KELMUG_ENTITY_NOT_APPLICABLE` when it is bound to none.
  virtual KELMUG_ERROR GetViews(UG_ITERATOR*& views) = 0;
  /// `GetSketchCurveFlag`, and a mark of the sketch as stored. `KELMUG_ENTITY_NOT_APPLICABLE` outside sketches.
  virtual KELMUG_ERROR GetSketchInfo(std::uint8_t& curve_flag, std::uint8_t& second_flag) = 0;
  virtual bool GetSketchCurveFlag() = 0;                         ///< a reference curve: it only helps its sketch
  virtual bool GetSketchState() = 0;                             ///< a mark of its sketch, as stored; else true
  virtual bool GetDisplayFlag() = 0;                             ///< lowest bit of its display data, since NX 8
  virtual KELMUG_ERROR GetFeatures(UG_FEATURES*& features) = 0;  ///< those that made it; null for none
  virtual KELMUG_ERROR GetFeatureIterator(UG_FEATURE_ITERATOR*& features) = 0;  ///< the same as a list, in file order

 protected:
  ~UG_ENTITY() = default;
};

/// A place in a list that has `GetCount` and `GetItem`, for loops such as `for (UG_ENTITY* object : *objects)`.
template <class List, class Item>
struct UG_LIST_PLACE {
  List* list;
  std::int32_t index;

  Item operator*() const { return list->GetItem(index); }
  void operator++() { ++index; }
  bool operator!=(const UG_LIST_PLACE& other) const { return index != other.index; }
};

/// A list of objects, each once. It never changes after it was handed out.
struct UG_ITERATOR {
  virtual std::int32_t GetCount() = 0;                 ///< how many objects it has
  virtual UG_ENTITY* GetItem(std::int32_t index) = 0;  ///< null for an index out of range

  UG_LIST_PLACE<UG_ITERATOR, UG_ENTITY*> begin() { return {this, 0}; }
  UG_LIST_PLACE<UG_ITERATOR, UG_ENTITY*> end() { return {this, GetCount()}; }

 protected:
  ~UG_ITERATOR() = default;
};

/// What each interface's `cast` calls.
KELMUG_API void* kelmug_cast(UG_ENTITY* entity, UG_INTERFACE wanted);
