/*
 * Puts together what an object looks like where a component shows it, from three sources: the
 * change that the assembly stores for it, the component, and the object in its part. Nothing is
 * remembered between calls, so each answer looks the change up again by persistent id. For colour
 * and layer a change wins over the component and that over the object; for translucency the
 * component comes first. Lists of annotations and groups are empty here.
 */
#include "occurrences/occurrence.h"

#include <algorithm>

#include "attributes/attribute_list.h"
#include "objects/iterator.h"
#include "part/part.h"

namespace kelmug {

// The kinds listed here give -1 without asking the object.
std::int32_t ug_occurrence::GetSubType() {
  constexpr std::int32_t without_subtype[] = {UG_TYPE_POINT, UG_TYPE_LINE,       UG_TYPE_ARC,        UG_TYPE_BCURVE,
                                              UG_TYPE_PLANE, UG_TYPE_DATUM_AXIS, UG_TYPE_DATUM_PLANE};
  return std::ranges::find(without_subtype, GetType()) == std::end(without_subtype) ? object_->GetSubType() : -1;
}

// Colours are those of the part that stores the component: its table may have others than that of the part shown.

ug_occurrence::chosen_color ug_occurrence::color_from_above(std::int32_t changed) const {
  // An index counts only if this palette has it. With a change to 40 that is missing and a
  // component coloured 12 that is there, the result is 12, of_component. The object's own index
  // comes back unchecked.
  ug_part& palette = component_->part();
  if (changed >= 0 && palette.find_color(changed)) return {changed, chosen_color::changed_here};
  if (component_->has_flag(ug_component::colored) && palette.find_color(component_->GetColorIndex())) {
    return {component_->GetColorIndex(), chosen_color::of_component};
  }
  return {object_->GetColorIndex(), chosen_color::of_object};
}

// Index, colour and HasOwnColor all start here, so a kind that overrides this changes the three
// together. The -1 stands for no change.
ug_occurrence::chosen_color ug_occurrence::choose_color() {
  ug_entity_occurrence* const change = find_change();
  return color_from_above(change ? change->color() : -1);
}

std::uint16_t ug_occurrence::GetColorIndex() { return static_cast<std::uint16_t>(choose_color().index); }

// A colour of the component counts as own for a curve, say, but not for a body, a face or a mesh;
// a change counts for all kinds.
bool ug_occurrence::HasOwnColor() {
  const chosen_color chosen = choose_color();
  const bool is_of_body = GetType() == UG_TYPE_BODY || GetType() == UG_TYPE_FACE || GetType() == UG_TYPE_FACETED_MODEL;
  return chosen.source == chosen_color::changed_here || (chosen.source == chosen_color::of_component && !is_of_body);
}

// The object's own index is also looked up in the assembly's palette first; the object answers
// itself only if the index is missing there.
UG_COLOR* ug_occurrence::GetColor() {
  UG_COLOR* const color = component_->part().find_color(choose_color().index);
  return color ? color : object_->GetColor();
}

// Only layers from 1 to 256 can be overridden: an object on layer 0 stays there, even with a
// change to 5.
std::uint16_t ug_occurrence::GetLayer() {
  const std::uint16_t own = object_->GetLayer();
  if (own < 1 || own > 256) return own;
  ug_entity_occurrence* const change = find_change();
  if (change && change->layer() >= 0) return static_cast<std::uint16_t>(change->layer());
  return component_->has_flag(ug_component::layered) ? component_->GetLayer() : own;
}

/// An object that is hidden in its own part shows here.
std::uint8_t ug_occurrence::GetDisplayStatus() {
  // A change to 0 is a change too and wins over a component with status 1; only a negative one
  // leaves the answer to the component.
  ug_entity_occurrence* const change = find_change();
  const std::int32_t changed = change ? change->display_status() : -1;
  return changed >= 0 ? static_cast<std::uint8_t>(changed) : component_->GetDisplayStatus();
}

// Whether line_style() is set decides for style, font and width alike, so the three come from the
// same source.
std::uint8_t ug_occurrence::GetLineStyle() {
  ug_entity_occurrence* const change = find_change();
  return change && change->line_style() >= 0 ? change->GetLineStyle() : object_->GetLineStyle();
}

std::uint32_t ug_occurrence::GetLineFont() {
  ug_entity_occurrence* const change = find_change();
  return change && change->line_style() >= 0 ? change->GetLineFont() : object_->GetLineFont();
}

std::uint32_t ug_occurrence::GetLineWidth() {
  ug_entity_occurrence* const change = find_change();
  return change && change->line_style() >= 0 ? change->GetLineWidth() : object_->GetLineWidth();
}

// Here the component wins over a change of the object, the other way round than for colour.
std::int32_t ug_occurrence::translucency_of_solid() {
  if (component_->has_flag(ug_component::translucent)) return component_->GetTranslucency();
  ug_entity_occurrence* const change = find_change();
  return change && change->translucency() >= 0 ? change->translucency() : object_->GetTranslucency();
}

const char* ug_occurrence::GetName() {
  ug_entity_occurrence* const change = find_change();
  return change && change->GetName() ? change->GetName() : object_->GetName();
}

KELMUG_ERROR ug_occurrence::GetAttributesOfLevel(std::int32_t level, std::int32_t& count,
                                                 UG_OBJECT_ATTRIBUTE*& attributes) {
  return hand_out_attributes(count, attributes, [&]() -> std::optional<attribute_list> {
    if (level == UG_LEVEL_INSTANCE || level == UG_LEVEL_REFERENCE_SET) return std::nullopt;
    // To an assembly the part's own object is on the level of the part.
    ug_entity_occurrence* const change = level == UG_LEVEL_PART ? nullptr : find_change();
    // The object level gives only what the assembly has added, the part level only what the part
    // has, and other levels both. The change goes in first, so that the object's attributes just
    // fill in what it lacks.
    const ug_entity_details* const own = level == UG_LEVEL_OBJECT ? nullptr : object_->details();
    attribute_list all, of_object;
    if (change) all.add(*change);
    if (own) of_object.add(*own);
    all.add_missing(of_object);
    return all;
  });
}

std::int64_t ug_occurrence::GetAttributes(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) {
  GetAttributesOfLevel(UG_LEVEL_ALL, count, attributes);
  return count;
}

KELMUG_ERROR ug_occurrence::GetAnnotations(UG_ITERATOR*& annotations) {
  annotations = empty_list();
  return KELMUG_OK;
}

UG_ITERATOR* ug_occurrence::GetGroups() { return empty_list(); }

// Unlike annotations and groups, which give an empty list, views give null and an error.
KELMUG_ERROR ug_occurrence::GetViews(UG_ITERATOR*& views) {
  views = nullptr;
  return KELMUG_ENTITY_NOT_APPLICABLE;
}

}  // namespace kelmug
