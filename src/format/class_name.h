// Names of stored classes. Files hold hundreds and the reader knows hundreds, so each carries its hash: names known to
// the reader are hashed when it is compiled.
#pragma once

#include <bit>
#include <cstddef>
#include <cstdint>
#include <cstring>
#include <string_view>
#include <type_traits>

namespace kelmug {

constexpr std::uint32_t hash_text(std::string_view text) {
  const auto word_at = [&](std::size_t at, std::size_t count) {
    std::uint64_t word = 0;
    if (!std::is_constant_evaluated() && std::endian::native == std::endian::little && count == 8) {
      std::memcpy(&word, text.data() + at, 8);
      return word;
    }
    for (std::size_t i = count; i-- > 0;) word = word << 8 | static_cast<unsigned char>(text[at + i]);
    return word;
  };
  std::uint64_t hash = text.size();
  const auto mix = [&](std::uint64_t word) {
    hash = (hash ^ word) * 0x9E3779B97F4A7C15u;
    hash ^= hash >> 32;
  };
  std::size_t at = 0;
  for (; text.size() - at >= 8; at += 8) mix(word_at(at, 8));
  if (at < text.size()) mix(at > 0 ? word_at(text.size() - 8, 8) : word_at(0, text.size()));
  return static_cast<std::uint32_t>(hash);
}

/// Since NX 5 names of classes and schemas begin with "UGS::".
constexpr std::string_view without_prefix(std::string_view name) {
  return name.starts_with("UGS::") ? name.substr(5) : name;
}

struct class_name {
  std::string_view text;
  std::uint32_t hash = 0;

  constexpr class_name() = default;
  constexpr explicit class_name(std::string_view name) : text(name), hash(hash_text(name)) {}
  template <std::size_t Size>
  constexpr class_name(const char (&name)[Size]) : class_name(std::string_view(name, Size - 1)) {}

  constexpr bool empty() const { return text.empty(); }
  friend constexpr bool operator==(const class_name& a, const class_name& b) {
    return a.hash == b.hash && a.text == b.text;
  }
};

}  // namespace kelmug
