// The kernel data of bodies as a host gets them.
#include <gtest/gtest.h>

#include <filesystem>
#include <string>
#include <thread>
#include <vector>

#include "geometry/body_records.h"
#include "support/corpus.h"
#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/sha256.h"

namespace kelmug::test {
namespace {

namespace fs = std::filesystem;

// Checks that the kernel data of a body reaches the host byte for byte, as blocks, as one buffer
// and as files. The fixture builds a part with five bodies, opens it and finds each body by its
// partition number. Calls fill the output fields of the fixture, and taken() then copies and
// releases what they were given, so that the fields can be used for the next call. Failures are
// checked for what they leave behind, on disk and in the outputs. The last test needs no fixture
// and compares sizes and hashes with those known of real files.
constexpr std::string_view file_header =
    "**ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz**\n**PART1;\n**END_OF_HEADER**\n";

// What an exported file should hold: the fixed header, then the data unchanged.
byte_vector with_header(const byte_vector& data) {
  byte_builder out;
  out.characters(file_header);
  out.raw(data);
  return out.take();
}

/// Blocks that the library handed out, joined. Releases them.
byte_vector taken(std::int32_t count, std::int32_t* sizes, std::uint8_t** chunks) {
  byte_vector all;
  for (std::int32_t i = 0; i < count; ++i) {
    all.insert(all.end(), chunks[i], chunks[i] + sizes[i]);
    // The blocks have to go before the array that holds their addresses, and the sizes are needed
    // until the last block is copied.
    KELMUG::DeleteMemory(chunks[i]);
  }
  KELMUG::DeleteMemory(sizes);
  KELMUG::DeleteMemory(chunks);
  return all;
}
// The same for a single buffer, copied before it is released.
byte_vector taken(std::int32_t size, std::uint8_t* buffer) {
  const byte_vector all(buffer, buffer + size);
  KELMUG::DeleteMemory(buffer);
  return all;
}

class body_data : public testing::Test {
 protected:
  /// A part with a plain body, one of a partition, one with a second section, one that shares its data, and a damaged one.
  static byte_vector build() {
    part_builder part({.version = 47});
    // The stored header text goes on after the header, but the file written for partition 21 is
    // expected to have the header alone.
    const std::string header = std::string(file_header) + "and more";
    const std::vector<std::pair<int, int>> shared = {{20, 73}, {23, 99}};
    byte_vector damaged = kernel_area{.main = transmit_data(words_of_parts, 3 << 19), .is_deflated = true}.bytes();
    // Zeros 900 bytes from 1000 before the end. The front of the compressed data stays intact, as
    // do the last 100 bytes.
    std::fill_n(damaged.end() - 1000, 900, std::uint8_t{0});
    part.add_area(20, 10, kernel_area{.main = plain_, .format = 5, .bodies = shared}.bytes());
    part.add_area(21, 16,
                  kernel_area{.main = partition_, .is_deflated = true, .format = 5, .header_text = header}.bytes());
    part.add_area(22, 10, kernel_area{.main = plain_, .second = mesh_, .is_deflated = true, .format = 5}.bytes());
    // Has no data of its own and must give that of partition 20.
    part.add_area(23, 10, kernel_area{.main = {}, .format = 5, .data_partition = 20}.bytes());
    part.add_area(24, 10, damaged);
    for (const int own : {20, 21, 22, 23, 24})
      part.main().add("UGS::Solid::Body", body_record({.partition = own, .code = own == 22 ? 17 : 1}));
    return part.build();
  }
  // The part is a member with an initializer, so it is built and open before this runs. The
  // pointers belong to it and are valid as long as it is.
  body_data() {
    UG_ITERATOR* bodies = part_.entities(UG_TYPE_BODY);
    for (std::int32_t i = 0; i < bodies->GetCount(); ++i) bodies_.push_back(UG_BODY::cast(bodies->GetItem(i)));
  }
  // Relies on the bodies being listed in the order they were added, one for each partition from 20
  // on: partition 22 is at index 2. at() throws for a number outside the list.
  UG_BODY& body(int partition) { return *bodies_.at(static_cast<std::size_t>(partition - 20)); }
  // Has no extension, since the library adds one or two of its own.
  std::basic_string<ug_wchar> output() const { return (folder_.path() / "body").string<ug_wchar>(); }
  fs::path written(const char* extension) const { return folder_.path() / (std::string("body") + extension); }
  bool wrote_nothing() const { return fs::is_empty(folder_.path()); }

