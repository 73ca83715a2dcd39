// Features that repeat, mirror or gather others. Sizes come as expressions, null where there is none; they belong to the
// library. What a pattern of another kind would tell gives `KELMUG_TYPE_NOT_APPLICABLE`, and an index out of range
// `KELMUG_INVALID_PARAMETER`.
#pragma once

#include <kelmug/expressions.h>
#include <kelmug/features/feature.h>

struct UG_MATRIX4X4;  // geometry.h

/// A group of features.
struct UG_FEATURE_GROUP {
  virtual KELMUG_ERROR GetFlag(std::uint32_t& flag) = 0;                ///< as stored
  virtual KELMUG_ERROR GetMembers(UG_FEATURE_ITERATOR*& features) = 0;  ///< null for none

  static UG_FEATURE_GROUP* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_GROUP*>(kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_GROUP));
  }

 protected:
  ~UG_FEATURE_GROUP() = default;
};

// --- Arrays and mirrors, as NX made them before NX 8. In their transforms the translation stands in 3, 7 and 11. ---

/// A feature that is repeated along two directions.
struct UG_FEATURE_RECTANGULAR_ARRAY {
  virtual KELMUG_ERROR GetMasterInstance(UG_FEATURE*& instance) = 0;                  ///< the first one
  virtual KELMUG_ERROR GetKind(std::uint32_t& kind) = 0;                              ///< `UG_ARRAY_KIND`
  virtual KELMUG_ERROR GetFirstDirection(double* direction) = 0;                      ///< x, y, z
  virtual KELMUG_ERROR GetFirstDirectionExpressionA(UG_PART_EXPRESSION*& count) = 0;  ///< round its value
  virtual KELMUG_ERROR GetFirstDirectionExpressionB(UG_PART_EXPRESSION*& pitch) = 0;
  virtual KELMUG_ERROR GetSecondDirection(double* direction) = 0;                      ///< x, y, z
  virtual KELMUG_ERROR GetSecondDirectionExpressionA(UG_PART_EXPRESSION*& count) = 0;  ///< round its value
  virtual KELMUG_ERROR GetSecondDirectionExpressionB(UG_PART_EXPRESSION*& pitch) = 0;
  virtual KELMUG_ERROR GetTransform(UG_MATRIX4X4*& transform) = 0;
  /// The instance with these numbers, which count from 0.
  virtual KELMUG_ERROR GetInstance(std::int32_t first, std::int32_t second, UG_FEATURE*& instance) = 0;

  static UG_FEATURE_RECTANGULAR_ARRAY* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_RECTANGULAR_ARRAY*>(
        kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_RECTANGULAR_ARRAY));
  }

 protected:
  ~UG_FEATURE_RECTANGULAR_ARRAY() = default;
};

/// A feature that is repeated around an axis.
struct UG_FEATURE_CIRCULAR_ARRAY {
  virtual KELMUG_ERROR GetMasterInstance(UG_FEATURE*& instance) = 0;         ///< the first one
  virtual KELMUG_ERROR GetKind(std::uint32_t& kind) = 0;                     ///< `UG_ARRAY_KIND`
  virtual KELMUG_ERROR GetFirstExpression(UG_PART_EXPRESSION*& count) = 0;   ///< round its value
  virtual KELMUG_ERROR GetSecondExpression(UG_PART_EXPRESSION*& angle) = 0;  ///< between two instances
  virtual KELMUG_ERROR GetAxis(double* direction, double* point) = 0;        ///< x, y, z; the direction comes first
  virtual KELMUG_ERROR GetTransform(UG_MATRIX4X4*& transform) = 0;
  virtual KELMUG_ERROR GetInstance(std::int32_t number, UG_FEATURE*& instance) = 0;  ///< numbers count from 0

  static UG_FEATURE_CIRCULAR_ARRAY* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_CIRCULAR_ARRAY*>(kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_CIRCULAR_ARRAY));
  }

 protected:
  ~UG_FEATURE_CIRCULAR_ARRAY() = default;
};

