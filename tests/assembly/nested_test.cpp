// Assemblies in assemblies. Real ones become that when they lie under the names of another one's components.
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <fstream>
#include <map>
#include <string>
#include <vector>

#include "support/corpus.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

namespace fs = std::filesystem;

using matrix = std::array<double, 16>;

// Nests real assemblies by copying them into a temporary folder under the file names of other
// assemblies' components, then opens the outermost and checks the tree that results. For the
// places, parts_of reads each file on its own first, product multiplies what it found into the
// places expected deeper down, and expect_near compares them. Files must be added before the
// outermost is opened, and the fixture checks the components and terminates the library after each
// test. Other tests cover circles, a tree too large to walk, unreadable files and a missing
// sub-assembly.
matrix place_of(UG_COMPONENT& component) {
  matrix values;
  std::copy_n(component.GetTransform()->GetValues(), 16, values.begin());
  return values;
}

// Multiplies row-major matrices in one loop: i / 16 is the row, i / 4 % 4 the column and i % 4 the
// index summed over. For i = 7 this adds a[3] * b[13] to c[1]. The factor unit converts lengths of
// b into those of a.
matrix product(const matrix& a, matrix b, double unit) {
  // Elements 3, 7 and 11 are the translation, the only lengths here; the rotation has no unit. As
  // b is passed by value, the caller's matrix stays unscaled.
  for (const std::size_t i : {3u, 7u, 11u}) b[i] *= unit;
  matrix c = {};
  for (std::size_t i = 0; i < 64; ++i) c[i / 4] += a[i / 16 * 4 + i % 4] * b[i % 4 * 4 + i / 4 % 4];
  return c;
}

void expect_near(const matrix& found, const matrix& known, const std::string& name) {
  for (std::size_t i = 0; i < 16; ++i) EXPECT_NEAR(found[i], known[i], 1e-6) << name << ", element " << i;
}

/// The file names and places of what an assembly places itself. In a larger one they come in the order of its instances.
std::vector<std::pair<std::string, matrix>> parts_of(const fs::path& assembly, bool is_placed) {
  // Has to outlive the loop, which reads its components. The names and matrices returned are
  // copies, so callers can open other parts afterwards.
  const opened_part part(assembly);
  std::vector<std::pair<std::string, matrix>> parts;
  for (UG_ENTITY* item : is_placed ? *part.entities(UG_TYPE_INSTANCE) : *KELMUG::GetRootComponent()->GetChildren()) {
    UG_COMPONENT& component = is_placed ? *UG_INSTANCE::cast(item)->GetComponent() : *UG_COMPONENT::cast(item);
    parts.emplace_back(fs::path(component.GetPartFilePath()).filename().string(), place_of(component));
  }
  return parts;
}

struct nested_assemblies : testing::Test {
  // One absent file skips every test of the fixture, also those that don't use it.
  void SetUp() override {
    for (const char* file :
         {"nx1872-assembly-platform/platform_assembly.prt", "nx12-assembly-vane-7-parts/vane_assembly.prt",
          "nx2306-assembly-linear-bearing/Am8uu.prt", "nx1911-assembly-cube-and-pipe/dummy_assembly.prt",
          "nx11-ring/Ring.prt", "nx2412-sheet-bodies/sheet-bodies.prt"}) {
      if (!corpus::get().has(file)) GTEST_SKIP() << no_real_parts;
    }
  }
  // Runs for skipped tests too. The check needs the components, so it comes before Terminate; the
  // folder is a member and is destroyed only after this body, when the library has been shut down.
  ~nested_assemblies() override {
    expect_one_truth_about_components();
    KELMUG::Terminate();
  }

  // A name can be added once per test, since copy_file fails if the target exists. The copy takes
  // over the permissions of the original, which may be read-only, and a test shortens one of the
  // copies.
  void add(const std::string& real_file, const std::string& name) {
    const fs::path path = folder.path() / name;
    fs::copy_file(corpus::get().path_of(real_file), path);
    fs::permissions(path, fs::perms::owner_write, fs::perm_options::add);
  }
  // Options have to be specified before OpenFile. The result of opening isn't returned, so callers
  // check the root component for null.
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
  const auto outer_parts = parts_of(corpus::get().path_of(outer), false);
  const auto middle_parts = parts_of(corpus::get().path_of(middle), true);
  const auto inner_parts = parts_of(corpus::get().path_of(inner), true);
  add(outer, "top.prt");
  // The assembly asks for s_link.prt, so the search has to ignore case to find this file.
  add(middle, "S_LINK.prt");  // placed twice
  add(inner, "vane.prt");

