// Parts of every release, container and number form, made by the tests' own builder and read as a host reads them.
#include <gtest/gtest.h>

#include <array>
#include <string>

#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

/// Names of classes in the releases before NX 5.
std::string name_in(int version, const char* long_name, const char* short_name) {
  // The change comes with version 25: a line is "LINE" in 24 and "UGS::WireFrame::Line" in 25.
  return version >= 25 ? long_name : short_name;
}

// The values here and those in expect_small_part belong together; change both or neither. Only the
// second line has a name, so that the two can be told apart.
part_builder small_part(const part_values& values) {
  part_builder part(values);
  const int version = values.version;
  part.main().add(name_in(version, "UGS::MATRIX", "MATRIX"), matrix_record({1, 0, 0}, {0, 0, 1}));
  part.main().add(name_in(version, "UGS::POINT", "POINT"), point_record({1.5, -2, 1e-3}, {.color = 3, .layer = 7}));
  part.main().add(name_in(version, "UGS::WireFrame::Line", "LINE"), line_record({0, 0, 0}, {10, 20, 30.25}));
  part.main().add(name_in(version, "UGS::WireFrame::Line", "LINE"),
                  line_record({1, 1, 1}, {2, 2, 2}, {.areas = {name_area("AXIS")}}));
  return part;
}

void expect_small_part(const opened_part& part, const std::string& which) {
  // A failed ASSERT leaves just this function, so the calling loops go on with their next part.
  // The counts are checked before any GetItem, which would otherwise be asked for objects that
  // aren't there.
  ASSERT_TRUE(part) << which;
  ASSERT_EQ(part.count(UG_TYPE_MATRIX), 1) << which;
  ASSERT_EQ(part.count(UG_TYPE_POINT), 1) << which;
  ASSERT_EQ(part.count(UG_TYPE_LINE), 2) << which;
  std::array<double, 3> vector;
  UG_MATRIX::cast(part.entities(UG_TYPE_MATRIX)->GetItem(0))->GetZDirection(vector.data());
  // The record holds the X and Y directions, and Z is their cross product: (1, 0, 0) x (0, 0, 1) =
  // (0, -1, 0).
  EXPECT_EQ(vector, (std::array<double, 3>{0, -1, 0})) << which;
  UG_ENTITY* point = part.entities(UG_TYPE_POINT)->GetItem(0);
  UG_POINT::cast(point)->GetCoordinates(vector.data());
  // Compared exactly, because numbers must come through bit by bit; 1e-3 has no exact binary form
  // and would show a loss.
  EXPECT_EQ(vector, (std::array<double, 3>{1.5, -2, 1e-3})) << which;
  EXPECT_EQ(point->GetColorIndex(), 3) << which;
  EXPECT_EQ(point->GetLayer(), 7) << which;
  // A cast to the wrong class gives null and not a wrongly typed object.
  EXPECT_EQ(UG_LINE::cast(point), nullptr) << which;
  UG_LINE::cast(part.entities(UG_TYPE_LINE)->GetItem(0))->GetEndPoint(vector.data());
  EXPECT_EQ(vector, (std::array<double, 3>{10, 20, 30.25})) << which;
  EXPECT_STREQ(part.entities(UG_TYPE_LINE)->GetItem(1)->GetName(), "AXIS") << which;
}

TEST(load, reads_every_release) {
  // Runs across version 25, so both forms of the class names are read.
  for (int version = 13; version <= 49; ++version) {
    const opened_part part(small_part({.version = version}).build());
    expect_small_part(part, "version " + std::to_string(version));
  }
}

TEST(load, reads_every_container_and_number_form) {
  for (const container kind : {container::plain, container::compound, container::named_streams}) {
    for (const bool big_endian : {false, true}) {
      for (const bool packed : {false, true}) {
        // Named streams are tried with version 47, the other containers with 30. With both byte
        // orders, packed and not, that makes twelve parts.
        const int version = kind == container::named_streams ? 47 : 30;
        const opened_part part(
            small_part({.version = version, .kind = kind, .format = {.big_endian = big_endian, .packed = packed}}).build());
        expect_small_part(part, "container " + std::to_string(static_cast<int>(kind)) + (big_endian ? " big endian" : "") +
                                    (packed ? " packed" : ""));
      }
    }
  }
}

}  // namespace
}  // namespace kelmug::test
