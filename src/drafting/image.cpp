/*
 * Fills pictures from their records and answers hosts about them. A picture holds a name, a store
 * and a format, and its bytes are looked up by name at each request. One on a sheet gets its size
 * and origin from the drafting image that shows it, which writes them while its own record is
 * read. One in the model reads its origin, colors and codes itself and takes its name from a file
 * path.
 */
#include "drafting/image.h"

#include <algorithm>
#include <cstring>
#include <string_view>

#include "annotations/leader.h"
#include "format/text.h"
#include "part/part.h"

namespace kelmug {

// --- Both kinds ---

KELMUG_ERROR ug_stored_image::SaveImage(const ug_wchar* path) {
  return save_image(part(), store_, name_, path, ending_of(format_));
}

KELMUG_ERROR ug_stored_image::GetImageBytes(std::uint32_t& size, char*& bytes) {
  return give_image(part(), store_, name_, size, bytes);
}

KELMUG_ERROR ug_stored_image::GetSize(double& first, double& second) {
  // For a picture shown on a sheet the first number is the height and the second the width, as the
  // drafting image passes them in that order.
  first = size_[0];
  second = size_[1];
  return KELMUG_OK;
}

KELMUG_ERROR ug_stored_image::GetOrigin(double* point) {
  give_vector(origin_, point);
  return KELMUG_OK;
}

// --- Those of sheets ---

void ug_annot_image_data::read_record(record_cursor& in) {
  std::vector<field_value> values;
  read_layers(in, values);
  const stored_fields stored(values);
  name_ = stored.text("image_name");
  // The cast turns a negative code into a huge number, so one comparison refuses both ends. A
  // refused code leaves the format at PNG.
  const auto format = static_cast<std::uint32_t>(stored.integer("image_format"));
  if (format <= UG_IMAGE_TIFF) format_ = format;
}

KELMUG_ERROR ug_annot_image_data::GetValue(double& value) {
  value = 0;
  return KELMUG_DATA_NOT_AVAILABLE;
}

KELMUG_ERROR ug_annot_image_data::GetModeValue(std::uint32_t& value) {
  // All bits set tells "no value" where a 0 could be a real one. GetCode of this class answers the
  // same way.
  value = 0xFFFFFFFF;
  return KELMUG_DATA_NOT_AVAILABLE;
}

KELMUG_ERROR ug_annot_image_data::give_nothing(double* numbers) {
  give_vector(point3{}, numbers);
  return KELMUG_DATA_NOT_AVAILABLE;
}

void ug_annot_image::read_record(record_cursor& in) {
  read_head(in);
  std::vector<field_value> values;
  read_own_layers(in, values);
  const stored_fields own(values);
  image_ = as<ug_stored_image>(segment().object_at(own.link("image_data")));
  // Without a drawn height the picture keeps its size and origin, but GetImage can still give it.
  if (!image_ || !own.has("drawn_height")) return;
  // The picture's own record is asked for before size and place are written into it. If several
  // images share a picture, the last one read decides both.
  segment().read_on_demand(*image_);
  image_->set_size(own.number("drawn_height"), own.number("drawn_width"));
  // Only the kind for sheets takes its origin from here; a picture in the model keeps the one from
  // its own record. A missing point gives zeros.
  if (auto* data = as<ug_annot_image_data>(image_)) {
    data->set_origin(position_of(segment(), own.link("point")).value_or(point3{}));
  }
}

KELMUG_ERROR ug_annot_image::GetImage(UG_ENTITY*& image) { return hand_out_known(image_, image); }

// --- Those in the model ---

void ug_annot_raster_image::read_record(record_cursor& in) {
  in.head(*this);
  std::vector<field_value> values;
  read_own_layers(in, values);
  const stored_fields own(values);
  // A point that is not made of exactly three numbers leaves the field at zero.
  const auto set_point = [&](field_name name, point3& to) {
    if (const std::vector<double> point = own.numbers(name); point.size() == 3) to = point_at(point.data());
  };
  // Codes outside 0 to largest are ignored and the field keeps its 0: a position code of 12 is
  // dropped, while 9 is taken.
  const auto set_code = [&](field_name name, std::int32_t largest, std::uint32_t& to) {
    const std::int32_t code = own.integer(name);
    if (code >= 0 && code <= largest) to = static_cast<std::uint32_t>(code);
  };
  set_point("image_origin", origin_);
  set_point("position_point", position_point_);
  value_ = own.number("image_value");
  set_code("position_code", 9, position_code_);
  set_code("image_flag", 1, flag_);
  set_code("color_mode", 2, color_mode_);
  const std::int32_t source = own.integer("color_source");
  // The stored codes 2 and 4 are renumbered to the enum's 1 and 2; all others mean no color.
  color_source_ = source == 2 ? own_colors : source == 4 ? colors_of_part : no_color;
  // The test keeps a missing code, which stays -1, apart from a stored 0.
  if (own.has("image_code")) code_ = own.integer("image_code");
  mode_value_ = static_cast<std::uint32_t>(own.integer("mode_value"));
  const std::vector<std::int32_t> colors = own.integers("image_colors");
  // Deals out up to nine numbers as three colors: number 5 goes to colors_[1][2]. Further ones are
  // ignored, and missing ones stay 0.
  for (std::size_t i = 0; i < std::min<std::size_t>(colors.size(), 9); ++i) colors_[i / 3][i % 3] = colors[i];
  read_source(stored_object(segment(), own.link("image_file")));
}

/// The picture is named after the file from which it was taken.
void ug_annot_raster_image::read_source(const stored_fields& file) {
  const char* path = file.text("image_path");
  const char* separator = path ? std::strrchr(path, '\\') : nullptr;
  constexpr std::size_t longest = 255;
  // Without a backslash, or with a path of more than 255 characters, the picture gets no name and
  // its format stays PNG.
  if (!separator || std::strlen(path) > longest) return;
  // Points into the stored path instead of copying it, so that text has to outlive the picture. A
  // path that ends in \wood.tif gives the name wood.tif and the format TIFF.
  name_ = separator + 1;
  const char* dot = std::strrchr(name_, '.');
  const std::string_view extension = dot ? dot : "";
  if (same_name(extension, ".jpg")) format_ = UG_IMAGE_JPEG;
  if (same_name(extension, ".tif")) format_ = UG_IMAGE_TIFF;
}

KELMUG_ERROR ug_annot_raster_image::GetPositionPoint(double* point) {
  constexpr std::uint32_t own_point = 9;
  const bool has_point = position_code_ == own_point;
  give_vector(has_point ? position_point_ : point3{}, point);
  return has_point ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
}

KELMUG_ERROR ug_annot_raster_image::give_color(const point3& own,
                                               KELMUG_ERROR (UG_PART_PREFERENCES::*of_part)(UG_COLOR*&),
                                               double* color) {
  // Uses the picture's own color, or asks the part through the getter passed in, or gives zeros.
  // The numbers are written in each case, but without a color source the result says that they do
  // not apply. If the preferences yield no color, the answer is zeros with KELMUG_OK.
  return guarded(KELMUG_READ_FAILED, [&] {
    point3 found = {};
    if (color_source_ == own_colors) found = own;
    if (color_source_ == colors_of_part) {
      UG_PART_PREFERENCES* preferences = nullptr;
      UG_COLOR* stored = nullptr;
      if (part().GetPartPreferences(preferences) == KELMUG_OK && preferences) (preferences->*of_part)(stored);
      if (stored) found = {stored->GetRed(), stored->GetGreen(), stored->GetBlue()};
    }
    give_vector(found, color);
    return color_source_ == no_color ? KELMUG_TYPE_NOT_APPLICABLE : KELMUG_OK;
  });
}

KELMUG_ERROR ug_annot_raster_image::GetColorA(double* color) {
  return give_color(colors_[1], &UG_PART_PREFERENCES::GetPairColorA, color);
}
KELMUG_ERROR ug_annot_raster_image::GetColorB(double* color) {
  return give_color(colors_[2], &UG_PART_PREFERENCES::GetPairColorB, color);
}

KELMUG_ERROR ug_annot_raster_image::GetModeColor(double* color) {
  const bool has_color = color_mode_ == 2;
  give_vector(has_color ? colors_[0] : point3{}, color);
  return has_color ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
}

KELMUG_ERROR ug_annot_raster_image::GetModeValue(std::uint32_t& value) {
  // Asks for more than GetModeColor does: mode 2 alone is not enough when the colors come from the
  // part.
  const bool has_value = color_mode_ == 2 && color_source_ != colors_of_part;
  value = has_value ? mode_value_ : 0xFFFFFFFF;
  return has_value ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
}

}  // namespace kelmug
