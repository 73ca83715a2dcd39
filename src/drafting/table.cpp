/*
 * Answers questions about tables: their sections, rows, columns, cells, and the views that show
 * them. read_record does the light part when the part is read: it claims the sections for the
 * table and takes views and view dependence from the first one. Cells and sizes wait for
 * content(), on which most getters rest. Rows are counted in two ways, through the whole table or
 * from the start of a section, and find_row turns the second into the first. Getters that return
 * an error code report a wrong index that way, while those that return a plain value give 0 or
 * null.
 */
#include "drafting/table.h"

#include <mutex>

#include "drafting/table_content.h"
#include "objects/find_or_make.h"
#include "objects/hand_out.h"
#include "objects/put_together.h"

namespace kelmug {
namespace {

/// A row of a section, and how many rows stand before that section.
struct section_row {
  const table_row* row = nullptr;
  std::int64_t before = 0;
};
// With 10 rows before the section, its row 2 is row 12 of the table. The row is null when there is
// none.
section_row find_row(const table_content& table, std::int32_t section, std::int32_t row) {
  const table_section* const wanted = value_at(table.sections, section);
  // Without the check against the section's own count, a row past its end would be found in the
  // next section. A section that isn't known has no count to check.
  if (!wanted || row < 0 || (wanted->is_known && row >= row_count_of(table, *wanted))) return {};
  const std::int64_t before = value_at(table.rows_before, section);
  return {value_at(table.rows, before + row), before};
}

/// Null for a cell that isn't there.
const table_cell* find_cell(const table_row& row, std::int32_t column) {
  // The row has to be known before its cells count for anything.
  const table_cell* const cell = row.is_known ? value_at(row.cells, column) : nullptr;
  return cell && cell->is_known ? cell : nullptr;
}

const std::vector<const table_row*>& rows_of(const table_content& table, bool header) {
  return header ? table.header_rows : table.rows;
}

}  // namespace

ug_tabular_note* table_of(ug_entity& object) {
  // A part gives the table that claimed it in read_record, which is null if none did. Any other
  // object has to be a table itself.
  auto* part = as<ug_table_part>(&object);
  return part ? part->get_table() : as<ug_tabular_note>(&object);
}

void ug_tabular_note::read_record(record_cursor& in) {
  read_head(in);
  std::vector<field_value> values;
  read_own_layers(in, values);  // one that can't be read to its end keeps what came before
  const std::vector<std::int32_t> sections = stored_fields(values).links("sections");
  for (const std::int32_t link : sections) {
    auto* section = read_as<ug_table_part>(segment(), link);
    if (!section || section->get_table()) continue;  // a damaged file can name one again and again
    // The first table to name a section gets it; this mark is also what stops the second visit.
    section->set_table(this);
    // Only the first section decides on views, view dependence and first_section_. If another
    // table already had it, the loop went on before this point and these stay as they were.
    if (link != sections.front()) continue;
    first_section_ = link;
    UG_ITERATOR* views = nullptr;
    if (section->GetViews(views) == KELMUG_OK) {
      std::vector<ug_entity*> shown_in;  // as they are: to complete them would read all drawings
      for (UG_ENTITY* view : static_cast<ug_iterator*>(views)->objects()) {
        shown_in.push_back(static_cast<ug_entity*>(view));
      }
      set_views(shown_in, false);
    }
    set(view_dependent, section->IsViewDependent() != 0);
  }
}

const table_content& ug_tabular_note::content() {
  // Handed out when the content can't be made. As it is static, the reference stays valid, and the
  // getters see a table without rows instead of having to test for null.
  static const table_content nothing;
  const table_content* const made = put_together(*this, content_, [&] {
    auto content = std::make_shared<table_content>();
    read_table(segment(), get_object_index(), *content);
    return content;
  });
  return made ? *made : nothing;
}

std::int32_t ug_tabular_note::GetNumSections() { return static_cast<std::int32_t>(content().sections.size()); }
std::int32_t ug_tabular_note::GetNumHeaderRows() { return static_cast<std::int32_t>(content().header_rows.size()); }
std::int32_t ug_tabular_note::GetNumRows() { return static_cast<std::int32_t>(content().rows.size()); }
std::int32_t ug_tabular_note::GetNumColumns() { return static_cast<std::int32_t>(content().column_widths.size()); }

KELMUG_ERROR ug_tabular_note::GetNumSectionRows(std::int32_t section, std::uint32_t& count) {
  // Set before the guard, so that the caller has a 0 even if the reading fails.
  count = 0;
  return guarded(KELMUG_READ_FAILED, [&] {
    const table_section* const wanted = value_at(content().sections, section);
    if (wanted) count = static_cast<std::uint32_t>(row_count_of(content(), *wanted));
    return wanted ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
  });
}

KELMUG_ERROR ug_tabular_note::GetSectionData(std::int32_t section, UG_TABNOT_SECTION_DATA*& data) {
  data = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    const table_section* const wanted = value_at(content().sections, section);
    // A section that exists but isn't known is no error: the caller gets KELMUG_OK and null.
    if (wanted && wanted->is_known) data = host_record(wanted->data);
    return wanted ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
  });
}