/// One feature of an array.
struct UG_FEATURE_INSTANCE {
  virtual KELMUG_ERROR GetSetFeature(UG_FEATURE*& array) = 0;       ///< or, of the first instance, what is repeated
  virtual KELMUG_ERROR GetFirstNumber(std::uint32_t& number) = 0;   ///< along the first direction
  virtual KELMUG_ERROR GetSecondNumber(std::uint32_t& number) = 0;  ///< along the second one
  virtual KELMUG_ERROR GetTransform(UG_MATRIX4X4*& transform) = 0;

  static UG_FEATURE_INSTANCE* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_INSTANCE*>(kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_INSTANCE));
  }

 protected:
  ~UG_FEATURE_INSTANCE() = default;
};

/// Features that are mirrored.
struct UG_FEATURE_MIRROR {
  virtual KELMUG_ERROR GetKeyFeatures(UG_FEATURE_ITERATOR*& features) = 0;  ///< that are mirrored; null for none
  virtual KELMUG_ERROR GetFace(UG_ENTITY*& face) = 0;                       ///< face or datum plane at which they are
  virtual KELMUG_ERROR GetTransform(UG_MATRIX4X4*& transform) = 0;
  virtual KELMUG_ERROR GetValueFeatures(UG_FEATURE_ITERATOR*& features) = 0;  ///< what became of them; null for none

  static UG_FEATURE_MIRROR* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_MIRROR*>(kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_MIRROR));
  }

 protected:
  ~UG_FEATURE_MIRROR() = default;
};

// --- How the instances of a pattern are spaced ---

/// What `UG_FEATURE_PATTERN_SPACING::GetSpacingType` gives.
enum UG_SPACING_TYPE : std::uint32_t {
  UG_SPACING_COUNT_AND_PITCH = 0,
  UG_SPACING_COUNT_AND_SPAN = 1,
  UG_SPACING_PITCH_AND_SPAN = 2,
  UG_SPACING_LIST = 3,           ///< a distance or angle for each instance
  UG_SPACING_POINTS = 4,         ///< a point for each instance
  UG_SPACING_PER_SIDE = 5,       ///< of polygons: a number of instances on each side
  UG_SPACING_PITCH_ON_SIDES = 6  ///< of polygons
};

/// What all spacings tell. The count has the first instance, too. With `UG_SPACING_PITCH_AND_SPAN` it is a leftover that
/// says nothing.
struct UG_FEATURE_PATTERN_SPACING {
  virtual KELMUG_ERROR GetSpacingType(std::uint32_t& type) = 0;               ///< `UG_SPACING_TYPE`
  virtual KELMUG_ERROR GetPrimaryExpression(UG_PART_EXPRESSION*& count) = 0;  ///< of instances
  virtual KELMUG_ERROR GetListCount(std::uint32_t& count) = 0;                ///< of `UG_SPACING_LIST`
  virtual KELMUG_ERROR GetListItem(std::int32_t index, UG_PART_EXPRESSION*& value) = 0;
  virtual KELMUG_ERROR GetPoints(UG_ITERATOR*& points) = 0;  ///< of `UG_SPACING_POINTS`; cast to `UG_POINT`

 protected:
  ~UG_FEATURE_PATTERN_SPACING() = default;
};

/// A spacing along a direction.
struct UG_FEATURE_DISTANCE_PATTERN_SPACING : UG_FEATURE_PATTERN_SPACING {
  virtual KELMUG_ERROR GetFirstDistance(UG_PART_EXPRESSION*& pitch) = 0;
  virtual KELMUG_ERROR GetSecondDistance(UG_PART_EXPRESSION*& span) = 0;

 protected:
  ~UG_FEATURE_DISTANCE_PATTERN_SPACING() = default;
};

