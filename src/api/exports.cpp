// The exported functions. Nothing but plain C crosses here, and no exception leaves.
#include <kelmug/kelmug.h>

#include <string_view>

#include "api/library_context.h"
#include "features/feature.h"
#include "format/part_header.h"
#include "objects/entity.h"
#include "objects/guard.h"
#include "objects/host_memory.h"
#include "part/part.h"
#include "platform/local_time.h"

namespace kelmug {
namespace {

// The texts are literals, so nobody frees them and this needs no guard. A new code needs a case of
// its own here, or a host reads "No Error" for a failure.
const char* message_of(KELMUG_ERROR code) {
  switch (code) {
    case KELMUG_NOT_A_PART_FILE: return "File is not a valid UG file";
    case KELMUG_READ_FAILED: return "An unknown error occurred during read operation";
    case KELMUG_FILE_NOT_FOUND: return "File not found using current search options";
    case KELMUG_PERMISSION_DENIED:
      return "File could not be opened because the caller has insufficient permissions, or file is already opened in "
             "another application";
    case KELMUG_FILE_IN_USE: return "Access denied because file is already opened in another application";
    case KELMUG_VERSION_TOO_LOW: return "File version is lower than V13";
    case KELMUG_VERSION_TOO_HIGH: return "File version is higher than NX 2506";
    case KELMUG_INVALID_OUTPUT_PATH: return "The output file path is invalid";
    case KELMUG_UNKNOWN_OBJECT: return "Unknown object";
    case KELMUG_UNKNOWN_ATTRIBUTE: return "Unknown attribute";
    case KELMUG_INVALID_PARAMETER: return "Invalid input parameter";
    case KELMUG_PREVIEW_NOT_FOUND: return "Preview file not found";
    case KELMUG_SPREADSHEET_NOT_FOUND: return "Spreadsheet file not found";
    case KELMUG_PART_NOT_LOADED: return "Part is not loaded";
    case KELMUG_PART_FILE_NOT_FOUND: return "Part file not found";
    case KELMUG_INVALID_COMPONENT_VERSION: return "Part is an invalid version of the component";
    case KELMUG_NOT_A_VERSION_OF_COMPONENT: return "Part is not a valid version of the component part";
    case KELMUG_NOT_LOADED_BY_OPTION:
      return "Part is not loaded as per load option OR Part is not a valid version of the component part";
    case KELMUG_PARASOLID_FAILED: return "An error occured while extracting Parasolid file from the part file";
    case KELMUG_JT_FAILED: return "Error extracting JT file";
    case KELMUG_INVALID_ANNOTATION: return "Invalid annotation/GDT feature";
    case KELMUG_VERSION_NOT_SUPPORTED: return "Not supported for the given version";
    case KELMUG_VERSION_NOT_APPLICABLE: return "Not applicable for the given version";
    case KELMUG_ENTITY_NOT_APPLICABLE: return "Not applicable for the given entity";
    case KELMUG_FILE_CORRUPTED: return "The file has been corrupted";
    case KELMUG_ATTRIBUTE_LEVEL_NOT_APPLICABLE: return "Attribute level is not applicable for the given entity";
    case KELMUG_NO_KERNEL: return "PS component is invalid";
    case KELMUG_PARASOLID_BODY_FAILED: return "Error while getting per body parasolid data";
    case KELMUG_NO_WEIGHT_PROPERTIES: return "Weight properties are not stored in the file";
    case KELMUG_INVALID_BODY_TYPE: return "Body type is invalid";
    case KELMUG_BODY_TYPE_NOT_SUPPORTED: return "Body type is not supported";
    case KELMUG_TYPE_NOT_APPLICABLE: return "Not applicable for the given type";
    case KELMUG_OUT_OF_MEMORY: return "Insufficent memory while processing in Win32 configuration";
    case KELMUG_DATA_NOT_AVAILABLE: return "Data is not available";
    default: return "No Error";
  }
}

ug_library_context& context() { return ug_library_context::instance(); }

/// What a document answers that a host names by its id; null or 0 without it.
template <class Answer, class... Arguments>
Answer ask_document(int id, Answer (ug_document::*question)(Arguments...), Arguments... arguments) {
  // Answer() is a null pointer or 0 and serves twice: for an id without a document and for an
  // exception in the question. A host can't tell the two apart, nor either from a document that
  // couldn't be loaded, since the questions then answer with null or 0 too.
  return guarded(Answer(), [&] {
    ug_document* const document = context().get_document(id);
    return document ? (document->*question)(arguments...) : Answer();
  });
}

}  // namespace
}  // namespace kelmug

using namespace kelmug;

void kelmug_initialize() {
  // guarded hands back a value, so the comma puts a 0 behind the call that is wanted. The result
  // is dropped: a failure here isn't reported.
  guarded(0, [] { return context(), 0; });
}

void kelmug_terminate() { ug_library_context::terminate(); }
double kelmug_get_version() { return KELMUG_VERSION; }
std::uint32_t kelmug_get_build_date() { return 20260508; }
const char* kelmug_get_error_message(KELMUG_ERROR code) { return message_of(code); }
void kelmug_delete_memory(void* memory) { release_host_memory(memory); }

