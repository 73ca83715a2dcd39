// Bodies of components that an assembly made its own.
#include <kelmug/assembly.h>

#include "assembly/instance.h"
#include "features/feature.h"
#include "features/feature_kinds.h"
#include "geometry/solid.h"
#include "part/part.h"

namespace kelmug {

class ug_feat_promotion final : public ug_feat_base, public gives<UG_PROMOTION_PARAMETERS> {
 private:
  /// The parts of components can be loaded later.
  /// A promoted body can come from an assembly that promoted it before.
  UG_PROMOTION_PARAMETERS make_parameters() const override {
    std::vector<UG_ENTITY*> instances;
    ug_solid* body = get_body();
    for (int left = 100; body && left > 0; --left) {
      UG_ENTITY* stored = nullptr;
      body->GetPromotion(stored);
      UG_PROMOTION* promotion = UG_PROMOTION::cast(stored);
      if (!promotion) return {keep_list(std::move(instances)), body};
      UG_COMPONENT* component = UG_COMPONENT::cast(promotion->GetComponent());
      auto* part = component ? static_cast<ug_part*>(component->GetPart()) : nullptr;
      ug_om_segment* model = part ? part->get_segment(main_store) : nullptr;
      if (!model) return {empty_list(), nullptr};
      if (UG_INSTANCE* instance = component->GetInstance()) instances.push_back(static_cast<ug_instance*>(instance));
      body = for_host(as<ug_solid>(model->object_by_id(promotion->GetSourceBodyTag())));
    }
    return {keep_list(std::move(instances)), nullptr};
  }
};

std::unique_ptr<ug_feat_base> make_promotion(const stored_fields&) { return std::make_unique<ug_feat_promotion>(); }

}  // namespace kelmug
