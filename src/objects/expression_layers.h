// Layers of expressions whose fields readers ask for by name. In alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

inline constexpr stored_layer expression_layers[] = {
    {"UGS::EXP_expression",
     "L>=7: d number; L>=7 L<=8: b; L>=7 L<19: t name t formula; L>=17 L<19: l; L>8 L<19: l; L=18: G; L>8 L<19: i b; "
     "L=18: b; L>=41: 2d; L>=19 L<=24: l; L>=19: l"},
    {"UGS::EXP_generic",
     "L>=19: t name t formula; L>=25: l; L>=19: G; L>=21: @; L>=19: i; L>=29 L<35: i; L>=19 L<35: 2b; L>=35: 3i; "
     "L>=37: i; L>=38: i; L>=41: i; L>=30 L<=37: b"},
    {"UGS::EXP_string", "t string"},
    {"UGS::ExpKf::ExpBoolean", "b boolean"},
    {"UGS::ExpKf::ExpInteger", "i integer"},
    {"UGS::ExpKf::ExpPoint", "3d vector"},
    {"UGS::ExpKf::ExpVector", "3d vector"},
};

}  // namespace kelmug
