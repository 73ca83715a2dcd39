// Arrangements of views on the screen.
#pragma once

#include <kelmug/views.h>

#include <cstdint>
#include <vector>

#include "objects/entity.h"
#include "objects/lazy.h"

namespace kelmug {

class ug_view_base;

// What content() hands to the getters of ug_layout_base. Until somebody fills it, it describes an
// empty layout: no members, no work view and UG_LAYOUT_OTHER as the arrangement.
struct layout_content {
  struct member {
    double bounds[4] = {};
    ug_view_base* view = nullptr;
  };
  std::vector<member> members;
  // GetNumViews gives this number and not the size of members, so whoever fills the struct has to
  // set both.
  std::uint32_t view_count = 0;
  std::uint32_t arrangement = UG_LAYOUT_OTHER;
  ug_view_base* work_view = nullptr;
  bool shows_sheets = false;
  bool has_cache = false;  // it was on the screen
};

class ug_layout_base final : public host_object<UG_TYPE_LAYOUT, UG_LAYOUT, UG_INTERFACE_LAYOUT> {
 public:
  // Takes no more than the head from the record. Arrangement, number of views and the sheet flag
  // come through content() when somebody asks.
  void read_record(record_cursor& in) override { in.head(*this); }

  const char* GetName() override { return ug_entity_details::GetName(); }
  std::uint32_t GetArrangement() override { return content().arrangement; }
  std::uint8_t IsCurrent() override;
  // Answers from shows_sheets; whether work_view is set plays no part here.
  std::uint8_t GetWorkViewFlag() override { return content().shows_sheets; }
  std::uint32_t GetNumViews() override { return content().view_count; }
  const char* GetViewName(std::int32_t index) override;
  KELMUG_ERROR GetView(std::int32_t index, UG_ENTITY*& view) override;
  KELMUG_ERROR GetViewBounds(std::int32_t index, double* bounds) override;
  KELMUG_ERROR GetWorkView(UG_ENTITY*& view) override;
  KELMUG_ERROR GetWorkViewEntity(UG_ENTITY*& view) override { return GetWorkView(view); }
  const char* GetWorkViewName() override;
  const char* GetName2() override { return GetName(); }

  const layout_content& content() noexcept;

 private:
  lazy<layout_content> content_;
};

/// Numbers of the screen as files have them run from -32000 to 32000.
constexpr double part_of_screen(double stored) { return (stored + 32000.0) / 64000.0; }

}  // namespace kelmug
