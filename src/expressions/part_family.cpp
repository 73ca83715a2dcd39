/*
 * Answers questions about a part family from the objects that belong to it: its columns, its table
 * and its spreadsheet. Those are collected from links while the part is read, and the questions
 * come later. The work of finding a value, walking a table or writing a workbook is left to these
 * objects; here the indexes are checked and failures become error codes.
 */
#include "expressions/part_family.h"

#include "expressions/family_attribute.h"
#include "expressions/family_table.h"
#include "expressions/spreadsheet.h"
#include "format/release.h"
#include "format/text.h"
#include "objects/hand_out.h"
#include "objects/host_memory.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Copies the cells of a row or a column.
template <class Cell>
KELMUG_ERROR give_cells(std::int32_t index, std::int32_t end, std::int32_t length, std::int32_t& count, char**& cells,
                        Cell cell_at) {
  // For a column `end` is the number of columns and `length` that of rows: in a table of 3 columns
  // and 5 rows, column 2 gives 5 cells and column 3 is refused.
  if (index < 0 || index >= end) return KELMUG_INVALID_PARAMETER;
  std::vector<const char*> texts;
  for (std::int32_t i = 0; i < length; ++i) texts.push_back(cell_at(i));
  cells = host_texts(texts);
  count = length;
  return KELMUG_OK;
}

}  // namespace

void ug_part_family::read_record(record_cursor& in) {
  in.head(*this);
  // Older records end here for us, and the text stays null.
  if (in.version() < v15) return;
  in.skip_i32s(in.version() >= nx8 ? 4 : 3);
  text_ = in.typed_text();
}

void ug_part_family::take_area(record_cursor& in, const record_area& area) {
  constexpr std::size_t most_columns = 16384;  // of the spreadsheets in which families are edited
  for (const std::int32_t link : area.fields.links) {
    ug_entity* object = in.segment().object_at(link);
    auto* attribute = as<ug_family_attribute>(object);
    if (attribute && attributes_.size() < most_columns) attributes_.push_back(attribute);
    // Columns are taken from areas of every kind, but the table and the spreadsheet only from
    // those with one link. If several fit, the last one stays.
    if (area.kind != record_area::one_link || !object) continue;
    if (auto* table = as<ug_family_table>(object); table && table->is_family_table()) table_ = table;
    if (auto* spreadsheet = as<ug_spreadsheet>(object)) spreadsheet_ = spreadsheet;
  }
}

const ug_wchar* ug_part_family::GetRecordText() {
  const wide_string* wide =
      text_ ? wide_text_.try_get(part().loading_lock(), [this] { return to_wide(text_); }) : nullptr;
  return wide ? wide->c_str() : nullptr;
}

void ug_part_family::GetNumRows(std::uint32_t& count) {
  guarded(0, [&] {
    if (table_) count = static_cast<std::uint32_t>(table_->row_count());
    return 0;
  });
}

// Needs no guard, since the number was kept with the record, while counting rows can read the
// whole table.
void ug_part_family::GetNumColumns(std::uint32_t& count) {
  if (table_) count = static_cast<std::uint32_t>(table_->column_count());
}

KELMUG_ERROR ug_part_family::GetFamilyAttribute(std::int32_t index, UG_FAMILY_ATTRIBUTE& attribute) {
  ug_family_attribute* const wanted = value_at(attributes_, index);
  if (!wanted) return KELMUG_INVALID_PARAMETER;
  return guarded(KELMUG_READ_FAILED, [&] {
    // Describing a column can add to the part's map of attribute texts, which has no lock of its
    // own.
    const std::lock_guard lock(part().loading_lock());
    attribute = wanted->describe(part());
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_part_family::GetColumn(std::int32_t column, std::int32_t& count, char**& cells) {
  // Cleared before the first check, so that each error leaves the host with no cells and a count
  // of 0.
  count = 0;
  cells = nullptr;
  if (!table_) return KELMUG_UNKNOWN_OBJECT;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    return give_cells(column, table_->column_count(), table_->row_count(), count, cells,
                      [&](std::int32_t row) { return table_->cell(row, column); });
  });
}

KELMUG_ERROR ug_part_family::GetRow(std::int32_t row, std::int32_t& count, char**& cells) {
  count = 0;
  cells = nullptr;
  if (!table_) return KELMUG_UNKNOWN_OBJECT;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    return give_cells(row, table_->row_count(), table_->column_count(), count, cells,
                      [&](std::int32_t column) { return table_->cell(row, column); });
  });
}

KELMUG_ERROR ug_part_family::ExportSpreadsheet(const ug_wchar* path) {
  if (!spreadsheet_ || !path) return KELMUG_SPREADSHEET_NOT_FOUND;
  return guarded(KELMUG_READ_FAILED, [&] { return spreadsheet_->save_as(path); });
}

}  // namespace kelmug
