// Mirrored features and bodies, and groups of features.
#include <algorithm>
#include <array>
#include <unordered_map>
#include <unordered_set>

#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/feature_list.h"
#include "features/links.h"
#include "features/part_features.h"
#include "geometry/matrix4x4.h"
#include "geometry/solid.h"

namespace kelmug {
namespace {

// Null stands for an empty list, so what a getter keeps can be null even after it was made.
std::unique_ptr<ug_feature_iterator> make_list(const feature_list& features) {
  return features.empty() ? nullptr : std::make_unique<ug_feature_iterator>(features);
}

/// The holes that a package made stand for it.
void remove_holes_of_packages(feature_list& features) {
  // The set is filled before anything is erased, so a package counts even when it goes itself:
  // with B in A and C in B, both B and C go. A feature whose package is not in this list stays.
  const std::unordered_set<const ug_feat_base*> all(features.begin(), features.end());
  std::erase_if(features, [&](const ug_feat_base* feature) { return all.contains(feature->get_package()); });
}

}  // namespace

// The same pairs are told in two ways: as lists of features, each made when first asked for, and
// as arrays of ids in the parameters. Both come from get_pairs, so once matched, place n of one
// list belongs to place n of the other.
class ug_feat_mirror_set final
    : public typed_feature<UG_INTERFACE_FEATURE_MIRROR, UG_FEATURE_MIRROR, UG_MIRROR_SET_PARAMETERS> {
 public:
  KELMUG_ERROR GetKeyFeatures(UG_FEATURE_ITERATOR*& features) override {
    return give_list(&feature_pairs::features, features_, features);
  }
  KELMUG_ERROR GetFace(UG_ENTITY*& face) override { return give_member(&UG_MIRROR_SET_PARAMETERS::face, face); }
  KELMUG_ERROR GetTransform(UG_MATRIX4X4*& transform) override {
    return give_member(&UG_MIRROR_SET_PARAMETERS::transform, transform);
  }
  KELMUG_ERROR GetValueFeatures(UG_FEATURE_ITERATOR*& features) override {
    return give_list(&feature_pairs::mirrored, mirrored_, features);
  }

 private:
  using host_list = std::unique_ptr<ug_feature_iterator>;  // null for none
  struct feature_pairs {
    feature_list features, mirrored;
  };

  // The member pointer picks one of the two lists, and each has a lazy of its own, so the pairing
  // is worked out separately for each.
  KELMUG_ERROR give_list(feature_list feature_pairs::*which, lazy<host_list>& kept, UG_FEATURE_ITERATOR*& features) {
    return give_read(features, [&] { return keep_made(kept, [&] { return make_list(get_pairs().*which); }).get(); });
  }

  feature_pairs get_pairs() const {
    // The mirrored features are the members. The originals come from the inputs, where a link
    // without a feature is skipped, so the two lists can differ in length until they are matched.
    feature_pairs found = {{}, features_at(segment(), fields().links("members"))};
    for (const stored_fields& input : fields().objects("inputs")) {
      if (ug_feat_base* feature = feature_at(segment(), input.link("feature"))) found.features.push_back(feature);
    }
    if (!found.features.empty() && !found.mirrored.empty()) pair(found.features, found.mirrored);
    return found;
  }

  UG_MIRROR_SET_PARAMETERS make_parameters() const override {
    const auto [features, mirrored] = get_pairs();
    UG_MIRROR_SET_PARAMETERS to = {};
    // One count serves both arrays. Lists of different length leave it at 0 and both arrays null,
    // since a reader would run past the shorter one.
    if (features.size() == mirrored.size()) {
      to.features = segment().keep(ids_of(features), to.count);
      to.mirrored = segment().keep(ids_of(mirrored));
    }
    to.face = topology_at(segment(), fields().link("face"));
    std::array<double, 16> matrix = {};
    get_numbers("matrix", matrix);
    transform_ = ug_matrix4X4(matrix);
    // Points into this feature, so it holds only as long as the feature does, and making the
    // parameters again would overwrite the matrix.
    to.transform = &transform_;
    return to;
  }

  /// The two lists are stored in orders of their own. A map tells which feature became which.
  void pair(feature_list& features, feature_list& mirrored) const {
    const auto pairs = read_object_map(segment(), fields().link("map"));
    std::unordered_map<std::int32_t, std::int32_t> partners;  // whichever of the two stands first
    // A pair (10, 20) leads from 10 to 20 and from 20 to 10. An id that occurs in several pairs
    // keeps the partner of the last one.
    for (const auto& [first, second] : pairs) {
      partners[first] = second;
      partners[second] = first;
    }

    feature_list results = mirrored, candidates = features;
    remove_holes_of_packages(results);
    // With three results and only two pairs nothing is matched. Until here only copies were
    // changed, so both lists stay as they were stored.
    if (pairs.empty() || results.size() > pairs.size()) return;
    remove_holes_of_packages(candidates);
    std::erase_if(candidates, [](const ug_feat_base* feature) {
      const UG_FEATURE_CODE code = feature->kind().code;
      return code == UG_FEATURE_CODE_MIRROR_SET || code == UG_FEATURE_CODE_UDF_INSTANCE;
    });
    const std::unordered_set<const ug_feat_base*> can_be_origin(candidates.begin(), candidates.end());
    features.clear();
    mirrored.clear();
    for (ug_feat_base* result : results) {
      const auto origin = partners.find(result->get_id());
      ug_feat_base* feature = origin != partners.end() ? feature_at(segment(), origin->second) : nullptr;
      // Without a partner, or with one that leads to no feature, the pointer is null, which is
      // never in the set. Such a result is dropped on both sides, so the lists stay equally long,
      // in the order of the results.
      if (!can_be_origin.contains(feature)) continue;
      features.push_back(feature);
      mirrored.push_back(result);
    }
  }

  lazy<host_list> features_, mirrored_;
  mutable ug_matrix4X4 transform_;  // made with the record, under the loading lock
};

class ug_feat_mirror_body final : public ug_feat_base, public gives<UG_MIRROR_PARAMETERS> {
 private:
  UG_MIRROR_PARAMETERS make_parameters() const override {
    const std::vector<std::int32_t> sources = fields().links("sources");
    UG_MIRROR_PARAMETERS to = {};
    // Of several sources only the last one is told.
    if (!sources.empty()) to.source_body = as<ug_solid>(model_object_at(segment(), sources.back()));
    ug_entity* plane = model_object_at(segment(), fields().link("plane"));
    // A plane that is another kind of object leaves the member null.
    if (plane && plane->GetType() == UG_TYPE_DATUM_PLANE) to.datum_plane = plane;
    to.result_body = as<ug_solid>(model_object_at(segment(), header().link("made")));
    return to;
  }
};

class ug_feat_group final
    : public typed_feature<UG_INTERFACE_FEATURE_GROUP, UG_FEATURE_GROUP, UG_FEATURE_GROUP_PARAMETERS> {
 public:
  KELMUG_ERROR GetFlag(std::uint32_t& flag) override { return give_member(&UG_FEATURE_GROUP_PARAMETERS::flag, flag); }
  KELMUG_ERROR GetMembers(UG_FEATURE_ITERATOR*& features) override {
    return give_read(features, [&] { return keep_made(members_, [&] { return make_list(get_members()); }).get(); });
  }

  void tell_makers(maker_list& makers) override {
    ug_feat_base::tell_makers(makers);
    // The group stands behind, so that for a body the features that speak for themselves come
    // first. Members without a body need no test, as add_behind ignores null.
    for (const ug_feat_base* member : get_members()) makers.add_behind(member->get_body(), *this);
  }

 private:
  feature_list get_members() const { return features_at(segment(), fields().links("members")); }

  UG_FEATURE_GROUP_PARAMETERS make_parameters() const override {
    const std::vector<std::int32_t> members = fields().links("members");
    // These are the stored links themselves, not ids of features that were looked up.
    const std::vector<std::uint32_t> ids(members.begin(), members.end());
    UG_FEATURE_GROUP_PARAMETERS to = {};
    // Since NX 8 it is a code, of which 0 and 1 mean no.
    to.flag = fields().has("group_flag")
                  ? fields().integer("group_flag") != 0
                  : !(fields().integer("group_code") == 0 || fields().integer("group_code") == 1);
    to.members = segment().keep(ids, to.member_count);
    return to;
  }

  lazy<std::unique_ptr<ug_feature_iterator>> members_;  // null for none
};

std::unique_ptr<ug_feat_base> make_mirror_set(const stored_fields&) { return std::make_unique<ug_feat_mirror_set>(); }
std::unique_ptr<ug_feat_base> make_mirror_body(const stored_fields&) { return std::make_unique<ug_feat_mirror_body>(); }
std::unique_ptr<ug_feat_base> make_group(const stored_fields&) { return std::make_unique<ug_feat_group>(); }

}  // namespace kelmug
