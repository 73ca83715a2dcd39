// Attributes: titled values on objects and parts, and with them an object's name and where it is shown.
#pragma once

#include <kelmug/attributes.h>
#include <kelmug/body.h>
#include <kelmug/types.h>

#include <cstdint>

namespace kelmug {

class record_cursor;
class ug_class_descriptor;
struct record_fields;

struct day_and_ticks {
  std::int32_t number;
  std::int32_t ticks;  // of 6 seconds
};

/// Texts live as long as the part.
struct ug_attr {
  enum kind_of_attribute : std::uint32_t {
    integer = UG_ATTRIBUTE_INTEGER,
    real = UG_ATTRIBUTE_REAL,
    date = UG_ATTRIBUTE_DATE,
    null = UG_ATTRIBUTE_NULL,
    string = UG_ATTRIBUTE_STRING,
    reference = UG_ATTRIBUTE_REFERENCE,
    boolean = UG_ATTRIBUTE_BOOLEAN,
    calendar_date = UG_ATTRIBUTE_CALENDAR_DATE,
    // These are kept with the attributes, but are none for a host.
    name,
    name_position,
    mass_properties,
  };

  kind_of_attribute kind;
  const char* title = nullptr;
  const char* description = nullptr;
  union {
    double position[3] = {};
    double number;
    std::int32_t whole_number;  // also flags
    const char* text;
    day_and_ticks day;
    UG_DATE calendar;
  };
  std::int32_t unit_link = -1;  // to a number's unit; object index in the segment of whom it belongs to
  std::uint16_t marks = 0;      // only on instances: what it has to do with those of the part placed there

  enum mark : std::uint16_t { copied = 0x8000, replacing = 0x4000 };
  bool has(mark wanted) const { return (marks & wanted) != 0; }
  /// Whether one of an instance counts among all attributes of its component. In known files none does.
  bool is_for_component() const { return marks == 0 || marks == replacing; }

  bool is_for_host() const { return kind < name; }
};

/// Reads an attribute record; which fields it has shows in its class name.
void read_attribute(record_cursor& in, const ug_class_descriptor& record_class);
/// References take their titles and texts from other objects. Texts are linked apart: the first reference without one
/// gets it.
void add_reference_text(record_cursor& in, std::int32_t link);
void read_name(record_cursor& in, const ug_class_descriptor& record_class);
void read_name_position(record_cursor& in, const ug_class_descriptor& record_class);
/// Gives the owner a "MASSPR" record, of which `mass_properties_of` makes what hosts get.
void read_mass_properties(record_cursor& in, const ug_class_descriptor& record_class);
UG_MASS_PROPERTIES mass_properties_of(const record_fields& fields);

}  // namespace kelmug
