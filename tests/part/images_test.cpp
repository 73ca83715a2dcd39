// Images that part files hold beside the part's data.
#include "part/images.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <string>
#include <vector>

#include "api/document.h"
#include "part/part.h"
#include "support/corpus.h"
#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/temp_folder.h"

namespace kelmug::test {
namespace {

TEST(images, are_found_by_the_names_that_drawings_use) {
  const byte_vector image = {'P', 'N', 'G', 1, 2, 3};
  // Runs once with a compound file and once with the container of version 47, since the two store
  // their streams differently.
  for (const part_values& values : {part_values{.version = 33, .kind = container::compound}, {.version = 47}}) {
    const int version = values.version;
    part_builder made(values);
    made.add_stream("drafting/images/logo", image);
    // Stands for "Zrzut ekranu 2023-03-10 095910.png", which has 34 characters. Ten digits replace
    // the first 13, and the last 21 are kept, which makes 31.
    made.add_stream("drafting/images/33723397512023-03-10 095910.png", image);
    // Exactly 31 characters still fit, so this name has to be found unchanged.
    made.add_stream("drafting/images/Picture 2023-03-10 095910 X.png", image);  // 31 characters
    made.add_stream("drafting/images/empty", {});
    made.add_stream("display/images/photo", image);
    const temp_folder folder;
    ug_document document(1);
    document.prepare_open(folder.write("part.prt", made.build()).string<ug_wchar>(), KELMUG_REGISTER_COMPONENTS);
    ug_part* part = document.get_root_part();
    ASSERT_TRUE(part) << version;

    file_bytes found;
    for (const char* name : {"logo", "Zrzut ekranu 2023-03-10 095910.png", "Picture 2023-03-10 095910 X.png"}) {
      ASSERT_EQ(read_image(*part, images_of_drawings, name, found), KELMUG_OK) << version << name;
      EXPECT_TRUE(std::ranges::equal(found.span(), image)) << version << name;
    }
    // Compound files have one store for all images.
    EXPECT_EQ(read_image(*part, images_of_display, "photo", found),
              version == 47 ? KELMUG_OK : KELMUG_PREVIEW_NOT_FOUND);
    // The beginning of a stored name isn't enough: "log" mustn't find "logo".
    EXPECT_EQ(read_image(*part, images_of_drawings, "log", found), KELMUG_PREVIEW_NOT_FOUND);
    // A stream without any bytes counts as no image, although its name exists.
    EXPECT_EQ(read_image(*part, images_of_drawings, "empty", found), KELMUG_PREVIEW_NOT_FOUND);
    EXPECT_EQ(read_image(*part, images_of_drawings, nullptr, found), KELMUG_PREVIEW_NOT_FOUND);

    const auto save = [&](const char* name, std::uint32_t format, const std::filesystem::path& path) {
      // The caller's path has no ending; the one that belongs to the format is added, so "a"
      // becomes "a.tif".
      return save_image(*part, images_of_drawings, name, path.string<ug_wchar>().c_str(), ending_of(format));
    };
    EXPECT_EQ(save("logo", UG_IMAGE_TIFF, folder.path() / "a"), KELMUG_OK);
    // The bytes are written as they are stored. The format chooses only the ending, and nothing is
    // converted.
    EXPECT_EQ(read_file(folder.path() / "a.tif"), image);
    // Folders that don't exist aren't created.
    EXPECT_EQ(save("logo", UG_IMAGE_TIFF, folder.path() / "missing" / "a"), KELMUG_INVALID_OUTPUT_PATH);
    // A bare file name is refused too, so nothing is left behind in the working folder.
    EXPECT_EQ(save("logo", UG_IMAGE_TIFF, "without-folder"), KELMUG_INVALID_OUTPUT_PATH);
    EXPECT_FALSE(std::filesystem::exists("without-folder.tif"));
    EXPECT_EQ(save("log", UG_IMAGE_JPEG, folder.path() / "b"), KELMUG_PREVIEW_NOT_FOUND);
    // A failed search mustn't leave an empty file.
    EXPECT_FALSE(std::filesystem::exists(folder.path() / "b.jpg"));
  }
}

TEST(images, of_materials_with_long_names_are_found_through_the_list_of_streams) {
  const byte_vector image = {'T', 'I', 'F'};
  // The list maps a stream's location to the name that is asked for. The second entry leads from
  // the long name to "unmap$1", and its "&amp;" has to be read as "&" for the names to match.
  const std::string list =
      R"(<folderContents><folderProperties location="materialsTif/Chrome" unmappedLocation="materialsTif/Chrome"/>)"
      R"(<folderProperties location="materialsTif/unmap$1" unmappedLocation="materialsTif/Black &amp; White Paint of Cars"/>)"
      R"(<folderProperties unmappedLocation="materialsTif/Nowhere"/></folderContents>)";
  part_builder made({.version = 47});
  made.add_stream("", image);  // all files have a stream without a name, which means nothing
  // The only stream that an entry of the list leads to. "Chrome" is listed without a stream, and
  // "Nowhere" has no location, so both have to be reported as not found.
  made.add_stream("materialsTif/unmap$1", image);
  made.add_stream("qafmetadata", {list.begin(), list.end()});
  const opened_part part(made.build());
  const auto read = [&](const char* name, file_bytes& found) {
    return read_image(*static_cast<ug_part*>(part.operator->()), images_of_materials, name, found);
  };
  file_bytes found;
  ASSERT_EQ(read("Black & White Paint of Cars", found), KELMUG_OK);
  EXPECT_TRUE(std::ranges::equal(found.span(), image));
  for (const char* missing : {"Chrome", "Nowhere", "Black", ""}) {
    EXPECT_EQ(read(missing, found), KELMUG_PREVIEW_NOT_FOUND) << missing;
  }
}

TEST(images, of_real_files_come_whole) {
  const corpus& real = corpus::get();
  for (const char* file : {"nx9-drawing/grip guards.prt", "nx12-drawing-hole-packages/model3.prt"}) {
    // One missing file skips the whole test, including the file that may be there.
    if (!real.has(file)) GTEST_SKIP() << no_real_parts;
    ug_document document(1);
    document.prepare_open(real.path_of(file).string<ug_wchar>(), KELMUG_REGISTER_COMPONENTS);
    file_bytes logo;
    // Has to succeed before the end is looked at, because taking the last two bytes needs an image
    // that has them.
    ASSERT_EQ(read_image(*document.get_root_part(), images_of_drawings, "SiemensBlkLogo-titleblock", logo), KELMUG_OK);
    // A JPEG ends with this marker, so an image that was cut short or has bytes left over at its
    // end would be noticed.
    const std::uint8_t end_of_jpg[] = {0xFF, 0xD9};
    EXPECT_TRUE(std::ranges::equal(logo.span().last(2), end_of_jpg)) << file;
  }
}

}  // namespace
}  // namespace kelmug::test
