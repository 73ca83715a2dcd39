#pragma once

#include <cstdint>
#include <vector>

#include "objects/entity.h"
#include "objects/lazy.h"

namespace kelmug {

/// The table of a part family. Its cells are many small objects, which are read when somebody asks for one.
class ug_family_table final : public ug_entity_details {
 public:
  std::int32_t GetType() override { return 1441; }
  bool wants_type_index() const override { return is_table_; }
  void read_record(record_cursor& in) override;

  bool is_family_table() const { return is_table_; }
  std::int32_t column_count() const { return columns_; }
  std::int32_t row_count() { return static_cast<std::int32_t>(rows().size()); }
  /// An empty text for a cell that the file lacks.
  const char* cell(std::int32_t row, std::int32_t column);

 private:
  using table_row = std::vector<const char*>;  // shorter when the last cells are missing

  const std::vector<table_row>& rows();
  std::vector<table_row> read_rows() const;

  bool is_table_ = false;
  std::int32_t columns_ = 0;
  std::int32_t first_list_ = -1;
  lazy<std::vector<table_row>> rows_;
};

}  // namespace kelmug
