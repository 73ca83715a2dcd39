// What every object of a part answers, and the list type in which objects are handed out.
#pragma once

#include <kelmug/types.h>

struct UG_COLOR;
struct UG_FEATURES;
struct UG_FEATURE_ITERATOR;
struct UG_ITERATOR;

/// Kinds of objects: what `UG_ENTITY::GetType` gives and `UG_PART::GetEntities` takes.
enum UG_TYPE : std::int32_t {
  UG_TYPE_POINT = 2,
  UG_TYPE_LINE = 3,
  UG_TYPE_ARC = 5,
  UG_TYPE_CONIC = 6,
  UG_TYPE_BCURVE = 9,
  UG_TYPE_GROUP = 15,
  UG_TYPE_ANNOTATION = 25,
  UG_TYPE_DIMENSION = 26,
  UG_TYPE_CSYS = 45,
  UG_TYPE_PLANE = 46,
  UG_TYPE_MATRIX = 55,
  UG_TYPE_VIEW = 60,
  UG_TYPE_LAYOUT = 61,
  UG_TYPE_DRAWING = 62,
  UG_TYPE_COMPONENT = 63,
  UG_TYPE_REFERENCE_SET = 64,
  UG_TYPE_INSTANCE = 68,
  UG_TYPE_BODY = 70,
  UG_TYPE_SKETCH = 134,
  UG_TYPE_MATERIAL = 136,
  UG_TYPE_FACETED_MODEL = 139,
  UG_TYPE_CONSTRAINT = 160,
  UG_TYPE_TABLE = 165,
  UG_TYPE_DISPLAY_MATERIAL = 180,
  UG_TYPE_TEXTURE = 181,
  UG_TYPE_DATUM_AXIS = 196,
  UG_TYPE_DATUM_PLANE = 197,
  UG_TYPE_COMPONENT_SET = 204,
  UG_TYPE_FEATURE_RECORD = 205,
  UG_TYPE_PROMOTION = 208,
  UG_TYPE_SETTINGS_RECORD = 420,  ///< stored settings: layer categories, tables of colours and fonts
  UG_TYPE_EXPRESSION = 500,

  // `GetEntities` refuses these: they are reached through other objects.
  UG_TYPE_FACE = 10,
  UG_TYPE_PART_REFERENCE = 11,
  UG_TYPE_EDGE = 12,
  UG_TYPE_ENTITY_OCCURRENCE = 71,
  UG_TYPE_REFERENCE_ENTITY = 72,

  // Only `GetEntities` knows these: selections of the kinds above.
  UG_TYPE_ANY_CURVE = 23,  ///< lines, arcs, conics and b-curves
  UG_TYPE_MODELING_VIEW = 601,
  UG_TYPE_DRAFTING_VIEW = 602
};

/// Interfaces that an entity can be cast to; each interface's `cast` passes its own.
enum UG_INTERFACE : std::int32_t {
  UG_INTERFACE_MATRIX = 1,
  UG_INTERFACE_POINT = 2,
  UG_INTERFACE_LINE = 3,
  UG_INTERFACE_BODY = 4,
  UG_INTERFACE_FACE = 5,
  UG_INTERFACE_EDGE = 6
};

/// Names an object of a part across sessions: see `UG_ENTITY::GetHandle` and `UG_PART::GetEntityByHandle`.
struct UG_ENTITY_HANDLE {
  std::uint32_t persistent_id;
  std::uint32_t kind;  ///< 0 model object, 1 assembly object, 2 expression
};
static_assert(sizeof(UG_ENTITY_HANDLE) == 8, "layout shared with hosts");

/// An object of a part. It lives until `KELMUG::Terminate`; so do the texts and lists that it hands out. Texts of
/// `char` are UTF-8, or in the code page of whoever wrote an old file.
struct UG_ENTITY {
  virtual std::int32_t GetType() = 0;  ///< one of `UG_TYPE`, or another code; -1 for an unknown kind
  virtual std::int32_t GetSubType() = 0;
  virtual std::uint16_t IsViewDependent() = 0;  ///< 1 when a view that shows it is no modeling view
  virtual std::uint16_t GetColorIndex() = 0;    ///< index into `UG_PART::GetColors`
  virtual std::uint16_t GetLayer() = 0;         ///< 1 to 256; 0 for an object without display data
  virtual std::uint8_t GetDisplayStatus() = 0;  ///< 0 when it is shown
  virtual std::uint8_t GetLineStyle() = 0;      ///< font and width as stored
  virtual std::uint32_t GetLineFont() = 0;
  virtual std::uint32_t GetLineWidth() = 0;    ///< 0 to 8: nine widths; 9 to 11: normal, thick and thin of old releases
  virtual std::int32_t GetTranslucency() = 0;  ///< 0 to 100
  virtual UG_COLOR* GetColor() = 0;            ///< null for an object without display data
  virtual bool HasOwnColor() = 0;              ///< its colour differs from the default of its kind
  virtual bool IsSketchMember() = 0;
  virtual KELMUG_ERROR GetHandle(UG_ENTITY_HANDLE*& handle) = 0;  ///< release it with `KELMUG::DeleteMemory`
  virtual std::uint32_t GetPersistentId() = 0;
  virtual const char* GetName() = 0;                   ///< null when it has none
  virtual void GetNamePosition(double* position) = 0;  ///< 3 values; zeros when it has no name
  /// Attributes that apply at one level: 0 part, 1 instance, 2 reference set, 3 the object itself, others merged.
  virtual KELMUG_ERROR GetAttributesOfLevel(std::int32_t level, std::int32_t& count,
                                            UG_OBJECT_ATTRIBUTE*& attributes) = 0;
  /// The object's own attributes. Gives the number of all stored ones, those included that hosts don't see.
  virtual std::int64_t GetAttributes(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) = 0;
  virtual KELMUG_ERROR GetAnnotations(UG_ITERATOR*& annotations) = 0;
  virtual UG_ITERATOR* GetGroups() = 0;
  virtual KELMUG_ERROR GetViews(UG_ITERATOR*& views) = 0;  ///< 28 when it belongs to no view of its own
  virtual KELMUG_ERROR GetSketchInfo(std::uint8_t& curve_flag, std::uint8_t& second_flag) = 0;  ///< 28 outside sketches
  virtual bool GetSketchCurveFlag() = 0;
  virtual bool GetSketchState() = 0;
  virtual bool GetDisplayFlag() = 0;
  virtual KELMUG_ERROR GetFeatures(UG_FEATURES*& features) = 0;  ///< features that made it
  virtual KELMUG_ERROR GetFeatureIterator(UG_FEATURE_ITERATOR*& features) = 0;

 protected:
  ~UG_ENTITY() = default;
};

/// A list of objects, each once. It belongs to the library and never changes after it was handed out.
struct UG_ITERATOR {
  virtual std::int32_t GetCount() = 0;
  virtual UG_ENTITY* GetItem(std::int32_t index) = 0;  ///< null for an index out of range

 protected:
  ~UG_ITERATOR() = default;
};

KELMUG_API void* kelmug_cast(UG_ENTITY* entity, UG_INTERFACE wanted);
