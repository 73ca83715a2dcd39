// Views, drawings and tables.
#include "objects/stored_classes.h"

#include "drafting/drafting_body.h"
#include "drafting/drawing.h"
#include "drafting/faceted_rep.h"
#include "drafting/image.h"
#include "drafting/layout.h"
#include "drafting/table.h"
#include "drafting/title_block.h"
#include "drafting/view.h"
#include "drafting/view_break.h"
#include "drafting/view_set.h"

namespace kelmug {

constexpr stored_class drafting_rows[] = {
    {"UGS::ANN_IMAGE", {}, main_model, &make<ug_annot_image>},
    {"UGS::Annot::Image", {}, main_model, &make<ug_annot_image>},
    {"UGS::ANN_IMAGE_image", {}, main_model, &make<ug_annot_image_data>},
    {"UGS::Annot::ImageData", {}, main_model, &make<ug_annot_image_data>},
    {"UGS::Annot::RasterImage", {}, main_model, &make<ug_annot_raster_image>},
    {"UGS::Annot::TitleBlock", {}, main_model, &make<ug_annot_title_block>},
    {"UGS::Drawing::ModelBody", {}, main_model, &make<ug_drafting_body, UG_DRAFTING_BODY_OF_MODEL>},
    {"UGS::Drawing::WireframeBody", {}, main_model, &make<ug_drafting_body, UG_DRAFTING_BODY_OF_CURVES>},
    {"UGS::Drawing::InterferenceCurveBody", {}, main_model, &make<ug_drafting_body, UG_DRAFTING_BODY_OF_INTERFERENCES>},
    {"UGS::Drawing::MemberView::FacetedRep", {}, main_model, &make<ug_drafting_faceted_rep>},
    {"UGS::Drawing::DraftingEdgeVDCurve", {}, main_model, &make<ug_drafting_vd_curve, UG_DRAFTING_EDGE>},
    {"UGS::Drawing::DraftingWireframeVDCurve", {}, main_model, &make<ug_drafting_vd_curve, UG_DRAFTING_WIREFRAME>},
    {"UGS::Drawing::DraftingSilhouetteVDCurve", {}, main_model, &make<ug_drafting_vd_curve, UG_DRAFTING_SILHOUETTE>},
    {"UGS::Drawing::DraftingVDPoint", {}, main_model, &make<ug_drafting_vd_curve, UG_DRAFTING_POINT>},
    {"UGS::Drawing::DraftingThreadSilhouetteVDCurve",
     {},
     main_model,
     &make<ug_drafting_vd_curve, UG_DRAFTING_THREAD_SILHOUETTE>},
    {"UGS::Drawing::DraftingSectionEdgeVDCurve", {}, main_model, &make<ug_drafting_vd_curve, UG_DRAFTING_SECTION_EDGE>},
    {"UGS::Drawing::DraftingThreadSectionEdgeVDCurve",
     {},
     main_model,
     &make<ug_drafting_vd_curve, UG_DRAFTING_THREAD_SECTION_EDGE>},
    {"UGS::Drawing::DraftingVIVDCurve", {}, main_model, &make<ug_drafting_vd_curve, UG_DRAFTING_VIRTUAL_INTERSECTION>},
    {"UGS::Drawing::DraftingUVHatchVDCurve", {}, main_model, &make<ug_drafting_vd_curve, UG_DRAFTING_UV_HATCH>},
    {"UGS::Drawing::DraftingTLineVDCurve", {}, main_model, &make<ug_drafting_vd_curve, UG_DRAFTING_TRACELINE>},
    {"UGS::Drawing::DraftingInterferenceVDCurve",
     {},
     main_model,
     &make<ug_drafting_vd_curve, UG_DRAFTING_INTERFERENCE>},
    {"UGS::DWG", "DWG", main_model, &make<ug_drawing>},
    {"UGS::Drawing::DraftingDrawingSheet", {}, main_model, &make<ug_drawing>},
    {"UGS::Drawing::BreakLine", {}, main_model, &make<ug_drawing_break_line>},
    {"UGS::Drawing::ViewBreak", {}, main_model, &make<ug_drawing_view_break>},
    {"UGS::LAYOUT_base", "LAYOUT_base", main_model, &make<ug_layout_base>},
    {"UGS::LAYOUT_canned", "LAYOUT_canned", main_model, &make<ug_layout_base>},
    {"UGS::PLIST", "PLIST", main_model, &make<ug_parts_list>},
    // ug_section_line
    {"UGS::SX_simple_line", "SX_simple_line", main_model},
    {"UGS::SX_stepped_line", "SX_stepped_line", main_model},
    {"UGS::SX_aligned_line", "SX_aligned_line", main_model},
    {"UGS::SX_half_line", "SX_half_line", main_model},
    {"UGS::SX_unfolded_line", "SX_unfolded_line", main_model},
    {"UGS::SX_folded_line", "SX_folded_line", main_model},
    // ug_section_segment
    {"UGS::SX_arrow_segment", "SX_arrow_segment", main_model},
    {"UGS::SX_cut_segment", "SX_cut_segment", main_model},
    {"UGS::SX_bend_segment", "SX_bend_segment", main_model},
    {"UGS::TABNOT_cell", "TABNOT_cell", main_model, &make<ug_table_cell>},
    {"UGS::TABNOT_shadow_cell", "TABNOT_shadow_cell", main_model, &make<ug_table_cell>},
    {"UGS::PLIST_cell", "PLIST_cell", main_model, &make<ug_table_cell>},
    {"UGS::TABNOT_ss_cell", "TABNOT_ss_cell", main_model, &make<ug_table_cell>},
    {"UGS::TABNOT_section", "TABNOT_section", main_model, &make<ug_table_part>},
    {"UGS::TABNOT", "TABNOT", main_model, &make<ug_tabular_note>},
    {"UGS::TABNOT_row", "TABNOT_row", main_model, &make<ug_table_part>},
    {"UGS::TABNOT_col", "TABNOT_col", main_model, &make<ug_table_part>},
    {"UGS::PLIST_row", "PLIST_row", main_model, &make<ug_table_part>},
    {"UGS::PLIST_col", "PLIST_col", main_model, &make<ug_table_part>},
    {"UGS::PLIST_callout_col", "PLIST_callout_col", main_model, &make<ug_table_part>},
    {"UGS::PLIST_general_col", "PLIST_general_col", main_model, &make<ug_table_part>},
    {"UGS::PLIST_qty_col", "PLIST_qty_col", main_model, &make<ug_table_part>},
    {"UGS::PMI::TableSection", {}, main_model, &make<ug_table_part>},
    {"UGS::PMI::Table", {}, main_model, &make<ug_tabular_note, 1>},
    {"UGS::VIEW_base", "VIEW_base", main_model, &make<ug_view_base>},
    {"UGS::VIEW_set", "VIEW_set", main_model, &make<ug_view_set>},
};
const std::span<const stored_class> drafting_classes = drafting_rows;

}  // namespace kelmug
