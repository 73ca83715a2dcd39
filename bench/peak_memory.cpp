#include "peak_memory.h"

#include <fcntl.h>
#include <malloc.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <limits>

namespace {

bool watching = false;  // only in the processes made for it, so that it slows down no measurement of time
std::int64_t peak = 0;

/// What the kernel records as the peak (VmHWM) counts mapped files too, and can be wrong by more than a small part
/// takes. This is exact. It allocates nothing.
std::int64_t used_memory() {
  char text[4096] = {};
  const int file = open("/proc/self/smaps_rollup", O_RDONLY);
  const bool has_text = read(file, text, sizeof(text) - 1) > 0;
  close(file);
  constexpr char name[] = "Anonymous:";
  const char* line = has_text ? std::strstr(text, name) : nullptr;
  return line ? 1024 * std::atoll(line + std::strlen(name)) : 0;
}

}  // namespace

#if defined(WATCH_MEMORY)
// Memory goes back to the system only when a large block is released, so the peak is just before one of these moments,
// or at the end. glibc lets a program replace `free` and keeps its own under another name.
extern "C" void __libc_free(void* memory);
extern "C" void free(void* memory) noexcept {
  constexpr std::size_t large = 1 << 17;  // from here on a block has pages of its own
  if (watching && malloc_usable_size(memory) >= large) peak = std::max(peak, used_memory());
  __libc_free(memory);
}
#endif

namespace kelmug::bench {

std::int64_t peak_memory(std::vector<std::string> arguments) {
  std::vector<char*> pointers = {program_invocation_name};
  for (std::string& argument : arguments) pointers.push_back(argument.data());
  pointers.push_back(nullptr);
  int ends[2];
  if (pipe(ends) != 0) return 0;
  const pid_t child = fork();
  if (child == 0) {
    dup2(ends[1], STDOUT_FILENO);
    execv("/proc/self/exe", pointers.data());
    _exit(1);
  }
  close(ends[1]);
  std::int64_t answer = 0;
  if (read(ends[0], &answer, sizeof(answer)) != sizeof(answer)) answer = 0;
  close(ends[0]);
  waitpid(child, nullptr, 0);
  return answer;
}

void report_peak_memory(const std::function<void()>& run) {
  mallopt(M_TRIM_THRESHOLD, std::numeric_limits<int>::max());  // small blocks give nothing back, and `large` stays true
  const std::int64_t before = used_memory();
  watching = true;
  run();
  const std::int64_t most = std::max(peak, used_memory()) - before;
  if (write(STDOUT_FILENO, &most, sizeof(most)) != sizeof(most)) std::abort();
}

}  // namespace kelmug::bench
