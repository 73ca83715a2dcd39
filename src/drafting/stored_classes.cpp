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
#include "objects/typed_object.h"

namespace kelmug {

// Objects ask the views that show them for their kind.
constexpr stored_class view_rows[] = {
    {"UGS::VIEW_base", "VIEW_base", &make<ug_view_base>},
};

// A row gives a class name, a second name without the namespace, or {} where there is none, and
// the function that makes the object. Plain and canned layouts become the same class, so the
// object's C++ type doesn't tell them apart.
constexpr stored_class drafting_model_rows[] = {
    {"UGS::VIEW_set", "VIEW_set", &make<ug_view_set>},
    {"UGS::LAYOUT_base", "LAYOUT_base", &make<ug_layout_base>},
    {"UGS::LAYOUT_canned", "LAYOUT_canned", &make<ug_layout_base>},
};

// Breaks tell which views don't stand on a sheet by themselves, and sheets where the others lie. Then what views show can
// be placed.
constexpr stored_class break_rows[] = {
    {"UGS::Drawing::ViewBreak", {}, &make<ug_drawing_view_break>},
};

// Both kinds of sheet become ug_drawing. Code that works on drawings needs no second case for the
// newer name, which has no short form.
constexpr stored_class sheet_rows[] = {
    {"UGS::DWG", "DWG", &make<ug_drawing>},
    {"UGS::Drawing::DraftingDrawingSheet", {}, &make<ug_drawing>},
};

// Two stored names lead to ug_annot_image. Their picture data are classes of their own, which
// stand among the linked rows below.
constexpr stored_class on_sheets_rows[] = {
    {"UGS::Drawing::MemberView::FacetedRep", {}, &make<ug_drafting_faceted_rep>},
    {"UGS::Annot::TitleBlock", {}, &make<ug_annot_title_block>},
    {"UGS::Annot::Image", {}, &make<ug_annot_image>},
    {"UGS::ANN_IMAGE", {}, &make<ug_annot_image>},
};

// Sections of plain and of PMI tables both become ug_table_part, the type that
// ug_tabular_note::read_record asks for when it follows its links. A section made as another type
// would be passed over there. PMI tables are told from others by the extra argument 1, and a parts
// list has its own class on top of the tabular note.
constexpr stored_class table_rows[] = {
    {"UGS::TABNOT_section", "TABNOT_section", &make<ug_table_part>},
    {"UGS::TABNOT", "TABNOT", &make<ug_tabular_note>},
    {"UGS::PLIST", "PLIST", &make<ug_parts_list>},
    {"UGS::PMI::TableSection", {}, &make<ug_table_part>},
    {"UGS::PMI::Table", {}, &make<ug_tabular_note, 1>},
};

// These classes need no C++ class of their own; the number in the template is what sets one apart
// from another. Plane and slice sections share 6003, and both dynamic sections 6001, so whoever
// has to tell those apart must ask for the stored class name, as make_section_plane does.
constexpr stored_class listed_view_rows[] = {
    {"UGS::Display::Camera", {}, &make<ug_typed_object<59>>},
    {"UGS::LIGHT_source", "LIGHT_source", &make<ug_typed_object<182>>},
    {"UGS::Display::PlaneSection", {}, &make<ug_typed_object<6003>>},
    {"UGS::Display::SliceSection", {}, &make<ug_typed_object<6003>>},
    {"UGS::Display::ParallelSection", {}, &make<ug_typed_object<6004>>},
    {"UGS::Display::BoxSection", {}, &make<ug_typed_object<6005>>},
    {"UGS::Display::SectionOwner", {}, &make<ug_typed_object<6002>>},
    {"UGS::Display::DynamicSection", {}, &make<ug_typed_object<6001>>},
    {"UGS::PMI::DynamicSection", {}, &make<ug_typed_object<6001>>},
};

// Many stored classes share few C++ classes here. For bodies and curves the second template
// argument carries the kind, so a wrong constant in a row would make an object of the right type
// that reports the wrong kind. Cells of four names become ug_table_cell, while rows and columns
// become ug_table_part, as sections do, which lets table_of treat them alike.
constexpr stored_class drafting_linked_rows[] = {
    {"UGS::ANN_IMAGE_image", {}, &make<ug_annot_image_data>},
    {"UGS::Annot::ImageData", {}, &make<ug_annot_image_data>},
    {"UGS::Annot::RasterImage", {}, &make<ug_annot_raster_image>},
    {"UGS::Drawing::ModelBody", {}, &make<ug_drafting_body, UG_DRAFTING_BODY_OF_MODEL>},
    {"UGS::Drawing::WireframeBody", {}, &make<ug_drafting_body, UG_DRAFTING_BODY_OF_CURVES>},
    {"UGS::Drawing::InterferenceCurveBody", {}, &make<ug_drafting_body, UG_DRAFTING_BODY_OF_INTERFERENCES>},
    {"UGS::Drawing::DraftingEdgeVDCurve", {}, &make<ug_drafting_vd_curve, UG_DRAFTING_EDGE>},
    {"UGS::Drawing::DraftingWireframeVDCurve", {}, &make<ug_drafting_vd_curve, UG_DRAFTING_WIREFRAME>},
    {"UGS::Drawing::DraftingSilhouetteVDCurve", {}, &make<ug_drafting_vd_curve, UG_DRAFTING_SILHOUETTE>},
    {"UGS::Drawing::DraftingVDPoint", {}, &make<ug_drafting_vd_curve, UG_DRAFTING_POINT>},
    {"UGS::Drawing::DraftingThreadSilhouetteVDCurve", {}, &make<ug_drafting_vd_curve, UG_DRAFTING_THREAD_SILHOUETTE>},
    {"UGS::Drawing::DraftingSectionEdgeVDCurve", {}, &make<ug_drafting_vd_curve, UG_DRAFTING_SECTION_EDGE>},
    {"UGS::Drawing::DraftingThreadSectionEdgeVDCurve",
     {},
     &make<ug_drafting_vd_curve, UG_DRAFTING_THREAD_SECTION_EDGE>},
    {"UGS::Drawing::DraftingVIVDCurve", {}, &make<ug_drafting_vd_curve, UG_DRAFTING_VIRTUAL_INTERSECTION>},
    {"UGS::Drawing::DraftingUVHatchVDCurve", {}, &make<ug_drafting_vd_curve, UG_DRAFTING_UV_HATCH>},
    {"UGS::Drawing::DraftingTLineVDCurve", {}, &make<ug_drafting_vd_curve, UG_DRAFTING_TRACELINE>},
    {"UGS::Drawing::DraftingInterferenceVDCurve", {}, &make<ug_drafting_vd_curve, UG_DRAFTING_INTERFERENCE>},
    {"UGS::Drawing::BreakLine", {}, &make<ug_drawing_break_line>},
    {"UGS::TABNOT_cell", "TABNOT_cell", &make<ug_table_cell>},
    {"UGS::TABNOT_shadow_cell", "TABNOT_shadow_cell", &make<ug_table_cell>},
    {"UGS::PLIST_cell", "PLIST_cell", &make<ug_table_cell>},
    {"UGS::TABNOT_ss_cell", "TABNOT_ss_cell", &make<ug_table_cell>},
    {"UGS::TABNOT_row", "TABNOT_row", &make<ug_table_part>},
    {"UGS::TABNOT_col", "TABNOT_col", &make<ug_table_part>},
    {"UGS::PLIST_row", "PLIST_row", &make<ug_table_part>},
    {"UGS::PLIST_col", "PLIST_col", &make<ug_table_part>},
    {"UGS::PLIST_callout_col", "PLIST_callout_col", &make<ug_table_part>},
    {"UGS::PLIST_general_col", "PLIST_general_col", &make<ug_table_part>},
    {"UGS::PLIST_qty_col", "PLIST_qty_col", &make<ug_table_part>},
};

// Joins each set of rows to the category with which it is loaded. Drawings take three tables, and
// their order matters: breaks, then sheets, then what lies on them. Only the sheets among these go
// without the unlisted mark. Reading sheet data loads this category before it looks for sheets by
// name.
constexpr class_table drafting_tables[] = {
    {object_category::model_first, main_model, view_rows},
    {object_category::model, main_model, drafting_model_rows},
    {object_category::drawings, main_model, break_rows, unlisted},
    {object_category::drawings, main_model, sheet_rows},
    {object_category::drawings, main_model, on_sheets_rows, unlisted},
    {object_category::tables, main_model, table_rows},
    {object_category::only_listed, main_model, listed_view_rows},
    {object_category::by_link, main_model, drafting_linked_rows},
};
// Refers to the array without copying it, which is sound because the array lives as long as the
// program. A new set of rows has no effect until it stands in drafting_tables.
const std::span<const class_table> drafting_classes = drafting_tables;

}  // namespace kelmug