/// A spacing around an axis.
struct UG_FEATURE_ANGULAR_PATTERN_SPACING : UG_FEATURE_PATTERN_SPACING {
  virtual KELMUG_ERROR GetFirstExpression(UG_PART_EXPRESSION*& pitch) = 0;   ///< an angle
  virtual KELMUG_ERROR GetOption(std::uint32_t& option) = 0;                 ///< 1 when the pitch is a distance
  virtual KELMUG_ERROR GetSecondExpression(UG_PART_EXPRESSION*& pitch) = 0;  ///< that distance
  virtual KELMUG_ERROR GetThirdExpression(UG_PART_EXPRESSION*& span) = 0;    ///< an angle

 protected:
  ~UG_FEATURE_ANGULAR_PATTERN_SPACING() = default;
};

/// A spacing along the sides of a polygon.
struct UG_FEATURE_POLYGON_PATTERN_SPACING : UG_FEATURE_PATTERN_SPACING {
  virtual KELMUG_ERROR GetFirstExpression(UG_PART_EXPRESSION*& pitch) = 0;
  virtual KELMUG_ERROR GetSecondExpression(UG_PART_EXPRESSION*& span) = 0;

 protected:
  ~UG_FEATURE_POLYGON_PATTERN_SPACING() = default;
};

// --- How a pattern is laid out ---

/// Instances along one or two directions.
struct UG_FEATURE_LINEAR_PATTERN {
  virtual KELMUG_ERROR GetFirstDirection(double* direction) = 0;  ///< x, y, z; `KELMUG_DATA_NOT_AVAILABLE` for none
  virtual KELMUG_ERROR GetFirstSpacing(UG_FEATURE_DISTANCE_PATTERN_SPACING*& spacing) = 0;
  virtual KELMUG_ERROR GetFirstDirectionFlag(std::uint8_t& flag) = 0;  ///< 1 when it goes both ways
  virtual KELMUG_ERROR HasSecondDirection(std::uint8_t& flag) = 0;     ///< 0 or 1; only then the next three apply
  virtual KELMUG_ERROR GetSecondDirection(double* direction) = 0;      ///< as the first
  virtual KELMUG_ERROR GetSecondSpacing(UG_FEATURE_DISTANCE_PATTERN_SPACING*& spacing) = 0;
  virtual KELMUG_ERROR GetSecondDirectionFlag(std::uint8_t& flag) = 0;  ///< 1 when it goes both ways
  virtual KELMUG_ERROR GetDefinitionFlag(std::uint8_t& flag) = 0;       ///< as stored
  virtual KELMUG_ERROR GetLayoutMode(std::uint32_t& mode) = 0;  ///< 1 or 2 when every other row or column is shifted
  virtual KELMUG_ERROR GetLayoutFlag(std::uint8_t& flag) = 0;   ///< as stored, of these two

 protected:
  ~UG_FEATURE_LINEAR_PATTERN() = default;
};

/// Instances around an axis, on one or more circles.
struct UG_FEATURE_CIRCULAR_PATTERN {
  virtual KELMUG_ERROR GetAxis(double* origin, double* direction) = 0;  ///< `KELMUG_DATA_NOT_AVAILABLE` for none
  virtual KELMUG_ERROR GetAngularSpacing(UG_FEATURE_ANGULAR_PATTERN_SPACING*& spacing) = 0;
  virtual KELMUG_ERROR HasRadialSpacing(
      std::uint8_t& flag) = 0;  ///< 1 for several circles; only then the next two apply
  virtual KELMUG_ERROR GetRadialSpacing(UG_FEATURE_DISTANCE_PATTERN_SPACING*& spacing) = 0;
  virtual KELMUG_ERROR GetRadialFlag(std::uint8_t& flag) = 0;  ///< as stored
  virtual KELMUG_ERROR GetMode(std::uint32_t& mode) = 0;       ///< as stored
  virtual KELMUG_ERROR GetModeFlag(std::uint8_t& flag) = 0;    ///< as stored, when the mode isn't 0

 protected:
  ~UG_FEATURE_CIRCULAR_PATTERN() = default;
};

