/*
 * Finds the streams that hold a part's images and gives them out as bytes, as host memory or as a
 * written file. Both give_image and save_image go through read_image, which first tries the path
 * built from the shortened name and then the list of moved streams. A stream that is absent, empty
 * or unreadable ends as KELMUG_PREVIEW_NOT_FOUND.
 */
#include "part/images.h"

#include <map>
#include <string>
#include <string_view>

#include "format/release.h"
#include "objects/guard.h"
#include "objects/host_memory.h"
#include "part/part.h"
#include "platform/written_file.h"

namespace kelmug {
namespace {

/// Names of streams have up to 31 characters. Of a longer one the end is left, behind a hash of the whole. Images of
/// materials have another one, which `moved_streams` knows.
std::string stream_name(std::string_view name) {
  constexpr std::size_t longest = 31;
  if (name.size() <= longest) return std::string(name);
  // The hash wraps at 32 bits and so has ten digits at most, which leaves at least 21 characters
  // of the name. A name of 40 characters with a ten-digit hash keeps its last 21, 31 in all. The
  // cast makes characters above 127 count the same whether char is signed or not.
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
  // Parts before shared_schemas have their display images in the same folder as those of drawings.
  const bool is_of_display = store == images_of_display && part.get_version_code() >= shared_schemas;
  return (is_of_display ? "display/images/" : "drafting/images/") + name;
}

/// Gives the value of an attribute, of which `begin` is the name and what follows it. Empty for none.
std::string_view value_in(std::string_view tag, std::string_view begin) {
  // The name passed in ends with the opening quote, so the value runs up to the next quote.
  // Without a closing one it is the rest of the tag.
  const std::size_t place = tag.find(begin);
  if (place == tag.npos) return {};
  tag.remove_prefix(place + begin.size());
  return tag.substr(0, tag.find('"'));
}

/// Streams that couldn't have their own names. A list of all streams tells where they are, in XML.
class moved_streams final : public part_data {
 public:
  // The list can be made from a part that is open but not loaded.
  static constexpr bool needs_load = false;

  explicit moved_streams(ug_part& part) {
    stored_stream stream;
    if (!part.container().find_stream("qafmetadata", stream)) return;
    try {
      const file_bytes bytes = part.container().read(stream, 0, stream.size);
      std::string_view rest(reinterpret_cast<const char*>(bytes.data.get()), bytes.size);
      while (!rest.empty()) {
        // The search starts at 1 to pass the bracket that the rest begins with. A piece therefore
        // has at least one character, and the loop comes to an end.
        const std::string_view tag = rest.substr(0, rest.find('<', 1));
        // The space before each name keeps it from matching the end of a longer attribute name.
        const std::string_view path = value_in(tag, " unmappedLocation=\""), place = value_in(tag, " location=\"");
        // Streams that kept their place aren't stored. When a path occurs twice, the first entry
        // stays.
        if (!place.empty() && place != path) places_.emplace(path, place);
        rest.remove_prefix(tag.size());
      }
    } catch (const read_error&) {
      // Without the list they have no images.
    }
  }

  bool find(std::string path, const part_container& container, stored_stream& found) const {
    // The list is kept as raw XML, so the path is escaped to match its keys. The step after each
    // replacement passes the new ampersand, which would otherwise be found again without end.
    for (std::size_t at = 0; (at = path.find('&', at)) != path.npos; ++at) path.replace(at, 1, "&amp;");
    const auto known = places_.find(path);
    return known != places_.end() && container.find_stream(known->second, found);
  }

 private:
  std::map<std::string, std::string> places_;
};

}  // namespace

KELMUG_ERROR read_image(ug_part& part, image_store store, const char* name, file_bytes& image) try {
  if (!name || part.is_byte_swapped()) return KELMUG_PREVIEW_NOT_FOUND;
  const part_container& container = part.container();
  stored_stream stream;
  // The list is consulted when the first search fails, and with the full name, since it isn't
  // bound to 31 characters.
  const bool found = container.find_stream(path_in(part, store, stream_name(name)), stream) ||
                     part.data<moved_streams>().find(path_in(part, store, name), container, stream);
  if (!found || stream.size == 0) return KELMUG_PREVIEW_NOT_FOUND;
  image = container.read(stream, 0, stream.size);
  return KELMUG_OK;
} catch (const read_error&) {
  return KELMUG_PREVIEW_NOT_FOUND;
}

KELMUG_ERROR give_image(ug_part& part, image_store store, const char* name, std::uint32_t& size, char*& bytes) {
  size = 0;
  bytes = nullptr;
  return guarded(KELMUG_PREVIEW_NOT_FOUND, [&] {
    file_bytes image;
    if (const KELMUG_ERROR error = read_image(part, store, name, image)) return error;
    // The size is set after the copy, so a copy that throws leaves null and 0.
    bytes = reinterpret_cast<char*>(host_records(image.span()));
    size = static_cast<std::uint32_t>(image.size);
    return KELMUG_OK;
  });
}

KELMUG_ERROR save_image(ug_part& part, image_store store, const char* name, const ug_wchar* path,
                        std::string_view ending) {
  return guarded(KELMUG_INVALID_OUTPUT_PATH, [&] {
    // The path is tested before the image is read, so a bad path is reported even when the image
    // is missing too.
    if (!is_in_folder(path)) return KELMUG_INVALID_OUTPUT_PATH;
    file_bytes image;
    if (const KELMUG_ERROR error = read_image(part, store, name, image)) return error;
    return write_file(wide_string(path).append(ending.begin(), ending.end()), image.span());
  });
}

// Any format other than the two named gets the ending of JPEG.
std::string_view ending_of(std::uint32_t format) {
  return format == UG_IMAGE_PNG ? ".png" : format == UG_IMAGE_TIFF ? ".tif" : ".jpg";
}

}  // namespace kelmug
