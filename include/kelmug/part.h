// One opened part file: its objects by type, and what belongs to the part as a whole.
#pragma once

#include <kelmug/entity.h>

struct UG_ASSEMBLY_OVERRIDE;
struct UG_DEFAULT_REF_SET;
struct UG_ES_PART_ATTRIBUTE;
struct UG_EXPRESSIONS;
struct UG_GDT_VIEW;
struct UG_LAYOUT;
struct UG_MATRIX4X4;
struct UG_OCCURRENCE_OVERRIDE;
struct UG_PART_ATTRIBUTES;
struct UG_PART_PREFERENCES;
struct UG_POINT_SET;
struct UG_VIEW_BODY_LIST;
struct UG_VISIBLE_LAYERS_IN_VIEW;

/// An entry of a part's colour table.
struct UG_COLOR {
  virtual double GetRed() = 0;  ///< 0 to 255, like the other two
  virtual double GetGreen() = 0;
  virtual double GetBlue() = 0;
  virtual std::uint32_t GetIndex() = 0;
  virtual const char* GetName() = 0;  ///< null when it has none

 protected:
  ~UG_COLOR() = default;
};

/// How objects of a type are displayed unless they say otherwise: see `UG_PART::GetDefaultSettings`. Sheet bodies have
/// the type 1002 there.
struct UG_DEFAULT_SETTINGS {
  virtual std::uint32_t GetColor() = 0;      ///< index into `UG_PART::GetColors`
  virtual std::uint32_t GetLineFont() = 0;   ///< 4 for what `UG_ENTITY::GetLineFont` calls 0, 8 for 1, and so on
  virtual std::uint32_t GetLineWidth() = 0;  ///< as stored

 protected:
  ~UG_DEFAULT_SETTINGS() = default;
};

/// A named set of layers.
struct UG_LAYER_CATEGORY {
  virtual std::int32_t GetNumLayers() = 0;
  virtual const std::uint32_t* GetLayers() = 0;  ///< not in ascending order; null when it has none
  virtual const char* GetName() = 0;
  virtual const char* GetDescription() = 0;  ///< null when it has none

 protected:
  ~UG_LAYER_CATEGORY() = default;
};

/// The two backgrounds of the display: shaded and wireframe views.
struct UG_BACKGROUND {
  std::uint32_t kind1;
  double values1[6];  ///< red, green, blue (0 to 255) of the top and of the bottom; -1 where a plain colour fills all
  std::uint32_t kind2;
  double values2[6];
};
static_assert(sizeof(void*) != 8 || sizeof(UG_BACKGROUND) == 112, "layout shared with hosts");

/// Unit, work view and work layer of a part.
struct UG_PART_DISPLAYPROPERTIES {
  virtual std::uint32_t GetUnits() = 0;                ///< 0 millimetres, 1 inches: the unit of all lengths of the part
  virtual const char* GetWorkViewMode() = 0;           ///< "Model" or "View Dependent"
  virtual const char* GetViewDependentViewName() = 0;  ///< "Not Available" unless the mode is "View Dependent"
  virtual const char* GetCurrentLayoutName() = 0;      ///< null when there is none
  virtual KELMUG_ERROR GetWorkView(UG_ENTITY*& view) = 0;
  virtual const char* GetWorkViewName() = 0;  ///< null when there is none
  virtual std::uint32_t GetWorkLayer() = 0;
  virtual double GetScale() = 0;
  virtual std::uint32_t GetGridMode() = 0;
  virtual std::uint8_t IsGridFlagA() = 0;
  virtual std::uint8_t IsGridFlagB() = 0;
  virtual std::uint32_t GetWorkViewCode() = 0;
  virtual void GetBackground(UG_BACKGROUND& background) = 0;

 protected:
  ~UG_PART_DISPLAYPROPERTIES() = default;
};

