// Images that a part file holds beside the part's data: those of drawings, those shown in the model, and those of display
// materials.
#pragma once

#include <kelmug/types.h>

#include <cstdint>
#include <string_view>

#include "format/container.h"

namespace kelmug {

class part_file;

enum image_store { images_of_drawings, images_of_display, images_of_materials, colors_of_materials };
enum image_format : std::uint32_t { png_image = 0, jpg_image = 1, tif_image = 2 };

/// 0, or 16 when the file has no image of that name.
KELMUG_ERROR read_image(const part_file& part, image_store store, const char* name, file_bytes& image);
/// Writes an image to the path with the ending of its format: 0, 12 or 16.
KELMUG_ERROR save_image(const part_file& part, image_store store, const char* name, std::uint32_t format,
                        const ug_wchar* path);

}  // namespace kelmug
