#pragma once

#include <kelmug/gdt.h>

#include <cstdint>
#include <vector>

#include "annotations/drafted.h"
#include "annotations/view_plane.h"

namespace kelmug {

/// What shows a tolerance, a datum or a datum target in the model. Features hand out what it draws.
class ug_tolerance_instance final : public ug_drafted {
 public:
  enum type_code : std::int32_t { of_tolerance = 248, of_datum = 2481, of_target = 2482 };

  explicit ug_tolerance_instance(type_code type) : type_(type) {}

  std::int32_t GetType() override { return type_; }
  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;
  /// Those of tolerances and targets are in the views that name them.
  bool is_in_every_view() override { return type_ == of_datum && ug_drafted::is_in_every_view(); }

  bool is_of_tolerance() const { return type_ == of_tolerance; }
  UG_MATRIX* get_matrix() const;
  /// What views list in its place; null for nothing.
  ug_entity* get_shown_object() const { return segment().object_at(shown_object_); }
  const std::vector<double>& get_dimension_values() const { return dimension_values_; }
  std::int32_t get_annotation() const { return annotation_; }        // that is the symbol of a datum
  std::int32_t get_control_frame() const { return control_frame_; }  // object index; -1 for none
  /// What each dimension says: "12.5  ". Used under the loading lock, as the next ones.
  std::vector<const char*> read_dimension_texts();
  std::vector<UG_SYMBOL_PLACEMENT> read_placements();
  std::vector<UG_DIMENSION_DATA> read_dimensions();
  /// What it draws besides, of a datum or a target. Without a matrix its points are in the part.
  UG_DIMENSION_DATA read_symbol();

 private:
  void draw_datum(UG_DIMENSION_DATA& data);
  void draw_target(UG_DIMENSION_DATA& data);

  const type_code type_;
  std::int32_t shown_object_ = -1;  // object indexes; -1 for none
  std::int32_t matrix_ = -1;
  std::int32_t point_ = -1;
  std::int32_t text_data_ = -1;
  std::int32_t annotation_ = -1;
  std::int32_t control_frame_ = -1;
  std::vector<std::int32_t> leaders_;
  std::vector<ug_drafted*> dimensions_;
  std::vector<double> dimension_values_;
};

}  // namespace kelmug
