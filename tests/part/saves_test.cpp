// What a part tells of its saves, and the codes of its header.
#include <gtest/gtest.h>

#include <cstdio>
#include <ctime>
#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "support/opened_part.h"
#include "support/part_builder.h"

namespace kelmug::test {
namespace {

constexpr std::int32_t march_1999 = 920'808'000;  // 1999-03-07 12:00:00 UTC
// This is 2011-06-12 13:04:05 UTC: 15137 whole days after 1970-01-01, and 47045 seconds.
constexpr std::int32_t june_2011 = 1'307'883'845;

// Expected texts are made in local time, as the loader's are, so the tests hold in whatever time
// zone they run. The form must give fewer than 40 characters.
std::string local_text(std::time_t time, const char* form) {
  char text[40];
  // strftime returns the number of characters written, without the closing zero, and that becomes
  // the length of the string.
  return {text, std::strftime(text, sizeof(text), form, std::localtime(&time))};
}

// The text has the same shape as the form "%Y-%m-%d %H:%M:%S" of local_text, so the two can be
// compared directly.
std::string text_of(const UG_DATE& date) {
  char text[60];
  std::snprintf(text, sizeof(text), "%04u-%02u-%02u %02u:%02u:%02u", date.year, date.month, date.day, date.hour,
                date.minute, date.second);
  return text;
}

UG_DATE local_date_of(std::time_t time) {
  // localtime returns storage that it uses again, so the reference is good only until the next
  // call. The values are copied out before that.
  const std::tm& local = *std::localtime(&time);
  const auto u16 = [](int value) { return static_cast<std::uint16_t>(value); };
  // The order is that of the members of UG_DATE, seconds first. The C library counts months from 0
  // and years from 1900, so June 2011 comes as 5 and 111 and leaves as 6 and 2011.
  return {u16(local.tm_sec),  u16(local.tm_min),     u16(local.tm_hour),
          u16(local.tm_mday), u16(local.tm_mon + 1), u16(local.tm_year + 1900)};
}

TEST(saves, are_told_one_by_one) {
  // Two saves lack something on purpose: the third has no user, and the last has the time 0. They
  // show what is taken over from the save before.
  const std::vector<release_saves> history = {
      {"Unigraphics V15.0.3.2", {{march_1999, "anna", 6}}},
      {"NX 8.5.0.23", {{june_2011 - 60, "bert", 15}, {june_2011, "", 5}, {0, "carl", 18}}}};
  // The third save takes over the user "bert", and its machine code 5 is unknown. The last save
  // keeps time 0 for its text, but its date is that of the save before, so time and known_time
  // differ only there.
  const struct {
    std::int32_t time, known_time;
    const char *machine, *user, *release;
  } expected[] = {{march_1999, march_1999, "Sun Sparc", "anna", "Unigraphics V15.0.3.2"},
                  {june_2011 - 60, june_2011 - 60, "NT Intel", "bert", "NX 8.5.0.23"},
                  {june_2011, june_2011, "Unknown", "bert", "NX 8.5.0.23"},
                  {0, june_2011, "NT x64", "carl", "NX 8.5.0.23"}};
  for (const int version : {18, 30, 33, 34, 47}) {
    for (const bool is_packed : {false, true}) {
      SCOPED_TRACE(std::to_string(version) + (is_packed ? " packed" : ""));
      const opened_part part(
          part_builder({.version = version, .format = {.packed = is_packed}, .history = history}).build());
      ASSERT_TRUE(part);
      UG_SAVE_HISTORY& saves = *part->GetSaveHistory();
      ASSERT_EQ(saves.GetNumRecords(), 4);
      EXPECT_EQ(saves.GetLastCode(), 4u);
      char** texts = nullptr;
      std::int32_t count = 0;
      saves.GetSaveTexts(texts, count);
      ASSERT_EQ(count, 4);
      // The index runs on through both releases, so record 0 belongs to the first one and records
      // 1 to 3 to the second. The numbers in the records start at 1.
      for (std::int32_t i = 0; i < 4; ++i) {
        const auto& wanted = expected[i];
        UG_SAVE_RECORD record;
        saves.GetRecord(i, record);
        EXPECT_EQ(record.number, static_cast<std::uint32_t>(i + 1));
        // A save with time 0 has a fixed text instead of a time, and it is compared letter for
        // letter.
        const std::string text = wanted.time ? local_text(wanted.time, "%H:%M:%S - %m/%d/%y") : "<Same as prevoius>";
        EXPECT_EQ(record.save_text, text);
        EXPECT_EQ(texts[i], text);
        EXPECT_STREQ(record.machine_name, wanted.machine);
        EXPECT_STREQ(record.user, wanted.user);
        EXPECT_STREQ(record.release, wanted.release);
        EXPECT_EQ(text_of(record.date), local_text(wanted.known_time, "%Y-%m-%d %H:%M:%S"));
        // The caller owns the four texts of a record and each text of the array, so they are
        // released one by one after the comparisons. The array itself is released separately after
        // the loop.
        for (char* owned : {record.save_text, record.machine_name, record.user, record.release, texts[i]}) {
          KELMUG::DeleteMemory(owned);
        }
      }
      KELMUG::DeleteMemory(texts);
      // With four records these are the nearest indices outside the range on both sides.
      for (const std::int32_t index : {-1, 4}) {
        char old[] = "old";
        // The record starts out filled, so leftovers would be noticed. Its pointers lead to a
        // local array, so GetRecord must overwrite them without releasing what they point to.
        UG_SAVE_RECORD record = {7, old, old, old, old, {}};
        saves.GetRecord(index, record);
        EXPECT_EQ(record.number, 0u);
        EXPECT_TRUE(!record.save_text && !record.machine_name && !record.user && !record.release);
      }

      // The comparison is strict and exact to the second: the time of the last known save is not
      // after itself, but it is after the second before.
      const UG_DATE same = local_date_of(june_2011), before = local_date_of(june_2011 - 1);
      EXPECT_FALSE(saves.IsSavedAfter(&same));
      EXPECT_TRUE(saves.IsSavedAfter(&before));
      // A day is passed as one number, year first, such as 20110612. The next lower number is the
      // day before, as this day is not the first of its month.
      const auto day = static_cast<std::uint32_t>(std::stoul(local_text(june_2011, "%Y%m%d")));
      EXPECT_FALSE(saves.IsSavedAfterDate(day));
      EXPECT_TRUE(saves.IsSavedAfterDate(day - 1));

      // The last save repeats the one before, which therefore counts.
      UG_FILE_PROPERTIES& file = *part->GetFileProperties();
      EXPECT_EQ(file.IsPackedFormat(), is_packed);
      EXPECT_EQ(std::filesystem::path(file.GetLastSaveText()), "bert");
      // The creation date comes from the first save and the modification time from the last one
      // that has a time. A path turns the wide text into a narrow one, and generic_string keeps
      // the slashes of the date on Windows too.
      EXPECT_EQ(std::filesystem::path(file.GetCreationDate()).generic_string(), local_text(march_1999, "%m/%d/%y"));
      EXPECT_EQ(std::filesystem::path(file.GetModificationTime()).generic_string(), local_text(june_2011, "%H:%M:%S"));
    }
  }
}

/// The date is stored as a day, 3 for 1970-01-01, and steps of 6 seconds.
TEST(files, have_texts_and_a_date_in_their_header) {
  // A text that is absent comes as a null pointer and is shown as "none", which keeps it apart
  // from an empty text.
  const auto text = [](const ug_wchar* wide) { return wide ? std::filesystem::path(wide).string() : "none"; };
  for (const int version : {18, 40}) {
    part_values values = {.version = version, .stored_name = "the id", .text_a = "a bracket", .text_b = "for a shelf"};
    // Word 300 is the day: 3 + 365 is 365 days after 1970-01-01, thus 1971-01-01. Word 302 counts
    // steps of 6 seconds: 14399 * 6 = 86394 seconds, or 23:59:54, the last step of a day. Word 30
    // is negative to show that its sign bits reach the 32-bit result.
    values.header_words = {{30, -7}, {300, 3 + 365}, {302, 14399}};
    const opened_part part(part_builder(values).build());
    ASSERT_TRUE(part);
    UG_FILE_PROPERTIES& file = *part->GetFileProperties();
    EXPECT_EQ(file.GetHeaderValue(), static_cast<std::uint32_t>(-7));
    EXPECT_EQ(text(file.GetHeaderTextA()), "a bracket");
    EXPECT_EQ(text(file.GetHeaderTextB()), "for a shelf");
    EXPECT_EQ(text(file.GetStoredName()), "the id");
    EXPECT_EQ(text(file.GetMachineName()), "Unknown");
    UG_DATE date;
    file.GetHeaderDate(date);
    // The expected text is fixed and not made by local_text, so this date must not be shifted by
    // the time zone.
    EXPECT_EQ(text_of(date), "1971-01-01 23:59:54");

    const opened_part plain(part_builder({.version = version}).build());
    ASSERT_TRUE(plain);
    EXPECT_EQ(text(plain->GetFileProperties()->GetHeaderTextB()), "none");
  }
}

TEST(saves, name_the_kind_of_machine) {
  // The codes have gaps, and 13 and 19 stand for those that have no name. An unknown code gives
  // the text "Unknown", not an error or null.
  const std::pair<int, const char*> machines[] = {
      {4, "HP Risc"},   {6, "Sun Sparc"}, {8, "SGI Irix"},    {11, "IBM AIX"},    {12, "OSF Alpha"}, {13, "Unknown"},
      {14, "NT Alpha"}, {15, "NT Intel"}, {16, "NT Itanium"}, {17, "HP Itanium"}, {18, "NT x64"},    {19, "Unknown"}};
  std::vector<part_save> stored;
  // One save is stored for each row, in the same order, so the index of a record is also the index
  // of its row.
  for (const auto& [code, name] : machines) stored.push_back({march_1999, "anna", code});
  const opened_part part(part_builder({.history = {{"NX 7.5.0.32", stored}}}).build());
  ASSERT_TRUE(part);
  for (std::int32_t i = 0; i < static_cast<std::int32_t>(std::size(machines)); ++i) {
    UG_SAVE_RECORD record;
    part->GetSaveHistory()->GetRecord(i, record);
    EXPECT_STREQ(record.machine_name, machines[i].second);
    for (char* owned : {record.save_text, record.machine_name, record.user, record.release}) {
      KELMUG::DeleteMemory(owned);
    }
  }
}

/// A damaged file can have a million saves by one user and one release, with names as long as the file.
TEST(saves, share_only_the_beginning_of_long_texts) {
  // Both texts are far longer than the limit checked below. The release keeps its usual beginning,
  // and only the rest is padding.
  const std::string release = "NX 8.5.0.23 " + std::string(100'000, 'r'), user(100'000, 'u');
  for (const int version : {30, 47}) {
    const opened_part part(
        part_builder({.version = version, .history = {{release, {{march_1999, user}, {june_2011}}}}}).build());
    ASSERT_TRUE(part);
    UG_SAVE_RECORD record;
    // Record 1 is the second save, which is given no user of its own, so its texts are those it
    // shares with the first.
    part->GetSaveHistory()->GetRecord(1, record);
    for (char* owned : {record.save_text, record.machine_name, record.user, record.release}) {
      // If long texts were copied whole for each save, memory would grow with the number of saves
      // times the length. Below 5000 characters they must have been cut.
      EXPECT_LT(std::string_view(owned).size(), 5000u);
      KELMUG::DeleteMemory(owned);
    }
    // The part still opens and gives its records, but the status tells that something was not read
    // in full.
    EXPECT_EQ(part->GetLoadStatus(), KELMUG_READ_FAILED);
  }
}

TEST(saves, of_a_part_that_was_saved_once_tell_no_change) {
  const opened_part part(part_builder({.version = 47, .history = {{"NX 2412.1700", {{march_1999, "anna"}}}}}).build());
  ASSERT_TRUE(part);
  const ug_wchar* date = part->GetFileProperties()->GetModificationDate();
  ASSERT_TRUE(date);
  // With a single save the date is an empty text and not a null pointer, so a host can use it
  // without a check.
  EXPECT_EQ(*date, 0);
  // A second call gives the same pointer, so the text is kept by the object and not made anew, and
  // the caller must not release it.
  EXPECT_EQ(part->GetFileProperties()->GetModificationDate(), date);
  EXPECT_TRUE(part->GetSaveHistory()->IsSavedAfterDate(19990306));  // noon is the same day nearly everywhere
  EXPECT_FALSE(part->GetSaveHistory()->IsSavedAfterDate(19990308));
}

TEST(header, has_codes_that_hosts_know) {
  // Both codes are read from the same stored number. A stored 8 is unknown as code A, but gives 7
  // as code B. A stored 9 is good as code A, while code B would be 8, which is unknown and becomes
  // -1. Likewise 28 is too high for A, and 29 for both.
  const struct {
    int stored;
    std::int32_t code_a, code_b;  // the second one is stored one higher
  } rows[] = {{0, 0, -1},   {1, 1, 0},    {7, 7, 6},    {8, -1, 7},   {9, 9, -1},   {10, -1, 9},     {11, -1, -1},
              {12, 12, -1}, {13, 13, 12}, {27, 27, 26}, {28, -1, 27}, {29, -1, -1}, {0xFFFF, -1, -1}};
  for (const auto& [stored, code_a, code_b] : rows) {
    const opened_part part(part_builder({.version = 30, .header_words = {{410, stored}, {430, stored}}}).build());
    ASSERT_TRUE(part);
    // 99 is none of the expected results, so a call that reports success without writing a code
    // would be noticed.
    std::uint32_t code = 99;
    EXPECT_EQ(part->GetHeaderCodeA(code), KELMUG_OK);
    EXPECT_EQ(static_cast<std::int32_t>(code), code_a) << stored;
    EXPECT_EQ(part->GetHeaderCodeB(code), KELMUG_OK);
    EXPECT_EQ(static_cast<std::int32_t>(code), code_b) << stored;
  }
  // Only the high byte of the word decides, and 32 to 56 set the flag. The pairs 31, 32 and 56, 57
  // test both ends. The low byte stays 1, so reading the wrong byte would give the same answer for
  // all rows.
  for (const auto& [high_byte, expected] : {std::pair(0, 0), {31, 0}, {32, 1}, {56, 1}, {57, 0}}) {
    const opened_part part(part_builder({.version = 47, .header_words = {{424, high_byte * 256 + 1}}}).build());
    ASSERT_TRUE(part);
    std::uint8_t flag = 99;
    EXPECT_EQ(part->GetHeaderFlag(flag), KELMUG_OK);
    EXPECT_EQ(flag, expected) << high_byte;
  }
}

/// Where the trail of saves names no release, the layout of the display settings tells it, or since NX 12 the header.
TEST(release, is_known_without_a_trail_of_saves) {
  const record no_saves = [](record_builder& out) {
    out.i32(1);
    out.u8(0);
    out.no_class();
    out.no_class();
  };
  // The last three rows set one of these words and the others leave both to the builder. In
  // version 44 a sub number of 4 gives "NX 2306.1" and 0 only "V44.0", while version 34 keeps its
  // name with a release word of 0.
  constexpr int release_word = 454, sub_number_word = 452;
  // In the rows for versions 14 to 33 the header claims another version, and the name must still
  // follow the real one. From 34 on both agree, since there the header is what tells the release.
  const struct {
    int version, version_in_header;
    const char* name;
    std::map<int, int> header_words = {};
  } rows[] = {{13, 13, "V13.0"},
              {14, 15, "V14.0"},
              {15, 16, "V15.0"},
              {16, 17, "V16.0"},
              {17, 16, "V17.0"},
              {18, 17, "V18.0"},
              {19, 18, "Unigraphics NX"},
              {20, 21, "V2.0"},
              {21, 20, "NX 3.0"},
              {24, 21, "NX 4.0"},
              {25, 24, "NX 5.0"},
              {26, 27, "NX 6.0"},
              {27, 28, "NX 7.0"},
              {28, 27, "NX 7.5"},
              {29, 30, "NX 8.0"},
              {30, 29, "NX 8.5"},
              {31, 30, "NX 9.0"},
              {32, 33, "NX 10.0"},
              {33, 32, "NX 11.0"},
              {34, 34, "NX 12.0"},
              {35, 35, "NX 1847"},
              {38, 38, "NX 1926"},
              {44, 44, "NX 2306.1", {{sub_number_word, 4}}},
              {44, 44, "V44.0", {{sub_number_word, 0}}},
              {34, 34, "NX 12.0", {{release_word, 0}}}};
  for (const auto& row : rows) {
    std::map<int, int> header_words = row.header_words;
    // The header stores the version plus 19 below 15 and plus 20 from there on, so 13 becomes 32
    // and 15 becomes 35. The number 34 is not used.
    header_words[8] = row.version_in_header + (row.version_in_header < 15 ? 19 : 20);
    const opened_part part(
        part_builder({.version = row.version, .header_words = header_words, .root_record = no_saves}).build());
    ASSERT_TRUE(part) << row.name;
    EXPECT_EQ(std::filesystem::path(part->GetFileProperties()->GetReleaseName()), row.name);
  }
}

}  // namespace
}  // namespace kelmug::test