KELMUG_ERROR kelmug_get_local_time(const UG_OBJECT_ATTRIBUTE* attribute, UG_DATE* date) {
  if (attribute->kind == UG_ATTRIBUTE_DATE) {
    const auto& day = attribute->value.date;
    // Day number and ticks count as signed, so a day before day 0 comes out as a negative number
    // and not as a huge one. No offset is applied here.
    utc_date(seconds_of_day_number(static_cast<std::int32_t>(day.day_number), static_cast<std::int32_t>(day.ticks)),
             *date);
  } else if (attribute->kind == UG_ATTRIBUTE_CALENDAR_DATE) {
    // The fields are read as if they were UTC, then the offset is taken off. With an offset of
    // 3600 seconds, 00:30 becomes 23:30 of the day before. The offset is asked for without the
    // date, so summer and winter dates get the same one.
    utc_date(seconds_of_utc_date(attribute->value.calendar_date) - standard_time_offset(), *date);
  } else {
    return KELMUG_UNKNOWN_ATTRIBUTE;
  }
  return KELMUG_OK;
}

KELMUG_ERROR kelmug_register_ps_component(const PS_COMPONENT* table) {
  return guarded(KELMUG_READ_FAILED, [&] { return context().register_ps_component(*table); });
}

KELMUG_ERROR kelmug_specify_load_options_file(const char* path) {
  return guarded(KELMUG_READ_FAILED, [&] { return context().specify_load_options_file(path); });
}

KELMUG_ERROR kelmug_specify_load_options(const UG_LOAD_OPTIONS* options) {
  // The comma supplies KELMUG_OK once the call has returned; an exception skips it and guarded
  // answers instead.
  return guarded(KELMUG_READ_FAILED, [&] { return context().specify_load_options(*options), KELMUG_OK; });
}

void kelmug_clear_load_options() {}

// A document reads the priorities when it requests a load, not when it is opened. Those set after
// kelmug_open_file but before the first question about its parts therefore still count for the
// opened file.
KELMUG_ERROR kelmug_set_component_search_priorities(int count, const KELMUG_COMPONENT_SEARCH_PRIORITY* priorities) {
  return guarded(KELMUG_READ_FAILED, [&] {
    if (count == 0 || !priorities) return KELMUG_INVALID_PARAMETER;
    if (count > 0) context().set_component_search_priorities({priorities, static_cast<std::size_t>(count)});
    return KELMUG_OK;
  });
}

// Holds for documents that were opened without input options. ug_document::apply_input_options
// makes a list of its own even from zero substitutions, and a document with such a list doesn't
// look at the library's.
KELMUG_ERROR kelmug_assem_substitute_component(const ug_wchar* component, const ug_wchar* replacement) {
  return guarded(KELMUG_READ_FAILED, [&] {
    return component && replacement ? context().add_substitution(component, replacement) : KELMUG_INVALID_PARAMETER;
  });
}

// Success says nothing about the file itself: prepare_open looks at the name alone, and the first
// question about parts reads the file. A missing file isn't noticed here.
KELMUG_ERROR kelmug_open_file(const ug_wchar* path, KELMUG_OPTIONS option, const KELMUG_INPUT_OPTIONS* input, int* id) {
  return guarded(KELMUG_READ_FAILED, [&] {
    ug_document& document = context().new_document();
    if (!path) return KELMUG_READ_FAILED;
    input ? document.apply_input_options(*input) : document.set_options(context().options_for_document());
    // A refused name leaves before the document becomes active and before `id` is written.
    if (const KELMUG_ERROR error = document.prepare_open(path, option)) return error;
    context().set_active_document(document);
    if (id) *id = document.get_id();
    return KELMUG_OK;
  });
}

KELMUG_ERROR kelmug_set_active_document(int id) {
  return guarded(KELMUG_READ_FAILED, [&] {
    // An id that no document has is passed over: the active document stays, and the host still
    // gets KELMUG_OK.
    if (ug_document* document = context().find_document(id)) context().set_active_document(*document);
    return KELMUG_OK;
  });
}

int kelmug_get_active_document() {
  return guarded(0, [] {
    const ug_document* document = context().active_document();
    return document ? document->get_id() : 0;
  });
}

UG_PART* kelmug_get_root_part(int id) { return ask_document(id, &ug_document::get_root_part); }
UG_COMPONENT* kelmug_get_root_component(int id) { return ask_document(id, &ug_document::get_root_component); }
int kelmug_get_num_of_all_parts(int id) { return ask_document(id, &ug_document::get_num_parts); }
// The parts stand in the order of their file names. When a host has more assemblies loaded, new
// parts can come in between and move the later ones, so an index is good only until the next load.
UG_PART* kelmug_get_part_by_index(int index, int id) {
  return ask_document(id, &ug_document::get_part_by_index, index);
}
// Null also for a list without items, not just for a failed load.
UG_BOM* kelmug_get_bom(int id) { return ask_document(id, &ug_document::get_bom); }

void* kelmug_cast_feature(UG_FEATURE* feature, UG_INTERFACE wanted) {
  return feature ? static_cast<ug_feat_base*>(feature)->as_interface(wanted) : nullptr;
}

void* kelmug_cast(UG_ENTITY* entity, UG_INTERFACE wanted) {
  // Every object that the library hands out is one of its own.
  return entity ? static_cast<ug_object*>(entity)->as_interface(wanted) : nullptr;
}
