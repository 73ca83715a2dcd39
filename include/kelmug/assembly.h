// Assemblies: the parts that a part is built of, where they stand, and what they show.
//
//   void walk(UG_COMPONENT* component) {
//     for (UG_ENTITY* child : *component->GetChildren()) walk(UG_COMPONENT::cast(child));
//   }
//   if (UG_COMPONENT* top = KELMUG::GetRootComponent()) walk(top);
//
// A component file is opened when somebody asks for what is in it, and once however often it is used.
//
// Parts on demand. With `KELMUG_REGISTER_COMPONENTS`, the part of each component waits until you load it, and only then
// does a sub-assembly tell what stands below it now. The component leads to its part by the name of the file:
//
//   UG_PART* load_part_of(UG_COMPONENT* component) {
//     const ug_wchar* path = component->GetPartFilePath();
//     for (int i = 0; path && i < KELMUG::GetNumOfAllParts() && !component->GetPart(); ++i) {
//       UG_PART* part = KELMUG::GetPartByIndex(i);
//       if (part->GetFilePath() == std::basic_string<ug_wchar>(path)) part->Load(KELMUG_REGISTER_COMPONENTS);
//     }
//     return component->GetPart();
//   }
//
// Where things stand. What a component shows has the coordinates and the unit of its own part: left so, all bodies of an
// assembly lie at its origin. With `const double* m = component->GetTransform()->GetValues()`, a point p of the part
// stands at p' = R p + t in the assembly:
//
//   x' = m[0] x + m[1] y + m[2]  z + m[3]
//   y' = m[4] x + m[5] y + m[6]  z + m[7]
//   z' = m[8] x + m[9] y + m[10] z + m[11]
//
// - Directions turn likewise, without t.
// - One transform leads through all levels to the part at the top, and t is in the unit of that part. Bring p to it first:
//   an assembly can mix inches and millimetres, and 25.4 mm are an inch.
// - That holds for points, curves and the vertices of meshes. In metres, whatever the parts' units, are boxes
//   (`UG_BODY::GetBodyBox`), exact geometry (`UG_BODY::ExportBody`) and JT data (`UG_FACETED_MODEL::GetJtData`).
//
// examples/place.cpp writes a whole assembly as one mesh.
//
// What a component shows has the colour, layer and the like that it has there; so have a body's faces and edges. All else
// is as in its part:
//
// - `UG_ENTITY::HasOwnColor` tells whether an assembly gives it a colour of its own.
// - Its handle is for `component->GetPart()`. Other parts find nothing by it, or another object.
// - The edges of a face, the faces of an edge, features and all that a mesh names are the part's own objects.
// - Only these are known to groups, views, annotations and tolerances.
#pragma once

#include <kelmug/entity.h>

struct UG_COMPONENT;
struct UG_EXPRESSION_INFO;   // expressions.h
struct UG_FAMILY_ATTRIBUTE;  // expressions.h
struct UG_MASS_PROPERTIES;   // body.h
struct UG_MATRIX4X4;         // geometry.h
struct UG_PART;              // part.h
struct UG_PART_FAMILY;       // expressions.h
struct UG_REFERENCE_SET;

/// How much of a part a component stands for: `UG_COMPONENT_OVERRIDE_DATA::quantity_kind`.
enum UG_QUANTITY_KIND : std::uint32_t {
  UG_QUANTITY_NONE = 0,     ///< one of it
  UG_QUANTITY_COUNT = 1,    ///< so many
  UG_QUANTITY_MEASURE = 2,  ///< a length or the like, which isn't given
  UG_QUANTITY_AS_REQUIRED = 3
};

/// What a component has in place of what its part says.
struct UG_COMPONENT_OVERRIDE_DATA {
  std::uint8_t has_color;         ///< 1: all of it has the component's colour
  std::uint8_t has_layer;         ///< 1: the same for the layer
  std::uint8_t has_translucency;  ///< 1: the same for the translucency
  std::uint8_t is_optional;       ///< 1: the product can be built without it
  std::uint32_t quantity_kind;    ///< `UG_QUANTITY_KIND`
  union {
    std::uint32_t count;  ///< of `UG_QUANTITY_COUNT`
    const char* text;     ///< of `UG_QUANTITY_AS_REQUIRED`: "A/R"
  } quantity;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_COMPONENT_OVERRIDE_DATA) == 16, "layout shared with hosts");

