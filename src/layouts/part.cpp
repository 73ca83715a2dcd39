// Layouts of parts as a whole, and what all objects begin with.
#include "layouts/table.h"

namespace kelmug {

constexpr layout_text part_rows = R"(
UGS::ACOM_parameter in ACOM
  ..5: t
  3:   t
  6:   9d
  6..: 22d t 8i 5l 2i 17b b acom_flag b
UGS::BaseTypes::ExtendedObject
UGS::COLOR_table
UGS::DISPLAY_IrayPlusAnimationSetting in DISPLAY
        4d 3t
  ..62: 12i 5b
  63..: o 12i 4b
UGS::DISPLAY_IrayPlusRayTracedStudioRenderSetting in DISPLAY
  ..57:   I D *t 12b 10i 2b
  58..62: 2d
  58:     t
  59..:   2d
  58..:   t o 12b 22i
  59..62: i
  61..62: 2i
  58..62: 6b
  63..:   5b
UGS::DISPLAY_RayTracedStudioRenderSetting: d 4i
UGS::DISPLAY_background in DISPLAY
        12d colors
  57..: t
        i first_kind i second_kind
  57..: i
UGS::DISPLAY_face_analysis in DISPLAY
  ..24:   18d
  20..24: t
  ..19:   12i
  24:     12i
  20..23: 13i
  25..45: 63d t 43i
  46..:   59d t
  66..:   20t
  46..:   o 43i
  55..:   b
UGS::DISPLAY_lighting: i
UGS::DISPLAY_random_color: 3i
UGS::DISPLAY_root in DISPLAY
  14..23: 10d
  24..45: 4d
  38..45: d
  46..56: 2d
  57..:   10d
  14..:   2@
  14:     i
  15..:   @ background
  23..30: @ 3i
  27..30: i
  31..:   @
  31..33: i
  34..:   @
  39..45: 2@
  40..:   @
  41..:   @
  42..:   @
  44..:   3@
  46..:   l @
  49..:   I
  51..:   2@
  57..:   @
  59..:   @
  60..:   @
  62..:   @
  67..:   @
  69..:   @
  14..:   l layout
  19..22: 3i 2h
  23..26: h
  28:     l 9h
  19..30: h color
  19:     2h 2b
  27:     9h 7b
  29:     9h 7b
  31..:   3i
  34..:   i
  37..:   5i
  48..:   i
  56..:   i
  57..64: i
  31..33: 2h
  34..36: h
  31..36: h color_a h color_b h h color 2h
  34..36: h
  35:     2h
  36:     3h
  37..:   2h h color 2h h color_a h color_b 2h
  37..41: 2h
  31..33: 2b
  34..:   b
  35:     4b
  36:     3b
  31..:   b has_color_pair
  31..33: 2b
  33:     b
  36:     b
  37..:   4b
  43..:   b
  43:     b
  51..:   3b
  53..:   2b
  56..:   b
  57..:   4b
  64..:   b
  69..:   b
UGS::DISPLAY_view_expstat: b
UGS::Display::AppearanceManagementSettings: 4t i
UGS::Display::FacetingOptions: d o i b
UGS::Display::FacetingOptionsAdvVisViews
UGS::Display::FacetingOptionsShadedViews
UGS::Display::PartEmphasis in Display::PartEmphasis
       15d
  2..: o 9i
  ..1: 10i
UGS::GROUP in GROUP
  3..: h
  8..: h
  6..: i
  7..: b
  2..: b is_closed
  3..: b
  5:   b
  7..: 2b
UGS::LAYER_category
UGS::LAYER_parameter in LAYER
  2..: 17i selectable 17i visible 34i i work_layer i
UGS::OM::AutoSet: G
UGS::OM::ExternalFileReferenceHandle: i
UGS::OM::HashSet, OM_hash_set: i G set_members 2i
UGS::OM::IntIntToObjectMap: l
UGS::OM::MethodicObject
UGS::OM::Object
UGS::OM::ObjectState: 4l 2i 32b
UGS::OM::ObjectStateCollection: 2l
UGS::OM::OldHashSet, OM_2hash_set: i 4z I G set_members 2i
UGS::OM::Oset, OM_oset: G 2i
UGS::OM::SafeIntObjectMap: G
UGS::OM::SafeStringObjectMap: G
UGS::OM::Set
UGS::OM::StorableObject
UGS::OM::SubObject
UGS::OM::TagSet: i G i
UGS::OM::TaggedObject
UGS::OM::VersionedObject, OM_versioned_object: 2h
UGS::OM_index_for_int_map: 2I
UGS::OM_index_for_map: 3i
UGS::OM_index_for_object_map
         G keys
  P15..: b i
UGS::OM_index_for_string_map: *t I
UGS::OM_index_for_tag_map in OM_maps
        G keys
  15..: b i
UGS::OM_int_map: I
UGS::OM_int_object_map: G
UGS::OM_int_string_map: *t
OM_methodic_object
OM_object
UGS::OM_object_map: G values
OM_set
OM_storable_object
UGS::OM_string_object_map: G
OM_subobject
UGS::OM_tag_int_map: I
UGS::OM_tag_object_map: G values
OM_tagged_object
UGS::RM_creation_display_data in RM
        i color i font i width
  ..32: h subtype h type
  33..: h type h subtype
        b is_solid
UGS::RM_displayable_entity in RM
  35..: i 2h
  ..34: 3h
UGS::RM_entity: l o 4h
UGS::RM_part in RM
  ..37:    70l l chains 185l
  V26..27: 2l
  38..:    G chains
           *@ defaults
  ..31:    2l
  33..:    2l
  37..:    l
  38..:    I
  44..:    t
  32..:    o
  17:      2b
  23:      3b
  26..38:  4b
  39..:    h 3b 3b line_widths
UGS::RM_sketch_color_prefs
         5i i color_b 2i
  V19:   i color_a
  V20..: i color_a i
  V24..: 2i
  V28..: i
  V30..: i
UGS::SKELETON_DiagrammingGrid
UGS::SKELETON_base
UGS::SKELETON_grid in SKELETON
  ..2:   16b
  3..:   4d
  14..:  i i kind 14i
  ..13:  7i i kind 2i
  7..13: 6i 2b
  2..6:  b
  ..1:   i
         b flag_a b flag_b
  3:     2b
  4..13: 3b
  14..:  5b
UGS::SKELETON_grid_drawing
UGS::SKELETON_grid_drawing_sheetzones
UGS::SKELETON_grid_modeling
UGS::SKELETON_grid_shed
UGS::SKELETON_grid_sketcher
UGS::SKELETON_wcs
UGS::SKELETON_window_borders
UGS::SO in SO
  17..:   @ i
  14..16: i
UGS::SO_parms in SO
         G
  7..10: l first_link
  2..10: i
  ..10:  2h
  5..10: b
  11..:  l first_link
  18..:  @
  15..:  o
  11..:  2i 2h
UGS::Sketch::Colors in Sketch::Colors
       5i i color_b 2i i color_a 5i
  2..: 7i
  3..: 2i
  4..: i
  5..: 3i
UGS::Solid::Parameter in Solid::Topol
  10..13:   2d b
  14..:     2d d distance_tolerance d angle_tolerance d density
  18..:     3d
  19..:     d
  14..:     i density_unit
  14..17:   2b
  18..:     i 3b
  20.. !22: b
UGS::System::NativeVersion in System::NativeVersioningService
       *q 2h
  3..: h
UGS::System::NativeVersioningService in System::NativeVersioningService
       *q
  ..1: *q 4h
  2..: 2*@ o 3h
  3..: h
UGS::System::RenewRecord: @ *@
UGS::UGFONT_entry: t i
UGS::UGFONT_table in UGFONT
  2..: *@
UGFONT_table_parameter
)";
static_assert(rows_are_sound<find_fault(part_rows)>);
const std::span<const layout_row> part_layouts = rows_of<part_rows>;

}  // namespace kelmug
