// Units in every layout that files have for them.
#include <gtest/gtest.h>

#include <string>

#include "materials/unit.h"
#include "part/part.h"
#include "support/opened_part.h"
#include "support/part_builder.h"

namespace kelmug::test {
namespace {

// Writes unit records of several classes and layouts, builds a part around each one and looks the
// unit up again. The small functions and lambdas write the fields, expect_unit declares the
// classes, then builds, opens and loads the part before it searches, and the table at the end
// pairs each record with the measure, code and name to find. Each case runs once unpacked and once
// packed.
void other_bytes(record_builder& out) { out.list_u8({7, 8, 9}); }
// The 0 ends the string, so the name to find is the four letters before it.
void name_in_bytes(record_builder& out) { out.list_u8({'n', 'a', 'm', 'e', 0}); }

// The name moves with the layout: 0 has none, 1 has it as bytes after two other lists, 2 to 4 have
// it before them, and from 5 on it is a text. The lambda copies the layout because it runs after
// this function has returned.
record named_unit(int layout) {
  return [=](record_builder& out) {
    out.f64(55555, 66666);
    if (layout >= 2) out.f64(55555, 66666);
    if (layout >= 2 && layout < 5) name_in_bytes(out);
    if (layout < 5) {
      other_bytes(out);
      other_bytes(out);
    }
    if (layout == 1) name_in_bytes(out);
    // Layouts 5 and 6 get bytes, text, bytes, text, bytes; layout 7 gets five texts.
    for (int i = 0; layout >= 5 && i < 5; ++i) {
      i % 2 == 0 && layout < 7 ? other_bytes(out) : out.text("55555");
    }
    if (layout >= 5) out.text("name");
    out.i32(77);
  };
}

void measure_and_code(record_builder& out) {
  out.i32(3);
  out.u16(2);
}

struct unit_case {
  std::string class_name;
  int layout;
  record fields;
  // Below zero means that find_unit must return null; code and name are then not compared.
  int measure;
  int code;
  const char* name;
};

void expect_unit(const unit_case& expected, bool packed) {
  SCOPED_TRACE(expected.class_name + " " + std::to_string(expected.layout) + (packed ? ", packed" : ""));
  part_builder made({.version = 40, .format = {.packed = packed}});
  segment_builder& main = made.main();
  for (const char* name : {"UGS::Part::Unit::Type", "UGS::UNIT_type", "UGS::Part::Unit::ProxySystemMeasure"}) {
    main.class_named(name).parent = "UGS::OM::TaggedObject";
  }
  main.class_named(expected.class_name).version = expected.layout;
  if (expected.class_name != "UGS::UNIT_type") {
    main.class_named("UGS::Part::Unit::Type").version = 3;  // what is below has the fields
    if (!expected.class_name.ends_with("::Type"))
      main.class_named(expected.class_name).parent = "UGS::Part::Unit::Type";
  }
  const int unit = main.add(expected.class_name, expected.fields);
  main.class_named("UGS::Part::Unit::ProxySystemMeasure").version = 3;
  const opened_part opened(made.build());
  ASSERT_TRUE(opened);
  auto* part = static_cast<ug_part*>(opened.operator->());
  // A failed ASSERT leaves only this function, so the remaining cases still run.
  ASSERT_EQ(part->load(), KELMUG_OK);
  const ug_unit* found = find_unit(*part->get_segment(main_store), unit);
  ASSERT_EQ(found != nullptr, expected.measure >= 0);
  if (!found) return;
  EXPECT_EQ(found->measure, expected.measure);
  EXPECT_EQ(found->code, expected.code);
  EXPECT_STREQ(found->name, expected.name);
}

TEST(units, of_every_layout) {
  const auto old_type = [](record_builder& out) {
    out.tag(3);
    out.tag(4);
    out.optional_values();
    measure_and_code(out);
  };
  const auto new_type = [](record_builder& out) {
    out.optional_values();
    measure_and_code(out);
  };
  const auto of_density = [](record_builder& out) {
    out.optional_values();
    out.i32(4);
    out.u16(10);
  };
  const auto without_measure = [](record_builder& out) {
    out.link(-1);
    out.u16(2);
  };
  // These records hold no text, so a name has to follow from the numbers: measure 3 with code 2 is
  // "g".
  std::vector<unit_case> cases = {{"UGS::UNIT_type", 8, new_type, 3, 2, "g"},
                                  {"UGS::UNIT_type", 8, of_density, 4, 10, "g/cm^3"},
                                  {"UGS::Part::Unit::OldType", 1, old_type, 3, 2, "g"},
                                  {"UGS::Part::Unit::SystemType", 1, without_measure, -1, 2, nullptr}};
  for (int layout = 0; layout < 8; ++layout) {
    cases.push_back({"UGS::UNIT_type", layout, named_unit(layout), 77, 0, layout > 0 ? "name" : nullptr});
  }
  for (const unit_case& expected : cases) {
    for (const bool packed : {false, true}) expect_unit(expected, packed);
  }
}

}  // namespace
}  // namespace kelmug::test
