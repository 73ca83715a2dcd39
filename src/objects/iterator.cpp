/*
 * Gathers distinct objects in the order of adding and hands them to hosts by index.
 */
#include "objects/iterator.h"

#include <algorithm>

#include "objects/entity.h"
#include "objects/hand_out.h"

namespace kelmug {

void object_list::add(UG_ENTITY* object) {
  constexpr std::size_t short_list = 16;
  if (objects_.size() < short_list) {
    if (std::ranges::find(objects_, object) == objects_.end()) objects_.push_back(object);
    return;
  }
  // The set first takes over the 16 objects of the short list, or a repeat of one would be added
  // again.
  if (known_.empty()) known_.insert(objects_.begin(), objects_.end());
  if (known_.insert(object).second) objects_.push_back(object);
}

UG_ENTITY* ug_iterator::GetItem(std::int32_t index) { return for_host(value_at(objects_, index)); }

ug_iterator* empty_list() {
  static ug_iterator empty;
  return &empty;
}

}  // namespace kelmug
