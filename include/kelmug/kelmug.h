// kelmug reads Siemens NX part files. This header is all a host needs:
//
//   KELMUG::OpenFile(path);
//   UG_PART* part = KELMUG::GetRootPart();
//   UG_ITERATOR* lines = nullptr;
//   if (part && part->GetEntities(UG_TYPE_LINE, lines) == KELMUG_OK)
//     for (UG_ENTITY* line : *lines) use(UG_LINE::cast(line));
//   KELMUG::Terminate();
//
// What holds everywhere, unless a line says otherwise:
//
// - Memory. Everything belongs to the library and lives until `KELMUG::Terminate`, which alone frees it: work through
//   many files in small batches. The process can keep what a large one took: with glibc, `malloc_trim(0)` returns it.
//   Only what a line tells you to release is yours; release it with `KELMUG::DeleteMemory`.
// - Failures. What fails, or has nothing to give, leaves null, 0, false or an empty list in its outputs. When memory runs
//   out, a part of the answer can be there: release that, too.
// - Casts. Objects come as `UG_ENTITY`; `UG_LINE::cast` and its like give what they are, or null when they are
//   something else. A cast can't be undone: keep the entity as well.
// - Units. Lengths are in the part's unit (`UG_PART_DISPLAYPROPERTIES::GetUnits`), angles in radians.
// - Places. Coordinates are those of the part that has the object. assembly.h begins with how to put it into an assembly.
// - Texts. `char` is UTF-8; in some old files, the character set of whoever wrote them (`UG_PART::GetHeaderCodeB`).
// - Threads. Any thread may open and read files, several also the same one. Name a file by its id from `OpenFile`:
//   without one, the file that any thread opened last is meant.
// - Other languages. exports.h has plain C functions, and an operation never changes its position in its interface: so
//   C, or Python with ctypes, can call it.
#pragma once

#include <kelmug/annotations.h>
#include <kelmug/appearance.h>
#include <kelmug/assembly.h>
#include <kelmug/attributes.h>
#include <kelmug/body.h>
#include <kelmug/dimensions.h>
#include <kelmug/drawings.h>
#include <kelmug/entity.h>
#include <kelmug/exports.h>
#include <kelmug/expressions.h>
#include <kelmug/facets.h>
#include <kelmug/features.h>
#include <kelmug/file_properties.h>
#include <kelmug/gdt.h>
#include <kelmug/geometry.h>
#include <kelmug/materials.h>
#include <kelmug/part.h>
#include <kelmug/settings.h>
#include <kelmug/types.h>
#include <kelmug/views.h>

/// The way into the library.
class KELMUG {
 public:
  /// Optional: the first call of any other function does the same.
  static void Initialize() { kelmug_initialize(); }
  /// Frees all files and all that came from them, so no thread may still use any of it. The library can be used again.
  static void Terminate() { kelmug_terminate(); }

  /// 29.1 or higher. An operation that came later than 29.1 names its version.
  static double GetKELMUGVersion() { return kelmug_get_version(); }
  static std::uint32_t GetKELMUGBuildDate() { return kelmug_get_build_date(); }  ///< as yyyymmdd
  /// What a status means, in English; "No Error" for `KELMUG_OK`, and from `KELMUG_SHEET_DATA_NOT_FOUND` on.
  static const char* GetErrorMessage(KELMUG_ERROR code) { return kelmug_get_error_message(code); }
  /// The date of a date attribute; `KELMUG_UNKNOWN_ATTRIBUTE` for one of another kind, and `date` is unchanged.
  static KELMUG_ERROR GetLocalTime(const UG_OBJECT_ATTRIBUTE& attribute, UG_DATE& date) {
    return kelmug_get_local_time(&attribute, &date);
  }
  /// Releases what the library made for the host. Null is ignored.
  static void DeleteMemory(void* memory) { kelmug_delete_memory(memory); }
  /// Lends the library a Parasolid kernel; `KELMUG_NO_KERNEL` when an entry that it needs is missing.
  static KELMUG_ERROR RegisterPSComponent(const PS_COMPONENT& table) { return kelmug_register_ps_component(&table); }

  /// Tells how component parts are found, and which of them are loaded. That holds for all files that are opened later
  /// without options of their own. The text file is one that NX saves, and is read whenever a file is opened. When both a
  /// text file and a structure are given, the text file holds.
  static KELMUG_ERROR SpecifyLoadOptions(const char* options_file) {
    return kelmug_specify_load_options_file(options_file);
  }
  static KELMUG_ERROR SpecifyLoadOptions(const UG_LOAD_OPTIONS& options) {
    return kelmug_specify_load_options(&options);
  }
  static void ClearLoadOptions() { kelmug_clear_load_options(); }  ///< without effect: they hold until `Terminate`
  /// Places where component parts are looked for, one after the other, in place of the one that load options name. They
  /// can be set once. A part that is loaded already keeps what held then, and so do the parts that it places.
  static KELMUG_ERROR SetComponentSearchPriorities(int count, const KELMUG_COMPONENT_SEARCH_PRIORITY* priorities) {
    return kelmug_set_component_search_priorities(count, priorities);
  }
  /// Loads another file, whatever part it is, in place of a component part, which is named by the full path at which it
  /// is found. `KELMUG_FILE_NOT_FOUND` when there is no other file. What is loaded already stays. When the product has
  /// another part with the file name of the replacement, the one that is asked for first stands for both.
  static KELMUG_ERROR AssemSubstituteComponent(const ug_wchar* component, const ug_wchar* replacement) {
    return kelmug_assem_substitute_component(component, replacement);
  }

