// Layers of features and of what they refer to, whose fields readers ask for by name. In alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

inline constexpr stored_layer feature_layers[] = {
    {"BLOCK_PARMS", "3l origin 3l lengths 6l 3l x_axis 3l y_axis"},
    {"CYLINDER_PARMS", "3l origin 3l direction l diameter l height"},
    {"FEATURE_RECORD",
     "d; V=24: 3l; V<24: 4l; l transform t type_name @ parameters; "
     "V=24: 2l l first 7l G transforms G *@ *@ members *(i body i body_value h mark) bodies *@ *k l i timestamp 2i l "
     "made 2i "
     "h status h option h role 2b; "
     "V=21: 2l l first 5l h 2l G transforms 3b i i body i body_value 2h 5i h l made i timestamp h status h h role 2b; "
     "V=20: 2l l first 5l h 2l G transforms b l made i timestamp i i body i body_value h i 2(2i h) h h role h status "
     "2b; "
     "V=18: 2l l first 5l h 2l G transforms b l made i timestamp i i body i body_value h 2(2i h) h role h status 5b"},
    {"UGS::ABC_feature_parms", "l datum; V>28: b"},
    {"UGS::AI_point_parms", "b l datum; L<8: i"},
    {"UGS::AXIS", "3d origin 3d direction @"},
    {"UGS::BLEND_feature_parms",
     "L>=27: 5d l *@ 2G G collectors G radii G 2l *@ *@ sets @; L>=35: *@; L>=27: l 4i; L>=28: i; L>=31: i; "
     "L>=27: 10b; L>=30: 2b; L>=31: b; L>=33: b; L>=23 L<27: 5d G collectors G radii *@ l 2G 2l *@ G 4i l 10b; "
     "L=20: 4d G G collectors G radii *@ l 2G 3i l i 10b; L=16: d *@ l 4G l i 10b; L=12: d *@ 2l 8b"},
    {"UGS::BLOCK_PARMS", "3l origin 3l lengths 6l 3l x_axis 3l y_axis; L>=2: i 3l"},
    {"UGS::BOOLEAN_COPY_BODIES_parms",
     "V<25: l targets l tools l 2i b second_flag b first_flag; V>=25: l targets G tools b G; V>=25 V<30: h; V>=25: i h "
     "b second_flag b first_flag b"},
    {"UGS::BOSS_PARMS", "3l origin 3l direction 3l sizes"},
    {"UGS::BREF",
     "d l features l; S=1: b l; S=0 L>=25: b; S=0 L>=26: l; S=1: o; S=0 L>=24: o; l target i body i h; S=1: b; S=0 "
     "L>=25: b"},
    {"UGS::CBORE_HOLE_PARMS",
     "3l origin 3l direction l diameter l head_diameter l depth l head_value l tip_angle; L>=10: l counterbore_face l "
     "other_counterbore_face l counterbore_offset i counterbore_setting_code"},
    {"UGS::CHAMFER_PARMS",
     "L>=13: d parms_value; L>=19: 15d; l first_offset l second_offset l angle l G edges; L>=25: @; i; L>=9: i; l; "
     "L>=24: i; L<=11: 2b b is_flipped; L>11: b b is_flipped b; L>=19: b"},
    {"UGS::CIRCULAR_ISET_PARMS", "3l direction 3l l radius l count 3l 3l origin l angle l @ i l b"},
    {"UGS::CM_LIST", "l first_node l i count"},
    {"UGS::CM_NODE", "l next_node l l object"},
    {"UGS::CM_matrix", "16d values"},
    {"UGS::CONE_PARMS",
     "L>=4: 6d; 3l origin l base_diameter 3l vector l top_diameter 3l direction l height l half_angle; L>=2: i 3l; "
     "13b"},
    {"UGS::CSUNK_HOLE_PARMS", "3l origin 3l direction l diameter l head_diameter l depth l head_value l tip_angle"},
    {"UGS::CYLINDER_PARMS", "L>=4: 6d; 3l origin 3l direction l diameter l height; L>=2: 2l i b"},
    {"UGS::CYL_POCKET_PARMS", "3l origin 3l direction l diameter l depth l floor_radius l taper_angle"},
    {"UGS::DATUM_CSYS_PARMS", "@ l datum 7l; L=4: 3b; L=5: 4b; L=7: i 5b; L>=8: 2i 6b"},
    {"UGS::DIM_CONSTRAINT_PARMS", "l expression G topologies G targets B l b"},
    {"UGS::DIRR", "3d direction 3d point @"},
    {"UGS::EDGE_REFERENCE", "L=15: 2l a 2i h 2i l target; L>=16: l 2i l target 2i h"},
    {"UGS::EXTRUDE", "4*@; L<5: 2i; L>=5: *@ 2i b; @ @ taper l taper_angle"},
    {"UGS::FACE_REFERENCE", "L=15: l a 2i h i l target; L>=16: i l target 2i h"},
    {"UGS::FEATURE_RECORD",
     "d; L=14: 2l; L>=24: 5l; l transform t type_name @ parameters; "
     "L=14: 2l l first 7l G transforms G *@ *@ members *(i body i body_value h mark) bodies *@ *k l G l i l made 2l i "
     "timestamp "
     "3i h status h option h role 3b; "
     "L=21: 2l l first 7l G transforms G *@ *@ members *(i body i body_value h mark) bodies *@ *k l G l b 3l i "
     "timestamp 4i "
     "l made l h status h option h role b is_tool 3b; "
     "L>=24: 2l l first 6l G transforms G *@ *@ members *(i body i body_value h mark) bodies *@ *k G *@; L>=26: *@; "
     "L>=27: h; "
     "L>=35: *k; L>=40: @; L>=41: b h; L>=48: l *k; L>=24: l made i timestamp 6i; L>=31: i; L>=36: i; L>=47: i; "
     "L>=24: h status h option h role; L>=49: b; L>=24: b is_tool 4b"},
    {"UGS::HOLE_PARMS",
     "L=3: l 4@ 2i 2b; L>=7: d; L>=5: l @ relief @ start_chamfer @ end_chamfer @ neck_chamfer t l 2i i setting_code; "
     "L>=8: i sub_setting_code; L>=5: 2b; L>=7: b package_flag; L>=10: b"},
    {"UGS::INSTANCE_PARMS", "6l @ l set 2l 2i numbers"},
    {"UGS::LIMITS_NON_SYMMETRIC", "@ start @ end"},
    {"UGS::LIMITS_SYMMETRIC", "@ start"},
    {"UGS::LINEAR_ISET_PARMS",
     "l first_count l second_count 3l x_axis 3l y_axis l first_pitch l second_pitch 2l @ 2i b"},
    {"UGS::LINK_FACE_PARMS", "3d l first_topology l second_topology l third_topology @ frame @ l closing_topology 3b"},
    {"UGS::META_PARMS", "d l 6G tools; V<30: h; 2b"},
    {"UGS::MSWP_extrude_parms",
     "@ @ limits @ offsets @; L<7: l section i i option 2b @ extrude; L=6: l *@; L<7: 4(@ l) i l direction; "
     "L>=7: i l section i option 2b @ extrude 4(@ l) *@ l @; L>=10: @; L>=12: @; L>=7: i l direction; L>=10 L<13: 2i; "
     "L>=11: i"},
    {"UGS::ModlFeature::BooleanParameters", "@ boolean 2G; L>=2: I; L>=3: i"},
    {"UGS::ModlFeature::ChamferChainSetData", "l first_offset l second_offset l angle *@ chains @ i b is_flipped"},
    {"UGS::ModlFeature::ChamferEdgeChainData", "G edges B 2b"},
    {"UGS::ModlFeature::ChamferLengthLimitData",
     "@ point l faces @ plane l edges b first_flag b second_flag b edge_flag"},
    {"UGS::ModlFeature::ChamferLengthLimitPointData", "l edge l position l b flag"},
    {"UGS::ModlFeature::ChamferParms", "d parms_value G *@ sets *@ limits 2@ 2i i option"},
    {"UGS::ModlFeature::ChamferTrimPlaneData", "i side l plane l point"},
    {"UGS::ModlFeature::EntityFeatureMap", "L<11: l features l; L>=11: G features l; i; L>=5: i; b"},
    {"UGS::ModlFeature::HoleChamfer", "b is_absent 3d l offset l angle"},
    {"UGS::ModlFeature::HolePackageParms",
     "l *@ holes 3@; L>=7: @; L>=8: l; L>=11 L<=12: G; l 5i; L>=8 L<=11: 2b; L>=9 L<=11: b; L>=12: l 3b; L>=10: b"},
    {"UGS::ModlFeature::HoleRelief", "b flag 3l values"},
    {"UGS::ModlFeature::HoleStandard", "l standard l size l l screw_type l fit l; L>=7: @; i"},
    {"UGS::ModlFeature::PatternParms",
     "d G patterned G instances @ definition 2@ *@; L>=6: @; L>=7: l; L>=13: b; i output_mode 3i; L<6: l 2i 2b; "
     "L>=6: 2i b; L>=8: 2b"},
    {"UGS::ModlFeature::TaperHoleParms", "l taper_angle"},
    {"UGS::ModlUtils::AngularPatternSpacing", "l pitch l l span i"},
    {"UGS::ModlUtils::BooleanComponent",
     "G targets I G tools I; L>=3: 2l G l 2G; L>=5: *@; L>=3: l; L>=7: B; L>=6: o 2i; L<6: i; L=5: i; "
     "b first_flag b second_flag; L=1: b; L=2: 2b; L=3: 4b; L=4: 5b; L>=5 L<=8: 6b; L=9: 7b; L=10: 8b; L>=11: 9b"},
    {"UGS::ModlUtils::CircularPattern", "@ first @ second l @ 2l i 6b"},
    {"UGS::ModlUtils::DistancePatternSpacing", "l pitch l span"},
    {"UGS::ModlUtils::PatternDefinition",
     "3d values @ rectangular @ circular @ along_path @ reference @ mirror @ general @ spiral @ polygon; "
     "L>=6: @ helix; G D B D 2@ *@ @; L>=7: @; 3i 6b"},
    {"UGS::ModlUtils::PatternSpacing", "l count l G; L>=3: l; i"},
    {"UGS::ModlUtils::RectangularPattern", "6d @ first @ second l @ i 4l i 8b"},
    {"UGS::OFFSET_PARMS", "V<28: d l l distance G faces l 2b; V>=28: d l distance l G faces l 2b"},
    {"UGS::OM_index_for_object_map", "G from; P>=15: b i"},
    {"UGS::OM_object_map", "G to"},
    {"UGS::PARM_CONSTRAINT", "3d t; L<7: l face_list; 2l @ parameters"},
    {"UGS::PARM_CONSTRAINT_PARMS", "l value l face l i"},
    {"UGS::POINT_THRU_PARMS", "=6l values l face"},
    {"UGS::RECT_POCKET_PARMS",
     "3l origin 3l direction 3l second_direction l length l width l depth l corner_radius l floor_radius "
     "l taper_angle 2l"},
    {"UGS::SIMPLE_HOLE_PARMS", "3l origin 3l direction l diameter l depth l tip_angle"},
    {"UGS::SLAVE_FEATURE",
     "l feature; S=1: 9i 6b; S=1 L>=2: b; S=0 L=14: 2i; S=0 L=21: 3i; S=0 L>=28: 7i; S=0 L>=29: i; S=0 L>=35: i; "
     "S=0: 4b; S=0 L>=21: b; S=0 L>=44: b"},
    {"UGS::SNAP_TO_distance", "l distance; L>=8: i"},
    {"UGS::SPHERE_PARMS", "L>=4: 6d; 3l origin l diameter; L>=2: 2l i"},
    {"UGS::SWEEP_revolved_parms", "12d; L>=15: 3d; l start l end l first_offset l second_offset 2l; L>=15: i b"},
    {"UGS::SYMB_THD_PARMS",
     "L>=7: 3d direction t standard l length t callout l pitch l angle l major l minor l shaft l cylinder "
     "l start_face *@ t method; L>=13: l 2t; L>=16: 3l; L>=20: t; L>=7: i hand 2i i turning i starts i mode 2i; "
     "L>=13: 2i 4b; L>=15: b; L>=7 L<13: 2b; L>=8 L<13: b"},
    {"UGS::THICKEN_SHEET_new_parms", "V>=29: d; l first l second; V<30: h; l b; V>=29: b; d i"},
    {"UGS::TRANSFORM", "@ matrix @ parameters i"},
};

}  // namespace kelmug
