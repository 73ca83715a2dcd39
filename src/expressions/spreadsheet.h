#pragma once

#include <cstdint>

#include "objects/entity.h"
#include "platform/wide_text.h"

namespace kelmug {

/// The spreadsheet in which a part family was edited. The file keeps it beside the part's data.
class ug_spreadsheet final : public ug_entity_details {
 public:
  std::int32_t GetType() override { return 213; }
  void read_record(record_cursor& in) override;

  /// Writes it as a file that office programs open: 0, 17 when there is none, 12 when it can't be written.
  KELMUG_ERROR save_as(wide_view path) const;

 private:
  const char* stored_name_ = nullptr;  // under which the file keeps it
};

}  // namespace kelmug
