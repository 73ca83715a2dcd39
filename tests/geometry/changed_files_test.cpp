// What stays in the file is read when a host asks for it, and by then the file can be gone or another one.
#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>

#include "geometry/body_records.h"
#include "support/opened_part.h"
#include "support/part_builder.h"

namespace kelmug::test {
namespace {

namespace fs = std::filesystem;
using namespace std::chrono_literals;

// Checks that data read late comes from the very file that was opened. The fixture writes a part,
// opens it, and has another one of the same size at hand. The tests then move, replace or
// overwrite the file before they ask for the data of the body, and expect either the first data or
// nothing.
const byte_vector own_data = transmit_data(words_of_parts, 3000);

/// By release: each kind of container.
struct changed_files : testing::TestWithParam<int> {
  /// A part with one body.
  static byte_vector part_of(const byte_vector& data) {
    const int version = GetParam();
    const auto kind = version < 32 ? container::plain : version < 34 ? container::compound : container::named_streams;
    part_builder part({.version = version, .kind = kind});
    part.add_area(20, 10, kernel_area{.main = data}.bytes());
    part.main().add("UGS::Solid::Body", body_record({.partition = 20}));
    return part.build();
  }
  byte_vector data_of_body() const {
    std::int32_t size = 0;
    std::uint8_t* buffer = nullptr;
    std::uint32_t kind = 0;
    UG_BODY* body = UG_BODY::cast(part.entities(UG_TYPE_BODY)->GetItem(0));
    const KELMUG_ERROR error = body->GetParasolidBufferDefault(size, buffer, kind);
    // A failed call must leave a null buffer and size 0, which gives an empty vector below.
    EXPECT_EQ(error, buffer ? KELMUG_OK : KELMUG_PARASOLID_FAILED);
    const byte_vector copy(buffer, buffer + size);
    KELMUG::DeleteMemory(buffer);
    return copy;
  }

  // Members are initialized in this order, and each needs the one before: the folder, the file in
  // it, the open part.
  const temp_folder folder;
  const fs::path path = [this] {
    const fs::path written = folder.write("part.prt", part_of(own_data));
    // Set back an hour so that a file written later in the test has another time even where clocks
    // are coarse. The size can't tell them apart.
    fs::last_write_time(written, fs::last_write_time(written) - 1h);
    return written;
  }();
  const opened_part part{path};
  const byte_vector other = part_of(transmit_data(words_of_partition, 3000));  // of the same size
};

TEST_P(changed_files, give_nothing_while_they_are_away) {
  ASSERT_TRUE(part);
  UG_FEATURES* features = nullptr;
  fs::rename(path, folder.path() / "away.prt");
  EXPECT_EQ(data_of_body(), byte_vector());
  EXPECT_EQ(part->GetFeatures(features), KELMUG_READ_FAILED);
  // The status follows the last read: it fails with the file away and recovers once it is back.
  EXPECT_EQ(part->GetLoadStatus(), KELMUG_READ_FAILED);
  fs::rename(folder.path() / "away.prt", path);
  EXPECT_EQ(data_of_body(), own_data);
  EXPECT_EQ(part->GetFeatures(features), KELMUG_OK);
  EXPECT_EQ(part->GetLoadStatus(), KELMUG_OK);
}

TEST_P(changed_files, never_give_what_is_in_another_one) {
  ASSERT_TRUE(part);
  EXPECT_EQ(data_of_body(), own_data);
  fs::rename(path, folder.path() / "old.prt");
  folder.write("part.prt", other);
  EXPECT_EQ(data_of_body(), byte_vector());
}

TEST_P(changed_files, never_give_what_was_written_over_them) {
  ASSERT_TRUE(part);
  // Here the path stays and the contents change, while above another file takes the path.
  write_file(path, other);
  EXPECT_EQ(data_of_body(), byte_vector());
}

// 30 gives a plain container, 32 a compound one and 47 one with named streams.
INSTANTIATE_TEST_SUITE_P(of_each_kind, changed_files, testing::Values(30, 32, 47));

}  // namespace
}  // namespace kelmug::test
