#pragma once

#include <kelmug/assembly.h>

#include <cstdint>

#include "assembly/placement.h"
#include "objects/entity.h"
#include "platform/wide_text.h"

namespace kelmug {

class ug_component;
class ug_reference_entity;

/// What the record of an instance has behind its head.
struct stored_instance {
  placement transform = in_place;
  std::int32_t part_file = -1;  // links; -1 for none
  std::int32_t family = -1;     // what a part family gave to the part
  const char* name = nullptr;
  const char* part_id = nullptr;
  const char* reference_set = nullptr;
  std::int32_t mark = 0;
};
stored_instance read_instance(record_cursor& in);

/// The record with which an assembly places a part.
class ug_instance final : public host_object<UG_TYPE_INSTANCE, UG_INSTANCE, UG_INTERFACE_INSTANCE> {
 public:
  const ug_wchar* GetPartFileName() override;
  UG_PART* GetPart() override;
  UG_PART* GetParentPart() override;
  UG_MATRIX4X4* GetTransform() override { return &transform_; }
  UG_REFERENCE_SET* GetReferenceSet() override;
  UG_COMPONENT* GetComponent() override;
  KELMUG_ERROR GetLoadStatus() override;
  bool GetRecordFlag() override { return is_marked_; }
  void GetFamilyInstanceData(UG_FAMILY_INSTANCE_DATA& data) override;
  UG_ENTITY* AsEntity() override { return this; }
  KELMUG_ERROR GetAttributesOfLevel(std::int32_t level, std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) override;

  void read_record(record_cursor& in) override;

  /// The component that it makes gives it its colour and layer.
  void set_component(ug_component& component);
  /// What leads to the part file that it places; or null.
  const ug_reference_entity* find_file() const;
  /// False when the file found is another part of that name. Load options can allow for that.
  bool fits(ug_part& found) const;

 private:
  ug_matrix4X4 transform_;
  ug_component* component_ = nullptr;
  const char* part_id_ = nullptr;  // every part keeps its own in its file
  const char* reference_set_ = nullptr;
  std::int32_t file_ = -1;    // object indexes
  std::int32_t family_ = -1;  // what a part family gave to the part
  bool is_marked_ = false;
};

}  // namespace kelmug
