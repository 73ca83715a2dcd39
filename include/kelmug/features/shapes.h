// Holes, threads, pockets and slots. Sizes come as expressions, null where there is none; they belong to the library.
// What a feature of another kind would tell gives `KELMUG_TYPE_NOT_APPLICABLE`.
#pragma once

#include <kelmug/expressions.h>
#include <kelmug/features/feature.h>

/// What `UG_FEATURE_HOLE::GetHoleType` gives.
enum UG_HOLE_TYPE : std::uint32_t {
  UG_HOLE_SIMPLE = 0,
  UG_HOLE_COUNTERBORE = 1,  ///< with a wider cylinder at its start
  UG_HOLE_COUNTERSINK = 2,  ///< with a cone at its start
  UG_HOLE_TAPERED = 3
};

/// A hole. One that an array repeats or a mirror made can be elsewhere: see `UG_FEATURE_PLACEMENT_AXIS`.
struct UG_FEATURE_HOLE {
  virtual KELMUG_ERROR GetHoleType(std::uint32_t& type) = 0;            ///< `UG_HOLE_TYPE`
  virtual KELMUG_ERROR GetOrigin(double* point) = 0;                    ///< x, y, z where it starts
  virtual KELMUG_ERROR GetDirection(double* direction) = 0;             ///< x, y, z into the body
  virtual KELMUG_ERROR GetDiameter(UG_PART_EXPRESSION*& diameter) = 0;  ///< of the drill
  virtual KELMUG_ERROR GetDepth(UG_PART_EXPRESSION*& depth) = 0;        ///< null through the body or up to a face
  virtual KELMUG_ERROR GetCounterboreDiameter(UG_PART_EXPRESSION*& diameter) = 0;
  virtual KELMUG_ERROR GetCounterboreDepth(UG_PART_EXPRESSION*& depth) = 0;
  virtual KELMUG_ERROR GetCountersinkDiameter(UG_PART_EXPRESSION*& diameter) = 0;
  virtual KELMUG_ERROR GetCountersinkAngle(UG_PART_EXPRESSION*& angle) = 0;
  virtual KELMUG_ERROR GetTipAngle(UG_PART_EXPRESSION*& angle) = 0;  ///< 0 for a flat end; null for a tapered hole
  virtual KELMUG_ERROR GetTaperAngle(UG_PART_EXPRESSION*& angle) = 0;
  virtual KELMUG_ERROR GetDepthFace(UG_ENTITY*& face) = 0;  ///< face or datum plane at which it ends; null for none
  virtual KELMUG_ERROR GetSettingCode(std::uint32_t& code) = 0;             ///< as stored
  virtual KELMUG_ERROR GetSubSettingCode(std::uint32_t& code) = 0;          ///< as stored
  virtual KELMUG_ERROR GetCounterboreSettingCode(std::uint32_t& code) = 0;  ///< as stored
  virtual KELMUG_ERROR GetCounterboreFace(UG_ENTITY*& face) = 0;            ///< from which the counterbore is measured
  virtual KELMUG_ERROR GetCounterboreExpression(UG_PART_EXPRESSION*& offset) = 0;  ///< its distance from that face

  static UG_FEATURE_HOLE* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_HOLE*>(kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_HOLE));
  }

 protected:
  ~UG_FEATURE_HOLE() = default;
};

/// What shape and standard the holes of a package have. Which operations apply depends on its `UG_HOLE_PACKAGE_TYPE`. The
/// expressions of a standard are texts, as "M8".
struct UG_FEATURE_HOLE_PACKAGE_FORM_AND_DIMENSION {
  virtual KELMUG_ERROR GetStandardItem1A(UG_PART_EXPRESSION*& size) = 0;  ///< of a drill
  virtual KELMUG_ERROR GetStandardItem4A(UG_PART_EXPRESSION*& fit) = 0;   ///< of a drill
  virtual KELMUG_ERROR GetStandardItem3B(UG_PART_EXPRESSION*& type) = 0;  ///< of a screw
  virtual KELMUG_ERROR GetStandardItem1B(UG_PART_EXPRESSION*& size) = 0;  ///< of a screw
  virtual KELMUG_ERROR GetStandardItem4B(UG_PART_EXPRESSION*& fit) = 0;   ///< of a screw
  virtual KELMUG_ERROR GetStandardItem1C(UG_PART_EXPRESSION*& size) = 0;  ///< of a thread
  virtual KELMUG_ERROR GetThreadItem4C(UG_PART_EXPRESSION*& radial_engagement) = 0;
  virtual KELMUG_ERROR GetLengthOption(std::uint32_t& option) = 0;  ///< how the thread's length is given, as stored
  virtual KELMUG_ERROR GetThreadFlag(std::uint32_t& flag) = 0;      ///< 1 for a thread that turns left
  virtual KELMUG_ERROR GetThreadExpression(UG_PART_EXPRESSION*& length) = 0;