/// Instances along the sides of one or more polygons.
struct UG_FEATURE_POLYGON_PATTERN {
  virtual KELMUG_ERROR GetAxis(double* origin, double* direction) = 0;        ///< `KELMUG_DATA_NOT_AVAILABLE` for none
  virtual KELMUG_ERROR GetPolygonExpression(UG_PART_EXPRESSION*& sides) = 0;  ///< their number
  virtual KELMUG_ERROR GetPolygonSpacing(UG_FEATURE_POLYGON_PATTERN_SPACING*& spacing) = 0;
  virtual KELMUG_ERROR HasRadialSpacing(
      std::uint8_t& flag) = 0;  ///< 1 for several polygons; only then the next two apply
  virtual KELMUG_ERROR GetRadialSpacing(UG_FEATURE_DISTANCE_PATTERN_SPACING*& spacing) = 0;
  virtual KELMUG_ERROR GetRadialMode(std::uint32_t& mode) = 0;  ///< as stored

 protected:
  ~UG_FEATURE_POLYGON_PATTERN() = default;
};

/// What a pattern fills. Everything but the kind takes one that isn't 0.
struct UG_FEATURE_PATTERN_BOUNDARY {
  virtual KELMUG_ERROR GetFillKind(std::uint32_t& kind) = 0;              ///< 0 when there is no boundary, as stored
  virtual KELMUG_ERROR GetBoundaryMembers(UG_ITERATOR*& curves) = 0;      ///< `KELMUG_DATA_NOT_AVAILABLE` for none
  virtual KELMUG_ERROR GetExpression(UG_PART_EXPRESSION*& distance) = 0;  ///< kept from the boundary
  virtual KELMUG_ERROR GetFlag(std::uint8_t& flag) = 0;                   ///< as stored, not of kind 3

 protected:
  ~UG_FEATURE_PATTERN_BOUNDARY() = default;
};

/// How the instances of a pattern are turned.
struct UG_FEATURE_PATTERN_ORIENTATION {
  virtual KELMUG_ERROR GetOrientationKind(std::uint32_t& kind) = 0;  ///< 2 from one coordinate system to another
  virtual KELMUG_ERROR GetFlag(std::uint8_t& flag) = 0;              ///< 1 when they follow a face
  virtual KELMUG_ERROR GetReferences(UG_ITERATOR*& faces) = 0;       ///< that they follow: `UG_FACE`, `UG_DATUM_PLANE`
  virtual KELMUG_ERROR GetReferenceKind(std::uint32_t& kind) = 0;    ///< how they are projected on it, as stored
  virtual KELMUG_ERROR GetDirection(double* direction) = 0;          ///< x, y, z of that projection, for kind 3
  virtual KELMUG_ERROR GetFirstObject(UG_ENTITY*& from) = 0;         ///< of orientation kind 2
  virtual KELMUG_ERROR GetSecondObject(UG_ENTITY*& to) = 0;          ///< of orientation kind 2

 protected:
  ~UG_FEATURE_PATTERN_ORIENTATION() = default;
};

/// A size that changes from one instance to the next.
struct UG_FEATURE_PATTERN_INCREMENT_ITEM {
  virtual KELMUG_ERROR GetValueText(const char*& text) = 0;                 ///< null for none
  virtual KELMUG_ERROR GetFirstExpression(UG_PART_EXPRESSION*& size) = 0;   ///< that changes
  virtual KELMUG_ERROR GetSecondExpression(UG_PART_EXPRESSION*& step) = 0;  ///< by which it does
  virtual KELMUG_ERROR GetIntegerFlag(std::uint32_t& flag) = 0;             ///< as stored
  virtual KELMUG_ERROR GetFlag(std::uint8_t& flag) = 0;                     ///< as stored

 protected:
  ~UG_FEATURE_PATTERN_INCREMENT_ITEM() = default;
};

