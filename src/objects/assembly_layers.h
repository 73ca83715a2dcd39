// Layers of reference sets, and of what components carry, whose fields readers ask for by name. In alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

// Describes the stored fields of assembly classes, in the notation used for the appearance layers.
// Conditions side by side must all hold, and a field can move or vanish between them. In
// OCC_instance, V=25 with L=80 has family but no part_file, while L=81 has part_file but no
// family, so whoever asks by name must expect a field to be absent. In OCC_part_occurrence the
// conditions that place first_child and next_sibling don't overlap; moving one limit means moving
// its neighbour, or a field would be read twice or skipped and shift all that follow.
inline constexpr stored_layer assembly_layers[] = {
    {"UGS::Assy::Compos::BasicRefDataPath", "l component"},
    {"UGS::Assy::Core::BasicInstanceOverride", "=2h 16d transform 16d G instances"},
    {"UGS::Assy::Core::Order", "t b flag"},
    {"UGS::Assy::Core::OrderHolder", "G items"},
    {"UGS::Assy::Core::OrderManager", "G l order t; L>=3: t; i"},
    {"UGS::Assy::Core::UserDefinedComponentOrder", "l map; L>=2: b follows_parts"},
    {"UGS::Assy::ReferenceSet", "3l contents; L>=5: l"},
    {"UGS::Assy::ReferenceSetContents", "G members"},
    {"UGS::COMPOS_constraint", "l data G i; V>=29: 14b; t b l i 3b"},
    {"UGS::COMPOS_constraint_ref_data", "L<30: G 3l l geometry l component i l; L>=30: l path 2l l geometry i l"},
    {"UGS::COMPOS_inherited_constraint", "l G sources l component i"},
    {"UGS::CONFG_component_data", "l; L>=19: 2l; t; L<19: 2l; l h l place i; L>=19: i; i state i; L<19: i; L>=20: i"},
    {"UGS::CONFG_configuration", "2l l changes t l active 2l t i"},
    {"UGS::CONFG_manager", "3l l arrangement 4l"},
    {"UGS::GENPOS_constraint_data",
     "2d G references; V>=29: o; i type i code1 i code2 3i; V>=29: b; l l expression i l 2i"},
    {"UGS::GENPOS_constraint_ref_data", "9d l l movable; L>=16: o; i h kind; V>=29: b; l i l b 3d point t"},
    {"UGS::NXPOS_movable_object", "L>=15: o; l component i"},
    {"UGS::OCC_as_required_quantity", "b as_required"},
    {"UGS::OCC_component_count", "i count"},
    {"UGS::OCC_component_measure", "d measure t"},
    // What leads to the part file and what a family gave to the part changed places.
    {"UGS::OCC_instance",
     "16d transform; V<21: l part_file 4l; V>=21 V<25: l l part_file 2l; V>=25 L<74: l l part_file 2l; "
     "V>=25 L>=74 L<79: l part_file 3l; V>=25 L>=79 L<81: 2l; V>=25 L>=81: l l part_file 2l; "
     "t name t part_id t reference_set; "
     "V=15: t 2l i h; V>=16 V<18: t 2l i 2l h; V>=18 V<20: 2t 2l i 2l h; V=20: 2t 2l i l h; "
     "V>=21: l part_file_or_family t; V>=21 V<25: 2l i l; V>=25 L<79: 2l i l; V>=25 L>=79 L<81: l family l i 3l; "
     "V>=25 L>=81: 2l i l; V>=21 V<25: h; V>=25 V<28 L<74: h; V>=25 L>=74 L<86: h; V>=15: b b mark"},
    {"UGS::OCC_instance_override", "=2h 16d transform 16d G instances"},
    // Below layout 74 the builds of NX 5.0.0 differ.
    {"UGS::OCC_part_occurrence",
     "16d transform; V<25: l first_child l next_sibling; V>=25 L=74: l first_child l next_sibling; "
     "V>=25 L>=81: l first_child l next_sibling; V>=25 L>74 L<79: l next_sibling; "
     "V>=25 L<74 N=0: l first_child l next_sibling; V>=25 L<74 N>24: l first_child l next_sibling; "
     "V>=25 L<74 N>=6 N<23: l next_sibling; V>=25 L<74 N=23: l; "
     "t l l parent t reference_set l; V<20: l part_reference; V>=20: l; "
     "V<25: l i l instance; V>=17 V<25: l; V>=20 V<25: l part_reference; "
     "V>=25 L<74 N>=6 N<23: l first_child 2l; V>=25 L<74 N=23: l first_child l next_sibling b 2l; "
     "V>=25 L<74 N=24: l first_child l next_sibling; V>=25 L<74: l instance l l part_reference; "
     "V>=25 L<74 N=0: l l instance_override; V>=25 L<74 N=24: 2l; V>=25 L<74 N>24: l l instance_override; "
     "V>=25 L>74 L<79: l first_child; V>=25 L>=74 L<79: l i l instance l instance_override l part_reference; "
     "V>=25 L>=79 L<81: l first_child l next_sibling l instance l instance_override l part_reference l i; "
     "V>=25 L>=109: t; V>=25 L>=114: l; V>=25 L>=81: l instance l l part_reference i l instance_override; "
     "h flags; V>=15: b b mark"},
    {"UGS::OCC_part_reference", "l part_file"},
    {"UGS::OCC_promotion",
     "l component l source_component h 4G; V>=34: b; l source_tag l source_body l older_source_body i; V>=36: b"},
    {"UGS::OM_index_for_object_map", "G keys; P>=15: b i"},
    {"UGS::OM_index_for_tag_map", "G keys; L>=15: b i"},
    {"UGS::OM_object_map", "G values"},
    {"UGS::OM_tag_object_map", "G values"},
};

}  // namespace kelmug
