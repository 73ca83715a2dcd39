// What is loaded when: the classes that a load reads at once, and those that are read when a type is first asked for.
#pragma once

#include <kelmug/entity.h>

#include <cstdint>
#include <initializer_list>
#include <span>
#include <vector>

#include "objects/load_step.h"

namespace kelmug {

/// Objects that are read together, when one of them is first needed.
enum class object_category : std::uint8_t {
  annotations,
  assembly_constraints,
  dimensions,
  display_materials,
  textures,
  drawings,
  facets,
  features,
  gdt,
  part_family,
  materials,
  business_objects,
  tables,
  promotions,
  settings,  // with sketches and collectors: what these tell is read in place, whether or not they are listed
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

/// Every segment starts with these steps. `segment` is its place in the area directory.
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

// What the subjects contribute, each defined in its own folder.

/// Joins bodies with their kernel data, once all of both are known.
void link_bodies(ug_om_segment& main);
/// Takes curves and points off the lists that are drawn on a sheet.
void hide_curves_of_sheets(ug_om_segment& main);
/// Puts bodies into the order in which the part chains them, unless the request wants them as stored.
void arrange_bodies(std::vector<UG_ENTITY*>& bodies, std::uint32_t flag);
/// Gives promoted bodies the look that they have in their components.
void link_promotions(ug_om_segment& assembly);
/// Joins tolerance features with those that they belong to, and names datum targets.
void link_tolerances(ug_om_segment& main);
/// Puts components or instances into the order that a user gave them. Leaves out components that sub-assemblies place.
void arrange_components(std::vector<UG_ENTITY*>& objects, std::uint32_t flag);

}  // namespace kelmug
