/*
 * Advises Linux to back the whole 2 MiB pages inside a block with huge pages, and does nothing
 * elsewhere.
 */
#include "platform/large_pages.h"

#if defined(__linux__)
#include <sys/mman.h>

#include <cstdint>
#endif

namespace kelmug {

#if defined(__linux__)
void prefer_large_pages(void* memory, std::size_t size) {
  constexpr std::size_t large_page = std::size_t{2} << 20;
  if (size < 2 * large_page) return;
  auto* bytes = static_cast<std::byte*>(memory);
  // Distance to the next 2 MiB boundary, by unsigned wraparound: address 0x300000 gives 0x100000,
  // an aligned one 0.
  const std::size_t to_first = -reinterpret_cast<std::uintptr_t>(memory) % large_page;
  const std::size_t pages = (size - to_first) / large_page;
  ::madvise(bytes + to_first, pages * large_page, MADV_HUGEPAGE);  // only a wish: without it all goes on as before
}
#else
void prefer_large_pages(void*, std::size_t) {}
#endif

}  // namespace kelmug
