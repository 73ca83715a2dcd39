// What a part answers about its annotations.
#include "part/part.h"

namespace kelmug {

KELMUG_ERROR ug_part::GetAnnotations(UG_ITERATOR*& annotations) {
  return GetEntities(UG_TYPE_ANNOTATION, annotations, 1);
}

}  // namespace kelmug
