#pragma once

#include <kelmug/expressions.h>

#include <cstdint>
#include <vector>

#include "objects/entity.h"

namespace kelmug {

/// A text of annotations, tables and attributes, with places that show something of the model.
class ug_pmtext final : public ug_entity_details {
 public:
  std::int32_t GetType() override { return 218; }
  void read_record(record_cursor& in) override;

  const char* get_text() const { return text_; }  // lives as long as the part; null for none
  /// The annotation whose text it repeats, as an index of the segment; below 0 for none.
  std::int32_t get_tag_reference() const { return tag_reference_; }
  /// What the places in the text show, in order. What they point to lives as long as the part. Few hosts ask for it, so
  /// it is read when needed, and under the loading lock.
  std::vector<UG_TEXT_REFERENCE> read_references() const;

 private:
  std::int32_t tag_reference_ = -1;
  const char* text_ = nullptr;
};

}  // namespace kelmug
