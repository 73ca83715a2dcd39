// Types that every kelmug interface shares: texts, status codes, dates, options, and the kernel that a host can lend.
// This header is C too, as exports.h.
#pragma once

#include <stddef.h>
#include <stdint.h>

#if defined(__cplusplus)
#include <cstddef>
#include <cstdint>
#define KELMUG_C extern "C"
#define KELMUG_OF_INT32 : std::int32_t
#define KELMUG_OF_UINT32 : std::uint32_t
#else
#include <assert.h>
#include <stdbool.h>
#define KELMUG_C extern
#define KELMUG_OF_INT32  // enumerations have 32 bits there
#define KELMUG_OF_UINT32
#endif

// The library exports plain C functions; everything else in these headers is declarations and inline code, so a
// host may use any C++11 compiler, whatever built the library.
#if defined(KELMUG_STATIC)
#define KELMUG_API KELMUG_C
#elif defined(_WIN32)
#if defined(KELMUG_BUILDING)
#define KELMUG_API KELMUG_C __declspec(dllexport)
#else
#define KELMUG_API KELMUG_C __declspec(dllimport)
#endif
#else
#define KELMUG_API KELMUG_C __attribute__((visibility("default")))
#endif

/// A UTF-16 code unit. Paths and wide texts are NUL-terminated arrays of it.
#if defined(_WIN32)
typedef wchar_t ug_wchar;
#elif defined(__cplusplus)
typedef char16_t ug_wchar;
#else
typedef uint_least16_t ug_wchar;
#endif

/// Status of an operation. `KELMUG::GetErrorMessage` gives the text of a code.
enum KELMUG_ERROR KELMUG_OF_INT32 {
  KELMUG_OK = 0,
  KELMUG_NOT_A_PART_FILE = 5,  ///< or its name doesn't end in ".prt"
  KELMUG_READ_FAILED = 6,      ///< data end too early, or reading failed in an unforeseen way
  KELMUG_FILE_NOT_FOUND = 7,
  KELMUG_PERMISSION_DENIED = 8,
  KELMUG_FILE_IN_USE = 9,
  KELMUG_VERSION_TOO_LOW = 10,      ///< written before Unigraphics V13, or too old for what was asked
  KELMUG_VERSION_TOO_HIGH = 11,     ///< written by a release that this library doesn't know
  KELMUG_INVALID_OUTPUT_PATH = 12,  ///< no file can be written there
  KELMUG_UNKNOWN_OBJECT = 13,
  KELMUG_UNKNOWN_ATTRIBUTE = 14,
  KELMUG_INVALID_PARAMETER = 15,  ///< such as an index out of range
  KELMUG_PREVIEW_NOT_FOUND = 16,  ///< or another image
  KELMUG_SPREADSHEET_NOT_FOUND = 17,
  KELMUG_PART_NOT_LOADED = 18,
  KELMUG_PART_FILE_NOT_FOUND = 19,  ///< of a component
  KELMUG_INVALID_COMPONENT_VERSION = 20,
  KELMUG_NOT_A_VERSION_OF_COMPONENT = 21,
  KELMUG_NOT_LOADED_BY_OPTION = 22,
  KELMUG_PARASOLID_FAILED = 23,  ///< the exact geometry can't be read
  KELMUG_JT_FAILED = 24,         ///< the JT data can't be read
  KELMUG_INVALID_ANNOTATION = 25,
  KELMUG_VERSION_NOT_SUPPORTED = 26,
  KELMUG_VERSION_NOT_APPLICABLE = 27,  ///< files of that release don't have it
  KELMUG_ENTITY_NOT_APPLICABLE = 28,   ///< the object has none
  KELMUG_FILE_CORRUPTED = 29,          ///< damaged, or cut short
  KELMUG_ATTRIBUTE_LEVEL_NOT_APPLICABLE = 31,
  KELMUG_NO_KERNEL = 32,              ///< no Parasolid kernel is registered, or it lacks an entry
  KELMUG_PARASOLID_BODY_FAILED = 33,  ///< the kernel can't hand out the body
  KELMUG_NO_WEIGHT_PROPERTIES = 34,
  KELMUG_INVALID_BODY_TYPE = 35,        ///< a body with a mesh takes another operation
  KELMUG_BODY_TYPE_NOT_SUPPORTED = 36,  ///< a body with a mesh can't be handed out alone
  KELMUG_TYPE_NOT_APPLICABLE = 37,      ///< the object is of a kind that has no such value
  KELMUG_OUT_OF_MEMORY = 38,
  KELMUG_DATA_NOT_AVAILABLE = 39,    ///< the file doesn't have it
  KELMUG_SHEET_DATA_NOT_FOUND = 40,  ///< the drawing sheet doesn't have it
  KELMUG_INVALID_HANDLE = 41,        ///< the handle names no object of the part
  KELMUG_NO_PUBLIC_TYPE = 42,        ///< the feature is of no kind that has a public type
  KELMUG_NOTHING_TO_WRITE = 43       ///< an output file without bytes, or a value that is no number
};

