#include "drafting/table.h"

#include <algorithm>
#include <mutex>
#include <span>
#include <utility>

#include "drafting/table_content.h"
#include "objects/guard.h"
#include "objects/host_memory.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

template <class List>
bool has_index(const List& list, std::int64_t index) {
  return index >= 0 && index < static_cast<std::int64_t>(list.size());
}

/// A row of a section, and how many rows stand before that section.
struct section_row {
  const table_row* row = nullptr;
  std::int64_t before = 0;
};
section_row find_row(const table_content& table, std::int32_t section, std::int32_t row) {
  if (!has_index(table.sections, section) || row < 0) return {};
  const std::int64_t before = table.rows_before[static_cast<std::size_t>(section)];
  const table_section& wanted = *table.sections[static_cast<std::size_t>(section)];
  if (wanted.is_known && row >= row_count_of(table, wanted)) return {};
  if (!has_index(table.rows, before + row)) return {};
  return {table.rows[static_cast<std::size_t>(before + row)], before};
}

const table_cell* find_cell(const table_row& row, std::int32_t column) {
  if (!row.is_known || !has_index(row.cells, column)) return nullptr;
  const table_cell* cell = row.cells[static_cast<std::size_t>(column)];
  return cell->is_known ? cell : nullptr;
}

/// Null for a cell that isn't there.
KELMUG_ERROR give_cell(const table_row& row, std::int32_t column, UG_TABNOT_CELL_DATA*& to) {
  const table_cell* cell = find_cell(row, column);
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    if (cell) to = host_record(cell->data);
    return KELMUG_OK;
  });
}

}  // namespace

ug_tabular_note* table_of(ug_entity& object) {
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
    section->set_table(this);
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
  static const table_content nothing;
  const table_content* known = guarded(static_cast<const table_content*>(nullptr), [&] {
    const auto* made = content_.get(file().loading_lock(), [&]() -> std::shared_ptr<const table_content> {
      const ug_om_segment::copying counted(segment());
      auto content = std::make_shared<table_content>();
      read_table(segment(), get_object_index(), *content);
      return content;
    });
    return made ? made->get() : nullptr;
  });
  return known ? *known : nothing;
}

std::int32_t ug_tabular_note::GetNumSections() { return static_cast<std::int32_t>(content().sections.size()); }
std::int32_t ug_tabular_note::GetNumHeaderRows() { return static_cast<std::int32_t>(content().header_rows.size()); }
std::int32_t ug_tabular_note::GetNumRows() { return static_cast<std::int32_t>(content().rows.size()); }
std::int32_t ug_tabular_note::GetNumColumns() { return static_cast<std::int32_t>(content().column_widths.size()); }

KELMUG_ERROR ug_tabular_note::GetNumSectionRows(std::int32_t section, std::uint32_t& count) {
  count = 0;
  const table_content& table = content();
  if (!has_index(table.sections, section)) return KELMUG_INVALID_PARAMETER;
  count = static_cast<std::uint32_t>(row_count_of(table, *table.sections[static_cast<std::size_t>(section)]));
  return KELMUG_OK;
}

