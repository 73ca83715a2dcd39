/*
 * Declares a curve that hands out its poles and knots as pointers into memory of the segment, so
 * callers must neither free them nor use them after it is gone. The data arrives through
 * take_area, after the record itself.
 */
#pragma once

#include <kelmug/geometry.h>

#include <span>

#include "format/release.h"
#include "geometry/curve.h"

namespace kelmug {

class ug_bcurve final : public host_object<UG_TYPE_BCURVE, UG_BCURVE, UG_INTERFACE_BCURVE, ug_curve> {
 public:
  std::uint32_t GetOrder() override { return order_; }
  // Pointer and count are set even when the result is an error, which tells of a NaN among the
  // numbers.
  KELMUG_ERROR GetPoles(const double*& poles, std::uint32_t& count) override;
  KELMUG_ERROR GetKnots(const double*& knots, std::uint32_t& count) override;
  bool GetFormFlag() override { return form_flag_; }
  bool IsRational() override;
  KELMUG_ERROR GetEndPointDisplay(UG_END_POINT_DISPLAY*& display) override { return give_end_point_display(display); }

  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;
  void nested_record_failed() override {}  // it stays in its lists

 private:
  association_releases associated_since() const override { return {nx75, nx75}; }

  // Both live as long as the segment. A pole has four numbers.
  std::span<const double> poles_;
  std::span<const double> knots_;
  std::uint16_t order_ = 0;
  bool form_flag_ = false;
};

}  // namespace kelmug
