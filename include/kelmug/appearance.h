// How bodies look when they are rendered: display materials, their shader models, and textures.
#pragma once

#include <kelmug/entity.h>

/// What a display material is made of: `UG_DISP_MATERIAL::GetMaterialKind`.
enum UG_DISP_MATERIAL_KIND : std::uint32_t {
  UG_DISP_MATERIAL_SHADER_MODEL = 0,  ///< the values of `GetSvm`, and an image
  UG_DISP_MATERIAL_COLOR_FILE = 1,    ///< as a plain one, but another stream of the part file has its base colour
  UG_DISP_MATERIAL_PLAIN = 2          ///< only the values of `GetProperties`
};

/// Values of a display material, as stored. Which of them count follows from `shading`; all others are -1. Colours are
/// red, green and blue from 0 to 1.
struct UG_DISP_MATERIAL_PROPERTIES {
  std::uint32_t shading;            ///< 0 to 15: how light is reflected; 0 has nothing but the base colour
  double base_color[3];             ///< of every shading
  double second_color[3];           ///< of all but 0
  double first_factor;              ///< of all but 0, 9 and 14
  double second_factor;             ///< of all but 0, 2, 9 and 14
  double third_factor;              ///< of all but 0 and 1
  double third_color[3];            ///< of 3, 4, 11, 12 and 13
  double fourth_factor;             ///< of all but 0, 1 and 3
  double value_3;                   ///< of 3
  double value_6;                   ///< of 6, 7, 9, 10 and 14
  double values_6[6];               ///< of 6
  double values_7[2];               ///< of 7, 9 and 14
  double values_8[2];               ///< of 8
  double values_11[2];              ///< of 11 and 12
  double values_12[2];              ///< of 12
  double value_13;                  ///< of 13
  double values_14[4];              ///< of 14
  std::int32_t first_code_14;       ///< of 14; else 0
  std::int32_t second_codes_14[2];  ///< of 14
  std::uint8_t flag;                ///< 0 or 1, whatever the shading
};
static_assert(sizeof(void*) != 8 || sizeof(UG_DISP_MATERIAL_PROPERTIES) == 296, "layout shared with hosts");

/// How a texture is laid around a body: `UG_DISP_MATERIAL_SVM_TEXTURE_COORDINATE_SPACE::GetProjection`.
enum UG_TEXTURE_PROJECTION : std::uint32_t {
  UG_TEXTURE_BOX = 0,
  UG_TEXTURE_PLANAR = 1,
  UG_TEXTURE_UV = 2,  ///< by the parameters of each face
  UG_TEXTURE_SPHERICAL = 3,
  UG_TEXTURE_CYLINDRICAL = 4
};

/// Where a texture is laid on a body. All that it doesn't have is 0.
struct UG_DISP_MATERIAL_SVM_TEXTURE_COORDINATE_SPACE {
  virtual KELMUG_ERROR GetProjection(std::uint32_t& projection) = 0;  ///< `UG_TEXTURE_PROJECTION`
  virtual KELMUG_ERROR GetProjectionMode(std::uint32_t& mode) = 0;    ///< 0 or 1, as stored
  virtual KELMUG_ERROR GetOrigin(double* point) = 0;                  ///< 3 numbers, as for the next ones
  virtual KELMUG_ERROR GetScale(double* factors) = 0;                 ///< 1000 divided by the stored sizes
  virtual KELMUG_ERROR GetFirstVector(double* vector) = 0;            ///< an axis of the projection
  virtual KELMUG_ERROR GetSecondVector(double* vector) = 0;           ///< another one

 protected:
  ~UG_DISP_MATERIAL_SVM_TEXTURE_COORDINATE_SPACE() = default;
};

/// How a texture is placed and repeated. What needs a coordinate space gives 0 and `KELMUG_DATA_NOT_AVAILABLE` without.
struct UG_DISP_MATERIAL_SVM_TEXTURE_SPACE {
  virtual KELMUG_ERROR GetSecondTransformFlag(std::uint8_t& flag) = 0;  ///< as stored
  virtual KELMUG_ERROR GetTransformMode(std::uint32_t& mode) = 0;       ///< 1 or 2; 0xFFFFFFFF when it has none
  virtual KELMUG_ERROR GetOffsetU(double& offset) = 0;
  virtual KELMUG_ERROR GetOffsetV(double& offset) = 0;
  virtual KELMUG_ERROR GetRotation(double& degrees) = 0;
  virtual KELMUG_ERROR GetFirstTextureFlag(std::uint8_t& flag) = 0;   ///< of the texture that it belongs to, as stored
  virtual KELMUG_ERROR GetSecondTextureFlag(std::uint8_t& flag) = 0;  ///< the same
  virtual KELMUG_ERROR GetFirstTransformFlag(std::uint8_t& flag) = 0;
  virtual KELMUG_ERROR GetRepeatU(double& repeat) = 0;
  virtual KELMUG_ERROR GetRepeatV(double& repeat) = 0;
  virtual KELMUG_ERROR GetCoordinateSpace(UG_DISP_MATERIAL_SVM_TEXTURE_COORDINATE_SPACE*& space) = 0;

