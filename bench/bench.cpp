// Measures what a host feels: opening, loading and walking parts, each as a ratio to plainly reading the same bytes in the
// same run. Files should be in the page cache, which the first round sees to.
//
//   kelmug-bench FOLDER_OR_FILE.prt ...
#include <kelmug/kelmug.h>
#include <malloc.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace {

namespace fs = std::filesystem;
using files = std::vector<fs::path>;
constexpr const char* walk_only = "--walk";

files find_parts(const fs::path& path) {
  files found;
  if (!fs::is_directory(path)) return {path};
  for (const auto& entry : fs::recursive_directory_iterator(path)) {
    std::string extension = entry.path().extension().string();
    for (char& c : extension) c = static_cast<char>(std::tolower(c));
    if (extension == ".prt") found.push_back(entry.path());
  }
  std::ranges::sort(found);
  return found;
}

std::uintmax_t total_size(const files& parts) {
  std::uintmax_t size = 0;
  for (const fs::path& part : parts) size += fs::file_size(part);
  return size;
}

/// Reads every byte into memory of its own, as a host would that wants to look at them.
void read_plainly(const files& parts) {
  for (const fs::path& part : parts) {
    const auto size = static_cast<std::size_t>(fs::file_size(part));
    const auto bytes = std::make_unique_for_overwrite<char[]>(size);
    std::FILE* file = std::fopen(part.c_str(), "rb");
    if (!file || std::fread(bytes.get(), 1, size, file) != size) std::perror(part.c_str());
    if (file) std::fclose(file);
  }
}

constexpr std::int32_t all_types[] = {0,   2,   3,   5,   6,   9,   15,  25,  26,  40,  45,  46,  52,  53,  55,
                                      59,  60,  61,  62,  63,  64,  68,  70,  101, 113, 134, 136, 138, 139, 148,
                                      151, 155, 160, 165, 180, 181, 182, 184, 196, 197, 200, 202, 204, 205, 208,
                                      213, 215, 217, 218, 230, 241, 244, 246, 251, 420, 500, 601, 602};

/// Opens and loads all parts, asks for all types and touches every object; the parts stay open.
std::size_t walk(const files& parts) {
  std::size_t objects = 0;
  for (const fs::path& path : parts) {
    int id = 0;
    KELMUG::OpenFile(path.u16string().c_str(), KELMUG_LOAD_COMPONENTS, nullptr, &id);
    UG_PART* part = KELMUG::GetRootPart(id);
    if (!part) continue;
    for (const std::int32_t type : all_types) {
      UG_ITERATOR* entities = nullptr;
      part->GetEntities(type, entities);
      for (std::int32_t i = 0; i < entities->GetCount(); ++i) objects += entities->GetItem(i)->GetLayer() <= 256;
    }
  }
  return objects;
}

double seconds(const std::function<void()>& run) {
  const auto start = std::chrono::steady_clock::now();
  run();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

/// Memory that is allocated in this process, in bytes.
std::uintmax_t allocated() {
  const struct mallinfo2 info = mallinfo2();
  return info.uordblks + info.hblkhd;
}

/// Memory that these parts take while they are open, in a process of its own.
std::uintmax_t memory_of(const files& parts) {
  std::vector<std::string> arguments = {"kelmug-bench", walk_only};
  for (const fs::path& part : parts) arguments.push_back(part.string());
  std::vector<char*> pointers;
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
  std::uintmax_t used = 0;
  if (read(ends[0], &used, sizeof(used)) != sizeof(used)) used = 0;
  close(ends[0]);
  waitpid(child, nullptr, 0);
  return used;
}

void measure(const std::string& name, const files& parts) {
  // The machine is noisy: both are run in turns, and the best run of each counts.
  double plain = 1e9, loaded = 1e9;
  std::size_t objects = 0;
  for (int round = 0; round < 9; ++round) {
    plain = std::min(plain, seconds([&] { read_plainly(parts); }));
    loaded = std::min(loaded, seconds([&] { objects = walk(parts); }));
    KELMUG::Terminate();
  }
  const std::uintmax_t size = total_size(parts);
  const std::uintmax_t all = memory_of(parts);
  double worst = 0;
  for (const fs::path& part : parts) {
    const std::uintmax_t used = memory_of({part});
    worst = std::max(worst, static_cast<double>(used) / static_cast<double>(fs::file_size(part)));
  }
  const auto megabytes = [](std::uintmax_t bytes) { return static_cast<double>(bytes) / 1e6; };
  std::printf("%-28s %5zu %8.1f %9zu %9.1f %9.1f %7.2f %9.2f %9.2f\n", name.c_str(), parts.size(), megabytes(size), objects,
              plain * 1e3, loaded * 1e3, loaded / plain, megabytes(all) / megabytes(size), worst);
}

}  // namespace

int main(int argc, char** argv) {
  if (argc > 1 && std::string_view(argv[1]) == walk_only) {
    KELMUG::Initialize();
    const std::uintmax_t before = allocated();
    walk(files(argv + 2, argv + argc));
    const std::uintmax_t used = allocated() - before;
    return write(STDOUT_FILENO, &used, sizeof(used)) == sizeof(used) ? 0 : 1;
  }
  std::printf("%-28s %5s %8s %9s %9s %9s %7s %9s %9s\n", "open, load, walk all types", "files", "MB", "objects", "read ms",
              "load ms", "ratio", "memory", "worst one");
  for (int i = 1; i < argc; ++i) measure(fs::path(argv[i]).filename().string(), find_parts(argv[i]));
}
