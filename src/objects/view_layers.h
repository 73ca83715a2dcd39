// Layers of views whose fields readers ask for by name. In alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

inline constexpr stored_layer view_layers[] = {
    {"UGS::Drawing::ViewMember",
     "d angle d value 5d; L>10: d; 11d; L>10: d; 4d; L>=8: d; L>=10: d; "
     "D @ boundary G boundary_list 3G l 2t G t 2G l @; L>=4: l break_data; L>=6: @; L>=13: l; L>=15: @; L>=18: G; "
     "L>=19: G; L>=24: l *@; L>=26: G; L>=27: l; L>=30: l o i; L<30: o; L<11: 2f; L>=10 L<30: i; "
     "i l l parent 2l l component; L<25: 2l; L<=9: h; L<21: h; L<7: h; L>=21 L<=24: l h; L>=25: i 3l h; "
     "3h h color h font h width; L>19: h; 17h h section_color h hidden_section_color h thread_color; L>=2: h; "
     "L>=5: h; L>=8: h; L>=12: h hidden_color h hidden_font h hidden_width; L>=16: h; L>=18: h; b; L>20: b; b; "
     "L>21: b; L>=9: 3b; L>=10: b; b b has_boundary b b second_flag; L>=8: b first_flag; 7b; L<20: b; L<7: b; "
     "L>=8: b extracted; 8b; L<25: b; 3b; L<21: b; 4b; L>=3: b; L>=5: b; L>=8: b b is_exact; L>=9 L<=21: b; L>=9: 3b; "
     "L>=12: 6b; L>=13: b; L>=14: b; L>=17: b; L>=21: b"},
    {"UGS::VIEW_base", "3d position 4d bounds 2d distances d screen_scale I @ view 2h 2b"},
    {"UGS::VIEW_drafting_member", "d angle d value 22d l @ 2t D G t 6G l @ 4f 5l i 3l 31h 31b"},
    {"UGS::VIEW_modeling",
     "L<47: 9d; L>=47 L<99: 8d; L>=99: 6d; L=43: 2@; L>=55 L<=78: @; *@; L=36: @ 4h b; L=43: @ 4h b; L=55: 4@ h b; "
     "L=67: 4@ l G section_objects G section_bodies @ h b; "
     "L=84: 3@ l G section_objects G section_bodies @ l camera @ l; "
     "L>=78 L!=84: 4@ l G section_objects G section_bodies @ l camera l section; L>=78 L<88: @; L=88: 2@; L>=92: 3@; "
     "L=92: b; L=94: b; L>=96: *@ 3@; L>=105: 5@; L>=96: o; L=91: 2@; L>=78: l h b; L>=105: b"},
    {"UGS::VIEW_parametric",
     "L>=85: d scale 3d view_point d lighting; L>=58 L<85: 3d view_point d lighting d scale; "
     "L<58: 3d d scale 3d view_point; L=55: d lighting; L>=90: d; L>=58: @ perspective; L>=76: l; L>=58: o; "
     "L>=85: l 3i modes h shading h style h hidden h lit 3h; "
     "L>=76 L<85: 3i modes l h lit 3h h style h hidden h shading; "
     "L>=58 L<76: l 3i modes h shading h lit 3h h style h hidden; L=55: l 3h h style h hidden h shading h lit; "
     "L<47: l 4h; L>=101: b; L>=102: b; 2b"},
    {"UGS::VIEW_parametric_base", "@ parameters"},
    {"UGS::VIEW_perspective_relative", "d distance b is_on 2d"},
};

}  // namespace kelmug
