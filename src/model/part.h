// One opened part file. This header is an index: what serves one subsystem is declared here and defined in the
// subsystem's folder, and the data sit in small members.
#pragma once

#include <kelmug/part.h>

#include <atomic>
#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "model/color.h"
#include "model/default_settings.h"
#include "model/display_properties.h"
#include "model/file_properties.h"
#include "model/layers.h"
#include "model/lazy.h"
#include "model/listed_objects.h"
#include "model/part_registry.h"
#include "reader/container.h"
#include "reader/external_references.h"
#include "reader/load_plan.h"
#include "reader/part_header.h"
#include "reader/segment.h"

namespace kelmug {

class ug_ps_partition;
class ug_solid;

class ug_part final : public UG_PART {
 public:
  ug_part(part_registry& owner, bool is_root);
  ug_part(const ug_part&) = delete;
  ug_part& operator=(const ug_part&) = delete;
  ~ug_part();

  // --- for hosts, in the order of the interface ---
  bool IsAssembly() override { return is_assembly_; }
  bool IsRootPart() override { return is_root_; }
  bool IsDocumentActive() override { return owner_.is_active(); }
  bool IsLoaded() override;
  void Load(KELMUG_OPTIONS option) override;
  const ug_wchar* GetFilePath() override { return path_.empty() ? nullptr : path_.c_str(); }
  KELMUG_ERROR GetLoadStatus() override { return status_; }
  KELMUG_ERROR GetEntities(std::int32_t type, UG_ITERATOR*& entities, std::uint32_t flag) override;
  bool IsLayerVisible(std::uint32_t layer) override;
  std::uint32_t GetLayerStatus(std::uint32_t layer) override;
  UG_LAYOUT* GetCurrentLayout() override;
  UG_VISIBLE_LAYERS_IN_VIEW* GetVisibleLayersInView(const char* view_name) override;
  std::int32_t GetNumLayerCategories() override;
  UG_LAYER_CATEGORY* GetLayerCategory(std::int32_t index) override;
  UG_DEFAULT_SETTINGS* GetDefaultSettings(std::int32_t type) override;
  UG_PART_DISPLAYPROPERTIES* GetDisplayProperties() override;
  UG_FILE_PROPERTIES* GetFileProperties() override;
  UG_SAVE_HISTORY* GetSaveHistory() override;
  UG_PART_ATTRIBUTES* const* GetPartAttributes(std::uint32_t& count) override;
  void GetMassPropertyValue(double& value, std::uint8_t& present) override;
  KELMUG_ERROR GetBoundingBox(UG_MATRIX4X4*& box) override;
  UG_MATRIX4X4* GetBoundingBoxData() override;
  double GetSolidParameterB() override;
  double GetSolidParameterC() override;
  void GetSolidParameterA(double& value, std::uint32_t& kind) override;
  UG_COLOR* GetColor(std::uint32_t index) override;
  UG_COLOR* const* GetColors(std::uint32_t& count) override;
  const ug_wchar* GetFamilyTemplatePath() override;
  bool IsFamilyTemplate() override;
  bool IsFamilyInstance() override;
  UG_GDT_VIEW* GetGdtViewObject() override;
  UG_EXPRESSIONS* GetExpressions() override;
  KELMUG_ERROR GetAnnotations(UG_ITERATOR*& annotations) override;
  KELMUG_ERROR GetFeatures(UG_FEATURES*& features) override;
  KELMUG_ERROR GetFeatureIterator(UG_FEATURE_ITERATOR*& features) override;
  std::int64_t GetNumAttributes() override;
  KELMUG_ERROR GetAttribute(std::int32_t index, UG_OBJECT_ATTRIBUTE& attribute) override;
  std::int64_t GetNumPointSets() override;
  KELMUG_ERROR GetPointSet(std::int32_t index, UG_POINT_SET*& point_set) override;
  std::int32_t GetNumOccurrenceOverrides() override;
  void GetOccurrenceOverride(std::int32_t index, UG_OCCURRENCE_OVERRIDE& override_record) override;
  std::int32_t GetNumAssemblyOverrides() override;
  KELMUG_ERROR GetAssemblyOverride(std::int32_t index, UG_ASSEMBLY_OVERRIDE& override_record) override;
  bool HasSbsmObjects() override;
  KELMUG_ERROR GetNavigatorOrder(std::uint32_t& kind, std::uint8_t& flag) override;
  UG_ITERATOR* GetInstances() override;
  UG_ITERATOR* GetComponents() override;
  KELMUG_ERROR GetEsPartAttribute(UG_ES_PART_ATTRIBUTE& attribute) override;
  std::uint64_t GetNumFonts() override;
  KELMUG_ERROR GetFont(std::int32_t index, char*& name, std::uint32_t& kind) override;
  KELMUG_ERROR GetSketchColorA(UG_COLOR*& color) override;
  KELMUG_ERROR GetSketchColorB(UG_COLOR*& color) override;
  KELMUG_ERROR GetDefaultRefSetAndComponentSet(UG_DEFAULT_REF_SET& sets) override;
  KELMUG_ERROR GetViewBodyLists(std::uint32_t& count, UG_VIEW_BODY_LIST*& lists) override;
  KELMUG_ERROR GetAcomFlag(std::uint8_t& flag) override;
  KELMUG_ERROR GetHeaderFlag(std::uint8_t& flag) override;
  KELMUG_ERROR GetHeaderCodeB(std::uint32_t& code) override;
  KELMUG_ERROR GetHeaderCodeA(std::uint32_t& code) override;
  KELMUG_ERROR GetEntityByHandle(const UG_ENTITY_HANDLE* handle, UG_ENTITY*& entity) override;
  KELMUG_ERROR GetPartPreferences(UG_PART_PREFERENCES*& preferences) override;

