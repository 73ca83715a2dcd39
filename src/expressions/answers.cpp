// What a part answers about its expressions and its family.
#include "expressions/part_expressions.h"
#include "objects/guard.h"
#include "objects/segment.h"
#include "part/part.h"

namespace kelmug {

UG_EXPRESSIONS* ug_part::GetExpressions() {
  return guarded(static_cast<UG_EXPRESSIONS*>(nullptr),
                 [&]() -> UG_EXPRESSIONS* { return load() == KELMUG_OK ? &data<ug_part_expressions>() : nullptr; });
}

bool ug_part::IsFamilyTemplate() {
  return load() == KELMUG_OK && get_segment(main_store)->find_class_by_names("UGS::PART_family", "PART_family");
}

bool ug_part::IsFamilyInstance() {
  return load() == KELMUG_OK &&
         get_segment(assembly_store)->find_class_by_names("UGS::PART_family_instance", "PART_family_instance");
}

}  // namespace kelmug
