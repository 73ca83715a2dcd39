// What real parts say of themselves.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <string>
#include <vector>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

// Turns layers in any order into sorted ranges: 7, 2, 1 and 3 become "1-3,7". No layers give an
// empty text, and a layer listed twice appears twice, since only a step of exactly one extends a
// range.
std::string layer_ranges(UG_LAYER_CATEGORY& category) {
  // Sorts a copy, so the category's own array stays as it is.
  std::vector<std::uint32_t> layers(category.GetLayers(), category.GetLayers() + category.GetNumLayers());
  std::ranges::sort(layers);
  std::string ranges;
  for (std::size_t i = 0; i < layers.size(); ++i) {
    // The inner loop moves the index to the last layer of the range, and the outer one then steps
    // past it.
    const std::uint32_t first = layers[i];
    while (i + 1 < layers.size() && layers[i + 1] == layers[i] + 1) ++i;
    if (!ranges.empty()) ranges += ",";
    ranges += std::to_string(first);
    // A range of a single layer is written without a dash.
    if (layers[i] != first) ranges += "-" + std::to_string(layers[i]);
  }
  return ranges;
}

TEST(part, agrees_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    EXPECT_EQ(part->GetLoadStatus(), KELMUG_OK) << part.file();
    part.expect("file.release", std::filesystem::path(part->GetFileProperties()->GetReleaseName()).string());
    part.expect("file.units", part->GetDisplayProperties()->GetUnits() ? "inch" : "mm");
    part.expect("file.assembly", part->IsAssembly() ? "1" : "0");
    part.expect("layer.count", std::to_string(part->GetNumLayerCategories()));
    std::vector<std::string> categories;
    for (std::int32_t i = 0; i < part->GetNumLayerCategories(); ++i) {
      UG_LAYER_CATEGORY* category = part->GetLayerCategory(i);
      categories.push_back(fact_line(category->GetName(), layer_ranges(*category)));
    }
    part.expect_all("layer.category", categories);
    // Reading everything may bring up damage that opening didn't notice, so the status is asked
    // once before and once after it.
    fuzz::look_at_everything(*part.operator->());
    EXPECT_EQ(part->GetLoadStatus(), KELMUG_OK) << part.file() << " is sound, whatever was read late";
  });
}

}  // namespace
}  // namespace kelmug::test
