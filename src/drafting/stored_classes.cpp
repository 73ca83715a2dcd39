// Views, drawings and tables.
#include "objects/stored_classes.h"

#include "drafting/image.h"
#include "drafting/table.h"
#include "drafting/title_block.h"

namespace kelmug {

constexpr stored_class drafting_rows[] = {
    {"UGS::ANN_IMAGE", {}, main_model, &make<ug_annot_image>},
    {"UGS::Annot::Image", {}, main_model, &make<ug_annot_image>},
    {"UGS::ANN_IMAGE_image", {}, main_model, &make<ug_annot_image_data>},
    {"UGS::Annot::ImageData", {}, main_model, &make<ug_annot_image_data>},
    {"UGS::Annot::RasterImage", {}, main_model, &make<ug_annot_raster_image>},
    {"UGS::Annot::TitleBlock", {}, main_model, &make<ug_annot_title_block>},
    // ug_camera
    {"UGS::Display::Camera", {}, main_model},
    // ug_disp_box_section
    {"UGS::Display::BoxSection", {}, main_model},
    // ug_disp_clip_plane
    {"UGS::Display::ClipPlane", {}, main_model},
    // ug_disp_dynamic_section
    {"UGS::Display::DynamicSection", {}, main_model},
    {"UGS::PMI::DynamicSection", {}, main_model},
    // ug_disp_parallel_section
    {"UGS::Display::ParallelSection", {}, main_model},
    // ug_disp_plane_section
    {"UGS::Display::PlaneSection", {}, main_model},
    {"UGS::Display::SliceSection", {}, main_model},
    // ug_disp_sect_owner
    {"UGS::Display::SectionOwner", {}, main_model},
    // ug_display_image_data
    {"UGS::Display::ImageData", {}, main_model},
    // ug_drafting_body
    {"UGS::Drawing::ModelBody", {}, main_model},
    {"UGS::Drawing::WireframeBody", {}, main_model},
    {"UGS::Drawing::InterferenceCurveBody", {}, main_model},
    // ug_drafting_faceted_rep
    {"UGS::Drawing::MemberView::FacetedRep", {}, main_model},
    // ug_drafting_vd_curve
    {"UGS::Drawing::DraftingEdgeVDCurve", {}, main_model},
    {"UGS::Drawing::DraftingWireframeVDCurve", {}, main_model},
    {"UGS::Drawing::DraftingSilhouetteVDCurve", {}, main_model},
    {"UGS::Drawing::DraftingVDPoint", {}, main_model},
    {"UGS::Drawing::DraftingThreadSilhouetteVDCurve", {}, main_model},
    {"UGS::Drawing::DraftingSectionEdgeVDCurve", {}, main_model},
    {"UGS::Drawing::DraftingThreadSectionEdgeVDCurve", {}, main_model},
    {"UGS::Drawing::DraftingVIVDCurve", {}, main_model},
    {"UGS::Drawing::DraftingUVHatchVDCurve", {}, main_model},
    {"UGS::Drawing::DraftingTLineVDCurve", {}, main_model},
    {"UGS::Drawing::DraftingInterferenceVDCurve", {}, main_model},
    // ug_drawing
    {"UGS::DWG", "DWG", main_model},
    {"UGS::Drawing::DraftingDrawingSheet", {}, main_model},
    // ug_drawing_break_line
    {"UGS::Drawing::BreakLine", {}, main_model},
    // ug_drawing_breakdata
    {"UGS::Drawing::BreakData", {}, main_model},
    // ug_drawing_breaklineSlice
    {"UGS::Drawing::BreakLineSlice", {}, main_model},
    // ug_drawing_manual_boundary
    {"UGS::Drawing::ManualDrawingBoundary", {}, main_model},
    // ug_drawing_view_break
    {"UGS::Drawing::ViewBreak", {}, main_model},
    // ug_layout_base
    {"UGS::LAYOUT_base", "LAYOUT_base", main_model},
    {"UGS::LAYOUT_canned", "LAYOUT_canned", main_model},
    // ug_layout_layout_cache
    {"UGS::LAYOUT_layout_cache", "LAYOUT_layout_cache", main_model},
    // ug_layout_view_cache
    {"UGS::LAYOUT_view_cache", "LAYOUT_view_cache", main_model},
    // ug_light_source
    {"UGS::LIGHT_source", "LIGHT_source", main_model},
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
    // ug_view_base
    {"UGS::VIEW_base", "VIEW_base", main_model},
    // ug_view_set
    {"UGS::VIEW_set", "VIEW_set", main_model},
};
const std::span<const stored_class> drafting_classes = drafting_rows;

}  // namespace kelmug