  /// Opens a file, whose name must end in ".prt", and makes it the active one. Nothing is read yet: whether the file is
  /// there and sound shows when its part is asked for. `id` becomes the number by which the other functions know the
  /// file; a failure leaves it unchanged. `std::filesystem::path(name).string<ug_wchar>()` makes the UTF-16 path.
  static KELMUG_ERROR OpenFile(const ug_wchar* path, KELMUG_OPTIONS option = KELMUG_LOAD_COMPONENTS,
                               const KELMUG_INPUT_OPTIONS* input = nullptr, int* id = nullptr) {
    return kelmug_open_file(path, option, input, id);
  }
  /// Chooses the file that is meant, by all threads, without an id or with an unknown one.
  static KELMUG_ERROR SetActiveDocument(int id) { return kelmug_set_active_document(id); }
  static int GetActiveDocument() { return kelmug_get_active_document(); }  ///< 0 when there is none

  /// The part in a file, loaded at the first call; null when it can't be loaded. `ValidateUgFile` tells why. If it says
  /// `KELMUG_OK`, the file is damaged further inside, or memory ran out: after that, call again.
  ///
  /// Don't move the file or save it anew while you use the part: exact geometry, features and more are read from it only
  /// when you ask for them.
  static UG_PART* GetRootPart(int id = 0) { return kelmug_get_root_part(id); }
  /// The top of an assembly's tree; null for a single part.
  static UG_COMPONENT* GetRootComponent(int id = 0) { return kelmug_get_root_component(id); }
  /// How many parts the file leads to, itself among them.
  static int GetNumOfAllParts(int id = 0) { return kelmug_get_num_of_all_parts(id); }
  /// One of them, from 0 on, in the order of their file names. Those whose file is missing or damaged are there too, and
  /// have no unit either: ask `UG_PART::IsLoaded` first.
  static UG_PART* GetPartByIndex(int index, int id = 0) { return kelmug_get_part_by_index(index, id); }
  /// The parts of an assembly with their numbers; null for a single part.
  static UG_BOM* GetBom(int id = 0) { return kelmug_get_bom(id); }

  // Questions about a part file that open and load nothing. Most take as long for a large file as for a small one. When
  // a file can't be loaded, each gives the same status as `ValidateUgFile`.

  /// Why a file can't be loaded: `KELMUG_NOT_A_PART_FILE` for one of another kind, `KELMUG_FILE_CORRUPTED` for one that is
  /// damaged or was cut, though pieces of old files can look like another kind. It looks neither at single objects nor at
  /// the end of newer files: one with `KELMUG_OK` and without a part, see `GetRootPart`, is damaged inside or was cut.
  static KELMUG_ERROR ValidateUgFile(const ug_wchar* path) { return kelmug_validate_ug_file(path); }
  /// The `UG_FILE_VERSION`, also of a file whose release is too old or too new; `UG_FILE_UNKNOWN` after other failures.
  static KELMUG_ERROR GetFileVersion(const ug_wchar* path, int& version) {
    return kelmug_get_file_version(path, &version);
  }
  /// Whether it places other parts, or once did.
  static KELMUG_ERROR IsAssemblyFile(const ug_wchar* path, bool& is_assembly) {
    return kelmug_is_assembly_file(path, &is_assembly);
  }
  /// The part files that an assembly places, each once, with the folders in which they were when it was saved. Release
  /// each name, then the array.
  static KELMUG_ERROR GetChildDocuments(const ug_wchar* path, int& count, char**& names) {
    return kelmug_get_child_documents(path, &count, &names);
  }
  /// Names of the reference sets, also of "Empty" and "MODEL", which NX makes. Release each name, then the array.
  static KELMUG_ERROR GetRefSetNames(const ug_wchar* path, int& count, char**& names) {
    return kelmug_get_ref_set_names(path, &count, &names);
  }
  /// When the part was last saved, as the two halves of a Windows file time: steps of 100 nanoseconds since 1601-01-01
  /// UTC. A file that doesn't tell gives 1970-01-01.
  static KELMUG_ERROR GetLastModifiedTime(const ug_wchar* path, unsigned& low, unsigned& high) {
    return kelmug_get_last_modified_time(path, &low, &high);
  }
  /// The same in local time; also 1970-01-01 after a failure.
  static KELMUG_ERROR GetLastModifiedTime(const ug_wchar* path, UG_DATE& date) {
    return kelmug_get_last_modified_date(path, &date);
  }
  /// Whether the part was saved after a date in local time.
  static KELMUG_ERROR IsPartModified(const ug_wchar* path, UG_DATE date, bool& is_modified) {
    return kelmug_is_part_modified(path, &date, &is_modified);
  }
  /// The preview image as a file would hold it, mostly JPEG; release it. `KELMUG_PREVIEW_NOT_FOUND` for none.
  static KELMUG_ERROR GetPreviewBuffer(const ug_wchar* path, unsigned& size, char*& bytes) {
    return kelmug_get_preview_buffer(path, &size, &bytes);
  }
  /// Writes the preview image to a file, in place of one that is there; `KELMUG_INVALID_OUTPUT_PATH` when it can't.
  static KELMUG_ERROR GetPreviewFile(const ug_wchar* path, const ug_wchar* output_path) {
    return kelmug_get_preview_file(path, output_path);
  }
};
