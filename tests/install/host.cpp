// A host program as others write it, built against the installed library. Gives 0 when it finds the lines of the part
// that its argument names.
#include <kelmug/kelmug.h>

#include <cstdio>
#include <cstring>
#include <string>

int main(int, char** arguments) {
  std::printf("kelmug %.1f\n", KELMUG::GetKELMUGVersion());
  const std::basic_string<ug_wchar> path(arguments[1], arguments[1] + std::strlen(arguments[1]));
  KELMUG::OpenFile(path.c_str());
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
