// What is loaded when: the classes that a load reads at once, and those that are read when a type is first asked for.
#pragma once

#include <cstdint>
#include <initializer_list>
#include <span>

#include "reader/class_name.h"

namespace kelmug {

class ug_om_segment;

/// Objects of a class are read, or a pass runs over those read before.
struct load_step {
  class_name name;
  void (*pass)(ug_om_segment&) = nullptr;
  bool listed = true;  // its objects are found by their type
  int since = 0;       // release from which on it is read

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
  int since = 0;                           // release from which on the category exists
  std::initializer_list<object_category> first = {};  // categories that are read before
  class_name only_with = {};               // nothing is read unless the segment has this class, by its long name...
  class_name only_with_short = {};         // ...or by its short one
};

/// Every segment starts with these steps. `segment` is its place in the area directory; from 4 on they hold facets.
std::span<const load_step> eager_steps(std::int32_t segment, int version);
const category_plan& plan_of(object_category category);

/// What a list of objects needs. Types without an entry are complete after the load.
std::initializer_list<object_category> categories_of_type(std::int32_t type);

}  // namespace kelmug
