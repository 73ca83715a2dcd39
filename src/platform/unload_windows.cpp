// A host may unload the DLL and load it again as often as it likes. The compiler's runtime, which the DLL contains,
// isn't made for that: each time it would leave behind 75 kB, two handles and a thread-local slot, of which a process
// has only 1088.
#if defined(__MINGW32__) && defined(KELMUG_BUILDING)

#include <pthread.h>
#include <windows.h>

// Of the runtime, but in none of its headers.
extern "C" const PIMAGE_TLS_CALLBACK __xl_f;               // hears of threads that end
extern "C" void* __pth_gpointer_locked(pthread_t thread);  // what it keeps of a thread, in the slot
namespace __gnu_cxx {
void __freeres();
}

namespace {

bool is_unloading = false;

struct runtime_cleaner {
  ~runtime_cleaner() {
    if (!is_unloading) return;
    __gnu_cxx::__freeres();
    const void* this_thread = __pth_gpointer_locked(pthread_self());
    if (!this_thread) return;
    DWORD slot = 0;
    while (slot < 1088 && ::TlsGetValue(slot) != this_thread) ++slot;
    __xl_f(nullptr, DLL_THREAD_DETACH, nullptr);
    ::TlsFree(slot);
  }
};
__attribute__((init_priority(101))) const runtime_cleaner cleaner;  // made first, so it goes last

}  // namespace

/// When the whole process ends there is nothing to clean, and threads that were stopped may hold locks for ever.
extern "C" BOOL WINAPI DllMain(HINSTANCE, DWORD reason, void* process_ends) {
  is_unloading = reason == DLL_PROCESS_DETACH && !process_ends;
  return TRUE;
}

#endif
