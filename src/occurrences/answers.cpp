// What a part answers about its changes to components and their objects.
#include "objects/entity.h"
#include "objects/hand_out.h"
#include "occurrences/overrides.h"
#include "part/part.h"

namespace kelmug {
namespace {

// Counts and hands out the override records that a part keeps for occurrences and for assemblies.
// Each answer holds the part's loading lock while it uses the data, and runs inside guarded with a
// value to fall back on. Hosts ask for a count first and then for records by index from 0, and the
// lock is released between these calls.
template <class Overrides>
std::int32_t count_of(ug_part& part) {
  return guarded(0, [&] {
    const std::lock_guard lock(part.loading_lock());
    return static_cast<std::int32_t>(part.data<Overrides>().all().size());
  });
}

}  // namespace

std::int32_t ug_part::GetNumOccurrenceOverrides() { return count_of<occurrence_overrides>(*this); }

void ug_part::GetOccurrenceOverride(std::int32_t index, UG_OCCURRENCE_OVERRIDE& override_record) {
  guarded(0, [&] {
    const std::lock_guard lock(loading_lock());
    const auto* const found = item_at(data<occurrence_overrides>().all(), index);
    // For an index without a record the caller's structure stays as it was, whereas
    // GetAssemblyOverride empties its one.
    if (!found) return 0;
    override_record = found->record;
    // The attributes come from the owner at the time of the call. They are filled in after the
    // copy, which would otherwise overwrite them.
    std::int32_t count = 0;
    found->owner->GetAttributes(count, override_record.attributes);
    override_record.attribute_count = static_cast<std::uint32_t>(count);
    return 0;
  });
}

std::int32_t ug_part::GetNumAssemblyOverrides() { return count_of<assembly_overrides>(*this); }

KELMUG_ERROR ug_part::GetAssemblyOverride(std::int32_t index, UG_ASSEMBLY_OVERRIDE& override_record) {
  // Cleared before anything can fail, so that an error of either kind leaves an empty record.
  override_record = {};
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    const std::lock_guard lock(loading_lock());
    const auto* const found = item_at(data<assembly_overrides>().all(), index);
    if (found) override_record = *found;
    return found ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
  });
}

}  // namespace kelmug
