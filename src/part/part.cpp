#include "part/part.h"

#include <algorithm>

#include "format/record_stream.h"
#include "format/release.h"
#include "objects/entity.h"
#include "objects/guard.h"

namespace kelmug {

ug_part& ug_om_segment::part() const { return static_cast<ug_part&>(file()); }

ug_part::ug_part(part_registry& owner, bool is_root)
    : part_file(owner.loading_lock()), owner_(owner), is_root_(is_root), settings_(*this) {}
ug_part::~ug_part() = default;

KELMUG_ERROR ug_part::open(wide_view path) {
  status_ = KELMUG_OK;
  try {
    open_file(path);
    settings_.file_properties.set_header(header_);
    settings_.display_properties.set_inch(header_.inch);
    scan_for_assembly();
  } catch (const read_error& error) {
    status_ = error.code();
  } catch (const std::exception&) {
    status_ = KELMUG_READ_FAILED;
  }
  if (status_ != KELMUG_OK) release_file();
  return status_;
}

/// A part is an assembly when its assembly store knows a class of component instances, be there any or not.
void ug_part::scan_for_assembly() {
  const auto is_assembly_store = [](const auto& segment) {
    return segment->place().id == area::assembly && segment->place().kind == area::assembly;
  };
  const auto found = std::ranges::find_if(segments_, is_assembly_store);
  if (found == segments_.end()) throw read_error(KELMUG_FILE_CORRUPTED, "no assembly store");
  ug_om_segment& store = **found;
  store.read_classes();
  is_assembly_ = header_.version >= shared_schemas
                     ? store.find_class("UGS::OCC::BasicInstance") != nullptr
                     : store.find_class_by_names("UGS::OCC_instance", "OCC_instance") != nullptr;
}

KELMUG_ERROR ug_part::load() {
  const std::lock_guard lock(loading_lock());
  if (loaded_) return load_result_;
  if (status_ != KELMUG_OK || load_started_) return status_;
  if (waits_for_host_) return KELMUG_PART_NOT_LOADED;
  load_started_ = true;
  try {
    load_all();
  } catch (const read_error& error) {
    status_ = error.code();
  } catch (const std::exception&) {
    status_ = KELMUG_READ_FAILED;
  }
  release_file();
  load_result_ = status_;
  loaded_ = true;
  return load_result_;
}

KELMUG_ERROR ug_part::load_structure() {
  const std::lock_guard lock(loading_lock());
  if (loaded_ || status_ != KELMUG_OK || load_started_) return status_;
  if (waits_for_host_) return KELMUG_PART_NOT_LOADED;
  try {
    read_references();
    load_segment(3);
  } catch (const read_error& error) {
    status_ = error.code();
  } catch (const std::exception&) {
    status_ = KELMUG_READ_FAILED;
  }
  return status_;
}

void ug_part::read_references() {
  if (has_references_) return;
  fix_up_version();
  read_referenced_part_names();
  has_references_ = true;
}

void ug_part::load_all() {
  read_references();
  load_segment(2);
  load_segment(0);
  const ug_om_segment& main = *segments_[0];
  ug_file_properties& properties = settings_.file_properties;
  properties.set_segment_text(main.header_text());
  properties.set_release_name(main.release_name());
  properties.set_saves(settings_.save_history);
  if (main.form().packed) properties.set_packed_format();
  load_segment(3);
}

void ug_part::load_segment(std::int32_t index) {
  ug_om_segment* segment = get_segment(index);
  if (!segment) throw read_error(KELMUG_READ_FAILED, "missing object store");
  const std::uint32_t bit = 1u << index;
  if (loaded_segments_ & bit) return;
  segment->read_objects();
  loaded_segments_ |= bit;
  try {
    segment->load(eager_steps(index, header_.version));
  } catch (const read_error& error) {
    throw read_error(KELMUG_READ_FAILED, error.what());
  }
}

void ug_part::load_category(object_category category) {
  const std::uint32_t bit = 1u << static_cast<unsigned>(category);
  if (loaded_categories_ & bit) return;
  const std::lock_guard lock(loading_lock());
  if (loaded_categories_ & bit) return;
  try {
    read_category(category);
  } catch (const std::exception&) {
    status_ = KELMUG_READ_FAILED;
  }
  loaded_categories_ |= bit;
}

void ug_part::read_category(object_category category) {
  const category_plan& plan = plan_of(category);
  ug_om_segment* segment = get_segment(plan.segment);
  if (!segment) return;
  if (!plan.only_with.empty() && !segment->find_class_by_names(plan.only_with, plan.only_with_short)) return;
  for (const object_category before : plan.first) load_category(before);
  if (header_.version < plan.since) return;
  load_segment(plan.segment);  // a load leaves that of the features closed
  segment->load(header_.version < long_class_names ? plan.short_names : plan.long_names);
}

bool ug_part::IsLoaded() { return ensure_loaded() == KELMUG_OK; }

void ug_part::Load(KELMUG_OPTIONS option) {
  guarded(0, [&] {
    const std::lock_guard lock(loading_lock());
    owner_.set_open_option(option);
    waits_for_host_ = false;
    // The file may be there by now. But what hosts have of a part that was read stays.
    if (status_ != KELMUG_OK && !has_references_ && !load_started_) open(wide_string(path_));
    load();
    return 0;
  });
}

KELMUG_ERROR ug_part::GetEntities(std::int32_t type, UG_ITERATOR*& entities, std::uint32_t flag) {
  const std::lock_guard lock(loading_lock());
  entities = objects().hand_out(type, flag, {});
  return guarded(KELMUG_READ_FAILED, [&] {
    if (const KELMUG_ERROR error = ensure_loaded()) return error;
    constexpr std::int32_t reached_otherwise[] = {
        UG_TYPE_FACE, UG_TYPE_PART_REFERENCE, UG_TYPE_EDGE, UG_TYPE_ENTITY_OCCURRENCE, UG_TYPE_REFERENCE_ENTITY, -1};
    if (std::ranges::find(reached_otherwise, type) != std::end(reached_otherwise)) return KELMUG_INVALID_PARAMETER;
    const listed_type& wanted = find_listed_type(type);
    if (header_.version < wanted.since) return KELMUG_VERSION_NOT_SUPPORTED;
    for (const object_category category : wanted.categories) load_category(category);
    std::vector<UG_ENTITY*> found = collect(wanted);
    if (wanted.arrange) wanted.arrange(found, flag);
    entities = objects().hand_out(type, flag, std::move(found));
    return KELMUG_OK;
  });
}

std::vector<UG_ENTITY*> ug_part::collect(const listed_type& wanted) {
  std::vector<UG_ENTITY*> found;
  const auto add = [&](std::int32_t filed_under) {
    const listed_objects::type_list* list = objects().find(filed_under);
    if (!list) return;
    found.reserve(found.size() + list->size());
    for (ug_entity* object : *list) {
      if (object->is_in_list_of(wanted.type)) found.push_back(object);
    }
  };
  if (wanted.type == UG_TYPE_ANY_CURVE) {
    for (const std::int32_t curve : {UG_TYPE_LINE, UG_TYPE_ARC, UG_TYPE_CONIC, UG_TYPE_BCURVE}) add(curve);
  } else {
    add(wanted.list);
  }
  return found;
}

KELMUG_ERROR ug_part::GetEntityByHandle(const UG_ENTITY_HANDLE* handle, UG_ENTITY*& entity) {
  entity = nullptr;
  constexpr std::int32_t segments[] = {0, 3, 2};
  if (!handle || handle->kind >= std::size(segments)) return KELMUG_INVALID_HANDLE;
  return guarded(KELMUG_INVALID_HANDLE, [&] {
    const std::lock_guard lock(loading_lock());
    if (const KELMUG_ERROR error = ensure_loaded()) return error;
    ug_om_segment* segment = get_segment(segments[handle->kind]);
    ug_entity* found = segment ? segment->object_by_id(handle->persistent_id) : nullptr;
    if (found) {
      // What its kind needs comes first: a dimension read before its texts would stay without them.
      for (const object_category category : find_listed_type(found->GetType()).categories) load_category(category);
      segment->read_on_demand(*found);
    }
    entity = found;
    return entity ? KELMUG_OK : KELMUG_INVALID_HANDLE;
  });
}

}  // namespace kelmug
