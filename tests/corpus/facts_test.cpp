// Real part files against facts that were decoded from them elsewhere.
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "support/corpus.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

// Sorts a copy of the layer numbers and joins neighbours into ranges, so layers 5, 1, 2, 3 give
// "1-3,5" in whatever order the category holds them. A category without layers gives an empty
// text.
std::string layer_ranges(UG_LAYER_CATEGORY& category) {
  std::vector<std::uint32_t> layers(category.GetLayers(), category.GetLayers() + category.GetNumLayers());
  std::ranges::sort(layers);
  std::string ranges;
  for (std::size_t i = 0; i < layers.size(); ++i) {
    const std::uint32_t first = layers[i];
    while (i + 1 < layers.size() && layers[i + 1] == layers[i] + 1) ++i;
    if (!ranges.empty()) ranges += ",";
    ranges += std::to_string(first);
    // Here i stands on the last layer of the run; a run of one layer is written without a dash.
    if (layers[i] != first) ranges += "-" + std::to_string(layers[i]);
  }
  return ranges;
}

// One text per category, the name first and then its layer ranges. They are sorted so that the
// order in the file does not matter when they are compared.
std::vector<std::string> layer_categories(const opened_part& part) {
  std::vector<std::string> categories;
  for (std::int32_t i = 0; i < part->GetNumLayerCategories(); ++i) {
    UG_LAYER_CATEGORY* category = part->GetLayerCategory(i);
    categories.push_back(std::string(category->GetName()) + " | " + layer_ranges(*category));
  }
  std::ranges::sort(categories);
  return categories;
}

/// Facts are listed without the blanks at the end of texts.
std::string trimmed(std::string text) {
  while (!text.empty() && text.back() == ' ') text.pop_back();
  return text;
}

// The key finds the fact of a file, and value takes the same thing from the opened part, as text
// in the same spelling.
struct fact_check {
  std::string key;
  std::function<std::string(const opened_part&)> value;
};

std::vector<fact_check> checks() {
  std::vector<fact_check> all = {
      {"file.release",
       [](const opened_part& part) {
         return trimmed(std::filesystem::path(part->GetFileProperties()->GetReleaseName()).string());
       }},
      {"file.units", [](const opened_part& part) { return part->GetDisplayProperties()->GetUnits() ? "inch" : "mm"; }},
      {"file.assembly", [](const opened_part& part) { return part->IsAssembly() ? "1" : "0"; }},
      {"layer.count", [](const opened_part& part) { return std::to_string(part->GetNumLayerCategories()); }},
  };
  // The counts of every type that the library reads.
  for (const std::int32_t type : {UG_TYPE_POINT, UG_TYPE_LINE, UG_TYPE_MATRIX}) {
    // type is captured by value, since the function runs after the loop variable is gone.
    all.push_back({"count." + std::to_string(type),
                   [type](const opened_part& part) { return std::to_string(part.count(type)); }});
  }
  return all;
}

TEST(corpus, agrees_with_what_is_known_of_real_files) {
  const corpus& real = corpus::get();
  if (real.files().empty()) GTEST_SKIP() << "no real part files: set KELMUG_CORPUS to a folder that has some";
  int read = 0;
  for (const std::string& file : real.files()) {
    const opened_part part(real.path_of(file));
    // ASSERT ends the test here, as the lines below reach through part.
    ASSERT_TRUE(part) << file;
    EXPECT_EQ(part->GetLoadStatus(), KELMUG_OK) << file;
    for (const fact_check& check : checks()) {
      // A fact that is not known for this file comes as an empty text and is not compared.
      const std::string& known = real.fact(file, check.key);
      if (!known.empty()) EXPECT_EQ(check.value(part), known) << file << " " << check.key;
    }
    std::vector<std::string> categories = real.facts(file, "layer.category");
    // Sorted as layer_categories sorts its result, or equal lists in another order would fail.
    std::ranges::sort(categories);
    if (!categories.empty()) EXPECT_EQ(layer_categories(part), categories) << file;
    ++read;
  }
  std::printf("real part files read: %d\n", read);
}

}  // namespace
}  // namespace kelmug::test
