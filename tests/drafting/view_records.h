// Records of views of the model, and of the planes with which they cut it, as each release lays them out.
#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {

// view_record turns these values into the record of a view of the model. Every field has a
// default, so a test names just those it checks.
struct model_view {
  std::string name = {};
  int kind = 7;                              // 17: it shows bodies that are cut
  const char* made_as = "UGS::VIEW_canned";  // "UGS::VIEW_modeling" for those of users
  object_link matrix = {};
  std::vector<record_area> areas = {};
  int shading = 1;
  int style = 0;
  int hidden = 4;
  int edges[3] = {0, 173, 0};  // mode, colour and lines
  // Written for versions 18 to 25 only; if it is left empty, a missing class is written in its
  // place.
  record old_section = {};     // fields of "UGS::VIEW_dynamic_sectioning", up to NX 5
  // This field and the three after it are written from version 25 on; for older versions
  // view_record returns before it gets to them.
  object_link section = {};
  object_link camera = {};
  std::vector<object_link> section_objects = {};
  std::vector<object_link> section_bodies = {};
};

/// Versions 19, 22 and 23 are guesses: no file of theirs is known.
inline int layout_of_views(int version) {
  // The first row whose version isn't below the asked one wins, so rows must stay in ascending
  // order, and a gap takes the layout of the next row: 26 gives 84, 34 gives 98. Anything under 17
  // gives 30, anything over 44 gives 105.
  constexpr struct {
    int version;
    int layout;
  } layouts[] = {{17, 30}, {18, 36}, {19, 40}, {20, 43}, {21, 55}, {22, 56}, {23, 57}, {24, 67}, {25, 78},  {27, 84},
                 {28, 85}, {29, 88}, {30, 91}, {31, 92}, {32, 94}, {33, 96}, {35, 98}, {39, 99}, {43, 101}, {44, 102}};
  for (const auto& known : layouts) {
    if (version <= known.version) return known.layout;
  }
  return 105;
}

// The writers below choose their fields by the layout set here for UGS::VIEW_base. With 0 it
// follows from the version of the part; another number lets a test combine a version with a layout
// of its choice.
inline void add_view_classes(part_builder& part, int layout = 0) {
  if (layout == 0) layout = layout_of_views(part.values().version);
  part.main().set_class("UGS::VIEW_base", "UGS::RM_displayable_entity", layout);
  part.main().set_class("UGS::VIEW_canned", "UGS::VIEW_modeling", layout);
  part.main().set_class("UGS::VIEW_modeling", "UGS::VIEW_parametric_base", layout);
  part.main().set_class("UGS::VIEW_parametric_base", "UGS::VIEW_reference_class", layout);
  part.main().set_class("UGS::Drawing::ViewMember", "UGS::VIEW_parametric_base", 8);
  for (const char* name : {"UGS::VIEW_reference_class", "UGS::VIEW_parametric", "UGS::VIEW_perspective_relative",
                           "UGS::VIEW_dynamic_sectioning", "UGS::VIEW_lw_shading_data"}) {
    part.main().set_class(name, "UGS::OM::SubObject", layout);
  }
}