/// Facts about the file itself. Texts belong to the part; null where the file has none.
struct UG_FILE_PROPERTIES {
  virtual std::uint32_t GetHeaderValue() = 0;
  virtual const ug_wchar* GetHeaderTextA() = 0;
  virtual const ug_wchar* GetSegmentText() = 0;
  virtual const ug_wchar* GetReleaseName() = 0;  ///< release that wrote the file, as in "NX 12.0.0.27"
  virtual const ug_wchar* GetLastSaveText() = 0;
  virtual const ug_wchar* GetMachineName() = 0;
  virtual std::uint8_t IsPackedFormat() = 0;
  virtual const ug_wchar* GetCreationDate() = 0;        ///< MM/DD/YY, local time
  virtual const ug_wchar* GetCreationTime() = 0;        ///< HH:MM:SS, local time
  virtual void GetCreationDateTime(UG_DATE& date) = 0;  ///< local time
  virtual void GetHeaderDate(UG_DATE& date) = 0;        ///< UTC; zeros when none was read
  virtual const ug_wchar* GetModificationDate() = 0;    ///< of the last save; empty when there is none
  virtual const ug_wchar* GetModificationTime() = 0;
  virtual void GetLastSaveDateTime(UG_DATE& date) = 0;  ///< local time
  virtual const ug_wchar* GetStoredName() = 0;
  virtual const ug_wchar* GetHeaderTextB() = 0;

 protected:
  ~UG_FILE_PROPERTIES() = default;
};

/// A save of a part, or a note on one. The host releases each text with `KELMUG::DeleteMemory`; those that the file
/// doesn't have are null.
struct UG_SAVE_RECORD {
  std::uint32_t number;  ///< of the save; a note on a save repeats it
  char* save_text;       ///< time and date
  char* machine_name;    ///< kind of computer, as in "NT x64"
  char* user;
  char* release;  ///< release that saved the part, or a note such as "Part renamed from ..."
  UG_DATE date;   ///< local time
};
static_assert(sizeof(void*) != 8 || sizeof(UG_SAVE_RECORD) == 56, "layout shared with hosts");

/// The saves of a part, oldest first. Old ones can be missing.
struct UG_SAVE_HISTORY {
  virtual std::uint32_t GetLastCode() = 0;                            ///< number of the last save
  virtual void GetSaveTexts(char**& texts, std::int32_t& count) = 0;  ///< release each text and the array
  virtual bool IsSavedAfter(const UG_DATE* date) = 0;                 ///< `date` in local time
  virtual bool IsSavedAfterDate(std::uint32_t yyyymmdd) = 0;
  virtual std::int32_t GetNumRecords() = 0;
  virtual void GetRecord(std::int32_t index, UG_SAVE_RECORD& record) = 0;  ///< empty for an index out of range

 protected:
  ~UG_SAVE_HISTORY() = default;
};