  UG_COMPONENT* top = open("top.prt");
  ASSERT_TRUE(top);
  int checked = 0;
  // Stops the test on a mismatch, because the loop uses the index for both lists.
  ASSERT_EQ(top->GetChildren()->GetCount(), static_cast<int>(outer_parts.size()));
  for (std::size_t i = 0; i < outer_parts.size(); ++i) {
    UG_COMPONENT& first = *UG_COMPONENT::cast(top->GetChildren()->GetItem(static_cast<std::int32_t>(i)));
    const bool is_assembly = outer_parts[i].first == "s_link.prt";
    EXPECT_EQ(first.GetLoadStatus(), is_assembly ? KELMUG_OK : KELMUG_PART_FILE_NOT_FOUND);
    ASSERT_EQ(first.GetChildren()->GetCount(), is_assembly ? static_cast<int>(middle_parts.size()) : 0);
    for (std::size_t k = 0; k < middle_parts.size() && is_assembly; ++k) {
      UG_COMPONENT& second = *UG_COMPONENT::cast(first.GetChildren()->GetItem(static_cast<std::int32_t>(k)));
      EXPECT_EQ(second.GetParent(), &first);
      // Middle places are in inches and the top is in millimetres: a shift of 2 becomes 50.8
      // before it is turned and moved by the outer place.
      const matrix place = product(outer_parts[i].second, middle_parts[k].second, 25.4);
      expect_near(place_of(second), place, middle_parts[k].first);
      const bool has_parts = middle_parts[k].first == "vane.prt";
      ASSERT_EQ(second.GetChildren()->GetCount(), has_parts ? static_cast<int>(inner_parts.size()) : 0);
      for (std::size_t m = 0; m < inner_parts.size() && has_parts; ++m) {
        UG_COMPONENT& third = *UG_COMPONENT::cast(second.GetChildren()->GetItem(static_cast<std::int32_t>(m)));
        // The factor is 1 although the parent is in inches: place is already in millimetres, and
        // so are the inner parts.
        expect_near(place_of(third), product(place, inner_parts[m].second, 1), inner_parts[m].first);
        UG_OCCURRENCE_PATH path;
        EXPECT_EQ(third.GetOccurrencePath(path), KELMUG_OK);
        ASSERT_EQ(path.count, 3);
        // The path runs from the inside out, so the last of its three ids belongs to the instance
        // directly below the top.
        EXPECT_EQ(path.ids[2], static_cast<int>(first.GetInstance()->AsEntity()->GetPersistentId()));
        // The caller owns the ids that GetOccurrencePath returns.
        KELMUG::DeleteMemory(path.ids);
        // The sub-assembly has the same component in a tree of its own.
        UG_COMPONENT* own = third.GetInstance()->GetComponent();
        // Leads from the sub-assembly's own component back to the one in this tree; it has to be
        // the same object, not just an equal one.
        EXPECT_EQ(own->FindOccurrence(&second), &third);
        ++checked;
      }
    }
  }
  // Without this, the test would pass if no name matched and the inner loops never ran. The middle
  // assembly stands twice in the top, hence the factor.
  EXPECT_EQ(checked, 2 * static_cast<int>(inner_parts.size()));
}

// The root s_link.prt places dummy_cube.prt, which is the platform and places s_link.prt twice.
// Both of these must share the root's part and have no children, or the tree would never end.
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

// A full tree would have 2^42 - 1 components, so children can't all be made on opening. The test
// walks down a single branch.
TEST_F(nested_assemblies, open_at_once_with_more_components_than_anybody_could_count) {
  // Each file places the next one twice.
  std::ifstream file(corpus::get().path_of("nx1911-assembly-cube-and-pipe/dummy_assembly.prt"), std::ios::binary);
  const std::string real((std::istreambuf_iterator<char>(file)), std::istreambuf_iterator<char>());
  // Adding 1000 keeps four digits, so each name has 14 characters like the two it replaces, and
  // nothing in the file shifts.
  const auto name = [](int level) { return "level_" + std::to_string(1000 + level) + ".prt"; };
  constexpr int levels = 41;
  for (int level = 0; level < levels; ++level) {
    std::string bytes = real;
    for (const std::string placed : {"dummy_cube.prt", "dummy_pipe.prt"}) {
      // Searching on from the same position ends, since the new name doesn't contain the old one.
      for (std::size_t at = bytes.find(placed); at != bytes.npos; at = bytes.find(placed, at)) {
        bytes.replace(at, placed.size(), name(level + 1));
      }
    }
    folder.write(name(level), {bytes.begin(), bytes.end()});
  }
  UG_COMPONENT* component = open(name(0));
  int deepest = 0;
  for (; component && component->GetChildren()->GetCount() == 2; ++deepest) {
    component = UG_COMPONENT::cast(component->GetChildren()->GetItem(1));
  }
  // The last file written, level_1040.prt, still has two children, but their file level_1041.prt
  // doesn't exist and they have none.
  EXPECT_EQ(deepest, levels);
  // The missing level_1041.prt counts as a part as well.
  EXPECT_EQ(KELMUG::GetNumOfAllParts(), levels + 1);
  std::vector<std::uint32_t> quantities;
  for (UG_BOM_Item* item = KELMUG::GetBom()->GetFirstItem(); item; item = item->GetNext()) {
    quantities.push_back(item->GetData()->quantity);
  }
  ASSERT_EQ(quantities.size(), std::size_t{levels});
  // Quantities double with each level from 2 at index 0, so index 9 has 2^10.
  EXPECT_EQ(quantities[9], 1024u);
  // 2^41 doesn't fit into 32 bits; the quantity stops at the maximum instead of wrapping to 0.
  EXPECT_EQ(quantities.back(), 0xFFFFFFFFu);
}