/// With a scale of 0.5, a lighting of 0.25 and, since NX 4, a perspective distance of 700. It is lit.
inline void write_model_view_parameters(record_builder& out, const model_view& view) {
  const int layout = out.layout("UGS::VIEW_base");
  const int version = out.version();
  constexpr double lighting = 0.25;
  out.class_index("UGS::VIEW_parametric");
  // Layouts under 47 end here. The style isn't among these fields, so view_record writes it for
  // them near its end.
  if (layout < 47) {
    for (int i = 0; i < 7; ++i) out.f64(0.1);
    out.link(-1);
    for (int i = version < 15 ? 1 : 4; i > 0; --i) out.u16(7777);
    return out.u8(7, 7);
  }
  if (layout <= 55) out.f64(0.1, 0.1, 0.1);
  // The scale is written once in every layout from 47 on: before the lighting up to 56 and from
  // 85, behind it from 57 to 84.
  if (layout <= 56 || layout >= 85) out.f64(0.5);
  out.f64(0.1, 0.2, 0.3, lighting);
  if (layout >= 57 && layout < 85) out.f64(0.5);
  if (layout >= 90) out.f64(0.1);
  if (layout >= 56) {
    out.class_index("UGS::VIEW_perspective_relative");
    out.f64(700);
    out.u8(1);
    out.f64(0.1, 0.1);
  }
  if (layout < 58) {
    out.link(-1);
    // Filler moves from before the style to the end of the numbers as the layout grows: two and
    // none at 55, one and one at 56, none and two at 57. The loop below writes the second part.
    if (layout == 55) out.u16(7777, 7777);
    if (layout == 56) out.u16(7777);
    out.u16(7777, view.style, view.hidden, view.shading, 1);
    for (int i = 55; i < layout; ++i) out.u16(7777);
    return out.u8(7, 7);
  }
  // This link changes its place: from 58 to 75 it stands behind the optional values, from 76 to 84
  // before them, and from 85 on there is one in both places.
  if (layout >= 76) out.link(-1);
  out.optional_values();
  if (layout < 76 || layout >= 85) out.link(-1);
  out.i32(view.edges[0], view.edges[1], view.edges[2]);
  if (layout >= 85) {
    out.u16(view.shading, view.style, view.hidden, 1, 7777, 7777, 7777);
  } else {
    // Up to 75 the shading comes first. From 76 to 84 a link takes that place and the shading goes
    // to the end.
    layout < 76 ? out.u16(view.shading) : out.link(-1);
    out.u16(1, 7777, 7777, 7777, view.style, view.hidden);
    if (layout >= 76) out.u16(view.shading);
  }
  if (layout >= 101) out.u8(7);
  if (layout >= 102) out.u8(7);
  out.u8(7, 7);
}

/// What views of both kinds have in front of their own fields.
inline void write_view_head(record_builder& out, const model_view& view) {
  object_head head = {.subtype = view.kind, .areas = view.areas};
  // Name and matrix are areas of the header, so they have to be in head before it is written; the
  // caller's areas come first. An empty name or a negative link leaves its area out.
  if (!view.name.empty()) head.areas.push_back(name_area(view.name));
  if (view.matrix.number >= 0) head.areas.push_back(one_link_area(0x40010061, view.matrix));
  out.common_header(head);
  out.object_header(60, head);
  out.display_block(head);
  out.f64(1, 2, 3);                         // centre, along the axes of the view
  out.f64(-10, 10, -20, 20, -500, 600, 2);  // bounds, distances, scale on the screen
  out.no_list();
}

// The view is taken and captured by value, so the record can still be written after the caller's
// object is gone.
inline record view_record(model_view view) {
  return [=](record_builder& out) {
    const int layout = out.layout("UGS::VIEW_base");
    // A layout from 47 on is written with at least the fields of version 21, even if the part is
    // older: version 20 with layout 55 counts as 21 here. The choices by version below rest on
    // this.
    const int version = layout >= 47 ? std::max(out.version(), 21) : out.version();
    const auto no_objects = [&](int count) {
      for (; count > 0; --count) out.no_class();
    };
    const auto section = [&] {
      if (!view.old_section) return out.no_class();
      out.class_index("UGS::VIEW_dynamic_sectioning");
      view.old_section(out);
    };

    write_view_head(out, view);
    out.class_index(view.made_as);
    write_model_view_parameters(out, view);

    if (version < 21) {
      if (version >= 15) out.f64(0.1, 0.1, 0.1, 0.1, 0.1, 0.1);
      out.f64(0.25);
      if (version >= 18) out.f64(0.1, 0.1);
    } else {
      for (int i = layout < 99 ? 8 : 6; i > 0; --i) out.f64(0.1);
    }
    if (version >= 19 && version <= 25) section();
    if (version == 19 || version == 20) no_objects(1);
    out.u8(1);  // lights
    out.i32(1);
    out.class_index("UGS::VIEW_lw_shading_data");
    for (int i = 0; i < 8; ++i) out.f64(0.1);
    out.text("light");
    if (layout >= 91) no_objects(1);
    out.i32(77777, 77777, 77777, 77777, 77777);
    if (version >= 17) out.u8(7);
    if (layout >= 100) out.u8(7);

    // Versions up to 20 write the style here, at a place that differs between them, because their
    // layouts under 47 have none in the parameters. Versions 21 to 24 end with a single number
    // instead.
    if (version < 15) return out.u16(view.style, 7777);
    if (version < 18) return out.u16(7777, view.style, 7777, 7777);
    if (version == 18) {
      section();
      return out.u16(1, 7777, 7777, view.style);
    }
    if (version == 19) return out.u16(1, 7777, view.style, 7777);
    if (version < 25) no_objects(version == 20 ? 1 : 4);
    if (version == 20) return out.u16(7777, view.style, 7777, 1);
    if (version < 25) return out.u16(7777);
    // Five empty objects are written in all from version 25 on. In 26 and 27 one of the first four
    // moves behind the camera.
    no_objects(version == 26 || version == 27 ? 3 : 4);
    out.link(-1);
    out.list_links(view.section_objects);
    out.list_links(view.section_bodies);
    no_objects(1);
    out.link(view.camera);
    if (version == 26 || version == 27) no_objects(1);
    out.link(view.section);
  };
}

