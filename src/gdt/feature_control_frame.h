#pragma once

#include <kelmug/gdt.h>

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "annotations/drafted.h"

namespace kelmug {

class ug_tol_feat_drf_single;

/// A control frame of a tolerance feature. Those of annotations have a class of their own, and another record.
class ug_tol_fcf final : public host_object<UG_TYPE_GDT_FCF, UG_GDT_FCF, UG_INTERFACE_GDT_FCF, ug_drafted> {
 public:
  KELMUG_ERROR GetInfo(UG_GDT_FCF_INFO& info) override;
  KELMUG_ERROR GetFrameZones(std::int32_t& count, UG_GDT_ZONE*& zones, UG_GDT_ZONE_MODIFIERS*& modifiers) override;
  KELMUG_ERROR GetDatumReferences(std::int32_t& count, UG_GDT_DATUM_FRAME*& frames) override;
  KELMUG_ERROR GetZoneData(std::uint32_t& mode, UG_GDT_VALUE& outside) override;
  KELMUG_ERROR GetStrings(std::uint32_t which, std::int32_t& count, char**& texts) override;
  std::uint8_t IsComposite() override { return is_composite_; }

  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;

  /// Of both rows, as "POS|DIA0.05(M)|A|". Empty for none.
  const std::array<const char*, 2>& get_texts() const { return texts_; }
  /// What it draws in the model, with these texts in its first text. Used under the loading lock.
  UG_DIMENSION_DATA draw(std::span<const char* const> lines);

 private:
  void read_rows(record_cursor& in);
  /// Gives its text.
  std::string read_row(record_cursor& in, std::size_t index);
  void read_drawn_rows(record_cursor& in);
  UG_GDT_ZONE_MODIFIERS read_modifiers(record_cursor& in, const ug_class_descriptor* zone_class);
  UG_GDT_UNIT_BASIS read_unit_basis(record_cursor& in, int count);
  UG_GDT_PROJECTED_ZONE read_projected_zone(record_cursor& in);
  void set_default_offset(const UG_GDT_ZONE& zone);

  bool is_composite_ = false;
  bool has_second_row_ = false;  // also of a frame whose rows are drawn, but not told
  std::int32_t matrix_ = -1;     // object indexes; -1 for none
  std::int32_t point_ = -1;
  std::int32_t text_data_ = -1;
  std::array<std::int32_t, 4> added_texts_ = {-1, -1, -1, -1};  // of a user, on each side
  double text_width_ = 0;
  std::array<const char*, 2> texts_ = {"", ""};
  std::array<UG_GDT_FRAME, 2> rows_ = {};
  std::vector<ug_tol_feat_drf_single*> datum_frames_;
  std::vector<std::uint32_t> modifier_kinds_;
  UG_GDT_FRAME* frames_ = nullptr;  // copies for hosts; null when rows are only drawn
  std::optional<std::uint32_t> offset_mode_;
  std::optional<UG_GDT_VALUE> offset_;
};

}  // namespace kelmug
