// What the library has a host's kernel do. The kernel here is a small one that notes how it is called.
#include "geometry/kernel_extraction.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <string>

#include "geometry/body_records.h"
#include "geometry/part_bodies.h"
#include "part/part.h"
#include "support/opened_part.h"
#include "support/part_builder.h"

namespace kelmug::test {
namespace {

using node = PS_TRANSMIT_DATA;

// What the functions below share. A test sets the failing place before it calls the library and
// reads the calls and the data afterwards.
struct fake_kernel {
  std::string calls = {};  // in order, by their places in the table
  byte_vector received = {};
  // No place has the number -1, so by default nothing fails.
  int failing = -1;        // a place
  int failures = 1 << 20;  // until it works
  // Goes up with each block that give_tags() or transmit() hands out and down with each release.
  // The fixture expects zero at the end of a test.
  int blocks = 0;          // that the library still has
};
// Global, because the table takes plain function pointers, which can't carry an object along.
fake_kernel kernel;

int note(int place) {
  kernel.calls += (kernel.calls.empty() ? "" : " ") + std::to_string(place);
  // The counter only goes down when the failing place is called. With failures = 1 the first call
  // there gives 1 and the next one 0, as the counter has reached zero by then.
  return place == kernel.failing && kernel.failures-- > 0 ? 1 : 0;
}

int give_tags(int place, std::vector<std::uint32_t> values, std::uint32_t* count, std::uint32_t** tags) {
  // A failing call hands out no block and leaves the outputs alone, so the library has nothing to
  // release after it.
  if (const int error = note(place)) return error;
  *count = static_cast<std::uint32_t>(values.size());
  *tags = new std::uint32_t[values.size()];
  std::ranges::copy(values, *tags);
  ++kernel.blocks;
  return 0;
}

void take_data(const node* first) {
  // Joins the pieces in the order of the chain, so that a test can compare them with the stored
  // data as a whole.
  for (const node* next = first; next; next = next->next) {
    kernel.received.insert(kernel.received.end(), next->bytes, next->bytes + next->size);
  }
}

// Parts 1 and 2; in part 1 the bodies 10 and 11 and the edges 30 to 32. The identifier of each is its tag + 100.
int receive_parts(node* first, int format, std::uint32_t* count, std::uint32_t** parts) {
  EXPECT_EQ(format, 18222);
  take_data(first);
  return give_tags(43, {1, 2}, count, parts);
}
int receive_partition(node* first, int format, std::uint32_t* partition) {
  EXPECT_EQ(format, 18222);
  take_data(first);
  *partition = 5;
  return note(50);
}
int list_parts(std::uint32_t partition, std::uint32_t* count, std::uint32_t** parts) {
  EXPECT_EQ(partition, 5u);
  return give_tags(47, {1}, count, parts);
}
int list_bodies(std::uint32_t part, std::uint32_t* count, std::uint32_t** bodies) {
  EXPECT_EQ(part, 1u);
  return give_tags(59, {10, 11}, count, bodies);
}
int list_edges(std::uint32_t part, std::uint32_t* count, std::uint32_t** edges) {
  EXPECT_EQ(part, 1u);
  return give_tags(10, {30, 31, 32}, count, edges);
}
// Body 10 gets the identifier 110 and edge 31 gets 131. Tests name bodies and edges by these
// identifiers, not by the tags.
int identify(std::uint32_t tag, std::uint32_t* identifier) {
  *identifier = tag + 100;
  return note(21);
}
int list_faces(std::uint32_t edge, std::uint32_t* count, std::uint32_t** faces) {
  // The faces of edge 30 have one value, those of 31 have two; 32 has one face.
  return give_tags(15, edge == 32 ? std::vector<std::uint32_t>{40} : std::vector<std::uint32_t>{40, edge + 11}, count,
                   faces);
}
// Edge 30 has the faces 40 and 41 with the values 7 and 7, edge 31 the faces 40 and 42 with 7 and
// 8.
int value_of_face(std::uint32_t face, std::uint32_t* value, std::uint8_t* flag) {
  *value = face == 42 ? 8 : 7;
  *flag = 0;
  return note(25);
}
int transmit(int count, std::uint32_t* bodies, int format, int last, node** first) {
  EXPECT_EQ(count, 1);
  EXPECT_EQ(format, 18222);
  EXPECT_EQ(last, 0);
  if (const int error = note(46)) return error;
  // Static, because the library reads the chain after this function has returned. The next
  // transmission overwrites it, and release_data() has no memory to free.
  static std::uint8_t data[4];
  static node nodes[2];
  std::fill_n(data, 4, static_cast<std::uint8_t>(*bodies));
  // Four bytes with the body's tag, split into pieces of 3 and 1, so that a reader has to follow
  // the chain.
  nodes[1] = {nullptr, 1, data + 3};
  nodes[0] = {&nodes[1], 3, data};
  *first = nodes;
  ++kernel.blocks;
  return 0;
}
int recover(int count, std::uint32_t*) {
  EXPECT_EQ(count, 1);
  return note(60);
}
int release_data(node*) {
  --kernel.blocks;
  return 0;
}
int release_tags(void* tags) {
  delete[] static_cast<std::uint32_t*>(tags);
  --kernel.blocks;
  return 0;
}

PS_COMPONENT table() {
  PS_COMPONENT all = {};
  // The cast drops the function's type. A caller must cast back to exactly that type before the
  // call.
  const auto set = [&](int place, auto* function) { all.entries[place] = reinterpret_cast<void (*)()>(function); };
  set(10, &list_edges);
  set(15, &list_faces);
  set(21, &identify);
  set(25, &value_of_face);
  set(35, &release_data);
  set(36, &release_tags);
  set(43, &receive_parts);
  set(46, &transmit);
  set(47, &list_parts);
  set(50, &receive_partition);
  set(59, &list_bodies);
  set(60, &recover);
  return all;
}

// Every test starts with a fresh kernel and a registered table, and ends with the check that the
// library has released each block.
class kernel_extraction : public testing::Test {
 protected:
  kernel_extraction() : part_(build()) {
    kernel = {};
    KELMUG::RegisterPSComponent(table());
  }
  ~kernel_extraction() override { EXPECT_EQ(kernel.blocks, 0); }