/// A part file and its model. Objects, lists and texts belong to the part unless a line says otherwise.
struct UG_PART {
  virtual bool IsAssembly() = 0;
  virtual bool IsRootPart() = 0;        ///< the file that `KELMUG::OpenFile` named
  virtual bool IsDocumentActive() = 0;  ///< its document is the active one, or has been
  virtual bool IsLoaded() = 0;
  virtual void Load(KELMUG_OPTIONS option) = 0;  ///< `GetLoadStatus` tells how it went
  virtual const ug_wchar* GetFilePath() = 0;
  virtual KELMUG_ERROR GetLoadStatus() = 0;
  /// All objects of a type (`UG_TYPE`). With `flag` 0 bodies come in the order in which the part lists them.
  /// Curves and points that are drawn on a sheet leave their lists once drawings were asked for. `GetLoadStatus` tells
  /// when some objects couldn't be read.
  virtual KELMUG_ERROR GetEntities(std::int32_t type, UG_ITERATOR*& entities, std::uint32_t flag = 1) = 0;
  virtual bool IsLayerVisible(std::uint32_t layer) = 0;
  /// 0 work layer, 1 selectable, 2 visible, 3 hidden, 4 when the part can't be loaded.
  virtual std::uint32_t GetLayerStatus(std::uint32_t layer) = 0;
  virtual UG_LAYOUT* GetCurrentLayout() = 0;
  virtual UG_VISIBLE_LAYERS_IN_VIEW* GetVisibleLayersInView(const char* view_name) = 0;
  virtual std::int32_t GetNumLayerCategories() = 0;
  virtual UG_LAYER_CATEGORY* GetLayerCategory(std::int32_t index) = 0;
  virtual UG_DEFAULT_SETTINGS* GetDefaultSettings(std::int32_t type) = 0;
  virtual UG_PART_DISPLAYPROPERTIES* GetDisplayProperties() = 0;
  virtual UG_FILE_PROPERTIES* GetFileProperties() = 0;
  virtual UG_SAVE_HISTORY* GetSaveHistory() = 0;
  virtual UG_PART_ATTRIBUTES* const* GetPartAttributes(std::uint32_t& count) = 0;
  virtual void GetMassPropertyValue(double& value, std::uint8_t& present) = 0;
  virtual KELMUG_ERROR GetBoundingBox(UG_MATRIX4X4*& box) = 0;  ///< 39 when the file has none
  virtual UG_MATRIX4X4* GetBoundingBoxData() = 0;
  virtual double GetSolidParameterB() = 0;                                  ///< distance tolerance of modeling
  virtual double GetSolidParameterC() = 0;                                  ///< its angle tolerance, in degrees
  virtual void GetSolidParameterA(double& value, std::uint32_t& kind) = 0;  ///< density of new bodies; code of its unit
  virtual UG_COLOR* GetColor(std::uint32_t index) = 0;                      ///< null for an index outside the table
  virtual UG_COLOR* const* GetColors(std::uint32_t& count) = 0;             ///< the part's own table, by colour index
  virtual const ug_wchar* GetFamilyTemplatePath() = 0;
  virtual bool IsFamilyTemplate() = 0;
  virtual bool IsFamilyInstance() = 0;
  virtual UG_GDT_VIEW* GetGdtViewObject() = 0;
  virtual UG_EXPRESSIONS* GetExpressions() = 0;
  virtual KELMUG_ERROR GetAnnotations(UG_ITERATOR*& annotations) = 0;
  virtual KELMUG_ERROR GetFeatures(UG_FEATURES*& features) = 0;
  virtual KELMUG_ERROR GetFeatureIterator(UG_FEATURE_ITERATOR*& features) = 0;
  virtual std::int64_t GetNumAttributes() = 0;
  virtual KELMUG_ERROR GetAttribute(std::int32_t index, UG_OBJECT_ATTRIBUTE& attribute) = 0;  ///< release its texts
  virtual std::int64_t GetNumPointSets() = 0;
  virtual KELMUG_ERROR GetPointSet(std::int32_t index, UG_POINT_SET*& point_set) = 0;
  virtual std::int32_t GetNumOccurrenceOverrides() = 0;
  virtual void GetOccurrenceOverride(std::int32_t index, UG_OCCURRENCE_OVERRIDE& override_record) = 0;
  virtual std::int32_t GetNumAssemblyOverrides() = 0;
  virtual KELMUG_ERROR GetAssemblyOverride(std::int32_t index, UG_ASSEMBLY_OVERRIDE& override_record) = 0;
  virtual bool HasSbsmObjects() = 0;
  virtual KELMUG_ERROR GetNavigatorOrder(std::uint32_t& kind, std::uint8_t& flag) = 0;
  virtual UG_ITERATOR* GetInstances() = 0;
  virtual UG_ITERATOR* GetComponents() = 0;
  virtual KELMUG_ERROR GetEsPartAttribute(UG_ES_PART_ATTRIBUTE& attribute) = 0;
  virtual std::uint64_t GetNumFonts() = 0;
  virtual KELMUG_ERROR GetFont(std::int32_t index, char*& name, std::uint32_t& kind) = 0;  ///< from 1; release the name
  virtual KELMUG_ERROR GetSketchColorA(UG_COLOR*& color) = 0;
  virtual KELMUG_ERROR GetSketchColorB(UG_COLOR*& color) = 0;
  virtual KELMUG_ERROR GetDefaultRefSetAndComponentSet(UG_DEFAULT_REF_SET& sets) = 0;
  virtual KELMUG_ERROR GetViewBodyLists(std::uint32_t& count, UG_VIEW_BODY_LIST*& lists) = 0;
  virtual KELMUG_ERROR GetAcomFlag(std::uint8_t& flag) = 0;
  virtual KELMUG_ERROR GetHeaderFlag(std::uint8_t& flag) = 0;
  virtual KELMUG_ERROR GetHeaderCodeB(std::uint32_t& code) = 0;
  virtual KELMUG_ERROR GetHeaderCodeA(std::uint32_t& code) = 0;
  virtual KELMUG_ERROR GetEntityByHandle(const UG_ENTITY_HANDLE* handle, UG_ENTITY*& entity) = 0;
  virtual KELMUG_ERROR GetPartPreferences(UG_PART_PREFERENCES*& preferences) = 0;

 protected:
  ~UG_PART() = default;
};