 protected:
  ~UG_DISP_MATERIAL_SVM_TEXTURE_SPACE() = default;
};

/// What the image of a texture tells: `UG_DISP_MATERIAL_SVM_TEXTURE::GetType`.
enum UG_SVM_TEXTURE_TYPE : std::uint32_t {
  UG_SVM_TEXTURE_OF_VALUES = 0,  ///< colours, or one number for each point
  UG_SVM_TEXTURE_OF_NORMALS = 1  ///< the bumps of a surface
};

/// A texture of a shader parameter. What belongs to the other type gives `KELMUG_TYPE_NOT_APPLICABLE` and leaves its
/// output as it was.
struct UG_DISP_MATERIAL_SVM_TEXTURE {
  virtual KELMUG_ERROR GetText(const char*& text) = 0;    ///< names its image; null for none
  virtual KELMUG_ERROR GetType(std::uint32_t& type) = 0;  ///< `UG_SVM_TEXTURE_TYPE`
  virtual KELMUG_ERROR GetTextureSpace(UG_DISP_MATERIAL_SVM_TEXTURE_SPACE*& space) = 0;  ///< null for none
  virtual KELMUG_ERROR GetFlagsCode(std::uint32_t& code) = 0;  ///< 0 to 3, for two flags: both, none, first, second
  virtual KELMUG_ERROR GetGammaCode(std::uint32_t& code) = 0;  ///< 0 for 2.2, 1 for 1.8, 2 for 1.0
  virtual KELMUG_ERROR GetFirstValues(double* values) = 0;     ///< 3 numbers, as for the next two
  virtual KELMUG_ERROR GetSecondValues(double* values) = 0;
  virtual KELMUG_ERROR GetThirdValues(double* values) = 0;  ///< the colour that stands for the image
  virtual KELMUG_ERROR GetAlbedoFlag(std::uint8_t& flag) = 0;
  virtual KELMUG_ERROR GetNormalValue(double& value) = 0;  ///< of the type `UG_SVM_TEXTURE_OF_NORMALS`

 protected:
  ~UG_DISP_MATERIAL_SVM_TEXTURE() = default;
};

/// Which value a shader parameter has: `UG_DISP_MATERIAL_SVM_PARAMETER::GetType`.
enum UG_SVM_PARAMETER_TYPE : std::uint32_t {
  UG_SVM_SCALAR = 0,
  UG_SVM_VECTOR = 1,  ///< three numbers, as a colour from 0 to 1
  UG_SVM_FLAG = 2,
  UG_SVM_INTEGER = 3
};

/// A value of a shader model. The operations of other types give `KELMUG_TYPE_NOT_APPLICABLE` and leave their output as
/// it was.
struct UG_DISP_MATERIAL_SVM_PARAMETER {
  virtual KELMUG_ERROR GetId(std::uint32_t& id) = 0;      ///< 0 to 32: what it is for; 0 is the base colour
  virtual KELMUG_ERROR GetType(std::uint32_t& type) = 0;  ///< `UG_SVM_PARAMETER_TYPE`
  virtual KELMUG_ERROR GetScalarValue(double& value) = 0;
  virtual KELMUG_ERROR GetVectorValue(const double*& values) = 0;  ///< 3 numbers, which belong to the library
  virtual KELMUG_ERROR GetFlagValue(std::uint8_t& value) = 0;
  virtual KELMUG_ERROR GetIntValue(std::uint32_t& value) = 0;
  /// What varies the value over the surface. `KELMUG_DATA_NOT_AVAILABLE` for none.
  virtual KELMUG_ERROR GetTexture(UG_DISP_MATERIAL_SVM_TEXTURE*& texture) = 0;

 protected:
  ~UG_DISP_MATERIAL_SVM_PARAMETER() = default;
};

/// The shader model of a display material.
struct UG_DISP_MATERIAL_SVM {
  virtual KELMUG_ERROR GetParameterCount(std::uint32_t& count) = 0;
  virtual KELMUG_ERROR GetParameter(std::int32_t index, UG_DISP_MATERIAL_SVM_PARAMETER*& parameter) = 0;
  /// The first one with that id; `KELMUG_DATA_NOT_AVAILABLE` for none.
  virtual KELMUG_ERROR GetParameterById(std::uint32_t id, UG_DISP_MATERIAL_SVM_PARAMETER*& parameter) = 0;
  /// Of all textures that have none of their own. `KELMUG_DATA_NOT_AVAILABLE` for none.
  virtual KELMUG_ERROR GetTextureSpace(UG_DISP_MATERIAL_SVM_TEXTURE_SPACE*& space) = 0;

