// Attributes on their way to a host: the one place where they become what hosts get.
#pragma once

#include <kelmug/attributes.h>

#include <cstdint>
#include <optional>
#include <vector>

#include "objects/attributes.h"
#include "objects/entity.h"
#include "objects/guard.h"

namespace kelmug {

/// Those of one object, or of several that a host sees as one.
class attribute_list {
 public:
  /// Adds an attribute of an object in that segment.
  void add(const ug_attr& attribute, ug_om_segment& segment) { attributes_.push_back({&attribute, &segment}); }
  /// Adds all of an object.
  void add(const ug_entity_details& owner);
  /// The same without copies of what the part placed there says.
  void add_own(const ug_entity_details& owner);
  /// Adds those of an instance that count among all of its component.
  void add_for_component(const ug_entity_details& instance);
  /// Adds those of an instance that are marked so.
  void add_marked(const ug_entity_details& owner, ug_attr::mark mark);
  /// Adds those whose titles the list doesn't have.
  void add_missing(const attribute_list& others);

  // These two leave one attribute for each title, in the order of the titles.
  /// Adds those whose titles the list doesn't have. Where titles are equal, the first counts.
  void merge(const attribute_list& others);
  /// The others take the place of those with the same titles. Where they are equal, the last counts.
  void overrule(const attribute_list& others);

  std::size_t size() const { return attributes_.size(); }
  /// A copy with texts of its own. Numbers come in the unit that they are stored with.
  UG_OBJECT_ATTRIBUTE for_host(std::size_t index) const;
  /// Copies of all; null for none. When memory runs out, the host has what is there to release.
  KELMUG_ERROR hand_out(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) const;

 private:
  struct owned_attribute {
    const ug_attr* attribute;
    ug_om_segment* segment;  // in which the links of the attribute count
  };
  template <class Condition>
  void add_if(const ug_entity_details& owner, Condition is_wanted);
  void keep_first_of_each_title();

  std::vector<owned_attribute> attributes_;
};

/// Gives a host those that `collect()` lists. It has no list for a level that an object doesn't have.
template <class Collect>
KELMUG_ERROR hand_out_attributes(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes, Collect collect) {
  count = 0;
  attributes = nullptr;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    const std::optional<attribute_list> found = collect();
    return found ? found->hand_out(count, attributes) : KELMUG_ATTRIBUTE_LEVEL_NOT_APPLICABLE;
  });
}

}  // namespace kelmug
