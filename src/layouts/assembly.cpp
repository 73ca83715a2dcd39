// Layouts of components, constraints and arrangements.
#include "layouts/table.h"

namespace kelmug {

constexpr layout_text assembly_rows = R"(
UGS::Assy::Compos::ArrangementContainer
UGS::Assy::Compos::BasicArrangementContainer: 2l
UGS::Assy::Compos::BasicMovableComponent
UGS::Assy::Compos::BasicRefDataPath: l component
UGS::Assy::Compos::RefDataPath: l i G l
UGS::Assy::Core::AlphabeticComponentOrder
UGS::Assy::Core::AlphanumericComponentOrder
UGS::Assy::Core::BasicInstanceOverride =: 2h 16d transform 16d G instances
UGS::Assy::Core::ChronologicalComponentOrder
UGS::Assy::Core::Order: t b flag
UGS::Assy::Core::OrderHolder: G items
UGS::Assy::Core::OrderManager in Assy::Core::OrderManager
       G l order t
  3..: t
       i
UGS::Assy::Core::OrderObjectMap
UGS::Assy::Core::UserDefinedComponentOrder in Assy::Core::UserDefinedComponentOrder
       l map
  2..: b follows_parts
UGS::Assy::CorePatternData: i b G l G b t
UGS::Assy::ReferenceSet in Assy::ReferenceSet
       3l contents
  5..: l
UGS::Assy::ReferenceSetContents: G members
UGS::COMPOS_arrangement_path in COMPOS
        G 2b
  30..: l
UGS::COMPOS_constraint
         l data G i
  V29..: 14b
         t b l i 3b
UGS::COMPOS_constraint_data
UGS::COMPOS_constraint_ref
UGS::COMPOS_constraint_ref_data in COMPOS
  ..29: G 3l l geometry l component i l
  30..: l path 2l l geometry i l
UGS::COMPOS_displayed_constraint: 2l 2i
UGS::COMPOS_inherited_constraint: l G sources l component i
UGS::COMPOS_movable_component: l
UGS::COMPOS_movable_datum_csys: d
UGS::COMPOS_movable_object in COMPOS
              l
  30.. P..14: o
              i
UGS::COMPOS_remembered_constraint_data: 7b i
UGS::COMPOS_standard_constraint
UGS::COMPOS_standard_constraint_data
UGS::CONFG_component_data in CONFG
        l
  19..: 2l
        t
  ..18: 2l
        l h l place i
  19..: i
        i state i
  ..18: i
  20..: i
UGS::CONFG_configuration: 2l l changes t l active 2l t i
UGS::CONFG_data
UGS::CONFG_hash_set
UGS::CONFG_instance_position_set: 4l
UGS::CONFG_manager: 3l l arrangement 4l
UGS::CONFG_part_occ_positions
UGS::CONFG_position_cache: D I l i
UGS::CONFG_position_set
UGS::CONFG_tag_int_map
UGS::CONFG_tag_object_map
UGS::GENPOS_constraint_data
         2d G references
  V29..: o
         i type i code1 i code2 3i
  V29..: b
         l l expression i l 2i
UGS::GENPOS_constraint_ref_data in GENPOS
         9d l l movable
  16..:  o
         i h kind
  V29..: b
         l i l b 3d point t
UGS::GENPOS_movable_object: 16d 3i 2h 2i
UGS::GENPOS_referenced_geometry in GENPOS
        l i
  19..: b
UGS::Genpos::RefDataPath
UGS::NXPOS_constraint: 2d
UGS::NXPOS_constraint_data
UGS::NXPOS_constraint_ref: d 2i
UGS::NXPOS_constraint_ref_data
UGS::NXPOS_displayed_constraint
UGS::NXPOS_movable_object in NXPOS
  15..: o
        l component i
UGS::OCC::BasicInstance
UGS::OCC_address_node: 3l i
UGS::OCC_array_dimension: G t
UGS::OCC_as_required_quantity: b as_required
UGS::OCC_base_occurrence
UGS::OCC_component_count: i count
UGS::OCC_component_measure: d measure t
UGS::OCC_entity_occurrence: 3l
# What leads to the part file and what a family gave to the part changed places.
UGS::OCC_instance in OCC
                16d transform
  V..20:        l part_file 4l
  V21..24:      l l part_file 2l
  V25.. ..73:   l l part_file 2l
  V25.. 74..78: l part_file 3l
  V25.. 79..80: 2l
  V25.. 81..:   l l part_file 2l
                t name t part_id t reference_set
  V15:          t 2l i h
  V16..17:      t 2l i 2l h
  V18..19:      2t 2l i 2l h
  V20:          2t 2l i l h
  V21..:        l part_file_or_family t
  V21..24:      2l i l
  V25.. ..78:   2l i l
  V25.. 79..80: l family l i 3l
  V25.. 81..:   2l i l
  V21..24:      h
  V25..27 ..73: h
  V25.. 74..85: h
  V15..:        b b mark
UGS::OCC_instance_override =: 2h 16d transform 16d G instances
# Below version 74 the builds of NX 5.0.0 differ.
UGS::OCC_part_occurrence in OCC
                      16d transform
  V..24:              l first_child l next_sibling
  V25.. 74:           l first_child l next_sibling
  V25.. 81..:         l first_child l next_sibling
  V25.. 75..78:       l next_sibling
  V25.. ..73 N!6..24: l first_child l next_sibling
  V25.. ..73 N6..22:  l next_sibling
  V25.. ..73 N23:     l
                      t l l parent t reference_set l
  V..19:              l part_reference
  V20..:              l
  V..24:              l i l instance
  V17..24:            l
  V20..24:            l part_reference
  V25.. ..73 N6..22:  l first_child 2l
  V25.. ..73 N23:     l first_child l next_sibling b 2l
  V25.. ..73 N24:     l first_child l next_sibling
  V25.. ..73:         l instance l l part_reference
  V25.. ..73 N24:     2l
  V25.. ..73 N!6..24: l l instance_override
  V25.. 75..78:       l first_child
  V25.. 74..78:       l i l instance l instance_override l part_reference
  V25.. 79..80:       l first_child l next_sibling l instance l instance_override l part_reference l i
  V25.. 109..:        t
  V25.. 114..:        l
  V25.. 81..:         l instance l l part_reference i l instance_override
                      h flags
  V15..:              b b mark
UGS::OCC_part_reference: l part_file
UGS::OCC_promotion
         l component l source_component h 4G
  V34..: b
         l source_tag l source_body l older_source_body i
  V36..: b
UGS::OCC_shadow_entity_occ: l b
UGS::OCC_shadow_part_occ: 16d 2l b
UGS::OCC_transfer_link: 3l
)";
static_assert(rows_are_sound<find_fault(assembly_rows)>);
const std::span<const layout_row> assembly_layouts = rows_of<assembly_rows>;

}  // namespace kelmug
