// Layers of tolerances whose fields readers ask for by name. In alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

inline constexpr stored_layer gdt_layers[] = {
    {"UGS::ANNOT_label", "t label l; L>=60: b"},          {"UGS::SYMBOL_master", "t symbol_name 2h"},
    {"UGS::TOL_FEAT_feature_keywords", "=2h H keywords"}, {"UGS::TOL_FEAT_gdt_view", "=2h l l shown_in"},
    {"UGS::TOL_FEAT_multiple_reference", "=l datum l"},
};

}  // namespace kelmug
