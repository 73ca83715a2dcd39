// Types that every kelmug interface shares: texts, status codes, dates, attributes, options.
#pragma once

#include <cstddef>
#include <cstdint>

// The library exports plain C functions; everything else in these headers is declarations and inline code, so a
// host may use any C++11 compiler, whatever built the library.
#if defined(KELMUG_STATIC)
#define KELMUG_API extern "C"
#elif defined(_WIN32)
#if defined(KELMUG_BUILDING)
#define KELMUG_API extern "C" __declspec(dllexport)
#else
#define KELMUG_API extern "C" __declspec(dllimport)
#endif
#else
#define KELMUG_API extern "C" __attribute__((visibility("default")))
#endif

/// A UTF-16 code unit. Paths and wide texts are NUL-terminated arrays of it.
#if defined(_WIN32)
typedef wchar_t ug_wchar;
#else
typedef char16_t ug_wchar;
#endif

/// Status of an operation. `KELMUG::GetErrorMessage` gives the text of a code.
enum KELMUG_ERROR : std::int32_t {
  KELMUG_OK = 0,
  KELMUG_NOT_A_PART_FILE = 5,
  KELMUG_READ_FAILED = 6,  ///< data ends too early, or reading failed in an unforeseen way
  KELMUG_FILE_NOT_FOUND = 7,
  KELMUG_PERMISSION_DENIED = 8,
  KELMUG_FILE_IN_USE = 9,
  KELMUG_VERSION_TOO_LOW = 10,   ///< written before Unigraphics V13, or too old for what was asked
  KELMUG_VERSION_TOO_HIGH = 11,  ///< written after NX 2506
  KELMUG_INVALID_OUTPUT_PATH = 12,
  KELMUG_UNKNOWN_OBJECT = 13,
  KELMUG_UNKNOWN_ATTRIBUTE = 14,
  KELMUG_INVALID_PARAMETER = 15,
  KELMUG_PREVIEW_NOT_FOUND = 16,
  KELMUG_SPREADSHEET_NOT_FOUND = 17,
  KELMUG_PART_NOT_LOADED = 18,
  KELMUG_PART_FILE_NOT_FOUND = 19,
  KELMUG_INVALID_COMPONENT_VERSION = 20,
  KELMUG_NOT_A_VERSION_OF_COMPONENT = 21,
  KELMUG_NOT_LOADED_BY_OPTION = 22,
  KELMUG_PARASOLID_FAILED = 23,
  KELMUG_JT_FAILED = 24,
  KELMUG_INVALID_ANNOTATION = 25,
  KELMUG_VERSION_NOT_SUPPORTED = 26,
  KELMUG_VERSION_NOT_APPLICABLE = 27,
  KELMUG_ENTITY_NOT_APPLICABLE = 28,
  KELMUG_FILE_CORRUPTED = 29,
  KELMUG_ATTRIBUTE_LEVEL_NOT_APPLICABLE = 31,
  KELMUG_NO_KERNEL = 32,  ///< no Parasolid kernel table is registered, or it lacks an entry
  KELMUG_PARASOLID_BODY_FAILED = 33,
  KELMUG_NO_WEIGHT_PROPERTIES = 34,
  KELMUG_INVALID_BODY_TYPE = 35,
  KELMUG_BODY_TYPE_NOT_SUPPORTED = 36,
  KELMUG_TYPE_NOT_APPLICABLE = 37,
  KELMUG_OUT_OF_MEMORY = 38,
  KELMUG_DATA_NOT_AVAILABLE = 39,
  KELMUG_INVALID_HANDLE = 41,   ///< the handle names no object of the part
  KELMUG_NO_PUBLIC_TYPE = 42,   ///< the feature is of no kind that has a public type
  KELMUG_NOTHING_TO_WRITE = 43  ///< an output file without bytes, or a value that is no number
};

/// A calendar date and time.
struct UG_DATE {
  std::uint16_t second;
  std::uint16_t minute;
  std::uint16_t hour;
  std::uint16_t day;    ///< 1 to 31
  std::uint16_t month;  ///< 1 to 12
  std::uint16_t year;   ///< all four digits
};
static_assert(sizeof(UG_DATE) == 12, "layout shared with hosts");

/// Kind of an attribute, and with it the field of `UG_OBJECT_ATTRIBUTE::value` that holds the value.
enum UG_ATTRIBUTE_KIND : std::uint32_t {
  UG_ATTRIBUTE_INTEGER = 0,
  UG_ATTRIBUTE_REAL = 1,
  UG_ATTRIBUTE_DATE = 2,  ///< day number and 6-second ticks; `KELMUG::GetLocalTime` makes a date of them
  UG_ATTRIBUTE_NULL = 3,
  UG_ATTRIBUTE_STRING = 4,
  UG_ATTRIBUTE_REFERENCE = 5,
  UG_ATTRIBUTE_BOOLEAN = 6,
  UG_ATTRIBUTE_CALENDAR_DATE = 7  ///< UTC; `KELMUG::GetLocalTime` turns it into local time
};

