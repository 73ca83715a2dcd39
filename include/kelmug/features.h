// Features: how a part was made. `UG_PART::GetFeatures` gives them all, and most objects tell the features that made them.
//
//   UG_FEATURES* features = nullptr;
//   if (part->GetFeatures(features) == KELMUG_OK)
//     for (std::uint32_t id : *features->GetIterator()) use(features, id);
//
// There are two ways to what a feature is made of. By its id, `UG_FEATURES` fills a record for each kind, of
// features/parameters.h. And some kinds have an interface: see `UG_FEATURE_TYPE`.
#pragma once

#include <kelmug/features/edges.h>
#include <kelmug/features/feature.h>
#include <kelmug/features/parameters.h>
#include <kelmug/features/patterns.h>
#include <kelmug/features/shapes.h>

/// Ids of features, in file order.
struct UG_FEAT_ITERATOR {
  virtual std::int32_t GetCount() = 0;
  virtual std::uint32_t GetItem(std::int32_t index) = 0;  ///< 0 for an index out of range

  UG_LIST_PLACE<UG_FEAT_ITERATOR, std::uint32_t> begin() { return {this, 0}; }
  UG_LIST_PLACE<UG_FEAT_ITERATOR, std::uint32_t> end() { return {this, GetCount()}; }

 protected:
  ~UG_FEAT_ITERATOR() = default;
};

/// Expressions that are numbers, by their names: the values of the names in features/parameters.h. Lengths are in the
/// part's unit and angles in degrees. Texts belong to the library.
struct UG_FEAT_PARM_ITERATOR {
  virtual std::int32_t GetCount() = 0;
  /// In alphabetical order; nulls and 0 for an index out of range.
  virtual void GetItem(const char*& name, const char*& formula, double& value, std::int32_t index) = 0;
  virtual const char* GetFormula(const char* name) = 0;  ///< as stored, with its comment; null for an unknown name
  virtual double GetValue(const char* name) = 0;         ///< 0 for an unknown name

 protected:
  ~UG_FEAT_PARM_ITERATOR() = default;
};

/// The features of a part, or those that made an object. A feature is known by its id.
///
/// Operations that give a number give 1 when they answered, and -1 when no feature has that id or it is of another kind:
/// then a record is all zeros. Those that give a pointer give null. An object can be null after a 1, too: datums are when
/// they belong to a sketch or another feature, as most coordinate systems do.
struct UG_FEATURES {
  /// All features but sketches, which are objects of `UG_TYPE_SKETCH`, and the holes of hole packages, which have ids too.
  virtual UG_FEAT_ITERATOR* GetIterator() = 0;
  virtual UG_FEAT_PARM_ITERATOR* GetParameterIterator() = 0;  ///< the values of expressions

  // Of every feature
  virtual std::uint32_t GetBodyEntryValue(std::uint32_t id) = 0;  ///< stored beside its body; 0xFFFFFFFF for no feature
  virtual UG_ENTITY* GetFeatureRecord(std::uint32_t id) = 0;      ///< that stores it; has its name and attributes
  virtual UG_ENTITY* GetBody(std::uint32_t id) = 0;               ///< that it made or changed; cast to `UG_BODY`
  // The next two are always empty for `UG_FEATURE_CODE_OTHER`, as a shell or a split body. But faces and edges name such
  // features: see `UG_FACE::GetFeatureId` and `UG_EDGE::GetFeatureIds`.
  virtual UG_ITERATOR* GetEdges(std::uint32_t id) = 0;       ///< that it made; cast to `UG_EDGE`
  virtual UG_ITERATOR* GetFaces(std::uint32_t id) = 0;       ///< that it made; cast to `UG_FACE`
  virtual UG_MATRIX4X4* GetTransform(std::uint32_t id) = 0;  ///< that moved it: see `UG_FEATURE_PLACEMENT_AXIS`
  virtual std::int32_t GetTimestamp(std::uint32_t id, std::uint32_t& timestamp) = 0;  ///< its place in the history
  virtual std::int32_t GetStatusFlag(std::uint32_t id, std::uint32_t& flag) = 0;      ///< 1 when its status is unusual
  virtual std::int32_t GetName(std::uint32_t id, char*& name) = 0;  ///< of its kind, as "SIMPLE HOLE"; release it
  virtual std::int32_t GetType(std::uint32_t id, std::uint32_t& code) = 0;  ///< `UG_FEATURE_CODE`
  /// The feature that follows in the history; 0xFFFFFFFF for none. Instances of arrays stand outside it and give 0. Of
  /// features with one timestamp, as a hole package and its holes, only the last in the file is met.
  virtual std::int32_t GetNextFeature(std::uint32_t id, std::uint32_t& next) = 0;
  virtual std::int32_t GetPreviousFeature(std::uint32_t id, std::uint32_t& previous) = 0;  ///< as the next one
  virtual std::int32_t Reserved1() = 0;                                                    ///< 1
  virtual std::int32_t Reserved2() = 0;                                                    ///< 1

