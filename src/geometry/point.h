#pragma once

#include <kelmug/geometry.h>

#include <cstdint>
#include <optional>

#include "geometry/drawable.h"
#include "geometry/making_feature.h"

namespace kelmug {

class ug_point final : public host_object<UG_TYPE_POINT, UG_POINT, UG_INTERFACE_POINT, ug_drawable> {
 public:
  void GetCoordinates(double* coordinates) override;
  bool IsDatumCsysMember() override { return find_making_feature(*this).is_datum_csys; }
  const char* GetFeatureName() override { return find_making_feature(*this).name; }
  std::int32_t GetFeatureId() override { return find_making_feature(*this).id; }
  bool IsWeldPoint() override { return find_making_feature(*this).is_weld; }

  void read_record(record_cursor& in) override;

  /// What a point lies on. Links are object indexes in the point's segment; -1 for none.
  struct on_object {
    enum kind_of_place : std::int32_t { annotation_or_extracted, curve, surface, centre_of_conic } kind;
    std::int32_t object = -1;
    std::int32_t second_object = -1;
    std::int32_t third_object = -1;
  };
  /// Read from the record at each call, under the loading lock.
  std::optional<on_object> get_on_object_parms() const;
  ug_entity* get_associated_object() const;  // the same, or null

 private:
  double coordinates_[3] = {};
};

}  // namespace kelmug
