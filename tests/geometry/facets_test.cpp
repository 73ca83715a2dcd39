// Meshes of real parts: levels of detail, JT data, facets.
#include <gtest/gtest.h>

#include <filesystem>
#include <string>
#include <vector>

#include "support/real_parts.h"
#include "support/sha256.h"

namespace kelmug::test {
namespace {

// One list for each kind of known fact, filled over all meshes of a part and compared as a whole
// at the end.
struct mesh_facts {
  std::vector<std::string> levels, level, jt_data, facets;
};

// Adds the facts of one mesh. A level that can't be had ends this function early, so the JT data
// and facets of that mesh are then missing from the lists too.
void add_facts(UG_ENTITY& entity, UG_FACETED_MODEL& model, mesh_facts& to) {
  const std::string id = std::to_string(entity.GetPersistentId());
  to.levels.push_back(fact_line(id, std::to_string(model.GetLodCount())));
  for (std::int32_t i = 0; i < model.GetLodCount(); ++i) {
    UG_FACETED_MODEL_LOD* level = nullptr;
    ASSERT_EQ(model.GetLod(i, level), KELMUG_OK);
    const double values[] = {level->GetValue1(), level->GetValue2(), level->GetValue3(), level->GetValue4(),
                             level->GetValue5()};
    to.level.push_back(fact_line(id, std::to_string(i),
                                 std::to_string(level->GetFirstCount()) + " " + std::to_string(level->GetSecondCount()),
                                 fact_text(values, 5)));
  }

  std::uint32_t size = 0;
  std::uint8_t* bytes = nullptr;
  // A mesh without JT data is no failure here: it adds no hash, and the comparison with the known
  // list shows whether that is right.
  if (model.GetJtData(size, bytes) == KELMUG_OK) to.jt_data.push_back(sha256({bytes, size}));
  KELMUG::DeleteMemory(bytes);

  std::int32_t vertices = 0, normals = 0;
  double *points = nullptr, *directions = nullptr;
  EXPECT_EQ(model.GetVertices(vertices, points), KELMUG_OK);
  EXPECT_EQ(model.GetNormals(normals, directions), KELMUG_OK);
  // Without vertices both getters still succeed, but there is no last point, and the index of -1
  // below would lie before the array.
  if (vertices > 0) {
    to.facets.push_back(fact_line(std::to_string(vertices), std::to_string(model.GetFacetCount()),
                                  std::to_string(normals), fact_text(points, 3),
                                  fact_text(points + 3 * (vertices - 1), 3)));
  }
  KELMUG::DeleteMemory(points);
  KELMUG::DeleteMemory(directions);
}

TEST(facets, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    part.expect("facet.count", std::to_string(part.count(UG_TYPE_FACETED_MODEL)));
    // The lists start anew with each part, as the facts are known by file.
    mesh_facts found;
    for (UG_ENTITY* entity : *part.entities(UG_TYPE_FACETED_MODEL)) {
      add_facts(*entity, *UG_FACETED_MODEL::cast(entity), found);
    }
    part.expect_all("facet.levels", found.levels);
    part.expect_all("facet.level", found.level);
    part.expect_all("facet.jt_sha256", found.jt_data);
    part.expect_all("facet.mesh", found.facets);
  });
}

/// Takes an array of numbers that the host has to release.
std::vector<std::uint32_t> taken(std::int32_t count, std::uint32_t* numbers) {
  const std::vector<std::uint32_t> copy(numbers, numbers + count);
  KELMUG::DeleteMemory(numbers);
  return copy;
}

template <class Get>
std::vector<std::uint32_t> numbers_of(UG_FACETED_MODEL& model, Get get) {
  std::int32_t count = 0;
  std::uint32_t* numbers = nullptr;
  EXPECT_EQ((model.*get)(count, numbers), KELMUG_OK);
  return taken(count, numbers);
}

/// The same from the arrays of single facets.
template <class Get>
std::vector<std::uint32_t> joined_numbers_of(UG_FACETED_MODEL& model, Get get) {
  // The outer array and each row are released separately. The getter gives only the number of
  // rows, so the length of a row comes from its facet, and a row is freed by taken before the
  // outer array goes.
  std::int32_t count = 0;
  std::uint32_t** rows = nullptr;
  EXPECT_EQ((model.*get)(count, rows), KELMUG_OK);
  EXPECT_EQ(count, model.GetFacetCount());
  std::vector<std::uint32_t> joined;
  for (std::int32_t i = 0; i < count; ++i) {
    const auto corners = static_cast<std::int32_t>(model.GetFacet(i)->GetVertexCount());
    const std::vector<std::uint32_t> row = taken(corners, rows[i]);
    joined.insert(joined.end(), row.begin(), row.end());
  }
  KELMUG::DeleteMemory(rows);
  return joined;
}

