// Asks every question that can be asked of a part file without opening it.
#include <kelmug/kelmug.h>

#include "part_input.h"

namespace {

// The names go first, because their pointers are stored in the array that is freed last.
void release(int count, char** names) {
  for (int i = 0; i < count; ++i) KELMUG::DeleteMemory(names[i]);
  KELMUG::DeleteMemory(names);
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  const auto name = kelmug::fuzz::write_part_file({data, size});
  // Points into name, which therefore has to stay alive until the last question.
  const ug_wchar* path = name.c_str();
  if (KELMUG::ValidateUgFile(path) != KELMUG_OK) return 0;  // the others would say the same

  int version = 0, count = 0;
  bool is_assembly = false, is_modified = false;
  unsigned low = 0, high = 0, preview_size = 0;
  UG_DATE date;
  char** names = nullptr;
  char* preview = nullptr;
  KELMUG::GetFileVersion(path, version);
  KELMUG::IsAssemblyFile(path, is_assembly);
  KELMUG::GetChildDocuments(path, count, names);
  // Freed before the next call writes its own list to the same two variables.
  release(count, names);
  KELMUG::GetRefSetNames(path, count, names);
  release(count, names);
  KELMUG::GetLastModifiedTime(path, low, high);
  KELMUG::GetLastModifiedTime(path, date);
  // Uses the date that the call above fills in, so these two can't change places.
  KELMUG::IsPartModified(path, date, is_modified);
  KELMUG::GetPreviewBuffer(path, preview_size, preview);
  KELMUG::DeleteMemory(preview);
  return 0;
}
