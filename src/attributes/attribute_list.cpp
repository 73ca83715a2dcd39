/*
 * Gathers attributes of objects, combines such lists by title and turns them into the structures
 * of the host. An entry only points to an attribute and to its segment, so the objects must
 * outlive the list. Texts are copied for the host and units applied only when a list is handed
 * out, which keeps the combining cheap.
 */
#include "attributes/attribute_list.h"

#include <algorithm>
#include <cstring>
#include <iterator>
#include <string_view>
#include <unordered_set>

#include "materials/unit.h"
#include "objects/host_memory.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

void give_number(const ug_attr& from, ug_om_segment& segment, UG_OBJECT_ATTRIBUTE& to) {
  // The plain number stands as it is if no unit is found; otherwise it is replaced below by the
  // value converted with the header of the file.
  to.value.real = from.number;
  to.unit_code = UG_MEASURE_NONE;
  const ug_unit* unit = find_unit(segment, from.unit_link);
  if (!unit) return;
  to.value.real = value_in(*unit, from.number, segment.file().header());
  to.unit_code = unit->measure;
  // For an unknown measure the index stays 0, as for_host() has cleared the structure.
  if (is_known_measure(unit->measure)) to.unit_index = static_cast<std::uint32_t>(unit->code);
  if (unit->code == UG_UNIT_OF_USER) to.unit_name = host_text(unit->name);
  to.unit_display_name = host_text(unit->display_name);
  to.unit_description = host_text(unit->description);
}

}  // namespace

template <class Condition>
void attribute_list::add_if(const ug_entity_details& owner, Condition is_wanted) {
  for (const ug_attr& attribute : owner.get_attributes()) {
    // Tested here for all callers, so that a condition of theirs can narrow the choice but not
    // bring in an attribute that isn't for hosts.
    if (attribute.is_for_host() && is_wanted(attribute)) add(attribute, owner.segment());
  }
}

void attribute_list::add(const ug_entity_details& owner) {
  add_if(owner, [](const ug_attr&) { return true; });
}

void attribute_list::add_own(const ug_entity_details& owner) {
  add_if(owner, [](const ug_attr& attribute) { return !attribute.has(ug_attr::copied); });
}

void attribute_list::add_for_component(const ug_entity_details& instance) {
  add_if(instance, [](const ug_attr& attribute) { return attribute.is_for_component(); });
}

void attribute_list::add_marked(const ug_entity_details& owner, ug_attr::mark mark) {
  add_if(owner, [=](const ug_attr& attribute) { return attribute.has(mark); });
}

void attribute_list::add_missing(const attribute_list& others) {
  // Holds the titles from before the copying, so doubles within the other list all come along: A
  // combined with A, B, B gives A, B, B. Attributes without a title are always added.
  std::unordered_set<std::string_view> titles;
  for (const owned_attribute& one : attributes_) {
    if (one.attribute->title) titles.insert(one.attribute->title);
  }
  std::ranges::copy_if(others.attributes_, std::back_inserter(attributes_), [&](const owned_attribute& other) {
    return !other.attribute->title || !titles.contains(other.attribute->title);
  });
}

void attribute_list::merge(const attribute_list& others) {
  // Appended at the end, so for a title in both lists the attribute already here wins.
  attributes_.insert(attributes_.end(), others.attributes_.begin(), others.attributes_.end());
  keep_first_of_each_title();
}

void attribute_list::overrule(const attribute_list& others) {
  // Put in front, so that the others win, and in reverse, so that the last of them does: A=3
  // overruled by A=1, A=2 ends as A=2.
  attributes_.insert(attributes_.begin(), others.attributes_.rbegin(), others.attributes_.rend());
  keep_first_of_each_title();
}

void attribute_list::keep_first_of_each_title() {
  const auto title_of = [](const owned_attribute& one) { return std::string_view(one.attribute->title); };
  // Has to come first, as a string_view can't be made from a null title.
  std::erase_if(attributes_, [](const owned_attribute& one) { return !one.attribute->title; });
  // Stable, so that the earliest of equal titles stays in front and is the one that unique()
  // keeps. The list is left sorted by title.
  std::ranges::stable_sort(attributes_, {}, title_of);
  const auto is_double = [&](const owned_attribute& a, const owned_attribute& b) { return title_of(a) == title_of(b); };
  attributes_.erase(std::unique(attributes_.begin(), attributes_.end(), is_double), attributes_.end());
}

UG_OBJECT_ATTRIBUTE attribute_list::for_host(std::size_t index) const {
  const auto& [from, segment] = attributes_[index];
  UG_OBJECT_ATTRIBUTE to;
  std::memset(&to, 0, sizeof(to));  // all bytes of the value too, whichever its kind uses
  to.kind = static_cast<UG_ATTRIBUTE_KIND>(from->kind);
  to.title = host_text(from->title);
  to.description = host_text(from->description);
  // Holds for all kinds but real numbers, for which give_number() sets another code.
  to.unit_code = UG_MEASURE_NOT_REAL;
  switch (to.kind) {
    case UG_ATTRIBUTE_INTEGER: to.value.integer = from->whole_number; break;
    case UG_ATTRIBUTE_REAL: give_number(*from, *segment, to); break;
    case UG_ATTRIBUTE_DATE:
      to.value.date = {static_cast<std::uint32_t>(from->day.number), static_cast<std::uint32_t>(from->day.ticks)};
      break;
    case UG_ATTRIBUTE_NULL: break;
    case UG_ATTRIBUTE_STRING:
    case UG_ATTRIBUTE_REFERENCE: to.value.text = host_text(from->text); break;
    case UG_ATTRIBUTE_BOOLEAN: to.value.boolean = from->whole_number != 0; break;
    case UG_ATTRIBUTE_CALENDAR_DATE: to.value.calendar_date = from->calendar; break;
  }
  return to;
}

KELMUG_ERROR attribute_list::hand_out(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) const {
  // Leaves both results as the caller set them; count must start at 0, since it is only raised
  // below.
  if (attributes_.empty()) return KELMUG_OK;
  attributes = host_array<UG_OBJECT_ATTRIBUTE>(size());
  text_count copied;
  for (std::size_t i = 0; i < size(); ++i) {
    const UG_OBJECT_ATTRIBUTE& made = attributes[i] = for_host(i);
    // Raised after the entry is filled, so on a failure count covers just the finished entries: if
    // the third doesn't fit, it is 3.
    ++count;
    // The kinds share the memory of the value, so its text may only be read for these two; for a
    // number its bytes would be taken for a pointer.
    const bool has_text = made.kind == UG_ATTRIBUTE_STRING || made.kind == UG_ATTRIBUTE_REFERENCE;
    const bool fits = copied.add({made.title, made.description, has_text ? made.value.text : nullptr, made.unit_name,
                                  made.unit_display_name, made.unit_description});
    if (!fits) return attributes_[i].segment->file().note_failure(), KELMUG_OUT_OF_MEMORY;
  }
  return KELMUG_OK;
}

}  // namespace kelmug