/// A view on a sheet, as since NX 7.5.
struct sheet_view {
  std::string name = {};
  std::vector<record_area> areas = {};
  bool is_exact = true;  // curves can have edits in it
  bool first_flag = false;
};

// The head and the shared parameters are those of views of the model, and only the parameters
// follow the layout. What comes after them has one fixed shape for all versions, with is_exact as
// its last byte.
inline record sheet_view_record(sheet_view view) {
  return [=](record_builder& out) {
    const auto shorts = [&](int count) {
      for (; count > 0; --count) out.u16(7);
    };
    const auto bytes = [&](int count) {
      for (; count > 0; --count) out.u8(0);
    };
    write_view_head(out, {.name = view.name, .kind = 2, .areas = view.areas});
    out.class_index("UGS::Drawing::ViewMember");
    write_model_view_parameters(out, {});
    for (int i = 0; i < 23; ++i) out.f64(0.1);
    out.no_list();
    out.no_class();  // boundary
    bytes(1);
    for (int i = 0; i < 3; ++i) out.no_list();
    out.link(-1);
    out.no_text(), out.no_text();
    out.no_list();
    out.no_text();
    out.no_list(), out.no_list();
    out.link(-1);
    out.no_class();
    out.link(-1);
    out.no_class();
    out.optional_values();
    out.f32(0.1, 0.1);
    out.i32(77777);
    out.no_links(7);
    shorts(2 + 6 + 17 + 3 + 3);
    bytes(2 + 2 + 2);
    // Six zero bytes stand before this flag, and 28 between it and the last two bytes; another
    // count would move the flags.
    out.u8(view.first_flag);
    bytes(7 + 1 + 1 + 15 + 4);
    out.u8(0, view.is_exact);
  };
}

// --- Planes that cut, since NX 5 ---

inline int layout_of_sections(int version) {
  // Each limit is the first version of the next layout: 25 gives 4, 26 gives 6, 27 gives 7, 29
  // gives 9, 35 gives 10 and 36 gives 16.
  return version < 26 ? 4 : version < 27 ? 6 : version < 28 ? 7 : version < 30 ? 9 : version < 36 ? 10 : 16;
}

inline void add_section_classes(part_builder& part) {
  const int layout = layout_of_sections(part.values().version);
  part.main().set_class("UGS::Display::ClipPlane", "UGS::OM::TaggedObject", 1);
  for (const char* name : {"UGS::Display::PlaneSection", "UGS::Display::ParallelSection", "UGS::Display::BoxSection"}) {
    part.main().set_class(name, "UGS::Display::Section", layout);
  }
  for (const char* name : {"UGS::Display::SectionOwner", "UGS::Display::DynamicSection", "UGS::Display::Section"}) {
    part.main().set_class(name, "UGS::OM::TaggedObject", layout);
  }
  part.main().set_class("UGS::Display::SectionAttributes", "UGS::OM::SubObject", layout);
  part.main().set_class("UGS::Display::LocalPlane", "UGS::OM::SubObject", 1);
}

