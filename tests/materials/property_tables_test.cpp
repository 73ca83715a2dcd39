// Materials from NX 6 on, whose properties have names.
#include <gtest/gtest.h>

#include <cstring>
#include <string>
#include <utility>
#include <vector>

#include "geometry/body_records.h"
#include "materials/material_records.h"

namespace kelmug::test {
namespace {

// Builds parts whose materials keep named properties, and reads them back through the property
// table and through the fixed records. One part holds properties of many kinds and serves both the
// successful reads and the refusals. Other tests vary release, type and names to show which
// property fills which place of a record, and how materials with an older set as well are read.
// Large or shared tables check that memory and work stay bounded, and the last test follows the
// links between bodies and materials in both directions. Builders number objects in the order of
// adding, so links to later objects are worked out beforehand and then checked.
std::string taken(char* text) {
  // Null becomes "none", which keeps a missing text apart from an empty one.
  const std::string copy = text ? text : "none";
  KELMUG::DeleteMemory(text);
  return copy;
}

std::uint32_t kind_of(UG_PROPERTY_TABLE& table, const char* name) {
  std::uint32_t kind = 99;
  EXPECT_EQ(table.GetPropertyType(name, kind), KELMUG_OK) << name;
  return kind;
}

/// A material with properties of every kind, and one that has the first as a property.
byte_vector part_with_all_kinds(bool packed) {
  material_part made(30, packed);
  const int unit = made.add_unit("t/mm^2", 14);
  const auto text = [](const char* value) {
    return value_in_table("PropTable::TextValue", [=](record_builder& out) {
      // Null is written as a missing text, which is something else than a text of length zero.
      value ? out.text(value) : out.no_text();
      out.u8(1);
    });
  };
  const auto flag = [](int value) {
    return value_in_table("PropTable::BoolValue", [=](record_builder& out) { out.u8(value); });
  };
  const auto write_matrix = [=](record_builder& out) {
    out.list_f64({1.5, 2.5, 3.5, 4.5});
    out.link(unit);
    // Columns come before rows: this matrix has 2 rows of 3, although just 4 numbers are written.
    // The reader has to fill up the rest.
    out.i32(3, 2);
  };
  const auto write_place = [](record_builder& out) {
    out.link(-1);
    out.i32(77777);
  };
  // The second column is shorter and has no unit, so the table of rows must pad it and keep a unit
  // for each column.
  const int columns[] = {made.add_column({1.5, 2.5}, unit), made.add_column({3.5}, -1)};
  const auto write_table = [=](record_builder& out) {
    out.list_links({columns[0], columns[1]});
    out.i32(2);
  };
  const int first = made.add_property("Category", text("METAL"));
  made.add_property("no text", text(nullptr));
  made.add_property("yes", flag(1));
  made.add_property("no", flag(0));
  made.add_property("integer", integer_in_table(77777));
  // The expression says 1, but the integer beside it is the one that must come back, -5.
  made.add_property("defined integer", integer_in_table(-5, made.add_expression(1, "1")));
  made.add_property("number", number_in_table(0.25, {}, unit));
  made.add_property("no number", number_in_table(UG_NO_MATERIAL_VALUE));
  // Three different numbers compete here: 7 in the property, 12500 in the expression and 12.5 as
  // typed. The typed one must win.
  made.add_property("typed", number_in_table(7, made.add_expression(12500, "12.5"), unit));
  made.add_property("array", value_in_table("PropTable::ScalarArrayValue", [](record_builder& out) {
                      out.list_f64({1.5, 2.5, 3.5});
                    }));
  made.add_property("no array",
                    value_in_table("PropTable::ScalarArrayValue", [](record_builder& out) { out.no_list(); }));
  made.add_property("matrix", value_in_table("PropTable::MatrixValue", write_matrix));
  made.add_property("table", value_in_table("PropTable::RowColTableValue", write_table));
  made.add_property("place", value_in_table("PropTable::CoordinateValue", write_place));
  // The same name with two values: a lookup by name must give the later one, 2.
  made.add_property("twice", integer_in_table(1));
  const int last = made.add_property("twice", integer_in_table(2));
  // The property "material" links to an object that is added later, so its number is predicted:
  // last + 1 is that property, last + 2 and last + 3 are the tables, and last + 4 is the first
  // material. Anything added in between would break this.
  const int material = last + 4;  // behind another property and two tables
  made.add_property("material", value_in_table("PhysMat::MaterialValue", [=](record_builder& out) {
                      out.u8(1);
                      out.link(material);
                    }));
  std::vector<object_link> all;
  // Relies on the properties having consecutive numbers. These are 16, and the link to nothing
  // makes the table 17 long.
  for (int i = first; i <= last; ++i) all.emplace_back(i);
  all.emplace_back(-1);
  const int table = made.add_table(all);
  const int other_table = made.add_table({last + 1});
  // Confirms the number predicted above, without which the property would point to some other
  // object.
  EXPECT_EQ(made.add_material(UG_MATERIAL_ISOTROPIC, table), material);
  made.add_material(UG_MATERIAL_ISOTROPIC, other_table);
  return made.build();
}

void expect_scalars(UG_PROPERTY_TABLE& table) {
  struct scalar_case {
    const char* name;
    double value;
    int measure;
    const char* unit;
  };
  // A number that is missing is still read with success. Its value is the marker itself, not the
  // -1 that a refused call gives.
  for (const scalar_case& known : {scalar_case{"number", 0.25, 14, "t/mm^2"},
                                   {"no number", UG_NO_MATERIAL_VALUE, -1, nullptr},
                                   {"typed", 12.5, 14, "t/mm^2"}}) {
    UG_MATERIAL_SCALAR value;
    EXPECT_EQ(table.GetScalarValue(known.name, value), KELMUG_OK);
    EXPECT_EQ(value.value, known.value);
    EXPECT_EQ(value.measure, known.measure);
    EXPECT_STREQ(value.unit_name, known.unit);
  }
}

void expect_arrays(UG_PROPERTY_TABLE& table) {
  std::int32_t count = 99;
  double* array = nullptr;
  EXPECT_EQ(table.GetScalarArrayValue("array", count, array), KELMUG_OK);
  EXPECT_EQ(std::vector(array, array + count), (std::vector<double>{1.5, 2.5, 3.5}));
  // The array was made for the caller, who has to free it. The second call then has to set the
  // pointer to null by itself.
  KELMUG::DeleteMemory(array);
  EXPECT_EQ(table.GetScalarArrayValue("no array", count, array), KELMUG_OK);
  EXPECT_EQ(count, 0);
  EXPECT_FALSE(array);

  UG_MATERIAL_MATRIX matrix;
  ASSERT_EQ(table.GetMatrixValue("matrix", matrix), KELMUG_OK);
  ASSERT_EQ(matrix.rows, 2);
  ASSERT_EQ(matrix.columns, 3);
  EXPECT_EQ(std::vector(matrix.values[0], matrix.values[0] + 3), (std::vector<double>{1.5, 2.5, 3.5}));
  // The four stored numbers fill the matrix row by row: 1.5, 2.5 and 3.5 take the first row, 4.5
  // starts the second, and zeros complete it.
  EXPECT_EQ(std::vector(matrix.values[1], matrix.values[1] + 3), (std::vector<double>{4.5, 0, 0}));
  EXPECT_EQ(matrix.measure, 14);
  EXPECT_STREQ(matrix.unit_name, "t/mm^2");

  UG_MATERIAL_TABLE rows;
  ASSERT_EQ(table.GetTableValue("table", rows), KELMUG_OK);
  ASSERT_EQ(rows.columns, 2);
  ASSERT_EQ(rows.rows, 2);
  // The first index is the column here, unlike in the matrix above: values[0] holds 1.5 and 2.5 of
  // the first column, and values[1] has 3.5 with a 0 for the missing row.
  EXPECT_EQ(std::vector(rows.values[0], rows.values[0] + 2), (std::vector<double>{1.5, 2.5}));
  EXPECT_EQ(std::vector(rows.values[1], rows.values[1] + 2), (std::vector<double>{3.5, 0}));
  EXPECT_EQ(std::vector(rows.measures, rows.measures + 2), (std::vector<std::int32_t>{14, -1}));
  EXPECT_STREQ(rows.units[0].name, "t/mm^2");
  EXPECT_STREQ(rows.units[1].name, nullptr);
}

TEST(property_tables, have_values_of_every_kind) {
  for (const bool packed : {false, true}) {
    const opened_part part(part_with_all_kinds(packed));
    UG_MATERIAL* material = material_in(part);
    ASSERT_TRUE(material);
    EXPECT_STREQ(material->GetCategory(), "METAL");
    EXPECT_STREQ(material->GetAdditionalText(), "library.xml");
    EXPECT_STREQ(material->GetName(), nullptr);
    UG_PROPERTY_TABLE* table = nullptr;
    ASSERT_EQ(material->GetPropertyTable(table), KELMUG_OK);
    ASSERT_TRUE(table);
    EXPECT_EQ(table->GetPropertyCount(), 17u);
    char* text = nullptr;
    EXPECT_EQ(table->GetPropertyName(0, text), KELMUG_OK);
    EXPECT_EQ(taken(text), "Category");
    // A link to nothing keeps its index, so the indexes of a host still agree with the count. Its
    // name is null and the call succeeds.
    EXPECT_EQ(table->GetPropertyName(16, text), KELMUG_OK);  // a link to nothing
    EXPECT_EQ(taken(text), "none");
    // The indexes just outside the range 0 to 16 are refused, and the text is set to null, so
    // nothing old is left for the caller to free.
    for (const int index : {-1, 17}) {
      EXPECT_EQ(table->GetPropertyName(index, text), KELMUG_INVALID_PARAMETER);
      EXPECT_FALSE(text);
    }

    const std::pair<const char*, std::uint32_t> kinds[] = {
        {"Category", UG_PROPERTY_TEXT},       {"no", UG_PROPERTY_BOOL},
        {"integer", UG_PROPERTY_INTEGER},     {"number", UG_PROPERTY_SCALAR},
        {"array", UG_PROPERTY_SCALAR_ARRAY},  {"matrix", UG_PROPERTY_MATRIX},
        {"table", UG_PROPERTY_TABLE_OF_ROWS}, {"place", UG_PROPERTY_OTHER}};
    for (const auto& [name, kind] : kinds) EXPECT_EQ(kind_of(*table, name), kind) << name;

    EXPECT_EQ(table->GetTextValue("Category", text), KELMUG_OK);
    EXPECT_EQ(taken(text), "METAL");
    EXPECT_EQ(table->GetTextValue("no text", text), KELMUG_OK);
    EXPECT_EQ(taken(text), "none");
    for (const auto& [name, value] : {std::pair{"yes", 1}, {"no", 0}}) {
      std::uint8_t flag = 99;
      EXPECT_EQ(table->GetBoolValue(name, flag), KELMUG_OK);
      EXPECT_EQ(flag, value);
    }
    for (const auto& [name, value] : {std::pair{"integer", 77777}, {"defined integer", -5}, {"twice", 2}}) {
      // Integers come back unsigned, so -5 arrives as its two's complement and is converted back
      // for the comparison.
      std::uint32_t integer = 99;
      EXPECT_EQ(table->GetIntValue(name, integer), KELMUG_OK);
      EXPECT_EQ(static_cast<std::int32_t>(integer), value);
    }
    expect_scalars(*table);
    expect_arrays(*table);

    UG_MATERIAL* other = material_in(part, 1);
    ASSERT_TRUE(other);
    // From here on, table is that of the second material, whose one property leads back to the
    // first.
    ASSERT_EQ(other->GetPropertyTable(table), KELMUG_OK);
    UG_ENTITY* found = nullptr;
    EXPECT_EQ(table->GetMaterialValue("material", found), KELMUG_OK);
    EXPECT_EQ(UG_MATERIAL::cast(found), material);
  }
}

TEST(property_tables, refuse_what_a_property_is_not) {
  const opened_part part(part_with_all_kinds(false));
  UG_PROPERTY_TABLE* table = nullptr;
  material_in(part)->GetPropertyTable(table);
  ASSERT_TRUE(table);
  // Refused are a property of a kind without a getter, a name in the wrong case, an empty name and
  // null. The cast gives the list a single element type, which a bare nullptr would prevent.
  for (const char* name : {"place", "Number", "", static_cast<const char*>(nullptr)}) {
    const auto expect_refused = [](KELMUG_ERROR status) { EXPECT_EQ(status, KELMUG_INVALID_PARAMETER); };
    char* text = nullptr;
    expect_refused(table->GetTextValue(name, text));
    EXPECT_FALSE(text);
    // Outputs start with values that a refusal must replace: 99 has to become 0, and the zeros of
    // the initialised structures below have to become -1. A call that returns early without
    // writing would be noticed.
    std::uint8_t flag = 99;
    expect_refused(table->GetBoolValue(name, flag));
    EXPECT_EQ(flag, 0);
    std::uint32_t integer = 99;
    expect_refused(table->GetIntValue(name, integer));
    EXPECT_EQ(integer, 0u);
    UG_MATERIAL_SCALAR scalar = {};
    expect_refused(table->GetScalarValue(name, scalar));
    EXPECT_EQ(scalar.value, -1);
    EXPECT_EQ(scalar.measure, -1);
    UG_MATERIAL_FIELD field = {};
    expect_refused(table->GetFieldValue(name, field));
    EXPECT_EQ(field.form, UG_MATERIAL_FIELD_NUMBER);
    EXPECT_EQ(field.number.value, -1);
    std::int32_t count = 99;
    double* array = nullptr;
    expect_refused(table->GetScalarArrayValue(name, count, array));
    EXPECT_EQ(count, 0);
    UG_ENTITY* material = nullptr;
    expect_refused(table->GetMaterialValue(name, material));
    UG_MATERIAL_MATRIX matrix = {};
    expect_refused(table->GetMatrixValue(name, matrix));
    EXPECT_EQ(matrix.measure, -1);
    UG_MATERIAL_TABLE rows = {};
    expect_refused(table->GetTableValue(name, rows));
    EXPECT_EQ(rows.columns, 0);
  }
}

/// In a damaged file, a million materials could share large ones.
TEST(property_tables, are_read_once_for_all_materials) {
  material_part made(30);
  const auto write_matrix = [](record_builder& out) {
    out.list_f64({1.5, 2.5});
    out.link(-1);
    out.i32(1, 2);
  };
  const int matrix = made.add_property("matrix", value_in_table("PropTable::MatrixValue", write_matrix));
  // Two tables share one property, and materials 0 and 1 share the first table. That tests sharing
  // on two levels.
  const int first = made.add_table({matrix}), second = made.add_table({matrix});
  for (const int table : {first, first, second}) made.add_material(UG_MATERIAL_ISOTROPIC, table);
  const opened_part part(made.build());
  UG_PROPERTY_TABLE* tables[3] = {};
  UG_MATERIAL_MATRIX matrices[3];
  for (int i = 0; i < 3; ++i) {
    ASSERT_TRUE(material_in(part, i));
    material_in(part, i)->GetPropertyTable(tables[i]);
    ASSERT_EQ(tables[i]->GetMatrixValue("matrix", matrices[i]), KELMUG_OK);
  }
  EXPECT_EQ(tables[0], tables[1]);
  EXPECT_NE(tables[0], tables[2]);
  // The tables differ, yet the numbers of the matrix have the same address, so they were read once
  // for the property and not once for a table.
  EXPECT_EQ(matrices[0].values, matrices[2].values);
}

/// Hosts go through the table of each material.
TEST(property_tables, that_are_long_are_shared_by_few_materials) {
  // Shown in full for all materials, this would be 5000 * 1000 = 5,000,000 properties, though the
  // file holds one property and one list of links.
  constexpr std::uint32_t length = 5000, materials = 1000;
  material_part made(30);
  const int number = made.add_property("number", number_in_table(1));
  const int table = made.add_table(std::vector<object_link>(length, number));
  for (std::uint32_t i = 0; i < materials; ++i) made.add_material(UG_MATERIAL_ISOTROPIC, table);
  const opened_part part(made.build());
  std::uint32_t shown = 0;
  for (UG_ENTITY* material : *part.entities(UG_TYPE_MATERIAL)) {
    UG_PROPERTY_TABLE* found = nullptr;
    UG_MATERIAL::cast(material)->GetPropertyTable(found);
    // A material may have no table here, which is how the total is kept down.
    if (found) shown += found->GetPropertyCount();
  }
  // At least one material must still show the whole table, so a long table alone is no reason to
  // hide it.
  EXPECT_GE(shown, length);
  // The bound is 500,000 properties, which means that fewer than 100 of the 1000 materials show
  // the table.
  EXPECT_LT(shown, length * materials / 10);
}

TEST(property_tables, that_name_a_property_without_end_are_none) {
  // One link gives a table and 100000 links to the same property give none. The test above has
  // 5000 such links and still expects a table, so the limit lies between.
  for (const int times : {1, 100000}) {
    material_part made(30, true);
    const object_link property = made.add_property("one", integer_in_table(1));
    made.add_material(UG_MATERIAL_ISOTROPIC, made.add_table(std::vector(static_cast<std::size_t>(times), property)));
    const opened_part part(made.build());
    ASSERT_TRUE(material_in(part));
    UG_PROPERTY_TABLE* table = nullptr;
    // Having no table is not an error: the call succeeds and leaves a null pointer.
    EXPECT_EQ(material_in(part)->GetPropertyTable(table), KELMUG_OK);
    EXPECT_EQ(table != nullptr, times == 1);
  }
}

using properties = std::vector<std::pair<std::string, double>>;

// Makes a part with one material from names and numbers. The links keep the order of the list and
// its duplicates, which the tests below use to show that order can decide. The numbers have no
// unit, so a value that is found has measure -1.
byte_vector part_with(int version, std::uint32_t type, const properties& all) {
  material_part made(version);
  std::vector<object_link> links;
  for (const auto& [name, value] : all) {
    // This property chooses among variants of others and is stored as an integer. The rest are
    // scalars.
    const bool is_integer = name == "ElasticDependencyControl";
    links.emplace_back(
        made.add_property(name, is_integer ? integer_in_table(static_cast<int>(value)) : number_in_table(value)));
  }
  made.add_material(static_cast<int>(type), made.add_table(links));
  return made.build();
}

TEST(property_tables, fill_the_records_of_every_type) {
  for (const int version : {28, 40, 41}) {
    for (const auto& [type, names] : property_names) {
      SCOPED_TRACE(std::to_string(type) + " of " + std::to_string(version));
      // From release 41 on, these properties are stored under names with an ending. The list
      // starts and ends with a blank, so that the search below, with a blank on both sides,
      // matches whole names and not parts of longer ones.
      const std::string with_variants = version < 41 ? ""
                                        : type == UG_MATERIAL_ISOTROPIC
                                            ? " YoungsModulus PoissonsRatio ShearModulus MassDensity ThermalExpansion "
                                              "MaxStressTension MaxStressCompression MaxInPlaneShearStress "
                                              "StructuralDamping "
                                        : type == UG_MATERIAL_ANISOTROPIC ? " StructuralDamping "
                                                                          : "";
      properties all;
      for (std::string name : words_of(names)) {
        if (with_variants.find(" " + name + " ") != std::string::npos) name += "Constant";
        // The value is 100 plus the index, so each place of the record must show the number of its
        // own name: the fourth name has 103.
        all.emplace_back(name, 100 + static_cast<double>(all.size()));
      }
      const opened_part part(part_with(version, type, all));
      UG_MATERIAL* material = material_in(part);
      ASSERT_TRUE(material);
      std::uint32_t found_type = 99;
      material->GetMaterialType(found_type);
      ASSERT_EQ(found_type, type);
      const std::vector<UG_MATERIAL_VALUE> values = values_of(*material);
      // The names must be at least as many, and in the same order, as the values of the record.
      for (std::size_t i = 0; i < values.size(); ++i) {
        SCOPED_TRACE(all[i].first);
        expect_value(values[i], all[i].second, -1, nullptr);
      }
    }
  }
}

TEST(property_tables, choose_among_names) {
  struct choice {
    int version;
    std::uint32_t type;
    properties all;
    // Index into what values_of gives for the type, such as 0 for Young's modulus and 27 for the
    // tension limit of isotropic materials.
    std::size_t place;
    double value;  // or none
  };
  constexpr double none = UG_NO_MATERIAL_VALUE;
  constexpr std::uint32_t iso = UG_MATERIAL_ISOTROPIC, aniso = UG_MATERIAL_ANISOTROPIC, fluid = UG_MATERIAL_FLUID;
  const auto youngs_modulus = [](double control) {
    return properties{
        {"YoungsModulusConstant", 1}, {"YoungsModulusTemperature", 2}, {"ElasticDependencyControl", control}};
  };
  // Has three variants at once, to show which ones the control can choose for a property other
  // than Young's modulus.
  const properties tension = {
      {"MaxStressTensionConstant", 1}, {"MaxStressTensionTemperature", 2}, {"MaxStressTensionFrequency", 3}};
  // Takes the list by value, so the shared tension list stays as it is for the next case.
  const auto with_control = [](properties all, double control) {
    all.emplace_back("ElasticDependencyControl", control);
    return all;
  };
  // Control 4 chooses the Temperature variant and 3 the Constant one. Control 5 takes a Frequency
  // variant for Young's modulus if there is one, else the Constant; the tension limit keeps its
  // Constant even beside a Frequency. Where two properties fit the same place, the later wins. In
  // the last two cases, an anisotropic material takes place 1 from the second property whatever
  // its name, and place 2 stays empty without a third.
  for (const choice& known : std::vector<choice>{
           {41, iso, youngs_modulus(3), 0, 1},
           {41, iso, youngs_modulus(4), 0, 2},
           {41, iso, youngs_modulus(5), 0, 1},
           {41, iso, with_control(tension, 4), 27, 2},
           {41, iso, with_control(tension, 5), 27, 1},
           {41, iso, {{"YoungsModulusFrequency", 3}, {"ElasticDependencyControl", 5}}, 0, 3},
           {41, iso, {{"YoungsModulus", 1}}, 0, none},
           {40, iso, {{"WorkHardeningSlopeH", 1}}, 10, none},
           {41, iso, {{"WorkHardeningSlopeH", 1}}, 10, 1},
           {41, iso, {{"WorkHardeningSlopeH", 1}, {"StressStrainCurve", 2}}, 10, 2},
           {40, iso, {{"massdensity", 1}}, 3, none},
           {40, fluid, {{"MassDensity", 1}, {"MassDensity", 2}}, 0, 2},
           {40, aniso, {{"StructuralDamping", 1}, {"StructuralDampingConstant", 2}}, 54, 1},
           {41, aniso, {{"StructuralDamping", 1}, {"StructuralDampingConstant", 2}}, 54, 2},
           {41, aniso, {{"ShearModulus", 1}, {"any name", 2}}, 1, 2},
           {41, aniso, {{"ShearModulus", 1}, {"any name", 2}}, 2, none},
       }) {
    SCOPED_TRACE(std::to_string(known.version) + known.all[0].first);
    const opened_part part(part_with(known.version, known.type, known.all));
    ASSERT_TRUE(material_in(part));
    // A place that no property fills is expected with measure -2, which differs from -1 for a
    // number without a unit.
    expect_value(values_of(*material_in(part)).at(known.place), known.value, known.value == none ? -2 : -1, nullptr);
  }
}

TEST(property_tables, name_units_only_beside_values) {
  for (const bool has_value : {true, false}) {
    material_part made(40);
    // The measure of 14 comes from the unit object and is not derived from the name of the unit or
    // the property.
    const int unit = made.add_unit("kg/mm^3", 14);
    const int density =
        made.add_property("MassDensity", number_in_table(has_value ? 7 : UG_NO_MATERIAL_VALUE, {}, unit));
    made.add_material(UG_MATERIAL_ISOTROPIC, made.add_table({density}));
    const opened_part part(made.build());
    ASSERT_TRUE(material_in(part));
    const UG_MATERIAL_VALUE found = values_of(*material_in(part)).at(3);
    // A property that exists but has no number gives -1 for both number and measure, and its unit
    // is left out, although the property links to one.
    has_value ? expect_value(found, 7, 14, "kg/mm^3") : expect_value(found, -1, -1, nullptr);
  }
}

TEST(property_tables, have_forming_strength_and_fatigue) {
  struct forming_case {
    int version;
    properties all;
    double curve;
  };
  constexpr double none = UG_NO_MATERIAL_VALUE;
  // The names are deliberately not in the order of the records, so they have to be found by name.
  // Number 6 is left out, and the strength exponent is expected to be missing below.
  const properties shared = {{"FormingLimit", 2},   {"WorkHardening", 1},        {"UltTensile", 4},      {"Yield", 3},
                             {"FatigueDuctExp", 8}, {"FatigueStrengthCoeff", 5}, {"FatigueDuctCoeff", 7}};
  // In release 42, the slope and the curve fill the same place and the later one wins. In release
  // 43, the slope wins wherever it stands, and StressStrainCurveTable steps in when the slope has
  // no number. StressStrainCurve alone counts for nothing there.
  for (const forming_case& known : std::vector<forming_case>{
           {42, {{"StressStrainCurve", 10}, {"WorkHardeningSlopeH", 11}}, 11},
           {42, {{"WorkHardeningSlopeH", 11}, {"StressStrainCurve", 10}}, 10},
           {43, {{"WorkHardeningSlopeH", 11}, {"StressStrainCurve", 10}}, 11},
           {43, {{"WorkHardeningSlopeH", none}, {"StressStrainCurveTable", 12}}, 12},
           {43, {{"WorkHardeningSlopeH", none}}, none},
           {43, {{"StressStrainCurve", 10}}, none},
       }) {
    SCOPED_TRACE(known.all[0].first);
    properties all = shared;
    all.insert(all.end(), known.all.begin(), known.all.end());
    const opened_part part(part_with(known.version, UG_MATERIAL_ISOTROPIC, all));
    UG_MATERIAL* material = material_in(part);
    ASSERT_TRUE(material);
    UG_FORMING_PROPERTIES forming = {};
    material->GetFormingProperties(forming);
    expect_value(forming.work_hardening, 1, -1, nullptr);
    expect_value(forming.forming_limit, 2, -1, nullptr);
    expect_value(forming.stress_strain_curve, known.curve, known.curve == none ? -2 : -1, nullptr);
    UG_STRENGTH_PROPERTIES strength = {};
    material->GetStrengthProperties(strength);
    expect_value(strength.yield, 3, -1, nullptr);
    expect_value(strength.ultimate_tensile, 4, -1, nullptr);
    UG_FATIGUE_PROPERTIES fatigue = {};
    material->GetFatigueProperties(fatigue);
    expect_value(fatigue.strength_coefficient, 5, -1, nullptr);
    expect_value(fatigue.strength_exponent, none, -2, nullptr);
    expect_value(fatigue.ductility_coefficient, 7, -1, nullptr);
    expect_value(fatigue.ductility_exponent, 8, -1, nullptr);
  }
}

/// Only isotropic materials have them. Others have a record of their own, or none.
TEST(property_tables, leave_the_records_of_other_types) {
  for (const int type : {1, 5, 30}) {
    const opened_part part(part_with(40, static_cast<std::uint32_t>(type), {{"MassDensity", 1}, {"Yield", 2}}));
    UG_MATERIAL* material = material_in(part);
    ASSERT_TRUE(material);
    std::uint32_t found = 99;
    UG_MATERIAL_PROPERTIES all;
    // Fills the record with a pattern, so that comparing it byte by byte with the copy shows
    // whether a getter wrote anything at all, even a zero.
    std::memset(&all, 7, sizeof all);
    const UG_MATERIAL_PROPERTIES before = all;
    // These three getters must leave the caller's record alone for types that are not isotropic.
    material->GetStrengthProperties(all.isotropic.strength);
    material->GetFormingProperties(all.isotropic.forming);
    material->GetFatigueProperties(all.isotropic.fatigue);
    EXPECT_EQ(std::memcmp(&all, &before, sizeof all), 0);
    material->GetProperties(found, all);
    // The type is reported even when no record goes with it, so the caller can tell that the
    // record was not filled.
    EXPECT_EQ(found, static_cast<std::uint32_t>(type));
    // Of the three types, 1 has a record of its own and must change the bytes. For 5 and 30 they
    // stay as they were.
    EXPECT_EQ(std::memcmp(&all, &before, sizeof all) == 0, type != 1);
  }
}

/// NX 6 and NX 7 have both, and the table tells the type: it counts two of them the other way round.
TEST(property_tables, of_materials_with_older_sets) {
  // Describes a material that has an older set and a newer object with a table. The stored type is
  // in the newer object, and the type beside it is what hosts must get: a stored 1 is reported as
  // 2, and a stored 2 as 1.
  struct mixed_case {
    int version;
    int stored_type;
    std::uint32_t type;
    double density;  // by the set, by the table, or by none
  };
  // The set has density 103 at place 3 and the table has 500. Release 26 takes the set and release
  // 27 the table. When the table says another type than the isotropic set, the density is 0.
  for (const mixed_case& known : {mixed_case{26, 0, 0, 103}, {27, 0, 0, 500}, {26, 1, 2, 0}, {27, 2, 1, 0}}) {
    SCOPED_TRACE(std::to_string(known.version) + " " + std::to_string(known.stored_type));
    material_part made(known.version);
    std::vector<record> numbers;
    // 26 is the number of values that an isotropic set has in release 26.
    for (int i = 0; i < 26; ++i)
      numbers.push_back(number_in_set(made.add_expression(100 + i, std::to_string(100 + i).c_str())));
    const int set = made.add_set("UGS::SFMAT_material_iso", numbers);
    const int table = made.add_table({made.add_property("MassDensity", number_in_table(500))});
    made.add_material({.basic = set, .newer = made.add_newer_material(known.stored_type, table)});
    const opened_part part(made.build());
    UG_MATERIAL* material = material_in(part);
    ASSERT_TRUE(material);
    std::uint32_t type = 99;
    material->GetMaterialType(type);
    ASSERT_EQ(type, known.type);
    // The density has another index in the record of each type: 3 for isotropic, 6 for orthotropic
    // and 36 otherwise.
    const std::size_t place = type == UG_MATERIAL_ISOTROPIC ? 3 : type == UG_MATERIAL_ORTHOTROPIC ? 6 : 36;
    EXPECT_EQ(values_of(*material).at(place).value.number, known.density);
    UG_PROPERTY_TABLE* found = nullptr;
    material->GetPropertyTable(found);
    ASSERT_TRUE(found);
    // One property, and not the many of the older set, shows that the stored table is the one
    // returned.
    EXPECT_EQ(found->GetPropertyCount(), 1u);
    EXPECT_STREQ(material->GetAdditionalText(), "materials.xml");
  }
}

TEST(materials, and_bodies_know_each_other) {
  constexpr int made_of_it = 0x280178A1;
  for (const int version : {26, 30, 40, 19}) {
    SCOPED_TRACE(version);
    // Two materials of known types, and two of unknown ones, which only their bodies name.
    const std::vector<int> types = version < 28 ? std::vector{0} : std::vector{0, 30, 3, 31};
    material_part made(version);
    // Bodies are added first and get the numbers from 1 on, then the materials follow. With four
    // types, the bodies are 1 to 4 and the materials 5 to 8, so bodies can link to materials that
    // do not exist yet.
    const int first_material = static_cast<int>(types.size()) + 1;
    for (std::size_t i = 0; i < types.size(); ++i) {
      const int material = first_material + static_cast<int>(i);
      const int partition = 20 + static_cast<int>(i);
      made.builder().add_area(partition, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
      const object_head head = {.areas = {one_link_area(5, material)}};
      made.main().add("UGS::Solid::Body", body_record({.partition = partition, .head = head}));
    }
    for (std::size_t i = 0; i < types.size(); ++i) {
      const int body = static_cast<int>(i) + 1;
      // The first area has a neighbouring key and always names object 1, so reading the wrong area
      // would give wrong bodies. The second names its body twice and then nothing, and must still
      // come out as one body.
      const object_head head = {.areas = {one_link_area(made_of_it + 1, 1), link_area(made_of_it, {body, body, -1})}};
      const int added = version < 28 ? made.add_material({}, head) : made.add_material(types[i], -1, head);
      // Confirms the numbers that the bodies were given for their materials.
      ASSERT_EQ(added, first_material + static_cast<int>(i));
    }
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    // Types 3 and 31 are not counted among the materials of the part, yet the loop below must
    // reach them through their bodies.
    EXPECT_EQ(part.count(UG_TYPE_MATERIAL), version < 28 ? 1 : 2);
    UG_ITERATOR* bodies = part.entities(UG_TYPE_BODY);
    ASSERT_EQ(bodies->GetCount(), static_cast<int>(types.size()));
    for (std::size_t i = 0; i < types.size(); ++i) {
      UG_ENTITY* body = bodies->GetItem(static_cast<int>(i));
      UG_MATERIAL* material = UG_MATERIAL::cast(UG_BODY::cast(body)->GetMaterial());
      ASSERT_TRUE(material);
      // Asking again must give the same single body, so a second call may not add to the list of
      // the first.
      for (int again = 0; again < 2; ++again) {
        ASSERT_EQ(material->GetBodies()->GetCount(), 1);
        EXPECT_EQ(material->GetBodies()->GetItem(0), body);
      }
      std::uint32_t type = 99;
      material->GetMaterialType(type);
      // Type 30 is reported as it is. The unknown types 3 and 31 are reported as 0, like the
      // material that really has type 0.
      EXPECT_EQ(type, types[i] == 30 ? 30u : 0u);
    }
  }
}

}  // namespace
}  // namespace kelmug::test
