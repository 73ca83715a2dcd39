// What a part answers about its views and layouts.
#include <optional>
#include <vector>

#include "assembly/component.h"
#include "assembly/referenced_object.h"
#include "drafting/current_views.h"
#include "drafting/layout.h"
#include "drafting/view.h"
#include "drafting/visible_layers.h"
#include "objects/host_memory.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {
namespace {

// The result can be null, so each caller checks it before reading a field.
current_views* current_of(ug_part& part) { return part.find_data<current_views>(); }

// Takes null as well, so a layout without a work view counts as not showing a sheet.
bool shows_sheet(const ug_view_base* view) { return view && view->get_view_kind() == ug_view_base::of_sheet; }

/// What a view cuts, if it shows that a body stands in its place.
std::optional<UG_VIEW_BODY_ENTRY> read_cut(ug_om_segment& segment, const ug_view_base::cut_object& cut) {
  constexpr std::uint16_t shown = 3;
  ug_entity* body = for_host(segment.object_at(cut.body));
  const ug_entity_details* details = body->details();
  // A body with any other status, or without details, drops out of the list together with its cut.
  if (!details || details->get_status() != shown) return {};
  UG_VIEW_BODY_ENTRY entry = {body, for_host(segment.object_at(cut.object)), 0, nullptr};
  const auto* reference = as<ug_reference_entity>(segment.object_at(cut.object));
  // What isn't a reference stands in this part itself, so the entry needs no path through an
  // assembly.
  if (!reference) return entry;

  // A body of a component.
  const referenced_object target = find_referenced_object(segment, *reference);
  // A reference counts only if it leads through a component to a body. Otherwise the whole entry
  // is dropped, not handed out half filled.
  if (!target.component || !target.object || target.object->GetType() != UG_TYPE_BODY) return {};
  entry.target = for_host(target.object);
  UG_OCCURRENCE_PATH path = {};
  // Without a path a host couldn't tell which occurrence is meant, so the entry is dropped here
  // too.
  if (target.component->GetOccurrencePath(path) != KELMUG_OK) return {};
  entry.path_length = path.count;
  entry.path = path.ids;
  return entry;
}

UG_VIEW_BODY_LIST read_cuts(ug_view_base& view) {
  std::vector<UG_VIEW_BODY_ENTRY> entries;
  for (const ug_view_base::cut_object& cut : view.get_cut_objects()) {
    // Cuts without an entry are passed over. A view with three cuts of which none is shown still
    // gets its list, with a count of 0.
    if (const auto entry = read_cut(view.segment(), cut)) entries.push_back(*entry);
  }
  // `entries` ends with this call, so the list has to carry what host_records() makes of it and
  // not a pointer into the vector.
  return {view.IsWorkView(), static_cast<std::uint32_t>(entries.size()), host_records(entries)};
}

}  // namespace

KELMUG_ERROR ug_part::GetViewBodyLists(std::uint32_t& count, UG_VIEW_BODY_LIST*& lists) {
  // Both are reset before anything can fail, so that a host finds no stale list beside an error.
  count = 0;
  lists = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    // KELMUG_OK counts as false here, so only a failure leaves early.
    if (const KELMUG_ERROR error = load()) return error;
    const std::lock_guard lock(loading_lock());
    std::vector<UG_VIEW_BODY_LIST> found;
    for (ug_entity* view : objects().of_type(UG_TYPE_VIEW)) {
      auto* cutting = as<ug_view_base>(view);
      // Views of other classes come out of the cast as null and are skipped, as are those that cut
      // nothing.
      if (cutting && !cutting->get_cut_objects().empty()) found.push_back(read_cuts(*cutting));
    }
    lists = host_records(found, count);
    return KELMUG_OK;
  });
}

UG_LAYOUT* ug_part::GetCurrentLayout() {
  const current_views* current = current_of(*this);
  return current ? current->layout : nullptr;
}

UG_VISIBLE_LAYERS_IN_VIEW* ug_part::GetVisibleLayersInView(const char* view_name) {
  auto* layers = view_name ? find_data<visible_layers>() : nullptr;
  if (!layers) return nullptr;
  const auto found = layers->by_view.find(view_name);
  // The host gets the address of the entry in the map, not a copy, so entries must stay in place
  // once handed out.
  return found == layers->by_view.end() ? nullptr : &found->second;
}

const char* ug_part_displayproperties::GetWorkViewMode() {
  const current_views* current = current_of(part_);
  // Anything but a sheet gives "Model", also when the part has no current view at all.
  return current && shows_sheet(current->work_view) ? "View Dependent" : "Model";
}

const char* ug_part_displayproperties::GetViewDependentViewName() {
  const current_views* current = current_of(part_);
  // No data, no sheet and a sheet without a name all end in the same fallback text.
  const char* name = current && shows_sheet(current->work_view) ? current->work_view->GetName() : nullptr;
  return name ? name : "Not Available";
}

const char* ug_part_displayproperties::GetCurrentLayoutName() {
  const current_views* current = current_of(part_);
  // Null here means no layout, where GetViewDependentViewName() would answer with a text.
  return current && current->layout ? current->layout->GetName() : nullptr;
}

const char* ug_part_displayproperties::GetWorkViewName() {
  const current_views* current = current_of(part_);
  return current && current->work_view ? current->work_view->GetName() : nullptr;
}

std::uint32_t ug_part_displayproperties::GetWorkViewCode() {
  const current_views* current = current_of(part_);
  const ug_view_base* view = current ? current->work_view : nullptr;
  // A 0 can also mean that there is no work view.
  return view ? static_cast<std::uint32_t>(view->get_rendering_style()) : 0;
}

KELMUG_ERROR ug_part_displayproperties::GetWorkView(UG_ENTITY*& view) {
  view = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    const current_views* current = current_of(part_);
    if (current) view = for_host(current->work_view);
    // For a sheet the host gets its drawing in place of the view. If the sheet has no drawing,
    // this turns the result back to null, and the call ends with KELMUG_VERSION_NOT_SUPPORTED.
    if (view && shows_sheet(current->work_view)) view = current->work_view->get_drawing();
    return view ? KELMUG_OK : KELMUG_VERSION_NOT_SUPPORTED;
  });
}

}  // namespace kelmug
