// Attributes of every kind on their way from the file to a host.
#include <gtest/gtest.h>

#include <cstdio>
#include <string>
#include <vector>

#include "api/assembly_records.h"
#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

/// Takes a text that the host has to release.
std::string take(char* text) {
  // The copy is made before the release. A null text becomes "-", so that expected texts can tell
  // it from an empty one.
  const std::string copy = text ? text : "-";
  KELMUG::DeleteMemory(text);
  return copy;
}

std::string number(double value) {
  char text[32];
  // Fifteen digits hide the rounding of a unit conversion, so that a quotient can be expected as
  // plain "2" or "25". The longest result, with sign, point and a three-digit exponent, fits well
  // into 32 characters.
  std::snprintf(text, sizeof(text), "%.15g", value);
  return text;
}

std::string take_value(const UG_OBJECT_ATTRIBUTE& from) {
  const auto& value = from.value;
  // Only a reference; its fields are read in the one case whose kind says that a calendar date is
  // there.
  const UG_DATE& date = value.calendar_date;
  switch (from.kind) {
    case UG_ATTRIBUTE_INTEGER: return std::to_string(value.integer);
    case UG_ATTRIBUTE_REAL: return number(value.real);
    case UG_ATTRIBUTE_DATE: return std::to_string(value.date.day_number) + " " + std::to_string(value.date.ticks);
    case UG_ATTRIBUTE_NULL: return "nothing";
    case UG_ATTRIBUTE_STRING:
    case UG_ATTRIBUTE_REFERENCE: return take(value.text);
    case UG_ATTRIBUTE_BOOLEAN: return std::to_string(value.boolean);
    case UG_ATTRIBUTE_CALENDAR_DATE: {
      std::string text;
      // Each field is widened to int, so that it prints as a number whatever its own type is. An
      // unknown hour shows as 65535.
      for (const int part : {date.year, date.month, date.day, date.hour, date.minute, date.second}) {
        text += (text.empty() ? "" : " ") + std::to_string(part);
      }
      return text;
    }
  }
  // Reached by a kind that has no case above. It matches no expected text, so a new kind makes the
  // test fail instead of passing unnoticed.
  return "?";
}

/// "kind title description value", and for numbers with a unit "measure unit name display-name description".
std::vector<std::string> attributes_of(UG_ENTITY& object) {
  std::int32_t count = 0;
  UG_OBJECT_ATTRIBUTE* attributes = nullptr;
  object.GetAttributes(count, attributes);
  std::vector<std::string> texts;
  for (std::int32_t i = 0; i < count; ++i) {
    const UG_OBJECT_ATTRIBUTE& from = attributes[i];
    std::string text = std::to_string(from.kind) + " " + take(from.title) + " " + take(from.description) + " ";
    text += take_value(from);
    // Taken for every kind, not just for numbers, since the texts have to be released in any case.
    // Three null texts give "- - -", which is what the checks below demand of a kind that can't
    // have a unit.
    const std::string unit =
        take(from.unit_name) + " " + take(from.unit_display_name) + " " + take(from.unit_description);
    if (from.kind != UG_ATTRIBUTE_REAL) {
      EXPECT_EQ(from.unit_code, UG_MEASURE_NOT_REAL) << text;
      EXPECT_EQ(from.unit_index, 0u) << text;
      EXPECT_EQ(unit, "- - -") << text;
    } else {
      // A number without a unit still gets this part: 2.75 ends in "in -1 0 - - -".
      text += " in " + std::to_string(from.unit_code) + " " + std::to_string(from.unit_index) + " " + unit;
    }
    texts.push_back(text);
  }
  KELMUG::DeleteMemory(attributes);
  return texts;
}

using texts = std::vector<std::string>;

record_area attribute(std::string class_name, record fields) { return nested_area(1, std::move(class_name), fields); }

/// Read behind others, it tells that they ended where they should.
record_area last_attribute() {
  return attribute("UGS::ATTRBI", [](record_builder& out) {
    out.text("last");
    out.i32(77777, 0);
  });
}
// What attributes_of makes of last_attribute: kind 0, the title, no description, and the value.
// The 0 stored behind the value doesn't show. A record read too short or too far in front of it
// would spoil this text.
const std::string last = "0 last - 77777";

