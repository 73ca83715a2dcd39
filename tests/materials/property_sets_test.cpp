// Materials before NX 7.5: what their sets of properties mean follows from the release and the place of each value.
#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <string>
#include <vector>

#include "materials/material_records.h"

namespace kelmug::test {
namespace {

/// Properties that a release added to a set, in the order in which objects store them: the measure of each, or "-".
struct added_properties {
  // The first release whose objects have these properties. Entries of a set are in ascending
  // order, because measures_of appends them one after the other and the index in the result is the
  // place in the object.
  int since;
  const char* measures;
};

// One class of stored set, with the material type that it stands for. For the isotropic set,
// release 19 has 8 values, release 20 has 9, release 25 has 25 and release 26 has 26.
struct property_set {
  const char* class_name;
  std::uint32_t type;
  std::vector<added_properties> added;
};

// The order matters to the test of typed units below, which takes the isotropic set as sets[0] and
// the fluid one as sets[3].
const property_set sets[] = {
    {"UGS::SFMAT_material_iso",
     UG_MATERIAL_ISOTROPIC,
     {{0, "14 - 14 4 22 18 21 -"}, {20, "23"}, {25, "58 18 18 23 39 39 39 39 53 14 14 14 - - - 64"}, {26, "-"}}},
    {"UGS::SFMAT_material_ortho",
     UG_MATERIAL_ORTHOTROPIC,
     {{0, "14 14 14 - - - 4 14 14 14 22 22 22 18 21 21 21"},
      {20, "23"},
      {25, "58 18 18 23 39 39 39 39 53 14 14 14 14 14 14 14 - - - - - - - 64"},
      {26, "-"}}},
    {"UGS::SFMAT_material_aniso",
     UG_MATERIAL_ANISOTROPIC,
     {{0,
       "14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 14 "
       "4 22 22 22 22 22 22 18 21 21 21 21 21 21 21 21 21"},
      {20, "23"},
      {26, "-"}}},
    {"UGS::SFMAT_material_fluid", UG_MATERIAL_FLUID, {{0, "4 21 22 30 23 23"}, {25, "14 8 - 3"}}},
};

std::vector<int> measures_of(const property_set& set, int version) {
  std::vector<int> measures;
  for (const added_properties& added : set.added) {
    // A release that is too old gets the empty string here, which has no words and so adds no
    // places.
    for (const std::string& word : words_of(version >= added.since ? added.measures : "")) {
      const bool is_known = word != "-" && !(word == "39" && version < 26);  // NX 5 has no unit for these
      measures.push_back(is_known ? std::stoi(word) : -1);
    }
  }
  return measures;
}

/// Where hosts get the property that an object stores at a place.
std::size_t position_of(const property_set& set, std::size_t place) {
  // Isotropic objects store some values in another order than the record shows. Places 6 and 7
  // change seats, place 8 goes to 13, and later ones move up by 9, so 9 becomes 18 and 25 becomes
  // 34. The gap from 8 to 17 is filled by forming at 8 to 10, strength at 11 and 12, and fatigue
  // at 14 to 17.
  if (set.type != UG_MATERIAL_ISOTROPIC || place < 6) return place;
  if (place < 8) return place == 6 ? 7 : 6;
  return place == 8 ? 13 : place + 9;
}

/// The unit in which old releases keep a measure, in their own spelling. The oldest had inches.
const char* base_unit(int measure, bool inch) {
  // A measure without a row here makes at() throw, so a new measure in the sets needs a row too.
  // The first spelling is the metric one, the second is for releases up to 20.
  const std::map<int, std::pair<const char*, const char*>> units = {
      {3, {"kg", "kg"}},
      {4, {"Kg/mm^3", "lbf-sec^2/in^4"}},
      {8, {"mm/sec", "mm/sec"}},
      {14, {"mN/mm^2(KPa)", "lbf/in^2(psi)"}},
      {18, {"C", "F"}},
      {21, {"microW/mm-c", "Btu/sec-in-F"}},
      {22, {"1/C", "1/F"}},
      {23, {"microJ/Kg-k", "Btu/lbm-F"}},
      {30, {"kg/mm-sec", "kg/mm-sec"}},
      {39, {"1/mm", "1/mm"}},
      {53, {"ohm-mm", "ohm-mm"}},
      {58, {"microJ/kg", "microJ/kg"}},
      {64, {"mm^4/mN^2", "mm^4/mN^2"}},
  };
  // Both -1, a value without a measure, and -2, a place where nothing is expected, give no unit.
  return measure < 0 ? nullptr : inch ? units.at(measure).second : units.at(measure).first;
}

/// A number for each measure, typed in the base unit.
std::vector<record> numbers(material_part& made, int first, const std::vector<int>& measures) {
  std::vector<record> values;
  for (const int measure : measures) {
    // With a measure, the typed text equals the stored number, such as "103" for 103, which makes
    // the base unit the one to be found.
    const std::string typed = measure >= 0 ? std::to_string(first) : "0.5";  // without a unit, the stored one counts
    // Numbers count up from first, so a value at a wrong place is recognised by its number.
    values.push_back(number_in_set(made.add_expression(first++, typed.c_str())));
  }
  return values;
}

/// Old materials have a table too: their type, then the properties that their release knows.
void expect_table(UG_MATERIAL& material, const std::vector<UG_MATERIAL_VALUE>& values, std::size_t count) {
  UG_PROPERTY_TABLE* table = nullptr;
  EXPECT_EQ(material.GetPropertyTable(table), KELMUG_OK);
  ASSERT_TRUE(table);
  // The two start values differ, so two calls that leave them alone cannot pass as equal types.
  std::uint32_t type = 99, known_type = 98;
  EXPECT_EQ(table->GetIntValue("MaterialType", type), KELMUG_OK);
  material.GetMaterialType(known_type);
  EXPECT_EQ(type, known_type);
  // One more than count, for MaterialType at index 0. Property i of the record is therefore at
  // index i + 1 of the table.
  ASSERT_EQ(table->GetPropertyCount(), count + 1);
  const std::vector<std::string> names = words_of(property_names.at(type));
  for (std::size_t i = 0; i < count; ++i) {
    SCOPED_TRACE(names[i]);
    char* name = nullptr;
    EXPECT_EQ(table->GetPropertyName(static_cast<std::int32_t>(i + 1), name), KELMUG_OK);
    EXPECT_EQ(name, names[i]);
    KELMUG::DeleteMemory(name);
    UG_MATERIAL_FIELD field = {};
    // A property may be a scalar or a field. A scalar is written into the number of the field, so
    // that the checks below serve both; the form then stays as the initialiser left it.
    if (table->GetScalarValue(names[i].c_str(), field.number) != KELMUG_OK) {
      EXPECT_EQ(table->GetFieldValue(names[i].c_str(), field), KELMUG_OK);
    }
    EXPECT_EQ(field.form, UG_MATERIAL_FIELD_NUMBER);
    EXPECT_EQ(field.number.value, values[i].value.number);
    EXPECT_EQ(field.number.measure, values[i].measure);
    EXPECT_STREQ(field.number.unit_name, values[i].unit_name);
  }
}

// Builds a material whose four sets have numbers from 100, 200, 300 and 400, so a number tells
// both its set and its place there. The largest set has fewer than 100 values, which keeps the
// ranges apart. The record, the units and the table are then checked against expectations worked
// out from the same measures.
void expect_set(const property_set& set, int version, bool packed) {
  SCOPED_TRACE(set.class_name + std::to_string(version));
  material_part made(version, packed);
  const std::vector<int> measures = measures_of(set, version);
  const std::vector<int> fatigue = {14, -1, -1, -1};
  made.add_material({.basic = made.add_set(set.class_name, numbers(made, 100, measures)),
                     .forming = made.add_set("UGS::SFMAT_material_formability", numbers(made, 200, {-1, -1, -1})),
                     .strength = made.add_set("UGS::SFMAT_material_strength", numbers(made, 300, {14, 14})),
                     .fatigue = made.add_set("UGS::SFMAT_material_fatigue", numbers(made, 400, fatigue))});
  const opened_part part(made.build());
  UG_MATERIAL* material = material_in(part);
  ASSERT_TRUE(material);
  EXPECT_STREQ(material->GetName(), "Steel");
  EXPECT_STREQ(material->GetCategory(), "METAL");
  EXPECT_STREQ(material->GetAdditionalText(), "materials.xml");
  std::uint32_t type = 99;
  material->GetMaterialType(type);
  ASSERT_EQ(type, set.type);

  // A measure of -2 marks a place that no stored value reaches, whereas -1 is a value whose
  // measure is not known. Counting the places that are not -2 gives the length of the table.
  struct expected_value {
    int number = 0, measure = -2;
  };
  const std::vector<UG_MATERIAL_VALUE> values = values_of(*material);
  std::vector<expected_value> expected(values.size());
  // Fills consecutive positions with consecutive numbers. A position beyond the record makes at()
  // throw instead of writing past the end.
  const auto expect = [&](std::size_t position, int first, const std::vector<int>& of_each) {
    for (const int measure : of_each) expected.at(position++) = {first++, measure};
  };
  for (std::size_t i = 0; i < measures.size(); ++i) {
    // Places go in one at a time because position_of does not keep neighbours together.
    expect(position_of(set, i), 100 + static_cast<int>(i), {measures[i]});
  }
  // The other types have no room for these sets in their records, although the part stores them
  // there too.
  if (set.type == UG_MATERIAL_ISOTROPIC) {
    expect(8, 200, {-1, -1, -1});
    expect(11, 300, {14, 14});
    // Without fatigue, release 19 reaches positions 0 to 12, so its table has 13 properties and
    // MaterialType. Release 20 adds position 13 and fatigue at 14 to 17, which makes 18.
    if (version >= 20) expect(14, 400, fatigue);
  }
  for (std::size_t i = 0; i < values.size(); ++i) {
    SCOPED_TRACE(i);
    expect_value(values[i], expected[i].number, expected[i].measure, base_unit(expected[i].measure, version <= 20));
  }

  // From release 27 on, isotropic and fluid materials with nothing but old sets have no table,
  // while the orthotropic and anisotropic ones keep theirs.
  const bool has_table = version < 27 || type == UG_MATERIAL_ORTHOTROPIC || type == UG_MATERIAL_ANISOTROPIC;
  const auto is_known = [](const expected_value& value) { return value.measure != -2; };
  if (has_table) {
    expect_table(*material, values, static_cast<std::size_t>(std::ranges::count_if(expected, is_known)));
  }
  UG_PROPERTY_TABLE* table = nullptr;
  EXPECT_EQ(material->GetPropertyTable(table), KELMUG_OK);
  EXPECT_EQ(table != nullptr, has_table);
}

TEST(property_sets, of_every_type_and_release) {
  // The releases lie on both sides of each change: new values in 20, 25 and 26, metric base units
  // from 21 on, and fewer tables in 27.
  for (const int version : {19, 20, 21, 24, 25, 26, 27}) {
    for (const property_set& set : sets) {
      for (const bool packed : {false, true}) expect_set(set, version, packed);
    }
  }
}

// One stored number with the text that a user typed for it. The last two fields are what the host
// must get, where the number is normally the typed one and not the stored one.
struct typed_number {
  int version;
  std::uint32_t type;
  std::size_t place;  // in the object
  double stored;      // in the base unit
  const char* typed;
  double number;
  const char* unit;
};

/// A material keeps no units: they follow from what a user typed, and from what that is in the base unit.
TEST(property_sets, find_the_units_that_users_had) {
  // With 2000 stored in mN/mm^2 and "2" typed, the factor of 1000 leads to N/mm^2. Temperatures
  // need an offset as well: 100 C is 212 F or 373.15 K. The match is narrow, as 100.0000001 is no
  // longer taken for C. Text that is a formula gives the stored number in the base unit, even when
  // it starts with a number as "2.5 * p2" does.
  for (const typed_number& known : std::vector<typed_number>{
           {26, UG_MATERIAL_ISOTROPIC, 0, 2, "2", 2, "mN/mm^2(KPa)"},
           {26, UG_MATERIAL_ISOTROPIC, 0, 2000, "2", 2, "N/mm^2(MPa)"},
           {26, UG_MATERIAL_ISOTROPIC, 0, 2, "12345", 12345, "lbf/in^2(psi)"},
           {19, UG_MATERIAL_ISOTROPIC, 0, 1, "6.89476", 6.89476, "mN/mm^2(KPa)"},
           {19, UG_MATERIAL_ISOTROPIC, 3, 1, "386.08777", 386.08777, "lbm/in^3"},
           {19, UG_MATERIAL_ISOTROPIC, 3, 1, "386.08", 386.08, "t/m^3"},
           {26, UG_MATERIAL_ISOTROPIC, 5, 100, "212", 212, "F"},
           {26, UG_MATERIAL_ISOTROPIC, 5, 100, "373.15", 373.15, "K"},
           {26, UG_MATERIAL_ISOTROPIC, 5, 100, "100.0000001", 100.0000001, "R"},
           {19, UG_MATERIAL_ISOTROPIC, 5, 212, "100", 100, "C"},
           {19, UG_MATERIAL_ISOTROPIC, 5, 212, "373.15", 373.15, "K"},
           {26, UG_MATERIAL_ISOTROPIC, 9, 5, "7", 7, nullptr},
           {26, UG_MATERIAL_ISOTROPIC, 13, 1000, "1", 1, "1/m"},
           {26, UG_MATERIAL_ISOTROPIC, 17, 25.4, "1", 1, "ohm-in"},
           {26, UG_MATERIAL_FLUID, 3, 5, nullptr, -1, "kg/mm-sec"},
           {20, UG_MATERIAL_ISOTROPIC, 0, 5, "p2 * 2.5", 5, "lbf/in^2(psi)"},  // computed, not typed
           {26, UG_MATERIAL_ISOTROPIC, 0, 5, "2.5 * p2", 5, "mN/mm^2(KPa)"},
       }) {
    SCOPED_TRACE(known.typed ? known.typed : "nothing");
    const property_set& set = sets[known.type == UG_MATERIAL_FLUID ? 3 : 0];
    material_part made(known.version);
    const std::vector<int> measures = measures_of(set, known.version);
    std::vector<record> values = numbers(made, 100, measures);
    // Just the value under test is replaced. The others keep a typed text that fits their base
    // unit.
    values[known.place] = number_in_set(made.add_expression(known.stored, known.typed));
    made.add_material({.basic = made.add_set(set.class_name, values)});
    const opened_part part(made.build());
    ASSERT_TRUE(material_in(part));
    // The case names the place in the object, so it is translated first: isotropic place 13 is
    // found at position 22.
    const UG_MATERIAL_VALUE found = values_of(*material_in(part)).at(position_of(set, known.place));
    expect_value(found, known.number, measures[known.place], known.unit);
  }
}

/// Only NX 2 kept the unit of a number, that of its expression.
TEST(property_sets, have_the_units_of_expressions) {
  for (const int version : {20, 21}) {
    material_part made(version);
    const int unit = made.add_unit("t/mm^2", 14);
    // 1000 is stored and "1" typed. Release 20 takes the unit of the expression, whereas release
    // 21 passes over it and finds N/mm^2 by the factor of 1000.
    const record value = number_in_set(made.add_expression(1000, "1", unit));
    made.add_material({.basic = made.add_set("UGS::SFMAT_material_iso", {value})});
    const opened_part part(made.build());
    ASSERT_TRUE(material_in(part));
    expect_value(values_of(*material_in(part))[0], 1, 14, version == 20 ? "t/mm^2" : "N/mm^2(MPa)");
  }
}

TEST(property_sets, have_curves_with_units) {
  struct curve_case {
    int version;
    const char* stored_unit;  // null for none
    int measure;
    const char* unit;
  };
  // The stored unit has measure 5, unlike the 14 that belongs to the property, so the result shows
  // which of the two was used. Without a stored unit, release 21 gives neither a measure nor a
  // unit, while 19, 20 and 26 fall back on the base unit.
  for (const curve_case& known : {curve_case{19, nullptr, 14, "lbf/in^2(psi)"},
                                  {20, nullptr, 14, "lbf/in^2(psi)"},
                                  {20, "t/mm^2", 5, "t/mm^2"},
                                  {21, nullptr, -1, nullptr},
                                  {24, "t/mm^2", 5, "t/mm^2"},
                                  {26, nullptr, 14, "mN/mm^2(KPa)"}}) {
    SCOPED_TRACE(known.version);
    material_part made(known.version);
    const object_link unit = known.stored_unit ? made.add_unit(known.stored_unit, 5) : -1;
    // More abscissas than ordinates; the other way round; and no abscissas at all.
    const int set = made.add_set("UGS::SFMAT_material_ortho",
                                 {curve_in_set({20, 100, 200}, {1.5, 2.5}, unit), curve_in_set({20}, {3.5, 4.5}, unit),
                                  curve_in_set({}, {5.5, 6.5}, unit)});
    made.add_material({.basic = set});
    const opened_part part(made.build());
    UG_MATERIAL* material = material_in(part);
    ASSERT_TRUE(material);
    const std::vector<UG_MATERIAL_VALUE> values = values_of(*material);
    // The abscissas decide the number of pairs. Three of them with two ordinates give 200 the
    // ordinate 0, one abscissa drops the second ordinate, and none leaves a curve without pairs.
    const std::vector<std::vector<double>> expected = {{20, 1.5, 100, 2.5, 200, 0}, {20, 3.5}, {}};
    for (std::size_t i = 0; i < expected.size(); ++i) {
      ASSERT_EQ(values[i].form, UG_MATERIAL_VALUES);
      EXPECT_EQ(values[i].measure, known.measure);
      EXPECT_STREQ(values[i].unit_name, known.unit);
      const UG_MATERIAL_VALUE_TABLE& table = *values[i].value.table;
      std::vector<double> pairs;
      for (int k = 0; k < table.count; ++k) pairs.insert(pairs.end(), {table.pairs[k].x, table.pairs[k].y});
      EXPECT_EQ(pairs, expected[i]);
    }

    UG_PROPERTY_TABLE* table = nullptr;
    material->GetPropertyTable(table);
    ASSERT_TRUE(table);
    UG_MATERIAL_FIELD field;
    ASSERT_EQ(table->GetFieldValue("YoungsModulus", field), KELMUG_OK);
    ASSERT_EQ(field.form, UG_MATERIAL_FIELD_COLUMNS);
    ASSERT_EQ(field.columns.count, 2);
    const UG_MATERIAL_FIELD_ENTRY& x = field.columns.entries[0];
    const UG_MATERIAL_FIELD_ENTRY& y = field.columns.entries[1];
    EXPECT_EQ(std::vector(x.values, x.values + x.count), (std::vector<double>{20, 100, 200}));
    // The column is padded like the pairs above: the third ordinate is 0.
    EXPECT_EQ(std::vector(y.values, y.values + y.count), (std::vector<double>{1.5, 2.5, 0}));
    // Temperatures are in C for all these releases, even for 19 and 20, whose ordinates may be in
    // psi.
    EXPECT_STREQ(x.unit_name, "C");
    EXPECT_EQ(x.measure, 18);
    EXPECT_STREQ(y.unit_name, known.unit);
    EXPECT_EQ(y.measure, known.measure);
  }
}

/// In a damaged file, a million materials could share one set with large curves.
TEST(property_sets, are_read_once_for_all_materials) {
  material_part made(24);
  const int set = made.add_set("UGS::SFMAT_material_ortho", {curve_in_set({20, 100}, {1.5, 2.5})});
  for (int i = 0; i < 2; ++i) made.add_material({.basic = set});
  const opened_part part(made.build());
  const UG_MATERIAL_VALUE_TABLE* curves[2] = {};
  const UG_MATERIAL_FIELD_ENTRY* columns[2] = {};
  for (int i = 0; i < 2; ++i) {
    UG_MATERIAL* material = material_in(part, i);
    ASSERT_TRUE(material);
    curves[i] = values_of(*material)[0].value.table;
    UG_PROPERTY_TABLE* table = nullptr;
    material->GetPropertyTable(table);
    UG_MATERIAL_FIELD field;
    ASSERT_EQ(table->GetFieldValue("YoungsModulus", field), KELMUG_OK);
    columns[i] = field.columns.entries;
  }
  // Two null pointers would be equal as well, so the curve must exist before the comparison means
  // anything.
  EXPECT_TRUE(curves[0]);
  // Equal addresses, not just equal numbers, show that both materials use one copy.
  EXPECT_EQ(curves[0], curves[1]);
  EXPECT_EQ(columns[0], columns[1]);
}

}  // namespace
}  // namespace kelmug::test
