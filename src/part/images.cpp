#include "part/images.h"

#include <string>

#include "format/release.h"
#include "objects/part_file.h"
#include "platform/written_file.h"

namespace kelmug {
namespace {

/// Names of streams have up to 31 characters. Of a longer one the end is left, behind a hash of the whole.
std::string stream_name(std::string_view name) {
  constexpr std::size_t longest = 31;
  if (name.size() <= longest) return std::string(name);
  std::uint32_t hash = 0;
  for (const char character : name) hash = hash * 31 + static_cast<std::uint8_t>(character);
  const std::string digits = std::to_string(hash);
  return digits + std::string(name.substr(name.size() - (longest - digits.size())));
}

std::string path_in(const part_file& part, image_store store, const char* image) {
  const std::string name = stream_name(image);
  if (store == images_of_materials) return "materialsTif/" + name;
  if (store == colors_of_materials) return "materialsXML/" + name;
  if (store == previews_of_views) return "images/model_views/" + name;
  if (store == previews_of_sheets) return "images/drawings/" + name + "/preview";
  const bool is_of_display = store == images_of_display && part.get_version_code() >= shared_schemas;
  return (is_of_display ? "display/images/" : "drafting/images/") + name;
}

}  // namespace

KELMUG_ERROR read_image(const part_file& part, image_store store, const char* name, file_bytes& image) try {
  if (!name || part.is_byte_swapped()) return KELMUG_PREVIEW_NOT_FOUND;
  stored_stream stream;
  const bool found = part.container().find_stream(path_in(part, store, name), stream);
  if (!found || stream.size == 0) return KELMUG_PREVIEW_NOT_FOUND;
  image = part.container().read(stream, 0, stream.size);
  return KELMUG_OK;
} catch (const read_error&) {
  return KELMUG_PREVIEW_NOT_FOUND;
}

KELMUG_ERROR save_image(const part_file& part, image_store store, const char* name, std::uint32_t format,
                        const ug_wchar* path) {
  const bool is_full_path = path && !folder_of(path).empty();  // hosts mean no image for the folder they run in
  if (!is_full_path || !has_folder(path)) return KELMUG_INVALID_OUTPUT_PATH;
  file_bytes image;
  if (const KELMUG_ERROR error = read_image(part, store, name, image)) return error;
  const std::string_view ending = format == UG_IMAGE_PNG ? ".png" : format == UG_IMAGE_TIFF ? ".tif" : ".jpg";
  return write_file(wide_string(path).append(ending.begin(), ending.end()), image.span());
}

}  // namespace kelmug
