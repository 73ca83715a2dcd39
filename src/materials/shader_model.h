// The shader model of a display material: numbered parameters, their textures, and how these lie on a body.
#pragma once

#include <kelmug/appearance.h>

#include <cstdint>
#include <memory>
#include <vector>

#include "objects/layers.h"

namespace kelmug {

// Has only plain members and no reference to the stored fields, so those need not outlive the
// object.
class texture_coordinates final : public UG_DISP_MATERIAL_SVM_TEXTURE_COORDINATE_SPACE {
 public:
  explicit texture_coordinates(const stored_fields& projection);

  KELMUG_ERROR GetProjection(std::uint32_t& projection) override;
  KELMUG_ERROR GetProjectionMode(std::uint32_t& mode) override;
  KELMUG_ERROR GetOrigin(double* point) override;
  KELMUG_ERROR GetScale(double* factors) override;
  KELMUG_ERROR GetFirstVector(double* vector) override;
  KELMUG_ERROR GetSecondVector(double* vector) override;

 private:
  // Box projection and mode 0 hold unless the constructor finds something else.
  std::uint32_t projection_ = UG_TEXTURE_BOX;
  std::uint32_t mode_ = 0;
  double origin_[3] = {}, scale_[3] = {}, first_vector_[3] = {}, second_vector_[3] = {};
};

// Repeat, offset and rotation are numbers of the space itself; the coordinate space is a separate
// object that it owns.
class texture_space final : public UG_DISP_MATERIAL_SVM_TEXTURE_SPACE {
 public:
  explicit texture_space(const stored_fields& stored);

  KELMUG_ERROR GetSecondTransformFlag(std::uint8_t& flag) override;
  KELMUG_ERROR GetTransformMode(std::uint32_t& mode) override;
  // In the pairs offset_ and repeat_, index 0 is U and index 1 is V. Both pairs and the rotation
  // go out through the same give.
  KELMUG_ERROR GetOffsetU(double& offset) override { return give(offset_[0], offset); }
  KELMUG_ERROR GetOffsetV(double& offset) override { return give(offset_[1], offset); }
  KELMUG_ERROR GetRotation(double& degrees) override { return give(rotation_, degrees); }
  KELMUG_ERROR GetFirstTextureFlag(std::uint8_t& flag) override;
  KELMUG_ERROR GetSecondTextureFlag(std::uint8_t& flag) override;
  KELMUG_ERROR GetFirstTransformFlag(std::uint8_t& flag) override;
  KELMUG_ERROR GetRepeatU(double& repeat) override { return give(repeat_[0], repeat); }
  KELMUG_ERROR GetRepeatV(double& repeat) override { return give(repeat_[1], repeat); }
  KELMUG_ERROR GetCoordinateSpace(UG_DISP_MATERIAL_SVM_TEXTURE_COORDINATE_SPACE*& space) override;

  // Both flags are false until somebody calls this, because the constructor gets only the stored
  // fields of the space. They are not the transform flags, which have members of their own.
  void set_texture_flags(bool first, bool second) {
    first_texture_flag_ = first;
    second_texture_flag_ = second;
  }

 private:
  // Being const, this can let the answer depend on the state of the space but cannot change it.
  KELMUG_ERROR give(double value, double& to) const;

  // The space stays the owner, so a pointer to the coordinates is good only while the space lives.
  // This member also makes the class impossible to copy.
  std::unique_ptr<texture_coordinates> coordinates_;
  // All bits set, so that a mode that was not read differs from mode 0.
  std::uint32_t mode_ = ~0u;
  bool first_flag_ = false, second_flag_ = false;
  bool first_texture_flag_ = false, second_texture_flag_ = false;
  double repeat_[2] = {}, offset_[2] = {}, rotation_ = 0;
};

// Text, type, both codes, the normal value and the albedo flag have no initializers here, so each
// constructor must set them; only the three arrays start as zeros.
class shader_texture final : public UG_DISP_MATERIAL_SVM_TEXTURE {
 public:
  explicit shader_texture(const stored_fields& stored);

