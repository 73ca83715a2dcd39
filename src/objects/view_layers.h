// Layers of views whose fields readers ask for by name. In alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

// Lays out view, layout and section display records, many of which hold further objects: behind an
// @ stands an object whose own class decides its fields, so rows are used inside other rows.
// Classes with a like purpose share names but not places: curve comes first in
// UGS::Drawing::ViewBoundarySegment and second in UGS::VIEW_segment. In UGS::LAYOUT_view_cache
// bounds follows 20 doubles up to version 4 and 11 from version 5 on, because the leading 9d moved
// behind it. A name can also change its size, as first_flag of UGS::Drawing::ViewMember does, with
// 16 bits below version 7 and a byte from 8 on.
inline constexpr stored_layer view_layers[] = {
    {"UGS::Display::BoxSection", "L>=13: d; 3l clip_plane"},
    {"UGS::Display::Camera",
     "d lens_value2 3d values d focus_value d lens_value3; L>=5: 2d; @ perspective l position l target i lens_is_on "
     "i lens_code1 i focus_code i lens_code2 l; L>=5: i; 2b b has_focus b focus_flag b lens_flag 3b"},
    {"UGS::Display::ClipPlane", "d offset 2@ @ plane 2i"},
    {"UGS::Display::DynamicSection", "t section_name l owner; L>=6: G; L>=7: G; L>=15: o; L>=8: l grid; L>=14: l 2i"},
    {"UGS::Display::LocalPlane", "9d axes 3d origin"},
    {"UGS::Display::ParallelSection", "l clip_plane"},
    {"UGS::Display::PlaneSection", "l clip_plane"},
    {"UGS::Display::Section", "@ attributes"},
    {"UGS::Display::SectionAttributes", "i color 2i; L>=16: 2i; b has_color 6b; L>=5: b; i"},
    {"UGS::Display::SectionOwner", "l section G sections i"},
    {"UGS::Drawing::ViewBoundary", "d *@ segments"},
    {"UGS::Drawing::ViewBoundarySegment", "l curve l l second_curve; L>=2: h; L<2: b; b"},
    {"UGS::Drawing::ViewMember",
     "d angle d value 5d; L>10: d; 11d; L>10: d; 4d; L>=8: d; L>=10: d; "
     "D @ boundary G boundary_list 3G l 2t G t 2G l @; L>=4: l break_data; L>=6: @; L>=13: l; L>=15: @; L>=18: G; "
     "L>=19: G; L>=24: l *@; L>=26: G; L>=27: l; L>=30: l o i; L<30: o; L<11: 2f; L>=10 L<30: i; "
     "i 4l l component; L<25: 2l; L<=9: h; L<21: h; L<7: h first_flag; L>=21 L<=24: l h; L>=25: i 3l h; "
     "3h h color h font h width; L>19: h; 17h h section_color h hidden_section_color h thread_color; L>=2: h; "
     "L>=5: h; L>=8: h; L>=12: h hidden_color h hidden_font h hidden_width; L>=16: h; L>=18: h; b; L>20: b; b; "
     "L>21: b; L>=9: 3b; L>=10: b; b b has_boundary b b second_flag; L>=8: b first_flag; 7b; L<20: b; "
     "L<7: b extracted; L>=8: b extracted; b flag_c 7b; L<25: b; 3b; L<21: b; b b flag_a 2b; L>=3: b; "
     "L>=5: b; L>=8: b b is_exact; L>=9 L<=21: b; L>=9: 3b; "
     "L>=12: 3b b flag_b 2b; L>=13: b; L>=14: b; L>=17: b; L>=21: b"},
    {"UGS::LAYOUT_base", "*@ members G caches l work_view h b shows_sheets"},
    {"UGS::LAYOUT_layout_cache", "l view_caches l work_view"},
    {"UGS::LAYOUT_member_view", "4d bounds l view"},
    {"UGS::LAYOUT_view_cache",
     "L<=4: 9d; 11d 4d bounds 15d; L<=4: 3d; L>=5: 9d; I layers; L<=4: i; L>=5: @ o; l view i; L>=5: i; L>=6: l; "
     "L>=7: b"},
    {"UGS::OM::OldHashSet", "i 4z I G set_members 2i", "OM_2hash_set"},
    {"UGS::VIEW_arbitrary_bounds", "d *@ segments"},
    {"UGS::VIEW_base", "3d position 4d bounds 2d distances d screen_scale I @ view 2h 2b"},
    {"UGS::VIEW_drafting_member",
     "L>=39: d angle d value 18d; L>=60: d; L>=39 L<60: G; L>=39 L<71: G older_boundary_list 2G; L>=71: 3d; "
     "L>=39: l @ boundary 2t D G t; L>=53: G; L>=39 L<51: f; L>=39 L<60: f; L>=60: G; L>=71: G G boundary_list 2G; "
     "L>=75: l @; L>=39 L<75: 2f; L>=53: f; L>=60: f; L>=39 L<51: l; L>=39 L<60: l; L>=39 L<71: 2l l i; L>=75: 2f; "
     "L>=41 L<75: l component; L>=53 L<75: l; L>=60: 2l; L>=71: 3l i; L>=75: l component l; L>=76: l; "
     "L>=39 L<42: 18h; L>=42 L<51: 19h; L>=51 L<53: 18h; L>=53 L<60: 19h; L>=60 L<69: 26h; L>=69 L<71: 27h; "
     "L>=71 L<77: 29h; L>=77 L<79: 31h; L>=79 L<81: 32h; L>=81: 33h; "
     "L>=39 L<41: b; L>=39 L<42: b; L>=39 L<45: b b second_flag; L=45: 3b; L>=46 L<51: 2b; L>=53 L<60: b; "
     "L>=39 L<60: 8b b has_boundary b extracted 7b; L>=42 L<60: b; L>=45 L<60: b second_flag; L>=49 L<60: b; "
     "L>=53 L<60: 2b; L>=55 L<60: 2b; "
     "L=60: b b extracted 8b; L>=61 L<63: 9b; L>=63 L<69: 10b; L>=69 L<71: 9b; L>=71 L<75: 3b; "
     "L>=60 L<75: b second_flag 14b; L>=60 L<67: b; L>=60 L<75: b has_boundary; L>=63 L<75: b b extracted; "
     "L>=65 L<75: b; L>=68 L<75: b; L>=69 L<75: 2b; L>=71 L<75: 6b; "
     "L=75: 16b; L=76: 15b; L=77: 13b; L=78: 12b; L>=79 L<81: 11b; "
     "L>=75 L<81: b has_boundary b b extracted 11b b second_flag; L=76: b; L=77: 3b; L=78: 4b; L>=79 L<81: 5b; "
     "L>=81: 4b b has_boundary 3b b extracted 12b b second_flag 8b; L>=82: b"},
    {"UGS::VIEW_dynamic_sectioning", "3d origin; V>=20: 4d extents; 2d depths 9d axes; V>=20: D options; i color 5b"},
    {"UGS::VIEW_modeling",
     "L<47 V>14: 6d; L<47: d lighting; L<47 V>17: 2d; L>=47 L<99: 8d; L>=99: 6d; L<47 V>18: @ old_section @; "
     "L>=47 L<=78: @ old_section; *@; L<47 V<15: h style h; L<47 V>14 V<18: h h style 2h; "
     "L<47 V=18: @ old_section h lit 2h h style b; L<47 V=19: h lit h h style h; L<47 V=20: @ h h style h h lit b; "
     "L>=47 L<67: 4@ h b; L=67: 4@ l G section_objects G section_bodies @ h b; "
     "L=84: 3@ l G section_objects G section_bodies @ l camera @ l section; "
     "L>=78 L!=84: 4@ l G section_objects G section_bodies @ l camera l section; L>=78 L<88: @; L=88: 2@; L>=92: 3@; "
     "L=92: b; L=94: b; L>=96: *@ 3@; L>=105: 5@; L>=96: o; L=91: 2@; L>=78: l h b; L>=105: b"},
    {"UGS::VIEW_parametric",
     "L>=85: d scale 3d view_point d lighting; L>=57 L<85: 3d view_point d lighting d scale; "
     "L<56: 3d; L<57: d scale 3d view_point; L>=47 L<57: d lighting; L>=90: d; L>=56: @ perspective; L>=76: l; "
     "L>=58: o; "
     "L>=85: l 3i modes h shading h style h hidden h lit 3h; "
     "L>=76 L<85: 3i modes l h lit 3h h style h hidden h shading; "
     "L>=58 L<76: l 3i modes h shading h lit 3h h style h hidden; "
     "L>=47 L<58: l h; L>=47 L<56: 2h; L=56: h; L>=47 L<58: h style h hidden h shading h lit; L>=56 L<58: h; L=57: h; "
     "L<47: l h; L<47 V>14: 3h; L>=101: b; L>=102: b; 2b"},
    {"UGS::VIEW_parametric_base", "@ parameters"},
    {"UGS::VIEW_perspective_absolute", "d distance b is_on 3d"},
    {"UGS::VIEW_perspective_relative", "d distance b is_on 2d"},
    {"UGS::VIEW_segment", "l l curve l second_curve 2b"},
    {"UGS::VIEW_set", "G views"},
};

}  // namespace kelmug
