/*
 * Declares the feature that ties faces, tolerances, control frames, datums and the instances that
 * draw them together behind one host interface. Its members fill in two steps: read_record takes
 * them from the record and resolves most links, then join_parent and name_target add what depends
 * on other features and datums. Getters that need more than a stored member build it later into
 * the lazy members. The structures for hosts partly share one tolerance value by pointer, so a
 * change through one of them can show in another.
 */
#pragma once

#include <kelmug/gdt.h>

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "gdt/tolerance.h"
#include "objects/entity.h"
#include "objects/hand_out.h"
#include "objects/iterator.h"
#include "objects/lazy.h"

namespace kelmug {

// Just pointers to these are held, so declarations are enough here.
class ug_face_set;
class ug_tol_datum;
class ug_tol_fcf;
class ug_tolerance_instance;

/// Faces with all that is toleranced on them. The load reads what links features with each other; the rest is put
/// together when a host asks.
class ug_tol_feature final : public host_object<UG_TYPE_GDT_FEATURE, UG_GDT_FEATURE, UG_INTERFACE_GDT_FEATURE> {
 public:
  // Fixed at construction. It decides what the calls about complex features report, while the
  // parent and the children themselves are linked the same way for each role.
  enum role : std::uint8_t { alone, complex, part_of_complex };

  explicit ug_tol_feature(role kind) : role_(kind) {}

  // --- tolerance_feature.cpp ---
  KELMUG_ERROR GetTypeCode(std::uint32_t& code) override { return hand_out(type_code_, code); }
  KELMUG_ERROR GetDefinition(UG_GDT_DEFINITION& definition) override;
  KELMUG_ERROR GetToleranceKinds(std::int32_t& count, std::uint32_t*& items) override;
  KELMUG_ERROR GetToleranceTexts(std::int32_t& count, UG_GDT_TEXT*& texts) override;
  KELMUG_ERROR GetStrings(std::uint32_t which, std::int32_t& count, char**& texts) override;
  KELMUG_ERROR GetToleranceValue(UG_GDT_TOLERANCE& tolerance) override;
  KELMUG_ERROR GetDirectedDimension(UG_GDT_DIRECTED_TOLERANCE& tolerance) override;
  // The same value under a second name of the interface.
  KELMUG_ERROR GetValueBlock(UG_GDT_TOLERANCE& tolerance) override { return GetToleranceValue(tolerance); }
  KELMUG_ERROR GetLimitsAndFits(UG_GDT_FIT& fit) override;
  KELMUG_ERROR GetToleranceBlock(UG_GDT_DEPTH_TOLERANCE& tolerance) override;
  KELMUG_ERROR GetThreadTolerance(UG_GDT_THREAD_TOLERANCE& tolerance) override;
  KELMUG_ERROR GetPointTarget(UG_GDT_TARGET& target) override;
  KELMUG_ERROR GetLineTarget(UG_GDT_TARGET_LINE& target) override;
  KELMUG_ERROR GetRectangularAreaTarget(UG_GDT_TARGET_AREA& target) override;
  KELMUG_ERROR GetCircularAreaTarget(UG_GDT_TARGET_AREA& target) override;
  KELMUG_ERROR GetCylindricalAreaTarget(UG_GDT_TARGET_LINE& target) override;
  KELMUG_ERROR GetUserDefinedAreaTarget(UG_GDT_TARGET_SHAPE& target) override;
  UG_ITERATOR* GetLinkedObjects() override;
  UG_ITERATOR* GetDatums() override;
  UG_GDT_FEATURE* GetReferencedObject() override { return parent_; }
  UG_ITERATOR* GetFeatureList() override;
  // Narrower than GetReferencedObject: a feature that stands alone but refers to a parent gives it
  // there and null here.
  UG_GDT_FEATURE* GetParentFeature() override { return role_ == part_of_complex ? parent_ : nullptr; }
  UG_ITERATOR* GetSubfeatures() override { return role_ == complex ? GetFeatureList() : nullptr; }
  UG_ITERATOR* GetMasterModelFeatures() override;
  std::uint32_t GetReserved() override { return 0; }
  std::uint32_t GetNumber() override { return number_; }
  std::uint8_t GetStateFlag() override { return state_flag_; }
  std::uint8_t HasMasterModelReference() override { return is_from_master_model_; }
  // Compared as signed, so the initial 0xFFFFFFFF counts as -1 and means no number, as does 0.
  bool HasNumber() override { return static_cast<std::int32_t>(number_) > 0; }
  std::uint8_t IsComplexFeature() override { return role_ == complex; }
  std::uint8_t IsComplexSubfeature() override { return role_ == part_of_complex; }
  bool HasDatumReference() override;
  // Limits and fits are a way to give a size, so either kind counts.
  bool HasSizeTolerance() override { return has(UG_GDT_ITEM_SIZE) || has(UG_GDT_ITEM_LIMITS_AND_FITS); }
  bool HasDirectedDimension() override { return has(UG_GDT_ITEM_DIRECTED_DIMENSION); }
  bool HasWallThickness() override { return has(UG_GDT_ITEM_WALL_THICKNESS); }
  bool HasLimitsAndFits() override { return has(UG_GDT_ITEM_LIMITS_AND_FITS); }
  bool HasDepthTolerance() override { return has(UG_GDT_ITEM_DEPTH); }

