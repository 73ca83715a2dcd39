// Assemblies: the parts that a part is built of, where they stand, and what they show.
//
//   void walk(UG_COMPONENT* component) {
//     for (UG_ENTITY* child : *component->GetChildren()) walk(UG_COMPONENT::cast(child));
//   }
//   if (UG_COMPONENT* top = KELMUG::GetRootComponent()) walk(top);
//
// A component file is opened when somebody asks for what is in it, and once however often it is used.
#pragma once

#include <kelmug/entity.h>

struct UG_COMPONENT;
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
  /// What it shows of its part's objects of a `UG_TYPE` or `UG_BODY_KIND`; `flag` is a `UG_BODY_ORDER`. Their colour,
  /// layer and the like are those that they have here, but geometry is the part's: apply `GetTransform` to it. So a cast
  /// to `UG_LINE` gives the same for all components that show the line. Bodies, faces and edges know their place.
  /// `KELMUG_PART_NOT_LOADED` for a component that isn't to be shown. The top gives its part's own objects.
  virtual KELMUG_ERROR GetEntities(std::uint32_t type, UG_ITERATOR*& entities, std::uint32_t flag = 1) = 0;
  /// Where it stands in the assembly, in the unit of the part at the top.
  virtual UG_MATRIX4X4* GetTransform() = 0;
  virtual UG_ITERATOR* GetChildren() = 0;         ///< cast to `UG_COMPONENT`
  virtual UG_ITERATOR* GetOrderedChildren() = 0;  ///< the same in the order in which NX lists them
  virtual const ug_wchar* GetPartFilePath() = 0;  ///< where its file was found, or was looked for; null for none
  virtual UG_PART* GetPart() = 0;                 ///< null when it can't be loaded: see `GetLoadStatus`
  virtual UG_COMPONENT* GetParent() = 0;          ///< null for the top
  /// What it shows of its part: a reference set, "Entire Part" or "None" for all, "Empty" for nothing.
  virtual const char* GetReferenceSetName() = 0;
  virtual UG_MOD_INFO* GetModInfo() = 0;  ///< belongs to the component
  /// `KELMUG_PART_FILE_NOT_FOUND`, or why the file can't be loaded; `KELMUG_PART_NOT_LOADED` for one that load options or
  /// a reference set leave out; `KELMUG_INVALID_COMPONENT_VERSION` when the file found is another part of that name.
  virtual KELMUG_ERROR GetLoadStatus() = 0;
  virtual bool GetRecordFlag() = 0;  ///< a mark of it, as stored
  virtual void GetOverrideData(UG_COMPONENT_OVERRIDE_DATA& data) = 0;
  virtual struct UG_INSTANCE* GetInstance() = 0;  ///< its record in the part that places it; null for the top
  /// The same component further up: `context` places, at any depth, the part to whose tree this one belongs. A component
  /// of the tree that has `context` is itself; null when there is none.
  virtual UG_COMPONENT* FindOccurrence(UG_COMPONENT* context) = 0;
  virtual UG_ENTITY* AsEntity() = 0;
  virtual KELMUG_ERROR GetMassProperties(UG_MASS_PROPERTIES& properties) = 0;  ///< zeros when none are stored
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
  virtual UG_PART* GetPart() = 0;                 ///< that it places; null when it can't be loaded
  virtual UG_PART* GetParentPart() = 0;           ///< in which it stands
  virtual UG_MATRIX4X4* GetTransform() = 0;       ///< within that part, in its unit
  virtual UG_REFERENCE_SET* GetReferenceSet() = 0;
  virtual UG_COMPONENT* GetComponent() = 0;  ///< that it makes in its part; null for none
  virtual KELMUG_ERROR GetLoadStatus() = 0;  ///< as `UG_COMPONENT::GetLoadStatus`
  virtual bool GetRecordFlag() = 0;          ///< a mark of it, as stored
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
  /// Its members of a `UG_TYPE`, as `UG_PART::GetEntities` gives them.
  virtual KELMUG_ERROR GetEntities(std::uint32_t type, UG_ITERATOR*& entities, std::uint32_t flag = 1) = 0;
  virtual const char* GetName() = 0;
  virtual UG_ITERATOR* GetInstances() = 0;   ///< of the components below; cast to `UG_INSTANCE`
  virtual UG_ITERATOR* GetComponents() = 0;  ///< cast to `UG_COMPONENT`

  static UG_REFERENCE_SET* cast(UG_ENTITY* entity) {
    return static_cast<UG_REFERENCE_SET*>(kelmug_cast(entity, UG_INTERFACE_REFERENCE_SET));
  }

 protected:
  ~UG_REFERENCE_SET() = default;
};

/// A part file that an assembly uses.
struct UG_BOM_ITEM_DATA {
  char* file_name;
  char* folder;                   ///< without a separator at its end; empty for none
  std::uint32_t quantity;         ///< of its components at all levels
  std::uint32_t is_sub_assembly;  ///< 1 when it places parts itself
};
static_assert(sizeof(void*) != 8 || sizeof(UG_BOM_ITEM_DATA) == 24, "layout shared with hosts");

/// A line of a bill of materials.
struct UG_BOM_Item {
  virtual const UG_BOM_ITEM_DATA* GetData() = 0;  ///< belongs to the item
  virtual UG_BOM_Item* GetNext() = 0;             ///< null behind the last one

 protected:
  ~UG_BOM_Item() = default;
};

/// The part files that an assembly uses, in the order of their paths.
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
