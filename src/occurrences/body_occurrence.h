// Bodies, faces and edges where a component shows them.
#pragma once

#include <kelmug/body.h>

#include <cstdint>
#include <vector>

#include "geometry/solid.h"
#include "objects/hand_out.h"
#include "objects/lazy.h"
#include "occurrences/faceted_model_occurrence.h"
#include "occurrences/occurrence.h"

namespace kelmug {

/// A face or an edge. It is shown with its body, and so has no layer or status.
class ug_topology_occurrence : public ug_occurrence {
 public:
  using ug_occurrence::ug_occurrence;

  // A fixed answer, without a look at the object in the part.
  std::int32_t GetSubType() override { return -1; }
  std::uint16_t GetLayer() override { return 0; }
  std::uint8_t GetDisplayStatus() override { return 0; }
  std::uint8_t GetLineStyle() override { return 0; }
};

// A face of a part as one component shows it. Colour and translucency are worked out here from the
// component's changes; ids and neighbours are asked from the face in the part.
class ug_face_occurrence final : public ug_topology_occurrence, public UG_FACE {
 public:
  using ug_topology_occurrence::ug_topology_occurrence;

  std::int32_t GetTranslucency() override;

  std::int32_t GetId(std::int32_t mode) override { return face().GetId(mode); }
  // This is the mesh of the part's face itself and no occurrence, unlike what the body gives.
  UG_ENTITY* GetFacetedModel() override { return face().GetFacetedModel(); }
  KELMUG_ERROR GetToleranceFeatures(UG_ITERATOR*& features) override;
  std::int32_t HasId() override { return face().HasId(); }
  // The same value for any face, whatever feature id the one in the part has.
  std::uint32_t GetFeatureId() override { return 0xFFFFFFFF; }
  UG_ENTITY* GetBody() override { return nullptr; }  // that of the part would be none of the component's
  // These are the edges in the part. Those that belong to the component come from
  // ug_body_occurrence::GetEdges.
  UG_ITERATOR* GetEdges() override { return face().GetEdges(); }
  KELMUG_ERROR GetSourceId(std::uint32_t& id) override { return face().GetSourceId(id); }

  void* as_interface(UG_INTERFACE wanted) override {
    // The cast has to come before the pointer turns into void*. UG_FACE is the second base, so its
    // address within the object can differ from `this`, and callers cast the result straight back
    // to UG_FACE*, as face() does.
    return wanted == UG_INTERFACE_FACE ? static_cast<UG_FACE*>(this) : nullptr;
  }

 private:
  // Brings in the change of the body, which the shared rules for occurrences don't look at for a
  // face.
  chosen_color choose_color() override;
  ug_entity_occurrence* find_change_of_body() const;
  // The result isn't tested for null, so an occurrence of this class must only be made for an
  // object that answers to the face interface.
  UG_FACE& face() const { return *static_cast<UG_FACE*>(object().as_interface(UG_INTERFACE_FACE)); }
};

// An edge of a part as one component shows it. It adds no changes of its own beyond what
// ug_occurrence does; its ids, mark and neighbours are those of the edge in the part.
class ug_edge_occurrence final : public ug_topology_occurrence, public UG_EDGE {
 public:
  using ug_topology_occurrence::ug_topology_occurrence;

  std::int32_t GetId() override { return edge().GetId(); }
  std::int32_t HasId() override { return edge().HasId(); }
  void GetFeatureIds(std::uint32_t& first, std::uint32_t& second) override { edge().GetFeatureIds(first, second); }
  // Both are faces of the part and not occurrences.
  void GetFaces(UG_ENTITY*& first, UG_ENTITY*& second) override { edge().GetFaces(first, second); }
  // Null for the same reason as with faces: the body in the part doesn't belong to the component.
  UG_ENTITY* GetBody() override { return nullptr; }
  KELMUG_ERROR GetSourceId(std::uint32_t& id) override { return edge().GetSourceId(id); }
  KELMUG_ERROR IsMarked(std::uint8_t& marked) override { return edge().IsMarked(marked); }

  void* as_interface(UG_INTERFACE wanted) override {
    return wanted == UG_INTERFACE_EDGE ? static_cast<UG_EDGE*>(this) : nullptr;
  }

 private:
  // As with faces, the object must have this interface, since nothing tests for it.
  UG_EDGE& edge() const { return *static_cast<UG_EDGE*>(object().as_interface(UG_INTERFACE_EDGE)); }
};

/// The list that a host gets is the objects themselves.
template <class Occurrence>
class occurrence_list final : public UG_ITERATOR {
 public:
  // Makes one occurrence for each object in the given list, in the same order, so an index means
  // the same in both. The list must hold no nulls, because each item is dereferenced.
  occurrence_list(ug_component& component, UG_ITERATOR& objects) {
    // Nothing is added after construction, so the addresses that GetItem gives out stay good as
    // long as the items do.
    items_.reserve(static_cast<std::size_t>(objects.GetCount()));
    for (UG_ENTITY* object : objects) items_.emplace_back(component, *static_cast<ug_entity*>(object));
  }
  std::int32_t GetCount() override { return static_cast<std::int32_t>(items_.size()); }
  // The pointer leads into items_: the list keeps ownership, and the host must not free it.
  UG_ENTITY* GetItem(std::int32_t index) override { return item_at(items_, index); }

 private:
  std::vector<Occurrence> items_;
};

// A body of a part as one component shows it. Geometry, ids and features come from the body in the
// part, while faces, edges, mesh, partition and appearance are made or chosen for the component.
// That division matters to hosts that combine the two.
class ug_body_occurrence final : public ug_occurrence, public body_interface {
 public:
  using ug_occurrence::ug_occurrence;

