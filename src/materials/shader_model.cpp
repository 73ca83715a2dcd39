/*
 * Turns the stored fields of a display material into the objects through which a host explores its
 * shader. The model reads its parameters, a parameter its texture, a texture its space and a space
 * its coordinates, and each owns the part below it. Values are read and converted in the
 * constructors, so the getters just answer from members. A getter that doesn't fit the type of its
 * parameter or texture returns KELMUG_TYPE_NOT_APPLICABLE and leaves the host's variable alone, so
 * hosts should ask for the type first.
 */
#include "materials/shader_model.h"

#include <algorithm>
#include <numbers>
#include <string_view>

#include "objects/hand_out.h"

namespace kelmug {
namespace {

// A shorter list leaves the rest of the array as it was initialized, and a longer one is cut off.
template <std::size_t Size>
void copy(const std::vector<double>& from, double (&to)[Size]) {
  std::copy_n(from.begin(), std::min(from.size(), Size), to);
}

template <class Value, class Answer>
KELMUG_ERROR answer(const Value& value, Answer& to) {
  to = static_cast<Answer>(value);
  return KELMUG_OK;
}

// Preferred to the template for arrays of three; the host's memory must have room for three
// numbers.
KELMUG_ERROR answer(const double (&values)[3], double* to) {
  std::ranges::copy(values, to);
  return KELMUG_OK;
}

// Null for fields that aren't there, so that an absent part differs from one full of zeros.
template <class Part>
std::unique_ptr<Part> make_part(const stored_fields& stored) {
  return stored ? std::make_unique<Part>(stored) : nullptr;
}

// The position of a name in the list is its code: UGS::Display::SVMPlanarTextureSpace gives 1. An
// unknown class counts as a box.
std::uint32_t projection_of(std::string_view name) {
  constexpr std::string_view names[] = {"Box", "Planar", "UV", "Spherical", "Cylindrical"};  // `UG_TEXTURE_PROJECTION`
  for (std::uint32_t i = 0; i < std::size(names); ++i) {
    if (name == "UGS::Display::SVM" + std::string(names[i]) + "TextureSpace") return i;
  }
  return UG_TEXTURE_BOX;
}

}  // namespace

// --- Where a texture lies ---

texture_coordinates::texture_coordinates(const stored_fields& projection)
    : projection_(projection_of(projection.class_name())), mode_(projection.integer("mode") == 1) {
  copy(projection.numbers("origin"), origin_);
  copy(projection.numbers("sizes"), scale_);
  // Hosts get a factor in place of a size: 250 becomes 4. A size of 0 stays 0, as it can't be
  // divided by.
  for (double& size : scale_) size = size != 0 ? 1000 / size : 0;
  copy(projection.numbers("first_vector"), first_vector_);
  copy(projection.numbers("second_vector"), second_vector_);
}

KELMUG_ERROR texture_coordinates::GetProjection(std::uint32_t& projection) { return answer(projection_, projection); }
KELMUG_ERROR texture_coordinates::GetProjectionMode(std::uint32_t& mode) { return answer(mode_, mode); }
KELMUG_ERROR texture_coordinates::GetOrigin(double* point) { return answer(origin_, point); }
KELMUG_ERROR texture_coordinates::GetScale(double* factors) { return answer(scale_, factors); }
KELMUG_ERROR texture_coordinates::GetFirstVector(double* vector) { return answer(first_vector_, vector); }
KELMUG_ERROR texture_coordinates::GetSecondVector(double* vector) { return answer(second_vector_, vector); }

texture_space::texture_space(const stored_fields& stored)
    : first_flag_(stored.integer("first_flag") != 0), second_flag_(stored.integer("second_flag") != 0) {
  // Of another class of transform just the two flags in the initializers are read. coordinates_
  // then stays null, which makes give report KELMUG_DATA_NOT_AVAILABLE.
  if (!stored.is("Display::SVMTextureCoordinatesTransform2D")) return;
  coordinates_ = std::make_unique<texture_coordinates>(stored.object("projection"));
  if (stored.has("transform_mode")) {
    const std::int32_t mode = stored.integer("transform_mode");
    // 0 and 1 both become 1, and 2 stays 2; other numbers leave the mode as it was initialized.
    if (mode >= 0 && mode <= 2) mode_ = mode == 2 ? 2 : 1;
  }
  copy(stored.numbers("repeat"), repeat_);
  // A repeat of 4 becomes 0.25, while 0 stays 0.
  for (double& repeat : repeat_) repeat = repeat != 0 ? 1 / repeat : 0;
  copy(stored.numbers("offset"), offset_);
  // Stored in radians, handed out in degrees: pi / 2 becomes 90.
  rotation_ = stored.number("angle") * 180 / std::numbers::pi;
}

// The value is written in both cases; the status alone tells whether there was a transform to read
// it from.
KELMUG_ERROR texture_space::give(double value, double& to) const {
  to = value;
  return coordinates_ ? KELMUG_OK : KELMUG_DATA_NOT_AVAILABLE;
}
KELMUG_ERROR texture_space::GetSecondTransformFlag(std::uint8_t& flag) { return answer(second_flag_, flag); }
KELMUG_ERROR texture_space::GetTransformMode(std::uint32_t& mode) { return answer(mode_, mode); }
KELMUG_ERROR texture_space::GetFirstTextureFlag(std::uint8_t& flag) { return answer(first_texture_flag_, flag); }
KELMUG_ERROR texture_space::GetSecondTextureFlag(std::uint8_t& flag) { return answer(second_texture_flag_, flag); }
KELMUG_ERROR texture_space::GetFirstTransformFlag(std::uint8_t& flag) { return answer(first_flag_, flag); }
KELMUG_ERROR texture_space::GetCoordinateSpace(UG_DISP_MATERIAL_SVM_TEXTURE_COORDINATE_SPACE*& space) {
  return hand_out_known(coordinates_.get(), space);
}

// --- Textures ---

namespace {

/// The codes of the three usual gammas.
std::uint32_t gamma_code(double gamma) {
  const float tenfold = static_cast<float>(gamma) * 10;  // as a float it isn't below 22 for 2.2
  // 1.8 gives 18 and so code 1, 1.0 gives 10 and code 2; 2.2 gives 22 and, like other gammas, code
  // 0.
  return tenfold >= 18 && tenfold < 19 ? 1 : tenfold >= 10 && tenfold < 11 ? 2 : 0;
}

}  // namespace

shader_texture::shader_texture(const stored_fields& stored)
    : text_(stored.text("text")),
      type_(stored.is("Display::SVMNormalTexture") ? UG_SVM_TEXTURE_OF_NORMALS : UG_SVM_TEXTURE_OF_VALUES),
      space_(make_part<texture_space>(stored.object("space"))),
      gamma_code_(gamma_code(stored.number("gamma"))),
      normal_(stored.number("normal")),
      albedo_(stored.integer("albedo") != 0) {
  std::vector<std::int32_t> flags = stored.integers("flags");
  // Missing flags count as 0, so that the four can be read without a check of the size.
  flags.resize(4);
  // Hosts ask the space for the first two flags, though the texture stores them. The initializers
  // have already made the space by now.
  if (space_) space_->set_texture_flags(flags[0] != 0, flags[1] != 0);
  // The last two flags make one code: both set give 0, only the third 2, only the fourth 3, and
  // neither 1.
  flags_code_ = flags[2] != 0 ? (flags[3] != 0 ? 0 : 2) : (flags[3] != 0 ? 3 : 1);
  copy(stored.numbers("first_values"), first_values_);
  copy(stored.numbers("second_values"), second_values_);
  copy(stored.numbers("third_values"), third_values_);
}

KELMUG_ERROR shader_texture::give(const double (&from)[3], double* to) const {
  return type_ == UG_SVM_TEXTURE_OF_VALUES ? answer(from, to) : KELMUG_TYPE_NOT_APPLICABLE;
}
KELMUG_ERROR shader_texture::GetText(const char*& text) { return answer(text_, text); }
KELMUG_ERROR shader_texture::GetType(std::uint32_t& type) { return answer(type_, type); }
KELMUG_ERROR shader_texture::GetTextureSpace(UG_DISP_MATERIAL_SVM_TEXTURE_SPACE*& space) {
  return answer(space_.get(), space);
}
KELMUG_ERROR shader_texture::GetFlagsCode(std::uint32_t& code) { return answer(flags_code_, code); }
KELMUG_ERROR shader_texture::GetGammaCode(std::uint32_t& code) {
  return type_ == UG_SVM_TEXTURE_OF_VALUES ? answer(gamma_code_, code) : KELMUG_TYPE_NOT_APPLICABLE;
}
KELMUG_ERROR shader_texture::GetAlbedoFlag(std::uint8_t& flag) {
  return type_ == UG_SVM_TEXTURE_OF_VALUES ? answer(albedo_, flag) : KELMUG_TYPE_NOT_APPLICABLE;
}
KELMUG_ERROR shader_texture::GetNormalValue(double& value) {
  return type_ == UG_SVM_TEXTURE_OF_NORMALS ? answer(normal_, value) : KELMUG_TYPE_NOT_APPLICABLE;
}

// --- Parameters ---

shader_parameter::shader_parameter(std::uint32_t id, const stored_fields& stored)
    : id_(id), texture_(make_part<shader_texture>(stored.object("texture"))) {
  enum storage { scalar = 1, vector = 2, textured = 3 };  // a textured one is what its id asks for
  constexpr std::uint32_t textured_scalars[] = {1, 2, 5, 6, 7, 8, 10, 11, 13, 14, 29, 30, 32};
  constexpr std::uint32_t textured_vectors[] = {0, 4, 9, 12, 24, 31};
  constexpr std::uint32_t base_color = 0, angle = 7;
  const auto is_one_of = [id](const auto& ids) { return std::ranges::find(ids, id) != std::end(ids); };
  const std::int32_t how = stored.integer("storage");
  // A textured parameter whose id is in neither list, such as 22, passes both branches and keeps
  // its initial type and numbers. This branch sets no type either: it relies on the initial one
  // being that of scalars.
  if (how == scalar || (how == textured && is_one_of(textured_scalars))) {
    // The angle is stored as a part of a full turn: 0.25 becomes 90 degrees.
    numbers_[0] = stored.number("scalar") * (id == angle ? 360 : 1);
  } else if (how == vector || (how == textured && is_one_of(textured_vectors))) {
    type_ = UG_SVM_VECTOR;
    copy(stored.numbers("vector"), numbers_);
    // A textured base color takes the third values of its texture, which replace the vector just
    // copied.
    if (how == textured && id == base_color && texture_) std::ranges::copy(texture_->third_values(), numbers_);
  }
}

// Reads the same field both as an integer and as numbers; the type decides which of them the
// getters give out.
shader_parameter::shader_parameter(std::uint32_t id, std::uint32_t type, const stored_fields& model, field_name field)
    : id_(id), type_(type), integer_(static_cast<std::uint32_t>(model.integer(field))) {
  copy(model.numbers(field), numbers_);
}

KELMUG_ERROR shader_parameter::GetId(std::uint32_t& id) { return answer(id_, id); }
KELMUG_ERROR shader_parameter::GetType(std::uint32_t& type) { return answer(type_, type); }
KELMUG_ERROR shader_parameter::GetScalarValue(double& value) {
  return type_ == UG_SVM_SCALAR ? answer(numbers_[0], value) : KELMUG_TYPE_NOT_APPLICABLE;
}
// Hands out a pointer to the parameter's own numbers, which is good only as long as the parameter
// lives.
KELMUG_ERROR shader_parameter::GetVectorValue(const double*& values) {
  if (type_ != UG_SVM_VECTOR) return KELMUG_TYPE_NOT_APPLICABLE;
  values = numbers_;
  return KELMUG_OK;
}
KELMUG_ERROR shader_parameter::GetFlagValue(std::uint8_t& value) {
  return type_ == UG_SVM_FLAG ? answer(integer_ != 0, value) : KELMUG_TYPE_NOT_APPLICABLE;
}
KELMUG_ERROR shader_parameter::GetIntValue(std::uint32_t& value) {
  return type_ == UG_SVM_INTEGER ? answer(integer_, value) : KELMUG_TYPE_NOT_APPLICABLE;
}
KELMUG_ERROR shader_parameter::GetTexture(UG_DISP_MATERIAL_SVM_TEXTURE*& texture) {
  return hand_out_known(texture_.get(), texture);
}

// --- The model ---

namespace {

// The type matters just for plain fields; an object finds its own from the way it is stored.
struct parameter_field {
  std::uint32_t id;
  field_name field;
  std::uint32_t type = UG_SVM_SCALAR;
};

// In the order of the file. Most are objects that can have a texture; the others are fields.
constexpr parameter_field parameter_objects[] = {
    {0, "parameter_0"},   {10, "parameter_10"}, {5, "parameter_5"},   {11, "parameter_11"}, {12, "parameter_12"},
    {4, "parameter_4"},   {2, "parameter_2"},   {6, "parameter_6"},   {7, "parameter_7"},   {8, "parameter_8"},
    {9, "parameter_9"},   {29, "parameter_29"}, {30, "parameter_30"}, {31, "parameter_31"}, {13, "parameter_13"},
    {14, "parameter_14"}, {24, "parameter_24"}, {22, "parameter_22"}, {32, "parameter_32"}, {1, "parameter_1"},
};
constexpr parameter_field parameter_fields[] = {
    {16, "parameter_16"},
    {17, "parameter_17"},
    {18, "parameter_18", UG_SVM_VECTOR},
    {19, "parameter_19"},
    {21, "parameter_21"},
    {3, "parameter_3"},
    {15, "parameter_15", UG_SVM_FLAG},
    {28, "parameter_28", UG_SVM_FLAG},
    {20, "parameter_20", UG_SVM_FLAG},
};

}  // namespace

// Parameters that the file lacks are skipped, so an index depends on the file and isn't an id.
// Objects come first, in the order of their list, then plain fields.
shader_model::shader_model(const stored_fields& stored)
    : space_(make_part<texture_space>(stored.object("texture_space"))) {
  for (const auto& [id, field, type] : parameter_objects) {
    const stored_fields parameter = stored.object(field);
    if (parameter.is("Display::SVMParameter")) {
      parameters_.emplace_back(id, parameter);
    } else if (parameter) {
      // An object of another class in such a place is taken as a light, which adds three or four
      // parameters instead of one.
      add_emission(parameter);
    }
  }
  for (const auto& [id, field, type] : parameter_fields) {
    if (stored.has(field)) parameters_.emplace_back(id, type, stored, field);
  }
}

/// A light stands in place of a parameter, and has several.
void shader_model::add_emission(const stored_fields& stored) {
  const auto add = [&](std::uint32_t id, std::uint32_t type, const stored_fields& from, field_name field) {
    parameters_.emplace_back(id, type, from, field);
  };
  add(25, UG_SVM_SCALAR, stored, "emission_scalar");
  add(26, UG_SVM_INTEGER, stored, "emission_code");
  add(27, UG_SVM_INTEGER, {}, "emission_code");  // always 0
  // Without the field there is no parameter 23 at all, rather than one that is off.
  if (stored.has("emission_flag")) add(23, UG_SVM_FLAG, stored, "emission_flag");
}

KELMUG_ERROR shader_model::GetParameterCount(std::uint32_t& count) { return answer(parameters_.size(), count); }

KELMUG_ERROR shader_model::GetParameter(std::int32_t index, UG_DISP_MATERIAL_SVM_PARAMETER*& parameter) {
  return hand_out_item(parameters_, index, parameter);
}

KELMUG_ERROR shader_model::GetParameterById(std::uint32_t id, UG_DISP_MATERIAL_SVM_PARAMETER*& parameter) {
  const auto found = std::ranges::find(parameters_, id, &shader_parameter::id);
  return hand_out_known(found != parameters_.end() ? &*found : nullptr, parameter);
}

KELMUG_ERROR shader_model::GetTextureSpace(UG_DISP_MATERIAL_SVM_TEXTURE_SPACE*& space) {
  return hand_out_known(space_.get(), space);
}

}  // namespace kelmug
