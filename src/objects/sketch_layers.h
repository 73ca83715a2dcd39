// Layers of sketches, sections and collectors whose fields readers ask for by name. In alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

// Describes how sketch, section and collector records are laid out, so that readers can pick named
// fields and pass over the rest. Unnamed fields count as much as named ones, since they move what
// follows. In version 22 of UGS::SKETCH_new_sketch four bytes follow state and there is no
// second_flag; version 23 has four bytes, second_flag and one byte more; version 28 has three,
// second_flag and two. A reader must therefore cope with a name that its version lacks.
inline constexpr stored_layer sketch_layers[] = {
    {"UGS::SC", "L>=28: G l; L>=20: 2b; L>=28: b; G members @"},
    {"UGS::SC_collector",
     "*@ rules; L<10: 2G 3*@ @ 3i; L=2: i; L<10: 8b; L>=31: 2G; L>=48: 2*@; L>=57: *@; L>=10: i; L>=54: 2i; L=20: 2b; "
     "L>=28 L<31: 3b; L>=31 L<41: 6b; L>=41 L<48: 7b; L>=48 L<54: 8b; L>=54 L<58: 6b; L>=58: 7b"},
    {"UGS::SC_loop", "*@ members 2b"},
    {"UGS::SC_loop_member", "l object b; L!=14: b"},
    {"UGS::SC_section",
     "3d; L<10: 2d; L>=41: 2d; L<10: G; L>=28: G; *@ loops; L>=10 L<28: G; L>=28: 2G; L<10: 2G 2*@ @; L>=48: 2*@; i; "
     "L<10: 4i 9b; L>=55: 4i 9b; L=54: 3i 9b; L>=48 L<54: 11b; L>=41 L<48: 10b; L>=37 L<41: 7b; L>=28 L<37: 6b; "
     "L=20: 2b"},
    {"UGS::SKETCH_new_sketch",
     "L!=12: d; L>=27: d; L=10: l; @; L>=17: G; L>=21: G; L>=21 L<28: l; L>=27: @ l G; L>=30: G; L>=31: G; i; L<12: i; "
     "L>=17: i; L>=29: i; L>=32: h; L<10: 3b; L>=10: 2b b state; L<15: b; L>=15 L<21: 3b; L>=21 L<23: 4b; L>=23 L<28: "
     "4b; L>=28: 3b; "
     "L>=23: b second_flag; L>=23 L<28: b; L=27: b; L>=28: 2b"},
};

}  // namespace kelmug
