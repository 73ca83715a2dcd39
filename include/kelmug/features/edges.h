// Chamfers, edge blends and drafts. Sizes come as expressions, null where there is none; they belong to the library. What
// a feature of another kind would tell gives `KELMUG_TYPE_NOT_APPLICABLE`, and an index out of range
// `KELMUG_INVALID_PARAMETER`.
//
// Most edges here are gone from the body, which has new faces in their place: `UG_EDGE::HasId` gives 0 then, and
// `UG_EDGE::GetBody` null. `UG_FEATURES::GetBody` has the body, unless the status of the feature is unusual.
#pragma once

#include <kelmug/expressions.h>
#include <kelmug/features/feature.h>

/// Edges that were chamfered alike.
struct UG_FEATURE_CHAMFER_SET {
  virtual KELMUG_ERROR GetKind(std::uint32_t& kind) = 0;  ///< `UG_CHAMFER_KIND`
  virtual KELMUG_ERROR GetFirstExpression(UG_PART_EXPRESSION*& offset) = 0;
  virtual KELMUG_ERROR GetSecondExpression(UG_PART_EXPRESSION*& offset) = 0;  ///< of `UG_CHAMFER_TWO_OFFSETS`
  virtual KELMUG_ERROR GetThirdExpression(UG_PART_EXPRESSION*& angle) = 0;    ///< of `UG_CHAMFER_OFFSET_ANGLE`
  virtual KELMUG_ERROR GetFlipFlag(std::uint8_t& flag) = 0;  ///< 1 when its sizes hold for the other side
  virtual KELMUG_ERROR GetNumEdges(std::uint32_t& count) = 0;
  virtual KELMUG_ERROR GetEdge(std::int32_t index, UG_ENTITY*& edge) = 0;  ///< cast to `UG_EDGE`
  /// Those beside the edge, which are the same at the seam of a round face; cast to `UG_FACE`. Null for a face that the
  /// body no longer has.
  virtual KELMUG_ERROR GetEdgeFaces(std::int32_t index, UG_ENTITY*& first, UG_ENTITY*& second) = 0;

 protected:
  ~UG_FEATURE_CHAMFER_SET() = default;
};

/// What `UG_FEATURE_LENGTH_LIMIT::GetKind` gives.
enum UG_LENGTH_LIMIT_KIND : std::uint32_t {
  UG_LENGTH_LIMIT_AT_POINT = 0,
  UG_LENGTH_LIMIT_AT_PLANE = 1,
  UG_LENGTH_LIMIT_AT_FACE = 2,
  UG_LENGTH_LIMIT_AT_EDGE = 3
};

/// Where a chamfer ends before its edge does. `GetKind` tells which of the next four it is: `static_cast` to that one.
struct UG_FEATURE_LENGTH_LIMIT {
  virtual KELMUG_ERROR GetKind(std::uint32_t& kind) = 0;  ///< `UG_LENGTH_LIMIT_KIND`

 protected:
  ~UG_FEATURE_LENGTH_LIMIT() = default;
};

/// A limit at a point of an edge.
struct UG_FEATURE_LENGTH_LIMIT_POINT : UG_FEATURE_LENGTH_LIMIT {
  virtual KELMUG_ERROR GetEdge(UG_ENTITY*& edge) = 0;                     ///< cast to `UG_EDGE`
  virtual KELMUG_ERROR GetExpression(UG_PART_EXPRESSION*& position) = 0;  ///< along the edge
  virtual KELMUG_ERROR GetFlag(std::uint8_t& flag) = 0;                   ///< as stored

 protected:
  ~UG_FEATURE_LENGTH_LIMIT_POINT() = default;
};

/// A limit at a plane.
struct UG_FEATURE_LENGTH_LIMIT_PLANE : UG_FEATURE_LENGTH_LIMIT {
  virtual KELMUG_ERROR GetPlane(UG_ENTITY*& plane) = 0;  ///< cast to `UG_PLANE`
  virtual KELMUG_ERROR GetPoint(UG_ENTITY*& point) = 0;  ///< cast to `UG_POINT`
  virtual KELMUG_ERROR GetFlag(std::uint8_t& flag) = 0;  ///< as stored

 protected:
  ~UG_FEATURE_LENGTH_LIMIT_PLANE() = default;
};

