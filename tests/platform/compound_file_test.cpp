/*
 * Writes compound files built in memory to a temporary folder and reads their streams back. Each
 * case takes the same path: build_compound_file gives the bytes, opened_file puts them on disk and
 * opens the directory, find_stream fills a stored_stream, and read_at fetches bytes through the
 * input file. Changed bytes between building and opening give the damaged cases. There a stream
 * that is still found keeps its stated size, while reading returns just the part that can be
 * reached. The last test does the same with the corpus and is skipped if that has no compound
 * files.
 */
#include "platform/compound_file.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdio>
#include <string>

#include "support/compound_file_builder.h"
#include "support/corpus.h"
#include "support/temp_folder.h"

namespace kelmug {
namespace {

using test::build_compound_file;
using test::byte_vector;

/// Bytes that differ from sector to sector.
byte_vector pattern(std::size_t size, std::size_t seed = 0) {
  byte_vector bytes(size);
  // Each run of 64 bytes is shifted by 7 more. Without that the bytes would repeat every 256 and
  // all sectors of 512 would be equal. With seed 0, byte 512 is 512 + 56 = 568, stored as 56,
  // while byte 0 is 0.
  for (std::size_t i = 0; i < size; ++i) bytes[i] = static_cast<std::uint8_t>(seed + i + i / 64 * 7);
  return bytes;
}

/// A compound file on disk and its directory.
struct opened_file {
  explicit opened_file(const byte_vector& bytes) {
    EXPECT_EQ(file.open(folder.write("file", bytes).string<ug_wchar>()), KELMUG_OK);
    // Kept and not checked here, because some damaged files must be refused.
    is_compound = directory.open(file);
  }
  /// As much of a stream as can be read.
  byte_vector read(const stored_stream& stream) const {
    // The stated size may be damaged. Bounded by the file's size, it can't ask for a huge buffer.
    byte_vector bytes(static_cast<std::size_t>(std::min(stream.size, file.size())));
    // Shrinks to what was read, so a broken chain of sectors shows as a shorter result.
    bytes.resize(stream.read_at(file, 0, bytes.data(), bytes.size()));
    return bytes;
  }

