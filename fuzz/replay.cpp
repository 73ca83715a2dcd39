// Stands in for libFuzzer: runs a fuzz target once on every file of the given folders. One that is missing is empty.
#include <cstdint>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <memory>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size);

int main(int argc, char** argv) {
  int files = 0;
  for (int i = 1; i < argc; ++i) {
    if (!std::filesystem::exists(argv[i])) continue;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(argv[i])) {
      if (!entry.is_regular_file()) continue;
      std::fprintf(stderr, "%s\n", entry.path().string().c_str());  // the last one named is the one that crashed
      const auto size = static_cast<std::size_t>(entry.file_size());
      const auto bytes = std::make_unique<char[]>(size);  // of the exact size, so that a sanitizer sees its end
      if (!std::ifstream(entry.path(), std::ios::binary).read(bytes.get(), static_cast<std::streamsize>(size)))
        return 1;
      LLVMFuzzerTestOneInput(reinterpret_cast<const std::uint8_t*>(bytes.get()), size);
      ++files;
    }
  }
  std::printf("%d files replayed\n", files);
  return files > 0 ? 0 : 1;
}
