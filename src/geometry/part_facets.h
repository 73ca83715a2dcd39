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
  /// Throws why a store of facets can't be read. The facets in others can be had.
  void check_stores();

 private:
  struct facet_stores {
    std::unordered_map<std::uint32_t, ug_om_segment*> by_model;  // by the mesh's persistent id
    KELMUG_ERROR damage = KELMUG_OK;                             // of the first that can't be read
  };

  facet_stores open_stores() const;

  ug_part& part_;
  std::unordered_map<const ug_entity*, ug_entity*> models_;  // by owner
  lazy<facet_stores> stores_;
};

}  // namespace kelmug
