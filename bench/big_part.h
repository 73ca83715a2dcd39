#pragma once

#include <cstddef>
#include <filesystem>

namespace kelmug::bench {

/// Writes a part with that many points, lines and matrices. Kernel data, which a load doesn't touch, make up the rest of
/// the size, as in real parts.
void write_big_part(const std::filesystem::path& path, int objects, std::size_t size);

}  // namespace kelmug::bench
