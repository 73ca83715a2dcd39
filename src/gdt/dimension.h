#pragma once

#include <kelmug/dimensions.h>

#include <cstdint>
#include <memory>
#include <span>
#include <unordered_set>
#include <vector>

#include "annotations/drafted.h"
#include "objects/lazy.h"

namespace kelmug {

struct drawn_dimension;

class ug_annot_dimension final
    : public host_object<UG_TYPE_DIMENSION, UG_DIMENSION, UG_INTERFACE_DIMENSION, ug_drafted> {
 public:
  void read_record(record_cursor& in) override;

  // --- dimension.cpp ---
  KELMUG_ERROR GetData(std::uint32_t& kind, UG_DIMENSION_DATA& data) override;
  KELMUG_ERROR GetDataCopy(std::uint32_t& kind, UG_DIMENSION_DATA& data) override;
  KELMUG_ERROR GetPreferences(UG_DIMENSION_PREFERENCES*& preferences) override;
  KELMUG_ERROR GetValue(double& value) override;
  KELMUG_ERROR IsSuppressed(std::uint8_t& is_suppressed) override;

  // --- dimension_text.cpp ---
  KELMUG_ERROR GetTextCount(std::uint32_t& count) override;
  KELMUG_ERROR GetText(std::int32_t index, UG_DIMENSION_TEXT*& text) override;

  // --- product_definition.cpp ---
  const char* GetProductDefinitionName() override;
  std::uint32_t GetProductDefinitionNumber() override;
  KELMUG_ERROR GetAssociatedObjects(std::uint32_t& count, UG_ASSOCIATED_OBJECT*& objects) override;
  KELMUG_ERROR GetBackgroundFill(std::uint8_t& is_filled, UG_COLOR*& color) override;

  /// All that it draws; null when it can't be read, and while it is being read.
  const drawn_dimension* content();

 private:
  const drawn_dimension& need_content();  // the same for operations that fail without it
  std::span<UG_DIMENSION_TEXT> composed_texts();

  lazy<std::shared_ptr<const drawn_dimension>> drawn_;
  lazy<std::vector<UG_ASSOCIATED_OBJECT>> geometry_;  // for which it holds
};

/// Those that stand in the text of another one.
std::unordered_set<const ug_entity*> find_dimensions_in_texts(ug_part& part);

}  // namespace kelmug