// Each row holds a class, the fields of its record and the text expected from attributes_of.
// Numbers such as 55555 and 66666 and the tags 3 and 4 fill fields that have to be read over;
// where one is the value itself, the expected text shows it.
TEST(attributes, of_every_kind_and_form) {
  // Links count objects from 1 in the order in which they are added below: first the description,
  // then a plain point. Adding anything in front of them shifts both.
  enum : int { description_index = 1, wrong_index = 2 };  // of objects to which attributes link
  const struct {
    std::string class_name;
    record fields;
    std::string expected;
  } kinds[] = {
      {"UGS::ATTRBD",
       [](record_builder& out) {
         out.text("made");
         out.i32(11000, 7200, 55555);
       },
       "2 made - 11000 7200"},
      {"UGS::Attr::LWDateTAttribute",
       [](record_builder& out) {
         out.text("due");
         // The year takes two bytes, the low one first: 0xEA and 0x07 make 0x07EA, which is 2026.
         // The month 11 comes out as 12.
         out.u8(0xEA, 0x07, 11, 23, 4, 5, 6);  // months count from 0
       },
       "7 due - 2026 12 23 4 5 6"},
      {"UGS::Attr::HWDateArrayCAttribute",
       [](record_builder& out) {
         out.text("due");
         // 0xFF must not come out as 255: an unknown hour is 65535 for the host.
         out.u8(0xCF, 0x07, 0, 31, 0xFF, 59, 58);  // the hour is unknown
         out.tag(3);
         out.i32(4);
         // In this form the description is stored behind the value, though the expected text names
         // it first.
         out.text("first");
       },
       "7 due first 1999 1 31 65535 59 58"},
      {"UGS::Attr::LWBoolTAttribute",
       [](record_builder& out) {
         out.text("checked");
         // What isn't 0 comes out as 1, so 7 must not reach the host.
         out.u8(7);
       },
       "6 checked - 1"},
      {"UGS::Attr::HWBoolArrayCAttribute",
       [](record_builder& out) {
         out.text("checked");
         out.u8(0);
         out.tag(3);
         out.tag(4);
         out.i32(5);
         out.text("by hand");
       },
       "6 checked by hand 0"},
      {"UGS::ATTRBN",
       [](record_builder& out) {
         out.text("mark");
         out.i32(55555);
       },
       "3 mark - nothing"},
      {"UGS::Attr::LWNullCAttribute",
       [](record_builder& out) {
         out.text("mark");
         out.text("of old");
       },
       "3 mark of old nothing"},
      {"UGS::Attr::HWIntArrayCAttribute",
       [](record_builder& out) {
         out.text("count");
         out.i32(-66666);
         out.tag(3);
         out.tag(4);
         out.i32(5);
         out.text("of holes");
       },
       "0 count of holes -66666"},
      {"UGS::ATTRBF",
       [](record_builder& out) {
         // Here the number stands in front of the title, unlike in the other rows.
         out.f64(2.75);
         out.text("length");
         out.i32(55555);
       },
       "1 length - 2.75 in -1 0 - - -"},
      {"UGS::ATTRBT",
       [](record_builder& out) {
         out.text("number");
         out.text("A-17");
         out.i32(55555);
       },
       "4 number - A-17"},
      {"UGS::Attr::HWStringCAttribute",
       [](record_builder& out) {
         out.text("number");
         // A missing value isn't an empty one: the host gets a null text, shown as the last "-".
         out.no_text();
         out.tag(3);
         out.tag(4);
         out.text("of drawing");
       },
       "4 number of drawing -"},
      {"UGS::Attr::HWIntDAttribute",
       [](record_builder& out) {
         // Instead of a title of its own the record has a link, and both title and description
         // come from the object it leads to.
         out.link(description_index);
         out.i32(66666);
         out.tag(3);
         out.tag(4);
       },
       "0 shared title shared description 66666"},
      {"UGS::Attr::LWStringDAttribute",
       [](record_builder& out) {
         // The link leads to a point, which has neither title nor description. Both stay null, but
         // the value behind the link must still be read.
         out.link(wrong_index);
         out.text("still there");
       },
       "4 - - still there"},
  };
  // Descriptions have more fields since version 33.
  for (const part_values& values : {part_values{.version = 32}, part_values{.version = 33, .format = {.packed = true}},
                                    part_values{.version = 47}}) {
    part_builder made(values);
    made.main().class_named("UGS::Attr::StringDescription").parent = "UGS::OM::TaggedObject";
    made.main().add("UGS::Attr::StringDescription", [](record_builder& out) {
      out.tag(1);
      out.text("shared description");
      // These two fields lie between description and title. A reader that ignores the version
      // would take "55555" for the title.
      if (out.version() >= 33) out.text("55555");
      if (out.version() >= 33) out.no_text();
      out.text("shared title");
    });
    // Serves as the target of the wrong link and is the first of the points, which is why the
    // counts and indices below are one higher than those of the rows.
    made.main().add("UGS::POINT", point_record({1, 2, 3}));
    // What stands last among the areas is read first.
    for (const auto& kind : kinds) {
      const object_head head = {.areas = {last_attribute(), attribute(kind.class_name, kind.fields)}};
      made.main().add("UGS::POINT", point_record({1, 2, 3}, head));
    }
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    UG_ITERATOR* points = part.entities(UG_TYPE_POINT);
    // Has to stop the test on a mismatch, since the loop asks for each of these items.
    ASSERT_EQ(points->GetCount(), std::ssize(kinds) + 1);
    for (std::int32_t i = 0; i < std::ssize(kinds); ++i) {
      EXPECT_EQ(attributes_of(*points->GetItem(i + 1)), (texts{kinds[i].expected, last}))
          << kinds[i].class_name << " in " << values.version;
    }
  }
}

