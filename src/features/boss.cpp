/*
 * Makes boss features and fills their parameters from the stored axis direction, the names of the
 * sizes and the placement; anything not stored starts as zero.
 */
#include "features/feature.h"
#include "features/feature_kinds.h"

namespace kelmug {

class ug_feat_boss final : public ug_feat_base, public gives<UG_BOSS_PARAMETERS> {
  UG_BOSS_PARAMETERS make_parameters() const override {
    UG_BOSS_PARAMETERS to = {};
    to.axis = get_axis(UG_AXIS_DIRECTION);
    get_names("sizes", to.names);
    to.placement = make_placement();
    return to;
  }
};

std::unique_ptr<ug_feat_base> make_boss(const stored_fields&) { return std::make_unique<ug_feat_boss>(); }

}  // namespace kelmug
