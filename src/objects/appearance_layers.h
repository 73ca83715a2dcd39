// Layers of display materials with their shader models, and of textures. In alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

// Pairs class names with a text that lays out their fields in stored order; some rows have no
// text. A number repeats the letter after it, and a word names the field before it, so "3f sizes"
// is three values under one name. A condition holds up to the next semicolon: in
// MATTEX_texturespace_shader the 15d are followed by 6d and i when L is 5, by 7d and 2i when L is
// 7, and by nothing when L is 4. Rows are sorted by character code, capitals first, which puts
// SVMUVTextureSpace before SVMaterial.
inline constexpr stored_layer appearance_layers[] = {
    {"UGS::Display::SVMAlbedoColorTexture", "b albedo"},
    {"UGS::Display::SVMBoxTextureSpace"},
    {"UGS::Display::SVMColorTexture", "3f first_values 3f second_values 3f third_values f gamma"},
    {"UGS::Display::SVMCylindricalTextureSpace",
     "=L!=1: 3d origin; L=1: 3f; L<3: 3f sizes; 3f first_vector 3f second_vector i mode"},
    {"UGS::Display::SVMDiffuseEmission", "=f emission_scalar i emission_code b; P>=3: b emission_flag"},
    {"UGS::Display::SVMFloatTexture", "3f first_values 3f second_values f gamma i"},
    {"UGS::Display::SVMGlobalTextureSpaceTransform2D"},
    {"UGS::Display::SVMGoniometricEmission",
     "=f emission_scalar i emission_code b; P>=3: b emission_flag; L<2: t 64b b; L>=2: 16d t b"},
    {"UGS::Display::SVMLocalTextureSpaceTransform2D", "L>=4: b first_flag b second_flag; L<4: b"},
    {"UGS::Display::SVMNormalTexture", "f normal"},
    {"UGS::Display::SVMParameter", "@ texture f scalar 3f vector i storage b"},
    {"UGS::Display::SVMPlanarTextureSpace",
     "=L!=1: 3d origin; L=1: 3f; L<3: 3f sizes; 3f first_vector 3f second_vector i mode"},
    {"UGS::Display::SVMProjectionTextureSpace", "3d origin 3f sizes 3f first_vector 3f second_vector i mode"},
    {"UGS::Display::SVMSphericalTextureSpace",
     "=L!=1: 3d origin; L=1: 3f; L<3: 3f sizes; 3f first_vector 3f second_vector i mode"},
    {"UGS::Display::SVMTexture", "@ space t text; L>=3: o; 4b flags"},
    {"UGS::Display::SVMTextureCoordinatesGenerator"},
    {"UGS::Display::SVMTextureCoordinatesTransform2D",
     "L<2: @ projection 2d d angle 2d repeat 2d offset; L>=2: 2d 2d repeat 2d offset @ projection f angle; L>=4: i "
     "transform_mode b"},
    {"UGS::Display::SVMTextureSpace"},
    {"UGS::Display::SVMUVTextureSpace", "=L<2: 12b; L>=2: i"},
    {"UGS::Display::SVMaterial",
     "t @ parameter_0 @ parameter_10 @ parameter_5 @ parameter_11 @ parameter_12 @ parameter_4 @ parameter_2 @ "
     "parameter_6 @ parameter_7 @ parameter_8 @ parameter_9 @ parameter_29 @ parameter_30 @ parameter_31 @ "
     "parameter_13 @ parameter_14 @ parameter_24 @ parameter_22 @ parameter_32 @ parameter_1 @ texture_space; L>=7: t; "
     "L>=6: o; f parameter_16 f parameter_17 3f parameter_18 f parameter_19 f parameter_21 f parameter_3; L>=4: 4f 2i; "
     "L>=8: i; L=3: i; b parameter_15; L>=2: b parameter_28 b parameter_20; L>=4: b; L=5: 2b"},
    {"UGS::ES_texture_type", "@ texture"},
    {"UGS::MATTEX_displacement_shader", "14d values t data 5i codes"},
    {"UGS::MATTEX_lwks_shader", "i i kind i"},
    {"UGS::MATTEX_pattern_shader", "39d values t data 4i codes"},
    {"UGS::MATTEX_texture", "2t @ transparency @ displacement @ space @ pattern; L>=3: l; 2i; L>=6: i; L>=9: i"},
    {"UGS::MATTEX_texturespace_shader", "15d values; L=5: 6d i; L>=6: 7d 2i"},
    {"UGS::MATTEX_transparency_shader", "14d values t data i codes i"},
};

}  // namespace kelmug
