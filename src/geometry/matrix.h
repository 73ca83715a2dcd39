#pragma once

#include <kelmug/geometry.h>

#include "objects/entity.h"

namespace kelmug {

/// An orientation. The third axis is never stored: it follows from the others.
class ug_matrix final : public host_object<UG_TYPE_MATRIX, UG_MATRIX, UG_INTERFACE_MATRIX> {
 public:
  void GetXDirection(double* direction) override;
  void GetYDirection(double* direction) override;
  void GetZDirection(double* direction) override;

  void read_record(record_cursor& in) override;

 private:
  double x_[3] = {};
  double y_[3] = {};
};

/// Number of the matrix that a record area names; -1 for none.
std::int32_t find_matrix(const record_cursor& in, const record_area& area);
/// The matrix of that number, or one without directions when there is none.
ug_matrix& matrix_at(const ug_om_segment& segment, std::int32_t link);
/// The same for hosts, who learn that an object has none.
KELMUG_ERROR give_matrix(const ug_om_segment& segment, std::int32_t link, UG_MATRIX*& matrix);

}  // namespace kelmug
