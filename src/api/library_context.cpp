/*
 * Keeps a single context, made on demand, that owns the documents and the settings hosts give for
 * them. Settings come out as copies, which callers can use after the lock is released. The mutex
 * of the context isn't recursive, so code that runs while it is held must not call back into a
 * method that takes it.
 */
#include "api/library_context.h"

#include <algorithm>
#include <atomic>

#include "api/host_load_options.h"
#include "format/text.h"
#include "objects/hand_out.h"
#include "platform/file.h"

namespace kelmug {
namespace {

std::atomic<ug_library_context*> context = nullptr;
std::mutex creation_lock;

}  // namespace

ug_library_context& ug_library_context::instance() {
  if (ug_library_context* existing = context.load(std::memory_order_acquire)) return *existing;
  const std::lock_guard lock(creation_lock);
  // Another thread can have made the context between the first look and the lock, so it is looked
  // up again. The release store pairs with the acquire load above: whoever sees the pointer there
  // sees a finished object.
  if (!context.load(std::memory_order_relaxed)) context.store(new ug_library_context, std::memory_order_release);
  return *context.load(std::memory_order_relaxed);
}

void ug_library_context::terminate() {
  const std::lock_guard lock(creation_lock);
  delete context.exchange(nullptr);
}

ug_document& ug_library_context::new_document() {
  const std::lock_guard lock(document_lock_);
  // Documents aren't removed one by one, so no id is given twice: with two held, the next gets 3.
  // The vector holds pointers, so references stay valid while it grows.
  const int id = static_cast<int>(documents_.size()) + 1;
  return *documents_.emplace_back(std::make_unique<ug_document>(id));
}

void ug_library_context::set_active_document(ug_document& document) {
  const std::lock_guard lock(document_lock_);
  document.set_active();
  active_document_ = &document;
}

ug_document* ug_library_context::active_document() {
  const std::lock_guard lock(document_lock_);
  return active_document_;
}

ug_document* ug_library_context::find_document(int id) {
  const std::lock_guard lock(document_lock_);
  // Id 1 is at index 0. The id is widened first, since the lowest int less 1 would overflow.
  const auto* const found = item_at(documents_, std::int64_t{id} - 1);
  return found ? found->get() : nullptr;
}

ug_document* ug_library_context::get_document(int id) {
  // Both calls take the lock themselves; if it were held here, they would block.
  ug_document* found = find_document(id);
  return found ? found : active_document();
}

KELMUG_ERROR ug_library_context::specify_load_options_file(const char* path) {
  const wide_string file = path ? to_wide(path) : wide_string();
  if (file.empty() || !path_exists(file)) return KELMUG_FILE_NOT_FOUND;
  const std::lock_guard lock(document_lock_);
  options_file_ = file;
  return KELMUG_OK;
}

void ug_library_context::specify_load_options(const UG_LOAD_OPTIONS& options) {
  const std::lock_guard lock(document_lock_);
  // Cleared first, as the next call only adds: values from an earlier call would stay.
  options_ = {};
  apply_load_options(options, options_);
}

load_options ug_library_context::options_for_document() {
  const std::lock_guard lock(document_lock_);
  if (options_file_.empty()) return options_;
  load_options options;
  read_load_options_file(options_file_, options);
  return options;
}

void ug_library_context::set_component_search_priorities(std::span<const KELMUG_COMPONENT_SEARCH_PRIORITY> priorities) {
  const std::lock_guard lock(document_lock_);
  // An empty list leaves them unset, so a later call still counts.
  if (search_priorities_.empty()) search_priorities_.assign(priorities.begin(), priorities.end());
}

std::vector<KELMUG_COMPONENT_SEARCH_PRIORITY> ug_library_context::search_priorities() {
  const std::lock_guard lock(document_lock_);
  return search_priorities_;
}

KELMUG_ERROR ug_library_context::add_substitution(wide_view component, wide_view replacement) {
  if (!path_exists(replacement)) return KELMUG_FILE_NOT_FOUND;
  const std::lock_guard lock(document_lock_);
  substitutions_[wide_string(component)] = replacement;
  return KELMUG_OK;
}

paths_by_name ug_library_context::substitutions() {
  const std::lock_guard lock(document_lock_);
  return substitutions_;
}

KELMUG_ERROR ug_library_context::register_ps_component(const PS_COMPONENT& table) {
  constexpr PS_ENTRY required[] = {PS_GET_IDENTIFIER,  PS_RELEASE_DATA, PS_RELEASE_ARRAY,     PS_RECEIVE_PARTS,
                                   PS_TRANSMIT_BODIES, PS_LIST_PARTS,   PS_RECEIVE_PARTITION, PS_LIST_BODIES};
  constexpr PS_ENTRY optional[] = {PS_LIST_EDGES, PS_LIST_FACES_OF_EDGE, PS_GET_VALUE_OF_FACE, PS_PREPARE_BODIES};
  // Checked before anything is copied, so a refused table leaves the earlier one as it was.
  // Optional entries are copied even when null: a second table without one takes it away.
  if (std::ranges::any_of(required, [&](PS_ENTRY entry) { return !table.entries[entry]; })) return KELMUG_NO_KERNEL;
  if (!kernel_) kernel_ = std::make_unique<PS_COMPONENT>();
  for (const PS_ENTRY entry : required) kernel_->entries[entry] = table.entries[entry];
  for (const PS_ENTRY entry : optional) kernel_->entries[entry] = table.entries[entry];
  return KELMUG_OK;
}

}  // namespace kelmug
