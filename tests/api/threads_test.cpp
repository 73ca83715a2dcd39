// Thousands of questions at the same time, as a PDM system asks them.
#include <gtest/gtest.h>

#include <atomic>
#include <thread>
#include <vector>

#if defined(__GLIBC__)
#include <malloc.h>
#endif

#include "api/answers.h"
#include "api/assembly_records.h"
#include "support/corpus.h"
#include "support/part_builder.h"
#include "support/temp_folder.h"

namespace kelmug::test {
namespace {

namespace fs = std::filesystem;

/// Bytes that this process has allocated; 0 where the system doesn't tell.
std::size_t allocated() {
#if defined(__GLIBC__)
  const struct mallinfo2 info = mallinfo2();
  return info.uordblks + info.hblkhd;
#else
  return 0;
#endif
}

/// Files that this process has open; 0 where the system doesn't tell.
std::ptrdiff_t open_files() {
#if defined(__GLIBC__)
  return std::distance(fs::directory_iterator("/proc/self/fd"), fs::directory_iterator());
#else
  return 0;
#endif
}

TEST(inspector, answers_threads_alike_and_keeps_nothing) {
#if defined(__GLIBC__)
  mallopt(M_ARENA_MAX, 1);  // the system tells the memory of one arena only
#endif
  const temp_folder folder;
  std::vector<fs::path> files;
  for (const int version : {20, 32, 47}) {
    part_builder part({.version = version});
    part.main().add("UGS::ES_base_reference_set", reference_set_record("MODEL"));
    files.push_back(folder.write(std::to_string(version) + ".prt", part.build()));
  }
  for (const std::string& file : corpus::get().files()) files.push_back(corpus::get().path_of(file));
  std::vector<answers> expected;
  for (const fs::path& file : files) expected.emplace_back(file);

  constexpr int questions = 10'000;
  constexpr int questions_of_a_file = 7;
  const auto ask = [&] {
    std::atomic<int> next = 0, differing = 0;
    std::vector<std::thread> threads;
    for (int i = 0; i < 8; ++i) {
      threads.emplace_back([&] {
        for (int number = next++; number < questions / questions_of_a_file; number = next++) {
          const std::size_t file = static_cast<std::size_t>(number) % files.size();
          differing += answers(files[file]) != expected[file];
        }
      });
    }
    for (std::thread& thread : threads) thread.join();
    return differing.load();
  };

  EXPECT_EQ(ask(), 0);
  const std::size_t memory = allocated();
  const std::ptrdiff_t handles = open_files();
  EXPECT_EQ(ask(), 0);
  EXPECT_EQ(open_files(), handles);
  EXPECT_LT(allocated(), memory + questions);  // less than a byte for each
}

}  // namespace
}  // namespace kelmug::test
