// Pictures on sheets: those that were placed there, and those of the model.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "drafting/sheet_records.h"

namespace kelmug::test {
namespace {

// GetSize is expected to give 10 and then 20, so the height written here comes back first.
int add_image(part_builder& part, object_link picture, object_link point, int status = 3) {
  return add_object(part, "UGS::Annot::Image", "UGS::ANNOT_annotation", [=](record_builder& out) {
    write_annotation(out, 177, {.head = {.status = status}, .point = point, .width = 20, .height = 10});
    out.f32(0.1);
    out.link(picture);
    out.u8(7, 7, 7, 7);
  });
}

int add_picture_file(part_builder& part, const std::string& path, int layout) {
  return add_object(
      part, "UGS::Display::ImageData", "UGS::OM::VersionedObject",
      [&](record_builder& out) {
        // Layout 1 has nothing in front of the path, the others have two numbers.
        if (layout != 1) out.f64(0.1, 0.1);
        out.text(path);
      },
      layout);
}

/// A picture in the model. Codes are as stored.
struct made_picture {
  object_link file = {};
  int position_code = 9, flag = 1, color_source = 2, color_mode = 2;
};

// v is the layout, which decides what fields there are and where the file stands among them. The
// values 0.1 and 55555 and the links to -1 only hold places, but their number matters: one too few
// shifts what is read behind them.
void write_picture(record_builder& out, int v, const made_picture& picture) {
  const auto doubles = [&](int count) {
    for (; count > 0; --count) out.f64(0.1);
  };
  out.common_header();
  out.object_header(4);
  out.display_block();
  if (v < 10) doubles(2);
  out.f64(1, 2, 3);
  doubles(3 + 12);
  if (v <= 6) {
    doubles(9 + 3 + 2 + 2 + 2);
    if (v == 5) doubles(4);
    // The 0.75 is what GetValue gives. Layouts 3 and 4 have no place for it, and 0 is expected
    // there.
    if (v >= 5) doubles(12), out.f64(0.75), doubles(15);
    out.link(picture.file);
    if (v == 5) out.link(-1);
    out.i32(picture.position_code, picture.flag);
    out.no_links(3);
    // Layout 3 ends without these, so its pictures have no colour source, no mode and no 77 to
    // give back.
    if (v >= 4) out.i32(picture.color_source, 77, 55555, picture.color_mode, 55555, 55555);
  } else {
    doubles(3);
    if (v == 8) doubles(3);
    doubles(6);
    out.f64(0.75);
    if (v == 8) doubles(15);
    // The point for GetPositionPoint; pictures of earlier layouts are expected to give 0 instead.
    if (v >= 15) out.f64(4, 5, 6);
    out.link(picture.file);
    out.i32(picture.position_code);
    if (v >= 10) out.link(-1);
    out.i32(picture.flag, picture.color_source, 77, 55555, picture.color_mode, 55555);
    if (v <= 9) out.i32(55555, 55555);
    if (v >= 10) out.link(-1), out.i32(55555), out.no_links(6), out.i32(55555);
    // Comes back from GetModeValue, which gives 0 for the same picture in layouts below 12.
    if (v >= 12) out.i32(8);
    if (v == 15) out.i32(55555);
  }
  // Three colours of three bytes each: the one that begins with 10 is the mode colour, with 40
  // colour A and with 70 colour B.
  out.u8(10, 20, 30, 40, 50, 60, 70, 80, 90);
}

/// Status and first number of what an operation gives.
template <class Number>
std::string answer(UG_RASTER_IMAGE* image, KELMUG_ERROR (UG_RASTER_IMAGE::*get)(Number&)) {
  // 5 is a mark: where it turns up in an answer, the operation has left its result alone.
  Number value = 5;
  const KELMUG_ERROR status = (image->*get)(value);
  // The cast shows the highest unsigned number as -1.
  return std::to_string(status) + ":" + std::to_string(static_cast<std::int32_t>(value)) + " ";
}
std::string answer(UG_RASTER_IMAGE* image, KELMUG_ERROR (UG_RASTER_IMAGE::*get)(double*)) {
  double point[3] = {5, 5, 5};
  const KELMUG_ERROR status = (image->*get)(point);
  return std::to_string(status) + ":" + std::to_string(static_cast<int>(point[0])) + " ";
}

/// Codes and colours, in the order of the operations.
std::string describe(UG_RASTER_IMAGE* image) {
  using is = UG_RASTER_IMAGE;
  return answer(image, &is::GetPositionCode) + answer(image, &is::GetPositionPoint) + answer(image, &is::GetFlag) +
         answer(image, &is::GetColorSource) + answer(image, &is::GetColorB) + answer(image, &is::GetColorA) +
         answer(image, &is::GetColorMode) + answer(image, &is::GetModeColor) + answer(image, &is::GetModeValue) +
         answer(image, &is::GetCode);
}

// index_of_view counts the views of the part, whether or not a sheet lists them. Members of the
// view have to be images, as the result of the cast is used at once.
std::vector<UG_RASTER_IMAGE*> images_of(const opened_part& part, int index_of_view = 0) {
  std::vector<UG_RASTER_IMAGE*> images;
  UG_DRAFTING_VIEW* view = UG_DRAFTING_VIEW::cast(part.entities(UG_TYPE_DRAFTING_VIEW)->GetItem(index_of_view));
  for (std::uint32_t i = 0; i < view->GetNumMembers(); ++i) {
    UG_ENTITY *member = nullptr, *image = nullptr;
    view->GetMember(static_cast<std::int32_t>(i), member);
    EXPECT_EQ(UG_DRAFTING_IMAGE::cast(member)->GetImage(image), KELMUG_OK);
    images.push_back(UG_RASTER_IMAGE::cast(image));
  }
  return images;
}

TEST(images_of_sheets, have_places_and_colors_in_all_layouts) {
  for (const int layout : {3, 4, 5, 6, 7, 8, 9, 10, 12, 14, 15, 16}) {
    SCOPED_TRACE(layout);
    part_builder made({.version = 34});
    // Only the last part of this path is in the name of the stream that holds the bytes.
    const int file = add_picture_file(made, R"(C:\pictures\logo.JPG)", layout % 3);
    // Differs from the name of the stream only in the case of its letters and must not find it:
    // this picture is expected without bytes and as UG_IMAGE_PNG.
    const int other_file = add_picture_file(made, "logo.jpg", layout % 3);
    const int point = add_annotation_point(made, {7, 8, 9});
    const int placed = add_object(made, "UGS::Annot::ImageData", "UGS::OM::TaggedObject", [](record_builder& out) {
      out.text("stamp");
      out.no_text();
      out.f32(0.1, 0.1);
      out.u8(2);
    });
    made.main().set_class("UGS::Display::ImageBase", "UGS::RM_displayable_entity", layout);
    std::vector<int> pictures = {placed};
    for (const made_picture& picture :
         {made_picture{.file = file},
          made_picture{.file = other_file, .position_code = 10, .flag = 2, .color_source = 3, .color_mode = 1}}) {
      pictures.push_back(add_object(made, "UGS::Annot::RasterImage", "UGS::Display::ImageBase",
                                    [&](record_builder& out) { write_picture(out, layout, picture); }));
    }
    // Five images are added and the first three of them have to remain.
    std::vector<object_link> images;
    for (const int picture : pictures) images.push_back(add_image(made, picture, point));
    images.push_back(add_image(made, point, point));        // not a picture
    images.push_back(add_image(made, placed, point, 130));  // deleted
    add_sheet_view(made, {.areas = {link_area(0x28016381, images)}});
    add_sheet(made, {});
    made.add_stream("display/images/logo.JPG", {1, 2, 3});
    made.add_stream("drafting/images/stamp", {4});

    const opened_part part(made.build());
    const std::vector<UG_RASTER_IMAGE*> found = images_of(part);
    ASSERT_EQ(found.size(), 3U);
    constexpr std::uint32_t formats[] = {UG_IMAGE_TIFF, UG_IMAGE_JPEG, UG_IMAGE_PNG}, sizes[] = {1, 3, 0};
    // The placed picture lies at the annotation point, with x 7. Those of the model lie at their
    // own origin, with x 1, although their images link to the same point.
    constexpr int origins[] = {7, 1, 1};
    for (std::size_t i = 0; i < 3; ++i) {
      SCOPED_TRACE(i);
      double size[2], origin[3];
      found[i]->GetSize(size[0], size[1]);
      found[i]->GetOrigin(origin);
      EXPECT_EQ(size[0], 10);
      EXPECT_EQ(size[1], 20);
      EXPECT_EQ(origin[0], origins[i]);
      EXPECT_EQ(found[i]->GetImageFormat(), formats[i]);
      std::uint32_t count = 0;
      char* bytes = nullptr;
      EXPECT_EQ(found[i]->GetImageBytes(count, bytes), i == 2 ? KELMUG_PREVIEW_NOT_FOUND : KELMUG_OK);
      EXPECT_EQ(count, sizes[i]);
      KELMUG::DeleteMemory(bytes);
    }
    // The placed picture has none of these values, so each operation answers with status 39.
    EXPECT_EQ(describe(found[0]), "39:5 39:0 39:5 39:5 39:0 39:0 39:5 39:0 39:-1 39:-1 ");
    const std::string place = layout >= 15 ? "0:4" : "0:0", mode = layout >= 12 ? "0:8" : "0:0";
    // Codes do not all come back as stored: color_source 2 is given as 1, while position code 9,
    // flag 1 and mode 2 stay as they are.
    EXPECT_EQ(describe(found[1]), layout < 4 ? "0:9 " + place + " 0:1 0:0 37:0 37:0 0:0 37:0 37:-1 0:-1 "
                                             : "0:9 " + place + " 0:1 0:1 0:70 0:40 0:2 0:10 " + mode + " 0:77 ");
    // Position code 10, flag 2 and color_source 3 are all given as 0, and operations that do not
    // go with these codes answer 37.
    EXPECT_EQ(describe(found[2]), "0:0 37:0 0:0 0:0 37:0 37:0 " + std::string(layout < 4 ? "0:0" : "0:1") +
                                      " 37:0 37:-1 0:" + (layout < 4 ? "-1 " : "77 "));
    double value = 5;
    EXPECT_EQ(found[1]->GetValue(value), KELMUG_OK);
    EXPECT_EQ(value, layout >= 5 ? 0.75 : 0);
  }
}

// The axes (0, 1, 0) and (0, 0, 1) of the view pick 42 and 63 from the point, while its 31 lies
// along the normal. On the sheet they come out as 25 and 30, with 0 as the third number.
TEST(images_of_sheets, lie_where_a_view_shows_the_point_below_them) {
  part_builder made({.version = 34});
  const int axes = made.main().add("UGS::MATRIX", matrix_record({0, 1, 0}, {0, 0, 1}));
  const int point = made.main().add("UGS::POINT", point_record({31, 42, 63}));
  const int stamp = add_object(made, "UGS::Annot::ImageData", "UGS::OM::TaggedObject", [](record_builder& out) {
    out.text("stamp");
    out.no_text();
    out.f32(0.1, 0.1);
    out.u8(2);
  });
  const int view = add_sheet_view(made, {.areas = {one_link_area(1, axes)}});
  // The second view has to name the image before it is made. That view takes view + 1, the
  // associativity view + 2 and the image view + 3; the assertion on add_image stops the test if
  // this no longer holds.
  const int image = view + 3;
  add_sheet_view(made, {.areas = {link_area(0x28016381, {image})}});
  made.main().set_class("UGS::Annot::BaseAssociativity", "UGS::OM::TaggedObject");
  const int place = add_associativity(made, "UGS::Annot::PointAssociativity", point, view);
  ASSERT_EQ(add_image(made, stamp, place), image);
  add_sheet(made, {.views = {view}});

  const opened_part part(made.build());
  // Index 1 is the view that holds the image; the first view is the one that shows the point.
  const std::vector<UG_RASTER_IMAGE*> images = images_of(part, 1);
  ASSERT_EQ(images.size(), 1u);
  triple origin;
  images[0]->GetOrigin(origin.data());
  EXPECT_EQ(origin, (triple{25, 30, 0}));
}

}  // namespace
}  // namespace kelmug::test
