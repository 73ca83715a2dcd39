// The lists of features that hosts get.
#pragma once

#include <kelmug/features.h>

#include <cstdint>
#include <map>
#include <memory>
#include <string_view>
#include <vector>

#include "features/feature.h"

namespace kelmug {

class ug_part;

using feature_list = std::vector<ug_feat_base*>;
/// Those to which links lead.
feature_list features_at(const ug_om_segment& features, const std::vector<std::int32_t>& links);
// Gives one id for each feature, in the same order. No entry may be null, since each is asked for
// its id.
std::vector<std::uint32_t> ids_of(const feature_list& features);

// The list for hosts that work with ids. An id from here goes back into the calls of ug_features,
// where find turns it into the feature again.
class ug_feat_iterator final : public UG_FEAT_ITERATOR {
 public:
  explicit ug_feat_iterator(std::vector<std::uint32_t> ids) : ids_(std::move(ids)) {}

  std::int32_t GetCount() override { return static_cast<std::int32_t>(ids_.size()); }
  std::uint32_t GetItem(std::int32_t index) override { return value_at(ids_, index); }

 private:
  std::vector<std::uint32_t> ids_;
};

// The list for hosts that work with the features themselves. It doesn't own them: each belongs to
// its ug_feature_record, so the list is of use only as long as those records live.
class ug_feature_iterator final : public UG_FEATURE_ITERATOR {
 public:
  explicit ug_feature_iterator(std::vector<ug_feat_base*> features) : features_(std::move(features)) {}

  std::int32_t GetCount() override { return static_cast<std::int32_t>(features_.size()); }
  UG_FEATURE* GetItem(std::int32_t index) override { return value_at(features_, index); }

 private:
  std::vector<ug_feat_base*> features_;
};

// A table of named numbers, read by index or by name. Each name stands in it once, so the count is
// that of different names, and an index follows the order of names and not that of the file. Names
// are ordered by character code: "B" (66) comes before "a" (97).
class ug_feat_parm_iterator final : public UG_FEAT_PARM_ITERATOR {
 public:
  // An empty table, which GetParameterIterator hands out when it can't get the real one.
  ug_feat_parm_iterator() = default;
  /// Keeps the numbers that have a name. Of several ones with the same name the last holds.
  explicit ug_feat_parm_iterator(std::vector<const ug_expression*> expressions);

  std::int32_t GetCount() override { return static_cast<std::int32_t>(values_.size()); }
  // Sets all three results in any case: null, null and 0 where the index leads to no expression.
  void GetItem(const char*& name, const char*& formula, double& value, std::int32_t index) override;
  const char* GetFormula(const char* name) override;
  double GetValue(const char* name) override;

 private:
  // Null for a null name and for one that isn't in the table.
  const ug_expression* find(const char* name) const;

  // Must stay sorted and free of repeated names, since find searches it by halves. The expressions
  // aren't owned.
  std::vector<const ug_expression*> values_;  // by name
};

/// The features of a part, or those that made an object.
class ug_features final : public UG_FEATURES {
 public:
  /// In file order. Sketches and the like, which hosts never see as features, are left out.
  ug_features(ug_part& part, const std::vector<ug_feat_base*>& features, bool is_of_part);

  // Holds the members of hole packages too, which the lists for hosts leave out.
  const std::vector<ug_feat_base*>& features() const { return features_; }
  /// Null for an id that none of them has.
  ug_feat_base* find(std::uint32_t id) const;
  /// The list as hosts get it who want the features themselves: without the holes of hole packages.
  UG_FEATURE_ITERATOR* for_host();
  /// The same, and without those that have no place in the history.
  UG_FEATURE_ITERATOR* history_for_host();

