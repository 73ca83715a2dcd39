// What stands in a table, put together from its sections, rows, columns and cells.
#pragma once

#include <kelmug/drawings.h>

#include <cstdint>
#include <map>
#include <utility>
#include <vector>

#include "annotations/view_plane.h"
#include "objects/segment.h"

namespace kelmug {

class stored_fields;

struct table_section {
  bool is_known = false;  // the list can have an object of another kind, which has no rows
  UG_TABNOT_SECTION_DATA data = {0, 0, 1, 0, 1, 2, 0};
  std::int32_t row_count = 0;  // with header rows
  std::vector<UG_SYMBOL_PLACEMENT> leaders;
  point3 origin = {};
  UG_MATRIX* matrix = nullptr;
};

struct table_cell {
  bool is_known = false;
  UG_TABNOT_CELL_DATA data = {};
  std::vector<UG_ENTITY*> merged;  // cells that it covers
};

struct table_row {
  bool is_known = false;
  double height = 0;
  std::vector<const table_cell*> cells;
};

/// A damaged list can name one object many times, so each is read once.
struct table_content {
  std::vector<const table_section*> sections;
  std::vector<std::int64_t> rows_before;  // how many rows stand in front of each section
  std::vector<const table_row*> rows, header_rows;
  std::vector<double> column_widths;

  // By object index.
  std::map<std::int32_t, table_section> known_sections;
  std::map<std::int32_t, table_row> known_rows;
  std::map<std::int32_t, table_cell> known_cells;

  /// Positions of merged cells as seen from a section, by cell and the number of rows in front of that section.
  mutable std::map<std::pair<const table_cell*, std::int64_t>, UG_CELL_POSITION*> merged_in_sections;
};

/// Without header rows.
std::int64_t row_count_of(const table_content& table, const table_section& section);

/// Used under the loading lock.
void read_table(ug_om_segment& segment, std::int32_t table, table_content& content);

}  // namespace kelmug