record text_object(std::string text) {
  return [=](record_builder& out) {
    out.common_header();
    out.object_header(218);
    out.display_block();
    // Exists from layout 6 on; the text would be read two bytes off if it were missed.
    if (out.layout("UGS::PMTEXT") >= 6) out.u16(5);
    out.text(text);
    out.no_list();
  };
}

TEST(attributes, that_refer_to_texts_of_other_objects) {
  for (const int layout : {5, 6}) {
    for (const bool packed : {false, true}) {
      part_builder made({.version = 40, .format = {.packed = packed}});
      segment_builder& main = made.main();
      // The layouts differ in their base class too: layout 5 stands directly on the displayable
      // entity, layout 6 has the versioned object in between.
      main.set_class("UGS::PMTEXT", layout < 6 ? "UGS::RM_displayable_entity" : "UGS::Annot::VersionedObject", layout);
      main.set_class("UGS::Annot::VersionedObject", "UGS::RM_displayable_entity");
      const int first = main.add("UGS::PMTEXT", text_object("first text"));
      const int second = main.add("UGS::PMTEXT", text_object("second text"));
      const int definition = main.add("UGS::ATTR_reference_definition", [](record_builder& out) {
        out.common_header();
        out.object_header(246);
        out.u8(1);
        // Matches the five characters of the title that follow.
        out.i32(5);
        out.characters("TITLE");
        out.u8(1);
        out.i32(2);
        out.u8(3);
        out.i32(4);
        out.u8(5);
      });
      const auto reference = [](int to) {
        return attribute("UGS::ATTRR", [=](record_builder& out) {
          out.link(to);
          out.i32(55555);
        });
      };
      constexpr int texts_key = 0x18016EE1;
      // Read from the back, the reference to the definition comes first. It takes its title from
      // there and its text from the object linked beside the definition. The reference to the
      // first text comes next: that object gives no title, and the text is the one of the second
      // link area. So the text of a reference comes from the areas with texts_key, not from the
      // object that the reference itself links to.
      const std::vector<record_area> areas = {last_attribute(), one_link_area(texts_key, second),
                                              link_area(texts_key, {definition, first}), reference(first),
                                              reference(definition)};
      main.add("UGS::POINT", point_record({1, 2, 3}, {.areas = areas}));
      const opened_part part(made.build());
      ASSERT_TRUE(part);
      EXPECT_EQ(attributes_of(*part.entities(UG_TYPE_POINT)->GetItem(0)),
                (texts{"5 TITLE - first text", "5 - - second text", last}))
          << "layout " << layout;
    }
  }
}

optional_value number_member(std::string name, double value) {
  return {"UGS::OM::OptDoubleValue", "UGS::UNIT_type", std::move(name), [=](record_builder& out) { out.f64(value); }};
}
// The value is captured by copy, as in number_member, because the writer may run after this
// function has returned.
optional_value text_member(std::string name, std::string value) {
  return {"UGS::OM::OptUtf8StringValue", "UGS::UNIT_type", std::move(name),
          [=](record_builder& out) { out.text(value); }};
}

// The optional values precede the fixed fields. Without any, the unit is known by its measure and
// code alone.
record unit_record(int measure, int code, std::vector<optional_value> values = {}) {
  return [=](record_builder& out) {
    out.optional_values(values);
    out.i32(measure);
    out.u16(code);
  };
}

