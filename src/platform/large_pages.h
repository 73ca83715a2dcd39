// Fresh memory costs time for every page of it that is touched: large blocks take fewer, larger ones.
#pragma once

#include <cstddef>

namespace kelmug {

/// Asks for large pages where the system gives them on request; small blocks stay as they are. Call it before the
/// memory is written.
void prefer_large_pages(void* memory, std::size_t size);

}  // namespace kelmug
