// What a part answers about its expressions and its family.
#include "expressions/part_expressions.h"
#include "objects/guard.h"
#include "objects/segment.h"
#include "part/part.h"

namespace kelmug {

UG_EXPRESSIONS* ug_part::GetExpressions() {
  if (load() != KELMUG_OK) return nullptr;
  // Shared by parts that loaded but have no such data, so null tells a host that loading failed.
  static ug_part_expressions none;
  auto* const found = find_data<ug_part_expressions>();
  return found ? found : &none;
}

bool ug_part::IsFamilyTemplate() {
  // The load has to come first, as the segment is used without a check for null; a failed load
  // ends the expression before that.
  return load() == KELMUG_OK && get_segment(main_store)->find_class_by_names("UGS::PART_family", "PART_family");
}

bool ug_part::IsFamilyInstance() {
  return load() == KELMUG_OK &&
         get_segment(assembly_store)->find_class_by_names("UGS::PART_family_instance", "PART_family_instance");
}

}  // namespace kelmug
