// The only global state of the library: its documents and what the host has lent it.
#pragma once

#include <kelmug/types.h>

#include <memory>
#include <mutex>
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

  KELMUG_ERROR register_ps_component(const PS_COMPONENT& table);
  /// The host's kernel entries that the library uses, or null.
  const PS_COMPONENT* get_ps_component() const { return kernel_.get(); }

 private:
  std::mutex document_lock_;
  std::vector<std::unique_ptr<ug_document>> documents_;  // document n has the id n + 1
  ug_document* active_document_ = nullptr;
  std::unique_ptr<PS_COMPONENT> kernel_;
};

}  // namespace kelmug