  // --- opening and loading ---
  KELMUG_ERROR open(wide_view path);
  /// Opens the file for questions about it as a whole: checks the tables of its object stores, whatever their size, and
  /// reads no object. Throws why it can't be loaded. (reader/inspector.cpp)
  void open_for_inspection(wide_view path);
  /// Loads the part once; later calls give the same status.
  KELMUG_ERROR load();
  KELMUG_ERROR ensure_loaded() { return loaded_ ? load_result_ : load(); }
  /// Reads objects that aren't needed for every request. A category is tried once, and a failure marks the part.
  void load_category(object_category category);

  // --- for readers ---
  std::recursive_mutex& loading_lock() const { return owner_.loading_lock(); }
  int get_version_code() const { return header_.version; }
  void set_version_code(int version) { header_.version = version; }
  const part_header& header() const { return header_; }
  bool is_byte_swapped() const { return header_.swapped; }
  std::int32_t directory_form() const { return directory_form_; }
  const part_container& container() const { return container_; }
  file_bytes read_area(const area& place) const;
  void read_referenced_part_names();
  const external_references& references() const { return references_; }
  /// Segments by their place in the area directory: 0 main model, 1 features, 2 expressions, 3 assembly; or null.
  ug_om_segment* get_segment(std::int32_t index) const;
  bool can_read_features() const;
  /// Kernel data by the number that bodies know them by; or null.
  ug_ps_partition* find_partition(std::int32_t id) const;
  /// The body that is known by the id of a partition; or null.
  ug_solid* find_solid(std::int32_t partition_id) const;
  /// False when another body has that id.
  bool register_solid(std::int32_t partition_id, ug_solid& solid) {
    return solids_.emplace(partition_id, &solid).second;
  }
  /// What a file of transmit data begins with. Empty when the part stores none.
  const std::string& parasolid_header_text();
  /// Layout version of displayed objects in the main model.
  std::int32_t entity_version() const { return entity_version_; }

  listed_objects& objects() { return objects_; }
  part_layers& layers() { return layers_; }
  ug_color* find_color(std::int32_t index);  // null outside the table
  void add_color(double red, double green, double blue, const char* name);
  struct font {
    const char* name;  // null when the file has none
    std::int32_t kind;
  };
  void add_font(const font& entry);
  default_settings& display_defaults() { return display_defaults_; }
  /// How objects of a type are displayed unless they say otherwise; or null.
  ug_default_settings* find_default_settings(std::int32_t type);
  modeling_settings& modeling() { return modeling_; }
  void set_acom_flag(bool flag) { acom_flag_ = flag; }
  ug_part_displayproperties& display_properties() { return display_properties_; }
  ug_file_properties& file_properties() { return file_properties_; }
  ug_save_history& save_history() { return save_history_; }

 private:
  void open_file();
  void read_area_directory();
  void scan_for_assembly();
  void load_all();
  void fix_up_version();
  void load_segment(std::int32_t index);
  void link_solids_to_partitions();
  void read_category(object_category category);
  std::vector<UG_ENTITY*> collect(const listed_type& wanted) const;

  part_registry& owner_;
  const bool is_root_;
  bool is_assembly_ = false;
  bool load_started_ = false;         // under the loading lock
  std::atomic<bool> loaded_ = false;  // the load has come to an end, with any result
  KELMUG_ERROR load_result_ = KELMUG_OK;
  std::atomic<KELMUG_ERROR> status_ = KELMUG_OK;  // a category that fails later shows here alone: the rest stays usable
  std::atomic<std::uint32_t> loaded_categories_ = 0;

  wide_string path_;
  part_container container_;
  part_header header_;
  std::int32_t directory_form_ = 1;
  bool has_sound_directory_ = false;  // a load does without
  std::int32_t entity_version_ = -1;
  std::vector<std::unique_ptr<ug_om_segment>> segments_;
  std::vector<std::unique_ptr<ug_om_segment>> facet_segments_;
  std::vector<std::unique_ptr<ug_ps_partition>> partitions_;  // by id
  lazy<std::string> parasolid_header_text_;
  std::map<std::int32_t, ug_solid*> solids_;  // by id of their partitions
  external_references references_;

  listed_objects objects_;
  part_layers layers_;
  std::deque<ug_color> colors_;
  std::vector<UG_COLOR*> color_table_;
  std::vector<font> fonts_;
  default_settings display_defaults_;
  modeling_settings modeling_;
  bool acom_flag_ = false;
  ug_part_displayproperties display_properties_;
  ug_file_properties file_properties_;
  ug_save_history save_history_;
};

}  // namespace kelmug
