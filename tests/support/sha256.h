// Long data are compared with known ones by their hash.
#pragma once

#include <cstdint>
#include <span>
#include <string>

namespace kelmug::test {

/// 64 hexadecimal digits.
std::string sha256(std::span<const std::uint8_t> bytes);

}  // namespace kelmug::test
