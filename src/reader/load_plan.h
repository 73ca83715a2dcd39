// What is loaded when: the classes that a load reads at once, and those that are read when a type is first asked for.
#pragma once

#include <kelmug/entity.h>

#include <cstdint>
#include <initializer_list>
#include <span>
#include <vector>

#include "reader/class_name.h"
#include "reader/release.h"

namespace kelmug {

class ug_om_segment;

/// Objects of a class are read, or a pass runs over those read before.
struct load_step {
  class_name name;
  void (*pass)(ug_om_segment&) = nullptr;
  bool listed = true;               // its objects are found by their type
  int since = 0;                    // release from which on it is read
  int before = newest_release + 1;  // and the first one in which it no longer is
  bool needs_features = false;      // only where features can be read, see `ug_part::can_read_features`

  constexpr load_step() = default;
  template <std::size_t Size>
  constexpr load_step(const char (&class_to_read)[Size]) : name(class_to_read) {}
};

/// Objects that are read together, when one of them is first needed.
enum class object_category : std::uint8_t {
  annotations,
  annotation_associativity,
  assembly_constraints,
  displayed_constraints,
  dimensions,
  cameras,
  lights,
  display_materials,
  textures,
  drawings,
  facets,
  features,
  gdt,
  part_family,
  units_and_materials,
  unit_types,
  business_objects,
  tables,
};

struct category_plan {
  std::int32_t segment;  // place in the area directory: 0 main model, 1 features, 2 expressions, 3 assembly
  std::span<const load_step> short_names;  // before NX 5
  std::span<const load_step> long_names;
  int since = 0;                                      // release from which on the category exists
  std::initializer_list<object_category> first = {};  // categories that are read before
  class_name only_with = {};        // nothing is read unless the segment has this class, by its long name...
  class_name only_with_short = {};  // ...or by its short one
};

/// Every segment starts with these steps. `segment` is its place in the area directory; from 4 on they hold facets.
std::span<const load_step> eager_steps(std::int32_t segment, int version);
const category_plan& plan_of(object_category category);

/// A type that hosts can ask for. Types without a row of their own are complete after the load.
struct listed_type {
  std::int32_t type;
  std::int32_t list;  // the type under which the objects are filed
  std::initializer_list<object_category> categories = {};
  int since = 0;  // release from which on there are such objects
  /// Brings the objects into the order that hosts expect; `flag` is that of the request.
  void (*arrange)(std::vector<UG_ENTITY*>& objects, std::uint32_t flag) = nullptr;
};
listed_type find_listed_type(std::int32_t type);

}  // namespace kelmug
