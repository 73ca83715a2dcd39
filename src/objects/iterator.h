// The lists that hosts get.
#pragma once

#include <kelmug/entity.h>

#include <unordered_set>
#include <utility>
#include <vector>

#include "objects/guard.h"
#include "objects/lazy.h"

namespace kelmug {

/// Collects objects in order, each once. Adding to a long list doesn't walk it.
class object_list {
 public:
  void add(UG_ENTITY* object);
  std::vector<UG_ENTITY*> take() { return std::move(objects_); }

 private:
  std::vector<UG_ENTITY*> objects_;
  std::unordered_set<UG_ENTITY*> known_;  // used once the list is long
};

class ug_iterator final : public UG_ITERATOR {
 public:
  ug_iterator() = default;
  explicit ug_iterator(std::vector<UG_ENTITY*> distinct_objects) : objects_(std::move(distinct_objects)) {}
  explicit ug_iterator(object_list objects) : objects_(objects.take()) {}

  std::int32_t GetCount() override { return static_cast<std::int32_t>(objects_.size()); }
  UG_ENTITY* GetItem(std::int32_t index) override;
  const std::vector<UG_ENTITY*>& objects() const { return objects_; }

 private:
  std::vector<UG_ENTITY*> objects_;
};

/// What an object without a list of its own hands out.
ug_iterator* empty_list();

/// A list that `build()` makes when a host first asks for it. One that can't be made is empty.
template <class Build>
ug_iterator* list_for_host(document_lock& lock, lazy<ug_iterator>& list, Build build) {
  ug_iterator* const built = list.try_get(lock, build);
  return built ? built : empty_list();
}

}  // namespace kelmug
