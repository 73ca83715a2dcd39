// The tables of stored classes. To read another class, add its row to one of its subject.
#pragma once

#include <span>

#include "format/release.h"
#include "objects/stored_class.h"

namespace kelmug {

extern const std::span<const class_table> part_classes;
extern const std::span<const class_table> expressions_classes;
extern const std::span<const class_table> geometry_classes;
extern const std::span<const class_table> assembly_classes;
extern const std::span<const class_table> materials_classes;
extern const std::span<const class_table> attributes_classes;
extern const std::span<const class_table> features_classes;
extern const std::span<const class_table> annotations_classes;
extern const std::span<const class_table> gdt_classes;
extern const std::span<const class_table> drafting_classes;

/// In this order the subjects read what they have of a category.
inline const std::span<const class_table>* const classes_by_subject[] = {
    &part_classes,       &expressions_classes, &geometry_classes,    &assembly_classes, &materials_classes,
    &attributes_classes, &features_classes,    &annotations_classes, &gdt_classes,      &drafting_classes};

}  // namespace kelmug