  // Members are destroyed in reverse order, so the input file goes before the folder it lies in.
  // Keep the folder first.
  test::temp_folder folder;
  input_file file;
  compound_file directory;
  bool is_compound = false;
};

TEST(CompoundFile, HoldsStreamsOfEverySize) {
  // The sizes lie around the format's two limits: small sectors hold 64 bytes, and streams from
  // 4096 bytes on lie in full sectors.
  const std::size_t sizes[] = {0, 1, 64, 65, 700, 4095, 4096, 4097, 100'000};
  std::vector<byte_vector> contents;
  // The seed is the stream's index, so streams of different sizes also begin differently.
  for (const std::size_t size : sizes) contents.push_back(pattern(size, contents.size()));
  std::vector<test::file_stream> streams;
  for (const byte_vector& bytes : contents) streams.push_back({"Outer/Inner/" + std::to_string(bytes.size()), bytes});

  for (const std::size_t sector_size : {512u, 4096u}) {
    const opened_file opened(build_compound_file(streams, sector_size));
    ASSERT_TRUE(opened.is_compound);
    for (const byte_vector& bytes : contents) {
      const std::string name = std::to_string(bytes.size());
      stored_stream found;
      ASSERT_TRUE(opened.directory.find_stream(u"Outer/Inner/" + std::u16string(name.begin(), name.end()), found));
      EXPECT_EQ(found.size, bytes.size());
      EXPECT_EQ(opened.read(found), bytes) << name;
      std::uint8_t tail[3] = {};
      const std::size_t middle = bytes.size() / 2;
      const std::size_t count = found.read_at(opened.file, middle, tail, sizeof(tail));
      // Near the end fewer than three bytes are left: a stream of 1 byte has its middle at 0 and
      // gives 1, the empty one gives 0.
      EXPECT_EQ(count, std::min(sizeof(tail), bytes.size() - middle));
      EXPECT_TRUE(std::equal(tail, tail + count, bytes.begin() + static_cast<std::ptrdiff_t>(middle)));
      EXPECT_EQ(found.read_at(opened.file, bytes.size(), tail, 1), 0u);
    }
  }
}

/// Where the first sector lies whose number stands at `position`.
std::size_t sector_named_at(const byte_vector& file, std::size_t position) {
  // Reads the low two bytes of a little-endian number, enough for numbers below 65536. The header
  // fills the first 512 bytes, hence the 1: number 3 lies at 4 * 512 = 2048.
  return (file[position] + file[position + 1] * 256u + 1u) * 512u;
}

TEST(CompoundFile, FollowsTheTableOfABigFile) {
  // Beyond some 7 MB the header can't list all sectors of the table.
  const byte_vector big = pattern(16'000'000), last = pattern(5000, 1);
  // The big stream takes 31250 sectors, and at 128 entries a sector the table needs at least 245.
  // The header has room for 109, so the others must be found through the list outside it.
  byte_vector bytes = build_compound_file({{"big", big}, {"last", last}});
  {
    const opened_file opened(bytes);
    stored_stream found;
    ASSERT_TRUE(opened.directory.find_stream(u"big", found));
    EXPECT_EQ(opened.read(found), big);
    ASSERT_TRUE(opened.directory.find_stream(u"last", found));
    EXPECT_EQ(opened.read(found), last);
  }
  // A list that goes on in itself must end, too.
  const std::size_t list = sector_named_at(bytes, 68);
  for (std::size_t at = 0; at < 512; at += 4) {
    // Dividing by 512 and taking off 1 undoes sector_named_at. All entries now name the list's own
    // sector, also the last one, which leads to the next part of the list.
    test::put_i32(bytes, list + at, static_cast<std::int64_t>(list / 512 - 1));
  }
  const opened_file opened(bytes);
  stored_stream found;
  ASSERT_TRUE(opened.directory.find_stream(u"big", found));
  // How much is left isn't laid down, only that reading ends and comes back short.
  EXPECT_LT(opened.read(found).size(), big.size());
}

TEST(CompoundFile, FindsNamesAsTheFormatDoes) {
  const byte_vector bytes = pattern(10);
  const opened_file opened(build_compound_file({{"UG_PART/UG_PART", bytes}, {"x", bytes}}));
  stored_stream found;
  EXPECT_TRUE(opened.directory.find_stream(u"ug_part/Ug_Part", found));
  EXPECT_TRUE(opened.directory.find_stream(u"X", found));
  EXPECT_FALSE(opened.directory.find_stream(u"UG_PART", found));  // a storage
  EXPECT_FALSE(opened.directory.find_stream(u"x/x", found));      // no storage
  EXPECT_FALSE(opened.directory.find_stream(u"UG_PART/UG_PAR", found));
  EXPECT_FALSE(opened.directory.find_stream(u"UG_PART/UG_PART2", found));
  // An entry has room for 31 characters and a closing zero, so no entry can match this name.
  EXPECT_FALSE(opened.directory.find_stream(u"UG_PART/" + std::u16string(100, u'x'), found));
  EXPECT_FALSE(opened.directory.find_stream({}, found));
  // A directory that was never opened has no streams.
  EXPECT_FALSE(compound_file().find_stream(u"x", found));
}

TEST(CompoundFile, EndsWalksThroughDamagedTables) {
  const byte_vector large = pattern(5000), small = pattern(300, 1);
  const byte_vector intact = build_compound_file({{"large", large}, {"small", small}});
  const std::size_t list = 76;
  // Position 76 is the first place in the header's list of table sectors.
  const std::size_t table = sector_named_at(intact, list);  // the large stream has the sectors 0 to 9
  const std::size_t directory = sector_named_at(intact, 48);
  const std::size_t small_table = sector_named_at(intact, 60);
  // Entries take 128 bytes. The root is entry 0, the large stream 1 and the small one 2.
  const std::size_t small_entry = directory + 256;
  constexpr std::size_t none = ~std::size_t{0};  // the stream isn't found

  // Each row overwrites one 32-bit number. For example, table + 4 * 4 is the entry of sector 4,
  // the large stream's fifth, so 5 * 512 bytes stay readable wherever it then leads. Within a
  // directory entry, 68 and 72 lead to the neighbours, 76 to the first child and 116 to the first
  // sector.
  const struct {
    const char* damage;
    std::size_t position;
    std::int64_t value;
    std::size_t large_left, small_left;  // bytes that can be read
  } cases[] = {
      {"nothing", 8, 0, 5000, 300},
      {"other signature", 0, 0, none, none},
      {"sectors of 2^40 bytes", 30, 40, none, none},
      {"table outside the file", list, 5'000'000, none, none},
      {"directory outside the file", 48, 5'000'000, none, none},
      {"large stream comes back to its start", table + 4 * 4, 0, 5 * 512, 300},
      {"large stream leads out of the file", table + 4 * 4, 5'000'000, 5 * 512, 300},
      {"large stream stops early", table + 4 * 4, -1, 5 * 512, 300},
      {"small stream comes back to itself", small_table, 0, 5000, 64},
      {"small sectors lost", directory + 116, -2, 5000, 0},
      {"entry is its own neighbour", small_entry + 68, 2, none, 300},
      {"entry's neighbour is the root", small_entry + 72, 0, 5000, 300},
      {"root without entries", directory + 76, -1, none, none},
  };
  for (const auto& row : cases) {
    SCOPED_TRACE(row.damage);
    // A fresh copy for each row, so that damage doesn't add up.
    byte_vector bytes = intact;
    test::put_i32(bytes, row.position, row.value);
    const opened_file opened(bytes);
    for (const auto& [name, content, left] :
         {std::tuple(u"large", &large, row.large_left), {u"small", &small, row.small_left}}) {
      stored_stream found;
      // Opening isn't checked by itself: where it fails, neither stream may be found.
      ASSERT_EQ(opened.directory.find_stream(name, found), left != none);
      if (left == none) continue;
      // The size comes from the directory entry, so a damaged chain doesn't change it.
      EXPECT_EQ(found.size, content->size());
      EXPECT_EQ(opened.read(found),
                byte_vector(content->begin(), content->begin() + static_cast<std::ptrdiff_t>(left)));
    }
  }
}

TEST(CompoundFile, OpensRealParts) {
  const test::corpus& corpus = test::corpus::get();
  int count = 0;
  for (const std::string& name : corpus.known_files()) {
    if (corpus.fact(name, "file.container") != "compound") continue;
    SCOPED_TRACE(name);
    ++count;
    input_file file;
    ASSERT_EQ(file.open(corpus.path_of(name).string<ug_wchar>()), KELMUG_OK);
    compound_file directory;
    ASSERT_TRUE(directory.open(file));
    stored_stream part, preview;
    ASSERT_TRUE(directory.find_stream(u"UG_PART/UG_PART", part));
    // One byte more than is read stays zero and ends the string.
    char mark[5] = {};
    EXPECT_EQ(part.read_at(file, 2, mark, 4), 4u);
    EXPECT_STREQ(mark, "UGII");
    EXPECT_EQ(part.read_at(file, part.size - 1, mark, 2), 1u);
    // The result is left aside, since only the size is compared with the known fact.
    directory.find_stream(u"images/preview", preview);
    EXPECT_EQ(std::to_string(preview.size), corpus.fact(name, "file.preview_size"));
  }
  if (count == 0) GTEST_SKIP() << test::no_real_parts;
  std::printf("%d compound files read\n", count);
}

}  // namespace
}  // namespace kelmug
