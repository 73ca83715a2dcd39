// A host may unload the DLL and load it again any number of times. The compiler's runtime, which the DLL contains, isn't
// made for that: each time it would leave 75 kB, two handles and a thread-local slot, of which a process has only 1088.
#if defined(__MINGW32__) && defined(KELMUG_BUILDING)

#include <pthread.h>
#include <windows.h>

extern "C" {
extern const PIMAGE_TLS_CALLBACK __xl_f;  // tells the runtime of threads that end
void* __pth_gpointer_locked(pthread_t thread);
}
namespace __gnu_cxx {
void __freeres();
}

namespace {

bool unloading = false;

struct runtime_cleaner {
  ~runtime_cleaner() {
    if (!unloading) return;
    __gnu_cxx::__freeres();
    const void* thread = __pth_gpointer_locked(pthread_self());
    DWORD slot = 0;
    while (slot < 1088 && TlsGetValue(slot) != thread) ++slot;
    __xl_f(nullptr, DLL_THREAD_DETACH, nullptr);
    TlsFree(slot);
  }
};
__attribute__((init_priority(101))) const runtime_cleaner cleaner;  // made first, so that it is the last to go

}  // namespace

/// At the end of a process there is nothing to clean, and threads that were stopped may hold locks for ever.
extern "C" BOOL WINAPI DllMain(HINSTANCE, DWORD reason, void* process_ends) {
  unloading = reason == DLL_PROCESS_DETACH && !process_ends;
  return TRUE;
}

#endif
