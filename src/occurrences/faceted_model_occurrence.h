/*
 * Answers for a mesh through the mesh of the part's own object, which model() looks up anew on
 * each call. Counts, arrays and indices pass through untouched, so they describe the mesh as it
 * lies in its part and not where the component places it. Only translucency and the colours of
 * groups take in what the assembly says. Hosts get here through as_interface, which hands out this
 * object in place of the part's mesh.
 */
#pragma once

#include <kelmug/facets.h>

#include "occurrences/occurrence.h"

namespace kelmug {

/// A mesh where a component shows it. A colour that the assembly gives holds for all of its groups.
class ug_faceted_model_occurrence final : public ug_occurrence, public UG_FACETED_MODEL {
 public:
  using ug_occurrence::ug_occurrence;

  // The inherited answer would be the object's alone; this one asks the component first, then a
  // change, then the object.
  std::int32_t GetTranslucency() override { return translucency_of_solid(); }

  std::int32_t GetFacetCount() override { return model().GetFacetCount(); }
  UG_FACET* GetFacet(std::int32_t index) override { return model().GetFacet(index); }
  std::uint8_t GetKindFlag() override { return model().GetKindFlag(); }
  const UG_FACETING* GetHeaderInfo() override { return model().GetHeaderInfo(); }
  std::uint32_t GetOwner(UG_ENTITY*& owner, std::uint32_t& type) override { return model().GetOwner(owner, type); }
  // The coordinates are those of the part: a caller that wants them in the assembly has to apply
  // the component's transform itself.
  KELMUG_ERROR GetVertices(std::int32_t& count, double*& coordinates) override {
    return model().GetVertices(count, coordinates);
  }
  KELMUG_ERROR GetVertexPoints(std::int32_t& count, double**& points) override {
    return model().GetVertexPoints(count, points);
  }
  KELMUG_ERROR GetNormals(std::int32_t& count, double*& coordinates) override {
    return model().GetNormals(count, coordinates);
  }
  KELMUG_ERROR GetNormalVectors(std::int32_t& count, double**& vectors) override {
    return model().GetNormalVectors(count, vectors);
  }
  KELMUG_ERROR WriteJtFile(const ug_wchar* path) override { return model().WriteJtFile(path); }
  KELMUG_ERROR GetJtData(std::uint32_t& size, std::uint8_t*& bytes) override { return model().GetJtData(size, bytes); }
  std::int32_t GetChildModelCount() override { return model().GetChildModelCount(); }
  UG_ENTITY* GetChildModel(std::int32_t index) override { return model().GetChildModel(index); }
  // GetLodItem checks its level against this count when it answers without the model.
  std::int32_t GetLodCount() override { return model().GetLodCount(); }
  KELMUG_ERROR GetLod(std::int32_t index, UG_FACETED_MODEL_LOD*& level) override {
    return model().GetLod(index, level);
  }
  KELMUG_ERROR GetLodItemCount(std::int32_t level, std::uint32_t& count) override {
    return model().GetLodItemCount(level, count);
  }
  KELMUG_ERROR GetLodItem(std::int32_t level, std::uint32_t group, UG_COLOR*& color) override;
  KELMUG_ERROR GetFacetVertexCounts(std::int32_t& count, std::uint32_t*& corners) override {
    return model().GetFacetVertexCounts(count, corners);
  }
  KELMUG_ERROR GetFacetVertexIndices(std::int32_t& count, std::uint32_t**& indices) override {
    return model().GetFacetVertexIndices(count, indices);
  }
  KELMUG_ERROR GetVertexIndices(std::int32_t& count, std::uint32_t*& indices) override {
    return model().GetVertexIndices(count, indices);
  }
  KELMUG_ERROR GetFacetSecondIndices(std::int32_t& count, std::uint32_t**& indices) override {
    return model().GetFacetSecondIndices(count, indices);
  }
  KELMUG_ERROR GetSecondIndices(std::int32_t& count, std::uint32_t*& indices) override {
    return model().GetSecondIndices(count, indices);
  }
  // These are the part's own, whatever colour the assembly gives the mesh; such a change shows in
  // GetLodItem and GetColorIndex.
  KELMUG_ERROR GetFacetColors(std::int32_t& count, std::int32_t*& colors) override {
    return model().GetFacetColors(count, colors);
  }
  KELMUG_ERROR GetFacetThirdIndices(std::int32_t& count, std::uint32_t**& indices) override {
    return model().GetFacetThirdIndices(count, indices);
  }
  KELMUG_ERROR GetThirdIndices(std::int32_t& count, std::uint32_t*& indices) override {
    return model().GetThirdIndices(count, indices);
  }
  // This reaches the part's own model, which other occurrences of the same object use too, and not
  // a copy kept for this one.
  void FreeFacetData() override { return model().FreeFacetData(); }
  std::int32_t GetUnitCodeFor() override { return model().GetUnitCodeFor(); }
  double GetUnitFactor() override { return model().GetUnitFactor(); }

  // Without this override the base would hand out the object's own mesh, and the assembly's colour
  // would be lost. The cast must stay: the class has two bases, and a void pointer has to hold the
  // address of the UG_FACETED_MODEL one, since callers cast it straight back to that type.
  void* as_interface(UG_INTERFACE wanted) override {
    return wanted == UG_INTERFACE_FACETED_MODEL ? static_cast<UG_FACETED_MODEL*>(this) : nullptr;
  }

 private:
  // Make an occurrence of this class only for an object that answers to
  // UG_INTERFACE_FACETED_MODEL, as the result is used at once.
  UG_FACETED_MODEL& model() const {
    return *static_cast<UG_FACETED_MODEL*>(object().as_interface(UG_INTERFACE_FACETED_MODEL));
  }
};

}  // namespace kelmug
