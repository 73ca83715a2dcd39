// Surface finishes.
#include "annotations/annotation.h"

namespace kelmug {

KELMUG_ERROR ug_annotation::GetSurfaceFinish(UG_ANNOTATION_SURFACE_FINISH*& finish) {
  finish = nullptr;
  return KELMUG_ENTITY_NOT_APPLICABLE;
}

}  // namespace kelmug
