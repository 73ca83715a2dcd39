// Points, curves, planes, datums and coordinate systems. Points are x, y, z in the part's unit, directions x, y, z.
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

/// Sixteen numbers, row by row. For a transform these are a rotation R (0 to 2, 4 to 6, 8 to 10), a translation t (3, 7,
/// 11) and a scale s (15). It takes a point p of a component, of a body in a view or of what a pattern repeats to
/// (R p + t) / s. assembly.h has that in full; s is 1 but for some bodies in views. Where a matrix tells an origin and
/// axes, these are t and the rows of R.
struct UG_MATRIX4X4 {
  virtual const double* GetValues() = 0;  ///< belongs to the matrix

 protected:
  ~UG_MATRIX4X4() = default;
};

/// A point.
struct UG_POINT {
  virtual void GetCoordinates(double* coordinates) = 0;  ///< x, y, z
  virtual bool IsDatumCsysMember() = 0;                  ///< origin of a datum coordinate system
  virtual const char* GetFeatureName() = 0;              ///< name given to the feature that made it, or null
  virtual std::int32_t GetFeatureId() = 0;               ///< timestamp of that feature, or -1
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

/// An arc or a whole circle, in the axes X, Y and Z of its matrix. A point x, y, z of it lies at x X + y Y + z Z in the
/// part. Angles count from X towards Y, and the arc runs that way from its start to its end.
struct UG_ARC {
  virtual void GetCenter(double* point) = 0;  ///< in these axes
  virtual double GetRadius() = 0;
  virtual double GetStartAngle() = 0;
  virtual double GetEndAngle() = 0;    ///< a whole circle ends 2 pi behind its start
  virtual UG_MATRIX* GetMatrix() = 0;  ///< never null
  /// `KELMUG_DATA_NOT_AVAILABLE` when its ends aren't marked.
  virtual KELMUG_ERROR GetEndPointDisplay(UG_END_POINT_DISPLAY*& display) = 0;

  static UG_ARC* cast(UG_ENTITY* entity) { return static_cast<UG_ARC*>(kelmug_cast(entity, UG_INTERFACE_ARC)); }

 protected:
  ~UG_ARC() = default;
};

/// An ellipse, or a part of one. Its points are in the axes of its matrix, as those of a `UG_ARC`. The angles tell whether
/// it is whole: the end point of an imported one can lie elsewhere.
struct UG_ELLIPSE {
  virtual void GetCenter(double* point) = 0;
  virtual void GetStartPoint(double* point) = 0;
  virtual void GetEndPoint(double* point) = 0;
  /// A point with the angle t lies cos t times the first radius and sin t times the second one from the centre.
  virtual double GetStartAngle() = 0;
  virtual double GetEndAngle() = 0;
  virtual double GetMajorRadius() = 0;    ///< the first radius; it can be the smaller one
  virtual double GetMinorRadius() = 0;    ///< the second one, a quarter turn on
  virtual double GetRotationAngle() = 0;  ///< from the matrix's X axis to the first radius
  virtual UG_MATRIX* GetMatrix() = 0;     ///< never null
  /// `KELMUG_DATA_NOT_AVAILABLE` when its ends aren't marked.
  virtual KELMUG_ERROR GetEndPointDisplay(UG_END_POINT_DISPLAY*& display) = 0;

  static UG_ELLIPSE* cast(UG_ENTITY* entity) {
    return static_cast<UG_ELLIPSE*>(kelmug_cast(entity, UG_INTERFACE_ELLIPSE));
  }

 protected:
  ~UG_ELLIPSE() = default;
};

/// A part of a hyperbola. Its points are in the axes of its matrix, as those of a `UG_ARC`.
struct UG_HYPERBOLA {
  virtual void GetCenter(double* point) = 0;
  virtual void GetStartPoint(double* point) = 0;
  virtual void GetEndPoint(double* point) = 0;
  virtual double GetStartParameter() = 0;
  virtual double GetEndParameter() = 0;
  virtual double GetRotationAngle() = 0;  ///< from the matrix's X axis to the first semi-axis
  virtual double GetSemiAxisA() = 0;
  virtual double GetSemiAxisB() = 0;
  virtual UG_MATRIX* GetMatrix() = 0;  ///< never null
  /// `KELMUG_DATA_NOT_AVAILABLE` when its ends aren't marked.
  virtual KELMUG_ERROR GetEndPointDisplay(UG_END_POINT_DISPLAY*& display) = 0;

  static UG_HYPERBOLA* cast(UG_ENTITY* entity) {
    return static_cast<UG_HYPERBOLA*>(kelmug_cast(entity, UG_INTERFACE_HYPERBOLA));
  }

 protected:
  ~UG_HYPERBOLA() = default;
};

/// A part of a parabola. Its points are in the axes of its matrix, as those of a `UG_ARC`.
struct UG_PARABOLA {
  virtual void GetCenter(double* point) = 0;  ///< the vertex
  virtual void GetStartPoint(double* point) = 0;
  virtual void GetEndPoint(double* point) = 0;
  virtual double GetStartParameter() = 0;
  virtual double GetEndParameter() = 0;
  virtual double GetFocalLength() = 0;
  virtual double GetRotationAngle() = 0;  ///< from the matrix's X axis to the parabola's own
  virtual UG_MATRIX* GetMatrix() = 0;     ///< never null
  /// `KELMUG_DATA_NOT_AVAILABLE` when its ends aren't marked.
  virtual KELMUG_ERROR GetEndPointDisplay(UG_END_POINT_DISPLAY*& display) = 0;

