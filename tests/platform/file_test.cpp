/*
 * Tries opening, reading, finding and writing files on the real file system, in a temporary folder
 * for each test. Paths go through wide() to reach the library. Names in another case are first
 * turned into the spelling on disk by path_finder, and its result is handed to input_file, which
 * reports an empty path as not found. An output_file goes through create, write and commit, and
 * its target keeps the old content until the commit. Some tests depend on the platform, as locks,
 * links and limits differ.
 */
#include "platform/file.h"

#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <string>

#include "support/temp_folder.h"

#if defined(_WIN32)
#include <share.h>

#include <cstdio>
#else
#include <sys/resource.h>
#include <sys/stat.h>

#include <csignal>
#endif

namespace kelmug {
namespace {

using test::byte_vector;

// Going through std::filesystem::path lets char, char16_t and path arguments all arrive in the
// character type of the library.
wide_string wide(const std::filesystem::path& path) { return path.string<ug_wchar>(); }

/// Files are told apart by their sizes.
byte_vector bytes(std::size_t size) { return byte_vector(size, 'x'); }

TEST(InputFile, ReadsAtPositions) {
  const test::temp_folder folder;
  const auto path = folder.write("digits", {'0', '1', '2', '3', '4'});
  input_file file;
  char read[8] = {};
  EXPECT_EQ(file.read_at(0, read, 1), 0u);  // not open yet
  ASSERT_EQ(file.open(wide(path)), KELMUG_OK);
  EXPECT_EQ(file.size(), 5u);
  // Eight bytes are asked for at position 3 of 5, so two come back. The zeros in the buffer end
  // the string.
  EXPECT_EQ(file.read_at(3, read, sizeof(read)), 2u);
  EXPECT_STREQ(read, "34");
  EXPECT_EQ(file.read_at(5, read, 1), 0u);
  // Position plus count would wrap around to 0 here, so a check by a plain sum would let this read
  // through.
  EXPECT_EQ(file.read_at(~std::uint64_t{0}, read, 1), 0u);

  // The open file passes to the new object, and the old one must count as closed.
  input_file moved = std::move(file);
  EXPECT_FALSE(file.is_open());
  EXPECT_EQ(moved.read_at(0, read, 1), 1u);
}

TEST(InputFile, TellsWhyItCantOpen) {
  const test::temp_folder folder;
  folder.write("file", bytes(1));
  // Appending an empty name adds a closing separator, so that names can simply be joined on.
  const wide_string base = wide(folder.path() / "");
  const ug_wchar half_a_pair[] = {0xD800, 0};
  // The existing file gives two of the rows their point: "file/file" uses it as a folder, and the
  // name with a zero at its end would open it if the path were cut at the zero. The folder itself
  // exists but can't be read as a file, hence the other error.
  const struct {
    wide_string path;
    KELMUG_ERROR error;
  } cases[] = {
      {{}, KELMUG_FILE_NOT_FOUND},
      {base + wide("missing"), KELMUG_FILE_NOT_FOUND},
      {base + wide("missing/file"), KELMUG_FILE_NOT_FOUND},
      {base + wide("file/file"), KELMUG_FILE_NOT_FOUND},
      {base + half_a_pair, KELMUG_FILE_NOT_FOUND},
      {base + wide("file") + ug_wchar{0}, KELMUG_FILE_NOT_FOUND},
      {base + wide_string(5000, 'x'), KELMUG_FILE_NOT_FOUND},
      {base, KELMUG_PERMISSION_DENIED},
  };
  for (const auto& row : cases) {
    input_file file;
    // Only the first 200 characters are shown, as one path has more than 5000.
    EXPECT_EQ(file.open(row.path), row.error) << std::filesystem::path(row.path.substr(0, 200));
    EXPECT_FALSE(file.is_open());
  }
}

TEST(InputFile, LeavesOthersFree) {
  const test::temp_folder folder;
  const auto path = folder.write("part.prt", bytes(3));
  // Opened for writing before the input file, which must neither be hindered by this nor hinder
  // the writer.
  std::fstream writer(path, std::ios::binary | std::ios::in | std::ios::out);
  input_file file;
  ASSERT_EQ(file.open(wide(path)), KELMUG_OK);
  EXPECT_TRUE(writer.write("new", 3).flush());
  char read[4] = {};
  EXPECT_EQ(file.read_at(0, read, 3), 3u);
  // The bytes were written after opening, so they must come from the file at the time of reading.
  EXPECT_STREQ(read, "new");
  writer.close();

  // As a program saves that replaces the file with a new one.
  std::filesystem::rename(path, folder.path() / "old.prt");
  folder.write("part.prt", bytes(1));
  // Windows allows this only if the reader has opened the file with leave to delete it.
  EXPECT_TRUE(std::filesystem::remove(folder.path() / "old.prt"));
  // Three bytes show that the old file is still being read; the new one of that name has just one.
  EXPECT_EQ(file.read_at(0, read, 3), 3u);
}

TEST(Paths, CanBeLong) {
  const test::temp_folder folder;
  std::filesystem::path path = folder.path();
  // Three names of 100 letters take the path beyond the 260 characters of Windows' classic limit.
  for (const char letter : {'a', 'b', 'c'}) {
    path /= std::string(100, letter);
    std::filesystem::create_directory(path);
  }
  test::write_file(path / "part.prt", bytes(1));
  input_file file;
  EXPECT_EQ(file.open(wide(path / "part.prt")), KELMUG_OK);
}

#if defined(_WIN32)
TEST(InputFile, TellsThatAnotherHasLockedIt) {
  const test::temp_folder folder;
  const auto path = folder.write("part.prt", bytes(1));
  // Denies others both reading and writing, until it is closed.
  std::FILE* other = ::_wfsopen(path.c_str(), L"r+b", _SH_DENYRW);
  ASSERT_TRUE(other);
  input_file file;
  EXPECT_EQ(file.open(wide(path)), KELMUG_FILE_IN_USE);
  std::fclose(other);
  // The same object can be used again after a failed attempt.
  EXPECT_EQ(file.open(wide(path)), KELMUG_OK);
}

TEST(Paths, CanLeadOverANetwork) {
  const test::temp_folder folder;
  const std::wstring path = folder.write("part.prt", bytes(1)).wstring();
  // Cuts off the drive, so C:\Temp\part.prt becomes \\localhost\C$\Temp\part.prt. This needs the
  // temporary folder on drive C and access to its administrative share.
  for (const std::wstring& name : {L"\\\\localhost\\C$" + path.substr(2), L"//localhost/C$" + path.substr(2)}) {
    input_file file;
    EXPECT_EQ(file.open(name), KELMUG_OK);
    EXPECT_TRUE(path_exists(name));
  }
}
#endif

TEST(Paths, FindNamesInAnyCase) {
  const test::temp_folder folder;
  std::filesystem::create_directories(folder.path() / "Parts" / "Sub");
  test::write_file(folder.path() / u8"Parts/Gehäuse.prt", bytes(1));
  test::write_file(folder.path() / u8"Parts/Sub/ВАЛ.PRT", bytes(2));
  const wide_string base = wide(folder.path() / "");
  // The rows mix both separators, steps through "." and "..", and capitals beyond ASCII. Those
  // with size 0 come close but must not match: a letter without its umlaut, a longer name and the
  // mere beginning of a folder's name.
  const struct {
    const char16_t* path;
    std::size_t size;  // 0: there is no such file
  } cases[] = {
      {u"Parts\\Gehäuse.prt", 1}, {u"PARTS/gehÄuse.PRT", 1},
      {u"parts\\sub/вал.prt", 2}, {u"parts\\.\\SUB\\..\\GEHÄUSE.prt", 1},
      {u"parts\\gehause.prt", 0}, {u"parts\\gehäuse.prt2", 0},
      {u"part\\gehäuse.prt", 0},
  };
  for (const auto& row : cases) {
    const wide_string path = base + wide(row.path);
    input_file file;
    EXPECT_EQ(file.open(path_finder().find(path)), row.size > 0 ? KELMUG_OK : KELMUG_FILE_NOT_FOUND)
        << std::filesystem::path(path);
    // A file that isn't open has size 0, which suits the rows without a file, too.
    EXPECT_EQ(file.size(), row.size);
    EXPECT_EQ(path_exists(path), row.size > 0);
    EXPECT_FALSE(folder_exists(path));
  }
  EXPECT_TRUE(folder_exists(base + wide("PARTS\\sub")));
  EXPECT_TRUE(path_exists(base + wide("PARTS\\sub\\")));
}

TEST(Paths, AreFoundInFoldersThatAreListedOnce) {
  const test::temp_folder folder;
  const wide_string base = wide(folder.path() / "");
  folder.write("Parts/Axle.prt", bytes(1));
  path_finder finder;
  // This first search lists the folder while the wheel is still missing. Nothing found is an empty
  // path.
  EXPECT_EQ(finder.find(base + wide("parts\\wheel.prt")), wide_string());
  input_file file;
  EXPECT_EQ(file.open(finder.find(base + wide("PARTS\\AXLE.prt"))), KELMUG_OK);
  folder.write("Parts/wheel.prt", bytes(1));
  // Made after the listing, but spelled as on disk, so it must be found all the same.
  EXPECT_TRUE(path_exists(finder.find(base + wide("Parts/wheel.prt"))));
  EXPECT_EQ(finder.find({}), wide_string());
}

TEST(InputFile, KnowsItselfAgain) {
  using namespace std::chrono_literals;
  const test::temp_folder folder;
  const auto path = folder.write("part.prt", bytes(3));
  const auto time = std::filesystem::last_write_time(path) - 1h;
  std::filesystem::last_write_time(path, time);
  // Opens the file anew each time, so that equal identities can't come from a shared handle.
  const auto identity = [&] {
    input_file file;
    EXPECT_EQ(file.open(wide(path)), KELMUG_OK);
    return file.identity();
  };
  const file_identity first = identity();
  EXPECT_EQ(identity(), first);
  std::filesystem::last_write_time(path, time + 1s);
  EXPECT_NE(identity(), first);
  // Another one of the same size and time.
  std::filesystem::last_write_time(folder.write("new.prt", bytes(3)), time);
  // Both files exist until now, so they can't share a file number. Size and time equal those in
  // the first identity, and only the file itself tells them apart.
  std::filesystem::rename(folder.path() / "new.prt", path);
  EXPECT_NE(identity(), first);
}

TEST(OutputFile, KeepsOnlyWhatWasCommitted) {
  const test::temp_folder folder;
  const auto path = folder.write("Out/image.png", bytes(9));
  // Counts the entries of the folder, so that a leftover temporary file or a second spelling of
  // the name would show.
  const auto files = [&] {
    return std::distance(std::filesystem::directory_iterator(path.parent_path()),
                         std::filesystem::directory_iterator());
  };
  {
    output_file file;
    // The other spelling must lead to the existing file and not make a new one beside it.
    ASSERT_EQ(file.create(wide(folder.path() / "OUT\\image.png")), KELMUG_OK);
    EXPECT_TRUE(file.write("abc", 3));
    EXPECT_TRUE(file.write("de", 2));
    EXPECT_EQ(test::read_file(path), bytes(9));
    EXPECT_TRUE(file.commit());
    // A commit works once; afterwards there is nothing left to put in place.
    EXPECT_FALSE(file.commit());
  }
  EXPECT_EQ(test::read_file(path), (byte_vector{'a', 'b', 'c', 'd', 'e'}));
  {
    output_file file;
    ASSERT_EQ(file.create(wide(path)), KELMUG_OK);
    // Goes out of scope without a commit, so these bytes must be dropped.
    EXPECT_TRUE(file.write("abc", 3));
  }
  EXPECT_EQ(test::read_file(path), (byte_vector{'a', 'b', 'c', 'd', 'e'}));
  EXPECT_EQ(files(), 1);
  output_file file;
  // Missing folders aren't made, and the failure is reported as a denied permission.
  EXPECT_EQ(file.create(wide(folder.path() / "missing" / "image.png")), KELMUG_PERMISSION_DENIED);
  EXPECT_EQ(file.create(wide(folder.path())), KELMUG_PERMISSION_DENIED);
  EXPECT_FALSE(file.commit());
}

#if !defined(_WIN32)
TEST(Paths, PreferTheExactName) {
  const test::temp_folder folder;
  folder.write("a.prt", bytes(1));
  folder.write("A.prt", bytes(2));
  folder.write("A.PRT", bytes(3));
  const auto size = [&](const char* name) {
    input_file file;
    EXPECT_EQ(file.open(path_finder().find(wide(folder.path() / name))), KELMUG_OK);
    return file.size();
  };
  EXPECT_EQ(size("a.prt"), 1u);
  EXPECT_EQ(size("A.prt"), 2u);
  // No name fits exactly. Capitals come before small letters, so A.PRT precedes A.prt and a.prt.
  EXPECT_EQ(size("a.PRT"), 3u);  // the first by its bytes, whatever the order on disk

  output_file file;  // must not take the place of one of the others
  ASSERT_EQ(file.create(wide(folder.path() / "a.Prt")), KELMUG_OK);
  // Committed without content: had it replaced a.prt, the size below would be 0.
  EXPECT_TRUE(file.commit());
  EXPECT_EQ(size("a.prt"), 1u);
}

TEST(OutputFile, WritesThroughLinksAndToDevices) {
  const test::temp_folder folder;
  const auto path = folder.write("image.png", bytes(9));
  // Set explicitly, so that the check below shows whether writing keeps the permissions.
  std::filesystem::permissions(path, std::filesystem::perms::owner_all);
  std::filesystem::create_symlink("image.png", folder.path() / "link.png");
  for (const std::filesystem::path& name : {folder.path() / "link.png", std::filesystem::path("/dev/null")}) {
    output_file file;
    ASSERT_EQ(file.create(wide(name)), KELMUG_OK);
    EXPECT_TRUE(file.write("abc", 3));
    EXPECT_TRUE(file.commit());
  }
  EXPECT_TRUE(std::filesystem::is_symlink(folder.path() / "link.png"));
  EXPECT_EQ(test::read_file(path), (byte_vector{'a', 'b', 'c'}));
  EXPECT_EQ(std::filesystem::status(path).permissions(), std::filesystem::perms::owner_all);
  // Putting a new file in the place of the name would have turned the device into a regular file.
  EXPECT_TRUE(std::filesystem::is_character_file("/dev/null"));
}

TEST(InputFile, RefusesWhatCouldBlock) {
  const test::temp_folder folder;
  // Opening a pipe for reading normally waits until someone opens it for writing.
  ASSERT_EQ(::mkfifo((folder.path() / "pipe").c_str(), 0600), 0);
  input_file file;
  EXPECT_EQ(file.open(wide(folder.path() / "pipe")), KELMUG_PERMISSION_DENIED);
  EXPECT_EQ(file.open(u"/dev/zero"), KELMUG_PERMISSION_DENIED);
}

TEST(OutputFile, ReportsAFullDisk) {
  const test::temp_folder folder;
  const auto path = folder.path() / "big";
  rlimit before = {};
  ASSERT_EQ(::getrlimit(RLIMIT_FSIZE, &before), 0);
  // A limit of 1000 bytes on file size plays the full disk. Only the soft limit is lowered, so
  // that it can be raised again.
  const rlimit small = {1000, before.rlim_max};
  // By default this signal ends the process when the limit is passed. Ignored, it lets the write
  // fail with an error.
  const auto handler = std::signal(SIGXFSZ, SIG_IGN);
  ASSERT_EQ(::setrlimit(RLIMIT_FSIZE, &small), 0);
  output_file file;
  EXPECT_EQ(file.create(wide(path)), KELMUG_OK);
  // The results are kept and checked after the limit is restored, so that it can't disturb the
  // test's own output.
  const bool written = file.write(bytes(2000).data(), 2000);
  const bool more_written = file.write("x", 1);
  const bool committed = file.commit();
  ::setrlimit(RLIMIT_FSIZE, &before);
  std::signal(SIGXFSZ, handler);
  EXPECT_FALSE(written);
  EXPECT_FALSE(more_written);
  EXPECT_FALSE(committed);
  EXPECT_FALSE(path_exists(wide(path)));
}
#endif

}  // namespace
}  // namespace kelmug
