// How the bodies of real parts look.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "support/real_parts.h"
#include "support/sha256.h"
#include "support/temp_folder.h"

namespace kelmug::test {
namespace {

TEST(appearance, agrees_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    part.expect("count.180", std::to_string(part.count(UG_TYPE_DISPLAY_MATERIAL)));
    part.expect("count.181", std::to_string(part.count(UG_TYPE_TEXTURE)));
    // The names are collected in the order of the iterator, one for each material.
    std::vector<std::string> names;
    for (UG_ENTITY* object : *part.entities(UG_TYPE_DISPLAY_MATERIAL)) {
      names.push_back(UG_DISP_MATERIAL::cast(object)->GetName());
    }
    part.expect_all("material.display", names);
  });
}

// What is known of one material: its place among the display materials of the file, its kind, its
// base colour and how many objects it is linked to.
struct real_material {
  const char* file;
  int number;
  std::uint32_t kind;
  double color[3];
  int bodies;
};

TEST(appearance, has_the_colors_and_images_of_real_files) {
  const corpus& real = corpus::get();
  const char* rod = "nx2312-rod-with-material/JtRod.prt";
  const char* phone = "nx1946-assembly-phone/phone.prt";
  for (const real_material& known : {
           real_material{rod, 0, UG_DISP_MATERIAL_SHADER_MODEL, {0.6661169529, 0.6661169529, 0.6661169529}, 1},
           {phone, 0, UG_DISP_MATERIAL_COLOR_FILE, {0.501960814, 0.501960814, 0.501960814}, 0},
           {phone, 1, UG_DISP_MATERIAL_COLOR_FILE, {1, 1, 1}, 16},  // its file has a texture in place of a colour
       }) {
    // A missing file skips the whole test, including the rows that would still follow.
    if (!real.has(known.file)) GTEST_SKIP() << no_real_parts;
    SCOPED_TRACE(known.file);
    const opened_part part(real.path_of(known.file));
    UG_DISP_MATERIAL* material = UG_DISP_MATERIAL::cast(part.entities(UG_TYPE_DISPLAY_MATERIAL)->GetItem(known.number));
    ASSERT_TRUE(material);
    // Starts at a value that is none of the kinds expected here, so an untouched variable is
    // noticed.
    std::uint32_t kind = 99;
    EXPECT_EQ(material->GetMaterialKind(kind), KELMUG_OK);
    EXPECT_EQ(kind, known.kind);
    EXPECT_EQ(material->GetLinkedObjects()->GetCount(), known.bodies);
    UG_DISP_MATERIAL_PROPERTIES properties;
    material->GetProperties(properties);
    // The known colours are rounded to ten digits at most, so they are compared within a margin.
    for (int i = 0; i < 3; ++i) EXPECT_NEAR(properties.base_color[i], known.color[i], 1e-6);

    // Among these rows, just the material with a shader model carries an image. The others check
    // the refusal.
    const bool has_image = known.kind == UG_DISP_MATERIAL_SHADER_MODEL;
    // Made anew in each turn, so that an image saved for an earlier material can't pass for one of
    // this material.
    const temp_folder folder;
    const std::filesystem::path saved = folder.path() / "image.tif";
    // Starts at 99 because a refused call has to set the size to 0, not merely leave it alone.
    std::uint32_t size = 99;
    std::uint8_t* image = nullptr;
    EXPECT_EQ(material->GetTextureImage(size, image), has_image ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE);
    EXPECT_EQ(material->SaveTextureImage(saved.string<ug_wchar>().c_str()),
              has_image ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE);
    // A refused save must not leave an empty file behind.
    EXPECT_EQ(std::filesystem::exists(saved), has_image);
    EXPECT_EQ(size, has_image ? 4946 : 0);
    if (has_image) {
      // One hash serves both ways of getting the image, which proves that the saved file holds the
      // very bytes given in memory.
      const char* known_image = "6ae3f6c592652212eedc22435f4e174069b76e381bdbd90e72a3e02813c2e03c";
      EXPECT_EQ(sha256({image, size}), known_image);
      EXPECT_EQ(sha256(read_file(saved)), known_image);
    }
    // Released after the hash, which still reads these bytes.
    KELMUG::DeleteMemory(image);
  }
}

}  // namespace
}  // namespace kelmug::test
