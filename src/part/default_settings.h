// What holds for objects unless they say otherwise.
#pragma once

#include <kelmug/settings.h>

#include <cstdint>
#include <map>

namespace kelmug {

// Values are fixed once made, and there are no setters: to change the defaults of a type, its
// entry in the map is replaced.
class ug_default_settings final : public UG_DEFAULT_SETTINGS {
 public:
  ug_default_settings() = default;
  ug_default_settings(std::uint32_t color, std::uint32_t font_code, std::uint32_t width)
      : color_(color), font_code_(font_code), width_(width) {}

  std::uint32_t GetColor() override { return color_; }
  std::uint32_t GetLineFont() override { return font_code_; }
  std::uint32_t GetLineWidth() override { return width_; }

 private:
  std::uint32_t color_ = 0;
  std::uint32_t font_code_ = 0;
  std::uint32_t width_ = 0;
};

/// Settings by type, and these besides.
using default_settings = std::map<std::int32_t, ug_default_settings>;
// Shares the key space of the map with the type numbers, so no type may be numbered -1, nor 1002
// as below.
constexpr std::int32_t defaults_of_all = -1;
constexpr std::int32_t defaults_of_sheets = 1002;

}  // namespace kelmug
