/*
 * Holds the tables that tell what categories and types need beyond the usual, and does the reading
 * that each store gets at once. ug_part calls load_eagerly while it loads a store, and looks up
 * the plans when a type is asked for later. What isn't in a table gets a plain default: the main
 * store for a category, its own list for a type.
 */
#include "part/load_plan.h"

#include <kelmug/body.h>

#include "format/release.h"
#include "objects/part_file.h"
#include "objects/segment.h"
#include "part/root_object.h"

namespace kelmug {
namespace {

using enum object_category;

/// Categories that take more than to read their classes from the main model.
const struct {
  object_category category;
  category_plan plan;
} plans[] = {
    {assembly_constraints, {.segment = assembly_store}},
    {display_materials, {.since = nx1}},
    {textures, {.since = nx1}},
    {drawings, {.first = {annotations, business_objects, dimensions, tables}, .only_with = {"UGS::DWG", "DWG"}}},
    {object_category::features, {.segment = feature_store}},
    {gdt, {.since = nx1, .then = &link_tolerances}},
    {materials, {.since = nx1}},
    {business_objects, {.since = nx1, .first = {annotations}}},
    {tables, {.since = nx2}},
    {promotions, {.segment = assembly_store, .then = &link_promotions}},
};

// Several types can share a list: UG_BODY_SOLID is filed under UG_TYPE_BODY, and the objects are
// filtered by the type asked for. The categories in braces are read besides those that the
// segments name for the list.
const listed_type types[] = {
    {UG_TYPE_VIEW, UG_TYPE_VIEW, {drawings}},
    {UG_TYPE_MODELING_VIEW, UG_TYPE_VIEW},
    {UG_TYPE_DRAFTING_VIEW, UG_TYPE_VIEW, {drawings}},
    {UG_TYPE_COMPONENT, UG_TYPE_COMPONENT, {}, 0, &arrange_components},
    {UG_TYPE_INSTANCE, UG_TYPE_INSTANCE, {}, 0, &arrange_components},
    {UG_TYPE_BODY, UG_TYPE_BODY, {promotions}, 0, &arrange_bodies},
    {UG_TYPE_FACE, UG_TYPE_FACE, {promotions}},  // these two look like their body
    {UG_TYPE_EDGE, UG_TYPE_EDGE, {promotions}},
    {UG_BODY_SOLID, UG_TYPE_BODY, {promotions}, 0, &arrange_bodies},
    {UG_BODY_SHEET, UG_TYPE_BODY, {promotions}, 0, &arrange_bodies},
    {UG_BODY_SOLID_WITH_MESH, UG_TYPE_BODY, {promotions}, 0, &arrange_bodies},
    {UG_BODY_SHEET_WITH_MESH, UG_TYPE_BODY, {promotions}, 0, &arrange_bodies},
    {UG_TYPE_FACETED_MODEL, UG_TYPE_FACETED_MODEL, {promotions}, 0, &check_facets},
    {UG_TYPE_CONSTRAINT, UG_TYPE_CONSTRAINT, {}, nx5},
    {UG_TYPE_TABLE, UG_TYPE_TABLE, {business_objects}},
    {UG_TYPE_PARTS_LIST, UG_TYPE_PARTS_LIST, {business_objects}},
};

}  // namespace

void load_eagerly(ug_om_segment& segment, store_place place) {
  segment.fetch();
  read_root(segment);
  switch (place) {
    case main_store:
      segment.load(model_first);
      segment.load(model);
      // Comes after both loads, since it joins what they have read.
      link_bodies(segment);
      hide_curves_of_sheets(segment);
      break;
    case expression_store:
      // In files before long_class_names, expressions are read when the features can be read as
      // well.
      if (segment.file().get_version_code() >= long_class_names || segment.file().can_read_features()) {
        segment.load(object_category::expressions);
      }
      break;
    case assembly_store: segment.load(components); break;
    // No category is read here: read_category loads the features itself right after this.
    case feature_store: break;
  }
}

const category_plan& find_category_plan(object_category category) {
  // Static, because callers get a reference to it.
  static const category_plan usual;
  for (const auto& known : plans) {
    if (known.category == category) return known.plan;
  }
  return usual;
}

listed_type find_listed_type(std::int32_t type) {
  for (const listed_type& known : types) {
    if (known.type == type) return known;
  }
  // An unlisted type is filed under itself, exists in all releases and keeps the order in which
  // its objects are filed.
  return {type, type};
}

}  // namespace kelmug
