// Measures what a host feels, beside simple work on the same bytes: reading the files and looking at each byte once or,
// for Parasolid data, inflating them with zlib alone.
//
//   kelmug-bench [FOLDER_OR_FILE.prt ...]     without any: the real parts of the tests, and a generated one of 200 MB
//
// Columns: what is done; with how many files and MB, of files or of inflated data; how many objects it found, or files
// that answered; microseconds for a file, the same for the plain way, and their ratio; MB in a second; the most memory
// in use at one time, as a multiple of the files' size: for all files together, and for the worst one alone.
#include <kelmug/kelmug.h>
#include <malloc.h>
#include <zlib.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <limits>
#include <memory>
#include <string>
#include <string_view>

#include "big_part.h"
#include "nested_assembly.h"
#include "peak_memory.h"
#include "support/corpus.h"
#include "support/temp_folder.h"
#include "tasks.h"

namespace {

using namespace kelmug::bench;
namespace fs = std::filesystem;
using byte_vector = std::vector<std::uint8_t>;
constexpr const char* memory_option = "--memory";  // with a task and files: how the program calls itself

/// Reads the files and looks at each byte once, as the simplest hash does. Nearly all of that is arithmetic, some four
/// cycles a byte on any processor. Reading alone would measure the disk and the memory.
void read_plainly(const files& paths) {
  static byte_vector bytes;
  [[maybe_unused]] static volatile std::uint32_t result;
  for (const fs::path& path : paths) {
    const auto size = static_cast<std::size_t>(fs::file_size(path));
    bytes.resize(std::max(bytes.size(), size));
    std::FILE* file = std::fopen(path.c_str(), "rb");
    if (!file || std::fread(bytes.data(), 1, size, file) != size) std::perror(path.c_str());
    if (file) std::fclose(file);
    std::uint32_t hash = 0;
    for (std::size_t i = 0; i < size; ++i) hash = (hash ^ bytes[i]) * 16777619;
    result = hash;
  }
}

/// Parasolid data as part files store them: deflated for speed.
struct deflated_data {
  byte_vector stream;
  std::size_t inflated_size;
};

deflated_data deflate_again(const parasolid_data& data) {
  uLongf size = compressBound(data.size);
  byte_vector stream(size);
  compress2(stream.data(), &size, data.bytes.get(), data.size, Z_BEST_SPEED);
  stream.resize(size);
  return {std::move(stream), data.size};
}

void inflate_plainly(const std::vector<deflated_data>& all) {
  static byte_vector room;
  for (const deflated_data& data : all) {
    uLongf size = data.inflated_size;
    room.resize(std::max(room.size(), data.inflated_size));
    if (uncompress(room.data(), &size, data.stream.data(), data.stream.size()) != Z_OK) std::puts("zlib failed");
  }
}

/// Whether data stand in a file as they are, as in many old parts.
bool is_stored_plainly(const parasolid_data& data, const byte_vector& file) {
  const std::string_view bytes(reinterpret_cast<const char*>(data.bytes.get()), data.size);
  const std::string_view all(reinterpret_cast<const char*>(file.data()), file.size());
  return all.find(bytes.substr(data.size / 2, 64)) != all.npos;
}

struct seconds {
  double plain = 1e9;
  double ours = 1e9;
};

using action = std::function<void()>;

/// Runs both in turns and gives the best time of each: the machine is noisy, and files should be in the page cache.
seconds measure(
    const action& plain, const action& ours, const action& tidy = [] {}) {
  const auto time = [](const action& run) {
    const auto start = std::chrono::steady_clock::now();
    run();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
  };
  seconds best;
  for (int round = 0; round < 9; ++round) {
    best.plain = std::min(best.plain, time(plain));
    best.ours = std::min(best.ours, time(ours));
    tidy();
  }
  return best;
}

double total_size(const files& paths) {
  double size = 0;
  for (const fs::path& path : paths) size += static_cast<double>(fs::file_size(path));
  return size;
}

/// Memory that a task takes for these files, as a multiple of their size.
double memory(const task& done, const files& paths) {
  std::vector<std::string> arguments = {memory_option, done.name};
  for (const fs::path& path : paths) arguments.push_back(path.string());
  return static_cast<double>(peak_memory(arguments)) / total_size(paths);
}

/// Prints a row, unless there was nothing to find.
void print_row(const std::string& parts, const task& done, const files& paths, double bytes, std::size_t found,
               seconds best) {
  if (found == 0) return;
  double worst = 0;
  for (const fs::path& path : paths) worst = std::max(worst, memory(done, {path}));
  const auto per_file = [&](double time) { return time * 1e6 / static_cast<double>(paths.size()); };
  std::printf("%-12s %-26s %5zu %7.1f %8zu %10.1f %10.1f %8.4f %10.0f %7.2f %7.2f\n", parts.c_str(), done.name,
              paths.size(), bytes / 1e6, found, per_file(best.ours), per_file(best.plain), best.ours / best.plain,
              bytes / 1e6 / best.ours, memory(done, paths), worst);
}

void measure_transmission(const std::string& parts, const task& done, const files& paths) {
  std::vector<UG_BODY*> bodies;
  std::vector<deflated_data> stored;
  double size = 0;
  for (const fs::path& path : paths) {
    const byte_vector file = kelmug::test::read_file(path);
    for (UG_BODY* body : open_bodies({path})) {
      const parasolid_data data = get_parasolid_data(body);
      if (is_stored_plainly(data, file)) continue;  // to copy them only would flatter us
      bodies.push_back(body);
      stored.push_back(deflate_again(data));
      size += static_cast<double>(data.size);
    }
  }
  const auto transmit = [&] {
    for (UG_BODY* body : bodies) get_parasolid_data(body);
  };
  const seconds best = measure([&] { inflate_plainly(stored); }, transmit);
  KELMUG::Terminate();
  print_row(parts, done, paths, size, bodies.size(), best);
}

void measure_all(const std::string& parts, const files& paths) {
  for (const task& done : all_tasks()) {
    if (done.is_transmission) {
      measure_transmission(parts, done, paths);
      continue;
    }
    std::size_t found = 0;
    const seconds best =
        measure([&] { read_plainly(paths); }, [&] { found = done.run(paths); }, [] { KELMUG::Terminate(); });
    print_row(parts, done, paths, total_size(paths), found, best);
  }
}

/// Fresh memory costs more than reading a file: what was released stays with the program.
void keep_released_memory() {
  constexpr int most = 32 << 20;  // the largest that is taken
  mallopt(M_MMAP_THRESHOLD, most);
  mallopt(M_TRIM_THRESHOLD, std::numeric_limits<int>::max());
}

/// Copies, because files that were written at different times take different times to read.
files copy_parts(const files& paths, const fs::path& folder) {
  files copies;
  for (const fs::path& path : paths) {
    copies.push_back(folder / (std::to_string(copies.size()) + ".prt"));
    fs::copy_file(path, copies.back());
  }
  return copies;
}

files find_parts(const fs::path& path) {
  if (!fs::is_directory(path)) return {path};
  files found;
  for (const auto& entry : fs::recursive_directory_iterator(path)) {
    std::string extension = entry.path().extension().string();
    for (char& c : extension) c = static_cast<char>(std::tolower(c));
    if (extension == ".prt") found.push_back(entry.path());
  }
  std::ranges::sort(found);
  return found;
}

}  // namespace

