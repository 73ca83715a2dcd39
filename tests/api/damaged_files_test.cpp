// Damaged files: every question ends in a status.
#include <gtest/gtest.h>

#include <ctime>
#include <random>
#include <string>

#include "api/answers.h"
#include "api/assembly_records.h"
#include "support/part_builder.h"
#include "support/temp_folder.h"

namespace kelmug::test {
namespace {

// Two instances refer to two different files, so the whole part answers with two children. The
// reference set and the preview give other questions something to read as well.
part_builder assembly(const part_values& values) {
  part_builder part(values);
  segment_builder& store = part.assembly();
  const char* instance = values.version < 25 ? "OCC_instance" : "UGS::OCC::BasicInstance";
  store.add(instance, instance_record(store.refer_to(1, store.external_file("wheel.prt", "D:\\cars"))));
  store.add(instance, instance_record(store.refer_to(2, store.external_file("axle.prt"))));
  part.main().add("UGS::ES_base_reference_set", reference_set_record("MODEL"));
  part.add_stream("images/preview", byte_vector(100, 7));
  return part;
}

const part_values damaged_parts[] = {
    {.version = 24}, {.version = 32, .kind = container::compound}, {.version = 47, .format = {.packed = true}}};

TEST(inspector_damage, a_file_cut_at_any_length_ends_in_a_status) {
  const temp_folder folder;
  for (const part_values& values : damaged_parts) {
    const byte_vector whole = assembly(values).build();
    EXPECT_EQ(answers(folder.write("part.prt", whole)).children.value.size(), 2u);
    // Below 64 bytes the step is 1; from there it grows with the size, to 2 at 64 and 101 at
    // 6,400, so that a large file needs few more rounds than a small one.
    for (std::size_t size = 0; size < whole.size(); size += 1 + size / 64) {
      const byte_vector cut(whole.begin(), whole.begin() + static_cast<std::ptrdiff_t>(size));
      const answers found(folder.write("part.prt", cut));
      // Which status comes out depends on what the cut took, so none is named. The two questions
      // only have to agree on it.
      EXPECT_EQ(found.validity, found.version.status);
    }
  }
}

TEST(inspector_damage, changed_bytes_end_in_a_status) {
  const temp_folder folder;
  // The fixed seed brings the same damage in each run, so a round that fails can be repeated.
  std::mt19937 random(1);
  for (const part_values& values : damaged_parts) {
    for (int round = 0; round < 500; ++round) {
      // Before the data go into their container, so that its hash fits them.
      const byte_vector bytes = assembly(values).build([&](byte_vector& data) {
        for (int change = 0; change < 3; ++change) data[random() % data.size()] = static_cast<std::uint8_t>(random());
      });
      const answers found(folder.write("part.prt", bytes));
      EXPECT_EQ(found.validity, found.version.status);
    }
  }
}

TEST(inspector_damage, a_long_chain_of_classes_takes_no_time) {
  // Class 20 gets 21 as its parent, and so on up to 32,699, which has none. Following the whole
  // chain anew for each class would take about 534 million steps.
  constexpr int first = 20, longest = 32'700;
  part_builder part({.version = 32, .kind = container::plain});
  for (const char* base : {"UGS::OM::TaggedObject", "UGS::OM::SubObject", "UGS::OM::StorableObject",
                           "UGS::OM::MethodicObject", "UGS::RM_entity", "UGS::OM::VersionedObject"}) {
    part.main().class_named(base);
  }
  // They start with an ordinary parent; the chain is written over the finished data below.
  for (int i = 0; i < longest; ++i) part.main().class_named("C" + std::to_string(i)).parent = "UGS::OM::MethodicObject";
  const byte_vector bytes = part.build([&](byte_vector& data) {
    for (int i = first; i < longest; ++i) {
      // An entry takes two bytes, so the parent of class 20 stands 40 bytes after the start of the
      // table.
      const std::size_t parent = part.main().places().classes + 2 * static_cast<std::size_t>(i);
      put_u16(data, parent, i + 1 < longest ? i + 1 : -1);
    }
  });
  const temp_folder folder;
  const std::clock_t start = std::clock();  // of the processor, so that a busy machine doesn't count
  EXPECT_EQ(answers(folder.write("part.prt", bytes)).reference_sets.status, KELMUG_FILE_CORRUPTED);
  EXPECT_LT(std::clock() - start, 2 * CLOCKS_PER_SEC);
}

}  // namespace
}  // namespace kelmug::test
