// A host program as others write it, built against the installed library.
#include <kelmug/kelmug.h>

#include <cstdio>

int main() {
  std::printf("kelmug %.1f\n", KELMUG::GetKELMUGVersion());
  const bool has_part = KELMUG::GetRootPart() != nullptr;  // no document is open
  KELMUG::Terminate();
  return has_part ? 1 : 0;
}
