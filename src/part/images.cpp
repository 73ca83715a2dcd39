#include "part/images.h"

#include <algorithm>
#include <string>
#include <string_view>

#include "format/release.h"
#include "objects/part_file.h"
#include "platform/written_file.h"

namespace kelmug {
namespace {

/// Names of streams have up to 31 characters. Of a longer one the end is left, behind a hash of the whole. Images of
/// materials have another one, which `moved_path` finds.
std::string stream_name(std::string_view name) {
  constexpr std::size_t longest = 31;
  if (name.size() <= longest) return std::string(name);
  std::uint32_t hash = 0;
  for (const char character : name) hash = hash * 31 + static_cast<std::uint8_t>(character);
  const std::string digits = std::to_string(hash);
  return digits + std::string(name.substr(name.size() - (longest - digits.size())));
}

std::string path_in(const part_file& part, image_store store, const std::string& name) {
  if (store == images_of_materials) return "materialsTif/" + name;
  if (store == colors_of_materials) return "materialsXML/" + name;
  if (store == previews_of_views) return "images/model_views/" + name;
  if (store == previews_of_sheets) return "images/drawings/" + name + "/preview";
  const bool is_of_display = store == images_of_display && part.get_version_code() >= shared_schemas;
  return (is_of_display ? "display/images/" : "drafting/images/") + name;
}

/// Where a stream is that couldn't have its own name. A list of all streams tells it, in XML; empty for none.
std::string moved_path(const part_container& container, std::string path) {
  stored_stream stream;
  if (!container.find_stream("qafmetadata", stream)) return {};
  const file_bytes bytes = container.read(stream, 0, stream.size);
  const std::string_view list(reinterpret_cast<const char*>(bytes.data.get()), bytes.size);
  for (std::size_t at = 0; (at = path.find('&', at)) != path.npos; ++at) path.replace(at, 1, "&amp;");
  const std::size_t own_place = list.find(" unmappedLocation=\"" + path + '"');
  if (own_place == list.npos) return {};
  std::string_view tag = list.substr(0, own_place);
  tag.remove_prefix(std::min(tag.rfind('<'), tag.size()));
  constexpr std::string_view attribute = " location=\"";
  const std::size_t begin = tag.find(attribute);
  if (begin == tag.npos) return {};
  tag.remove_prefix(begin + attribute.size());
  return std::string(tag.substr(0, tag.find('"')));
}

}  // namespace

KELMUG_ERROR read_image(const part_file& part, image_store store, const char* name, file_bytes& image) try {
  if (!name || part.is_byte_swapped()) return KELMUG_PREVIEW_NOT_FOUND;
  const part_container& container = part.container();
  stored_stream stream;
  const bool found = container.find_stream(path_in(part, store, stream_name(name)), stream) ||
                     container.find_stream(moved_path(container, path_in(part, store, name)), stream);
  if (!found || stream.size == 0) return KELMUG_PREVIEW_NOT_FOUND;
  image = container.read(stream, 0, stream.size);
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
