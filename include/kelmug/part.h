// One opened part file: its objects by type, and what belongs to the part as a whole.
#pragma once

#include <kelmug/entity.h>
#include <kelmug/file_properties.h>
#include <kelmug/settings.h>

struct UG_ASSEMBLY_OVERRIDE;    // assembly.h
struct UG_DEFAULT_REF_SET;      // assembly.h
struct UG_EXPRESSIONS;          // expressions.h
struct UG_LAYOUT;               // views.h
struct UG_MASS_PROPERTIES;      // body.h
struct UG_MATRIX4X4;            // geometry.h
struct UG_OCCURRENCE_OVERRIDE;  // assembly.h
struct UG_PART_ATTRIBUTES;      // attributes.h
struct UG_POINT_SET;            // geometry.h
struct UG_VIEW_BODY_LIST;       // views.h

/// The mass properties of a part are a record like those of a body.
typedef UG_MASS_PROPERTIES UG_ES_PART_ATTRIBUTE;

/// Order in which `UG_PART::GetEntities` gives bodies.
enum UG_BODY_ORDER : std::uint32_t {
  UG_BODIES_AS_CHAINED = 0,  ///< the part's own order
  UG_BODIES_AS_STORED = 1
};

/// Order in which NX lists components: what `UG_PART::GetNavigatorOrder` gives.
enum UG_NAVIGATOR_ORDER : std::uint32_t {
  UG_ORDER_CHRONOLOGICAL = 0,
  UG_ORDER_ALPHANUMERIC = 1,
  UG_ORDER_ALPHABETIC = 2,
  UG_ORDER_OF_USER = 3
};

/// A named set of objects, which can be groups themselves.
struct UG_GROUP {
  virtual const char* GetName() = 0;        ///< null when it has none
  virtual UG_ITERATOR* GetMembers() = 0;    ///< its objects and groups; `UG_ENTITY::GetType` tells what to cast to
  virtual UG_ITERATOR* GetSubGroups() = 0;  ///< the groups among them, without hidden ones; cast to `UG_GROUP`
  virtual std::uint8_t GetFlag() = 0;       ///< 1 for an open group, as stored
  virtual bool IsTopLevel() = 0;            ///< it is in no other group

  static UG_GROUP* cast(UG_ENTITY* entity) { return static_cast<UG_GROUP*>(kelmug_cast(entity, UG_INTERFACE_GROUP)); }

 protected:
  ~UG_GROUP() = default;
};

/// A part file and its model. Indexes run from 0, unless a line says otherwise.
struct UG_PART {
  virtual bool IsAssembly() = 0;        ///< it places other parts, or once did
  virtual bool IsRootPart() = 0;        ///< the file that `KELMUG::OpenFile` named, and no component
  virtual bool IsDocumentActive() = 0;  ///< its document is the active one, or has been
  virtual bool IsLoaded() = 0;          ///< its objects can be asked for
  /// Loads a part that waits for it, or that couldn't be loaded before; `GetLoadStatus` tells how it went. No component
  /// gives such a part, only `KELMUG::GetPartByIndex`: see "Parts on demand" in assembly.h. Ask anew then, as lists
  /// that you have stay as they are. Parts begin again with index 0: a sub-assembly can bring some that move the others.
  virtual void Load(KELMUG_OPTIONS option) = 0;
  virtual const ug_wchar* GetFilePath() = 0;  ///< as it was opened
  /// Why the part, or some of its objects, can't be read. `KELMUG_OK` also for one that waits for `Load`.
  virtual KELMUG_ERROR GetLoadStatus() = 0;

  /// All objects of a `UG_TYPE`, which tells what to cast them to, or of a `UG_BODY_KIND`. `flag` is a `UG_BODY_ORDER`.
  /// Curves that are drawn on a sheet are mostly listed too: `UG_ENTITY::IsViewDependent` tells them apart.
  virtual KELMUG_ERROR GetEntities(std::int32_t type, UG_ITERATOR*& entities,
                                   std::uint32_t flag = UG_BODIES_AS_STORED) = 0;

