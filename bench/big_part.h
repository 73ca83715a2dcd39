#pragma once

#include <cstddef>
#include <filesystem>

namespace kelmug::bench {

/// Writes a part with that many points, lines and matrices. Beside them stand a preview image and kernel data, which
/// make up much of real parts and which a load doesn't touch.
void write_big_part(const std::filesystem::path& path, int objects, std::size_t kernel_data_size);

}  // namespace kelmug::bench