  virtual KELMUG_ERROR GetReliefFlag(
      std::uint8_t& flag) = 0;  ///< 1 when the holes have a relief; the next three size it
  virtual KELMUG_ERROR GetReliefExpression1(UG_PART_EXPRESSION*& value) = 0;
  virtual KELMUG_ERROR GetReliefExpression2(UG_PART_EXPRESSION*& value) = 0;
  virtual KELMUG_ERROR GetReliefExpression3(UG_PART_EXPRESSION*& value) = 0;

  /// At the start of the holes. `is_present` becomes 0 or 1, here and in the next three.
  virtual KELMUG_ERROR GetChamfer1(std::uint8_t& is_present, UG_PART_EXPRESSION*& offset,
                                   UG_PART_EXPRESSION*& angle) = 0;
  /// At their end.
  virtual KELMUG_ERROR GetChamfer2(std::uint8_t& is_present, UG_PART_EXPRESSION*& offset,
                                   UG_PART_EXPRESSION*& angle) = 0;
  /// Below the head of counterbored ones.
  virtual KELMUG_ERROR GetChamfer3(std::uint8_t& is_present, UG_PART_EXPRESSION*& offset,
                                   UG_PART_EXPRESSION*& angle) = 0;
  /// At the start of threaded ones with a relief.
  virtual KELMUG_ERROR GetThreadChamfer(std::uint8_t& is_present, UG_PART_EXPRESSION*& offset,
                                        UG_PART_EXPRESSION*& angle) = 0;

 protected:
  ~UG_FEATURE_HOLE_PACKAGE_FORM_AND_DIMENSION() = default;
};

/// Holes that were made together, since NX 5. Their sizes stand in the holes themselves.
struct UG_FEATURE_HOLE_PACKAGE {
  virtual KELMUG_ERROR GetHoleType(std::uint32_t& type) = 0;             ///< `UG_HOLE_PACKAGE_TYPE`
  virtual KELMUG_ERROR GetMemberHoles(UG_FEATURE_ITERATOR*& holes) = 0;  ///< cast to `UG_FEATURE_HOLE`
  virtual KELMUG_ERROR GetFormAndDimension(UG_FEATURE_HOLE_PACKAGE_FORM_AND_DIMENSION*& form) = 0;
  virtual KELMUG_ERROR GetPackageFlag(std::uint8_t& flag) = 0;                         ///< as stored
  virtual KELMUG_ERROR GetType1StandardExpression(UG_PART_EXPRESSION*& standard) = 0;  ///< of a drill, as "ISO"
  virtual KELMUG_ERROR GetType2StandardExpression(UG_PART_EXPRESSION*& standard) = 0;  ///< of a screw
  virtual KELMUG_ERROR GetType3StandardExpression(UG_PART_EXPRESSION*& standard) = 0;  ///< of a thread

  static UG_FEATURE_HOLE_PACKAGE* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_HOLE_PACKAGE*>(kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_HOLE_PACKAGE));
  }

 protected:
  ~UG_FEATURE_HOLE_PACKAGE() = default;
};

/// How a thread is made: what `UG_FEATURE_THREAD::GetMethod` gives.
enum UG_THREAD_METHOD : std::uint32_t {
  UG_THREAD_CUT = 0,  ///< or any other way
  UG_THREAD_ROLLED = 1,
  UG_THREAD_GROUND = 2,
  UG_THREAD_MILLED = 3
};

