// Long data are compared with known ones by their hash.
#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace kelmug::test {

/// 64 hexadecimal digits.
std::string sha256(std::span<const std::uint8_t> bytes);
inline std::string sha256(std::string_view text) {
  return sha256({reinterpret_cast<const std::uint8_t*>(text.data()), text.size()});
}

}  // namespace kelmug::test
