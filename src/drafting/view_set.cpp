#include "drafting/view_set.h"

#include "drafting/view.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

/// Whether a view in front of this one has the same matrix.
bool shares_matrix(const ug_view_base& view) {
  const ug_class_descriptor& views = view.stored_class();
  for (std::int32_t i = 0; i < view.get_object_index() - views.first_index(); ++i) {
    const ug_view_base* other = as<ug_view_base>(views.instance(i));
    if (view.get_matrix_link() >= 0 && other->get_matrix_link() == view.get_matrix_link()) return true;
  }
  return false;
}

}  // namespace

UG_ITERATOR* ug_view_set::GetViews() {
  return list_for_host(file().loading_lock(), views_, [&] {
    object_list views;
    for (const std::int32_t link : stored_object(segment(), get_object_index()).links("views")) {
      if (ug_view_base* view = as<ug_view_base>(segment().object_at(link))) views.add(view);
    }
    return ug_iterator(std::move(views));
  });
}

UG_MODELING_VIEW* ug_view_set::GetView() {
  UG_MODELING_VIEW* shared = nullptr;
  for (UG_ENTITY* entity : *GetViews()) {
    ug_view_base* view = static_cast<ug_view_base*>(entity);
    if (shares_matrix(*view)) shared = view;
  }
  return shared;
}

}  // namespace kelmug