  static UG_PARABOLA* cast(UG_ENTITY* entity) {
    return static_cast<UG_PARABOLA*>(kelmug_cast(entity, UG_INTERFACE_PARABOLA));
  }

 protected:
  ~UG_PARABOLA() = default;
};

/// A spline, as a NURBS curve. Its poles and knots come with `KELMUG_NOTHING_TO_WRITE` when one of them is no number.
struct UG_BCURVE {
  virtual std::uint32_t GetOrder() = 0;  ///< the degree plus one
  /// Four numbers for each pole: x, y, z and weight. x, y and z are stored multiplied by the weight: divide by it.
  virtual KELMUG_ERROR GetPoles(const double*& poles, std::uint32_t& count) = 0;
  /// As many as there are poles, and the order more.
  virtual KELMUG_ERROR GetKnots(const double*& knots, std::uint32_t& count) = 0;
  virtual bool GetFormFlag() = 0;  ///< a mark of its form, as stored
  virtual bool IsRational() = 0;   ///< some weight isn't 1
  /// `KELMUG_DATA_NOT_AVAILABLE` when its ends aren't marked.
  virtual KELMUG_ERROR GetEndPointDisplay(UG_END_POINT_DISPLAY*& display) = 0;

  static UG_BCURVE* cast(UG_ENTITY* entity) {
    return static_cast<UG_BCURVE*>(kelmug_cast(entity, UG_INTERFACE_BCURVE));
  }

 protected:
  ~UG_BCURVE() = default;
};

/// A plane without bounds.
struct UG_PLANE {
  virtual void GetOrigin(double* point) = 0;
  virtual void GetNormal(double* direction) = 0;
  virtual KELMUG_ERROR GetMatrix(UG_MATRIX*& matrix) = 0;  ///< `KELMUG_DATA_NOT_AVAILABLE` when it has none

  static UG_PLANE* cast(UG_ENTITY* entity) { return static_cast<UG_PLANE*>(kelmug_cast(entity, UG_INTERFACE_PLANE)); }

 protected:
  ~UG_PLANE() = default;
};

/// A coordinate system.
struct UG_CSYS {
  virtual void GetXDirection(double* direction) = 0;  ///< unchanged when the part doesn't tell it
  virtual void GetYDirection(double* direction) = 0;  ///< the same
  virtual void GetOrigin(double* point) = 0;
  virtual const char* GetFeatureName() = 0;  ///< name given to the feature that made it, or null
  virtual std::int32_t GetFeatureId() = 0;   ///< timestamp of that feature, or -1

  static UG_CSYS* cast(UG_ENTITY* entity) { return static_cast<UG_CSYS*>(kelmug_cast(entity, UG_INTERFACE_CSYS)); }

 protected:
  ~UG_CSYS() = default;
};

/// A datum axis, as long as it is shown.
struct UG_DATUM_AXIS {
  virtual void GetStartPoint(double* point) = 0;
  virtual void GetEndPoint(double* point) = 0;
  virtual void GetDirection(double* direction) = 0;  ///< from start to end, with the length 1
  virtual bool IsDatumCsysMember() = 0;              ///< axis of a datum coordinate system
  virtual const char* GetFeatureName() = 0;          ///< name given to the feature that made it, or null
  virtual std::int32_t GetFeatureId() = 0;           ///< timestamp of that feature, or -1

  static UG_DATUM_AXIS* cast(UG_ENTITY* entity) {
    return static_cast<UG_DATUM_AXIS*>(kelmug_cast(entity, UG_INTERFACE_DATUM_AXIS));
  }

 protected:
  ~UG_DATUM_AXIS() = default;
};

/// A datum plane, shown as a rectangle.
struct UG_DATUM_PLANE {
  virtual void GetOrigin(double* point) = 0;
  virtual void GetNormal(double* direction) = 0;
  /// The corners don't run round the rectangle: its outline is `corner1`, `corner3`, `corner4`, `corner2`.
  virtual void GetCornerPoints(double* corner1, double* corner2, double* corner3, double* corner4) = 0;
  virtual bool IsDatumCsysMember() = 0;                    ///< plane of a datum coordinate system
  virtual const char* GetFeatureName() = 0;                ///< name given to the feature that made it, or null
  virtual std::int32_t GetFeatureId() = 0;                 ///< timestamp of that feature, or -1
  virtual KELMUG_ERROR GetMatrix(UG_MATRIX*& matrix) = 0;  ///< `KELMUG_DATA_NOT_AVAILABLE` when it has none

  static UG_DATUM_PLANE* cast(UG_ENTITY* entity) {
    return static_cast<UG_DATUM_PLANE*>(kelmug_cast(entity, UG_INTERFACE_DATUM_PLANE));
  }

 protected:
  ~UG_DATUM_PLANE() = default;
};

/// What a point set feature made: see `UG_PART::GetPointSet`. Indexes run from 0. One behind the last gives
/// `KELMUG_INVALID_PARAMETER`, a negative one null alone.
struct UG_POINT_SET {
  virtual std::int32_t GetPointCount() = 0;
  virtual KELMUG_ERROR GetPoint(std::int32_t index, UG_ENTITY*& point) = 0;  ///< cast to `UG_POINT`
  virtual std::int32_t GetInputCount() = 0;
  virtual KELMUG_ERROR GetInput(std::int32_t index, UG_ENTITY*& input) = 0;  ///< what the points were made on

 protected:
  ~UG_POINT_SET() = default;
};
