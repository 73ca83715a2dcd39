/*
 * Copies the input, puts a fresh XXH32 hash where a walk over the directory finds its place, and
 * writes the copy to a file. Input whose directory can't be followed is written unchanged. The
 * next call in the same process overwrites the file.
 */
#include "part_input.h"

#define XXH_INLINE_ALL
#include <unistd.h>
#include <xxhash.h>

#include <cstring>
#include <filesystem>
#include <fstream>
#include <vector>

namespace kelmug::fuzz {
namespace {

constexpr std::size_t hashed_from = 25;
constexpr std::size_t directory_at = 31;
constexpr std::size_t header_size = 540;

/// Where the hash stands, or 0 when the directory in front of it can't be followed.
std::size_t find_hash(const std::vector<std::uint8_t>& bytes) {
  if (bytes.size() < directory_at + 4 || std::memcmp(bytes.data(), "SPLMSSTR", 8) != 0) return 0;
  const auto u32 = [&](std::size_t at) {
    std::uint32_t value = 0;
    std::memcpy(&value, bytes.data() + at, 4);
    return value;
  };
  std::size_t at = directory_at + 4;
  for (std::uint32_t entries = u32(directory_at); entries > 0; --entries) {
    // Each step moves at least 20 bytes on, so even a huge entry count ends here once the bytes
    // run out.
    if (at + 4 > bytes.size() || u32(at) > bytes.size()) return 0;
    at += 4 + u32(at) + 16;
  }
  // Without entries the hash stands at 35 + 2 + 540 = 577, so 0 is free to mean none.
  const std::size_t hash = at + 2 + header_size;
  return hash + 4 <= bytes.size() ? hash : 0;
}

}  // namespace

std::basic_string<ug_wchar> write_part_file(std::span<const std::uint8_t> bytes) {
  std::vector<std::uint8_t> repaired(bytes.begin(), bytes.end());
  if (const std::size_t at = find_hash(repaired)) {
    const XXH32_hash_t hash = XXH32(repaired.data() + hashed_from, at - hashed_from, 0);
    std::memcpy(repaired.data() + at, &hash, 4);
  }
  const std::filesystem::path memory = "/dev/shm";
  const auto folder = std::filesystem::exists(memory) ? memory : std::filesystem::temp_directory_path();
  const auto path = folder / ("kelmug-fuzz-" + std::to_string(getpid()) + ".prt");
  // The temporary stream closes at the end of this statement, before the path is returned.
  std::ofstream(path, std::ios::binary)
      .write(reinterpret_cast<const char*>(repaired.data()), static_cast<std::streamsize>(repaired.size()));
  return path.string<ug_wchar>();
}

}  // namespace kelmug::fuzz
