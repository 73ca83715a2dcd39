// Tables and drawing sheets of real parts.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

/// Facts leave out control characters, such as those between lines.
std::string in_one_line(std::string text) {
  // The cast keeps bytes of UTF-8 text above 127. With a signed char, 0xC3 would be -61 and go
  // with the control characters. What is removed leaves no space: two lines "a" and "b" become
  // "ab".
  std::erase_if(text, [](char character) { return static_cast<unsigned char>(character) < ' '; });
  return text;
}

// The header flag picks both the rows to count and the cells to read, as header rows are numbered
// from 0 again. The function returns nothing because ASSERT needs that.
void add_cells(const std::string& type, UG_TABNOT* table, std::uint8_t header, std::vector<std::string>& cells) {
  const std::int32_t rows = header ? table->GetNumHeaderRows() : table->GetNumRows();
  for (std::int32_t row = 0; row < rows; ++row) {
    for (std::int32_t column = 0; column < table->GetNumColumns(); ++column) {
      UG_TABNOT_CELL_DATA* cell = nullptr;
      ASSERT_EQ(table->GetCell(row, column, header, cell), KELMUG_OK);
      // GetCell can succeed without giving a cell; such places add no fact.
      if (!cell) continue;
      const std::string place = std::to_string(row) + " " + std::to_string(column) + " " + std::to_string(header);
      // The text belongs to the cell, so it is copied into the fact before the cell is freed.
      if (cell->text) cells.push_back(fact_line(type, place, in_one_line(cell->text)));
      KELMUG::DeleteMemory(cell);
    }
  }
}

TEST(tables, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    std::vector<std::string> sizes, cells;
    for (const std::int32_t type : {UG_TYPE_TABLE, UG_TYPE_PARTS_LIST}) {
      for (UG_ENTITY* object : *part.entities(type)) {
        // A parts list is not a table itself but has one.
        UG_TABNOT* table = type == UG_TYPE_TABLE ? UG_TABNOT::cast(object) : UG_PLIST::cast(object)->GetTable();
        const std::int32_t counts[] = {table->GetNumSections(), table->GetNumRows(), table->GetNumColumns(),
                                       table->GetNumHeaderRows()};
        std::string size;
        // Gives one text such as "1 12 4 2": sections, rows, columns, header rows.
        for (const std::int32_t count : counts) size += (size.empty() ? "" : " ") + std::to_string(count);
        sizes.push_back(fact_line(std::to_string(type), size));
        add_cells(std::to_string(type), table, 0, cells);
        add_cells(std::to_string(type), table, 1, cells);
      }
    }
    part.expect_all("table.size", sizes);
    part.expect_all("table.cell", cells);
    part.expect("count.165", std::to_string(part.entities(UG_TYPE_TABLE)->GetCount()));
  });
}

}  // namespace
}  // namespace kelmug::test
