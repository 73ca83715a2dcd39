/*
 * Answers what a set of views holds. GetViews follows the links stored with the set and keeps
 * those that lead to views. GetView picks from that list with the help of a table for the whole
 * part, which marks views by the matrices that they link to.
 */
#include "drafting/view_set.h"

#include <unordered_set>

#include "drafting/view.h"
#include "part/part.h"
#include "part/part_data.h"

namespace kelmug {
namespace {

/// Views whose matrix another view in front of them has too.
struct views_with_shared_matrix final : part_data {
  explicit views_with_shared_matrix(ug_part& part) {
    ug_om_segment* main = part.get_segment(main_store);
    const ug_class_descriptor* stored = main ? main->find_class_by_names("UGS::VIEW_base", "VIEW_base") : nullptr;
    std::unordered_set<std::int32_t> matrices;
    for (std::int32_t i = 0; stored && i < stored->instance_count(); ++i) {
      const ug_view_base* view = as<ug_view_base>(stored->instance(i));
      // The insertion fails if an earlier instance had the same link. With links 5, 7 and 5 only
      // the third view is marked, and negative links never count as shared.
      if (view->get_matrix_link() >= 0 && !matrices.insert(view->get_matrix_link()).second) views.insert(view);
    }
  }
  std::unordered_set<const UG_ENTITY*> views;
};

}  // namespace

ug_iterator* ug_view_set::GetViews() {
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
    const auto& sharing = part().data<views_with_shared_matrix>().views;
    // There is no early exit, so the last marked view wins; without one the answer is null.
    for (UG_ENTITY* view : GetViews()->objects()) {
      if (sharing.contains(view)) shared = static_cast<ug_view_base*>(view);
    }
    return shared;
  });
}

}  // namespace kelmug
