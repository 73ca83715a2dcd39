// The tables of stored classes, one a subsystem. To read another class, name what makes its objects in its row.
#pragma once

#include <span>

#include "format/release.h"
#include "objects/stored_class.h"

namespace kelmug {

extern const std::span<const stored_class> part_classes;
extern const std::span<const stored_class> expressions_classes;
extern const std::span<const stored_class> geometry_classes;
extern const std::span<const stored_class> assembly_classes;
extern const std::span<const stored_class> materials_classes;
extern const std::span<const stored_class> attributes_classes;
extern const std::span<const stored_class> features_classes;
extern const std::span<const stored_class> annotations_classes;
extern const std::span<const stored_class> gdt_classes;
extern const std::span<const stored_class> drafting_classes;

}  // namespace kelmug
