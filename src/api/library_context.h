// The only global state of the library: its documents and what the host has lent it.
#pragma once

#include <kelmug/types.h>

#include <memory>
#include <mutex>
#include <span>
#include <vector>

#include "api/document.h"

namespace kelmug {

class ug_library_context {
 public:
  /// Created by the first call that needs it.
  static ug_library_context& instance();
  static void terminate();

  ug_document& new_document();
  void set_active_document(ug_document& document);
  /// Id 0, or one that no document has, means the active document; null when there is none.
  ug_document* get_document(int id);
  ug_document* find_document(int id);
  ug_document* active_document();

  // What holds for documents that are opened without options of their own.
  KELMUG_ERROR specify_load_options_file(const char* path);
  void specify_load_options(const UG_LOAD_OPTIONS& options);
  load_options options_for_document();
  /// They can be set once.
  void set_component_search_priorities(std::span<const KELMUG_COMPONENT_SEARCH_PRIORITY> priorities);
  std::vector<KELMUG_COMPONENT_SEARCH_PRIORITY> search_priorities();
  KELMUG_ERROR add_substitution(wide_view component, wide_view replacement);
  /// The files to load in place of others.
  paths_by_name substitutions();

  KELMUG_ERROR register_ps_component(const PS_COMPONENT& table);
  /// The host's kernel entries that the library uses, or null.
  const PS_COMPONENT* get_ps_component() const { return kernel_.get(); }

 private:
  std::mutex document_lock_;                             // for all but the kernel
  std::vector<std::unique_ptr<ug_document>> documents_;  // document n has the id n + 1
  ug_document* active_document_ = nullptr;
  wide_string options_file_;  // counts before the options, and is read for each document
  load_options options_;
  std::vector<KELMUG_COMPONENT_SEARCH_PRIORITY> search_priorities_;
  paths_by_name substitutions_;
  std::unique_ptr<PS_COMPONENT> kernel_;
};

}  // namespace kelmug