/// A titled value that a user attached to an object or to the part. Each text is a block of its own; the host
/// releases the texts, and the array they came in, with `KELMUG::DeleteMemory`.
struct UG_OBJECT_ATTRIBUTE {
  UG_ATTRIBUTE_KIND kind;
  char* title;        ///< null when it has none
  char* description;  ///< null when it has none
  union {
    std::int32_t integer;
    double real;  ///< in the attribute's unit
    struct {
      std::uint32_t day_number;
      std::uint32_t ticks;
    } date;
    char* text;  ///< of strings and references
    std::uint8_t boolean;
    UG_DATE calendar_date;
    std::uint8_t bytes[16];
  } value;
  std::int32_t unit_code;  ///< measure kind of a real's unit, -1 without unit; -2 for every other kind
  char* unit_name;
  char* unit_display_name;
  char* unit_description;
  std::uint32_t unit_index;  ///< code of the unit within its measure
};
static_assert(sizeof(void*) != 8 || sizeof(UG_OBJECT_ATTRIBUTE) == 80, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_OBJECT_ATTRIBUTE, value) == 24, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_OBJECT_ATTRIBUTE, unit_code) == 40, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_OBJECT_ATTRIBUTE, unit_index) == 72, "layout shared with hosts");

/// What `KELMUG::OpenFile` does with the component parts of an assembly.
enum KELMUG_OPTIONS : std::uint32_t {
  KELMUG_LOAD_COMPONENTS = 0,     ///< load them with the assembly
  KELMUG_REGISTER_COMPONENTS = 1  ///< open them; `UG_PART::Load` loads one when the host asks
};

/// How component parts are found and which of them are loaded. Not used yet, like the next record.
struct UG_LOAD_OPTIONS {
  std::uint32_t load_option;  ///< 0 as saved, 1 from the folder of the opened file, 2 from the search directories
  std::int32_t search_directory_count;
  const ug_wchar** search_directories;
  std::uint32_t allow_substitution;
  std::int32_t reference_set_count;
  const char** reference_sets;
  std::uint32_t load_filter;  ///< 0 all components, 1 none, 2 the last used component set
  std::uint32_t apply_to_all_levels;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_LOAD_OPTIONS) == 40, "layout shared with hosts");

/// Options of one document: given as a structure or as a text file, with pairs of component and replacement file.
struct KELMUG_INPUT_OPTIONS {
  std::uint32_t uses_load_options;  ///< 0: `options_file` holds; otherwise `load_options`
  union {
    UG_LOAD_OPTIONS load_options;
    const ug_wchar* options_file;
  };
  std::int32_t substitution_count;
  const ug_wchar** substituted_components;
  const ug_wchar** replacement_files;
};
static_assert(sizeof(void*) != 8 || sizeof(KELMUG_INPUT_OPTIONS) == 72, "layout shared with hosts");

/// Entry points of a Parasolid kernel that the host lends to the library, by their fixed positions.
struct PS_COMPONENT {
  void (*entries[68])();
};
static_assert(sizeof(void*) != 8 || sizeof(PS_COMPONENT) == 544, "layout shared with hosts");

/// Transmit data in a list, as a kernel takes and gives them.
struct PS_TRANSMIT_DATA {
  PS_TRANSMIT_DATA* next;  ///< null at the end
  std::uint64_t size;
  std::uint8_t* bytes;
};
static_assert(sizeof(void*) != 8 || sizeof(PS_TRANSMIT_DATA) == 24, "layout shared with kernels");

/// The entries of `PS_COMPONENT` that the library calls. Each returns 0 when it worked. Parts, partitions, bodies, edges
/// and faces are the kernel's 32-bit tags; `format` is always 18222. One thread at a time calls them. What the kernel was
/// given to read stays in it until the host clears it.
enum PS_ENTRY : std::int32_t {
  PS_LIST_EDGES = 10,          ///< int(uint32_t part, uint32_t* count, uint32_t** edges); only for `UG_EDGE::IsMarked`
  PS_LIST_FACES_OF_EDGE = 15,  ///< int(uint32_t edge, uint32_t* count, uint32_t** faces); the same
  PS_GET_IDENTIFIER = 21,      ///< int(uint32_t entity, uint32_t* identifier)
  PS_GET_VALUE_OF_FACE = 25,   ///< int(uint32_t face, uint32_t* value, uint8_t* flag); only for `UG_EDGE::IsMarked`
  PS_RELEASE_DATA = 35,        ///< int(PS_TRANSMIT_DATA* data), got from entry 46
  PS_RELEASE_ARRAY = 36,       ///< int(void* array), got from any entry
  PS_RECEIVE_PARTS = 43,       ///< int(PS_TRANSMIT_DATA* data, int format, uint32_t* count, uint32_t** parts)
  PS_TRANSMIT_BODIES = 46,     ///< int(int count, uint32_t* bodies, int format, int zero, PS_TRANSMIT_DATA** data)
  PS_LIST_PARTS = 47,          ///< int(uint32_t partition, uint32_t* count, uint32_t** parts)
  PS_RECEIVE_PARTITION = 50,   ///< int(PS_TRANSMIT_DATA* data, int format, uint32_t* partition)
  PS_LIST_BODIES = 59,         ///< int(uint32_t part, uint32_t* count, uint32_t** bodies)
  PS_PREPARE_BODIES = 60       ///< int(int count, uint32_t* bodies); may be missing. Called when entry 46 fails, which
                               ///< is then tried once more
};
