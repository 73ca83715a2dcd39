// Tables and parts lists in the layouts of all releases.
#include <gtest/gtest.h>

#include <cctype>
#include <string>
#include <vector>

#include "drafting/sheet_records.h"

namespace kelmug::test {
namespace {

/// The pieces of a table: what they are is told by their class and their subtype.
class table_maker {
 public:
  // These numbers are written as subtypes. The pieces of a parts list are those of a table plus
  // ten, so a row is 2 in one and 12 in the other.
  enum piece { section = 0, table = 1, row = 2, column = 3, list = 11, list_row = 12, list_column = 13 };

  /// Since NX 2007 cells, rows and sections have layouts of their own, which count from 1 again.
  table_maker(part_builder& part, int layout, int list_layout = 1, int own_layout = 0)
      : part_(part),
        version_(part.values().version),
        layout_(layout),
        list_layout_(list_layout),
        own_layout_(own_layout) {
    // From version 25 on PMTEXT has another parent, which therefore needs a class of its own here.
    const bool is_older = version_ < 25;
    if (!is_older) part_.main().set_class("UGS::Annot::VersionedObject", "UGS::RM_displayable_entity", 1);
    // Declared once for the whole part, as cells name PMTEXT just as their parent. Its layout is 4
    // in version 20, 5 up to 24, 6 from 25 to 29, and 7 from 30 on.
    part_.main().set_class("UGS::PMTEXT", is_older ? "UGS::RM_displayable_entity" : "UGS::Annot::VersionedObject",
                           version_ == 20  ? 4
                           : is_older      ? 5
                           : version_ < 30 ? 6
                                           : 7);
  }

  // The tests fill these by position, rows first and then the point, so the order of the members
  // matters.
  struct section_values {
    std::vector<object_link> rows = {};
    object_link point = {};
    int value = 5;
    bool mark = true;
  };
  // Some fields depend on the version of the part and others on the layout of the table, so both
  // have to fit together as they do in `releases`. Values such as 0.1 and 77777 fill fields that
  // no test looks at, and would stand out if a reader were off by a field.
  int add_section(const section_values& values) {
    return add("UGS::TABNOT_section", "UGS::ANNOT_annotation", [&](record_builder& out) {
      write_annotation(out, 165, {.point = values.point});
      if (version_ >= 21) out.f64(0.1, 0.1);
      if (layout_ >= 22) out.f64(0.1);
      // In layouts 8 and 9 the two empty lists come before the rows, in the others behind them. A
      // section has them once in either case.
      if (layout_ == 8 || layout_ == 9) out.no_list(), out.no_list();
      out.list_links(values.rows);
      if (layout_ < 8 || layout_ > 9) out.no_list(), out.no_list();
      if (layout_ >= 10) out.no_text();
      // The three numbers are written alike in all layouts but mean different fields. Layouts 8
      // and 9 hold number2, number3 and number1 in this order, so there 1, 2, 3 reads back with
      // number1 as 3.
      out.f32(1, 2, 3);
      out.i32(values.value);
      if (layout_ >= 14) out.i32(77777);
      out.u8(6, 7, values.mark);
    });
  }

  // Rows and columns share this record up to the two integers after the extent. `extent` is the
  // height of a row or the width of a column, and is stored as a float, so tests that compare
  // exactly need values such as 4.5 that a float can hold.
  int add_array(const std::string& name, int subtype, const std::vector<object_link>& cells, double extent) {
    part_.main().set_class("UGS::TABNOT_array", "UGS::RM_displayable_entity", layout_);
    return add("UGS::" + name, "UGS::TABNOT_array", [&](record_builder& out) {
      write_head(out, 165, subtype);
      out.list_links(cells);
      out.i32(77777);
      out.f32(extent, 0.1);
      out.i32(77777, 77777);
      // The record of a column ends here, while a row goes on with two more integers before the
      // same last byte.
      if (subtype == column || subtype == list_column) return out.u8(7);
      out.i32(77777, 77777);
      out.u8(7);
    });
  }
  int add_row(const std::vector<object_link>& cells, double height = 4) {
    return add_array("TABNOT_row", row, cells, height);
  }
  int add_column(double width = 20) { return add_array("TABNOT_col", column, {}, width); }

