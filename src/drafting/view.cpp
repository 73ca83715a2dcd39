/*
 * Serves views of the model and views on sheets with one class, where is_modeling_view decides
 * which interface a host gets and which answers apply. A load takes the kind, the status and the
 * matrix index, and for views of the model it marks the bodies made by sections. Stored fields are
 * read when a host asks, through fields(). The display settings, section plane, style, breaks and
 * boundary are made on the first request under the loading lock and kept in the view, so hosts get
 * pointers into it.
 */
#include "drafting/view.h"

#include <algorithm>

#include "annotations/view_plane.h"
#include "drafting/current_views.h"
#include "drafting/section_plane.h"
#include "drafting/view_break.h"
#include "geometry/matrix.h"
#include "geometry/solid.h"
#include "objects/hand_out.h"
#include "objects/reference_entity.h"
#include "part/images.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Writes what there is of the numbers, and zeros behind them.
KELMUG_ERROR give(const stored_fields& fields, field_name numbers, double* to, std::size_t count) {
  // A null target gets nothing written, and the result is still KELMUG_OK.
  for (std::size_t i = 0; to && i < count; ++i) to[i] = fields.number_at(numbers, i);
  return KELMUG_OK;
}

/// Of a view of the model.
std::uint32_t kind_in_model(const ug_view_base& view, const stored_fields& fields) {
  // Comes before the class name, so a view made by the user that holds a section is reported as a
  // section.
  if (view.get_view_kind() == ug_view_base::of_section) return UG_MODELING_VIEW_SECTION;
  const bool is_made_by_user = without_prefix(fields.class_name()) == "VIEW_modeling";
  return is_made_by_user ? UG_MODELING_VIEW_OF_USER : UG_MODELING_VIEW_STANDARD;
}

/// Of a view on a sheet.
std::uint32_t kind_on_sheet(std::int32_t stored) {
  switch (stored) {
    case 0: return UG_DRAFTING_VIEW_SECTION;
    case 2: return UG_DRAFTING_VIEW_IMPORTED;
    case 3:
    // Stored kinds 3 and 4 aren't told apart for hosts.
    case 4: return UG_DRAFTING_VIEW_PROJECTED;
    case 5: return UG_DRAFTING_VIEW_CODE_2;
    case 6: return UG_DRAFTING_VIEW_DETAIL;
    case ug_view_base::of_sheet: return UG_DRAFTING_VIEW_OF_SHEET;
    case 14: return UG_DRAFTING_VIEW_CODE_5;
    default: return UG_DRAFTING_VIEW_OTHER;
  }
}

}  // namespace

ug_view_base::ug_view_base() = default;
ug_view_base::~ug_view_base() = default;

void* ug_view_base::as_interface(UG_INTERFACE wanted) {
  // The cast to the interface has to come before the pointer turns into void*, since the address
  // of a base can differ from that of the object.
  if (wanted == UG_INTERFACE_MODELING_VIEW && is_modeling_view()) return static_cast<UG_MODELING_VIEW*>(this);
  if (wanted == UG_INTERFACE_DRAFTING_VIEW && !is_modeling_view()) return static_cast<UG_DRAFTING_VIEW*>(this);
  return nullptr;
}

bool ug_view_base::is_in_list_of(std::int32_t type) const {
  // UG_TYPE_VIEW takes in both kinds. Any other type than UG_TYPE_MODELING_VIEW is taken as a
  // question for views on sheets, so callers should pass view types only.
  return is_listed() && (type == UG_TYPE_VIEW || (type == UG_TYPE_MODELING_VIEW) == is_modeling_view());
}

void ug_view_base::read_record(record_cursor& in) {
  const record_head head = in.head(*this);
  kind_ = head.object.subtype;
  set_header(is_modeling_view() ? UG_TYPE_MODELING_VIEW : UG_TYPE_DRAFTING_VIEW, head.object.status);
  set_display({});  // nobody sees a view itself
  set(displayed, false);
  constexpr std::int32_t unlisted_kinds[] = {of_sheet, 11, 12, 15};
  if (std::ranges::find(unlisted_kinds, kind_) != std::end(unlisted_kinds)) set(listed, false);
  // Can change kind_ to of_section, so it follows the test of the stored subtype above.
  if (is_modeling_view()) mark_section_bodies(in);
}

