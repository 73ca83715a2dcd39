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

// Checks assemblies whose parts come late, are missing at first, or are read while memory runs
// out. The fixtures write small assemblies to a temporary folder; a test opens the top file, with
// its components registered or loaded, and may load parts later by index. tree_below and bill turn
// the state into text, so a product loaded step by step can be compared with one loaded at once.
// The tests share one session of the library: search settings are made before OpenFile, and
// Terminate has to end a session before the next begins.
UG_COMPONENT* child(UG_COMPONENT* above, int index) {
  UG_ENTITY* const found = above ? above->GetChildren()->GetItem(index) : nullptr;
  return found ? UG_COMPONENT::cast(found) : nullptr;
}

/// Two assemblies recorded one part in two folders.
struct recorded_twice : testing::Test {
  // The group places bolt.prt in first and the top places it in second, but only the one in second
  // is written. So the folder without a file is the one under test.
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
  // Ends the session before the folder goes, since the body of a destructor runs before the
  // members are destroyed.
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
        // The count is read anew in each round, because loading the group can add parts that have
        // to be loaded as well.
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

// The file in second is there all the time, yet at first the part is not found, and its path is
// the one in first. Once a file lies in first, both components get it.
TEST_F(recorded_twice, is_where_the_first_assembly_has_it) {
  const fs::path first = folder.path() / "first" / "bolt.prt";
  expect(KELMUG_PART_FILE_NOT_FOUND, first);
  folder.write("first/bolt.prt", part_builder({.file_name = "bolt.prt"}).build());
  expect(KELMUG_OK, first);
}

TEST_F(recorded_twice, is_also_there_when_memory_ran_out_on_the_way) {
  const fs::path first = folder.write("first/bolt.prt", part_builder({.file_name = "bolt.prt"}).build());
  // Each period begins with a new session. The first question is asked while memory is scarce and
  // its answer is dropped; once the inner block ends, the same question has to give what it gives
  // with enough memory.
  for (std::size_t period = 1; period < 200; ++period) {
    KELMUG::Terminate();
    const KELMUG_COMPONENT_SEARCH_PRIORITY places[] = {KELMUG_SEARCH_SAVED_FOLDER};
    KELMUG::SetComponentSearchPriorities(1, places);
    KELMUG::OpenFile((folder.path() / "top.prt").string<ug_wchar>().c_str());
    UG_COMPONENT* const bolt = child(KELMUG::GetRootComponent(), 1);
    ASSERT_TRUE(bolt);
    {
      const scarce_memory all_used(period);
      bolt->GetLoadStatus();
    }
    EXPECT_EQ(bolt->GetLoadStatus(), KELMUG_OK) << period;
    EXPECT_EQ(fs::path(bolt->GetPartFilePath()), first) << period;
  }
}

TEST_F(recorded_twice, bears_an_assembly_that_lost_its_other_stores) {
  // Spoils the group on purpose: the byte at 544 becomes 1, and the entry at 552 + 3 * 16 = 600 is
  // copied over the first one at 552. The offsets are fixed, so they depend on the plain container
  // asked for here.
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
  EXPECT_EQ(group->GetLoadStatus(), KELMUG_READ_FAILED);  // it is opened, and its load fails
  EXPECT_EQ(group->GetPart(), nullptr);
}

/// Loads the part of a component as assembly.h tells.
UG_PART* load_part_of(UG_COMPONENT* component, KELMUG_OPTIONS option) {
  const std::basic_string<ug_wchar> path = component->GetPartFilePath();
  // Ends as soon as the component has its part. The result of Load isn't looked at, because after
  // a failure the component still has no part and the caller gets null.
  for (int i = 0; i < KELMUG::GetNumOfAllParts() && !component->GetPart(); ++i) {
    UG_PART* const part = KELMUG::GetPartByIndex(i);
    if (part->GetFilePath() == path) part->Load(option);
  }
  return component->GetPart();
}

/// The files of a tree with their states, each behind a sign for its level.
std::string tree_below(UG_COMPONENT* above, const std::string& level = " ") {
  std::string text;
  for (UG_ENTITY* item : *above->GetChildren()) {
    UG_COMPONENT* const component = UG_COMPONENT::cast(item);
    text += level + fs::path(component->GetPartFilePath()).stem().string();
    // A status of 0 isn't written, so a name alone means success. " outer -inner 18 nut 18" is an
    // outer that is loaded, an inner below it that is not, and a nut beside the outer.
    if (const int status = component->GetLoadStatus()) text += " " + std::to_string(status);
    text += tree_below(component, level + "-");
  }
  return text;
}

std::string bill() {
  std::string text;
  for (UG_BOM_Item* item = KELMUG::GetBom()->GetFirstItem(); item; item = item->GetNext()) {
    text += std::string(item->GetData()->file_name) + " " + std::to_string(item->GetData()->quantity) + " ";
  }
  return text;
}

/// Three levels. The assembly at the top names no part below the next one but a nut.
struct product_on_demand : testing::Test {
  // The nut is placed twice, under inner and in the top itself. This shows what happens to a part
  // that is registered before the assembly around its other place is loaded.
  product_on_demand() {
    const std::string here = folder.path().string();
    const auto add = [&](const std::string& name, const std::vector<placed_part>& parts) {
      folder.write(
          name,
          (parts.empty() ? part_builder({.file_name = name}) : made_assembly(parts, {.file_name = name})).build());
    };
    for (const char* part : {"bolt.prt", "nut.prt", "washer.prt"}) add(part, {});
    add("inner.prt", {{.file = "bolt.prt", .folder = here}, {.file = "nut.prt", .folder = here}});
    add("outer.prt", {{.file = "inner.prt", .folder = here}, {.file = "washer.prt", .folder = here}});
    add("top.prt", {{.file = "outer.prt", .folder = here}, {.file = "nut.prt", .folder = here}});
  }
  ~product_on_demand() override { KELMUG::Terminate(); }

