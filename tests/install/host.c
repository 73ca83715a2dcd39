// A host in C. It calls an operation of the part by its place in `UG_PART`.
#include <kelmug/exports.h>

typedef bool (*answer)(UG_PART*);

bool is_root_part_of_c_host(const ug_wchar* path) {
  int id = 0;
  if (kelmug_open_file(path, KELMUG_LOAD_COMPONENTS, NULL, &id) != KELMUG_OK) return false;
  UG_PART* part = kelmug_get_root_part(id);
  if (!part) return false;
  const answer* operations = *(const answer**)part;
  return !operations[0](part) && operations[1](part);  // IsAssembly, IsRootPart
}