/// How far a thread goes: what `UG_FEATURE_THREAD::GetMode` gives.
enum UG_THREAD_MODE : std::uint32_t {
  UG_THREAD_LENGTH = 0,        ///< as long as `UG_FEATURE_THREAD::GetValueExpression` says
  UG_THREAD_FULL = 1,          ///< to the end of its cylinder
  UG_THREAD_SHORT_OF_FULL = 2  ///< to a distance from the end
};

/// A thread. A symbolic one is only marked on its cylinder; a detailed one is cut into the body.
struct UG_FEATURE_THREAD {
  virtual KELMUG_ERROR IsDetailed(std::uint32_t& is_detailed) = 0;  ///< 0 for a symbolic one
  /// The face that has the thread; cast to `UG_FACE`. `KELMUG_DATA_NOT_AVAILABLE` for none.
  virtual KELMUG_ERROR GetFirstFace(UG_ENTITY*& cylinder) = 0;
  /// Face or datum plane at which it begins. `KELMUG_DATA_NOT_AVAILABLE` for none.
  virtual KELMUG_ERROR GetSecondFace(UG_ENTITY*& start) = 0;
  virtual KELMUG_ERROR GetVector(double* direction) = 0;           ///< x, y, z
  virtual KELMUG_ERROR GetShortTextFlag(std::uint32_t& flag) = 0;  ///< 1 for a thread of no standard
  virtual KELMUG_ERROR GetFirstText(const char*& standard) = 0;    ///< as "Metric Coarse"
  virtual KELMUG_ERROR GetSecondText(const char*& callout) = 0;    ///< as "M10_x_1.5"
  virtual KELMUG_ERROR GetFlag1(std::uint8_t& flag) = 0;           ///< 1 in a hole, 0 on a shaft
  virtual KELMUG_ERROR GetInverseFlag2(std::uint32_t& flag) = 0;   ///< 1 when it turns left
  virtual KELMUG_ERROR GetExpressionWhenFlag1Clear(UG_PART_EXPRESSION*& diameter) = 0;  ///< of the shaft
  virtual KELMUG_ERROR GetExpressionWhenFlag1Set(UG_PART_EXPRESSION*& diameter) = 0;    ///< of the hole to be drilled
  virtual KELMUG_ERROR GetRole39Expression(UG_PART_EXPRESSION*& major_diameter) = 0;
  virtual KELMUG_ERROR GetRole40Expression(UG_PART_EXPRESSION*& minor_diameter) = 0;
  virtual KELMUG_ERROR GetRole43Expression(UG_PART_EXPRESSION*& pitch) = 0;
  virtual KELMUG_ERROR GetRole44Expression(UG_PART_EXPRESSION*& angle) = 0;
  virtual KELMUG_ERROR GetFourthText(const char*& text) = 0;        ///< as stored; `KELMUG_DATA_NOT_AVAILABLE` for none
  virtual KELMUG_ERROR GetIntegerValue(std::uint32_t& starts) = 0;  ///< 1 for a usual symbolic thread
  virtual KELMUG_ERROR GetMethod(std::uint32_t& method) = 0;        ///< `UG_THREAD_METHOD`
  virtual KELMUG_ERROR GetFlag3(std::uint8_t& flag) = 0;            ///< as stored
  virtual KELMUG_ERROR GetMode(std::uint32_t& mode) = 0;            ///< `UG_THREAD_MODE`
  virtual KELMUG_ERROR GetValueExpression(UG_PART_EXPRESSION*& length) = 0;
  virtual KELMUG_ERROR GetRole46Expression(UG_PART_EXPRESSION*& distance) = 0;  ///< of `UG_THREAD_SHORT_OF_FULL`
  virtual KELMUG_ERROR GetSwitch1(std::uint32_t& value) = 0;                    ///< as stored, here and in the next two
  virtual KELMUG_ERROR GetSwitch2(std::uint32_t& value) = 0;
  virtual KELMUG_ERROR GetFlag4(std::uint8_t& flag) = 0;

  static UG_FEATURE_THREAD* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_THREAD*>(kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_THREAD));
  }

 protected:
  ~UG_FEATURE_THREAD() = default;
};

