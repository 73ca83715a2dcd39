// kelmug reads Siemens NX part files. This header is all a host needs:
//
//   KELMUG::OpenFile(path);
//   UG_PART* part = KELMUG::GetRootPart();
//   UG_ITERATOR* lines = nullptr;
//   if (part && part->GetEntities(UG_TYPE_LINE, lines) == KELMUG_OK)
//     for (std::int32_t i = 0; i < lines->GetCount(); ++i) use(UG_LINE::cast(lines->GetItem(i)));
//   KELMUG::Terminate();
#pragma once

#include <kelmug/body.h>
#include <kelmug/entity.h>
#include <kelmug/geometry.h>
#include <kelmug/part.h>
#include <kelmug/types.h>

struct UG_BOM;
struct UG_COMPONENT;

KELMUG_API void kelmug_initialize();
KELMUG_API void kelmug_terminate();
KELMUG_API double kelmug_get_version();
KELMUG_API std::uint32_t kelmug_get_build_date();
KELMUG_API const char* kelmug_get_error_message(KELMUG_ERROR code);
KELMUG_API KELMUG_ERROR kelmug_get_local_time(const UG_OBJECT_ATTRIBUTE* attribute, UG_DATE* date);
KELMUG_API void kelmug_delete_memory(void* memory);
KELMUG_API KELMUG_ERROR kelmug_register_ps_component(const PS_COMPONENT* table);
KELMUG_API KELMUG_ERROR kelmug_open_file(const ug_wchar* path, KELMUG_OPTIONS option, const KELMUG_INPUT_OPTIONS* input,
                                         int* id);
KELMUG_API KELMUG_ERROR kelmug_set_active_document(int id);
KELMUG_API int kelmug_get_active_document();
KELMUG_API UG_PART* kelmug_get_root_part(int id);
KELMUG_API UG_COMPONENT* kelmug_get_root_component(int id);
KELMUG_API int kelmug_get_num_of_all_parts(int id);
KELMUG_API UG_PART* kelmug_get_part_by_index(int index, int id);
KELMUG_API KELMUG_ERROR kelmug_validate_ug_file(const ug_wchar* path);
KELMUG_API KELMUG_ERROR kelmug_get_file_version(const ug_wchar* path, int* version);
KELMUG_API KELMUG_ERROR kelmug_is_assembly_file(const ug_wchar* path, bool* is_assembly);
KELMUG_API KELMUG_ERROR kelmug_get_child_documents(const ug_wchar* path, int* count, char*** names);
KELMUG_API KELMUG_ERROR kelmug_get_ref_set_names(const ug_wchar* path, int* count, char*** names);
KELMUG_API KELMUG_ERROR kelmug_get_last_modified_time(const ug_wchar* path, unsigned* low, unsigned* high);
KELMUG_API KELMUG_ERROR kelmug_get_last_modified_date(const ug_wchar* path, UG_DATE* date);
KELMUG_API KELMUG_ERROR kelmug_is_part_modified(const ug_wchar* path, const UG_DATE* date, bool* is_modified);
KELMUG_API KELMUG_ERROR kelmug_get_preview_buffer(const ug_wchar* path, unsigned* size, char** bytes);
KELMUG_API KELMUG_ERROR kelmug_get_preview_file(const ug_wchar* path, const ug_wchar* output_path);

/// The way into the library. Every pointer it hands out, and every pointer got from those, is valid until `Terminate`.
/// Create the documents first; from then on several threads may read them.
class KELMUG {
 public:
  /// Optional: the first call of any other function does the same.
  static void Initialize() { kelmug_initialize(); }
  /// Releases all documents with all their objects. The library can be used again afterwards.
  static void Terminate() { kelmug_terminate(); }

  static double GetKELMUGVersion() { return kelmug_get_version(); }
  static std::uint32_t GetKELMUGBuildDate() { return kelmug_get_build_date(); }  ///< as yyyymmdd
  /// The text of a status code; it belongs to the library.
  static const char* GetErrorMessage(KELMUG_ERROR code) { return kelmug_get_error_message(code); }
  /// The date of a date attribute; 14 for an attribute of another kind.
  static KELMUG_ERROR GetLocalTime(const UG_OBJECT_ATTRIBUTE& attribute, UG_DATE& date) {
    return kelmug_get_local_time(&attribute, &date);
  }
  /// Releases a block that the library allocated for the host. Null is ignored.
  static void DeleteMemory(void* memory) { kelmug_delete_memory(memory); }
  /// Lends the library a Parasolid kernel; 32 when an entry that it needs is missing.
  static KELMUG_ERROR RegisterPSComponent(const PS_COMPONENT& table) { return kelmug_register_ps_component(&table); }