/// Names a component below the top of an assembly, across sessions.
struct UG_OCCURRENCE_PATH {
  std::int32_t count;  ///< of the next member; 0 for the top itself
  std::int32_t* ids;   ///< of the instances that lead to it, its own first; release it
};
static_assert(sizeof(void*) != 8 || sizeof(UG_OCCURRENCE_PATH) == 16, "layout shared with hosts");

/// The save that changed a component last.
struct UG_MOD_INFO {
  virtual std::uint32_t GetModificationCode() = 0;  ///< number of that save

 protected:
  ~UG_MOD_INFO() = default;
};

/// A part at its place in an assembly. `UG_ENTITY` tells its colour, layer and name; `AsEntity` gives that.
struct UG_COMPONENT {
  /// What it shows of its part's objects of a `UG_TYPE` or `UG_BODY_KIND`, see above; `flag` is a `UG_BODY_ORDER`. Their
  /// status, the layers of the part at the top and `GetRecordFlag` tell what is hidden; a hidden component can show some.
  /// A cast to `UG_LINE` gives the same for all components that show the line.
  /// `KELMUG_PART_NOT_LOADED` for one that isn't to be shown, or whose file can't be opened: see `GetLoadStatus`. The top
  /// gives its part's own objects, with bodies as stored. Ask the parts for definitions, tolerances and dimension sets.
  virtual KELMUG_ERROR GetEntities(std::uint32_t type, UG_ITERATOR*& entities, std::uint32_t flag = 1) = 0;
  /// Where it stands in the part at the top, in the unit of that: see above.
  virtual UG_MATRIX4X4* GetTransform() = 0;
  virtual UG_ITERATOR* GetChildren() = 0;         ///< cast to `UG_COMPONENT`; a missing sub-assembly can have some too
  virtual UG_ITERATOR* GetOrderedChildren() = 0;  ///< the same in the order in which NX lists them
  virtual const ug_wchar* GetPartFilePath() = 0;  ///< where its file was found, or was looked for; null for none
  virtual UG_PART* GetPart() = 0;                 ///< null when it isn't loaded: see `GetLoadStatus`
  virtual UG_COMPONENT* GetParent() = 0;          ///< null for the top
  /// What it shows of its part: a reference set, "Entire Part" or "None" for all, "Empty" for nothing.
  virtual const char* GetReferenceSetName() = 0;
  virtual UG_MOD_INFO* GetModInfo() = 0;  ///< belongs to the component
  /// Loads the part, as `GetPart` does. `KELMUG_PART_FILE_NOT_FOUND`, or why the file can't be loaded;
  /// `KELMUG_PART_NOT_LOADED` for one whose part waits for `UG_PART::Load`, or that load options or a reference set leave
  /// out; `KELMUG_INVALID_COMPONENT_VERSION` when the file found is another part of that name.
  virtual KELMUG_ERROR GetLoadStatus() = 0;
  virtual bool GetRecordFlag() = 0;  ///< it is suppressed: NX shows nothing of it, nor of what stands below
  virtual void GetOverrideData(UG_COMPONENT_OVERRIDE_DATA& data) = 0;
  /// Its record in the part that places it. Null for the top, and below a sub-assembly that isn't loaded.
  virtual struct UG_INSTANCE* GetInstance() = 0;
  /// The same component further up: `context` places, at any depth, the part to whose tree this one belongs. A component
  /// of the tree that has `context`, or one that the opened file stores, is itself; null when there is none.
  virtual UG_COMPONENT* FindOccurrence(UG_COMPONENT* context) = 0;
  virtual UG_ENTITY* AsEntity() = 0;
  /// With the centre in the coordinates of its part, wherever it stands. Zeros when none are stored.
  virtual KELMUG_ERROR GetMassProperties(UG_MASS_PROPERTIES& properties) = 0;
  virtual KELMUG_ERROR GetOccurrencePath(UG_OCCURRENCE_PATH& path) = 0;

  static UG_COMPONENT* cast(UG_ENTITY* entity) {
    return static_cast<UG_COMPONENT*>(kelmug_cast(entity, UG_INTERFACE_COMPONENT));
  }

 protected:
  ~UG_COMPONENT() = default;
};

