// Questions about part files, asked of files that the tests make.
#include <gtest/gtest.h>

#include <algorithm>
#include <ctime>
#include <string>
#include <tuple>
#include <vector>

#include "api/answers.h"
#include "api/assembly_records.h"
#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/temp_folder.h"

namespace kelmug::test {
namespace {

using names = std::vector<std::string>;
using wide_path = std::basic_string<ug_wchar>;

// Gives each test a folder of its own and turns bytes into a file there, either to get its path or
// to put the questions to it at once.
class file_queries : public testing::Test {
 protected:
  // The path comes back in the character type that the library's functions take. Tests that need
  // two files side by side have to name them.
  wide_path write(const byte_vector& bytes, const char* name = "part.prt") const {
    return folder.write(name, bytes).string<ug_wchar>();
  }
  // The name is the same each time, so a later file takes the place of the one before. The answers
  // are collected right away and don't depend on the file any more.
  answers ask(const byte_vector& bytes) const { return answers(folder.write("part.prt", bytes)); }

  temp_folder folder;
};

/// `damage` changes the finished part data of a small part.
byte_vector damaged(const part_values& values, void (*damage)(byte_vector&, const segment_places& main)) {
  part_builder part(values);
  // The places are asked for inside the callback, when the data are laid out and the offsets in
  // them are settled.
  return part.build([&](byte_vector& data) { damage(data, part.main().places()); });
}

TEST_F(file_queries, look_at_the_name_first) {
  const std::string here = folder.path().string();
  write(part_builder().build(), "UPPER.PRT");
  // A proper part under a wrong name, so that its refusal can only come from the name.
  write(part_builder().build(), "part.prt.bak");
  // The ending has to belong to the file itself: "part.prt/part" has it only in a folder, and
  // "prt" lacks the dot. The missing file has a good name and so gets as far as the search on
  // disk.
  const struct {
    std::string path;
    KELMUG_ERROR expected;
  } cases[] = {{here + "/UPPER.PRT", KELMUG_OK},
               {here + "/part.prt.bak", KELMUG_NOT_A_PART_FILE},
               {here + "/part.prt/part", KELMUG_NOT_A_PART_FILE},
               {"prt", KELMUG_NOT_A_PART_FILE},
               {"", KELMUG_NOT_A_PART_FILE},
               {here + "/missing.prt", KELMUG_FILE_NOT_FOUND}};
  for (const auto& [path, expected] : cases) {
    EXPECT_EQ(KELMUG::ValidateUgFile(std::filesystem::path(path).string<ug_wchar>().c_str()), expected) << path;
  }
  EXPECT_EQ(KELMUG::ValidateUgFile(nullptr), KELMUG_NOT_A_PART_FILE);
}

#if !defined(_WIN32)
TEST_F(file_queries, tell_a_file_out_of_reach_from_a_missing_one) {
  const std::filesystem::path link = folder.path() / "part.prt";
  // A link to itself can't be resolved, which the system reports as another error than a missing
  // file. The library must keep the two apart.
  std::filesystem::create_symlink(link, link);
  EXPECT_EQ(KELMUG::ValidateUgFile(link.string<ug_wchar>().c_str()), KELMUG_PERMISSION_DENIED);
}
#endif

TEST_F(file_queries, tell_the_release) {
  for (int version = 13; version <= 49; ++version) {
    const answers found = ask(part_builder({.version = version}).build());
    EXPECT_EQ(found.validity, KELMUG_OK) << version;
    // Files written between two releases have the display settings of a neighbour, which is the one that counts.
    const int release = version == 22 ? 21 : version == 23 ? 24 : version;
    // The answer is 20 above the release: 30 gives 50, 22 gives 41 by way of 21, and 23 gives 44
    // by way of 24.
    EXPECT_EQ(found.version, (answer<int>{KELMUG_OK, release + 20})) << version;
  }
  part_builder early({.version = 28});
  // Release 28 would give 48. Raising only the version of this class makes it 49, so the class
  // counts and not the header alone.
  early.main().class_named("UGS::DISPLAY_root").version = 39;
  EXPECT_EQ(ask(early.build()).version, (answer<int>{KELMUG_OK, 49}));
  // A release out of range is refused, but its number is still told, so that a host can name it in
  // its message.
  const struct {
    int stored;
    answer<int> expected;
  } others[] = {{29, {KELMUG_VERSION_TOO_LOW, 30}}, {75, {KELMUG_VERSION_TOO_HIGH, 75}}};
  for (const auto& [stored, expected] : others) {
    const answers found = ask(part_builder({.version = 28, .header_words = {{8, stored}}}).build());
    EXPECT_EQ(found.version, expected);
    EXPECT_EQ(found.validity, expected.status);
  }
}

TEST_F(file_queries, tell_why_a_file_cant_be_loaded) {
  const byte_vector text = {'n', 'o', ' ', 'p', 'a', 'r', 't'};
  // Without the marks of a part a file is no part at all. The cases below keep those marks and are
  // damaged further in, which gives another status.
  EXPECT_EQ(ask({}).validity, KELMUG_NOT_A_PART_FILE);
  EXPECT_EQ(ask(text).validity, KELMUG_NOT_A_PART_FILE);

  // Offset of the directory in the part data. The cases reach its fields from here: the form at
  // 540, the number of areas at 548 and the number of the first area at 552.
  constexpr std::size_t directory = 540;
  const struct {
    // Each case spoils one field and leaves the rest whole. Fixed offsets count from the start of
    // the part data; those taken from `main` follow the contents of the segment, so they stay
    // right when the builder writes more or less before them.
    const char* what;
    void (*damage)(byte_vector& data, const segment_places& main);
  } cases[] = {
      {"unit", [](byte_vector& data, const segment_places&) { put_u16(data, 408, 3); }},
      {"text in the header", [](byte_vector& data, const segment_places&) { put_u16(data, 32, 134); }},
      {"other text in the header", [](byte_vector& data, const segment_places&) { put_u16(data, 166, 134); }},
      {"form of the directory", [](byte_vector& data, const segment_places&) { put_i32(data, directory, 3); }},
      {"more areas than there can be",
       [](byte_vector& data, const segment_places&) { put_i32(data, directory + 8, 3); }},
      {"an area's number", [](byte_vector& data, const segment_places&) { put_i32(data, directory + 12, 7); }},
      {"mark of a store", [](byte_vector& data, const segment_places& main) { data[main.header] = 'X'; }},
      {"a parent class", [](byte_vector& data, const segment_places& main) { put_u16(data, main.classes, 500); }},
      {"number of ids",
       [](byte_vector& data, const segment_places& main) { put_i32(data, main.persistent_ids - 4, 500); }},
      {"number of objects", [](byte_vector& data, const segment_places& main) { put_i32(data, main.words, 1 << 24); }},
  };
  for (const auto& [what, damage] : cases) {
    // Every case starts from the same release, as the fixed offsets are written for its layout.
    const answers found = ask(damaged({.version = 30}, damage));
    EXPECT_EQ(found.validity, KELMUG_FILE_CORRUPTED) << what;
    // A failed question also resets its value, here to -1 and below to false, so nothing half read
    // gets out.
    EXPECT_EQ(found.version, (answer<int>{KELMUG_FILE_CORRUPTED, -1})) << what;
    EXPECT_EQ(found.is_assembly, (answer<bool>{KELMUG_FILE_CORRUPTED, false})) << what;
    EXPECT_EQ(found.saved.status, KELMUG_FILE_CORRUPTED) << what;
  }
}

TEST_F(file_queries, refuse_a_file_that_was_cut) {
  const struct {
    part_values values;
    KELMUG_ERROR expected;
  } cases[] = {{{.version = 47}, KELMUG_FILE_CORRUPTED},                                 // whatever stands behind
               {{.version = 32, .kind = container::compound}, KELMUG_NOT_A_PART_FILE}};  // its directory is lost
  for (const auto& [values, expected] : cases) {
    part_builder part(values);
    // The area is twice as long as the piece cut off below, so the cut goes deep into the file and
    // takes more than the tiny stream added last.
    part.add_area(20, 20, byte_vector(100'000));
    part.add_stream("images/later", {1}, true);
    byte_vector bytes = part.build();
    bytes.resize(bytes.size() - 50'000);
    // The same cut gives two answers: one container can still be recognized as a part and is
    // called corrupted, while the compound one can't even be recognized.
    EXPECT_EQ(ask(bytes).validity, expected) << values.version;
  }
}

TEST_F(file_queries, need_nothing_of_what_was_added_last) {
  part_builder part({.version = 47, .history = {{"NX", {{100}}}}});
  part.add_stream("images/preview", byte_vector(10, 7));
  part.add_stream("images/later", byte_vector(1000), true);
  byte_vector bytes = part.build();
  // Leaves out the names of children and reference sets and compares the other answers as one
  // value.
  const auto look = [](const answers& found) {
    return std::tuple(found.validity, found.version, found.is_assembly, found.saved, found.preview);
  };
  const auto whole = look(ask(bytes));
  EXPECT_EQ(std::get<0>(whole), KELMUG_OK);
  // The stream added last has 1,000 bytes, so taking 500 off the end cuts into it and leaves the
  // preview whole.
  bytes.resize(bytes.size() - 500);
  EXPECT_EQ(look(ask(bytes)), whole);
  // Loading is stricter than asking: the same bytes that still answer the questions can't be
  // opened as a part.
  EXPECT_FALSE(opened_part(bytes));
}

// The cases cover each way an instance is written: the class changes its name at 25 and at 29, and
// between them layouts 79 and 80 have fewer empty links before the texts than later ones.
TEST_F(file_queries, name_the_parts_of_an_assembly_once) {
  const struct {
    part_values values;
    const char* instance;
    int layout = 1;
  } cases[] = {{{.version = 18}, "OCC_instance"},
               {{.version = 24}, "OCC_instance"},
               {{.version = 25}, "UGS::OCC_instance", 79},
               {{.version = 25, .format = {.packed = true}}, "UGS::OCC_instance", 80},
               {{.version = 26}, "UGS::OCC_instance", 85},
               {{.version = 28}, "UGS::OCC_instance", 85},
               {{.version = 29}, "UGS::OCC::BasicInstance"},
               {{.version = 30}, "UGS::OCC::BasicInstance"},
               {{.version = 32, .kind = container::compound}, "UGS::OCC::BasicInstance"},
               {{.version = 32, .kind = container::compound, .format = {.packed = true}}, "UGS::OCC::BasicInstance"},
               {{.version = 34}, "UGS::OCC::BasicInstance"},
               {{.version = 47, .format = {.packed = true}}, "UGS::OCC::BasicInstance"},
               {{.version = 24, .format = {.big_endian = true}}, "OCC_instance"}};
  for (const auto& [values, instance, layout] : cases) {
    part_builder part(values);
    segment_builder& assembly = part.assembly();
    // The layout has to be set before the instances are added, as their record asks for it to
    // decide how many links to write.
    assembly.class_named(instance).version = layout;
    const int wheel = assembly.external_file("wheel.prt", "D:\\cars");
    const int axle = assembly.external_file("axle.prt");
    // No instance refers to this file, so it must not turn up among the children. The list comes
    // from the instances and not from the table of files.
    assembly.external_file("unused.prt", "D:\\cars");
    // Another way to refer to the axle, by a record instead of the plain link that the other
    // instances use. It has to lead to the same name.
    const record by_path = [=](record_builder& out) {
      out.u8(8);
      out.i32(axle, 1);
      out.u8('N');  // without a path after all
    };
    assembly.add(instance, instance_record(assembly.refer_to(1, wheel)));
    assembly.add(instance, instance_record(assembly.refer_by(by_path)));
    // Both files were already named by the two instances above, so these three must add nothing.
    for (const int file : {wheel, axle, wheel}) assembly.add(instance, instance_record(assembly.refer_to(1, file)));
    // An instance without a link to a part file; it is passed over and spoils nothing.
    assembly.add(instance, instance_record(-1));
    const answers found = ask(part.build());
    // The folder and the name are joined by a slash in a big-endian file and by a backslash in the
    // others. The folder itself stays as it was stored.
    const char* first = values.format.big_endian ? "D:\\cars/wheel.prt" : "D:\\cars\\wheel.prt";
    EXPECT_TRUE(found.is_assembly.value) << values.version;
    // Six instances give two names, in the order in which they first appear.
    EXPECT_EQ(found.children, (answer<names>{KELMUG_OK, {first, "axle.prt"}})) << values.version;
  }
}

TEST_F(file_queries, dont_take_lost_names_for_none) {
  part_builder part({.version = 32, .kind = container::compound});
  segment_builder& assembly = part.assembly();
  const int wheel = assembly.external_file("wheel.prt");
  assembly.add("UGS::OCC::BasicInstance", instance_record(assembly.refer_to(1, wheel)));
  byte_vector bytes = part.build();
  // The name "External" in UTF-16 with the low byte first, as a compound file keeps the names of
  // its streams.
  const byte_vector stream = {'E', 0, 'x', 0, 't', 0, 'e', 0, 'r', 0, 'n', 0, 'a', 0, 'l', 0};
  *std::search(bytes.begin(), bytes.end(), stream.begin(), stream.end()) = 'X';  // nobody finds it under that name
  // An empty list with OK would look like an assembly without parts, so the loss has to show in
  // the status.
  EXPECT_EQ(ask(bytes).children, (answer<names>{KELMUG_READ_FAILED, {}}));
}

TEST_F(file_queries, tell_that_the_names_were_cut_off) {
  part_builder part({.version = 47});
  segment_builder& assembly = part.assembly();
  // The long folder name makes the table of files larger than the 1,000 bytes cut off below, so
  // the cut damages the names and spares the instance.
  const int wheel = assembly.external_file("wheel.prt", std::string(5000, 'x'));
  assembly.add("UGS::OCC::BasicInstance", instance_record(assembly.refer_to(1, wheel)));
  byte_vector bytes = part.build();
  bytes.resize(bytes.size() - 1000);
  const answers found = ask(bytes);
  // Whether there are instances can be told without the names, so one question succeeds where the
  // other fails.
  EXPECT_EQ(found.is_assembly, (answer<bool>{KELMUG_OK, true}));
  EXPECT_EQ(found.children, (answer<names>{KELMUG_FILE_CORRUPTED, {}}));
}

TEST_F(file_queries, find_no_parts_in_a_single_one) {
  const answers single = ask(part_builder().build());
  EXPECT_FALSE(single.is_assembly.value);
  // The same empty list as for lost names, but here with OK, since there was nothing to find.
  EXPECT_EQ(single.children, (answer<names>{KELMUG_OK, {}}));
}

TEST_F(file_queries, name_the_reference_sets) {
  for (const int version : {18, 20, 21, 24, 25, 27, 28, 32, 34, 47}) {
    for (const bool packed : {false, true}) {
      part_builder part({.version = version, .format = {.packed = packed}});
      const char* base = "UGS::ES_base_reference_set";
      part.main().add(base, reference_set_record("SIMPLE"));
      // Subtype 3 marks a set of the system, which is left out, while 0 above and 5 below are
      // kept.
      part.main().add(base, reference_set_record("of the system", 3));
      // Without a name there is nothing to list, so this one is dropped too.
      part.main().add(base, reference_set_record(""));
      part.main().add(base, reference_set_record("SIMPLE", 5));
      // The last one carries something unknown. That is no reason to lose the others.
      part.main().add(base, reference_set_record("strange", 0, {"UGS::UnheardOf", 1, [](record_builder&) {}}));
      // A set of another class counts as well. It follows the strange one, so it also shows that
      // reading goes on after that.
      part.main().add("UGS::ASSY_reference_design", reference_set_record("MODEL"));
      // SIMPLE stands there twice because two sets have that name: unlike the children, sets are
      // not merged.
      EXPECT_EQ(ask(part.build()).reference_sets, (answer<names>{KELMUG_OK, {"SIMPLE", "SIMPLE", "MODEL"}}))
          << version << (packed ? " packed" : "");
    }
  }
}

TEST_F(file_queries, tell_the_last_save) {
  for (const int version : {18, 24, 30, 47}) {
    const answers found =
        ask(part_builder({.version = version, .history = {{"NX", {{100}, {0}}}, {"NX", {{50}, {0}}}}}).build());
    EXPECT_EQ(found.saved, (answer<std::int64_t>{KELMUG_OK, 50})) << version;
    // With nothing but a zero the time is unknown, which is 0 with OK and no error.
    const answers unknown = ask(part_builder({.version = version, .history = {{"NX", {{0}}}}}).build());
    EXPECT_EQ(unknown.saved, (answer<std::int64_t>{KELMUG_OK, 0})) << version;
  }
  // A root record whose class is known but out of place. It must end in a status, and not be read
  // as if it were a trail.
  const record foreign = [](record_builder& out) {
    out.link(1);
    out.u8(0);
    out.class_index("UGS::OM::SaveAuditTrailEntry");  // a trail should stand here
    out.text("NX");
    out.no_class();
  };
  EXPECT_EQ(ask(part_builder({.version = 47, .root_record = foreign}).build()).saved.status, KELMUG_READ_FAILED);
}

TEST_F(file_queries, compare_the_last_save_with_a_local_date) {
  const std::time_t time = 1'600'000'000;
  // The expected date comes from the same time zone as the library's answer, so the test passes on
  // a machine in any zone.
  const std::tm local = *std::localtime(&time);
  const wide_path path = write(part_builder({.history = {{"NX", {{static_cast<std::int32_t>(time)}}}}}).build());
  UG_DATE date = {};
  ASSERT_EQ(KELMUG::GetLastModifiedTime(path.c_str(), date), KELMUG_OK);
  // std::tm counts years from 1900 and months from 0, the library's date uses the calendar's
  // numbers.
  EXPECT_EQ(date.year, local.tm_year + 1900);
  EXPECT_EQ(date.month, local.tm_mon + 1);
  EXPECT_EQ(date.day, local.tm_mday);
  EXPECT_EQ(date.hour, local.tm_hour);
  EXPECT_EQ(date.minute, local.tm_min);
  EXPECT_EQ(date.second, local.tm_sec);

  const auto is_modified_since = [&](UG_DATE since) {
    bool modified = false;
    EXPECT_EQ(KELMUG::IsPartModified(path.c_str(), since, modified), KELMUG_OK);
    return modified;
  };
  // The very second of the save doesn't count as modified; the save has to be later than the date.
  EXPECT_FALSE(is_modified_since(date));
  UG_DATE earlier = date;
  // The year is smaller but the second larger, so this fails if the fields are compared one by one
  // without regard to their rank.
  earlier.year -= 1;
  earlier.second += 1;
  EXPECT_TRUE(is_modified_since(earlier));
  UG_DATE later = date;
  // The reverse case: the second drops from 40 to 0 while the minute grows, and the date is still
  // later than the save.
  later.minute += 1;
  later.second = 0;
  EXPECT_FALSE(is_modified_since(later));
}

TEST_F(file_queries, hand_out_the_preview) {
  const byte_vector image = {0xFF, 0xD8, 1, 0, 2, 0xFF, 0xD9};
  // The two releases keep their streams in different containers, and both have to lead to the
  // preview.
  for (const int version : {32, 47}) {
    part_builder part({.version = version, .kind = version < 34 ? container::compound : container::named_streams});
    // The same builder is built once without the stream and once with it, so the stream is all
    // that differs between the two answers.
    EXPECT_EQ(ask(part.build()).preview.status, KELMUG_PREVIEW_NOT_FOUND) << version;
    part.add_stream("images/preview", image);
    EXPECT_EQ(ask(part.build()).preview, (answer<byte_vector>{KELMUG_OK, image})) << version;
  }
  // A plain file holds no preview; that is the same answer as for a part that was saved without
  // one, not damage.
  EXPECT_EQ(ask(part_builder({.version = 18, .kind = container::plain}).build()).preview.status,
            KELMUG_PREVIEW_NOT_FOUND);
}

TEST_F(file_queries, write_the_preview_to_a_file) {
  part_builder part({.version = 47});
  const wide_path without = write(part.build(), "without.prt");
  // The line break would change if the file were written as text on Windows, and the zero would
  // end a C string early.
  const byte_vector image = {1, 2, 3, '\n', 0};
  part.add_stream("images/preview", image);
  const wide_path with = write(part.build(), "with.prt");

  const std::filesystem::path output = folder.path() / "preview.jpg";
  const wide_path output_name = output.string<ug_wchar>();
  EXPECT_EQ(KELMUG::GetPreviewFile(without.c_str(), output_name.c_str()), KELMUG_PREVIEW_NOT_FOUND);
  // A failed call leaves no empty file behind, which a host could take for a preview.
  EXPECT_FALSE(std::filesystem::exists(output));
  EXPECT_EQ(KELMUG::GetPreviewFile(with.c_str(), output_name.c_str()), KELMUG_OK);
  EXPECT_EQ(read_file(output), image);

  const wide_path no_folder = (folder.path() / "missing" / "preview.jpg").string<ug_wchar>();
  const wide_path a_folder = folder.path().string<ug_wchar>();
  // Both paths are null, and the status speaks of the output, so that one is checked first.
  EXPECT_EQ(KELMUG::GetPreviewFile(nullptr, nullptr), KELMUG_INVALID_OUTPUT_PATH);
  // The folder is not created on the way. Below, a folder stands where the file should go, which
  // is refused in the same manner.
  EXPECT_EQ(KELMUG::GetPreviewFile(with.c_str(), no_folder.c_str()), KELMUG_INVALID_OUTPUT_PATH);
  EXPECT_EQ(KELMUG::GetPreviewFile(with.c_str(), a_folder.c_str()), KELMUG_INVALID_OUTPUT_PATH);
}

}  // namespace
}  // namespace kelmug::test