 protected:
  ~UG_DISP_MATERIAL_SVM() = default;
};

/// A display material: `UG_BODY::GetDisplayMaterial`, or the part's objects of `UG_TYPE_DISPLAY_MATERIAL`.
struct UG_DISP_MATERIAL {
  virtual const char* GetName() = 0;  ///< as "Brushed Aluminum"; null when it has none
  virtual void GetProperties(UG_DISP_MATERIAL_PROPERTIES& properties) = 0;
  virtual UG_ITERATOR* GetLinkedObjects() = 0;  ///< bodies that look so; cast to `UG_BODY` or `UG_ENTITY_OCCURRENCE`
  virtual KELMUG_ERROR GetMaterialKind(std::uint32_t& kind) = 0;  ///< `UG_DISP_MATERIAL_KIND`
  /// A switch of a shader model, as stored. `KELMUG_VERSION_NOT_APPLICABLE` for other kinds.
  virtual KELMUG_ERROR GetSvmFlag1(std::uint8_t& flag) = 0;
  virtual KELMUG_ERROR GetSvmFlag2(std::uint8_t& flag) = 0;  ///< another one
  /// `KELMUG_TYPE_NOT_APPLICABLE` for kinds without a shader model, as for the next two.
  virtual KELMUG_ERROR GetSvm(UG_DISP_MATERIAL_SVM*& model) = 0;
  /// Writes the material's image, a TIFF file, to a full path. `KELMUG_PREVIEW_NOT_FOUND` when it has none.
  virtual KELMUG_ERROR SaveTextureImage(const ug_wchar* path) = 0;
  virtual KELMUG_ERROR GetTextureImage(std::uint32_t& size, std::uint8_t*& bytes) = 0;  ///< the same; release the bytes

  static UG_DISP_MATERIAL* cast(UG_ENTITY* entity) {
    return static_cast<UG_DISP_MATERIAL*>(kelmug_cast(entity, UG_INTERFACE_DISP_MATERIAL));
  }

 protected:
  ~UG_DISP_MATERIAL() = default;
};

/// Values of a texture, as stored, in four groups. Which of them count follows from the kind of each group. All others
/// are -1, and -2 in the second group.
struct UG_TEXTURE_TRANSPARENCY {
  std::uint32_t kind;
  double values[12];
  const char* text;   ///< of the kinds 3 and 4; null for none
  std::int32_t code;  ///< of the kind 5
};
struct UG_TEXTURE_DISPLACEMENT {
  std::uint32_t kind;
  double values[19];
  const char* text;  ///< of the kind 5; null for none
  std::int32_t codes[5];
  std::uint8_t flag;  ///< 0 or 1
};
struct UG_TEXTURE_PLACEMENT {
  std::uint32_t kind;  ///< 0 to 4: how the texture is laid around a body
  double values[15];
};
struct UG_TEXTURE_PATTERN {
  std::uint32_t kind;
  double values[66];
  const char* text;              ///< of the kinds 11, 18 and 19; null for none
  std::uint32_t codes[5];        ///< 0 where they don't count
  std::int32_t second_codes[2];  ///< -1 where they don't count
  std::uint32_t last_code;       ///< of every kind
};
struct UG_DISP_TEXTURE_PROPERTIES {
  UG_TEXTURE_TRANSPARENCY transparency;
  UG_TEXTURE_DISPLACEMENT displacement;
  UG_TEXTURE_PLACEMENT placement;
  UG_TEXTURE_PATTERN pattern;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_DISP_TEXTURE_PROPERTIES) == 1016, "layout shared with hosts");

/// A texture: `UG_BODY::GetTexture`, or the part's objects of `UG_TYPE_TEXTURE`.
struct UG_DISP_TEXTURE {
  virtual const char* GetName() = 0;  ///< null when it has none
  virtual void GetProperties(UG_DISP_TEXTURE_PROPERTIES& properties) = 0;
  virtual UG_ITERATOR* GetLinkedObjects() = 0;  ///< bodies that have it; cast to `UG_BODY` or `UG_ENTITY_OCCURRENCE`

  static UG_DISP_TEXTURE* cast(UG_ENTITY* entity) {
    return static_cast<UG_DISP_TEXTURE*>(kelmug_cast(entity, UG_INTERFACE_DISP_TEXTURE));
  }

 protected:
  ~UG_DISP_TEXTURE() = default;
};