  // --- tolerance_feature_display.cpp ---
  KELMUG_ERROR GetDimensionData(std::int32_t& count, UG_DIMENSION_DATA*& data) override;
  KELMUG_ERROR GetSymbolPlacements(std::int32_t& count, UG_SYMBOL_PLACEMENT*& placements) override;

  // Has to run before join_parent, which needs the face set and the parent link from it.
  void read_record(record_cursor& in) override;
  /// Finds the feature that it belongs to, once all are read.
  void join_parent();
  /// A datum names the first of the feature's targets.
  void name_target(const char* label);

  const ug_face_set* get_face_set() const { return face_set_; }
  const std::vector<ug_tol_feature*>& get_children() const { return children_; }
  bool is_from_master_model() const { return is_from_master_model_; }
  bool has_faces_of_parent() const;
  /// Whether its faces, or those on the other side of a dimension, know the feature.
  bool lies_on(bool own_faces) const { return !first_target_ && (own_faces || !directed_); }

 private:
  // tolerance_feature_record.cpp
  void read_definition(record_cursor& in);
  void read_datums(record_cursor& in);
  void read_instances(record_cursor& in);
  // Notes the kind of a tolerance and fills the structures for hosts from it; is_own tells one in
  // the feature's own record from a linked one.
  void take(const tolerance& read, bool is_own);

  bool has(std::uint32_t item) const;
  template <class Target>
  KELMUG_ERROR give_target(std::uint32_t item, Target& target) const;
  std::span<const std::uint32_t> all_faces() const;
  UG_GDT_DEFINITION whole_definition();
  std::vector<const char*> frame_texts() const;
  std::vector<UG_GDT_TEXT> all_texts();
  // Defined where the drawing is done. A shared pointer may hold the incomplete type here, because
  // its deleter is chosen where the object is made.
  struct display;
  const display& shown();

  const role role_;
  bool state_flag_ = false;
  bool is_from_master_model_ = false;
  std::uint32_t type_code_ = 0;
  std::uint32_t number_ = 0xFFFFFFFF;
  // Kept as a link until join_parent resolves it; -1 until the record is read.
  std::int32_t parent_link_ = -1;
  // Null without a parent, and also for a feature that has no face set.
  ug_tol_feature* parent_ = nullptr;
  ug_face_set* face_set_ = nullptr;
  // whole_definition copies this and adds the faces to the copy, so it stays as it was read.
  UG_GDT_DEFINITION definition_ = {};  // without faces
  // In the order of the record, with repeats: two tolerances or datums of one kind give two
  // entries.
  std::vector<std::uint32_t> items_;
  std::vector<ug_tol_feature*> children_;
  std::vector<ug_tol_fcf*> frames_;
  std::vector<ug_tol_datum*> datums_;
  // Once set, the feature counts as lying on no faces, and datums can name it.
  ug_tol_datum* first_target_ = nullptr;  // among the datums
  std::vector<ug_tolerance_instance*> instances_;
  // Stays null when the record has none, or one of a kind that is skipped there.
  std::unique_ptr<tolerance> own_tolerance_;
  std::vector<const ug_tol_feat_tolerance*> tolerances_;
  struct target_name {
    ug_tol_datum* target;
    const char* label;  // of the datum that names it
  };
  std::vector<target_name> target_names_;

  // What hosts get of the tolerances. The values belong to this feature alone.
  UG_GDT_TOLERANCE* value_ = nullptr;
  // The tolerance and faces inside are pointers into the segment; join_parent writes through them
  // once the other side is known.
  std::optional<UG_GDT_DIRECTED_TOLERANCE> directed_;
  std::optional<UG_GDT_FIT> fit_;
  std::optional<UG_GDT_THREAD_TOLERANCE> thread_;
  // Holds its numbers itself, unlike the fit and the directed dimension, which point to a
  // tolerance value.
  std::optional<UG_GDT_DEPTH_TOLERANCE> depth_;

  // These are put together from the members above, and nothing here clears them again. The members
  // have to be final before a host asks for the first time.
  lazy<UG_GDT_DEFINITION> whole_definition_;
  lazy<std::vector<UG_GDT_TEXT>> texts_;
  lazy<std::shared_ptr<const display>> display_;
  // One for each list that hosts can ask for, so that each keeps its own iterator.
  lazy<ug_iterator> frame_list_, datum_list_, child_list_, related_list_;
};

}  // namespace kelmug
