// Pockets and pads of any outline.
#include <algorithm>

#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"

namespace kelmug {

// One class serves both pads and pockets, since their records have the same fields. What a feature
// is follows only from the kind attached to it, which is why ug_features asks for this record with
// a code.
class ug_feat_general_form final : public ug_feat_base, public gives<UG_GENERAL_FORM_PARAMETERS> {
 private:
  UG_GENERAL_FORM_PARAMETERS make_parameters() const override {
    const stored_fields first_profile = fields().object("first_profile");
    const stored_fields second_profile = fields().object("second_profile");
    UG_GENERAL_FORM_PARAMETERS to = {};
    to.first_faces = keep_list(get_faces("first_faces", "first_plane"));
    to.second_faces = keep_list(get_faces("second_faces", "second_plane"));
    to.first_profile = keep_list(get_curves(first_profile));
    to.second_profile = keep_list(get_curves(second_profile));
    get_numbers("first_vector", to.first_vector);
    get_numbers("second_vector", to.second_vector);
    get_numbers("third_vector", to.third_vector);
    get_numbers("fourth_vector", to.fourth_vector);
    to.names[0] = name_of("first_size");
    to.names[1] = name_of("second_size");
    to.names[2] = name_of("third_size");
    to.names[3] = name_of("fourth_size");
    to.fifth_name = name_of("fifth_size");
    to.sixth_name = name_of("sixth_size");
    to.entry_count = static_cast<std::int32_t>(first_profile.integers("codes").size());
    to.first_profile_entries = get_entries(first_profile);
    to.second_profile_entries = get_entries(second_profile);
    return to;
  }

  /// Datum planes are known by the features that made them.
  std::vector<UG_ENTITY*> get_faces(field_name faces, field_name plane) const {
    std::vector<UG_ENTITY*> found = topology_at(segment(), fields().links(faces));
    // Has to come before the datum is added below: a datum plane isn't a face and would be thrown
    // out again.
    std::erase_if(found, [](UG_ENTITY* object) { return object->GetType() != UG_TYPE_FACE; });
    const ug_feat_base* maker = feature_at(segment(), fields().link(plane));
    // The link may lead to no feature or to one of another kind. Then the list has only the faces.
    const bool makes_plane = maker && maker->kind().code == UG_FEATURE_CODE_DATUM_PLANE;
    if (UG_ENTITY* datum = makes_plane ? maker->get_datum() : nullptr) found.push_back(datum);
    return found;
  }

  std::vector<UG_ENTITY*> get_curves(const stored_fields& profile) const {
    object_list found;
    for (const std::int32_t link : profile.links("objects")) {
      // Links that lead to no object are passed over, so there can be fewer curves than links.
      if (ug_entity* curve = model_object_at(segment(), link)) found.add(curve);
    }
    return found.take();
  }

  const UG_PROFILE_ENTRY* get_entries(const stored_fields& profile) const {
    const std::vector<std::int32_t> codes = profile.integers("codes");
    std::vector<double> values = profile.numbers("values");
    // Codes and values belong together by position. With 4 codes but 3 values it is unclear which
    // one is absent, so all 4 entries get the value 0 and keep their codes.
    if (values.size() != codes.size()) values.assign(codes.size(), 0);
    std::vector<UG_PROFILE_ENTRY> entries;
    for (std::size_t i = 0; i < codes.size(); ++i) entries.push_back({static_cast<std::uint16_t>(codes[i]), values[i]});
    // The segment keeps the array, so the pointer stays good after the local vector is gone.
    return segment().keep(entries);
  }
};

// Has the signature of feature_maker, so a feature_kind can point to it. The record isn't needed
// here, as the fields are read later, in make_parameters.
std::unique_ptr<ug_feat_base> make_general_form(const stored_fields&) {
  return std::make_unique<ug_feat_general_form>();
}

}  // namespace kelmug