  std::int32_t GetTranslucency() override { return translucency_of_solid(); }

  // This and the other Parasolid calls pass their arguments on unchanged. The data is that of the
  // body in the part, and no placement of the component is applied here.
  KELMUG_ERROR ExportParasolid(const ug_wchar* path, std::uint32_t& kind) override {
    return body().ExportParasolid(path, kind);
  }
  KELMUG_ERROR ExportBody(const ug_wchar* path, std::uint32_t mode, std::uint32_t& kind) override {
    return body().ExportBody(path, mode, kind);
  }
  KELMUG_ERROR GetParasolidDataDefault(std::int32_t& count, std::int32_t*& sizes, std::uint8_t**& chunks,
                                       std::uint32_t& kind) override {
    return body().GetParasolidDataDefault(count, sizes, chunks, kind);
  }
  KELMUG_ERROR GetParasolidBufferDefault(std::int32_t& size, std::uint8_t*& buffer, std::uint32_t& kind) override {
    return body().GetParasolidBufferDefault(size, buffer, kind);
  }
  KELMUG_ERROR GetParasolidDataEx(std::int32_t mode, std::int32_t& count, std::int32_t*& sizes, std::uint8_t**& chunks,
                                  std::int32_t& count2, std::int32_t*& sizes2, std::uint8_t**& chunks2,
                                  std::uint32_t& kind) override {
    return body().GetParasolidDataEx(mode, count, sizes, chunks, count2, sizes2, chunks2, kind);
  }
  KELMUG_ERROR GetParasolidData(std::uint32_t mode, std::int32_t& count, std::int32_t*& sizes, std::uint8_t**& chunks,
                                std::uint32_t& kind) override {
    return body().GetParasolidData(mode, count, sizes, chunks, kind);
  }
  KELMUG_ERROR GetParasolidBufferEx(std::int32_t mode, std::int32_t& size, std::uint8_t*& buffer, std::int32_t& size2,
                                    std::uint8_t*& buffer2, std::uint32_t& kind) override {
    return body().GetParasolidBufferEx(mode, size, buffer, size2, buffer2, kind);
  }
  KELMUG_ERROR GetParasolidBuffer(std::int32_t mode, std::int32_t& size, std::uint8_t*& buffer,
                                  std::uint32_t& kind) override {
    return body().GetParasolidBuffer(mode, size, buffer, kind);
  }
  UG_ITERATOR* GetFaces() override;
  UG_ITERATOR* GetEdges() override;
  UG_ENTITY* GetFacetedModel() override;
  // Comes straight from the part, unlike the display material and the texture, for which a change
  // in the component is looked up first.
  UG_ENTITY* GetMaterial() override { return body().GetMaterial(); }
  UG_ENTITY* GetDisplayMaterial() override;
  UG_ENTITY* GetTexture() override;
  std::int32_t IsPromotion() override { return body().IsPromotion(); }
  std::int32_t IsLinkedBody() override { return body().IsLinkedBody(); }
  // Goes by another name because body_interface asks for the features through this method; the
  // body in the part is asked through the public GetFeatures.
  KELMUG_ERROR get_making_features(UG_FEATURES*& features) override { return body().GetFeatures(features); }
  std::uint32_t GetKernelBodyId() override { return body().GetKernelBodyId(); }
  std::int32_t GetPartitionEntryCount() override;
  UG_ENTITY* GetPartitionBody(std::int32_t index) override;
  std::int32_t GetBodyId() override { return body().GetBodyId(); }
  // Like GetBodyBox, this gives the values of the body in the part as they are, without moving
  // them to where the component stands.
  KELMUG_ERROR GetMassProperties(UG_MASS_PROPERTIES& properties) override {
    return body().GetMassProperties(properties);
  }
  double GetBrefValue() override { return body().GetBrefValue(); }
  bool HasPromotionFlag() override { return body().HasPromotionFlag(); }
  KELMUG_ERROR GetPromotion(UG_ENTITY*& promotion) override { return body().GetPromotion(promotion); }
  bool IsAssemblyCutBody() override { return body().IsAssemblyCutBody(); }
  bool HasKernelBodyId() override { return body().HasKernelBodyId(); }
  std::int32_t GetPartitionKind(std::uint32_t& kind) override { return body().GetPartitionKind(kind); }
  bool HasStandardType() override { return body().HasStandardType(); }
  KELMUG_ERROR GetBodyBox(double* box) override { return body().GetBodyBox(box); }

  void* as_interface(UG_INTERFACE wanted) override {
    // UG_BODY is reached through body_interface, the second base, so here too the cast must
    // precede the change to void*.
    return wanted == UG_INTERFACE_BODY ? static_cast<UG_BODY*>(this) : nullptr;
  }

 private:
  // Needs an object that answers to the body interface; the pointer is used without a test.
  UG_BODY& body() const { return *static_cast<UG_BODY*>(object().as_interface(UG_INTERFACE_BODY)); }
  // Refers to the list in partition_bodies_, or to a static empty one if that can't be built, so
  // callers must not keep it longer than this object.
  const std::vector<UG_ENTITY*>& partition_bodies();

  // The faces are stored by value inside the list, and so what GetFaces hands out belongs to this
  // body occurrence. The same holds for the edges.
  lazy<occurrence_list<ug_face_occurrence>> faces_;
  lazy<occurrence_list<ug_edge_occurrence>> edges_;
  // Only pointers: the occurrences are those that stand_in finds, and this list doesn't own them.
  lazy<std::vector<UG_ENTITY*>> partition_bodies_;
  lazy<ug_faceted_model_occurrence> model_;
};

}  // namespace kelmug
