// Notes, labels, symbols, centerlines and control frames: one class, told by its stored class which of them it is.
#pragma once

#include <kelmug/annotations.h>

#include <cstdint>
#include <memory>
#include <vector>

#include "annotations/annotation_kind.h"
#include "annotations/drafted.h"
#include "objects/hand_out.h"
#include "objects/lazy.h"
#include "objects/part_file.h"
#include "objects/put_together.h"

namespace kelmug {

struct drawn_annotation;

class ug_annotation final : public host_object<UG_TYPE_ANNOTATION, UG_ANNOTATION, UG_INTERFACE_ANNOTATION, ug_drafted> {
 public:
  explicit ug_annotation(const annotation_kind& kind) : kind_(kind) {}

  std::int32_t GetSubType() override;
  std::uint16_t GetLayer() override;
  std::uint8_t GetDisplayStatus() override;
  bool is_in_list_of(std::int32_t) const override;
  void read_record(record_cursor& in) override;

  // --- annotation.cpp ---
  UG_MATRIX* GetMatrix() override;
  void GetOrigin(double* point) override;
  void GetModelOrigin(double* point) override;
  std::int32_t GetTextBlockCount() override;
  void GetTextBlocks(UG_TEXT_BLOCK*& blocks) override;
  std::int32_t GetLeaderCount() override;
  KELMUG_ERROR GetLeaders(std::int32_t& count, UG_LEADER_DATA*& leaders) override;
  UG_LINE_GEOMETRY* GetLineGeometry() override;
  KELMUG_ERROR GetPolylines(std::int32_t& count, UG_POLYLINE*& lines) override;
  KELMUG_ERROR GetArcs(std::int32_t& count, UG_ANNOTATION_ARC*& arcs) override;
  std::int32_t GetTerminatorCount() override;
  void GetTerminators(UG_TERMINATOR*& terminators) override;
  std::int32_t GetIdSymbolShape() override;
  double GetIdSymbolValue() override;
  KELMUG_ERROR GetSymbolPlacements(std::int32_t& count, UG_SYMBOL_PLACEMENT*& placements) override;
  KELMUG_ERROR GetGdtKind(std::uint32_t& kind) override;
  KELMUG_ERROR GetLabelPosition(std::uint32_t& position) override;

  // --- symbols.cpp, weld.cpp ---
  KELMUG_ERROR GetIdSymbolData(UG_ID_SYMBOL_DATA& symbol) override;
  KELMUG_ERROR GetWeldData(UG_WELD_DATA& weld) override;
  KELMUG_ERROR GetUserSymbolData(UG_USER_SYMBOL_DATA& symbol) override;
  KELMUG_ERROR GetDatumTargetData(UG_DATUM_TARGET_DATA& target) override;

  // --- centerline.cpp, edge_condition.cpp, control_frame.cpp, surface_finish.cpp ---
  KELMUG_ERROR GetCenterline(UG_ANNOTATION_CENTERLINE*& centerline) override;
  KELMUG_ERROR GetEdgeCondition(UG_ANNOTATION_EDGE_CONDITION*& condition) override;
  KELMUG_ERROR GetFcf(UG_ANNOTATION_FCF*& frame) override;
  KELMUG_ERROR GetSurfaceFinish(UG_ANNOTATION_SURFACE_FINISH*& finish) override;

  // --- shown_answers.cpp ---
  const char* GetProductDefinitionName() override;
  std::uint32_t GetProductDefinitionNumber() override;
  KELMUG_ERROR IsSuppressed(std::uint8_t& is_suppressed) override;
  KELMUG_ERROR GetBackgroundFill(std::uint8_t& is_filled, UG_COLOR*& color) override;
  KELMUG_ERROR GetAssociatedObjects(std::int32_t& count, UG_ASSOCIATED_OBJECT*& objects) override;

  const annotation_kind& kind() const { return kind_; }
  /// All that it draws; null when it can't be read, and while it is being read. `row` tells how many annotations, each of
  /// which needs the texts of the next one, led to this one.
  const drawn_annotation* content(int row = 0);

 private:
  /// What only one kind of annotations has besides, such as a control frame; null when it can't be read.
  template <class Detail>
  Detail* detail() noexcept {
    return static_cast<Detail*>(put_together(*this, detail_, [&] { return std::make_shared<Detail>(*this); }));
  }

  const annotation_kind kind_;
  bool is_complete_ = true;  // the file has more of it than a mark
  lazy<std::shared_ptr<const drawn_annotation>> drawn_;
  lazy<std::shared_ptr<void>> detail_;
  lazy<std::vector<UG_ASSOCIATED_OBJECT>> geometry_;  // for which it holds
};

}  // namespace kelmug
