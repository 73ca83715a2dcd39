/*
 * Turns attribute records into ug_attr entries on the object that the cursor gives as owner. For
 * common attributes the class name decides which fields are read and in what order, so each branch
 * has to consume just what its kind stores. Names, name positions and mass properties join the
 * same list under kinds of their own; for mass properties the entry is only a mark, and the values
 * go to the owner as a nested record. References get their texts apart, through
 * add_reference_text.
 */
#include "objects/attributes.h"

#include <array>
#include <string_view>

#include "objects/attribute_description.h"
#include "objects/entity.h"
#include "objects/layers.h"
#include "objects/nested_records.h"
#include "objects/reference_entity.h"

namespace kelmug {
namespace {

/// The kind shows in the class name, as in "UGS::Attr::HWStringTAttribute" or, in older files, "ATTRBT".
ug_attr::kind_of_attribute kind_in(std::string_view name) {
  const auto has = [&](std::string_view text) { return name.find(text) != name.npos; };
  // The first match wins and a name that matches nothing counts as boolean, so a further kind
  // needs its test before the last line.
  return has("WString") || has("ATTRBT")   ? ug_attr::string
         : has("WDate")                    ? ug_attr::calendar_date
         : has("ATTRBD")                   ? ug_attr::date
         : has("WDouble") || has("ATTRBF") ? ug_attr::real
         : has("WInt") || has("ATTRBI")    ? ug_attr::integer
         : has("WNull") || has("ATTRBN")   ? ug_attr::null
         : has("ATTRR")                    ? ug_attr::reference
                                           : ug_attr::boolean;
}

UG_DATE read_calendar_date(record_cursor& in) {
  const auto next = [&] { return static_cast<std::uint16_t>(static_cast<std::int8_t>(in.u8())); };  // -1 where unknown
  UG_DATE date;
  // The low byte comes first and is read in a statement of its own, because the order of two reads
  // within one expression is not fixed. Bytes 0xE8, 0x07 give 0x07E8, the year 2024.
  const std::uint8_t year = in.u8();
  date.year = static_cast<std::uint16_t>(in.u8() << 8 | year);
  // Stored months count from 0. An unknown one, 0xFF, is 65535 after next(), and adding 1 wraps to
  // 0 in 16 bits; the fields below keep 65535 for unknown.
  date.month = static_cast<std::uint16_t>(next() + 1);
  date.day = next();
  date.hour = next();
  date.minute = next();
  date.second = next();
  return date;
}

void append(record_cursor& in, const ug_attr& attribute) {
  ug_entity_details* const owner = in.owner().details();
  if (owner) owner->append_attribute(attribute).marks = in.attribute_marks();
}

}  // namespace

void read_attribute(record_cursor& in, const ug_class_descriptor& record_class) {
  const std::string_view name = record_class.name().text;
  const auto has = [&](std::string_view text) { return name.find(text) != name.npos; };
  const bool old = has("ATTRB");
  ug_attr attribute = {};
  attribute.kind = kind_in(name);

  if (attribute.kind == ug_attr::reference) {
    auto* definition = as<ug_ref_definition>(find_target(in.segment(), in.link()));
    in.i32();
    if (!in.owner().details()) return;  // nobody would have the attribute
    if (definition) {
      definition->segment().read_on_demand(*definition);
      attribute.title = definition->get_title();
    }
    return append(in, attribute);
  }
  // Old records have a real number before the title, the other kinds have their value behind it.
  // That is why the switch below leaves old reals alone; their unit_link stays -1.
  if (old && attribute.kind == ug_attr::real) attribute.number = in.f64();
  if (has("DAttribute")) {
    if (const ug_attr_stringDescription* description = find_attribute_description(in)) {
      attribute.title = description->get_title();
      attribute.description = description->get_description();
    }
  } else {
    attribute.title = in.typed_text();
  }
  switch (attribute.kind) {
    case ug_attr::integer: attribute.whole_number = in.i32(); break;
    case ug_attr::boolean: attribute.whole_number = in.boolean(); break;
    case ug_attr::string: attribute.text = in.typed_text(); break;
    case ug_attr::calendar_date: attribute.calendar = read_calendar_date(in); break;
    case ug_attr::date:
      attribute.day.number = in.i32();
      attribute.day.ticks = in.i32();
      break;
    case ug_attr::real:
      if (old) break;
      attribute.number = in.f64();
      attribute.unit_link = in.link();
      break;
    default: break;
  }
  if (old) in.i32();
  // The trailing fields hang on the name and on this order. "UGS::Attr::HWStringTAttribute" has no
  // "ATTRB", so no integer is read above, but its "HW" makes two tags to skip.
  if (has("HW")) in.skip_tags(attribute.kind == ug_attr::calendar_date ? 1 : 2);
  if (has("Array")) in.i32();
  if (has("CAttribute")) attribute.description = in.typed_text();
  append(in, attribute);
}

void add_reference_text(record_cursor& in, std::int32_t link) {
  ug_entity_details* owner = in.owner().details();
  if (!owner) return;
  // The kind is tested first because text shares its memory with numbers and dates, and would be
  // no pointer there.
  const auto needs_none = [](const ug_attr& attribute) {
    return attribute.kind != ug_attr::reference || attribute.text;
  };
  const std::span<ug_attr> attributes = owner->get_attributes();
  std::size_t& complete = in.complete_attributes();  // a record can have a million of them, and as many texts
  while (complete < attributes.size() && needs_none(attributes[complete])) ++complete;
  if (complete == attributes.size()) return;
  // With a string, a reference that has its text and one without, the count stops at 2 and the
  // text goes there. When the link yields no text the count stays, and the next link is tried on
  // the same attribute.
  if (const ug_entity* target = find_target(in.segment(), link)) {
    const stored_object text(target->segment(), target->get_object_index());
    if (text.is("PMTEXT")) attributes[complete].text = text.text("text");
  }
}

void read_name(record_cursor& in, const ug_class_descriptor&) {
  ug_attr name = {};
  name.kind = ug_attr::name;
  name.title = in.typed_text();
  in.i32();
  append(in, name);
  if (ug_entity_details* owner = in.owner().details()) owner->set_name(name.title);
}

void read_name_position(record_cursor& in, const ug_class_descriptor&) {
  ug_attr position = {};
  position.kind = ug_attr::name_position;
  in.point(position.position);
  in.skip_tags(2);
  append(in, position);
}

// Hands out the values in stored order through two iterators, one for codes and one for numbers.
// The fields must hold 7 integers and as many numbers as are filled here; moving a line shifts all
// values behind it.
UG_MASS_PROPERTIES mass_properties_of(const record_fields& fields) {
  UG_MASS_PROPERTIES to = {};
  auto next_code = fields.integers.begin();
  auto next_value = fields.numbers.begin();
  const auto fill = [&](auto&... values) { ((values = *next_value++), ...); };
  const auto fill_with_code = [&](std::int32_t& code, auto&... values) {
    fill(values...);
    code = *next_code++;
  };
  to.accuracy_code = *next_code++;
  fill(to.accuracy);
  fill_with_code(to.density_code, to.density);
  fill_with_code(to.area_code, to.area, to.area_error);
  fill_with_code(to.volume_code, to.volume, to.volume_error);
  fill_with_code(to.mass_code, to.mass, to.mass_error);
  fill_with_code(to.centre_code, to.centre[0], to.centre[1], to.centre[2], to.centre_error);
  for (double& moment : to.moments) fill(moment);
  fill_with_code(to.moments_code, to.moments_error);
  return to;
}

void read_mass_properties(record_cursor& in, const ug_class_descriptor& record_class) {
  const std::int32_t stored_version = in.segment().class_version("UGS::MASSPR");
  const std::int32_t version = stored_version < 0 ? 1 : stored_version;
  std::array<double, 21> values;
  std::array<std::int32_t, 7> units;
  std::array<const char*, 2> texts;
  for (double& value : values) value = in.f64();

  if (version < 6) {
    if (version >= 3) in.skip_f64s(132);
    for (const char*& text : texts) text = in.typed_text();
    for (std::int32_t& unit : units) unit = in.i32();
    if (version < 2) {
      // The right side is a complete array before it is assigned, so no unit is overwritten before
      // it is read: a b c d e f g becomes g d b f a c e.
      units = {units[6], units[3], units[1], units[5], units[0], units[2], units[4]};
      std::swap(texts[0], texts[1]);
    }
    if (version >= 3) {
      in.skip_i32s(55);
      in.skip(version == 3 ? 6 : version == 4 ? 13 : 26);
    }
  } else {
    // Groups of values that were set by hand stand behind the computed ones and overrule them.
    struct group {
      std::size_t stored;  // values in the file
      std::size_t used;    // those that overrule
    };
    const bool larger = version >= 9;
    const std::size_t flags_stored = larger ? 7 : 6;
    // Each group stores 6 values, or 7 from version 9 on, for every one that is used: the fifth
    // has 4 times 6, 24, or 4 times 7, 28. Only the first ones of a group overrule; the others are
    // read to keep the place.
    const group groups[] = {{flags_stored, 1},       {larger ? 14u : 12u, 2}, {larger ? 14u : 12u, 2},
                            {larger ? 14u : 12u, 2}, {larger ? 28u : 24u, 4}, {larger ? 49u : 42u, 7}};
    std::array<std::array<double, 7>, 6> overruling;
    for (std::size_t g = 0; g < overruling.size(); ++g) {
      for (std::size_t i = 0; i < groups[g].stored; ++i) {
        const double value = in.f64();
        if (i < groups[g].used) overruling[g][i] = value;
      }
    }
    in.skip_f64s(24);
    for (const char*& text : texts) text = in.typed_text();
    if (version >= 14) in.optional_values();
    for (std::int32_t& unit : units) unit = in.i32();
    in.skip_i32s(13);
    std::array<std::int32_t, 7> set_by_hand;
    for (std::int32_t& flag : set_by_hand) {
      flag = in.i32();
      in.skip_i32s(static_cast<std::int32_t>(flags_stored) - 1);
    }
    in.i32();
    if (version >= 7) in.i32();
    if (version >= 12) {
      in.skip_i32s(2);
      in.skip(28);
    } else {
      in.skip(version >= 10 ? 28 : version >= 8 ? 27 : 26);
    }
    // The first value, unit and flag belong to the accuracy, which has no group; hence the start
    // at 1 and g + 1. `at` advances for groups that don't overrule too: if only set_by_hand[2] is
    // set, just values[2] and values[3] change.
    std::size_t at = 1;
    for (std::size_t g = 0; g < overruling.size(); ++g) {
      const bool overrules = version < 8 ? units[g + 1] == 0 : set_by_hand[g + 1] != 0;
      for (std::size_t i = 0; i < groups[g].used; ++i, ++at) {
        if (overrules) values[at] = overruling[g][i];
      }
    }
    // This has to wait until the loop above is through, because before version 8 a unit of 0 is
    // what tells it to overrule.
    for (std::size_t i = 0; i < units.size(); ++i) units[i] |= set_by_hand[i];
  }
  // One expression for both changes keeps them apart: a 6 becomes 5 and is not turned on into 1.
  for (std::int32_t& unit : units) unit = unit == 5 ? 1 : unit == 6 ? 5 : unit;

  in.owner().take_nested(in, {"MASSPR", record_class, {values, units, {}, texts}});
  ug_attr mark = {};
  mark.kind = ug_attr::mass_properties;
  append(in, mark);
}

}  // namespace kelmug
