// A host as Microsoft's compilers build it, which lay out classes and pass arguments in their own way. It does without
// their runtime, so only its exit code tells whether all went well.
#include <kelmug/kelmug.h>

extern "C" int _fltused = 0;  // their compilers ask for it where there are floating-point numbers

int main() {
  KELMUG::OpenFile(L"sample.prt");
  UG_PART* part = KELMUG::GetRootPart();
  UG_ITERATOR* lines = nullptr;
  if (!part || part->GetEntities(UG_TYPE_LINE, lines) != KELMUG_OK || lines->GetCount() == 0) return 1;
  for (UG_ENTITY* entity : *lines) {
    UG_LINE* line = UG_LINE::cast(entity);
    if (!line || entity->GetType() != UG_TYPE_LINE) return 2;
    double start[3], end[3];
    line->GetStartPoint(start);
    line->GetEndPoint(end);
    if (start[0] == end[0] && start[1] == end[1] && start[2] == end[2]) return 3;
    UG_ENTITY_HANDLE* handle = nullptr;
    UG_ENTITY* found = nullptr;
    if (entity->GetHandle(handle) != KELMUG_OK || part->GetEntityByHandle(handle, found) != KELMUG_OK) return 4;
    if (found != entity) return 5;
    KELMUG::DeleteMemory(handle);
  }
  KELMUG::Terminate();
  return 0;
}
