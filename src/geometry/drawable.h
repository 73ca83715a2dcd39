// What points and curves have in common: how they are shown, and on which views and sheets.
#pragma once

#include <cstdint>
#include <span>

#include "objects/entity.h"

namespace kelmug {

/// Reads what stands in front of the own fields of points, curves and datums, and takes from the lists what they don't
/// show. Annotations can't refer to an object in one of the given statuses.
record_head read_geometry_head(record_cursor& in, ug_entity_details& object,
                               std::span<const std::uint16_t> untargeted_statuses);
/// What the display data of geometry tell besides; `in.views()` are those that show the object. Its colour is compared
/// with the default of `defaults_of`, or with that of its own type.
void set_geometry_display(record_cursor& in, const display_data& data, ug_entity_details& object,
                          std::int32_t defaults_of = -1);

class ug_drawable : public ug_entity_details {
 public:
  void take_area(record_cursor& in, const record_area& area) override;
  void nested_record_failed() override { set(listed, false); }

  /// Object index of the matrix of the drawing sheet that the object is drawn on, or -1.
  std::int32_t get_sheet_matrix() const { return sheet_matrix_; }

 protected:
  /// Reads what stands in front of the object's own fields, as `read_geometry_head`.
  void read_prologue(record_cursor& in, std::span<const std::uint16_t> untargeted_statuses);
  /// Takes the object index of a matrix that a record area names. The first is that of the sheet.
  virtual void take_matrix(std::int32_t link) {
    if (sheet_matrix_ < 0) sheet_matrix_ = link;
  }

 private:
  std::int32_t sheet_matrix_ = -1;
};

}  // namespace kelmug