/// A limit at faces.
struct UG_FEATURE_LENGTH_LIMIT_FACE : UG_FEATURE_LENGTH_LIMIT {
  virtual KELMUG_ERROR GetFaces(UG_ITERATOR*& faces) = 0;      ///< cast to `UG_FACE`
  virtual KELMUG_ERROR GetFirstFlag(std::uint8_t& flag) = 0;   ///< as stored
  virtual KELMUG_ERROR GetSecondFlag(std::uint8_t& flag) = 0;  ///< as stored

 protected:
  ~UG_FEATURE_LENGTH_LIMIT_FACE() = default;
};

/// A limit at edges.
struct UG_FEATURE_LENGTH_LIMIT_EDGE : UG_FEATURE_LENGTH_LIMIT {
  virtual KELMUG_ERROR GetEdges(UG_ITERATOR*& edges) = 0;  ///< cast to `UG_EDGE`
  virtual KELMUG_ERROR GetFlag(std::uint8_t& flag) = 0;    ///< as stored

 protected:
  ~UG_FEATURE_LENGTH_LIMIT_EDGE() = default;
};

/// A chamfer.
struct UG_FEATURE_CHAMFER {
  virtual KELMUG_ERROR GetNumChamferSets(std::uint32_t& count) = 0;
  virtual KELMUG_ERROR GetChamferSet(std::int32_t index, UG_FEATURE_CHAMFER_SET*& set) = 0;
  virtual KELMUG_ERROR GetNumLengthLimits(std::uint32_t& count) = 0;
  virtual KELMUG_ERROR GetLengthLimit(std::int32_t index, UG_FEATURE_LENGTH_LIMIT*& limit) = 0;
  virtual KELMUG_ERROR GetOptionFlag(std::uint32_t& flag) = 0;  ///< as stored; not for `UG_CHAMFER_OFFSET_ANGLE`
  virtual KELMUG_ERROR GetParmsValue(double& value) = 0;        ///< as stored

  static UG_FEATURE_CHAMFER* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_CHAMFER*>(kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_CHAMFER));
  }

 protected:
  ~UG_FEATURE_CHAMFER() = default;
};

/// An edge of a blend.
struct UG_FEATURE_EDGE_BLEND_EDGE_DEF {
  virtual KELMUG_ERROR GetEdge(UG_ENTITY*& edge) = 0;  ///< cast to `UG_EDGE`; null for none

 protected:
  ~UG_FEATURE_EDGE_BLEND_EDGE_DEF() = default;
};

/// Edges that were blended alike.
struct UG_FEATURE_EDGE_BLEND_SET {
  virtual KELMUG_ERROR GetNumEdgeDefs(std::uint32_t& count) = 0;
  virtual KELMUG_ERROR GetEdgeDef(std::int32_t index, UG_FEATURE_EDGE_BLEND_EDGE_DEF*& edge) = 0;
  virtual KELMUG_ERROR GetKind(std::uint32_t& kind) = 0;      ///< 0: round section, 1: conic one; none up to NX 3
  virtual KELMUG_ERROR GetMethod(std::uint32_t& method) = 0;  ///< which two sizes a conic section has, as stored
  virtual KELMUG_ERROR GetFirstExpression(UG_PART_EXPRESSION*& radius) = 0;
  virtual KELMUG_ERROR GetSecondExpression(UG_PART_EXPRESSION*& value) = 0;  ///< of a conic section
  virtual KELMUG_ERROR GetThirdExpression(UG_PART_EXPRESSION*& value) = 0;   ///< of a conic section

 protected:
  ~UG_FEATURE_EDGE_BLEND_SET() = default;
};

/// An edge blend.
struct UG_FEATURE_EDGE_BLEND {
  virtual KELMUG_ERROR GetNumBlendSets(std::uint32_t& count) = 0;
  virtual KELMUG_ERROR GetBlendSet(std::int32_t index, UG_FEATURE_EDGE_BLEND_SET*& set) = 0;
  virtual KELMUG_ERROR GetMode(std::uint32_t& mode) = 0;  ///< 1 when its sets have neither a kind nor a method

  static UG_FEATURE_EDGE_BLEND* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_EDGE_BLEND*>(kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_EDGE_BLEND));
  }

 protected:
  ~UG_FEATURE_EDGE_BLEND() = default;
};