  // Lists the ids of the same features as for_host, in the same order.
  UG_FEAT_ITERATOR* GetIterator() override;
  // For a part the table covers all its expressions, for an object only those that its features
  // use.
  UG_FEAT_PARM_ITERATOR* GetParameterIterator() override;
  // 0xFFFFFFFF when there is no such feature or the lookup fails.
  std::uint32_t GetBodyEntryValue(std::uint32_t id) override;
  // The record is the entity that owns the feature. Null for an unknown id.
  UG_ENTITY* GetFeatureRecord(std::uint32_t id) override;
  // Null can mean an unknown id as well as a feature without a body.
  UG_ENTITY* GetBody(std::uint32_t id) override;
  // Null for an unknown id. The feature makes the list itself.
  UG_ITERATOR* GetEdges(std::uint32_t id) override;
  UG_ITERATOR* GetFaces(std::uint32_t id) override;
  UG_MATRIX4X4* GetTransform(std::uint32_t id) override;
  // Falls back to the inherited timestamp where the feature has none of its own. For an unknown id
  // it returns -1 and sets 0.
  std::int32_t GetTimestamp(std::uint32_t id, std::uint32_t& timestamp) override;
  // The flag is 1 for a feature with an unusual status, else 0. It is also 0 for an unknown id, so
  // the return value has to be looked at first.
  std::int32_t GetStatusFlag(std::uint32_t id, std::uint32_t& flag) override;
  std::int32_t GetName(std::uint32_t id, char*& name) override;
  std::int32_t GetType(std::uint32_t id, std::uint32_t& code) override;
  // A return of 1 doesn't promise a next feature: next is 0 for an instance of an array, which
  // stands outside the history, and 0xFFFFFFFF after the last feature.
  std::int32_t GetNextFeature(std::uint32_t id, std::uint32_t& next) override;
  // Marks its ends as GetNextFeature does: 0 for an instance, 0xFFFFFFFF before the first feature.
  std::int32_t GetPreviousFeature(std::uint32_t id, std::uint32_t& previous) override;
  // Answers 1, which means success in the other calls, without looking at anything.
  std::int32_t Reserved1() override { return 1; }
  std::int32_t Reserved2() override { return 1; }

