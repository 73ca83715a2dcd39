#include "drafting/view_set.h"

#include <unordered_set>

#include "drafting/view.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

/// Those whose matrix another view in front of them has too.
std::unordered_set<const UG_ENTITY*> views_with_shared_matrix(const ug_class_descriptor& views) {
  std::unordered_set<const UG_ENTITY*> sharing;
  std::unordered_set<std::int32_t> matrices;
  for (std::int32_t i = 0; i < views.instance_count(); ++i) {
    const ug_view_base* view = as<ug_view_base>(views.instance(i));
    if (view->get_matrix_link() >= 0 && !matrices.insert(view->get_matrix_link()).second) sharing.insert(view);
  }
  return sharing;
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
  return guarded(static_cast<UG_MODELING_VIEW*>(nullptr), [&] {
    UG_MODELING_VIEW* shared = nullptr;
    std::unordered_set<const UG_ENTITY*> sharing;
    for (UG_ENTITY* entity : *GetViews()) {
      ug_view_base* view = static_cast<ug_view_base*>(entity);
      if (sharing.empty()) sharing = views_with_shared_matrix(view->stored_class());
      if (sharing.contains(view)) shared = view;
    }
    return shared;
  });
}

}  // namespace kelmug
