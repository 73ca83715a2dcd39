// Unit, work view, grid and backgrounds of a part, and its preferences of display.
#pragma once

#include <kelmug/settings.h>

#include <cstdint>

#include "part/display_settings.h"

namespace kelmug {

// Keeps nothing but the unit; the other answers are looked up in the part's data at each call. It
// holds a plain reference, so the part must outlive it.
class ug_part_displayproperties final : public UG_PART_DISPLAYPROPERTIES {
 public:
  explicit ug_part_displayproperties(ug_part& part) : part_(part) {}

  // Until this is called the unit is millimetres.
  void set_inch(bool inch) { inch_ = inch; }

  std::uint32_t GetUnits() override { return inch_ ? UG_INCHES : UG_MILLIMETRES; }
  std::uint32_t GetWorkLayer() override;
  double GetScale() override { return 1.0; }
  std::uint32_t GetGridMode() override { return stored().grid.mode; }
  std::uint8_t IsGridFlagA() override { return stored().grid.flag_a; }
  std::uint8_t IsGridFlagB() override { return stored().grid.flag_b; }
  void GetBackground(UG_BACKGROUND& background) override { background = stored().background; }

  // --- drafting/answers.cpp ---
  const char* GetWorkViewMode() override;
  const char* GetViewDependentViewName() override;
  const char* GetCurrentLayoutName() override;
  KELMUG_ERROR GetWorkView(UG_ENTITY*& view) override;
  const char* GetWorkViewName() override;
  std::uint32_t GetWorkViewCode() override;

 private:
  // Gives defaults when there is nothing to read, so callers need no check. Don't keep the
  // reference: it may be to those defaults, and a later call can give the stored settings instead.
  const display_settings& stored() const { return display_settings::of(part_); }

  ug_part& part_;
  bool inch_ = false;
};

// Like the display properties, it holds only a reference to the part and asks for the stored
// values each time.
class ug_part_preferences final : public UG_PART_PREFERENCES {
 public:
  explicit ug_part_preferences(ug_part& part) : part_(part) {}

  std::uint8_t HasColorPair() override { return stored().has_color_pair; }
  KELMUG_ERROR GetPairColorA(UG_COLOR*& color) override;
  KELMUG_ERROR GetPairColorB(UG_COLOR*& color) override;
  // The array needs room for three values. Null is accepted, for a host that only wants the code.
  KELMUG_ERROR GetLineWidths(std::uint32_t* widths) override;
  KELMUG_ERROR GetColor(UG_COLOR*& color) override;

 private:
  const display_settings& stored() const { return display_settings::of(part_); }
  // Shared by the three colour getters, which name the index they want by a member pointer.
  KELMUG_ERROR give(std::int32_t display_settings::*which, UG_COLOR*& color) const;

  ug_part& part_;
};

}  // namespace kelmug
