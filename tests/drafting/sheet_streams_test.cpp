// Previews and data of sheets, which part files keep beside the part.
#include <gtest/gtest.h>
#include <zlib.h>

#include <algorithm>
#include <filesystem>
#include <string>
#include <string_view>

#include "drafting/sheet_records.h"

namespace kelmug::test {
namespace {

/// Bytes that can't be packed any smaller.
byte_vector noise(std::size_t size) {
  // The seed is fixed, so each run gets the same bytes. The state wraps around at 32 bits, and its
  // upper eight bits make the next byte.
  byte_vector bytes(size);
  std::uint32_t state = 1;
  for (std::uint8_t& byte : bytes) byte = static_cast<std::uint8_t>((state = state * 1664525 + 1013904223) >> 24);
  return bytes;
}

byte_vector deflated(const byte_vector& bytes) {
  // `compressBound` gives the most that packing can need. `compress` then sets `size` to what it
  // used, and the buffer is cut to that.
  uLongf size = compressBound(static_cast<uLong>(bytes.size()));
  byte_vector packed(size);
  EXPECT_EQ(compress(packed.data(), &size, bytes.data(), static_cast<uLong>(bytes.size())), Z_OK);
  packed.resize(size);
  return packed;
}

/// What stands in front of the data of a sheet.
byte_vector headed(std::string_view sheet, const byte_vector& data) {
  // The length of the name, the name and then the data. This is packed as a whole, so a reader has
  // to unpack the start of a stream to learn which sheet it belongs to.
  byte_builder out;
  out.raw_i32(sheet.size());
  out.characters(sheet);
  out.raw(data);
  return out.take();
}

UG_DRAWING* find_sheet(const opened_part& part, std::string_view name) {
  // The first sheet with the name wins. The test asks only for names that it has added, as its
  // callers use the result without a check.
  for (UG_ENTITY* object : *part.entities(UG_TYPE_DRAWING)) {
    if (object->GetName() == name) return UG_DRAWING::cast(object);
  }
  return nullptr;
}

/// What an operation hands out, and its status.
std::pair<KELMUG_ERROR, byte_vector> bytes_of(UG_DRAWING* sheet,
                                              KELMUG_ERROR (UG_DRAWING::*get)(std::uint32_t&, char*&)) {
  // Starts at a size that no call should leave behind, so that a failed call has to set it to 0
  // itself.
  std::uint32_t size = 77;
  char* bytes = nullptr;
  const KELMUG_ERROR status = (sheet->*get)(size, bytes);
  EXPECT_EQ(bytes == nullptr, status != KELMUG_OK);
  if (!bytes) EXPECT_EQ(size, 0U);
  byte_vector copy(bytes, bytes + size);
  // The caller owns the bytes, so they are copied first and then given back to the library.
  KELMUG::DeleteMemory(bytes);
  return {status, copy};
}

TEST(sheet_streams, come_whole_or_not_at_all) {
  const byte_vector large = noise(3'000'001), small = {1, 2, 3}, preview = {'J', 'P', 'G'};
  const byte_vector blank(2'000'000);  // grows more than most when it is unpacked
  byte_vector changed = deflated(headed("changed", large));
  // One changed bit in the middle can leave the length of the unpacked data right. The checksum at
  // the end of a zlib stream still tells.
  changed[changed.size() / 2] ^= 1;
  byte_vector cut = deflated(headed("cut", large));
  // The start with the name stays whole. The sheet is therefore found, and the status is a failed
  // read and not missing data.
  cut.resize(cut.size() - 100'000);
  for (const part_values& values : {part_values{.version = 33, .kind = container::compound}, {.version = 47}}) {
    SCOPED_TRACE(values.version);
    part_builder made(values);
    // "Sheet 1" is also the start of "Sheet 10", so names have to be compared in full. It comes a
    // second time at the end, as item 7. The sheet "none" gets neither data nor a preview.
    for (const std::string name : {"Sheet 1", "Sheet 10", "blank", "changed", "cut", "none", "named", "Sheet 1"}) {
      add_sheet(made, {.name = name});
    }
    const std::string start = values.version < 34 ? "Drawing QAF/StreamA" : "Drawing QAF/Stream";
    made.add_stream(start + "1", deflated(headed("Sheet 10", small)));
    // Not a packed stream at all. It must not keep the sheets in the streams behind it from being
    // found.
    made.add_stream(start + "2", noise(100));
    made.add_stream(start + "3", deflated(headed("Sheet 1", large)));
    made.add_stream(start + "4", deflated(headed("blank", blank)));
    made.add_stream(start + "5", changed);
    made.add_stream(start + "6", cut);
    made.add_stream("Drawing QAF/of named", deflated(small));
    made.add_stream("images/drawings/Sheet 1/preview", preview);
    // An empty preview counts as none, as the check for "cut" below expects.
    made.add_stream("images/drawings/cut/preview", {});
    const opened_part part(made.build());

    const auto data_of = [&](std::string_view name) {
      return bytes_of(find_sheet(part, name), &UG_DRAWING::GetQafData);
    };
    EXPECT_TRUE(data_of("Sheet 1") == std::pair(KELMUG_OK, large));
    EXPECT_TRUE(data_of("Sheet 10") == std::pair(KELMUG_OK, small));
    EXPECT_TRUE(data_of("blank") == std::pair(KELMUG_OK, blank));
    EXPECT_EQ(data_of("changed").first, KELMUG_READ_FAILED);
    EXPECT_EQ(data_of("cut").first, KELMUG_READ_FAILED);
    EXPECT_EQ(data_of("none").first, KELMUG_SHEET_DATA_NOT_FOUND);
    // Compound files can name a stream after the sheet. Such a one has nothing in front of the data.
    EXPECT_EQ(data_of("named").first, values.version < 34 ? KELMUG_OK : KELMUG_SHEET_DATA_NOT_FOUND);

    // Of two sheets with one name the first has the data.
    UG_DRAWING* second = UG_DRAWING::cast(part.entities(UG_TYPE_DRAWING)->GetItem(7));
    EXPECT_EQ(bytes_of(second, &UG_DRAWING::GetQafData).first, KELMUG_SHEET_DATA_NOT_FOUND);

    const auto preview_of = [&](std::string_view name) {
      return bytes_of(find_sheet(part, name), &UG_DRAWING::GetPreviewImage);
    };
    EXPECT_TRUE(preview_of("Sheet 1") == std::pair(KELMUG_OK, preview));
    for (const char* name : {"Sheet 10", "cut"}) EXPECT_EQ(preview_of(name).first, KELMUG_PREVIEW_NOT_FOUND) << name;

    const temp_folder folder;
    const auto save = [&](std::string_view name, const std::filesystem::path& path, auto write) {
      // The temporary string lives until the end of this statement, so the pointer is good for the
      // whole call.
      return (find_sheet(part, name)->*write)(path.string<ug_wchar>().c_str());
    };
    const std::filesystem::path path = folder.path() / "sheet";
    EXPECT_EQ(save("cut", path, &UG_DRAWING::SaveQafData), KELMUG_READ_FAILED);
    EXPECT_EQ(save("none", path, &UG_DRAWING::SaveQafData), KELMUG_SHEET_DATA_NOT_FOUND);
    EXPECT_EQ(save("none", path, &UG_DRAWING::SavePreviewImage), KELMUG_PREVIEW_NOT_FOUND);
    // None of the three failed calls may leave a file behind, not even an empty one.
    EXPECT_FALSE(std::filesystem::exists(path));
    EXPECT_EQ(save("Sheet 1", path, &UG_DRAWING::SaveQafData), KELMUG_OK);
    EXPECT_TRUE(read_file(path) == large);
    // Writes 3 bytes over the file of 3,000,001, so the old content has to be gone when it is read
    // back.
    EXPECT_EQ(save("Sheet 1", path, &UG_DRAWING::SavePreviewImage), KELMUG_OK);
    EXPECT_EQ(read_file(path), preview);
    // A folder that doesn't exist and a relative path are both refused. The sheet has nothing to
    // save either, so the status shows that the path is checked first.
    for (const std::filesystem::path& wrong : {folder.path() / "missing" / "sheet", std::filesystem::path("sheet")}) {
      EXPECT_EQ(save("none", wrong, &UG_DRAWING::SaveQafData), KELMUG_INVALID_OUTPUT_PATH) << wrong;
      EXPECT_EQ(save("none", wrong, &UG_DRAWING::SavePreviewImage), KELMUG_INVALID_OUTPUT_PATH) << wrong;
    }
  }
}

}  // namespace
}  // namespace kelmug::test
