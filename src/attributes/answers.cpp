// What objects and parts answer about their attributes.
#include "attributes/attribute_list.h"
#include "attributes/part_attributes.h"
#include "objects/guard.h"
#include "part/part.h"

namespace kelmug {
namespace {

KELMUG_ERROR hand_out_own(const ug_entity_details& object, std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) {
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    attribute_list own;
    own.add(object);
    return own.hand_out(count, attributes);
  });
}

/// Calls `use` with what the part says of itself, unless that can't be loaded.
template <class Use>
KELMUG_ERROR with_attributes(ug_part& part, Use use) {
  if (const KELMUG_ERROR error = part.load()) return error;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    use(part.data<part_attributes>());
    return KELMUG_OK;
  });
}

}  // namespace

std::int64_t ug_entity_details::GetAttributes(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) {
  count = 0;
  attributes = nullptr;
  hand_out_own(*this, count, attributes);
  return static_cast<std::int64_t>(get_attributes().size());
}

/// As an object answers that no assembly shows.
KELMUG_ERROR ug_entity_details::GetAttributesOfLevel(std::int32_t level, std::int32_t& count,
                                                     UG_OBJECT_ATTRIBUTE*& attributes) {
  count = 0;
  attributes = nullptr;
  switch (level) {
    case UG_LEVEL_PART: return KELMUG_OK;
    case UG_LEVEL_INSTANCE:
    case UG_LEVEL_REFERENCE_SET: return KELMUG_ATTRIBUTE_LEVEL_NOT_APPLICABLE;
    default: return hand_out_own(*this, count, attributes);
  }
}

std::int64_t ug_part::GetNumAttributes() {
  std::size_t count = 0;
  with_attributes(*this, [&](part_attributes& found) { count = found.attributes.size(); });
  return static_cast<std::int64_t>(count);
}

KELMUG_ERROR ug_part::GetAttribute(std::int32_t index, UG_OBJECT_ATTRIBUTE& attribute) {
  if (const KELMUG_ERROR error = load()) return error;
  if (index < 0 || index >= GetNumAttributes()) return KELMUG_INVALID_PARAMETER;
  return with_attributes(
      *this, [&](part_attributes& found) { attribute = found.attributes.for_host(static_cast<std::size_t>(index)); });
}

UG_PART_ATTRIBUTES* const* ug_part::GetPartAttributes(std::uint32_t& count) {
  UG_PART_ATTRIBUTES* const* texts = nullptr;
  with_attributes(*this, [&](part_attributes& found) {
    count = static_cast<std::uint32_t>(found.texts.size());
    if (count > 0) texts = found.texts.data();
  });
  return texts;
}

KELMUG_ERROR ug_part::GetEsPartAttribute(UG_ES_PART_ATTRIBUTE& attribute) {
  return with_attributes(*this, [&](part_attributes& found) {
    attribute = found.mass_properties ? *found.mass_properties : UG_ES_PART_ATTRIBUTE{};
  });
}

void ug_part::GetMassPropertyValue(double& value, std::uint8_t& present) {
  value = 0;
  present = 0;
  with_attributes(*this, [&](part_attributes& found) {
    if (!found.mass_properties) return;
    value = found.mass_properties->mass;
    present = 1;
  });
}

KELMUG_ERROR ug_part::GetBoundingBox(UG_MATRIX4X4*& box) {
  box = nullptr;
  const KELMUG_ERROR error = with_attributes(*this, [&](part_attributes& found) { box = found.bounding_box; });
  return error || box ? error : KELMUG_DATA_NOT_AVAILABLE;
}

UG_MATRIX4X4* ug_part::GetBoundingBoxData() {
  UG_MATRIX4X4* box = nullptr;
  with_attributes(*this,
                  [&](part_attributes& found) { box = found.bounding_box ? found.bounding_box : &found.empty_box; });
  return box;
}

}  // namespace kelmug
