#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace kelmug::bench {

/// Runs this program once more with these arguments, upon which it has to call `report_peak_memory`, and gives what
/// that reports: only a fresh process takes as much as a host does.
std::int64_t peak_memory(std::vector<std::string> arguments);

/// Runs something and reports the most memory that it used at one time beyond what was used before, in bytes. Counted
/// are the pages that were written to and that no file backs: neither the page cache, nor the program itself, nor room
/// that was allocated and never touched. With a sanitizer, which has an allocator of its own, the figure means nothing.
void report_peak_memory(const std::function<void()>& run);

}  // namespace kelmug::bench
