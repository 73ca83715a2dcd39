// Stands in for libFuzzer: runs a fuzz target once on each of the given files, and on all files of the given folders.
#include <cstdint>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <memory>
#include <span>
#include <stdexcept>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size);

/// Lets the address sanitizer tell where an assertion of the standard library failed, too.
extern "C" const char* __asan_default_options() { return "handle_abort=1"; }

namespace {

namespace fs = std::filesystem;

void replay(const fs::path& file) {
  std::fprintf(stderr, "%s\n", file.string().c_str());  // the last one named is the one that crashed
  const auto size = static_cast<std::size_t>(fs::file_size(file));
  const auto bytes = std::make_unique<char[]>(size);  // of the exact size, so that a sanitizer sees its end
  if (!std::ifstream(file, std::ios::binary).read(bytes.get(), static_cast<std::streamsize>(size))) {
    throw std::runtime_error("can't be read");
  }
  LLVMFuzzerTestOneInput(reinterpret_cast<const std::uint8_t*>(bytes.get()), size);
}

}  // namespace

int main(int argc, char** argv) try {
  int files = 0;
  for (const fs::path path : std::span(argv + 1, argv + argc)) {
    if (!fs::is_directory(path)) {
      replay(path);
      ++files;
      continue;
    }
    for (const auto& entry : fs::recursive_directory_iterator(path)) {
      if (!entry.is_regular_file()) continue;
      replay(entry.path());
      ++files;
    }
  }
  std::printf("%d files replayed\n", files);
  return files > 0 ? 0 : 1;
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
