// Tables of drawings and of the model, and parts lists.
//
// In the file a table consists of sections, rows, columns and cells, each an object of its own. A load reads which views
// show a table; the rest is read in place when a host asks.
#pragma once

#include <kelmug/drawings.h>

#include <cstdint>
#include <memory>

#include "annotations/drafted.h"
#include "annotations/shown_definitions.h"
#include "objects/lazy.h"
#include "objects/typed_object.h"

namespace kelmug {

struct table_content;

class ug_tabular_note;

/// A section, row or column. Views show a table through its sections.
class ug_table_part final : public ug_drafted {
 public:
  std::int32_t GetType() override { return UG_TYPE_TABLE; }
  void read_record(record_cursor& in) override {
    read_head(in);
    set(listed, false);
  }

  ug_tabular_note* get_table() const { return table_; }  // of a section; null when no table has it
  void set_table(ug_tabular_note* table) { table_ = table; }

 private:
  ug_tabular_note* table_ = nullptr;
};

/// The table to which a section belongs, or that the object is; null for other objects, and for sections of none.
ug_tabular_note* table_of(ug_entity& object);

using ug_table_cell = ug_typed_object<218>;

class ug_tabular_note : public host_object<UG_TYPE_TABLE, UG_TABNOT, UG_INTERFACE_TABNOT, ug_drafted> {
 public:
  ug_tabular_note() = default;
  explicit ug_tabular_note(std::int32_t kind) : kind_(kind) {}

  std::int32_t GetSubType() override { return kind_; }
  void read_record(record_cursor& in) override;

  std::int32_t GetNumSections() override;
  std::int32_t GetNumHeaderRows() override;
  std::int32_t GetNumRows() override;
  KELMUG_ERROR GetNumSectionRows(std::int32_t section, std::uint32_t& count) override;
  std::int32_t GetNumColumns() override;
  KELMUG_ERROR GetSectionData(std::int32_t section, UG_TABNOT_SECTION_DATA*& data) override;
  KELMUG_ERROR GetCell(std::int32_t row, std::int32_t column, std::uint8_t header, UG_TABNOT_CELL_DATA*& cell) override;
  KELMUG_ERROR GetSectionCell(std::int32_t section, std::int32_t row, std::int32_t column,
                              UG_TABNOT_CELL_DATA*& cell) override;
  KELMUG_ERROR GetHeaderCell(std::int32_t row, std::int32_t column, UG_TABNOT_CELL_DATA*& cell) override;
  double GetRowHeight(std::int32_t row, std::uint8_t header) override;
  KELMUG_ERROR GetSectionRowHeight(std::int32_t section, std::int32_t row, double& height) override;
  KELMUG_ERROR GetHeaderRowHeight(std::int32_t row, double& height) override;
  double GetColumnWidth(std::int32_t column) override;
  void GetOrigin(double* point) override;
  KELMUG_ERROR GetSectionLeaders(std::int32_t section, std::int32_t& count, UG_SYMBOL_PLACEMENT*& leaders) override;
  KELMUG_ERROR GetSectionOrigin(std::int32_t section, double* point) override;
  UG_MATRIX* GetMatrix() override;
  KELMUG_ERROR GetSuppressionStatus(std::uint8_t& is_suppressed) override;
  const char* GetProductDefinitionName() override;
  std::uint32_t GetProductDefinitionValue() override;

  bool is_in_title_block() const { return is_in_title_block_; }
  void set_in_title_block() { is_in_title_block_ = true; }

 private:
  const table_content& content();
  const shown_definitions::definition& definition() const;

  const std::int32_t kind_ = 0;
  std::int32_t first_section_ = -1;  // object index
  bool is_in_title_block_ = false;
  lazy<std::shared_ptr<const table_content>> content_;
};

class ug_parts_list final : public ug_tabular_note, public UG_PLIST {
 public:
  std::int32_t GetType() override { return UG_TYPE_PARTS_LIST; }
  std::int32_t GetSubType() override { return ug_entity_details::GetSubType(); }
  void* as_interface(UG_INTERFACE wanted) override;
  void read_record(record_cursor& in) override;

  void GetSettings(UG_PLIST_SETTINGS*& settings) override;
  UG_TABNOT* GetTable() override { return this; }
  void GetOptionFlags(UG_PLIST_OPTIONS*& options) override;
};

}  // namespace kelmug