KELMUG_ERROR ug_tabular_note::GetCell(std::int32_t row, std::int32_t column, std::uint8_t header,
                                      UG_TABNOT_CELL_DATA*& cell) {
  cell = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    const table_row* const wanted = value_at(rows_of(content(), header), row);
    // The column is checked against the table's widths and not the row's cells. A place inside the
    // table that has no cell thus gives KELMUG_OK with null, and one outside gives an error.
    if (!wanted || !item_at(content().column_widths, column)) return KELMUG_INVALID_PARAMETER;
    if (const table_cell* found = find_cell(*wanted, column)) cell = host_record(found->data);
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_tabular_note::GetSectionCell(std::int32_t section, std::int32_t row, std::int32_t column,
                                             UG_TABNOT_CELL_DATA*& cell) {
  cell = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    const table_content& table = content();
    const section_row wanted = find_row(table, section, row);
    if (!wanted.row || !item_at(table.column_widths, column)) return KELMUG_INVALID_PARAMETER;
    const table_cell* const found = find_cell(*wanted.row, column);
    if (!found) return KELMUG_OK;
    // A copy, because the cell in the content also serves GetCell, which counts rows through the
    // whole table.
    UG_TABNOT_CELL_DATA data = found->data;
    // Merged positions are stored with rows of the table. In a section with 10 rows before it, row
    // 12 has to become 2. The first section needs no change.
    if (data.merged_count > 0 && wanted.before > 0) {
      const std::lock_guard lock(file().loading_lock());
      // Kept under the cell and its offset, so that asking again finds the same positions instead
      // of keeping another array in the segment.
      data.merged = find_or_make(table.merged_in_sections, {found, wanted.before}, [&] {
        const ug_om_segment::copying counted(segment());
        std::vector<UG_CELL_POSITION> positions(data.merged, data.merged + data.merged_count);
        for (UG_CELL_POSITION& position : positions) position.row -= static_cast<std::uint32_t>(wanted.before);
        return segment().keep(positions);
      });
    }
    cell = host_record(data);
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_tabular_note::GetHeaderCell(std::int32_t row, std::int32_t column, UG_TABNOT_CELL_DATA*& cell) {
  return GetCell(row, column, 1, cell);
}

double ug_tabular_note::GetRowHeight(std::int32_t row, std::uint8_t header) {
  const table_row* const found = value_at(rows_of(content(), header), row);
  return found ? found->height : 0;
}

KELMUG_ERROR ug_tabular_note::GetSectionRowHeight(std::int32_t section, std::int32_t row, double& height) {
  return guarded(KELMUG_READ_FAILED, [&] {
    const table_row* const found = find_row(content(), section, row).row;
    // Whether the row was found decides on the error, not the height, since 0 can also be a stored
    // height.
    return hand_out(found ? found->height : 0, height, found, KELMUG_INVALID_PARAMETER);
  });
}

KELMUG_ERROR ug_tabular_note::GetHeaderRowHeight(std::int32_t row, double& height) {
  return guarded(KELMUG_READ_FAILED, [&] {
    // GetRowHeight gives 0 for a missing row, so the row itself is looked up again to tell that
    // from a real 0.
    return hand_out(GetRowHeight(row, 1), height, item_at(content().header_rows, row), KELMUG_INVALID_PARAMETER);
  });
}

double ug_tabular_note::GetColumnWidth(std::int32_t column) { return value_at(content().column_widths, column); }

KELMUG_ERROR ug_tabular_note::GetSectionLeaders(std::int32_t section, std::int32_t& count,
                                                UG_SYMBOL_PLACEMENT*& leaders) {
  count = 0;
  leaders = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    const table_section* const wanted = value_at(content().sections, section);
    if (wanted) leaders = host_records(wanted->leaders, count);
    return wanted ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
  });
}

KELMUG_ERROR ug_tabular_note::GetSectionOrigin(std::int32_t section, double* point) {
  return guarded(KELMUG_READ_FAILED, [&] {
    const table_section* const wanted = value_at(content().sections, section);
    // A wrong section still writes a point, the default one, along with the error.
    give_vector(wanted ? wanted->origin : point3{}, point);
    return wanted ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
  });
}

// Drops the error code: for a table without sections the caller can't tell the default point from
// a real origin.
void ug_tabular_note::GetOrigin(double* point) { GetSectionOrigin(0, point); }

UG_MATRIX* ug_tabular_note::GetMatrix() {
  const table_section* const first = value_at(content().sections, 0);
  return first ? first->matrix : nullptr;
}

KELMUG_ERROR ug_tabular_note::GetSuppressionStatus(std::uint8_t& is_suppressed) {
  // Works with the link from read_record, so the cells needn't be read for it.
  return give_suppression(first_section_, is_suppressed);
}

/// A product definition names the section through which the table is shown.
const shown_definitions::definition& ug_tabular_note::definition() const {
  const ug_entity* section = segment().try_object_at(first_section_);
  // The section is asked first, then the table itself if the section can't be had or its
  // definition isn't owned.
  const shown_definitions::definition& shown = definition_of(section ? *section : *this);
  return shown.is_owned ? shown : definition_of(*this);
}

const char* ug_tabular_note::GetProductDefinitionName() { return definition().name; }
std::uint32_t ug_tabular_note::GetProductDefinitionValue() { return definition().number; }

}  // namespace kelmug
