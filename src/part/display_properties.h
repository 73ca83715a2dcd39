// Unit, work view and backgrounds of a part.
#pragma once

#include <kelmug/part.h>

#include <array>
#include <cstdint>
#include <cstring>

namespace kelmug {

class ug_part;

class ug_part_displayproperties final : public UG_PART_DISPLAYPROPERTIES {
 public:
  explicit ug_part_displayproperties(ug_part& part);

  void set_inch(bool inch) { inch_ = inch; }
  void set_grid(bool mode, bool flag_a, bool flag_b) {
    grid_mode_ = mode;
    grid_flag_a_ = flag_a;
    grid_flag_b_ = flag_b;
  }

  std::uint32_t GetUnits() override { return inch_ ? 1 : 0; }
  const char* GetWorkViewMode() override { return "Model"; }
  const char* GetViewDependentViewName() override { return "Not Available"; }
  const char* GetCurrentLayoutName() override { return nullptr; }
  KELMUG_ERROR GetWorkView(UG_ENTITY*& view) override;
  const char* GetWorkViewName() override { return nullptr; }
  std::uint32_t GetWorkLayer() override;
  double GetScale() override { return 1.0; }
  std::uint32_t GetGridMode() override { return grid_mode_; }
  std::uint8_t IsGridFlagA() override { return grid_flag_a_; }
  std::uint8_t IsGridFlagB() override { return grid_flag_b_; }
  std::uint32_t GetWorkViewCode() override { return 0; }
  void GetBackground(UG_BACKGROUND& background) override { background = background_; }

 private:
  ug_part& part_;
  bool inch_ = false;
  bool grid_mode_ = true;
  bool grid_flag_a_ = false;
  bool grid_flag_b_ = false;
  UG_BACKGROUND background_;
};

}  // namespace kelmug
