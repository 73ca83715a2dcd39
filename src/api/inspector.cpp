#include "api/inspector.h"

#include <algorithm>
#include <span>
#include <unordered_set>

#include "assembly/instance.h"
#include "format/releases.h"
#include "objects/entity.h"
#include "objects/layers.h"
#include "objects/reference_entity.h"
#include "part/load_options.h"
#include "part/part.h"
#include "part/part_registry.h"
#include "part/root_object.h"

namespace kelmug {
namespace {

/// The object store of that kind, or null.
ug_om_segment* find_store(const ug_part& part, std::int32_t kind) {
  for (std::int32_t i = 0; ug_om_segment* store = part.get_segment(i); ++i) {
    if (store->place().id == kind && store->place().kind == kind) return store;
  }
  return nullptr;
}

/// Reads the head that all objects of a class have in common, then `read(in, object)` what follows. The objects of the
/// model aren't made: one that is no more than its head stands in for each.
template <class Read>
void read_each(ug_om_segment& store, const class_name& name, Read read) {
  const ug_class_descriptor* stored = store.find_class(name);
  if (!stored) return;
  record_cursor in(*stored);
  for (std::int32_t i = 0; i < stored->instance_count(); ++i) {
    ug_placeholder object;
    object.attach(*stored, stored->first_index() + i, 0);
    try {
      in.open(object);
      in.head(object);
      read(in, object);
    } catch (const read_error& error) {
      // An object that carries something unknown is passed over. The others are none the worse for it.
      if (error.code() != KELMUG_UNKNOWN_OBJECT && error.code() != KELMUG_UNKNOWN_ATTRIBUTE) throw;
    }
  }
}

/// The release that hosts are told of an older file. Some were written between two releases: a load believes the header
/// of these, but here the layout of their display settings decides.
int release_by_display_layout(std::int32_t layout, int version) {
  if (const int meant = release_by_early_layout(layout)) return meant;
  constexpr std::int32_t of_nx3 = 29, of_nx4 = 31;
  if (layout == of_nx4) return std::max<int>(version, nx4);  // NX 5 began with it too
  return layout == of_nx3 ? nx3 : version;
}

}  // namespace

/// A part that belongs to no document.
struct ug_part_file_inspector::lone_part final : part_registry {
  bool is_active() const override { return false; }
  ug_part* find_part(const wide_string&) override { return nullptr; }
  ug_part& component_part(ug_part& parent, const external_file&) override { return parent; }
  const load_options& options() const override { return options_; }
  std::shared_ptr<const load_request> request_load(KELMUG_OPTIONS) override { return nullptr; }
  const PS_COMPONENT* kernel() const override { return nullptr; }

