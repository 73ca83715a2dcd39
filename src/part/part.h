// One opened part file. This header is an index: what a subject answers is declared here and defined in the subject's
// `answers.cpp`, and what it keeps of the part is found through `data`.
#pragma once

#include <kelmug/part.h>

#include <array>
#include <atomic>
#include <bitset>
#include <cstdint>
#include <map>
#include <memory>
#include <mutex>
#include <utility>
#include <vector>

#include "objects/guard.h"
#include "objects/part_file.h"
#include "part/load_plan.h"
#include "part/part_data.h"
#include "part/part_registry.h"
#include "part/part_settings.h"

namespace kelmug {

class ug_part final : public part_file, public UG_PART {
 public:
  ug_part(part_registry& owner, bool is_root);
  ~ug_part();

  // --- opening and loading ---
  KELMUG_ERROR open(wide_view path, path_finder& disk);
  /// Opens the file for questions about it as a whole: checks the tables of its object stores, whatever their size, and
  /// reads no object. Throws why it can't be loaded. (api/inspector.cpp)
  void open_for_inspection(wide_view path);
  // Who asks these and learns that the part isn't loaded has an answer until a host loads it: see `document_lock`.
  /// Whether the file was found, and is a part. Loading it can still fail.
  bool is_open() const { return stage_ != closed || !note_missing(); }
  /// Loads the part once; later calls give the same status: 0, or why nothing of it can be used.
  KELMUG_ERROR load() { return stage_.load(std::memory_order_acquire) == loaded ? KELMUG_OK : load_now(); }
  /// How the parts that it places are found and loaded.
  const std::shared_ptr<const load_request>& request() const { return request_; }
  void set_request(std::shared_ptr<const load_request> request) { request_ = std::move(request); }
  /// Reads nothing until a host calls `Load`.
  void wait_for_host(bool waits) { waits_for_host_ = waits; }
  bool is_waiting() const { return waits_for_host_ && note_missing(); }
  /// A host wants it in place of another part.
  void set_substitute() { is_substitute_ = true; }
  bool is_substitute() const { return is_substitute_; }
  using part_file::release_file;

  // --- for readers ---
  part_registry& owner() const { return owner_; }
  part_settings& settings() { return settings_; }
  UG_COLOR* find_color(std::int32_t index) override;
  /// Reads objects that aren't needed for every request. A category is tried once, and a failure marks the part. What the
  /// part's load has read, or a link leads to, is no work.
  void load_category(object_category category);
  bool is_being_loaded() const override { return stage_ == loading; }
  bool is_loaded() const override { return stage_ >= loaded; }
  void note_failure() override { failed_later_ = true; }
  bool read_for_host(const ug_class_descriptor& stored) noexcept override;
  /// What a subject keeps of the part: made from it when first asked for, then found without a lock. The part is loaded
  /// before; when that fails, this throws why. So nobody else has to think of it.
  template <class Data>
  Data& data() {
    const std::size_t place = part_data::place_of<Data>();
    part_data* found = data_[place].load(std::memory_order_acquire);
    if (!found) [[unlikely]] {
      const auto make = [](ug_part& part) -> std::unique_ptr<part_data> { return std::make_unique<Data>(part); };
      found = &make_data(place, Data::needs_load, make);
    }
    return static_cast<Data&>(*found);
  }
  /// The same for those who can do without; null when it can't be made.
  template <class Data>
  Data* find_data() noexcept {
    return guarded(static_cast<Data*>(nullptr), [&] { return &data<Data>(); });
  }

  // --- for hosts: part.cpp ---
  bool IsAssembly() override { return is_assembly_; }
  bool IsRootPart() override { return is_root_; }
  bool IsDocumentActive() override { return owner_.is_active(); }
  bool IsLoaded() override;
  void Load(KELMUG_OPTIONS option) override;
  const ug_wchar* GetFilePath() override { return path_.empty() ? nullptr : path_.c_str(); }
  KELMUG_ERROR GetLoadStatus() override;
  KELMUG_ERROR GetEntities(std::int32_t type, UG_ITERATOR*& entities, std::uint32_t flag) override;
  KELMUG_ERROR GetEntityByHandle(const UG_ENTITY_HANDLE* handle, UG_ENTITY*& entity) override;

  // --- part/answers.cpp ---
  bool IsLayerVisible(std::uint32_t layer) override;
  std::uint32_t GetLayerStatus(std::uint32_t layer) override;
  std::int32_t GetNumLayerCategories() override;
  UG_LAYER_CATEGORY* GetLayerCategory(std::int32_t index) override;
  UG_DEFAULT_SETTINGS* GetDefaultSettings(std::int32_t type) override;
  UG_PART_DISPLAYPROPERTIES* GetDisplayProperties() override;
  UG_FILE_PROPERTIES* GetFileProperties() override;
  UG_SAVE_HISTORY* GetSaveHistory() override;
  UG_COLOR* GetColor(std::uint32_t index) override;
  UG_COLOR* const* GetColors(std::uint32_t& count) override;
  std::uint64_t GetNumFonts() override;
  KELMUG_ERROR GetFont(std::int32_t index, char*& name, std::uint32_t& kind) override;
  double GetSolidParameterB() override;
  double GetSolidParameterC() override;
  void GetSolidParameterA(double& value, std::uint32_t& kind) override;
  KELMUG_ERROR GetAcomFlag(std::uint8_t& flag) override;
  KELMUG_ERROR GetHeaderFlag(std::uint8_t& flag) override;
  KELMUG_ERROR GetHeaderCodeB(std::uint32_t& code) override;
  KELMUG_ERROR GetHeaderCodeA(std::uint32_t& code) override;
  KELMUG_ERROR GetSketchColorA(UG_COLOR*& color) override;
  KELMUG_ERROR GetSketchColorB(UG_COLOR*& color) override;
  KELMUG_ERROR GetPartPreferences(UG_PART_PREFERENCES*& preferences) override;

