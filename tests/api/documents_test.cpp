/*
 * Opens made-up part files as documents and checks what the library hands out for them: numbers,
 * root parts, lists, handles and colors. Opening only looks at the name and gives out a number;
 * the file is read when its root part is asked for, so a missing or damaged file shows up there as
 * a null part. Documents, their numbers and the active one are state of the whole library, which
 * is why tests end with a call that clears it. A few tests at the end need no document and check
 * messages, dates and the table of kernel functions.
 */
#include <gtest/gtest.h>
#include <kelmug/kelmug.h>

#include <filesystem>
#include <iterator>
#include <thread>
#include <vector>

#include "support/part_builder.h"
#include "support/records.h"
#include "support/temp_folder.h"

namespace kelmug::test {
namespace {

namespace fs = std::filesystem;

// The destructor closes the documents before the folder with their files goes, and the next test
// counts from 1 again.
struct documents : testing::Test {
  ~documents() override { KELMUG::Terminate(); }

  // Drops the status: a refused name shows as -1, while a missing file still gets a number.
  int open(const fs::path& path) {
    int id = -1;
    KELMUG::OpenFile(path.string<ug_wchar>().c_str(), KELMUG_LOAD_COMPONENTS, nullptr, &id);
    return id;
  }
  fs::path write_part(const char* name, int points = 1) {
    part_builder part({.version = 40});
    // The points lie at x = 0, 1, 2 and so on, all in the main segment.
    for (int i = 0; i < points; ++i) part.main().add("UGS::POINT", point_record({1.0 * i, 0, 0}));
    return folder.write(name, part.build());
  }
  temp_folder folder;
};

TEST_F(documents, are_numbered_in_order_and_read_when_asked) {
  EXPECT_EQ(KELMUG::GetActiveDocument(), 0);
  EXPECT_EQ(KELMUG::GetRootPart(), nullptr);
  EXPECT_EQ(open(folder.path() / "missing.prt"), 1);         // nothing is read yet
  EXPECT_EQ(open(folder.path() / "a.prt.bak"), -1);          // keeps its number
  EXPECT_EQ(KELMUG::OpenFile(nullptr), KELMUG_READ_FAILED);  // so does this one
  // The two refused calls above used up 2 and 3, so this one is the fourth.
  EXPECT_EQ(open(write_part("B.PRT")), 4);
  EXPECT_EQ(KELMUG::GetActiveDocument(), 4);
  EXPECT_EQ(KELMUG::GetRootPart(1), nullptr);
  EXPECT_EQ(KELMUG::GetNumOfAllParts(1), 0);
  ASSERT_NE(KELMUG::GetRootPart(4), nullptr);
  EXPECT_EQ(KELMUG::GetRootPart(99), KELMUG::GetRootPart(4));  // the active one
  EXPECT_EQ(KELMUG::GetPartByIndex(0), KELMUG::GetRootPart());
  EXPECT_EQ(KELMUG::GetPartByIndex(-1), nullptr);
  // Document 1 is the missing file, so making it active leaves no root part, although document 4
  // is still open.
  KELMUG::SetActiveDocument(1);
  EXPECT_EQ(KELMUG::GetRootPart(), nullptr);
  KELMUG::Terminate();
  // A second call finds nothing left to close and must do no harm.
  KELMUG::Terminate();
  EXPECT_EQ(KELMUG::GetActiveDocument(), 0);
}

TEST_F(documents, keep_no_file_open) {
  const fs::path open_files = "/proc/self/fd";
  if (!fs::exists(open_files)) GTEST_SKIP() << "nothing tells which files are open";
  // Listing the folder opens a descriptor of its own. It is in both counts, so it cancels out.
  const auto count = [&] { return std::distance(fs::directory_iterator(open_files), fs::directory_iterator()); };
  byte_vector cut = part_builder({.version = 40}).build();
  cut.resize(cut.size() / 2);
  const auto before = count();
  open(folder.write("cut.prt", cut));
  // Asking for the root part is what makes the library read the file. Without it the test would
  // open nothing and prove nothing.
  EXPECT_EQ(KELMUG::GetRootPart(), nullptr);
  open(write_part("whole.prt"));
  EXPECT_NE(KELMUG::GetRootPart(), nullptr);
  EXPECT_EQ(count(), before);
}

TEST_F(documents, hand_out_what_never_changes) {
  part_builder made({.version = 40});
  // This color stands inside the drafting point and not in the color table, so it can turn up only
  // once that point's record is read.
  const record color = [](record_builder& out) {
    out.f64(0.1, 0.2, 0.3);
    out.text("late");
    out.i32(0);
  };
  made.main().add("UGS::COLOR_table", color_table_record({{"early", {1, 0, 0}}}));
  made.main().class_named("UGS::DWG");  // a part with drawings, which are read when somebody asks for them
  constexpr int point_id = 9;
  made.main().add("UGS::Drawing::DraftingPoint",
                  point_record({1, 2, 3}, {.layer = 7, .areas = {nested_area(5, "UGS::CLRDEF", color)}}), point_id);
  open(folder.write("part.prt", made.build()));
  UG_PART* part = KELMUG::GetRootPart();
  ASSERT_TRUE(part);
  std::uint32_t colors = 0;
  // The count is taken before anything of the drawings was asked for. The one after them must be
  // the same, or a host that had sized an array by the first would be wrong.
  part->GetColors(colors);
  const UG_ENTITY_HANDLE handle = {point_id, 0};
  UG_ENTITY* point = nullptr;
  ASSERT_EQ(part->GetEntityByHandle(&handle, point), KELMUG_OK);
  EXPECT_EQ(point->GetLayer(), 7);

  // Asking for drawings makes the library read them, the moment at which the nested color could
  // slip into the count.
  UG_ITERATOR* drawings = nullptr;
  part->GetEntities(UG_TYPE_DRAWING, drawings);
  std::uint32_t colors_later = 0;
  part->GetColors(colors_later);
  EXPECT_EQ(colors_later, colors);
}

TEST_F(documents, refuse_names_of_other_files) {
  const auto status = [](const char16_t* path) {
    // Copies unit by unit, as ug_wchar need not be char16_t. That is enough for the plain ASCII
    // names below.
    const std::u16string text(path);
    return KELMUG::OpenFile(std::basic_string<ug_wchar>(text.begin(), text.end()).c_str());
  };
  EXPECT_EQ(status(u"part"), KELMUG_NOT_A_PART_FILE);
  EXPECT_EQ(status(u"part.prt.1"), KELMUG_NOT_A_PART_FILE);
  // No such file exists, yet the answer is OK: only the name counts here, and the case of its
  // ending doesn't matter.
  EXPECT_EQ(status(u"part.Prt"), KELMUG_OK);
}

TEST_F(documents, hand_out_lists_that_stay_as_they_are) {
  open(write_part("part.prt", 40));
  UG_PART* part = KELMUG::GetRootPart();
  ASSERT_NE(part, nullptr);
  UG_ITERATOR *first = nullptr, *again = nullptr, *none = nullptr;
  EXPECT_EQ(part->GetEntities(UG_TYPE_POINT, first), KELMUG_OK);
  EXPECT_EQ(part->GetEntities(UG_TYPE_POINT, again), KELMUG_OK);
  EXPECT_EQ(first, again);  // asking again and again takes no more memory
  EXPECT_EQ(first->GetItem(-1), nullptr);
  // The 40 points have the indexes 0 to 39, so this is the first one past the end.
  EXPECT_EQ(first->GetItem(40), nullptr);
  EXPECT_EQ(part->GetEntities(UG_TYPE_FACE, none), KELMUG_INVALID_PARAMETER);
  // Even with an error the caller gets an empty list and no null pointer, so counting needs no
  // check before it.
  EXPECT_EQ(none->GetCount(), 0);
  // A type that nobody knows is no error, unlike the one above, but just as empty.
  EXPECT_EQ(part->GetEntities(99, none), KELMUG_OK);
  EXPECT_EQ(none->GetCount(), 0);
}

TEST_F(documents, find_objects_by_their_handles) {
  open(write_part("part.prt", 3));
  UG_PART* part = KELMUG::GetRootPart();
  ASSERT_NE(part, nullptr);
  UG_ITERATOR* points = nullptr;
  part->GetEntities(UG_TYPE_POINT, points);
  UG_ENTITY_HANDLE* handle = nullptr;
  ASSERT_EQ(points->GetItem(1)->GetHandle(handle), KELMUG_OK);
  UG_ENTITY* found = nullptr;
  EXPECT_EQ(part->GetEntityByHandle(handle, found), KELMUG_OK);
  EXPECT_EQ(found, points->GetItem(1));
  // None of the three points has this id. The result still holds a point from the call before, so
  // the null below shows that a failed search clears it.
  handle->persistent_id = 123456;
  EXPECT_EQ(part->GetEntityByHandle(handle, found), KELMUG_INVALID_HANDLE);
  EXPECT_EQ(found, nullptr);
  handle->kind = 3;
  EXPECT_EQ(part->GetEntityByHandle(handle, found), KELMUG_INVALID_HANDLE);
  // The handle was allocated by the library and goes back to it, not to delete.
  KELMUG::DeleteMemory(handle);
}

TEST_F(documents, are_read_by_several_threads) {
  std::vector<int> ids;
  for (const char* name : {"a.prt", "b.prt", "c.prt", "d.prt"}) ids.push_back(open(write_part(name, 200)));
  const int shared = open(write_part("shared.prt", 500));
  // Counts the points that have layer 1, no name and no color of their own. The other types add
  // nothing to the sum; they are asked for so that more of the reading happens in several threads
  // at once.
  const auto count = [](int id) {
    int found = 0;
    UG_PART* part = KELMUG::GetRootPart(id);
    for (const std::int32_t type : {UG_TYPE_VIEW, UG_TYPE_POINT, UG_TYPE_DIMENSION, UG_TYPE_MATERIAL, UG_TYPE_BODY}) {
      UG_ITERATOR* entities = nullptr;
      part->GetEntities(type, entities);
      for (std::int32_t i = 0; i < entities->GetCount(); ++i) {
        UG_ENTITY* entity = entities->GetItem(i);
        UG_ITERATOR* annotations = nullptr;
        entity->GetAnnotations(annotations);
        found +=
            UG_POINT::cast(entity) && entity->GetLayer() == 1 && entity->GetName() == nullptr && !entity->HasOwnColor();
      }
    }
    return found;
  };
  // Eight threads share four files, two threads to each, and all of them also read the shared one.
  // As opening reads nothing, the first reading takes place here, in competition.
  std::vector<std::thread> threads;
  std::vector<int> found(8);
  for (std::size_t i = 0; i < found.size(); ++i) {
    // The vector has its full size before the first thread starts and each thread writes its own
    // element, so no lock is needed.
    threads.emplace_back([&, i] { found[i] = count(ids[i % ids.size()]) + count(shared); });
  }
  for (std::thread& thread : threads) thread.join();
  // Each thread finds the 200 points of its own file and the 500 of the shared one.
  EXPECT_EQ(found, std::vector<int>(8, 700));
}

TEST(messages, are_those_that_hosts_know) {
  EXPECT_STREQ(KELMUG::GetErrorMessage(KELMUG_FILE_CORRUPTED), "The file has been corrupted");
  EXPECT_STREQ(KELMUG::GetErrorMessage(KELMUG_OK), "No Error");
  // A number outside the known errors gets the text of success, and no null pointer.
  EXPECT_STREQ(KELMUG::GetErrorMessage(static_cast<KELMUG_ERROR>(-1)), "No Error");
  KELMUG::Terminate();
}

TEST(dates_of_attributes, count_from_1970) {
  UG_OBJECT_ATTRIBUTE attribute = {};
  attribute.kind = UG_ATTRIBUTE_DATE;
  attribute.value.date = {3, 10};
  UG_DATE date = {};
  EXPECT_EQ(KELMUG::GetLocalTime(attribute, date), KELMUG_OK);
  EXPECT_EQ(date.year, 1970);
  EXPECT_EQ(date.month, 1);
  EXPECT_EQ(date.day, 1);
  EXPECT_EQ(date.minute, 1);
  // The date is still in the value; the kind alone decides whether it is read as one.
  attribute.kind = UG_ATTRIBUTE_STRING;
  EXPECT_EQ(KELMUG::GetLocalTime(attribute, date), KELMUG_UNKNOWN_ATTRIBUTE);
  KELMUG::Terminate();
}

TEST(kernel_table, needs_the_entries_that_the_library_calls) {
  PS_COMPONENT table = {};
  const auto entry = [] {};
  // Every entry needed but 59 is filled, so the refusal below can only come from that one. The
  // same table passes as soon as it is there.
  for (const int required : {21, 35, 36, 43, 46, 47, 50}) table.entries[required] = entry;
  EXPECT_EQ(KELMUG::RegisterPSComponent(table), KELMUG_NO_KERNEL);
  table.entries[59] = entry;
  EXPECT_EQ(KELMUG::RegisterPSComponent(table), KELMUG_OK);
  KELMUG::Terminate();
}

}  // namespace
}  // namespace kelmug::test