  load_options options_;
  ug_part part{*this, true};
};

ug_part_file_inspector::ug_part_file_inspector() : file_(std::make_unique<lone_part>()) {}
ug_part_file_inspector::~ug_part_file_inspector() = default;

void ug_part::open_for_inspection(wide_view path) {
  path_finder disk;
  open_file(path, disk, part_container::optional);
  constexpr int room_for_text = 133;  // a load doesn't mind: it reads on into what follows
  if (header_.length_b > room_for_text) throw read_error(KELMUG_FILE_CORRUPTED, "a text without an end");
  if (!directory().is_sound) throw read_error(KELMUG_FILE_CORRUPTED, "an area directory that contradicts itself");
  if (!container().has_all_of(container().part_data())) throw read_error(KELMUG_FILE_CORRUPTED, "the file was cut");
  for (const auto* list : {&segments_, &facet_segments_}) {
    for (const auto& segment : *list) {
      const bool is_used = segment->place().id == segment->place().kind && segment->role() != segment_role{};
      if (is_used) segment->check_tables();
    }
  }
  fix_up_version();
  const ug_om_segment* main = find_store(*this, area::main_model);
  if (!main || header_.version >= shared_schemas) return;
  const ug_class_descriptor* display = main->find_class_by_names("UGS::DISPLAY_root", "DISPLAY_root");
  if (display) header_.version = release_by_display_layout(display->version(), header_.version);
}

KELMUG_ERROR ug_part_file_inspector::open(wide_view path) try {
  file_->part.open_for_inspection(path);
  return KELMUG_OK;
} catch (const read_error& error) {
  // Where data end too early here, it isn't an object that suffers but the whole file.
  return error.code() == KELMUG_READ_FAILED ? KELMUG_FILE_CORRUPTED : error.code();
}

int ug_part_file_inspector::get_file_version() const {
  constexpr int added = 20;
  static_assert(newest_release + added == UG_FILE_NX2512, "Hosts need the newest release in file_properties.h.");
  return file_->part.get_version_code() + added;
}

bool ug_part_file_inspector::is_assembly() const {
  const ug_om_segment* store = find_store(file_->part, area::assembly);
  constexpr class_name instances[] = {"OCC_instance", "UGS::OCC_instance", "UGS::OCC::BasicInstance"};
  return store && std::ranges::any_of(instances, [&](const class_name& name) { return store->find_class(name); });
}

std::vector<const char*> ug_part_file_inspector::get_child_part_names() {
  std::vector<const char*> names;
  if (!is_assembly()) return names;
  ug_part& part = file_->part;
  stored_stream names_of_files;
  const bool has_names = part.container().find_stream("UG_PART/ExternalReferences", names_of_files);
  if (has_names && !part.container().has_all_of(names_of_files)) {
    throw read_error(KELMUG_FILE_CORRUPTED, "the file was cut behind its part data");
  }
  part.read_referenced_part_names();
  ug_om_segment& store = *find_store(part, area::assembly);
  store.read_objects();
  store.read_reference_entities();
  const std::vector<external_file> files = store.read_external_files();

  const int version = part.get_version_code();
  const class_name instance = version < long_class_names ? class_name("OCC_instance")
                              : version < nx8            ? class_name("UGS::OCC_instance")
                                                         : class_name("UGS::OCC::BasicInstance");
  const char separator = part.is_byte_swapped() ? '/' : '\\';  // as on the systems that wrote such files

  const ug_om_segment::copying counted(store);  // a damaged file can join each name to each folder
  std::unordered_set<const char*> known;        // as the store keeps equal texts once
  read_each(store, instance, [&](record_cursor& in, const ug_placeholder&) {
    const reference_target* reference = store.reference_at(read_instance(in).part_file);
    if (reference && files.empty()) throw read_error(KELMUG_READ_FAILED, "part files without names");
    if (!reference || reference->location >= files.size()) return;
    const external_file& file = files[reference->location];
    if (file.name.empty()) return;
    std::string name(file.folder);
    if (!name.empty()) name += separator;
    name += file.name;
    const char* kept = store.keep_text(name);
    if (known.insert(kept).second) names.push_back(kept);
  });
  return names;
}

std::vector<const char*> ug_part_file_inspector::get_reference_set_names() {
  std::vector<const char*> names;
  ug_om_segment* store = find_store(file_->part, area::main_model);
  if (!store) return names;
  store->read_objects();
  constexpr class_name short_names[] = {"ES_base_reference_set", "ASSY_reference_design", "ASSY_reference_design_model",
                                        "ASSY_reference_design_lw"};
  constexpr class_name long_names[] = {"UGS::Assy::ReferenceSet", "UGS::ES_base_reference_set",
                                       "UGS::ASSY_reference_design", "UGS::ASSY_reference_design_model",
                                       "UGS::ASSY_reference_design_lw"};
  const bool has_long_names = file_->part.get_version_code() >= long_class_names;
  for (const class_name& name : has_long_names ? std::span<const class_name>(long_names) : short_names) {
    read_each(*store, name, [&](record_cursor&, ug_placeholder& set) {
      const bool is_for_users = set.GetSubType() < 1 || set.GetSubType() > 4;
      if (set.GetName() && is_for_users) names.push_back(set.GetName());
    });
  }
  return names;
}

std::int32_t ug_part_file_inspector::get_last_save_time() {
  ug_om_segment* store = find_store(file_->part, area::main_model);
  if (store) store->read_objects();
  if (!store || !read_root_record(*store)) throw read_error(KELMUG_READ_FAILED, "no record of the saves");
  return file_->part.settings().save_history.last_save_time();
}

file_bytes ug_part_file_inspector::get_preview() const {
  const part_container& container = file_->part.container();
  stored_stream preview;
  if (!container.find_stream("images/preview", preview) || !container.has_all_of(preview)) {
    throw read_error(KELMUG_PREVIEW_NOT_FOUND);
  }
  return container.read(preview, 0, preview.size);
}

}  // namespace kelmug
