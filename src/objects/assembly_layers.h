// Layers of reference sets, and of what components carry, whose fields readers ask for by name. In alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

inline constexpr stored_layer assembly_layers[] = {
    {"UGS::Assy::Core::BasicInstanceOverride", "=2h 16d transform 16d G instances"},
    {"UGS::Assy::ReferenceSet", "3l contents; L>=5: l"},
    {"UGS::Assy::ReferenceSetContents", "G members"},
    {"UGS::OCC_as_required_quantity", "b as_required"},
    {"UGS::OCC_component_count", "i count"},
    {"UGS::OCC_component_measure", "d measure t"},
    {"UGS::OCC_instance_override", "=2h 16d transform 16d G instances"},
    {"UGS::OCC_part_reference", "l part_file"},
};

}  // namespace kelmug
