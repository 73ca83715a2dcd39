// Pictures on sheets and in the model. Their bytes stand in streams of the part file, which are read when a host asks.
#pragma once

#include <kelmug/drawings.h>
#include <kelmug/settings.h>

#include <cstdint>

#include "annotations/drafted.h"
#include "annotations/view_plane.h"
#include "objects/hand_out.h"
#include "part/images.h"

namespace kelmug {

/// What both kinds of pictures can tell.
class ug_stored_image : public host_object<UG_TYPE_RASTER_IMAGE, UG_RASTER_IMAGE, UG_INTERFACE_RASTER_IMAGE> {
 public:
  std::uint32_t GetImageFormat() override { return format_; }
  KELMUG_ERROR SaveImage(const ug_wchar* path) override;
  KELMUG_ERROR GetImageBytes(std::uint32_t& size, char*& bytes) override;
  KELMUG_ERROR GetSize(double& first, double& second) override;
  KELMUG_ERROR GetOrigin(double* point) override;

  // Called by the drafting image that shows the picture, in the order height, width.
  void set_size(double first, double second) {
    size_[0] = first;
    size_[1] = second;
  }

 protected:
  // Each kind names its store once, here; the name is then looked up in that store for saving and
  // for handing out bytes.
  explicit ug_stored_image(image_store store) : store_(store) {}

  const image_store store_;
  // Null until a record gives a name. It points to text held elsewhere and is not freed here.
  const char* name_ = nullptr;
  // Stays PNG unless the record gives a format that the reading code accepts.
  std::uint32_t format_ = UG_IMAGE_PNG;
  double size_[2] = {};
  point3 origin_ = {};
};

/// A picture that was placed on a sheet. Its size and place stand with the drafting image that shows it.
class ug_annot_image_data final : public ug_stored_image {
 public:
  ug_annot_image_data() : ug_stored_image(images_of_drawings) {}
  void read_record(record_cursor& in) override;
  // Needed because the place of a picture on a sheet stands in another object's record, which is
  // read apart from this one.
  void set_origin(const point3& origin) { origin_ = origin; }

  // Returns the error without touching the parameter, unlike the getters for points and colors,
  // which write zeros as well.
  KELMUG_ERROR GetPositionCode(std::uint32_t&) override { return KELMUG_DATA_NOT_AVAILABLE; }
  KELMUG_ERROR GetPositionPoint(double* point) override { return give_nothing(point); }
  KELMUG_ERROR GetFlag(std::uint32_t&) override { return KELMUG_DATA_NOT_AVAILABLE; }
  KELMUG_ERROR GetValue(double& value) override;
  KELMUG_ERROR GetColorSource(std::uint32_t&) override { return KELMUG_DATA_NOT_AVAILABLE; }
  KELMUG_ERROR GetColorB(double* color) override { return give_nothing(color); }
  KELMUG_ERROR GetColorA(double* color) override { return give_nothing(color); }
  KELMUG_ERROR GetColorMode(std::uint32_t&) override { return KELMUG_DATA_NOT_AVAILABLE; }
  KELMUG_ERROR GetModeColor(double* color) override { return give_nothing(color); }
  KELMUG_ERROR GetModeValue(std::uint32_t& value) override;
  // Goes through GetModeValue and therefore writes 0xFFFFFFFF along with the error.
  KELMUG_ERROR GetCode(std::uint32_t& code) override { return GetModeValue(code); }

 private:
  // Writes a zero vector and returns the error, so that a host which ignores the result still
  // reads defined numbers.
  static KELMUG_ERROR give_nothing(double* numbers);
};

/// A picture in the model.
class ug_annot_raster_image final : public ug_stored_image {
 public:
  ug_annot_raster_image() : ug_stored_image(images_of_display) {}
  void read_record(record_cursor& in) override;

  KELMUG_ERROR GetPositionCode(std::uint32_t& code) override { return hand_out(position_code_, code); }
  KELMUG_ERROR GetPositionPoint(double* point) override;
  KELMUG_ERROR GetFlag(std::uint32_t& value) override { return hand_out(flag_, value); }
  KELMUG_ERROR GetValue(double& value) override { return hand_out(value_, value); }
  KELMUG_ERROR GetColorSource(std::uint32_t& source) override { return hand_out(color_source_, source); }
  KELMUG_ERROR GetColorB(double* color) override;
  KELMUG_ERROR GetColorA(double* color) override;
  KELMUG_ERROR GetColorMode(std::uint32_t& mode) override { return hand_out(color_mode_, mode); }
  KELMUG_ERROR GetModeColor(double* color) override;
  KELMUG_ERROR GetModeValue(std::uint32_t& value) override;
  KELMUG_ERROR GetCode(std::uint32_t& code) override { return hand_out(static_cast<std::uint32_t>(code_), code); }

 private:
  // Numbering for hosts, which GetColorSource hands out as it is; the codes in the record differ.
  enum color_source : std::uint32_t { no_color, own_colors, colors_of_part };
  void read_source(const stored_fields& file);
  // The second parameter is the preferences' getter for the same color, which lets GetColorA and
  // GetColorB share one body.
  KELMUG_ERROR give_color(const point3& own, KELMUG_ERROR (UG_PART_PREFERENCES::*of_part)(UG_COLOR*&), double* color);

  // From 0 to 9. Only 9 makes position_point_ count; with other codes GetPositionPoint gives zeros
  // and an error.
  std::uint32_t position_code_ = 0;
  std::uint32_t flag_ = 0;
  std::uint32_t color_source_ = no_color;
  // From 0 to 2. Only 2 gives the mode color a meaning.
  std::uint32_t color_mode_ = 0;
  std::uint32_t mode_value_ = 0;
  // The -1 for "none stored" reaches a host as 0xFFFFFFFF, the same answer that pictures on sheets
  // give.
  std::int32_t code_ = -1;
  double value_ = 0;
  point3 position_point_ = {};
  // In the order of the record: first the mode color, then color A, then color B.
  point3 colors_[3] = {};
};

/// Shows a picture on a sheet.
class ug_annot_image final
    : public host_object<UG_TYPE_DRAFTING_IMAGE, UG_DRAFTING_IMAGE, UG_INTERFACE_DRAFTING_IMAGE, ug_drafted> {
 public:
  void read_record(record_cursor& in) override;
  KELMUG_ERROR GetImage(UG_ENTITY*& image) override;

 private:
  // Not owned, and null when the link leads to no picture.
  ug_stored_image* image_ = nullptr;
};

}  // namespace kelmug
