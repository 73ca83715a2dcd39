// Display materials in every layout, with their shader models and images.
#include <gtest/gtest.h>

#include <algorithm>
#include <cstddef>
#include <cstring>
#include <functional>
#include <iterator>
#include <sstream>
#include <string>
#include <tuple>
#include <utility>
#include <vector>

#include "materials/display_material_records.h"
#include "support/opened_part.h"
#include "support/part_builder.h"

namespace kelmug::test {
namespace {

// Builds part files as bytes with one display material each, opens them again and compares what
// the reading interface gives with what was written. The material's own numbers run from 100 to
// 141 without repeats, so a field read from the wrong place shows up as a wrong number. The
// functions that write shader models nest as the stored objects do: a model holds parameters and
// emissions, a parameter can hold a texture, a texture holds a space and a space holds a
// projection. The order of their calls is the stored order. It changes with the layout, which is
// therefore passed down through all of them.
part_builder part_with(const display_material& material, int version = 40, bool packed = false) {
  part_builder made({.version = version, .format = {.packed = packed}});
  add_display_material(made, material);
  return made;
}

// Gives the first display material, or null if the part has no list of them. Tests that call the
// material directly check for null with ASSERT_TRUE first, since a call on a null pointer would
// end the whole run and not just one test.
UG_DISP_MATERIAL* material_in(const opened_part& part) {
  UG_ITERATOR* materials = part.entities(UG_TYPE_DISPLAY_MATERIAL);
  return materials ? UG_DISP_MATERIAL::cast(materials->GetItem(0)) : nullptr;
}

// Without a material every field stays zero. Fields that do not apply to a shading are expected as
// -1 instead, so a material that was not found cannot pass for one with unused fields.
UG_DISP_MATERIAL_PROPERTIES properties_of(const opened_part& part) {
  UG_DISP_MATERIAL_PROPERTIES properties = {};
  if (UG_DISP_MATERIAL* material = material_in(part)) material->GetProperties(properties);
  return properties;
}

TEST(display_materials, give_the_values_of_their_shading) {
  // One row covers neighbouring doubles: the first lies at the offset, each further one 8 bytes
  // on. Place n means that the double should be 100 + n, as the record is filled that way.
  struct given_values {
    std::size_t offset;  // in the record
    std::vector<int> places;
    std::vector<int> shadings;
  };
  const std::vector<int> all = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14};
  // The difference is taken of sorted ranges, so the shadings given to this must be in ascending
  // order, as they are in all rows below.
  const auto all_but = [&](const std::vector<int>& others) {
    std::vector<int> found;
    std::ranges::set_difference(all, others, std::back_inserter(found));
    return found;
  };
  // The last row as an example: with shading 14 the doubles at 248, 256, 264 and 272 are 129, 128,
  // 136 and 130, and with any other shading all four are -1. The same place can serve several
  // rows: place 36 is at 112 for shading 3, at 200 for shading 8 and at 264 for shading 14.
  // Whoever changes the fields of the properties must change the offsets here too.
  const given_values rows[] = {{8, {3, 4, 5}, all},
                               {32, {6, 7, 8}, all_but({0})},
                               {56, {0}, all_but({0, 9, 14})},
                               {64, {2}, all_but({0, 2, 9, 14})},
                               {72, {1}, all_but({0, 1})},
                               {80, {33, 34, 35}, {3, 4, 11, 12, 13}},
                               {104, {24}, all_but({0, 1, 3})},
                               {112, {36}, {3}},
                               {120, {23}, {6, 7, 9, 10, 14}},
                               {128, {25, 26, 27, 28, 29, 30}, {6}},
                               {176, {31, 32}, {7, 9, 14}},
                               {192, {37, 36}, {8}},
                               {208, {28, 37}, {11, 12}},
                               {224, {23, 32}, {12}},
                               {240, {29}, {13}},
                               {248, {29, 28, 36, 30}, {14}}};
  for (const int shading : all) {
    const opened_part part(part_with({.shading = shading}).build());
    const UG_DISP_MATERIAL_PROPERTIES properties = properties_of(part);
    EXPECT_EQ(properties.shading, static_cast<std::uint32_t>(shading));
    for (const given_values& row : rows) {
      const bool has_them = std::ranges::find(row.shadings, shading) != row.shadings.end();
      for (std::size_t i = 0; i < row.places.size(); ++i) {
        double value = 0;
        // The doubles are copied out by offset, not by name, so this also fixes where the fields
        // lie in the struct that hosts are given.
        std::memcpy(&value, reinterpret_cast<const char*>(&properties) + row.offset + 8 * i, sizeof value);
        EXPECT_EQ(value, has_them ? 100 + row.places[i] : -1) << shading << " at " << row.offset;
      }
    }
    const bool is_last = shading == 14;
    // These codes belong to shading 14 alone. The unused values differ: the first code falls back
    // to 0, the second codes to -1.
    EXPECT_EQ(properties.first_code_14, is_last ? 55 : 0);
    EXPECT_EQ(properties.second_codes_14[0], is_last ? 11 : -1);
    EXPECT_EQ(properties.second_codes_14[1], is_last ? 22 : -1);
    EXPECT_EQ(properties.flag, 1);
  }
}

TEST(display_materials, of_every_layout) {
  // The layouts lie on both sides of each change in the record: the codes are in another order
  // from 3 on, optional values come in with 7 and six more bytes with 8.
  for (const int layout : {1, 2, 3, 6, 7, 8, 9}) {
    for (const bool packed : {false, true}) {
      SCOPED_TRACE(layout);
      const opened_part part(part_with({.layout = layout, .kind = of_shader_model}, 40, packed).build());
      UG_DISP_MATERIAL* material = material_in(part);
      ASSERT_TRUE(material);
      EXPECT_STREQ(material->GetName(), "Chrome");
      const UG_DISP_MATERIAL_PROPERTIES properties = properties_of(part);
      EXPECT_EQ(properties.shading, 14u);
      // The codes 55 and 22 stand at different positions before and after layout 3, so a reader
      // that used one order for both would give other codes here.
      EXPECT_EQ(properties.first_code_14, 55);
      EXPECT_EQ(properties.second_codes_14[1], 22);
      std::uint8_t flag = 99;
      EXPECT_EQ(material->GetSvmFlag1(flag), KELMUG_OK);
      // From layout 8 on the record ends in the bytes 9, 1, 0, 9, 9, 9, of which 1 and 0 are the
      // two flags. Older layouts have no such bytes, and both flags are then expected as 0, with
      // the call still succeeding.
      EXPECT_EQ(flag, layout >= 8);
      EXPECT_EQ(material->GetSvmFlag2(flag), KELMUG_OK);
      EXPECT_EQ(flag, 0);
    }
  }
}

/// NX 1 has the values in records inside the material's own.
TEST(display_materials, of_nx_1_have_values_in_areas) {
  for (const bool has_values : {true, false}) {
    part_builder made({.version = 19});
    // The areas must all be in the head before the record below is made, because its lambda copies
    // the head.
    object_head head = {.areas = {name_area("Chrome")}};
    if (has_values) {
      // The 38 numbers are split over two areas, 100 to 108 here and 109 to 137 in the next, and
      // the codes are split as well: 11, 22 and the shading 14 here, 5 and 55 there. The values
      // checked below come from both, such as 105 from this one and 136 from the other.
      head.areas.push_back(nested_area(5, "UGS::BASSHD", [](record_builder& out) {
        for (int i = 0; i < 9; ++i) out.f64(100 + i);
        out.i32(11, 22, 14);
      }));
      head.areas.push_back(nested_area(6, "UGS::OPTSHD", [](record_builder& out) {
        for (int i = 9; i < 38; ++i) out.f64(100 + i);
        out.i32(5, 55);
      }));
    }
    made.main().add("UGS::ES_material_type", [=](record_builder& out) {
      out.common_header(head);
      out.object_header(180, head);
    });
    const opened_part part(made.build());
    ASSERT_TRUE(material_in(part));
    EXPECT_STREQ(material_in(part)->GetName(), "Chrome");
    std::uint32_t kind = 99;
    EXPECT_EQ(material_in(part)->GetMaterialKind(kind), KELMUG_OK);
    EXPECT_EQ(kind, UG_DISP_MATERIAL_PLAIN);
    const UG_DISP_MATERIAL_PROPERTIES properties = properties_of(part);
    // Without the areas the material still opens and has a name. Its shading is 0, for which the
    // base color applies and is 0, while fields of other shadings are -1.
    EXPECT_EQ(properties.shading, has_values ? 14u : 0u);
    EXPECT_EQ(properties.base_color[2], has_values ? 105 : 0);
    EXPECT_EQ(properties.second_color[0], has_values ? 106 : -1);
    EXPECT_EQ(properties.values_14[2], has_values ? 136 : -1);
    EXPECT_EQ(properties.first_code_14, has_values ? 55 : 0);
    EXPECT_EQ(properties.second_codes_14[0], has_values ? 11 : -1);
    EXPECT_EQ(properties.second_codes_14[1], has_values ? 22 : -1);
    EXPECT_EQ(properties.flag, has_values);
  }
}

TEST(display_materials, take_their_color_from_a_file) {
  const std::string_view color =
      "<material><base><Interface><value><ColourShader><Interface><value R=\"0.25\" G=\"0.5\" B=\"0.75\"/></Interface>"
      "</ColourShader></value></Interface></base></material>";
  // Only the first row takes the red of 0.25 from the stream. In the second the stream's name
  // differs from the material's by a capital letter, in the third the kind does not ask for a
  // file, and both keep the 103 of the record.
  for (const auto& [kind, stream, red] : {std::tuple(of_color_file, "materialsXML/Chrome", 0.25),
                                          {of_color_file, "materialsXML/chrome", 103.0},
                                          {plain, "materialsXML/Chrome", 103.0}}) {
    part_builder made = part_with({.kind = kind});
    made.add_stream(stream, {color.begin(), color.end()});
    const opened_part part(made.build());
    EXPECT_EQ(properties_of(part).base_color[0], red) << kind << stream;
  }
}

TEST(display_materials, save_their_image_whole_or_not_at_all) {
  byte_vector image;
  // The pattern repeats after 251 bytes, which has no common factor with the usual block sizes. A
  // lost or doubled block of 4096 bytes would shift it by 80, so the comparison would notice.
  for (int i = 0; i < 100000; ++i) image.push_back(static_cast<std::uint8_t>(i % 251));
  part_builder made = part_with({.kind = of_shader_model});
  made.add_stream("materialsTif/Chrome", image);
  const temp_folder folder;
  const auto save = [&](const opened_part& part, const std::filesystem::path& path) {
    // The converted path is a temporary that lives until the end of this statement, so its
    // characters are there for the whole call.
    return material_in(part)->SaveTextureImage(path.string<ug_wchar>().c_str());
  };
  std::uint32_t size = 99;
  std::uint8_t* bytes = nullptr;
  {
    const opened_part part(made.build());
    ASSERT_TRUE(material_in(part));
    ASSERT_EQ(material_in(part)->GetTextureImage(size, bytes), KELMUG_OK);
    EXPECT_EQ(byte_vector(bytes, bytes + size), image);
    // The caller owns the image that GetTextureImage hands out and gives it back through the
    // library's own function.
    KELMUG::DeleteMemory(bytes);
    EXPECT_EQ(save(part, folder.path() / "image.tif"), KELMUG_OK);
    EXPECT_EQ(read_file(folder.path() / "image.tif"), image);
    EXPECT_EQ(material_in(part)->SaveTextureImage(nullptr), KELMUG_NOT_A_PART_FILE);
    EXPECT_EQ(save(part, folder.path() / "missing" / "image.tif"), KELMUG_INVALID_OUTPUT_PATH);
    EXPECT_EQ(save(part, folder.path()), KELMUG_PERMISSION_DENIED);  // a folder
  }
  byte_vector shortened = made.build();
  // With the last 1000 bytes cut off the material can still be found, but its image is no longer
  // complete.
  shortened.resize(shortened.size() - 1000);
  const opened_part part(shortened);
  ASSERT_TRUE(material_in(part));
  // From the call above, size still holds 100000 and bytes an address that was given back. The
  // failing call must therefore reset both, or a caller could use them.
  EXPECT_EQ(material_in(part)->GetTextureImage(size, bytes), KELMUG_PREVIEW_NOT_FOUND);
  EXPECT_EQ(size, 0u);
  EXPECT_FALSE(bytes);
  EXPECT_EQ(save(part, folder.path() / "short.tif"), KELMUG_PREVIEW_NOT_FOUND);
  EXPECT_FALSE(std::filesystem::exists(folder.path() / "short.tif"));
}

// --- Shader models ---

void floats(record_builder& out, std::initializer_list<double> values) {
  for (const double value : values) out.f32(value);
}

/// In every layout: origin 1, 2, 3, sizes 4, 5, 8, vectors, and the mode 1. The first layout has no origin.
void write_projection(record_builder& out, int layout, const std::string& kind) {
  // The kind is part of the class name, so "Box" gives "UGS::Display::SVMBoxTextureSpace".
  out.class_index("UGS::Display::SVM" + kind + "TextureSpace");
  if (kind == "UV") {
    // A UV space has neither origin nor sizes nor vectors, just filler that changed from three
    // floats to one integer with layout 2. That is why it returns before the rest.
    if (layout < 2) {
      floats(out, {55555, 55555, 55555});
    } else {
      out.i32(77777);
    }
    return;
  }
  const bool is_box = kind == "Box";
  // A box has origin and sizes in every layout. The others have three floats of filler and the
  // sizes in layout 1, origin and sizes in layout 2, and the origin alone from layout 3 on. The
  // origin is in doubles, all else is in floats.
  if (is_box || layout != 1) out.f64(1, 2, 3);
  if (!is_box && layout == 1) floats(out, {9, 9, 9});
  if (is_box || layout < 3) floats(out, {4, 5, 8});
  floats(out, {0, 0.5, 1, 1, 0, 0.25});
  out.i32(1);
}

/// Rotated by a right angle, moved by 0.25 and 0.75, with sizes 4 and 8.
void write_space(record_builder& out, int layout, bool local, const std::string& projection) {
  constexpr double right_angle = 1.5707963267948966;
  out.class_index(local ? "UGS::Display::SVMLocalTextureSpaceTransform2D"
                        : "UGS::Display::SVMGlobalTextureSpaceTransform2D");
  // In layout 1 the projection comes first and the angle is a double between the others. From
  // layout 2 on the projection follows the numbers and the angle comes last, as a float.
  if (layout < 2) {
    write_projection(out, layout, projection);
    out.f64(55555, 55555, right_angle, 4, 8, 0.25, 0.75);
  } else {
    out.f64(55555, 55555, 4, 8, 0.25, 0.75);
    write_projection(out, layout, projection);
    out.f32(right_angle);
  }
  // The mode was added with layout 4. A local space has the next byte in all layouts, a global one
  // from 4 on, and the two flags 1 and 0 are in local spaces from 4 on.
  if (layout >= 4) out.i32(local ? 0 : 2);
  if (layout >= 4 || local) out.u8(9);
  if (layout >= 4 && local) out.u8(1, 0);
}

// The space of a texture is always a local one with a planar projection, so the kind changes just
// the class and the fields at the end.
void write_texture(record_builder& out, int layout, const std::string& kind) {
  out.class_index("UGS::Display::SVM" + kind + "Texture");
  write_space(out, layout, true, "Planar");
  out.text("image.tif");
  if (layout >= 3) out.optional_values();
  out.u8(1, 0, 0, 1);
  // A normal texture ends with a single number. The other kinds have two triples, then a third
  // unless they are of kind "Float", then 1.8 and what is particular to the kind.
  if (kind == "Normal") return out.f32(0.5);
  floats(out, {1, 2, 3, 4, 5, 6});
  if (kind != "Float") floats(out, {0.25, 0.5, 0.75});
  out.f32(1.8);
  if (kind == "Float") out.i32(77777);
  if (kind == "AlbedoColor") out.u8(1);
}

void write_parameter(record_builder& out, int layout, int storage, const std::string& texture = "") {
  out.class_index("UGS::Display::SVMParameter");
  // An empty slot is still written, as no class, since the reader would otherwise take the numbers
  // that follow for a texture.
  texture.empty() ? out.no_class() : write_texture(out, layout, texture);
  // All four numbers are there whatever the storage is. With storage 1 the tests expect the single
  // 0.5, with storage 2 the triple 7, 8, 9.
  floats(out, {0.5, 7, 8, 9});
  out.i32(storage);
  out.u8(9);
}

void write_emission(record_builder& out, int layout, const std::string& kind) {
  out.class_index("UGS::Display::SVM" + kind + "Emission");
  out.f32(0.125);
  out.i32(77777);
  out.u8(9);
  // This byte is what the tests expect as parameter 23, which is missing from the list for layouts
  // 1 and 2.
  if (layout >= 3) out.u8(1);
  if (kind == "Diffuse") return;
  // The sixteen numbers moved: they are doubles in front of the text from layout 2 on, and floats
  // behind it in layout 1. No parameter comes from them, so both kinds of emission give the same
  // entries.
  if (layout >= 2) {
    for (int i = 0; i < 16; ++i) out.f64(55555);
  }
  out.text("55555");
  if (layout < 2) {
    for (int i = 0; i < 16; ++i) out.f32(55555);
  }
  out.u8(9);
}

/// What follows the parameters that can have textures.
void write_rest(record_builder& out, int layout, bool local, const std::string& projection) {
  write_space(out, layout, local, projection);
  if (layout >= 7) out.text("55555");
  if (layout >= 6) out.optional_values();
  // The numbers repeat the ids under which they are expected: 16, 17, the triple 18, 18.5, 18.75
  // for parameter 18, then 19, 21 and 3.
  floats(out, {16, 17, 18, 18.5, 18.75, 19, 21, 3});
  // Filler whose length depends on the layout: none in 1 and 2, one integer in 3, four floats and
  // two integers from 4 on, and a third integer from 8 on. A wrong length would displace the flags
  // after it.
  if (layout >= 4) {
    floats(out, {55555, 55555, 55555, 55555});
    out.i32(77777, 77777);
    if (layout >= 8) out.i32(77777);
  }
  if (layout == 3) out.i32(77777);
  out.u8(1);
  // Parameters 28 and 20, as 0 and 1. Layout 1 has neither, and the test leaves them out of its
  // list there.
  if (layout >= 2) out.u8(0, 1);
  if (layout >= 4) out.u8(9);
  // Layout 5 alone has these two bytes, so this is an equality and not a lower limit like its
  // neighbours.
  if (layout == 5) out.u8(9, 9);
}

void write_model(record_builder& out, int layout) {
  out.text("55555");
  // The ids are not stored: a parameter is known by its position among these twenty slots. Empty
  // ones must be written too, and the order must not be changed.
  for (const int id : {0, 10, 5, 11, 12, 4, 2, 6, 7, 8, 9, 29, 30, 31, 13, 14, 24, 22, 32, 1}) {
    switch (id) {
      case 0: write_parameter(out, layout, 3, "Color"); break;
      case 5:
      case 7: write_parameter(out, layout, 1); break;
      case 12: write_parameter(out, layout, 2); break;
      case 11: write_parameter(out, layout, 3, "Float"); break;
      case 9: write_parameter(out, layout, 3, "AlbedoColor"); break;
      case 2: write_parameter(out, layout, 1, "Normal"); break;
      case 22: write_parameter(out, layout, 3); break;  // has no value
      case 24: write_emission(out, layout, "Goniometric"); break;
      case 31: write_emission(out, layout, "Diffuse"); break;
      default: out.no_class();
    }
  }
  write_rest(out, layout, false, "Box");
}

// The layout is that of the shader model's classes. The material around it keeps layout 9, as its
// record has optional values, and with them the model, only from layout 7 on.
byte_vector part_with_model(int layout, bool packed, const std::function<void(record_builder&, int)>& write) {
  const optional_value model = {"UGS::OM::OptPointerValue", "UGS::MATTEX_material", "svmaterial",
                                [=](record_builder& out) {
                                  out.class_index("UGS::Display::SVMaterial");
                                  write(out, layout);
                                }};
  part_builder made = part_with({.kind = of_shader_model, .values = {model}}, 40, packed);
  const std::pair<std::string, std::string> parents[] = {
      {"aterial", ""},
      {"Parameter", ""},
      {"Emission", ""},
      {"GoniometricEmission", "Emission"},
      {"DiffuseEmission", "Emission"},
      {"Texture", ""},
      {"FloatTexture", "Texture"},
      {"ColorTexture", "Texture"},
      {"AlbedoColorTexture", "ColorTexture"},
      {"NormalTexture", "Texture"},
      {"TextureSpace", ""},
      {"TextureCoordinatesTransform2D", "TextureSpace"},
      {"LocalTextureSpaceTransform2D", "TextureCoordinatesTransform2D"},
      {"GlobalTextureSpaceTransform2D", "TextureCoordinatesTransform2D"},
      {"ProjectionTextureSpace", "TextureSpace"},
      {"BoxTextureSpace", "ProjectionTextureSpace"},
      {"PlanarTextureSpace", "ProjectionTextureSpace"},
      {"UVTextureSpace", "ProjectionTextureSpace"},
      {"SphericalTextureSpace", "ProjectionTextureSpace"},
      {"CylindricalTextureSpace", "ProjectionTextureSpace"}};
  const std::string prefix = "UGS::Display::SVM";
  for (const auto& [name, parent] : parents) {
    // Every class gets the same layout, also those that the model does not use.
    made.main().set_class(prefix + name, parent.empty() ? "UGS::OM::SubObject" : prefix + parent, layout);
  }
  return made.build();
}

UG_DISP_MATERIAL_SVM* model_in(const opened_part& part) {
  UG_DISP_MATERIAL_SVM* model = nullptr;
  if (UG_DISP_MATERIAL* material = material_in(part)) EXPECT_EQ(material->GetSvm(model), KELMUG_OK);
  return model;
}

/// As "0 1 7 8 9": id, type and value.
std::string shown(UG_DISP_MATERIAL_SVM_PARAMETER& parameter) {
  std::uint32_t id = 99, type = 99, integer = 99;
  EXPECT_EQ(parameter.GetId(id), KELMUG_OK);
  EXPECT_EQ(parameter.GetType(type), KELMUG_OK);
  double number = 99;
  const double* vector = nullptr;
  std::uint8_t flag = 99;
  // All four getters are called for each parameter. Just the one that fits the type can succeed,
  // and the others must refuse.
  EXPECT_EQ(parameter.GetScalarValue(number), type == UG_SVM_SCALAR ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE);
  EXPECT_EQ(parameter.GetVectorValue(vector), type == UG_SVM_VECTOR ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE);
  EXPECT_EQ(parameter.GetFlagValue(flag), type == UG_SVM_FLAG ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE);
  EXPECT_EQ(parameter.GetIntValue(integer), type == UG_SVM_INTEGER ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE);
  std::ostringstream text;
  text << id << ' ' << type;
  if (type == UG_SVM_SCALAR) text << ' ' << number;
  // The vector is looked at for this type only, because for others the pointer stays null.
  if (type == UG_SVM_VECTOR) text << ' ' << vector[0] << ' ' << vector[1] << ' ' << vector[2];
  // Without the conversion the stream would print the byte as a character.
  if (type == UG_SVM_FLAG) text << ' ' << int{flag};
  if (type == UG_SVM_INTEGER) text << ' ' << integer;
  return text.str();
}

void expect_space(UG_DISP_MATERIAL_SVM_TEXTURE_SPACE& space, int layout, bool local) {
  double value = 0;
  const auto expect_number = [&](KELMUG_ERROR status, double number) {
    EXPECT_EQ(status, KELMUG_OK);
    // The tolerance is for the angle, which is a float from layout 2 on: a right angle then comes
    // back as about 90.0000025 degrees.
    EXPECT_NEAR(value, number, 1e-5);
  };
  // The repeats are one divided by the stored sizes: 1 / 4 is 0.25 and 1 / 8 is 0.125.
  expect_number(space.GetRepeatU(value), 0.25);
  expect_number(space.GetRepeatV(value), 0.125);
  expect_number(space.GetOffsetU(value), 0.25);
  expect_number(space.GetOffsetV(value), 0.75);
  expect_number(space.GetRotation(value), 90);
  std::uint32_t mode = 99;
  EXPECT_EQ(space.GetTransformMode(mode), KELMUG_OK);
  // Layouts before 4 store no mode, which is given as all bits set. Later the stored 0 of a local
  // space is given as 1, and the 2 of a global one stays 2.
  EXPECT_EQ(mode, layout < 4 ? 0xFFFFFFFF : local ? 1u : 2u);
  std::uint8_t flags[4] = {9, 9, 9, 9};
  space.GetFirstTransformFlag(flags[0]);
  space.GetSecondTransformFlag(flags[1]);
  space.GetFirstTextureFlag(flags[2]);
  space.GetSecondTextureFlag(flags[3]);
  EXPECT_EQ(std::vector(flags, flags + 4), (byte_vector{local && layout >= 4, 0, local, 0}));
}

TEST(shader_models, of_every_layout) {
  for (int layout = 1; layout <= 9; ++layout) {
    for (const bool packed : {false, true}) {
      SCOPED_TRACE("layout " + std::to_string(layout) + (packed ? ", packed" : ""));
      const opened_part part(part_with_model(layout, packed, &write_model));
      UG_DISP_MATERIAL_SVM* model = model_in(part);
      ASSERT_TRUE(model);
      // Each entry is id, type and value, in the order of the slots. Parameter 0 has the color of
      // its texture in place of its own 7, 8, 9, and parameter 7 turns its 0.5 into 180, which is
      // 360 times as much.
      std::vector<std::string> expected = {"0 1 0.25 0.5 0.75", "5 0 0.5", "11 0 0.5", "12 1 7 8 9",
                                           "2 0 0.5",           "7 0 180", "9 1 7 8 9"};
      for (int emission = 0; emission < 2; ++emission) {
        expected.insert(expected.end(), {"25 0 0.125", "26 3 77777", "27 3 0"});
        if (layout >= 3) expected.push_back("23 2 1");
      }
      expected.insert(expected.end(),
                      {"22 0 0", "16 0 16", "17 0 17", "18 1 18 18.5 18.75", "19 0 19", "21 0 21", "3 0 3", "15 2 1"});
      if (layout >= 2) expected.insert(expected.end(), {"28 2 0", "20 2 1"});
      std::vector<std::string> found;
      std::uint32_t count = 0;
      EXPECT_EQ(model->GetParameterCount(count), KELMUG_OK);
      UG_DISP_MATERIAL_SVM_PARAMETER* parameter = nullptr;
      for (std::int32_t i = 0; i < static_cast<std::int32_t>(count); ++i) {
        ASSERT_EQ(model->GetParameter(i, parameter), KELMUG_OK);
        found.push_back(shown(*parameter));
      }
      EXPECT_EQ(found, expected);
      // The first index below and the first above the valid range. The pointer still holds the
      // last parameter found, so it must be cleared by the failing call.
      for (const std::int32_t index : {-1, static_cast<std::int32_t>(count)}) {
        EXPECT_EQ(model->GetParameter(index, parameter), KELMUG_INVALID_PARAMETER);
        EXPECT_FALSE(parameter);
      }
      // The slot of parameter 8 was written as empty, so its id is known but has nothing to give.
      EXPECT_EQ(model->GetParameterById(8, parameter), KELMUG_DATA_NOT_AVAILABLE);
      EXPECT_FALSE(parameter);

      // Some replace values of the material.
      const UG_DISP_MATERIAL_PROPERTIES properties = properties_of(part);
      // The material's own record has 103, 104 and 105 here, which the color of parameter 0
      // replaces.
      EXPECT_EQ(std::vector(properties.base_color, properties.base_color + 3), (std::vector<double>{0.25, 0.5, 0.75}));
      EXPECT_EQ(properties.fourth_factor, 0.5);
      EXPECT_EQ(properties.shading, 14u);

      UG_DISP_MATERIAL_SVM_TEXTURE_SPACE* space = nullptr;
      ASSERT_EQ(model->GetTextureSpace(space), KELMUG_OK);
      expect_space(*space, layout, false);
    }
  }
}

TEST(shader_models, have_textures) {
  for (const int layout : {2, 4}) {
    const opened_part part(part_with_model(layout, false, &write_model));
    UG_DISP_MATERIAL_SVM* model = model_in(part);
    ASSERT_TRUE(model);
    for (const auto& [id, type] : {std::pair(0u, "color"), {11u, "float"}, {9u, "albedo"}, {2u, "normal"}}) {
      SCOPED_TRACE(type);
      const bool has_values = id != 2;
      UG_DISP_MATERIAL_SVM_PARAMETER* parameter = nullptr;
      ASSERT_EQ(model->GetParameterById(id, parameter), KELMUG_OK);
      UG_DISP_MATERIAL_SVM_TEXTURE* texture = nullptr;
      ASSERT_EQ(parameter->GetTexture(texture), KELMUG_OK);
      const char* text = nullptr;
      EXPECT_EQ(texture->GetText(text), KELMUG_OK);
      EXPECT_STREQ(text, "image.tif");
      std::uint32_t code = 99;
      EXPECT_EQ(texture->GetType(code), KELMUG_OK);
      EXPECT_EQ(code, has_values ? UG_SVM_TEXTURE_OF_VALUES : UG_SVM_TEXTURE_OF_NORMALS);
      EXPECT_EQ(texture->GetFlagsCode(code), KELMUG_OK);
      EXPECT_EQ(code, 3u);
      const KELMUG_ERROR of_values = has_values ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
      // The code is set back to 99 to show that a refused call leaves it alone, as is expected for
      // the normal texture.
      code = 99;
      EXPECT_EQ(texture->GetGammaCode(code), of_values);
      EXPECT_EQ(code, has_values ? 1u : 99u);
      double first[3] = {}, second[3] = {}, third[3] = {}, normal = 0;
      EXPECT_EQ(texture->GetFirstValues(first), of_values);
      EXPECT_EQ(texture->GetSecondValues(second), of_values);
      EXPECT_EQ(texture->GetThirdValues(third), of_values);
      EXPECT_EQ(texture->GetNormalValue(normal), has_values ? KELMUG_TYPE_NOT_APPLICABLE : KELMUG_OK);
      EXPECT_EQ(first[2], has_values ? 3 : 0);
      EXPECT_EQ(second[2], has_values ? 6 : 0);
      // The float texture stores no third triple. Its call succeeds all the same and gives zeros.
      EXPECT_EQ(third[2], id == 0 || id == 9 ? 0.75 : 0);
      EXPECT_EQ(normal, has_values ? 0 : 0.5);
      std::uint8_t albedo = 99;
      EXPECT_EQ(texture->GetAlbedoFlag(albedo), of_values);
      EXPECT_EQ(albedo, !has_values ? 99 : id == 9);
      UG_DISP_MATERIAL_SVM_TEXTURE_SPACE* space = nullptr;
      ASSERT_EQ(texture->GetTextureSpace(space), KELMUG_OK);
      ASSERT_TRUE(space);
      expect_space(*space, layout, true);
    }
  }
}

TEST(shader_models, lay_textures_around_bodies) {
  // The order matters: the index of each name is also the number expected for its projection.
  const char* projections[] = {"Box", "Planar", "UV", "Spherical", "Cylindrical"};
  for (const int layout : {1, 2, 3, 4}) {
    for (std::uint32_t i = 0; i < std::size(projections); ++i) {
      SCOPED_TRACE(std::string(projections[i]) + std::to_string(layout));
      // The lambda refers to the loop's variables. That is enough, as part_with_model builds the
      // bytes before it returns.
      const auto write = [&](record_builder& out, int) {
        out.text("55555");
        // As many empty slots as write_model fills, so that the rest starts at the right place.
        for (int parameter = 0; parameter < 20; ++parameter) out.no_class();
        write_rest(out, layout, true, projections[i]);
      };
      const opened_part part(part_with_model(layout, false, write));
      UG_DISP_MATERIAL_SVM* model = model_in(part);
      ASSERT_TRUE(model);
      UG_DISP_MATERIAL_SVM_TEXTURE_SPACE* space = nullptr;
      ASSERT_EQ(model->GetTextureSpace(space), KELMUG_OK);
      UG_DISP_MATERIAL_SVM_TEXTURE_COORDINATE_SPACE* coordinates = nullptr;
      ASSERT_EQ(space->GetCoordinateSpace(coordinates), KELMUG_OK);
      std::uint32_t projection = 99, mode = 99;
      coordinates->GetProjection(projection);
      coordinates->GetProjectionMode(mode);
      EXPECT_EQ(projection, i);
      const bool is_box = i == UG_TEXTURE_BOX, is_uv = i == UG_TEXTURE_UV;
      EXPECT_EQ(mode, is_uv ? 0u : 1u);
      double origin[3] = {}, scale[3] = {}, first[3] = {}, second[3] = {};
      coordinates->GetOrigin(origin);
      coordinates->GetScale(scale);
      coordinates->GetFirstVector(first);
      coordinates->GetSecondVector(second);
      EXPECT_EQ(origin[2], !is_uv && (is_box || layout > 1) ? 3 : 0);
      // The stored size 8 comes back as the scale 125, which is 1000 / 8. Where write_projection
      // writes no sizes, as for a sphere from layout 3 on, the scale is 0.
      EXPECT_EQ(scale[2], !is_uv && (is_box || layout < 3) ? 125 : 0);
      EXPECT_EQ(first[1], is_uv ? 0 : 0.5);
      EXPECT_EQ(second[2], is_uv ? 0 : 0.25);
    }
  }
}

}  // namespace
}  // namespace kelmug::test
