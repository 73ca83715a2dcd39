// A mesh that an assembly shows somewhere else.
#include "geometry/facet_topology1.h"

#include <gtest/gtest.h>

#include <vector>

#include "part/part.h"
#include "support/corpus.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

using get_coordinates = KELMUG_ERROR (UG_FACETED_MODEL::*)(std::int32_t&, double*&);

// Reads one coordinate array through a getter given as a member pointer, so that vertices and
// normals share the same path. The array has to be handed back with DeleteMemory, hence the copy
// before it goes.
std::vector<double> coordinates_of(UG_FACETED_MODEL& model, get_coordinates get) {
  std::int32_t count = 0;
  double* coordinates = nullptr;
  EXPECT_EQ((model.*get)(count, coordinates), KELMUG_OK);
  // The count is of triples, so 4 vertices mean 12 doubles.
  const std::vector<double> copy(coordinates, coordinates + 3 * count);
  KELMUG::DeleteMemory(coordinates);
  return copy;
}

TEST(facets, follow_the_component_that_shows_them) {
  const corpus& real = corpus::get();
  const std::string file = "nx3-hole-array/testpart-haas_vf-3.prt";
  if (real.fact(file, "facet.mesh").empty()) GTEST_SKIP() << "the part with a mesh isn't there";
  const opened_part part(real.path_of(file));
  auto* model = as<ug_facet_topology1>(static_cast<ug_entity*>(part.entities(UG_TYPE_FACETED_MODEL)->GetItem(0)));
  ASSERT_TRUE(model);
  // Read before the transform is set, as these are the values that the placed ones are compared
  // with.
  const std::vector<double> vertices = coordinates_of(*model, &UG_FACETED_MODEL::GetVertices);
  const std::vector<double> normals = coordinates_of(*model, &UG_FACETED_MODEL::GetNormals);
  ASSERT_FALSE(vertices.empty());
  ASSERT_FALSE(normals.empty());

  // A quarter turn about Z: x becomes y, and y becomes -x.
  constexpr double turned[] = {0, -1, 0, 10, 1, 0, 0, 20, 0, 0, 1, 30, 0, 0, 0, 1};
  // The matrix is stored row by row, with the offset at the end of a row. A vertex (1, 2, 3)
  // becomes (10 - 2, 20 + 1, 30 + 3) = (8, 21, 33).
  model->set_occurrence_transform(turned);
  const std::vector<double> placed = coordinates_of(*model, &UG_FACETED_MODEL::GetVertices);
  const std::vector<double> directions = coordinates_of(*model, &UG_FACETED_MODEL::GetNormals);
  for (std::size_t i = 0; i < vertices.size(); i += 3) {
    EXPECT_DOUBLE_EQ(placed[i], 10 - vertices[i + 1]);
    EXPECT_DOUBLE_EQ(placed[i + 1], 20 + vertices[i]);
    EXPECT_DOUBLE_EQ(placed[i + 2], 30 + vertices[i + 2]);
  }
  // Normals are directions, so the rotation applies to them and the offset doesn't: (1, 2, 3)
  // becomes (-2, 1, 3).
  for (std::size_t i = 0; i < normals.size(); i += 3) {
    EXPECT_DOUBLE_EQ(directions[i], -normals[i + 1]);
    EXPECT_DOUBLE_EQ(directions[i + 1], normals[i]);
    EXPECT_DOUBLE_EQ(directions[i + 2], normals[i + 2]);
  }
}

}  // namespace
}  // namespace kelmug::test