struct clip_plane {
  double offset;
  triple origin;
  triple rows[3];
};

inline record clip_plane_record(clip_plane plane) {
  return [=](record_builder& out) {
    out.f64(plane.offset);
    for (int i = 0; i < 2; ++i) {  // other coordinate systems
      out.class_index("UGS::Display::LocalPlane");
      for (int k = 0; k < 12; ++k) out.f64(0.1);
    }
    // The third plane carries the caller's values. Nine numbers of the rows and three of the
    // origin make the same 12 as in the two before it.
    out.class_index("UGS::Display::LocalPlane");
    for (const triple& row : plane.rows) out.f64(row[0], row[1], row[2]);
    out.f64(plane.origin[0], plane.origin[1], plane.origin[2]);
    out.i32(77777, 77777);
  };
}

/// What tells the colour of a section: an object inside it, or fields of its own behind another class or none.
enum class section_attributes { as_object, behind_class, alone };

/// One plane, or the three of a box. `color` is -1 for none of its own.
inline record display_section_record(std::vector<object_link> planes, int color = -1,
                                     section_attributes attributes = section_attributes::as_object) {
  return [=](record_builder& out) {
    const int layout = out.layout("UGS::Display::Section");
    // Without a colour of its own the section still stores 1, and only the flag written after the
    // numbers says that there is none.
    const int stored_color = color < 0 ? 1 : color;
    if (attributes == section_attributes::as_object) {
      out.class_index("UGS::Display::SectionAttributes");
      out.i32(stored_color, 77777, 77777);
      if (layout >= 16) out.i32(77777, 77777);
      out.u8(color >= 0);
      for (int i = layout < 5 ? 6 : 7; i > 0; --i) out.u8(7);
    } else {
      // UGS::Display::LocalPlane serves just as a class other than
      // UGS::Display::SectionAttributes: what follows it is the colour and its flag, not the
      // numbers of a plane.
      attributes == section_attributes::alone ? out.no_class() : out.class_index("UGS::Display::LocalPlane");
      out.i32(stored_color, 77777);
      out.tag(77777);
      out.u8(color >= 0);
      for (int i = out.version() > 25 ? 7 : 6; i > 0; --i) out.u8(7);
    }
    out.i32(77777);
    if (planes.size() > 1 && layout >= 13) out.f64(0.1);
    for (const object_link& plane : planes) out.link(plane);
  };
}

inline record section_owner_record(object_link section, std::vector<object_link> all) {
  return [=](record_builder& out) {
    out.link(section);
    out.list_links(all);
    out.i32(77777);
  };
}

inline record dynamic_section_record(std::string name, object_link owner, object_link grid = {}) {
  return [=](record_builder& out) {
    const int layout = out.layout("UGS::Display::DynamicSection");
    name.empty() ? out.no_text() : out.text(name);
    out.link(owner);
    if (layout >= 6) out.list_links({-1});
    if (layout >= 7) out.list_links({-1});
    // Layouts under 8 end here, so a grid passed for them isn't written.
    if (layout < 8) return;
    if (layout >= 15) out.optional_values();
    out.link(grid);
    if (layout >= 14) out.link(-1), out.i32(77777, 77777);
  };
}

// --- Layouts ---

inline void add_layout_classes(part_builder& part) {
  const int version = part.values().version;
  // All these classes share this number except UGS::OM::OldHashSet, which stays at 1. Version 17
  // gives 2, 44 gives 6 and 45 gives 7.
  const int layout = version < 18 ? 2 : version < 20 ? 3 : version < 24 ? 4 : version < 25 ? 5 : version < 45 ? 6 : 7;
  part.main().set_class("UGS::LAYOUT_view_cache", "UGS::OM::StorableObject", layout);
  part.main().set_class("UGS::OM::OldHashSet", "UGS::OM::TaggedObject", 1);
  part.main().set_class("UGS::LAYOUT_layout_cache", "UGS::OM::StorableObject", layout);
  part.main().set_class("UGS::LAYOUT_base", "UGS::RM_entity", layout);
  part.main().set_class("UGS::LAYOUT_canned", "UGS::LAYOUT_base", layout);
  part.main().set_class("UGS::LAYOUT_member_view", "UGS::OM::SubObject", layout);
}