/// What a family gave to one of its members.
struct UG_FAMILY_INSTANCE_DATA {
  UG_PART_FAMILY* family;           ///< null when the part is no member of one
  std::int32_t count;               ///< of the next two
  UG_FAMILY_ATTRIBUTE* attributes;  ///< release it
  const char** values;              ///< as texts
};
static_assert(sizeof(void*) != 8 || sizeof(UG_FAMILY_INSTANCE_DATA) == 32, "layout shared with hosts");

/// The record with which an assembly places a part.
struct UG_INSTANCE {
  virtual const ug_wchar* GetPartFileName() = 0;  ///< without folder; null for none
  virtual UG_PART* GetPart() = 0;                 ///< that it places; null when it isn't loaded
  virtual UG_PART* GetParentPart() = 0;           ///< in which it stands
  virtual UG_MATRIX4X4* GetTransform() = 0;       ///< where it stands in `GetParentPart`, in the unit of that
  virtual UG_REFERENCE_SET* GetReferenceSet() = 0;
  virtual UG_COMPONENT* GetComponent() = 0;  ///< that it makes in its part; null for none
  virtual KELMUG_ERROR GetLoadStatus() = 0;  ///< as `UG_COMPONENT::GetLoadStatus`
  virtual bool GetRecordFlag() = 0;          ///< as `UG_COMPONENT::GetRecordFlag`
  virtual void GetFamilyInstanceData(UG_FAMILY_INSTANCE_DATA& data) = 0;
  virtual UG_ENTITY* AsEntity() = 0;

  static UG_INSTANCE* cast(UG_ENTITY* entity) {
    return static_cast<UG_INSTANCE*>(kelmug_cast(entity, UG_INTERFACE_INSTANCE));
  }

 protected:
  ~UG_INSTANCE() = default;
};

/// A named selection of a part's objects, which is all that a component shows of it.
struct UG_REFERENCE_SET {
  /// Its members of a `UG_TYPE`, as `UG_PART::GetEntities` gives them; instances and components in the order of the set.
  virtual KELMUG_ERROR GetEntities(std::uint32_t type, UG_ITERATOR*& entities, std::uint32_t flag = 1) = 0;
  virtual const char* GetName() = 0;
  virtual UG_ITERATOR* GetInstances() = 0;   ///< the same in the order in which NX lists them; cast to `UG_INSTANCE`
  virtual UG_ITERATOR* GetComponents() = 0;  ///< cast to `UG_COMPONENT`

  static UG_REFERENCE_SET* cast(UG_ENTITY* entity) {
    return static_cast<UG_REFERENCE_SET*>(kelmug_cast(entity, UG_INTERFACE_REFERENCE_SET));
  }

 protected:
  ~UG_REFERENCE_SET() = default;
};

/// What an assembly has changed of an object in one of its components. `UG_ENTITY` tells the colour, layer and name that
/// it has there. A colour index outside 1 to 255 and a layer outside 1 to 256 mean: as in its own part.
struct UG_ENTITY_OCCURRENCE {
  virtual std::int32_t GetEntityType() = 0;                  ///< of faces, edges and bodies; -1 for others
  virtual const UG_ENTITY_HANDLE* GetPrototypeHandle() = 0;  ///< of the object in its own part; belongs to this
  virtual UG_ENTITY* GetComponent() = 0;                     ///< cast to `UG_COMPONENT`

  static UG_ENTITY_OCCURRENCE* cast(UG_ENTITY* entity) {
    return static_cast<UG_ENTITY_OCCURRENCE*>(kelmug_cast(entity, UG_INTERFACE_ENTITY_OCCURRENCE));
  }

 protected:
  ~UG_ENTITY_OCCURRENCE() = default;
};

/// Transform of a component that an assembly above has changed.
struct UG_INSTANCE_OVERRIDE {
  std::int32_t count;       ///< of the next member
  std::uint32_t* ids;       ///< persistent ids of the instances that it holds for
  UG_MATRIX4X4* transform;  ///< within the component above
};
static_assert(sizeof(void*) != 8 || sizeof(UG_INSTANCE_OVERRIDE) == 24, "layout shared with hosts");

