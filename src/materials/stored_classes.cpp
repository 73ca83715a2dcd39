// Physical materials and display materials. Properties and units are read where they stand.
#include "objects/stored_classes.h"

#include "materials/display_material.h"
#include "materials/material.h"
#include "materials/texture.h"

namespace kelmug {

constexpr stored_class materials_rows[] = {
    {"UGS::ES_material_type", "ES_material_type", main_model, &make<ug_disp_material>},
    {"UGS::ES_texture_type", "ES_texture_type", main_model, &make<ug_disp_texture>},
    {"UGS::PHYS_material", "PHYS_material", main_model, &make<ug_material>},
};
const std::span<const stored_class> materials_classes = materials_rows;

}  // namespace kelmug