  virtual bool IsLayerVisible(std::uint32_t layer) = 0;           ///< layers have the numbers 1 to 256
  virtual std::uint32_t GetLayerStatus(std::uint32_t layer) = 0;  ///< `UG_LAYER_STATUS`
  virtual UG_LAYOUT* GetCurrentLayout() = 0;                      ///< views that were on the screen; null for none
  /// Null when a view of that name has no layers of its own.
  virtual UG_VISIBLE_LAYERS_IN_VIEW* GetVisibleLayersInView(const char* view_name) = 0;
  virtual std::int32_t GetNumLayerCategories() = 0;                        ///< for `GetLayerCategory`
  virtual UG_LAYER_CATEGORY* GetLayerCategory(std::int32_t index) = 0;     ///< null for an index out of range
  virtual UG_DEFAULT_SETTINGS* GetDefaultSettings(std::int32_t type) = 0;  ///< of a `UG_TYPE` or `UG_DEFAULTS_TYPE`
  virtual UG_PART_DISPLAYPROPERTIES* GetDisplayProperties() = 0;           ///< the part's unit and more
  virtual UG_FILE_PROPERTIES* GetFileProperties() = 0;                     ///< the release that wrote it and more
  virtual UG_SAVE_HISTORY* GetSaveHistory() = 0;                           ///< who saved it when

  virtual UG_PART_ATTRIBUTES* const* GetPartAttributes(std::uint32_t& count) = 0;  ///< its texts among the attributes
  /// Mass in kg, and 1 when it is stored. One of 0 was never computed.
  virtual void GetMassPropertyValue(double& value, std::uint8_t& present) = 0;
  /// A box around the part's own bodies on layers up to 256, without those of components. In metres whatever the part's
  /// unit: centre, half sizes, three axes, half diagonal. `KELMUG_DATA_NOT_AVAILABLE` for none.
  virtual KELMUG_ERROR GetBoundingBox(UG_MATRIX4X4*& box) = 0;
  virtual UG_MATRIX4X4* GetBoundingBoxData() = 0;                           ///< the same; an empty box for none
  virtual double GetSolidParameterB() = 0;                                  ///< distance tolerance of new bodies
  virtual double GetSolidParameterC() = 0;                                  ///< their angle tolerance, in degrees
  virtual void GetSolidParameterA(double& value, std::uint32_t& kind) = 0;  ///< density, and its `UG_DENSITY_UNIT`
  virtual UG_COLOR* GetColor(std::uint32_t index) = 0;                      ///< null for an index out of range
  virtual UG_COLOR* const* GetColors(std::uint32_t& count) = 0;             ///< all, by index; null when it has none

  virtual const ug_wchar* GetFamilyTemplatePath() = 0;  ///< of a family's member: the part with the family; else null
  virtual bool IsFamilyTemplate() = 0;                  ///< it has a part family: `UG_TYPE_PART_FAMILY`
  virtual bool IsFamilyInstance() = 0;                  ///< it is a member of a part family
  virtual UG_ENTITY* GetGdtViewObject() = 0;            ///< the view that shows tolerances; null for none
  virtual UG_EXPRESSIONS* GetExpressions() = 0;         ///< named values, such as lengths that the model is built with
  virtual KELMUG_ERROR GetAnnotations(UG_ITERATOR*& annotations) = 0;           ///< cast to `UG_ANNOTATION`
  virtual KELMUG_ERROR GetFeatures(UG_FEATURES*& features) = 0;                 ///< how the part was made
  virtual KELMUG_ERROR GetFeatureIterator(UG_FEATURE_ITERATOR*& features) = 0;  ///< the same as a list, in file order

  virtual std::int64_t GetNumAttributes() = 0;  ///< for `GetAttribute`
  /// Release its texts. Unchanged when it fails: `KELMUG_INVALID_PARAMETER` for an index out of range.
  virtual KELMUG_ERROR GetAttribute(std::int32_t index, UG_OBJECT_ATTRIBUTE& attribute) = 0;
  virtual std::int64_t GetNumPointSets() = 0;  ///< for `GetPointSet`
  /// Points that a feature made along curves or faces. Null when it fails.
  virtual KELMUG_ERROR GetPointSet(std::int32_t index, UG_POINT_SET*& point_set) = 0;