// Checks the facets of the first body in each file that has known facts of a mesh: that the joined
// and the single lists agree, and that the facets leave no open edge. Without real files the test
// is skipped.
TEST(facets, of_a_solid_close_around_it) {
  const corpus& real = corpus::get();
  if (real.known_files().empty()) GTEST_SKIP() << no_real_parts;
  int closed = 0;
  for (const std::string& file : real.known_files()) {
    if (real.fact(file, "facet.mesh").empty()) continue;
    const opened_part part(real.path_of(file));
    UG_ENTITY* body = part.entities(UG_TYPE_BODY)->GetItem(0);
    UG_FACETED_MODEL* model = UG_FACETED_MODEL::cast(UG_BODY::cast(body)->GetFacetedModel());
    ASSERT_TRUE(model);
    UG_ENTITY* owner = nullptr;
    std::uint32_t type = 0;
    EXPECT_EQ(model->GetOwner(owner, type), UG_TYPE_BODY);
    EXPECT_EQ(owner, body);

    const auto vertices = numbers_of(*model, &UG_FACETED_MODEL::GetVertexIndices);
    const auto normals = numbers_of(*model, &UG_FACETED_MODEL::GetSecondIndices);
    const auto neighbours = numbers_of(*model, &UG_FACETED_MODEL::GetThirdIndices);
    // The lists above are copies and survive this call. The model has to read its facets again for
    // the getters below and give the same numbers as before.
    model->FreeFacetData();
    EXPECT_EQ(joined_numbers_of(*model, &UG_FACETED_MODEL::GetFacetVertexIndices), vertices);
    EXPECT_EQ(joined_numbers_of(*model, &UG_FACETED_MODEL::GetFacetSecondIndices), normals);
    EXPECT_EQ(joined_numbers_of(*model, &UG_FACETED_MODEL::GetFacetThirdIndices), neighbours);

    // Each edge is also one of the neighbour, which runs along it the other way.
    std::size_t corner = 0;
    // The corner runs on through all facets, as the lists of the mesh have the corners of one
    // facet behind those of the other.
    for (std::int32_t i = 0; i < model->GetFacetCount(); ++i) {
      UG_FACET* facet = model->GetFacet(i);
      const std::uint32_t *own = nullptr, *beyond = nullptr;
      facet->GetVertexIndices(own);
      for (std::uint32_t k = 0; k < facet->GetVertexCount(); ++k, ++corner) {
        EXPECT_EQ(own[k], vertices[corner]);
        // The neighbour at corner k lies across the edge from k to the next corner. An edge
        // without a neighbour gives no facet and stops the test.
        UG_FACET* neighbour = model->GetFacet(static_cast<std::int32_t>(neighbours[corner]));
        ASSERT_TRUE(neighbour);
        neighbour->GetVertexIndices(beyond);
        // The edge behind the last corner leads back to the first. In a facet 4, 7, 9 the edge at
        // k = 2 runs from 9 to 4, so the neighbour must have 4 directly followed by 9, also across
        // its own end.
        const std::uint32_t begin = own[k], end = own[(k + 1) % facet->GetVertexCount()];
        const std::uint32_t corners = neighbour->GetVertexCount();
        bool runs_back = false;
        for (std::uint32_t m = 0; m < corners; ++m) runs_back |= beyond[m] == end && beyond[(m + 1) % corners] == begin;
        EXPECT_TRUE(runs_back) << file << " " << i << " " << k;
      }
    }
    EXPECT_EQ(corner, vertices.size());
    ++closed;
  }
  // If no file had a mesh, the loop would check nothing and the test would pass, which this
  // prevents.
  EXPECT_GT(closed, 0);
}

TEST(facets, jt_data_are_written_as_they_are_handed_out) {
  const corpus& real = corpus::get();
  if (real.known_files().empty()) GTEST_SKIP() << no_real_parts;
  const temp_folder folder;
  const std::filesystem::path path = folder.path() / "model.jt";
  int written = 0;
  for (const std::string& file : real.known_files()) {
    // With a single mesh in the file, the known hash can belong to no other, so it can be compared
    // with the written file.
    if (real.fact(file, "facet.count") != "1") continue;
    const opened_part part(real.path_of(file));
    UG_FACETED_MODEL* model = UG_FACETED_MODEL::cast(part.entities(UG_TYPE_FACETED_MODEL)->GetItem(0));
    const KELMUG_ERROR status = model->WriteJtFile(path.string<ug_wchar>().c_str());
    const std::string& known = real.fact(file, "facet.jt_sha256");
    // A mesh without a known hash has no JT data: writing must fail, and it must not leave a file
    // behind.
    EXPECT_EQ(status, known.empty() ? KELMUG_JT_FAILED : KELMUG_OK) << file;
    EXPECT_EQ(std::filesystem::exists(path), !known.empty()) << file;
    if (known.empty()) continue;
    const byte_vector bytes = read_file(path);
    EXPECT_EQ(sha256(bytes), known) << file;
    // The path is the same for each part. A file that stayed here would make the check for
    // existence wrong for the next part without JT data.
    std::filesystem::remove(path);
    ++written;
  }
  EXPECT_GT(written, 0);
}

}  // namespace
}  // namespace kelmug::test
