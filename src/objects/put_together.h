// What an object tells beside its own fields, and needs other records for: it is put together when a host asks.
#pragma once

#include <memory>

#include "objects/entity.h"
#include "objects/guard.h"
#include "objects/lazy.h"
#include "objects/part_file.h"
#include "objects/segment.h"

namespace kelmug {

/// The content that an object keeps in `kept`, by `make()` when it has none yet. Null when that fails, and while it is being
/// made.
template <class Content, class Make>
Content* put_together(const ug_entity& object, lazy<std::shared_ptr<Content>>& kept, Make make) noexcept {
  const auto* const made = kept.try_get(object.file().loading_lock(), [&]() -> std::shared_ptr<Content> {
    const ug_om_segment::copying counted(object.segment());
    return make();
  });
  return made ? made->get() : nullptr;
}

}  // namespace kelmug