  static const inline byte_vector plain_ = transmit_data(words_of_parts, 3000);
  static const inline byte_vector partition_ = transmit_data(words_of_partition, 3000);
  static const inline byte_vector mesh_ = transmit_data("mesh", 500);
  temp_folder folder_;
  opened_part part_{build()};
  std::vector<UG_BODY*> bodies_;

  // What the operations below fill.
  std::int32_t count_ = -1, count2_ = -1;
  std::int32_t* sizes_ = nullptr;
  std::int32_t* sizes2_ = nullptr;
  std::uint8_t** chunks_ = nullptr;
  std::uint8_t** chunks2_ = nullptr;
  std::uint8_t* buffer_ = nullptr;
  std::uint8_t* buffer2_ = nullptr;
  // Neither 0 nor 1, so that a kind that was never set is noticed.
  std::uint32_t kind_ = 9;
};

TEST_F(body_data, come_as_blocks) {
  // Partition 22 is missing here because these calls refuse a body with a second section.
  // Partition 21 holds partition data and reports kind 1; the others report 0.
  for (const int id : {20, 21, 23}) {
    EXPECT_EQ(body(id).GetParasolidData(0, count_, sizes_, chunks_, kind_), KELMUG_OK) << id;
    EXPECT_EQ(kind_, id == 21 ? 1u : 0u) << id;
    EXPECT_EQ(taken(count_, sizes_, chunks_), id == 21 ? partition_ : plain_) << id;
    EXPECT_EQ(body(id).GetParasolidBufferDefault(count_, buffer_, kind_), KELMUG_OK) << id;
    EXPECT_EQ(taken(count_, buffer_), id == 21 ? partition_ : plain_) << id;
  }
}

TEST_F(body_data, come_with_their_second_section) {
  UG_BODY& with_mesh = body(22);
  EXPECT_EQ(with_mesh.GetParasolidDataEx(0, count_, sizes_, chunks_, count2_, sizes2_, chunks2_, kind_), KELMUG_OK);
  EXPECT_EQ(taken(count_, sizes_, chunks_), plain_);
  EXPECT_EQ(taken(count2_, sizes2_, chunks2_), mesh_);
  EXPECT_EQ(with_mesh.GetParasolidBufferEx(0, count_, buffer_, count2_, buffer2_, kind_), KELMUG_OK);
  EXPECT_EQ(taken(count_, buffer_), plain_);
  EXPECT_EQ(taken(count2_, buffer2_), mesh_);
  // A call without room for the second section fails rather than drop it. It also has to clear the
  // outputs, which still hold the addresses released above.
  EXPECT_EQ(with_mesh.GetParasolidData(0, count_, sizes_, chunks_, kind_), KELMUG_INVALID_BODY_TYPE);
  EXPECT_EQ(count_, 0);
  EXPECT_EQ(sizes_, nullptr);
  EXPECT_EQ(chunks_, nullptr);

  EXPECT_EQ(body(20).GetParasolidBufferEx(0, count_, buffer_, count2_, buffer2_, kind_), KELMUG_OK);
  EXPECT_EQ(taken(count_, buffer_), plain_);
  // Without a second section the extended call succeeds all the same, with size 0 and a null
  // buffer.
  EXPECT_EQ(count2_, 0);
  EXPECT_EQ(buffer2_, nullptr);
}

TEST_F(body_data, are_written_to_files) {
  EXPECT_EQ(body(20).ExportParasolid(output().c_str(), kind_), KELMUG_OK);
  EXPECT_EQ(read_file(written(".x_b")), with_header(plain_));
  // The extension follows the kind of data: .p_b for a partition, .x_b otherwise. The .xmm_bin
  // file appears beside it if there is a second section.
  EXPECT_EQ(body(21).ExportBody(output().c_str(), 0, kind_), KELMUG_OK);
  EXPECT_EQ(kind_, 1u);
  EXPECT_EQ(read_file(written(".p_b")), with_header(partition_));
  EXPECT_FALSE(fs::exists(written(".xmm_bin")));
  EXPECT_EQ(body(22).ExportBody(output().c_str(), 0, kind_), KELMUG_OK);
  EXPECT_EQ(read_file(written(".xmm_bin")), with_header(mesh_));
}

TEST_F(body_data, leave_no_file_after_a_failure) {
  EXPECT_EQ(body(24).ExportParasolid(output().c_str(), kind_), KELMUG_PARASOLID_FAILED);
  EXPECT_EQ(body(22).ExportParasolid(output().c_str(), kind_), KELMUG_INVALID_BODY_TYPE);
  // Has to stand before the directory is created below, which would make the folder count as not
  // empty.
  EXPECT_TRUE(wrote_nothing());
  EXPECT_EQ(body(20).ExportParasolid((folder_.path() / "missing" / "body").string<ug_wchar>().c_str(), kind_),
            KELMUG_INVALID_OUTPUT_PATH);
  fs::create_directory(written(".xmm_bin"));  // in the way of the second file
  EXPECT_EQ(body(22).ExportBody(output().c_str(), 0, kind_), KELMUG_INVALID_OUTPUT_PATH);
  // The first file could be written, but it must not stay behind without the second.
  EXPECT_FALSE(fs::exists(written(".x_b")));
}

TEST_F(body_data, of_one_body_alone_take_a_kernel) {
  // The 1 asks for this body without those it shares its data with. Partition 23 shares with 20,
  // so a kernel would have to take them apart.
  EXPECT_EQ(body(23).GetParasolidData(1, count_, sizes_, chunks_, kind_), KELMUG_NO_KERNEL);
  EXPECT_EQ(body(23).ExportBody(output().c_str(), 1, kind_), KELMUG_NO_KERNEL);
  // This one has its data for itself.
  EXPECT_EQ(body(21).GetParasolidBuffer(1, count_, buffer_, kind_), KELMUG_OK);
  EXPECT_EQ(taken(count_, buffer_), partition_);
}

TEST_F(body_data, can_be_read_by_several_threads) {
  std::vector<std::thread> threads;
  for (int i = 0; i < 4; ++i) {
    threads.emplace_back([this, i] {
      // Each thread has its own folder and its own outputs, because the file names are the same
      // and the fields of the fixture would be shared. What they share on purpose is the open
      // part.
      const temp_folder folder;
      for (const int id : {20, 21, 22, 23}) {
        std::int32_t size, size2;
        std::uint8_t* data;
        std::uint8_t* data2;
        std::uint32_t kind;
        EXPECT_EQ(body(id).GetParasolidBufferEx(0, size, data, size2, data2, kind), KELMUG_OK);
        EXPECT_EQ(taken(size, data), id == 21 ? partition_ : plain_) << i;
        KELMUG::DeleteMemory(data2);
        EXPECT_EQ(body(id).ExportBody((folder.path() / "body").string<ug_wchar>().c_str(), 0, kind), KELMUG_OK);
      }
    });
  }
  // The threads use the fixture, so they must end before it is destroyed.
  for (std::thread& thread : threads) thread.join();
}

TEST(body_data_of_real_files, agree_with_those_of_real_files) {
  const corpus& real = corpus::get();
  if (real.known_files().empty()) GTEST_SKIP() << no_real_parts;
  int compared = 0;
  for (const std::string& file : real.known_files()) {
    const opened_part part(real.path_of(file));
    UG_ITERATOR* bodies = part ? part.entities(UG_TYPE_BODY) : nullptr;
    // A part that didn't open has no list, and the loop is passed over. The count at the end still
    // requires at least one comparison.
    for (std::int32_t i = 0; bodies && i < bodies->GetCount(); ++i) {
      const std::string key = "body." + std::to_string(i) + ".partition_";
      const std::string& hash = real.fact(file, key + "sha256");
      if (hash.empty()) continue;
      std::int32_t size;
      std::uint8_t* data;
      std::uint32_t kind;
      EXPECT_EQ(UG_BODY::cast(bodies->GetItem(i))->GetParasolidBuffer(0, size, data, kind), KELMUG_OK)
          << file << " " << i;
      EXPECT_EQ(std::to_string(size), real.fact(file, key + "size")) << file << " " << i;
      EXPECT_EQ(sha256({data, static_cast<std::size_t>(size)}), hash) << file << " " << i;
      KELMUG::DeleteMemory(data);
      ++compared;
    }
  }
  EXPECT_GT(compared, 0);
}

}  // namespace
}  // namespace kelmug::test
