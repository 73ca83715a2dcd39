// Parts that a host loads later than the assembly that places them.
#include <gtest/gtest.h>
#include <kelmug/kelmug.h>

#include <algorithm>
#include <filesystem>
#include <string>

#include "assembly/component_records.h"
#include "support/scarce_memory.h"
#include "support/temp_folder.h"

namespace kelmug::test {
namespace {

namespace fs = std::filesystem;

UG_COMPONENT* child(UG_COMPONENT* above, int index) {
  UG_ENTITY* const found = above ? above->GetChildren()->GetItem(index) : nullptr;
  return found ? UG_COMPONENT::cast(found) : nullptr;
}

/// Two assemblies recorded one part in two folders.
struct recorded_twice : testing::Test {
  recorded_twice() {
    const auto recorded_in = [&](const char* name) { return (folder.path() / name).string(); };
    folder.write(
        "group.prt",
        made_assembly({{.file = "bolt.prt", .folder = recorded_in("first")}}, {.file_name = "group.prt"}).build());
    folder.write("top.prt", made_assembly({{.file = "group.prt", .folder = folder.path().string()},
                                           {.file = "bolt.prt", .folder = recorded_in("second")}})
                                .build());
    folder.write("second/bolt.prt", part_builder({.file_name = "bolt.prt"}).build());
  }
  ~recorded_twice() override { KELMUG::Terminate(); }

  /// What becomes of the part in the sub-assembly and beside it, asked in any order, the sub-assembly loaded at any time.
  void expect(KELMUG_ERROR status, const fs::path& found) {
    for (const bool asks_group_first : {false, true}) {
      for (const bool loads_late : {false, true}) {
        SCOPED_TRACE(testing::Message() << status << " " << asks_group_first << loads_late);
        KELMUG::Terminate();
        const KELMUG_COMPONENT_SEARCH_PRIORITY places[] = {KELMUG_SEARCH_SAVED_FOLDER};
        KELMUG::SetComponentSearchPriorities(1, places);
        KELMUG::OpenFile((folder.path() / "top.prt").string<ug_wchar>().c_str(),
                         loads_late ? KELMUG_REGISTER_COMPONENTS : KELMUG_LOAD_COMPONENTS);
        UG_COMPONENT* const top = KELMUG::GetRootComponent();
        if (!asks_group_first) child(top, 1)->GetLoadStatus();
        for (int i = 0; i < KELMUG::GetNumOfAllParts(); ++i) KELMUG::GetPartByIndex(i)->Load(KELMUG_LOAD_COMPONENTS);
        for (UG_COMPONENT* bolt : {child(child(top, 0), 0), child(top, 1)}) {
          ASSERT_TRUE(bolt);
          EXPECT_EQ(bolt->GetLoadStatus(), status);
          EXPECT_EQ(fs::path(bolt->GetPartFilePath()), found);
        }
      }
    }
  }
  temp_folder folder;
};

TEST_F(recorded_twice, is_where_the_first_assembly_has_it) {
  const fs::path first = folder.path() / "first" / "bolt.prt";
  expect(KELMUG_PART_FILE_NOT_FOUND, first);
  folder.write("first/bolt.prt", part_builder({.file_name = "bolt.prt"}).build());
  expect(KELMUG_OK, first);
}

TEST_F(recorded_twice, bears_an_assembly_that_lost_its_other_stores) {
  folder.write(
      "group.prt",
      made_assembly({{"bolt.prt"}}, {.kind = container::plain, .file_name = "group.prt"}).build([](byte_vector& bytes) {
        constexpr std::size_t areas = 544, entries = 552, size = 16;
        bytes[areas] = 1;
        std::copy_n(&bytes[entries + 3 * size], size, &bytes[entries]);
      }));
  const KELMUG_COMPONENT_SEARCH_PRIORITY places[] = {KELMUG_SEARCH_SAVED_FOLDER};
  KELMUG::SetComponentSearchPriorities(1, places);
  KELMUG::OpenFile((folder.path() / "top.prt").string<ug_wchar>().c_str());
  UG_COMPONENT* const group = child(KELMUG::GetRootComponent(), 0);
  ASSERT_TRUE(group);
  EXPECT_EQ(group->GetLoadStatus(), KELMUG_OK);  // it is opened, and its load fails
  EXPECT_EQ(group->GetPart(), nullptr);
}

TEST(late_loads, find_a_file_that_was_missing_at_first) {
  const temp_folder folder;
  const auto file = folder.write("top.prt", made_assembly({{"group.prt"}}).build());
  KELMUG::OpenFile(file.string<ug_wchar>().c_str());
  UG_COMPONENT* const group = child(KELMUG::GetRootComponent(), 0);
  ASSERT_TRUE(group);
  EXPECT_EQ(group->GetLoadStatus(), KELMUG_PART_FILE_NOT_FOUND);
  EXPECT_EQ(group->GetChildren()->GetCount(), 0);
  folder.write("group.prt", made_assembly({{"a.prt"}, {"b.prt"}}, {.file_name = "group.prt"}).build());
  EXPECT_EQ(group->GetLoadStatus(), KELMUG_PART_FILE_NOT_FOUND);
  for (int i = 0; i < KELMUG::GetNumOfAllParts(); ++i) KELMUG::GetPartByIndex(i)->Load(KELMUG_LOAD_COMPONENTS);
  EXPECT_EQ(group->GetLoadStatus(), KELMUG_OK);
  EXPECT_EQ(group->GetChildren()->GetCount(), 2);
  KELMUG::Terminate();
}

/// The first question opens the file of the part, and any allocation can fail on the way.
TEST(late_loads, stand_it_when_memory_runs_out) {
  const temp_folder folder;
  part_builder bolt({.file_name = "bolt.prt"});
  folder.write("bolt.prt", bolt.build());
  const auto file = folder.write("top.prt", made_assembly({{"bolt.prt"}}).build());
  for (std::size_t period = 1; period < 300; period += 7) {
    KELMUG::OpenFile(file.string<ug_wchar>().c_str());
    ASSERT_EQ(KELMUG::GetNumOfAllParts(), 2);
    UG_PART* const part = KELMUG::GetPartByIndex(0);
    {
      const scarce_memory all_used(period);
      part->GetLayerStatus(1);
    }
    EXPECT_TRUE(part->IsLoaded()) << period;
    EXPECT_EQ(part->GetLoadStatus(), KELMUG_OK) << period;
    KELMUG::Terminate();
  }
}

}  // namespace
}  // namespace kelmug::test
