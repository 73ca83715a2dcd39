// What the bodies of real parts are made of.
#include <gtest/gtest.h>

#include <algorithm>
#include <string>
#include <vector>

#include "materials/material_records.h"
#include "support/real_parts.h"

namespace kelmug::test {
namespace {

// Checks the materials of real parts in two ways. Text and numbers from the property table of a
// material become fact lines, which are collected over a whole part and then handed to it for
// comparison with the corpus. The fixed record of the same material is compared number by number
// with those facts, and a second test follows one temperature curve through both the record and
// the table. Strings that the table hands out belong to the caller, so the helpers copy them
// before they free them.
std::string take(char* text) {
  std::string copy = text ? text : "";
  KELMUG::DeleteMemory(text);
  // For text that is empty or all blanks, find_last_not_of gives npos, and npos + 1 wraps to 0, so
  // the whole copy is erased.
  copy.erase(copy.find_last_not_of(' ') + 1);
  return copy;
}

/// The fact that a property states; empty for kinds without facts.
std::string fact_of(UG_PROPERTY_TABLE& table, const std::string& material, const std::string& name) {
  // 99 is a start value that makes a failed call show up as a wrong kind in the fact, besides the
  // failed expectation.
  std::uint32_t kind = 99;
  EXPECT_EQ(table.GetPropertyType(name.c_str(), kind), KELMUG_OK);
  const std::string begin = fact_line(material, name, std::to_string(kind));
  if (kind == UG_PROPERTY_TEXT) {
    char* text = nullptr;
    EXPECT_EQ(table.GetTextValue(name.c_str(), text), KELMUG_OK);
    return fact_line(begin, take(text), std::string());
  }
  UG_MATERIAL_FIELD field;
  // The kind is tested first, so a field is asked for, and read below, only when the property has
  // one.
  if (kind != UG_PROPERTY_FIELD || table.GetFieldValue(name.c_str(), field) != KELMUG_OK) return {};
  if (field.form != UG_MATERIAL_FIELD_NUMBER) return {};
  const char* unit = field.number.unit_name;
  return fact_line(begin, fact_text(field.number.value), std::string(unit ? unit : ""));
}

/// Compares the numbers of its record, and gives how many. What depends on the temperature is a curve there.
int compare_record(const real_part& part, UG_MATERIAL& material) {
  // Both lists run in the order of the isotropic record, so the place of a name in one is the
  // index of its value in the other.
  const std::vector<UG_MATERIAL_VALUE> values = values_of(material);
  const std::vector<std::string> names = words_of(property_names.at(UG_MATERIAL_ISOTROPIC));
  int compared = 0;
  for (const std::string& fact : corpus::get().facts(part.file(), "material.property")) {
    std::vector<std::string> words = words_of(fact);  // "Steel | MassDensityConstant | 6 | 7.829e-06 | kg/mm^3"
    // The bars count as words: the name is word 2, the kind word 4 and the number word 6. A
    // material name with a blank in it shifts them, and such a fact is skipped.
    if (words.size() < 7 || words[4] != "6") continue;
    std::string& name = words[2];
    // "Constant" has 8 letters, so MassDensityConstant becomes MassDensity, the name that the
    // record list uses.
    if (name.ends_with("Constant")) name.resize(name.size() - 8);
    const auto place = static_cast<std::size_t>(std::ranges::find(names, name) - names.begin());
    if (place == names.size() || values[place].form != UG_MATERIAL_NUMBER) continue;
    const double known = std::stod(words[6]);
    // The table marks a missing number with UG_NO_MATERIAL_VALUE, where the record has -1.
    EXPECT_DOUBLE_EQ(values[place].value.number, known == UG_NO_MATERIAL_VALUE ? -1 : known) << fact;
    const char* unit = values[place].unit_name;
    if (unit) EXPECT_EQ(unit, words.back()) << fact;
    ++compared;
  }
  return compared;
}

/// Materials and bodies name each other.
void expect_bodies(real_part& part) {
  int made_of_known = 0, listed = 0;
  for (UG_ENTITY* body : *part.entities(UG_TYPE_BODY)) made_of_known += UG_BODY::cast(body)->GetMaterial() != nullptr;
  for (UG_ENTITY* material : *part.entities(UG_TYPE_MATERIAL)) {
    for (UG_ENTITY* body : *UG_MATERIAL::cast(material)->GetBodies()) {
      EXPECT_EQ(UG_BODY::cast(body)->GetMaterial(), material) << part.file();
      ++listed;
    }
  }
  // The loop above proves that listed bodies point back. Equal totals add the other direction: a
  // body whose material does not list it would leave listed too small.
  EXPECT_EQ(listed, made_of_known) << part.file();
}

TEST(materials, agree_with_what_is_known_of_real_files) {
  int numbers = 0;
  compare_real_parts([&](real_part& part) {
    part.expect("count.136", std::to_string(part.count(UG_TYPE_MATERIAL)));
    std::vector<std::string> names, properties;
    for (UG_ENTITY* object : *part.entities(UG_TYPE_MATERIAL)) {
      UG_MATERIAL* material = UG_MATERIAL::cast(object);
      const std::string name = material->GetName();
      numbers += compare_record(part, *material);
      names.push_back(fact_line(name, std::string(material->GetCategory())));
      UG_PROPERTY_TABLE* table = nullptr;
      // A failed ASSERT leaves just this lambda, so the later checks of the part are skipped.
      ASSERT_EQ(material->GetPropertyTable(table), KELMUG_OK);
      ASSERT_TRUE(table);
      for (std::uint32_t i = 0; i < table->GetPropertyCount(); ++i) {
        char* property = nullptr;
        ASSERT_EQ(table->GetPropertyName(static_cast<std::int32_t>(i), property), KELMUG_OK);
        properties.push_back(fact_of(*table, name, take(property)));
      }
    }
    expect_bodies(part);
    part.expect_all("material.physical", names);
    part.expect_among("material.property", properties);
  });
  // Facts that do not fit are passed over silently, so this total shows that numbers really were
  // compared.
  if (corpus::get().is_complete()) EXPECT_GT(numbers, 10);
}

/// The yield strength of steel in that file falls with the temperature.
TEST(materials, have_curves_of_real_files) {
  const corpus& real = corpus::get();
  const char* file = "nx2312-rod-with-material/JtRod.prt";
  if (!real.has(file)) GTEST_SKIP() << no_real_parts;
  const opened_part part(real.path_of(file));
  UG_MATERIAL* steel = material_in(part);
  ASSERT_TRUE(steel);
  UG_STRENGTH_PROPERTIES strength = {};
  steel->GetStrengthProperties(strength);
  ASSERT_EQ(strength.yield.form, UG_MATERIAL_VALUES);
  EXPECT_STREQ(strength.yield.unit_name, "mN/mm^2(KPa)");
  UG_PROPERTY_TABLE* table = nullptr;
  steel->GetPropertyTable(table);
  UG_MATERIAL_FIELD field;
  ASSERT_EQ(table->GetFieldValue("Yield", field), KELMUG_OK);
  ASSERT_EQ(field.form, UG_MATERIAL_FIELD_COLUMNS);
  ASSERT_EQ(field.columns.count, 2);
  const UG_MATERIAL_FIELD_ENTRY& temperature = field.columns.entries[0];
  const UG_MATERIAL_FIELD_ENTRY& yield = field.columns.entries[1];
  EXPECT_STREQ(temperature.name, "temperature");
  EXPECT_STREQ(temperature.unit_name, "C");
  const UG_MATERIAL_VALUE_TABLE& curve = *strength.yield.value.table;
  ASSERT_GT(curve.count, 10);
  // The loop indexes both arrays with one counter, so their lengths must agree first.
  ASSERT_EQ(curve.count, yield.count);
  for (int i = 0; i < curve.count; ++i) {
    // Exact equality is meant: record and table must show the same numbers without any conversion
    // between them.
    EXPECT_EQ(curve.pairs[i].x, temperature.values[i]);
    EXPECT_EQ(curve.pairs[i].y, yield.values[i]);
    if (i > 0) EXPECT_GT(curve.pairs[i].x, curve.pairs[i - 1].x);
    EXPECT_LE(curve.pairs[i].y, curve.pairs[0].y);
  }
}

}  // namespace
}  // namespace kelmug::test
