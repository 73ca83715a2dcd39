// Pieces that are left out of views on sheets. These are rare, so all of it is read in place when a host asks.
#pragma once

#include <kelmug/drawings.h>

#include "objects/entity.h"
#include "objects/iterator.h"
#include "objects/lazy.h"

namespace kelmug {

class ug_drawing_view_break final
    : public host_object<UG_TYPE_DRAFTING_VIEW_BREAK, UG_DRAFTING_VIEW_BREAK, UG_INTERFACE_DRAFTING_VIEW_BREAK> {
 public:
  void read_record(record_cursor& in) override { in.head(*this); }
  void take_area(record_cursor& in, const record_area& area) override;

  KELMUG_ERROR GetBreakType(std::uint32_t& type) override;
  KELMUG_ERROR GetBreakLineOrientation(std::uint32_t& orientation) override;
  KELMUG_ERROR GetBreakLines(UG_ITERATOR*& lines) override;
  std::uint8_t GetFlag() override;

 private:
  ug_iterator* break_lines();

  lazy<ug_iterator> lines_;
};

class ug_drawing_break_line final : public host_object<UG_TYPE_DRAFTING_VIEW_BREAK_LINE, UG_DRAFTING_VIEW_BREAK_LINE,
                                                       UG_INTERFACE_DRAFTING_VIEW_BREAK_LINE> {
 public:
  KELMUG_ERROR GetCurve(UG_ENTITY*& curve) override;
  KELMUG_ERROR GetCurves(UG_ITERATOR*& curves) override;
  KELMUG_ERROR GetAnnotation(UG_ENTITY*& annotation) override;

  /// 0 to 3, from the sides on which it lies.
  std::uint32_t read_orientation();

 private:
  std::int32_t read_slice();

  lazy<ug_iterator> curves_;
};

/// Breaks that a view names through the object of that index. Used under the loading lock.
ug_iterator read_view_breaks(ug_om_segment& segment, std::int32_t break_data);

}  // namespace kelmug