  virtual std::int32_t GetNumOccurrenceOverrides() = 0;  ///< for `GetOccurrenceOverride`
  /// A colour, layer, name or the like that this assembly gives to a component, or to an object in it. Release the
  /// attributes. Unchanged for an index out of range.
  virtual void GetOccurrenceOverride(std::int32_t index, UG_OCCURRENCE_OVERRIDE& override_record) = 0;
  virtual std::int32_t GetNumAssemblyOverrides() = 0;  ///< for `GetAssemblyOverride`
  /// The same for what a sub-assembly gives, and this assembly leaves so.
  virtual KELMUG_ERROR GetAssemblyOverride(std::int32_t index, UG_ASSEMBLY_OVERRIDE& override_record) = 0;
  virtual bool HasSbsmObjects() = 0;  ///< it has sheet metal features
  /// `UG_NAVIGATOR_ORDER`, and a mark of it as stored. `KELMUG_VERSION_NOT_APPLICABLE` before NX 9.
  virtual KELMUG_ERROR GetNavigatorOrder(std::uint32_t& kind, std::uint8_t& flag) = 0;
  virtual UG_ITERATOR* GetInstances() = 0;   ///< in that order; cast to `UG_INSTANCE`
  virtual UG_ITERATOR* GetComponents() = 0;  ///< in that order; cast to `UG_COMPONENT`

  virtual KELMUG_ERROR GetEsPartAttribute(UG_ES_PART_ATTRIBUTE& attribute) = 0;  ///< mass properties; zeros for none
  virtual std::uint64_t GetNumFonts() = 0;                                       ///< for `GetFont`
  /// Name and `UG_FONT_KIND` of a font, from index 1. Release the name. Unchanged when it fails.
  virtual KELMUG_ERROR GetFont(std::int32_t index, char*& name, std::uint32_t& kind) = 0;
  /// One of the colours in which sketches are drawn. `KELMUG_VERSION_NOT_APPLICABLE` before NX 1.
  virtual KELMUG_ERROR GetSketchColorA(UG_COLOR*& color) = 0;
  virtual KELMUG_ERROR GetSketchColorB(UG_COLOR*& color) = 0;  ///< another one
  /// The two sets with which NX opens it. `KELMUG_NO_WEIGHT_PROPERTIES` for a part that doesn't tell.
  virtual KELMUG_ERROR GetDefaultRefSetAndComponentSet(UG_DEFAULT_REF_SET& sets) = 0;
  /// Bodies that section views cut, with what they show in their place. Release each path, each list
  /// of entries, then the array.
  virtual KELMUG_ERROR GetViewBodyLists(std::uint32_t& count, UG_VIEW_BODY_LIST*& lists) = 0;
  virtual KELMUG_ERROR GetAcomFlag(std::uint8_t& flag) = 0;      ///< a switch among the part's settings, as stored
  virtual KELMUG_ERROR GetHeaderFlag(std::uint8_t& flag) = 0;    ///< 1 in files since NX 9
  virtual KELMUG_ERROR GetHeaderCodeB(std::uint32_t& code) = 0;  ///< `UG_CHARACTER_SET` of who saved it last
  virtual KELMUG_ERROR GetHeaderCodeA(std::uint32_t& code) = 0;  ///< `UG_CHARACTER_SET` of who began it
  /// The object with that handle; `KELMUG_INVALID_HANDLE` for none. `UG_ENTITY::GetType` tells what to cast it to.
  virtual KELMUG_ERROR GetEntityByHandle(const UG_ENTITY_HANDLE* handle, UG_ENTITY*& entity) = 0;
  virtual KELMUG_ERROR GetPartPreferences(UG_PART_PREFERENCES*& preferences) = 0;  ///< colours and line widths

 protected:
  ~UG_PART() = default;
};
