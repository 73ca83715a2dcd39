// Part families: their tables, what their columns stand for, and the spreadsheets that they were made from.
#include <gtest/gtest.h>

#include <filesystem>
#include <string>
#include <utility>
#include <vector>

#include "assembly/component_records.h"
#include "features/feature_records.h"
#include "geometry/body_records.h"
#include "platform/compound_file.h"
#include "support/opened_part.h"
#include "support/part_builder.h"

namespace kelmug::test {
namespace {

using texts = std::vector<std::string>;

// Builds small parts with part families and checks what the library tells of them: rows and
// columns of their tables, the objects and values behind their columns, the family that a member
// belongs to, and the spreadsheet stored with them. A family_builder writes the records into a
// part_builder, whose bytes are then opened as a part or written to a folder where other parts can
// find them. Objects link to each other by index, so the order in which they are added matters.
// Texts that the library hands out go through take, which copies and then deletes them, and shows
// a null one as "-".
std::string take(char* text) {
  const std::string copy = text ? text : "-";
  KELMUG::DeleteMemory(text);
  return copy;
}

// Each cell is an allocation of its own and so is the array. The cells have to go first, since
// their addresses are read from the array.
texts take(std::int32_t count, char** cells) {
  texts copies;
  for (std::int32_t i = 0; i < count; ++i) copies.push_back(take(cells[i]));
  KELMUG::DeleteMemory(cells);
  return copies;
}

/// Objects that stand behind each other. The index of the first is known before it is written.
class family_builder {
 public:
  // The reference main is bound to the segment of made, so made has to be constructed before it.
  explicit family_builder(part_values values) : made(std::move(values)), main(made.main()) {}

  /// A table of three columns. Its first row has a cell too many, and the last one lacks two.
  int add_table(int told_rows = 3) {
    // Call this before anything else is added to the main segment, because the links count on the
    // first cell having index 1. The eight cells then get 1 to 8, the three lists 9 to 11, the
    // three records 12 to 14, the list of records 15 and the table 16.
    const texts rows[] = {{"M4", "8.5", "steel", "none"}, {"M5", "10", "brass"}, {"M6"}};
    constexpr int cells = 8, first = 1;
    int next = first;
    std::vector<int> first_cells;
    for (const texts& row : rows) {
      first_cells.push_back(next);
      for (const std::string& cell : row) {
        // The addresses are compared, not the texts, so a cell that repeats the last text would
        // not end the chain early. "M4" at 1 links to 2, and "none" at 4 has -1, which ends its
        // row.
        const int following = &cell == &row.back() ? -1 : next + 1;
        next = 1 + main.add("UGS::TBL_string", [=](record_builder& out) {
          out.link(following);
          out.link(3);
          out.text(cell);
        });
      }
    }
    // The links below are worked out from next, which is 9 here. If the cells got other indexes,
    // the lists and records would link to the wrong objects.
    EXPECT_EQ(next, first + cells);
    // The rows start at the cells 1, 5 and 8.
    for (const int cell : first_cells) {
      main.add("UGS::TBL_list", [=](record_builder& out) {
        out.link(cell);
        out.link(3);
        out.i32(55555);
      });
    }
    for (int row = 0; row < 3; ++row) {
      main.add("UGS::TBL_record", [=](record_builder& out) {
        out.u16(5, 6);
        // Each record links to the one behind it, which isn't written yet: with next at 9, row 0
        // links to 9 + 3 + 0 + 1 = 13, row 1 to 14, and row 2 ends the chain.
        out.link(row < 2 ? next + 3 + row + 1 : -1);
        out.link(3);
        // The lists were added in the order of the rows, so row 0 has the list at 9 and row 2 the
        // one at 11.
        out.link(next + row);
        out.i32(55555);
        out.u16(7);
        out.u8(8);
      });
    }
    const int list = main.add("UGS::TBL_rec_list", [=](record_builder& out) {
      // The first record, at 9 + 3 = 12, right behind the three lists.
      out.link(next + 3);
      out.link(3);
      // The number of rows that the file claims. It is a parameter so that a test can let it
      // differ from the three records that are really chained.
      out.i32(told_rows);
    });
    return main.add("UGS::FAM_table", [=](record_builder& out) {
      const object_head head = {.subtype = 1};
      out.common_header(head);
      out.object_header(1441, head);
      out.link(list);
      out.text("55555");
      out.u8(9);
      out.u8(1);
      // The number of titles that follow. It also sets the width of the table, so the fourth cell
      // of the first row is dropped when it is read.
      out.i32(3);
      for (const char* title : {"size", "width", "material"}) out.text(title);
      out.no_list();
      out.no_list();
      out.u8(1, 2, 3);
      out.no_list();
    });
  }