  // --- expressions/answers.cpp ---
  UG_EXPRESSIONS* GetExpressions() override;
  bool IsFamilyTemplate() override;
  bool IsFamilyInstance() override;

  // --- assembly/family_member.cpp ---
  const ug_wchar* GetFamilyTemplatePath() override;

  // --- attributes/answers.cpp ---
  UG_PART_ATTRIBUTES* const* GetPartAttributes(std::uint32_t& count) override;
  std::int64_t GetNumAttributes() override;
  KELMUG_ERROR GetAttribute(std::int32_t index, UG_OBJECT_ATTRIBUTE& attribute) override;
  KELMUG_ERROR GetEsPartAttribute(UG_ES_PART_ATTRIBUTE& attribute) override;
  void GetMassPropertyValue(double& value, std::uint8_t& present) override;
  KELMUG_ERROR GetBoundingBox(UG_MATRIX4X4*& box) override;
  UG_MATRIX4X4* GetBoundingBoxData() override;

  // --- assembly/answers.cpp ---
  UG_ITERATOR* GetInstances() override;
  UG_ITERATOR* GetComponents() override;
  KELMUG_ERROR GetNavigatorOrder(std::uint32_t& kind, std::uint8_t& flag) override;
  KELMUG_ERROR GetDefaultRefSetAndComponentSet(UG_DEFAULT_REF_SET& sets) override;

  // --- occurrences/answers.cpp ---
  std::int32_t GetNumOccurrenceOverrides() override;
  void GetOccurrenceOverride(std::int32_t index, UG_OCCURRENCE_OVERRIDE& override_record) override;
  std::int32_t GetNumAssemblyOverrides() override;
  KELMUG_ERROR GetAssemblyOverride(std::int32_t index, UG_ASSEMBLY_OVERRIDE& override_record) override;

  // --- features/answers.cpp ---
  KELMUG_ERROR GetFeatures(UG_FEATURES*& features) override;
  KELMUG_ERROR GetFeatureIterator(UG_FEATURE_ITERATOR*& features) override;
  bool HasSbsmObjects() override;
  std::int64_t GetNumPointSets() override;
  KELMUG_ERROR GetPointSet(std::int32_t index, UG_POINT_SET*& point_set) override;

  // --- annotations/answers.cpp, gdt/answers.cpp ---
  KELMUG_ERROR GetAnnotations(UG_ITERATOR*& annotations) override;
  UG_ENTITY* GetGdtViewObject() override;

  // --- drafting/answers.cpp ---
  UG_LAYOUT* GetCurrentLayout() override;
  UG_VISIBLE_LAYERS_IN_VIEW* GetVisibleLayersInView(const char* view_name) override;
  KELMUG_ERROR GetViewBodyLists(std::uint32_t& count, UG_VIEW_BODY_LIST*& lists) override;

 private:
  KELMUG_ERROR give_sketch_color(std::int32_t display_settings::*which, UG_COLOR*& color);
  void scan_for_assembly();
  bool note_missing() const { return loading_lock().note_missing_part(), true; }
  KELMUG_ERROR open_again();
  KELMUG_ERROR load_now();
  void load_opened();
  template <class Step>
  KELMUG_ERROR status_of(Step step);
  /// Whether nobody can have anything of its objects.
  bool is_untouched() const;
  void load_all();
  void load_segment(store_place place);
  void read_category(object_category category);
  part_data& make_data(std::size_t place, bool needs_load, std::unique_ptr<part_data> (*make)(ug_part&));
  void load_categories_of(const listed_type& wanted);
  std::vector<UG_ENTITY*> collect(const listed_type& wanted);

  part_registry& owner_;
  std::shared_ptr<const load_request> request_;
  const bool is_root_;
  std::atomic<bool> is_assembly_ = false;
  bool is_substitute_ = false;  // used under the loading lock
  std::atomic<bool> waits_for_host_ = false;

  enum stage : std::uint8_t { closed, opened, loading, loaded, failed };
  std::atomic<stage> stage_ = closed;
  std::atomic<KELMUG_ERROR> error_ = KELMUG_OK;  // why nothing of the part can be used
  bool can_try_again_ = false;                   // for the next who asks: the file was away or memory had run out
  std::atomic<bool> failed_later_ = false;       // something that a load doesn't read; the rest can be used

  /// How far a category is read. Changes under the loading lock.
  struct category_state {
    enum progress : std::uint8_t {
      untouched,
      underway,
      missed,   // the file was away or memory ran out: the next who needs it tries again
      passing,  // it lacks a part, and is read again once a host has loaded one
      done
    };
    std::atomic<progress> is = untouched;
    unsigned loads = 0;  // of a passing one: how many parts hosts had loaded then
  };
  std::array<category_state, category_count> categories_;
  unsigned category_reads_ = 0;
  unsigned misses_ = 0;  // how often a category was missed: nothing is made of what is missing then

  struct known_answer {
    UG_ITERATOR* list = nullptr;
    unsigned category_reads = 0;  // until then
  };
  std::map<std::pair<std::int32_t, std::uint32_t>, known_answer> answers_;  // of `GetEntities`

  part_settings settings_;
  std::array<std::atomic<part_data*>, part_data::most_classes> data_ = {};
  std::vector<std::unique_ptr<part_data>> made_data_;
  struct passing_data {
    part_data* made;
    unsigned loads;
  };
  std::map<std::size_t, passing_data> passing_data_;    // by its place: what lacks a part
  std::bitset<part_data::most_classes> data_underway_;  // those that are being made; used under the loading lock
};

}  // namespace kelmug
