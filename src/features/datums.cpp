// Datum planes, datum axes, datum coordinate systems and points. All that such a feature has is the object that it made.
#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"
#include "features/part_features.h"
#include "format/release.h"
#include "part/part.h"

namespace kelmug {
class ug_feat_datum final : public ug_feat_base {
 public:
  ug_entity* get_datum() const override { return is_live(get_made()) ? get_made() : nullptr; }

  void tell_makers(maker_list& makers) override {
    ug_feat_base::tell_makers(makers);
    makers.add_origin(get_made(), *this);
    for (const std::int32_t link : fields().links("members")) {
      makers.add_mark(model_object_at(segment(), link), maker_list::csys_member);
    }
  }

 private:
  ug_entity* get_made() const {
    // Before NX 3 points don't tell it.
    if (kind().code == UG_FEATURE_CODE_POINT && record().part().get_version_code() < nx3) return nullptr;
    return model_object_at(segment(), fields().has("datum") ? fields().link("datum") : header().link("made"));
  }
};

/// Of these only the objects are known that they mark.
class ug_feat_marks final : public ug_feat_base {
 public:
  void tell_makers(maker_list& makers) override {
    ug_feat_base::tell_makers(makers);
    for (const std::int32_t link : fields().links("points")) {
      makers.add_mark(model_object_at(segment(), link), maker_list::weld_point);
    }
    for (const std::int32_t link : fields().links("bodies")) {
      makers.add_mark(model_object_at(segment(), link), maker_list::cut_by_assembly);
    }
  }
};

std::unique_ptr<ug_feat_base> make_datum(const stored_fields&) { return std::make_unique<ug_feat_datum>(); }

std::unique_ptr<ug_feat_base> make_other(const stored_fields& record) {
  const stored_fields parameters = record.object("parameters");
  if (parameters.is("EXTRACT_point_parms")) return std::make_unique<ug_feat_datum>();
  if (parameters.is("WeldPtParms") || parameters.is("ACUT_parms")) return std::make_unique<ug_feat_marks>();
  return std::make_unique<ug_feat_base>();
}

}  // namespace kelmug
