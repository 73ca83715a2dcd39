// Attributes: titled values that users and programs attach to objects and parts, such as part numbers and weights.
#pragma once

#include <kelmug/types.h>

/// Where an attribute comes from: what `UG_ENTITY::GetAttributesOfLevel` takes.
enum UG_ATTRIBUTE_LEVEL : std::int32_t {
  /// The part that a component or reference set shows. An object that a component shows has here what it has in its part,
  /// and as `UG_LEVEL_OBJECT` what the assembly gives it.
  UG_LEVEL_PART = 0,
  UG_LEVEL_INSTANCE = 1,       ///< the place that an assembly gives to a component; only for components
  UG_LEVEL_REFERENCE_SET = 2,  ///< the reference set that a component shows; only for components and instances
  UG_LEVEL_OBJECT = 3,         ///< the object itself
  /// All of these; where titles are equal, the one closest to the object. A loaded component has most of its instance's
  /// only on that level.
  UG_LEVEL_ALL = 4
};

/// Kind of an attribute, and with it the field of `UG_OBJECT_ATTRIBUTE::value` that holds the value.
enum UG_ATTRIBUTE_KIND : std::uint32_t {
  UG_ATTRIBUTE_INTEGER = 0,
  UG_ATTRIBUTE_REAL = 1,
  UG_ATTRIBUTE_DATE = 2,  ///< `KELMUG::GetLocalTime` makes a date of it
  UG_ATTRIBUTE_NULL = 3,  ///< has no value
  UG_ATTRIBUTE_STRING = 4,
  UG_ATTRIBUTE_REFERENCE = 5,  ///< text that NX takes from elsewhere
  UG_ATTRIBUTE_BOOLEAN = 6,
  UG_ATTRIBUTE_CALENDAR_DATE = 7  ///< UTC; `KELMUG::GetLocalTime` turns it into local time
};

/// What a real number measures. `UG_OBJECT_ATTRIBUTE::unit_index` counts the units behind each, from 1. Materials have
/// many more measures.
enum UG_MEASURE : std::int32_t {
  UG_MEASURE_NOT_REAL = -2,    ///< of attributes that are no real numbers
  UG_MEASURE_NONE = -1,        ///< a number without unit
  UG_MEASURE_LENGTH = 0,       ///< m, mm, in, ft, cm, km, mile
  UG_MEASURE_AREA = 1,         ///< m2, mm2, in2, ft2, cm2
  UG_MEASURE_VOLUME = 2,       ///< m3, mm3, in3, ft3, cm3
  UG_MEASURE_MASS = 3,         ///< kg, g, t, slug, lbf s2/in, lbm
  UG_MEASURE_DENSITY = 4,      ///< kg/m3, kg/mm3, t/m3, t/mm3, lbf s2/in4, slug/ft3, lbm/in3
  UG_MEASURE_PRESSURE = 5,     ///< kPa, MPa, Pa, psi
  UG_MEASURE_TIME = 6,         ///< s, min, h, ms, microsecond, day
  UG_MEASURE_ANGLE = 7,        ///< radian, degree, revolution
  UG_MEASURE_VELOCITY = 8,     ///< m/s, mm/s, in/s, ft/s, km/h
  UG_MEASURE_FORCE = 10,       ///< mN, N, lbf, poundal, kgf
  UG_MEASURE_TEMPERATURE = 18  ///< Celsius, Fahrenheit, kelvin, Rankine
};

/// Unit of a measure that a user defined: `UG_OBJECT_ATTRIBUTE::unit_index`.
enum UG_UNIT_INDEX : std::uint32_t { UG_UNIT_OF_USER = 100 };

/// A text among the attributes of a part.
struct UG_PART_ATTRIBUTES {
  virtual const char* GetTitle() = 0;
  virtual const char* GetValue() = 0;  ///< null for none

 protected:
  ~UG_PART_ATTRIBUTES() = default;
};

/// An attribute. Release each text that isn't null, and then the array that it came in.
struct UG_OBJECT_ATTRIBUTE {
  UG_ATTRIBUTE_KIND kind;  ///< tells the field of `value`
  char* title;             ///< its name; null for none
  char* description;       ///< null for none
  union {
    std::int32_t integer;  ///< of integers
    double real;           ///< in the unit that `unit_code` and `unit_index` name
    struct {
      std::uint32_t day_number;  ///< 3 for 1970-01-01
      std::uint32_t ticks;       ///< steps of 6 seconds within the day
    } date;
    char* text;              ///< of strings and references; release it too
    std::uint8_t boolean;    ///< 0 or 1
    UG_DATE calendar_date;   ///< in UTC
    std::uint8_t bytes[16];  ///< all of them; those that the kind doesn't use are 0
  } value;
  std::int32_t unit_code;    ///< `UG_MEASURE`
  char* unit_name;           ///< only of a `UG_UNIT_OF_USER`; else null
  char* unit_display_name;   ///< the same
  char* unit_description;    ///< the same
  std::uint32_t unit_index;  ///< which unit of the `UG_MEASURE`, from 1, or `UG_UNIT_OF_USER`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_OBJECT_ATTRIBUTE) == 80, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_OBJECT_ATTRIBUTE, value) == 24, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_OBJECT_ATTRIBUTE, unit_code) == 40, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_OBJECT_ATTRIBUTE, unit_index) == 72, "layout shared with hosts");