  // Area 20 holds the data of two bodies. Partition 22 has none of its own and points to 20, where
  // its body goes by 999, an identifier this kernel doesn't know. Area 21 holds a whole partition
  // instead of parts.
  static byte_vector build() {
    part_builder part({.version = 47});
    part.add_area(20, 13, kernel_area{.main = bodies_, .format = 5, .bodies = {{20, 110}, {22, 999}}}.bytes());
    part.add_area(21, 16, kernel_area{.main = partition_}.bytes());
    part.add_area(22, 10, kernel_area{.main = {}, .format = 5, .data_partition = 20}.bytes());
    for (const int own : {20, 22}) part.main().add("UGS::Solid::Body", body_record({.partition = own}));
    return part.build();
  }
  // The partition must exist, as the pointer isn't checked.
  ug_ps_partition& stored(int id) {
    return *static_cast<ug_part*>(part_.operator->())->data<part_bodies>().find_partition(id);
  }
  KELMUG_ERROR cut_out(int id, std::uint32_t body) {
    try {
      cut_out_body(stored(id), body, result_);
    } catch (const read_error& error) {
      return error.code();
    }
    return KELMUG_OK;
  }

  // Three megabytes, more than one piece of the data that a partition hands out.
  static const inline byte_vector bodies_ = transmit_data(words_of_parts, 3 << 20);
  static const inline byte_vector partition_ = transmit_data(words_of_partition, 500);
  opened_part part_;
  transmit_chunks result_;
};

TEST_F(kernel_extraction, cuts_one_body_out) {
  EXPECT_EQ(cut_out(20, 111), KELMUG_OK);
  // The first body is identified as 110 and the second as 111, hence 21 twice. Part 2 isn't asked
  // for its bodies, since part 1 has the one wanted.
  EXPECT_EQ(kernel.calls, "43 59 21 21 46");
  EXPECT_EQ(kernel.received, bodies_);
  EXPECT_EQ(result_.kind(), 0u);
  ASSERT_EQ(result_.chunks().size(), 2u);
  EXPECT_EQ(result_.chunks()[0].size, 3u);
  EXPECT_EQ(result_.chunks()[0].bytes[0], 11);
}

TEST_F(kernel_extraction, cuts_one_body_out_of_a_partition) {
  EXPECT_EQ(cut_out(21, 110), KELMUG_OK);
  // A received partition first has to list its parts (47). The search ends at the first body, 110.
  EXPECT_EQ(kernel.calls, "50 47 59 21 46");
  EXPECT_EQ(kernel.received, partition_);
  EXPECT_EQ(result_.kind(), 1u);
}

TEST_F(kernel_extraction, gives_nothing_for_an_unknown_body) {
  // An identifier that isn't found is no error: the result is just empty.
  EXPECT_EQ(cut_out(20, 999), KELMUG_OK);
  EXPECT_TRUE(result_.chunks().empty());
}

TEST_F(kernel_extraction, tries_a_failed_transmission_once_more) {
  kernel.failing = 46;
  kernel.failures = 1;
  EXPECT_EQ(cut_out(20, 110), KELMUG_OK);
  // After the failed 46 comes one recovery (60) and then the second attempt, which works because
  // the single failure is used up.
  EXPECT_EQ(kernel.calls, "43 59 21 46 60 46");
  EXPECT_EQ(result_.chunks().size(), 2u);

  // Now the second attempt fails too, and there is no third.
  kernel.failures = 2;
  EXPECT_EQ(cut_out(20, 110), KELMUG_PARASOLID_BODY_FAILED);

  PS_COMPONENT without_recovery = table();
  // With no function for recovery the failed transmission can't be repeated, and the error is
  // another one.
  without_recovery.entries[60] = nullptr;
  KELMUG::RegisterPSComponent(without_recovery);
  kernel.failures = 1;
  EXPECT_EQ(cut_out(20, 110), KELMUG_NO_KERNEL);
}

TEST_F(kernel_extraction, fails_with_the_kernel) {
  // The steps before the transmission get no second attempt. Parts go through 43 and 59, a
  // partition through 50 and 47.
  for (const int place : {43, 59}) {
    kernel = {.failing = place};
    EXPECT_EQ(cut_out(20, 110), KELMUG_PARASOLID_BODY_FAILED) << place;
  }
  for (const int place : {50, 47}) {
    kernel = {.failing = place};
    EXPECT_EQ(cut_out(21, 110), KELMUG_PARASOLID_BODY_FAILED) << place;
  }
}

TEST_F(kernel_extraction, serves_bodies_that_share_their_data) {
  UG_BODY* known = UG_BODY::cast(part_.entities(UG_TYPE_BODY)->GetItem(0));
  UG_BODY* unknown = UG_BODY::cast(part_.entities(UG_TYPE_BODY)->GetItem(1));
  std::int32_t size;
  std::uint8_t* data;
  std::uint32_t kind;
  EXPECT_EQ(known->GetParasolidBuffer(1, size, data, kind), KELMUG_OK);
  EXPECT_EQ(byte_vector(data, data + size), byte_vector(4, 10));
  KELMUG::DeleteMemory(data);
  // The buffer of a body that the kernel doesn't know is empty without an error, whereas the
  // export below fails and leaves no file behind.
  EXPECT_EQ(unknown->GetParasolidBuffer(1, size, data, kind), KELMUG_OK);
  EXPECT_EQ(size, 0);

  const temp_folder folder;
  const auto path = (folder.path() / "body").string<ug_wchar>();
  EXPECT_EQ(unknown->ExportBody(path.c_str(), 1, kind), KELMUG_PARASOLID_BODY_FAILED);
  EXPECT_TRUE(std::filesystem::is_empty(folder.path()));
  EXPECT_EQ(known->ExportBody(path.c_str(), 1, kind), KELMUG_OK);
  // The path was given without an extension, and the library has added it.
  EXPECT_EQ(read_file(folder.path() / "body.x_b"), byte_vector(4, 10));
}

TEST_F(kernel_extraction, compares_the_faces_beside_edges) {
  const std::int32_t edges[] = {131, 130, 999, 132};
  // The answers keep the order of the question. Edge 131 lies between faces with different values,
  // 130 between faces with the same one, 999 is unknown, and 132 has only one face.
  EXPECT_EQ(find_edges_within_faces(stored(20), edges), (std::vector<bool>{false, true, false, false}));
}

}  // namespace
}  // namespace kelmug::test
