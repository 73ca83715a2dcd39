// What a host can ask of a part file without opening a document. Every question reads the file anew and keeps nothing, so
// any number of threads may ask at the same time.
#include <kelmug/kelmug.h>

#include <array>

#include "api/document.h"
#include "api/inspector.h"
#include "objects/guard.h"
#include "objects/host_memory.h"
#include "platform/file.h"
#include "platform/local_time.h"
#include "platform/written_file.h"

namespace kelmug {
namespace {

KELMUG_ERROR open(ug_part_file_inspector& inspector, const ug_wchar* path) {
  // The null check must come first, as is_part_name would read through the pointer. A wrong name
  // is refused before the inspector sees it: "A.PRT" is fine, "a.prt.bak" isn't.
  return path && is_part_name(path) ? inspector.open(path) : KELMUG_NOT_A_PART_FILE;
}

/// Opens the file and lets `answer(inspector)` fill in what the host wants to know. When that fails, nothing is filled in.
template <class Answer>
KELMUG_ERROR inspect(const ug_wchar* path, Answer answer) {
  return guarded(KELMUG_READ_FAILED, [&] {
    ug_part_file_inspector inspector;
    if (const KELMUG_ERROR error = open(inspector, path)) return error;
    // Runs only on an opened file. The inspector is gone when this function returns, so an answer
    // has to copy what it wants to keep.
    answer(inspector);
    return KELMUG_OK;
  });
}

// host_texts comes before the count: should it throw, `count` and `texts` still hold the 0 and
// null that the caller put there.
void hand_out(const std::vector<const char*>& names, int* count, char*** texts) {
  *texts = host_texts(names);
  *count = static_cast<int>(names.size());
}

/// In the order in which dates are compared. The fields count as signed numbers.
std::array<std::int16_t, 6> fields_of(const UG_DATE& date) {
  // 65535 turns into -1 and so sorts before 0.
  const auto number = [](std::uint16_t field) { return static_cast<std::int16_t>(field); };
  return {number(date.year), number(date.month),  number(date.day),
          number(date.hour), number(date.minute), number(date.second)};
}

UG_DATE last_save_date(ug_part_file_inspector& inspector) {
  UG_DATE date;
  local_date(inspector.get_last_save_time(), date);
  return date;
}

}  // namespace
}  // namespace kelmug

using namespace kelmug;

KELMUG_ERROR kelmug_validate_ug_file(const ug_wchar* path) {
  return inspect(path, [](const ug_part_file_inspector&) {});
}

KELMUG_ERROR kelmug_get_file_version(const ug_wchar* path, int* version) {
  *version = -1;
  // Doesn't go through `inspect`, since a version that is too low or too high is refused by `open`
  // and yet is what the host wants to know. It is filled in then and the error still returned;
  // after other errors it stays -1.
  return guarded(KELMUG_READ_FAILED, [&] {
    ug_part_file_inspector inspector;
    const KELMUG_ERROR error = open(inspector, path);
    const bool is_known = !error || error == KELMUG_VERSION_TOO_LOW || error == KELMUG_VERSION_TOO_HIGH;
    if (is_known) *version = inspector.get_file_version();
    return error;
  });
}

KELMUG_ERROR kelmug_is_assembly_file(const ug_wchar* path, bool* is_assembly) {
  *is_assembly = false;
  return inspect(path, [&](const ug_part_file_inspector& file) { *is_assembly = file.is_assembly(); });
}

KELMUG_ERROR kelmug_get_child_documents(const ug_wchar* path, int* count, char*** names) {
  *count = 0;
  *names = nullptr;
  return inspect(path, [&](ug_part_file_inspector& file) { hand_out(file.get_child_part_names(), count, names); });
}

KELMUG_ERROR kelmug_get_ref_set_names(const ug_wchar* path, int* count, char*** names) {
  *count = 0;
  *names = nullptr;
  return inspect(path, [&](ug_part_file_inspector& file) { hand_out(file.get_reference_set_names(), count, names); });
}

KELMUG_ERROR kelmug_get_last_modified_time(const ug_wchar* path, unsigned* low, unsigned* high) {
  *low = *high = 0;
  return inspect(path, [&](ug_part_file_inspector& file) {
    constexpr std::int64_t seconds_from_1601_to_1970 = 11'644'473'600;
    // The sum counts seconds from 1601, and ten million make it the 100-nanosecond steps of a
    // Windows FILETIME. A save time of 0 gives 116444736000000000, split into low 3577643008 and
    // high 27111902.
    const auto time = static_cast<std::uint64_t>(file.get_last_save_time() + seconds_from_1601_to_1970) * 10'000'000;
    *low = static_cast<std::uint32_t>(time);
    *high = static_cast<std::uint32_t>(time >> 32);
  });
}

KELMUG_ERROR kelmug_get_last_modified_date(const ug_wchar* path, UG_DATE* date) {
  // On failure the host keeps this: second 0, the start of 1970 in UTC, as local time.
  local_date(0, *date);
  return inspect(path, [&](ug_part_file_inspector& file) { *date = last_save_date(file); });
}

KELMUG_ERROR kelmug_is_part_modified(const ug_wchar* path, const UG_DATE* date, bool* is_modified) {
  *is_modified = false;
  // The host's date must be local time, as kelmug_get_last_modified_date gives it. The same second
  // doesn't count as modified, so a date taken from there gives false until a later save.
  return inspect(
      path, [&](ug_part_file_inspector& file) { *is_modified = fields_of(last_save_date(file)) > fields_of(*date); });
}

KELMUG_ERROR kelmug_get_preview_buffer(const ug_wchar* path, unsigned* size, char** bytes) {
  *size = 0;
  *bytes = nullptr;
  return inspect(path, [&](const ug_part_file_inspector& file) {
    const file_bytes image = file.get_preview();
    *bytes = reinterpret_cast<char*>(host_records(image.span()));
    *size = static_cast<unsigned>(image.size);
  });
}

KELMUG_ERROR kelmug_get_preview_file(const ug_wchar* path, const ug_wchar* output_path) {
  return guarded(KELMUG_READ_FAILED, [&] {
    // Checked before the part is read, so a bad output path wins over a bad part file.
    if (!output_path || !has_folder(output_path)) return KELMUG_INVALID_OUTPUT_PATH;
    return inspect(path, [&](const ug_part_file_inspector& file) {
      // `inspect` gives KELMUG_OK once the answer returns, so a failed write has to leave as an
      // exception.
      if (const KELMUG_ERROR error = write_file(output_path, file.get_preview().span())) throw read_error(error);
    });
  });
}
