// What stands for the objects of a part where a component shows them.
//
// An occurrence keeps nothing but that pair: what it answers is put together when somebody asks. Geometry isn't moved, so
// most kinds hand out the interface of the part's own object; only bodies, faces and edges have one of their own.
#pragma once

#include <kelmug/entity.h>

#include <cstdint>

#include "assembly/component.h"
#include "assembly/entity_occurrence.h"
#include "objects/entity.h"

namespace kelmug {

class ug_occurrence : public ug_object {
 public:
  ug_occurrence(ug_component& component, ug_entity& object) : component_(&component), object_(&object) {}

  std::int32_t GetType() override { return object_->GetType(); }
  std::int32_t GetSubType() override;
  std::uint16_t IsViewDependent() override { return object_->IsViewDependent(); }
  std::uint16_t GetColorIndex() override;
  std::uint16_t GetLayer() override;
  std::uint8_t GetDisplayStatus() override;
  std::uint8_t GetLineStyle() override;
  std::uint32_t GetLineFont() override;
  std::uint32_t GetLineWidth() override;
  std::int32_t GetTranslucency() override { return object_->GetTranslucency(); }
  UG_COLOR* GetColor() override;
  bool HasOwnColor() override;
  bool IsSketchMember() override { return object_->IsSketchMember(); }
  KELMUG_ERROR GetHandle(UG_ENTITY_HANDLE*& handle) override { return object_->GetHandle(handle); }
  std::uint32_t GetPersistentId() override { return object_->GetPersistentId(); }
  const char* GetName() override;
  void GetNamePosition(double* position) override { object_->GetNamePosition(position); }
  KELMUG_ERROR GetAttributesOfLevel(std::int32_t level, std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) override;
  std::int64_t GetAttributes(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) override;
  KELMUG_ERROR GetAnnotations(UG_ITERATOR*& annotations) override;
  UG_ITERATOR* GetGroups() override;
  KELMUG_ERROR GetViews(UG_ITERATOR*& views) override;
  KELMUG_ERROR GetSketchInfo(std::uint8_t& curve_flag, std::uint8_t& second_flag) override {
    return object_->GetSketchInfo(curve_flag, second_flag);
  }
  bool GetSketchCurveFlag() override { return object_->GetSketchCurveFlag(); }
  bool GetSketchState() override { return object_->GetSketchState(); }
  bool GetDisplayFlag() override { return object_->GetDisplayFlag(); }
  KELMUG_ERROR GetFeatures(UG_FEATURES*& features) override { return object_->GetFeatures(features); }
  KELMUG_ERROR GetFeatureIterator(UG_FEATURE_ITERATOR*& features) override {
    return object_->GetFeatureIterator(features);
  }

  void* as_interface(UG_INTERFACE wanted) override { return object_->as_interface(wanted); }
  void complete() override { object_->complete(); }

  ug_component& component() const { return *component_; }
  ug_entity& object() const { return *object_; }

 protected:
  /// That of the component, of a change, or of the object: for bodies and meshes.
  std::int32_t translucency_of_solid();
  /// What the assembly has changed of the object, or of another one of its part; null for nothing.
  ug_entity_occurrence* find_change() const { return find_change(*object_); }
  ug_entity_occurrence* find_change(ug_entity& object) const {
    return part_overrides::find(*component_, object.GetPersistentId());
  }
  struct chosen_color {
    std::int32_t index;
    enum { of_object, of_component, changed_here } source;
  };
  virtual chosen_color choose_color();
  /// What the assembly says: a colour that it gives the object, if not below 0, or one of the whole component.
  chosen_color color_from_above(std::int32_t changed) const;

 private:
  ug_component* component_;
  ug_entity* object_;
};

static_assert(sizeof(ug_occurrence) == 3 * sizeof(void*), "a large part has half a million faces and edges");

}  // namespace kelmug