/// A rectangular or cylindrical pocket.
struct UG_FEATURE_POCKET {
  virtual KELMUG_ERROR IsCylindrical(std::uint32_t& is_cylindrical) = 0;  ///< 0 for a rectangular one
  virtual KELMUG_ERROR GetLocation(double* point) = 0;                    ///< x, y, z
  virtual KELMUG_ERROR GetFirstDirection(double* direction) = 0;          ///< x, y, z into the body
  virtual KELMUG_ERROR GetSecondDirection(double* direction) = 0;         ///< x, y, z along its length
  virtual KELMUG_ERROR GetClosingTopology(UG_ENTITY*& face) = 0;          ///< on which it sits; null for none
  virtual KELMUG_ERROR GetRectParameter1(UG_PART_EXPRESSION*& length) = 0;
  virtual KELMUG_ERROR GetRectParameter2(UG_PART_EXPRESSION*& width) = 0;
  virtual KELMUG_ERROR GetParameter3(UG_PART_EXPRESSION*& depth) = 0;
  virtual KELMUG_ERROR GetCylParameter1(UG_PART_EXPRESSION*& diameter) = 0;
  virtual KELMUG_ERROR GetRectParameter4(UG_PART_EXPRESSION*& corner_radius) = 0;
  virtual KELMUG_ERROR GetParameter5(UG_PART_EXPRESSION*& floor_radius) = 0;
  virtual KELMUG_ERROR GetParameter6(UG_PART_EXPRESSION*& taper_angle) = 0;

  static UG_FEATURE_POCKET* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_POCKET*>(kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_POCKET));
  }

 protected:
  ~UG_FEATURE_POCKET() = default;
};

/// The section of a slot: what `UG_FEATURE_SLOT::GetSlotKind` gives.
enum UG_SLOT_KIND : std::uint32_t {
  UG_SLOT_RECTANGULAR = 0,
  UG_SLOT_BALL_END = 1,
  UG_SLOT_U = 2,
  UG_SLOT_T = 3,
  UG_SLOT_DOVE_TAIL = 4
};

/// A slot.
struct UG_FEATURE_SLOT {
  virtual KELMUG_ERROR GetSlotKind(std::uint32_t& kind) = 0;            ///< `UG_SLOT_KIND`
  virtual KELMUG_ERROR GetLocation(double* point) = 0;                  ///< x, y, z
  virtual KELMUG_ERROR GetFirstDirection(double* direction) = 0;        ///< x, y, z out of the body
  virtual KELMUG_ERROR GetSecondDirection(double* direction) = 0;       ///< x, y, z along its length
  virtual KELMUG_ERROR GetClosingTopology(UG_ENTITY*& face) = 0;        ///< on which it sits; null for none
  virtual KELMUG_ERROR IsLocationConstrained(std::uint8_t& flag) = 0;   ///< 1 when it goes from face to face
  virtual KELMUG_ERROR GetLocationTopology(UG_ENTITY*& face) = 0;       ///< at which such a slot begins
  virtual KELMUG_ERROR GetConstraintTopology(UG_ENTITY*& face) = 0;     ///< at which it ends
  virtual KELMUG_ERROR GetParameter6(UG_PART_EXPRESSION*& length) = 0;  ///< of a slot that doesn't
  virtual KELMUG_ERROR GetParameter1(UG_PART_EXPRESSION*& width) = 0;   ///< at its top; diameter of a ball end
  virtual KELMUG_ERROR GetParameter2(UG_PART_EXPRESSION*& depth) = 0;   ///< from its top
  virtual KELMUG_ERROR GetTSlotParameter3(UG_PART_EXPRESSION*& bottom_width) = 0;
  virtual KELMUG_ERROR GetTSlotParameter4(UG_PART_EXPRESSION*& bottom_depth) = 0;
  virtual KELMUG_ERROR GetUSlotParameter5(UG_PART_EXPRESSION*& corner_radius) = 0;
  virtual KELMUG_ERROR GetDoveTailParameter5(UG_PART_EXPRESSION*& angle) = 0;

  static UG_FEATURE_SLOT* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_SLOT*>(kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_SLOT));
  }

 protected:
  ~UG_FEATURE_SLOT() = default;
};
