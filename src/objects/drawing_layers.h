// Layers of drawing sheets, pictures and what views show of bodies, as far as readers ask for their fields by name. In
// alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

// Describes the records of drawing classes as data: a row pairs a class name with a string of
// field codes, in which a name follows the field it labels. Conditions such as L>=2 stand before
// the groups they govern, so one name can sit at different places. In UGS::Drawing::ViewBreak
// break_type directly follows 3i when L is 1, but comes behind a further l when L is 2. Keep such
// names equal in all branches, since readers ask by name. The order is by character code, capitals
// first: UGS::DWG precedes UGS::Display.
inline constexpr stored_layer drawing_layers[] = {
    {"UGS::Annot::Image", "f l image_data 4b", "UGS::ANN_IMAGE"},
    {"UGS::Annot::ImageData", "t image_name t 2f b image_format", "UGS::ANN_IMAGE_image"},
    {"UGS::Annot::RasterImage"},
    {"UGS::Annot::TitleBlock", "G tables l i b"},
    {"UGS::DWG", "L>=5: 2l; L>=7: t l; L>=9: l; L>=10: l manual_boundary"},
    {"UGS::Display::ImageBase",
     "L<10: 2d; 3d image_origin 15d; L<=6: 18d; L=5: 4d; L>=5 L<=6: 12d d image_value 15d; L<=6: l image_file; L=5: l; "
     "L<=6: i position_code i image_flag 3l; L>=4 L<=6: i color_source i image_code i i color_mode 2i; "
     "L>=7: 3d; L=8: 3d; L>=7: 6d d image_value; L=8: 15d; L>=15: 3d position_point; "
     "L>=7: l image_file i position_code; L>=10: l; L>=7: i image_flag i color_source i image_code i i color_mode i; "
     "L>=7 L<=9: 2i; L>=10: l i 6l i; L>=12: i mode_value; L=15: i; 9b image_colors"},
    {"UGS::Display::ImageData", "=L!=1: 2d; t image_path"},
    {"UGS::Drawing::BreakData", "=2h; L>=2: 2d; G view_breaks"},
    {"UGS::Drawing::BreakLine", "=2h 17d G slices l i first_side i second_side i h"},
    {"UGS::Drawing::BreakLineSlice", "=2h G slice_curves l l slice_curve l slice_annotation"},
    {"UGS::Drawing::DraftingBody", "16d body_transform l l shown_in l 2b; L>=13: b; L=13: b"},
    {"UGS::Drawing::DraftingThreadSilhouetteVDCurve", "d i h b b thread_code b"},
    {"UGS::Drawing::DraftingVDCurve", "I segments; L=2: I l; l model_object l drafting_body; L>=5: b"},
    {"UGS::Drawing::DrawingBoundary", "2d sheet_size"},
    {"UGS::Drawing::MemberView::FacetedRep", "V>=21: h; V<26: G; l point"},
    {"UGS::Drawing::ModelBody", "4d l model_body; L>=8: l faceted_model; b"},
    {"UGS::Drawing::ViewBreak",
     "L=1: d; 4d t G break_lines 2t 3i; L<2: h break_type 2h; L>=2: l h break_type; h h break_code"},
    {"UGS::Drawing::WireframeBody", "L>=15: G; l component; L>=16: l"},
};

}  // namespace kelmug
