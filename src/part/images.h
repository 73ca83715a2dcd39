// Images that a part file holds beside the part's data: those of drawings, those shown in the model, those of display
// materials, and previews of views and sheets.
#pragma once

#include <kelmug/drawings.h>

#include <cstdint>
#include <string_view>

#include "format/container.h"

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
/// Copies an image for the host, who releases it.
KELMUG_ERROR give_image(ug_part& part, image_store store, const char* name, std::uint32_t& size, char*& bytes);
/// Writes an image to a path of the host: 0, 12 or 16.
KELMUG_ERROR save_image(ug_part& part, image_store store, const char* name, const ug_wchar* path,
                        std::string_view ending = {});
/// The ending of files of a `UG_IMAGE_FORMAT`.
std::string_view ending_of(std::uint32_t format);

}  // namespace kelmug