/// An angle that holds at a point of an edge.
struct UG_FEATURE_DRAFT_VARIABLE_ANGLE_DATA {
  virtual KELMUG_ERROR GetExpression(UG_PART_EXPRESSION*& angle) = 0;
  virtual KELMUG_ERROR GetValue(double& value) = 0;  ///< stored beside it

 protected:
  ~UG_FEATURE_DRAFT_VARIABLE_ANGLE_DATA() = default;
};

/// An edge or face of a draft.
struct UG_FEATURE_DRAFT_REF_ENTITY {
  virtual KELMUG_ERROR GetEntity(UG_ENTITY*& entity) = 0;  ///< `KELMUG_DATA_NOT_AVAILABLE` for none
  virtual KELMUG_ERROR GetVariableAngleCount(std::uint32_t& count) = 0;
  virtual KELMUG_ERROR GetVariableAngle(std::int32_t index, UG_FEATURE_DRAFT_VARIABLE_ANGLE_DATA*& angle) = 0;

 protected:
  ~UG_FEATURE_DRAFT_REF_ENTITY() = default;
};

/// Edges or faces that have the same angle.
struct UG_FEATURE_DRAFT_ENTITY_SET {
  virtual KELMUG_ERROR GetRefEntityCount(std::uint32_t& count) = 0;
  virtual KELMUG_ERROR GetRefEntity(std::int32_t index, UG_FEATURE_DRAFT_REF_ENTITY*& entity) = 0;
  virtual KELMUG_ERROR GetAngleExpression(UG_PART_EXPRESSION*& angle) = 0;
  virtual KELMUG_ERROR GetSecondAngleExpression(UG_PART_EXPRESSION*& angle) = 0;  ///< on the other side of a parting

 protected:
  ~UG_FEATURE_DRAFT_ENTITY_SET() = default;
};

/// What `UG_FEATURE_DRAFT::GetDraftType` gives.
enum UG_DRAFT_TYPE : std::int32_t {
  UG_DRAFT_TAPER = 0,  ///< the usual draft
  UG_DRAFT_FROM_EDGES = 1,
  UG_DRAFT_OF_FACES = 2,
  UG_DRAFT_FROM_FIXED = 3  ///< from edges, with a point, face or plane that stays in its place
};

/// A draft: faces that lean so that the part leaves its mould.
struct UG_FEATURE_DRAFT {
  virtual KELMUG_ERROR GetDraftType(std::int32_t& type) = 0;                  ///< `UG_DRAFT_TYPE`
  virtual KELMUG_ERROR GetDirection(double* direction, double* point) = 0;    ///< x, y, z of both; one may be null
  virtual KELMUG_ERROR GetTaperOption(std::int32_t& option) = 0;              ///< as stored, of `UG_DRAFT_TAPER`
  virtual KELMUG_ERROR GetReferenceObjects(UG_ITERATOR*& objects) = 0;        ///< that stay in their place
  virtual KELMUG_ERROR GetSecondReferenceObjects(UG_ITERATOR*& objects) = 0;  ///< of `UG_DRAFT_TAPER`; null for none
  virtual KELMUG_ERROR GetFirstOptionFlag(std::uint8_t& flag) = 0;            ///< as stored, of `UG_DRAFT_TAPER`
  virtual KELMUG_ERROR GetSecondOptionFlag(std::uint8_t& flag) = 0;           ///< as stored, of `UG_DRAFT_TAPER`
  virtual KELMUG_ERROR GetThirdOptionFlag(std::uint8_t& flag) = 0;            ///< as stored
  virtual KELMUG_ERROR GetEntitySetCount(std::uint32_t& count) = 0;
  virtual KELMUG_ERROR GetEntitySet(std::int32_t index, UG_FEATURE_DRAFT_ENTITY_SET*& set) = 0;
  virtual KELMUG_ERROR GetModeFlag(std::uint32_t& flag) = 0;  ///< as stored

  static UG_FEATURE_DRAFT* cast(UG_FEATURE* feature) {
    return static_cast<UG_FEATURE_DRAFT*>(kelmug_cast_feature(feature, UG_INTERFACE_FEATURE_DRAFT));
  }

 protected:
  ~UG_FEATURE_DRAFT() = default;
};
