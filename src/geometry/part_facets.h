// The meshes of a part: which of them shows what, and where its facets are. See `ug_part::data`.
#pragma once

#include <cstdint>
#include <unordered_map>

#include "objects/lazy.h"
#include "part/part_data.h"

namespace kelmug {

class ug_entity;
class ug_facet_topologydata;
class ug_om_segment;
class ug_part;

class part_facets final : public part_data {
 public:
  explicit part_facets(ug_part& part) : part_(part) {}

  /// The mesh of a body or a face, or null. Reads the meshes of the part first.
  ug_entity* find_model(const ug_entity& owner);
  void set_model(const ug_entity& owner, ug_entity& model) { models_[&owner] = &model; }

  /// The facets that belong to a mesh of the main model, which knows their persistent id; or null.
  ug_facet_topologydata* find_facets(std::uint32_t model_id, std::uint32_t facets_id);

 private:
  std::unordered_map<std::uint32_t, ug_om_segment*> open_stores() const;

  ug_part& part_;
  std::unordered_map<const ug_entity*, ug_entity*> models_;         // by owner
  lazy<std::unordered_map<std::uint32_t, ug_om_segment*>> stores_;  // by persistent id of the mesh
};

}  // namespace kelmug
