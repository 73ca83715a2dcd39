/*
 * Copies real assemblies from the corpus into one folder, each under the part names that the
 * assembly above it refers to, so that opening the top file leads down through the levels.
 */
#include "nested_assembly.h"

#include <string>

#include "support/corpus.h"

namespace kelmug::bench {

std::filesystem::path write_nested_assembly(const std::filesystem::path& folder) {
  namespace fs = std::filesystem;
  const test::corpus& real = test::corpus::get();
  fs::create_directories(folder);
  const fs::path top = folder / "top.prt";
  // Each assembly lies under the names of the parts that the one above it places.
  const std::string levels[] = {"nx2406-assembly-repeated-parts/02-008.prt",
                                "nx2306-assembly-linear-bearing/Am8uu.prt",
                                "nx1872-assembly-platform/platform_assembly.prt",
                                "nx12-assembly-vane-7-parts/vane_assembly.prt",
                                "nx10-assembly-arm-with-drawings/Robotic_Arm_Assembly.prt",
                                "nx1911-assembly-cube-and-pipe/dummy_cube.prt"};
  const std::string* above = nullptr;
  for (const std::string& level : levels) {
    // Throws if `top.prt` is there already, so the folder has to be a new one.
    if (!above) fs::copy_file(real.path_of(level), top);
    for (const std::string& part : real.facts(above ? *above : std::string(), "component.item")) {
      // The name ends before " |"; without that mark the whole text is taken. A name that comes
      // again keeps its first file.
      fs::copy_file(real.path_of(level), folder / part.substr(0, part.find(" |")), fs::copy_options::skip_existing);
    }
    above = &level;
  }
  return top;
}

}  // namespace kelmug::bench
