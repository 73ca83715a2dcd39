/*
 * Loads a copy of the library again and again, uses it, terminates it and frees it, then checks
 * that the process has lost neither thread-local slots nor much memory.
 */
#if defined(_WIN32)

#include <gtest/gtest.h>
#include <kelmug/kelmug.h>
#include <windows.h>

#include <psapi.h>

#include <filesystem>

#include "support/part_builder.h"
#include "support/temp_folder.h"

namespace kelmug::test {
namespace {

namespace fs = std::filesystem;

template <class Function>
Function* exported(HMODULE library, const char* name, Function*) {
  // The last parameter only supplies the type. The way over void* avoids a direct cast between
  // unrelated function types.
  return reinterpret_cast<Function*>(reinterpret_cast<void*>(GetProcAddress(library, name)));
}

/// What a process has few of: the next one that it would get.
DWORD next_thread_local_slot() {
  const DWORD slot = TlsAlloc();
  TlsFree(slot);
  return slot;
}

std::size_t memory() {
  PROCESS_MEMORY_COUNTERS counters = {};
  GetProcessMemoryInfo(GetCurrentProcess(), &counters, sizeof(counters));
  return counters.PagefileUsage;
}

TEST(unloading, leaves_nothing) {
  const temp_folder folder;
  const fs::path part = folder.write("part.prt", part_builder({.version = 47}).build());
  const fs::path copy = folder.path() / "copy.dll";  // this program keeps the library itself
  wchar_t original[MAX_PATH] = {};
  GetModuleFileNameW(GetModuleHandleW(L"kelmug.dll"), original, MAX_PATH);
  fs::copy_file(original, copy);

  const auto use = [&](int times) {
    for (int i = 0; i < times; ++i) {
      const HMODULE library = LoadLibraryW(copy.c_str());
      ASSERT_TRUE(library);
      // The missing file takes the library through a failed opening as well.
      for (const fs::path& path : {part, folder.path() / "missing.prt"}) {
        exported(library, "kelmug_open_file", &kelmug_open_file)(path.c_str(), KELMUG_LOAD_COMPONENTS, nullptr,
                                                                 nullptr);
        exported(library, "kelmug_get_root_part", &kelmug_get_root_part)(0);
      }
      exported(library, "kelmug_terminate", &kelmug_terminate)();
      FreeLibrary(library);
    }
  };
  // Warms up first, so that what the system sets up just once isn't counted as a loss.
  use(5);
  const DWORD slot = next_thread_local_slot();
  const std::size_t before = memory();
  use(50);
  EXPECT_EQ(next_thread_local_slot(), slot);
  // Over 50 rounds this allows about 20,000 bytes each, room for ordinary fluctuation.
  EXPECT_LT(memory(), before + 1'000'000);
  // Windows doesn't delete a library that is still loaded, so this also shows that the last
  // FreeLibrary unloaded it.
  EXPECT_TRUE(fs::remove(copy));
}

}  // namespace
}  // namespace kelmug::test

#endif
