// Points, curves and matrices.
#pragma once

#include <kelmug/entity.h>

/// How the ends of a curve are marked on the screen. Belongs to the curve.
struct UG_END_POINT_DISPLAY {
  std::int32_t kind;  ///< 0 to 10
  UG_COLOR* color;    ///< null when the part has no such colour
};
static_assert(sizeof(void*) != 8 || sizeof(UG_END_POINT_DISPLAY) == 16, "layout shared with hosts");

// Each `cast` gives null for an object of another kind.

/// An orientation to which curves, planes and views refer.
struct UG_MATRIX {
  virtual void GetXDirection(double* direction) = 0;  ///< 3 values; a null pointer is ignored, here and below
  virtual void GetYDirection(double* direction) = 0;
  virtual void GetZDirection(double* direction) = 0;  ///< X cross Y

  static UG_MATRIX* cast(UG_ENTITY* entity) {
    return static_cast<UG_MATRIX*>(kelmug_cast(entity, UG_INTERFACE_MATRIX));
  }

 protected:
  ~UG_MATRIX() = default;
};

/// A point. Lengths are in the part's unit, here and in all of this header.
struct UG_POINT {
  virtual void GetCoordinates(double* coordinates) = 0;  ///< 3 values
  virtual bool IsDatumCsysMember() = 0;                  ///< origin of a datum coordinate system
  virtual const char* GetFeatureName() = 0;              ///< kind of the feature that made it; null when none did
  virtual std::int32_t GetFeatureId() = 0;               ///< id of that feature, or -1
  virtual bool IsWeldPoint() = 0;

  static UG_POINT* cast(UG_ENTITY* entity) { return static_cast<UG_POINT*>(kelmug_cast(entity, UG_INTERFACE_POINT)); }

 protected:
  ~UG_POINT() = default;
};

/// A straight line between two points.
struct UG_LINE {
  virtual void GetStartPoint(double* point) = 0;                                ///< 3 values
  virtual void GetEndPoint(double* point) = 0;                                  ///< 3 values
  virtual KELMUG_ERROR GetEndPointDisplay(UG_END_POINT_DISPLAY*& display) = 0;  ///< 39 and null when it has none

  static UG_LINE* cast(UG_ENTITY* entity) { return static_cast<UG_LINE*>(kelmug_cast(entity, UG_INTERFACE_LINE)); }

 protected:
  ~UG_LINE() = default;
};