stored_fields ug_view_base::fields() const {
  const stored_fields* known =
      fields_.try_get(file().loading_lock(), [&] { return stored_object(segment(), get_object_index()); });
  // A record that can't be read is replaced by empty fields, and the getters go on with those.
  return known ? *known : stored_fields();
}

void ug_view_base::take_area(record_cursor& in, const record_area& area) {
  // Only the index is kept; GetMatrix looks up the object when it is asked.
  if (const std::int32_t matrix = find_matrix(in, area); matrix >= 0) matrix_ = matrix;
}

std::vector<ug_view_base::cut_object> ug_view_base::get_cut_objects() const {
  const std::vector<std::int32_t> objects = view().links("section_objects");
  const std::vector<std::int32_t> bodies = view().links("section_bodies");
  std::vector<cut_object> cut;
  // Objects and bodies are paired by position, which lists of different length don't allow.
  if (objects.size() != bodies.size()) return cut;
  for (std::size_t i = 0; i < objects.size(); ++i) {
    // A pair with one side missing is dropped whole, so places in the result can differ from those
    // in the stored lists.
    if (segment().object_at(objects[i]) && segment().object_at(bodies[i])) cut.push_back({objects[i], bodies[i]});
  }
  return cut;
}

/// Such bodies are no part of the model: a load needs nothing else of a view.
void ug_view_base::mark_section_bodies(record_cursor& in) {
  std::vector<field_value> values;
  read_own_fields(in, {"section_objects", "section_bodies"}, values);
  const stored_fields view = stored_fields(values).object("view");
  const std::vector<std::int32_t> bodies = view.links("section_bodies");
  for (const std::int32_t link : bodies) {
    // Bodies get this role even if the lists don't pair up; only the kind of the view depends on
    // that.
    if (ug_solid* body = as<ug_solid>(segment().object_at(link))) body->set_role(ug_solid::section);
  }
  // Two bodies with two objects make the view a section. Two bodies with one object leave its kind
  // as stored, and get_cut_objects gives nothing for it either.
  if (!bodies.empty() && view.links("section_objects").size() == bodies.size()) kind_ = of_section;
}

std::int32_t ug_view_base::get_rendering_style() const {
  // A style stored with the view itself goes before the one in its parameters.
  return view().has("style") ? view().integer("style") : parameters().integer("style");
}

// --- Views of both kinds ---

KELMUG_ERROR ug_view_base::GetViewType(std::uint32_t& kind) {
  return hand_out_read(kind, [&] { return is_modeling_view() ? kind_in_model(*this, view()) : kind_on_sheet(kind_); });
}

