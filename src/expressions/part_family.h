/*
 * Declares the object through which hosts see a part family. It points to its columns, table and
 * spreadsheet without freeing them, and a table or spreadsheet that wasn't found stays null, so
 * each use has to check it.
 */
#pragma once

#include <kelmug/expressions.h>

#include <vector>

#include "objects/entity.h"
#include "objects/lazy.h"
#include "platform/wide_text.h"

namespace kelmug {

class ug_family_attribute;
class ug_family_table;
class ug_spreadsheet;

class ug_part_family final : public host_object<UG_TYPE_PART_FAMILY, UG_PART_FAMILY, UG_INTERFACE_PART_FAMILY> {
 public:
  void GetNumRows(std::uint32_t& count) override;
  void GetNumColumns(std::uint32_t& count) override;
  KELMUG_ERROR GetFamilyAttribute(std::int32_t index, UG_FAMILY_ATTRIBUTE& attribute) override;
  KELMUG_ERROR GetColumn(std::int32_t column, std::int32_t& count, char**& cells) override;
  KELMUG_ERROR GetRow(std::int32_t row, std::int32_t& count, char**& cells) override;
  KELMUG_ERROR ExportSpreadsheet(const ug_wchar* path) override;
  const ug_wchar* GetRecordText() override;

  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;

 private:
  // In the order of the links, which is the index that GetFamilyAttribute takes.
  std::vector<ug_family_attribute*> attributes_;
  ug_family_table* table_ = nullptr;
  ug_spreadsheet* spreadsheet_ = nullptr;
  const char* text_ = nullptr;
  // Made from `text_` when GetRecordText() is first called.
  lazy<wide_string> wide_text_;
};

}  // namespace kelmug