int main(int argc, char** argv) {
  if (argc > 2 && std::string_view(argv[1]) == memory_option) {
    const auto done = std::ranges::find(all_tasks(), std::string_view(argv[2]), &task::name);
    const files paths(argv + 3, argv + argc);
    report_peak_memory([&] { done->run(paths); });
    return 0;
  }
  keep_released_memory();
  std::puts(
      "Aims for many real files: a ratio below 1 for loads and below 1.25 for transmit data;\n"
      "memory below 2 for all of them and below 5 for the worst, a small one: the library itself takes 0.1 MB.\n");
  std::printf("%-12s %-26s %5s %7s %8s %10s %10s %8s %10s %7s %7s\n", "", "", "files", "MB", "found", "us/file",
              "plain", "ratio", "MB/s", "memory", "worst");
  for (int i = 1; i < argc; ++i) measure_all(fs::path(argv[i]).filename().string(), find_parts(argv[i]));
  if (argc > 1) return 0;

  const auto& real = kelmug::test::corpus::get();
  const kelmug::test::temp_folder folder;
  files known;
  for (const std::string& file : real.known_files()) known.push_back(real.path_of(file));
  if (!known.empty()) measure_all("corpus", copy_parts(known, folder.path()));
  if (real.is_complete()) measure_all("nested", {write_nested_assembly(folder.path() / "nested")});
  const fs::path big = folder.path() / "big.prt";
  write_big_part(big, 1'500'000, 115'000'000);
  measure_all("big part", {big});
}
