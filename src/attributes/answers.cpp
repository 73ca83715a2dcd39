// What objects and parts answer about their attributes.
#include <utility>

#include "attributes/attribute_list.h"
#include "attributes/part_attributes.h"
#include "objects/hand_out.h"
#include "part/part.h"

namespace kelmug {
std::int64_t ug_entity_details::GetAttributes(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) {
  // The qualified name calls this very version, even for a class that overrides the method, as
  // ug_reference_set does.
  ug_entity_details::GetAttributesOfLevel(UG_LEVEL_ALL, count, attributes);
  // Counts all stored attributes, also those that aren't for hosts and so are missing from the
  // array: it can be larger than count.
  return static_cast<std::int64_t>(get_attributes().size());
}

/// As an object answers that no assembly shows.
KELMUG_ERROR ug_entity_details::GetAttributesOfLevel(std::int32_t level, std::int32_t& count,
                                                     UG_OBJECT_ATTRIBUTE*& attributes) {
  return hand_out_attributes(count, attributes, [&]() -> std::optional<attribute_list> {
    // No value means that the object has no such level; the level of the part, in contrast, gets a
    // list that is empty.
    if (level == UG_LEVEL_INSTANCE || level == UG_LEVEL_REFERENCE_SET) return std::nullopt;
    attribute_list own;
    if (level != UG_LEVEL_PART) own.add(*this);
    return own;
  });
}

std::int64_t ug_part::GetNumAttributes() {
  const auto* found = find_data<part_attributes>();
  return found ? static_cast<std::int64_t>(found->attributes.size()) : 0;
}

KELMUG_ERROR ug_part::GetAttribute(std::int32_t index, UG_OBJECT_ATTRIBUTE& attribute) {
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    const attribute_list& all = data<part_attributes>().attributes;
    // Compares a signed index with an unsigned size without converting either: with three
    // attributes 0 to 2 pass, while -1 and 3 are refused.
    if (index < 0 || std::cmp_greater_equal(index, all.size())) return KELMUG_INVALID_PARAMETER;
    attribute = all.for_host(static_cast<std::size_t>(index));
    return KELMUG_OK;
  });
}

UG_PART_ATTRIBUTES* const* ug_part::GetPartAttributes(std::uint32_t& count) {
  const auto* found = find_data<part_attributes>();
  count = found ? static_cast<std::uint32_t>(found->texts.size()) : 0;
  // The array stays with the part, and null goes with a count of 0.
  return count > 0 ? found->texts.data() : nullptr;
}

KELMUG_ERROR ug_part::GetEsPartAttribute(UG_ES_PART_ATTRIBUTE& attribute) {
  return hand_out_read(attribute, [&] {
    const UG_MASS_PROPERTIES* const stored = data<part_attributes>().mass_properties;
    // Without stored mass properties the host gets a value whose fields are zero, and no error.
    return stored ? *stored : UG_ES_PART_ATTRIBUTE{};
  });
}

void ug_part::GetMassPropertyValue(double& value, std::uint8_t& present) {
  const auto* found = find_data<part_attributes>();
  const UG_MASS_PROPERTIES* const stored = found ? found->mass_properties : nullptr;
  value = stored ? stored->mass : 0;
  // Tells a stored mass of 0 from a missing one, as the value is 0 in both cases.
  present = stored != nullptr;
}

KELMUG_ERROR ug_part::GetBoundingBox(UG_MATRIX4X4*& box) {
  const KELMUG_ERROR error = hand_out_read(box, [&] { return data<part_attributes>().bounding_box; });
  // A failure to read goes first; only a read that worked but found no box becomes
  // KELMUG_DATA_NOT_AVAILABLE.
  return error || box ? error : KELMUG_DATA_NOT_AVAILABLE;
}

UG_MATRIX4X4* ug_part::GetBoundingBoxData() {
  auto* found = find_data<part_attributes>();
  if (!found) return nullptr;
  // Null is left for a part without attribute data; one that has them but no box gives the empty
  // box.
  return found->bounding_box ? found->bounding_box : &found->empty_box;
}

}  // namespace kelmug
