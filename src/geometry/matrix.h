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

}  // namespace kelmug