  // The kind goes into the record as the subtype of the object, and the name into an area of its
  // header. The result is the index of the column, which a family or a feature can link to.
  int add_column(const char* class_name, int kind, const char* name, object_link to) {
    return main.add(class_name, [=](record_builder& out) {
      const object_head head = {.subtype = kind, .areas = {name_area(name)}};
      out.common_header(head);
      out.object_header(231, head);
      out.u8(5);
      out.i32(55555, 66666);
      // Records have one more number from version 32 on, which is why the test of the columns runs
      // with 31 and 32.
      if (out.version() >= 32) out.i32(77777);
      out.link(to);
    });
  }

  // An empty name gives a record with subtype 0 and no text at all, not one with an empty text.
  int add_spreadsheet(const std::string& name) {
    return main.add("UGS::XS_spreadsheet_excel", [=](record_builder& out) {
      const object_head head = {.subtype = name.empty() ? 0 : 1};
      out.common_header(head);
      out.object_header(213, head);
      if (!name.empty()) out.text(name);
    });
  }

  // The areas hold the links to what the family has: its columns, its table or its spreadsheet.
  // Those objects must be there first, as their indexes are needed here.
  void add_family(const std::vector<record_area>& areas, bool is_cut = false) {
    main.add("UGS::PART_family", [=](record_builder& out) {
      const object_head head = {.areas = areas};
      out.common_header(head);
      out.object_header(230, head);
      // A cut record ends behind its header, so the text that the family would give as its record
      // text is missing.
      if (is_cut) return;
      out.i32(55555, 55555, 55555);
      // This number is there from version 29 on. The text behind it is read correctly only if the
      // reader knows that.
      if (out.version() >= 29) out.i32(55555);
      out.text("screws");
    });
  }

