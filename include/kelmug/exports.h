// The functions that the library exports, for hosts in other languages. In C++, use `KELMUG` and the casts.
//
// This header is C. It gives pointers to C++ interfaces, but whoever can call C can call their operations too: each begins
// with a pointer to a table of them, in the order of its header, and they take the interface first.
//
//   typedef bool (*answer)(UG_PART*);
//   const answer* operations = *(const answer**)part;
//   bool is_assembly = operations[0](part);  // `UG_PART::IsAssembly`
#pragma once

#include <kelmug/types.h>

typedef enum KELMUG_COMPONENT_SEARCH_PRIORITY KELMUG_COMPONENT_SEARCH_PRIORITY;
typedef enum KELMUG_ERROR KELMUG_ERROR;
typedef enum KELMUG_OPTIONS KELMUG_OPTIONS;
typedef struct KELMUG_INPUT_OPTIONS KELMUG_INPUT_OPTIONS;
typedef struct PS_COMPONENT PS_COMPONENT;
typedef struct UG_BOM UG_BOM;              // assembly.h
typedef struct UG_COMPONENT UG_COMPONENT;  // assembly.h
typedef struct UG_DATE UG_DATE;
typedef struct UG_LOAD_OPTIONS UG_LOAD_OPTIONS;
typedef struct UG_OBJECT_ATTRIBUTE UG_OBJECT_ATTRIBUTE;  // attributes.h
typedef struct UG_PART UG_PART;                          // part.h

KELMUG_API void kelmug_initialize(void);
KELMUG_API void kelmug_terminate(void);
KELMUG_API double kelmug_get_version(void);
KELMUG_API uint32_t kelmug_get_build_date(void);
KELMUG_API const char* kelmug_get_error_message(KELMUG_ERROR code);
KELMUG_API KELMUG_ERROR kelmug_get_local_time(const UG_OBJECT_ATTRIBUTE* attribute, UG_DATE* date);
KELMUG_API void kelmug_delete_memory(void* memory);
KELMUG_API KELMUG_ERROR kelmug_register_ps_component(const PS_COMPONENT* table);

KELMUG_API KELMUG_ERROR kelmug_specify_load_options_file(const char* path);
KELMUG_API KELMUG_ERROR kelmug_specify_load_options(const UG_LOAD_OPTIONS* options);
KELMUG_API void kelmug_clear_load_options(void);
KELMUG_API KELMUG_ERROR kelmug_set_component_search_priorities(int count,
                                                               const KELMUG_COMPONENT_SEARCH_PRIORITY* priorities);
KELMUG_API KELMUG_ERROR kelmug_assem_substitute_component(const ug_wchar* component, const ug_wchar* replacement);

KELMUG_API KELMUG_ERROR kelmug_open_file(const ug_wchar* path, KELMUG_OPTIONS option, const KELMUG_INPUT_OPTIONS* input,
                                         int* id);
KELMUG_API KELMUG_ERROR kelmug_set_active_document(int id);
KELMUG_API int kelmug_get_active_document(void);
KELMUG_API UG_PART* kelmug_get_root_part(int id);
KELMUG_API UG_COMPONENT* kelmug_get_root_component(int id);
KELMUG_API int kelmug_get_num_of_all_parts(int id);
KELMUG_API UG_PART* kelmug_get_part_by_index(int index, int id);
KELMUG_API UG_BOM* kelmug_get_bom(int id);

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
