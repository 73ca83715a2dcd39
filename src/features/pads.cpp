// Rectangular pads and grooves.
#include "expressions/expression.h"
#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"

namespace kelmug {
namespace {

/// A size can be an expression without a name, which takes no place, and a constraint can hold it.
void get_names_of(ug_om_segment& features, const stored_fields& fields, std::span<const char*> names) {
  // Counts places filled, not links seen, so a size without a name leaves no gap: of a named, a
  // nameless and a named one, the names go to places 0 and 1. Once the span is full the rest is
  // ignored, and places left over keep what the caller put there.
  std::size_t found = 0;
  for (const std::int32_t link : fields.links("sizes")) {
    constrained_value constraint;
    // A link that is no constraint is taken as the expression itself; a constraint can give none,
    // one or several in its place.
    if (!read_constraint(features, link, constraint)) constraint.values = {link};
    for (const std::int32_t value : constraint.values) {
      const ug_expression* size = expression_at(features, value);
      if (size && size->has_name_and_formula() && found < names.size()) names[found++] = size->get_name();
    }
  }
}

}  // namespace

class ug_feat_pad final : public ug_feat_base, public gives<UG_RECT_PAD_PARAMETERS> {
 private:
  UG_RECT_PAD_PARAMETERS make_parameters() const override {
    UG_RECT_PAD_PARAMETERS to = {};
    to.axis = get_axis(UG_AXIS_DIRECTION);
    get_names_of(segment(), fields(), to.names);
    get_values("second_direction", to.second_direction);
    to.placement = make_placement();
    return to;
  }
};

class ug_feat_groove final : public ug_feat_base, public gives<UG_GROOVE_PARAMETERS> {
 private:
  UG_GROOVE_PARAMETERS make_parameters() const override {
    UG_GROOVE_PARAMETERS to = {};
    to.axis = get_axis(UG_AXIS_DIRECTION);
    to.type = static_cast<std::uint32_t>(kind().code);
    // The span is cut to this count, so a third size is named only for a U groove.
    const std::size_t count = kind().code == UG_FEATURE_CODE_U_GROOVE ? 3 : 2;
    get_names_of(segment(), fields(), std::span(to.names).first(count));
    to.placement = make_placement();
    return to;
  }
};

std::unique_ptr<ug_feat_base> make_pad(const stored_fields&) { return std::make_unique<ug_feat_pad>(); }
std::unique_ptr<ug_feat_base> make_groove(const stored_fields&) { return std::make_unique<ug_feat_groove>(); }

}  // namespace kelmug