/// The sizes that change along each direction.
struct UG_FEATURE_PATTERN_INCREMENT {
  virtual KELMUG_ERROR GetFirstCount(std::uint32_t& count) = 0;
  virtual KELMUG_ERROR GetFirstItem(std::int32_t index, UG_FEATURE_PATTERN_INCREMENT_ITEM*& item) = 0;
  virtual KELMUG_ERROR GetSecondCount(std::uint32_t& count) = 0;
  virtual KELMUG_ERROR GetSecondItem(std::int32_t index, UG_FEATURE_PATTERN_INCREMENT_ITEM*& item) = 0;

 protected:
  ~UG_FEATURE_PATTERN_INCREMENT() = default;
};

/// An instance that was moved from its regular place.
struct UG_FEATURE_PATTERN_CLOCKING {
  virtual KELMUG_ERROR GetClockingKind(std::uint32_t& kind) = 0;            ///< 0 to 2
  virtual KELMUG_ERROR GetFirstExpression(UG_PART_EXPRESSION*& value) = 0;  ///< of kind 0, like the second
  virtual KELMUG_ERROR GetSecondExpression(UG_PART_EXPRESSION*& value) = 0;
  virtual KELMUG_ERROR GetThirdExpression(UG_PART_EXPRESSION*& value) = 0;  ///< of kind 1, like the fourth
  virtual KELMUG_ERROR GetFourthExpression(UG_PART_EXPRESSION*& value) = 0;
  virtual KELMUG_ERROR GetTransform(UG_MATRIX4X4*& transform) = 0;  ///< of kind 2; `KELMUG_DATA_NOT_AVAILABLE` for none

 protected:
  ~UG_FEATURE_PATTERN_CLOCKING() = default;
};

/// A place in a pattern, whether an instance stands there or not.
struct UG_FEATURE_PATTERN_INSTANCE_DATA {
  virtual KELMUG_ERROR GetInstanceFeature(UG_FEATURE*& instance) = 0;  ///< `KELMUG_DATA_NOT_AVAILABLE` for none
  virtual KELMUG_ERROR GetTransform(UG_MATRIX4X4*& transform) = 0;
  virtual KELMUG_ERROR GetFlag(std::uint8_t& flag) = 0;                          ///< as stored
  virtual KELMUG_ERROR HasNoInstanceFeature(std::uint8_t& flag) = 0;             ///< 1 when none stands there
  virtual KELMUG_ERROR GetClocking(UG_FEATURE_PATTERN_CLOCKING*& clocking) = 0;  ///< as `GetInstanceFeature`
  virtual KELMUG_ERROR GetExpressionPairCount(std::uint32_t& count) = 0;
  /// A size of what is repeated, and the one that stands for it in this instance.
  virtual KELMUG_ERROR GetExpressionPair(std::int32_t index, UG_PART_EXPRESSION*& master,
                                         UG_PART_EXPRESSION*& instance) = 0;

 protected:
  ~UG_FEATURE_PATTERN_INSTANCE_DATA() = default;
};

// --- Patterns, since NX 7.5 ---

/// Features that are repeated in a pattern, or mirrored.
struct UG_FEATURE_PATTERN {
  virtual KELMUG_ERROR GetPatternedFeatures(UG_FEATURE_ITERATOR*& features) = 0;  ///< those that are repeated
  virtual KELMUG_ERROR GetDefinitionValues(double* values) = 0;                   ///< three, as stored
  virtual KELMUG_ERROR GetPatternKind(std::uint32_t& kind) = 0;                   ///< `UG_PATTERN_KIND`
  virtual KELMUG_ERROR GetLinearPattern(UG_FEATURE_LINEAR_PATTERN*& pattern) = 0;
  virtual KELMUG_ERROR GetCircularPattern(UG_FEATURE_CIRCULAR_PATTERN*& pattern) = 0;
  virtual KELMUG_ERROR GetPolygonPattern(UG_FEATURE_POLYGON_PATTERN*& pattern) = 0;
  virtual KELMUG_ERROR GetBoundary(
      UG_FEATURE_PATTERN_BOUNDARY*& boundary) = 0;  ///< `KELMUG_DATA_NOT_AVAILABLE` for none
  virtual KELMUG_ERROR GetIncrements(UG_FEATURE_PATTERN_INCREMENT*& increments) = 0;
  virtual KELMUG_ERROR GetOrientation(UG_FEATURE_PATTERN_ORIENTATION*& orientation) = 0;  ///< as `GetBoundary`
  virtual KELMUG_ERROR GetOutputMode(std::uint32_t& mode) = 0;  ///< 2 when its instances are no features, as stored
  /// The place with these numbers; `KELMUG_DATA_NOT_AVAILABLE` for none, and for that of the repeated features, (0, 0).
  virtual KELMUG_ERROR GetInstanceData(std::int32_t first, std::int32_t second,
                                       UG_FEATURE_PATTERN_INSTANCE_DATA*& data) = 0;
  virtual KELMUG_ERROR GetInstanceFeatures(
      UG_FEATURE_ITERATOR*& instances) = 0;  ///< cast to `UG_FEATURE_PATTERN_INSTANCE`

