// All features of a part, and what they tell of its objects: see `ug_part::data`.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <vector>

#include "features/feature_list.h"
#include "features/topology_history.h"
#include "geometry/making_feature.h"
#include "geometry/matrix4x4.h"
#include "geometry/point_set.h"
#include "objects/lazy.h"
#include "part/part_data.h"

namespace kelmug {

class ug_entity;
class ug_ps_partition;
class ug_solid;

/// Which features made or changed which objects of the main model, and what else they tell of them.
class maker_list {
 public:
  enum mark : std::uint8_t { csys_member = 1, weld_point = 2, cut_by_assembly = 4, boolean_tool = 8 };

  void add(const ug_entity* object, ug_feat_base& feature);
  /// The same for what features tell of each other: it stands behind what they tell of themselves.
  void add_behind(const ug_entity* object, ug_feat_base& feature);
  std::vector<ug_feat_base*> find(const ug_entity& object) const;
  /// The feature that made a datum or a point, which can be hidden or deleted: then it isn't in the lists.
  void add_origin(const ug_entity* object, const ug_feat_base& feature) {
    if (object) origins_[object] = &feature;
  }
  const ug_feat_base* find_origin(const ug_entity& object) const;
  void add_mark(const ug_entity* object, mark told) { marks_[object] |= told; }
  bool has_mark(const ug_entity& object, mark wanted) const;

 private:
  using list = std::map<const ug_entity*, std::vector<ug_feat_base*>>;
  list first_, behind_;
  std::map<const ug_entity*, const ug_feat_base*> origins_;
  std::map<const ug_entity*, std::uint8_t> marks_;
};

class part_features final : public part_data {
 public:
  /// Reads the features' store, which a load leaves closed.
  explicit part_features(ug_part& part);
  ~part_features() override;

  /// Why there are no features to be read; `KELMUG_OK` when there are.
  KELMUG_ERROR status() const { return status_; }
  ug_features& all() { return *all_; }
  /// The list of those that made or changed an object of the main model; null for none.
  ug_features* features_of(const ug_entity& object);
  /// The same for a body, which always has a list.
  ug_features& features_of_body(const ug_solid& body);
  /// Those that a body names itself: also the ones that are suppressed now.
  ug_features& features_named_by(const ug_solid& body);
  /// Tells bodies which of their edges may only divide a face.
  void tell_divisions();
  /// What the feature that made a datum or point tells of it.
  making_feature find_maker(const ug_entity& object);
  bool is_cut_by_assembly(const ug_entity& body);
  /// The body with that number, by which features know it; or null.
  ug_solid* find_body(std::int32_t tag);
  double value_of(const ug_solid& body);  // 0 when no feature keeps one
  /// Where the shape stands that the tool of a boolean had; null for other bodies.
  ug_ps_partition* partition_of_tool(const ug_solid& body);
  UG_ITERATOR* edges_beside(const ug_face& face);
  /// Those that features made, in file order.
  const std::vector<std::unique_ptr<ug_pointset>>& point_sets();
  /// By which the feature was moved; null for none.
  UG_MATRIX4X4* transform_of(const ug_feat_base& feature);
  /// Which features made the faces and edges. Reads all references to them when first asked for.
  topology_history& history();

 private:
  const maker_list& makers();
  /// What features say of bodies.
  struct body_reference {
    std::int32_t number = 0;  // by which they know it, also when it is no longer its own
    double value = 0;
    std::int32_t features = -1;  // link to a set
  };
  struct body_references {
    std::map<std::int32_t, ug_solid*> bodies;  // by number
    std::map<const ug_solid*, body_reference> references;

    body_reference find(const ug_solid& body) const;
  };
  body_references read_body_references() const;
  const body_references& references_to_bodies();
  ug_features& keep(const ug_entity& object, const std::vector<ug_feat_base*>& features);
  std::map<std::int32_t, ug_matrix4X4> read_transforms() const;
  std::vector<std::unique_ptr<ug_pointset>> make_point_sets() const;

  ug_part& part_;
  KELMUG_ERROR status_;
  std::unique_ptr<ug_features> all_;
  lazy<topology_history> history_;
  lazy<body_references> body_references_;
  lazy<std::map<std::int32_t, ug_matrix4X4>> transforms_;  // by ids of features
  lazy<maker_list> makers_;
  lazy<std::vector<std::unique_ptr<ug_pointset>>> point_sets_;
  // The rest is made when first needed, under the loading lock.
  bool has_told_divisions_ = false;
  std::map<const ug_entity*, std::unique_ptr<ug_features>> made_by_;  // by object
  std::map<std::int32_t, std::unique_ptr<ug_features>> named_by_;     // by set; bodies can share one
  std::map<const ug_face*, ug_iterator> edges_;
};

}  // namespace kelmug
