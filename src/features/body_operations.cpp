// Booleans and imported bodies.
#include "expressions/expression.h"
#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"
#include "features/part_features.h"
#include "geometry/solid.h"
#include "part/part.h"

namespace kelmug {

class ug_feat_boolean final : public ug_feat_base, public gives<UG_BOOLEAN_PARAMETERS> {
 private:
  UG_BOOLEAN_PARAMETERS make_parameters() const override {
    const stored_fields bodies = fields().has("boolean") ? fields().object("boolean") : fields();
    UG_BOOLEAN_PARAMETERS to = {};
    to.kind = get_operation();
    to.target = bodies.has("targets") ? find_last(bodies.links("targets"), false) : get_body();
    to.tool = find_last(bodies.links("tools"), true);
    to.first_flag = bodies.integer("first_flag") == 1;
    to.second_flag = bodies.integer("second_flag") == 1;
    return to;
  }

  /// Tools that have no number of their own aren't meant.
  ug_solid* find_last(const std::vector<std::int32_t>& references, bool needs_number) const {
    ug_solid* last = nullptr;
    for (const std::int32_t link : references) {
      const stored_object reference(segment(), link);
      const std::int32_t number = reference.integer("body");
      if (!reference.is("BREF") || (number == 0 && needs_number)) continue;
      ug_solid* body = find_body(number);
      if (!body) body = as<ug_solid>(model_object_at(segment(), reference.link("target")));
      if (body) last = body;
    }
    return last;
  }
};

std::unique_ptr<ug_feat_base> make_boolean(const stored_fields&) { return std::make_unique<ug_feat_boolean>(); }
std::unique_ptr<ug_feat_base> make_brep(const stored_fields&) { return std::make_unique<ug_feat_base>(); }

}  // namespace kelmug
