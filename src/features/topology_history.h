// Which features made the faces and edges of a part, and which faces lie beside an edge.
//
// References tell it, and large parts have half a million: so none becomes an object. All are read once, into arrays that
// take a few bytes for each face and edge.
#pragma once

#include <kelmug/entity.h>

#include <cstdint>
#include <optional>
#include <vector>

#include "objects/segment.h"

namespace kelmug {

class ug_edge;
class ug_entity;
class ug_face;
class ug_feat_base;
class ug_part;

class topology_history {
 public:
  explicit topology_history(ug_part& part);

  /// An edge between pieces of a face that a feature divided.
  struct division {
    std::int32_t edge;  // object index
    bool is_certain;    // or else the kernel has to tell
  };
  const std::vector<division>& divisions() const { return divisions_; }

  // Ids of features, which are object indexes; 0 for none.
  std::int32_t feature_of(const ug_face& face) const;
  void get_features_of(const ug_edge& edge, std::int32_t (&ids)[2]) const;
  void get_faces_beside(const ug_edge& edge, ug_entity* (&faces)[2]) const;
  std::vector<UG_ENTITY*> edges_beside(const ug_face& face);
  std::vector<UG_ENTITY*> faces_of(const ug_feat_base& feature);
  std::vector<UG_ENTITY*> edges_of(const ug_feat_base& feature);

 private:
  struct edge_entry {
    std::int32_t features[2];
    std::int32_t faces[2];  // object indexes; -1 for none
  };
  /// Numbers of faces or edges, in the order of something that they have in common. Those of one feature or face stand in
  /// file order.
  using sorted_numbers = std::vector<std::int32_t>;

  void read_references(ug_om_segment& store);
  /// Each edge twice, in file order: the number halved is that of the edge.
  std::vector<std::int32_t> sides_of_edges() const;
  std::size_t index_of(const ug_face& face) const;
  std::size_t index_of(const ug_edge& edge) const;

  ug_om_segment& main_;
  std::int32_t first_face_ = 0;  // object index
  std::int32_t first_edge_ = 0;
  std::vector<std::int32_t> faces_;  // the feature of each
  std::vector<edge_entry> edges_;
  // Those that bodies have, as their references stand in the file. Lists leave out what was removed.
  std::vector<std::int32_t> face_order_, edge_order_;
  std::vector<division> divisions_;
  // Made when a host asks for them.
  std::optional<sorted_numbers> faces_by_feature_;
  std::optional<sorted_numbers> edges_by_feature_;  // each edge twice: for its first feature, and for its second
  std::optional<sorted_numbers> edges_by_face_;
};

}  // namespace kelmug