  /// Without places to look in, these are the recorded folders, as with all options that are 0.
  UG_COMPONENT* open(KELMUG_OPTIONS option, const std::vector<KELMUG_COMPONENT_SEARCH_PRIORITY>& places) {
    KELMUG::Terminate();
    // Has to be a variable of its own: directories points into it, and a temporary string would be
    // gone before SpecifyLoadOptions is called.
    const std::basic_string<ug_wchar> here = folder.path().string<ug_wchar>();
    const ug_wchar* directories[] = {here.c_str()};
    UG_LOAD_OPTIONS options = {};
    options.search_directory_count = 1;
    options.search_directories = directories;
    KELMUG::SpecifyLoadOptions(options);
    KELMUG::SetComponentSearchPriorities(static_cast<int>(places.size()), places.data());
    KELMUG::OpenFile((folder.path() / "top.prt").string<ug_wchar>().c_str(), option);
    return KELMUG::GetRootComponent();
  }
  temp_folder folder;
};

// What is loaded at once sets the measure. Then the same product is opened with its parts
// registered, once with outer loaded whole and once going down level by level, and both have to
// end in the same tree and bill.
TEST_F(product_on_demand, is_that_loaded_at_once) {
  const std::vector<KELMUG_COMPONENT_SEARCH_PRIORITY> ways[] = {{},
                                                                {KELMUG_SEARCH_OPENED_FOLDER},
                                                                {KELMUG_SEARCH_RELATIVE_TO_PARENT},
                                                                {KELMUG_SEARCH_SAVED_FOLDER},
                                                                {KELMUG_SEARCH_DIRECTORIES}};
  for (const auto& places : ways) {
    SCOPED_TRACE(&places - ways);
    const std::string whole = tree_below(open(KELMUG_LOAD_COMPONENTS, places)), whole_bill = bill();
    EXPECT_EQ(whole, " outer -inner --bolt --nut -washer nut");

    UG_COMPONENT* top = open(KELMUG_REGISTER_COMPONENTS, places);
    // Here 18 follows each part that is registered and not yet loaded. What lies below outer isn't
    // in the tree until outer is loaded.
    EXPECT_EQ(tree_below(top), " outer 18 nut 18");
    EXPECT_TRUE(load_part_of(child(top, 0), KELMUG_LOAD_COMPONENTS));
    EXPECT_EQ(tree_below(top), " outer -inner --bolt --nut 18 -washer nut 18");  // which was registered with the top
    EXPECT_TRUE(load_part_of(child(top, 1), KELMUG_LOAD_COMPONENTS));
    EXPECT_EQ(tree_below(top), whole);
    EXPECT_EQ(bill(), whole_bill);

    top = open(KELMUG_REGISTER_COMPONENTS, places);
    load_part_of(child(top, 0), KELMUG_REGISTER_COMPONENTS);
    EXPECT_EQ(tree_below(top), " outer -inner 18 -washer 18 nut 18");
    load_part_of(child(child(top, 0), 0), KELMUG_REGISTER_COMPONENTS);
    EXPECT_EQ(tree_below(top), " outer -inner --bolt 18 --nut 18 -washer 18 nut 18");
    for (int i = 0; i < KELMUG::GetNumOfAllParts(); ++i) KELMUG::GetPartByIndex(i)->Load(KELMUG_REGISTER_COMPONENTS);
    EXPECT_EQ(tree_below(top), whole);
    EXPECT_EQ(bill(), whole_bill);
  }
}

/// The new one has its parts in another folder.
TEST_F(product_on_demand, takes_what_replaces_a_part_until_it_is_loaded) {
  const fs::path newer = folder.path() / "newer";
  folder.write("newer/bolt.prt", part_builder({.file_name = "bolt.prt"}).build());
  folder.write("newer/inner2.prt",
               made_assembly({{.file = "bolt.prt", .folder = newer.string()}}, {.file_name = "inner2.prt"}).build());
  UG_COMPONENT* const top = open(KELMUG_REGISTER_COMPONENTS, {});
  // The old part is named while outer, which places it, is still waiting. The replacement has to
  // be remembered until the load of outer needs it.
  EXPECT_EQ(KELMUG::AssemSubstituteComponent((folder.path() / "inner.prt").string<ug_wchar>().c_str(),
                                             (newer / "inner2.prt").string<ug_wchar>().c_str()),
            KELMUG_OK);
  load_part_of(child(top, 0), KELMUG_LOAD_COMPONENTS);
  EXPECT_EQ(tree_below(top), " outer -inner2 --bolt -washer nut 18");
  UG_COMPONENT* const bolt = child(child(child(top, 0), 0), 0);
  ASSERT_TRUE(bolt);
  // A bolt.prt lies in the upper folder too, so the path shows that the search follows the new
  // inner2 and not the old inner.
  EXPECT_EQ(fs::path(bolt->GetPartFilePath()), newer / "bolt.prt");
}

/// Two assemblies place a part. The one that a host loaded first decides whether it waits, whatever is asked first.
TEST_F(product_on_demand, waits_as_the_first_load_says) {
  folder.write("other.prt", made_assembly({{"bolt.prt"}}, {.file_name = "other.prt"}).build());
  // Replaces the top of the fixture. Both inner, which the constructor wrote, and other place the
  // bolt. The new files record no folder, hence the search in the opened one.
  folder.write("top.prt", made_assembly({{"inner.prt"}, {"other.prt"}}).build());
  for (const bool asks_between : {false, true}) {
    UG_COMPONENT* const top = open(KELMUG_REGISTER_COMPONENTS, {KELMUG_SEARCH_OPENED_FOLDER});
    ASSERT_EQ(KELMUG::GetNumOfAllParts(), 3);
    UG_PART* const parts[] = {KELMUG::GetPartByIndex(0), KELMUG::GetPartByIndex(1)};  // inner and other
    parts[0]->Load(KELMUG_LOAD_COMPONENTS);
    if (asks_between) tree_below(top);
    parts[1]->Load(KELMUG_REGISTER_COMPONENTS);
    // Inner was loaded with its components, so the bolt is loaded even though other only registers
    // its own.
    EXPECT_EQ(child(child(top, 1), 0)->GetLoadStatus(), KELMUG_OK);
  }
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
  // Writing the file changes nothing by itself. The failed search holds until Load is called.
  EXPECT_EQ(group->GetLoadStatus(), KELMUG_PART_FILE_NOT_FOUND);
  for (int i = 0; i < KELMUG::GetNumOfAllParts(); ++i) KELMUG::GetPartByIndex(i)->Load(KELMUG_LOAD_COMPONENTS);
  EXPECT_EQ(group->GetLoadStatus(), KELMUG_OK);
  EXPECT_EQ(group->GetChildren()->GetCount(), 2);
  KELMUG::Terminate();
}

/// It was an assembly when the one above was saved. That still names what stood below it.
TEST(late_loads, leave_out_what_a_part_no_longer_places) {
  const temp_folder folder;
  const auto file = folder.write("top.prt", made_assembly({{"group.prt"}, {"bolt.prt", {}, 0, 101}}).build());
  // In the first round group.prt is missing when the top is opened; in the second it exists but is
  // only registered. Either way it isn't loaded before the call of Load below.
  for (const KELMUG_OPTIONS option : {KELMUG_LOAD_COMPONENTS, KELMUG_REGISTER_COMPONENTS}) {
    KELMUG::OpenFile(file.string<ug_wchar>().c_str(), option);
    EXPECT_EQ(KELMUG::GetNumOfAllParts(), 3);
    folder.write("group.prt", part_builder({.file_name = "group.prt"}).build());  // the second time it is there
    UG_PART* const group = KELMUG::GetPartByIndex(1);
    group->Load(option);
    EXPECT_TRUE(group->IsLoaded());
    // The bolt that the top still names below the group is dropped, as the new group.prt places
    // nothing. The group and the top remain.
    EXPECT_EQ(KELMUG::GetNumOfAllParts(), 2);
    KELMUG::Terminate();
  }
}

/// What an assembly holds stays as it is, or each try would cost memory.
TEST(late_loads, make_nothing_anew_for_a_file_that_stays_missing) {
  const temp_folder folder;
  folder.write("bolt.prt", part_builder({.file_name = "bolt.prt"}).build());
  folder.write("group.prt", made_assembly({{"bolt.prt", {.flags = 1}}}, {.file_name = "group.prt"}).build());
  const auto file = folder.write("top.prt", made_assembly({{"group.prt"}, {"missing.prt"}}).build());
  KELMUG::OpenFile(file.string<ug_wchar>().c_str());
  UG_COMPONENT* const missing = child(KELMUG::GetRootComponent(), 1);
  ASSERT_TRUE(missing);
  // The first override that the root part tells of serves as the witness. It is read before and
  // after a load that finds no file, and its path has to be the same both times.
  UG_ASSEMBLY_OVERRIDE before, after;
  ASSERT_EQ(KELMUG::GetRootPart()->GetAssemblyOverride(0, before), KELMUG_OK);
  load_part_of(missing, KELMUG_LOAD_COMPONENTS);
  ASSERT_EQ(KELMUG::GetRootPart()->GetAssemblyOverride(0, after), KELMUG_OK);
  EXPECT_EQ(after.path, before.path);
  folder.write("missing.prt", part_builder({.file_name = "missing.prt"}).build());
  EXPECT_TRUE(load_part_of(missing, KELMUG_LOAD_COMPONENTS));
  KELMUG::Terminate();
}

/// The first question opens the files, and any allocation can fail on the way.
TEST(late_loads, find_the_same_files_once_there_is_memory) {
  const temp_folder folder;
  // This name differs from the placed one in case only. The nut has the right file name but stores
  // another one inside, and its status is expected to be 20 at the end.
  folder.write("BOLT.PRT", part_builder({.file_name = "bolt.prt"}).build());
  folder.write("nut.prt", part_builder({.file_name = "nut.prt", .stored_name = "another part"}).build());
  const auto file = folder.write("top.prt", made_assembly({{"bolt.prt"}, {"nut.prt"}}).build());
  KELMUG::OpenFile(file.string<ug_wchar>().c_str());
  const std::string whole = tree_below(KELMUG::GetRootComponent());
  // Memory runs short in two separate steps, first while the root part is asked for and then while
  // the components tell their status. After both, the tree has to be the one found with enough
  // memory.
  for (std::size_t period = 1; period < 100; ++period) {
    KELMUG::Terminate();
    KELMUG::OpenFile(file.string<ug_wchar>().c_str());
    {
      const scarce_memory all_used(period);
      KELMUG::GetRootPart();
    }
    UG_COMPONENT* const top = KELMUG::GetRootComponent();
    ASSERT_TRUE(top) << period;
    {
      const scarce_memory all_used(period);
      for (UG_ENTITY* item : *top->GetChildren()) UG_COMPONENT::cast(item)->GetLoadStatus();
    }
    EXPECT_EQ(tree_below(top), whole) << period;
  }
  EXPECT_TRUE(whole.ends_with(" nut 20")) << whole;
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
      // The first question about the part makes it load. Its answer isn't used; what counts is
      // that with memory back the part is loaded and no error has stayed.
      part->GetLayerStatus(1);
    }
    EXPECT_TRUE(part->IsLoaded()) << period;
    EXPECT_EQ(part->GetLoadStatus(), KELMUG_OK) << period;
    KELMUG::Terminate();
  }
}

}  // namespace
}  // namespace kelmug::test
