/*
 * Looks up objects by type, and keeps every iterator it makes for hosts, so that older ones
 * outlive a changed list.
 */
#include "objects/listed_objects.h"

namespace kelmug {

const listed_objects::type_list& listed_objects::of_type(std::int32_t type) const {
  // Returned by reference, so it has to outlive the call.
  static const type_list none;
  const auto found = lists_.find(type);
  return found == lists_.end() ? none : found->second;
}

ug_iterator* listed_objects::hand_out(std::int32_t type, std::uint32_t flag, std::vector<UG_ENTITY*> objects) {
  if (objects.empty()) return empty_list();
  ug_iterator*& last = last_[{type, flag}];
  if (!last || last->objects() != objects) {
    objects.shrink_to_fit();
    last = handed_out_.emplace_back(std::make_unique<ug_iterator>(std::move(objects))).get();
  }
  return last;
}

}  // namespace kelmug