/// A view and its place on the screen: left, right, bottom, top, from -32000 to 32000.
struct view_on_screen {
  object_link view;
  double place[4] = {-32000, 32000, -32000, 32000};
};

inline record view_cache_record(view_on_screen shown, std::vector<int> layers = {}) {
  return [=](record_builder& out) {
    const int layout = out.layout("UGS::LAYOUT_view_cache");
    const auto numbers = [&](int count) {
      for (; count > 0; --count) out.f64(0.1);
    };
    // The place on the screen follows 20 numbers in layouts under 5 and 11 from 5 on; 18 or 24
    // more come behind it.
    numbers(layout < 5 ? 20 : 11);
    for (const double number : shown.place) out.f64(number);
    numbers(15 + (layout < 5 ? 3 : 9));
    // Without layers a missing list is written, otherwise 1, the count and the words: {3, 5} gives
    // 1, 2, 3, 5.
    if (layers.empty()) {
      out.no_list();
    } else {
      out.u8(1);
      out.i32(layers.size());
      for (const int word : layers) out.i32(word);
    }
    if (layout < 5) {
      out.i32(77777);
    } else {
      out.class_index("UGS::VIEW_perspective_relative");
      out.f64(0.1);
      out.u8(7);
      out.f64(0.1, 0.1);
      out.optional_values();
    }
    out.link(shown.view);
    out.i32(77777);
    if (layout >= 5) out.i32(77777);
    if (layout >= 6) out.link(-1);
    if (layout >= 7) out.u8(7);
  };
}

inline record old_set_record(std::vector<object_link> members) {
  return [=](record_builder& out) {
    out.i32(77777);
    for (int i = 0; i < 4; ++i) {
      out.u16(3);
      out.characters("abc");
    }
    out.list_i32({77777, 1});
    out.list_links(members);
    out.i32(77777, 77777);
  };
}

inline record layout_cache_record(object_link views, object_link work_view) {
  return [=](record_builder& out) { out.link(views), out.link(work_view); };
}

struct screen_layout {
  std::string name = {};
  std::vector<view_on_screen> views = {};
  std::vector<object_link> caches = {};
  object_link work_view = {};
  bool shows_sheets = false;
};

inline record layout_record(screen_layout from) {
  return [=](record_builder& out) {
    object_head head;
    if (!from.name.empty()) head.areas = {name_area(from.name)};
    out.common_header(head);
    out.object_header(61, head);
    out.u8(1);
    out.i32(from.views.size());
    for (const view_on_screen& shown : from.views) {
      out.class_index("UGS::LAYOUT_member_view");
      for (const double number : shown.place) out.f64(number);
      out.link(shown.view);
    }
    out.list_links(from.caches);
    out.link(from.work_view);
    if (out.layout("UGS::LAYOUT_base") >= 3) out.u16(7777);
    out.u8(from.shows_sheets);
  };
}

/// A layout that was on the screen, with its views; they stand in its cache too. The last class of a part.
inline int add_shown_layout(part_builder& part, std::string name, std::vector<view_on_screen> cached,
                            object_link work_view, std::vector<view_on_screen> views) {
  segment_builder& main = part.main();
  add_layout_classes(part);
  std::vector<object_link> links = {-1, -2};  // free places
  for (const view_on_screen& shown : cached) {
    // Records link by the number that add returns, which fixes the order: the caches of the views,
    // the set of them, the cache of the layout, the layout.
    links.emplace_back(main.add("UGS::LAYOUT_view_cache", view_cache_record(shown)));
  }
  const int set = main.add("UGS::OM::OldHashSet", old_set_record(links));
  const int cache = main.add("UGS::LAYOUT_layout_cache", layout_cache_record(set, work_view));
  // The work view is given through the cache alone; the layout's own link keeps its default. The
  // set is filled from cached and the layout from views, so a test can make the two differ.
  return main.add("UGS::LAYOUT_canned", layout_record({std::move(name), std::move(views), {cache}}));
}

}  // namespace kelmug::test
