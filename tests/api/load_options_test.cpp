// Where component parts are found, and which of them are loaded.
#include <gtest/gtest.h>
#include <kelmug/kelmug.h>

#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

#include "support/corpus.h"
#include "support/temp_folder.h"

namespace kelmug::test {
namespace {

namespace fs = std::filesystem;

using wide_text = std::basic_string<ug_wchar>;

/// An assembly that was saved in one folder, with its two parts in "chamber_parts" below it.
struct load_options : testing::Test {
  // GTEST_SKIP here leaves SetUp before the copy and also keeps the test's body from running, so a
  // test can count on product/dummy_assembly.prt being there.
  void SetUp() override {
    if (!corpus::get().has("nx1911-assembly-cube-and-pipe/dummy_assembly.prt")) GTEST_SKIP() << no_real_parts;
    add("dummy_assembly.prt", "product");
  }
  // The destructor's body runs before the member folder is destroyed, so the library is terminated
  // while the test's files still exist.
  ~load_options() override { KELMUG::Terminate(); }

  // Returns the full path of the copy. The place may be several folders deep, but copy_file throws
  // if the file is already there, so a test adds each name to a place once.
  fs::path add(const std::string& name, const fs::path& place) {
    fs::create_directories(folder.path() / place);
    const fs::path path = folder.path() / place / name;
    fs::copy_file(corpus::get().path_of("nx1911-assembly-cube-and-pipe/" + name), path);
    return path;
  }
  void write_options(const std::string& text) {
    // Binary mode keeps line breaks and the bytes of a byte order mark as they are. The stream is
    // a temporary, closed at the end of this statement, so the text is complete before the next
    // line has it read.
    std::ofstream(folder.path() / "options.txt", std::ios::binary) << text;
    EXPECT_EQ(KELMUG::SpecifyLoadOptions((folder.path() / "options.txt").string().c_str()), KELMUG_OK);
  }
  // Returns the first component below the root that isn't dummy_pipe.prt, or nullptr if there is
  // none. The result of OpenFile isn't looked at; tests judge by the component.
  UG_COMPONENT* open(const KELMUG_INPUT_OPTIONS* input = nullptr) {
    KELMUG::OpenFile((folder.path() / "product/dummy_assembly.prt").string<ug_wchar>().c_str(), KELMUG_LOAD_COMPONENTS,
                     input);
    UG_COMPONENT* top = KELMUG::GetRootComponent();
    for (UG_ENTITY* item : *top->GetChildren()) {
      UG_COMPONENT* component = UG_COMPONENT::cast(item);
      // The pipe is excluded by name instead of the cube being looked for, so a part that replaces
      // the cube is returned too.
      if (fs::path(component->GetPartFilePath()).filename() != "dummy_pipe.prt") return component;
    }
    return nullptr;
  }
  static int bodies_of(UG_COMPONENT* component) {
    UG_ITERATOR* bodies = nullptr;
    component->GetEntities(UG_TYPE_BODY, bodies);
    return bodies->GetCount();
  }
  temp_folder folder;
};

// The cube lies two folders below library and not beside the assembly, so each row shows whether
// its search path reaches it.
TEST_F(load_options, lead_to_component_files) {
  const fs::path far = add("dummy_cube.prt", "library/cubes/small");
  const std::string library = (folder.path() / "library").string();
  const std::string exact = (folder.path() / "library/cubes/small").string();
  // The leading space parts this from the value that it is appended to. The last row goes without
  // it, and so without LOAD_from_search_dirs: its search path would reach the cube, yet the cube
  // isn't found.
  const std::string rest = " LoadOptions_LoadOption: LOAD_from_search_dirs LoadOptions_ReferenceSets: \"MODEL\" ";
  const struct {
    std::string options;
    bool is_found;
  } rows[] = {
      {"LoadOptions_SearchPaths: " + exact + " LoadOptions_LoadComponents: x LoadOptions_LoadSubstitution: y" + rest,
       true},
      {"\xEF\xBB\xBFLoadOptions_SearchPaths:\n \"" + library +
           "...\"\nLoadOptions_LoadComponents: x\n"
           "LoadOptions_LoadSubstitution: y" +
           rest,
       true},
      {"LoadOptions_SearchPaths: " + library + " LoadOptions_LoadComponents: x LoadOptions_LoadSubstitution: y" + rest,
       false},
      {"LoadOptions_SearchPaths: " + library + "... LoadOptions_LoadComponents: x", false},  // beside the assembly
  };
  for (const auto& row : rows) {
    write_options(row.options);
    UG_COMPONENT* cube = open();
    EXPECT_EQ(cube->GetLoadStatus(), row.is_found ? KELMUG_OK : KELMUG_PART_FILE_NOT_FOUND) << row.options;
    // Compares the files that the paths lead to, not their spelling.
    if (row.is_found) EXPECT_TRUE(fs::equivalent(cube->GetPartFilePath(), far)) << row.options;
    // Closes the assembly, so that the next row opens it anew under its own options.
    KELMUG::Terminate();
  }
  EXPECT_EQ(KELMUG::SpecifyLoadOptions("no such file"), KELMUG_FILE_NOT_FOUND);
}

// The assembly was saved with its parts in chamber_parts, and the cube is put there again below
// the new folder. By default it isn't found; the search relative to the parent finds it.
TEST_F(load_options, find_parts_where_they_stood_beside_their_assembly) {
  const fs::path beside = add("dummy_cube.prt", "product/chamber_parts");
  EXPECT_EQ(open()->GetLoadStatus(), KELMUG_PART_FILE_NOT_FOUND);
  const KELMUG_COMPONENT_SEARCH_PRIORITY places[] = {KELMUG_SEARCH_DIRECTORIES, KELMUG_SEARCH_RELATIVE_TO_PARENT};
  EXPECT_EQ(KELMUG::SetComponentSearchPriorities(0, places), KELMUG_INVALID_PARAMETER);
  EXPECT_EQ(KELMUG::SetComponentSearchPriorities(2, places), KELMUG_OK);
  // This list lacks the search relative to the parent. The call succeeds, but the cube is still
  // found below, so the list accepted first stays in force.
  EXPECT_EQ(KELMUG::SetComponentSearchPriorities(1, places), KELMUG_OK);  // too late
  EXPECT_TRUE(fs::equivalent(open()->GetPartFilePath(), beside));
}

TEST_F(load_options, can_leave_parts_out) {
  // The cube lies beside the assembly, so its status below comes from the filter and not from a
  // missing file.
  const fs::path cube_file = add("dummy_cube.prt", "product");
  UG_LOAD_OPTIONS options = {};
  options.load_option = UG_LOAD_FROM_FOLDER;
  options.load_filter = UG_LOAD_NO_COMPONENTS;
  KELMUG::SpecifyLoadOptions(options);
  UG_COMPONENT* cube = open();
  EXPECT_EQ(cube->GetLoadStatus(), KELMUG_PART_NOT_LOADED);
  EXPECT_EQ(cube->GetPart(), nullptr);
  EXPECT_EQ(bodies_of(cube), 0);
  // The count is asked for again on each pass, so parts that Load might add are visited too.
  for (int i = 0; i < KELMUG::GetNumOfAllParts(); ++i) {
    UG_PART* part = KELMUG::GetPartByIndex(i);
    // Must stand before Load: a part left out answers 0 here and more than 0 after the loop.
    if (fs::path(part->GetFilePath()).filename() == "dummy_cube.prt") {
      EXPECT_EQ(part->GetNumLayerCategories(), 0);
      EXPECT_EQ(part->GetSolidParameterB(), 0);
    }
    part->Load(KELMUG_LOAD_COMPONENTS);
  }
  // The same component, not fetched again, now shows its part as loaded.
  EXPECT_EQ(cube->GetLoadStatus(), KELMUG_OK);
  EXPECT_EQ(bodies_of(cube), 1);
  EXPECT_GT(cube->GetPart()->GetNumLayerCategories(), 0);
  EXPECT_GT(cube->GetPart()->GetSolidParameterB(), 0);
}

TEST_F(load_options, set_for_the_next_file_leave_an_open_one_as_it_is) {
  const wide_text cube_file = add("dummy_cube.prt", "product").string<ug_wchar>();
  const wide_text other_file = add("dummy_pipe.prt", "other").string<ug_wchar>();
  const wide_text product = (folder.path() / "product/dummy_assembly.prt").string<ug_wchar>();
  KELMUG::OpenFile(product.c_str());
  ASSERT_TRUE(KELMUG::GetRootPart(1));
  const KELMUG_COMPONENT_SEARCH_PRIORITY places[] = {KELMUG_SEARCH_DIRECTORIES};
  KELMUG::SetComponentSearchPriorities(1, places);
  KELMUG::AssemSubstituteComponent(cube_file.c_str(), other_file.c_str());
  KELMUG::OpenFile(product.c_str(), KELMUG_REGISTER_COMPONENTS);
  // Gives the cube's load status in one document. KELMUG_PREVIEW_NOT_FOUND has nothing to do with
  // components and marks that no child has the cube's file name.
  const auto cube = [](int document) {
    for (UG_ENTITY* item : *KELMUG::GetRootComponent(document)->GetChildren()) {
      UG_COMPONENT* component = UG_COMPONENT::cast(item);
      if (fs::path(component->GetPartFilePath()).filename() == "dummy_cube.prt") return component->GetLoadStatus();
    }
    return KELMUG_PREVIEW_NOT_FOUND;
  };
  EXPECT_EQ(cube(2), KELMUG_PREVIEW_NOT_FOUND);  // replaced
  EXPECT_EQ(cube(1), KELMUG_OK);
}

TEST_F(load_options, choose_reference_sets_and_substitutes) {
  const wide_text cube_file = add("dummy_cube.prt", "product").string<ug_wchar>();
  const wide_text other_file = add("dummy_pipe.prt", "other").string<ug_wchar>();
  KELMUG_INPUT_OPTIONS input = {};
  // The first name isn't in the part, so the second is taken; it leaves 0 bodies, where the whole
  // cube has 1.
  const char* sets[] = {"No such set", "Empty"};
  input.uses_load_options = 1;
  input.load_options.load_option = UG_LOAD_FROM_FOLDER;
  input.load_options.allow_substitution = 1;
  input.load_options.reference_set_count = 2;
  input.load_options.reference_sets = sets;
  EXPECT_EQ(bodies_of(open(&input)), 0);
  // Options handed to one OpenFile don't carry over to the next.
  EXPECT_EQ(bodies_of(open()), 1);
  KELMUG::Terminate();
  write_options(
      "LoadOptions_LoadComponents: x LoadOptions_LoadSubstitution: y LoadOptions_LoadOption: load_from_dir "
      "LoadOptions_LoadFilters: z LoadOptions_ReferenceSets: \"No  such set\" \" Empty\" LoadOptions_ApplyAllLevels: "
      "NO");
  EXPECT_EQ(bodies_of(open()), 0);
  KELMUG::Terminate();

  // These arrays hold pointers into the strings above, which must outlive the call. Entries with
  // the same index form a pair.
  const ug_wchar* components[] = {cube_file.c_str()};
  const ug_wchar* replacements[] = {other_file.c_str()};
  input.load_options.reference_set_count = 0;
  input.substitution_count = 1;
  input.substituted_components = components;
  input.replacement_files = replacements;
  // With the cube replaced, both children are the pipe, so open has nothing to return and its
  // result is left alone.
  open(&input);
  for (UG_ENTITY* item : *KELMUG::GetRootComponent()->GetChildren()) {
    EXPECT_EQ(fs::path(UG_COMPONENT::cast(item)->GetPartFilePath()).filename(), "dummy_pipe.prt");
  }
  // Both arguments are the same path: replacing a part by itself is accepted.
  EXPECT_EQ(KELMUG::AssemSubstituteComponent(cube_file.c_str(), components[0]), KELMUG_OK);
}

TEST_F(load_options, a_replacement_may_be_another_part_than_the_one_that_was_placed) {
  const wide_text cube_file = add("dummy_cube.prt", "product").string<ug_wchar>();
  const wide_text ring_file = corpus::get().path_of("nx11-ring/Ring.prt").string<ug_wchar>();
  if (ring_file.empty()) GTEST_SKIP() << no_real_parts;
  EXPECT_EQ(KELMUG::AssemSubstituteComponent(cube_file.c_str(), ring_file.c_str()), KELMUG_OK);
  UG_COMPONENT* ring = open();
  EXPECT_EQ(fs::path(ring->GetPartFilePath()).filename(), "Ring.prt");
  EXPECT_EQ(ring->GetLoadStatus(), KELMUG_OK);
  EXPECT_GT(bodies_of(ring), 0);
}

}  // namespace
}  // namespace kelmug::test