  // The order is that of the record, and the tests rely on it when they fill the lists by
  // position: sections, rows, columns, header rows.
  struct lists {
    std::vector<object_link> sections = {}, rows = {}, columns = {}, header_rows = {};
  };
  int add_table(const lists& all) { return add_table("UGS::TABNOT", "UGS::RM_displayable_entity", all); }
  // The same fields and the same subtype as a plain table. The class is what differs, a child of
  // UGS::TABNOT that has to be declared first.
  int add_model_table(const lists& all) {
    part_.main().set_class("UGS::TABNOT", "UGS::RM_displayable_entity", layout_);
    return add_table("UGS::PMI::Table", "UGS::TABNOT", all);
  }
  int add_table(const std::string& name, const std::string& parent, const lists& all) {
    return add(name, parent, [&](record_builder& out) {
      write_head(out, 165, table);
      write_lists(out, all);
    });
  }

  // The subtype can be changed to make an object of the class of parts lists that isn't one.
  int add_parts_list(const lists& all, int subtype = list) {
    part_.main().set_class("UGS::TABNOT", "UGS::RM_displayable_entity", layout_);
    return add("UGS::PLIST", "UGS::TABNOT", [&](record_builder& out) {
      write_head(out, 16511, subtype);
      write_lists(out, all);
      // The newer settings need both layouts to be recent enough. Version 29 with 12 and 15 has
      // them, version 28 with 9 and 14 doesn't.
      list_layout_ >= 15 && layout_ >= 10 ? write_settings(out) : write_older_settings(out);
    });
  }

  /// A cell with every number that its record has, counted in the order of `UG_TABNOT_CELL_DATA`.
  int add_cell(const std::string& text, int content_code = 1, const std::vector<object_link>& merged = {}) {
    return add("UGS::TABNOT_cell", "UGS::PMTEXT", [&](record_builder& out) {
      write_head(out, 218, 2);
      if (version_ > 24) out.u16(7);
      out.text(text);
      if (version_ > 20) out.no_list();
      if (version_ >= 30) out.no_text();
      out.i32(77777, 77777);
      // Cells in table layouts above 10 have another order of fields, so everything below is for
      // the older ones.
      if (layout_ > 10) return write_cell(out, content_code, merged);
      // Without merged cells the list is left out altogether, which differs from writing a list
      // with no links in it.
      merged.empty() ? out.no_list() : out.list_links(merged);
      out.text("T5");
      // Twelve bytes are stored, but the tests expect eight of them back.
      out.list_u8({1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12});
      for (const char* name : {"T1", "T2", "T3", "T4"}) out.text(name);
      // number6 leads here and the other eight follow in order. The newer cells begin with
      // number1.
      out.f32(6, 1, 2, 3, 4, 5, 7, 8, 9);
      // The seven integers read back as 1 to 7. The 2 in the sixth place and the 3 at the end
      // belong to other fields and interrupt the count.
      out.i32(1, 2, 3, 4, 5, 2, 6, 7, 3);
      out.u16(content_code);
      // byte2 stands before byte1 here, the reverse of the newer cells. These layouts read them
      // without a sign, as 254 and 255.
      out.u8(0xFE, 0, 0xFF, 9, 7, 7);
      out.u8(1, 0, 1);               // the first, fourth and third flag
      if (version_ > 25) out.u8(1);  // the fifth
      out.u8(0);
    });
  }

 private:
  int add(const std::string& name, const std::string& parent, const record& fields) {
    const bool is_list = name == "UGS::PLIST", is_piece = name.find('_') != name.npos;
    // Sections, rows, columns and cells are recognised by the underscore in their class names, so
    // a new class for a whole table must not have one. In version 41, with 24, 25 and 1, a row
    // gets layout 1, a table 24 and a parts list 25. An own layout of 0 means that the pieces use
    // that of the table.
    const int layout = is_list ? list_layout_ : is_piece && own_layout_ > 0 ? own_layout_ : layout_;
    return add_object(part_, name, parent, fields, layout);
  }

  // The three blocks that open all pieces except sections, which start as annotations instead. The
  // header goes to all three, as the subtype in it has to agree.
  static void write_head(record_builder& out, int type, int subtype) {
    const object_head head = {.subtype = subtype};
    out.common_header(head);
    out.object_header(type, head);
    out.display_block(head);
  }

  static void write_lists(record_builder& out, const lists& all) {
    for (const auto* objects : {&all.sections, &all.rows, &all.columns, &all.header_rows}) out.list_links(*objects);
  }

