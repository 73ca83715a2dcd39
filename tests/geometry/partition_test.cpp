// Kernel data as part files store them, and what damaged ones lead to.
#include "geometry/partition.h"

#include <gtest/gtest.h>

#include "geometry/body_records.h"
#include "geometry/part_bodies.h"
#include "geometry/solid.h"
#include "part/part.h"
#include "support/opened_part.h"
#include "support/part_builder.h"

namespace kelmug::test {
namespace {

constexpr int id = 20;
constexpr std::size_t megabyte = 1 << 20;

part_bodies& bodies_of(const opened_part& part) {
  // The cast leads from the public interface to the part behind it, whose data the tests look
  // into.
  return static_cast<ug_part*>(part.operator->())->data<part_bodies>();
}

// The area is stored under the number id, by which the tests find the partition again.
opened_part part_with(const byte_vector& area, part_values values = {.version = 47}) {
  part_builder part(values);
  part.add_area(id, 10, area);
  return opened_part(part.build());
}

// The pieces joined together, and the size of each, so that a test can check content and division
// separately.
struct result {
  KELMUG_ERROR error = KELMUG_OK;
  byte_vector bytes = {};
  std::vector<std::size_t> sizes = {};
  std::uint32_t kind = 0;
};

result read(ug_ps_partition& partition, bool second = false) {
  transmit_chunks data;
  try {
    second ? partition.copy_second_section(data) : partition.copy_main_data(data);
  } catch (const read_error& error) {
    // A failure leaves out the pieces that were copied before it, so bytes is empty whenever error
    // is set.
    return {.error = error.code()};
  }
  result all = {.kind = data.kind()};
  for (const transmit_chunks::chunk& chunk : data.chunks()) {
    all.bytes.insert(all.bytes.end(), chunk.bytes.get(), chunk.bytes.get() + chunk.size);
    all.sizes.push_back(chunk.size);
  }
  return all;
}

result read_only_one(const byte_vector& area) {
  const opened_part part = part_with(area);
  // The result has its own copy of the bytes, so it may outlive the part, which closes here.
  return read(*bodies_of(part).find_partition(id));
}

TEST(partition, reads_every_layout) {
  const byte_vector main = transmit_data(words_of_parts, 5000), second = transmit_data("facets", 700);
  for (const bool big_endian : {false, true}) {
    for (const bool is_deflated : {false, true}) {
      for (int format = 0; format <= 5; ++format) {
        const std::string which =
            "format " + std::to_string(format) + (is_deflated ? ", deflated" : "") + (big_endian ? ", swapped" : "");
        kernel_area area = {.main = main, .is_deflated = is_deflated, .format = format, .header_text = "**ABC\n"};
        // Only formats 4 and 5 store a size for the second section. Below them area.second stays
        // empty, and reading it must give no bytes.
        if (format >= 4) area.second = second;
        const opened_part part =
            part_with(area.bytes(big_endian), {.version = 30, .format = {.big_endian = big_endian}});
        ASSERT_TRUE(part) << which;
        ug_ps_partition* partition = bodies_of(part).find_partition(id);
        ASSERT_TRUE(partition) << which;
        EXPECT_EQ(read(*partition).bytes, main) << which;
        EXPECT_EQ(partition->read_header_text(), "**ABC\n") << which;
        EXPECT_EQ(read(*partition, true).bytes, area.second) << which;
      }
    }
  }
}

TEST(partition, hands_out_large_data_in_pieces) {
  const byte_vector main = transmit_data(words_of_partition, 2 * megabyte + megabyte / 2);
  const result plain = read_only_one(kernel_area{.main = main}.bytes());
  EXPECT_EQ(plain.bytes, main);
  // 2.5 megabytes make two full pieces and a half one.
  EXPECT_EQ(plain.sizes, (std::vector<std::size_t>{megabyte, megabyte, megabyte / 2}));
  // The kind is 1 because the data begin with the words of a partition.
  EXPECT_EQ(plain.kind, 1u);

  // The last stored piece may hold nothing but the end of the stream.
  for (const std::size_t cut : {0u, 3u}) {
    byte_vector fitting = main;
    byte_vector stored = deflated(fitting);
    // The noise hardly shrinks, so the stored size follows the plain one almost byte for byte.
    // Were 2,621,440 plain bytes stored as 2,622,140, the excess over two megabytes would be
    // 524,988, and 2,096,452 plain bytes would remain, plus cut. The stream then ends close to the
    // border between two stored pieces.
    fitting.resize(fitting.size() - (stored.size() - 2 * megabyte) + cut);
    const result inflated = read_only_one(kernel_area{.main = fitting, .is_deflated = true}.bytes());
    EXPECT_EQ(inflated.bytes, fitting) << cut;
    EXPECT_EQ(inflated.kind, 1u);
    // A stored piece that yields no data must not become an empty chunk.
    for (const std::size_t size : inflated.sizes) EXPECT_TRUE(size > 0 && size <= megabyte);
  }
}

TEST(partition, fails_on_damaged_data) {
  const byte_vector main = transmit_data(words_of_parts, 3000);
  const kernel_area plain = {.main = main}, packed = {.main = main, .is_deflated = true};
  const kernel_area with_second = {.main = main, .second = main, .is_deflated = true, .format = 4};
  const auto damaged = [](byte_vector bytes, std::size_t position, int value) {
    put_i32(bytes, position, value);
    return bytes;
  };
  // Positions in the area. The flags take bytes 0 to 3 and the main size 4 to 7. With a format,
  // four more bytes and two for the format follow, which puts the second size of format 4 at 14.
  // Format 5 has more in between.
  constexpr std::size_t main_size = 4, second_size = 14;
  EXPECT_EQ(read_only_one(kernel_area{.main = {}}.bytes()).error, KELMUG_PARASOLID_FAILED);
  // The size reaches far beyond the end of the area.
  EXPECT_EQ(read_only_one(damaged(plain.bytes(), main_size, 1 << 30)).error, KELMUG_PARASOLID_FAILED);
  // The noise takes more than 2000 bytes even when deflated, so the stream breaks off before its
  // end.
  EXPECT_EQ(read_only_one(damaged(packed.bytes(), main_size, 2000)).error, KELMUG_PARASOLID_FAILED);
  // Changes four bytes inside the stream while the sizes stay right. A zlib stream ends with a
  // checksum of the plain data, which reveals what inflating alone may not.
  EXPECT_EQ(read_only_one(damaged(packed.bytes(), 1000, 0)).error, KELMUG_PARASOLID_FAILED);
  // It is the main data that are read here: a wrong size of the second section makes them fail as
  // well.
  EXPECT_EQ(read_only_one(damaged(with_second.bytes(), second_size, 1 << 30)).error, KELMUG_PARASOLID_FAILED);

  // Nothing in the second section begins as data do.
  const kernel_area lost = {.main = main, .second = byte_vector(100, 'x'), .format = 4};
  const opened_part part = part_with(lost.bytes());
  EXPECT_EQ(read(*bodies_of(part).find_partition(id), true).error, KELMUG_PARASOLID_FAILED);
}

TEST(partition, ends_before_data_fill_the_memory) {
  // Zeros deflate to almost nothing, so they set how far the data grow. About nine times the
  // stored size passes for large data and eleven times doesn't. Small data may grow by a far
  // larger factor, up to a limit between 60,100 and 100,100 bytes.
  const struct {
    std::size_t noise;
    std::size_t zeros;
    KELMUG_ERROR expected;
  } cases[] = {{100, 60'000, KELMUG_OK},
               {100, 100'000, KELMUG_PARASOLID_FAILED},
               {megabyte, 8 * megabyte, KELMUG_OK},
               {megabyte, 10 * megabyte, KELMUG_PARASOLID_FAILED}};
  for (const auto& [noise, zeros, expected] : cases) {
    byte_vector main = transmit_data(words_of_parts, noise);
    main.resize(noise + zeros);
    const opened_part part = part_with(kernel_area{.main = main, .is_deflated = true}.bytes());
    ug_ps_partition& partition = *bodies_of(part).find_partition(id);
    // The second read must end like the first, so neither success nor failure may leave anything
    // in the partition that changes the next result.
    for (int time = 1; time <= 2; ++time) {
      const result data = read(partition);
      EXPECT_EQ(data.error, expected) << noise << ", time " << time;
      if (expected == KELMUG_OK) EXPECT_EQ(data.bytes, main) << noise << ", time " << time;
    }
  }
}

TEST(partition, ends_at_any_length) {
  const kernel_area whole = {.main = transmit_data(words_of_parts, 100),
                             .is_deflated = true,
                             .format = 5,
                             .sub_partitions = {id, 7},
                             .bodies = {{id, 1}, {8, 2}}};
  const byte_vector bytes = whole.bytes();
  // Behind the data come 12 bytes of filling and the end mark. The data can be read without them.
  const std::size_t end_of_data = bytes.size() - 16;
  for (std::size_t size = 0; size < bytes.size(); ++size) {
    const opened_part part = part_with({bytes.begin(), bytes.begin() + static_cast<std::ptrdiff_t>(size)});
    ug_ps_partition* partition = bodies_of(part).find_partition(id);
    // Runs outside of any try block, so an exception from a body map that is cut short would fail
    // the test. Even an area of size 0 must have a partition.
    partition->read_body_map();
    EXPECT_EQ(read(*partition).error, size < end_of_data ? KELMUG_PARASOLID_FAILED : KELMUG_OK) << size;
  }
}

TEST(partition, knows_which_bodies_share_its_data) {
  // Partition 20 holds the data of three bodies, and one of them has a subordinate partition.
  part_builder builder({.version = 47});
  const byte_vector main = transmit_data(words_of_parts, 100);
  const std::vector<std::pair<int, int>> shared = {{22, 300}, {20, 73}, {21, 218}, {30, 400}};
  builder.add_area(20, 13, kernel_area{.main = main, .format = 5, .bodies = shared}.bytes());
  builder.add_area(21, 10, kernel_area{.main = {}, .format = 5, .data_partition = 20}.bytes());
  builder.add_area(22, 10,
                   kernel_area{.main = {}, .format = 5, .data_partition = 20, .sub_partitions = {23, 99}}.bytes());
  builder.add_area(23, 10, kernel_area{.main = main, .format = 5}.bytes());
  builder.add_area(30, 10, kernel_area{.main = main, .format = 5}.bytes());
  // The bodies are added in another order than the areas and the shared list, so the results can't
  // depend on a common order. Partition 30 gets no body.
  for (const int own : {21, 20, 22, 23}) builder.main().add("UGS::Solid::Body", body_record({.partition = own}));
  const opened_part opened(builder.build());
  ASSERT_TRUE(opened);

  part_bodies& bodies = bodies_of(opened);
  constexpr struct {
    int id;
    int holder;
    int offset;
    std::uint32_t kernel_id;
  } expected[] = {{20, 20, 0, 73}, {21, 20, 73, 218}, {22, 20, 218, 300}, {23, 23, 218, 300}};
  // By kernel number the bodies are 73, 218, 300 and 400. The offset is the number before a body's
  // own: 0 for partition 20, 73 for 21 and 218 for 22. Partition 23 lies below 22 and takes over
  // its 218 and 300, but holds its own data. The 99 in the list of 22 has no area and is passed
  // over.
  for (const auto& row : expected) {
    ug_ps_partition& partition = *bodies.find_partition(row.id);
    EXPECT_EQ(partition.find_data_partition()->get_id(), row.holder) << row.id;
    EXPECT_EQ(bodies.find_solid(row.id)->GetBodyId(), row.holder) << row.id;
    EXPECT_EQ(partition.get_identifier_offset(), row.offset) << row.id;
    EXPECT_EQ(partition.get_kernel_body_id(), row.kernel_id) << row.id;
  }
  // Partition 30 belongs to no body.
  EXPECT_EQ(bodies.find_partition(20)->get_entries(), (std::vector<std::int32_t>{22, 20, 21, 23}));
}

TEST(partition, has_room_for_those_below_a_body_only_where_that_is) {
  constexpr std::size_t below = 10'000;
  part_builder builder({.version = 47});
  // Names itself 10,000 times as subordinate. No body uses this partition, but the three below
  // list it among those that share their data.
  builder.add_area(20, 10, kernel_area{.main = {}, .format = 5, .sub_partitions = std::vector<int>(below, 20)}.bytes());
  for (const int own : {21, 22, 23}) {
    builder.add_area(own, 10, kernel_area{.main = {}, .format = 5, .bodies = {{20, 1}}}.bytes());
    builder.main().add("UGS::Solid::Body", body_record({.partition = own}));
  }
  const opened_part opened(builder.build());
  ASSERT_TRUE(opened);
  std::size_t room = 0;
  for (const int own : {21, 22, 23}) room += bodies_of(opened).find_partition(own)->get_entries().capacity();
  // If each of the three reserved room for the whole list, they would have 30,000 entries
  // together.
  EXPECT_LT(room, 2 * below);
}

TEST(partition, ends_where_partitions_send_on_in_a_circle) {
  part_builder builder({.version = 47});
  // 20 and 21 point to each other, and 22 points to a partition that isn't there. Both searches
  // must end with null, the first one instead of running on forever.
  builder.add_area(20, 10, kernel_area{.main = {}, .format = 2, .data_partition = 21}.bytes());
  builder.add_area(21, 10, kernel_area{.main = {}, .format = 2, .data_partition = 20}.bytes());
  builder.add_area(22, 10, kernel_area{.main = {}, .format = 2, .data_partition = 99}.bytes());
  const opened_part opened(builder.build());
  for (const int first : {20, 21, 22}) {
    ug_ps_partition* partition = bodies_of(opened).find_partition(first);
    partition->read_body_map();
    EXPECT_EQ(partition->find_data_partition(), nullptr);
  }
}

}  // namespace
}  // namespace kelmug::test
