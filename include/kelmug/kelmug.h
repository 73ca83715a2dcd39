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

  /// Opens a document for a ".prt" file and makes it the active one. Nothing is read yet: a missing or damaged file
  /// shows when the first part is asked for. `input` and `id` may be null.
  static KELMUG_ERROR OpenFile(const ug_wchar* path, KELMUG_OPTIONS option = KELMUG_LOAD_COMPONENTS,
                               const KELMUG_INPUT_OPTIONS* input = nullptr, int* id = nullptr) {
    return kelmug_open_file(path, option, input, id);
  }
  static KELMUG_ERROR SetActiveDocument(int id) { return kelmug_set_active_document(id); }
  static int GetActiveDocument() { return kelmug_get_active_document(); }  ///< 0 when there is none

  /// The part of a document, loaded at the first call; null when it can't be loaded. Here and below, id 0 means the
  /// active document.
  static UG_PART* GetRootPart(int id = 0) { return kelmug_get_root_part(id); }
  static UG_COMPONENT* GetRootComponent(int id = 0) { return kelmug_get_root_component(id); }  ///< null unless an assembly
  static int GetNumOfAllParts(int id = 0) { return kelmug_get_num_of_all_parts(id); }
  static UG_PART* GetPartByIndex(int index, int id = 0) { return kelmug_get_part_by_index(index, id); }
};