/// What an assembly has changed of a component, or of an object in one. What it left as it was is 65535 or null.
struct UG_OCCURRENCE_OVERRIDE {
  UG_ENTITY* object;                        ///< the component, or the object in its own part
  UG_ENTITY* component;                     ///< in which the object is; null for a component itself
  UG_ENTITY* body;                          ///< of a face; cast to `UG_BODY`
  const char* name;                         ///< belongs to the part
  std::uint16_t color;                      ///< for `UG_PART::GetColor` of the assembly
  std::uint16_t layer;                      ///< 1 to 256
  std::uint16_t line_style;                 ///< as `UG_ENTITY::GetLineStyle`
  std::uint16_t translucency;               ///< from 0 to 100
  std::uint8_t display_status;              ///< `UG_DISPLAY_STATUS`
  std::uint8_t record_flag;                 ///< `UG_COMPONENT::GetRecordFlag`; 0 for an object
  std::uint32_t attribute_count;            ///< of the next member
  UG_OBJECT_ATTRIBUTE* attributes;          ///< release them
  UG_ENTITY* display_material;              ///< cast to `UG_DISP_MATERIAL`
  UG_ENTITY* texture;                       ///< cast to `UG_DISP_TEXTURE`
  UG_MATRIX4X4* transform;                  ///< of a component that stands elsewhere: where it is now
  UG_INSTANCE_OVERRIDE* instance_override;  ///< the same as stored
};
static_assert(sizeof(void*) != 8 || sizeof(UG_OCCURRENCE_OVERRIDE) == 88, "layout shared with hosts");

/// What `UG_ASSEMBLY_OVERRIDE::kinds` lists.
enum UG_OVERRIDE_KIND : std::uint32_t {
  UG_OVERRIDDEN_COLOR = 0,
  UG_OVERRIDDEN_DISPLAY_STATUS = 1,
  UG_OVERRIDDEN_LAYER = 2,
  UG_OVERRIDDEN_LINE_STYLE = 3,
  UG_OVERRIDDEN_TRANSLUCENCY = 4,
  UG_OVERRIDDEN_NAME = 5,
  UG_OVERRIDDEN_DISPLAY_MATERIAL = 6,
  UG_OVERRIDDEN_TEXTURE = 7,
  UG_OVERRIDDEN_ATTRIBUTES = 8,
  UG_OVERRIDDEN_RECORD_FLAG = 9
};

/// An attribute that a sub-assembly gives.
struct UG_OVERRIDDEN_ATTRIBUTE {
  const char* title;
  std::uint32_t is_new;  ///< 1 when the object has none of that title itself
};
static_assert(sizeof(void*) != 8 || sizeof(UG_OVERRIDDEN_ATTRIBUTE) == 16, "layout shared with hosts");

/// What a sub-assembly has changed, and the assembly above it leaves so. `UG_OCCURRENCE_OVERRIDE` of the sub-assembly has
/// the values. All that it points to belongs to the part.
struct UG_ASSEMBLY_OVERRIDE {
  std::uint32_t path_count;       ///< of the next member
  const std::uint32_t* path;      ///< as `UG_OCCURRENCE_PATH::ids`, for the component that has the change
  UG_ENTITY* object;              ///< the component, or the object in its own part
  std::uint32_t kind_count;       ///< of the next member
  const std::uint32_t* kinds;     ///< each a `UG_OVERRIDE_KIND`
  std::uint32_t attribute_count;  ///< of the next member
  const UG_OVERRIDDEN_ATTRIBUTE* attributes;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_ASSEMBLY_OVERRIDE) == 56, "layout shared with hosts");

/// With which a part opens: see `UG_PART::GetDefaultRefSetAndComponentSet`.
struct UG_DEFAULT_REF_SET {
  UG_ENTITY* reference_set;  ///< cast to `UG_REFERENCE_SET`; null for the whole part
  UG_ENTITY* component_set;  ///< cast to `UG_COMPONENT_GROUP`; null for a part that places nothing
};
static_assert(sizeof(void*) != 8 || sizeof(UG_DEFAULT_REF_SET) == 16, "layout shared with hosts");

/// A part file that an assembly uses.
struct UG_BOM_ITEM_DATA {
  char* file_name;
  char* folder;                   ///< without a separator at its end; empty for none
  std::uint32_t quantity;         ///< of its components at all levels
  std::uint32_t is_sub_assembly;  ///< 1 when other components stand below it
};
static_assert(sizeof(void*) != 8 || sizeof(UG_BOM_ITEM_DATA) == 24, "layout shared with hosts");

/// A line of a bill of materials.
struct UG_BOM_Item {
  virtual const UG_BOM_ITEM_DATA* GetData() = 0;  ///< belongs to the item
  virtual UG_BOM_Item* GetNext() = 0;             ///< null behind the last one

