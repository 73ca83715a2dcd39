// Walks display materials and textures.
#include "walk.h"

namespace kelmug::fuzz {
namespace {

// Takes null, because the callers pass on what GetTextureSpace left without testing its result.
// The null test comes first in the condition, so that nothing is called through a null pointer.
void look_at(UG_DISP_MATERIAL_SVM_TEXTURE_SPACE* space) {
  UG_DISP_MATERIAL_SVM_TEXTURE_COORDINATE_SPACE* coordinates = nullptr;
  if (!space || space->GetCoordinateSpace(coordinates) != KELMUG_OK) return;
  double values[3];
  // Rotation is a single double and gets the first element; the calls below fill all three and
  // write over it.
  space->GetRotation(values[0]);
  coordinates->GetOrigin(values);
  coordinates->GetScale(values);
}

void look_at(UG_DISP_MATERIAL_SVM& model) {
  UG_DISP_MATERIAL_SVM_TEXTURE_SPACE* space = nullptr;
  model.GetTextureSpace(space);
  look_at(space);
  UG_DISP_MATERIAL_SVM_PARAMETER* parameter = nullptr;
  for (std::int32_t i = 0; model.GetParameter(i, parameter) == KELMUG_OK; ++i) {
    const double* vector = nullptr;
    if (parameter->GetVectorValue(vector) == KELMUG_OK) seen = seen + (vector[2] > 0);
    UG_DISP_MATERIAL_SVM_TEXTURE* texture = nullptr;
    // A parameter without a texture isn't the end of the list, so the loop goes on with the next.
    if (parameter->GetTexture(texture) != KELMUG_OK) continue;
    texture->GetTextureSpace(space);
    look_at(space);
  }
}

}  // namespace

void look_at_appearance(UG_ENTITY& entity) {
  if (UG_DISP_MATERIAL* material = UG_DISP_MATERIAL::cast(&entity)) {
    UG_DISP_MATERIAL_PROPERTIES properties;
    material->GetProperties(properties);
    material->GetLinkedObjects();
    UG_DISP_MATERIAL_SVM* model = nullptr;
    if (material->GetSvm(model) == KELMUG_OK && model) look_at(*model);
    std::uint32_t size = 0;
    std::uint8_t* image = nullptr;
    material->GetTextureImage(size, image);
    // The image is handed over as an allocated buffer, so it is freed here although nobody reads
    // it.
    KELMUG::DeleteMemory(image);
  }
  if (UG_DISP_TEXTURE* texture = UG_DISP_TEXTURE::cast(&entity)) {
    UG_DISP_TEXTURE_PROPERTIES properties;
    texture->GetProperties(properties);
    texture->GetLinkedObjects();
  }
}

}  // namespace kelmug::fuzz
