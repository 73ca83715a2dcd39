// What looks as a display material or a texture says.
#pragma once

#include <cstdint>
#include <vector>

#include "objects/entity.h"
#include "objects/iterator.h"
#include "objects/lazy.h"

namespace kelmug {

class shown_on {
 public:
  void take_area(const record_area& area) {
    links_.insert(links_.end(), area.fields.links.begin(), area.fields.links.end());
  }
  /// Bodies of the part, and what an assembly has changed of those that its components show.
  UG_ITERATOR* for_host(const ug_entity& appearance);

 private:
  std::vector<std::int32_t> links_;  // object indexes
  lazy<ug_iterator> objects_;
};

}  // namespace kelmug
