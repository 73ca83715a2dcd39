// Assemblies in assemblies. Real ones become that when they lie under the names of another one's components.
#include <gtest/gtest.h>

#include <array>
#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "support/corpus.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

namespace fs = std::filesystem;

using matrix = std::array<double, 16>;

matrix place_of(UG_COMPONENT& component) {
  matrix values;
  std::copy_n(component.GetTransform()->GetValues(), 16, values.begin());
  return values;
}

matrix product(const matrix& a, matrix b, double unit) {
  for (const int i : {3, 7, 11}) b[i] *= unit;
  matrix c = {};
  for (int i = 0; i < 64; ++i) c[i / 4] += a[i / 16 * 4 + i % 4] * b[i % 4 * 4 + i / 4 % 4];
  return c;
}

void expect_near(const matrix& found, const matrix& known, const std::string& name) {
  for (int i = 0; i < 16; ++i) EXPECT_NEAR(found[i], known[i], 1e-6) << name << ", element " << i;
}

/// The file names and places of what an assembly places itself.
std::vector<std::pair<std::string, matrix>> parts_of(const fs::path& assembly) {
  const opened_part part(assembly);
  std::vector<std::pair<std::string, matrix>> parts;
  for (UG_ENTITY* item : *KELMUG::GetRootComponent()->GetChildren()) {
    UG_COMPONENT& component = *UG_COMPONENT::cast(item);
    parts.emplace_back(fs::path(component.GetPartFilePath()).filename().string(), place_of(component));
  }
  return parts;
}

struct nested_assemblies : testing::Test {
  void SetUp() override {
    if (corpus::get().files().empty())
      GTEST_SKIP() << "no real part files: set KELMUG_CORPUS to a folder that has some";
  }
  ~nested_assemblies() override { KELMUG::Terminate(); }

  void add(const std::string& real_file, const std::string& name) {
    const fs::path path = folder.path() / name;
    fs::copy_file(corpus::get().path_of(real_file), path);
    fs::permissions(path, fs::perms::owner_write, fs::perm_options::add);
  }
  UG_COMPONENT* open(const std::string& name) {
    // The files aren't those that the assemblies were made with.
    UG_LOAD_OPTIONS options = {};
    options.load_option = UG_LOAD_FROM_FOLDER;
    options.allow_substitution = 1;
    KELMUG::SpecifyLoadOptions(options);
    KELMUG::OpenFile((folder.path() / name).string<ug_wchar>().c_str());
    return KELMUG::GetRootComponent();
  }
  temp_folder folder;
};

TEST_F(nested_assemblies, place_parts_in_inches_and_millimetres) {
  const std::string outer = "nx1872-assembly-platform/platform_assembly.prt";  // millimetres
  const std::string middle = "nx12-assembly-vane-7-parts/vane_assembly.prt";   // inches
  const std::string inner = "nx2306-assembly-linear-bearing/Am8uu.prt";        // millimetres
  const auto outer_parts = parts_of(corpus::get().path_of(outer));
  const auto middle_parts = parts_of(corpus::get().path_of(middle));
  const auto inner_parts = parts_of(corpus::get().path_of(inner));
  add(outer, "top.prt");
  add(middle, "S_LINK.prt");  // placed twice
  add(inner, "vane.prt");

  UG_COMPONENT* top = open("top.prt");
  ASSERT_TRUE(top);
  int checked = 0;
  ASSERT_EQ(top->GetChildren()->GetCount(), static_cast<int>(outer_parts.size()));
  for (std::size_t i = 0; i < outer_parts.size(); ++i) {
    UG_COMPONENT& first = *UG_COMPONENT::cast(top->GetChildren()->GetItem(static_cast<std::int32_t>(i)));
    const bool is_assembly = outer_parts[i].first == "s_link.prt";
    EXPECT_EQ(first.GetLoadStatus(), is_assembly ? KELMUG_OK : KELMUG_PART_FILE_NOT_FOUND);
    ASSERT_EQ(first.GetChildren()->GetCount(), is_assembly ? static_cast<int>(middle_parts.size()) : 0);
    for (std::size_t k = 0; k < middle_parts.size() && is_assembly; ++k) {
      UG_COMPONENT& second = *UG_COMPONENT::cast(first.GetChildren()->GetItem(static_cast<std::int32_t>(k)));
      EXPECT_EQ(second.GetParent(), &first);
      const matrix place = product(outer_parts[i].second, middle_parts[k].second, 25.4);
      expect_near(place_of(second), place, middle_parts[k].first);
      const bool has_parts = middle_parts[k].first == "vane.prt";
      ASSERT_EQ(second.GetChildren()->GetCount(), has_parts ? static_cast<int>(inner_parts.size()) : 0);
      for (std::size_t m = 0; m < inner_parts.size() && has_parts; ++m) {
        UG_COMPONENT& third = *UG_COMPONENT::cast(second.GetChildren()->GetItem(static_cast<std::int32_t>(m)));
        expect_near(place_of(third), product(place, inner_parts[m].second, 1), inner_parts[m].first);
        UG_OCCURRENCE_PATH path;
        EXPECT_EQ(third.GetOccurrencePath(path), KELMUG_OK);
        ASSERT_EQ(path.count, 3);
        EXPECT_EQ(path.ids[2], static_cast<int>(first.GetInstance()->AsEntity()->GetPersistentId()));
        KELMUG::DeleteMemory(path.ids);
        // The sub-assembly has the same component in a tree of its own.
        UG_COMPONENT* own = third.GetInstance()->GetComponent();
        EXPECT_EQ(own->FindOccurrence(&second), &third);
        ++checked;
      }
    }
  }
  EXPECT_EQ(checked, 2 * static_cast<int>(inner_parts.size()));
}

TEST_F(nested_assemblies, end_where_files_place_each_other) {
  add("nx1872-assembly-platform/platform_assembly.prt", "dummy_cube.prt");
  add("nx1911-assembly-cube-and-pipe/dummy_assembly.prt", "s_link.prt");
  UG_COMPONENT* top = open("s_link.prt");
  ASSERT_TRUE(top);
  int circles = 0;
  for (UG_ENTITY* first : *top->GetChildren()) {
    for (UG_ENTITY* second : *UG_COMPONENT::cast(first)->GetChildren()) {
      UG_COMPONENT* component = UG_COMPONENT::cast(second);
      circles += component->GetPart() == KELMUG::GetRootPart();
      EXPECT_EQ(component->GetChildren()->GetCount(), 0);
    }
  }
  EXPECT_EQ(circles, 2);
  EXPECT_GT(KELMUG::GetNumOfAllParts(), 2);
  EXPECT_TRUE(KELMUG::GetBom());
}

}  // namespace
}  // namespace kelmug::test