TEST_F(nested_assemblies, keep_the_siblings_of_files_that_cannot_be_read) {
  const std::string product = "nx1872-assembly-platform/";
  add(product + "platform_assembly.prt", "top.prt");
  add(product + "platform.prt", "platform.prt");
  add(product + "y_link.prt", "y_link.prt");
  fs::resize_file(folder.path() / "y_link.prt", 60'000);
  fs::create_directory(folder.path() / "base_w.prt");
  add("nx11-ring/Ring.prt", "s_link.prt");  // another part of that name
  // Doesn't use open(), which allows substitution: here the ring under the name s_link.prt has to
  // be refused.
  KELMUG::OpenFile((folder.path() / "top.prt").string<ug_wchar>().c_str());
  UG_COMPONENT* top = KELMUG::GetRootComponent();
  ASSERT_TRUE(top);
  std::map<std::string, KELMUG_ERROR> found;
  for (UG_ENTITY* item : *top->GetChildren()) {
    UG_COMPONENT* component = UG_COMPONENT::cast(item);
    UG_ITERATOR* bodies = nullptr;
    const KELMUG_ERROR status = component->GetLoadStatus();
    const bool is_opened = status == KELMUG_OK || status == KELMUG_INVALID_COMPONENT_VERSION;
    // A file that was opened but is the wrong part reports its own status, while those that
    // couldn't be read all give the same error. The iterator is set in either case, as the next
    // line uses it.
    EXPECT_EQ(component->GetEntities(UG_TYPE_BODY, bodies), is_opened ? status : KELMUG_PART_NOT_LOADED);
    EXPECT_EQ(bodies->GetCount() > 0, status == KELMUG_OK);
    EXPECT_EQ(component->GetPart() != nullptr, status == KELMUG_OK);
    found[fs::path(component->GetPartFilePath()).filename().string()] = status;
  }
  EXPECT_EQ(found["platform.prt"], KELMUG_OK);
  EXPECT_EQ(found["y_link.prt"], KELMUG_NOT_A_PART_FILE);  // its end is missing
  EXPECT_EQ(found["base_w.prt"], KELMUG_PERMISSION_DENIED);
  EXPECT_EQ(found["s_link.prt"], KELMUG_INVALID_COMPONENT_VERSION);
}

TEST_F(nested_assemblies, keep_what_stood_below_a_missing_one) {
  const opened_part part(corpus::get().path_of("nx2412-sheet-bodies/sheet-bodies.prt"));
  UG_COMPONENT* missing = UG_COMPONENT::cast(KELMUG::GetRootComponent()->GetChildren()->GetItem(0));
  EXPECT_EQ(missing->GetLoadStatus(), KELMUG_PART_FILE_NOT_FOUND);
  ASSERT_EQ(missing->GetChildren()->GetCount(), 4);
  // Two of them are each other's mirror image: the middle between them is that of the sub-assembly.
  const matrix first = place_of(*UG_COMPONENT::cast(missing->GetChildren()->GetItem(0)));
  const matrix last = place_of(*UG_COMPONENT::cast(missing->GetChildren()->GetItem(3)));
  const matrix middle = place_of(*missing);
  EXPECT_NEAR((first[3] + last[3]) / 2, middle[3], 1e-6);
  EXPECT_NEAR((first[7] + last[7]) / 2, middle[7], 1e-6);
  // The bill of materials has all of them.
  std::map<std::string, std::uint32_t> placed, listed;
  // A lambda can't name itself, so it gets itself as an argument. The explicit void is needed
  // because the recursive call comes before a return type could be deduced.
  const auto count = [&](const auto& count_below, UG_COMPONENT& component) -> void {
    for (UG_ENTITY* child : *component.GetChildren()) {
      ++placed[fs::path(UG_COMPONENT::cast(child)->GetPartFilePath()).filename().string()];
      count_below(count_below, *UG_COMPONENT::cast(child));
    }
  };
  count(count, *KELMUG::GetRootComponent());
  for (UG_BOM_Item* item = KELMUG::GetBom()->GetFirstItem(); item; item = item->GetNext()) {
    // Adds up, so that several items with one file name compare as one.
    listed[item->GetData()->file_name] += item->GetData()->quantity;
  }
  // Keeps the comparison below from passing with two empty maps.
  EXPECT_GE(placed.size(), 3u);
  EXPECT_EQ(listed, placed);
}

}  // namespace
}  // namespace kelmug::test