KELMUG_ERROR ug_tabular_note::GetSectionData(std::int32_t section, UG_TABNOT_SECTION_DATA*& data) {
  data = nullptr;
  const table_content& table = content();
  if (!has_index(table.sections, section)) return KELMUG_INVALID_PARAMETER;
  const table_section& wanted = *table.sections[static_cast<std::size_t>(section)];
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    if (wanted.is_known) data = host_record(wanted.data);
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_tabular_note::GetCell(std::int32_t row, std::int32_t column, std::uint8_t header,
                                      UG_TABNOT_CELL_DATA*& cell) {
  cell = nullptr;
  const table_content& table = content();
  const std::vector<const table_row*>& rows = header ? table.header_rows : table.rows;
  if (!has_index(table.column_widths, column) || !has_index(rows, row)) return KELMUG_INVALID_PARAMETER;
  return give_cell(*rows[static_cast<std::size_t>(row)], column, cell);
}

KELMUG_ERROR ug_tabular_note::GetSectionCell(std::int32_t section, std::int32_t row, std::int32_t column,
                                             UG_TABNOT_CELL_DATA*& cell) {
  cell = nullptr;
  const table_content& table = content();
  const section_row found = find_row(table, section, row);
  if (!has_index(table.column_widths, column) || !found.row) return KELMUG_INVALID_PARAMETER;
  if (const KELMUG_ERROR error = give_cell(*found.row, column, cell)) return error;
  if (!cell || cell->merged_count == 0 || found.before == 0) return KELMUG_OK;

  host_owned<UG_TABNOT_CELL_DATA> owned(std::exchange(cell, nullptr));
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    const std::lock_guard lock(file().loading_lock());
    UG_CELL_POSITION*& merged = table.merged_in_sections[{find_cell(*found.row, column), found.before}];
    if (!merged) {
      const ug_om_segment::copying counted(segment());
      std::vector<UG_CELL_POSITION> positions(owned[0].merged, owned[0].merged + owned[0].merged_count);
      for (UG_CELL_POSITION& position : positions) position.row -= static_cast<std::uint32_t>(found.before);
      merged = segment().keep(positions);
    }
    owned[0].merged = merged;
    cell = owned.release();
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_tabular_note::GetHeaderCell(std::int32_t row, std::int32_t column, UG_TABNOT_CELL_DATA*& cell) {
  return GetCell(row, column, 1, cell);
}

double ug_tabular_note::GetRowHeight(std::int32_t row, std::uint8_t header) {
  const table_content& table = content();
  const std::vector<const table_row*>& rows = header ? table.header_rows : table.rows;
  return has_index(rows, row) ? rows[static_cast<std::size_t>(row)]->height : 0;
}

KELMUG_ERROR ug_tabular_note::GetSectionRowHeight(std::int32_t section, std::int32_t row, double& height) {
  const table_row* found = find_row(content(), section, row).row;
  height = found ? found->height : 0;
  return found ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
}

KELMUG_ERROR ug_tabular_note::GetHeaderRowHeight(std::int32_t row, double& height) {
  height = GetRowHeight(row, 1);
  return has_index(content().header_rows, row) ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
}

double ug_tabular_note::GetColumnWidth(std::int32_t column) {
  const std::vector<double>& widths = content().column_widths;
  return has_index(widths, column) ? widths[static_cast<std::size_t>(column)] : 0;
}

KELMUG_ERROR ug_tabular_note::GetSectionLeaders(std::int32_t section, std::int32_t& count,
                                                UG_SYMBOL_PLACEMENT*& leaders) {
  count = 0;
  leaders = nullptr;
  const table_content& table = content();
  if (!has_index(table.sections, section)) return KELMUG_INVALID_PARAMETER;
  const std::vector<UG_SYMBOL_PLACEMENT>& found = table.sections[static_cast<std::size_t>(section)]->leaders;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    leaders = host_records(found, count);
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_tabular_note::GetSectionOrigin(std::int32_t section, double* point) {
  const table_content& table = content();
  const bool is_there = has_index(table.sections, section);
  give_vector(is_there ? table.sections[static_cast<std::size_t>(section)]->origin : point3{}, point);
  return is_there ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
}

void ug_tabular_note::GetOrigin(double* point) { GetSectionOrigin(0, point); }

UG_MATRIX* ug_tabular_note::GetMatrix() {
  const table_content& table = content();
  return table.sections.empty() ? nullptr : table.sections[0]->matrix;
}

KELMUG_ERROR ug_tabular_note::GetSuppressionStatus(std::uint8_t& is_suppressed) {
  return give_suppression(first_section_, is_suppressed);
}

/// A product definition names the section through which the table is shown.
const shown_definitions::definition& ug_tabular_note::definition() const {
  const ug_entity* section = segment().try_object_at(first_section_);
  const shown_definitions::definition& shown = definition_of(section ? *section : *this);
  return shown.is_owned ? shown : definition_of(*this);
}

const char* ug_tabular_note::GetProductDefinitionName() { return definition().name; }
std::uint32_t ug_tabular_note::GetProductDefinitionValue() { return definition().number; }

}  // namespace kelmug
