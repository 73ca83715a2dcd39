// Images that a part file holds beside the part's data: those of drawings, those shown in the model, those of display
// materials, and previews of views and sheets.
#pragma once

#include <kelmug/drawings.h>

#include <cstdint>
#include <cstring>
#include <span>

#include "format/container.h"
#include "objects/host_memory.h"

namespace kelmug {

class ug_part;

enum image_store {
  images_of_drawings,
  images_of_display,
  images_of_materials,
  colors_of_materials,
  previews_of_views,
  previews_of_sheets
};

/// 0, or 16 when the file has no image of that name.
KELMUG_ERROR read_image(ug_part& part, image_store store, const char* name, file_bytes& image);
/// Writes an image to the path with the ending of its format, a `UG_IMAGE_FORMAT`: 0, 12 or 16.
KELMUG_ERROR save_image(ug_part& part, image_store store, const char* name, std::uint32_t format, const ug_wchar* path);

/// Copies bytes for the host, who releases them.
inline void give_bytes(std::span<const std::uint8_t> from, std::uint32_t& size, char*& bytes) {
  bytes = host_array<char>(from.size());
  std::memcpy(bytes, from.data(), from.size());
  size = static_cast<std::uint32_t>(from.size());
}

}  // namespace kelmug
