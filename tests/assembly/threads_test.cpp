// Several threads in one product, as a viewer has them.
#include <gtest/gtest.h>

#include <atomic>
#include <filesystem>
#include <string>
#include <thread>
#include <vector>

#include "support/corpus.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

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
  if (corpus::get().files().empty()) GTEST_SKIP() << "no real part files: set KELMUG_CORPUS to a folder that has some";
  std::vector<int> ids;
  for (const char* file : {"nx12-assembly-vane-7-parts/vane_assembly.prt", "nx2306-assembly-linear-bearing/Am8uu.prt",
                           "nx75-assembly-pen/assembly2.prt"}) {
    int id = 0;
    KELMUG::OpenFile(corpus::get().path_of(file).string<ug_wchar>().c_str(), KELMUG_LOAD_COMPONENTS, nullptr, &id);
    ids.push_back(id);
  }
  std::vector<double> seen(8);
  std::vector<std::thread> threads;
  for (double& sum : seen) {
    threads.emplace_back([&] {
      for (const int id : ids) sum += look_at(*KELMUG::GetRootComponent(id));
    });
  }
  for (std::thread& thread : threads) thread.join();
  EXPECT_NE(seen[0], 0);
  EXPECT_EQ(seen, std::vector<double>(8, seen[0]));
  KELMUG::Terminate();
}

}  // namespace
}  // namespace kelmug::test
