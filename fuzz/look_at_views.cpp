// Asks views and layouts for all that they tell, and reads every text and list.
#include <algorithm>

#include "walk.h"

namespace kelmug::fuzz {
namespace {

// Planes are asked by index until a call gives something other than `KELMUG_OK`, so no count is
// needed. Comparing `origin[0]` adds 0 or 1 to `seen`, just so that the record is really read.
void look_at(UG_SECTION_PLANE& section) {
  read(section.GetName());
  if (UG_COLOR* color = section.GetColor()) read(color->GetName());
  section.GetMatrix()->GetValues();
  UG_SECTION_PLANE_DATA plane;
  for (std::int32_t i = 0; section.GetPlane(i, plane) == KELMUG_OK; ++i) seen = seen + (plane.origin[0] > 0);
}

// The codes all land in one variable and are dropped: what counts is that each getter runs. Only
// the colour is followed further.
void look_at(UG_MODELING_VIEW_DISPLAY_SETTINGS& settings) {
  std::uint32_t code = 0;
  UG_COLOR* color = nullptr;
  settings.GetRenderingStyle(code);
  settings.GetRenderingMode(code);
  settings.GetShadingMode(code);
  settings.GetLineMode(code);
  settings.GetCombinedMode(code);
  settings.GetExtraMode(code);
  if (settings.GetColorMode(code, color) == KELMUG_OK && color) read(color->GetName());
}

void look_at(UG_MODELING_VIEW& view) {
  double numbers[9];
  std::uint32_t code = 0;
  read(view.GetName());
  view.GetEyePoint(numbers);
  view.GetReversedAxes(numbers);
  view.GetBounds(numbers);
  view.GetViewType(code);
  view.IsWorkView();
  UG_VIEW_LIGHTING lights;
  view.GetLights(lights);
  for (std::uint32_t i = 0; i < lights.count; ++i) read(lights.lights[i].name);
  if (UG_CAMERA_DATA* camera = view.GetCameraData()) {
    read(camera->name);
    // `lens` and `focus` can each be null, so each pointer is tested before its flag. The sum adds
    // 0, 1 or 2.
    seen = seen + (camera->lens && camera->lens->is_on) + (camera->focus && camera->focus->flag);
  }
  if (UG_SECTION_PLANE* section = view.GetSectionPlane()) look_at(*section);
  UG_MODELING_VIEW_DISPLAY_SETTINGS* settings = nullptr;
  if (view.GetDisplaySettings(settings) == KELMUG_OK) look_at(*settings);
  char* image = nullptr;
  view.GetPreviewImage(code, image);
  KELMUG::DeleteMemory(image);

  view.GetNumPmiObjects(code);
  for (std::uint32_t i = 0; i < code; ++i) read(view.GetPmiObject(static_cast<std::int32_t>(i)));
  UG_ITERATOR* list = nullptr;
  // Goes one step past `UG_VIEW_GEOMETRY`, so the library is asked with that next value too.
  // `read` runs whatever the call returned: it skips a null `list`, and if a call leaves `list`
  // unset, the list before it is read again.
  for (std::uint32_t filter = UG_VIEW_ALL; filter <= UG_VIEW_GEOMETRY + 1; ++filter)
    view.GetEntities(filter, list), read(list);
  view.GetReferencedComponents(list), read(list);
  view.GetReferencedObjects(list), read(list);
}

void look_at(UG_DRAFTING_VIEW& view) {
  double numbers[9];
  std::uint32_t count = 0;
  read(view.GetName());
  view.GetViewPoint(numbers);
  view.GetCenter(numbers);
  view.GetDrawingPosition(numbers);
  view.GetViewType(count);
  view.GetComponent();
  view.GetPart();
  read(view.GetViewBreaks());
  UG_DRAFTING_VIEW_STYLE* style = nullptr;
  UG_VIEW_STYLE_BLOCK* block = nullptr;
  if (view.GetViewStyle(style) == KELMUG_OK && style) style->GetStyleBlock(block);
  UG_BOUNDARY_SEGMENT* segments = nullptr;
  view.GetBoundarySegments(count, segments);
  for (std::uint32_t i = 0; i < count; ++i) read(segments[i].curve), read(segments[i].second);

  constexpr std::uint32_t most = 100;  // each of them is read again for its edits
  // With 250 members this stops after index 99, with 3 after index 2.
  for (std::uint32_t i = 0; i < std::min(view.GetNumMembers(), most); ++i) {
    // Both pointers start as null in each turn. Declared outside the loop, `edits` could still
    // hold an array that the turn before had released.
    UG_ENTITY* member = nullptr;
    UG_VIEW_EDIT* edits = nullptr;
    view.GetMember(static_cast<std::int32_t>(i), member);
    read(member);
    view.GetCurveKind(member, count);
    view.GetViewDependentEdits(member, count, edits);
    KELMUG::DeleteMemory(edits);
  }
}

void look_at(UG_LAYOUT& layout) {
  double bounds[4];
  read(layout.GetName());
  read(layout.GetWorkViewName());
  layout.GetArrangement();
  layout.IsCurrent();
  UG_ENTITY* view = nullptr;
  // The first index that `GetView` refuses ends the loop, so names and bounds are asked only for
  // indexes that it accepted.
  for (std::int32_t i = 0; layout.GetView(i, view) == KELMUG_OK; ++i) {
    read(view);
    read(layout.GetViewName(i));
    layout.GetViewBounds(i, bounds);
  }
}

}  // namespace

// The type of each cast's result picks the overload of `look_at`. The tests don't exclude one
// another.
void look_at_view(UG_ENTITY& entity) {
  if (UG_MODELING_VIEW* view = UG_MODELING_VIEW::cast(&entity)) look_at(*view);
  if (UG_DRAFTING_VIEW* view = UG_DRAFTING_VIEW::cast(&entity)) look_at(*view);
  if (UG_LAYOUT* layout = UG_LAYOUT::cast(&entity)) look_at(*layout);
  if (UG_VIEW_SET* set = UG_VIEW_SET::cast(&entity)) set->GetView(), read(set->GetViews());
}

void look_at_views_of(UG_PART& part) {
  UG_ENTITY* view = nullptr;
  UG_PART_DISPLAYPROPERTIES* display = part.GetDisplayProperties();
  if (!display) return;  // the part can't be loaded
  for (const char* name : {display->GetWorkViewMode(), display->GetViewDependentViewName(),
                           display->GetCurrentLayoutName(), display->GetWorkViewName()}) {
    read(name);
  }
  display->GetWorkViewCode();
  if (display->GetWorkView(view) == KELMUG_OK) read(view);
  if (UG_LAYOUT* layout = part.GetCurrentLayout()) look_at(*layout);
  if (auto* layers = part.GetVisibleLayersInView("Top")) seen = seen + static_cast<std::size_t>(layers->GetNumLayers());

  std::uint32_t count = 0;
  UG_VIEW_BODY_LIST* lists = nullptr;
  part.GetViewBodyLists(count, lists);
  for (std::uint32_t i = 0; i < count; ++i) {
    for (std::uint32_t k = 0; k < lists[i].count; ++k) read(lists[i].entries[k].target);
  }
  // Has to come after the loop, as it frees what was just read. For lists of 3 and 1 entries it
  // releases 4 paths, 2 entry arrays and then the outer array.
  release(count, lists);
}

}  // namespace kelmug::fuzz
