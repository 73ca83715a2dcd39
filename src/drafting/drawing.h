/*
 * Declares a sheet with its size, flags and views, as a host can ask for them. The simple getters
 * return fields that the reading methods filled, while images and sheet data are fetched by the
 * methods in the source file.
 */
#pragma once

#include <kelmug/drawings.h>

#include <vector>

#include "objects/entity.h"

namespace kelmug {

class ug_view_base;

/// A drawing sheet.
class ug_drawing final : public host_object<UG_TYPE_DRAWING, UG_DRAWING, UG_INTERFACE_DRAWING> {
 public:
  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;
  void take_nested(record_cursor& in, const nested_record& record) override;

  // The class must be named here: without it the call would find this same method and never end.
  const char* GetName() override { return ug_entity_details::GetName(); }
  std::int32_t GetNumViews() override { return static_cast<std::int32_t>(views_.size()); }
  UG_DRAFTING_VIEW* GetView(std::int32_t index) override;
  KELMUG_ERROR GetViewEntity(std::int32_t index, UG_ENTITY*& view) override;
  UG_ENTITY* GetSheetView() override;
  std::uint8_t IsCurrent() override;
  std::uint32_t GetSheetFlag1() override { return flag1_; }
  std::uint32_t GetSheetFlag2() override { return flag2_; }
  double GetSheetSize2() override { return size2_; }
  double GetSheetSize1() override { return size1_; }
  KELMUG_ERROR SavePreviewImage(const ug_wchar* path) override;
  KELMUG_ERROR GetPreviewImage(std::uint32_t& size, char*& bytes) override;
  KELMUG_ERROR SaveQafData(const ug_wchar* path) override;
  KELMUG_ERROR GetQafData(std::uint32_t& size, char*& bytes) override;

 private:
  // Points to views without owning them. GetView takes its index into this list.
  std::vector<ug_view_base*> views_;
  ug_view_base* sheet_view_ = nullptr;
  // The values that both flags keep when the record has no area for them.
  std::uint8_t flag1_ = 1;
  std::uint8_t flag2_ = 0;
  double size1_ = 0;
  double size2_ = 0;
};

}  // namespace kelmug