  // The type of the record picks the features that can answer: those whose class derives from
  // gives of that type. Others lead to -1 and a cleared record. This holds for each call below
  // that passes no code to give.
  std::int32_t GetBlockParameters(std::uint32_t id, UG_BLOCK_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetCylinderParameters(std::uint32_t id, UG_CYLINDER_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetSphereParameters(std::uint32_t id, UG_SPHERE_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetConeParameters(std::uint32_t id, UG_CONE_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetHoleParameters(std::uint32_t id, UG_HOLE_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetHolePackageParameters(std::uint32_t id, UG_HOLE_PACKAGE_PARAMETERS& to) override {
    return give(id, to);
  }
  std::int32_t GetSlotParameters(std::uint32_t id, UG_SLOT_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetRectangularPadParameters(std::uint32_t id, UG_RECT_PAD_PARAMETERS& to) override {
    return give(id, to);
  }
  std::int32_t GetGeneralPadParameters(std::uint32_t id, UG_GENERAL_FORM_PARAMETERS& to) override {
    // General pads and general pockets fill the same type of record, so here the type alone can't
    // tell them apart and the code has to.
    return give(id, to, UG_FEATURE_CODE_GENERAL_PAD);
  }
  std::int32_t GetPocketParameters(std::uint32_t id, UG_POCKET_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetGeneralPocketParameters(std::uint32_t id, UG_GENERAL_FORM_PARAMETERS& to) override {
    return give(id, to, UG_FEATURE_CODE_GENERAL_POCKET);
  }
  std::int32_t GetGrooveParameters(std::uint32_t id, UG_GROOVE_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetBossParameters(std::uint32_t id, UG_BOSS_PARAMETERS& to) override { return give(id, to); }
  // Tells which of the four calls for sweep parameters below fits the feature. The type counts
  // only with a return of 1, which needs a feature of kind UG_FEATURE_CODE_SWEEP.
  std::int32_t GetSweepType(std::uint32_t id, std::int32_t& type) override;
  std::int32_t GetExtrudedParameters(std::uint32_t id, UG_EXTRUDED_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetRevolvedParameters(std::uint32_t id, UG_REVOLVED_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetCableParameters(std::uint32_t id, UG_CABLE_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetSweptParameters(std::uint32_t id, UG_SWEPT_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetThickenSheetParameters(std::uint32_t id, UG_THICKEN_SHEET_PARAMETERS& to) override {
    return give(id, to);
  }
  std::int32_t GetUdfParameters(std::uint32_t id, UG_UDF_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetDraftParameters(std::uint32_t id, UG_DRAFT_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetChamferParameters(std::uint32_t id, UG_CHAMFER_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetEdgeBlendParameters(std::uint32_t id, UG_EDGE_BLEND_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetFaceBlendParameters(std::uint32_t id, UG_FACE_BLEND_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetHollowParameters(std::uint32_t id, UG_HOLLOW_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetThreadParameters(std::uint32_t id, UG_THREAD_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetBooleanParameters(std::uint32_t id, UG_BOOLEAN_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetDatumPlane(std::uint32_t id, UG_ENTITY*& plane) override {
    // A datum is handed out as an entity and not as a record of numbers, so the kind is checked by
    // its code instead of by a type.
    return give_datum(id, plane, UG_FEATURE_CODE_DATUM_PLANE);
  }
  std::int32_t GetOffsetParameters(std::uint32_t id, UG_OFFSET_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetScaleParameters(std::uint32_t id, UG_SCALE_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetRectangularArrayParameters(std::uint32_t id, UG_RECTANGULAR_ARRAY_PARAMETERS& to) override {
    return give(id, to);
  }
  std::int32_t GetCircularArrayParameters(std::uint32_t id, UG_CIRCULAR_ARRAY_PARAMETERS& to) override {
    return give(id, to);
  }
  // Instances are missing from the history but not from the index by id, so their parameters can
  // be had like those of other features.
  std::int32_t GetInstanceParameters(std::uint32_t id, UG_FEATURE_INSTANCE_PARAMETERS& to) override {
    return give(id, to);
  }
  std::int32_t GetMirrorSetParameters(std::uint32_t id, UG_MIRROR_SET_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetMirrorParameters(std::uint32_t id, UG_MIRROR_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetBrepBody(std::uint32_t id, UG_ENTITY*& body) override;
  std::int32_t GetSewParameters(std::uint32_t id, UG_SEW_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetTrimSheetParameters(std::uint32_t id, UG_TRIM_SHEET_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetPromotionParameters(std::uint32_t id, UG_PROMOTION_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetLinkedBodyParameters(std::uint32_t id, UG_LINKED_BODY_PARAMETERS& to) override {
    return give(id, to);
  }
  std::int32_t GetPointSetParameters(std::uint32_t id, UG_POINT_SET_PARAMETERS& to) override { return give(id, to); }
  std::int32_t GetFeatureGroupParameters(std::uint32_t id, UG_FEATURE_GROUP_PARAMETERS& to) override {
    return give(id, to);
  }
  std::int32_t GetDatumCsys(std::uint32_t id, UG_ENTITY*& csys) override {
    return give_datum(id, csys, UG_FEATURE_CODE_DATUM_CSYS);
  }
  std::int32_t GetDatumAxis(std::uint32_t id, UG_ENTITY*& axis) override {
    return give_datum(id, axis, UG_FEATURE_CODE_DATUM_AXIS);
  }
  std::int32_t GetDatumPoint(std::uint32_t id, UG_ENTITY*& point) override {
    return give_datum(id, point, UG_FEATURE_CODE_POINT);
  }
  UG_ITERATOR* GetFeatureBodies(std::uint32_t id) override;
  // Answers -1 for each id and leaves the host's record untouched, whereas give clears it first.
  std::int32_t GetResizeFaceParameters(std::uint32_t, UG_RESIZE_FACE_PARAMETERS*) override { return -1; }
  std::int32_t GetPatternFeatureParameters(std::uint32_t id, UG_PATTERN_FEATURE_PARAMETERS& to) override {
    return give(id, to);
  }
  std::int32_t GetPatternInstanceParameters(std::uint32_t id, UG_PATTERN_INSTANCE_PARAMETERS& to) override {
    return give(id, to);
  }
  std::int32_t GetPatternGeometryParameters(std::uint32_t id, UG_PATTERN_GEOMETRY_PARAMETERS& to) override {
    return give(id, to);
  }

 private:
  /// Looks something up for a host; -1 when that fails.
  template <class Operation>
  std::int32_t answer(std::uint32_t id, Operation operation) const;
  /// Fills the record of a kind. A record that serves several kinds is asked for by the code of one.
  template <class Record>
  std::int32_t give(std::uint32_t id, Record& to, UG_FEATURE_CODE code = UG_FEATURE_CODE_OTHER) const;
  // Sets the datum to null first, and fills it only if the feature is of exactly this kind.
  std::int32_t give_datum(std::uint32_t id, UG_ENTITY*& datum, UG_FEATURE_CODE code) const;
  // Works on a copy, so features_ and the index by id keep the members and their ids can still be
  // asked for.
  std::vector<ug_feat_base*> without_members_of_packages() const;

  // Gives the loading lock, the expressions and the transforms. It is only referred to, so the
  // part has to outlive this object.
  ug_part& part_;
  // Decides where GetParameterIterator looks for expressions.
  const bool is_of_part_;
  std::vector<ug_feat_base*> features_;  // in file order
  // Sorted by signed id, as find needs it. A second list, because the order of features_ is the
  // one that hosts see.
  std::vector<ug_feat_base*> by_id_;     // the same ones
  /// The history. Instances of arrays stand outside it, and features can share a timestamp: then the last one has it.
  std::map<std::int32_t, ug_feat_base*> by_timestamp_;
  // Made when a host asks for them.
  lazy<ug_feat_iterator> ids_;
  // Both are made from features_, which stays the same after the constructor, so they can't go out
  // of date.
  lazy<ug_feature_iterator> for_host_, history_for_host_;
  lazy<ug_feat_parm_iterator> values_;
};

}  // namespace kelmug
