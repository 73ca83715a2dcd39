// An entry of a part's colour table.
#pragma once

#include <kelmug/part.h>

namespace kelmug {

class ug_color final : public UG_COLOR {
 public:
  /// Components run from 0 to 1, as stored.
  ug_color(double red, double green, double blue, const char* name, std::uint32_t index)
      : red_(to_byte(red)), green_(to_byte(green)), blue_(to_byte(blue)), index_(index), name_(name) {}

  double GetRed() override { return red_; }
  double GetGreen() override { return green_; }
  double GetBlue() override { return blue_; }
  std::uint32_t GetIndex() override { return index_; }
  const char* GetName() override { return name_; }

 private:
  static std::uint8_t to_byte(double component) {
    const double scaled = component * 255.0 + 0.5;
    return scaled >= 1.0 ? scaled < 256.0 ? static_cast<std::uint8_t>(scaled) : 255 : 0;  // 0 for what is no number
  }

  std::uint8_t red_, green_, blue_;
  std::uint32_t index_;
  const char* name_;
};

}  // namespace kelmug
