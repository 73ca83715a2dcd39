// Layers of features and of what they refer to, whose fields readers ask for by name. In alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

// Describes the parameter records of features as data, so that readers fetch a value by name
// whatever layout it was stored in. Conditions test L, V, R, S or N and switch groups on and off.
// UGS::CYLINDER_PARMS starts with origin when L is 3, but has six more values before it when L is
// 4. Order and counts within a string matter, as one wrong code displaces the names behind it.
// BLOCK_PARMS and UGS::BLOCK_PARMS are separate rows with different layouts. Rows are sorted by
// character code, so UGS::CYLINDER_PARMS precedes UGS::CYL_POCKET_PARMS.
inline constexpr stored_layer feature_layers[] = {
    {"BLOCK_PARMS", "3l origin 3l lengths 6l 3l x_axis 3l y_axis"},
    {"CBORE_HOLE_PARMS", "3l origin 3l direction l diameter l head_diameter l depth l head_value l tip_angle"},
    {"CONE_PARMS", "3l origin l base_diameter 3l vector l top_diameter 3l direction l height l half_angle 13h"},
    {"CYLINDER_PARMS", "3l origin 3l direction l diameter l height"},
    {"FEATURE_RECORD",
     "d; V>=23: 3l; V<23: 4l; l transform t type_name @ parameters; "
     "V>=23: 2l l first 7l G transforms G *@ *@ members *(i body i body_value h mark) bodies *@ *k l i timestamp 2i l "
     "made; V=23: h h role h status; V=24: 2i h status h option h role; V>=23: 2b; "
     "V>=21 V<23: 2l l first 5l h 2l G transforms 3b i i body i body_value 2h 5i h l made i timestamp h status h h "
     "role 2b; "
     "V>=19 V<21: 2l l first 5l h 2l G transforms b l made i timestamp i i body i body_value h i 2(2i h) h h role "
     "h status 2b; "
     "V=18: 2l l first 5l h 2l G transforms b l made i timestamp i i body i body_value h 2(2i h) h role h status 5b; "
     "V<18 R=17: 2l l first 5l h 2l G transforms 2(2i h) l made i timestamp i i body i body_value h mark; "
     "V<18 R=17 N=101: h status h h role h; V<18 R=17 N!=101: 2h h role h status; "
     "V=17 R=16: l transform_list l l first l more_transforms 4l h 2l G transforms 2(2i h) l made i timestamp i i body "
     "i body_value h mark h status h h role; "
     "V<17 R=16: l l transform_list l first l l more_transforms 4l h 2l 2(2i h) l made i timestamp i body i body_value "
     "h mark i h h status h role; "
     "V<18 R=15: l l transform_list l first l l more_transforms 4l h 2l 2(2i h) l made i timestamp i body i body_value "
     "h mark h role 2h h status"},
    {"META_PARMS", "d l l tools 4b; V>18: b"},
    {"SPHERE_PARMS", "3l origin l diameter"},
    {"UGS::ABC_feature_parms", "l datum; V>28: b"},
    {"UGS::ACUT_parms", "V>=21 V<28: b; V>=21: 16d G; V>=28: b i; V>=21: b G G bodies"},
    {"UGS::AI_point_parms", "b l datum; L<8: i"},
    {"UGS::AXIS", "3d origin 3d direction @"},
    {"UGS::BALL_END_GROOVE_PARMS", "3l origin 3l direction 4l sizes"},
    {"UGS::BALL_END_SLOT_PARMS", "3l origin 3l direction 3l second_direction l width l depth l length i 2l"},
    {"UGS::BCURVE_feature_parms", "l curves"},
    {"UGS::BLEF_attach_parms",
     "V>=25: d; V>=30: d; V>=33: d; @ first_wall; V<25: @ second_wall; V>=28: @ second_wall; l tolerance G edges @ law "
     "l radius G *@ @ second_law @ third_law G curves 3b 3G; V>=28: 2@ l; V>=29: b; V>=30: 2b; V>=32: 2@ 2l; V>=33: l; "
     "V<25: i; V>=25 V<28: @ second_wall; V>=28: i; i law_option 4i i method i law_kind; V>=20: 2l; V<22: h; V=21: i; "
     "V>=22: i 4l; V>=24: 2i; V>=22 V<25: h b; V>=25 V<28: i; V>=25: 4l; V>=25 V<28: h 6b; V>=28: i l i h; V>=29 V<32: "
     "i; V>=32: 4i; V>=28: 7b; V>=30: b; V<21: b flag_b b; V>=21: b b flag_b; b flag_a b; V>=29: b; V>=32: b"},
    {"UGS::BLEF_wall_data", "G faces; V>=20: l; V>=33: l; b is_flipped"},
    {"UGS::BLEND_ChainSetData", "l second_value l third_value; L>=35: *@; i kind i method i"},
    {"UGS::BLEND_cliff_edge_def", "l cliff_edge l edge"},
    {"UGS::BLEND_def", "L>=27: 3l i set 2i b; L>=15 L<27: l i set b; L<15: l b"},
    {"UGS::BLEND_edge_def",
     "d; L>=27: l edge; *@ points; L<27: l edge; L>=8: l first_value l second_value; L>=15: 2l; L>=21: *@; L>=7: b"},
    {"UGS::BLEND_feature_parms",
     "L<10: l radius; L>=10: d; L>=17: 2d; L>=20: d; L>=23: d; L>=17 L<20: G; L>=17 L<23: G; L>=17 L<27: G G radii; "
     "L>=27: l radius; *@ edges; L>=10 L<17: l radius; L=17: l; L>=13 L<17: 2G; L>=15 L<17: G G radii; L>=27: 3G G "
     "radii G 2l "
     "*@ *@ sets @; L=29: o; L>=35: *@; L>=27: l 4i; L>=28: i; L>=31: i is_uniform; L<10: b option5 b option3 b "
     "option4 b b option2; L=9: b; L=10: b option3 b option4 b b option5 b b option2 b option1; L=11: l b option4 b b "
     "option5 b option3 b option2 b option1 b; L=12: l b option4 b b option5 b option3 b option6 b option1 b b "
     "option2; L=13: l b option5 b option3 b option6 b b option4 b b option1 b b option2; L=14: l b option5 b option3 "
     "b option4 b b option2 b; L=15: l b option6 b b option4 b b option5 b option3 b option2 b option1 2b; L=16: l i b "
     "b option4 b b option5 b option3 b option6 b option1 2b b option2; L=17: l i b b option5 b option3 b option6 b b "
     "option4 b b option2 b option1 b; L>=18 L<20: 2l 4i b option6 b b option4 b b option5 b option3 2b b option2 b "
     "option1; L=20: l 2G 3i l i b option4 b b option5 b option3 b option6 b b option2 b option1 2b; L>=21 L<27: l 2G "
     "2l; L=21: i l 3i b option5 b option3 b option6 b b option4 3b b option2 b option1; L=22: *@ l 4i b option3 b "
     "option6 b b option4 b b option5 b b option2 b option1 b; L>=23 L<27: *@ G 4i l b option6 b b option4 b b option5 "
     "b option3 b option2 b option1 2b; L>=27: b option5 b option3 b option4 b b option6 b b option2 b b option1 b; "
     "L>=30: 2b; L>=31: b; L>=33: b"},
    {"UGS::BLEND_point_def", "d position; L<27: l; l radius; L>=27: 3l; L>=24 L<27: l; L>=19: l b"},
    {"UGS::BLOCK_PARMS", "3l origin 3l lengths 6l 3l x_axis 3l y_axis; L>=2: i 3l"},
    {"UGS::BOOLEAN_COPY_BODIES_parms",
     "V<25: l targets l tools l h b second_flag b first_flag b; V>=25: l targets G tools b G; V>=25 V<30: h; "
     "V>=25: i h b second_flag b first_flag b"},
    {"UGS::BOSS_PARMS", "3l origin 3l direction 3l sizes"},
    {"UGS::BREF",
     "d value l features l; S=1: b l; S=0 L>=25: b; S=0 L>=26: l; S=1: o; S=0 L>=24: o; l target i body i h; S=1: b; "
     "S=0 L>=25: b"},
    {"UGS::BRIDGECRV_shape_parms", "3d 2@ 9l l curves i 3l i 4l 5i 4l 2i b"},
    {"UGS::CBORE_HOLE_PARMS",
     "3l origin 3l direction l diameter l head_diameter l depth l head_value l tip_angle; L>=10: l counterbore_face l "
     "other_counterbore_face l counterbore_offset i counterbore_setting_code"},
    {"UGS::CHAMFER_PARMS",
     "L>=13: d parms_value; L>=19: 15d; l first_offset l second_offset l angle l G edges; L>=25: @; i; R<17: 3b; L>=9: "
     "i; l; L>=24: i; L<=11: 2b b is_flipped; L>11: b b is_flipped b; L>=19: b"},
    {"UGS::CIRCULAR_BLEND_CURVE_parms", "25d 7l 2(i l i) l curves i; V<33: 2b; V>=33: 2i"},
    {"UGS::CIRCULAR_ISET_PARMS",
     "3l direction 3l values l radius l count 3l 3l origin l angle l @ transform i l b kind"},
    {"UGS::CM_LIST", "l first_node l i count"},
    {"UGS::CM_NODE", "l next_node l l object"},
    {"UGS::CM_matrix", "16d values"},
    {"UGS::CM_profile",
     "G objects B H codes D values G labels I; L>=6: l; L>=7 V<28: G; V>=28: G revolved_labels; L>=8: b; i option"},
    {"UGS::CONE_PARMS",
     "L>=4: 6d; 3l origin l base_diameter 3l vector l top_diameter 3l direction l height l half_angle; L>=2: i 3l; "
     "13h"},
    {"UGS::COPY_BODY_feature_parms",
     "L<14 V<22: 2*@ 2l; L<14 V>=17 V<22: i l; L<14 V<22: l sources 3b; L<14 V>=22 V<25: *@ 2l *@ i l l sources 4b; "
     "L<14 V=25: *@ 2l @ link_data *@ l l sources i 4b; L<14 V>=26: *@ l @ link_data *@ G sources G 2*@ o i l 6b; "
     "L>=14: 10d 2*@ l @ link_data G sources G 2*@; L>=16: *@; L>=20: l; L>=22: @; L>=26: b; L>=14 L<=17: o; L>=14: i "
     "l; L>=17: l; L>=22: i; L>=25: i; L>=14: 7b; L>=15: b; L>=16: b; L>=18: b; L>=21: b; L>=23: b; L>=24: b"},
    {"UGS::CPROJ_feature_parms",
     "2d; L<70: d; L>=79: d; 2G l *@ pairs *@ 2i 2l i; L<70: i; L>=88: i; L>=2 L<70: i; 2b"},
    {"UGS::CPROJ_lookup_table", "G curves 2l"},
    {"UGS::CSUNK_HOLE_PARMS", "3l origin 3l direction l diameter l head_diameter l depth l head_value l tip_angle"},
    {"UGS::CYLINDER_PARMS", "L>=4: 6d; 3l origin 3l direction l diameter l height; L>=2: 2l i b"},
    {"UGS::CYL_POCKET_PARMS", "3l origin 3l direction l diameter l depth l floor_radius l taper_angle"},
    {"UGS::DATUM_CSYS_PARMS", "@ l datum 7l members; L=4: 3b; L=5: 4b; L=7: i 5b; L>=8: 2i 6b"},
    {"UGS::DD_axis_scale_body_parms", "2l factors 2l fixed_objects"},
    {"UGS::DD_non_uni_scale_body_parms", "@ 3l factors l fixed_objects"},
    {"UGS::DD_taper_edges_body_parms",
     "L>=10: 2d leading_values; 3l l single_angle; L>=13: G angles; L>=16: @; L>=17: @; L>=13 L<=14: i draft_mode; "
     "L>=6: l pull_direction; L>=11 L<=12: i draft_mode; L>=15: i draft_mode; L>=17: i; L>=5: b; L>=6: b third_flag; "
     "L>=15: 2b; G; L>=9: *(@ definition) edges; L>=13: G collectors; L=13: l; L>=14: B; L>=9: l fixed_point; L>=13: l "
     "fixed_face; L=12: l; L>=14: l"},
    {"UGS::DD_taper_faces_body_parms",
     "L>=10: 2d leading_values; 3l; L<18: l single_angle; L>=18: l; L>=13: G angles; L>=16: @; L>=17: @; L>=13 L<=14: "
     "i draft_mode; L>=6: l pull_direction; L>=11 L<=12: i draft_mode; L>=15: i draft_mode; L>=17: i; L>=5: b; L>=6: b "
     "third_flag; L>=15: 2b; G faces; L>=13: G collectors; L>=12: l"},
    {"UGS::DD_uniform_scale_body_parms", "@ l factor l fixed_objects"},
    {"UGS::DIM_CONSTRAINT_PARMS", "l expression G topologies G targets B l b"},
    {"UGS::DIRR", "3d direction 3d point @"},
    {"UGS::DM_input_feature", "l feature; L<17: 2i; L>=17: *k; h"},
    {"UGS::DM_instance", "l face i; L>=18: l; L>=23: b"},
    {"UGS::DM_parms", "*@ inputs l map; L>=17: *@ G; L>=23: *@"},
    {"UGS::DOVE_TAIL_SLOT_PARMS", "3l origin 3l direction 3l second_direction l width l depth l angle l length i 2l"},
    {"UGS::EDGE_REFERENCE", "L<15: 6l a snapshots; L=15: 2l a snapshots 2i h; L>=16: l; 2i l target; L!=15: 2i h"},
    {"UGS::EREF_curve_snapshot", "l curve b"},
    {"UGS::EXTRACT_point_parms", "l datum 3b"},
    {"UGS::EXTRUDE", "4*@ labels; L<5: 2i; L>=5: *@ 2i b; @ @ taper l taper_angle"},
    {"UGS::FACE_REFERENCE", "L<15: 5l a; L=15: l a; L<16: 2i h; i l target; L>=16: 2i h"},
    {"UGS::FEATURE_CURVE_PARMS", "L>=58: @; L>=63: @ tracks; L>=79 L<=86: o"},
    {"UGS::FEATURE_PARMS",
     "V>18: *@; S=1: o m_lengthOption m_plane i b; S=0 L>=38 L<70: o m_lengthOption m_plane i b; S=0 L>=34 L<38: o "
     "m_lengthOption m_plane i; S=0 L>=30 L<34: i"},
    {"UGS::FEATURE_RECORD",
     "d; L<5: 4l; L>=5 L<11: 3l; L>=11 L<19: 2l; L>=19 L<21: l; L>=24: 5l; l transform t type_name @ parameters; "
     "L<24 V<26: 2l l first 7l G transforms G *@ *@ members *(i body i body_value h mark) bodies *@ *k l G l i l made "
     "2l i "
     "timestamp 3i h status h option h role 3b; "
     "L<24 V>=26: 2l l first 7l G transforms G *@ *@ members *(i body i body_value h mark) bodies *@ *k l G l b 3l i "
     "timestamp 4i l made l h status h option h role 4b; "
     "L>=24: 2l l first 6l G transforms G *@ *@ members *(i body i body_value h mark) bodies *@ *k G *@; L>=26: *@; "
     "L>=27: h; "
     "L>=35: *k; L>=40: @; L>=41: b h; L>=48: l *k; L>=24: l made i timestamp 6i; L>=31: i; L>=36: i; L>=47: i; "
     "L>=24: h status h option h role; L>=49: b; L>=24: b is_tool 4b"},
    {"UGS::FSET_exp", "l expression t prompt"},
    {"UGS::FSET_exp_option", "*t options"},
    {"UGS::FSET_exp_range", "t lowest t highest i range_value"},
    {"UGS::FSET_parms",
     "V<28: *@ expressions G members b group_flag; V>=28: G members *@ expressions; V=28: i b group_flag; V>28: i "
     "group_code b"},
    {"UGS::GEN_PAD_PARMS",
     "3d first_vector 3d second_vector 3d third_vector 3d fourth_vector; V<29: G first_faces G second_faces l "
     "first_size @ @ second_profile l second_size @ first_profile; V>=29: @ first_profile @ second_profile G "
     "first_faces G second_faces l first_size @ l second_size; l third_size @ l fourth_size @ l fifth_size 8i; V>=20: "
     "2l; *(c G i) 2h l sixth_size; 5b; V<29: 3l; 2i l first_plane i l second_plane l; V>=29: 3l; i 3l l; V>=19: 2i; "
     "V>=29: l; V>=19: b; V>=20 V<29: i"},
    {"UGS::GEN_PKT_PARMS",
     "3d first_vector 3d second_vector 3d third_vector 3d fourth_vector; V<29: G first_faces G second_faces l "
     "first_size @ @ second_profile l second_size @ first_profile; V>=29: @ first_profile @ second_profile G "
     "first_faces G second_faces l first_size @ l second_size; l third_size @ l fourth_size @ l fifth_size 8i; V>=20: "
     "2l; *(c G i) 2h l sixth_size; G b G 2b; V<29: 3l; 2i l first_plane i l second_plane l; V>=29: 3l; i 3l l; V>=19: "
     "2i; V>=20: i; V>=19: b"},
    {"UGS::GLUE_PARMS",
     "i option i; L>=5 L<50: 3i; b; L>=5 L<50: 4b; L>=85: b; L<5: b; L>=2 L<5: b; L=4: b; G target_faces G tool_faces "
     "2G"},
    {"UGS::HELIX_feature_parms", "11d l; V>=26: 2l; @; V>=30: 2@ 5l; V<26: 2l; i l curves; V>=30: i l 3i; V<30: b"},
    {"UGS::HOLE_PARMS",
     "L=3: l @ relief @ start_chamfer @ end_chamfer @ neck_chamfer 2i 2b; L>=7: d; L>=5: l @ relief @ start_chamfer @ "
     "end_chamfer @ neck_chamfer t l 2i i setting_code; L>=8: i sub_setting_code; L>=5: 2b; L>=7: b package_flag; "
     "L>=10: b"},
    {"UGS::HOLLOW_PARMS",
     "d tolerance; V>=30: 6d l thickness 2l; V=29: l thickness 2l; V<29: 2l l thickness; G pierced_faces G "
     "second_pierced_faces G other_faces G faces G thicknesses; V>=22: 2G l; V>=30: I D; V>=22: D i 4b; V>=30: b; "
     "V<22: i b"},
    {"UGS::HYBRID_csys", "=4(c 3d)"},
    {"UGS::HYBRID_origin_of_csys", "=c 4(c 3d)"},
    {"UGS::ICURVES_parms",
     "d; V>28: d; 2G 2l *@ G curves; V<25: l 3i; V>=25: 2G 2i; V>25: l; i l; V<25: l; V>=25: 2l; V=25: i; V>28: i b"},
    {"UGS::INSTANCE_PARMS", "6l @ transform l set 2l 2i numbers"},
    {"UGS::ISOCLINE_CURVE_parms", "d; V>=33: d; 3l G G curves I l 2i; V>=33: l i b; b"},
    {"UGS::JBT_PARMS", "d tolerance G targets G tools 2G; L>=6 L<50: @"},
    {"UGS::JOIN_CURVE_parms", "3d @ i l curves; V>=30: i; V<30: b"},
    {"UGS::LABEL_tag_labels", "I l object"},
    {"UGS::LIMITS_NON_SYMMETRIC", "@ start @ end"},
    {"UGS::LIMITS_SYMMETRIC", "@ start"},
    {"UGS::LINEAR_ISET_PARMS",
     "l first_count l second_count 3l x_axis 3l y_axis l first_pitch l second_pitch 2l @ transform 2i b kind"},
    {"UGS::LINK_FACE_PARMS", "3d l first_topology l second_topology l third_topology @ frame @ l closing_topology 3b"},
    {"UGS::META_PARMS", "d l 6G tools; V<30: h; 2b"},
    {"UGS::MIRROR_CRV_feature_parms", "@ *@ pairs 2l; L>=2: l"},
    {"UGS::MIRROR_CRV_lookup_table", "l l curves"},
    {"UGS::MODL_mirror_body_parms", "l plane l b; L>=2: 2b; L>=4: b"},
    {"UGS::MSWP_extrude_parms",
     "@ @ limits @ offsets @; L<7: l section i i option 2b @ extrude; L=6: l *@; L<7: 4(@ l) i l direction; L>=7: i l "
     "section i option 2b @ extrude 4(@ l) *@ l @; L>=10: @; L>=12: @; L>=7: i l direction; L>=10 L<13: 2i; L>=11: i"},
    {"UGS::ModlCurve::ExtractCurvesParms", "d l @ tracks @ *@ t i 4b"},
    {"UGS::ModlFeature::BooleanParameters", "@ boolean 2G; L>=2: I; L>=3: i"},
    {"UGS::ModlFeature::ChamferChainSetData", "l first_offset l second_offset l angle *@ chains @ i b is_flipped"},
    {"UGS::ModlFeature::ChamferEdgeChainData", "G edges B 2b"},
    {"UGS::ModlFeature::ChamferLengthLimitData",
     "@ point l faces @ plane l edges b first_flag b second_flag b edge_flag"},
    {"UGS::ModlFeature::ChamferLengthLimitPointData", "l edge l position l b flag"},
    {"UGS::ModlFeature::ChamferParms", "d parms_value G *@ sets *@ limits 2@ 2i i option"},
    {"UGS::ModlFeature::ChamferTrimPlaneData", "i side l plane l point"},
    {"UGS::ModlFeature::EntityFeatureMap", "L<11: l features l point; L>=11: G features l point; i; L>=5: i; b"},
    {"UGS::ModlFeature::GeometryCollector", "G objects"},
    {"UGS::ModlFeature::HoleChamfer", "b is_absent; V>=30: 3d; l offset l angle"},
    {"UGS::ModlFeature::HolePackageParms",
     "l *@ holes @ form @ thread @ standard; L>=7: @; L>=8: l; L>=11 L<=12: G; l 5i; L>=8 L<=11: 2b; L>=9 L<=11: b; "
     "L>=12: l 3b; L>=10: b"},
    {"UGS::ModlFeature::HoleRelief", "b is_absent l first_size l third_size l second_size"},
    {"UGS::ModlFeature::HoleStandard", "l standard l size l l screw_type l fit l; L>=7: @; i"},
    {"UGS::ModlFeature::IdenticalInstanceOutputParms", "l source 2@ 2i 2b"},
    {"UGS::ModlFeature::LinkedHolePackageParms", "l @ l linked_feature l i"},
    {"UGS::ModlFeature::MultipleOutputInstanceParms", "G 2@ @ G @ maps B l source G 2i"},
    {"UGS::ModlFeature::PatternGeometryParms", "@ geometry @ @ definition @"},
    {"UGS::ModlFeature::PatternParms",
     "d G patterned G @ definition 2@ *@; L>=6: @; L>=7: l; L>=13: b; i output_mode 3i; L<6: l 2i 2b; "
     "L>=6: 2i b; L>=8: 2b"},
    {"UGS::ModlFeature::PointSetBSurfacePoles", "2d *@ outputs; l"},
    {"UGS::ModlFeature::PointSetChordalTolerance", "2d *@ outputs; l input l"},
    {"UGS::ModlFeature::PointSetEqualArcLength", "2d *@ outputs; l input 2l; V>=29: l; V=28: l h; V<28: i; 2l"},
    {"UGS::ModlFeature::PointSetFacePercentage", "2d *@ outputs; l 2G"},
    {"UGS::ModlFeature::PointSetGeometricProgression", "2d *@ outputs; l input 2l; V>=29: l; V=28: l h; V<28: i; 2l l"},
    {"UGS::ModlFeature::PointSetIntersectionPoints", "2d *@ outputs; G 3l"},
    {"UGS::ModlFeature::PointSetOutput", "2G G points l input; V>=30: b"},
    {"UGS::ModlFeature::PointSetPatternDiagonalPoints", "2d *@ outputs; l input 4l"},
    {"UGS::ModlFeature::PointSetPatternPercentages", "2d *@ outputs; l input 6l"},
    {"UGS::ModlFeature::PointSetPercentage", "2d *@ outputs; l G"},
    {"UGS::ModlFeature::PointSetSetOfPointsOnCurve", "2d *@ outputs; l d *@"},
    {"UGS::ModlFeature::PointSetSpline", "2d *@ outputs; l i"},
    {"UGS::ModlFeature::SetOfPointsOnCurveParameters", "2l; L=1: i; L=2: l; L>=3 L<5: l i; L>=5: l o 2i"},
    {"UGS::ModlFeature::TaperHoleParms", "l taper_angle"},
    {"UGS::ModlUtils::AngularPatternSpacing", "l pitch l distance l span i is_by_distance"},
    {"UGS::ModlUtils::BooleanComponent",
     "G targets I G tools I; L>=3: 2l G l 2G; L>=5: *@; L>=3: l; L>=7: B; L>=6: o 2i; L<6: i; L=5: i; "
     "b first_flag b second_flag; L=1: b; L=2: 2b; L=3: 4b; L=4: 5b; L>=5 L<=8: 6b; L=9: 7b; L=10: 8b; L>=11: 9b"},
    {"UGS::ModlUtils::CachedWaveLinkData", "3*t link_texts; L>=2: 3t more_link_texts; L>=3: *@ @; L>=5: t; L>=6: b"},
    {"UGS::ModlUtils::CircularPattern",
     "@ first @ second l @ l axis l i mode b has_second b second_flag 2b b mode_flag b"},
    {"UGS::ModlUtils::DistancePatternSpacing", "l pitch l span"},
    {"UGS::ModlUtils::GeneralPattern", "=l 2G I 3l i b"},
    {"UGS::ModlUtils::ObjectToIndexedObjectsMap", "=*@ entries"},
    {"UGS::ModlUtils::ObjectToObjectVLAPair", "=l master G instances G l"},
    {"UGS::ModlUtils::PatternClocking", "4l sizes i kind l transform"},
    {"UGS::ModlUtils::PatternDefinition",
     "3d values @ rectangular @ circular @ along_path @ reference @ mirror @ general @ spiral @ polygon; "
     "L>=6: @ helix; G D B D @ fill @ orientation *@ instances @ increments; L>=7: @; 3i b definition_flag 5b"},
    {"UGS::ModlUtils::PatternFill", "l section l distance i kind b flag b; L>=3: b"},
    {"UGS::ModlUtils::PatternIncrementItem", "l size l step t text i first_flag b second_flag"},
    {"UGS::ModlUtils::PatternIncrementsData", "*@ first *@ second"},
    {"UGS::ModlUtils::PatternInstance", "I numbers i b flag b is_empty l pairs @ clocking o"},
    {"UGS::ModlUtils::PatternInstanceBase", "16d transform"},
    {"UGS::ModlUtils::PatternMasterObjectToInstanceObjectsMap", "=l l first_map l second_map 3l"},
    {"UGS::ModlUtils::PatternOrientation",
     "L>=3: l; i kind l from l to l l faces i projection l direction; L>=3: b; b flag"},
    {"UGS::ModlUtils::PatternPseudoObjectMap", "*@ pairs 2b"},
    {"UGS::ModlUtils::PatternPseudoObjectPair", "l master l instance 2l"},
    {"UGS::ModlUtils::PatternSpacing", "l count l G sizes; L>=3: l section; i kind"},
    {"UGS::ModlUtils::PolygonPattern", "=@ second l sides @ first @ l axis l i radial_mode b has_second 3b"},
    {"UGS::ModlUtils::PolygonPatternSpacing", "l pitch l span"},
    {"UGS::ModlUtils::RectangularPattern",
     "6d @ first @ second l @ i l first_direction l second_direction 2l i layout_mode 3b b first_flag b second_flag b "
     "has_second b layout_flag b"},
    {"UGS::ModlUtils::SpiralPattern", "=3l; V>=31: l; 2@ 2i l 2b"},
    {"UGS::OCF_feature_parms", "3d *@ l G curves *@ @ 2l 8i 2l i l i 4b"},
    {"UGS::OFFCRV_feature_parms", "2d @ 3l G curves 2G @ l 4i l i l 2i l"},
    {"UGS::OFFSET_PARMS", "d; V<28: l; l distance; V>=28: l; V>16: G faces; V>=20: l; b; V>=25: b"},
    {"UGS::OFFSET_SHEET_parms", "d *@ groups *@ labels *@ 7b l i 3b"},
    {"UGS::OFFSET_group", "b l distance l b"},
    {"UGS::OM::HashSet", "i G set_members 2i", "OM_hash_set"},
    {"UGS::PARM_CONSTRAINT", "3d t; L<7: l face_list; 2l @ parameters"},
    {"UGS::PARM_CONSTRAINT_PARMS", "l value l face l i"},
    {"UGS::POINT_THRU_PARMS", "=6l values l face"},
    {"UGS::PROM_method_parms", "16d matrix"},
    {"UGS::RECT_GROOVE_PARMS", "3l origin 3l direction 4l sizes"},
    {"UGS::RECT_PAD_PARMS", "3l origin 3l direction 3l second_direction 5l sizes 2l"},
    {"UGS::RECT_POCKET_PARMS",
     "3l origin 3l direction 3l second_direction l length l width l depth l corner_radius l floor_radius "
     "l taper_angle 2l"},
    {"UGS::RECT_SLOT_PARMS", "3l origin 3l direction 3l second_direction l width l depth l length i 2l"},
    {"UGS::SEW_PARMS", "i option i; L>=5 L<50: 3i; b; L>=5 L<50: 4b; L>=85: b; L<5: b; L>=2 L<5: b; L=4: b"},
    {"UGS::SIMPLE_HOLE_PARMS", "3l origin 3l direction l diameter l depth l tip_angle"},
    {"UGS::SLAVE_FEATURE",
     "l feature; S=1: 9i 6b; S=1 L>=2: b; S=0 L=14: 2i; S=0 L=21: 3i; S=0 L>=28: 7i; S=0 L>=29: i; S=0 L>=35: i; "
     "S=0: 4b; S=0 L>=21: b; S=0 L>=44: b"},
    {"UGS::SNAP_TO_distance", "l distance; L>=8: i"},
    {"UGS::SPHERE_PARMS", "L>=4: 6d; 3l origin l diameter; L>=2: 2l i"},
    {"UGS::SWEEP_based_parms",
     "4d @ first_profile @ second_profile G limit_faces 5I; V<25: h limit 3i i option; V>=25: *@; V>=25 L<10: h 2i i "
     "option i limit i; "
     "V>=25 L>=10: i option h 2i i limit i; 2h b"},
    {"UGS::SWEEP_cable_parms", "l outer_diameter l inner_diameter"},
    {"UGS::SWEEP_extruded_parms",
     "3d axis_point 3d axis_direction 3d l start l end l first_offset l second_offset l taper_angle; V>=18: l "
     "direction"},
    {"UGS::SWEEP_revolved_parms",
     "3d axis_point 3d axis_direction 3d 3d extra_values; L>=15: 3d; l start l end l first_offset l second_offset; "
     "R!=17: l direction; R>=21: l axis; L>=15: i b"},
    {"UGS::SWEEP_swept_parms", "3d vector l first_offset l second_offset"},
    {"UGS::SYMB_THD_PARMS",
     "3d direction; L>=6 L<40: t standard l length; L=3: l length; L>=40: l length; L!=5: t callout; l pitch l angle l "
     "major l minor l shaft l cylinder l start_face; L<6: t standard; L>=40: t standard; *@ t method; L>=13 L<40: l "
     "end_distance t fourth_text t own_callout; L>=16 L<40: 3l; L>=20 L<40: t; L>=4 L<=5: l length; L=5: t callout; "
     "L>=4 L<=6: o m_plane; L>=6 L<40: i side_code i third_flag i i hand i starts i mode 2i; L=6: b; L=3: i side_code; "
     "L>=40: i side_code; L<5: i third_flag; L>=40: i third_flag; L<6: i i hand i i starts i mode i; L>=40: i i hand i "
     "i starts i mode; L>=67: i; L>=4 L<=5: i side_code; L=5: i third_flag; L>=4 L<=5: b; L>=13 L<40: i first_switch i "
     "second_switch 3b b has_switches; L>=15 L<40: b; L>=7 L<13: 2b; L>=8 L<13: b"},
    {"UGS::TAPER_PARMS",
     "L<8: 2d leading_values l single_angle 7l G faces l pull_direction l fixed_point l b b third_flag; L>=8 L<13: "
     "2d leading_values l single_angle 7l G faces G angles G collectors l l fixed_face l pull_direction l fixed_point; "
     "L>=13 L<40: 2d leading_values 6l l single_angle l G faces G angles G collectors; "
     "L>=16 L<40: @; L>=13 L<18: l fixed_point l pull_direction l l fixed_face; L>=18 L<40: l fixed_face l "
     "second_fixed_face @ D G second_angles; L>=18 L<20: o; L>=18 L<40: l pull_direction l i taper_option 2i i "
     "draft_mode i; L>=21 L<23: l; L>=8 L<40: b b third_flag; L>=15 L<40: 2b; L>=18 L<40: b first_flag b second_flag; "
     "L>=40 L<62: 6l; L>=62: 2d leading_values; L>=40: l single_angle l; L>=62: 6l; L>=57 L<63: l fixed_point l "
     "pull_direction; L>=63: G faces l pull_direction l fixed_point; L>74: l; L>=47 L<57: b; L>=57: b b third_flag"},
    {"UGS::TAPER_edge_def", "l edge *@ points; L=13: i; L>=14: l i; b"},
    {"UGS::TAPER_point_def", "d value l angle"},
    {"UGS::THD_PARMS",
     "L<=10: I codes; t G faces l pitch G angles G diameters l length G numbers G; L<13: l; L>=13: t standard t "
     "own_callout t callout t fourth_text l shaft t method l end_distance; L>=16: 3l; L>=13: l i side_code i "
     "fourth_code i hand i starts i i mode i first_switch i second_switch b third_flag b has_switches"},
    {"UGS::THICKEN_SHEET_new_parms",
     "V>=29: d; V<25: l sheet; l first l second; V>=25 V<30: h; V>=25: l b; V>=29: b; d thickness i"},
    {"UGS::TRACK_curve_target_entity", "l curves; L<3: b"},
    {"UGS::TRACK_label_table", "*@ entries"},
    {"UGS::TRANSFORM", "@ matrix @ parameters i"},
    {"UGS::TRIM_SHT_PARMS", "3d values G targets G; V>16: l tool; i option; V>21: l; V>16: b"},
    {"UGS::T_SLOT_PARMS",
     "3l origin 3l direction 3l second_direction l width l depth l bottom_width l bottom_depth l length i 2l"},
    {"UGS::UDFS_ins_parms", "V>=29: G l b"},
    {"UGS::UDFS_parms", "G references *t texts; V>=21: b; B; V>=29: B; i graphic_place @"},
    {"UGS::U_GROOVE_PARMS", "3l origin 3l direction 5l sizes"},
    {"UGS::U_SLOT_PARMS", "3l origin 3l direction 3l second_direction l width l depth l corner_radius l length i 2l"},
    {"UGS::VISED_cgm_object", "4d b *@ *(c 7d); V<29: l 2i l G l; V>=29: 5i"},
    {"UGS::WRAP_parms", "2d G l *@ l G curves 2G 3l b"},
    {"UGS::WeldPtParms", "G points"},
};

}  // namespace kelmug
