/*
 * Makes one compound file out of streams of many sizes with make_compound_file, then opens it with
 * the reader and compares each stream's size and bytes. Writer and reader are thus checked against
 * each other.
 */
#include "platform/compound_file_writer.h"

#include <gtest/gtest.h>

#include "platform/compound_file.h"
#include "support/temp_folder.h"

namespace kelmug {
namespace {

TEST(CompoundFileWriter, MakesFilesFromWhichEveryStreamCanBeRead) {
  // Short and long streams, and one that is too long for the table of sectors to be listed in the header.
  const std::size_t sizes[] = {0, 1, 64, 65, 4095, 4096, 4097, 8'000'000};
  std::vector<new_stream> streams;
  for (const std::size_t size : sizes) {
    new_stream& stream = streams.emplace_back();
    for (const char digit : std::to_string(size)) stream.name += static_cast<char16_t>(digit);
    // The size is added to each byte, so that streams start differently: that of 64 bytes with 64,
    // that of 65 with 65. Mixed-up contents would show.
    for (std::size_t i = 0; i < size; ++i) stream.bytes.push_back(static_cast<std::uint8_t>(i + i / 64 * 7 + size));
  }
  const test::temp_folder folder;
  input_file file;
  ASSERT_EQ(file.open(folder.write("file", make_compound_file(streams)).string<ug_wchar>()), KELMUG_OK);
  compound_file written;
  ASSERT_TRUE(written.open(file));
  for (const new_stream& stream : streams) {
    stored_stream found;
    ASSERT_TRUE(written.find_stream(stream.name, found)) << stream.bytes.size();
    ASSERT_EQ(found.size, stream.bytes.size());
    std::vector<std::uint8_t> bytes(stream.bytes.size());
    EXPECT_EQ(found.read_at(file, 0, bytes.data(), bytes.size()), bytes.size());
    EXPECT_EQ(bytes, stream.bytes) << stream.bytes.size();
  }
}

}  // namespace
}  // namespace kelmug
