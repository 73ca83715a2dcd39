// The tables of stored classes, one a subsystem. To read another class, name what makes its objects in its row.
#pragma once

#include <span>

#include "reader/release.h"
#include "reader/stored_class.h"

namespace kelmug {

extern const std::span<const stored_class> model_classes;
extern const std::span<const stored_class> geometry_classes;
extern const std::span<const stored_class> assembly_classes;
extern const std::span<const stored_class> features_classes;
extern const std::span<const stored_class> annotations_classes;
extern const std::span<const stored_class> gdt_classes;
extern const std::span<const stored_class> drafting_classes;
extern const std::span<const stored_class> materials_classes;

}  // namespace kelmug