  // Of one kind each
  virtual std::int32_t GetBlockParameters(std::uint32_t id, UG_BLOCK_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetCylinderParameters(std::uint32_t id, UG_CYLINDER_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetSphereParameters(std::uint32_t id, UG_SPHERE_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetConeParameters(std::uint32_t id, UG_CONE_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetHoleParameters(std::uint32_t id, UG_HOLE_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetHolePackageParameters(std::uint32_t id, UG_HOLE_PACKAGE_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetSlotParameters(std::uint32_t id, UG_SLOT_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetRectangularPadParameters(std::uint32_t id, UG_RECT_PAD_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetGeneralPadParameters(std::uint32_t id, UG_GENERAL_FORM_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetPocketParameters(std::uint32_t id, UG_POCKET_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetGeneralPocketParameters(std::uint32_t id, UG_GENERAL_FORM_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetGrooveParameters(std::uint32_t id, UG_GROOVE_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetBossParameters(std::uint32_t id, UG_BOSS_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetSweepType(std::uint32_t id, std::int32_t& type) = 0;  ///< `UG_SWEEP_TYPE`
  virtual std::int32_t GetExtrudedParameters(std::uint32_t id, UG_EXTRUDED_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetRevolvedParameters(std::uint32_t id, UG_REVOLVED_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetCableParameters(std::uint32_t id, UG_CABLE_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetSweptParameters(std::uint32_t id, UG_SWEPT_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetThickenSheetParameters(std::uint32_t id, UG_THICKEN_SHEET_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetUdfParameters(std::uint32_t id, UG_UDF_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetDraftParameters(std::uint32_t id, UG_DRAFT_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetChamferParameters(std::uint32_t id, UG_CHAMFER_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetEdgeBlendParameters(std::uint32_t id, UG_EDGE_BLEND_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetFaceBlendParameters(std::uint32_t id, UG_FACE_BLEND_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetHollowParameters(std::uint32_t id, UG_HOLLOW_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetThreadParameters(std::uint32_t id, UG_THREAD_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetBooleanParameters(std::uint32_t id, UG_BOOLEAN_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetDatumPlane(std::uint32_t id, UG_ENTITY*& plane) = 0;  ///< cast to `UG_DATUM_PLANE`; or null
  virtual std::int32_t GetOffsetParameters(std::uint32_t id, UG_OFFSET_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetScaleParameters(std::uint32_t id, UG_SCALE_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetRectangularArrayParameters(std::uint32_t id, UG_RECTANGULAR_ARRAY_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetCircularArrayParameters(std::uint32_t id, UG_CIRCULAR_ARRAY_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetInstanceParameters(std::uint32_t id, UG_FEATURE_INSTANCE_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetMirrorSetParameters(std::uint32_t id, UG_MIRROR_SET_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetMirrorParameters(std::uint32_t id, UG_MIRROR_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetBrepBody(std::uint32_t id, UG_ENTITY*& body) = 0;  ///< cast to `UG_BODY`; or null
  virtual std::int32_t GetSewParameters(std::uint32_t id, UG_SEW_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetTrimSheetParameters(std::uint32_t id, UG_TRIM_SHEET_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetPromotionParameters(std::uint32_t id, UG_PROMOTION_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetLinkedBodyParameters(std::uint32_t id, UG_LINKED_BODY_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetPointSetParameters(std::uint32_t id, UG_POINT_SET_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetFeatureGroupParameters(std::uint32_t id, UG_FEATURE_GROUP_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetDatumCsys(std::uint32_t id, UG_ENTITY*& csys) = 0;    ///< cast to `UG_CSYS`; mostly null
  virtual std::int32_t GetDatumAxis(std::uint32_t id, UG_ENTITY*& axis) = 0;    ///< cast to `UG_DATUM_AXIS`; or null
  virtual std::int32_t GetDatumPoint(std::uint32_t id, UG_ENTITY*& point) = 0;  ///< cast to `UG_POINT`; or null
  virtual UG_ITERATOR* GetFeatureBodies(std::uint32_t id) = 0;  ///< all that it made or changed; cast to `UG_BODY`
  virtual std::int32_t GetResizeFaceParameters(std::uint32_t id, UG_RESIZE_FACE_PARAMETERS* parameters) = 0;  ///< -1
  virtual std::int32_t GetPatternFeatureParameters(std::uint32_t id, UG_PATTERN_FEATURE_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetPatternInstanceParameters(std::uint32_t id, UG_PATTERN_INSTANCE_PARAMETERS& parameters) = 0;
  virtual std::int32_t GetPatternGeometryParameters(std::uint32_t id, UG_PATTERN_GEOMETRY_PARAMETERS& parameters) = 0;

 protected:
  ~UG_FEATURES() = default;
};
