// What a part answers about its changes to components and their objects.
#include "objects/entity.h"
#include "objects/guard.h"
#include "occurrences/overrides.h"
#include "part/part.h"

namespace kelmug {

std::int32_t ug_part::GetNumOccurrenceOverrides() {
  return guarded(0, [&] {
    if (load() != KELMUG_OK) return 0;
    const std::lock_guard lock(loading_lock());
    return static_cast<std::int32_t>(data<occurrence_overrides>().all().size());
  });
}

void ug_part::GetOccurrenceOverride(std::int32_t index, UG_OCCURRENCE_OVERRIDE& override_record) {
  if (index < 0 || index >= GetNumOccurrenceOverrides()) return;
  guarded(0, [&] {
    const std::lock_guard lock(loading_lock());
    const auto& found = data<occurrence_overrides>().all()[static_cast<std::size_t>(index)];
    override_record = found.record;
    std::int32_t count = 0;
    found.owner->GetAttributes(count, override_record.attributes);
    override_record.attribute_count = static_cast<std::uint32_t>(count);
    return 0;
  });
}

std::int32_t ug_part::GetNumAssemblyOverrides() {
  return guarded(0, [&] {
    if (load() != KELMUG_OK) return 0;
    const std::lock_guard lock(loading_lock());
    return static_cast<std::int32_t>(data<assembly_overrides>().all().size());
  });
}

KELMUG_ERROR ug_part::GetAssemblyOverride(std::int32_t index, UG_ASSEMBLY_OVERRIDE& override_record) {
  override_record = {};
  if (const KELMUG_ERROR error = load()) return error;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    if (index < 0 || index >= GetNumAssemblyOverrides()) return KELMUG_INVALID_PARAMETER;
    override_record = data<assembly_overrides>().all()[static_cast<std::size_t>(index)];
    return KELMUG_OK;
  });
}

}  // namespace kelmug
