// What a part answers about its tolerances. Their records aren't read yet.
#include "part/part.h"

namespace kelmug {

UG_GDT_VIEW* ug_part::GetGdtViewObject() { return nullptr; }

}  // namespace kelmug