/// A calendar date and time.
struct UG_DATE {
  uint16_t second;  ///< 0 to 59
  uint16_t minute;  ///< 0 to 59
  uint16_t hour;    ///< 0 to 23
  uint16_t day;     ///< 1 to 31
  uint16_t month;   ///< 1 to 12
  uint16_t year;    ///< all four digits
};
static_assert(sizeof(struct UG_DATE) == 12, "layout shared with hosts");

/// What `KELMUG::OpenFile` and `UG_PART::Load` do with the component parts of an assembly.
enum KELMUG_OPTIONS KELMUG_OF_UINT32 {
  /// Load them, too, and the parts that these place. `UG_PART::Load` doesn't load those that are registered already: each
  /// waits for its own call. An assembly that was opened to register its parts has often registered those of all levels.
  KELMUG_LOAD_COMPONENTS = 0,
  /// Only find them: each waits for its `UG_PART::Load`. assembly.h begins with how to get at it.
  KELMUG_REGISTER_COMPONENTS = 1
};

/// Where component parts are looked for: `UG_LOAD_OPTIONS::load_option`.
enum UG_LOAD_SOURCE KELMUG_OF_UINT32 {
  /// Where they were when the assembly was saved. So the file names the folders to look in. These can be anywhere on the
  /// drive, also by a ".." in them, and on Windows on any server: choose it only for files from people you trust.
  UG_LOAD_AS_SAVED = 0,
  UG_LOAD_FROM_FOLDER = 1,             ///< beside the opened file; this holds without options
  UG_LOAD_FROM_SEARCH_DIRECTORIES = 2  ///< in `UG_LOAD_OPTIONS::search_directories`
};

/// Where component parts are looked for, for `KELMUG::SetComponentSearchPriorities`.
enum KELMUG_COMPONENT_SEARCH_PRIORITY KELMUG_OF_UINT32 {
  KELMUG_SEARCH_OPENED_FOLDER = 0,  ///< beside the opened file
  /// As far from the part that places them as when that was saved. A ".." in the folders that the file names leads
  /// anywhere on the drive: choose it, too, only for files from people you trust.
  KELMUG_SEARCH_RELATIVE_TO_PARENT = 1,
  KELMUG_SEARCH_SAVED_FOLDER = 2,  ///< where they were then: see `UG_LOAD_AS_SAVED`
  KELMUG_SEARCH_DIRECTORIES = 3    ///< in `UG_LOAD_OPTIONS::search_directories`
};

/// Which component parts are loaded: `UG_LOAD_OPTIONS::load_filter`.
enum UG_LOAD_FILTER KELMUG_OF_UINT32 {
  UG_LOAD_ALL_COMPONENTS = 0,
  UG_LOAD_NO_COMPONENTS = 1,
  UG_LOAD_LAST_COMPONENT_SET = 2  ///< those that were loaded when the assembly was saved
};

