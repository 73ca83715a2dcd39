// Settings that are stored as objects: layer categories, the colour table, the font table.
#pragma once

#include "objects/entity.h"
#include "part/layers.h"

namespace kelmug {

class ug_rm_entity final : public ug_entity_details {
 public:
  std::int32_t GetType() override { return UG_TYPE_SETTINGS_RECORD; }

  enum kind : std::int32_t { layer_category = 12, font_table = 27, text_list = 42 };
  std::int32_t get_kind() const { return kind_; }

  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;
  void take_nested(record_cursor& in, const nested_record& record) override;

 private:
  std::int32_t kind_ = 0;
  layer_mask layers_;
  const char* description_ = nullptr;
};

/// Settings of an application: layers, display, modeling.
class ug_es_base_parameter final : public ug_entity_details {
 public:
  std::int32_t GetType() override { return 53; }

  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;

 private:
  void read_layers(record_cursor& in, bool as_fields);
  void take_display_settings(ug_part& part) const;
  void read_modeling_settings(record_cursor& in);

  // From the record areas, while the record is read.
  std::vector<std::int32_t> integers_;
  std::vector<double> numbers_;
};

}  // namespace kelmug
