// Points, curves and matrices. Lengths are in the part's unit.
#pragma once

#include <kelmug/entity.h>

/// How the ends of a curve are marked on the screen. Belongs to the curve.
struct UG_END_POINT_DISPLAY {
  std::int32_t kind;  ///< of the mark, 0 to 10, as stored
  UG_COLOR* color;    ///< null when the part has no such colour
};
static_assert(sizeof(void*) != 8 || sizeof(UG_END_POINT_DISPLAY) == 16, "layout shared with hosts");

/// An orientation to which curves, planes and views refer.
struct UG_MATRIX {
  virtual void GetXDirection(double* direction) = 0;  ///< x, y, z
  virtual void GetYDirection(double* direction) = 0;  ///< x, y, z
  virtual void GetZDirection(double* direction) = 0;  ///< x, y, z: X cross Y

  static UG_MATRIX* cast(UG_ENTITY* entity) {
    return static_cast<UG_MATRIX*>(kelmug_cast(entity, UG_INTERFACE_MATRIX));
  }

 protected:
  ~UG_MATRIX() = default;
};

/// A point.
struct UG_POINT {
  virtual void GetCoordinates(double* coordinates) = 0;  ///< x, y, z
  virtual bool IsDatumCsysMember() = 0;                  ///< origin of a datum coordinate system
  virtual const char* GetFeatureName() = 0;              ///< kind of the feature that made it; null when none did
  virtual std::int32_t GetFeatureId() = 0;               ///< id of that feature, or -1
  virtual bool IsWeldPoint() = 0;                        ///< it marks a weld

  static UG_POINT* cast(UG_ENTITY* entity) { return static_cast<UG_POINT*>(kelmug_cast(entity, UG_INTERFACE_POINT)); }

 protected:
  ~UG_POINT() = default;
};

/// A straight line between two points.
struct UG_LINE {
  virtual void GetStartPoint(double* point) = 0;  ///< x, y, z
  virtual void GetEndPoint(double* point) = 0;    ///< x, y, z
  /// `KELMUG_DATA_NOT_AVAILABLE` when its ends aren't marked.
  virtual KELMUG_ERROR GetEndPointDisplay(UG_END_POINT_DISPLAY*& display) = 0;

  static UG_LINE* cast(UG_ENTITY* entity) { return static_cast<UG_LINE*>(kelmug_cast(entity, UG_INTERFACE_LINE)); }

 protected:
  ~UG_LINE() = default;
};
