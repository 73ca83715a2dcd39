/*
 * Opens a part file, loads its objects in stages and hands them out to hosts. `open` parses the
 * header and the area directory, makes a store or partition for each area of a known kind, and
 * looks for an assembly. `load` runs once and reads the basic objects; `GetEntities` then loads
 * the categories that a type needs and collects from the shared lists in `objects_`. Readers
 * throw, while `open`, `load` and `load_category` turn exceptions into `status_`. Loading happens
 * under the registry's recursive lock, so these methods can call each other.
 */
#include "model/part.h"

#include <algorithm>

#include "geometry/partition.h"
#include "model/entity.h"
#include "model/guard.h"
#include "reader/record_stream.h"
#include "reader/release.h"

namespace kelmug {
namespace {

/// The version code that the layout of a display settings class belongs to, or 0 for an unknown layout.
int version_of_display_layout(std::int32_t layout) {
  constexpr struct {
    std::int32_t layout;
    int version;
  } layouts[] = {{5, v13},  {6, v14},   {10, v15}, {11, v16},  {14, v17},  {19, v18},  {25, nx1},
                 {27, nx2}, {29, nx3},  {31, nx4}, {33, nx5},  {35, nx6},  {36, nx7},  {37, nx75},
                 {41, nx8}, {43, nx85}, {47, nx9}, {49, nx10}, {50, nx10}, {51, nx10}, {53, nx11}};
  // Only exact layouts count: 50 gives nx10, but 12 gives 0, and the caller then keeps the version
  // of the header.
  for (const auto& known : layouts) {
    if (known.layout == layout) return known.version;
  }
  return 0;
}

}  // namespace

ug_part::ug_part(part_registry& owner, bool is_root) : owner_(owner), is_root_(is_root), display_properties_(*this) {}
// Defined here because part.h only declares the partition class, and destroying its unique_ptrs
// needs the full type.
ug_part::~ug_part() = default;

KELMUG_ERROR ug_part::open(wide_view path) {
  path_ = path;
  status_ = KELMUG_OK;
  try {
    open_file();
    scan_for_assembly();
  } catch (const read_error& error) {
    status_ = error.code();
  } catch (const std::exception&) {
    status_ = KELMUG_READ_FAILED;
  }
  // After a success the container stays open, since `load` still reads from it and releases it
  // afterwards.
  if (status_ != KELMUG_OK) container_.release();
  return status_;
}

void ug_part::open_file() {
  if (const KELMUG_ERROR error = container_.open(path_)) throw read_error(error);
  const bool named_streams = container_.container_kind() == part_container::named_streams;
  header_ = {};
  if (const KELMUG_ERROR error = parse_part_header(container_.part_header(), named_streams, header_))
    throw read_error(error);
  file_properties_.set_header(header_);
  display_properties_.set_inch(header_.inch);
  read_area_directory();
}

// The directory is a heading of three 32-bit numbers (form, count, end of ids) and then one entry
// for each area, of 16 bytes, or 20 with long offsets.
void ug_part::read_area_directory() {
  const stored_stream& data = container_.part_data();
  if (data.extents.empty()) throw read_error(KELMUG_NOT_A_PART_FILE, "no part data");
  const std::uint64_t start = container_.directory_offset();
  const std::uint64_t available = data.size > start ? data.size - start : 0;
  const auto read_first = [&](std::uint64_t size) { return container_.read(data, start, std::min(size, available)); };
  constexpr std::uint64_t usual_size = 4096;
  // One read is enough for most counts: 4096 bytes hold the heading and 255 short or 204 long
  // entries.
  file_bytes bytes = read_first(usual_size);
  const number_form form = {header_.swapped, false};
  ug_record_stream in(bytes.span(), form, "area directory");
  directory_form_ = in.i32();
  const std::int32_t count = in.i32();
  const bool long_offsets = directory_form_ >= 2;
  const std::uint64_t entry_size = long_offsets ? 20 : 16;
  // Checked before the count is used for a size or an allocation, so a damaged count can neither
  // overflow nor ask for huge memory.
  if (count < 0 || static_cast<std::uint64_t>(count) > available / entry_size) {
    in.fail(KELMUG_READ_FAILED, "more areas than the data can hold");
  }
  const std::uint64_t size = 12 + static_cast<std::uint64_t>(count) * entry_size;
  if (size > bytes.size) {
    // Starts again from the beginning, so the positions in the new stream are the same.
    bytes = read_first(size);
    in = ug_record_stream(bytes.span(), form, "area directory");
  }
  // Skips form and count, which are known already.
  in.seek(8);
  const std::int32_t end_of_ids = in.i32();

  std::vector<area> areas(static_cast<std::size_t>(count));
  for (area& place : areas) {
    place.id = in.i32();
    place.kind = in.i32();
    // Short offsets are widened as unsigned; otherwise one from 2 GiB up would become a huge
    // number by sign extension.
    place.offset = long_offsets ? static_cast<std::uint64_t>(in.i64()) : static_cast<std::uint32_t>(in.i32());
    // Each entry ends in a fourth number that isn't used, but must be stepped over to reach the
    // next.
    in.i32();
  }
  has_sound_directory_ = (directory_form_ == 1 || directory_form_ == 2) && count <= end_of_ids &&
                         std::ranges::all_of(areas, [&](const area& place) { return place.id < end_of_ids; });
  // An area goes up to the next one.
  std::uint64_t end = data.size;
  // Goes backwards, as an area's end is the start of its successor. With 1000 bytes and offsets
  // 100, 400 and 700, each gets 300. With 100, 700 and 400, the last gets 600, the middle one 0
  // and the first 300.
  for (auto place = areas.rbegin(); place != areas.rend(); ++place) {
    place->size = end > place->offset ? end - place->offset : 0;
    end = std::min(end, place->offset);  // in a damaged file they aren't in order, and must not overlap for that
  }
  // `Load` can open the part again, so what an earlier attempt left must go.
  segments_.clear();
  facet_segments_.clear();
  partitions_.clear();
  for (const area& place : areas) {
    const bool is_segment = (place.id == place.kind && place.kind < area::facets) || place.kind == area::extra_store;
    if (is_segment) segments_.push_back(std::make_unique<ug_om_segment>(*this, place));
    if (place.kind == area::facets) facet_segments_.push_back(std::make_unique<ug_om_segment>(*this, place));
    const bool is_partition =
        place.kind > area::facets && place.kind != area::unused && place.kind != area::extra_store;
    if (is_partition) partitions_.push_back(std::make_unique<ug_ps_partition>(*this, place));
  }
  // Stable, so partitions with the same id keep their order in the file.
  std::ranges::stable_sort(partitions_, {}, &ug_ps_partition::get_id);
}

/// A part is an assembly when its assembly store knows a class of component instances, be there any or not.
void ug_part::scan_for_assembly() {
  const auto is_assembly_store = [](const auto& segment) {
    return segment->place().id == area::assembly && segment->place().kind == area::assembly;
  };
  const auto found = std::ranges::find_if(segments_, is_assembly_store);
  if (found == segments_.end()) throw read_error(KELMUG_FILE_CORRUPTED, "no assembly store");
  ug_om_segment& store = **found;
  // Only the classes are read here, which is enough to answer the question without loading an
  // object.
  store.read_classes();
  is_assembly_ = header_.version >= shared_schemas
                     ? store.find_class("UGS::OCC::BasicInstance") != nullptr
                     : store.find_class_by_names("UGS::OCC_instance", "OCC_instance") != nullptr;
}

file_bytes ug_part::read_area(const area& place) const {
  return container_.read(container_.part_data(), place.offset, place.size);
}

KELMUG_ERROR ug_part::load() {
  const std::lock_guard lock(loading_lock());
  if (loaded_) return load_result_;
  // A call from within the running load finds it started but not finished, and gets the present
  // status instead of starting a second one.
  if (status_ != KELMUG_OK || load_started_) return status_;
  load_started_ = true;
  try {
    load_all();
  } catch (const read_error& error) {
    status_ = error.code();
  } catch (const std::exception&) {
    status_ = KELMUG_READ_FAILED;
  }
  container_.release();
  // Set before `loaded_`, because `ensure_loaded` looks at that flag without the lock and then
  // reads the result.
  load_result_ = status_;
  loaded_ = true;
  return load_result_;
}

void ug_part::load_all() {
  // Comes first, since the version decides how the stores are read.
  fix_up_version();
  read_referenced_part_names();
  load_segment(2);
  load_segment(0);
  link_solids_to_partitions();
  // There is a first segment here: `load_segment(0)` would have thrown without one.
  const ug_om_segment& main = *segments_[0];
  file_properties_.set_segment_text(main.header_text());
  file_properties_.set_release_name(main.release_name());
  file_properties_.set_saves(save_history_);
  if (main.form().packed) file_properties_.set_packed_format();
  load_segment(3);
}

/// The header of older files can name a neighbour of the release that wrote them; their display settings know better.
void ug_part::fix_up_version() {
  if (header_.version >= shared_schemas || segments_.empty()) return;
  ug_om_segment& main = *segments_[0];
  main.read_classes();
  const ug_class_descriptor* display = main.find_class_by_names("UGS::DISPLAY_root", "DISPLAY_root");
  if (!display) return;
  int version = version_of_display_layout(display->version());
  if (version == 0) version = header_.version;
  // Layout 31 alone says nx4, but together with the long class name it means nx5.
  if (version == nx4 && display->name() == "UGS::DISPLAY_root") version = nx5;
  // For these pairs the header's version stands.
  const bool between_releases = (header_.version == 23 && version == nx4) || (header_.version == 22 && version == nx3);
  if (between_releases) return;
  header_.version = version;
  // The segments were made before the version was corrected, so each has to be told.
  for (const auto* list : {&segments_, &facet_segments_}) {
    for (const auto& segment : *list) segment->set_format_version(version);
  }
}

void ug_part::read_referenced_part_names() {
  const bool found = references_.open(container_);
  // Before shared_schemas a file may lack external references; later ones can't be loaded without
  // them.
  if (!found && header_.version >= shared_schemas) throw read_error(KELMUG_NOT_A_PART_FILE, "no external references");
}

void ug_part::load_segment(std::int32_t index) {
  ug_om_segment* segment = get_segment(index);
  if (!segment) throw read_error(KELMUG_READ_FAILED, "missing object store");
  segment->read_objects();
  // Set before the load steps, so that readers of displayed objects can ask the part for it.
  if (index == 0) entity_version_ = segment->entity_version();
  try {
    segment->load(eager_steps(index, header_.version));
  } catch (const read_error& error) {
    // Any read error in these steps becomes a general read failure that keeps its message; errors
    // from `read_objects` above keep their own code.
    throw read_error(KELMUG_READ_FAILED, error.what());
  }
}

ug_om_segment* ug_part::get_segment(std::int32_t index) const {
  return index >= 0 && static_cast<std::size_t>(index) < segments_.size()
             ? segments_[static_cast<std::size_t>(index)].get()
             : nullptr;
}

bool ug_part::can_read_features() const {
  if (header_.version >= v16) return true;
  // Some files of these releases say V15 in their header.
  const ug_om_segment* expressions = get_segment(2);
  const std::string release = expressions ? expressions->release_name() : std::string();
  return release.starts_with("Unigraphics V15") || release.starts_with("Unigraphics V16");
}

void ug_part::load_category(object_category category) {
  const std::uint32_t bit = 1u << static_cast<unsigned>(category);
  // A quick look without the lock; the second one below catches a thread that waited while another
  // loaded the category.
  if (loaded_categories_ & bit) return;
  const std::lock_guard lock(loading_lock());
  if (loaded_categories_ & bit) return;
  try {
    read_category(category);
  } catch (const std::exception&) {
    // `load_result_` stays as it was, so `ensure_loaded` still succeeds and the other categories
    // can be used.
    status_ = KELMUG_READ_FAILED;
  }
  // Set only when reading is over, so no thread takes a half-read category for a finished one. It
  // is set after a failure too, which prevents a second try.
  loaded_categories_ |= bit;
}

void ug_part::read_category(object_category category) {
  const category_plan& plan = plan_of(category);
  ug_om_segment* segment = get_segment(plan.segment);
  if (!segment) return;
  if (!plan.only_with.empty() && !segment->find_class_by_names(plan.only_with, plan.only_with_short)) return;
  // The bit of this category isn't set yet, so the plans must not depend on each other in a
  // circle, or this would never end. These categories load even if the version check below then
  // stops this one.
  for (const object_category before : plan.first) load_category(before);
  if (header_.version < plan.since) return;
  segment->load(header_.version < long_class_names ? plan.short_names : plan.long_names);
}

bool ug_part::IsLoaded() { return ensure_loaded() == KELMUG_OK; }

void ug_part::Load(KELMUG_OPTIONS option) {
  guarded(0, [&] {
    const std::lock_guard lock(loading_lock());
    owner_.set_open_option(option);
    if (!load_started_) {
      // `open` takes a view and assigns it to `path_`, so it gets a copy rather than a view of the
      // string being replaced.
      open(wide_string(path_));
      load();
    }
    return 0;
  });
}

KELMUG_ERROR ug_part::GetEntities(std::int32_t type, UG_ITERATOR*& entities, std::uint32_t flag) {
  const std::lock_guard lock(loading_lock());
  // Gives the host an empty iterator first, so that every early return below leaves a usable
  // result.
  entities = objects_.hand_out(type, flag, {});
  return guarded(KELMUG_READ_FAILED, [&] {
    if (const KELMUG_ERROR error = ensure_loaded()) return error;
    constexpr std::int32_t reached_otherwise[] = {
        UG_TYPE_FACE, UG_TYPE_PART_REFERENCE, UG_TYPE_EDGE, UG_TYPE_ENTITY_OCCURRENCE, UG_TYPE_REFERENCE_ENTITY, -1};
    if (std::ranges::find(reached_otherwise, type) != std::end(reached_otherwise)) return KELMUG_INVALID_PARAMETER;
    const listed_type& wanted = find_listed_type(type);
    if (header_.version < wanted.since) return KELMUG_VERSION_NOT_SUPPORTED;
    // A category that fails doesn't throw: the request goes on with what was read, and the failure
    // shows in the load status.
    for (const object_category category : wanted.categories) load_category(category);
    std::vector<UG_ENTITY*> found = collect(wanted);
    if (wanted.arrange) wanted.arrange(found, flag);
    entities = objects_.hand_out(type, flag, std::move(found));
    return KELMUG_OK;
  });
}

std::vector<UG_ENTITY*> ug_part::collect(const listed_type& wanted) const {
  std::vector<UG_ENTITY*> found;
  const auto add = [&](std::int32_t filed_under) {
    const listed_objects::type_list* list = objects_.find(filed_under);
    if (!list) return;
    found.reserve(found.size() + list->size());
    for (ug_entity* object : *list) {
      // Objects of several types can be filed in one list, so each is asked whether it belongs to
      // the wanted type.
      if (object->is_in_list_of(wanted.type)) found.push_back(object);
    }
  };
  if (wanted.type == UG_TYPE_ANY_CURVE) {
    // No single list is used for this type; the result has lines first, then arcs, conics and
    // B-curves.
    for (const std::int32_t curve : {UG_TYPE_LINE, UG_TYPE_ARC, UG_TYPE_CONIC, UG_TYPE_BCURVE}) add(curve);
  } else {
    add(wanted.list);
  }
  return found;
}

KELMUG_ERROR ug_part::GetEntityByHandle(const UG_ENTITY_HANDLE* handle, UG_ENTITY*& entity) {
  entity = nullptr;
  // The handle's kind is an index here: 0 is the main model, 1 the assembly and 2 the expressions.
  constexpr std::int32_t segments[] = {0, 3, 2};
  if (!handle || handle->kind >= std::size(segments)) return KELMUG_INVALID_HANDLE;
  return guarded(KELMUG_INVALID_HANDLE, [&] {
    const std::lock_guard lock(loading_lock());
    ug_om_segment* segment = get_segment(segments[handle->kind]);
    ug_entity* found = segment ? segment->object_by_id(handle->persistent_id) : nullptr;
    if (found) segment->read_on_demand(*found);
    // Assigned only after the object has been read, so a failure in between leaves the host with
    // null.
    entity = found;
    return entity ? KELMUG_OK : KELMUG_INVALID_HANDLE;
  });
}

}  // namespace kelmug
