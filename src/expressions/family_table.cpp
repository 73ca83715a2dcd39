/*
 * Reads the cells of a family's table from chains of small linked objects. The record itself gives
 * only the number of columns and the start of the chain; the first question about rows or cells
 * walks the chain under the loading lock, and later ones use the kept result.
 */
#include "expressions/family_table.h"

#include <algorithm>
#include <cstring>

#include "objects/layers.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

std::int32_t count_objects(const ug_om_segment& segment, const class_name& long_name, const class_name& short_name) {
  const ug_class_descriptor* stored = segment.find_class_by_names(long_name, short_name);
  return stored ? stored->instance_count() : 0;
}

}  // namespace

void ug_family_table::read_record(record_cursor& in) {
  in.head(*this);
  constexpr std::int32_t of_family = 1;
  is_table_ = GetSubType() == of_family;
  // Other tables keep no columns and a link of -1.
  if (!is_table_) return;
  first_list_ = in.link();
  in.skip_typed_value();
  in.u8();
  columns_ = in.list_count(1);
}

std::vector<ug_family_table::table_row> ug_family_table::read_rows() const {
  std::vector<table_row> rows;
  ug_om_segment& store = segment();
  const stored_object list(store, first_list_);
  if (!list.is("TBL_rec_list")) return rows;
  // Damaged lists can run in circles, or promise more than the file has.
  std::int32_t cells_left = count_objects(store, "UGS::TBL_string", "TBL_string");
  constexpr std::int32_t most_missing = 1000000;  // cells, for each of which hosts get an empty text
  // With 5000 stored cells and 10 columns at most (5000 + 1000000) / 10 = 100500 rows are allowed,
  // and never more than there are stored records. The inner max avoids a division by zero.
  const std::int32_t most_rows = std::min(count_objects(store, "UGS::TBL_record", "TBL_record"),
                                          (cells_left + most_missing) / std::max(columns_, 1));
  // The rows are made before the walk, so a chain that breaks early leaves empty rows at the end
  // and the count stays.
  rows.resize(static_cast<std::size_t>(std::clamp(list.integer("count"), 0, most_rows)));
  const ug_om_segment::copying counted(store);  // hosts get copies of the texts, and a circle has one many times
  std::int32_t next_row = list.link("first");
  for (table_row& row : rows) {
    const stored_object record(store, next_row);
    if (!record.is("TBL_record")) break;
    const stored_object cells(store, record.link("cells"));
    std::int32_t next_cell = cells.is("TBL_list") ? cells.link("first") : -1;
    // `cells_left` runs down over all rows together, which bounds the whole walk even when several
    // rows lead to the same cells.
    for (std::int32_t column = 0; column < columns_ && cells_left > 0; ++column, --cells_left) {
      const stored_object cell(store, next_cell);
      if (!cell.is("TBL_string")) break;
      const char* text = cell.text("text");
      store.count_copy(text ? std::strlen(text) : 0);
      row.push_back(text);
      next_cell = cell.link("next");
    }
    next_row = record.link("next");
  }
  return rows;
}

const std::vector<ug_family_table::table_row>& ug_family_table::rows() {
  static const std::vector<table_row> none;
  const std::vector<table_row>* built = rows_.get(file().loading_lock(), [&] { return read_rows(); });
  return built ? *built : none;
}

const char* ug_family_table::cell(std::int32_t row, std::int32_t column) {
  // The row must be below row_count(); only the column may lie beyond the stored cells.
  const table_row& cells = rows()[static_cast<std::size_t>(row)];
  const char* text =
      static_cast<std::size_t>(column) < cells.size() ? cells[static_cast<std::size_t>(column)] : nullptr;
  return text ? text : "";
}

}  // namespace kelmug
