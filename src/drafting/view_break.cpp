/*
 * Answers what hosts ask about breaks in views on sheets: their type, lines, orientation, curves
 * and crosshatching. While records are loaded, a break only marks the view that shows its piece;
 * the answers are read from stored records by object index when a host asks. A break leads to its
 * lines, and a line leads through its slice to curves and an annotation. These reads run under the
 * loading lock of the file, and lists stay in lazy members.
 */
#include "drafting/view_break.h"

#include <mutex>

#include "annotations/annotation.h"
#include "drafting/view.h"
#include "geometry/bcurve.h"
#include "objects/hand_out.h"
#include "objects/layers.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

/// Objects that another one lists. Many can ask the same one for its list.
template <class Object>
ug_iterator objects_listed_by(ug_om_segment& segment, std::int32_t owner, field_name list) {
  // The size is counted from the links before one is resolved, so 1000 links count as 8000 bytes
  // with pointers of 8 bytes, even if some turn out to be of another class.
  const ug_om_segment::copying counted(segment);
  const std::vector<std::int32_t> links = stored_object(segment, owner).links(list);
  segment.count_copy(links.size() * sizeof(UG_ENTITY*));
  object_list objects;
  for (const std::int32_t link : links) {
    // Links to objects of another class are left out, so a place in this list needn't be the place
    // of the link in the record.
    if (Object* object = as<Object>(segment.object_at(link))) objects.add(object);
  }
  return ug_iterator(std::move(objects));
}

/// What hosts get of a list that may be empty.
UG_ITERATOR* null_if_empty(ug_iterator* list) { return list->GetCount() > 0 ? list : nullptr; }

}  // namespace

/// The view that shows only a piece stands on no sheet by itself.
void ug_drawing_view_break::take_area(record_cursor& in, const record_area& area) {
  if (area.kind != record_area::one_link) return;
  if (auto* view = as<ug_view_base>(in.segment().object_at(area.fields.links[0]))) view->set_break_view();
}

KELMUG_ERROR ug_drawing_view_break::GetBreakType(std::uint32_t& type) {
  return hand_out_read(type, [&] {
    const std::lock_guard lock(file().loading_lock());
    return static_cast<std::uint32_t>(stored_object(segment(), get_object_index()).integer("break_type"));
  });
}

std::uint8_t ug_drawing_view_break::GetFlag() {
  // Code 4 gives 1. Other codes give 0, and so does a failed read.
  constexpr std::int32_t set = 4;
  return guarded(std::uint8_t{0}, [&]() -> std::uint8_t {
    const std::lock_guard lock(file().loading_lock());
    return stored_object(segment(), get_object_index()).integer("break_code") == set;
  });
}

ug_iterator* ug_drawing_view_break::break_lines() {
  return list_for_host(file().loading_lock(), lines_, [&] {
    return objects_listed_by<ug_drawing_break_line>(segment(), get_object_index(), "break_lines");
  });
}

KELMUG_ERROR ug_drawing_view_break::GetBreakLines(UG_ITERATOR*& lines) {
  return hand_out_read(lines, [&] { return null_if_empty(break_lines()); });
}

KELMUG_ERROR ug_drawing_view_break::GetBreakLineOrientation(std::uint32_t& orientation) {
  // Set first, so that hosts find 0 also when the read fails or there are no lines. No lock is
  // taken here, as the methods called below see to it themselves.
  orientation = 0;
  return guarded(KELMUG_READ_FAILED, [&] {
    const std::vector<UG_ENTITY*>& lines = break_lines()->objects();
    // The cast needs no test, since break_lines() lets in objects of this class alone. The last
    // line decides for the whole break.
    if (!lines.empty()) orientation = static_cast<ug_drawing_break_line*>(lines.back())->read_orientation();
    std::uint32_t type = 0;
    GetBreakType(type);
    // The orientation is filled in for other types too; the result tells hosts that it doesn't
    // apply to them.
    return type == 1 ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
  });
}

std::uint32_t ug_drawing_break_line::read_orientation() {
  // The place of the matching pair is the answer: first side 1 with second side 3 gives 1. A pair
  // that isn't here gives 0, the same as sides 3 and 1.
  constexpr struct { std::int32_t first, second; } sides[] = {{3, 1}, {1, 3}, {2, 0}, {0, 2}};
  return guarded(0U, [&] {
    const std::lock_guard lock(file().loading_lock());
    const stored_object stored(segment(), get_object_index());
    for (std::uint32_t i = 0; i < std::size(sides); ++i) {
      if (stored.integer("first_side") == sides[i].first && stored.integer("second_side") == sides[i].second) return i;
    }
    return 0U;
  });
}

/// Object index of the piece that it cuts; the last one counts.
std::int32_t ug_drawing_break_line::read_slice() {
  std::int32_t slice = -1;
  for (const std::int32_t link : stored_object(segment(), get_object_index()).links("slices")) {
    if (stored_object(segment(), link).is("Drawing::BreakLineSlice")) slice = link;
  }
  return slice;
}

KELMUG_ERROR ug_drawing_break_line::GetCurve(UG_ENTITY*& curve) {
  return hand_out_read(curve, [&] {
    const std::lock_guard lock(file().loading_lock());
    const stored_object slice(segment(), read_slice());
    return for_host(as<ug_bcurve>(segment().object_at(slice.link("slice_curve"))));
  });
}

KELMUG_ERROR ug_drawing_break_line::GetCurves(UG_ITERATOR*& curves) {
  return hand_out_read(curves, [&] {
    return null_if_empty(list_for_host(file().loading_lock(), curves_, [&] {
      return objects_listed_by<ug_bcurve>(segment(), read_slice(), "slice_curves");
    }));
  });
}

KELMUG_ERROR ug_drawing_break_line::GetAnnotation(UG_ENTITY*& annotation) {
  return hand_out_read(annotation, [&] {
    const std::lock_guard lock(file().loading_lock());
    const stored_object slice(segment(), read_slice());
    auto* found = as<ug_annotation>(segment().object_at(slice.link("slice_annotation")));
    // A slice can link to an annotation of another kind; hosts get null for that.
    return found && found->kind().code == UG_CROSSHATCH ? for_host(found) : nullptr;
  });
}

ug_iterator read_view_breaks(ug_om_segment& segment, std::int32_t break_data) {
  return objects_listed_by<ug_drawing_view_break>(segment, break_data, "view_breaks");
}

}  // namespace kelmug
