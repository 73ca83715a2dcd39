// What objects answer about the sketches that they belong to.
#include "format/release.h"
#include "geometry/sketches.h"
#include "objects/entity.h"
#include "part/part.h"

namespace kelmug {
namespace {

// Null both when the part has no sketch data and when no sketch has the object.
const part_sketches::marks* sketch_marks(const ug_entity& object) {
  const auto* sketches = object.part().find_data<part_sketches>();
  return sketches ? sketches->find(object) : nullptr;
}

}  // namespace

bool ug_entity_details::IsSketchMember() { return sketch_marks(*this) != nullptr; }

bool ug_entity_details::GetSketchState() {
  const part_sketches::marks* marks = sketch_marks(*this);
  // Objects outside sketches answer true.
  return !marks || marks->state;
}

KELMUG_ERROR ug_entity_details::GetSketchInfo(std::uint8_t& curve_flag, std::uint8_t& second_flag) {
  // Both defaults stay when the object is in no sketch.
  curve_flag = 0;
  second_flag = 1;
  const part_sketches::marks* marks = sketch_marks(*this);
  if (!marks) return KELMUG_ENTITY_NOT_APPLICABLE;
  curve_flag = has(sketch_curve);
  // The stored flag counts for sketch curves in files from nx11 on; otherwise the answer stays 1.
  if (has(sketch_curve) && file().get_version_code() >= nx11) second_flag = marks->second_flag;
  return KELMUG_OK;
}

}  // namespace kelmug
