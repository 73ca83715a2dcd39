// A host program as others write it, built against the installed library. Gives 0 when it finds the lines of a sample.
#include <kelmug/kelmug.h>

#include <cstdio>

extern "C" bool is_root_part_of_c_host(const ug_wchar* path);

int main() {
  std::printf("kelmug %.1f\n", KELMUG::GetKELMUGVersion());
  const ug_wchar path[] = {'s', 'a', 'm', 'p', 'l', 'e', '.', 'p', 'r', 't', 0};  // no one literal suits all systems
  if (!is_root_part_of_c_host(path)) return 4;
  KELMUG::OpenFile(path);
  UG_PART* part = KELMUG::GetRootPart();
  UG_ITERATOR* lines = nullptr;
  if (!part || part->GetEntities(UG_TYPE_LINE, lines) != KELMUG_OK) return 1;
  std::int32_t found = 0;
  for (UG_ENTITY* object : *lines) {
    if (object != lines->GetItem(found) || !UG_LINE::cast(object)) return 2;
    for (UG_ENTITY* group : *object->GetGroups()) std::printf("in group %s\n", group->GetName());
    ++found;
  }
  const bool has_all = found > 0 && found == lines->GetCount();
  KELMUG::Terminate();
  return has_all ? 0 : 3;
}