  void write_cell(record_builder& out, int content_code, const std::vector<object_link>& merged) {
    // From own layout 2 on the first six numbers are doubles at the start of the cell. Before that
    // they are floats behind the texts. Numbers 7 to 9 are floats at the later place in both.
    const bool has_doubles = own_layout_ >= 2;
    if (has_doubles) out.f64(1, 2, 3, 4, 5, 6);
    if (layout_ >= 13) out.f64(0.1);
    if (layout_ >= 20) out.f64(0.1);
    merged.empty() ? out.no_list() : out.list_links(merged);
    out.text("T5");
    out.list_u8({1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12});
    // The fourth text comes before the third here, unlike in the older cells. The tests expect T1
    // to T4 in their fields either way.
    for (const char* name : {"T1", "T2", "T4", "T3"}) out.text(name);
    if (!has_doubles) out.f32(1, 2, 3, 4, 5, 6);
    out.f32(7, 8, 9);
    out.i32(1, 2, 3, 4, 5, 2, 6, 7, 3);
    // From layout 19 on a cell stores its two sub codes itself. Older cells have none, and their
    // sub codes depend on the content code.
    if (layout_ >= 19) out.i32(21, 22);
    out.u16(content_code);
    // The first two bytes have a sign in these layouts: 0xFF reads as -1 and 0xFE as -2.
    out.u8(0xFF, 0xFE, 0, 9, 7, 7);
    if (own_layout_ >= 5) out.u8(7);
    out.u8(1, 0, 1, 0);
  }

  // The four texts of a parts list are followed by one that is absent. Both kinds of settings
  // contain this run.
  static void write_texts(record_builder& out) {
    for (const char* text : {"S1", "S2", "S3", "S4"}) out.text(text);
    out.no_text();
  }

  void write_settings(record_builder& out) {
    out.no_text();
    out.f32(1, 2, 3, 0.1, 0.1, 0.1);
    out.i32(1, 77777, 77777, 77777);
    if (layout_ >= 23) out.i32(77777);
    out.u8(0xFE, 3, 9);
    // This byte isn't added in layout 11 but moved. Up to layout 10 it comes after the next five
    // bytes, so the total stays the same.
    if (layout_ >= 11) out.u8(9);
    out.u8(1, 9, 9, 9, 9);
    if (layout_ < 11) out.u8(9);
    out.u8(9, 9, 9);
    for (int i = 0; i < 4; ++i) out.no_list();
    out.link(-1);
    write_texts(out);
    out.no_list();
    out.u8(9);
    // From here on the list's own layout decides, and no longer that of the table.
    if (list_layout_ >= 24) out.no_text();
    out.link(-1);
    out.i32(6, 77777, 77777);
    if (list_layout_ >= 18) out.i32(77777);
    out.u8(4, 5, 7, 9);
    out.u8(1, 0, 1, 1, 0, 1, 0, 9, 1, 1);
  }

  // The steps in here follow the version of the part, not the layouts given to the constructor.
  void write_older_settings(record_builder& out) {
    const int v = version_;
    if (v > 28) out.u8(0);
    out.f32(1, 2, 3, 0.1);
    // Version 20 has integers in the place of the last two floats. The size is the same, so
    // reading the wrong kind would spoil the values but not shift what follows.
    v == 20 ? out.i32(77777, 77777) : out.f32(0.1, 0.1);
    out.i32(1, 77777);
    if (v > 20) out.i32(77777, 77777);
    // These two bytes are in the opposite order in the newer settings.
    out.u8(3, 0xFE);
    if (v > 28) out.u8(9);
    out.u8(9, 1);
    if (v > 28) out.u8(9, 9, 9, 9, 9, 9, 9);
    out.no_list();
    out.no_list();
    out.u8(0);
    if (v == 20) out.u8(0);
    out.no_list();
    out.link(-1);
    write_texts(out);
    if (v > 20) out.no_list();
    // From version 28 on the end of the record is the same as in the newer settings, so
    // `write_flags` serves just the versions before it.
    if (v >= 28) {
      out.u8(9);
      out.link(-1);
      out.i32(6, 77777, 77777);
      if (v > 29) out.i32(77777);
      out.u8(4, 5, 7, 9);
      out.u8(1, 0, 1, 1, 0, 1, 0, 9, 1, 1);
      return;
    }
    // The empty link stands before the 6 in version 20 and behind it afterwards.
    if (v == 20) out.link(-1);
    out.i32(6);
    if (v > 24) out.i32(77777);
    if (v > 20) out.link(-1);
    // The tests want 4, 5 and 7 back in byte4, byte5 and byte7 in all releases, so the values move
    // along with their fields. The 9 marks a byte that isn't checked, and version 20 doesn't have
    // it.
    if (v > 24) return write_flags(out, {7, 9, 4, 5});
    v > 20 ? write_flags(out, {5, 7, 9, 4}) : write_flags(out, {5, 7, 4});
  }

