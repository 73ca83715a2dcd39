// What is loaded when: what a load reads at once, and the categories that are read when a type is first asked for.
#pragma once

#include <kelmug/entity.h>

#include <cstdint>
#include <initializer_list>
#include <vector>

#include "format/release.h"
#include "objects/part_file.h"
#include "objects/stored_class.h"

namespace kelmug {

/// What it takes to read a category, besides the classes that the subjects' tables name for it.
struct category_plan {
  store_place segment = main_store;
  int since = 0;                                      // release from which on the category exists
  std::initializer_list<object_category> first = {};  // categories that are read before
  struct {
    class_name long_name, short_name;
  } only_with = {};                        // nothing is read unless the segment has this class
  void (*then)(ug_om_segment&) = nullptr;  // joins the objects with others
};

const category_plan& find_category_plan(object_category category);

/// Reads what every part needs of a segment at once.
void load_eagerly(ug_om_segment& segment, store_place place);

/// A type that hosts can ask for, where it takes more than to read the categories that have objects of it.
struct listed_type {
  std::int32_t type;
  std::int32_t list;                                 // the type under which the objects are filed
  std::initializer_list<object_category> more = {};  // categories that change what hosts see of them
  int since = 0;                                     // release from which on there are such objects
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
/// Throws when facets that belong to these meshes can't be read.
void check_facets(std::vector<UG_ENTITY*>& models, std::uint32_t flag);
/// Gives promoted bodies the look that they have in their components.
void link_promotions(ug_om_segment& assembly);
/// Joins tolerance features with those that they belong to, and names datum targets.
void link_tolerances(ug_om_segment& main);
/// Puts components or instances into the order that a user gave them. Leaves out components that sub-assemblies place.
void arrange_components(std::vector<UG_ENTITY*>& objects, std::uint32_t flag);

}  // namespace kelmug