  /// Opens a document for a file and makes it the active one. Only the name is looked at, which must end in ".prt": a
  /// missing or damaged file shows when the first part is asked for. `input`, which isn't used yet, and `id`
  /// may be null.
  /// `std::filesystem::path(name).string<ug_wchar>()` makes the UTF-16 path on every system.
  static KELMUG_ERROR OpenFile(const ug_wchar* path, KELMUG_OPTIONS option = KELMUG_LOAD_COMPONENTS,
                               const KELMUG_INPUT_OPTIONS* input = nullptr, int* id = nullptr) {
    return kelmug_open_file(path, option, input, id);
  }
  static KELMUG_ERROR SetActiveDocument(int id) { return kelmug_set_active_document(id); }
  static int GetActiveDocument() { return kelmug_get_active_document(); }  ///< 0 when there is none

  /// The part of a document, loaded at the first call; null when it can't be loaded. Here and below, id 0 and any
  /// that no document has mean the active one.
  static UG_PART* GetRootPart(int id = 0) { return kelmug_get_root_part(id); }
  /// Null unless the part is an assembly.
  static UG_COMPONENT* GetRootComponent(int id = 0) { return kelmug_get_root_component(id); }
  static int GetNumOfAllParts(int id = 0) { return kelmug_get_num_of_all_parts(id); }
  static UG_PART* GetPartByIndex(int index, int id = 0) { return kelmug_get_part_by_index(index, id); }

  // Questions about a part file that open no document and load nothing. Most take as long for a large file as for a small
  // one, and any number of threads may ask at the same time. Of a file that can't be loaded each gives the same status as
  // `ValidateUgFile`, and no answer.

  /// Why a file can't be loaded: 0 when what holds it together is sound, 29 when it is damaged, 10 or 11 when its
  /// release is too old or too new. Single objects aren't looked at.
  static KELMUG_ERROR ValidateUgFile(const ug_wchar* path) { return kelmug_validate_ug_file(path); }
  /// The release that wrote the file: 33 for V13 to 69 for NX 2512, -1 when unknown. Also told with the status 10 or 11.
  static KELMUG_ERROR GetFileVersion(const ug_wchar* path, int& version) {
    return kelmug_get_file_version(path, &version);
  }
  static KELMUG_ERROR IsAssemblyFile(const ug_wchar* path, bool& is_assembly) {
    return kelmug_is_assembly_file(path, &is_assembly);
  }
  /// The part files that an assembly places, each once, with the folders in which they were when it was saved. Names
  /// are as stored, UTF-8 in all but old files. Without any, `names` is null. Release each name, and then the array,
  /// with `DeleteMemory`.
  static KELMUG_ERROR GetChildDocuments(const ug_wchar* path, int& count, char**& names) {
    return kelmug_get_child_documents(path, &count, &names);
  }
  /// The names of the reference sets that users made, to be released like those of `GetChildDocuments`.
  static KELMUG_ERROR GetRefSetNames(const ug_wchar* path, int& count, char**& names) {
    return kelmug_get_ref_set_names(path, &count, &names);
  }
  /// When the part was last saved, as the two halves of the number of 100 nanoseconds since 1601-01-01 UTC. A file that
  /// doesn't tell gives 1970-01-01.
  static KELMUG_ERROR GetLastModifiedTime(const ug_wchar* path, unsigned& low, unsigned& high) {
    return kelmug_get_last_modified_time(path, &low, &high);
  }
  /// The same as a local date.
  static KELMUG_ERROR GetLastModifiedTime(const ug_wchar* path, UG_DATE& date) {
    return kelmug_get_last_modified_date(path, &date);
  }
  /// Whether the part was saved after a local date.
  static KELMUG_ERROR IsPartModified(const ug_wchar* path, UG_DATE date, bool& is_modified) {
    return kelmug_is_part_modified(path, &date, &is_modified);
  }
  /// The preview image, as a file of its own would hold it (mostly JPEG); 16 when there is none. Release it with
  /// `DeleteMemory`.
  static KELMUG_ERROR GetPreviewBuffer(const ug_wchar* path, unsigned& size, char*& bytes) {
    return kelmug_get_preview_buffer(path, &size, &bytes);
  }
  /// Writes the preview image to a file, in place of one that is there; 12 when it can't be written.
  static KELMUG_ERROR GetPreviewFile(const ug_wchar* path, const ug_wchar* output_path) {
    return kelmug_get_preview_file(path, output_path);
  }
};
