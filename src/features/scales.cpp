/*
 * Describes scale features by the names of their factors and by the objects that stay fixed, where
 * the stored class decides between uniform, general and axis scaling.
 */
#include <algorithm>

#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"

namespace kelmug {

class ug_feat_scale final : public ug_feat_base, public gives<UG_SCALE_PARAMETERS> {
 private:
  UG_SCALE_PARAMETERS make_parameters() const override {
    UG_SCALE_PARAMETERS to = {};
    const bool is_uniform = fields().is("DD_uniform_scale_body_parms");
    // A class that is neither of the two named ones counts as axis scaling.
    to.scale_type = is_uniform                                   ? UG_SCALE_UNIFORM
                    : fields().is("DD_non_uni_scale_body_parms") ? UG_SCALE_GENERAL
                                                                 : UG_SCALE_AXIS;
    const char* names[3] = {};
    get_names("factors", names);
    // A uniform scale has one factor, which is repeated so that all three names are set.
    if (is_uniform) std::ranges::fill(names, name_of("factor"));
    to.first_factor_name = names[0];
    to.second_factor_name = names[1];
    to.third_factor_name = names[2];
    for (const std::int32_t link : fields().links("fixed_objects")) {
      ug_entity* object = model_object_at(segment(), link);
      // A link without an object gets -1 to skip both type checks, but its axis is still tried.
      // With several matching objects, the last one is kept.
      const std::int32_t type = object ? object->GetType() : -1;
      if (type == UG_TYPE_CSYS) to.csys = object;
      if (type == UG_TYPE_POINT) to.point = object;
      read_axis(segment(), link, to.axis_direction, to.axis_point);
    }
    return to;
  }
};

std::unique_ptr<ug_feat_base> make_scale(const stored_fields&) { return std::make_unique<ug_feat_scale>(); }

}  // namespace kelmug
