// Records of drawing sheets and of the views on them.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "annotations/annotation_records.h"

namespace kelmug::test {

/// What views on sheets tell of themselves.
struct drawn_view {
  // The writers below don't use every field: `add_older_sheet_view` leaves out the break data and
  // the colours, and `add_sheet_view` leaves out the boundary curves. The defaults differ from the
  // fillers 0.1, 7 and 77777, so a reader that is one field off gets a wrong value and not one
  // that happens to fit.
  int kind = 2;  // as files tell it: a view of the model
  std::vector<record_area> areas = {};
  double angle = 30, scale = 0.5, value = 7.5;
  int rendering_style = 1;
  object_link component = {};
  // The number of curves must be even, since the writer takes them two at a time.
  std::vector<object_link> boundary_curves = {};  // two for each piece
  std::vector<object_link> boundary_objects = {};
  object_link break_data = {};
  bool second_flag = true;
  bool is_extracted = false;
  // Colours, fonts and widths of what is drawn, as stored; not before NX 7.5.
  int color = 0, font = 0, width = 0;
  int hidden_color = 0, hidden_font = 0, hidden_width = 0;
  int section_color = 0, hidden_section_color = 0, thread_color = 0;
};

/// The classes that describe views share their versions.
inline void set_view_layout(part_builder& part, int layout) {
  part.main().set_class("UGS::VIEW_parametric", "UGS::OM::SubObject", layout);
  part.main().set_class("UGS::VIEW_parametric_base", "UGS::VIEW_reference_class", layout);
  part.main().set_class("UGS::VIEW_reference_class", "UGS::OM::SubObject", layout);
}

/// Adds a view whose own fields, behind those that all views have, are those of an object of a class.
inline int add_view(part_builder& part, int layout, const drawn_view& view, std::string_view class_name,
                    const record& own) {
  // Writes the fields that all views share, then the class and fields of `own`, and then a fixed
  // end. That end is written even when `own` stops early, which a test of cut records relies on.
  // The lambda holds `view` and `own` by reference, so it must not outlive this call.
  return add_object(
      part, "UGS::VIEW_base", "UGS::RM_displayable_entity",
      [&](record_builder& out) {
        const object_head head = {.subtype = view.kind, .areas = view.areas};
        out.common_header(head);
        out.object_header(60, head);
        out.display_block(head);
        out.f64(1, 2, 3, 0, 0, 297, 210, 10, 20, 0.25);
        out.no_list();
        out.class_index(class_name);
        own(out);
        out.u16(0, 0);
        out.u8(0, 0);
      },
      layout);
}

/// Where a view looks from, and its scale on the sheet.
inline void write_view_parameters(record_builder& out, int layout, const drawn_view& view) {
  out.class_index("UGS::VIEW_parametric");
  // The scale moves with the layout. Up to 55 it is the last of four numbers ahead of the point,
  // from 57 to 84 it stands behind the point and one more number, and from 85 on it stands alone
  // ahead of the point.
  if (layout <= 55) out.f64(0.1, 0.1, 0.1, view.scale);
  if (layout > 84) out.f64(view.scale);
  out.f64(11, 12, 13);
  if (layout >= 47) out.f64(0.1);
  if (layout >= 57 && layout <= 84) out.f64(view.scale);
  if (layout >= 90) out.f64(0.1);
  // Layouts below 56 end here. The rendering style is written from layout 47 on, as the fourth
  // word, so a view in layout 43 has none.
  if (layout < 56) {
    out.link(-1);
    if (layout < 47) return out.u16(7, 7, 7, 7), out.u8(7, 7);
    return out.u16(7, 7, 7, view.rendering_style, 7, 7, 1), out.u8(7, 7);
  }
  out.no_class();
  // Layouts 76 to 84 write this link but not the one behind the optional values. Those below 76
  // have just the later one, and those from 85 on have both.
  if (layout > 75) out.link(-1);
  if (layout >= 67) out.optional_values();
  if (layout < 76 || layout >= 85) out.link(-1);
  out.i32(77777, 77777, 77777);
  // From layout 85 on the rendering style is the second word. Below that it is the fifth of the
  // six words written together further down.
  if (layout >= 85) return out.u16(7, view.rendering_style, 7, 1, 7, 7, 7), out.u8(7, 7);
  // One field changes its type here: a word below layout 76, a link from there on.
  layout >= 76 ? out.link(-1) : out.u16(7);
  out.u16(1, 7, 7, 7, view.rendering_style, 7);
  if (layout >= 76) out.u16(7);
  out.u8(7, 7);
}

/// Fields that nobody asks for.
struct unused_fields {
  // A reference, so that the const methods can still write. The builder has to outlive this
  // object.
  record_builder& out;
  void lists(int count) const {
    for (; count > 0; --count) out.no_list();
  }
  void words(int count) const {
    for (; count > 0; --count) out.u16(7);
  }
  void bytes(int count) const {
    for (; count > 0; --count) out.u8(7);
  }
};

/// A view on a sheet as releases before NX 7.5 describe it: NX 2 in version 43, NX 3 up to 55, NX 4 in 67, NX 6 in 84.
inline int add_older_sheet_view(part_builder& part, int layout, const drawn_view& view) {
  const int v = layout;
  set_view_layout(part, v);
  part.main().set_class("UGS::VIEW_drafting_member", "UGS::VIEW_parametric_base", v);
  return add_view(part, v, view, "UGS::VIEW_drafting_member", [&, v](record_builder& out) {
    const unused_fields unused = {out};
    write_view_parameters(out, v, view);
    out.f64(view.angle, view.value);
    for (int i = 0; i < (v >= 60 ? 19 : 18); ++i) out.f64(0.1);
    // Below layout 71 the boundary objects stand here, ahead of the boundary. Later layouts have
    // three numbers in this place and write the objects further down.
    if (v < 71) {
      if (v < 60) unused.lists(1);
      out.list_links(view.boundary_objects);
      unused.lists(2);
    } else {
      out.f64(0.1, 0.1, 0.1);
    }
    out.link(-1);
    // From layout 82 on the boundary and its segments have other class names, and the empty link
    // of a segment moves from ahead of the first curve to between the two.
    const bool has_new_boundary = v >= 82;
    out.class_index(has_new_boundary ? "UGS::Drawing::ViewBoundary" : "UGS::VIEW_arbitrary_bounds");
    out.f64(0.1);
    out.u8(1);
    // Two curves make one piece, so {first, second} gives a count of 1 and a single round of the
    // loop.
    out.i32(view.boundary_curves.size() / 2);
    for (std::size_t i = 0; i < view.boundary_curves.size(); i += 2) {
      out.class_index(has_new_boundary ? "UGS::Drawing::ViewBoundarySegment" : "UGS::VIEW_segment");
      if (!has_new_boundary) out.link(-1);
      out.link(view.boundary_curves[i]);
      if (has_new_boundary) out.link(-1);
      out.link(view.boundary_curves[i + 1]);
      unused.bytes(2);
    }

    out.no_text();
    out.no_text();
    unused.lists(2);
    out.no_text();
    if (v >= 53) unused.lists(1);
    if (v < 60) out.f32(0.1);
    if (v < 51) out.f32(0.1);
    if (v >= 60) unused.lists(1);
    // The list of boundary objects for layouts from 71 on. It stands behind the boundary here,
    // which decides which of the two counts when a view has both.
    if (v >= 71) {
      unused.lists(1);
      out.list_links(view.boundary_objects);
      unused.lists(2);
    }
    if (v >= 75) out.link(-1), out.no_class();
    if (v < 75) out.f32(0.1, 0.1);
    if (v >= 53) out.f32(0.1);
    if (v >= 60) out.f32(0.1);
    if (v < 71) {
      // Together with the next line this makes 5 empty links in layout 43, 4 in 55 and 3 in 67.
      out.no_links(v < 51 ? 2 : v < 60 ? 1 : 0);
      out.no_links(3);
      out.i32(77777);
    }
    if (v >= 75) out.f32(0.1, 0.1);
    // The component stands here below layout 75. Later layouts write it further down, behind more
    // empty links.
    if (v < 75) out.link(view.component);
    if (v >= 53 && v < 75) out.link(-1);
    if (v >= 60) out.no_links(2);
    if (v > 70) out.no_links(3), out.i32(77777);
    if (v >= 75) {
      out.link(view.component);
      out.no_links(2);
      if (v >= 81) unused.words(1);
    } else {
      unused.words(v < 51 ? 10 : v < 60 ? 9 : 7);
    }
    unused.words(9);

    if (v < 60) {
      if (v >= 53) unused.words(1);
      if (v < 51) unused.bytes(1);
      // The flag stands here up to layout 45 and behind the extracted flag from 45 on. Layout 45
      // itself has it in both places.
      if (v <= 45) out.u8(view.second_flag);
      if (v >= 45) unused.bytes(1);
      unused.bytes(1);  // one of two that differ between the releases
      unused.bytes(7);
      out.u8(1, view.is_extracted, 7);
      unused.bytes(2 + 3 + 2);
      if (v >= 45) out.u8(view.second_flag);
      if (v >= 49) unused.bytes(1);
      if (v >= 53) unused.bytes(2);
      if (v >= 55) unused.bytes(2);
      return;
    }
    unused.words(v >= 81 ? 10 : 9);
    if (v <= 80) unused.words(1);
    if (v >= 69) unused.words(1);
    if (v > 80) unused.words(2 + 5 + 2 + 3);
    if (v <= 78) unused.bytes(1);
    unused.bytes(1);
    // Layouts 60 to 74 end in this block, with the second flag ahead of the extracted one. From 75
    // on the extracted flag comes first.
    if (v < 75) {
      unused.bytes(1 + 2 + 3 + 2);
      out.u8(view.second_flag);
      unused.bytes(1 + 2 + 2 + 5 + 1 + 3);
      out.u8(1, 7, view.is_extracted, 7);
      return;
    }
    unused.bytes(1 + 2);
    out.u8(1, 7, 7, 7, view.is_extracted, 7);
    unused.bytes(3 + 1 + 1 + 1 + 5);
    out.u8(view.second_flag);
    unused.bytes(8 + 1);
  });
}

/// A view on a sheet since NX 7.5, in the layout of NX 9.
inline int add_sheet_view(part_builder& part, const drawn_view& view) {
  // The classes that describe views have layout 91, while the class of the view itself counts its
  // versions apart and stands at 12.
  constexpr int layout = 91;
  set_view_layout(part, layout);
  part.main().set_class("UGS::Drawing::ViewMember", "UGS::VIEW_parametric_base", 12);
  return add_view(part, layout, view, "UGS::Drawing::ViewMember", [&](record_builder& out) {
    const unused_fields unused = {out};
    write_view_parameters(out, layout, view);
    out.f64(view.angle, view.value);
    for (int i = 0; i < 24; ++i) out.f64(0.1);
    unused.lists(1);
    // No class where older layouts can have a boundary of curves. Only `boundary_objects` gives
    // this view pieces.
    out.no_class();
    out.list_links(view.boundary_objects);
    unused.lists(3);
    out.link(-1);
    out.no_text();
    out.no_text();
    unused.lists(1);
    out.no_text();
    unused.lists(2);
    out.link(-1);
    out.no_class();
    out.link(view.break_data);
    out.no_class();
    out.optional_values();
    out.i32(77777, 77777);
    out.no_links(4);
    out.link(view.component);
    out.no_links(2);
    unused.words(1);
    out.u16(7, 7, 7, view.color, view.font, view.width);
    unused.words(17);
    out.u16(view.section_color, view.hidden_section_color, view.thread_color, 7, 7, 7);
    out.u16(view.hidden_color, view.hidden_font, view.hidden_width);
    unused.bytes(2 + 4);
    // The second byte is 1 when there are no boundary objects. It is taken from the list, so the
    // two can't contradict each other.
    out.u8(7, view.boundary_objects.empty(), 7, view.second_flag, 0);
    unused.bytes(8);
    out.u8(view.is_extracted, 0);
    unused.bytes(7 + 1 + 3 + 1 + 1);
    out.u8(0);
    unused.bytes(4);
    out.u8(7, 1);
    unused.bytes(4 + 3);
    out.u8(0, 7, 7);
  });
}

/// A sheet with the views that it shows, each 10 to the right of the last one. Add it behind them.
struct made_sheet {
  std::string name = "Sheet 1";
  std::vector<int> views = {};
  std::vector<record_area> areas = {};
  object_link boundary = {};
  std::string class_name = "UGS::DWG";
};
inline int add_sheet(part_builder& part, const made_sheet& sheet) {
  object_head head = {.areas = sheet.areas};
  head.areas.push_back(name_area(sheet.name));
  std::vector<nested_fields> places;
  // The place is worked out before it is added, so the first view gets x = 10 and the second x =
  // 20, all with y = 5. The inner lambda copies `x` and `view`, which end with each round of the
  // loop.
  for (const int view : sheet.views) {
    const double x = 10.0 * static_cast<double>(places.size() + 1);
    places.push_back({"UGS::DRAWNG", [=](record_builder& out) {
                        out.f64(x, 5);
                        out.link(view);
                      }});
  }
  // A sheet without views gets no such area at all, rather than an empty one.
  if (!places.empty()) head.areas.push_back(nested_list_area(0x30020, places));
  return part.main().add(sheet.class_name, [=](record_builder& out) {
    out.common_header(head);
    out.object_header(62, head);
    out.display_block(head);
    // The layout is that of "UGS::DWG" even if the sheet is added under another class name. The
    // conditions below add up: layout 10 writes all of the fields, and any lower one leaves
    // `boundary` out.
    const int layout = out.layout("UGS::DWG");
    if (layout >= 5) out.link(-1), out.link(-1);
    if (layout >= 7) out.no_text(), out.link(-1);
    if (layout >= 9) out.link(-1);
    if (layout >= 10) out.link(sheet.boundary);
  });
}

}  // namespace kelmug::test