/// How component parts are found, and which of them are loaded.
struct UG_LOAD_OPTIONS {
  uint32_t load_option;                 ///< `UG_LOAD_SOURCE`
  int32_t search_directory_count;       ///< of the next member
  const ug_wchar** search_directories;  ///< in this order; one that ends in "..." with all folders below it
  uint32_t allow_substitution;          ///< 1: a file can also be another part than the one that was placed
  int32_t reference_set_count;          ///< of the next member
  const char** reference_sets;   ///< each component shows the first of these that it has; "As Saved" is the stored one
  uint32_t load_filter;          ///< `UG_LOAD_FILTER`
  uint32_t apply_to_all_levels;  ///< kept, without effect
};
static_assert(sizeof(void*) != 8 || sizeof(struct UG_LOAD_OPTIONS) == 40, "layout shared with hosts");

/// Options of one document. The host keeps what they point to until `KELMUG::OpenFile` returns.
struct KELMUG_INPUT_OPTIONS {
  uint32_t uses_load_options;  ///< 1 when `load_options` holds, 0 for `options_file`
  union {
    struct UG_LOAD_OPTIONS load_options;  ///< the options themselves
    const ug_wchar* options_file;         ///< text file with load options, as NX saves them
  };
  int32_t substitution_count;               ///< of each of the next two
  const ug_wchar** substituted_components;  ///< full paths, as the search finds them
  const ug_wchar** replacement_files;       ///< what is loaded in place of each
};
static_assert(sizeof(void*) != 8 || sizeof(struct KELMUG_INPUT_OPTIONS) == 72, "layout shared with hosts");

/// Functions of a Parasolid kernel that the host lends to the library, by their positions: see `PS_ENTRY`.
struct PS_COMPONENT {
  void (*entries[68])(void);  ///< null where the kernel has none
};
static_assert(sizeof(void*) != 8 || sizeof(struct PS_COMPONENT) == 544, "layout shared with hosts");

/// Transmit data in a list, as a kernel takes and gives them.
struct PS_TRANSMIT_DATA {
  struct PS_TRANSMIT_DATA* next;  ///< null at the end
  uint64_t size;                  ///< in bytes
  uint8_t* bytes;                 ///< the data
};
static_assert(sizeof(void*) != 8 || sizeof(struct PS_TRANSMIT_DATA) == 24, "layout shared with kernels");

/// The entries of `PS_COMPONENT` that the library calls, one thread at a time; `UG_EDGE::IsMarked` alone needs those
/// with a star. Each returns 0 when it worked. Parts, partitions, bodies, edges and faces are the kernel's 32-bit tags,
/// and `format` is always 18222. What the kernel was given to read stays in it until the host clears it.
enum PS_ENTRY KELMUG_OF_INT32 {
  PS_LIST_EDGES = 10,          ///< * int(uint32_t part, uint32_t* count, uint32_t** edges)
  PS_LIST_FACES_OF_EDGE = 15,  ///< * int(uint32_t edge, uint32_t* count, uint32_t** faces)
  PS_GET_IDENTIFIER = 21,      ///< int(uint32_t entity, uint32_t* identifier)
  PS_GET_VALUE_OF_FACE = 25,   ///< * int(uint32_t face, uint32_t* value, uint8_t* flag)
  PS_RELEASE_DATA = 35,        ///< int(PS_TRANSMIT_DATA* data), for what `PS_TRANSMIT_BODIES` gave
  PS_RELEASE_ARRAY = 36,       ///< int(void* array), for what any entry gave
  PS_RECEIVE_PARTS = 43,       ///< int(PS_TRANSMIT_DATA* data, int format, uint32_t* count, uint32_t** parts)
  PS_TRANSMIT_BODIES = 46,     ///< int(int count, uint32_t* bodies, int format, int zero, PS_TRANSMIT_DATA** data)
  PS_LIST_PARTS = 47,          ///< int(uint32_t partition, uint32_t* count, uint32_t** parts)
  PS_RECEIVE_PARTITION = 50,   ///< int(PS_TRANSMIT_DATA* data, int format, uint32_t* partition)
  PS_LIST_BODIES = 59,         ///< int(uint32_t part, uint32_t* count, uint32_t** bodies)
  PS_PREPARE_BODIES = 60       ///< int(int count, uint32_t* bodies), before a second try to transmit; may be missing
};
