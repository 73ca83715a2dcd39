/*
 * Reads a display material from its records and answers hosts from 42 numbers and nine codes,
 * whose meaning depends on the shading code. The material's own record, nested records and a
 * shader model that comes as a member all write to the same arrays, and the first and the last of
 * these also set the kind. That kind then decides where the base colour comes from and whether
 * flags, model and texture image are given at all. Colour files are read when a host first asks,
 * under the loading lock, and share one allowance of bytes per part.
 */
#include "materials/display_material.h"

#include <algorithm>
#include <initializer_list>
#include <limits>
#include <string>
#include <utility>

#include "format/release.h"
#include "materials/color_file.h"
#include "objects/hand_out.h"
#include "objects/host_memory.h"
#include "objects/nested_records.h"
#include "part/images.h"
#include "part/part.h"
#include "platform/written_file.h"

namespace kelmug {
namespace {

/// Each material has a colour file of its own, of some 10 kB. In a damaged part all of them can name one large file.
struct color_files final : part_data {
  explicit color_files(ug_part&) {}
  // 33,554,432 bytes, enough for over 3,000 files of 10 kB. base_color takes the size of each file
  // it reads from this and reads no more at 0.
  std::size_t bytes_left = 32 << 20;
};

}  // namespace

// --- Reading ---

void ug_disp_material::read_record(record_cursor& in) {
  in.head(*this);
  if (in.version() < nx2) return;
  const ug_class_descriptor* stored = in.class_reference();
  if (!stored) return;
  for (double& value : values_) value = in.f64();
  in.skip_typed_value();
  // When these values break off, the codes are not read either, so the kind stays as it was.
  if (stored->version() >= 7) try {
      in.optional_values();  // among them the shader model, which replaces some of the values
    } catch (const read_error&) {
      return;  // what was read so far is enough to show something
    }

  // Each stored integer goes to the next place in the chosen order. From version 3 on, the second
  // lands in codes_[4] and the third in codes_[7], the shading.
  constexpr int older_order[] = {0, 1, 2, 3, 4, 5, 6, 7, 8}, newer_order[] = {0, 4, 7, 5, 6, 1, 2, 3, 8};
  for (const int place : stored->version() < 3 ? older_order : newer_order) codes_[place] = in.i32();
  enum shader_code { color_file = 6, modelled = 7 };
  kind_ = codes_[0] == modelled     ? UG_DISP_MATERIAL_SHADER_MODEL
          : codes_[0] == color_file ? UG_DISP_MATERIAL_COLOR_FILE
                                    : UG_DISP_MATERIAL_PLAIN;
  // Flags are stored from version 8 on; older ones leave both false.
  if (stored->version() < 8) return;
  in.u8();
  for (bool& is_set : flags_) is_set = in.u8() != 0;
  in.bytes(3);
}

void ug_disp_material::take_member(record_cursor&, const member_value& value) {
  if (!value.object.is("Display::SVMaterial")) return;
  kind_ = UG_DISP_MATERIAL_SHADER_MODEL;
  model_ = std::make_unique<shader_model>(value.object);
  // Parameters of the model replace values where GetProperties and base_color look for them: 0
  // fills places 3 to 5, 5 fills place 24 and 12 fills places 33 to 35. One that the model doesn't
  // give leaves the value that is there.
  for (const auto& [id, place] : {std::pair(0u, base_color_place), {5u, 24}, {12u, 33}}) {
    UG_DISP_MATERIAL_SVM_PARAMETER* parameter = nullptr;
    if (model_->GetParameterById(id, parameter) != KELMUG_OK) continue;
    const double* parts = nullptr;
    if (id == 5) {
      parameter->GetScalarValue(values_[place]);
    } else if (parameter->GetVectorValue(parts) == KELMUG_OK) {
      std::copy_n(parts, 3, values_ + place);
    }
  }
}

/// In the oldest files, records inside the material's own have the values.
void ug_disp_material::take_nested(record_cursor& in, const nested_record& record) {
  // Numbers fill consecutive places from the first one, integers go to the listed codes in turn.
  // The record must have at least as many integers as there are codes in the list. In BASSHD the
  // third is the shading.
  const auto take = [&](int first_value, std::initializer_list<int> codes) {
    std::ranges::copy(record.fields.numbers, values_ + first_value);
    const std::int32_t* next = record.fields.integers.data();
    for (const int place : codes) codes_[place] = *next++;
  };
  if (record.is("BASSHD")) return take(0, {1, 2, shading});
  if (record.is("OPTSHD")) return take(9, {3, 5});
  ug_entity_details::take_nested(in, record);
}

// --- Answers ---

const double* ug_disp_material::base_color() {
  if (kind_ != UG_DISP_MATERIAL_COLOR_FILE) return values_ + base_color_place;
  // The result starts as the stored colour, so a file that is missing or incomplete changes only
  // the parts it has.
  const rgb* color = color_of_file_.try_get(file().loading_lock(), [&] {
    rgb found;
    std::copy_n(values_ + base_color_place, 3, found.parts);
    file_bytes xml;
    std::size_t& left = part().data<color_files>().bytes_left;
    if (left > 0 && read_image(part(), colors_of_materials, GetName(), xml) == KELMUG_OK) {
      // With 5,000 bytes left, a file of 10,000 is still used and brings the count to 0; a plain
      // subtraction of unsigned numbers would wrap around to a huge allowance.
      left -= std::min(left, xml.size);
      read_base_color(std::string(xml.span().begin(), xml.span().end()), found.parts);
    }
    return found;
  });
  return color ? color->parts : values_ + base_color_place;
}

// Members that the shading doesn't have get -1. With code 3, third_color comes from places 33 to
// 35 and value_3 from place 36, while fourth_factor is -1. Place 36 also serves codes 8 and 14,
// under other members.
void ug_disp_material::GetProperties(UG_DISP_MATERIAL_PROPERTIES& properties) {
  const std::int32_t code = codes_[shading];
  const auto is = [code](std::initializer_list<std::int32_t> codes) {
    return std::ranges::find(codes, code) != codes.end();
  };
  // Values of the material when the shading has them.
  const auto take = [&](bool has_them, double* to, std::initializer_list<int> places) {
    for (const int place : places) *to++ = has_them ? values_[place] : -1;
  };
  properties = {};
  properties.shading = static_cast<std::uint32_t>(code);
  std::copy_n(base_color(), 3, properties.base_color);
  take(!is({0}), properties.second_color, {6, 7, 8});
  take(!is({0, 9, 14}), &properties.first_factor, {0});
  take(!is({0, 2, 9, 14}), &properties.second_factor, {2});
  take(!is({0, 1}), &properties.third_factor, {1});
  take(is({3, 4, 11, 12, 13}), properties.third_color, {33, 34, 35});
  take(!is({0, 1, 3}), &properties.fourth_factor, {24});
  take(is({3}), &properties.value_3, {36});
  take(is({6, 7, 9, 10, 14}), &properties.value_6, {23});
  take(is({6}), properties.values_6, {25, 26, 27, 28, 29, 30});
  take(is({7, 9, 14}), properties.values_7, {31, 32});
  take(is({8}), properties.values_8, {37, 36});
  take(is({11, 12}), properties.values_11, {28, 37});
  take(is({12}), properties.values_12, {23, 32});
  take(is({13}), &properties.value_13, {29});
  take(is({14}), properties.values_14, {29, 28, 36, 30});
  properties.first_code_14 = is({14}) ? codes_[5] : 0;
  properties.second_codes_14[0] = is({14}) ? codes_[1] : -1;
  properties.second_codes_14[1] = is({14}) ? codes_[2] : -1;
  properties.flag = codes_[3] == 5;
}

KELMUG_ERROR ug_disp_material::GetMaterialKind(std::uint32_t& kind) { return hand_out(kind_, kind); }

// Other kinds get 0 together with the error, so the value is set in either case. The index must be
// 0 or 1.
KELMUG_ERROR ug_disp_material::give_flag(int which, std::uint8_t& value) const {
  const bool has_flags = kind_ == UG_DISP_MATERIAL_SHADER_MODEL;
  value = has_flags && flags_[which];
  return has_flags ? KELMUG_OK : KELMUG_VERSION_NOT_APPLICABLE;
}

KELMUG_ERROR ug_disp_material::GetSvm(UG_DISP_MATERIAL_SVM*& model) {
  return hand_out(model_.get(), model, kind_ == UG_DISP_MATERIAL_SHADER_MODEL);
}

// Both results are cleared first and set last, so a failure leaves size 0 and no bytes.
KELMUG_ERROR ug_disp_material::GetTextureImage(std::uint32_t& size, std::uint8_t*& bytes) {
  size = 0;
  bytes = nullptr;
  if (kind_ != UG_DISP_MATERIAL_SHADER_MODEL) return KELMUG_TYPE_NOT_APPLICABLE;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    file_bytes image;
    if (const KELMUG_ERROR error = read_image(part(), images_of_materials, GetName(), image)) return error;
    // Hosts get the size in 32 bits; the cast below would cut a larger one to a wrong count.
    if (image.size > std::numeric_limits<std::uint32_t>::max()) return KELMUG_PREVIEW_NOT_FOUND;
    bytes = host_records(image.span());
    size = static_cast<std::uint32_t>(image.size);
    return KELMUG_OK;
  });
}

// The kind, the path and its folder are checked before the image is read. Any failure of
// write_file reaches the host as KELMUG_PERMISSION_DENIED.
KELMUG_ERROR ug_disp_material::SaveTextureImage(const ug_wchar* path) {
  if (kind_ != UG_DISP_MATERIAL_SHADER_MODEL) return KELMUG_TYPE_NOT_APPLICABLE;
  if (!path) return KELMUG_NOT_A_PART_FILE;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    if (!is_in_folder(path)) return KELMUG_INVALID_OUTPUT_PATH;
    file_bytes image;
    if (const KELMUG_ERROR error = read_image(part(), images_of_materials, GetName(), image)) return error;
    return write_file(path, image.span()) == KELMUG_OK ? KELMUG_OK : KELMUG_PERMISSION_DENIED;
  });
}

}  // namespace kelmug
