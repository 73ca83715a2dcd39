// Layers of faceted models whose fields readers ask for by name. In alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

inline constexpr stored_layer facet_layers[] = {
    {"UGS::FACET_topology", "L>=38: d; L>=25: b l facets i; L<25: b i l facets 5b"},
    {"UGS::Facet::JT::Body", "*@ levels t; P>=33: l; i"},
    {"UGS::Facet::JT::BodyLOD",
     "I faces I group_starts I group_colors I group_translucencies; L<6: 2b; L>=12: I face_colors I "
     "face_translucencies; "
     "L>=11: o; L>=6: 5f tolerances; L>=8: 4b i 2b"},
};

}  // namespace kelmug