  KELMUG_ERROR GetText(const char*& text) override;
  KELMUG_ERROR GetType(std::uint32_t& type) override;
  KELMUG_ERROR GetTextureSpace(UG_DISP_MATERIAL_SVM_TEXTURE_SPACE*& space) override;
  KELMUG_ERROR GetFlagsCode(std::uint32_t& code) override;
  KELMUG_ERROR GetGammaCode(std::uint32_t& code) override;
  // The three getters differ only in the array they pass on.
  KELMUG_ERROR GetFirstValues(double* values) override { return give(first_values_, values); }
  KELMUG_ERROR GetSecondValues(double* values) override { return give(second_values_, values); }
  KELMUG_ERROR GetThirdValues(double* values) override { return give(third_values_, values); }
  KELMUG_ERROR GetAlbedoFlag(std::uint8_t& flag) override;
  KELMUG_ERROR GetNormalValue(double& value) override;

  // A reference to the array keeps its length of 3 in the type, which a pointer would lose. It is
  // valid as long as the texture is.
  const double (&third_values() const)[3] { return third_values_; }

 private:
  // The source must be an array of exactly three doubles, but the target is a bare pointer, so its
  // size cannot be checked here.
  KELMUG_ERROR give(const double (&from)[3], double* to) const;

  // Not owned: the text must live at least as long as the texture.
  const char* text_;
  std::uint32_t type_;
  std::unique_ptr<texture_space> space_;
  std::uint32_t flags_code_, gamma_code_;
  double first_values_[3] = {}, second_values_[3] = {}, third_values_[3] = {};
  double normal_;
  bool albedo_;
};

// One class serves parameters of every type: type_ tells which of the value members counts, and
// the others keep their zeros.
class shader_parameter final : public UG_DISP_MATERIAL_SVM_PARAMETER {
 public:
  /// One that can have a texture.
  shader_parameter(std::uint32_t id, const stored_fields& stored);
  /// One that is a field of the model.
  shader_parameter(std::uint32_t id, std::uint32_t type, const stored_fields& model, field_name field);

  KELMUG_ERROR GetId(std::uint32_t& id) override;
  KELMUG_ERROR GetType(std::uint32_t& type) override;
  KELMUG_ERROR GetScalarValue(double& value) override;
  KELMUG_ERROR GetVectorValue(const double*& values) override;
  KELMUG_ERROR GetFlagValue(std::uint8_t& value) override;
  KELMUG_ERROR GetIntValue(std::uint32_t& value) override;
  KELMUG_ERROR GetTexture(UG_DISP_MATERIAL_SVM_TEXTURE*& texture) override;

  // For callers inside the library, which need neither an error code nor an output argument.
  std::uint32_t id() const { return id_; }

 private:
  std::uint32_t id_;
  // Scalar unless a constructor sets another type.
  std::uint32_t type_ = UG_SVM_SCALAR;
  std::uint32_t integer_ = 0;  // or a flag
  double numbers_[3] = {};
  // Null for a parameter without a texture. As it is a unique_ptr, parameters can be moved into a
  // vector but not copied.
  std::unique_ptr<shader_texture> texture_;
};

class shader_model final : public UG_DISP_MATERIAL_SVM {
 public:
  explicit shader_model(const stored_fields& stored);

  KELMUG_ERROR GetParameterCount(std::uint32_t& count) override;
  // The index is a position in parameters_ and is signed, so negative values can arrive as well as
  // those past the end. It has nothing to do with the id that GetParameterById takes.
  KELMUG_ERROR GetParameter(std::int32_t index, UG_DISP_MATERIAL_SVM_PARAMETER*& parameter) override;
  KELMUG_ERROR GetParameterById(std::uint32_t id, UG_DISP_MATERIAL_SVM_PARAMETER*& parameter) override;
  KELMUG_ERROR GetTextureSpace(UG_DISP_MATERIAL_SVM_TEXTURE_SPACE*& space) override;

 private:
  void add_emission(const stored_fields& stored);

  // Parameters lie in the vector by value, so a pointer to one is lost when the vector grows. All
  // must be added before a host gets any.
  std::vector<shader_parameter> parameters_;  // in the order of the file
  std::unique_ptr<texture_space> space_;
};

}  // namespace kelmug
