/*
 * Declares a set of views that takes only the head of its record on reading and has a lazy field
 * for its list.
 */
#pragma once

#include <kelmug/views.h>

#include "objects/entity.h"
#include "objects/iterator.h"
#include "objects/lazy.h"

namespace kelmug {

class ug_view_set final : public host_object<UG_TYPE_VIEW_SET, UG_VIEW_SET, UG_INTERFACE_VIEW_SET> {
 public:
  void read_record(record_cursor& in) override { in.head(*this); }

  UG_MODELING_VIEW* GetView() override;
  ug_iterator* GetViews() override;

 private:
  lazy<ug_iterator> views_;
};

}  // namespace kelmug
