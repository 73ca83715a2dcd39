// Several threads in one product, as a viewer has them.
#include <gtest/gtest.h>

#include <atomic>
#include <filesystem>
#include <string>
#include <thread>
#include <vector>

#include "assembly/component_records.h"
#include "support/corpus.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

// Several threads walk the component tree of a product at the same time, and each adds up
// transform values, face colours and translucencies as it goes down. Equal sums mean that the
// threads saw the same. One test has all its parts loaded first, one loads parts while others
// walk, and one loads a part whose file was missing when the product was opened. The threads share
// only the product and atomic flags, and are joined before Terminate.
double look_at(UG_COMPONENT& component) {
  double seen = component.GetTransform()->GetValues()[3];
  UG_ITERATOR* bodies = nullptr;
  component.GetEntities(UG_TYPE_BODY, bodies);
  for (UG_ENTITY* body : *bodies) {
    for (UG_ENTITY* face : *UG_BODY::cast(body)->GetFaces()) seen += face->GetColorIndex() + face->GetTranslucency();
  }
  for (UG_ENTITY* child : *component.GetChildren()) seen += look_at(*UG_COMPONENT::cast(child));
  return seen;
}

TEST(assembly_threads, see_the_same_product) {
  std::vector<int> ids;
  for (const char* file : {"nx12-assembly-vane-7-parts/vane_assembly.prt", "nx2306-assembly-linear-bearing/Am8uu.prt",
                           "nx75-assembly-pen/assembly2.prt"}) {
    if (!corpus::get().has(file)) GTEST_SKIP() << no_real_parts;
    int id = 0;
    KELMUG::OpenFile(corpus::get().path_of(file).string<ug_wchar>().c_str(), KELMUG_LOAD_COMPONENTS, nullptr, &id);
    ids.push_back(id);
  }
  // Has its full size before a thread starts, so the references to its elements stay valid and
  // each thread writes only its own.
  std::vector<double> seen(8);
  std::vector<std::thread> threads;
  for (double& sum : seen) {
    threads.emplace_back([&] {
      for (const int id : ids) sum += look_at(*KELMUG::GetRootComponent(id));
    });
  }
  for (std::thread& thread : threads) thread.join();
  EXPECT_NE(seen[0], 0);
  // Exact comparison works for these doubles, as each thread adds the same numbers in the same
  // order. The check above rules out eight sums of nothing.
  EXPECT_EQ(seen, std::vector<double>(8, seen[0]));
  KELMUG::Terminate();
}

TEST(assembly_threads, ask_while_parts_are_loaded) {
  const temp_folder folder;
  constexpr int parts = 8;
  std::vector<placed_part> groups, bolts;
  for (int i = 0; i < parts; ++i) {
    const std::string number = std::to_string(i);
    folder.write("bolt" + number + ".prt", part_builder({.file_name = "bolt" + number + ".prt"}).build());
    // The list isn't cleared between rounds: group0 places one bolt and group7 places eight, 36 in
    // all. Bolts are thus shared between groups, and the different positions give the sums
    // something to differ by.
    bolts.push_back({"bolt" + number + ".prt", {.at = {1.0 * i, 0, 0}}});
    groups.push_back({"group" + number + ".prt", {.at = {0, 1.0 * i, 0}}});
    folder.write("group" + number + ".prt", made_assembly(bolts, {.file_name = "group" + number + ".prt"}).build());
  }
  const auto file = folder.write("top.prt", made_assembly(groups).build());
  const auto open = [&](KELMUG_OPTIONS option) {
    int id = 0;
    KELMUG::OpenFile(file.string<ug_wchar>().c_str(), option, nullptr, &id);
    return id;
  };
  // What a completely loaded product adds up to; the second opening must reach it step by step.
  const double whole = look_at(*KELMUG::GetRootComponent(open(KELMUG_LOAD_COMPONENTS)));
  const int id = open(KELMUG_REGISTER_COMPONENTS);
  std::atomic<bool> is_loaded = false;
  std::vector<std::thread> threads;
  for (int i = 0; i < 4; ++i) {
    threads.emplace_back([&] {
      while (!is_loaded) look_at(*KELMUG::GetRootComponent(id));
    });
  }
  // The first level loads the groups, which makes their bolts known; the second gets to the bolts.
  // The number of parts is asked again at each step because loading can raise it.
  for (int level = 0; level < 2; ++level) {
    for (int i = 0; i < KELMUG::GetNumOfAllParts(id); ++i) {
      KELMUG::GetPartByIndex(i, id)->Load(KELMUG_REGISTER_COMPONENTS);
    }
  }
  is_loaded = true;
  for (std::thread& thread : threads) thread.join();
  // Walking while parts were missing must leave nothing half done behind: the sum is the same as
  // if all had been loaded at once.
  EXPECT_EQ(look_at(*KELMUG::GetRootComponent(id)), whole);
  KELMUG::Terminate();
}

TEST(assembly_threads, ask_for_the_header_of_a_file_that_appears) {
  const temp_folder folder;
  const auto file = folder.write("top.prt", made_assembly({{"bolt.prt"}}).build());
  KELMUG::OpenFile(file.string<ug_wchar>().c_str());
  // The bolt counts as a part although its file isn't there yet, and stands before the assembly
  // that places it.
  ASSERT_EQ(KELMUG::GetNumOfAllParts(), 2);
  UG_PART* const bolt = KELMUG::GetPartByIndex(0);
  // Written only after opening, so that the header can't have been read before and Load is what
  // finds the file.
  folder.write("bolt.prt", part_builder({.file_name = "bolt.prt"}).build());
  std::atomic<bool> is_asked = false, is_loaded = false;
  std::thread viewer([&] {
    // Asks once before it checks the flag; the main thread waits for that, so the header is asked
    // for both before and during loading.
    do {
      std::uint8_t flag = 0;
      std::uint32_t code = 0;
      bolt->GetHeaderFlag(flag);
      bolt->GetHeaderCodeA(code);
      bolt->GetHeaderCodeB(code);
      is_asked = true;
    } while (!is_loaded);
  });
  while (!is_asked) std::this_thread::yield();
  bolt->Load(KELMUG_LOAD_COMPONENTS);
  is_loaded = true;
  viewer.join();
  EXPECT_TRUE(bolt->IsLoaded());
  KELMUG::Terminate();
}

}  // namespace
}  // namespace kelmug::test
