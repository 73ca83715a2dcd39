// Layers of a part's settings and groups whose fields readers ask for by name. In alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

// Tells readers in what order the fields of stored settings, grid, group and part records stand:
// one row for a class, its text in the notation of stored_layer.h. A place follows from what
// stands left of it, so a wrong count or condition shifts the fields behind. In version 5 a
// UGS::GROUP layer is h, is_closed, b, b, which puts is_closed behind 2 bytes; from version 8 on
// h, h, i and b precede it, 9 bytes. Names stay while places change: UGS::RM_creation_display_data
// has subtype before type below version 33 and behind it from there on, and whoever asks by name
// needn't know.
inline constexpr stored_layer settings_layers[] = {
    {"UGS::ACOM_parameter", "L<6: t; L=3: t; L=6: 9d; L>=6: 22d t 8i 5l 2i 17b b acom_flag b"},
    {"UGS::DISPLAY_background", "12d colors; L>=57: t; i first_kind i second_kind; L>=57: i"},
    {"UGS::DISPLAY_root",
     "L>=14 L<24: 10d; L>=24 L<=45: 4d; L>=38 L<=45: d; L>=46 L<57: 2d; L>=57: 10d; L>=14: 2@; L=14: i; "
     "L>=15: @ background; L>=23 L<=30: @ 3i; L>=27 L<=30: i; L>=31: @; L>=31 L<34: i; L>=34: @; L>=39 L<=45: 2@; "
     "L>=40: @; L>=41: @; L>=42: @; L>=44: 3@; L>=46: l @; L>=49: I; L>=51: 2@; L>=57: @; L>=59: @; L>=60: @; "
     "L>=62: @; L>=67: @; L>=69: @; L>=14: l layout; "
     "L>=19 L<23: 3i 2h; L>=23 L<=26: h; L=28: l 9h; L>=19 L<=30: h color; L=19: 2h 2b; L=27: 9h 7b; L=29: 9h 7b; "
     "L>=31: 3i; L>=34: i; L>=37: 5i; L>=48: i; L>=56: i; L>=57 L<=64: i; "
     "L>=31 L<34: 2h; L>=34 L<=36: h; L>=31 L<=36: h color_a h color_b h h color 2h; L>=34 L<=36: h; "
     "L=35: 2h; L=36: 3h; L>=37: 2h h color 2h h color_a h color_b 2h; L>=37 L<42: 2h; "
     "L>=31 L<34: 2b; L>=34: b; L=35: 4b; L=36: 3b; L>=31: b has_color_pair; L>=31 L<34: 2b; L=33: b; L=36: b; "
     "L>=37: 4b; L>=43: b; L=43: b; L>=51: 3b; L>=53: 2b; L>=56: b; L>=57: 4b; L>=64: b; L>=69: b"},
    {"UGS::GROUP", "L>=3: h; L>=8: h; L>=6: i; L>=7: b; L>=2: b is_closed; L>=3: b; L=5: b; L>=7: 2b"},
    {"UGS::LAYER_parameter", "L>=2: 17i selectable 17i visible 34i i work_layer i"},
    {"UGS::RM_creation_display_data",
     "i color i font i width; L<33: h subtype h type; L>=33: h type h subtype; b is_solid"},
    {"UGS::RM_part",
     "L<38: 70l l chains 185l; V>=26 V<=27: 2l; L>=38: G chains; *@ defaults; L<32: 2l; L>=33: 2l; L>=37: l; L>=38: I; "
     "L>=44: t; L>=32: o; L=17: 2b; L=23: 3b; L>=26 L<39: 4b; L>=39: h 3b 3b line_widths"},
    {"UGS::RM_sketch_color_prefs",
     "5i i color_b 2i; V=19: i color_a; V>=20: i color_a i; V>=24: 2i; V>=28: i; V>=30: i"},
    {"UGS::SKELETON_grid",
     "L<3: 16b; L>=3: 4d; L>=14: i i kind 14i; L<14: 7i i kind 2i; L>=7 L<14: 6i 2b; L>=2 L<7: b; L<2: i; "
     "b flag_a b flag_b; L=3: 2b; L>=4 L<14: 3b; L>=14: 5b"},
    {"UGS::Sketch::Colors", "5i i color_b 2i i color_a 5i; L>=2: 7i; L>=3: 2i; L>=4: i; L>=5: 3i"},
    {"UGS::Solid::Parameter",
     "L>=10 L<14: 2d b; L>=14: 2d d distance_tolerance d angle_tolerance d density; L>=18: 3d; L>=19: d; "
     "L>=14: i density_unit; L>=14 L<18: 2b; L>=18: i 3b; L>=20 L!=22: b"},
};

}  // namespace kelmug
