// Unit, work view and backgrounds of a part.
#pragma once

#include <kelmug/part.h>

#include <array>
#include <cstdint>
#include <cstring>

namespace kelmug {

// A declaration is enough for a reference, and part.h itself includes this header.
class ug_part;

class ug_part_displayproperties final : public UG_PART_DISPLAYPROPERTIES {
 public:
  explicit ug_part_displayproperties(ug_part& part);

  // Called when the header has been parsed; until then the part counts as metric.
  void set_inch(bool inch) { inch_ = inch; }

  std::uint32_t GetUnits() override { return inch_ ? 1 : 0; }
  const char* GetWorkViewMode() override { return "Model"; }
  const char* GetViewDependentViewName() override { return "Not Available"; }
  const char* GetCurrentLayoutName() override { return nullptr; }
  KELMUG_ERROR GetWorkView(UG_ENTITY*& view) override;
  const char* GetWorkViewName() override { return nullptr; }
  std::uint32_t GetWorkLayer() override;
  double GetScale() override { return 1.0; }
  std::uint32_t GetGridMode() override { return 1; }
  std::uint8_t IsGridFlagA() override { return 0; }
  std::uint8_t IsGridFlagB() override { return 0; }
  std::uint32_t GetWorkViewCode() override { return 0; }
  // The host gets a copy, so its changes don't reach the part.
  void GetBackground(UG_BACKGROUND& background) override { background = background_; }

 private:
  // The part holds this object as a member and passes itself while it is still being built, so the
  // constructor must not use the part yet.
  ug_part& part_;
  bool inch_ = false;
  UG_BACKGROUND background_;
};

}  // namespace kelmug
