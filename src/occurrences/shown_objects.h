// The objects that a component shows, by their types.
#pragma once

#include <cstdint>
#include <list>
#include <map>
#include <utility>
#include <vector>

#include "objects/listed_objects.h"
#include "occurrences/body_occurrence.h"
#include "occurrences/faceted_model_occurrence.h"
#include "occurrences/promotion_occurrence.h"

namespace kelmug {

class ug_reference_set;

/// Used under the loading lock.
class shown_objects {
 public:
  explicit shown_objects(ug_component& component);

  KELMUG_ERROR list(std::int32_t type, std::uint32_t order, UG_ITERATOR*& entities);
  /// What stands for an object; null when the component doesn't show it.
  UG_ENTITY* stand_in(ug_entity& object);

 private:
  /// Made together, and staying where they are.
  struct occurrences {
    std::list<ug_body_occurrence> bodies;
    std::vector<ug_faceted_model_occurrence> models;
    std::vector<ug_promotion_occurrence> promotions;
    std::vector<ug_occurrence> others;
  };
  using occurrences_by_object = std::vector<std::pair<ug_entity*, UG_ENTITY*>>;  // sorted
  /// All occurrences of a type. However hosts ask for them, they are the same. A part can show more objects once others
  /// are loaded.
  struct occurrences_of_type {
    std::list<occurrences> made;
    occurrences_by_object by_object;
    unsigned checked = 0;  // how many parts hosts had loaded then, and 1
  };
  const occurrences_by_object& of_type(std::int32_t type);
  bool add_new(std::int32_t type, occurrences_of_type& all);
  static UG_ENTITY* find(const occurrences_by_object& known, const ug_entity& object);
  KELMUG_ERROR find_objects(std::int32_t type, std::uint32_t order, UG_ITERATOR*& objects);

  ug_component& component_;
  ug_reference_set& set_;
  std::map<std::int32_t, occurrences_of_type> by_type_;
  listed_objects handed_out_;
};

/// What stands for an object of its part in a component; null when that doesn't show it.
UG_ENTITY* stand_in(ug_component& component, ug_entity& object);

}  // namespace kelmug
