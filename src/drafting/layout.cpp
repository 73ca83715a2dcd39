/*
 * Reads what a layout shows: its views with their bounds, how they are arranged, and the work
 * view. The content is made under the loading lock when a getter needs it and is then handed out
 * piece by piece. Views are first taken from the layout's own members and can then be replaced by
 * cached ones with the same bounds. Indexes of hosts count only members whose view is a modeling
 * view.
 */
#include "drafting/layout.h"

#include <algorithm>
#include <string_view>

#include "drafting/current_views.h"
#include "drafting/view.h"
#include "objects/hand_out.h"
#include "objects/layers.h"
#include "part/part.h"

namespace kelmug {
namespace {

// A layout of this name is treated apart in read_layout: a single member is not counted, and
// cached views do not replace its own.
constexpr std::string_view of_drawings = "!DRAWING";

ug_view_base* modeling_view_at(const ug_om_segment& segment, std::int32_t link) {
  ug_view_base* view = as<ug_view_base>(segment.object_at(link));
  return view && view->is_modeling_view() ? view : nullptr;
}

// Converts all four numbers, or leaves the bounds untouched if there are not exactly four.
void read_bounds(const stored_fields& stored, double (&bounds)[4]) {
  const std::vector<double> numbers = stored.numbers("bounds");
  if (numbers.size() == 4) std::ranges::transform(numbers, bounds, &part_of_screen);
}

// Except for two members, the count alone decides. Two with bounds {0, 0.5, 0, 1} and {0.5, 1, 0,
// 1} agree in the last two numbers and so stand side by side; if only the first two agree, they
// are stacked. The comparison is exact.
std::uint32_t arrangement_of(const std::vector<layout_content::member>& members) {
  switch (members.size()) {
    case 1: return UG_LAYOUT_OF_ONE;
    case 2: {
      const double(&a)[4] = members[0].bounds;
      const double(&b)[4] = members[1].bounds;
      if (a[2] == b[2] && a[3] == b[3]) return UG_LAYOUT_SIDE_BY_SIDE;
      return a[0] == b[0] && a[1] == b[1] ? UG_LAYOUT_STACKED : UG_LAYOUT_OTHER;
    }
    case 4: return UG_LAYOUT_OF_FOUR;
    case 6: return UG_LAYOUT_OF_SIX;
    case 9: return UG_LAYOUT_OF_NINE;
    default: return UG_LAYOUT_OTHER;
  }
}

/// What was on the screen can differ from what the layout was made with.
void show_cached_views(ug_om_segment& segment, std::int32_t set, std::vector<layout_content::member>& members) {
  if (members.empty()) return;
  const ug_om_segment::copying counted(segment);  // many layouts can share a long set
  const std::vector<std::int32_t> in_set = stored_object(segment, set).links("set_members");
  // The product is the most work the loop can do: each link of the set compared with each member.
  // 1000 links and 4 members count as 4000 members.
  segment.count_copy(in_set.size() * members.size() * sizeof(members[0]));
  for (const std::int32_t link : in_set) {
    const stored_object cached(segment, link);
    ug_view_base* view = cached.is("LAYOUT_view_cache") ? modeling_view_at(segment, cached.link("view")) : nullptr;
    if (!view) continue;
    // A lone member takes the first usable cached view, whatever its bounds.
    if (members.size() == 1) return void(members[0].view = view);
    double bounds[4] = {};
    read_bounds(cached, bounds);
    // Exact equality can work because both sides went through the same conversion in read_bounds.
    const auto same = [&](const layout_content::member& member) { return std::ranges::equal(member.bounds, bounds); };
    const auto found = std::ranges::find_if(members, same);
    // If two cached views have the same bounds the later one wins; if two members do, only the
    // first is changed.
    if (found != members.end()) found->view = view;
  }
}

layout_content read_layout(ug_om_segment& segment, std::int32_t index, std::string_view name) {
  const stored_object stored(segment, index);
  layout_content layout;
  for (const stored_fields& place : stored.objects("members")) {
    layout_content::member member;
    read_bounds(place, member.bounds);
    member.view = modeling_view_at(segment, place.link("view"));
    // A member without a modeling view is dropped, so the getters can use member->view without a
    // test.
    if (member.view) layout.members.push_back(member);
  }
  const bool is_of_drawings = name == of_drawings;
  // For the layout of drawings with one member, count and arrangement keep their defaults, though
  // the member itself stays in the list.
  if (!is_of_drawings || layout.members.size() != 1) {
    layout.view_count = static_cast<std::uint32_t>(layout.members.size());
    layout.arrangement = arrangement_of(layout.members);
  }

  std::int32_t cached_views = -1;
  for (const std::int32_t link : stored.links("caches")) {
    const stored_object cache(segment, link);
    if (!cache.is("LAYOUT_layout_cache")) continue;
    layout.has_cache = true;
    layout.work_view = as<ug_view_base>(segment.object_at(cache.link("work_view")));
    cached_views = cache.link("view_caches");
  }
  // The layout's own work view is only a fallback for when no cache named one.
  if (!layout.work_view) layout.work_view = as<ug_view_base>(segment.object_at(stored.link("work_view")));
  if (!name.empty() && !is_of_drawings) show_cached_views(segment, cached_views, layout.members);
  layout.shows_sheets = stored.integer("shows_sheets") == 1;
  return layout;
}

}  // namespace

const layout_content& ug_layout_base::content() noexcept {
  // Given out when reading fails. As content never throws, the getters of names can call it
  // without a guard.
  static const layout_content none;
  const layout_content* const made = content_.try_get(
      file().loading_lock(), [&] { return read_layout(segment(), get_object_index(), GetName() ? GetName() : ""); });
  return made ? *made : none;
}

std::uint8_t ug_layout_base::IsCurrent() {
  const auto* current = part().find_data<current_views>();
  return current && current->layout == this;
}

const char* ug_layout_base::GetViewName(std::int32_t index) {
  const layout_content::member* member = item_at(content().members, index);
  return member ? member->view->GetName() : nullptr;
}

KELMUG_ERROR ug_layout_base::GetView(std::int32_t index, UG_ENTITY*& view) {
  return guarded(KELMUG_READ_FAILED, [&] {
    const layout_content::member* member = item_at(content().members, index);
    // With a bad index view is left as the host passed it, and only the error tells.
    if (member) view = for_host(member->view);
    return member ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
  });
}

KELMUG_ERROR ug_layout_base::GetViewBounds(std::int32_t index, double* bounds) {
  return guarded(KELMUG_READ_FAILED, [&] {
    const layout_content::member* member = item_at(content().members, index);
    // Writes four numbers, so the host's array must have room for them.
    if (member) std::ranges::copy(member->bounds, bounds);
    return member ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
  });
}

KELMUG_ERROR ug_layout_base::GetWorkView(UG_ENTITY*& view) {
  return hand_out_read(view, [&] { return for_host(content().work_view); });
}

const char* ug_layout_base::GetWorkViewName() {
  ug_view_base* view = content().work_view;
  return view ? view->GetName() : nullptr;
}

}  // namespace kelmug
