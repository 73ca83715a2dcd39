/*
 * Opens a part, loads it and answers what hosts ask of it. Opening reads the header and the
 * classes of the assembly store; loading reads the stores that each part needs; further categories
 * and derived data are read when first asked for. These steps share stage_, error_ and the state
 * of each category, and change them under the loading lock once the part can be reached by others.
 * Failures that may pass leave a state from which the step is tried again, while lasting ones are
 * remembered.
 */
#include "part/part.h"

#include <algorithm>
#include <set>

#include "format/record_stream.h"
#include "format/release.h"
#include "objects/entity.h"
#include "objects/guard.h"

namespace kelmug {

// The cast isn't checked: it relies on the file of each segment being a ug_part.
ug_part& ug_om_segment::part() const { return static_cast<ug_part&>(file()); }

ug_part::ug_part(part_registry& owner, bool is_root)
    : part_file(owner.loading_lock()), owner_(owner), is_root_(is_root), settings_(*this) {}
ug_part::~ug_part() = default;

/// The status that a step of a load leaves.
template <class Step>
KELMUG_ERROR ug_part::status_of(Step step) {
  can_try_again_ = false;
  const document_lock::making making(loading_lock());
  return guarded(KELMUG_READ_FAILED, [&] {
    // The failure has to be looked at here, while the exception is still under way: guarded leaves
    // nothing of it but a status.
    try {
      step();
      // Stands inside the try so that what it throws is sorted like a failure of the step itself.
      making.expect_memory();
    } catch (...) {
      can_try_again_ = making.failed_in_passing();
      throw;
    }
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_part::open(wide_view path, path_finder& disk) {
  stage_ = closed;                  // it can be opened again: then no other thread may take it for loaded
  if (path_.empty()) path_ = path;  // a part without one confuses everybody: so no guard
  // What was read from the file before no longer counts, so every category has to be read anew.
  for (category_state& category : categories_) category.is = category_state::untouched;
  failed_later_ = false;
  error_ = status_of([&] {
    open_file(path, disk);
    // Precedes the scan, which picks the class names by the version in the header.
    fix_up_version();
    settings_.file_properties.set_header(header_);
    settings_.display_properties.set_inch(header_.inch);
    scan_for_assembly();
  });
  if (error_ == KELMUG_OK) {
    stage_ = opened;
  } else {
    // The stage stays closed here, so a failed opening isn't taken for a part that can be loaded.
    release_file();
  }
  return error_;
}

KELMUG_ERROR ug_part::open_again() {
  // Drops the listed objects, so callers first make sure that nobody has anything of the part. The
  // path can be passed as a view of path_ because open doesn't touch one that is already set.
  objects() = {};
  path_finder disk;
  return open(path_, disk);
}

/// A part is an assembly when its assembly store knows a class of component instances, be there any or not.
void ug_part::scan_for_assembly() {
  const auto is_assembly_store = [](const auto& segment) {
    return segment->place().id == area::assembly && segment->place().kind == area::assembly;
  };
  const auto found = std::ranges::find_if(segments_, is_assembly_store);
  if (found == segments_.end()) throw read_error(KELMUG_FILE_CORRUPTED, "no assembly store");
  ug_om_segment& store = **found;
  // The classes have to be known before one can be looked for. No objects are read for this.
  store.read_classes();
  is_assembly_ = header_.version >= shared_schemas
                     ? store.find_class("UGS::OCC::BasicInstance") != nullptr
                     : store.find_class_by_names("UGS::OCC_instance", "OCC_instance") != nullptr;
}

KELMUG_ERROR ug_part::load_now() {
  const std::lock_guard lock(loading_lock());
  if (stage_ == loading) return error_;  // who needs the part while it is loaded gets what has been read so far
  if (can_try_again_ && made_data_.empty()) open_again();  // nobody has anything of it
  if (stage_ == opened && !waits_for_host_) load_opened();
  if (stage_ == loaded) return KELMUG_OK;
  note_missing();
  // A part that waits for its host would otherwise report error_, which may still be KELMUG_OK
  // from the opening.
  return stage_ == opened && waits_for_host_ ? KELMUG_PART_NOT_LOADED : error_.load();
}

void ug_part::load_opened() {
  bool is_same = false;
  error_ = status_of([&] { is_same = hold_file(); });
  // The flag also stays false when hold_file throws, so an untouched part is opened anew in that
  // case, too, and error_ is then that of the new opening.
  if (!is_same && is_untouched()) open_again();  // it was saved anew meanwhile
  if (error_ != KELMUG_OK) return;
  stage_ = loading;
  error_ = status_of([this] {
    load_all();
    // The second check finds a change made during the reading, when early and late records could
    // come from different saves.
    if (!hold_file()) throw read_error(KELMUG_READ_FAILED, "somebody wrote to the file meanwhile");
  });
  release_file();
  // After a passing failure the part goes back to opened, from where the next call of load_now can
  // try again. Failed is left through Load.
  stage_ = error_ == KELMUG_OK ? loaded : can_try_again_ ? opened : failed;
}

void ug_part::load_all() {
  read_referenced_part_names();
  load_segment(expression_store);
  load_segment(main_store);
  // Needs no null check, since load_segment has thrown if this store is missing.
  const ug_om_segment& main = *segments_[main_store];
  ug_file_properties& properties = settings_.file_properties;
  properties.set_segment_text(main.header_text());
  properties.set_release_name(main.release_name());
  // Copies from the history, so it has to wait until the stores that fill it are read.
  properties.set_saves(settings_.save_history);
  if (main.form().packed) properties.set_packed_format();
  load_segment(assembly_store);
}

void ug_part::load_segment(store_place place) {
  ug_om_segment* segment = get_segment(place);
  if (!segment) throw read_error(KELMUG_READ_FAILED, "missing object store");
  segment->read_objects();
  try {
    load_eagerly(*segment, place);
  } catch (const read_error& error) {
    // Failures of the eager reading all get the same code but keep their text. Those of
    // read_objects above keep their own code.
    throw read_error(KELMUG_READ_FAILED, error.what());
  }
}

void ug_part::load_category(object_category category) {
  if (!is_read_when_needed(category)) return;
  category_state& state = categories_[static_cast<std::size_t>(category)];
  // A quick answer without the lock. The switch asks again under it, since another thread may have
  // read the category while this one waited.
  if (state.is == category_state::done) return;
  const std::lock_guard lock(loading_lock());
  switch (state.is) {
    case category_state::underway:  // its objects can ask for it, too
    case category_state::done: return;
    case category_state::passing:
      // The category was read while other parts were lacking. As long as no load has happened
      // since, reading it again would bring nothing new, so the lack is just passed on to whoever
      // asks.
      if (state.loads == loading_lock().loads()) return void(note_missing());
      break;
    case category_state::untouched:
    case category_state::missed: break;
  }
  if (load() != KELMUG_OK) return;
  state.is = category_state::underway;
  const document_lock::making making(loading_lock());
  try {
    read_category(category);
    making.expect_memory();
  } catch (...) {
    if (making.failed_in_passing()) {
      // The failure isn't thrown on. Callers compare misses_ before and after to learn that
      // something they rely on is incomplete, and the next request tries the category again.
      ++misses_;
      state.is = category_state::missed;
      return;
    }
    // A lasting failure falls through to the end, where the category is counted as read, so it
    // isn't tried again. GetLoadStatus reports it from then on.
    failed_later_ = true;
  }
  // Counted after a lasting failure as well, since some objects may have been added before it.
  // GetEntities makes its lists anew when this number has changed.
  ++category_reads_;
  state.loads = loading_lock().loads();
  state.is = making.lacked_parts() ? category_state::passing : category_state::done;
}

void ug_part::read_category(object_category category) {
  const category_plan& plan = find_category_plan(category);
  ug_om_segment* segment = get_segment(plan.segment);
  if (!segment) return;
  const auto& [long_name, short_name] = plan.only_with;
  if (!long_name.empty() && !segment->find_class_by_names(long_name, short_name)) return;
  // Precedes the test of the release, so these are read even when the category itself doesn't
  // exist yet: before nx1, business_objects still brings in annotations.
  for (const object_category before : plan.first) load_category(before);
  if (header_.version < plan.since) return;
  if (category == object_category::features) load_segment(plan.segment);  // a load leaves that store closed
  segment->fetch();
  segment->load(category);
  // Runs last, because it joins the new objects with others.
  if (plan.then) plan.then(*segment);
}

// False means that the reading failed in passing and is worth another try. A lasting failure gives
// true and is remembered in failed_later_.
bool ug_part::read_for_host(const ug_class_descriptor& stored) noexcept {
  const document_lock::making making(loading_lock());
  const unsigned missed_before = misses_;
  try {
    // What its kind needs comes first: a dimension read before its texts would stay without them.
    load_categories_of(find_listed_type(stored.instance(0)->GetType()));
    // load_category swallows passing failures, so the counter is the way to notice one.
    if (misses_ != missed_before) return false;
    stored.segment().load_class_objects(stored, unlisted);
  } catch (...) {
    if (making.failed_in_passing()) return false;
    failed_later_ = true;
  }
  return true;
}

part_data& ug_part::make_data(std::size_t place, bool needs_load, std::unique_ptr<part_data> (*make)(ug_part&)) {
  const std::lock_guard lock(loading_lock());
  if (!needs_load) {
    // Data that needs no load is content with an open file and the objects of the main store.
    ug_om_segment* const main = is_open() ? get_segment(main_store) : nullptr;
    if (!main) throw read_error(is_open() ? KELMUG_READ_FAILED : error_.load(), "no model");
    main->read_objects();
  } else if (const KELMUG_ERROR error = load()) {
    throw read_error(error, "the part can't be loaded");
  } else if (stage_ == loading) {
    throw read_error(KELMUG_PART_NOT_LOADED, "asked for by the load that has to come first");
  }
  // Another thread may have made it while this one waited for the lock.
  if (part_data* made_meanwhile = data_[place]) return *made_meanwhile;
  const auto passing = passing_data_.find(place);
  // What was made while parts were lacking serves until the next load. After one it is made anew.
  if (passing != passing_data_.end() && passing->second.loads == loading_lock().loads()) {
    note_missing();
    return *passing->second.made;
  }
  // Data whose making asks for itself would recurse without end.
  if (data_underway_[place]) throw read_error(KELMUG_PART_NOT_LOADED, "asked for by what it is made of");
  data_underway_[place] = true;
  const unsigned missed_before = misses_;
  const document_lock::making making(loading_lock());
  try {
    std::unique_ptr<part_data> made = make(*this);
    // A category was missed during the making, so the result would be incomplete and is thrown
    // away instead of kept.
    if (misses_ != missed_before) throw file_unavailable(KELMUG_READ_FAILED);
    making.expect_memory();
    // Owns everything ever made, including passing data that is later replaced, so references
    // given out before stay valid.
    made_data_.push_back(std::move(made));
    if (making.lacked_parts()) passing_data_[place] = {made_data_.back().get(), loading_lock().loads()};
  } catch (...) {
    data_underway_[place] = false;
    throw;
  }
  data_underway_[place] = false;
  // Passing data isn't published here, so that later requests come back through this method. The
  // release order lets a thread that acquires the pointer see the finished object.
  if (!making.lacked_parts()) data_[place].store(made_data_.back().get(), std::memory_order_release);
  return *made_data_.back();
}

bool ug_part::IsLoaded() { return load() == KELMUG_OK; }

// Starts no load. An error of the load itself comes first; after a good one, a category that
// failed or was missed still gives KELMUG_READ_FAILED.
KELMUG_ERROR ug_part::GetLoadStatus() {
  const KELMUG_ERROR error = error_;
  const bool is_whole = !failed_later_ && std::ranges::none_of(categories_, [](const category_state& category) {
    return category.is == category_state::missed;
  });
  return error == KELMUG_OK && !is_whole ? KELMUG_READ_FAILED : error;
}

void ug_part::Load(KELMUG_OPTIONS option) {
  guarded(0, [&] {
    const std::lock_guard lock(loading_lock());
    // A part that loads at once keeps the request it had: the option given here then has no
    // effect.
    if (load() == KELMUG_OK) return 0;
    const auto state = [this] { return std::pair(stage_.load(), error_.load()); };
    // Taken after the first attempt, so that the comparison below sees what this call itself has
    // changed.
    const auto before = state();
    request_ = owner_.request_load(option);
    waits_for_host_ = false;
    // The file may be there by now, or have been saved anew. But what somebody has of a part stays.
    if (load() != KELMUG_OK && is_untouched() && open_again() == KELMUG_OK) load();
    if (state() != before) loading_lock().note_load();  // else all that lacks the part would be made anew for nothing
    return 0;
  });
}

bool ug_part::is_untouched() const {
  // Either would leave somebody with pointers into what open_again drops.
  return made_data_.empty() && std::ranges::none_of(segments_, [](const auto& store) { return store->has_objects(); });
}

KELMUG_ERROR ug_part::GetEntities(std::int32_t type, UG_ITERATOR*& entities, std::uint32_t flag) {
  const std::lock_guard lock(loading_lock());
  // Hosts get an empty list, not null, when the request fails.
  entities = empty_list();
  return guarded(KELMUG_READ_FAILED, [&] {
    if (const KELMUG_ERROR error = load()) return error;
    constexpr std::int32_t reached_otherwise[] = {
        UG_TYPE_FACE, UG_TYPE_PART_REFERENCE, UG_TYPE_EDGE, UG_TYPE_ENTITY_OCCURRENCE, UG_TYPE_REFERENCE_ENTITY, -1};
    if (std::ranges::find(reached_otherwise, type) != std::end(reached_otherwise)) return KELMUG_INVALID_PARAMETER;
    const listed_type& wanted = find_listed_type(type);
    if (header_.version < wanted.since) return KELMUG_VERSION_NOT_SUPPORTED;
    // Has to precede the look at the answers, as it can raise category_reads_ and so outdate a
    // known list.
    load_categories_of(wanted);
    // Thousands of reference sets can ask for the same list. Only categories that are read later change it.
    auto& [known, reads_then] = answers_[{type, flag}];
    if (!known || reads_then != category_reads_) {
      std::vector<UG_ENTITY*> found = collect(wanted);
      if (wanted.arrange) wanted.arrange(found, flag);
      known = objects().hand_out(type, flag, std::move(found));
      reads_then = category_reads_;
    }
    entities = known;
    return KELMUG_OK;
  });
}

void ug_part::load_categories_of(const listed_type& wanted) {
  // The set reads each category once, even when several segments name it.
  std::set<object_category> needed(wanted.more);
  for (const auto& segment : segments_) segment->find_categories(wanted.list, needed);
  for (const object_category category : needed) load_category(category);
}

std::vector<UG_ENTITY*> ug_part::collect(const listed_type& wanted) {
  std::vector<UG_ENTITY*> found;
  const auto add = [&](std::int32_t filed_under) {
    const listed_objects::type_list& list = objects().of_type(filed_under);
    found.reserve(found.size() + list.size());
    for (ug_entity* object : list) {
      // A list can hold more than was asked for, such as all bodies when only solid ones are
      // wanted, so each object decides for itself.
      if (object->is_in_list_of(wanted.type)) found.push_back(object);
    }
  };
  // No list is filed under this type. It is put together from four, in this order.
  if (wanted.type == UG_TYPE_ANY_CURVE) {
    for (const std::int32_t curve : {UG_TYPE_LINE, UG_TYPE_ARC, UG_TYPE_CONIC, UG_TYPE_BCURVE}) add(curve);
  } else {
    add(wanted.list);
  }
  return found;
}

KELMUG_ERROR ug_part::GetEntityByHandle(const UG_ENTITY_HANDLE* handle, UG_ENTITY*& entity) {
  entity = nullptr;
  // The kind in a handle is an index into this array: 0 is the main store, 1 the assembly store, 2
  // the expression store. From 3 on the handle is invalid.
  constexpr std::int32_t segments[] = {main_store, assembly_store, expression_store};
  if (!handle || handle->kind >= std::size(segments)) return KELMUG_INVALID_HANDLE;
  return guarded(KELMUG_INVALID_HANDLE, [&] {
    const std::lock_guard lock(loading_lock());
    if (const KELMUG_ERROR error = load()) return error;
    ug_om_segment* segment = get_segment(segments[handle->kind]);
    ug_entity* found = segment ? segment->object_by_id(handle->persistent_id) : nullptr;
    // An object can exist and still not be given to hosts. The handle then counts as invalid, too.
    entity = for_host(found);
    return entity ? KELMUG_OK : KELMUG_INVALID_HANDLE;
  });
}

}  // namespace kelmug