record_area length_attribute(object_link unit) {
  return attribute("UGS::Attr::HWDoubleTAttribute", [=](record_builder& out) {
    out.text("length");
    out.f64(50.8);
    out.link(unit);
    out.tag(3);
    out.tag(4);
  });
}

TEST(attributes, come_in_units_of_users) {
  // A unit with metric factors only. They apply in an inch part as well: 50.8 / 25.4 = 2 in both.
  const std::vector<optional_value> metric = {text_member("text_name", "T"), number_member("mt_mult_conv_factor", 25.4),
                                              number_member("mt_add_conv_factor", 0)};
  // With both sets of factors the part decides. The stored number loses the added term and is then
  // divided: (50.8 - 0.8) / 2 = 25 in inches, (50.8 - 20.8) / 0.5 = 60 in a metric part.
  const std::vector<optional_value> both = {
      text_member("text_display_name", "D"),     text_member("text_description", "E"),
      number_member("en_mult_conv_factor", 2),   number_member("en_add_conv_factor", 0.8),
      number_member("mt_mult_conv_factor", 0.5), number_member("mt_add_conv_factor", 20.8)};
  for (const bool inch : {false, true}) {
    for (const bool packed : {false, true}) {
      part_builder made({.version = 30, .format = {.packed = packed}, .inch = inch});
      segment_builder& main = made.main();
      main.set_class("UGS::UNIT_type", "UGS::OM::TaggedObject", 8);
      // Braces evaluate from left to right, so the units are added in this order. The third has no
      // factors: 50.8 stays as it is in an inch part and becomes 2 in a metric one. The links -1
      // and 0 lead to no unit, and the number then comes out as stored, with measure -1.
      const int units[] = {main.add("UGS::UNIT_type", unit_record(0, 100, metric)),
                           main.add("UGS::UNIT_type", unit_record(60, 100, both)),
                           main.add("UGS::UNIT_type", unit_record(0, 3)), -1, 0};
      for (const int unit : units) {
        main.add("UGS::POINT", point_record({1, 2, 3}, {.areas = {last_attribute(), length_attribute(unit)}}));
      }
      const opened_part part(made.build());
      ASSERT_TRUE(part);
      const texts expected = {"2 in 0 100 T - -", inch ? "25 in 60 100 - D E" : "60 in 60 100 - D E",
                              inch ? "50.8 in 0 3 - - -" : "2 in 0 3 - - -", "50.8 in -1 0 - - -",
                              "50.8 in -1 0 - - -"};
      // Item i is the point that was given the unit i, so expected has to keep the order of units.
      for (std::int32_t i = 0; i < std::ssize(expected); ++i) {
        EXPECT_EQ(attributes_of(*part.entities(UG_TYPE_POINT)->GetItem(i)),
                  (texts{"1 length - " + expected[static_cast<std::size_t>(i)], last}))
            << (inch ? "inch" : "metric");
      }
    }
  }
}

/// Units stand in the main model. What lies elsewhere knows them by their persistent ids.
TEST(attributes, of_another_store_have_units_too) {
  for (const bool packed : {false, true}) {
    part_builder made({.version = 40, .format = {.packed = packed}});
    made.main().set_class("UGS::UNIT_type", "UGS::OM::TaggedObject", 8);
    made.main().add("UGS::UNIT_type", unit_record(0, 2), 500);
    // The unit with id 500 is there to be passed over: had it been taken, the code would be 2
    // instead of 3.
    made.main().add("UGS::UNIT_type", unit_record(0, 3), 600);
    segment_builder& assembly = made.assembly();
    // 600 belongs to the second unit, 700 to no object. An id that isn't found must leave the
    // number unconverted at 50.8, not make the attribute fail.
    for (const int id : {600, 700}) {
      const object_head head = {.areas = {last_attribute(), length_attribute(assembly.refer_to(id))}};
      assembly.add("UGS::OCC::BasicInstance", instance_record(-1, head));
    }
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    UG_ITERATOR* instances = part.entities(UG_TYPE_INSTANCE);
    ASSERT_EQ(instances->GetCount(), 2);
    EXPECT_EQ(attributes_of(*instances->GetItem(0)), (texts{"1 length - 2 in 0 3 - - -", last}));
    EXPECT_EQ(attributes_of(*instances->GetItem(1)), (texts{"1 length - 50.8 in -1 0 - - -", last}));
  }
}

}  // namespace
}  // namespace kelmug::test
