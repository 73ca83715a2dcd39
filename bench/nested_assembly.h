#pragma once

#include <filesystem>

namespace kelmug::bench {

/// Makes five levels of real assemblies in a new folder and gives the file at the top. 23 files have some 23,000
/// components.
std::filesystem::path write_nested_assembly(const std::filesystem::path& folder);

}  // namespace kelmug::bench