KELMUG_ERROR ug_view_base::GetAxes(double* axes) {
  return guarded(KELMUG_READ_FAILED, [&] {
    const view_plane own(GetMatrix());
    // Each copy returns the place behind what it wrote, so x, y and z follow one another and the
    // host needs room for nine numbers.
    for (const point3& axis : {own.x(), own.y(), own.z()}) axes = std::ranges::copy(axis, axes).out;
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_view_base::GetReversedAxes(double* axes) {
  return guarded(KELMUG_READ_FAILED, [&] {
    GetAxes(axes);
    if (!GetMatrix()) return KELMUG_OK;
    // Turns x and z around and leaves y, which is half a turn about y: reversing two axes keeps
    // the system right-handed, while one or three would mirror it.
    for (const std::size_t i : {0, 1, 2, 6, 7, 8}) axes[i] = -axes[i];
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_view_base::GetCenter(double* point) {
  return guarded(KELMUG_READ_FAILED, [&] {
    // Written first, so a view without a matrix has its center at zero and still succeeds.
    std::fill_n(point, 3, 0.0);
    if (matrix_ < 0) return KELMUG_OK;
    point3 position;
    give(fields(), "position", position.data(), 3);
    // The stored position is in the axes of the view and has the opposite sign, so it is brought
    // into those of the part and negated.
    give_vector(-1 * view_plane(GetMatrix()).to_part(position), point);
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_view_base::GetBounds(double* bounds) {
  return guarded(KELMUG_READ_FAILED, [&] { return give(fields(), "bounds", bounds, 4); });
}

// --- Views of the model ---

UG_MATRIX* ug_view_base::GetMatrix() { return as<ug_matrix>(segment().try_object_at(matrix_)); }

KELMUG_ERROR ug_view_base::GetDistance1(double& distance) {
  return hand_out_read(distance, [&] { return fields().number_at("distances", 0); });
}

KELMUG_ERROR ug_view_base::GetDistance2(double& distance) {
  return hand_out_read(distance, [&] { return fields().number_at("distances", 1); });
}

KELMUG_ERROR ug_view_base::GetPerspectiveDistance(double& distance) {
  return hand_out_read(distance, [&] { return parameters().object("perspective").number("distance"); });
}

KELMUG_ERROR ug_view_base::IsPerspective(std::uint32_t& value) {
  return hand_out_read(value, [&] {
    const stored_fields perspective = parameters().object("perspective");
    constexpr double shortest = 0.1;
    // The switch alone isn't enough: with a distance of 0.05 it gives 0, with 0.1 it gives 1.
    return perspective.number("distance") >= shortest && perspective.integer("is_on") != 0;
  });
}

KELMUG_ERROR ug_view_base::GetEyePoint(double* point) {
  return guarded(KELMUG_READ_FAILED, [&] {
    double to_plane = 0, to_eye = 0;
    GetDistance2(to_plane);
    GetPerspectiveDistance(to_eye);
    GetCenter(point);
    // GetCenter has filled the point, which now moves along the z axis of the view by the larger
    // distance. With center (0, 0, 0), z (0, 0, 1) and distances 50 and 80 the eye is at (0, 0,
    // 80).
    give_vector(point_at(point) + std::max(to_plane, to_eye) * view_plane(GetMatrix()).z(), point);
    return KELMUG_OK;
  });
}

std::uint8_t ug_view_base::IsWorkView() {
  const auto* current = part().find_data<current_views>();
  // A part without current_views has no work view, so the answer is 0.
  return current && current->is_work_view(*this);
}

KELMUG_ERROR ug_view_base::GetDisplaySettings(UG_MODELING_VIEW_DISPLAY_SETTINGS*& settings) {
  // Cleared before anything can fail, so the host finds null next to an error.
  settings = nullptr;
  if (!is_modeling_view()) return KELMUG_DATA_NOT_AVAILABLE;
  return guarded(KELMUG_READ_FAILED, [&] {
    settings = display_settings_.get(file().loading_lock(),
                                     [&] { return ug_modeling_view_display_settings(part(), parameters()); });
    return settings ? KELMUG_OK : KELMUG_DATA_NOT_AVAILABLE;
  });
}

UG_SECTION_PLANE* ug_view_base::GetSectionPlane() {
  if (!is_modeling_view()) return nullptr;
  const auto* made =
      section_plane_.try_get(file().loading_lock(), [&] { return make_section_plane(segment(), view()); });
  // Null has two sources: the making failed, or it worked and the view has no section plane.
  return made ? made->get() : nullptr;
}

KELMUG_ERROR ug_view_base::GetPreviewImage(std::uint32_t& size, char*& bytes) {
  // The image is looked up by the name of the view, not by its object index.
  return give_image(part(), previews_of_views, GetName(), size, bytes);
}

KELMUG_ERROR ug_view_base::SavePreviewImage(const ug_wchar* path) {
  return save_image(part(), previews_of_views, GetName(), path);
}

// --- Views on sheets ---

KELMUG_ERROR ug_view_base::GetDrawingPosition(double* point) {
  // Writes two numbers only; a third one of the host stays untouched.
  std::copy_n(position_, 2, point);
  return KELMUG_OK;
}

KELMUG_ERROR ug_view_base::GetViewPoint(double* point) {
  return guarded(KELMUG_READ_FAILED, [&] { return give(parameters(), "view_point", point, 3); });
}

KELMUG_ERROR ug_view_base::GetScale(double& scale) {
  return hand_out_read(scale, [&] { return fields().number("screen_scale"); });
}

ug_drafting_viewstyle* ug_view_base::get_view_style() {
  // Views of the model, and records without an angle, have no style.
  if (is_modeling_view() || !view().has("angle")) return nullptr;
  return style_.try_get(file().loading_lock(), [&] { return ug_drafting_viewstyle(view(), get_rendering_style()); });
}

KELMUG_ERROR ug_view_base::GetViewStyle(UG_DRAFTING_VIEW_STYLE*& style) {
  return hand_out_read(style, [&] { return get_view_style(); });
}

UG_PART* ug_view_base::GetPart() {
  const bool shows_component = segment().reference_at(view().link("component")) != nullptr;
  // For a view of a component the host gets null here and finds what is shown through
  // GetComponent.
  return shows_component ? nullptr : &part();
}

UG_COMPONENT* ug_view_base::GetComponent() {
  return guarded(static_cast<UG_COMPONENT*>(nullptr), [&]() -> UG_COMPONENT* {
    // Nothing is kept from this lookup, so no lazy member takes the lock for it.
    const std::lock_guard lock(file().loading_lock());
    ug_entity* found = follow_reference(segment(), view().link("component"), assembly_store);
    return found ? static_cast<UG_COMPONENT*>(found->as_interface(UG_INTERFACE_COMPONENT)) : nullptr;
  });
}

UG_ITERATOR* ug_view_base::GetViewBreaks() {
  ug_iterator* breaks = list_for_host(file().loading_lock(), breaks_,
                                      [&] { return read_view_breaks(segment(), view().link("break_data")); });
  // An empty list is given as null, so a host that gets an iterator has at least one break.
  return breaks->GetCount() > 0 ? breaks : nullptr;
}

std::vector<UG_BOUNDARY_SEGMENT>& ug_view_base::boundary_segments() {
  // Shared by the views whose boundary can't be made, so callers must not add to it.
  static std::vector<UG_BOUNDARY_SEGMENT> none;
  auto* made = boundary_.try_get(file().loading_lock(), [&] {
    std::vector<UG_BOUNDARY_SEGMENT> segments;
    const auto object_at = [&](std::int32_t link) { return for_host(segment().object_at(link)); };
    const auto add_objects = [&](field_name list) {
      for (const std::int32_t link : view().links(list)) segments.push_back({object_at(link), nullptr});
    };
    // What stands last in the record counts.
    add_objects("boundary_list");
    // The sources are tried in turn and never mixed: boundary_list, then the segments of the
    // boundary, then older_boundary_list. Entries from the two lists have no second curve.
    if (!segments.empty()) return segments;
    for (const stored_fields& piece : view().object("boundary").objects("segments")) {
      segments.push_back({object_at(piece.link("curve")), object_at(piece.link("second_curve"))});
    }
    if (segments.empty()) add_objects("older_boundary_list");
    return segments;
  });
  return made ? *made : none;
}

std::uint32_t ug_view_base::GetBoundaryType() {
  if (!view().has("has_boundary")) return UG_BOUNDARY_NONE;  // nor for a record that ends before it tells
  // Stored segments count before the value of has_boundary, so a view with 1 there and segments is
  // still one of curves.
  if (view().object("boundary").count("segments") > 0) return UG_BOUNDARY_OF_CURVES;
  if (view().integer("has_boundary") == 1) return UG_BOUNDARY_AUTOMATIC;
  // Reached for values other than 1. Four links in older_boundary_list then give
  // UG_BOUNDARY_OF_OBJECTS, and no objects give UG_BOUNDARY_NONE.
  return boundary_segments().empty() ? UG_BOUNDARY_NONE : UG_BOUNDARY_OF_OBJECTS;
}

KELMUG_ERROR ug_view_base::GetBoundarySegments(std::uint32_t& count, UG_BOUNDARY_SEGMENT*& segments) {
  return guarded(KELMUG_READ_FAILED, [&] {
    std::vector<UG_BOUNDARY_SEGMENT>& own = boundary_segments();
    count = static_cast<std::uint32_t>(own.size());
    // The array belongs to the view, and the host must not free it. An empty vector may return a
    // pointer that isn't null, hence the test.
    segments = own.empty() ? nullptr : own.data();
    return KELMUG_OK;
  });
}

}  // namespace kelmug
