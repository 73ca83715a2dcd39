/*
 * Works out from the stored layouts which layout and view were current, and marks the views that
 * count as work views. The constructor does it all once: it settles the layout first, because the
 * work view comes from it, and that view decides whether a second layout behind a sheet must be
 * found. Afterwards is_work_view() only looks into the marked set.
 */
#include "drafting/current_views.h"

#include <algorithm>
#include <vector>

#include "drafting/layout.h"
#include "drafting/view.h"
#include "part/application_settings.h"
#include "part/display_settings.h"
#include "part/part.h"

namespace kelmug {
namespace {

// The order matters: a search takes the first match, so a base layout wins over a canned one.
std::vector<ug_layout_base*> layouts_of(ug_om_segment& main) {
  std::vector<ug_layout_base*> layouts;
  const ug_class_descriptor* classes[] = {main.find_class_by_names("UGS::LAYOUT_base", "LAYOUT_base"),
                                          main.find_class_by_names("UGS::LAYOUT_canned", "LAYOUT_canned")};
  for (const ug_class_descriptor* stored : classes) {
    for (std::int32_t i = 0; stored && i < stored->instance_count(); ++i) {
      if (auto* layout = as<ug_layout_base>(stored->instance(i))) layouts.push_back(layout);
    }
  }
  return layouts;
}

}  // namespace

current_views::current_views(ug_part& part) {
  ug_om_segment* main = part.get_segment(main_store);
  if (!main) return;
  const std::vector<ug_layout_base*> layouts = layouts_of(*main);
  const auto find = [&](auto wanted) {
    const auto found = std::ranges::find_if(layouts, wanted);
    return found == layouts.end() ? nullptr : *found;
  };
  const auto was_shown = [](ug_layout_base* of) { return of->content().has_cache; };

  for (ug_layout_base* known : layouts) {
    // More than one view can be marked, one for each such layout with sheets.
    if (was_shown(known) && known->content().shows_sheets) mark(known->content().work_view);
  }
  layout = as<ug_layout_base>(main->object_at(display_settings::of(part).current_layout));
  // When the settings lead to no layout, the first one with a cache stands in.
  if (!layout) layout = find(was_shown);
  work_view = layout ? layout->content().work_view : nullptr;
  // A view of the model needs no search behind it. Without any work view, the search below still
  // runs.
  if (work_view && work_view->get_view_kind() != ug_view_base::of_sheet) {
    mark(work_view);
    return;
  }

  // A sheet was on the screen, and the views of the model behind it.
  auto* behind = as<ug_layout_base>(main->object_at(part.data<application_settings>().linked_layout));
  if (!behind) behind = find([&](ug_layout_base* of) { return was_shown(of) && !of->content().shows_sheets; });
  if (behind) mark(behind->content().work_view);
}

// Compares addresses, so it must be asked with the very object that the layout refers to.
bool current_views::is_work_view(const ug_view_base& view) const { return marked_.contains(&view); }

}  // namespace kelmug