  /// The first flag of the settings and the third are set, and the first and third option.
  void write_flags(record_builder& out, std::initializer_list<int> bytes) {
    for (const int byte : bytes) out.u8(byte);
    // Named values keep the expected result the same while their order changes from release to
    // release. Put together, the six flags read "101011" and the options 1, 0, 1.
    constexpr int flag1 = 1, flag2 = 0, flag3 = 1, flag4 = 0, flag5 = 1, flag6 = 1;
    constexpr int option1 = 1, option2 = 0, option3 = 1;
    // Flags 5 and 6 are missing before version 26, and the test expects 0 for them there. Version
    // 20 has to be tested ahead of the check for versions below 25, which would also catch it.
    if (version_ == 20) return out.u8(flag1, option1, option2, flag2, flag3, flag4, option3);
    if (version_ == 25) return out.u8(option1, flag2, flag3, flag4, flag1, option2, option3);
    if (version_ < 25) return out.u8(option2, option3, flag2, flag3, flag4, flag1, option1);
    out.u8(option2, option3, flag5, flag2, flag3, flag4, option1, 9, flag1, flag6);
  }

  // The maker keeps a reference, so the builder has to outlive it.
  part_builder& part_;
  const int version_, layout_, list_layout_, own_layout_;
};

/// Which layout each release has.
constexpr struct {
  // `pieces` is the own layout of cells, rows and sections, with 0 for none. Versions 41 and 45
  // share the other two layouts but lie on both sides of the change to doubles and of the extra
  // byte in a cell.
  int version, table, parts_list, pieces = 0;
} releases[] = {{20, 5, 2},  {21, 8, 9},   {24, 8, 10},  {25, 8, 11},     {27, 9, 13},
                {28, 9, 14}, {29, 12, 15}, {33, 20, 23}, {41, 24, 25, 1}, {45, 24, 25, 5}};

TEST(made_tables, are_read_in_the_layouts_of_all_releases) {
  for (const auto& release : releases) {
    SCOPED_TRACE(release.version);
    part_builder made({.version = release.version});
    const int point = add_annotation_point(made, {10, 20, 30});
    table_maker make(made, release.table, release.parts_list, release.pieces);
    const int cell = make.add_cell("text");
    const int row = make.add_row({cell}, 4.5);
    const int column = make.add_column(20.5);
    // The section lists the same row twice and the table lists it once. The section has to count 2
    // rows all the same.
    const int section = make.add_section({{row, row}, point});
    make.add_table({{section}, {row}, {column}, {}});

    const opened_part part(made.build());
    ASSERT_EQ(part.count(UG_TYPE_TABLE), 1);
    UG_TABNOT* table = UG_TABNOT::cast(part.entities(UG_TYPE_TABLE)->GetItem(0));
    EXPECT_EQ(table->GetRowHeight(0, 0), 4.5);
    EXPECT_EQ(table->GetColumnWidth(0), 20.5);
    double origin[3];
    table->GetOrigin(origin);
    EXPECT_EQ(origin[1], 20);
    std::uint32_t row_count = 0;
    EXPECT_EQ(table->GetNumSectionRows(0, row_count), KELMUG_OK);
    EXPECT_EQ(row_count, 2U);

    UG_TABNOT_SECTION_DATA* settings = nullptr;
    ASSERT_EQ(table->GetSectionData(0, settings), KELMUG_OK);
    // Layouts 8 and 9 store the numbers of a section in another order, although the maker writes
    // 1, 2, 3 in all of them.
    const bool is_turned = release.table == 8 || release.table == 9;
    EXPECT_EQ(settings->number1, is_turned ? 3 : 1);
    EXPECT_EQ(settings->number2, is_turned ? 1 : 2);
    EXPECT_EQ(settings->number3, is_turned ? 2 : 3);
    EXPECT_EQ(settings->value, 5);
    EXPECT_EQ(settings->byte1, 6U);
    EXPECT_EQ(settings->byte2, 7U);
    EXPECT_EQ(settings->code, 3U);
    // The caller owns the data that the getters hand out and has to release it.
    KELMUG::DeleteMemory(settings);

    UG_TABNOT_CELL_DATA* data = nullptr;
    ASSERT_EQ(table->GetCell(0, 0, 0, data), KELMUG_OK);
    ASSERT_TRUE(data);
    std::string texts;
    for (const char* text : {data->text, data->text1, data->text2, data->text3, data->text4, data->text5}) {
      texts += text ? std::string(text) + " " : "none ";
    }
    EXPECT_EQ(texts, "text T1 T2 T3 T4 T5 ");
    const double numbers[] = {data->number1, data->number2,    data->number3,    data->number4,   data->number5,
                              data->number6, data->numbers[0], data->numbers[1], data->numbers[2]};
    for (int i = 0; i < 9; ++i) EXPECT_EQ(numbers[i], i + 1);
    const std::int32_t integers[] = {data->integer1, data->integer2, data->integer3, data->integer4,
                                     data->integer5, data->integer6, data->integer7};
    for (int i = 0; i < 7; ++i) EXPECT_EQ(integers[i], i + 1);
    // The bytes 0xFF and 0xFE are the same in all releases; the layout decides whether they come
    // back as -1 and -2 or as 255 and 254.
    const bool has_signs = release.table > 10;
    EXPECT_EQ(data->byte1, has_signs ? -1 : 255);
    EXPECT_EQ(data->byte2, has_signs ? -2 : 254);
    EXPECT_EQ(data->byte_d, 9);
    EXPECT_EQ(data->mapped0, 1);
    EXPECT_EQ(data->mapped1, 3);
    EXPECT_EQ(data->mapped2, 0);
    EXPECT_EQ(data->byte_count, 8);
    EXPECT_EQ(data->bytes[7], 8);
    const int flags[] = {data->flag1, data->flag2, data->flag3, data->flag4, data->flag5};
    // The fifth flag exists in a narrow range: from version 26 on, but not in the newer layouts of
    // cells. Of the releases here, 27 and 28 have it.
    const bool has_fifth = release.version > 25 && !has_signs;
    for (int i = 0; i < 5; ++i) EXPECT_EQ(flags[i], i == 0 || i == 2 || (i == 4 && has_fifth)) << i;
    EXPECT_EQ(data->sub_code1, release.table >= 19 ? 21 : 1);
    EXPECT_EQ(data->content_kind, 1);
    KELMUG::DeleteMemory(data);
  }
}

/// Where a cell says that its merged cells are.
std::string merged_in(UG_TABNOT_CELL_DATA* cell) {
  // Takes over the cell and releases it, so callers must not use the pointer afterwards. A null
  // cell gives an empty text. The cast brings out negative rows, which would otherwise show as
  // huge numbers.
  std::string all;
  for (int i = 0; cell && i < cell->merged_count; ++i) {
    all += std::to_string(static_cast<std::int32_t>(cell->merged[i].row)) + "," +
           std::to_string(cell->merged[i].column) + " ";
  }
  KELMUG::DeleteMemory(cell);
  return all;
}

TEST(made_tables, count_rows_within_their_sections) {
  part_builder made({.version = 33});
  table_maker make(made, 20);
  std::vector<int> cells;
  for (const char* text : {"header", "a", "b", "c", "d", "e"}) {
    // The first cell of the second section spans the two behind it.
    const int next = cells.empty() ? 0 : cells[0] + static_cast<int>(cells.size()) + 1;
    cells.push_back(*text == 'd' ? make.add_cell(text, 1, {next, next + 1, cells[0]}) : make.add_cell(text));
  }
  // Has to be the very next object after the loop, because "d" already links to it as `next + 1`.
  const int other_cell = make.add_cell("f");
  const int header = make.add_row({cells[0]}, 9);
  // The height of each row is its place plus one, so a height tells which row was found. The third
  // has an empty link as its second cell.
  const std::vector<object_link> rows = {make.add_row({cells[1]}, 1), make.add_row({cells[2]}, 2),
                                         make.add_row({cells[3], -1}, 3), make.add_row({cells[4], cells[5]}, 4),
                                         make.add_row({other_cell}, 5)};
  const std::vector<object_link> columns = {make.add_column(), make.add_column()};
  // Both sections name the header row first. It isn't counted among their rows, which leaves 3
  // here and 2 in the other section.
  const int section = make.add_section({{header, rows[0], rows[1], rows[2]}});
  const int other_section = make.add_section({{header, rows[3], rows[4]}}), empty_section = make.add_section({});
  make.add_table({{section, other_section}, rows, columns, {header}});
  // A column among the rows is a row without cells.
  make.add_table({{columns[0], section}, {rows[0], columns[0], rows[3]}, columns, {}});
  make.add_table({{empty_section}, {}, columns, {header}});

  const opened_part part(made.build());
  ASSERT_EQ(part.count(UG_TYPE_TABLE), 3) << "pieces of tables aren't listed";
  UG_TABNOT* table = UG_TABNOT::cast(part.entities(UG_TYPE_TABLE)->GetItem(0));
  std::uint32_t count = 0;
  EXPECT_EQ(table->GetNumSectionRows(0, count), KELMUG_OK);
  EXPECT_EQ(count, 3U);
  double height = 0;
  EXPECT_EQ(table->GetSectionRowHeight(1, 0, height), KELMUG_OK);
  EXPECT_EQ(height, 4);
  EXPECT_EQ(table->GetHeaderRowHeight(0, height), KELMUG_OK);
  EXPECT_EQ(height, 9);

  UG_TABNOT_CELL_DATA* cell = nullptr;
  EXPECT_EQ(table->GetCell(3, 0, 0, cell), KELMUG_OK);
  // "d" is in the fourth row of the table. The merged cells are "e" beside it, "f" in the row
  // below, and the header at 0,0.
  EXPECT_EQ(merged_in(cell), "3,1 4,0 0,0 ");
  EXPECT_EQ(table->GetSectionCell(1, 0, 0, cell), KELMUG_OK);
  // The same cells counted from the start of the second section, three rows further down: 3 - 3 =
  // 0, 4 - 3 = 1, and the header row becomes 0 - 3 = -3.
  EXPECT_EQ(merged_in(cell), "0,1 1,0 -3,0 ");
  EXPECT_EQ(table->GetHeaderCell(0, 0, cell), KELMUG_OK);
  ASSERT_TRUE(cell);
  EXPECT_STREQ(cell->text, "header");
  KELMUG::DeleteMemory(cell);
  // The column exists in the table but not in this row. That is no error: the call succeeds and
  // gives no cell.
  EXPECT_EQ(table->GetCell(0, 1, 0, cell), KELMUG_OK);
  EXPECT_FALSE(cell) << "its row is shorter";

  // Places just outside the limits: two sections with three and two rows, and two columns. Row 2
  // is refused in the second section, though the first one has it.
  constexpr struct {
    int section, row, column;
  } outside[] = {{-1, 0, 0}, {2, 0, 0}, {0, -1, 0}, {0, 3, 0}, {1, 2, 0}, {0, 0, -1}, {0, 0, 2}};
  for (const auto& place : outside) {
    EXPECT_EQ(table->GetSectionCell(place.section, place.row, place.column, cell), KELMUG_INVALID_PARAMETER);
  }
  for (const int row : {-1, 5}) EXPECT_EQ(table->GetCell(row, 0, 0, cell), KELMUG_INVALID_PARAMETER);
  // Heights and widths have no error code, so a place outside the table gives 0.
  EXPECT_EQ(table->GetRowHeight(-1, 0) + table->GetRowHeight(5, 0) + table->GetColumnWidth(2), 0);
  std::uint8_t is_suppressed = 7;
  EXPECT_EQ(table->GetSuppressionStatus(is_suppressed), KELMUG_VERSION_NOT_APPLICABLE);
  EXPECT_EQ(table->GetProductDefinitionValue(), 0xFFFFFFFF);

  UG_TABNOT* odd = UG_TABNOT::cast(part.entities(UG_TYPE_TABLE)->GetItem(1));
  EXPECT_EQ(odd->GetCell(1, 0, 0, cell), KELMUG_OK);
  EXPECT_FALSE(cell);
  EXPECT_EQ(odd->GetRowHeight(1, 0), 0);
  // The first "section" of this table is really a column, and counts as a section without rows.
  EXPECT_EQ(odd->GetNumSectionRows(0, count), KELMUG_OK);
  EXPECT_EQ(count, 0U);
  // "d" is in the third row here, so "e" is found at 2,1. The row with "f" isn't part of this
  // table, which is why just the beginning is compared.
  EXPECT_EQ(odd->GetCell(2, 0, 0, cell), KELMUG_OK);
  EXPECT_TRUE(merged_in(cell).starts_with("2,1 "));

  UG_TABNOT* empty = UG_TABNOT::cast(part.entities(UG_TYPE_TABLE)->GetItem(2));
  EXPECT_EQ(empty->GetNumSectionRows(0, count), KELMUG_OK);
  EXPECT_EQ(count, 0U) << "its section doesn't count the header row";
}

/// Tables of a damaged file can share a row, and each keeps what stands in it.
TEST(made_tables, stay_empty_once_they_keep_more_than_anybody_can_want) {
  part_builder made({.version = 28});
  table_maker make(made, 9);
  std::vector<object_link> cells;
  // One row of 100 cells is shared by 500 tables. If each table kept its own copy, there would be
  // 50000 cells from a small file.
  for (int i = 0; i < 100; ++i) cells.emplace_back(make.add_cell("text"));
  const int row = make.add_row(cells);
  for (int i = 0; i < 500; ++i) make.add_table({.rows = {row}});
  const opened_part part(made.build());
  ASSERT_EQ(part.count(UG_TYPE_TABLE), 500);
  UG_ITERATOR* tables = part.entities(UG_TYPE_TABLE);
  // The first tables have to be complete, so the limit must not strike at ordinary numbers.
  for (const int i : {0, 10}) EXPECT_EQ(UG_TABNOT::cast(tables->GetItem(i))->GetNumRows(), 1) << i;
  int filled = 0;
  // A table has one row or, once the limit is reached, none, so the sum is the number of filled
  // tables. The test leaves the exact limit open and asks just for fewer than 400.
  for (UG_ENTITY* table : *tables) filled += UG_TABNOT::cast(table)->GetNumRows();
  EXPECT_LT(filled, 400);
}

TEST(made_tables, are_told_apart_by_their_subtypes) {
  part_builder made({.version = 33});
  table_maker make(made, 20, 23);
  // The links of the rows are empty. The section is there only to be counted once by each table.
  const int section = make.add_section({{-1, -1}});
  make.add_table({{section}});
  make.add_model_table({{section}});
  make.add_parts_list({{section}});
  const opened_part part(made.build());
  ASSERT_EQ(part.count(UG_TYPE_TABLE), 2);
  for (const int i : {0, 1}) {
    UG_ENTITY* table = part.entities(UG_TYPE_TABLE)->GetItem(i);
    // The plain table comes first with 0, the model table second with 1. These differ from the
    // subtype in the record, which is 1 for both.
    EXPECT_EQ(table->GetSubType(), i);
    EXPECT_EQ(UG_TABNOT::cast(table)->GetNumSections(), 1);
  }
  UG_ENTITY* list = part.entities(UG_TYPE_PARTS_LIST)->GetItem(0);
  EXPECT_EQ(list->GetSubType(), table_maker::list);
  EXPECT_FALSE(UG_TABNOT::cast(list)) << "only through UG_PLIST";
}

TEST(made_tables, are_shown_by_the_views_of_their_sections) {
  part_builder made({.version = 33});
  table_maker make(made, 20);
  const object_link sections[] = {make.add_section({}), make.add_section({}), make.add_section({})};
  const int table = make.add_table({{sections[0], sections[1]}});
  const int in_title_block = make.add_table({{sections[2]}});
  add_object(made, "UGS::Annot::TitleBlock", "UGS::ANNOT_annotation", [&](record_builder& out) {
    write_annotation(out, 6204, {});
    // The title block names one whole table and one section of the other. Naming a section alone
    // doesn't take its table away from the view.
    out.list_links({in_title_block, sections[0]});
    out.link(-1);
    out.i32(77777);
    out.u8(7);
  });
  // Two of the three sections belong to `table`, which must still appear once among the members.
  // The one between them leads to the table in the title block, which must not appear.
  add_sheet_view(made, {.areas = {link_area(0x28016381, {sections[0], sections[2], sections[1]})}});
  add_sheet(made, {});

  const opened_part part(made.build());
  UG_DRAFTING_VIEW* view = UG_DRAFTING_VIEW::cast(part.entities(UG_TYPE_DRAFTING_VIEW)->GetItem(0));
  std::vector<int> members;
  for (std::uint32_t i = 0; i < view->GetNumMembers(); ++i) {
    UG_ENTITY* member = nullptr;
    view->GetMember(static_cast<std::int32_t>(i), member);
    // Persistent ids are one higher than the numbers that the maker returned.
    members.push_back(static_cast<int>(member->GetPersistentId()) - 1);
  }
  EXPECT_EQ(members, std::vector{table}) << "the title block has the other one";
}

TEST(made_tables, tell_what_their_cells_show) {
  // The same code can mean different things: 16 is kind 1 in version 33 but 17 in version 28, and
  // 25 is kind 12 or 1. Version 33 reads the sub codes 21 and 22 from the cell, whereas in version
  // 28 they vary with the code, as in 6 and 1 for code 20.
  constexpr struct {
    int code, version, kind, sub_code1, sub_code2;
  } cases[] = {
      {11, 33, 11, 21, 22}, {12, 33, 13, 21, 22}, {13, 33, 14, 21, 22}, {23, 33, 15, 21, 22}, {24, 33, 16, 21, 22},
      {16, 33, 1, 21, 22},  {25, 33, 12, 21, 22}, {28, 33, 19, 21, 22}, {16, 28, 17, 2, 1},   {20, 28, 17, 6, 1},
      {21, 28, 18, 1, 0},   {22, 28, 18, 1, 2},   {25, 28, 1, 1, 1},    {0, 28, 1, 1, 1},
  };
  for (const auto& expected : cases) {
    SCOPED_TRACE(std::to_string(expected.code) + " in " + std::to_string(expected.version));
    part_builder made({.version = expected.version});
    table_maker make(made, expected.version == 33 ? 20 : 9);
    const int cell = make.add_cell("text", expected.code);
    const int row = make.add_row({cell});
    const int column = make.add_column();
    make.add_table({{}, {row}, {column}, {}});
    const opened_part part(made.build());
    UG_TABNOT_CELL_DATA* data = nullptr;
    UG_TABNOT::cast(part.entities(UG_TYPE_TABLE)->GetItem(0))->GetCell(0, 0, 0, data);
    ASSERT_TRUE(data);
    EXPECT_EQ(data->content_code, expected.code);
    EXPECT_EQ(data->content_kind, expected.kind);
    EXPECT_EQ(data->sub_code1, expected.sub_code1);
    EXPECT_EQ(data->sub_code2, expected.sub_code2);
    KELMUG::DeleteMemory(data);
  }
}

TEST(made_tables, have_the_settings_of_parts_lists) {
  for (const auto& release : releases) {
    SCOPED_TRACE(release.version);
    part_builder made({.version = release.version});
    table_maker make(made, release.table, release.parts_list, release.pieces);
    const int column = make.add_column();
    make.add_parts_list({{}, {}, {column}, {}});
    // Has the class of a parts list but the subtype of a table, so the count below has to stay at
    // 1.
    make.add_parts_list({}, table_maker::table);
    const opened_part part(made.build());
    ASSERT_EQ(part.count(UG_TYPE_PARTS_LIST), 1);
    UG_PLIST* list = UG_PLIST::cast(part.entities(UG_TYPE_PARTS_LIST)->GetItem(0));
    EXPECT_EQ(list->GetTable()->GetNumColumns(), 1);
    UG_PLIST_SETTINGS* settings = nullptr;
    list->GetSettings(settings);
    ASSERT_TRUE(settings);
    EXPECT_EQ(settings->integer1, 1);
    EXPECT_EQ(settings->integer6, 6);
    // One digit for each number, so a mix-up shows: 1 + 10 * 2 + 100 * 3 = 321.
    EXPECT_EQ(settings->number1 + 10 * settings->number2 + 100 * settings->number3, 321);
    const int bytes[] = {settings->byte2, settings->byte3, settings->byte4, settings->byte5, settings->byte7};
    const int expected[] = {-2, 3, 4, 5, 7};
    for (int i = 0; i < 5; ++i) EXPECT_EQ(bytes[i], expected[i]) << i;
    EXPECT_EQ(settings->code, 3);
    const std::string texts = std::string(settings->text1) + settings->text2 + settings->text3 + settings->text4;
    EXPECT_EQ(texts, "S1S2S3S4");
    std::string flags = std::to_string(settings->flag1);
    for (const std::uint8_t flag : settings->flags) flags += std::to_string(flag);
    // The last two digits are flags 5 and 6, which records before version 26 don't have.
    const bool has_more = release.version > 25;
    EXPECT_EQ(flags, has_more ? "101011" : "101000");
    KELMUG::DeleteMemory(settings);

    UG_PLIST_OPTIONS* options = nullptr;
    list->GetOptionFlags(options);
    ASSERT_TRUE(options);
    // Options 1 and 3 are set and option 2 isn't, so 1 + 0 + 100 = 101.
    EXPECT_EQ(options->option1 + 10 * options->option2 + 100 * options->option3, 101);
    KELMUG::DeleteMemory(options);
  }
}

}  // namespace
}  // namespace kelmug::test
