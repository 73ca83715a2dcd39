// Features that make curves. Hosts only get these, from the curves themselves.
#include <algorithm>

#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"
#include "features/part_features.h"

namespace kelmug {

/// Composite, mirrored and offset curves have a timestamp in files before NX 9 as well: the history that hosts show would
/// have gaps without them.
class ug_feat_curve final : public ug_feat_base {
 public:
  void tell_makers(maker_list& makers) override {
    ug_feat_base::tell_makers(makers);
    tell_all(makers, fields().links("curves"));
    tell_all(makers, fields().links("datum"));
    // These stand beside the curves from which they were made.
    for (const stored_fields& pair : fields().objects("pairs")) tell_all(makers, pair.links("curves"));
    if (!is_tracked()) return;
    const stored_fields tracks = fields().object("tracks");
    for (const stored_fields& entry : tracks.objects("entries")) tell_all(makers, entry.links("curves"));
  }

 private:
  /// Such a feature keeps its curve when that is deleted or hidden.
  bool makes_one_curve() const {
    return kind().code >= UG_FEATURE_CODE_LINE && kind().code <= UG_FEATURE_CODE_JOINED_CURVE;
  }
  /// Of these only the tracks from old to new curves tell what they made.
  bool is_tracked() const {
    constexpr UG_FEATURE_CODE codes[] = {UG_FEATURE_CODE_COMPOSITE_CURVE, UG_FEATURE_CODE_PROJECTED_CURVE,
                                         UG_FEATURE_CODE_TRIMMED_CURVE, UG_FEATURE_CODE_CURVE_LENGTH};
    return std::ranges::find(codes, kind().code) != std::end(codes);
  }
  void tell_all(maker_list& makers, const std::vector<std::int32_t>& links) {
    for (const std::int32_t link : links) {
      ug_entity* curve = model_object_at(segment(), link);
      if (!makes_one_curve() || is_live(curve)) makers.add(curve, *this);
    }
  }
};

std::unique_ptr<ug_feat_base> make_curve(const stored_fields&) { return std::make_unique<ug_feat_curve>(); }

}  // namespace kelmug