 protected:
  ~UG_BOM_Item() = default;
};

/// The part files that an assembly uses, also missing ones, in the order of their paths. Parts that a host loads
/// afterwards don't change it.
struct UG_BOM {
  virtual UG_BOM_Item* GetFirstItem() = 0;

 protected:
  ~UG_BOM() = default;
};

/// A named selection of components.
struct UG_COMPONENT_GROUP {
  virtual const char* GetName() = 0;
  virtual std::int64_t GetNumComponents() = 0;  ///< for `GetComponent`
  /// Cast it to `UG_COMPONENT`. `KELMUG_INVALID_PARAMETER` for an index out of range.
  virtual KELMUG_ERROR GetComponent(std::int32_t index, UG_ENTITY*& component) = 0;

  static UG_COMPONENT_GROUP* cast(UG_ENTITY* entity) {
    return static_cast<UG_COMPONENT_GROUP*>(kelmug_cast(entity, UG_INTERFACE_COMPONENT_GROUP));
  }

 protected:
  ~UG_COMPONENT_GROUP() = default;
};

/// Something that a constraint ties: an object of a component or of the assembly itself, or a whole component.
struct UG_CONSTRAINT_REFERENCE {
  virtual UG_ENTITY* GetGeometry() = 0;  ///< in the part of the component; null when it can't be found
  /// That shows it, for an object of the assembly itself the top. Cast it to `UG_COMPONENT`; null for none.
  virtual UG_ENTITY* GetComponent() = 0;
  virtual UG_ENTITY* GetMovableComponent() = 0;  ///< the one that the constraint can move; null for none
  /// x, y, z in the part that has the constraint, not in that of the object: on it, or on the axis of a round face.
  /// Zeros where the constraint needs none.
  virtual KELMUG_ERROR GetPoint(double* point) = 0;
  virtual std::uint32_t GetKind() = 0;  ///< 1 or 2, as stored, or 0

 protected:
  ~UG_CONSTRAINT_REFERENCE() = default;
};

/// Keeps components in place to each other.
struct UG_CONSTRAINT {
  virtual std::uint32_t GetType() = 0;   ///< a code, as stored; those of type 3 and 11 tie whole components
  virtual std::uint32_t GetCode1() = 0;  ///< a further code, as stored
  virtual std::uint32_t GetCode2() = 0;  ///< another one
  /// As many as it names. Those that nobody finds are left out of `GetReference`.
  virtual KELMUG_ERROR GetNumReferences(std::uint32_t& count) = 0;
  /// `KELMUG_INVALID_PARAMETER` for an index out of range.
  virtual KELMUG_ERROR GetReference(std::int32_t index, UG_CONSTRAINT_REFERENCE*& reference) = 0;
  /// Its distance or angle; null for none.
  virtual KELMUG_ERROR GetExpression(const UG_EXPRESSION_INFO*& expression) = 0;
  virtual std::uint8_t GetDisplayedFlag() = 0;  ///< 1 when it is drawn
  virtual std::uint8_t IsInherited() = 0;       ///< 1 when it comes from a constraint of a sub-assembly
  virtual KELMUG_ERROR GetSourceConstraint(
      UG_ENTITY*& source) = 0;                                   ///< that one; cast to `UG_CONSTRAINT`; null for none
  virtual KELMUG_ERROR GetComponent(UG_ENTITY*& component) = 0;  ///< whose part has that one; cast to `UG_COMPONENT`

  static UG_CONSTRAINT* cast(UG_ENTITY* entity) {
    return static_cast<UG_CONSTRAINT*>(kelmug_cast(entity, UG_INTERFACE_CONSTRAINT));
  }

 protected:
  ~UG_CONSTRAINT() = default;
};

/// A body of a component that an assembly made its own.
struct UG_PROMOTION {
  virtual std::uint32_t GetSourceBodyTag() = 0;  ///< persistent id of the body in the part of the component
  virtual UG_ENTITY* GetBody() = 0;              ///< in the assembly; cast to `UG_BODY`; null for none
  virtual UG_ENTITY* GetComponent() = 0;         ///< from which it comes; cast to `UG_COMPONENT`; null for none

  static UG_PROMOTION* cast(UG_ENTITY* entity) {
    return static_cast<UG_PROMOTION*>(kelmug_cast(entity, UG_INTERFACE_PROMOTION));
  }

 protected:
  ~UG_PROMOTION() = default;
};
