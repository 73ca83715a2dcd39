// Planes, coordinate systems, datum axes and datum planes: what other geometry is placed by.
#pragma once

#include <kelmug/geometry.h>

#include <cstdint>
#include <memory>
#include <span>

#include "geometry/making_feature.h"
#include "geometry/matrix4x4.h"
#include "objects/entity.h"

namespace kelmug {

/// All of them have their numbers, and mostly a matrix, in record areas.
class ug_datum : public ug_entity_details {
 public:
  // Shared by the classes below, which differ in how their take_numbers spreads the numbers over
  // the vectors.
  void take_area(record_cursor& in, const record_area& area) override;

 protected:
  // Runs once for each area of numbers, so a later area can overwrite what an earlier one set. How
  // many numbers come is up to the record, and an override has to cope with too few and too many.
  virtual void take_numbers(std::span<const double> numbers) = 0;

  // Stays -1 until an area names a matrix. Coordinate systems rely on this to tell whether they
  // need their transform.
  std::int32_t matrix_ = -1;  // object index
};

// Unlike the other three it takes only the head of its record and leaves the display data unused,
// so neither views nor an own colour are set for it.
class ug_plane final : public host_object<UG_TYPE_PLANE, UG_PLANE, UG_INTERFACE_PLANE, ug_datum> {
 public:
  void GetOrigin(double* point) override;
  void GetNormal(double* direction) override;
  KELMUG_ERROR GetMatrix(UG_MATRIX*& matrix) override;

  void read_record(record_cursor& in) override;

 private:
  void take_numbers(std::span<const double> numbers) override;

  double origin_[3] = {};
  double normal_[3] = {};
};

// The origin comes from the numbers of the areas in any case. The axes come from the matrix or,
// failing that, from the transform.
class ug_csystem final : public host_object<UG_TYPE_CSYS, UG_CSYS, UG_INTERFACE_CSYS, ug_datum> {
 public:
  void GetXDirection(double* direction) override;
  void GetYDirection(double* direction) override;
  void GetOrigin(double* point) override;
  // The feature is looked up anew at each call, here and in the datum classes below, and nothing
  // of it is kept in the object.
  const char* GetFeatureName() override { return find_making_feature(*this).name; }
  std::int32_t GetFeatureId() override { return find_making_feature(*this).id; }

  void read_record(record_cursor& in) override;

 private:
  void take_numbers(std::span<const double> numbers) override;
  void read_transform(record_cursor& in);

  double origin_[3] = {};
  std::unique_ptr<ug_matrix4X4> transform_;  // tells the axes when there is no matrix
};

// Keeps just the two points and works out the direction from them at each call.
class ug_daxis final : public host_object<UG_TYPE_DATUM_AXIS, UG_DATUM_AXIS, UG_INTERFACE_DATUM_AXIS, ug_datum> {
 public:
  void GetStartPoint(double* point) override;
  void GetEndPoint(double* point) override;
  void GetDirection(double* direction) override;
  bool IsDatumCsysMember() override { return find_making_feature(*this).is_datum_csys; }
  const char* GetFeatureName() override { return find_making_feature(*this).name; }
  std::int32_t GetFeatureId() override { return find_making_feature(*this).id; }

  void read_record(record_cursor& in) override;
  // The failure isn't passed on. It only takes the axis off the lists.
  void nested_record_failed() override { set(listed, false); }

 private:
  void take_numbers(std::span<const double> numbers) override;

  double start_[3] = {};
  double end_[3] = {};
};

// Its six vectors come from one run of 18 numbers. After a shorter run the vectors at the end of
// it stay as they were, at first zero.
class ug_dplane final : public host_object<UG_TYPE_DATUM_PLANE, UG_DATUM_PLANE, UG_INTERFACE_DATUM_PLANE, ug_datum> {
 public:
  void GetOrigin(double* point) override;
  void GetNormal(double* direction) override;
  void GetCornerPoints(double* corner1, double* corner2, double* corner3, double* corner4) override;
  bool IsDatumCsysMember() override { return find_making_feature(*this).is_datum_csys; }
  const char* GetFeatureName() override { return find_making_feature(*this).name; }
  std::int32_t GetFeatureId() override { return find_making_feature(*this).id; }
  KELMUG_ERROR GetMatrix(UG_MATRIX*& matrix) override;

  void read_record(record_cursor& in) override;
  void nested_record_failed() override { set(listed, false); }

 private:
  void take_numbers(std::span<const double> numbers) override;

  double origin_[3] = {};
  double normal_[3] = {};
  // In the order of GetCornerPoints, which isn't that of the record.
  double corners_[4][3] = {};
};

}  // namespace kelmug