  // Must stay above main, as members are constructed in the order of their declaration.
  part_builder made;
  segment_builder& main;
};

// Null unless the part has exactly one family, so the tests assert the result before they use it.
UG_PART_FAMILY* family_of(const opened_part& part) {
  UG_ITERATOR* families = part.entities(UG_TYPE_PART_FAMILY);
  return families && families->GetCount() == 1 ? UG_PART_FAMILY::cast(families->GetItem(0)) : nullptr;
}

TEST(part_families, are_tables_of_texts) {
  // The record of a family grows by one number between these two versions.
  for (const int version : {28, 29}) {
    for (const bool packed : {false, true}) {
      family_builder builder({.version = version, .format = {.packed = packed}});
      // The table is an argument, so it is complete before add_family adds its own record. That
      // keeps the first cell at index 1.
      builder.add_family({one_link_area(2, builder.add_table())});
      const opened_part part(builder.made.build());
      ASSERT_TRUE(part);
      EXPECT_TRUE(part->IsFamilyTemplate());
      UG_PART_FAMILY* family = family_of(part);
      ASSERT_TRUE(family);
      std::uint32_t rows = 0, columns = 0;
      family->GetNumRows(rows);
      family->GetNumColumns(columns);
      EXPECT_EQ(rows, 3u);
      EXPECT_EQ(columns, 3u);
      // The text comes in 16-bit units. The cast lets it be compared with a u"" literal, and the
      // copy runs up to the terminating zero.
      const std::u16string text(reinterpret_cast<const char16_t*>(family->GetRecordText()));
      EXPECT_EQ(text, u"screws") << version;

      std::int32_t count = 0;
      char** cells = nullptr;
      // Rows are fitted to the three columns: "none" is cut off the first one, and the last one is
      // filled up with empty texts, not with null ones, which take would show as "-".
      const texts expected_rows[] = {{"M4", "8.5", "steel"}, {"M5", "10", "brass"}, {"M6", "", ""}};
      for (int row = 0; row < 3; ++row) {
        EXPECT_EQ(family->GetRow(row, count, cells), KELMUG_OK);
        EXPECT_EQ(take(count, cells), expected_rows[row]);
      }
      EXPECT_EQ(family->GetColumn(1, count, cells), KELMUG_OK);
      EXPECT_EQ(take(count, cells), (texts{"8.5", "10", ""}));
      // Valid indexes are 0 to 2, so these are the nearest ones on either side.
      for (const int outside : {-1, 3}) {
        count = 9;
        // Any address that isn't null will do, as it is not read through. Together with the 9 in
        // count it shows that a failed call resets both results.
        cells = reinterpret_cast<char**>(&count);
        EXPECT_EQ(family->GetColumn(outside, count, cells), KELMUG_INVALID_PARAMETER);
        EXPECT_EQ(count, 0);
        EXPECT_EQ(cells, nullptr);
        EXPECT_EQ(family->GetRow(outside, count, cells), KELMUG_INVALID_PARAMETER);
      }
    }
  }
}

TEST(part_families, keep_what_was_read_of_damaged_records) {
  family_builder builder({.version = 40});
  // The table claims 2147483647 rows but chains three, and the record of the family is cut behind
  // its header. The three rows must still be found by their links.
  builder.add_family({one_link_area(2, builder.add_table(0x7FFFFFFF))}, true);
  const opened_part part(builder.made.build());
  ASSERT_TRUE(part);
  UG_PART_FAMILY* family = family_of(part);
  ASSERT_TRUE(family);
  std::uint32_t rows = 0;
  family->GetNumRows(rows);
  EXPECT_EQ(rows, 3u);
  EXPECT_EQ(family->GetRecordText(), nullptr);
}

TEST(part_families, tell_what_their_columns_set) {
  // One version on each side of the change in the records of columns. The newer one is also
  // packed, so both forms of a file are covered.
  for (const int version : {31, 32}) {
    family_builder builder({.version = version, .format = {.packed = version == 32}});
    segment_builder& main = builder.main;
    segment_builder& expressions = builder.made.expressions();
    expressions.set_class("UGS::EXP_generic", "UGS::OM::VersionedObject", 19);
    // Adds an expression with the fields that the kinds share, followed by its own value. The id
    // is what the columns refer to later.
    const auto add_expression = [&](const char* class_name, const record& value, int id) {
      expressions.set_class(class_name, "UGS::EXP_generic", 19);
      expressions.add(
          class_name,
          [=](record_builder& out) {
            out.u16(5, 6);
            out.text("p");
            out.text("a+b // note");
            out.no_list();
            out.i32(55555);
            out.u8(1, 2);
            value(out);
          },
          id);
    };
    const auto number = [](double value) {
      // Expressions of layout 19 still have a tag behind their number, as those up to layout 24
      // do.
      return [=](record_builder& out) {
        out.f64(value);
        out.tag(3);
      };
    };
    add_expression("UGS::EXP_expression", number(25), 501);
    add_expression("UGS::EXP_expression", number(0.5), 502);
    // The column "grade" doesn't give this stored value: it expects "a+b", the formula without its
    // comment.
    add_expression(
        "UGS::EXP_string", [](record_builder& out) { out.text("value"); }, 503);
    add_expression(
        "UGS::ExpKf::ExpInteger", [](record_builder& out) { out.i32(-77777); }, 504);
    segment_builder& assembly = builder.made.assembly();
    assembly.class_named("UGS::OCC_part_occurrence");  // as in every assembly
    // The value of an instance is the file name without its extension. "wheel.prt" gives "wheel",
    // while ".prt" leaves nothing, and the value is null.
    const int wheel = assembly.external_file("wheel.prt"), nameless = assembly.external_file(".prt");
    assembly.add("UGS::OCC_instance", instance_record(assembly.refer_to(1, wheel)), 601);
    assembly.add("UGS::OCC_instance", instance_record(assembly.refer_to(1, nameless)), 602);

    // The titles are matched with their case: the column "MATERIAL" gives "steel", but "color"
    // finds no value in "COLOR", though it still has this object.
    const int of_part = main.add("UGS::ES_part_attribute", [](record_builder& out) {
      const auto text = [](const char* title, const char* value) {
        return nested_area(1, "UGS::ATTRBT", [=](record_builder& to) {
          to.text(title);
          to.text(value);
          to.i32(0);
        });
      };
      const object_head head = {.areas = {text("MATERIAL", "steel"), text("COLOR", "red")}};
      out.common_header(head);
      out.object_header(11, head);
    });
    main.class_named("UGS::Solid::Parameter").version = 13;
    // The density comes from the first of the three doubles and is written with six decimals, so
    // 0.2829 becomes "0.282900".
    main.add("UGS::Solid::Parameter", [](record_builder& out) {
      const object_head head = {.subtype = 13, .areas = {int_area(1, {9, 1}), double_area(2, {0.2829, 0.001, 0.5})}};
      out.common_header(head);
      out.object_header(53, head);
    });
    const int body = main.add("UGS::Solid::Body", body_record({}));
    // Each row has what is stored in a column, then what must be read from it, with "-" for a null
    // value. A column can have an object and still no value, as "NO BODY" does, whose object is
    // not a body. "lost" refers to an id that no object has, and "direct" links to an attribute
    // where an expression belongs, so both have neither.
    const struct {
      const char* class_name;
      int kind;
      const char* name;
      object_link to;
      bool has_object;
      const char* value;
    } columns[] = {
        {"UGS::FAM_attr_string", 6, "MATERIAL", of_part, true, "steel"},
        {"UGS::FAM_attr_string", 6, "color", of_part, true, "-"},
        {"UGS::FAM_attr_instance", 8, "WHEEL", main.refer_to(601), true, "wheel"},
        {"UGS::FAM_attr_instance", 8, "NONE", main.refer_to(602), true, "-"},
        {"UGS::FAM_attr_exp", 9, "length", main.refer_to(501), true, "25"},
        {"UGS::FAM_attr_exp", 9, "width", main.refer_to(502), true, "0.5"},
        {"UGS::FAM_attr_exp", 9, "grade", main.refer_to(503), true, "a+b"},
        {"UGS::FAM_attr_exp", 9, "count", main.refer_to(504), true, "-77777"},
        {"UGS::FAM_attr_exp", 9, "lost", main.refer_to(999), false, "-"},
        {"UGS::FAM_attr_exp", 9, "direct", of_part, false, "-"},
        {"UGS::FAM_attr_feature", 10, "HOLE", -1, true, "NO"},
        {"UGS::FAM_attr_feature", 12, "BLEND", -1, false, "YES"},
        {"UGS::FAM_attr_density", 11, "DENSITY", body, true, "0.282900"},
        {"UGS::FAM_attr_density", 11, "NO BODY", of_part, true, "-"},
        {"UGS::FAM_attr_mirror", 7, "MIRROR", of_part, false, "-"},
    };
    std::vector<object_link> links;
    for (const auto& column : columns) {
      links.push_back(builder.add_column(column.class_name, column.kind, column.name, column.to));
      // "HOLE" has no link of its own, yet an object is expected for it. That object is the
      // feature made below, which refers to the column.
      if (column.kind != UG_FAMILY_FEATURE_OFF) continue;
      segment_builder& features = builder.made.features();
      add_feature_classes(builder.made, {"UGS::BREP_PARMS"});
      feature_values feature = {.type = "BREP", .parameters = "UGS::BREP_PARMS", .fields = [](record_builder&) {}};
      // A reference goes by id, not by index, and the id of a column is its index plus one.
      feature.areas = {one_link_area(1, features.refer_to(links.back().number + 1))};
      features.add("UGS::FEATURE_RECORD", feature_record(feature));
    }
    // The order of the links is the order of the columns, so index i below stands for row i of the
    // cases.
    builder.add_family({link_area(1, links)});
    const opened_part part(builder.made.build());
    ASSERT_TRUE(part);
    UG_PART_FAMILY* family = family_of(part);
    ASSERT_TRUE(family);
    for (int i = 0; i < std::ssize(columns); ++i) {
      UG_FAMILY_ATTRIBUTE found;
      ASSERT_EQ(family->GetFamilyAttribute(i, found), KELMUG_OK);
      // Name and value are allocated for the caller, so both go through take, which deletes them
      // after the comparison text is made.
      EXPECT_EQ(take(found.name), columns[i].name);
      EXPECT_EQ(found.kind, static_cast<std::uint32_t>(columns[i].kind));
      EXPECT_EQ(found.object != nullptr, columns[i].has_object) << columns[i].name;
      EXPECT_EQ(take(found.value), columns[i].value) << columns[i].name << " in " << version;
    }
    // Unlike GetRow and GetColumn, which clear their results, this call must leave the structure
    // as it was when the index is outside. The kind set here shows it.
    UG_FAMILY_ATTRIBUTE untouched = {nullptr, UG_FAMILY_DENSITY, nullptr, nullptr};
    // With 15 columns, the indexes -1 and 15 are the nearest ones outside.
    for (const int outside : {-1, static_cast<int>(std::ssize(columns))}) {
      EXPECT_EQ(family->GetFamilyAttribute(outside, untouched), KELMUG_INVALID_PARAMETER);
    }
    EXPECT_EQ(untouched.kind, UG_FAMILY_DENSITY);

    // It has no table.
    std::uint32_t rows = 9;
    family->GetNumRows(rows);
    EXPECT_EQ(rows, 9u);
    std::int32_t count = 0;
    char** cells = nullptr;
    // Row 0 would be a valid index in a table, so the missing table has an error of its own, other
    // than that of an index outside.
    EXPECT_EQ(family->GetRow(0, count, cells), KELMUG_UNKNOWN_OBJECT);
    EXPECT_EQ(family->GetColumn(0, count, cells), KELMUG_UNKNOWN_OBJECT);
  }
}

/// A member is a copy of the part with the family, so both have the same id. Others that it refers to don't count.
TEST(part_families, are_found_by_their_members) {
  const temp_folder folder;
  // Both files have a family, so the id is what tells them apart.
  for (const auto& [name, id] : {std::pair("other.prt", "another id"), std::pair("family.prt", "the id")}) {
    family_builder builder({.version = 40, .file_name = name, .stored_name = id});
    builder.add_family({});
    folder.write(name, builder.made.build());
  }
  // The first part has the id of "family.prt" and is a member, so it finds that file. The second
  // matches neither id, and the third matches but isn't marked as a member, so both get no path.
  const struct {
    const char* id;
    bool is_member;
    const char* family;
  } parts[] = {{"the id", true, "family.prt"}, {"some id", true, ""}, {"the id", false, ""}};
  for (const auto& [id, is_member, family] : parts) {
    part_builder made({.version = 40, .stored_name = id});
    // The wrong file comes first, so taking the first reference that has a family would fail.
    for (const char* name : {"other.prt", "family.prt"}) made.assembly().external_file(name);
    // The class alone marks a member; no object of it is added.
    if (is_member) made.assembly().class_named("UGS::PART_family_instance");
    // The part goes into the folder of the families, so that its references can be found by file
    // name. Each round replaces the part of the round before.
    const opened_part part(folder.write("part.prt", made.build()));
    ASSERT_TRUE(part);
    EXPECT_EQ(part->IsFamilyInstance(), is_member);
    const ug_wchar* path = part->GetFamilyTemplatePath();
    // A null path becomes an empty name, which is what the last two cases expect.
    EXPECT_EQ(path ? std::filesystem::path(path).filename() : "", family) << id;
  }
}

/// What a family gave to a part that an assembly places: values, each with the column that it stands in.
TEST(part_families, tell_what_they_gave_to_a_member) {
  const temp_folder folder;
  family_builder family({.version = 40, .file_name = "family.prt"});
  const std::string long_name(200'000, 'x');  // longer than a cell of a spreadsheet
  // The indexes are kept, since the assembly refers to these columns from another file.
  const int columns[] = {family.add_column("UGS::FAM_attr_feature", 12, "HOLE", -1),
                         family.add_column("UGS::FAM_attr_feature", 12, long_name.c_str(), -1)};
  family.add_family({link_area(1, {columns[0], columns[1]})});
  folder.write("family.prt", family.made.build());
  part_builder member({.version = 40, .file_name = "member.prt"});
  member.assembly().external_file("family.prt");
  member.assembly().class_named("UGS::PART_family_instance");
  // Family and member have to be on disk before the assembly is opened, as it refers to both by
  // file name.
  folder.write("member.prt", member.build());

  // A list can name a column with a long name again and again.
  for (const int count : {2, 1000}) {
    part_builder made({.version = 40});
    segment_builder& assembly = made.assembly();
    const int member_file = assembly.external_file("member.prt"), family_file = assembly.external_file("family.prt");
    assembly.class_named("UGS::PART_family_inst_intent").parent = "UGS::OM::TaggedObject";
    // The ids of the columns within the family file, again their indexes plus one.
    const object_link links[] = {assembly.refer_to(columns[0] + 1, family_file),
                                 assembly.refer_to(columns[1] + 1, family_file)};
    const int given = assembly.add("UGS::PART_family_inst_intent", [&](record_builder& out) {
      out.i32(55555, 66666);
      out.link(-1);
      out.link(-1);
      out.u8(1);
      out.i32(count);
      for (int i = 0; i < count; ++i) {
        out.class_index("UGS::PART_family_inst_value");
        out.text("YES");
        // The first value belongs to "HOLE", each later one to the column with the long name.
        out.link(links[i > 0]);
      }
      out.no_text();
    });
    const object_link part_file = assembly.refer_to(1, member_file);
    // The instance links to the list of given values, which is why that list is added first.
    const int instance = assembly.add("UGS::OCC::BasicInstance", instance_record(part_file, {}, given));
    add_component_class(assembly);
    // The top component is the next object to be added. It names its child, at top + 1, before
    // that child is written.
    const int top = instance + 1;
    assembly.add("UGS::OCC_part_occurrence", component_record({.first_child = top + 1}));
    assembly.add("UGS::OCC_part_occurrence",
                 component_record({.parent = top, .instance = instance, .part_file = part_file}));
    const opened_part part(folder.write("top.prt", made.build()));
    ASSERT_TRUE(part);
    UG_FAMILY_INSTANCE_DATA data;
    UG_INSTANCE::cast(part.entities(UG_TYPE_INSTANCE)->GetItem(0))->GetFamilyInstanceData(data);
    // The list of two values comes back whole. That of 1000 must come back shorter, but still with
    // the two or more values that the next line needs.
    ASSERT_EQ(data.count == count, count == 2);
    EXPECT_STREQ(data.values[1], "YES");
    std::size_t size = 0;
    for (int i = 0; i < data.count; ++i) {
      // Adds up the lengths of the copied names and frees them on the way. The array itself is
      // deleted after the loop, when nothing reads from it any more.
      size += take(data.attributes[i].name).size();
      take(data.attributes[i].value);
    }
    KELMUG::DeleteMemory(data.attributes);
    // Two values give 4 + 200000 characters, for "HOLE" and the long name.
    EXPECT_EQ(size == 4 + long_name.size(), count == 2);
    // All 1000 values would need 4 + 999 * 200000 = 199800004 characters. The bound shows that the
    // reader stops long before that.
    EXPECT_LT(size, 70'000'000u);
    // A list that was given up midway must be told in the status of the part, so that a caller
    // doesn't take it for the whole.
    EXPECT_EQ(part->GetLoadStatus(), count == 2 ? KELMUG_OK : KELMUG_READ_FAILED);
  }
}

// One stream of a stored spreadsheet: its name within the folder of the sheet, and its content.
struct stored_sheet {
  std::string name;
  byte_vector bytes;
};

/// Exports the spreadsheet of a part with these streams over a file that is there already.
KELMUG_ERROR export_sheet(int version, const std::vector<stored_sheet>& streams, const std::filesystem::path& path,
                          const std::string& sheet = "sheet 1", bool big_endian = false) {
  part_values values = {.version = version, .format = {.big_endian = big_endian}};
  // Parts before version 34 are built as compound files here, so the cases with 33 and 34 cover
  // both containers.
  if (version < 34) values.kind = container::compound;
  family_builder builder(values);
  builder.add_family({one_link_area(1, builder.add_spreadsheet(sheet))});
  // The folder is "sheet 1" whatever name the record has. A test that passes another name gets a
  // spreadsheet whose streams can't be found.
  for (const auto& [name, bytes] : streams) builder.made.add_stream("Spreadsheets/sheet 1/" + name, bytes);
  const opened_part part(builder.made.build());
  UG_PART_FAMILY* family = part ? family_of(part) : nullptr;
  // A fatal assertion can't be used in a function that returns a value. The null check below keeps
  // the call from going through a null family after the failure is reported.
  EXPECT_TRUE(family);
  return family ? family->ExportSpreadsheet(path.string<ug_wchar>().c_str()) : KELMUG_OK;
}

TEST(part_families, give_out_their_spreadsheets) {
  const byte_vector package = {'P', 'K', 3, 4, 0, 200}, workbook(5000, 7), other = {1, 2, 3}, before = {'o', 'l', 'd'};
  // A package is preferred to a workbook where both are there. An empty package is an error and
  // doesn't fall back to the workbook beside it. Each failure expects the old content, so nothing
  // may be written before the streams are found.
  const struct {
    int version;
    std::vector<stored_sheet> streams;
    std::string sheet;
    KELMUG_ERROR status;
    const byte_vector* written;
  } cases[] = {
      {33, {{"Package", package}, {"Workbook", workbook}}, "sheet 1", KELMUG_OK, &package},
      {34, {{"Package", package}, {"Workbook", workbook}}, "sheet 1", KELMUG_OK, &package},
      {34, {{"Workbook", workbook}}, "sheet 1", KELMUG_OK, &workbook},
      {33, {{"Other", other}}, "sheet 1", KELMUG_SPREADSHEET_NOT_FOUND, &before},
      {34, {{"Other", other}}, "sheet 1", KELMUG_SPREADSHEET_NOT_FOUND, &before},
      {33, {{"Package", {}}, {"Workbook", workbook}}, "sheet 1", KELMUG_SPREADSHEET_NOT_FOUND, &before},
      {33, {{"Workbook", {}}}, "sheet 1", KELMUG_SPREADSHEET_NOT_FOUND, &before},
      {34, {{"Workbook", {}}}, "sheet 1", KELMUG_SPREADSHEET_NOT_FOUND, &before},
      {34, {{"Package", package}}, "sheet 2", KELMUG_SPREADSHEET_NOT_FOUND, &before},
      {34, {{"Package", package}}, "", KELMUG_SPREADSHEET_NOT_FOUND, &before},
  };
  const temp_folder folder;
  for (const auto& [version, streams, sheet, status, written] : cases) {
    // Writes the old content again for each case, so that a file that was left alone can be told
    // from one that an earlier case wrote.
    const std::filesystem::path path = folder.write("sheet.xls", before);
    const std::string name = std::to_string(version) + " " + streams[0].name + " " + sheet;
    EXPECT_EQ(export_sheet(version, streams, path, sheet), status) << name;
    EXPECT_EQ(read_file(path), *written) << name;
  }
  // The spreadsheet is there, so the missing folder is the only reason to fail.
  EXPECT_EQ(export_sheet(34, {{"Package", package}}, folder.path() / "missing" / "sheet.xls"),
            KELMUG_INVALID_OUTPUT_PATH);
  const std::filesystem::path path = folder.path() / "none.xls";
  // In a big-endian part the package isn't found, even though its stream is there. No file of this
  // name existed before, so the last check shows that none was created.
  EXPECT_EQ(export_sheet(33, {{"Package", package}}, path, "sheet 1", true), KELMUG_SPREADSHEET_NOT_FOUND);
  EXPECT_FALSE(exists(path));
}

/// Old workbooks are compound files themselves.
TEST(part_families, put_old_workbooks_together_again) {
  // Workbook and the two filled streams with a control character in front are to be copied. The
  // empty one and "Other" are to be left out.
  const std::vector<stored_sheet> streams = {{"Workbook", byte_vector(5000, 7)},
                                             {"\1CompObj", {1, 2, 3}},
                                             {"\5SummaryInformation", {}},
                                             {"\5DocumentSummaryInformation", {4, 5}},
                                             {"Other", {6}}};
  const temp_folder folder;
  const std::filesystem::path path = folder.path() / "sheet.xls";
  // Version 30 makes a compound part. The workbook isn't written as plain bytes, as it is from
  // version 34, but as a stream in a new compound file.
  ASSERT_EQ(export_sheet(30, streams, path), KELMUG_OK);
  input_file file;
  ASSERT_EQ(file.open(path.string<ug_wchar>()), KELMUG_OK);
  compound_file written;
  ASSERT_TRUE(written.open(file));
  for (const auto& [name, bytes] : streams) {
    stored_stream found;
    // The rule for what the new file holds. It is checked both ways, so a stream that shouldn't be
    // there fails the test as well.
    const bool is_copied = !bytes.empty() && name != "Other";
    // Copies each character into one 16-bit unit, which is enough for these names, as they are
    // plain ASCII.
    ASSERT_EQ(written.find_stream(std::u16string(name.begin(), name.end()), found), is_copied) << name;
    if (!is_copied) continue;
    byte_vector copy(bytes.size());
    // A wrong size has to stop the test here, as the buffer was made for the expected one.
    ASSERT_EQ(found.size, bytes.size());
    EXPECT_EQ(found.read_at(file, 0, copy.data(), copy.size()), copy.size());
    EXPECT_EQ(copy, bytes) << name;
  }
}

}  // namespace
}  // namespace kelmug::test
