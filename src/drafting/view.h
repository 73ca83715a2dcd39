// Views of the model and of sheets: one class, told by the kind that the file keeps.
//
// A part can have a thousand views, and a view can name a hundred thousand objects. So a view keeps what is its own, and
// which objects it shows is read from its record when a host asks.
#pragma once

#include <kelmug/views.h>

#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

#include "drafting/objects_in_view.h"
#include "drafting/view_style.h"
#include "objects/entity.h"
#include "objects/iterator.h"
#include "objects/layers.h"
#include "objects/lazy.h"
#include "objects/listed_objects.h"

namespace kelmug {

class ug_section_plane;

class ug_view_base final : public ug_entity_details, public UG_DRAFTING_VIEW, public UG_MODELING_VIEW {
 public:
  ug_view_base();
  ~ug_view_base() override;

  std::int32_t GetType() override { return UG_TYPE_VIEW; }
  void* as_interface(UG_INTERFACE wanted) override;
  bool is_in_list_of(std::int32_t type) const override;
  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;

  /// Kinds of views as files tell them. All others stand on sheets.
  enum stored_kind : std::int32_t { of_model = 7, of_sheet = 10, of_section = 17 };
  std::int32_t get_view_kind() const { return kind_; }
  bool is_modeling_view() const { return kind_ == of_model || kind_ == of_section; }

  // --- what sheets tell of it ---
  /// False when it lies on a sheet already: a damaged file can name it on thousands, or again and again.
  bool set_drawing_position(double x, double y) {
    if (std::exchange(is_on_sheet_, true)) return false;
    position_[0] = x;
    position_[1] = y;
    return true;
  }
  /// It shows a piece of a broken view, and stands on no sheet by itself.
  void set_break_view() { is_break_view_ = true; }
  bool is_break_view() const { return is_break_view_; }

  // --- for views of both kinds ---
  const char* GetName() override { return ug_entity_details::GetName(); }
  KELMUG_ERROR GetViewType(std::uint32_t& kind) override;
  KELMUG_ERROR GetAxes(double* axes) override;
  KELMUG_ERROR GetCenter(double* point) override;
  KELMUG_ERROR GetBounds(double* bounds) override;

  // --- for views of the model ---
  UG_SECTION_PLANE* GetSectionPlane() override;
  UG_MATRIX* GetMatrix() override;
  KELMUG_ERROR SavePreviewImage(const ug_wchar* path) override;
  KELMUG_ERROR GetPreviewImage(std::uint32_t& size, char*& bytes) override;
  std::uint8_t IsWorkView() override;
  KELMUG_ERROR GetDistance2(double& distance) override;
  KELMUG_ERROR GetDistance1(double& distance) override;
  KELMUG_ERROR GetReversedAxes(double* axes) override;
  KELMUG_ERROR GetEyePoint(double* point) override;
  KELMUG_ERROR IsPerspective(std::uint32_t& value) override;
  KELMUG_ERROR GetPerspectiveDistance(double& distance) override;
  KELMUG_ERROR GetDisplaySettings(UG_MODELING_VIEW_DISPLAY_SETTINGS*& settings) override;

  // --- for views on sheets ---
  KELMUG_ERROR GetDrawingPosition(double* point) override;
  KELMUG_ERROR GetViewPoint(double* point) override;
  KELMUG_ERROR GetScale(double& scale) override;
  KELMUG_ERROR GetViewStyle(UG_DRAFTING_VIEW_STYLE*& style) override;
  UG_COMPONENT* GetComponent() override;
  UG_PART* GetPart() override;
  UG_ITERATOR* GetViewBreaks() override;
  std::uint32_t GetBoundaryType() override;
  KELMUG_ERROR GetBoundarySegments(std::uint32_t& count, UG_BOUNDARY_SEGMENT*& segments) override;

  // --- view_members.cpp ---
  KELMUG_ERROR GetNumPmiObjects(std::uint32_t& count) override;
  UG_ENTITY* GetPmiObject(std::int32_t index) override;
  KELMUG_ERROR GetEntities(std::uint32_t filter, UG_ITERATOR*& entities) override;
  KELMUG_ERROR GetReferencedComponents(UG_ITERATOR*& components) override;
  KELMUG_ERROR GetReferencedObjects(UG_ITERATOR*& objects) override;
  std::uint32_t GetNumMembers() override;
  KELMUG_ERROR GetMember(std::int32_t index, UG_ENTITY*& member) override;
  /// The sheet that it lies on; null for none.
  ug_entity* get_drawing();

  // --- camera.cpp ---
  void GetLights(UG_VIEW_LIGHTING& lighting) override;
  UG_CAMERA_DATA* GetCameraData() override;

  // --- view_edits.cpp ---
  KELMUG_ERROR GetViewDependentEdits(UG_ENTITY* entity, std::uint32_t& count, UG_VIEW_EDIT*& edits) override;
  KELMUG_ERROR GetCurveKind(UG_ENTITY* entity, std::uint32_t& kind) override;

  /// How it looks on a sheet; null for a view that isn't on one.
  ug_drafting_viewstyle* get_view_style();
  /// Code of how it is drawn, as stored.
  std::int32_t get_rendering_style() const;
  std::int32_t get_matrix_link() const { return matrix_; }
  /// Objects that it cuts, and the bodies that it shows in their place.
  struct cut_object {
    std::int32_t object;
    std::int32_t body;
  };
  std::vector<cut_object> get_cut_objects() const;

 private:
  stored_fields fields() const;
  stored_fields view() const { return fields().object("view"); }
  stored_fields parameters() const { return view().object("parameters"); }
  void mark_section_bodies(record_cursor& in);
  std::vector<UG_BOUNDARY_SEGMENT>& boundary_segments();
  objects_in_view* shown(std::uint32_t filter);
  ug_iterator& members();
  KELMUG_ERROR give_references(std::int32_t type, UG_ITERATOR*& list);
  bool is_registered(ug_entity& curve, std::int32_t curve_kind) const;

  std::int32_t kind_ = -1;
  std::int32_t matrix_ = -1;  // object index
  bool is_break_view_ = false;
  bool is_on_sheet_ = false;
  double position_[2] = {};

  // Read or made when a host asks.
  mutable lazy<stored_object> fields_;
  lazy<std::unique_ptr<ug_section_plane>> section_plane_;
  lazy<ug_modeling_view_display_settings> display_settings_;
  lazy<ug_drafting_viewstyle> style_;
  lazy<std::vector<UG_BOUNDARY_SEGMENT>> boundary_;
  lazy<objects_in_view> shown_[UG_VIEW_GEOMETRY + 2];  // by filter; the last list has the PMI
  lazy<ug_iterator> members_;
  lazy<ug_iterator> breaks_;
  listed_objects handed_out_;
};

}  // namespace kelmug