  static UG_FEATURE_PATTERN* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_PATTERN*>(kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_PATTERN));
  }

 protected:
  ~UG_FEATURE_PATTERN() = default;
};

/// One instance of a pattern. All of this gives `KELMUG_READ_FAILED` for one that no pattern knows.
struct UG_FEATURE_PATTERN_INSTANCE {
  virtual KELMUG_ERROR GetPatternFeature(UG_FEATURE*& pattern) = 0;
  virtual KELMUG_ERROR GetFirstIndex(std::uint32_t& index) = 0;   ///< along the first direction
  virtual KELMUG_ERROR GetSecondIndex(std::uint32_t& index) = 0;  ///< along the second one
  virtual KELMUG_ERROR GetTransform(UG_MATRIX4X4*& transform) = 0;
  virtual KELMUG_ERROR GetMemberFeatures(UG_FEATURE_ITERATOR*& features) = 0;  ///< that it made

  static UG_FEATURE_PATTERN_INSTANCE* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_PATTERN_INSTANCE*>(
        kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_PATTERN_INSTANCE));
  }

 protected:
  ~UG_FEATURE_PATTERN_INSTANCE() = default;
};

/// What an instance made, when it equals the repeated feature.
struct UG_FEATURE_IDENTICAL_INSTANCE_OUTPUT {
  virtual KELMUG_ERROR GetSourceFeature(UG_FEATURE*& source) = 0;  ///< `KELMUG_DATA_NOT_AVAILABLE` for none

  static UG_FEATURE_IDENTICAL_INSTANCE_OUTPUT* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_IDENTICAL_INSTANCE_OUTPUT*>(
        kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_IDENTICAL_INSTANCE_OUTPUT));
  }

 protected:
  ~UG_FEATURE_IDENTICAL_INSTANCE_OUTPUT() = default;
};

/// What all instances of a pattern made together.
struct UG_FEATURE_MULTI_INSTANCE_OUTPUT {
  virtual KELMUG_ERROR GetSourceFeature(UG_FEATURE*& source) = 0;  ///< `KELMUG_DATA_NOT_AVAILABLE` for none
  virtual KELMUG_ERROR GetFirstMapCount(std::uint32_t& count) = 0;
  /// A face or edge of the repeated feature, and those that stand for it in the instances.
  virtual KELMUG_ERROR GetFirstMapItem(std::int32_t index, UG_ENTITY*& master, UG_ITERATOR*& instances) = 0;
  virtual KELMUG_ERROR GetSecondMapCount(std::uint32_t& count) = 0;
  virtual KELMUG_ERROR GetSecondMapItem(std::int32_t index, UG_ENTITY*& master, UG_ITERATOR*& instances) = 0;

  static UG_FEATURE_MULTI_INSTANCE_OUTPUT* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_MULTI_INSTANCE_OUTPUT*>(
        kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_MULTI_INSTANCE_OUTPUT));
  }

 protected:
  ~UG_FEATURE_MULTI_INSTANCE_OUTPUT() = default;
};
