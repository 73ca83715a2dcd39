// The reference sets of a part, as assemblies choose them: see `ug_part::data`.
#pragma once

#include <string_view>
#include <unordered_map>

#include "assembly/reference_set.h"
#include "part/part_data.h"

namespace kelmug {

/// Used under the loading lock. Reads the sets of a part, but nothing else of its model.
class part_reference_sets final : public part_data {
 public:
  static constexpr bool needs_load = false;
  explicit part_reference_sets(ug_part& part);

  /// The set that a component shows: of the name that the assembly stores, unless load options prefer another one. It is
  /// the whole part when there is no such set.
  ug_reference_set& find(const char* stored_name);
  /// The same for what a part places; null when that is all.
  static const ug_reference_set* selection_of(ug_part& part, const char* stored_name);
  /// The name of the set that a component shows.
  static const char* name_of_shown(ug_part& part, const char* stored_name);

  /// A set that is stored; or null.
  ug_reference_set* find_by_name(std::string_view name) const;

 private:
  ug_part& part_;
  /// A user and NX can both have made a set of one name. Load options that ask for it mean the user's.
  struct named_sets {
    ug_reference_set *as_stored, *by_options;
  };
  std::unordered_map<std::string_view, named_sets> sets_;  // of equal ones the first
  ug_reference_set entire_part_;
  ug_reference_set nothing_;
};

}  // namespace kelmug
