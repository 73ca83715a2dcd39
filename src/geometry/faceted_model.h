#pragma once

#include <kelmug/facets.h>

#include <cstdint>
#include <vector>

#include "geometry/facet_topologydata.h"
#include "geometry/jt_body_lod.h"
#include "geometry/jt_data.h"
#include "objects/entity.h"
#include "objects/host_memory.h"

namespace kelmug {

class ug_body_partition;

/// Where the component stands in which an assembly shows an object: 16 numbers that live as long as the part, or null. An
/// assembly can have a mesh of its own for such an object. (assembly/entity_occurrence.cpp)
const double* find_place_of_occurrence(ug_entity& shown);

/// A mesh as the main model knows it. Facets and JT data stay in the file until a host asks for them.
class ug_faceted_model final : public host_object<UG_TYPE_FACETED_MODEL, UG_FACETED_MODEL, UG_INTERFACE_FACETED_MODEL> {
 public:
  std::int32_t GetSubType() override { return partition_ ? listed_by_partition : ug_entity_details::GetSubType(); }
  std::int32_t GetTranslucency() override { return translucency_; }

  // --- for hosts, in the order of the interface ---
  std::int32_t GetFacetCount() override;
  UG_FACET* GetFacet(std::int32_t index) override;
  std::uint8_t GetKindFlag() override;
  const UG_FACETING* GetHeaderInfo() override;
  std::uint32_t GetOwner(UG_ENTITY*& owner, std::uint32_t& type) override;
  KELMUG_ERROR GetVertices(std::int32_t& count, double*& coordinates) override;
  KELMUG_ERROR GetVertexPoints(std::int32_t& count, double**& points) override;
  KELMUG_ERROR GetNormals(std::int32_t& count, double*& coordinates) override;
  KELMUG_ERROR GetNormalVectors(std::int32_t& count, double**& vectors) override;
  KELMUG_ERROR WriteJtFile(const ug_wchar* path) override;
  KELMUG_ERROR GetJtData(std::uint32_t& size, std::uint8_t*& bytes) override;
  std::int32_t GetChildModelCount() override;
  UG_ENTITY* GetChildModel(std::int32_t index) override;
  std::int32_t GetLodCount() override { return static_cast<std::int32_t>(levels_.size()); }
  KELMUG_ERROR GetLod(std::int32_t index, UG_FACETED_MODEL_LOD*& level) override;
  KELMUG_ERROR GetLodItemCount(std::int32_t level, std::uint32_t& count) override;
  KELMUG_ERROR GetLodItem(std::int32_t level, std::uint32_t index, UG_COLOR*& color) override;
  KELMUG_ERROR GetFacetVertexCounts(std::int32_t& count, std::uint32_t*& corners) override;
  KELMUG_ERROR GetFacetVertexIndices(std::int32_t& count, std::uint32_t**& indices) override;
  KELMUG_ERROR GetVertexIndices(std::int32_t& count, std::uint32_t*& indices) override;
  KELMUG_ERROR GetFacetSecondIndices(std::int32_t& count, std::uint32_t**& indices) override;
  KELMUG_ERROR GetSecondIndices(std::int32_t& count, std::uint32_t*& indices) override;
  KELMUG_ERROR GetFacetColors(std::int32_t& count, std::int32_t*& colors) override;
  KELMUG_ERROR GetFacetThirdIndices(std::int32_t& count, std::uint32_t**& indices) override;
  KELMUG_ERROR GetThirdIndices(std::int32_t& count, std::uint32_t*& indices) override;
  void FreeFacetData() override;
  std::int32_t GetUnitCodeFor() override;
  double GetUnitFactor() override;

  // --- for readers ---
  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;
  void take_member(record_cursor& in, const member_value& value) override;
  bool is_in_list_of(std::int32_t type) const override;

  bool shows_body_or_face() const;
  /// A list that this mesh stands in: they share their JT data.
  void set_body_partition(ug_body_partition& partition) { partition_ = &partition; }

 private:
  static constexpr std::int32_t listed_by_partition = 3;

  ug_facet_topologydata* find_facets();
  template <class Answer, class Ask>
  Answer ask_facets(Answer without, Ask ask);
  template <class Value, class Copy>
  KELMUG_ERROR give_lists(std::int32_t& count, Value*& list, Copy copy);
  KELMUG_ERROR give_corners(facet_lists::corner_list which, std::int32_t& count, std::uint32_t*& indices);
  KELMUG_ERROR give_corners(facet_lists::corner_list which, std::int32_t& count, std::uint32_t**& indices);
  host_owned<double> copy_coordinates(facet_lists::corner_list list, std::int32_t& count);
  KELMUG_ERROR give_coordinates(facet_lists::corner_list list, std::int32_t& count, double*& coordinates);
  KELMUG_ERROR give_coordinates(facet_lists::corner_list list, std::int32_t& count, double**& points);
  const jt_data::piece& find_jt_data();
  bool has_unit() const;

  ug_entity* owner_ = nullptr;
  ug_body_partition* partition_ = nullptr;
  std::vector<ug_jt_body_lod> levels_;
  std::int32_t facets_link_ = -1;
  lazy<ug_facet_topologydata*> facets_;
  std::int32_t unit_ = -1;
  std::uint16_t translucency_ = 0;
};

/// Lists meshes that share their JT data.
class ug_body_partition final : public ug_entity_details {
 public:
  void read_record(record_cursor& in) override;
  const std::vector<ug_faceted_model*>& models() const { return models_; }

 private:
  std::vector<ug_faceted_model*> models_;
};

}  // namespace kelmug
