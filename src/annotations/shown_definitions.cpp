/*
 * Gathers in one go what the product definitions of a part say of the objects that show them, so
 * that definition_of is a mere lookup by object index. The passes of the constructor share
 * by_object_ and depend on their order: numbers of attributes come first because later passes look
 * them up, and definitions come after shown attributes and instances because their names and
 * numbers replace earlier ones. Each pass fills only some fields of an entry, and objects that
 * nothing names have no entry and get the defaults.
 */
#include "annotations/shown_definitions.h"

#include <unordered_set>

#include "annotations/annotation.h"
#include "annotations/product_attribute.h"
#include "objects/each_object.h"
#include "objects/find_or_make.h"
#include "part/part.h"

namespace kelmug {

shown_definitions::shown_definitions(ug_part& part) {
  ug_om_segment* segment = part.get_segment(main_store);
  // Without a main store the maps stay empty, and every object of the part gets the defaults.
  if (!segment) return;
  each_object(*segment, "TOL_FEAT_subfeature", [&](std::int32_t link) {
    const stored_object feature(*segment, link);
    // If two features name the same attribute, the later one holds. A stored -1 becomes
    // 0xFFFFFFFF, which is also the mark for no number.
    numbers_[feature.link("attribute")] = static_cast<std::uint32_t>(feature.integer("number"));
  });
  each_object(*segment, "SMSP_ATT_lw", [&](std::int32_t link) { read_shown_attribute(*segment, link); });
  each_object(*segment, "SMSP_INST", [&](std::int32_t link) { read_instance(*segment, link); });
  each_object(*segment, "SMSP_PD", [&](std::int32_t link) { read_definition(*segment, link); });
  std::unordered_set<std::int32_t> texts;  // of symbols that users drew; these can share them
  each_object(*segment, "ANN_SYMBOL", [&](std::int32_t symbol) {
    for (const std::int32_t text : stored_object(*segment, symbol).links("texts")) {
      // A text that several symbols share is looked at once.
      if (!texts.insert(text).second) continue;
      const std::int32_t link = stored_object(*segment, text).link("note");
      const auto* note = as<ug_annotation>(segment->object_at(link));
      if (note && note->kind().code == UG_NOTE) by_object_[link].is_part_of_other = true;
    }
  });
  for (const std::int32_t symbol : find_datum_symbols(*segment)) by_object_[symbol].is_owned = true;
}

const shown_definitions::definition& definition_of(const ug_entity& object) {
  // Callers get a reference, so the defaults need an object that outlives the call. References to
  // entries stay good too, since by_object_ is filled in the constructor alone.
  static const shown_definitions::definition none;
  const auto* known = object.part().find_data<shown_definitions>();
  if (!known) return none;
  const auto found = known->by_object_.find(object.get_object_index());
  return found == known->by_object_.end() ? none : found->second;
}

std::int32_t shown_definitions::annotation_of(ug_om_segment& segment, std::int32_t instance) {
  const stored_object stored(segment, instance);
  if (stored.has("annotation")) return stored.link("annotation");
  std::int32_t annotation = -1;
  // An instance without the field looks one level down, and the last inner instance with an
  // annotation wins: 12, -1, 15 gives 15.
  for (const std::int32_t inner : stored.links("instances")) {
    const std::int32_t shown = stored_object(segment, inner).link("annotation");
    if (shown >= 0) annotation = shown;
  }
  return annotation;
}

std::int32_t shown_definitions::kind_of_attribute(ug_om_segment& segment, std::int32_t attribute) {
  return find_or_make(kinds_, attribute, [&] { return read_product_attribute(segment, attribute).data.kind; });
}

void shown_definitions::read_shown_attribute(ug_om_segment& segment, std::int32_t attribute) {
  const std::int32_t object = stored_object(segment, attribute).link("shown");
  if (object < 0) return;
  definition& shown = by_object_[object];
  shown.is_owned = true;
  if (const char* name = head_reader(segment, attribute).GetName()) shown.name = name;
  if (const auto known = numbers_.find(attribute); known != numbers_.end()) shown.number = known->second;
}

void shown_definitions::read_instance(ug_om_segment& segment, std::int32_t instance) {
  const stored_object stored(segment, instance);
  const std::int32_t annotation = annotation_of(segment, instance);
  if (annotation < 0) return;
  definition& shown = by_object_[annotation];
  // Such an instance places the annotation of an inner one, so the entry takes where and how it is
  // displayed from here. The fields about a single attribute are left alone.
  if (!stored.has("annotation")) {
    head_reader place(segment, instance);
    shown.instance = instance;
    shown.layer = place.GetLayer();
    shown.display_status = place.GetDisplayStatus();
    return;
  }
  constexpr std::int16_t of_the_model = 1;
  shown.is_symbol = true;
  shown.attribute = stored.link("attribute");
  // Ownership found by an earlier pass is kept; this one can only add it.
  shown.is_owned = shown.is_owned || head_reader(segment, instance).head().object.subtype == of_the_model;
  // Checked before the kind is read; for other attributes the remaining fields keep what they had.
  if (!is_product_attribute(segment, shown.attribute)) return;
  const std::int32_t kind = kind_of_attribute(segment, shown.attribute);
  shown.is_surface_finish = kind == UG_PRODUCT_SURFACE_FINISH;
  shown.is_part_of_other = kind != UG_PRODUCT_SURFACE_FINISH && kind != UG_PRODUCT_BALLOON_NOTE;
  // The narrow cast brings the sign back: a stored 255 becomes -1.
  if (stored.is("SMSP_INST_surfin_sym_base")) shown.last_code = static_cast<std::int8_t>(stored.integer("last_code"));
}

void shown_definitions::read_definition(ug_om_segment& segment, std::int32_t link) {
  const stored_object stored(segment, link);
  const char* name = nullptr;
  std::uint32_t number = 0xFFFFFFFF;
  for (const std::int32_t attribute : stored.links("attributes")) {
    // One attribute of another class drops the whole definition, before any entry is touched.
    if (!is_product_attribute(segment, attribute)) return;
    const char* own_name = find_or_make(names_, attribute, [&] { return head_reader(segment, attribute).GetName(); });
    if (own_name) name = own_name;
    const auto known = numbers_.find(attribute);
    // The name is that of the last attribute that has one, but the number is that of the last
    // attribute, even if it has none.
    number = known == numbers_.end() ? 0xFFFFFFFF : known->second;
  }
  const auto annotation_at = [&](std::int32_t instance) {
    return find_or_make(annotations_, instance, [&] { return annotation_of(segment, instance); });
  };
  const std::int32_t geometry = stored.link("geometry");
  for (const std::int32_t object : stored.links("shown_by")) {
    const ug_entity* direct = segment.object_at(object);
    // A definition can list an annotation directly or an instance that leads to one. An index at
    // which no object is found counts as direct.
    const bool is_instance = direct && const_cast<ug_entity*>(direct)->GetType() == UG_TYPE_PRODUCT_DEFINITION_INSTANCE;
    const std::int32_t annotation = is_instance ? annotation_at(object) : object;
    if (annotation < 0) continue;
    definition& shown = by_object_[annotation];
    if (name) shown.name = name;
    if (number != 0) shown.number = number;
    shown.is_owned = true;
    shown.geometry = geometry;
  }
}

}  // namespace kelmug
